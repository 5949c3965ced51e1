// The hero from behind: one camera, one scale and one ground point for all his sheets.

import type { Pose } from '../engine/skeleton';
import { KICKER } from '../facts/kicker';
import { FOOTBALL_ITEMS, SCORERS } from '../figure/football-items';
import { boy } from '../figure/people';
import type { FigureShot } from '../figure/shot';
import { aim, celebrate, header, idle, kick, knuckle, outside, runup, trap, volley } from '../poses/kicker';
import { figureSheet, type Recipe } from '../press/recipe';

/** The camera stands a little to the right, behind the ball, and looks down. */
const view = { yaw: 188, pitch: 15, scale: 245.4, w: 440, h: 560, ax: 220, ay: 490 };

/** He runs at the ball in a curve from the left: straight from behind, one stride looks like the next. */
const APPROACH = [-16, -32, -40, -40, -32, -18];

/** A move as a run of drawings; loose things trail from one to the next. */
const move = (keys: Pose[], loop = false): FigureShot[] =>
  keys.map((_, at) => ({ fig: boy, clip: { keys, loop }, at, view }));

export const sheets: Recipe[] = [
  figureSheet(KICKER, 'fb-kicker-back-nonum', {
    shots: [
      ...move(idle, true),
      ...move(runup).map((shot, i) => ({ ...shot, turn: APPROACH[i] })),
      ...move(kick),
      ...celebrate.map(({ pose, turn }): FigureShot => ({ fig: boy, pose, turn, view })),
    ],
    layers: { ...FOOTBALL_ITEMS, ...SCORERS },
    undyed: ['tan'],
  }),
  figureSheet(KICKER, 'fb-kicker-back-2-nonum', { shots: [...move(aim), ...move(trap)], layers: FOOTBALL_ITEMS }),
  figureSheet(KICKER, 'fb-kicker-back-nonum-2', {
    shots: [...move(volley), ...move(header)],
    layers: { ...FOOTBALL_ITEMS, buns: SCORERS.buns, curls: SCORERS.curls },
  }),
  figureSheet(KICKER, 'fb-kicker-back-knuckle', { shots: move(knuckle), layers: FOOTBALL_ITEMS }),
  figureSheet(KICKER, 'fb-kicker-back-outside', { shots: move(outside), layers: FOOTBALL_ITEMS }),
];
