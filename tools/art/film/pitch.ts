// The pitch through any camera: mown stripes, chalk, tufts of grass.
import { rng } from '../../../shared/rng';
import type { GoalCamera } from '../scenery/goal';
import { line, n, times } from '../scenery/kit';

export interface Turf {
  light: string;
  dark: string;
  tuft: string;
}
type Ground = [x: number, z: number];

/** Pixels per metre beyond which the ground is under or behind the camera. */
const NEAREST = 1500;
const inFront = (at: GoalCamera, [x, z]: Ground) => 1 / at(x, 0, z).s - 1 / NEAREST;

/** A shape on the ground as a path; what lies behind the camera is cut off. */
function onGround(at: GoalCamera, corners: Ground[]): string {
  const kept = corners.flatMap((a, i): Ground[] => {
    const b = corners[(i + 1) % corners.length];
    const [p, q] = [inFront(at, a), inFront(at, b)];
    const t = p / (p - q);
    const crossing: Ground[] = p * q < 0 ? [[a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t]] : [];
    return p >= 0 ? [a, ...crossing] : crossing;
  });
  const seen = kept.map(([x, z]) => at(x, 0, z)).map(({ x, y }) => `${n(x)} ${n(y)}`);
  return seen.length ? `M${seen.join('L')}Z` : '';
}

const box = (x0: number, z0: number, x1: number, z1: number): Ground[] => [
  [x0, z0],
  [x1, z0],
  [x1, z1],
  [x0, z1],
];

/** `wide`: half a chalk line's width along x and z; a flat camera needs more across the pitch. */
function chalk(at: GoalCamera, [wx, wz]: Ground): string {
  const straight = (x0: number, z0: number, x1: number, z1: number) =>
    onGround(at, box(x0 - wx, z0 - wz, x1 + wx, z1 + wz));
  const area = (half: number, deep: number) =>
    straight(-half, -deep, half, -deep) + straight(-half, -deep, -half, 0) + straight(half, -deep, half, 0);
  /** Degrees count from the direction away from the goal. */
  const arc = ([x, z]: Ground, radius: number, from: number, to: number) => {
    const edge = (side: number) =>
      Array.from({ length: 49 }, (_, i): Ground => {
        const a = ((from + ((to - from) * i) / 48) * Math.PI) / 180;
        return [x + Math.sin(a) * (radius + side * wx), z - Math.cos(a) * (radius + side * wz)];
      });
    return onGround(at, [...edge(1), ...edge(-1).reverse()]);
  };
  const spot = (z: number) => {
    const rim = (i: number): Ground => [
      Math.sin((i * Math.PI) / 8) * wx * 2.4,
      z + Math.cos((i * Math.PI) / 8) * wz * 3.4,
    ];
    return onGround(
      at,
      Array.from({ length: 16 }, (_, i) => rim(i)),
    );
  };
  const shapes = [
    straight(-34, 0, 34, 0) + straight(-34, -52.5, 34, -52.5) + straight(-34, -70, -34, 0) + straight(34, -70, 34, 0),
    area(20.16, 16.5) + area(9.16, 5.5),
    arc([0, -11], 9.15, -53, 53),
    arc([0, -52.5], 9.15, 0, 360),
    arc([-34, 0], 1.2, 0, 90) + arc([34, 0], 1.2, -90, 0),
    spot(-11) + spot(-52.5),
  ];
  return `<g fill="#F4FBF0" opacity=".92">${shapes.map((d) => `<path d="${d}"/>`).join('')}</g>`;
}

export interface PitchView {
  at: GoalCamera;
  chalk: Ground;
  /** Metres from one mown stripe to the next. */
  stripe: number;
  /** Where tufts grow, how many, and how tall in metres. */
  tufts: { x: Ground; z: Ground; count: number; tall: number };
}

export function pitch({ at, chalk: wide, stripe, tufts }: PitchView, turf: Turf): string {
  const r = rng(3);
  const stripes = times(Math.ceil(42 / stripe), (i) => {
    const z = stripe * (4 - 2 * i);
    return onGround(at, box(-60, z - stripe, 60, z));
  });
  const grass = times(tufts.count, () => {
    const place: Ground = [r.range(...tufts.x), r.range(...tufts.z)];
    if (inFront(at, place) < 0) return '';
    const { x, y, s } = at(place[0], 0, place[1]);
    const k = s * tufts.tall * r.range(0.7, 1.2);
    const blade = (dx: number, up: number) => `M${n(x + dx * k * 0.4)} ${n(y)}l${n(dx * k * 0.4)} ${n(-up * k)}`;
    return `<path d="${blade(-1, 0.7)}${blade(0, 1)}${blade(1, 0.6)}" ${line(r.chance(0.5) ? turf.tuft : '#1E6E38', n(k * 0.24))} opacity=".4"/>`;
  });
  // The keeper has trodden the grass thin.
  const worn = Array.from({ length: 24 }, (_, i): Ground => [Math.sin(i / 3.82) * 2.8, Math.cos(i / 3.82) - 1]);
  return `<path d="${onGround(at, box(-60, -75, 60, 14))}" fill="${turf.light}"/><path d="${stripes}" fill="${turf.dark}"/>
  <path d="${onGround(at, worn)}" fill="#D8D070" opacity=".22"/>${grass}${chalk(at, wide)}`;
}
