// Houses, trees and skies. In the lit windows somebody is always up to something.
import type { Rng } from '../../../shared/rng';
import { glow, line, n, put, rect } from './kit';

/**
 * The power draws stars towards the top: a throw of 0.5 lands at about 0.33 of `h`. The second
 * path adds a quarter as many larger ones, so 100 gives 125 in all; a broken length is cut down,
 * 10 giving 2 more. A stroke of 0.1 with round ends shows as a dot.
 */
export const stars = (r: Rng, count: number, w: number, h: number, color = '#fff') =>
  `<path d="${Array.from({ length: count }, () => `M${n(r.range(0, w))} ${n(h * r() ** 1.6)}h.1`).join('')}" ${line(color, 3.2)} opacity=".7"/>
  <path d="${Array.from({ length: count / 4 }, () => `M${n(r.range(0, w))} ${n(h * r() ** 1.6)}h.1`).join('')}" ${line(color, 5)} opacity=".85"/>`;

export const moon = (x: number, y: number, size: number, night: string) =>
  `${glow(x, y, size * 4.5, '#8FA6FF', 0.5)}<circle cx="${x}" cy="${y}" r="${size}" fill="#FFF3D6"/><circle cx="${n(x + size * 0.3)}" cy="${n(y - size * 0.2)}" r="${n(size * 0.2)}" fill="${night}" opacity=".12"/>
  <circle cx="${n(x - size * 0.3)}" cy="${n(y + size * 0.35)}" r="${n(size * 0.28)}" fill="${night}" opacity=".12"/>`;

/**
 * The shape is about 100 wide round `x`, so `w` is nearly its width in pixels. Its flat base lies
 * 12 hundredths of `w` below `y`.
 */
export const cloud = (x: number, y: number, w: number, fill: string, opacity = 1) =>
  put(
    x,
    y,
    `<path d="M-50 12Q-62 -6 -40 -10Q-34 -30 -10 -22Q6 -36 24 -20Q50 -22 52 0Q62 12 46 12Z" fill="${fill}" opacity="${opacity}"/>`,
    w / 100,
  );

/**
 * The foot stands at `x`, `y`. The shape is 122 high before scaling, so a `size` of 100 gives a
 * tree of 122, not 100; `fir` is measured the same way.
 */
export const tree = (x: number, y: number, size: number, dark: string, lit: string, trunk = '#3A2A3E') =>
  put(
    x,
    y,
    `<path d="M0 0V-50M0 -30L14 -46" ${line(trunk, 9)}/><path d="M-38 -52Q-52 -78 -30 -92Q-30 -122 0 -122Q30 -122 32 -94Q54 -80 38 -54Q20 -40 0 -46Q-22 -38 -38 -52Z" fill="${dark}"/>
    <path d="M-36 -66Q-42 -80 -24 -90Q-24 -116 0 -117Q12 -117 18 -110Q-4 -104 -6 -88Q-26 -84 -22 -64Q-30 -60 -36 -66Z" fill="${lit}"/>`,
    size / 100,
  );

export const fir = (x: number, y: number, size: number, dark: string, lit: string) =>
  put(
    x,
    y,
    `<path d="M0 0V-20" ${line('#3A2A3E', 9)}/><path d="M0 -122L26 -84H14L36 -50H20L44 -14H-44L-20 -50H-36L-14 -84H-26Z" fill="${dark}" ${line(dark, 4)}/><path d="M0 -122L-26 -84H-14L-36 -50H-20L-44 -14H-14L-4 -52Z" fill="${lit}"/>`,
    size / 100,
  );

