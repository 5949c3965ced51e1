// What a stadium is built of, and its colours on an ordinary and on a golden evening.
import { glow, joined, line, put, rect, times } from './kit';
import type { Mood } from './people';

/** A piece of roof is this wide, and repeats without a seam. */
const W = 1080;

export interface Evening {
  sky: readonly [string, string, string];
  /** Steel and concrete, from lit to dark. */
  wall: readonly [string, string, string];
  roof: string;
  light: string;
  /** What the lamps make of the air. */
  halo: string;
  people: Mood;
  flags: readonly [string, string];
  /** The lit air before the people: it takes their contrast, not their colours. */
  haze: string;
}

/** Floodlights on a lattice mast. */
export const mast = (x: number, y: number, { light, halo, wall: [, steel] }: Evening, height = 320) =>
  put(
    x,
    y,
    `<path d="M0 0V${height}M-12 ${height}L0 20L12 ${height}" fill="none" ${line(steel, 5)}/><rect x="-52" y="-32" width="104" height="56" rx="9" fill="${steel}"/>
    ${[-35, -12, 12, 35].map((lx) => `<circle cx="${lx}" cy="-16" r="9.500" fill="${light}"/><circle cx="${lx}" cy="8" r="9.500" fill="${light}"/>`).join('')}${glow(0, -4, 230, halo, 0.75)}`,
  );

export const flag = (x: number, y: number, color: string, pole: string, ink: string) =>
  `<path d="M${x} ${y}V${y - 74}" ${line(pole, 4.5)}/><path d="M${x} ${y - 74}q18 -9 34 0t30 -2v34q-14 7 -30 1t-34 1Z" fill="${color}" ${line(ink, 2.5)}/><path d="M${x + 34} ${y - 74}q14 7 30 -2v34q-14 7 -30 1Z" fill="${ink}" opacity=".2"/>`;

/** A roof with lamps under its edge; snow or flags lie and stand on it. */
export function roof({ wall, roof: top, light, halo, flags }: Evening, y: number, snow: boolean): string {
  return `${rect(0, y + 40, W, 26, wall[2])}${rect(0, y, W, 42, top)}${rect(0, y + 3, W, 7, '#fff', 'opacity=".22"')}
  ${times(18, (i) => `<path d="M${30 + i * 60} ${y + 8}V${y + 36}" ${line(wall[2], 2.5)} opacity=".6"/>`)}
  ${joined(
    W,
    times(
      9,
      (i) =>
        `<path d="M${44 + i * 120} ${y + 48}h32" ${line(light, 9)}/>${glow(60 + i * 120, y + 56, 120, halo, 0.55, 90)}`,
    ),
  )}
  ${joined(
    W,
    times(6, (i) => flag(90 + i * 180, y, flags[i % 2]!, wall[1], wall[2])),
  )}
  ${snow ? joined(W, `<path d="M0 ${y + 14}V${y - 8}Q135 ${y - 26} 270 ${y - 10}T540 ${y - 8}T810 ${y - 10}T1080 ${y - 8}V${y + 14}${times(18, (i) => `q-15 ${i % 3 ? 15 : 28} -30 0t-30 0`)}Z" fill="#EAF3FF"/>`) : ''}`;
}

/** A cloth painted by the fans and held over several rows. */
export const banner = (x: number, y: number, cloth: string, ink: string, sign: string) =>
  put(x, y, `<path d="M-92 -44Q-46 -56 0 -46T92 -48V40Q46 52 0 42T-92 46Z" fill="${cloth}" ${line(ink, 4)}/>${sign}`);
export const HEART = '<path d="M0 30Q-40 4 -26 -20Q-12 -36 0 -16Q12 -36 26 -20Q40 4 0 30Z" fill="#E8463A"/>';
export const STAR = '<path d="M0 -34L10 -11L34 -9L16 7L21 31L0 18L-21 31L-16 7L-34 -9L-10 -11Z" fill="#FFD23F"/>';

export const LEAGUE: Evening = {
  sky: ['#1B44C0', '#2A80FF', '#52C4FF'],
  wall: ['#5B8FE0', '#2A56AE', '#173478'],
  roof: '#FF6A55',
  light: '#FFF8DC',
  halo: '#5AB8FF',
  people: { shirts: ['#F2564A', '#FFC93F', '#3F8CF5', '#3F8CF5', '#F2564A'], lively: 0.35, ink: '#27407E' },
  flags: ['#F2564A', '#FFD23F'],
  haze: '#4A94FF',
};
export const GOLD: Evening = {
  sky: ['#8A3A1E', '#FF7A1E', '#FFC23A'],
  wall: ['#E8A83A', '#94581A', '#5A3010'],
  roof: '#FFD65A',
  light: '#FFF6D0',
  halo: '#FFB03A',
  people: { shirts: ['#FFD23F', '#FFF1B8', '#E8962A', '#FFD23F', '#C9761E'], lively: 0.5, ink: '#6E3E12' },
  flags: ['#FFD23F', '#FFF6D8'],
  haze: '#E09A2E',
};
