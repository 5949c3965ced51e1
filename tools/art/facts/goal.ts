// The goal as the kicker sees it.
import { FOLDER } from './football';
import { type SheetFacts, stills } from './types';

/** A goal from behind the kicker: net and frame apart, so that the ball flies between them. */
const goalView = (name: string, first: number) => ({ [`${name}-frame`]: [first], [`${name}-net`]: [first + 1] });
const GOAL = { ...goalView('near', 0), ...goalView('far', 2) };
const GOAL_2 = {
  ...goalView('far-o15', 0),
  ...goalView('far-o30', 2),
  ...goalView('near-o15', 4),
  ...goalView('near-o30', 6),
};

export const GOALS = {
  'fb-goal-back': {
    folder: FOLDER,
    anims: GOAL,
    fps: stills(GOAL),
    fields: {
      views: {
        near: { dist_m: 14.5, cam_h_m: 2.6, ppm: 98.36 },
        far: { dist_m: 25, cam_h_m: 2.6, ppm: 67.62 },
      },
    },
    fixed: [
      { frame: 0, w: 746, h: 259, ax: 373, ay: 252.9 },
      { frame: 1, w: 728, h: 243, ax: 364, ay: 241.9 },
      { frame: 2, w: 513, h: 180, ax: 257, ay: 174.7 },
      { frame: 3, w: 502, h: 170, ax: 251, ay: 167.7 },
    ],
  },
  // The same goal from a camera further to the right; for one on the left the games mirror it.
  'fb-goal-back-2': {
    folder: FOLDER,
    anims: GOAL_2,
    fps: stills(GOAL_2),
    fields: {
      of: 'fb-goal-back',
      views: {
        'far-o15': { dist_m: 25, cam_h_m: 2.6, cam_dx_m: 1.5, ppm: 50.72 },
        'far-o30': { dist_m: 25, cam_h_m: 2.6, cam_dx_m: 3, ppm: 50.72 },
        'near-o15': { dist_m: 14.5, cam_h_m: 2.6, cam_dx_m: 1.5, ppm: 73.77 },
        'near-o30': { dist_m: 14.5, cam_h_m: 2.6, cam_dx_m: 3, ppm: 73.77 },
      },
    },
    fixed: [
      { frame: 0, w: 386, h: 136 },
      { frame: 1, w: 378, h: 129 },
      { frame: 2, w: 387, h: 136 },
      { frame: 3, w: 378, h: 129 },
      { frame: 4, w: 560, h: 195 },
      { frame: 5, w: 547, h: 185 },
      { frame: 6, w: 561, h: 195 },
      { frame: 7, w: 545, h: 185 },
    ],
  },
} satisfies Record<string, SheetFacts>;
