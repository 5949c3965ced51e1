// The goal from behind the kicker, in true perspective: the camera is 2.6 m high and looks straight ahead.
import { painted } from '../engine/ink';
import { GOALS } from '../facts/goal';
import type { Frame, Recipe } from '../press/recipe';
import { drawFrame, drawNet, type Spot } from '../scenery/goal';

const CAMERA = 2.6;

interface GoalView {
  dist_m: number;
  cam_dx_m?: number;
  ppm: number;
}

/** Metres to frame pixels; z counts from the goal line away from the camera. */
const camera =
  ({ dist_m, cam_dx_m: dx = 0, ppm }: GoalView, ax: number, ay: number) =>
  (x: number, y: number, z = 0): Spot => {
    const s = (ppm * dist_m) / (dist_m + z);
    return { x: ax + (x - dx) * s + dx * ppm, y: ay + (CAMERA - y) * s - CAMERA * ppm, s };
  };

/** Frames of one size: the anchor given by the facts, else the middle of the goal line near the lower edge. */
function goal(key: 'fb-goal-back' | 'fb-goal-back-2'): Recipe {
  const facts = GOALS[key];
  const views = facts.fields.views as Record<string, GoalView>;
  return {
    key,
    facts,
    draw: () =>
      facts.fixed.map((size, i): Frame => {
        const name = Object.entries(facts.anims).find(([, frames]) => frames[0] === i)![0];
        const view = views[name.replace(/-(frame|net)$/, '')];
        const { w, h } = size;
        const net = name.endsWith('net');
        const { ax, ay } = 'ax' in size ? size : { ax: w / 2, ay: h - view.ppm * (net ? 0.012 : 0.062) };
        const at = camera(view, ax, ay);
        return painted(w, h, ax, ay, (g) => (net ? drawNet(g, at, view.ppm) : drawFrame(g, at)));
      }),
  };
}

export const sheets: Recipe[] = [goal('fb-goal-back'), goal('fb-goal-back-2')];
