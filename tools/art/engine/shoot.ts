// Draws any number of shots on the easel and hands each one back as pictures of its own.
import type { Camera } from 'three';
import type { Pattern } from '../facts/types';
import { canvas } from './canvas';
import type { Clay } from './clay';
import {
  clearEasel,
  closeCell,
  drawCells,
  type Easel,
  easelFull,
  easelPicture,
  type Face,
  openCell,
  type View,
} from './easel';

export interface Shot<P> {
  view: View;
  face?: Face;
  /** Models what is seen and tells where its points are. */
  model(clay: Clay, camera: Camera): P;
  /** Keep only the worn item: a layer. */
  alone?: boolean;
  /** Width of the outline in pixels; by default it follows the scale. */
  line?: number;
}

export interface Drawing<P = unknown> {
  colour: HTMLCanvasElement;
  mask: HTMLCanvasElement;
  /** Where a shirt takes its second colour. */
  patterns?: Record<Pattern, HTMLCanvasElement>;
  /** The ground point. */
  ax: number;
  ay: number;
  points: P;
}

/** The outline as a share of one unit; a child is about 1.45 units tall. */
const LINE = 1 / 105;
const lineOf = (s: Shot<unknown>) => s.line ?? Math.max(1.2, s.view.scale * LINE);

export function shoot<P>(easel: Easel, shots: Shot<P>[]): Drawing<P>[] {
  const done: Drawing<P>[] = [];
  let open: { shot: Shot<P>; x: number; y: number; points: P }[] = [];
  let [x, y, row] = [0, 0, 0];

  const develop = () => {
    if (!open.length) return;
    drawCells(easel, lineOf(open[0].shot));
    const cut = (which: 'colour' | 'mask' | Pattern) => {
      const whole = easelPicture(easel, which);
      return open.map(({ shot: { view }, x: left, y: top }) => {
        const [c, g] = canvas(view.w, view.h);
        g.drawImage(whole, left, top, view.w, view.h, 0, 0, view.w, view.h);
        return c;
      });
    };
    const [colours, masks] = [cut('colour'), cut('mask')];
    const second = easel.patterned ? { stripes: cut('stripes'), checks: cut('checks') } : undefined;
    for (const [i, { shot, points }] of open.entries()) {
      const { ax, ay } = shot.view;
      const patterns = second && { stripes: second.stripes[i], checks: second.checks[i] };
      done.push({ colour: colours[i], mask: masks[i], patterns, ax, ay, points });
    }
    open = [];
    [x, y, row] = [0, 0, 0];
    clearEasel(easel);
  };

  clearEasel(easel);
  // A face's pixels differ by a hair with its place among the others: no sheet may depend on the one drawn before it.
  easel.faces.slots = [];
  for (const shot of shots) {
    const { w, h } = shot.view;
    if (w > easel.width || h > easel.height) throw new Error(`a frame of ${w} × ${h} is larger than the easel`);
    if (open.length && (easelFull(easel) || lineOf(shot) !== lineOf(open[0].shot))) develop();
    if (x + w > easel.width) [x, y, row] = [0, y + row, 0];
    if (y + h > easel.height) develop();
    const camera = openCell(easel, shot.view, x, y, shot.face, shot.alone);
    easel.clay.detail = shot.view.scale > 200 ? 1 : 0.64;
    const points = shot.model(easel.clay, camera);
    closeCell(easel);
    open.push({ shot, x, y, points });
    x += w;
    row = Math.max(row, h);
  }
  develop();
  return done;
}
