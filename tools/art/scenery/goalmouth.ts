// What a keeper sees before him: the grass of his box, and his own goal from inside. Places are in metres:
// x across, y up, z out from the goal line.
import { rng } from '../../../shared/rng';
import { INK } from '../engine/ink';
import { FRAME, PITCH, REF } from '../facts/keeper-view';
import { glow, line, n, picture, put, shade, times } from './kit';

const [HALF, HIGH] = [3.66, 2.44];
/** The thickness of posts and bar in pixels, as the game counts it. */
const POST = 17.3;

const nearness = (z: number) => REF.CAMD / (z + REF.CAMD);
const spot = (x: number, y: number, z: number) => ({
  x: REF.cx + x * REF.ppx * nearness(z),
  y: REF.yH + (REF.CAMY - y) * REF.ppy * nearness(z),
});
const through = (points: { x: number; y: number }[]) => `M${points.map((p) => `${n(p.x)} ${n(p.y)}`).join('L')}`;
const steps = <T>(count: number, at: (t: number) => T) => Array.from({ length: count + 1 }, (_, i) => at(i / count));

/** A rectangle on the ground. */
const plot = (x0: number, z0: number, x1: number, z1: number) =>
  `${through([spot(x0, 0, z0), spot(x1, 0, z0), spot(x1, 0, z1), spot(x0, 0, z1)])}Z`;
/** A round patch on the ground. */
function blot(x: number, z: number, wide: number, deep = wide): string {
  const rim = steps(24, (t) => spot(x + wide * Math.sin(t * 2 * Math.PI), 0, z + deep * Math.cos(t * 2 * Math.PI)));
  return `${through(rim)}Z`;
}
const filled = (d: string, colour: string, opacity = 1) => `<path d="${d}" fill="${colour}" opacity="${opacity}"/>`;
const cut = (box: typeof FRAME, body: string) => picture(box.w, box.h, put(-box.x, -box.y, body));

export interface Turf {
  /** At the horizon, in the box, and at the keeper's feet. */
  grass: readonly [string, string, string];
  /** Blades in the light and in the shade. */
  blades: readonly [string, string];
  chalk: string;
  /** Where keepers have worn the grass away. */
  earth: string;
  light: string;
  /** What lies on the grass under the markings. */
  cover?: string;
}

/** Far lines are wider than in life, or they would vanish. */
function markings(chalk: string): string {
  const box = (half: number, z: number, wide: number) =>
    plot(-half, z - wide, half, z + wide) + plot(-half - 0.1, 0, -half + 0.1, z) + plot(half - 0.1, 0, half + 0.1, z);
  const arc = steps(24, (t) => spot(9.15 * Math.sin(1.86 * t - 0.93), 0, 11 + 9.15 * Math.cos(1.86 * t - 0.93)));
  return `<g opacity=".9">${filled(plot(-40, -0.08, 40, 0.08), chalk)}${filled(box(9.16, 5.5, 0.17), chalk)}${filled(box(20.16, 16.5, 0.4), chalk)}
  ${filled(blot(0, 11, 0.36, 0.5), chalk)}<path d="${through(arc)}" fill="none" ${line(chalk, 2.4)}/></g>`;
}

/** Tufts grow larger and fewer towards the camera. */
function tufts([lit, dark]: Turf['blades']): string {
  const r = rng(3);
  return times(330, () => {
    const z = -3.1 + 13 * r.range(0, 1) ** 1.9;
    const size = nearness(z) * r.range(0.7, 1.2);
    const tuft = filled('M-7 0L-9 -8L-3 -3L-1 -12L2 -3L8 -9L6 0Z', r.chance(0.55) ? lit : dark, 0.55);
    return put(r.range(PITCH.x, PITCH.x + PITCH.w), spot(0, 0, z).y, tuft, n(size), r.chance(0.5));
  });
}

export function pitch({ grass, blades, chalk, earth, light, cover = '' }: Turf): string {
  const { x, y, w, h } = PITCH;
  const mown = [-3.3, -1.7, 0, 2.75, 8.25, 16.5, 32].map((z, i, all) =>
    plot(-200, z, 200, z + ((all[i + 1] ?? 70) - z) * 0.45),
  );
  const mesh =
    times(17, (i) => through([0, -3.3].map((z) => spot(-HALF + (i * HALF) / 8, 0, z)))) +
    times(9, (i) => through([-HALF, HALF].map((side) => spot(side, 0, -0.36 * (i + 1)))));
  return cut(
    PITCH,
    `${shade(x, y, w, h, [0, grass[0]], [0.2, grass[1]], [1, grass[2]])}${filled(mown.join(''), '#fff', 0.075)}
    ${filled(
      times(22, (i) => plot(i * 3.66 - 39.35, -3.3, i * 3.66 - 37.52, 90)),
      '#04263a',
      0.06,
    )}${glow(REF.cx, 790, 520, light, 0.3, 130)}
    ${filled(blot(0, 0.9, 1.7, 0.62) + blot(0, 11, 1, 1.5), earth, 0.2)}${filled(blot(-0.2, 0.85, 0.9, 0.36) + blot(0.9, 1, 0.4, 0.2), earth, 0.26)}
    ${tufts(blades)}${cover}${markings(chalk)}
    ${filled(plot(-HALF, -3.3, HALF, -0.08), '#062038', 0.14)}<path d="${mesh}" fill="none" ${line('#062038', 3)} opacity=".1"/>
    ${shade(x, 1100, w, y + h - 1100, [0, '#06182C', 0], [1, '#06182C', 0.5])}`,
  );
}

