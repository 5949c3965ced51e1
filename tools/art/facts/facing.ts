// Facing the kick: walls, keepers, attackers and gloves of the free kick and the goalkeeper's game.
import { AWAY, figure, HOME, KEEPER, piecesOf } from './football';
import { each, run, type SheetFacts } from './types';

const STANCES = { cat: 6, rock: 6, trick: 6, jumper: 6 };
const STANCES_FPS = { cat: 8, rock: 5, trick: 6, jumper: 10 };
const AIMS = ['l-high', 'c-high', 'r-high', 'l-low', 'c-low', 'r-low'];
const WALL = { stand: 2, jump: 6 };
const WALL_FPS = { stand: 3, jump: 14 };
/** A man of the wall is 1.68 m tall, a keeper 1.92 m, an attacker 2.08 m. */
const WALL_MAN = { frame: 0, h: 232 };
const GOALIE = { frame: 0, h: 191 };
const ATTACKER = { frame: 6, h: 330 };
const GLOVES = ['ready', 'catch', 'punch', 'dive'];
const glove: { frame: number; w: number; h: number; ax: number; ay: number }[] = [
  { frame: 0, w: 574, h: 330, ax: 287, ay: 167 },
  { frame: 1, w: 318, h: 289, ax: 159, ay: 188 },
  { frame: 2, w: 438, h: 483, ax: 335, ay: 141 },
  { frame: 3, w: 342, h: 304, ax: 432, ay: 355 },
];

export const FACING = {
  // Free kicks: the wall, the keepers and their four characters, the hero from the front.
  'fb-wall': figure(AWAY, WALL, WALL_FPS, { stands: WALL_MAN }),
  'fb-wall-back': figure(AWAY, WALL, WALL_FPS, { ppm: 111.46, stands: WALL_MAN, fields: { ref: 'fb-wall' } }),
  'fb-defender': figure(AWAY, { block: 4 }, { block: 12 }, { patterns: ['checks'], stands: { frame: 0, h: 259 } }),
  'fb-keeper-back': figure(
    KEEPER,
    { idle: 6, 'dive-high': 10, 'dive-low': 10, catch: 4 },
    { idle: 8, 'dive-high': 20, 'dive-low': 20, catch: 12 },
    { ppm: 92.79, stands: GOALIE, fields: { ref: 'fb-keeper-front-s' } },
  ),
  'fb-keeper-back-2': figure(KEEPER, STANCES, STANCES_FPS, { ppm: 92.8, fields: { ref: 'fb-keeper-back' } }),
  'fb-keeper-front-s': figure(
    KEEPER,
    { idle: 6, step: 4, 'dive-high': 10, 'dive-low': 10, catch: 4 },
    { idle: 8, step: 12, 'dive-high': 20, 'dive-low': 20, catch: 12 },
    { stands: GOALIE, fields: { of: 'fb-keeper-front', k: 0.7805 } },
  ),
  'fb-keeper-front-s-2': figure(KEEPER, STANCES, STANCES_FPS, { ppm: 92.8, fields: { ref: 'fb-keeper-front-s' } }),
  'fb-kicker-front': figure(
    HOME,
    { idle: 4, runup: 6, kick: 10, celebrate: 8 },
    { idle: 5, runup: 14, kick: 20, celebrate: 12 },
    {
      ppm: 93.81,
      fields: { ref: 'fb-kicker-back-s' },
      ranges: { h: [1, 208] },
      layers: { boots: {}, socks: {}, laces: {}, band: piecesOf(28, run(0, 27)) },
    },
  ),

  // The goalkeeper's game: attackers with a tell for every corner, and the child's own gloves.
  'fb-striker': figure(AWAY, { run: 6, kick: 6, fake: 4 }, { run: 14, kick: 16, fake: 10 }, { stands: ATTACKER }),
  'fb-striker-aim': figure(
    AWAY,
    Object.fromEntries(AIMS.map((a) => [a, 3])),
    Object.fromEntries(AIMS.map((a) => [a, 8])),
    { ppm: 162.94, fields: { ref: 'fb-striker' } },
  ),
  'fb-striker-header': figure(AWAY, { header: 6 }, { header: 14 }, { ppm: 162.94, fields: { ref: 'fb-striker' } }),
  'fb-gloves': figure(KEEPER, each(GLOVES, 1), each(GLOVES, 1), { fixed: glove }),
  // Its mask marks the gloves; the cuffs take the mask of fb-gloves.
  'fb-gloves-w': figure(KEEPER, each(GLOVES, 1), each(GLOVES, 1), {
    maskFile: 'fb-gloves-mask2',
    fields: { of: 'fb-gloves' },
    fixed: glove,
  }),
} satisfies Record<string, SheetFacts>;
