// The number 10, sewn onto the back of a shirt.
import { grid, KIND, type Paint } from '../engine/clay';
import { type Model, torso, WHITE } from './figure';

/** The part of the back that carries a number: its middle and half its width in degrees, and heights on the trunk. */
export const numberPlace = ({ fig }: Model) => ({
  ...(fig.numberAt ?? { middle: 180, half: 53 }),
  low: 0.3,
  high: 0.87,
});

/** A stroke as pairs of points on its two edges: across the place (-1 to 1) and up it (0 to 1). */
type Stroke = [number, number][][];

const ONE: Stroke = [0, 0.25, 0.5, 0.75, 1].map((v) => [
  [-0.86, v],
  [-0.44, v],
]);
const ZERO: Stroke = Array.from({ length: 21 }, (_, i) => {
  const squarer = (v: number) => Math.sign(v) * Math.abs(v) ** 0.6;
  const [x, y] = [squarer(Math.cos((i / 10) * Math.PI)), squarer(Math.sin((i / 10) * Math.PI))];
  return [
    [0.42 + 0.56 * x, 0.5 + 0.5 * y],
    [0.42 + 0.22 * x, 0.5 + 0.32 * y],
  ];
});

export function sculptTen(m: Model): void {
  const { middle, half, low, high } = numberPlace(m);
  const paint: Paint = { c: WHITE, line: 80, kind: KIND.linen };
  const sewn = ([u, v]: number[]) => torso(m, low + (high - low) * v, middle + half * u, 0.022);
  for (const stroke of [ONE, ZERO]) {
    const rows = stroke.map((pair) => pair.map(sewn));
    grid(m.clay, rows, paint, { open: true });
  }
}
