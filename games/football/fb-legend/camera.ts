// The TV camera: where it looks in a view, and where a place on the pitch then is on the screen.
import { clamp } from '../../../shared/values';
import type { Point } from '../../kit/contract';
import { along, ballAt, newSpot, type Spot } from './attack';
import type { Filming } from './filming';
import type { View } from './snapshot';
import { at } from './track';

/** The stadium from the side, in pixels of its full-size picture. */
export interface Panorama {
  w: number;
  h: number;
  /** x of the centre spot, y of the near touchline. */
  cs: number;
  ny: number;
  /** Pixels a metre: along the pitch, across it, and up. */
  px: number;
  py: number;
  pz: number;
}

export function panoramaOf(): Panorama {
  const points = globalThis.FB_BG?.['bg-tv']?.points;
  const cs = points?.center_spot?.[0] ?? 603.8;
  const [gx, gb] = points?.goal_l_bottom ?? [3360, 1791.1];
  const gt = points?.goal_top?.[1] ?? 1665.3;
  const ny = points?.near_touch_mid?.[1] ?? 2131.7;
  const fy = points?.far_touch_mid?.[1] ?? 1450.5;
  return { w: 3780, h: 2340, cs, ny, px: (gx - cs) / 52.5, py: (ny - fy) / 68, pz: (gb - gt) / 2.44 };
}

export const imgX = (TV: Panorama, X: number): number => TV.cs + (X - 52.5) * TV.px;
export const imgY = (TV: Panorama, Y: number, Z: number): number => TV.ny - Y * TV.py - Z * TV.pz;

export interface Camera {
  TV: Panorama;
  /** Screen pixels per pixel of the panorama, the screen point of its origin, and −1 in a mirrored take. */
  k: number;
  ox: number;
  oy: number;
  mx: number;
}

export function pTV({ TV, k, ox, oy, mx }: Camera, X: number, Y: number, Z: number, out: Point): Point {
  out.x = ox + imgX(TV, X) * k * mx;
  out.y = oy + imgY(TV, Y, Z) * k;
  return out;
}

/** The ball's centre is so high when it lies on the grass. */
export const BALL_R = 0.11;

const target = newSpot();
const probe = newSpot();
const hero = { x: 0, y: 0, d: 0 };

/** The ball of a shot filmed on TV: to the aimed point, then down in the net. */
export function flight({ attack }: Filming, s: Pick<View, 'shotK' | 'tu' | 'tv' | 'goalT'>, out: Spot): Spot {
  const sunk = clamp(1.6 * s.goalT, 0, 1);
  const high = 0.15 + 2.1 * s.tv;
  target.x = 105.4 + 1.2 * sunk;
  target.y = 34 + 3.2 * s.tu;
  target.z = high + (0.12 - high) * sunk;
  return along(attack.from, target, attack.goal.fl?.[0] ?? 0.8, clamp(s.shotK, 0, 1), out);
}

export const fliesOnTV = (f: Filming, s: View): boolean => s.shotK >= 0 && !(f.finBack && s.mode === 1);

/** The ball in a view. It skips away from a scorer who stumbles. */
export function ballIn(f: Filming, s: View, out: Spot): Spot {
  if (fliesOnTV(f, s)) return flight(f, s, out);
  ballAt(f.attack, s.beat, out);
  if (s.beat < (f.attack.RECV?.b1 ?? 0)) return out;
  out.z += 0.5 * Math.sin(s.stumble * Math.PI);
  out.x -= 0.5 * s.stumble;
  return out;
}

/** The camera follows the ball's mean place at these beats from now, so that it never jerks with a touch. */
const LOOK_AHEAD = [-0.5, -0.15, 0.2, 0.55, 0.9, 1.25];

/** Until a short pass has reached the scorer, the camera is drawn towards him by this share. */
function heroPull({ attack: { RECV } }: Filming, b: number): number {
  if (!RECV) return 0;
  const near = clamp((16 - Math.abs(RECV.p1.x - RECV.p0.x)) / 6, 0, 1);
  return 0.55 * near * clamp((RECV.b1 + 1 - b) / (RECV.b1 - RECV.b0), 0, 1);
}

/**
 * On a short screen the camera tilts: feet `FARTHEST` metres across the pitch stay `CLEAR` pixels down, below the
 * scoreboard.
 */
const FARTHEST = 28;
const CLEAR = 290;

/** The size of things at zoom 1 on a screen so wide. */
export const baseScale = (W: number): number => 0.6 * Math.min(1.3, W / 375);

export function setTV(f: Filming, s: View): Camera {
  const { attack, TV, L, set } = f;
  const { RECV, NEAR, goal } = attack;
  const { zoom, mirror } = f.TK[s.take]!;
  const b = s.beat;
  const flies = fliesOnTV(f, s);
  let x = 0;
  if (flies) x = flight(f, s, probe).x;
  else for (const ahead of LOOK_AHEAD) x += ballAt(attack, b + ahead, probe).x / LOOK_AHEAD.length;
  const rise = flies ? clamp(probe.z - 2, 0, 12) : 0;
  x += (at(attack.tracks.hero!, b, hero).x - x) * (flies ? clamp((s.goalT - 0.8) / 0.8, 0, 1) : heroPull(f, b));

  const wide = RECV && !flies ? 0.78 + 0.22 * clamp((b - RECV.b0) / (RECV.b1 + 0.5 - RECV.b0), 0, 1) : 1;
  const closer = 1 + 0.1 * clamp((b - NEAR) / 3.5, 0, 1);
  const k = baseScale(L.W) * wide * zoom * closer * (1 + s.punch) * (set.gold ? 1.1 : 1) * (flies ? 1.06 : 1);
  const half = L.W / 2 / k + 2;
  const centre = clamp(imgX(TV, x + (goal.cl ?? 1.5) + (set.gold ? 1.5 : 0)), half, TV.w - half);
  const mx = mirror ? -1 : 1;
  const oy = Math.max(L.stripTop + 46 - TV.h * k, Math.min(CLEAR, L.stripTop - 120) - imgY(TV, FARTHEST, 0) * k);
  return { TV, k, mx, ox: L.W / 2 - centre * k * mx, oy: oy + rise * TV.pz * k };
}

/** Where the ball is on the screen, for sparks and words. */
export function ballScr(f: Filming, s: View): Point {
  const { x, y, z } = ballIn(f, s, newSpot());
  return pTV(setTV(f, s), x, y, z + BALL_R, { x: 0, y: 0 });
}
