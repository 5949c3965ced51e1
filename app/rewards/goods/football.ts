// What the club's shop sells, as pictures.

import type { Good } from '../../rules/careers/catalogue';
import { ball, PITCH_INK } from '../../shell/skins/emblems';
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

const GRASS = '#3DB56A';
const grass = paint('M3 58Q3 53 32 53T61 58Q61 63 32 63T3 58Z', GRASS);
const FACE = smallHead({ hair: 'spiky', color: '#C96A2B', skin: SKIN, eyes: 'happy', mouth: 'laugh' }, 'football');
const KIT = draw('M-7 13H7L8.5 21H1L0 18L-1 21H-8.5Z', PAPER) + draw('M-6.5 1Q0 -2 6.5 1L7.5 14Q0 16 -7.5 14Z', CORAL);

const GOLDEN_SEAMS = ball(25, 3.4)
  .replace('fill="#fff"', `fill="${PAPER}"`)
  .replace(`fill="${PITCH_INK}"`, 'fill="none"')
  .split(PITCH_INK)
  .join(GOLD);

const player = ({ arms, legs, shoes, front = '' }: Pose): string =>
  cord(legs, SKIN) + cord(shoes, GOLD) + cord(arms, SKIN, 3.6) + KIT + FACE + front;

const STANDING = { legs: 'M-4 20L-6 29M4 20L6 29', shoes: 'M-6 30h-3.5M6 30h3.5' };
const PLANE = 'M0 -11Q3 -9 2.5 -3L12 3V6L2.5 4L2 8L5 10V12L0 11L-5 12V10L-2 8L-2.5 4L-12 6V3L-2.5 -3Q-3 -9 0 -11Z';
const SHIRT = 'M22 7Q32 15 42 7L60 17 54 31 46 27V56Q32 60 18 56V27L10 31 4 17Z';
const cup =
  draw('M-6 -5H-10Q-10 2 -4 2M6 -5H10Q10 2 4 2', 'none', 1.8) +
  draw('M-7 -8H7Q7 4 1.5 5V8H5V11H-5V8H-1.5V5Q-7 4 -7 -8Z', GOLD, 1.8);
