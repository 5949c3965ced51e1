// The hero at the wall, with cans and the golden frame. Ceilings are the artist's.
import type { Size } from './stage';
import { floor, prop, secondHero } from './stage';
import { each, once, row, run, type SheetFacts } from './types';

/** The mask marks the can. */
const sprayBow = (name: string, frames: number, rate: number, ceiling: Size, hidden: SheetFacts['hidden'] = {}) =>
  floor(ceiling, {
    ...once(name, frames, rate),
    mask: 'beside',
    hidden: { chest: [], handL: [], handR: [], ...hidden },
  });
const MOULDING = ['tl', 'tr', 'bl', 'br', 'top', 'bottom', 'left', 'right'];

export const WALL = {
  'sh-spray': floor([1371, 1536], {
    anims: row({ shake: 6, spray: 8, tag: 8 }),
    fps: { shake: 16, spray: 12, tag: 12 },
    mask: true,
    hidden: { chest: run(6, 13), handL: run(0, 13), handR: [] },
  }),
  'sh-spray-cel-bow': sprayBow('bow', 6, 10, [635, 800], { handL: run(1, 5) }),
  'sh-spray-cel-heart': sprayBow('heart', 8, 10, [761, 799]),
  'sh-spray-cel-jump': sprayBow('jump', 8, 14, [822, 1131], { handL: [0], handR: [0] }),
  'sh-spray-cel-spin': sprayBow('spin', 8, 14, [863, 1197], { chest: run(2, 6), handL: run(1, 4), handR: run(5, 7) }),
  'sh-spray-cel-wave': sprayBow('wave', 8, 10, [732, 777]),
} satisfies Record<string, SheetFacts>;

export const WALL_SECOND = secondHero(WALL);

/** What both heroes share. */
export const WALL_THINGS = {
  'gr-cans': prop('sh-graffiti', row({ can: 4 }), [226, 366], { mask: true }),
  'gr-cans-gems': prop('sh-graffiti', row({ can: 1 }), [75, 180], { mask: true, ppm: 560 }),
  'gr-frame-gold': prop('sh-graffiti', row(each(MOULDING, 1)), undefined, {
    fps: each(MOULDING, 1),
    fields: { band: 42 },
  }),
} satisfies Record<string, SheetFacts>;
