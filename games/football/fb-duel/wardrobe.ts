// Brings the round's pictures in, each in its colours. 3-2-1 waits for the first; what is missing is drawn by code.

import { sleep } from '../../../shared/time';
import type { Ctx2D, Drawable } from '../../kit/contract';
import { bake, compact, free, keep, newSheets, type Sheets, takePicture } from '../../kit/sheets';
import { lightness } from '../common/colors';
import { FOLDER } from '../common/folder';
import { loadGear } from '../common/kicker';
import type { Match } from './match';
import type { CrestOf } from './settings';

export const ID = 'fb-duel';

export const PLAYER = 'fb-player-tv';
export const DUEL = 'fb-duel-tv';
export const RIVAL = 'fb-rival-tv';
export const BALL = 'fb-ball';
export const GOAL = 'fb-goal-side-2';
export const PROP = 'fb-cel-flag-tv-prop';
const SCISSORS = 'fb-duel-tv-2';
/** Ending of a sheet's name: the same frames without a number on the back. */
export const BARE = '-nonum';

/** The ready sheets of one figure, by their keys; null for those that haven't come. */
export interface Outfit {
  /** His first sheets are on their way: he isn't drawn, so that no other look flashes up. */
  wait: boolean;
  /** Running and kicking; the duel's moves; the scissors; the bought celebration. */
  player: string | null;
  duel: string | null;
  scissors: string | null;
  cel: string | null;
  /** The side to which the figure on his sheets looks: 1 right, −1 left. */
  face: 1 | -1;
}

/** The match with all that its picture needs. */
export interface Scene {
  m: Match;
  sheets: Sheets;
  hero: Outfit;
  foe: Outfit;
  /** The backdrop's pictures haven't all come or failed yet. */
  draft: boolean;
  /** The match's score as a picture, and the text that it shows now. */
  tally: { surface: HTMLCanvasElement; text: string };
}

const undressed = (): Outfit => ({ wait: true, player: null, duel: null, scissors: null, cel: null, face: 1 });

/** The score's picture: its size in arena units, and how many pixels it has for each unit. */
export const TALLY = { w: 64, h: 28, density: 3 };

export function newScene(m: Match): Scene {
  const sheets = newSheets(m.ctx, ID);
  const surface = bake(sheets, 'score', TALLY.w * TALLY.density, TALLY.h * TALLY.density);
  return { m, sheets, hero: undressed(), foe: undressed(), draft: true, tally: { surface, text: '' } };
}

// ── Small pictures ──────────────────────────────────────────────────────────

const isLight = (color: string): boolean => lightness(color) > 165;
const DARK = '#14284a';
/** The colour of letters that can be read on this one. */
const inkOn = (color: string): string => (isLight(color) ? DARK : '#ffffff');

function buildNum({ m, sheets }: Scene, NUMT: string): void {
  const light = isLight(m.set.HERO_KIT);
  bake(sheets, 'num', 72, 88, (g) => {
    g.font = `800 76px ${m.ctx.fonts.display}`;
    g.translate(36, 46);
    g.scale(Math.min(1, 64 / Math.max(1, g.measureText(NUMT).width)), 1);
    m.ctx.gfx.text(g, NUMT, 0, 0, {
      size: 76,
      weight: 800,
      color: light ? DARK : '#ffffff',
      stroke: light ? 'rgba(255,255,255,.6)' : 'rgba(8,16,34,.55)',
      strokeW: 9,
    });
  });
}

/** Draws a picture at that scale in the middle of a square. */
function centred(g: Ctx2D, picture: Drawable, side: number, k: number): void {
  const [w, h] = [picture.width * k, picture.height * k];
  g.drawImage(picture, (side - w) / 2, (side - h) / 2, w, h);
}

const CREST = 48;
const SHIELD = 'M24 2L44 8V24Q44 40 24 46Q4 40 4 24V8Z';

/** Keeps the club's shield as `name` at once. The club's emblem, if it has one, replaces it when it has come. */
async function crestCanvas({ m, sheets }: Scene, { short, c1, c2, logo }: CrestOf, name: string): Promise<void> {
  // Many a club's two colours are equally light: letters of the one can't be read on the other.
  const readable = Math.abs(lightness(c1) - lightness(c2)) > 70;
  bake(sheets, name, CREST, CREST, (g) => {
    const shield = new Path2D(SHIELD);
    g.fillStyle = c1;
    g.fill(shield);
    g.strokeStyle = c2;
    g.lineWidth = 3;
    g.stroke(shield);
    m.ctx.gfx.text(g, short, 24, 25, {
      size: short.length > 3 ? 11 : 14,
      color: readable ? c2 : inkOn(c1),
    });
  });
  const emblem = logo && (await takePicture(sheets, logo));
  if (!emblem) return;
  bake(sheets, name, CREST, CREST, (g) => centred(g, emblem, CREST, CREST / Math.max(emblem.width, emblem.height)));
  free(emblem);
}

async function loadCaptain({ m, sheets }: Scene): Promise<void> {
  const path = m.set.CAP?.photo;
  const photo = path && (await takePicture(sheets, path));
  if (!photo) return;
  bake(sheets, 'cap', 96, 96, (g) => {
    g.arc(48, 48, 48, 0, 2 * Math.PI);
    g.clip();
    centred(g, photo, 96, 96 / Math.min(photo.width, photo.height));
  });
  free(photo);
}

