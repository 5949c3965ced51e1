// The hero on his card: a thumb up, one foot on the ball, in a three-quarter view.
import type { Build } from '../engine/skeleton';
import { CARD } from '../facts/card';
import type { Figure } from '../figure/figure';
import { FOOTBALL_ITEMS } from '../figure/football-items';
import { boy } from '../figure/people';
import { arm, leg, pose } from '../poses/words';
import { figureSheet, type Recipe } from '../press/recipe';

/** A little broader and longer in the arms than on the pitch: on the card he is a star. */
const build: Build = {
  ...boy.build,
  head: [0.214, 0.203, 0.2],
  shoulder: 0.126,
  upper: 0.185,
  fore: 0.17,
  hand: 0.054,
};
const star: Figure = { ...boy, build, highLaces: true, tint: { ...boy.tint, laces: 0x8f9ac4 } };

const onTheBall = pose({
  hips: [-0.01, -0.03, 0],
  hipTurn: [0, 4, -6],
  spine: [-4, 0, 9],
  head: [-2, -2, -4],
  legL: leg([0.045, 0, -0.1], [0, 9, 0], 0.4),
  legR: leg([0.395, 0.256, 0.26], [-10, 26, 0], 0.7),
  armL: arm([0.56, -0.68, 0.24], [0.5, -0.2, -1], 'fist'),
  armR: arm([0.68, -0.33, 0.26], [0.4, -1, -0.5], 'thumb', [0, 0, -20]),
  face: 'happy',
});

export const sheets: Recipe[] = [
  figureSheet(
    CARD,
    'hero-card',
    {
      shots: [
        { fig: star, pose: onTheBall, view: { yaw: -12, pitch: 6, scale: 325, w: 400, h: 600, ax: 200.5, ay: 537 } },
      ],
      layers: FOOTBALL_ITEMS,
    },
    { anchor: () => ({ x: 200.5, y: 550.1 }) },
  ),
];
