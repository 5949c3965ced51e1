// The dance of the hit and the light show, with partners, notes and lamps. Ceilings are loose:
// what counts is their sum in a round (dance.test.ts).
import type { Size } from './stage';
import { floor, prop, secondHero } from './stage';
import { each, once, row, run, type SheetFacts } from './types';

/** Gives every sheet its note, for people who open the atlas file. */
function noted<K extends string>(sheets: Record<K, SheetFacts>, notes: Record<K, string>): Record<K, SheetFacts> {
  const all = { ...sheets };
  for (const key in notes) all[key] = { ...sheets[key], fields: { note: notes[key] } };
  return all;
}

const stageBow = (name: string, rate: number, ceiling: Size, hidden: SheetFacts['hidden'] = {}) =>
  floor(ceiling, { ...once(name, 8, rate), half: 'all', hidden: { chest: [], handL: [], handR: [], ...hidden } });

// Step and clap (claps on 11 and 14), a full turn, a jump (in the air 26-29), the final pose (struck on 35).
const MOVES = row({ idle: 8, move1: 8, move2: 8, move3: 8, move4: 8 });
const ALIASES = { step: MOVES.move1, spin: MOVES.move2, jump: MOVES.move3, finale: MOVES.move4 };
const DANCING = {
  anims: { ...MOVES, bow: run(40, 45), ...ALIASES },
  fps: { idle: 10, move1: 12, move2: 14, move3: 14, move4: 12, bow: 10 },
};
const THEMES = ['winter', 'sea', 'night', 'space', 'city', 'forest', 'summer', 'home', 'circus'];

const HERO = {
  'sh-dance': floor([2048, 2048], {
    ...DANCING,
    half: 'layers',
    // The hit scales the hero by this frame, the light show by this number.
    fixed: [{ frame: 0, h: 395 }],
    hidden: { chest: run(18, 22), handR: run(21, 24), handL: [...run(17, 20), 24, ...run(41, 45)] },
  }),
  'sh-sing': floor([777, 781], { ...once('sing', 8, 10), hidden: { chest: [], handL: [], handR: [] } }),
  'sh-run': floor([864, 1189], {
    ...once('run', 8, 14),
    half: 'layers only',
    hidden: { chest: [], handL: [0, ...run(4, 7)], handR: [] },
  }),
  'sh-cel-heart': stageBow('heart', 10, [1000, 900]),
  'sh-cel-wave': stageBow('wave', 10, [1200, 1000]),
  'sh-cel-own': stageBow('own', 12, [1100, 900], { chest: [3, 4], handL: [3], handR: [4] }),
} satisfies Record<string, SheetFacts>;

export const DANCE = noted(HERO, {
  'sh-dance': 'Anchored under the feet. Claps on 11 and 14, in the air on 26 to 29, the final pose struck on 35.',
  'sh-sing': 'Loops. The plain microphone is in the picture; others are laid over it at handR.',
  'sh-run': 'One cycle to the right; mirror it for the left.',
  'sh-cel-heart': 'Gives the hall a heart, then holds the last frame.',
  'sh-cel-wave': 'Both arms sway over the head; loops.',
  'sh-cel-own': 'A swinging step, a turn in the air, an open palm; holds the last frame.',
});
export const DANCE_SECOND = secondHero(DANCE, { 'sh-dance': { ceiling: [2200, 2048], fixed: [{ frame: 0, h: 396 }] } });

/** The size of the hit's partner, compared with the light show's. */
export const REDUCED = 0.7;

const PARTNER = {
  'sh-partner': prop('', DANCING.anims, [1999, 1986], { fps: DANCING.fps, ppm: 178 }),
  'sh-partner-run': prop('', row({ run: 8 }), [858, 1182], { fps: { run: 14 }, ppm: 178 }),
  // The bow's frames are stubs that keep the numbering.
  'sh-hit-partner': prop('sh-hit', { ...MOVES, ...ALIASES }, [1980, 849], {
    fps: DANCING.fps,
    file: 'partner',
    ppm: 124.6,
    frames: 46,
  }),
} satisfies Record<string, SheetFacts>;

export const DANCE_PARTNER = noted(PARTNER, {
  'sh-partner': 'The frames of sh-dance, danced by the partner.',
  'sh-partner-run': 'One cycle to the right; mirror it for the left.',
  'sh-hit-partner': 'sh-partner at 0.7 of its size; frames 40 to 45 are stubs.',
});

/** Where the beam of each lamp head points: degrees on the screen, 90 straight down. */
export const LAMP_ANGLES = run(3, 15).map((tens) => tens * 10);

const THINGS = {
  'shh-notes': prop(
    'sh-hit',
    { gem: [0, 1, 2], miss: [3], hold: [4, 5, 6], receptor: [7, 9, 11], pressed: [8, 10, 12], arrow: [13, 14] },
    [650, 771],
  ),
  'shl-rig': prop('sh-light', row({ truss: 1, base: 1, head: 13 }), [311, 426], {
    mask: true,
    // The box that the game keeps a lamp in.
    ranges: { ax: [0, 48], ay: [0, 112] },
  }),
  'shl-ring': prop('sh-light', row({ ring: 1, ring_on: 1, ring_hit: 1 }), [339, 399], { mask: true }),
  'shl-pyro': prop('sh-light', row({ pyro: 12 }), [759, 963], { fps: { pyro: 13 } }),
  'shl-decor': prop('sh-light', row(each(THEMES, 1)), [595, 816]),
} satisfies Record<string, SheetFacts>;

export const DANCE_THINGS = noted(THINGS, {
  'shh-notes': 'By lane, 160 pixels across. The arrow points right; the second one is missed.',
  'shl-rig': 'Base and heads are anchored at the pivot; ang is the beam in degrees. The mask marks lens and stripe.',
  'shl-ring': 'A ring of radius 90 on the floor, anchored at its centre; dyed whole.',
  'shl-pyro': 'About 400 pixels high, anchored at the mouth of its pot; drawn additively.',
  'shl-decor': 'One picture a theme. City and circus join sideways; city, forest and home stand on their anchor.',
});
