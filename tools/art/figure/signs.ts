// What appears round a celebrating hero: a heart, lightning, sparkles.
import { Vector3 } from 'three';
import { KIND, patch } from '../engine/clay';
import type { Beat } from '../poses/celebrations';
import type { Model } from './figure';
import { sculptHeart } from './heart';

/** A heart held between the hands. */
function heart(m: Model, size: number): void {
  const { armL, armR } = m.bones;
  sculptHeart(
    m.clay,
    armL.end
      .clone()
      .lerp(armR.end, 0.5)
      .add(new Vector3(0, 0.09, 0.05)),
    size,
  );
}

const BOLT = [-0.3, 1, 0.5, 1, 0.16, 0.24, 0.62, 0.24, -0.4, -1.1, -0.12, -0.16, -0.6, -0.16];
const SPARKLE = [0, 1, 0.26, 0.26, 1, 0, 0.26, -0.26, 0, -1, -0.26, -0.26, -1, 0, -0.26, 0.26];
/** Beside the chest, above it, and size. */
const SPARKLES = [
  [-0.3, 0.62, 0.07],
  [0.37, 0.54, 0.055],
  [-0.4, -0.16, 0.05],
  [0.38, -0.2, 0.075],
];

/** A flat golden sign in the air, facing the camera. */
function sign({ clay }: Model, at: Vector3, corners: number[], size: number): void {
  const outline = corners.flatMap((x, i): [number, number][] => (i % 2 ? [] : [[x * size, corners[i + 1] * size]]));
  const gold = { c: 0xffe14d, line: 121, kind: KIND.linen };
  patch(clay, (u, v) => new Vector3(u, v, 0).add(at), outline, gold, 0);
}

export function sculptSigns(m: Model, { heart: size, bolt, sparkles }: Beat): void {
  if (size) heart(m, size);
  if (bolt) sign(m, new Vector3(-0.15, -0.02, 0).add(m.bones.armR.end), BOLT, 0.14 * bolt);
  if (!sparkles) return;
  for (const [i, [x, y, big]] of SPARKLES.entries()) {
    // They twinkle by turns.
    sign(m, new Vector3(x, y, 0).add(m.bones.chest), SPARKLE, big * (i % 2 ? sparkles : 2 - sparkles));
  }
}
