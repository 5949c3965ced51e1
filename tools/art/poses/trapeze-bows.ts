// Bows on the bar after a big catch: four drawings each. The left hand never lets go.
import type { Pose, Tri } from '../engine/skeleton';
import { type Beat, beat, hold, point } from './trapeze';
import { air, arm, DOWN } from './words';

const left = { armL: hold(0.1) };
const both = { ...left, armR: hold(0.16) };
const cross: Pick<Pose, 'legL' | 'legR'> = { legL: point([-0.04, 0.02, 0.06]), legR: point([0.02, 0.06, 0.0]) };

const bow = (spine: number, head: number, face: string, wind: Tri = [0, 0, 0]): Beat =>
  beat({ ...both, ...cross, spine: [spine, 0, 0], head: [head, -4, 0], face }, wind);

const heart = (size: number, armR: Pose['armR'], head: number, face: string): Beat => ({
  heart: size,
  ...beat({
    ...left,
    armR,
    legL: point([0.0, 0.02, 0.04]),
    legR: point([0.06, 0.2, 0.12], 0.3, 50),
    spine: [-2, 0, 4],
    head: [-2, -4, head],
    face,
  }),
});

/** `wide`: how far the legs open. */
const star = (wide: number, face: string, wind: Tri): Beat =>
  beat(
    {
      ...both,
      legL: air([wide, wide * 0.36, 0.04], [46, 20 * wide, 0], 0.4),
      legR: air([wide, wide * 0.36, 0.04], [46, 20 * wide, 0], 0.4),
      spine: [-6, 0, 0],
      head: [-4, -4, 0],
      face,
    },
    wind,
  );

const split = (open: number, face: string, wind: Tri): Beat =>
  beat(
    {
      ...both,
      legL: point([0.02, open * open * 0.8, open * 0.92], 0.05),
      legR: point([0.02, open * open * 0.5, -open * 0.8], 0.05, 74),
      spine: [-8, 0, 0],
      head: [-4, -4, 0],
      face,
    },
    wind,
  );
const fullSplit = split(0.98, 'joy', [0, 0, 0]);

/** Round the bar, feet first. */
const round = (turned: number, face: string, wind: Tri): Beat =>
  beat(
    {
      ...both,
      tumble: [-turned, 0, 0],
      legL: point([0.0, 0.02, 0.02]),
      legR: point([0.0, 0.05, 0.06]),
      spine: [-6, 0, 0],
      head: [-4, 0, 0],
      squash: 1.05,
      face,
    },
    wind,
  );

const wave = (out: number, up: number, sway: number): Beat =>
  beat(
    {
      ...left,
      armR: hold(out, up, 0.04, 'open'),
      legL: point([0.0, 0.02, 0.06]),
      legR: point([0.04, 0.12, -0.12]),
      spine: [-4, 0, 4],
      head: [-2, -4, sway],
      face: 'joy',
    },
    [0, 0, -0.004 * sway],
  );
const waveOut = wave(0.7, 0.8, 6);
const waveIn = wave(0.6, 0.6, -5);

export const trapezeBows: Record<'bow' | 'heart' | 'jump' | 'own' | 'spin' | 'wave', Beat[]> = {
  bow: [
    bow(-8, -8, 'happy'),
    bow(6, 18, 'blink', [0, 0, -0.02]),
    bow(12, 36, 'blink', [0, 0, -0.03]),
    bow(-8, -6, 'joy', [0, 0.02, 0.02]),
  ],
  heart: [
    heart(0, arm([0.02, -0.5, 0.5], DOWN, 'open'), 0, 'smile'),
    heart(0.7, arm([0.1, -0.44, 0.6], DOWN, 'flat'), 6, 'happy'),
    heart(1.05, arm([0.16, -0.36, 0.68], DOWN, 'flat'), 8, 'joy'),
    heart(0.9, arm([0.12, -0.42, 0.62], DOWN, 'flat'), 6, 'joy'),
  ],
  jump: [
    star(0.16, 'happy', [0, 0.02, 0]),
    star(0.5, 'happy', [0, -0.04, 0]),
    star(0.82, 'joy', [0, -0.06, 0]),
    star(0.42, 'joy', [0, 0.04, 0]),
  ],
  own: [split(0.3, 'happy', [0, 0, 0]), split(0.66, 'bold', [0, -0.04, 0]), fullSplit, fullSplit],
  spin: [
    round(0, 'happy', [0, 0, -0.05]),
    round(90, 'joy', [0, -0.06, 0]),
    round(180, 'joy', [0, 0, 0.06]),
    round(270, 'happy', [0, 0.06, 0]),
  ],
  wave: [waveIn, waveOut, waveIn, waveOut],
};
