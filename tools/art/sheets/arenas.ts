// The arenas of the games as the hub offers them: a window 60 points high and 64 to 155 wide, cut from the middle.
import { ball } from '../../../app/shell/skins/emblems';
import { createClay } from '../engine/clay';
import { createEasel } from '../engine/easel';
import { shoot } from '../engine/shoot';
import { star } from '../figure/people';
import { figureShot } from '../figure/shot';
import { burst, rod, sparkle } from '../icons/signs';
import { type Beat, trapeze2 } from '../poses/trapeze';
import type { Picture } from '../press/recipe';
import { beam, glow, INK, line, picture, put, rect, shade, times, wash } from '../scenery/kit';
import { cat, fir, moon } from '../scenery/town';
import { pictures as stands } from './stands';

const [W, H] = [450, 180];
const arena = (file: string, body: string, paint?: Picture['paint']): Picture => ({
  file: `${file}.webp`,
  w: W,
  h: H,
  svg: picture(W, H, body),
  paint,
  quality: 0.88,
});
/** Stars or snow, evenly strewn. */
const specks = (count: number, size: number) =>
  times(count, (i) => `<path d="M${(i * 173) % W} ${(i * 67) % H}h.1" ${line('#fff', i % 3 ? size : size * 1.6)}/>`);

// ── The bar rings ───────────────────────────────────────────────────────────

/** A strip of a stand's tile behind the goal, from the height `y` of the tile. */
function behind(file: string, y: number): string {
  const { svg } = stands.find((p) => p.file.endsWith(`${file}.webp`))!;
  const inside = svg!.replace(/^<svg[^>]*>/, '').replace(/<\/svg>$/, '');
  return `<svg width="${W}" height="125" viewBox="90 ${y} 900 250">${inside}</svg>`;
}

const GOAL = 'M153 160V76H297V160';
const pitch = (grass: string, stripe: string, chalk: string) =>
  `${rect(0, 122, W, 60, grass)}${times(5, (i) => `<path d="M${i * 100 + 4} 122h44L${i * 136 - 16} 180h-62Z" fill="${stripe}"/>`)}<path d="M0 160H${W}" ${line(chalk, 4)}/>
  ${rect(153, 76, 144, 84, '#10204A', 'opacity=".5"')}<path d="${times(8, (i) => `M${169 + i * 16} 78V158`)}${times(4, (i) => `M155 ${94 + i * 16}H295`)}" ${line('#fff', 2)} opacity=".55"/>
  ${rod(GOAL, '#fff', 9)}${burst(225, 58, 44)}${put(225, 54, ball(27))}`;

const snowman = `<circle cy="-24" r="28" fill="#fff" ${line(INK, 4)}/><circle cy="-66" r="20" fill="#fff" ${line(INK, 4)}/>${rod('M-16 -48Q0 -40 16 -48M10 -44V-28', '#E8463A', 6)}
  <path d="M-7 -71v.1M7 -71v.1" ${line(INK, 6)}/><path d="M0 -65L18 -60L0 -58Z" fill="#FF8A3C"/><path d="M-15 -80L-11 -102H11L15 -80Z" fill="#3E86D8" ${line(INK, 4)}/>`;

// ── The artist swings ───────────────────────────────────────────────────────

const GRIP = { x: 202, y: 20 };
const SWING = -0.5;

/** The artist with her hands on the bar. */
const swinging =
  ({ pose, wind }: Beat): Picture['paint'] =>
  (g) => {
    const view = { yaw: -50, pitch: 0, scale: 112, w: 300, h: 300, ax: 150, ay: 360 };
    const shot = figureShot({ fig: star, clip: { keys: [pose], loop: false, wind }, view });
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
  arena('football/fb-crossbar/arena-club', behind('fb-stands-tile', 830) + pitch('#35B25E', '#2A9C50', '#E8F5EC')),
  arena(
    'football/fb-crossbar/arena-a2',
    behind('cb-yard', 560) + pitch('#1C8A7A', '#167468', '#DDF0EC') + cat(366, 166, '#141034', '#FFE27A', 1.3),
  ),
  arena(
    'football/fb-crossbar/arena-a3',
    `${behind('fb-stands-tile-snow', 470)}${pitch('#F4F8FF', '#D6E4F8', '#2F6FE0')}${put(352, 168, snowman)}${fir(90, 172, 110, '#1C6A62', '#35A67E')}${specks(26, 5)}`,
  ),
  arena('rivodezod/sh-trapeze/arena-club', circus + bar('#FFCC4D'), swinging(trapeze2[3])),
  arena('rivodezod/sh-trapeze/arena-a2', night + bar('#CFE4FF'), swinging(trapeze2[17])),
  arena('rivodezod/sh-trapeze/arena-a3', neon + bar('#3DFFB0'), swinging(trapeze2[16])),
];
