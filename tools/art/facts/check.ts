// Does a finished sheet keep what the games rely on?
import type { AtlasEntry, FrameRecord } from '../press/assemble';
import type { Range, SheetFacts } from './types';

/**
 * Compares the JSON text, so the order of keys counts as well as the values. A field absent on
 * both sides is equal, one absent on a single side is not.
 */
const same = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);
/**
 * Frame numbers start at 0, so the highest one in the animations plus one is the count: lists
 * ending at 7 and 15 give 16. A sheet with further frames outside its animations must state frames
 * itself, as sh-hit-partner does with 46.
 */
const frameCount = (facts: SheetFacts) => facts.frames ?? Math.max(...Object.values(facts.anims).flat()) + 1;

function differences(key: string, facts: SheetFacts, entry: AtlasEntry): string[] {
  const out: string[] = [];
  // Collects a text for each failed check instead of throwing, so one run reports everything wrong
  // with the sheet.
  const expect = (ok: boolean, text: string) => {
    if (!ok) out.push(`${key}: ${text}`);
  };
  const count = frameCount(facts);
  expect(entry.frames.length === count, `${entry.frames.length} frames instead of ${count}`);
  expect(entry.image === `${facts.file ?? key}.webp`, `picture ${entry.image}`);
  expect(Boolean(entry.mask) === (facts.mask === true), 'mask');
  // These four must match even when the facts leave them out: a ppm that only the atlas has is
  // reported. The extra fields below are compared only where the facts name them.
  for (const field of ['anims', 'fps', 'ppm', 'kit'] as const) expect(same(entry[field], facts[field]), field);
  for (const [field, value] of Object.entries(facts.fields ?? {})) expect(same(entry[field], value), field);

  // The picture's size is taken from the farthest right and bottom edges of its frames, without
  // opening the picture.
  const [w, h] = [Math.max(...entry.frames.map((f) => f.x + f.w)), Math.max(...entry.frames.map((f) => f.y + f.h))];
  const [wide, high] = facts.ceiling ?? [2048, 2048];
  // Compares areas, not sides: 2200 × 1900 is 4,180,000 pixels and passes under 2048 × 2048, which
  // is 4,194,304.
  expect(w * h <= wide * high, `a picture of ${w} × ${h} is more than ${wide} × ${high}`);

  // Without a range the check passes. The margin of 0.06 lets rounded numbers through: a fixed 395
  // accepts 394.94 to 395.06. A frame that does not exist has no value and fails any range given.
  const within = (i: number, side: 'w' | 'h' | 'ax' | 'ay', range?: Range) => {
    const value = entry.frames[i]?.[side];
    const ok = !range || (value >= range[0] - 0.06 && value <= range[1] + 0.06);
    expect(ok, `frame ${i}: ${side} ${value} is not in ${range?.join(' to ')}`);
  };
  for (const { frame, ...values } of facts.fixed ?? []) {
    for (const [side, value] of Object.entries(values)) within(frame, side as 'w', [value, value]);
  }
  if (facts.stands) {
    const { frame, h: tall } = facts.stands;
    // Two percent either way, rounded to whole pixels: 232 allows 227 to 237.
    within(frame, 'h', [Math.round(tall * 0.98), Math.round(tall * 1.02)]);
  }
  for (let i = 0; i < count; i++) {
    for (const side of ['w', 'h', 'ax', 'ay'] as const) within(i, side, facts.ranges?.[side]);
  }
  const numbers = entry.num as unknown[] | undefined;
  facts.num?.forEach((fact, i) => {
    const box = numbers?.[i];
    // Here any box or none will do, while 'drawn' needs an array and any other fact, such as 0,
    // must match exactly.
    if (fact === 'if seen') return;
    expect(fact === 'drawn' ? Array.isArray(box) : same(box, fact), `number box of frame ${i}: ${JSON.stringify(box)}`);
  });
  return out;
}