const fans = (path: string, color: string, shift: number): string =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="3" stroke-dasharray="0 9" stroke-dashoffset="${shift}"/>`;
const STANDS = 'M9 33Q32 17 55 33M14 37Q32 24 50 37';

export const FOOTBALL_GOODS: Readonly<Record<Good<'football'>, readonly string[]>> = {
  'f-pick': [CARD, star(34, 27, 11, CORAL)],
  'f-cel-plane': [
    grass,
    stroke('M2 34h7M4 41h9', '#fff'),
    put(
      27,
      29,
      9,
      0.92,
      player({ arms: 'M-5 4H-25M5 4H25', legs: 'M-4 20L-7 25L-14 23M4 20L7 28', shoes: 'M-15 23v4M7 29h4' }),
    ),
    put(55, 11, 48, 0.85, draw(PLANE, PAPER)),
  ],
  'f-cel-knees': [
    grass,
    stroke('M2 30h8M1 38h11M4 46h7', '#fff'),
    put(
      33,
      29,
      -12,
      1,
      player({
        arms: 'M-5 4L-15 4L-19 -7M5 4L15 4L20 -6',
        legs: 'M-4 20L-2 27L-13 25M4 20L8 28L-1 28',
        shoes: 'M-14 25l-3 2',
      }),
    ),
    stroke('M51 54l4 -7M55 56l6 -4M47 52l1 -6', '#1D8348', 2.6),
  ],
  'f-cel-heart': [
    grass,
    put(32, 27, 0, 1, player({ ...STANDING, arms: 'M-5 3L-15 8L-9 14M5 3L15 8L9 14', front: heart(0, 12, 0.52) })),
    heart(8, 18, 0.27),
    heart(56, 12, 0.3),
  ],
  'f-cel-flag': [
    grass,
    cord('M46 57V6', PAPER, 2),
    draw('M48 6L63 14L48 23Z', GOLD),
    put(
      25,
      28,
      -10,
      0.97,
      player({
        arms: 'M-5 4L-15 3L-17 -7M5 4L13 10L19 9',
        legs: 'M-4 20L-12 21L-14 26M4 20L3 29',
        shoes: 'M-14 27l-4 -1M3 30h4',
      }),
    ),
  ],
  'f-cel-salute': [
    grass,
    put(29, 28, 0, 0.97, player({ ...STANDING, arms: 'M-5 4L-14 9L-8 14M5 4L16 -4L19 -17' })),
    stroke('M48 4V1M54 6l3 -3M56 12h4', '#fff'),
    star(8, 14, 6),
    star(56, 32, 5),
  ],
  'f-cel-own': [
    star(32, 35, 32),
    put(
      32,
      30,
      8,
      0.82,
      player({
        arms: 'M-5 4L-15 -1L-19 -11M5 4L15 -1L19 -11',
        legs: 'M-4 20L-10 24L-6 29M4 20L11 27',
        shoes: 'M-6 30h-3M12 28l3 -2',
      }),
    ),
    disc(55, 8, 3, CORAL),
  ],
  'f-ball': [put(32, 32, 12, 1, GOLDEN_SEAMS), disc(32, 32, 26, 'none')],
  'f-gloves': [
    draw(
      'M19 46L8 32Q6 25 13 26L19 32V13Q20 7 25 9Q27 10 27.5 13V8Q29 3 33.5 5Q36 6 36 10Q38 6 42 8Q44 9 44 15Q47 12 50 14Q52 15 52 19L50 38L46 46Z',
      PAPER,
    ),
    shade('M19 41Q36 44 50.5 33L50 38L46 46H19Z'),
    draw('M27.5 13V24M36 10V23M44 15V24'),
    paint('M25 30Q35 26 45 30L43 38Q35 35 27 38Z', GOLD),
    box(16, 45, 33, 14, 3, GOLD),
    stroke('M21 52H44', '#fff', 3),
  ],
  'f-boots': [
    cord('M12 48v5M21 48v5M42 48v5M52 48v5', GOLD, 3),
    draw('M6 16Q15 23 25 14Q31 29 45 31Q61 33 60 46H7Q2 32 6 16Z', CORAL),
    shade('M6 39Q30 43 59.5 40L60 46H7Z'),
    stroke('M14 38L20 30L25 38L31 33', '#fff', 3.4),
    cord('M26 23l6 -3M31 28l5 -4M37 31l4 -4', PAPER, 1.4),
    box(5, 44, 56, 5, 2.5, PAPER),
    shine('M9 24v6M47 35q5 1 7 3'),
  ],
  'f-kit': [
    '<g style="{kit}">',
    draw(SHIRT, 'var(--kit)'),
    shade('M18 50Q32 54 46 46V56Q32 60 18 56Z'),
    draw('M22 7Q32 15 42 7L45 9Q32 23 19 9ZM4 17L8 15L14 29L10 31ZM60 17L56 15L50 29L54 31Z', PAPER),
    shine('M21 19v8'),
    '<text x="32" y="45" text-anchor="middle" style="font-family:var(--font-display)" font-size="19" fill="var(--kit-ink)">{num}</text></g>',
  ],
  'f-locker': [
    draw('M14 57v4M43 57v4', 'none', 3.4),
    box(8, 4, 41, 53, 3, SKY),
    box(29, 4, 20, 53, 2, '#1B5E7A'),
    draw('M35 15L39 17L43 15L48 19L46 24L44 23V35H34V23L32 24L30 19Z', CORAL, 1.5),
    put(39, 49, 0, 1, ball(6.5, 1.2)),
    draw('M49 4L60 8V61L49 57Z', SKY),
    shade('M49 4L60 8V61L49 57Z'),
    draw('M14 12h9M14 17h9M24 31v6M56 33v6'),
    star(18, 46, 6),
  ],
  'f-case': [
    draw('M13 58v3M51 58v3', 'none', 4),
    box(6, 4, 52, 54, 4, WOOD),
    box(11, 9, 42, 44, 2, '#D9F3FF'),
    put(32, 21, 0, 1.05, cup),
    box(11, 33, 42, 3, 0, WOOD),
    draw('M18 37L22 44L26 37Z', CORAL, 1.5),
    disc(22, 46, 4.2, GOLD),
    star(41, 46, 7),
    stroke('M14 20L20 12M44 30L50 22', '#fff'),
  ],
  'f-laces': [
    cord('M32 28Q26 44 13 54', GOLD, 4.4),
    cord('M32 28Q38 46 51 54', GOLD, 4.4),
    cord('M13 54l-4 3M51 54l4 3', PAPER, 2.4),
    cord('M32 28C20 4 2 10 7 24C10 33 24 32 32 28', GOLD, 4.4),
    cord('M32 28C44 4 62 10 57 24C54 33 40 32 32 28', GOLD, 4.4),
    disc(32, 28, 5.5, GOLD),
    spark(32, 8, 5),
  ],
  'f-band': [
    put(
      32,
      32,
      -12,
      1,
      [
        draw('M-22 -12V13Q-22 23 0 23T22 13V-12Z', PAPER),
        shade('M12 -4L22 -12V13Q22 20 12 22Z'),
        stroke('M-20.5 4Q-16 11 0 11T20.5 4', GOLD, 6),
        draw('M-22 -12Q-22 -22 0 -22T22 -12Q22 -2 0 -2T-22 -12Z', PAPER),
        draw('M-15 -12Q-15 -17 0 -17T15 -12Q15 -7 0 -7T-15 -12Z', TINT),
      ].join(''),
    ),
  ],
  'f-dream': [
    draw('M8 30V12M56 30V12M32 22V2'),
    box(2, 6, 12, 8, 2, '#FFF6C8'),
    box(50, 6, 12, 8, 2, '#FFF6C8'),
    draw('M32 2L45 7L32 12Z', OWN),
    draw('M2 35Q4 19 32 19T62 35Q60 49 32 49T2 35Z', '#2C5A6B'),
    fans(STANDS, '#fff', 0),
    fans(STANDS, GOLD, 4.5),
    draw('M13 43Q16 34 32 34T51 43Q44 49 32 49T13 43Z', GRASS, 1.5),
    stroke('M32 35V47M27 41Q32 36 37 41Q32 46 27 41', '#fff', 1.2),
    draw('M2 35Q4 47 32 47T62 35L59 50Q54 60 32 60T5 50Z', OWN),
    stroke('M10 47v4M17 50v4M47 50v4M54 47v4', '#fff', 3),
    draw('M26 60V55Q32 47 38 55V60Z', GOLD),
  ],
};
