import { describe, expect, it } from 'vitest';
import { halveEntry } from './half';
import { pack } from './pack';
import { fitFrame, pieces, trim } from './trim';

/** A picture from text: # is seen. */
const seen = (...rows: string[]) => Uint8Array.from(rows.join(''), (c) => (c === '#' ? 1 : 0));

describe('cutting drawings', () => {
  it('trims to what is seen and one clear pixel', () => {
    expect(trim(seen('.....', '..#..', '..##.', '.....'), 5)).toEqual([1, 0, 5, 4]);
    expect(trim(seen('...'), 3)).toBeNull();
  });

  it('cuts a layer into its pieces, from left to right, and never shares pixels between them', () => {
    const row = `##${'.'.repeat(10)}###${'.'.repeat(10)}##.`;
    const three = seen(row, row, row);
    const w = row.length;
    expect(pieces(three, w, 3).map((r) => r[0])).toEqual([-1, 11, 24]);
    expect(pieces(three, w, 1)).toEqual([[-1, -1, 28, 4]]);
    expect(pieces(three, w)).toHaveLength(2);
  });

  it('fills up with empty slivers when less shows than the facts ask for', () => {
    const found = pieces(seen('####....', '####....'), 8, 2);
    expect(found).toHaveLength(2);
    expect(found[1][2] - found[1][0]).toBe(2);
  });

  it('grows a frame until its size and anchor lie in their ranges', () => {
    const rect = fitFrame([40, 50, 60, 90], { x: 50, y: 88 }, { w: [30, 40], h: [40, 40], ax: [20, 25], ay: [40, 45] });
    expect(rect[2] - rect[0]).toBeGreaterThanOrEqual(30);
    expect(50 - rect[0]).toBeGreaterThanOrEqual(20);
    expect(88 - rect[1]).toBeGreaterThanOrEqual(40);
    expect(rect[0]).toBeLessThanOrEqual(40);
    expect(rect[3]).toBeGreaterThanOrEqual(90);
  });
});

describe('packing', () => {
  const sizes = Array.from({ length: 30 }, (_, i): [number, number] => [100 + ((i * 37) % 90), 200 + ((i * 53) % 140)]);

  it('keeps frames apart and within the ceiling', () => {
    const { w, h, spots } = pack(sizes, 1200);
    expect(Math.max(w, h)).toBeLessThanOrEqual(1200);
    for (const [i, [x, y]] of spots.entries()) {
      for (const [j, [u, v]] of spots.entries()) {
        if (i >= j) continue;
        const apart = x + sizes[i][0] <= u || u + sizes[j][0] <= x || y + sizes[i][1] <= v || v + sizes[j][1] <= y;
        expect(apart).toBe(true);
      }
    }
  });

  it('refuses what cannot fit', () => {
    expect(() => pack(sizes, 400)).toThrow('do not fit');
  });
});

it('halves the lengths of a twin, but neither angles nor how much is seen', () => {
  const pts = { chest: [90, 150.4, -12, 0.6], mouth: [88, 101, 1] };
  const frames = [{ x: 700, y: 40, w: 178, h: 399, ax: 88.4, ay: 420, pts }];
  const twin = halveEntry('sh-cel-own', { image: 'sh-cel-own.webp', frames, anims: {}, fps: {}, ppm: 165 });
  expect(twin).toMatchObject({ image: 'sh-cel-own-half.webp', ppm: 82.5 });
  expect(twin.frames).toEqual([
    { x: 0, y: 0, w: 89, h: 200, ax: 44.2, ay: 210, pts: { chest: [45, 75.2, -12, 0.6], mouth: [44, 50.5, 1] } },
  ]);
});