/** A football layer: one list for every frame of its figure, each layer frame in exactly one list. */
function layerDifferences(of: string, layer: string, facts: SheetFacts, entry: AtlasEntry): string[] {
  const key = `${of}-${layer}`;
  const lists = entry.anims[layer] as number[][] | undefined;
  if (!lists) return [`${key}: no list of pieces`];
  const out: string[] = [];
  const count = frameCount(facts);
  if (lists.length !== count) out.push(`${key}: ${lists.length} lists instead of ${count}`);
  // Joined together, the lists must count 0, 1, 2 and so on without a gap, a repeat or a frame
  // left over: [[0], [1, 2], []] fits a layer of three frames.
  const order = lists.flat();
  if (
    !same(
      order,
      (entry.frames as FrameRecord[]).map((_, i) => i),
    )
  )
    out.push(`${key}: frames out of order`);
  const pieces = facts.layers?.[layer]?.pieces;
  if (
    pieces &&
    !same(
      lists.map((l) => l.length),
      pieces,
    )
  )
    out.push(`${key}: pieces ${lists.map((l) => l.length)}`);
  if (entry.of !== of || entry.layer !== layer) out.push(`${key}: belongs to ${entry.of} as ${entry.layer}`);
  return out;
}

/** A stage layer: frame for frame over its figure, pinned at the same points of the body. */
function wornDifferences(of: string, layer: string, base: AtlasEntry, entry: AtlasEntry): string[] {
  const key = `${of}-${layer}`;
  const out: string[] = [];
  // Stops here because the steps below pair the frames by their number.
  if (entry.frames.length !== base.frames.length) return [`${key}: ${entry.frames.length} frames`];
  for (const field of ['anims', 'fps', 'ppm'] as const)
    if (!same(entry[field], base[field])) out.push(`${key}: ${field}`);
  if (entry.mask) out.push(`${key}: names its mask`);
  // Measured from the anchor, a point stays comparable although the layer's frame is cropped
  // differently from the figure's.
  const from = (f: FrameRecord, x: string, y: string) => [Number(f[x]) - f.ax, Number(f[y]) - f.ay];
  entry.frames.forEach((f, i) => {
    if (f.w <= 2) out.push(`${key}: frame ${i} shows nothing`);
    const isShare = f.ax >= 0 && f.ax <= 1 && f.ay >= 0 && f.ay <= 1;
    if (isShare) out.push(`${key}: the engine would read the anchor of frame ${i} as a share`);
    for (const pin of ['h', 'c'].filter((p) => `${p}x` in base.frames[i])) {
      const [a, b] = [f, base.frames[i]].map((frame) => from(frame, `${pin}x`, `${pin}y`));
      if (Math.hypot(a[0] - b[0], a[1] - b[1]) > 0.25) out.push(`${key}: point ${pin} of frame ${i}`);
    }
  });
  return out;
}

/** Are things worn exactly where the facts let them show? */
function hiddenDifferences(key: string, { hidden = {} }: SheetFacts, entry: AtlasEntry): string[] {
  // The last number of a point tells how visible it is, and below 0.25 it counts as hidden. The
  // facts must list exactly those frames in rising order; an empty list means the point shows in
  // every frame.
  return Object.entries(hidden).flatMap(([name, frames]) => {
    const found = entry.frames.flatMap((f, i) => ((f.pts as Record<string, number[]>)[name].at(-1)! < 0.25 ? [i] : []));
    return same(found, frames) ? [] : [`${key}: ${name} is hidden in ${found}`];
  });
}

/** Everything that is wrong with a sheet and the layers over it, which are given by their names. */
export function allDifferences(
  key: string,
  facts: SheetFacts,
  entry: AtlasEntry,
  layers: Record<string, AtlasEntry>,
): string[] {
  return [
    ...differences(key, facts, entry),
    ...hiddenDifferences(key, facts, entry),
    ...Object.entries(layers).flatMap(([name, layer]) =>
      layer.layer ? layerDifferences(key, name, facts, layer) : wornDifferences(key, name, entry, layer),
    ),
  ];
}
