// Those who try to stop a famous goal, in profile: they travel inside their frames.
import type { Arm } from '../engine/skeleton';
import { drawings, fist, hand, step, swing } from './profile';

/** A lunge, down on the hip, and a long slide with the boot ahead. */
export const tackle = drawings([
  {
    at: [-0.2, 0.05],
    lean: [18, 10, -12],
    legs: [step(0.4, 0, -10), step(-0.4, 0.02, 50)],
    arms: [fist(-40), fist(60)],
    face: 'bold',
    squash: 0.97,
  },
  {
    at: [-0.32, 0.45],
    lean: [-12, 12, 4],
    legs: [step(1.2, 0.24, -26), step(0.2, 0.02, 50)],
    arms: [hand(-60), hand(84)],
    face: 'effort',
  },
  {
    at: [-0.66, 0.95],
    lean: [0, 18, 16],
    legs: [swing(46, 1.02, 20), swing(10, 0.5, 40)],
    arms: [hand(-50), hand(104)],
    face: 'effort',
    over: -36,
  },
  {
    at: [-0.84, 1.45],
    lean: [0, 18, 22],
    legs: [swing(38, 1.05, 30), swing(40, 0.6, 30)],
    arms: [hand(-40), hand(112)],
    face: 'effort',
    over: -54,
    squash: 1.05,
  },
  {
    at: [-0.86, 1.8],
    lean: [0, 18, 22],
    legs: [swing(34, 1.05, 36), swing(42, 0.66, 30)],
    arms: [hand(-36), hand(100)],
    face: 'oof',
    over: -58,
    squash: 1.03,
  },
  {
    at: [-0.87, 2],
    lean: [0, 20, 10],
    legs: [swing(50, 0.98, 0), swing(58, 0.7, 30)],
    arms: [hand(-42), hand(64, 0.8)],
    face: 'wow',
    over: -40,
  },
]);

/** Sent the wrong way: his arms row, he tips over and is left on his belly, looking after the ball. */
export const sprawl = drawings([
  {
    at: [-0.12, 0.08],
    lean: [14, 8, -16],
    legs: [step(0.14), step(-0.36, 0.14, 60)],
    arms: [hand(-70), hand(110)],
    face: 'wow',
  },
  {
    at: [-0.1, 0.36],
    lean: [0, 8, -26],
    legs: [step(0, 0, 44), swing(-30, 0.8)],
    arms: [hand(-84), hand(130)],
    face: 'wow',
    over: 30,
    squash: 1.04,
  },
  {
    at: [-0.26, 0.72],
    lean: [0, -8, -36],
    legs: [swing(-2, 0.96), swing(-30, 0.82)],
    arms: [hand(104), hand(132)],
    face: 'wow',
    over: 58,
    squash: 1.05,
  },
  {
    at: [-0.64, 1.08],
    lean: [0, -14, -44],
    legs: [swing(-8, 0.94), swing(-34, 0.78)],
    arms: [hand(140), hand(150)],
    face: 'oof',
    over: 80,
  },
  {
    at: [-0.84, 1.4],
    lean: [0, -20, -40],
    legs: [swing(-36, 0.82), swing(-50, 0.7)],
    arms: [hand(156, 0.75, 'open', 0.3), hand(150)],
    face: 'oof',
    over: 92,
    squash: 0.94,
  },
  {
    at: [-0.85, 1.5],
    lean: [0, -36, -48],
    legs: [swing(-6, 0.98, 70), swing(-40, 0.72)],
    arms: [hand(112, 0.7, 'rest', 0.4), hand(128, 0.8)],
    face: 'sad',
    over: 86,
  },
]);

/** Low and wide, with the palm to the ball. */
const glove = (degrees: number, out: number): Arm => ({ ...hand(degrees, 0.58, 'open', out), wrist: [0, -70, 0] });

/** The keeper bobs on his toes, gloves wide. */
export const guard = drawings([
  {
    at: [-0.2, 0],
    lean: [14, 10, -16],
    legs: [step(0, 0, 0, 0.24), step(0.04, 0, 0, 0.24)],
    arms: [glove(34, 0.6), glove(28, 0.64)],
    face: 'bold',
  },
  {
    at: [-0.26, 0],
    lean: [18, 10, -18],
    legs: [step(0, 0, 0, 0.24), step(0.04, 0, 0, 0.24)],
    arms: [glove(30, 0.66), glove(32, 0.68)],
    face: 'bold',
    squash: 0.96,
  },
  {
    at: [-0.19, 0],
    lean: [14, 8, -15],
    legs: [step(0, 0, 6, 0.24), step(0.04, 0, 0, 0.24)],
    arms: [glove(36, 0.66), glove(40, 0.62)],
    face: 'bold',
  },
  {
    at: [-0.12, 0],
    lean: [10, 8, -13],
    legs: [step(0, 0, 16, 0.24), step(0.04, 0, 14, 0.24)],
    arms: [glove(44, 0.6), glove(36, 0.6)],
    face: 'bold',
    squash: 1.03,
  },
]);

/** From his stance he throws himself at the ball, as long as he can be, and comes down without it. */
export const dive = drawings([
  {
    at: [-0.2, 0],
    lean: [14, 10, -16],
    legs: [step(0, 0, 0, 0.24), step(0.04, 0, 0, 0.24)],
    arms: [glove(34, 0.6), glove(28, 0.64)],
    face: 'bold',
  },
  {
    at: [-0.36, 0.2],
    lean: [30, 14, -30],
    legs: [step(-0.2, 0, 30, 0.16), step(0.3, 0, 0, 0.16)],
    arms: [hand(30, 0.7, 'open', 0.5), hand(10, 0.7, 'open', 0.5)],
    face: 'effort',
    squash: 0.92,
  },
  {
    at: [-0.1, 0.66],
    lean: [0, 2, -24],
    legs: [swing(-12, 1, 60), swing(34, 0.66)],
    arms: [hand(128), hand(104)],
    face: 'effort',
    over: 42,
    squash: 1.06,
  },
  {
    at: [0.1, 1.2],
    lean: [0, -8, -30],
    legs: [swing(-4, 1.02, 60), swing(6, 0.76)],
    arms: [hand(152, 1), hand(128, 1)],
    face: 'effort',
    over: 66,
    squash: 1.1,
  },
  {
    at: [0.02, 1.65],
    lean: [0, -10, -36],
    legs: [swing(-8, 1.02, 60), swing(-22, 0.86)],
    arms: [hand(156, 1), hand(136, 1)],
    face: 'effort',
    over: 82,
    squash: 1.1,
  },
  {
    at: [-0.4, 1.95],
    lean: [0, -14, -44],
    legs: [swing(-14, 0.98, 56), swing(-32, 0.84)],
    arms: [hand(156, 1), hand(142, 1)],
    face: 'wow',
    over: 94,
    squash: 1.05,
  },
  {
    at: [-0.83, 2.15],
    lean: [0, -20, -42],
    legs: [swing(-26, 0.92), swing(-44, 0.74)],
    arms: [hand(156, 0.95), hand(146, 0.9, 'open', 0.4)],
    face: 'oof',
    over: 92,
    squash: 0.95,
  },
  {
    at: [-0.85, 2.25],
    lean: [0, -30, -44],
    legs: [swing(-6, 0.98, 70), swing(-30, 0.8)],
    arms: [hand(140, 0.9), hand(128, 0.85, 'open', 0.4)],
    face: 'sad',
    over: 87,
  },
]);
