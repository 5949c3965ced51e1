// Facing the kick: wall and keeper from both sides, the hero from the front, the attacker and the defender.
import type { View } from '../engine/easel';
import type { Pose } from '../engine/skeleton';
import { FACING } from '../facts/facing';
import type { Figure } from '../figure/figure';
import { FOOTBALL_ITEMS } from '../figure/football-items';
import { defender, goalie, striker, wallMan } from '../figure/opponents';
import { boy } from '../figure/people';
import type { FigureShot } from '../figure/shot';
import { cheer } from '../poses/cheer';
import { block, jump, stand } from '../poses/defence';
import * as keeper from '../poses/goalie';
import * as kicker from '../poses/kicker';
import * as attack from '../poses/striker';
import { crestOn, figureSheet, type Recipe, type Script } from '../press/recipe';

/** The scales give each figure the height in pixels that the games count on. */
export const WALL: View = { yaw: 0, pitch: 8, scale: 154, w: 180, h: 350, ax: 90, ay: 330 };
const KEEPER: View = { yaw: 0, pitch: 8, scale: 133, w: 580, h: 320, ax: 440, ay: 280 };
const DEFENDER: View = { yaw: 0, pitch: 8, scale: 186, w: 340, h: 370, ax: 170, ay: 345 };
const STRIKER: View = { yaw: 0, pitch: 5, scale: 211, w: 580, h: 500, ax: 290, ay: 470 };
/** The camera behind the goal stands a little to one side. */
const HERO: View = { yaw: -14, pitch: 8, scale: 129, w: 260, h: 300, ax: 130, ay: 270 };

export const fromBehind = (view: View): View => ({ ...view, yaw: 180, ax: view.w - view.ax });

/** The drawings of these moves one after another; hair and hems trail within a move. */
export const moves = (fig: Figure, view: View, ...all: Pose[][]): FigureShot[] =>
  all.flatMap((keys) => keys.map((_, at) => ({ fig, clip: { keys, loop: false }, at, view })));

const stances = [keeper.cat, keeper.rock, keeper.trick, keeper.jumper];
const saves = [keeper.diveHigh, keeper.diveLow, keeper.hold];

const attackers = [
  figureSheet(FACING, 'fb-striker', {
    // His kick is no run of drawings: the game picks them one by one.
    shots: moves(striker, STRIKER, attack.run, ...attack.kick.map((one) => [one]), attack.fake),
  }),
  figureSheet(FACING, 'fb-striker-aim', { shots: moves(striker, STRIKER, ...attack.tells) }),
  figureSheet(FACING, 'fb-striker-header', { shots: moves(striker, STRIKER, attack.header) }),
];

export const sheets: Recipe[] = [
  figureSheet(FACING, 'fb-wall', { shots: moves(wallMan, WALL, stand, jump) }),
  figureSheet(FACING, 'fb-wall-back', { shots: moves(wallMan, fromBehind(WALL), stand, jump) }),
  figureSheet(FACING, 'fb-keeper-front-s', { shots: moves(goalie, KEEPER, keeper.idle, keeper.step, ...saves) }),
  figureSheet(FACING, 'fb-keeper-front-s-2', { shots: moves(goalie, KEEPER, ...stances) }),
  figureSheet(FACING, 'fb-keeper-back', { shots: moves(goalie, fromBehind(KEEPER), keeper.idle, ...saves) }),
  figureSheet(FACING, 'fb-keeper-back-2', { shots: moves(goalie, fromBehind(KEEPER), ...stances) }),
  figureSheet(FACING, 'fb-defender', { shots: moves(defender, DEFENDER, block) }),
  ...attackers,
  figureSheet(FACING, 'fb-kicker-front', {
    shots: moves(boy, HERO, kicker.idle, kicker.runup, kicker.kick, cheer),
    layers: FOOTBALL_ITEMS,
  }),
];

export const scripts: Script[] = [
  {
    file: 'football/fb-striker-emb.js',
    sheets: attackers.map((sheet) => ({ ...sheet, lists: { emblem: crestOn('emblem') } })),
    tables: (entries) => ({
      FB_EMB: { emb_px: 17.9, ...Object.fromEntries(attackers.map(({ key }, i) => [key, entries[i].emblem])) },
    }),
  },
];
