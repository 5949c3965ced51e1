// Feats, trials, conditions, arenas and the six scorers of «Гол-легенда».
import { PORTRAITS } from '../../../app/rewards/portraits';
import { LEGENDS } from '../../../games/football/fb-legend/catalogue';
import { CARD_IMG } from '../../../shared/names';
import { arena, featPictures, gameVectors, H, specks, W } from '../icons/game';
import { ballAt, burst, digits, GOLD, icon, rod, round, shape, sparkle, star, tally } from '../icons/signs';
import type { Picture } from '../press/recipe';
import { glow, INK, line, put, rect, times } from '../scenery/kit';

const GAME = 'football/fb-legend';
const [CYAN, CORAL, GREEN, PINK] = ['#3EE6FF', '#FF6B4A', '#3DDC84', '#FF3FB4'];

const circle = (x: number, y: number, r: number, fill: string, edge = 3) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${line(INK, edge)}/>`;
const box = (x: number, y: number, w: number, h: number, r: number, fill: string, edge = 3) =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${fill}" ${line(INK, edge)}/>`;

/** The lane's notes, and the ring that they run to. */
const tap = (x: number, y: number, r: number, fill = CYAN) => circle(x, y, r, fill) + ballAt(x, y, 0.56 * r);
const swipe = `${box(7, 7, 44, 44, 11, CORAL)}<path d="M45 29L28 15V24H14V34H28V43Z" fill="${INK}"/>`;
const ring = (x: number, y: number, r: number) => rod(`M${x} ${y - r}a${r} ${r} 0 1 0 .01 0`, '#fff', 3.4);

const tick = `${circle(48, 48, 13.5, GREEN)}<path d="M41.500 48.500L46.500 53.500L55 43" fill="none" ${line(INK, 4)}/>`;
const percent = (count: number) =>
  `${box(8, 37, 54, 25, 12, GOLD)}${digits(String(count), 27, 49.5, 14, '#2A1D00', 3.4)}<path d="M54 43L46 56M46.500 44.500h.1M53.500 54.500h.1" ${line('#2A1D00', 3.4)}/>`;

const clapper = `${box(7, 27, 50, 31, 5, '#5A6FD8')}<g transform="rotate(-17 8 25)">${box(7, 14, 50, 11, 3, '#fff')}${times(3, (i) => `<path d="M${16 + 14 * i} 15h7l-4 9h-7Z" fill="${INK}"/>`)}</g>`;
const bolt = shape('M38 3L11 36H27L22 61L53 24H35Z', PINK) + `<path d="M33 14L21 30" ${line('#fff', 3)} opacity=".7"/>`;
const net = `<path d="M18 18V56M29 18V56M40 18V56M8 27H50M8 38H50M8 49H50" stroke="#fff" stroke-width="1.600" opacity=".55"/>`;
const corner = `${net}${rod('M6 11H53V59', '#fff', 6)}${burst(37, 27, 18)}${ballAt(37, 27, 9.5)}`;
const perfect = `${burst(32, 30, 29)}${tap(32, 30, 15)}`;
const chain = `${rod('M12 44L52 20', GOLD, 4)}${tap(13, 44, 11)}${tap(32, 32, 11)}${tap(51, 20, 11)}`;
const missed = `${circle(28, 28, 23, '#8A93A6')}${rod('M19 19L37 37M37 19L19 37', '#fff', 4.4)}`;
const mirror = `${rod('M32 8V56', '#fff', 4)}${shape('M23 17V47L3 32Z', CYAN)}${shape('M41 17V47L61 32Z', CORAL)}`;
const card = (x: number, turn: number, fill: string) =>
  `<g transform="rotate(${turn} ${x + 14} 56)">${box(x, 10, 28, 42, 5, fill)}</g>`;
const crown = `${shape('M9 36L5 11L20 23L32 5L44 23L59 11L55 36Z', GOLD)}${circle(32, 25, 3.6, PINK, 2)}${ballAt(32, 47, 14)}`;

const FEATS: Record<string, string> = {
  original: icon(`${clapper}${star(32, 43, 14)}${sparkle(56, 16, 7)}`),
  'full-combo': icon(chain + tick),
  turbo: icon(`${bolt}${sparkle(52, 48, 9, CYAN)}${sparkle(11, 13, 7, CYAN)}`),
  'top-corner': icon(put(-2, -3, corner) + tally(3)),
  collector: icon(
    put(4, 4, `${card(12, -22, CYAN)}${card(24, 22, CORAL)}${card(18, 0, '#fff')}${star(32, 31, 12)}`, 0.88),
  ),
  legend: icon(crown),
};

const each = (name: string, counts: number[], sign: (count: number) => string) =>
  Object.fromEntries(counts.map((count) => [`c-${name}${count}`, icon(sign(count))]));

