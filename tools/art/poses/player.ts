// A footballer in profile with the ball at his feet. He kicks with the right foot.
import { drawings, fist, hand, step, strides, swing } from './profile';

/** Heel down, sink, push, fly. Whoever stands still in a film shows the first drawing: both feet touch the grass. */
export const run = strides([
  {
    at: [-0.1, 0.04],
    lean: [12, 8, -11],
    legs: [step(0.34, 0, -8), step(-0.42, 0.02, 52)],
    arms: [fist(-40), fist(74, 0.76)],
    face: 'bold',
    twist: -4,
  },
  {
    at: [-0.15, 0.05],
    lean: [17, 9, -12],
    legs: [step(0.08), step(-0.36, 0.44, 104)],
    arms: [fist(8, 0.68), fist(40)],
    face: 'bold',
    squash: 0.95,
  },
  {
    at: [-0.04, 0.06],
    lean: [18, 6, -12],
    legs: [step(-0.26, 0, 34), step(0.2, 0.42, 44)],
    arms: [fist(70), fist(-30)],
    face: 'bold',
    twist: 5,
    squash: 1.02,
  },
  {
    at: [0.06, 0.06],
    lean: [16, 4, -12],
    legs: [step(-0.62, 0.28, 82), step(0.56, 0.34, 0)],
    arms: [fist(98, 0.76), fist(-62, 0.76)],
    face: 'bold',
    twist: 8,
    squash: 1.05,
  },
]);

/** Short steps, low over the ball, elbows out. The first drawing is how he waits for it. */
export const dribble = strides([
  {
    at: [-0.11, 0.02],
    lean: [8, 5, -6],
    legs: [step(0.24), step(-0.24, 0, 6)],
    arms: [fist(22, 0.7), fist(50, 0.68)],
    face: 'bold',
  },
  {
    at: [-0.17, 0.04],
    lean: [14, 8, -2],
    legs: [step(0.06), step(-0.3, 0.24, 70)],
    arms: [fist(14), fist(30)],
    face: 'bold',
    squash: 0.96,
  },
  {
    at: [-0.1, 0.05],
    lean: [12, 8, 0],
    legs: [step(-0.14, 0, 14), step(0.14, 0.24, 36)],
    arms: [hand(44, 0.76, 'open', 0.4), hand(-18, 0.76, 'open', 0.4)],
    face: 'bold',
    twist: 4,
  },
  {
    at: [-0.04, 0.05],
    lean: [8, 8, 2],
    legs: [step(-0.34, 0.04, 50), step(0.5, 0.14, 14)],
    arms: [hand(62, 0.78, 'open', 0.4), hand(-40, 0.8, 'open', 0.4)],
    face: 'bold',
    twist: 6,
    squash: 1.03,
  },
]);

/**
 * The last long step, the other foot beside the ball, the heel right up; the leg whips forward, and the ball leaves in
 * drawing 4; the leg swings through and comes down, and he looks after the ball.
 */
export const kick = drawings([
  {
    at: [-0.02, -0.1],
    lean: [6, 0, 4],
    legs: [step(-0.6, 0.14, 64), step(0.3, 0.1, -16)],
    arms: [fist(-10, 0.8), hand(60)],
    face: 'bold',
    squash: 1.03,
  },
  {
    at: [-0.12, -0.04],
    lean: [6, -10, 10],
    legs: [step(-0.7, 0.46, 104), step(0.14)],
    arms: [hand(-26), hand(96)],
    face: 'effort',
    twist: -4,
  },
  {
    at: [-0.15, 0],
    lean: [14, -24, 14],
    legs: [step(-0.62, 0.8, 140), step(0.12)],
    arms: [hand(20), hand(118)],
    face: 'effort',
    twist: -8,
    squash: 0.97,
  },
  {
    at: [-0.14, 0.02],
    lean: [-4, 8, 14],
    legs: [step(0.16, 0.16, 62), step(0.08)],
    arms: [hand(-24), hand(84)],
    face: 'effort',
  },
  {
    at: [-0.09, 0],
    lean: [-18, 16, 16],
    legs: [step(0.8, 0.36, -4), step(0.06)],
    arms: [hand(-56), hand(70)],
    face: 'effort',
    squash: 1.05,
  },
  {
    at: [0.02, 0.04],
    lean: [-28, 28, 4],
    legs: [swing(76, 1.02, 52), step(0, 0, 34)],
    arms: [hand(-80), hand(76)],
    face: 'wow',
    twist: -8,
    squash: 1.06,
  },
  {
    at: [0.02, 0.08],
    lean: [-10, 18, -4],
    legs: [step(0.6, 0.4, -14), step(-0.12, 0.14, 60)],
    arms: [hand(-50), hand(54)],
    face: 'wow',
    squash: 1.02,
  },
  {
    at: [-0.14, 0.06],
    lean: [8, 6, -12],
    legs: [step(0.28), step(-0.26, 0, 22)],
    arms: [fist(-8), fist(46)],
    face: 'happy',
    squash: 0.96,
  },
]);

