// The two heroes of the stage as «Граффити» sprays them in master rounds: the paint in the can dyes their clothes.
import { createClay } from '../engine/clay';
import { createEasel } from '../engine/easel';
import { shoot } from '../engine/shoot';
import type { Figure } from '../figure/figure';
import { mascot, star } from '../figure/people';
import { figureShot } from '../figure/shot';
import { arm, pose } from '../poses/words';
import type { Picture } from '../press/recipe';

/** The picture reaches 1.2 of the stencil's units to each side of its middle. */
const SIZE = 480;

const proud = pose({
  spine: [0, -4, -3],
  head: [0, -3, 5],
  armL: arm([0.2, -0.72, -0.42], [1, 0.1, -0.5], 'fist'),
  armR: arm([0.2, -0.72, -0.42], [1, 0.1, -0.5], 'fist'),
  face: 'happy',
});

/** `scale` in pixels for one unit; `ground` is how far the feet stand below the picture's upper edge. */
function face(name: string, fig: Figure, scale: number, ground: number): Picture[] {
  const picture = (which: 'colour' | 'mask', end: string): Picture => ({
    file: `rivodezod/sh-graffiti/face-${name}${end}.inline.webp`,
    w: SIZE,
    h: SIZE,
    paint(g) {
      const easel = createEasel(SIZE, 1000, createClay(), 3);
      const view = { yaw: -6, pitch: 4, scale, w: SIZE, h: 1000, ax: SIZE / 2, ay: ground };
      const [drawing] = shoot(easel, [figureShot({ fig: { ...fig, dye: undefined }, pose: proud, view })]);
      g.drawImage(drawing![which], 0, 0);
    },
  });
  return [picture('colour', ''), picture('mask', '-mask')];
}

export const pictures: Picture[] = [...face('artist', star, 470, 703), ...face('rivodezod', mascot, 430, 542)];
