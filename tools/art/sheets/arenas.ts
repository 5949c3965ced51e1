// The arenas of the games as the hub offers them: a look through a small window, 75 × 50 on a phone.
import { ball } from '../../../app/shell/skins/emblems';
import type { Picture } from '../press/recipe';
import { glow, line, picture, rect, shade, times, wash } from '../scenery/kit';
import { pictures as domes } from './domes';
import { pictures as stands } from './stands';

const [W, H] = [300, 200];

/** A part of a large picture, `w` of its units wide. */
function window(from: Picture[], file: string, x: number, y: number, w: number, scale: number, h: number): string {
  const { svg } = from.find((p) => p.file.endsWith(`${file}.webp`))!;
  const inside = svg!.replace(/^<svg[^>]*>/, '').replace(/<\/svg>$/, '');
  return `<svg width="${w * scale}" height="${h}" viewBox="${x} ${y} ${w} ${h / scale}">${inside}</svg>`;
}

const GOAL = 'M86 168V84H214V168';
const net = `<path d="${times(7, (i) => `M${102 + i * 16} 86V162`)}${times(4, (i) => `M88 ${100 + i * 16}H212`)}" ${line('#fff', 2)} opacity=".5"/>`;
const ground = (stand: string, grass: string, stripe: string, chalk: string) =>
  picture(
    W,
    H,
    `${stand}${rect(0, 118, W, 14, '#14284F')}${times(4, (i) => rect(i * 80 - 10, 120, 70, 10, i % 2 ? '#FFD23F' : '#E8463A'))}${rect(0, 132, W, 70, grass)}${rect(0, 150, W, 16, stripe)}<path d="M0 168H300" ${line(chalk, 4)}/>
    ${net}<path d="${GOAL}" fill="none" ${line('#0B1426', 14)}/><path d="${GOAL}" fill="none" ${line('#fff', 8)}/><g transform="translate(150 78)">${ball(21, 2.4)}</g>`,
  );
const tile = (file: string, y = 560) => window(stands, file, 240, y, 660, W / 660, 120);

/** The trapeze under the roof of the small circus, in another light. */
const flight = (light: string) =>
  picture(
    W,
    H,
    `${window(domes, 'bg-dome-pan-club', 60, 330, 900, W / 900, H)}${light}<path d="M92 -6L104 128M208 -6L196 128" ${line('#0B0418', 9)}/><path d="M92 -6L104 128M208 -6L196 128" ${line('#fff', 4)}/>
    <path d="M82 130H218" ${line('#0B0418', 21)}/><path d="M82 130H218" ${line('#FFCC4D', 12)}/><path d="M88 127H130" ${line('#FFF1B8', 4)}/>`,
  );
const night = `${wash(rect(0, 0, W, H, '#4458C8'), 'multiply')}${shade(0, 0, W, H, [0, '#0C1450', 0.8], [1, '#2A3A9A', 0.3])}${times(26, (i) => `<path d="M${(i * 83) % 300} ${(i * 37) % 120}h.1" ${line('#fff', i % 3 ? 3 : 5)}/>`)}${glow(246, 40, 70, '#A8C4FF', 0.9)}<circle cx="246" cy="40" r="19" fill="#FFF3D6"/>`;
const neon = `${wash(rect(0, 0, W, H, '#7A2AE0'), 'multiply')}${times(5, (i) => `<path d="M${-40 + i * 80} 210L${60 + i * 80} -10" ${line(i % 2 ? '#3DFFB0' : '#FF2DD4', 7)} opacity=".9"/>`)}${shade(0, 0, W, H, [0, '#FF2DD4', 0.25], [1, '#22D8FF', 0.3])}`;

const arena = (file: string, svg: string): Picture => ({ file: `${file}.webp`, w: W, h: H, svg, quality: 0.85 });

export const pictures: Picture[] = [
  arena('football/fb-crossbar/arena-club', ground(tile('fb-stands-tile'), '#1F8A4C', '#1A7A43', '#E8F5EC')),
  arena('football/fb-crossbar/arena-a2', ground(tile('cb-yard', 640), '#15675D', '#0F5650', '#DDF0EC')),
  arena('football/fb-crossbar/arena-a3', ground(tile('fb-stands-tile-snow', 330), '#E3EBF5', '#C8D6E8', '#2F6FE0')),
  arena('rivodezod/sh-trapeze/arena-a2', flight(night)),
  arena('rivodezod/sh-trapeze/arena-a3', flight(neon)),
];
