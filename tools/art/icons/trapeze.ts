// Feats, trials and conditions of «Трапеция».
import { INK, line, put, times } from '../scenery/kit';
import { digits, GOLD, icon, rod, round, shape, sparkle, star, tally, turning } from './signs';

/**
 * The names take the colours by position, so the order of the two lists must stay in step. SKIN
 * and HIS are the two skins that meet in `grip`, hers and the catcher's.
 */
const [SKIN, HAIR, TOP, LEGS, CATCHER, HIS] = ['#E9B48A', '#9A4FE0', '#FF4FA3', '#FFF6FB', '#2CC7BE', '#8D5A3A'];
/**
 * The point given is the middle of the fist. Strokes at 2.5 either side of it cut the 15 wide
 * block into three fingers of 5.
 */
const fist = (x: number, y: number, skin: string) =>
  `<rect x="${x - 7.5}" y="${y - 7}" width="15" height="14" rx="6" fill="${skin}" ${line(INK, 2.8)}/><path d="M${x - 2.5} ${y - 4}v5M${x + 2.5} ${y - 4}v5" ${line(INK, 2)}/>`;

/**
 * These go first in `held`, so the bar at height 22 covers their lower ends at 20.
 */
const ropes = rod('M14 2L12 20M50 2L52 20', '#fff', 2.6);
/** Two hands that hold the bar for good. */
const held = `${ropes}${rod('M20 58Q16 42 21 26M44 58Q48 42 43 26', TOP, 8)}${rod('M5 22H59', GOLD, 6)}${fist(21, 22, SKIN)}${fist(43, 22, SKIN)}`;
/** Curled up in the air, with the head ahead. */
const tuck = `${rod('M41 25Q51 36 39 44Q34 47 30 42', LEGS, 9)}${shape('M23 27Q24 15 36 16Q48 19 46 31Q43 42 33 40T23 27Z', TOP)}${rod('M36 26Q44 32 39 39', SKIN, 4.6)}
  <circle cx="23" cy="31" r="11.500" fill="${SKIN}" ${line(INK, 2.8)}/>${shape('M12 34Q8 20 20 18Q32 16 35 27Q28 24 25 25Q16 26 12 34Z', HAIR, 2.6)}<circle cx="13" cy="18" r="5.500" fill="${HAIR}" ${line(INK, 2.6)}/>
  <path d="M19 31v.1M27 30v.1" ${line(INK, 4)}/><path d="M20 36.500q4 3 8-1" fill="none" ${line(INK, 2.2)}/>`;
/**
 * The circle of 12 hours is shared out equally, and 2.1 hours of each share stay empty to keep one
 * arrowhead off the next tail. Three turns start at hours 1, 5 and 9 and run 1.9 hours each. From
 * six turns up the length falls below zero and `turning` would point the arrows backwards.
 */
const turns = (count: number) =>
  times(count, (i) => turning(32, 32, 26, 1 + (i * 12) / count, 12 / count - 2.1, i % 2 ? '#3EE6FF' : GOLD, 4));
const somersault = (count: number) => turns(count) + put(2.5, 3, tuck, 0.96);
/**
 * The net is drawn in wide ink first and in thin pink over it, which leaves an ink edge of 2 on
 * both sides of a thread. The top and bottom cords are left out of the thin pass because they get
 * a thicker one.
 */
const mesh = `<path d="M2 38H62M4 42L16 56L28 42L40 56L52 42L60 52M16 42L28 56L40 42L52 56L60 46M4 52L16 42M2 58H62" fill="none" ${line(INK, 6)}/><path d="M4 42L16 56L28 42L40 56L52 42L60 52M16 42L28 56L40 42L52 56L60 46M4 52L16 42" fill="none" ${line('#FF9FD0', 2)}/>
  <path d="M2 38H62M2 58H62" ${line('#FF9FD0', 3.6)}/>`;
