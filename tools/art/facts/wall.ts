// The hero at the wall, with cans and the golden frame.
import { floor, prop, type Size, secondHero } from './stage';
import { each, once, row, run, type SheetFacts } from './types';

/** The hero stands 54 points from the screen's left edge, drawn at 0.32 of his size: he must not reach further. */
const ranges: SheetFacts['ranges'] = { ax: [0, 168] };

/**
 * The caller's hidden lists are spread last, so a list given for a part replaces the empty default
 * whole. The bow hides mouth and handL on the frames it names, while chest and handR stay [].
 */
const sprayBow = (name: string, frames: number, rate: number, ceiling: Size, hidden: SheetFacts['hidden'] = {}) =>
  floor(ceiling, {
    ...once(name, frames, rate),
    mask: 'beside',
    fields: { note: `The ${name} that ends a mural, can in hand. ax, ay: the floor point. The mask marks the can.` },
    ranges,
    hidden: { chest: [], mouth: [], handL: [], handR: [], ...hidden },
  });
/**
 * The order is a contract with PIECES, whose index becomes the frame number: 'tl' is frame 0 and
 * takes the first box, 'right' is frame 7 and takes the last. Reorder both or neither.
 */
const MOULDING = ['tl', 'tr', 'bl', 'br', 'top', 'bottom', 'left', 'right'];

/**
 * Hidden frames count on across the row: shake has 0 to 5, spray 6 to 13 and tag 14 to 21. So
 * run(6, 13) is exactly the spray, and a new frame count for shake moves the hidden ranges too.
 */
export const WALL = {
  'sh-spray': floor([1450, 1536], {
    anims: row({ shake: 6, spray: 8, tag: 8 }),
    fps: { shake: 16, spray: 12, tag: 12 },
    mask: true,
    fields: { note: 'Hero with the spray can. ax, ay: the floor point; nx, ny: the nozzle. The mask marks the can.' },
    ranges,
    hidden: { chest: run(6, 13), mouth: run(6, 13), handL: run(0, 13), handR: [] },
  }),
  'sh-spray-cel-bow': sprayBow('bow', 6, 10, [635, 800], { mouth: [3, 4], handL: run(1, 5) }),
  'sh-spray-cel-heart': sprayBow('heart', 8, 10, [880, 799]),
  'sh-spray-cel-jump': sprayBow('jump', 8, 14, [860, 1131], { handL: [0], handR: [0] }),
  'sh-spray-cel-spin': sprayBow('spin', 8, 14, [863, 1197], {
    chest: run(2, 6),
    mouth: run(2, 6),
    handL: run(1, 4),
    handR: run(5, 7),
  }),
  'sh-spray-cel-wave': sprayBow('wave', 8, 10, [732, 777]),
} satisfies Record<string, SheetFacts>;

export const WALL_SECOND = secondHero(WALL, {
  'sh-spray-cel-bow': { ceiling: [559, 941] },
  'sh-spray-cel-heart': { ceiling: [950, 782] },
  'sh-spray-cel-jump': { ceiling: [1050, 1070] },
  'sh-spray-cel-wave': { ceiling: [786, 1130] },
});

/** A can is held by the middle of its body. */
export const CAN = { w: 74, h: 180, ax: 37, ay: 108.2 };
/**
 * Measured from the same corner as CAN: 4.1 left of the held point (37 - 32.9) and 89.3 above it
 * (108.2 - 18.9).
 */
export const NOZZLE = { nx: 32.9, ny: 18.9 };
const CAN_NOTE = 'ax, ay: the middle of the body; nx, ny: the nozzle. The mask marks body and cap.';
/**
 * The run includes both ends, hence count - 1: cans(4) gives frames 0 to 3, all with one box and
 * one anchor.
 */
const cans = (count: number) => run(0, count - 1).map((frame) => ({ frame, ...CAN }));

/** Every piece of the frame is held by the moulding's outer rim. */
export const BAND = 42;
/**
 * In the order of MOULDING. Corners are anchored 14 in from both outer sides (74 - 60 and 72 - 58
 * are 14 again), edges 5 in from the outer side and halfway along their 128.
 */
export const PIECES = [
  { w: 74, h: 74, ax: 14, ay: 14 },
  { w: 74, h: 74, ax: 60, ay: 14 },
  { w: 74, h: 72, ax: 14, ay: 58 },
  { w: 74, h: 72, ax: 60, ay: 58 },
  { w: 128, h: 51, ax: 64, ay: 5 },
  { w: 128, h: 51, ax: 64, ay: 46 },
  { w: 51, h: 128, ax: 5, ay: 64 },
  { w: 51, h: 128, ax: 46, ay: 64 },
];

/** What both heroes share. */
export const WALL_THINGS = {
  'gr-cans': prop('sh-graffiti', row({ can: 4 }), [226, 366], {
    mask: true,
    fixed: cans(4),
    fields: { note: `Four labels. ${CAN_NOTE}` },
  }),
  'gr-cans-gems': prop('sh-graffiti', row({ can: 1 }), [80, 186], {
    mask: true,
    ppm: 560,
    fixed: cans(1),
    fields: { note: `With rhinestones. ${CAN_NOTE}` },
  }),
  'gr-frame-gold': prop('sh-graffiti', row(each(MOULDING, 1)), undefined, {
    fps: each(MOULDING, 1),
    fields: {
      band: BAND,
      note: 'Corners and edges, anchored on the outer rim; edges are stretched. band: their width.',
    },
    fixed: PIECES.map((piece, frame) => ({ frame, ...piece })),
  }),
} satisfies Record<string, SheetFacts>;
