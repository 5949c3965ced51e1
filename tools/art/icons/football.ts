// What the small pictures of the games at a goal share: the goal as a sign, and the arena round it.
import { line, rect, times } from '../scenery/kit';
import { pictures as stands } from '../sheets/stands';
import { W } from './game';
import { ballAt, GOLD, rod, shape } from './signs';

export const frame = rod('M7 58V20H57V58', '#fff', 5.4);
export const net =
  '<path d="M17 24V52M27 24V52M37 24V52M47 24V52M11 32H53M11 42H53" stroke="#fff" stroke-width="1.6" opacity=".5"/>';

export const flame = `${shape('M30 3Q34 15 44 22Q55 31 51 45Q46 60 30 60T9 45Q7 33 15 24Q17 31 21 32Q20 15 30 3Z', '#FF6B4A')}${shape('M30 29Q41 38 40 48Q38 57 30 57T20 48Q20 38 30 29Z', GOLD, 2.2)}${ballAt(30, 44, 9.5)}`;

/** A strip of a stand's tile behind the goal, from the height `y` of the tile. */
export function behind(file: string, y: number): string {
  const { svg } = stands.find((p) => p.file.endsWith(`${file}.webp`))!;
  const inside = svg!.replace(/^<svg[^>]*>/, '').replace(/<\/svg>$/, '');
  return `<svg width="${W}" height="125" viewBox="90 ${y} 900 250">${inside}</svg>`;
}

const GOAL = 'M153 160V76H297V160';
/** An arena's pitch with the empty goal. */
export const goalOn = (grass: string, stripe: string, chalk: string) =>
  `${rect(0, 122, W, 60, grass)}${times(5, (i) => `<path d="M${i * 100 + 4} 122h44L${i * 136 - 16} 180h-62Z" fill="${stripe}"/>`)}<path d="M0 160H${W}" ${line(chalk, 4)}/>
  ${rect(153, 76, 144, 84, '#10204A', 'opacity=".5"')}<path d="${times(8, (i) => `M${169 + i * 16} 78V158`)}${times(4, (i) => `M155 ${94 + i * 16}H295`)}" ${line('#fff', 2)} opacity=".55"/>
  ${rod(GOAL, '#fff', 9)}`;