/** A pirouette over the ball: sole on it, round with the back to the rival, and away. The sheets turn him. */
export const feint = drawings([
  {
    at: [-0.18, 0],
    lean: [12, 10, 2],
    legs: [step(0.42, 0.26, -12), step(-0.08)],
    arms: [hand(-30, 0.7, 'open', 0.6), hand(30, 0.7, 'open', 0.6)],
    face: 'bold',
    twist: -10,
    squash: 0.96,
  },
  {
    at: [-0.03, 0],
    lean: [2, 8, 8],
    legs: [step(0.3, 0.36, 14, 0.2), step(0, 0, 26)],
    arms: [hand(20, 0.4, 'open', 0.85), hand(-40, 0.4, 'open', 0.85)],
    face: 'bold',
    twist: 14,
    squash: 1.03,
  },
  {
    at: [0, 0],
    lean: [2, 4, 4],
    legs: [step(-0.2, 0.36, 70, 0.34), step(0, 0, 36)],
    arms: [hand(70, 0.2, 'open', 0.94), hand(-20, 0.3, 'open', 0.92)],
    face: 'bold',
    twist: 10,
    squash: 1.04,
  },
  {
    at: [-0.08, 0],
    lean: [6, 8, 4],
    legs: [step(0.04, 0, 16), step(-0.4, 0.34, 80, 0.2)],
    arms: [hand(60, 0.5, 'open', 0.75), hand(-60, 0.5, 'open', 0.75)],
    face: 'happy',
    twist: 14,
  },
  {
    at: [-0.12, 0],
    lean: [6, 6, -4],
    legs: [step(0), step(0.16, 0.24, 20, 0.4)],
    arms: [hand(150, 0.3, 'open', 0.9), hand(0, 0.4, 'open', 0.85)],
    face: 'wink',
    twist: 8,
  },
  {
    at: [-0.17, 0.1],
    lean: [16, 10, -14],
    legs: [step(-0.4, 0.02, 48), step(0.36)],
    arms: [fist(62), fist(-40)],
    face: 'proud',
    twist: 6,
    squash: 0.97,
  },
]);

/** A leap with the fist in the sky, and a pump of the arm after it; it can go round and round. */
export const cheer = drawings([
  {
    at: [-0.26, 0],
    lean: [16, 12, -16],
    legs: [step(0.06, 0, 0, 0.14), step(-0.04, 0, 0, 0.14)],
    arms: [fist(-30), fist(-16)],
    face: 'happy',
    squash: 0.92,
  },
  {
    at: [0.02, 0],
    lean: [0, -4, -8],
    legs: [step(-0.04, 0, 44), step(0.12, 0.2, 40)],
    arms: [hand(20, 0.5, 'fist', 0.5), hand(130, 0.6, 'fist', 0.6)],
    face: 'happy',
    squash: 1.07,
  },
  {
    at: [0.2, 0],
    lean: [-2, -8, -8],
    legs: [swing(-14, 0.94), swing(30, 0.66)],
    arms: [hand(-20, 0.5, 'fist', 0.7), hand(166, 0.85, 'fist', 0.62)],
    face: 'joy',
    squash: 1.06,
  },
  {
    at: [0.3, 0],
    lean: [0, -12, -6],
    legs: [swing(-34, 0.72), swing(22, 0.6)],
    arms: [hand(170, 0.5, 'fist', 0.8), hand(172, 0.92, 'fist', 0.6)],
    face: 'joy',
    squash: 1.02,
  },
  {
    at: [0.18, 0],
    lean: [0, -6, -4],
    legs: [swing(-16, 0.9), swing(10, 0.86)],
    arms: [hand(170, 0.66, 'fist', 0.74), hand(164, 0.76, 'fist', 0.7)],
    face: 'joy',
    squash: 1.04,
  },
  {
    at: [-0.24, 0],
    lean: [12, 8, -12],
    legs: [step(0.08, 0, 0, 0.16), step(-0.04, 0, 0, 0.16)],
    arms: [hand(100, 0.3, 'fist', 0.7), hand(110, 0.4, 'fist', 0.66)],
    face: 'happy',
    squash: 0.91,
  },
  {
    at: [-0.08, 0],
    lean: [0, -6, -6],
    legs: [step(0.06, 0, 0, 0.16), step(-0.04, 0, 0, 0.16)],
    arms: [hand(10, 0.56, 'fist', 0.5), hand(156, 0.7, 'fist', 0.66)],
    face: 'proud',
    squash: 1.02,
  },
  {
    at: [-0.16, 0],
    lean: [6, 4, -8],
    legs: [step(0.06, 0, 0, 0.16), step(-0.04, 0, 0, 0.16)],
    arms: [hand(0, 0.6, 'fist', 0.46), hand(84, 0.5, 'fist', 0.4)],
    face: 'wink',
    squash: 0.97,
  },
]);
