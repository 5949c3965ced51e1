// The sheets of hero and catcher: measured, dressed and dyed for one round.

import { sleep } from '../../../shared/time';
import type { Drawable, DyeWay, Frame, Sheet } from '../../kit/contract';
import { maskOf } from '../../kit/frame';
import { rehued } from '../../kit/recolor';
import { free, takePicture, warm } from '../../kit/sheets';
import type { Act } from './act';
import { K } from './constants';
import { makeRim } from './rim';

const FOLDER = 'assets/rivodezod/';
/** Hero and catcher are drawn a little larger than their physics. */
const HK = 1.15;

/** What the figures of a round are drawn from. Some of it arrives while the round already runs. */
export interface Figures {
  hero: Sheet | null;
  hero2: Sheet | null;
  bow: Sheet | null;
  catcher: Sheet | null;
  /** Turn that lays each frame's axis from hands to centre along the rope; a bow has one for all its frames. */
  CORR: number[];
  CORR2: number[];
  CORRC: number;
  /** The hero's sheets in the story's colour, by name; the catcher's sheet, by colour. */
  TINT: Record<string, Drawable>;
  goldC: Record<string, Drawable>;
  /** The edge of light around each frame that has been shown. */
  rims: Map<Frame, HTMLCanvasElement>;
  /** A weak phone's soft lights, by colour. */
  glows: Record<string, HTMLCanvasElement>;
  /** The round is over: what arrives now is dropped. */
  gone: boolean;
}

export const newFigures = (): Figures => ({
  hero: null,
  hero2: null,
  bow: null,
  catcher: null,
  CORR: [],
  CORR2: [],
  CORRC: 0,
  TINT: {},
  goldC: {},
  rims: new Map(),
  glows: {},
  gone: false,
});

const corrOf = ({ cx = 0, cy = 1, hx = 0, hy = 0 }: Frame): number => -Math.atan2(-(cx - hx), cy - hy);
const first = (sheet: Sheet | null): Frame | undefined => sheet?.frames[0];

/** Every sheet of the hero shows the same real size. */
export function sheetScale({ fig, SPS }: Act, sheet: Sheet): number {
  const own = fig.hero?.ppm ?? 150;
  return (SPS * own) / (sheet.ppm ?? own);
}

// ── Set-up ──────────────────────────────────────────────────────────────────

function measure(a: Act): void {
  const { fig } = a;
  const f = first(fig.hero);
  if (f) {
    a.SPS = (K.BODY / Math.hypot(f.cx! - f.hx!, f.cy! - f.hy!)) * HK;
    a.FEET = (f.h - f.hy!) * a.SPS + 2;
    fig.CORR = fig.hero!.frames.map(corrOf);
  }
  if (fig.hero2) fig.CORR2 = fig.hero2.frames.map(corrOf);
  const c = first(fig.catcher);
  K.LC = c ? K.L - Math.hypot(c.hx! - c.ax!, c.hy! - c.ay!) * a.SPS : K.L - K.BODY - 41;
}

const dress = (a: Act, sheet: Sheet): Promise<unknown> =>
  Promise.all([tintLoad(a, sheet), a.set.LOOKOK && a.ctx.look.load(sheet.name).catch(() => {})]);

/** Draws from each sheet once, for its edge of light: the first time is slow, and must not happen during play. */
async function warmSheets(fig: Figures): Promise<void> {
  for (const sheet of [fig.hero, fig.catcher]) {
    await sleep();
    const f = first(sheet);
    if (fig.gone || !sheet?.img || !f) continue;
    const rim = makeRim(sheet.img, f);
    fig.rims.set(f, rim);
    warm(rim);
  }
}

async function loadBow(a: Act): Promise<void> {
  const { set, fig, ctx } = a;
  if (!set.BOW) return;
  const name = `sh-trapeze-cel-${set.BOW}`;
  await ctx.gfx.loadAtlas(`${FOLDER}${name}.atlas.js`).catch(() => {});
  const sheet = ctx.gfx.atlas(name);
  const f = first(sheet);
  if (!sheet || !f || fig.gone) return;
  fig.bow = sheet;
  fig.CORRC = corrOf(f);
  await dress(a, sheet);
}

export function loadFigures(a: Act): Promise<unknown> {
  const { fig, ctx } = a;
  const sheet = (name: string, least = 1): Sheet | null => {
    const found = ctx.gfx.atlas(name);
    return found && found.frames.length >= least ? found : null;
  };
  fig.hero = sheet('sh-trapeze');
  fig.hero2 = sheet('sh-trapeze2', 18);
  fig.catcher = sheet('sh-catcher');
  measure(a);
  const coming: Promise<unknown>[] = [warmSheets(fig), tintCatcher(a)];
  if (fig.hero) coming.push(dress(a, fig.hero));
  if (fig.hero2) coming.push(dress(a, fig.hero2));
  // The loaded mask isn't needed: dyeing the costume loads its own.
  if (fig.hero?.maskImg) {
    free(fig.hero.maskImg);
    fig.hero.maskImg = null;
  }
  const bow = loadBow(a);
  return Promise.all(a.ctx.round.replay ? [...coming, bow] : coming);
}

// ── Colour ──────────────────────────────────────────────────────────────────

/** A copy of the sheet whose cloth takes the colour; null when the round ends before it is painted. */
async function dyed({ ctx, fig }: Act, sheet: Sheet, color: string, way: DyeWay): Promise<Drawable | null> {
  const { base, frames, image } = sheet;
  const mask = maskOf(sheet);
  const wanted = () => !fig.gone;
  const apart = await ctx.gfx.paintApart({ image: base + image, frames, passes: [{ color, mask, way }], wanted });
  const made = apart?.[0] ?? dyedHere(fig, sheet, await takePicture({ ctx, gone: fig.gone }, mask), color, way);
  if (fig.gone) {
    free(made);
    return null;
  }
  if (made) warm(made);
  return made;
}

function dyedHere({ gone }: Figures, { img }: Sheet, mask: Drawable | null, color: string, way: DyeWay) {
  const made = img && mask && !gone ? rehued(img, mask, color, way) : null;
  free(mask);
  return made;
}

/** The hero's costume takes the story's colour. */
async function tintLoad(a: Act, sheet: Sheet): Promise<void> {
  const { fig, set, ctx } = a;
  const made = set.TINTC && (await dyed(a, sheet, set.TINTC, 'hue'));
  if (made) fig.TINT[sheet.name] = ctx.gfx.images[`tint:${sheet.name}`] = made;
}

/** The last catcher wears gold, the others the story's colour, also beside a hero in a bought costume. */
export const catcherColor = ({ set }: Act, final: boolean): string | null =>
  final ? '#ffb81c' : (!set.GOLD && set.TH?.suit) || null;

async function tintCatcher(a: Act): Promise<void> {
  const { fig } = a;
  for (const final of [true, false]) {
    const color = catcherColor(a, final);
    const made = color && fig.catcher && (await dyed(a, fig.catcher, color, final ? 'gold' : 'hue'));
    if (made) fig.goldC[color] = made;
  }
}

export function releaseFigures({ fig, ctx }: Act): void {
  fig.gone = true;
  for (const name in fig.TINT) delete ctx.gfx.images[`tint:${name}`];
  const made = [fig.TINT, fig.goldC, fig.glows].flatMap((kept) => Object.values<Drawable>(kept));
  for (const picture of [...made, ...fig.rims.values()]) free(picture);
  fig.TINT = {};
  fig.goldC = {};
  fig.glows = {};
  fig.rims.clear();
}
