// The hero from behind.
import { FOOTBALL } from '../facts/football';
import { boy } from '../figure/people';
import type { FigureShot } from '../figure/shot';
import { clips } from '../poses/basics';
import { figureSheet, type Recipe } from '../press/recipe';

const view = { yaw: 180, pitch: 15, scale: 249, w: 440, h: 470, ax: 220, ay: 410 };

export const sheets: Recipe[] = [
  figureSheet(FOOTBALL, 'fb-kicker-back-nonum', {
    shots: Array.from({ length: 28 }, (_, i): FigureShot => ({ fig: boy, clip: clips.kick, at: i % 8, view })),
    layers: { boots: ['boots'], socks: ['socks'], laces: ['laces'], band: ['band'] },
  }),
];
