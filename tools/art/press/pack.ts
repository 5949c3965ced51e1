// Places frames side by side on the smallest sheet.

interface Placed {
  w: number;
  h: number;
  spots: [number, number][];
}
const GAP = 2;

/** Shelves of equal height: enough for frames of one figure. */
function shelves(sizes: [number, number][], width: number): Placed | null {
  const order = sizes.map((_, i) => i).sort((a, b) => sizes[b][1] - sizes[a][1] || a - b);
  const spots: [number, number][] = [];
  let [x, y, high, wide] = [0, 0, 0, 0];
  for (const i of order) {
    const [w, h] = sizes[i];
    if (w > width) return null;
    if (x + w > width) [x, y, high] = [0, y + high + GAP, 0];
    spots[i] = [x, y];
    x += w + GAP;
    wide = Math.max(wide, x - GAP);
    high = Math.max(high, h);
  }
  return { w: wide, h: y + high, spots };
}

/** Sides of a sheet: the one that is light for every phone, and the longest there may be. */
const [USUAL, LONGEST] = [2048, 4096];

export function pack(sizes: [number, number][], most = USUAL): Placed {
  let best: Placed | null = null;
  for (let width = 64; width <= most; width += 32) {
    const tried = shelves(sizes, width);
    if (tried && tried.h <= most && (!best || tried.w * tried.h < best.w * best.h)) best = tried;
  }
  if (!best && most === USUAL) return pack(sizes, LONGEST);
  if (!best) throw new Error(`the frames do not fit on a sheet of ${most} × ${most}`);
  return best;
}
