// Feats, trials, conditions and arenas of «Вратарь».
import { ball } from '../../../app/shell/skins/emblems';
import { behind } from '../icons/football';
import { arena, featPictures, gameVectors, specks, W } from '../icons/game';
import { ballAt, burst, digits, GOLD, icon, rod, round, shape, sparkle, tally } from '../icons/signs';
import type { Picture } from '../press/recipe';
import { INK, line, put, rect, times } from '../scenery/kit';

const GAME = 'football/fb-keeper';
const [LATEX, FIRE, ICE] = ['#FF8A3C', '#FF6B4A', '#9AD7FF'];

/** The back of a right hand, fingers up, 48 high. */
const HAND = `${shape('M-9 18V7L-16 -2Q-18 -9 -11 -8L-7 -4V-17Q-7 -22 -3 -22T1 -17V-20Q1 -24 5 -24T9 -19V-15Q10 -18 13 -17T16 -12V6Q16 13 10 18Z', LATEX)}
  <path d="M1 -16V-5M9 -14V-5" ${line(INK, 2.2)}/><path d="M-3 6L11 1" ${line('#FFE3C2', 3.6)}/>${shape('M-9 15H11V24H-9Z', '#fff')}`;

const glove = (x: number, y: number, size: number, degrees = 0, left = false) =>
  put(x, y, `<g transform="rotate(${degrees})">${HAND}</g>`, size, left);
const pair = (x: number, y: number, size: number, apart = 16, degrees = 10) =>
  glove(x - apart * size, y, size, degrees, true) + glove(x + apart * size, y, size, degrees);

const held = `${ballAt(32, 21, 17)}${pair(32, 40, 0.82, 19, -8)}`;
const saved = `${burst(41, 21, 19)}${ballAt(42, 20, 11)}${glove(23, 37, 1, 18)}`;
const diving = `${rod('M7 56L20 44', GOLD, 11)}<path d="M3 41l7 -7M24 59l8 -7" ${line('#fff', 3)}/>${glove(31, 33, 0.86, 44)}${ballAt(50, 14, 10)}`;
const corner = `<path d="M8 20H56M20 34H56M30 8V40M43 8V56" ${line('#fff', 1.8)} opacity=".6"/>${rod('M5 7H57V58', '#fff', 5)}${ballAt(43, 21, 10)}${glove(24, 39, 0.86, 44)}`;
const fireball = `${shape('M24 22Q30 8 46 3L44 12L60 5L53 20L62 19Q57 37 44 42Z', FIRE)}${shape('M32 22L42 14L41 20L51 15L47 25L52 26L43 35Z', GOLD, 2)}${ballAt(34, 31, 13)}`;
const cannon = fireball + glove(18, 41, 0.84, 20);
const deflected = `${rod('M7 8L46 20L24 38', ICE, 4.6)}${burst(47, 19, 13)}${ballAt(19, 44, 13)}`;
const flame = shape('M32 3Q36 14 44 18L48 10Q58 24 55 40Q51 59 32 60Q12 59 9 41Q7 28 16 17L20 25Q21 11 32 3Z', FIRE);
const streak = flame + glove(31, 38, 0.74);
/** A goal with the number of balls that it has let in. */
const conceded = (count: string) =>
  `${rect(7, 12, 50, 42, '#1F8A4C')}${rod('M7 55V12H57V55', '#fff', 5)}${digits(count, 32, 35, count.length > 1 ? 13 : 24, '#fff', count.length > 1 ? 3.4 : 6)}`;
const bricks = `${shape('M6 12H58V54H6Z', '#D9583B')}<path d="M6 26H58M6 40H58M23 12V26M41 12V26M14 26V40M50 26V40M23 40V54M41 40V54" ${line(INK, 2)}/>`;

/** Seen 28 points high on the poster. */
const FEATS: Record<string, string> = {
  'clean-sheet': icon(conceded('0') + sparkle(53, 11, 10, GOLD)),
  catch5: icon(put(-3, -1, held) + tally(5)),
  'fish-top': icon(corner),
  double: icon(`${ballAt(16, 15, 12)}${ballAt(48, 15, 12)}${pair(32, 41, 0.82, 18, 16)}`),
  cannon: icon(cannon),
  streak10: icon(put(-4, -1, streak) + tally(10)),
};

/** One picture with each of these numbers. */
const counted = (name: string, body: string, ...counts: number[]) =>
  Object.fromEntries(counts.map((count) => [`c-${name}${count}`, icon(put(-1, -1, body, 0.9) + tally(count))]));

const SIGNS: Record<string, string> = {
  'trial-wall': icon(round('#12807A', bricks + pair(32, 34, 0.78))),
  'trial-catch': icon(round('#2F6FE0', held)),
  'trial-dive': icon(round('#1F8A4C', diving)),
  'trial-ric': icon(round('#7B5CFF', deflected)),
  'trial-cannon': icon(round('#3A2F6E', cannon)),
  ...counted('saves', saved, 9),
  ...counted('streak', streak, 6),
  ...counted('catch', held, 3, 6, 9),
  ...counted('dive', diving, 2, 5),
  ...counted('top', corner, 1),
  ...counted('ric', deflected, 2, 4),
  ...counted('cannon', cannon, 3, 5, 7),
  'c-clean': icon(conceded('0')),
  'c-goals1': icon(conceded('0-1')),
  'rec2-streak': icon(streak),
};

// ── Arenas ──────────────────────────────────────────────────────────────────

/** The ball comes at the gloves, seen from inside the goal. */
const mouth = (grass: string, stripe: string, cover: string) =>
  `${rect(0, 96, W, 84, grass)}${rect(0, 108, W, 14, stripe)}${rect(0, 140, W, 24, stripe)}${cover}
  ${rod('M70 186V16H380V186', '#fff', 12)}${put(225, 66, ball(27))}${pair(225, 132, 1.9, 19)}`;

const ovals = (fill: string) =>
  times(5, (i) => `<ellipse cx="${20 + i * 104}" cy="${122 + ((i * 29) % 50)}" rx="50" ry="9" fill="${fill}"/>`);
const rain = times(
  44,
  (i) => `<path d="M${(i * 173) % W} ${((i * 67) % 190) - 16}l-6 24" ${line('#CDE1FF', 3)} opacity=".7"/>`,
);

export const pictures: Picture[] = [
  ...featPictures(GAME, FEATS),
  arena(
    GAME,
    'a2',
    `${behind('fb-stands-tile', 830)}${rect(0, 0, W, 125, '#0C1426', 'opacity=".55"')}${mouth('#18785A', '#125C48', ovals('#5A9CC8'))}${rain}`,
  ),
  arena(GAME, 'a3', behind('fb-stands-tile-snow', 470) + mouth('#8FBFC0', '#7CAAB4', ovals('#F4F8FF')) + specks(30, 6)),
];

export const vectors = gameVectors(GAME, SIGNS);
