// The film of a legendary goal: who plays with the hero and against him, and the goals that belong to a background.
import { AWAY, FOLDER, figure, HOME, KEEPER, TV, TV_REF } from './football';
import { each, type SheetFacts } from './types';

/**
 * One object serves both defender sheets, so a change to a length, a rate or the pattern reaches
 * fb-defender-tv and fb-defender-tv-2 alike. The names in the lengths and the rates must stay the
 * same.
 */
const defender = figure(
  AWAY,
  { tackle: 6, fall: 6, run: 8 },
  { tackle: 14, fall: 12, run: 16 },
  { ppm: TV, patterns: ['checks'], fields: TV_REF },
);
const mate = figure(
  HOME,
  { run: 8, dribble: 8, kick: 8 },
  { run: 16, dribble: 14, kick: 18 },
  { ppm: TV, patterns: ['stripes'], fields: TV_REF },
);

/**
 * The goals are anchored at 0, 0, the upper left corner of each frame. Their sizes are fixed, and
 * the check allows only 0.06 either way, so a redrawn goal needs new numbers here. Frame 0 is the
 * frame of the goal and frame 1 its net.
 */
export const FILM = {
  'fb-defender-tv': defender,
  'fb-defender-tv-2': defender,
  'fb-mate-tv': mate,
  'fb-mate-tv-2': mate,
  'fb-keeper-tv': figure(KEEPER, { dive: 8 }, { dive: 16 }),
  'fb-keeper-tv-2': figure(
    KEEPER,
    { ready: 4, run: 8 },
    { ready: 6, run: 15 },
    {
      ppm: 71.91,
      fields: { ref: 'fb-keeper-tv' },
    },
  ),
  'fb-goal-freekick': {
    folder: FOLDER,
    anims: { frame: [0], net: [1] },
    fps: each(['frame', 'net'], 1),
    fields: {
      bg: 'bg-freekick',
      place: [
        [247, 1178],
        [254, 1188],
      ],
    },
    fixed: [
      { frame: 0, w: 590, h: 208, ax: 0, ay: 0 },
      { frame: 1, w: 576, h: 195, ax: 0, ay: 0 },
    ],
  },
  'fb-goal-angle': {
    folder: FOLDER,
    anims: { frame: [0], net: [1] },
    fps: each(['frame', 'net'], 1),
    fields: {
      bg: 'bg-angle',
      place: [
        [0, 963],
        [0, 976],
      ],
    },
    fixed: [
      { frame: 0, w: 777, h: 413, ax: 0, ay: 0 },
      { frame: 1, w: 766, h: 393, ax: 0, ay: 0 },
    ],
  },
} satisfies Record<string, SheetFacts>;
