// What the shop of sparkles sells, as pictures.

import type { Good } from '../../rules/careers/catalogue';
import {
  box,
  CARD,
  CORAL,
  cord,
  disc,
  draw,
  GOLD,
  heart,
  OWN,
  PAPER,
  type Pose,
  paint,
  put,
  SILVER,
  SKIN,
  SKY,
  shade,
  shine,
  smallHead,
  spark,
  star,
  stroke,
  TINT,
  WOOD,
} from './brush';

const floor = paint('M5 58Q5 53 32 53T59 58Q59 63 32 63T5 58Z', '#FFE38A');
const FACE = smallHead({ hair: 'tail', color: '#6B2A7A', skin: SKIN, eyes: 'happy', mouth: 'grin' }, 'stage');
const DRESS =
  draw('M-6 1Q0 -2 6 1L6 9L12 20Q0 25 -12 20L-6 9Z', CORAL) + stroke('M-9 18.5Q0 22 9 18.5M-4.5 9.5H4.5', GOLD, 2);
const TWIRLED =
  draw('M-6 1Q0 -2 6 1L6 9Q16 11 20 17Q0 26 -20 17Q-16 11 -6 9Z', CORAL) +
  stroke('M-15 16.5Q0 22 15 16.5M-4.5 9.5H4.5', GOLD, 2);

const dancer = ({ arms, legs, shoes, front = '' }: Pose, dress = DRESS): string =>
  cord(legs, SKIN, 3.6) + cord(shoes, GOLD, 3.6) + cord(arms, SKIN, 3.4) + dress + FACE + front;

const STANDING = { legs: 'M-4 20L-4 29M4 20L4 29', shoes: 'M-4 30h-3.5M4 30h3.5' };
const note = (x: number, y: number, k: number, fill: string): string =>
  put(
    x,
    y,
    0,
    k,
    cord('M5 0V-20Q7 -13 14 -12', fill, 2.6) + draw('M-7 2Q-8 -5 0 -6Q7 -6 7 -1Q7 6 -1 7Q-6 7 -7 2Z', fill),
  );
const CHAIN = `${cord('M10 4Q12 24 32 27Q52 24 54 4', GOLD, 1.8)}${disc(15, 17, 2.8, SKY)}${disc(49, 17, 2.8, SKY)}${disc(32, 28, 3, GOLD)}`;
const bulbs = (path: string): string => stroke(path, 'currentColor', 6.4) + stroke(path, '#FFF6C8', 4);

