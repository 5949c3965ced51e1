// The nine celebrations from the front: the hero has turned round and faces the camera behind the ball.
import { Vector3 } from 'three';
import { KIND, type Paint, patch } from '../engine/clay';
import type { View } from '../engine/easel';
import { FOOTBALL } from '../facts/football';
import type { Model } from '../figure/figure';
import { boy } from '../figure/people';
import type { FigureShot } from '../figure/shot';
import { type Beat, celebrations } from '../poses/celebrations';
import { figureSheet, type Recipe } from '../press/recipe';
import { FOOTBALL_ITEMS } from './kicker';

const view: View = { yaw: 0, pitch: 15, scale: 245.4, w: 440, h: 500, ax: 220, ay: 425 };
/** The comet flies far to the right. */
const wide: View = { ...view, w: 580, h: 420, ax: 170, ay: 340 };

/** A plump red heart held between the hands. */
function heart(m: Model, size: number): void {
  const middle = m.bones.armL.end
    .clone()
    .lerp(m.bones.armR.end, 0.5)
    .add(new Vector3(0, 0.09, 0.05));
  const outline = (k: number) =>
    Array.from({ length: 28 }, (_, i): [number, number] => {
      const a = (i / 28) * Math.PI * 2;
      const y = 13 * Math.cos(a) - 5 * Math.cos(2 * a) - 2 * Math.cos(3 * a) - Math.cos(4 * a);
      return [Math.sin(a) ** 3 * 16 * 0.0062 * size * k, (y + 2) * 0.0062 * size * k];
    });
  const bulge = (u: number, v: number) =>
    middle.clone().add(new Vector3(u, v, 0.05 * size * (1 - (u * u + v * v) / (0.02 * size * size))));
  const red: Paint = { c: 0xff4d6d, line: 120, kind: KIND.shine };
  // A white rim keeps it clear of any shirt.
  patch(m.clay, bulge, outline(1.28), { c: 0xffffff, line: 119 }, 0.0);
  patch(m.clay, bulge, outline(1), red, 0.012);
}

const shot = (id: string, { pose, turn, heart: size }: Beat): FigureShot => ({
  fig: boy,
  pose,
  view: id === 'kometa' ? wide : view,
  ...(turn ? { turn } : {}),
  ...(size ? { extra: (m: Model) => heart(m, size) } : {}),
});

export const sheets: Recipe[] = Object.entries(celebrations).map(([id, beats]) =>
  figureSheet(
    FOOTBALL as Record<string, (typeof FOOTBALL)['fb-ball']>,
    `fb-cel-${id}-face`,
    { shots: beats.map((beat) => shot(id, beat)), layers: FOOTBALL_ITEMS },
    {
      // His left hand is on the viewer's right.
      lists: { hand: (p, at) => [at(p.handL), at(p.handR)] },
    },
  ),
);
