// From "which figure, which drawing of which move, which camera" to a shot for the easel.
import { Vector3 } from 'three';
import type { View } from '../engine/easel';
import type { Shot } from '../engine/shoot';
import { between, type Pose, solve } from '../engine/skeleton';
import type { Clip } from '../poses/words';
import { drawFace } from './face';
import type { Figure, Garment, Model } from './figure';
import { findPoints, type Points } from './points';
import { sculpt } from './sculpt';

export interface FigureShot {
  fig: Figure;
  /** A still pose, or a drawing of a move (also between two drawings). */
  pose?: Pose;
  clip?: Clip;
  at?: number;
  view: View;
  /** Degrees by which the whole figure is turned to its left. */
  turn?: number;
  wear?: Garment[];
  /** Replaces the face of the drawing. */
  face?: string;
  /** Models more than the figure: something in his hands, a light round him. */
  extra?(model: Model): void;
  /** More places to be found in the picture, such as a nozzle or an emblem: they come back in `points.marks`. */
  marks?(model: Model): Record<string, Vector3>;
}

const keys = new WeakMap<Figure, number>();
let figures = 0;
/** Tells figures apart, for the faces that are kept between drawings. */
function figureKey(fig: Figure): number {
  if (!keys.has(fig)) keys.set(fig, figures++);
  return keys.get(fig)!;
}

/** `items`: draw only these garments, as a layer to lay over the figure. */
export function figureShot(s: FigureShot, items: Garment[] = []): Shot<Points> {
  const fig = s.wear ? { ...s.fig, wear: s.wear } : s.fig;
  const { build } = fig;
  // The light moves with the camera. So a turned figure looks the same as one that the camera has gone round.
  const view = { ...s.view, yaw: s.view.yaw - (s.turn ?? 0) };
  const { clip, at = 0 } = s;
  const drawn = clip ? between(clip.keys, at, clip.loop) : s.pose;
  if (!drawn) throw new Error('a figure needs a pose or a clip');
  const pose = s.face ? { ...drawn, face: s.face } : drawn;
  // The same move half a drawing earlier tells loose things where they still are.
  const earlier = clip && between(clip.keys, clip.loop ? at - 0.5 : Math.max(0, at - 0.5), clip.loop);
  const bones = solve(build, pose, earlier && solve(build, earlier), clip?.wind);
  const yaw = (view.yaw * Math.PI) / 180;
  const camera = new Vector3(Math.sin(yaw), 0, Math.cos(yaw)).applyQuaternion(bones.headQ.clone().invert());
  return {
    view,
    alone: items.length > 0,
    face: {
      key: `${figureKey(s.fig)}/${pose.face}/${pose.gaze.map((v) => v.toFixed(1))}`,
      draw: () => drawFace(fig.face, pose.face, pose.gaze),
      slide: -20 * camera.x, // towards a side camera, or the eye would disappear
    },
    model: (clay, camera) => {
      const model = sculpt(clay, fig, bones, pose, items);
      // A layer lies where its figure lies: it needs no points of its own.
      const points = items.length ? ({} as Points) : findPoints(clay, model, view, camera, s.marks?.(model));
      s.extra?.(model);
      return points;
    },
  };
}
