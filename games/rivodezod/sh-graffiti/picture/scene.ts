// What the picture of a round keeps: its surfaces and sprites, made beforehand and freed together.
import { sleep } from '../../../../shared/time';
import type { Drawable } from '../../../kit/contract';
import { newSheets, type Sheets } from '../../../kit/sheets';
import type { Stamp } from '../../common/stamps';
import { STAGE, want, wear } from '../../common/worn';
import { bowSheet } from '../hero';
import { HERO_SHEET, type Mural } from '../mural';
import { isPainting } from '../scoring';
import { makeCans } from './cans';
import { type Face, loadFace, makeFace } from './face';
import { dyeHero } from './figure';
import { type Dabs, drawHint, drawTagField, makeDabs, makeSurfaces, paintMarks, type Surfaces } from './paint';
import { loadRecord, photoShot, type Recorded } from './replay';
import { dropSurface, prepare } from './surface';
import { paintWall, wallPath } from './wall';

export interface Scene {
  m: Mural;
  sheets: Sheets;
  /** Real pixels to a stage pixel on all surfaces; fixed for the round. */
  CD: number;
  on: Surfaces;
  DAB: Dabs;
  /** The wall's picture and the star friend's photo, once they have come. */
  BGI: Drawable | null;
  photo: Drawable | null;
  /** Sprites by colour: the cans, and the part of each hero's frame that holds the can. */
  cans: Map<string, Stamp>;
  dyed: Map<string, HTMLCanvasElement>;
  /** In a master round: the hero's portrait. */
  face: Face | null;
  /** The gauge's shading by colour. */
  gauges: Record<string, CanvasGradient>;
  /** Done already: the fill's hatching, the signature's field, and the final's own work, such as the photo. */
  hatched: boolean;
  field: boolean;
  shot: boolean;
  /** In the replay of a stored record: its painting. */
  recorded: Recorded | null;
  /** Real ms of the last frame, and of the first with the intro's hand. */
  lastFrame: number;
  handSince: number;
  rain: { x: number; y: number; v: number; len: number }[];
}

/** Everything that only changes the look comes while the intro runs, or later, or never. */
function loadArt(sc: Scene): void {
  const { ctx, set } = sc.m;
  const load = (path: string, name: 'BGI' | 'photo') =>
    ctx.gfx.loadImage(path).then(
      (picture) => {
        sc[name] = picture;
        // Once the fill has begun, a late picture isn't painted any more: the wall must not change under the child's
        // paint.
        if (!sc.sheets.gone && !sc.hatched) paintWall(sc);
      },
      () => {},
    );
  if (!sc.BGI) sc.sheets.expected.push(load(wallPath(set), 'BGI'));
  if (set.CNAME && set.CAPT?.photo) void load(set.CAPT.photo, 'photo');
  ctx.gfx.loadImage(ctx.common.hand).catch(() => {});
  if (sc.m.choice.PORT) sc.sheets.expected.push(loadFace(sc));
  wear(sc.sheets, HERO_SHEET);
  if (set.PEND || set.BRACE || set.TRAIL || set.CELP) void want(sc.sheets, 'sh-items');
  if (set.GEMS) void want(sc.sheets, 'sh-graffiti/gr-cans-gems').then(() => makeCans(sc, true));
  const colors = [set.LINE.glow, ...sc.m.choice.CANS.map(({ c }) => c), set.TAGC.glow];
  sc.sheets.expected.push(dyeHero(sc, HERO_SHEET, colors));
}

/**
 * Draws the game's own wall if the wall's picture has not come. It waits first, because a slow phone needs a while to
 * decode the picture, and a child must not see one wall turn into another.
 */
async function standIn(sc: Scene): Promise<void> {
  await sleep(1500);
  if (!sc.BGI && !sc.sheets.gone) paintWall(sc);
}

function preparePaint({ sheets, on }: Scene): void {
  for (const surface of [on.line, on.fill, on.tag]) prepare(sheets, surface);
}

function furnish(sc: Scene): void {
  if (sc.BGI) paintWall(sc);
  else void standIn(sc);
  makeCans(sc, false);
  preparePaint(sc);
  loadArt(sc);
  loadRecord(sc);
}

export function newScene(m: Mural): Scene {
  const sheets = newSheets(m.ctx, 'sh-graffiti');
  const CD = Math.min(2, m.ctx.dpr || 1);
  const sc: Scene = {
    m,
    sheets,
    CD,
    on: makeSurfaces(sheets, m, CD),
    DAB: makeDabs(sheets, m, CD),
    BGI: m.ctx.gfx.image(wallPath(m.set)),
    photo: null,
    cans: new Map(),
    dyed: new Map(),
    face: null,
    gauges: {},
    hatched: false,
    field: false,
    shot: false,
    recorded: null,
    lastFrame: 0,
    handSince: 0,
    rain: [],
  };
  // In a task of its own: laying out the mural has just taken long enough, and the page must draw.
  sheets.expected.push(sleep().then(() => sheets.gone || furnish(sc)));
  return sc;
}

/** Clean surfaces for a new screen size. */
export function relayScene(sc: Scene): void {
  const { wall, fill, line, tag } = sc.on;
  for (const surface of [wall, fill, line, tag]) dropSurface(sc.sheets, surface);
  sc.on = makeSurfaces(sc.sheets, sc.m, sc.CD);
  sc.gauges = {};
  paintWall(sc);
  preparePaint(sc);
  if (sc.face) makeFace(sc, sc.face.picture, sc.face.mask);
  if (sc.hatched) drawHint(sc);
  sc.field = false;
}

/** Only the final shows the bow, so only the final loads it. */
async function loadCel(sc: Scene): Promise<void> {
  const { m } = sc;
  const name = bowSheet(m);
  if (!m.set.CELK || !m.ctx.gfx.has(HERO_SHEET)) return;
  await m.ctx.gfx.loadAtlas(`${STAGE}${name}.atlas.js`, { mask: true }).catch(() => {});
  if (sc.sheets.gone || !m.ctx.gfx.has(name)) return;
  // The bow waits for what the hero wears: no costume may vanish and come back.
  await Promise.all([m.ctx.look.load(name).catch(() => {}), dyeHero(sc, name, [m.set.TAGC.glow])]);
  m.hero.CELOK = true;
}

/** After every step: what the rules have done reaches the wall. */
export function follow(sc: Scene): void {
  const { m } = sc;
  if (m.fillShown && !sc.hatched) {
    sc.hatched = true;
    drawHint(sc);
  }
  if (m.ph?.kind === 'tag' && !sc.field) {
    sc.field = true;
    drawTagField(sc);
  }
  paintMarks(sc);
  if (m.stage === 'final' && !sc.shot) {
    sc.shot = true;
    if (isPainting(m)) photoShot(sc);
    void loadCel(sc);
  }
}
