// Stage sheets of the games that are still to come: what those games will rely on, not drawn yet.
// When a sheet is drawn its facts move to stage.ts. Ceilings are the artist's.
import { LAYERS } from './stage';
import { row, run, type SheetFacts } from './types';

type Size = [w: number, h: number];
const folder = 'rivodezod';
/** Pixels per metre of the second hero, by the artist's. */
export const SECOND_PPM = { 178: 165, 205: 200 };

/** The hero on a floor, anchored under the feet. */
const floor = (ceiling: Size, more: Partial<SheetFacts> & Pick<SheetFacts, 'anims' | 'fps'>): SheetFacts => ({
  folder,
  ppm: 178,
  layers: LAYERS,
  ceiling,
  ...more,
});
const once = (name: string, frames: number, rate: number) => ({
  anims: row({ [name]: frames }),
  fps: { [name]: rate },
});
const stageBow = (name: string, rate: number, ceiling: Size, hidden: SheetFacts['hidden'] = {}) =>
  floor(ceiling, { ...once(name, 8, rate), half: 'all', hidden: { chest: [], handL: [], handR: [], ...hidden } });
/** The mask marks the can. */
const sprayBow = (name: string, frames: number, rate: number, ceiling: Size, hidden: SheetFacts['hidden'] = {}) =>
  floor(ceiling, {
    ...once(name, frames, rate),
    mask: 'beside',
    hidden: { chest: [], handL: [], handR: [], ...hidden },
  });
const prop = (
  place: string,
  anims: SheetFacts['anims'],
  ceiling?: Size,
  more: Partial<SheetFacts> = {},
): SheetFacts => ({
  folder: place ? `${folder}/${place}` : folder,
  anims,
  fps: {},
  ceiling,
  ...more,
});
const each = (names: string[], value: number) => Object.fromEntries(names.map((name) => [name, value]));

// Step and clap (claps on 11 and 14), a full turn, a jump (in the air 26-29), the final pose (struck on 35).
const MOVES = row({ idle: 8, move1: 8, move2: 8, move3: 8, move4: 8 });
const ALIASES = { step: MOVES.move1, spin: MOVES.move2, jump: MOVES.move3, finale: MOVES.move4 };
const DANCE = {
  anims: { ...MOVES, bow: run(40, 45), ...ALIASES },
  fps: { idle: 10, move1: 12, move2: 14, move3: 14, move4: 12, bow: 10 },
};
const MOULDING = ['tl', 'tr', 'bl', 'br', 'top', 'bottom', 'left', 'right'];
const THEMES = ['winter', 'sea', 'night', 'space', 'city', 'forest', 'summer', 'home', 'circus'];
const JURY = row({
  ...Object.fromEntries(
    ['theme', 'detail', 'stage'].flatMap((judge) => [
      [`${judge}_idle`, 1],
      [`${judge}_sign`, 2],
      [`${judge}_cheer`, 2],
    ]),
  ),
  desk: 1,
});
/** A catalogue has no animations: every thing owns four frames, three over the poses and its icon. */
const catalogue = (things: number, ceiling: Size) =>
  prop('', {}, ceiling, { ppm: 205, mask: true, frames: things * 4 });

/** Drawn for both heroes. */
export const STAGE_LATER: Record<string, SheetFacts> = {
  'sh-dance': floor([2041, 1968], {
    ...DANCE,
    half: 'layers',
    hidden: { chest: run(18, 22), handR: run(21, 24), handL: [...run(17, 20), 24, ...run(41, 45)] },
  }),
  'sh-sing': floor([777, 781], { ...once('sing', 8, 10), hidden: { chest: [], handL: [], handR: [] } }),
  'sh-run': floor([864, 1189], {
    ...once('run', 8, 14),
    half: 'layers only',
    hidden: { chest: [], handL: [0, ...run(4, 7)], handR: [] },
  }),
  'sh-cel-heart': stageBow('heart', 10, [745, 799]),
  'sh-cel-wave': stageBow('wave', 10, [729, 777]),
  'sh-cel-own': stageBow('own', 12, [837, 778], { chest: [3, 4], handL: [3], handR: [4] }),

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

  'sh-look-body': prop('', row({ pose1: 1, pose2: 1, pose3: 1 }), [483, 906], { ppm: 205 }),
  'sh-look-items': catalogue(16, [1622, 1729]),
  'sh-look-items2': catalogue(22, [1669, 1889]),
};

/** What both heroes share. */
export const STAGE_THINGS_LATER: Record<string, SheetFacts> = {
  'sh-partner': prop('', DANCE.anims, [1999, 1986], { fps: DANCE.fps, ppm: 178 }),
  'sh-partner-run': prop('', row({ run: 8 }), [858, 1182], { fps: { run: 14 }, ppm: 178 }),
  // Its file is called partner; the bow's frames are stubs that keep the numbering.
  'sh-hit-partner': prop('sh-hit', { ...MOVES, ...ALIASES }, [1980, 849], { fps: DANCE.fps, ppm: 124.6, frames: 46 }),
  'sh-jury': prop('', JURY, [846, 867], { fps: each(Object.keys(JURY), 8), ppm: 140 }),
  'shh-notes': prop(
    'sh-hit',
    { gem: [0, 1, 2], miss: [3], hold: [4, 5, 6], receptor: [7, 9, 11], pressed: [8, 10, 12], arrow: [13, 14] },
    [650, 771],
  ),
  'shl-rig': prop('sh-light', row({ truss: 1, base: 1, head: 13 }), [311, 426], { mask: true }),
  'shl-ring': prop('sh-light', row({ ring: 1, ring_on: 1, ring_hit: 1 }), [339, 399], { mask: true }),
  'shl-pyro': prop('sh-light', row({ pyro: 12 }), [759, 963], { fps: { pyro: 13 } }),
  'shl-decor': prop('sh-light', row(each(THEMES, 1)), [595, 816]),
  'gr-cans': prop('sh-graffiti', row({ can: 4 }), [226, 366], { mask: true }),
  'gr-cans-gems': prop('sh-graffiti', row({ can: 1 }), [75, 180], { mask: true, ppm: 560 }),
  'gr-frame-gold': prop('sh-graffiti', row(each(MOULDING, 1)), undefined, {
    fps: each(MOULDING, 1),
    fields: { band: 42 },
  }),
};
