import { describe, expect, it } from 'vitest';
import { analyzeSwipe } from './swipe';

/** A stroke through the points, 10 ms apart. */
const stroke = (points: [number, number][]) =>
  analyzeSwipe(
    points.map(([x, y], i) => ({ x, y, t: i * 10 })),
    350,
  );
const line = (n: number, at: (k: number) => [number, number]) => Array.from({ length: n + 1 }, (_, i) => at(i / n));

describe('what a stroke says', () => {
  it('reads length, power and speed of a straight stroke up, and no bend', () => {
    const res = stroke(line(10, (k) => [100, 400 - 175 * k]));
    expect(res).toMatchObject({ len: 175, power: 0.5, speed: 1750, curveN: 0, hook: 0, cut: false });
    expect(res.angle).toBeCloseTo(-Math.PI / 2);
  });

  it.each([
    ['right', 30, 1],
    ['left', -30, -1],
    ['hardly', 4, 0],
  ])('tells a bulge to the %s', (_side, bend, sign) => {
    const res = stroke(line(12, (k) => [100 + bend * Math.sin(Math.PI * k), 400 - 200 * k]));
    expect(Math.sign(res.curveN)).toBe(sign);
  });

  it('tells a turn at the end, clockwise as positive', () => {
    const up = line(8, (k) => [100, 400 - 200 * k]);
    const right = line(4, (k) => [100 + 45 * k, 200]).slice(1);
    const res = stroke([...up, ...right]);
    expect(res.cut).toBe(true);
    expect(res.hook).toBeGreaterThan(0.6);
  });

  it('finds no turn in a flick that left only two or three points', () => {
    expect(
      stroke([
        [100, 400],
        [160, 200],
      ]),
    ).toMatchObject({ hook: 0, cut: false });
    const res = stroke([
      [100, 400],
      [148, 240],
      [160, 200],
    ]);
    expect(res.hook).toBeCloseTo(0);
    expect(res.cut).toBe(false);
  });

  it('survives a finger that only touched', () => {
    expect(stroke([[50, 50]])).toMatchObject({ power: expect.closeTo(0), speed: expect.closeTo(0.006, 2), hook: 0 });
  });
});