const fall = `${mesh}${put(1, -9, tuck)}`;
const noNet = `${mesh}${put(1, -11, tuck)}${rod('M6 60L58 34', '#FF4A5E', 5)}`;
/** His hands from above, hers from below. */
const grip = (small = '') =>
  `${rod('M14 2L22 18M50 2L42 18', CATCHER, 9)}${rod('M14 62L22 44M50 62L42 44', TOP, 9)}${rod('M22 18L26 28M42 18L38 28', HIS, 8)}${rod('M22 44L26 34M42 44L38 34', SKIN, 8)}
  ${shape('M17 31Q17 24 25 24H39Q47 24 47 31Q47 38 39 38H25Q17 38 17 31Z', SKIN, 2.8)}<path d="M25 24V31M32 24V31M39 24V31" ${line(INK, 2.4)}/>${shape('M17 31H47Q47 38 39 38H25Q17 38 17 31Z', HIS, 2.8)}<path d="M26 32V37M32 32V37M38 32V37" ${line(INK, 2.2)}/>${small}`;
/**
 * The ellipses have no centre of their own and so sit at zero: the tilt turns the link on the
 * spot, and the shift then carries it to its place.
 */
const link = (x: number, y: number, tilt: number) =>
  `<g transform="translate(${x} ${y}) rotate(${tilt})"><ellipse rx="14" ry="9" fill="none" ${line(INK, 11)}/><ellipse rx="14" ry="9" fill="none" ${line(GOLD, 5.6)}/><path d="M-11 -5.500Q-6 -9 0 -9" fill="none" ${line('#FFF1A8', 2.4)}/></g>`;
/**
 * The centres lie about 27.7 apart and a link reaches 14 from its centre, so the ends overlap,
 * with the second on top.
 */
const chain = link(20, 20, 38) + link(41, 38, 38);
const swing = `${rod('M32 4L13 40', '#fff', 2.8)}${rod('M32 4L51 40', '#fff', 1.6)}${rod('M10 46Q32 64 54 46', '#3EE6FF', 4.4)}${shape('M50 38L62 42L55 53Z', '#3EE6FF', 2.4)}${rod('M4 37L22 45', GOLD, 6)}`;
const sparks = sparkle(14, 14, 9, '#fff') + sparkle(52, 18, 7, GOLD);

export const FEATS: Record<string, string> = {
  triple: icon(somersault(3)),
  'no-net': icon(noNet),
  catcher3: icon(grip() + tally(3)),
  'perfect-pump': icon(swing + sparkle(46, 14, 10)),
  chain10: icon(chain + tally(10)),
  clean5: icon(held + sparkle(32, 9, 8) + tally(5)),
  'triple-catcher': icon(grip(star(10, 31, 8) + star(54, 31, 8) + star(32, 52, 8))),
};

/**
 * `round` goes inside `icon`, since it shrinks a bare body and `icon` adds the one outer svg. The
 * picture names the deed and the tally counts it: `c-dbl4` has two arrows and a 4. A tally grows
 * by 12 a character, so `0-1` is 50 wide and covers 12 to 62. The score is written twice, ink 9
 * wide under white 4 wide, for an outline of 2.5.
 */
export const TRIALS: Record<string, string> = {
  'trial-1': icon(round('#12807A', held)),
  'trial-2': icon(round('#3B2A9E', somersault(2))),
  'trial-3': icon(round('#2F6FE0', noNet)),
  'trial-4': icon(round('#C2500F', grip())),
  'trial-5': icon(round('#A3246E', swing)),
  'c-clean1': icon(held + sparks),
  'c-catch5': icon(held + tally(5)),
  'c-catch6': icon(held + tally(6)),
  'c-net0': icon(noNet),
  'c-net1': icon(fall + tally('0-1')),
  'c-dbl2': icon(somersault(2) + tally(2)),
  'c-dbl4': icon(somersault(2) + tally(4)),
  'c-triple': icon(somersault(3)),
  'c-chain4': icon(chain + tally(4)),
  'c-chain7': icon(chain + tally(7)),
  'c-catcher1': icon(grip() + tally(1)),
  'c-catcher4': icon(grip() + tally(4)),
  'c-catcherdbl': icon(
    `${turning(32, 32, 27, 7.5, 3.4, GOLD, 4)}${turning(32, 32, 27, 1.5, 2.6, '#3EE6FF', 4)}${put(9, 8, grip(), 0.72)}${tally(2)}`,
  ),
  'c-pump3': icon(swing + tally(3)),
  'c-score4000': icon(
    `${star(32, 24, 23)}${digits('4000', 32, 51, 16, INK, 9)}${digits('4000', 32, 51, 16, '#fff', 4)}`,
  ),
  rec2: icon(chain),
};
