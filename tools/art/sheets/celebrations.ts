// The nine celebrations from the front: the hero has turned round and faces the camera behind the ball.
import type { View } from '../engine/easel';
import { FACE_CELEBRATIONS } from '../facts/celebrations';
import type { Garment } from '../figure/figure';
import { FOOTBALL_ITEMS, SCORERS } from '../figure/football-items';
import { boy } from '../figure/people';
import type { FigureShot } from '../figure/shot';
import { sculptSigns } from '../figure/signs';
import { type Beat, celebrations } from '../poses/celebrations';
import { figureSheet, type Recipe } from '../press/recipe';

const view: View = { yaw: 0, pitch: 15, scale: 245.4, w: 440, h: 500, ax: 220, ay: 425 };
/** The comet flies far to the right. */
const wide: View = { ...view, w: 580, h: 420, ax: 170, ay: 340 };

const LAYERS: Record<string, Garment[]> = { ...FOOTBALL_ITEMS, ...SCORERS, ponytail: ['wig', 'swungtail'] };

const shot = (id: string, beat: Beat): FigureShot => ({
  fig: boy,
  pose: beat.pose,
  turn: beat.turn,
  view: id === 'kometa' ? wide : view,
  extra: (m) => sculptSigns(m, beat),
});

export const sheets: Recipe[] = Object.entries(celebrations).map(([id, beats]) =>
  figureSheet(
    FACE_CELEBRATIONS,
    `fb-cel-${id}-face`,
    { shots: beats.map((beat) => shot(id, beat)), layers: LAYERS },
    {
      // His left hand is on the viewer's right.
      lists: { hand: (p, at) => [at(p.handL), at(p.handR)] },
    },
  ),
);
