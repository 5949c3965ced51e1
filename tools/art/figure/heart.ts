// A plump red heart with a white rim that keeps it clear of any shirt.
import { Quaternion, Vector3 } from 'three';
import { type Clay, KIND, type Paint, patch } from '../engine/clay';

/** `turn` makes it face another way than straight ahead. */
export function sculptHeart(clay: Clay, middle: Vector3, size: number, turn = new Quaternion()): void {
  const outline = (k: number) =>
    Array.from({ length: 28 }, (_, i): [number, number] => {
      const a = (i / 28) * Math.PI * 2;
      const y = 13 * Math.cos(a) - 5 * Math.cos(2 * a) - 2 * Math.cos(3 * a) - Math.cos(4 * a);
      return [Math.sin(a) ** 3 * 16 * 0.0062 * size * k, (y + 2) * 0.0062 * size * k];
    });
  const bulge = (u: number, v: number) =>
    new Vector3(u, v, 0.05 * size * (1 - (u * u + v * v) / (0.02 * size * size))).applyQuaternion(turn).add(middle);
  const red: Paint = { c: 0xff4d6d, line: 120, kind: KIND.shine };
  patch(clay, bulge, outline(1.28), { c: 0xffffff, line: 119 }, 0.0);
  patch(clay, bulge, outline(1), red, 0.012);
}