const SIGNS: Record<string, string> = {
  'trial-1-3d': icon(round('#1F8A4C', chain)),
  'trial-2-3d': icon(round('#2F6FE0', corner)),
  'trial-3-3d': icon(round('#E8463A', perfect)),
  'trial-4-3d': icon(round('#4A2A9A', bolt)),
  'trial-5-3d': icon(round('#12807A', mirror)),
  ...each('miss', [3, 1, 0], (count) => missed + (count ? put(11, 11, tally(`0-${count}`), 0.82) : tally(0))),
  ...each('top', [1, 2, 3], (count) => put(-2, -3, corner) + tally(count)),
  ...each('perf', [70, 85, 95], (count) => put(4, -1, perfect, 0.85) + percent(count)),
  ...each('match', [60, 80], (count) => put(3, -1, clapper + ballAt(32, 39, 8), 0.85) + percent(count)),
  'c-combo25': icon(put(-1, -7, chain) + tally(25)),
  'c-turbo0': icon(put(-5, 0, bolt) + tick),
  'c-swipe': icon(swipe + tick),
  'c-lasttop': icon(put(-2, -3, corner) + put(30, 29, bolt, 0.56)),
  rec2: icon(perfect),
};

// ── The scorers ─────────────────────────────────────────────────────────────

const dotted = (path: string) =>
  `<path d="${path}" fill="none" ${line(INK, 9)}/><path d="${path}" fill="none" ${line(GOLD, 5)} stroke-dasharray=".1 8"/>`;
/** What each goal is famous for. */
const DEEDS = [
  `${rod('M5 20H26M2 32H22M8 44H26', GOLD, 4)}${ballAt(44, 32, 16)}`,
  `${dotted('M8 56Q18 -14 48 34')}${ballAt(50, 44, 12)}`,
  `${shape('M38 11L2 58L53 32Z', CORAL)}${shape('M38 18L16 46L47 30Z', GOLD, 0)}${ballAt(45, 22, 14)}`,
  `${circle(24, 44, 16, '#F6C9A0')}<path d="M20 44h.1M31 42h.1M21 51Q27 55 33 49" fill="none" ${line(INK, 3.4)}/>${burst(41, 21, 20)}${ballAt(43, 18, 11)}`,
  `${burst(44, 22, 19)}${ballAt(45, 21, 11)}${shape('M4 36L16 27L26 39L38 36Q46 41 38 49L20 58Z', CORAL)}`,
  `${rod('M5 54L16 22L30 52L42 26', GOLD, 5)}${ballAt(48, 16, 12)}`,
];

const faceOf = (player: string) => PORTRAITS[`img/cards/${CARD_IMG[player]}`]!;

const scorers = LEGENDS.flatMap(({ player }, i): Picture[] => [
  // The card shows only 124 × 132 pixels of it, from (38, 8): the whole face must lie there.
  {
    file: `${GAME}/photo-${i + 1}.webp`,
    w: 200,
    h: 200,
    svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200" width="200" height="200">${put(32, 6, faceOf(player), 0.68)}</svg>`,
    quality: 0.92,
  },
  {
    file: `${GAME}/g${i + 1}.webp`,
    w: 160,
    h: 160,
    svg: icon(
      `<clipPath id="face"><circle cx="29" cy="29" r="24"/></clipPath>${circle(29, 29, 27, GOLD, 2.4)}
      <g clip-path="url(#face)">${put(-1, -1, faceOf(player), 0.3)}</g><circle cx="29" cy="29" r="24" fill="none" ${line(INK, 1.6)}/>
      ${circle(48, 48, 14.5, '#1B2F5E', 2)}${put(36, 36, DEEDS[i]!, 0.38)}`,
    ),
  },
]);

// ── Arenas ──────────────────────────────────────────────────────────────────

const FANS = ['#FF6B4A', '#FFD23F', '#3EE6FF', '#FF8AD8', '#fff'];

/** A frame of the film with the lane below it. */
const frame = (stand: string, grass: string, stripe: string, chalk: string, weather: string) =>
  `${rect(0, 0, W, 52, stand)}${times(76, (i) => `<circle cx="${(i >> 1) * 12 + (i % 2) * 6}" cy="${14 + (i % 2) * 20}" r="5" fill="${FANS[(i * 7) % 5]}" opacity=".7"/>`)}
  ${rect(0, 48, W, H, grass)}${times(5, (i) => rect(i * 100, 48, 50, H, stripe))}<path d="M0 52H${W}" ${line(chalk, 4)}/>${weather}
  ${rect(0, 124, W, 56, '#0B1430')}${rect(0, 124, W, 4, CYAN)}${ring(168, 153, 20)}${tap(226, 153, 18)}${put(262, 130, swipe, 0.8)}${tap(350, 153, 18, GOLD)}${tap(96, 153, 18)}
  ${put(164, 2, `${clapper}${ballAt(32, 43, 11)}`, 1.95)}`;

const rain = `${glow(60, 10, 110, '#CFE4FF', 0.6)}${glow(390, 10, 110, '#CFE4FF', 0.6)}${times(46, (i) => `<path d="M${(i * 173) % W} ${(i * 67) % 120}l-6 22" ${line('#BFD8FF', 2.6)} opacity=".7"/>`)}`;

export const pictures: Picture[] = [
  ...featPictures(GAME, FEATS),
  ...scorers,
  arena(GAME, 'a2', frame('#101A44', '#17707A', '#135E6A', '#BFD8FF', rain)),
  arena(GAME, 'a3', frame('#5A7FC0', '#D6E8F8', '#B9D4EE', '#2F6FE0', specks(44, 6))),
];

export const vectors = gameVectors(GAME, SIGNS);
