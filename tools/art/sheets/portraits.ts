// The two heroes of the stage as the games hub offers them: head and shoulders on their own colour.
import { createClay } from '../engine/clay';
import { createEasel } from '../engine/easel';
import { shoot } from '../engine/shoot';
import type { Pose } from '../engine/skeleton';
import type { Figure } from '../figure/figure';
import { mascot, star } from '../figure/people';
import { figureShot } from '../figure/shot';
import { arm, pose } from '../poses/words';
import type { Picture } from '../press/recipe';

const SIZE = 192;

const hello = pose({
  spine: [0, -6, -4],
  head: [0, -3, 7],
  armL: arm([0.5, -0.7, 0.16], [1, 0.1, -0.5], 'fist'),
  armR: arm([0.5, -0.7, 0.16], [1, 0.1, -0.5], 'fist'),
  face: 'happy',
});

/** `scale` in pixels for one unit; `ground` is how far the feet stand below the picture's upper edge. */
const portrait = (
  name: string,
  fig: Figure,
  at: Pose,
  scale: number,
  ground: number,
  colours: [string, string],
): Picture => ({
  file: `rivodezod-hero/portrait-${name}.webp`,
  w: SIZE,
  h: SIZE,
  paint(g) {
    const light = g.createRadialGradient(SIZE * 0.35, SIZE * 0.25, 0, SIZE / 2, SIZE / 2, SIZE * 0.8);
    light.addColorStop(0, colours[0]);
    light.addColorStop(1, colours[1]);
    g.fillStyle = light;
    g.fillRect(0, 0, SIZE, SIZE);
    const easel = createEasel(640, 640, createClay(), 3);
    const view = { yaw: -8, pitch: 4, scale, w: 440, h: 600, ax: 220, ay: ground + 20 };
    const [drawing] = shoot(easel, [figureShot({ fig, pose: at, view })]);
    g.drawImage(drawing!.colour, SIZE / 2 - 220, -20);
  },
});

export const pictures: Picture[] = [
  portrait('artist', star, hello, 228, 362, ['#8CE4FF', '#2A7FD8']),
  portrait('zaviduvu', mascot, hello, 218, 272, ['#FFE38A', '#F08A2A']),
];