/** What is seen in a window of 44 × 54 from behind its curtains: shapes against the light. */
const INSIDE = [
  '<path d="M8 54V40Q8 32 15 32Q12 29 12 24L9 16L15 19H20L26 16L23 25Q22 31 20 32Q28 34 28 54ZM28 50Q38 50 36 36" fill="none" stroke-width="0"/><path d="M8 54V40Q8 32 15 32Q12 29 12 24L9 16L15 19H20L26 16L23 25Q22 31 20 32Q28 34 28 54Z"/><path d="M27 50Q38 48 35 34" fill="none" stroke="currentColor" stroke-width="4" stroke-linecap="round"/>',
  '<circle cx="20" cy="26" r="9"/><path d="M6 54Q6 36 20 36T34 54Z"/><path d="M33 14V40M28 14Q33 22 38 14" fill="none" stroke="currentColor" stroke-width="4" stroke-linecap="round"/>',
  '<path d="M14 54L16 40H30L32 54Z"/><path d="M23 40V20M23 32Q10 30 9 18Q22 18 23 32M23 28Q36 26 37 12Q24 14 23 28" stroke="currentColor" stroke-width="3"/>',
  '<circle cx="24" cy="30" r="9"/><path d="M10 54Q10 40 24 40T38 54Z"/><circle cx="23" cy="11" r="6.500"/>',
  '<path d="M0 0H13Q12 30 4 54H0ZM44 0H31Q32 30 40 54H44Z"/>',
  '<path d="M22 0V14M12 26Q12 14 22 14T32 26Z" stroke="currentColor" stroke-width="3"/>',
  '<circle cx="18" cy="30" r="9"/><path d="M5 54Q5 40 18 40T31 54Z"/><path d="M24 28L40 14L43 19L28 33Z"/>',
  '<path d="M8 54V34H36V54Z"/><path d="M14 34Q10 22 22 20Q34 22 30 34Z"/><circle cx="17" cy="16" r="4"/><circle cx="28" cy="15" r="4"/>',
];

export interface Bricks {
  wall: string;
  side: string;
  /** Windows with light, and those without. */
  lit: readonly string[];
  dark: string;
  /**
   * Also the colour of the roof's ledge and of the shapes seen inside.
   */
  frame: string;
}

/**
 * Drawn from 0 0, with the sill reaching 3 beyond each side. A busy window shows a shape instead
 * of the cross bars, and `busy` has no effect when the light is off. The group sets `color` as
 * well as `fill` because some shapes in `INSIDE` stroke with currentColor. The light is picked
 * even for a dark window, but a shape only for a lit and busy one, so a change to either flag also
 * shifts what later draws from the same `r` give.
 */
export function window(r: Rng, { lit, dark, frame }: Bricks, on: boolean, busy: boolean): string {
  const light = r.pick(lit);
  const inside = on && busy ? `<g fill="${frame}" color="${frame}" opacity=".85">${r.pick(INSIDE)}</g>` : '';
  return `<rect width="44" height="54" rx="3" fill="${on ? light : dark}" ${line(frame, 4)}/>${inside}${on && !busy ? `<path d="M22 0V54M0 22H44" ${line(frame, 3)}/>` : ''}
  ${on ? '' : `<path d="M6 10L16 4M6 22L30 6" ${line('#fff', 3)} opacity=".13"/>`}<path d="M-3 57H47" ${line(frame, 5)}/>`;
}

/** A house with its foot at `y`; windows stand in whole columns and storeys. */
export function house(
  r: Rng,
  bricks: Bricks,
  x: number,
  y: number,
  columns: number,
  storeys: number,
  scale = 1,
): string {
  // Three columns and two storeys make 222 × 202. The last window ends at 198, which leaves 8 of
  // wall before the shaded strip of 16; the lowest pane ends 38 above the foot. The ledge adds 12
  // to the height and 6 to either side.
  const [w, h] = [columns * 66 + 24, storeys * 84 + 34];
  let body =
    rect(0, -h, w, h, bricks.wall) + rect(w - 16, -h, 16, h, bricks.side) + rect(-6, -h - 12, w + 12, 16, bricks.frame);
  for (let row = 0; row < storeys; row++) {
    for (let col = 0; col < columns; col++) {
      // Both chances are drawn for every window, this one first, before `window` makes its own
      // picks. About 0.46 · 0.6, or 28 %, of windows show somebody or something inside.
      const on = r.chance(0.46);
      body += put(22 + col * 66, -h + 26 + row * 84, window(r, bricks, on, r.chance(0.6)));
    }
  }
  return put(x, y, body, scale);
}

