// Brings the round's sheets in, each in its colours. Nothing waits for them: what is missing is drawn by code.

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
/** The kicker from behind is kept in three parts: taking the memory for all of him at once holds up the intro. */
export const KICK = `${BACK} kick`;
export const JOY = `${BACK} joy`;
export const BACK_PARTS = [BACK, KICK, JOY];
export const FLAG = 'fb-wind-flag';
export const moveSheet = (move: string): string => `fb-kicker-back-${move}`;
export const stanceOf = (id: CharacterId): string => (id === 'jump' ? 'jumper' : id);

/** Loaded behind the loader: they are in the first picture. */
export const FIRST_SHEETS = [BACK, WALL[0], KEEPER[0], MATES[0]];

/** Each goalkeeper's copy of a sheet is named by his kit. */
export const keeperKey = (sheet: string, s: Shot): string => sheet + s.kcol;

/** The goalkeeper of a kick from the front (side 0) or from behind; four characters have to be smaller than one. */
async function loadKeeper({ m, sheets }: Scene, s: Shot, side: 0 | 1): Promise<void> {
  const load = (name: string, anims?: string[]) =>
    compact(sheets, name, { key: keeperKey(name, s), color: s.kcol, anims, scale: s.ch && side ? 0.75 : 1 });
  if (sheets.ready[keeperKey(KEEPER[side], s)]) return;
  const moves = await load(KEEPER[side], s.ch ? ['step', 'dive-high', 'dive-low', 'catch'] : undefined);
  if (!moves) mkSprites(m, sheets, 'keeper');
  if (s.ch) await load(STANCES[side], [stanceOf(s.ch)]);
}

/** Prepares everything in the order in which the child sees it: the aim, the kick, the replay, the celebration. */
export async function loadSheets(sc: Scene): Promise<void> {
  const { m, sheets } = sc;
  const { ctx, SH } = m;
  const { GOLD, KITC, C2, WALLC, LAYERS, MOVE, TH } = m.set;
  const keepers = SH[0]!.ch ? SH.slice(0, 4) : SH.slice(0, 1);
  const dressed = async (name: string, scale?: number, anims?: string[]) => {
    if (await compact(sheets, name, { color: KITC, scale, anims })) await loadGear(sheets, LAYERS, name, scale);
  };

  m.kickerReady = !!(await compact(sheets, BACK, { color: KITC, anims: ['idle', 'runup'] }));
  if (!m.kickerReady) mkSprites(m, sheets, 'kicker');
  const ball = GOLD ? null : ctx.look.ball();
  await ballStrip(sheets, ball?.name ?? 'fb-ball', GOLD ? 'gold' : 'spin', ball?.color ?? KITC);
  await compact(sheets, MATES[0], { color: WALLC });
  if (!(await compact(sheets, WALL[0], { color: WALLC }))) mkSprites(m, sheets, 'wall');
  await loadKeeper(sc, keepers[0]!, 0);
  await writeLabels(sc);
  await compact(sheets, BACK, { color: KITC, key: KICK, anims: ['kick'] });
  await loadGear(sheets, LAYERS, BACK);
  if (SH[0]!.wind || TH.flag) await compact(sheets, FLAG, { scale: 0.5 });
  if (MOVE) await dressed(moveSheet(MOVE));
  for (const s of keepers.slice(1)) await loadKeeper(sc, s, 0);

  // From behind the goal the wall is far away.
  if (!(await compact(sheets, WALL[1], { color: WALLC, scale: 0.5 }))) mkSprites(m, sheets, 'wall');
  await compact(sheets, MATES[1], { color: WALLC, scale: 0.5 });
  for (const s of keepers) await loadKeeper(sc, s, 1);
  await dressed(FRONT, 0.5, ['idle', 'kick', 'celebrate']);

  await compact(sheets, BACK, { color: KITC, key: JOY, anims: ['celebrate'] });
  const cel = ctx.look.cel();
  if (cel) await dressed(faceOf(cel));
  if (cel === 'flag') await compact(sheets, PROP, { color: C2 });
}

export async function loadPhotos({ m, photos }: Scene): Promise<void> {
  const load = (path?: string | null) => (path ? m.ctx.gfx.loadImage(path).catch(() => undefined) : undefined);
  [photos.captain, photos.legend] = await Promise.all([load(m.set.CAP?.photo), load(m.set.LG?.photo)]);
}
