// What a stroke of the finger says: its length, speed, bend and the turn at its end.
import { clamp } from '../../../shared/values';
import type { SwipeResult } from '../types';

/** A bend smaller than this share of the length is a straight stroke. */
const LEAST_CURVE = 0.035;
const FULL_CURVE = 0.22;
/** The end that can turn: the last fifth of the path, when it is longer than this. */
const LEAST_END = 14;
const CUT_TURN = 0.6;

type Path = SwipeResult['path'];

/** The offset of the path from the straight line between its ends, where it is largest; positive to the right. */
function bulge(path: Path, dir: { x: number; y: number }): number {
  const s = path[0]!;
  let most = 0;
  for (let i = 1; i < path.length - 1; i++) {
    const offset = dir.x * (path[i]!.y - s.y) - dir.y * (path[i]!.x - s.x);
    if (Math.abs(offset) > Math.abs(most)) most = offset;
  }
  return most;
}

function endTurn(path: Path): { turn: number; endLen: number } {
  const lengths = [0];
  for (let i = 1; i < path.length; i++) {
    lengths.push(lengths[i - 1]! + Math.hypot(path[i]!.x - path[i - 1]!.x, path[i]!.y - path[i - 1]!.y));
  }
  const total = lengths[lengths.length - 1]!;
  let k = 0;
  while (k < path.length - 1 && lengths[k + 1]! <= total * 0.8) k++;
  // A fast flick may have one long first step: that step is then the main direction.
  k = Math.max(1, k);
  if (k >= path.length - 1) return { turn: 0, endLen: 0 };
  const s = path[0]!;
  const mid = path[k]!;
  const e = path[path.length - 1]!;
  const turn = Math.atan2(e.y - mid.y, e.x - mid.x) - Math.atan2(mid.y - s.y, mid.x - s.x);
  return { turn: Math.atan2(Math.sin(turn), Math.cos(turn)), endLen: total - lengths[k]! };
}

/** `maxLen` is the length that gives full power. */
export function analyzeSwipe(path: Path, maxLen: number): SwipeResult {
  const s = path[0]!;
  const e = path[path.length - 1]!;
  const dx = e.x - s.x;
  const dy = e.y - s.y;
  const len = Math.hypot(dx, dy) || 0.0001;
  const dir = { x: dx / len, y: dy / len };
  const curve = bulge(path, dir) / len;
  const { turn, endLen } = endTurn(path);
  const turned = endLen > LEAST_END;
  const dur = Math.max(16, e.t - s.t);
  return {
    x0: s.x,
    y0: s.y,
    x1: e.x,
    y1: e.y,
    dx,
    dy,
    len,
    angle: Math.atan2(dy, dx),
    dir,
    power: clamp(len / maxLen, 0, 1),
    speed: (len / dur) * 1000,
    dur,
    curve,
    curveN: Math.abs(curve) < LEAST_CURVE ? 0 : clamp(curve / FULL_CURVE, -1, 1),
    hook: turned ? turn : 0,
    cut: turned && Math.abs(turn) > CUT_TURN,
    path,
  };
}
