// A figure's path: a smooth curve through keyframes at unequal beats. `at` and `vel` fill the caller's record.
import type { Point } from '../../kit/contract';
import type { Keyframe } from './goal';

export interface Track {
  keys: readonly Keyframe[];
  /** The tangent at each keyframe, in metres a beat. */
  m: Point[];
  /** Metres from the first keyframe to each. */
  cum: number[];
}

/** A place on a track, and the distance run to get there. */
export interface Stand extends Point {
  d: number;
}

export function mkTrack(keys: readonly Keyframe[]): Track {
  const m = keys.map((key, i) => {
    const [b0, x0, y0] = keys[i - 1] ?? key;
    const [b1, x1, y1] = keys[i + 1] ?? key;
    return { x: (x1 - x0) / (b1 - b0 || 1), y: (y1 - y0) / (b1 - b0 || 1) };
  });
  let run = 0;
  const cum = keys.map((key, i) => {
    const before = keys[i - 1] ?? key;
    return (run += Math.hypot(key[1] - before[1], key[2] - before[2]));
  });
  return { keys, m, cum };
}

export function at({ keys, m, cum }: Track, beat: number, out: Stand): Stand {
  let j = 0;
  while (j < keys.length - 1 && keys[j]![0] < beat) j++;
  const to = keys[j]!;
  if (j === 0 || beat >= to[0]) {
    out.x = to[1];
    out.y = to[2];
    out.d = cum[j]!;
    return out;
  }
  const i = j - 1;
  const from = keys[i]!;
  const h = to[0] - from[0];
  const t = (beat - from[0]) / h;
  // Hermite's weights: of the second point, and of the two tangents.
  const arrive = t * t * (3 - 2 * t);
  const leaving = h * t * (1 - t) ** 2;
  const coming = h * t * t * (t - 1);
  out.x = from[1] + (to[1] - from[1]) * arrive + m[i]!.x * leaving + m[j]!.x * coming;
  out.y = from[2] + (to[2] - from[2]) * arrive + m[i]!.y * leaving + m[j]!.y * coming;
  out.d = cum[i]! + (cum[j]! - cum[i]!) * t;
  return out;
}

const AROUND = 0.12;
const probe: Stand = { x: 0, y: 0, d: 0 };

/** The motion in metres a beat. */
export function vel(track: Track, beat: number, out: Point): Point {
  const { x, y } = at(track, beat - AROUND, probe);
  at(track, beat + AROUND, probe);
  out.x = (probe.x - x) / (2 * AROUND);
  out.y = (probe.y - y) / (2 * AROUND);
  return out;
}
