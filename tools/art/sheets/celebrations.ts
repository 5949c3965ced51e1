// The nine celebrations from the front: the hero has turned round and faces the camera behind the ball.
import { Vector3 } from 'three';
import type { View } from '../engine/easel';
import { FOOTBALL } from '../facts/football';
import type { Model } from '../figure/figure';
import { sculptHeart } from '../figure/heart';
import { boy } from '../figure/people';
import type { FigureShot } from '../figure/shot';
import { type Beat, celebrations } from '../poses/celebrations';
import { figureSheet, type Recipe } from '../press/recipe';
import { FOOTBALL_ITEMS } from './kicker';

const view: View = { yaw: 0, pitch: 15, scale: 245.4, w: 440, h: 500, ax: 220, ay: 425 };
/** The comet flies far to the right. */
const wide: View = { ...view, w: 580, h: 420, ax: 170, ay: 340 };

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