/** Puddles with the floodlights in them, and rings where drops fall. */
export function puddles(): string {
  const r = rng(8);
  const pools = [-2.6, 1.6, 2.9, 3, -5.6, 7, 0.5, -1.2, -1.5, -2.1, 6, 9, 1.3, -2.5];
  return times(pools.length / 2, (i) => {
    const [x, z] = pools.slice(i * 2);
    const [wide, deep] = [0.5 / nearness(z) ** 0.9, 0.2 / nearness(z) ** 1.5];
    const ring = () => blot(x + r.range(-0.5, 0.5) * wide, z + r.range(-0.3, 0.3) * deep, wide * 0.22, deep * 0.22);
    return `${filled(blot(x, z, wide, deep) + blot(x + wide * 0.7, z - deep * 0.4, wide * 0.7, deep * 0.7), '#5A9CD0', 0.5)}
    <path d="${times(2, ring)}" fill="none" ${line('#DCEEFF', 1.6)} opacity=".6"/>`;
  });
}

/** The box has been swept; the snow lies round it and in the net, so that a white ball is still seen. */
export function drifts(): string {
  const r = rng(21);
  const heap = (x: number, z: number, size: number) => blot(x, z, size / nearness(z), (size * 0.26) / nearness(z) ** 2);
  const banks = times(64, (i) => {
    const z = REF.CAMD / (0.16 + 0.037 * (i >> 1)) - REF.CAMD;
    return heap(((i % 2 ? 1 : -1) * r.range(4, 4.5)) / nearness(z), z, r.range(0.7, 1.1));
  });
  const inNet = times(12, (i) => heap((i - 5.5) * 0.36, r.range(-2.88, -2.78), r.range(0.7, 1.1)));
  const far = times(16, (i) => heap((i - 7.5) * 4.6, r.range(30, 40), 0.4));
  const snow = (colour: string) =>
    filled(banks + inNet + far, colour) + filled(plot(-9, -3.3, 9, -2.83) + plot(-900, 34, 900, 900), colour);
  return put(0, 7, snow('#A9C4EA')) + snow('#F2F7FF');
}

export interface Woodwork {
  /** Lit and in the shade. */
  paint: readonly [string, string];
  bands: string;
  cords: string;
  snow?: boolean;
}

/** The roof sags between its cords and fades towards the camera, where the score stands. */
function net(cords: string): string {
  const DEEP = -2.36;
  const roof = (u: number, v: number) => spot(u * HALF, HIGH - 0.07 * Math.sin(v * 2.4) * (1 - u * u), v * DEEP);
  const wall = (side: number, up: number, v: number) => spot(side * HALF, up * HIGH, v * DEEP);
  const mesh =
    times(25, (i) => through(steps(8, (v) => roof(i / 12 - 1, v)))) +
    times(7, (i) => through(steps(24, (t) => roof(2 * t - 1, (i + 1) / 7)))) +
    [-1, 1]
      .map(
        (side) =>
          times(17, (i) => through([0, 0.5].map((v) => wall(side, i / 16, v)))) +
          times(5, (i) => through([0, 1].map((up) => wall(side, up, (i + 1) / 11)))),
      )
      .join('');
  const { x, y, w, h } = FRAME;
  const ground = [-1, 1].map((side) => through([0, 0.44].map((v) => wall(side, 0, v)))).join('');
  return `<mask id="fade">${shade(x, y, w, h, [0, '#fff', 0], [0.1, '#fff'])}</mask>
  <g mask="url(#fade)" fill="none"><path d="${mesh}" ${line('#1C2340', 4.4)} opacity=".25"/><path d="${mesh}" ${line(cords, 2)} opacity=".66"/></g>
  <path d="${ground}" ${line(INK, 11)}/><path d="${ground}" ${line('#C3C9DC', 6)}/>`;
}

export function goalFrame({ paint: [lit, shaded], bands, cords, snow }: Woodwork): string {
  const [left, right] = [-1, 1].map((side) => REF.cx + (side * (REF.gw + POST)) / 2);
  const top = REF.gy0 - POST / 2;
  const frame = `M${left} ${REF.gy1}V${top}H${right}V${REF.gy1}`;
  // Bands near the corners, as on the goal that the kicker sees.
  const marks = `M${left} ${top + 62}v34M${right} ${top + 62}v34M${left + 52} ${top}h30M${right - 52} ${top}h-30`;
  const cap = `M${left - 12} ${top - 8}q-2 -20 22 -18${times(10, (i) => `q32 ${i % 2 ? -9 : -4} 64.5 0`)}q24 -2 22 18${times(13, (i) => `q-13 ${i % 3 ? 3 : 9} -26.500 0t-26.500 0`)}Z`;
  return cut(
    FRAME,
    `${net(cords)}${[left, right].map((x) => `<ellipse cx="${x}" cy="${REF.gy1 + 7}" rx="26" ry="8" fill="#062038" opacity=".3"/>`).join('')}
    <g fill="none"><path d="${frame}" ${line(INK, POST + 7)}/><path d="${frame}" ${line(shaded, POST)}/>
    ${put(-2.6, -2.6, `<path d="${frame}" ${line(lit, POST * 0.6)}/>`)}<path d="${marks}" stroke="${bands}" stroke-width="${POST}"/></g>
    ${snow ? `<path d="${cap}" fill="#F4F8FF" ${line(INK, 3)}/>` : ''}`,
  );
}
