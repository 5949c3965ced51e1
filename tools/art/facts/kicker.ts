// The hero from behind.
import { BEHIND, drawn, FOLDER, HOME } from './football';
import { run, type SheetFacts } from './types';

const kicker = (facts: Partial<SheetFacts> & Pick<SheetFacts, 'anims' | 'fps'>): SheetFacts => ({
  folder: FOLDER,
  mask: true,
  ppm: BEHIND,
  kit: HOME,
  layers: { boots: {}, socks: {}, laces: {}, band: {} },
  ...facts,
});
/** The captain's moves; both sheets name both rates. */
const MOVES = { knuckle: 20, outside: 20 };

export const KICKER = {
  // The hero from behind: standing, run-up, kick, turning round to celebrate.
  'fb-kicker-back-nonum': kicker({
    anims: { idle: run(0, 3), runup: run(4, 9), kick: run(10, 19), celebrate: run(20, 27) },
    fps: { idle: 5, runup: 14, kick: 20, celebrate: 12 },
    patterns: ['stripes'],
    num: [...drawn(24), 0, 0, 0, 0],
    // The games take the figure's height from the first frame; the turn begins with the same drawing.
    fixed: [0, 20].map((frame) => ({ frame, h: 373 })),
  }),
  // The slingshot pulled to 25, 50, 75 and 100 %; receiving the ball.
  'fb-kicker-back-2-nonum': kicker({
    anims: { aim: run(0, 3), trap: run(4, 9) },
    fps: { aim: 1, trap: 12 },
    num: drawn(10),
    fields: { of: 'fb-kicker-back-2' },
  }),
  // Volley: approach 0-2, contact 3. Header: rising 6-8, contact 9, landing 11.
  'fb-kicker-back-nonum-2': kicker({
    anims: { volley: run(0, 5), header: run(6, 11) },
    fps: { volley: 16, header: 14 },
    num: drawn(12),
  }),
  'fb-kicker-back-knuckle': kicker({ anims: { knuckle: run(0, 9) }, fps: MOVES, num: drawn(10) }),
  'fb-kicker-back-outside': kicker({ anims: { outside: run(0, 9) }, fps: MOVES, num: drawn(10) }),
} satisfies Record<string, SheetFacts>;