/**
 * The arm always bends to the right. With `x` 100, `y` 900 and `h` 300 the post rises to 600, the
 * arm to 578, and the light is centred at 133 600.
 */
export const lamp = (x: number, y: number, h: number, steel: string, light: string, reach = 150, halo = '#FF9F45') =>
  `<path d="M${x} ${y}V${y - h}Q${x} ${y - h - 22} ${x + 26} ${y - h - 22}" fill="none" ${line(steel, 8)}/>
  <path d="M${x + 14} ${y - h - 20}H${x + 52}L${x + 46} ${y - h - 6}H${x + 20}Z" fill="${light}" ${line(steel, 4)}/>${glow(x + 33, y - h, reach, halo, 0.55)}`;

/** Wire from end to end with bulbs that hang a little. */
export function bulbs(
  x0: number,
  y0: number,
  x1: number,
  y1: number,
  sag: number,
  colors: readonly string[],
  count: number,
  size = 6,
): string {
  // `sag` is the drop at the middle, since 4 · 0.5 · 0.5 = 1. The wire's control point lies 2 ·
  // `sag` below the middle of the straight line, which gives exactly this curve; change one
  // without the other and the bulbs leave the wire.
  const at = (t: number) => [x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + 4 * sag * t * (1 - t)] as const;
  let body = `<path d="M${x0} ${y0}Q${n((x0 + x1) / 2)} ${n((y0 + y1) / 2 + 2 * sag)} ${x1} ${y1}" fill="none" ${line('#120A22', 2.6)} opacity=".8"/>`;
  for (let i = 0; i < count; i++) {
    // Half a step is kept free at both ends: four bulbs stand at 0.125, 0.375, 0.625 and 0.875.
    // Centres are then lowered by `size`, so that each bulb touches the wire with its top.
    const [x, y] = at((i + 0.5) / count);
    const c = colors[i % colors.length]!;
    body += `${glow(x, y + size, size * 4.5, c, 0.5)}<circle cx="${n(x)}" cy="${n(y + size)}" r="${size}" fill="${c}"/><path d="M${n(x - size * 0.3)} ${n(y + size * 0.6)}v.1" ${line('#fff', size * 0.5)} opacity=".8"/>`;
  }
  return body;
}

/**
 * It sits on `y` and is 49 high at scale 1; the tail reaches out to the right.
 */
export const cat = (x: number, y: number, fill: string, eyes = '#FFE27A', scale = 1) =>
  put(
    x,
    y,
    `<path d="M-16 0Q-20 -22 -8 -30L-12 -48L-2 -42H6L15 -49L13 -32Q22 -20 18 0Z" fill="${fill}"/><path d="M17 -3Q36 -4 32 -24" fill="none" ${line(fill, 6)}/><path d="M-3 -35v.1M8 -35v.1" ${line(eyes, 5)}/>`,
    scale,
  );

/** Meshes of wire; in a picture that repeats, `step` must divide the width. */
export function fence(
  x: number,
  y: number,
  w: number,
  h: number,
  step: number,
  wire: string,
  post: string,
  posts: number,
): string {
  let mesh = '';
  // Each turn draws both diagonals of a square of side `h`, so the count starts left of `x` to
  // fill the first meshes. With `w` 200, `h` 90 and `step` 40 it runs from -3 to 5. The wires
  // reach past both ends, here by up to 120 on the left and 90 on the right, and are not clipped.
  for (let i = Math.floor(-h / step); i <= w / step; i++) {
    const at = x + i * step;
    mesh += `M${at} ${y}L${at + h} ${y + h}M${at + h} ${y}L${at} ${y + h}`;
  }
  let body = `<path d="${mesh}" fill="none" stroke="${wire}" stroke-width="2.2"/>`;
  // Posts stand in the middle of equal parts, two on a width of 200 at 50 and 150, so the spacing
  // also holds across the seam of a repeated picture.
  for (let i = 0; i < posts; i++)
    body += `<path d="M${x + ((i + 0.5) * w) / posts} ${y - 8}V${y + h}" ${line(post, 9)}/>`;
  return `${body}<path d="M${x} ${y}H${x + w}" stroke="${post}" stroke-width="8"/>`;
}
