// The mascot's two moves. His head is more than half of him, so he dances with his whole body.
import { mirror } from '../engine/skeleton';
import { arm, BACK, type Clip, DOWN, leg, pose } from './words';

// Waiting: he rocks from foot to foot and snaps his fingers to the music he hears.
const left = pose({
  hips: [0.12, -0.16, 0],
  hipTurn: [0, 4, -7],
  spine: [0, -6, 9],
  head: [4, 0, 7],
  squash: 0.95,
  legL: leg([0.06, 0, 0.04], [0, 16, 0]),
  legR: leg([0.14, 0.1, 0], [26, 14, 0]),
  armL: arm([0.34, -0.72, 0.3], BACK, 'rest'),
  armR: arm([0.26, -0.1, 0.7], DOWN, 'fist'),
  face: 'smile',
});
const up = pose({
  hips: [0, 0.02, 0],
  spine: [-3, 0, 0],
  head: [-4, 0, 0],
  squash: 1.05,
  legL: leg([0.1, 0, 0.02], [0, 14, 0]),
  legR: leg([0.1, 0, 0.02], [0, 14, 0]),
  armL: arm([0.34, -0.66, 0.4], BACK, 'rest'),
  armR: arm([0.34, -0.66, 0.4], BACK, 'rest'),
  face: 'smile',
});

// Joy: he gathers, springs up with both arms and lands on the other foot.
const gather = pose({
  hips: [0.1, -0.42, 0],
  hipTurn: [8, 0, -5],
  spine: [10, -8, 5],
  head: [6, 0, 6],
  squash: 0.86,
  legL: leg([0.16, 0, 0.04], [0, 20, 0], 0.5),
  legR: leg([0.16, 0, 0.04], [0, 20, 0], 0.5),
  armL: arm([0.36, -0.66, -0.3], BACK, 'fist'),
  armR: arm([0.3, -0.2, 0.7], DOWN, 'fist'),
  face: 'happy',
});
const fly = pose({
  hips: [0, 0.46, 0],
  hipTurn: [-4, 8, 6],
  spine: [-8, 0, 4],
  head: [-8, 0, -7],
  squash: 1.1,
  legL: leg([0.22, 0.46, 0.1], [40, 14, 0], 0.4),
  legR: leg([0.02, 0.32, -0.1], [56, 4, 0]),
  armL: arm([0.24, 0.42, 0.66], DOWN, 'open'),
  armR: arm([0.4, 0.1, 0.7], DOWN, 'open'),
  face: 'joy',
});

// On the way up and down both hands stay before him: the strip has no room for wide arms.
const way = pose({
  hips: [0.03, 0.06, 0],
  hipTurn: [0, 4, 0],
  spine: [0, -4, 2],
  head: [-2, 0, 0],
  squash: 1.03,
  legL: leg([0.14, 0.06, 0.04], [16, 16, 0]),
  legR: leg([0.1, 0.02, 0], [20, 12, 0]),
  armL: arm([0.22, -0.2, 0.74], DOWN, 'fist'),
  armR: arm([0.3, -0.3, 0.66], DOWN, 'fist'),
  face: 'happy',
});
const jump = [gather, way, fly, { ...way, face: 'joy' }];

export const mascotMoves: Record<'idle' | 'move3', Clip> = {
  idle: { keys: [left, up, mirror(left), up], loop: true },
  move3: { keys: [...jump, ...jump.map(mirror)], loop: true },
};
