// Both heroes as they come to the studio, and their three poses. What they have on is slim: everything must cover it.
import { part, tube } from '../engine/clay';
import type { Pose } from '../engine/skeleton';
import { foot, sculptSole } from '../figure/body';
import { arms, type Figure, legs, limbPath, type Model, wrapTrunk } from '../figure/figure';
import { acrobat, mascot, star } from '../figure/people';
import { arm, DOWN, leg, pose } from '../poses/words';
import { chest, hoop, placed, STAR, sew, sleeve, trim } from './tailor';

export interface Hero {
  fig: Figure;
  /** Pixels per unit. */
  scale: number;
  poses: Pose[];
  /** Models what the figure itself does not wear. */
  outfit?(m: Model): void;
}

/** Hands on hips, a step with a wave, both hands up. `hips`: how far out the hands must rest, in arm lengths. */
function poses(hips: number): Pose[] {
  const onHip = arm([hips, -0.66, 0.2], [1, 0.1, -0.2], 'fist');
  return [
    pose({
      hips: [0.02, -0.01, 0],
      hipTurn: [0, 0, 3],
      spine: [0, 0, -5],
      head: [-3, 0, 4],
      armL: onHip,
      armR: arm([hips + 0.02, -0.63, 0.2], [1, 0.1, -0.2], 'fist'),
      legL: leg([0.1, 0, 0], [0, 20, 0]),
      legR: leg([0.16, 0, 0.03], [0, 28, 0]),
    }),
    pose({
      hips: [-0.04, -0.035, 0],
      hipTurn: [0, 0, -5],
      spine: [0, 0, 9],
      head: [-3, 4, 5],
      armL: arm([0.72, 0.3, 0.24], DOWN, 'open', [0, -25, 0]),
      armR: arm([0.62, -0.6, 0.2], [1, 0.3, -0.3], 'fist'),
      legL: leg([0.22, 0, 0.16], [-10, 32, 0]),
      legR: leg([0.08, 0, -0.08], [0, 18, 0]),
      face: 'happy',
    }),
    pose({
      hips: [0, -0.03, 0],
      hipTurn: [0, 0, 3],
      spine: [-3, 0, -4],
      head: [-4, 0, -4],
      armL: arm([0.72, 0.52, 0.24], DOWN, 'fist'),
      armR: arm([0.74, 0.48, 0.24], DOWN, 'fist'),
      legL: leg([0.22, 0, 0], [0, 28, 0]),
      legR: leg([0.22, 0, 0], [0, 28, 0]),
      face: 'wink',
    }),
  ];
}

/** A T-shirt with her star, narrow trousers, light sneakers. */
function everyday(m: Model): void {
  const { build } = m.fig;
  const [shirt, denim, white] = [0xffa9cb, 0x8f9fe0, 0xffffff];
  // Line numbers below the tailor's, so that every thing gets its line of ink against these clothes.
  const own = (c: number, line: number) => ({ ...trim(c), line });
  wrapTrunk(m, 0.08, 1, 0.008, own(shirt, 80));
  wrapTrunk(m, -0.3, 0.12, 0.003, own(denim, 70));
  hoop(m, 0.96, 0.004, 0.009, own(white, 84));
  sew(m, chest(m, 0.52, 0.008), placed(STAR, 0.062), own(0xffe04d, 95), 0.003);
  for (const limb of arms(m)) sleeve(m, limb, () => build.arm * 1.28).band(0, 0.36, own(shirt, 80));
  for (const limb of legs(m)) {
    const widths = [1.28, 1.22, 1.12, 1.06, 0.96].map((k) => k * build.leg);
    tube(m.clay, part(limbPath(limb, 0.4), 0, 0.92, 16), widths, own(denim, 70), { ends: ['round', 'hem'] });
    sculptSole(m, limb, foot(m, limb, 0.12, 1.2, own(white, 60)), own(0xff5f8f, 61));
  }
}

export const ARTIST: Hero = {
  fig: { ...star, wear: ['tails'], build: { ...star.build, neck: 0.034 } },
  scale: 298,
  poses: poses(0.36),
  outfit: everyday,
};

/** In his plain suit, long in the leg as on the trapeze, and with his chin up: there must be room for clothes. */
export const SECOND: Hero = {
  fig: {
    ...acrobat,
    wear: mascot.wear,
    bareArms: false,
    build: { ...acrobat.build, neck: -0.015, thigh: 0.185, shin: 0.175, upper: 0.165, fore: 0.145 },
  },
  scale: 304,
  poses: poses(0.46),
};
