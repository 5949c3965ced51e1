// Brings the round's sheets in, each in its colours. 3-2-1 waits for the first ones; what never comes is drawn by code.

import { compact } from '../../kit/sheets';
import { ballStrip } from '../common/ball';
import { BACK, faceOf, loadGear, PROP } from '../common/kicker';
import type { CharacterId } from './content';
import { writeLabels } from './labels';
import { mkSprites } from './rig';
import type { Scene } from './scene';
import type { Shot } from './shots';

/** The sheets of a side, from the front and from behind. */
export const WALL = ['fb-wall', 'fb-wall-back'] as const;
export const MATES = ['fb-wall-mates', 'fb-wall-mates-back'] as const;
export const KEEPER = ['fb-keeper-front-s', 'fb-keeper-back'] as const;
export const STANCES = ['fb-keeper-front-s-2', 'fb-keeper-back-2'] as const;
export const FRONT = 'fb-kicker-front';
export const FLAG = 'fb-wind-flag';
export const moveSheet = (move: string): string => `fb-kicker-back-${move}`;
export const stanceOf = (id: CharacterId): string => (id === 'jump' ? 'jumper' : id);

/** Each goalkeeper's copy of a sheet is named by his kit. */
export const keeperKey = (sheet: string, s: Shot): string => sheet + s.kcol;

/**
 * The goalkeeper of a kick, from the front (side 0) or from behind. A master round has four: from behind they are
 * smaller copies, to save memory.
 */
async function loadKeeper({ m, sheets }: Scene, s: Shot, side: 0 | 1): Promise<void> {
  const load = (name: string, anims?: string[]) =>
    compact(sheets, name, { key: keeperKey(name, s), color: s.kcol, anims, scale: s.ch && side ? 0.75 : 1 });
  // Asked for together, or his stance would be decoded after all the other sheets.
  const [moves] = await Promise.all([
    load(KEEPER[side], s.ch ? ['step', 'dive-high', 'dive-low', 'catch'] : undefined),
    s.ch && load(STANCES[side], [stanceOf(s.ch)]),
  ]);
  if (!moves) mkSprites(m, sheets, 'keeper');
}

async function loadWall({ m, sheets }: Scene, side: 0 | 1, scale?: number): Promise<void> {
  const color = m.set.WALLC;
  const [wall] = await Promise.all([
    compact(sheets, WALL[side], { color, scale }),
    compact(sheets, MATES[side], { color, scale }),
  ]);
  if (!wall) mkSprites(m, sheets, 'wall');
}

async function loadKicker({ m, sheets }: Scene): Promise<void> {
  m.kickerReady = !!(await compact(sheets, BACK, { color: m.set.KITC }));
  if (!m.kickerReady) mkSprites(m, sheets, 'kicker');
}

/** Asks for everything in the order in which the child sees it; settles when the first kick can be seen. */
export async function loadSheets(sc: Scene): Promise<unknown> {
  const { m, sheets } = sc;
  const { ctx, SH } = m;
  const { GOLD, KITC, C2, LAYERS, MOVE, TH } = m.set;
  const keepers = SH.filter((s, i) => SH.findIndex(({ kcol }) => kcol === s.kcol) === i);
  const dressed = async (name: string, scale?: number, anims?: string[]) => {
    if (await compact(sheets, name, { color: KITC, scale, anims })) await loadGear(sheets, LAYERS, name, scale);
  };
  const ball = GOLD ? null : ctx.look.ball();
  const kick: Promise<unknown>[] = [
    loadKicker(sc),
    ballStrip(sheets, ball?.name ?? 'fb-ball', GOLD ? 'gold' : 'spin', ball?.color ?? KITC),
    loadWall(sc, 0),
    loadKeeper(sc, keepers[0]!, 0),
    loadGear(sheets, LAYERS, BACK),
    writeLabels(sc),
  ];
  if (SH[0]!.wind || TH.flag) kick.push(compact(sheets, FLAG, { scale: 0.5 }));
  if (MOVE) kick.push(dressed(moveSheet(MOVE)));

  // The largest sheets first: the last one is decoded while all the others are already in memory, and should be small.
  const replay: Promise<unknown>[] = keepers.slice(1).map((s) => loadKeeper(sc, s, 0));
  replay.push(...keepers.map((s) => loadKeeper(sc, s, 1)));
  const cel = ctx.look.cel();
  if (cel) replay.push(dressed(faceOf(cel)));
  // From behind the goal the wall is far away.
  replay.push(dressed(FRONT, 0.5, ['idle', 'kick', 'celebrate']), loadWall(sc, 1, 0.5));
  if (cel === 'flag') replay.push(compact(sheets, PROP, { color: C2 }));
  return Promise.all(ctx.round.replay ? [...kick, ...replay] : kick);
}

export async function loadPhotos({ m, photos }: Scene): Promise<void> {
  const load = (path?: string | null) => (path ? m.ctx.gfx.loadImage(path).catch(() => undefined) : undefined);
  [photos.captain, photos.legend] = await Promise.all([load(m.set.CAP?.photo), load(m.set.LG?.photo)]);
}
