// The balls.
import { FOLDER, HOME } from './football';
import { run, type SheetFacts } from './types';

/** A ball turns by 72 degrees in eight frames; then its pattern repeats. Drawn by its radius, never by metres. */
const ball = (more: Partial<SheetFacts> = {}): SheetFacts => ({
  folder: FOLDER,
  anims: { spin: run(0, 7) },
  fps: { spin: 24 },
  ranges: { w: [218, 220], h: [214, 216], ax: [109, 110], ay: [107, 108] },
  ...more,
});

export const BALLS = {
  'fb-ball': ball({ anims: { spin: run(0, 7), gold: run(8, 15) }, fps: { spin: 24, gold: 24 } }),
  'fb-ball-club': ball({ mask: true, kit: HOME, fields: { item: 'f-ball' } }),
  'fb-ball-neon': ball({ fields: { item: 'f-neon-ball' } }),
  'fb-ball-siyanie': ball({ fields: { item: 'f-siyanie-ball' } }),
} satisfies Record<string, SheetFacts>;
