// Cuts drawings to what they show, and layers into their pieces.
import type { Range, SheetFacts } from '../facts/types';

/** Left, top, right, bottom; right and bottom lie outside. */
export type Rect = [number, number, number, number];

const SEEN = 6;

/** Which pixels are seen, from a picture's data. */
export function seenPixels(data: Uint8ClampedArray): Uint8Array {
  const seen = new Uint8Array(data.length / 4);
  for (let i = 0; i < seen.length; i++) seen[i] = data[i * 4 + 3] > SEEN ? 1 : 0;
  return seen;
}

/** The rectangle of all seen pixels with one clear pixel around it, or null. */
export function trim(seen: Uint8Array, w: number): Rect | null {
  let [left, top, right, bottom] = [1e9, 1e9, -1, -1];
  for (let i = 0; i < seen.length; i++) {
    if (!seen[i]) continue;
    const x = i % w;
    const y = (i - x) / w;
    left = Math.min(left, x);
    right = Math.max(right, x);
    top = Math.min(top, y);
    bottom = Math.max(bottom, y);
  }
  return right < 0 ? null : [left - 1, top - 1, right + 2, bottom + 2];
}

const area = (r: Rect) => (r[2] - r[0]) * (r[3] - r[1]);
const join = (a: Rect, b: Rect): Rect => [
  Math.min(a[0], b[0]),
  Math.min(a[1], b[1]),
  Math.max(a[2], b[2]),
  Math.max(a[3], b[3]),
];

/** Connected parts of the seen pixels; near neighbours count as one. Largest first, specks left out. */
function parts(seen: Uint8Array, w: number): Rect[] {
  const GAP = 3;
  const todo = seen.slice();
  const h = seen.length / w;
  const found: { rect: Rect; size: number }[] = [];
  for (let start = 0; start < todo.length; start++) {
    if (!todo[start]) continue;
    todo[start] = 0;
    const queue = [start];
    let rect: Rect = [1e9, 1e9, -1, -1];
    for (let i = queue[0], n = 0; n < queue.length; i = queue[++n]) {
      const x = i % w;
      const y = (i - x) / w;
      rect = join(rect, [x, y, x + 1, y + 1]);
      for (let v = Math.max(0, y - GAP); v <= Math.min(h - 1, y + GAP); v++) {
        for (let u = Math.max(0, x - GAP); u <= Math.min(w - 1, x + GAP); u++) {
          const k = v * w + u;
          if (!todo[k]) continue;
          todo[k] = 0;
          queue.push(k);
        }
      }
    }
    if (queue.length > 5) found.push({ rect, size: queue.length });
  }
  return found.sort((a, b) => b.size - a.size).map(({ rect: [l, t, r, b] }) => [l - 1, t - 1, r + 1, b + 1]);
}

const overlap = (a: Rect, b: Rect) => a[0] < b[2] && b[0] < a[2] && a[1] < b[3] && b[1] < a[3];

/**
 * The pieces of a layer, from left to right: at most `most`, or exactly `wanted`. Pieces never share pixels, or the
 * shared ones would be drawn twice. An item that shows less than wanted gets empty slivers.
 */
export function pieces(seen: Uint8Array, w: number, wanted?: number, most = 2): Rect[] {
  const found = parts(seen, w);
  const limit = wanted ?? most;
  const merge = (i: number, j: number) => {
    found[i] = join(found[i], found[j]);
    found.splice(j, 1);
  };
  const clash = () => {
    for (let i = 0; i < found.length; i++) {
      for (let j = i + 1; j < found.length; j++) if (overlap(found[i], found[j])) return [i, j];
    }
    return null;
  };
  for (let pair = clash(); pair; pair = clash()) merge(pair[0], pair[1]);
  while (found.length > limit && found.length > 1) {
    // Join the two that waste the least space together.
    let best: [number, number, number] = [0, 1, Infinity];
    for (let i = 0; i < found.length; i++) {
      for (let j = i + 1; j < found.length; j++) {
        const waste = area(join(found[i], found[j])) - area(found[i]) - area(found[j]);
        if (waste < best[2]) best = [i, j, waste];
      }
    }
    merge(best[0], best[1]);
    for (let pair = clash(); pair; pair = clash()) merge(pair[0], pair[1]);
  }
  found.sort((a, b) => a[0] - b[0]);
  const last = found[found.length - 1] ?? [w / 2, seen.length / w / 2, w / 2, 0];
  while (wanted !== undefined && found.length < wanted) {
    const [x, y] = [Math.round(last[2]), Math.round(last[1])];
    found.push([x, y, x + 2, y + 2]);
  }
  return found.slice(0, limit);
}

/** A frame's two ends in one direction: it covers `from` to `to`, and grows until size and anchor fit their ranges. */
function fitSide(from: number, to: number, anchor: number, size?: Range, at?: Range, start?: number): [number, number] {
  let low = from;
  if (start !== undefined) low = Math.min(from, start);
  else if (at) low = Math.min(from, Math.floor(anchor - at[0] + 0.06));
  let high = to;
  if (size && high - low < size[0]) {
    const room = size[0] - (high - low);
    // Grow on both sides when the anchor allows it.
    const before =
      start !== undefined ? 0 : Math.min(Math.floor(room / 2), at ? Math.floor(at[1] - (anchor - low)) : room);
    low -= Math.max(0, before);
    high = low + size[0];
  }
  return [low, high];
}

/** A frame's rectangle in its drawing: all that is seen, in the size and with the anchor that the facts give. */
export function fitFrame(
  seen: Rect,
  anchor: { x: number; y: number },
  ranges: SheetFacts['ranges'] = {},
  start?: { x: number; y: number },
): Rect {
  const [left, right] = fitSide(seen[0], seen[2], anchor.x, ranges.w, ranges.ax, start?.x);
  const [top, bottom] = fitSide(seen[1], seen[3], anchor.y, ranges.h, ranges.ay, start?.y);
  return [left, top, right, bottom];
}
