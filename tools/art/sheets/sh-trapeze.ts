// Feats, trials, conditions and arenas of «Трапеция».
import { createClay } from '../engine/clay';
import { createEasel } from '../engine/easel';
import { shoot } from '../engine/shoot';
import { star as artist } from '../figure/people';
import { figureShot } from '../figure/shot';
import { arena, featPictures, gameVectors, H, specks, W } from '../icons/game';
import { digits, GOLD, icon, rod, round, shape, sparkle, star, tally, turning } from '../icons/signs';
import { type Beat, trapeze2 } from '../poses/trapeze';
import type { Picture } from '../press/recipe';
import { beam, glow, INK, line, put, shade, times, wash } from '../scenery/kit';
import { moon } from '../scenery/town';

const GAME = 'rivodezod/sh-trapeze';

const [SKIN, HAIR, TOP, LEGS] = ['#F2BC8E', '#A45CEC', '#FF5C9A', '#FFF6FB'];
const [CATCHER, HIS, CURLS, AIR] = ['#1FD4C6', '#D08E5A', '#5A3040', '#3EE6FF'];
const dot = (x: number, y: number, r: number, fill: string, ink = 2.2) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${ink ? line(INK, ink) : ''}/>`;
const tilted = (x: number, y: number, degrees: number, body: string) =>
  `<g transform="rotate(${degrees} ${x} ${y})">${body}</g>`;
/** Arms and legs have a finer ink than signs. */
const limb = (path: string, color: string, width = 4.6) =>
  `<path d="${path}" fill="none" ${line(INK, width + 4)}/><path d="${path}" fill="none" ${line(color, width)}/>`;

// At the size of a fingertip a face tells more than hands and ropes. Heads are drawn round the origin.
const face = (skin: string) =>
  `<ellipse rx="12" ry="11" fill="${skin}" ${line(INK, 2.2)}/>${[-1, 1].map((side) => dot(side * 8, 5, 2, '#FF8F86', 0) + dot(side * 4.6, 1, 2.1, INK, 0) + dot(side * 4.6 - 0.6, 0.2, 0.8, '#fff', 0)).join('')}${shape('M-3 5.400H3Q0 10.400 -3 5.400Z', '#C2354F', 1.2)}`;
const bunch = shape('M9 -9Q19 -17 22 -6Q23 2 18 7Q18 0 11 -3Z', HAIR, 2.2);
const girl = `${bunch}${put(0, 0, bunch, 1, true)}${face(SKIN)}${shape('M-12.500 1Q-14 -13 0 -13T12.500 1Q8 -3 0 -7Q-7 -3 -12.500 1Z', HAIR, 2.2)}<path d="M1.500 -10Q7 -8.500 9.500 -4" fill="none" ${line(GOLD, 2.4)}/>`;
const boy = `${times(5, (i) => dot([-11, 11, -6.5, 6.5, 0][i], [-6, -6, -11.5, -11.5, -13][i], 4.8, i > 1 ? CATCHER : CURLS))}${face(HIS)}${shape('M-12 -3Q0 -9 12 -3L10 -7.500Q0 -13 -10 -7.500Z', GOLD, 1.8)}`;

/** She hangs from the bar; its middle is the origin. */
const hanging = `${limb('M-3 36L-5 45M3 36L6 44', LEGS, 5)}${shape('M-7 25H7L8 37H-8Z', TOP, 2.2)}${put(0, 17, girl, 0.92)}
  ${limb('M-8 30Q-18 24 -13 2M8 30Q18 24 13 2', TOP, 3.8)}${limb('M-21 0H21', GOLD)}${dot(-13, 0, 4, SKIN)}${dot(13, 0, 4, SKIN)}`;
const held = put(28, 13, limb('M-18 0L-17 -10M18 0L17 -10', '#fff', 2) + hanging);
/** Curled up in the air, the arms round the knees. */
const tuck = `${dot(35, 37, 11, TOP)}${limb('M40 42L29 41L31 48', LEGS, 6)}${limb('M31 50H26', TOP, 4)}${limb('M40 32Q38 41 27 43', TOP, 4)}${dot(26, 43, 3, SKIN, 2)}${tilted(30, 26, -24, put(30, 26, girl, 0.86))}`;
const turns = (count: number) =>
  times(count, (i) => turning(32, 32, 25, 1 + (i * 12) / count, 12 / count - 1.7, i % 2 ? AIR : GOLD, 3.6));
const somersault = (count: number) => turns(count) + tuck;
/** In a split, high over the net. */
const flying = `${limb('M-18 19L0 18L18 20', LEGS, 4.4)}${limb('M-22 19h2M20 20h2', TOP, 4)}${limb('M-4 11L-20 8M4 11L20 8', TOP, 3.8)}${dot(-22, 7.5, 3.2, SKIN)}${dot(22, 7.5, 3.2, SKIN)}${shape('M-6 8H6L6 17H-6Z', TOP, 2.2)}${put(0, -2, girl, 0.9)}`;
const mesh = `${shape('M4 42Q32 50 60 42V55Q32 64 4 55Z', '#8A2F78', 2.4)}<path d="M5 44L14 57L23 46L32 59L41 46L50 57L59 44M5 54L14 45L23 58L32 47L41 58L50 45L59 54" fill="none" ${line('#FFD0E8', 1.8)}/>${limb('M4 42Q32 50 60 42', '#FF9FD0', 2.6)}`;
const overNet = mesh + tilted(32, 20, -8, put(32, 16, flying, 0.94));
const noNet = overNet + limb('M40 42L56 58M56 42L40 58', '#FF4A5E', 6);
/** He reaches down, she reaches up, and the hands meet. */
const grip = `${limb('M45 27Q40 32 33 30M36 17Q30 20 29 26', CATCHER)}${limb('M18 37Q20 30 27 28M28 46Q33 41 33 33', TOP)}
  ${tilted(47, 18, 16, put(47, 18, boy, 0.92))}${tilted(21, 47, -12, put(21, 47, girl, 0.86))}${dot(28, 27, 4, SKIN)}${dot(33, 32, 4, HIS)}`;
const link = (x: number, y: number, tilt: number) =>
  `<g transform="translate(${x} ${y}) rotate(${tilt})"><ellipse rx="14" ry="9" fill="none" ${line(INK, 11)}/><ellipse rx="14" ry="9" fill="none" ${line(GOLD, 5.6)}/><path d="M-11 -5.500Q-6 -9 0 -9" fill="none" ${line('#FFF1A8', 2.4)}/></g>`;
const chain = link(20, 20, 38) + link(41, 38, 38);
const swing = `${rod('M5 44Q14 58 32 57', AIR, 4)}${shape('M12 41L3 36L2 48Z', AIR, 2.2)}${tilted(26, 14, -28, put(26, 14, limb('M-17 0L-9 -8M17 0L9 -10', '#fff', 2) + hanging, 0.9))}`;
const sparks = sparkle(54, 36, 8, '#fff') + sparkle(48, 53, 7, GOLD);

const FEATS: Record<string, string> = {
  triple: icon(somersault(3)),
  'no-net': icon(noNet),
  catcher3: icon(grip + tally(3)),
  'perfect-pump': icon(swing + sparkle(53, 13, 10)),
  chain10: icon(chain + tally(10)),
  clean5: icon(held + sparkle(55, 25, 8) + tally(5)),
  'triple-catcher': icon(grip + star(11, 22, 8) + star(21, 9, 7) + star(51, 49, 11)),
};

const TRIALS: Record<string, string> = {
  'trial-1': icon(round('#12807A', held)),
  'trial-2': icon(round('#3B2A9E', somersault(2))),
  'trial-3': icon(round('#2F6FE0', noNet)),
  'trial-4': icon(round('#C2500F', grip)),
  'trial-5': icon(round('#A3246E', swing)),
  'c-clean1': icon(held + sparks),
  'c-catch5': icon(held + tally(5)),
  'c-catch6': icon(held + tally(6)),
  'c-net0': icon(noNet),
  'c-net1': icon(overNet + put(19, 19, tally('0-1'), 0.7)),
  'c-dbl2': icon(somersault(2) + tally(2)),
  'c-dbl4': icon(somersault(2) + tally(4)),
  'c-triple': icon(somersault(3)),
  'c-chain4': icon(chain + tally(4)),
  'c-chain7': icon(chain + tally(7)),
  'c-catcher1': icon(grip + tally(1)),
  'c-catcher4': icon(grip + tally(4)),
  'c-catcherdbl': icon(
    `${turning(32, 32, 27, 7.5, 3.4, GOLD, 4)}${turning(32, 32, 27, 1.5, 2.6, AIR, 4)}${put(6, 6, grip, 0.8)}${tally(2)}`,
  ),
  'c-pump3': icon(swing + tally(3)),
  'c-score4000': icon(
    `${star(32, 24, 23)}${digits('4000', 32, 51, 14, INK, 8)}${digits('4000', 32, 51, 14, '#fff', 3.4)}`,
  ),
  rec2: icon(chain),
};

// ── Arenas ──────────────────────────────────────────────────────────────────

const GRIP = { x: 202, y: 20 };
const SWING = -0.5;

/** The artist with her hands on the bar. */
const swinging =
  ({ pose, wind }: Beat): Picture['paint'] =>
  (g) => {
    const view = { yaw: -50, pitch: 0, scale: 112, w: 300, h: 300, ax: 150, ay: 360 };
    const shot = figureShot({ fig: artist, clip: { keys: [pose], loop: false, wind }, view });
    const [{ colour, points }] = shoot(createEasel(300, 300, createClay(), 4), [{ ...shot, line: 2 }]);
    g.translate(GRIP.x, GRIP.y);
    g.rotate(SWING);
    g.drawImage(colour, -(points.handL.x + points.handR.x) / 2, -(points.handL.y + points.handR.y) / 2);
  };
const bar = (color: string) =>
  `<g transform="translate(${GRIP.x} ${GRIP.y}) rotate(${(SWING * 180) / Math.PI})">${rod('M-30 0L-22 -70M30 0L22 -70', '#fff', 3)}${rod('M-38 0H38', color, 7)}</g>`;
const spot = (color: string) => glow(235, 90, 130, color, 0.75);

const circus = `${shade(0, 0, W, H, [0, '#1C3FA8'], [1, '#2F74E0'])}${spot('#BFE4FF')}
  <path d="M0 0H130Q116 84 52 120L62 180H0ZM450 0H320Q334 84 398 120L388 180H450Z" fill="#E8465A" ${line(INK, 4)}/>
  <path d="M88 0Q82 70 34 118M44 0Q44 70 18 116M362 0Q368 70 416 118M406 0Q406 70 432 116" fill="none" ${line('#A82548', 6)}/>${rod('M4 118L54 122M446 118L396 122', '#FFD23F', 7)}`;
const night = `${shade(0, 0, W, H, [0, '#0C1458'], [1, '#3448B8'])}${specks(34, 3.4)}${spot('#6A8CFF')}${moon(344, 54, 30, '#0C1458')}
  ${sparkle(96, 52, 22, '#FFF3C0')}${sparkle(146, 134, 13, '#CFE4FF')}${sparkle(396, 136, 15, '#CFE4FF')}`;
const neon = `${shade(0, 0, W, H, [0, '#0A2A4A'], [1, '#12125A'])}${times(6, (i) => wash(beam(30 + i * 78, -10, 260, 70, i % 2 ? 24 : -24, i % 2 ? '#3DFFB0' : '#FF2DD4', 0.9), 'screen'))}${spot('#22D8FF')}
  ${times(2, (i) => `<circle cx="228" cy="92" r="${84 + i * 60}" fill="none" ${line(i ? '#FF2DD4' : '#3DFFB0', 10)}/><circle cx="228" cy="92" r="${84 + i * 60}" fill="none" ${line('#fff', 3)}/>`)}`;

export const pictures: Picture[] = [
  ...featPictures(GAME, FEATS),
  arena(GAME, 'club', circus + bar('#FFCC4D'), swinging(trapeze2[3])),
  arena(GAME, 'a2', night + bar('#CFE4FF'), swinging(trapeze2[17])),
  arena(GAME, 'a3', neon + bar('#3DFFB0'), swinging(trapeze2[16])),
];

export const vectors = gameVectors(GAME, TRIALS);
