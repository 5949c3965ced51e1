// The sheets of hero and catcher: measured, dressed and dyed for one round.

import type { Ctx2D, Drawable, Frame, Sheet } from '../../kit/contract';
import { free, takePicture } from '../../kit/sheets';
import { newSurface } from '../../kit/surface';
import type { Act } from './act';
import { K } from './constants';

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
  TINT: Record<string, HTMLCanvasElement>;
  goldC: Record<string, HTMLCanvasElement>;
  /** The edge of light around each frame that has been shown. */
  rims: Map<Frame, HTMLCanvasElement>;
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
  gone: false,
});

export const corrOf = ({ cx = 0, cy = 1, hx = 0, hy = 0 }: Frame): number => -Math.atan2(-(cx - hx), cy - hy);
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
  const { fig, set, ctx } = a;
  const sheet = (name: string, least = 1): Sheet | null => {
    const found = ctx.gfx.atlas(name);
    return found && found.frames.length >= least ? found : null;
  };
  fig.hero = sheet('sh-trapeze');
  fig.hero2 = sheet('sh-trapeze2', 18);
  fig.catcher = sheet('sh-catcher');
  measure(a);
  const coming: Promise<unknown>[] = [tintCatcher(a)];
  if (fig.hero) coming.push(dress(a, fig.hero));
  if (fig.hero2) coming.push(dress(a, fig.hero2));
  // Only the story's colour needs the mask.
  if (!set.TINTC && fig.hero?.maskImg) {
    free(fig.hero.maskImg);
    fig.hero.maskImg = null;
  }
  const bow = loadBow(a);
  return Promise.all(a.ctx.round.replay ? [...coming, bow] : coming);
}

// ── Colour ──────────────────────────────────────────────────────────────────

/** Nobody else keeps it: the caller releases it. */
const loadMask = ({ ctx, fig }: Act, sheet: Sheet): Promise<Drawable | null> =>
  takePicture({ ctx, gone: fig.gone }, `${sheet.base || FOLDER}${sheet.name}-mask.webp`);

/** The hero's costume takes the story's colour. */
async function tintLoad(a: Act, sheet: Sheet): Promise<void> {
  const { fig, set, ctx } = a;
  if (!set.TINTC) return;
  const mask = sheet.maskImg ?? (await loadMask(a, sheet));
  if (!mask) return;
  if (sheet.img && !fig.gone) {
    fig.TINT[sheet.name] = ctx.gfx.images[`tint:${sheet.name}`] = tintSheet(sheet.img, mask, set.TINTC);
  }
  // The next round of this game finds the first sheet's mask there.
  if (sheet === fig.hero && !fig.gone) sheet.maskImg = mask;
  else if (mask !== sheet.maskImg) free(mask);
}

/** The last catcher wears gold, the others the story's colour, also beside a hero in a bought costume. */
export const catcherColor = ({ set }: Act, final: boolean): string | null =>
  final ? '#ffb81c' : (!set.GOLD && set.TH?.suit) || null;

async function tintCatcher(a: Act): Promise<void> {
  const { fig } = a;
  if (!fig.catcher) return;
  const mask = await loadMask(a, fig.catcher);
  const picture = fig.catcher.img;
  for (const final of [true, false]) {
    const color = catcherColor(a, final);
    // Without a mask he is dyed from head to foot.
    if (color && picture && !fig.gone) fig.goldC[color] = tintSheet(picture, mask ?? '#ffffff', color, final);
  }
  if (mask) free(mask);
}

/**
 * The costume takes the colour's hue and keeps its own light and shadow: multiplying, as everywhere else, would turn
 * the violet suit black.
 */
function tintSheet(picture: Drawable, mask: Drawable | string, color: string, shines = false): HTMLCanvasElement {
  const { width, height } = picture;
  const surface = (paint: (g: Ctx2D) => void): HTMLCanvasElement => {
    const made = newSurface(width, height);
    paint(made.getContext('2d')!);
    return made;
  };
  const blend = (g: Ctx2D, mode: GlobalCompositeOperation, what: Drawable | string) => {
    g.globalCompositeOperation = mode;
    if (typeof what !== 'string') g.drawImage(what, 0, 0, width, height);
    else {
      g.fillStyle = what;
      g.fillRect(0, 0, width, height);
    }
  };
  // Laid over itself, the soft edge becomes solid: blended colours would leave a pale rim there.
  const solid = surface((g) => {
    for (let i = 0; i < 4; i++) g.drawImage(picture, 0, 0);
  });
  const where = surface((g) => {
    blend(g, 'source-over', '#000000');
    blend(g, 'source-over', mask);
  });
  const rest = surface((g) => {
    g.drawImage(where, 0, 0);
    blend(g, 'difference', '#ffffff');
    blend(g, 'multiply', solid);
  });
  // The dyed cloth, and everything else untouched: their sum is the figure.
  const done = surface((g) => {
    g.drawImage(solid, 0, 0);
    blend(g, 'color', color);
    if (shines) {
      // At the cloth's own brightness gold would be mustard on a dark jacket and nothing on white trousers.
      blend(g, 'color-dodge', '#555555');
      blend(g, 'multiply', '#ffe27a');
    }
    blend(g, 'multiply', where);
    blend(g, 'lighter', rest);
    blend(g, 'destination-in', picture);
  });
  for (const one of [solid, where, rest]) one.width = 0;
  return done;
}

export function releaseFigures({ fig, ctx }: Act): void {
  fig.gone = true;
  for (const name in fig.TINT) delete ctx.gfx.images[`tint:${name}`];
  for (const made of [...Object.values(fig.TINT), ...Object.values(fig.goldC), ...fig.rims.values()]) free(made);
  fig.TINT = {};
  fig.goldC = {};
  fig.rims.clear();
}