export const STAGE_GOODS: Readonly<Record<Good<'rivodezod'>, readonly string[]>> = {
  's-pick': [CARD, heart(34, 27, 0.5)],
  's-cel-bow': [
    floor,
    cord('M24 44L22 56M30 44L31 56', SKIN, 3.6),
    cord('M22 57h3M31 57h4', GOLD, 3.6),
    cord('M34 28L24 19L14 18', SKIN, 3.4),
    draw('M38 24L42 35L34 37L38 47Q24 52 12 45Q15 32 24 28Z', CORAL),
    stroke('M15 44Q25 48 35 45.5M25 30L32 36', GOLD, 2),
    cord('M38 34L41 45L36 49', SKIN, 3.4),
    put(40, 31, 52, 1, FACE),
    star(12, 7, 5.5),
    spark(58, 50, 5),
  ],
  's-cel-spin': [
    floor,
    stroke('M14 53Q2 47 12 42M52 44Q66 37 52 31M12 34Q-2 27 14 20', '#fff', 2.6),
    put(
      32,
      28,
      5,
      0.98,
      dancer(
        { arms: 'M-5 3L-15 -3L-15 -15M5 4L15 5L23 1', legs: 'M-1 20V29M4 20L10 25L3 27', shoes: 'M-1 29v2' },
        TWIRLED,
      ),
    ),
    stroke('M12 42Q6 50 30 51.5M40 51Q56 48 52 44', '#fff', 2.6),
  ],
  's-cel-heart': [
    floor,
    put(32, 27, 0, 1, dancer({ ...STANDING, arms: 'M-5 3L-15 8L-9 13M5 3L15 8L9 13', front: heart(0, 11, 0.5) })),
    heart(8, 16, 0.28),
    heart(56, 42, 0.24),
  ],
  's-cel-wave': [
    floor,
    put(32, 28, -7, 0.98, dancer({ ...STANDING, arms: 'M-5 4Q-13 10 -17 2T-27 -4M5 4Q12 -3 17 3T27 2' })),
    cord('M3 47q4 -6 8 0t8 0M45 47q4 -6 8 0t8 0', SKY, 2),
  ],
  's-cel-jump': [
    paint('M16 60Q16 57 32 57T48 60Q48 63 32 63T16 60Z', 'rgba(0,0,0,.2)'),
    star(32, 32, 31),
    put(
      32,
      26,
      0,
      0.8,
      dancer({ arms: 'M-5 4L-24 -3M5 4L24 -3', legs: 'M-4 19L-14 30M4 19L14 30', shoes: 'M-14 31l-3 1M14 31l3 1' }),
    ),
  ],
  's-cel-own': [
    floor,
    put(
      31,
      28,
      9,
      0.98,
      dancer({
        arms: 'M-5 3L-15 -3L-19 -14M5 4L14 9L7 13',
        legs: 'M-4 20L-11 22L-17 26M4 20L6 28',
        shoes: 'M-18 26l-2 -3M6 29h4',
      }),
    ),
    star(56, 40, 7.5),
    star(7, 31, 6, SKY),
  ],
  's-cape': [
    draw('M23 11H41Q52 30 61 52Q52 60 42 55Q32 62 22 55Q12 60 3 52Q12 30 23 11Z', '#A8379C'),
    draw('M32 16Q38 36 42 55Q32 62 22 55Q26 36 32 16Z', GOLD),
    shade('M32 16Q38 36 42 55Q38 58 34 58Z'),
    draw('M17 4Q32 10 47 4L42 16Q32 20 22 16Z', GOLD),
    disc(32, 17, 4, SKY),
    shine('M20 24Q16 31 14 37'),
    spark(15, 47, 4),
    spark(49, 45, 4),
    spark(43, 30, 3),
  ],
  's-shoes': [
    draw('M7 12Q16 16 27 10Q30 28 45 31Q60 33 60 46H6Q3 30 7 12Z', SILVER),
    shade('M6 40H59L60 46H6Z'),
    draw('M47 31.5Q60 34 60 46H43Q42 37 47 31.5Z', PAPER),
    cord('M25 19l6 -2M28 25l6 -3M33 30l5 -4', GOLD, 1.4),
    box(4, 45, 57, 9, 4, PAPER),
    stroke('M9 49.5H56', GOLD),
    star(17, 31, 9),
    spark(48, 14, 7),
    spark(58, 24, 4),
  ],
  's-mic': [
    put(
      34,
      30,
      34,
      1,
      [
        draw('M-7 2H7L4 33Q0 36 -4 33Z', CORAL),
        shade('M2 2H7L4 33L1 34Z'),
        disc(0, -13, 14.5, SILVER),
        shade('M-13 -8Q4 -4 13 -19Q17 -2 0 1Q-10 0 -13 -8Z'),
        box(-10, -2, 20, 6, 3, GOLD),
        stroke('M-7 -16h.1M0 -21h.1M7 -16h.1M0 -13h.1M-6 -8h.1M6 -8h.1M0 11h.1M0 18h.1M0 25h.1', '#fff', 3.8),
      ].join(''),
    ),
    spark(12, 14, 7),
    spark(54, 46, 6),
  ],
  's-costume': [
    draw('M19 35H45L48 60H35L32 46L29 60H16Z', GOLD),
    draw('M22 8Q9 8 5 32L14 35L22 22ZM42 8Q55 8 59 32L50 35L42 22Z', GOLD),
    draw('M22 7Q32 17 42 7L46 37Q32 41 18 37Z', GOLD),
    shade('M38 11L42 7L46 37Q42 38.5 37 39ZM38 42L45 40L48 60H41Z'),
    ...[spark(13, 24, 5), spark(52, 28, 4), spark(24, 33, 3), spark(24, 49, 5), spark(42, 53, 4)],
    star(32, 25, 9, '#FFF0B8'),
  ],
  's-mirror': [
    cord('M12 54v7M52 54v7', WOOD, 2.6),
    draw('M9 49V24Q9 3 32 3T55 24V49Z', CORAL),
    draw('M18 49V25Q18 12 32 12T46 25V49Z', '#C9EEFF'),
    stroke('M23 29L32 19M25 36L38 22', '#fff', 2.6),
    bulbs('M13.5 41h.1M13.5 29h.1M16 16h.1M26 8.5h.1M38 8.5h.1M48 16h.1M50.5 29h.1M50.5 41h.1'),
    box(4, 48, 56, 7, 2.5, GOLD),
  ],
  's-posters': [
    put(
      20,
      27,
      -7,
      1,
      box(-15, -21, 30, 42, 2, CORAL) + star(0, -5, 11) + stroke('M-9 11H9M-6 16H6', '#fff') + disc(0, -21, 2.4, SKY),
    ),
    put(
      45,
      38,
      7,
      1,
      box(-15, -21, 30, 42, 2, SKY) + note(-3, 4, 0.85, GOLD) + stroke('M-9 16H9', '#fff') + disc(0, -21, 2.4, CORAL),
    ),
  ],
  's-shelf': [
    draw('M11 53V61L19 53ZM53 53V61L45 53Z', WOOD),
    cord('M13 38V45M32 40V26M32 28L26 17M32 28L38 17', GOLD, 2.6),
    star(13, 31, 12),
    disc(32, 17, 4.2, GOLD),
    box(26, 39, 12, 8, 1, TINT),
    draw('M45 19H50L52 25L54 19H59L54 33H50Z', CORAL, 1.8),
    disc(52, 38, 8, GOLD),
    shine('M48 37q1 -3 4 -3'),
    box(2, 47, 60, 6, 2, WOOD),
    spark(46, 8, 5),
  ],
  's-pend-star': [CHAIN, star(32, 46, 17), shine('M24 43h4l2 -5'), spark(55, 42, 5), spark(9, 52, 4)],
  's-pend-note': [CHAIN, note(27, 53, 1.08, '#8DF4FF'), shine('M23 53q1 -3 4 -3'), spark(54, 50, 5), spark(10, 42, 4)],
  's-dream': [
    paint('M14 34L0 6L12 0ZM50 34L52 0L64 6Z', 'rgba(255,240,184,.75)'),
    draw('M5 54V36Q5 12 32 12T59 36V54Z', GOLD),
    draw('M13 54V37Q13 21 32 21T51 37V54Z', '#3A1870'),
    paint('M32 23L22 54H42Z', '#FFF0B8'),
    draw(
      'M32 21Q13 21 13 37V54H20Q20 46 17 43Q29 37 32 21ZM32 21Q51 21 51 37V54H44Q44 46 47 43Q35 37 32 21Z',
      OWN,
      1.8,
    ),
    stroke('M9 48h.1M9 39h.1M11 29h.1M18 21h.1M46 21h.1M53 29h.1M55 39h.1M55 48h.1', '#fff', 3.2),
    cord('M32 53V45', PAPER, 0.6),
    disc(32, 43, 2.6, GOLD),
    box(2, 53, 60, 7, 2.5, OWN),
    star(32, 11, 10),
  ],
};
