// Brings the round's pictures in, each in its colours. 3-2-1 waits for the sheets; what never comes is drawn by code.

import type { Rect } from '../../kit/contract';
import { bake, type CompactOptions, compact, free, keep, newSheets, type Sheets, takePicture } from '../../kit/sheets';
import { FOLDER } from '../common/folder';
import type { Match } from './match';
import { hasCrosses } from './waves';

export const ID = 'fb-keeper';

/** Sheets, and the keys under which their copies are ready. */
export const STRIKER = 'fb-striker';
export const AIM = 'fb-striker-aim';
export const HDR = 'fb-striker-header';
export const DEFENDER = 'fb-defender';
export const GLOVES = 'fb-gloves';
export const BALL = 'fb-ball';
export const GOLD_BALL = 'gold-ball';

export type Still = 'pitch' | 'frame';

/** The match with all that its picture needs. */
export interface Scene {
  m: Match;
  sheets: Sheets;
  /** Keys of the sheets on their way. What they show isn't drawn meanwhile, so that no other look flashes up. */
  awaited: Set<string>;
  /** Where each still layer lies, once it is kept under its name; and the number of the last layout. */
  SL: Partial<Record<Still, Rect>> & { request: number };
  /** The last request for the view's pictures. */
  viewLoad: Promise<unknown>;
  /** The streak that is written on the counter's surface. */
  streakShown: number;
}

export const newScene = (m: Match): Scene => ({
  m,
  sheets: newSheets(m.ctx, ID),
  awaited: new Set(),
  SL: { request: 0 },
  viewLoad: Promise.resolve(),
  streakShown: 0,
});

type Choice = [sheet: string, options: CompactOptions];

/** Makes ready under the key the first of the choices that can be had. */
async function dress({ sheets, awaited }: Scene, key: string, ...choices: Choice[]): Promise<void> {
  awaited.add(key);
  for (const [sheet, options] of choices) if (await compact(sheets, sheet, { ...options, key })) break;
  awaited.delete(key);
}

/** In its colour, or as it was painted when its mask is missing. */
const dyed = (sheet: string, color: string, scale = 1): Choice[] => [
  [sheet, { color, scale }],
  [sheet, { scale }],
];

function glovesOf({ look, round }: Match): Choice[] {
  const { GOLD, GLOVEC, GLC } = look;
  const plain = dyed(GLOVES, GLC.sleeve, 0.7);
  if (GOLD || !round.look.items.includes('f-gloves')) return plain;
  const sleeves = { color: GLC.sleeve, mask: `${FOLDER}${GLOVES}-mask.webp` };
  return [['fb-gloves-w', { scale: 0.7, passes: GLOVEC ? [{ color: GLOVEC }, sleeves] : [sleeves] }], ...plain];
}

/** The card shows the photo at 48 points. */
const PHOTO = 144;

async function loadCaptain(sheets: Sheets, path: string): Promise<void> {
  const photo = await takePicture(sheets, path);
  if (!photo) return;
  const side = Math.min(photo.width, photo.height);
  const [x, y] = [(photo.width - side) / 2, (photo.height - side) / 2];
  bake(sheets, 'captain', PHOTO, PHOTO, (g) => g.drawImage(photo, x, y, side, side, 0, 0, PHOTO, PHOTO));
  free(photo);
}

/** In the order in which the child sees them. */
export function loadPictures(sc: Scene): Promise<unknown> {
  const { m, sheets } = sc;
  const { GOLD, ST_COLOR, KIT_DF, BALLSKIN, RIVAL } = m.look;
  const { CFG } = m.rules;
  const ball = (sheet: string, anim: string, color?: string | null): Choice => [
    sheet,
    { anims: [anim], scale: 0.5, color },
  ];
  const skin = BALLSKIN ? [ball(BALLSKIN.name, 'spin', BALLSKIN.color)] : [];

  const coming: Promise<unknown>[] = [
    dress(sc, GLOVES, ...glovesOf(m)),
    dress(sc, GOLD_BALL, ball(BALL, 'gold')),
    dress(sc, STRIKER, ...dyed(STRIKER, ST_COLOR)),
    dress(sc, AIM, ...dyed(AIM, ST_COLOR)),
  ];
  if (!GOLD) coming.push(dress(sc, BALL, ...skin, ball(BALL, 'spin')));
  if (CFG.waves.some((wave) => wave.def)) coming.push(dress(sc, DEFENDER, ...dyed(DEFENDER, KIT_DF)));
  if (hasCrosses(CFG)) coming.push(dress(sc, HDR, ...dyed(HDR, ST_COLOR)));

  if (RIVAL?.logo) void takePicture(sheets, RIVAL.logo).then((emblem) => keep(sheets, 'rival', emblem));
  const photo = m.round.captain?.photo;
  if (photo) void loadCaptain(sheets, photo);
  m.ctx.gfx.loadImage(m.ctx.common.hand).catch(() => {});
  return Promise.all(coming);
}
