// Bows on the bar after a big catch: four drawings each. The left hand never lets go.
import type { Leg, Pose, Tri } from '../engine/skeleton';
import { type Beat, beat, hold, point } from './trapeze';
import { air, arm, DOWN } from './words';

const both = { armL: hold(0.1), armR: hold(0.16) };
/** Legs that make the figure are at least this long, on either hero. */
const long = (leg: Leg): Leg => ({ ...leg, least: 0.44 });

/** A straight leg with pointed toes, lifted forwards by so many degrees. */
function straight(degrees: number): Leg {
  const a = (degrees * Math.PI) / 180;
  return long(point([0, 0.985 - 1.05 * Math.cos(a), 1.05 * Math.sin(a)], 0, 66 - degrees));
}

/** A curtsy in the air, seen from the side: `deep` from -0.3, drawn up, to 1, folded over the outstretched leg. */
const bow = (deep: number, face: string, wind: Tri, more: Partial<Pose> = {}): Beat => {
  const [up, ahead] = [1.2 - 0.06 * Math.max(0, deep), 0.16 * deep];
  return {
    turn: 12,
    ...beat(
      {
        armL: hold(0.1, up, ahead),
        armR: hold(0.16, up, ahead),
        hipTurn: [30 * deep, 0, 0],
        spine: [44 * deep, 0, 0],
        head: [14 * deep, -14, 0],
        legL: straight(10 + 62 * deep),
        legR: point([0, 0.3 + 0.1 * deep, -0.4 + 0.3 * deep], 0.1, 80),
        face,
        ...more,
      },
      wind,
    ),
  };
};

/** On one hand, turned to the hall: the body hangs aslant under it and the head makes room for the arm. */
const oneHanded = (differs: Partial<Pose>, wind?: Tri): Beat => ({
  turn: -26,
  ...beat(
    {
      armL: { ...hold(0.22, 1.18), elbow: [1, 0, 0] },
      spine: [-4, 0, 10],
      legL: point([0.02, 0.0, 0.04]),
      legR: point([-0.04, 0.34, -0.06], 1.2, 60),
      ...differs,
    },
    wind,
  ),
});

const heart = (size: number, armR: Pose['armR'], head: number, face: string): Beat => ({
  heart: size,
  ...oneHanded({ armR, head: [-2, -4, head], face }),
});

/** `wide`: degrees by which each leg is opened. The hips turn to the hall, so that the whole star is seen. */
const star = (wide: number, face: string, wind: Tri): Beat => {
  const a = (wide * Math.PI) / 180;
  const ray = long(air([1.02 * Math.sin(a), 0.985 - 1.02 * Math.cos(a), 0], [50, 70, 0], 0.4));
  return beat(
    { ...both, hipTurn: [0, -40, 0], spine: [-6, 26, 0], head: [-4, -8, 0], legL: ray, legR: ray, face },
    wind,
  );
};
const halfStar = star(42, 'happy', [0, 0.02, 0]);

/** `open`: degrees of each leg from the vertical. The hips turn into profile, so that the split is one long line. */
const split = (open: number, face: string, wind: Tri): Beat => {
  return beat(
    {
      ...both,
      hipTurn: [0, 40, 0],
      spine: [-6, -40, 0],
      head: [-4, -12, 0],
      legL: straight(open * 1.08),
      legR: straight(-open * 0.94),
      face,
    },
    wind,
  );
};
const fullSplit = split(88, 'joy', [0, 0, 0]);

/** Round the bar like the sail of a windmill, the face always to the hall and the heels trailing. */
const round = (roll: number, face: string): Beat => ({
  roll,
  turn: 8,
  ...beat(
    {
      armL: hold(0.1, 1.13),
      armR: hold(0.16, 1.13),
      hipTurn: [-10, 0, 0],
      spine: [4, 0, 0],
      head: [3, -4, 0],
      legL: point([0.0, 0.56, -0.28], 0.1, 90),
      legR: point([0.0, 0.6, -0.2], 0.1, 90),
      face,
    },
    [0, 0.03, -0.07],
  ),
});

const wave = (out: number, up: number, sway: number): Beat =>
  oneHanded(
    {
      armR: { ...hold(out, up, 0.2, 'open'), elbow: [1, -0.4, 0.6], wrist: [0, 0, 3 * sway] },
      head: [-2, -4, 6 + sway],
      face: 'joy',
    },
    [-0.004 * sway, 0, 0],
  );
const waveOut = wave(0.74, 0.72, 5);
const waveIn = wave(0.62, 0.5, -5);

export const trapezeBows: Record<'bow' | 'heart' | 'jump' | 'own' | 'spin' | 'wave', Beat[]> = {
  bow: [
    bow(-0.25, 'happy', [0, 0, 0.03]),
    bow(0.6, 'blink', [0, 0.06, -0.04]),
    bow(1, 'blink', [0, 0.03, 0.02]),
    // The game holds this one for most of the bow: the face comes up to the hall, the body stays in its curtsy.
    bow(0.62, 'joy', [0, 0.02, -0.02], {
      head: [-30, -22, 0],
      legL: straight(62),
      legR: point([0, 0.5, -0.42], 0.1, 100),
    }),
  ],
  heart: [
    heart(0, arm([0.02, -0.5, 0.5], DOWN, 'open'), 6, 'smile'),
    heart(0.9, arm([0.16, -0.5, 0.6], DOWN, 'flat'), 10, 'happy'),
    heart(1.6, arm([0.44, -0.56, 0.62], DOWN, 'flat'), 14, 'joy'),
    heart(1.4, arm([0.4, -0.56, 0.62], DOWN, 'flat'), 12, 'wink'),
  ],
  jump: [star(6, 'bold', [0, 0.02, 0]), halfStar, star(64, 'joy', [0, 0.08, 0]), halfStar],
  own: [split(14, 'happy', [0, 0, 0]), split(50, 'bold', [0, -0.04, 0]), fullSplit, fullSplit],
  spin: [round(0, 'happy'), round(90, 'joy'), round(180, 'joy'), round(270, 'happy')],
  wave: [waveIn, waveOut, waveIn, waveOut],
};
