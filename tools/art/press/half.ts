// Half-size twins, for a game that keeps many sheets at once: shrunk from the finished sheet and packed anew.
import { canvas } from '../engine/canvas';
import type { SheetFacts } from '../facts/types';
import type { AtlasEntry, Finished, FrameRecord } from './assemble';
import { pack } from './pack';

const POINTS = ['ax', 'ay', 'hx', 'hy', 'cx', 'cy', 'nx', 'ny'];
const half = (v: number) => +(v / 2).toFixed(1);

/** The twin's entry: every length halved; angles and how much is seen stay. */
export function halveEntry(key: string, entry: AtlasEntry): AtlasEntry {
  const sizes = entry.frames.map(({ w, h }): [number, number] => [Math.ceil(w / 2), Math.ceil(h / 2)]);
  // Frames that share a picture share its twin.
  const first = entry.frames.map((f) => entry.frames.findIndex(({ x, y }) => x === f.x && y === f.y));
  const unique = [...new Set(first)];
  const placed = pack(unique.map((i) => sizes[i]));
  const spots = first.map((i) => placed.spots[unique.indexOf(i)]);
  const frames = entry.frames.map((full, i) => {
    const frame: FrameRecord = { ...full, x: spots[i][0], y: spots[i][1], w: sizes[i][0], h: sizes[i][1] };
    for (const name of POINTS) if (name in full) frame[name] = half(full[name] as number);
    if (full.pts) {
      const points = Object.entries(full.pts as Record<string, number[]>);
      frame.pts = Object.fromEntries(points.map(([name, [x, y, ...rest]]) => [name, [half(x), half(y), ...rest]]));
    }
    return frame;
  });
  return { ...entry, image: `${key}-half.webp`, frames, ppm: Number(entry.ppm) / 2 };
}

function twin({ key, entry: full, pictures }: Finished): Finished {
  const entry = halveEntry(key, full);
  const { frames } = entry;
  const shrunk = Object.entries(pictures).map(([file, picture]) => {
    const [c, g] = canvas(Math.max(...frames.map((f) => f.x + f.w)), Math.max(...frames.map((f) => f.y + f.h)));
    for (const [i, { x, y, w, h }] of frames.entries()) {
      g.clearRect(x, y, w, h);
      g.drawImage(picture, full.frames[i].x, full.frames[i].y, w * 2, h * 2, x, y, w, h);
    }
    return [file.replace(key, `${key}-half`), c];
  });
  return { key: `${key}-half`, entry, pictures: Object.fromEntries(shrunk) };
}

/** What is shipped of a figure and its layers. */
export function withTwins([figure, ...layers]: Finished[], which: SheetFacts['half']): Finished[] {
  const twins = which ? [...(which === 'all' ? [figure] : []), ...layers].map(twin) : [];
  return [figure, ...(which === 'layers only' ? [] : layers), ...twins];
}