async function loadCrowd({ m: { set }, sheets }: Scene): Promise<void> {
  const kind = set.GOLD ? '-gold' : set.ARENA === 'a2' || set.THEME === 'winter' ? '-snow' : '';
  const path = `${FOLDER}fb-stands-tile${kind}.webp`;
  const tile = await takePicture(sheets, path);
  keep(sheets, 'crowd', tile);
  if (!tile && !sheets.gone)
    console.warn(`fb-duel: трибуны набора не загрузились — трибуны кодом (нет картинки ${path})`);
}

/** One still frame of the round's ball, ready as "ball"; the game turns it itself. */
async function buildBall({ m: { set, ctx }, sheets }: Scene): Promise<boolean> {
  const still = async (name: string, anim: string, color: string | null) => {
    const frames = (await ctx.gfx.atlasData(`${FOLDER}${name}.atlas.js`))?.anims?.[anim] as number[] | undefined;
    return !!(await compact(sheets, name, { key: 'ball', pick: frames?.slice(0, 1), scale: 0.5, color }));
  };
  if (set.GOLD) return still(BALL, 'gold', null);
  return (!!set.LB && (await still(set.LB.name, 'spin', set.LB.color))) || still(BALL, 'spin', null);
}

// ── The figures ─────────────────────────────────────────────────────────────

/** Prepares a sheet in a colour and tells its key; in its own colours when its mask is missing. */
async function dye({ sheets }: Scene, name: string, color: string, key = name): Promise<string | null> {
  const ready = (await compact(sheets, name, { color, key })) ?? (await compact(sheets, name, { key }));
  return ready && key;
}

/** Prepares the hero's two main sheets, both with the child's own number or both with 10. Tells how their names end. */
async function dressHero(sc: Scene): Promise<string> {
  const { HERO_KIT, OWN_NUMBER } = sc.m.set;
  const pair = (end: string) => Promise.all([dye(sc, PLAYER + end, HERO_KIT), dye(sc, DUEL + end, HERO_KIT)]);
  const bare = OWN_NUMBER ? await pair(BARE) : null;
  const own = bare?.every(Boolean) ? bare : null;
  [sc.hero.player, sc.hero.duel] = own ?? (await pair(''));
  buildNum(sc, (own && OWN_NUMBER) || '10');
  sc.hero.wait = false;
  return own ? BARE : '';
}

/** Without a sheet of his own the rival is the hero's mirror image. */
async function dressFoe(sc: Scene): Promise<void> {
  const { foe } = sc;
  const { FOE_KIT } = sc.m.set;
  const own = await dye(sc, RIVAL, FOE_KIT);
  if (own) foe.face = -1;
  foe.player = own ?? (await dye(sc, PLAYER, FOE_KIT, 'foe-player'));
  foe.duel = own ?? (await dye(sc, DUEL, FOE_KIT, 'foe-duel'));
  foe.wait = false;
}

/** Both figures and the hero's gear, which are seen at once; a record's replay also waits for what is seen later. */
async function loadFigures(sc: Scene): Promise<void> {
  const { sheets, hero } = sc;
  const { GEAR } = sc.m.set;
  const [end] = await Promise.all([dressHero(sc), dressFoe(sc)]);
  if (hero.player) await Promise.all([loadGear(sheets, GEAR, PLAYER), loadGear(sheets, GEAR, DUEL)]);
  const later = loadMoves(sc, end);
  if (sc.m.ctx.round.replay) await later;
}

/** What is seen later: the scissors, and the celebration. `end` ends the names of the hero's sheets. */
async function loadMoves(sc: Scene, end: string): Promise<void> {
  const { sheets, hero, foe } = sc;
  const { HERO_KIT, FOE_KIT, FLAGC, GEAR, CEL, SCISSORS: captain } = sc.m.set;
  if (foe.face < 0) foe.scissors = await dye(sc, `${RIVAL}-2`, FOE_KIT);
  if (!hero.player) return;
  if (captain && hero.duel) {
    hero.scissors = await dye(sc, SCISSORS + end, HERO_KIT);
    await loadGear(sheets, GEAR, SCISSORS);
  }
  if (!CEL) return;
  hero.cel = await dye(sc, `fb-cel-${CEL}-tv`, HERO_KIT);
  if (hero.cel) await loadGear(sheets, GEAR, hero.cel);
  if (CEL === 'flag') await dye(sc, PROP, FLAGC);
}

/** Asks for everything; `repaint` is called when all that the backdrop shows has come or failed. */
export async function loadPictures(sc: Scene, repaint: () => void): Promise<void> {
  const { ctx, set } = sc.m;
  ctx.gfx.loadImage(ctx.common.hand).catch(() => {});
  // The round's making, the small pictures and the backdrop each get a task of their own: together they stall the page.
  await sleep();
  if (sc.sheets.gone) return;
  const figures = loadFigures(sc);
  const inBackdrop = [compact(sc.sheets, GOAL), buildBall(sc), loadCrowd(sc), crestCanvas(sc, set.RIVAL, 'crestC')];
  if (set.MYCL) inBackdrop.push(crestCanvas(sc, set.MYCL, 'myCrest'));
  void loadCaptain(sc);
  await Promise.all(inBackdrop);
  await sleep();
  sc.draft = false;
  repaint();
  await figures;
}
