// The state of one round: plain records, built once and overwritten in place. Every operation takes it first.

import type { GameLine } from '../../../shared/lines';
import type { Ctx, Round } from '../../kit/contract';
import { saySpaced } from '../../kit/say';
import type { Timer } from '../../kit/timers';
import { BR, type Camera, type Framing, newCamera } from '../common/ground';
import type { Plan } from './flight';
import { type Settings, settingsOf } from './settings';
import { makeShots, type Shot } from './shots';
import type { GhostSnap, Snap } from './snapshot';
import { newWeather, type Weather } from './weather';

/** Before the whistle; the camera glides in; the child aims; the ball flies; the shot is decided; the round is over. */
type Phase = 'intro' | 'setup' | 'aim' | 'flight' | 'after' | 'end';

interface Ball {
  /** Metres from the goal's centre on the ground (y is up, z is negative before the goal), and metres a second. */
  x: number;
  y: number;
  z: number;
  vx: number;
  vy: number;
  vz: number;
  /** Rotation as drawn, in radians, and its rate. */
  rot: number;
  spin: number;
  /** Extra vertical acceleration until the first contact. */
  lift: number;
  /** Touched the bar, a post or the wall. */
  contact: boolean;
  /** Lies in the basket; hangs in the net. */
  basket: boolean;
  inNet: boolean;
  /** The backspin has pulled the ball back at a bounce: that happens once. */
  checked: boolean;
  bounces: number;
}

/** One kick, from the launch to the next set-up. */
interface Kick {
  /** Kicked with backspin; with the captain's cannon. */
  spin: boolean;
  cannon: boolean;
  /** What it has hit. */
  bar: boolean;
  post: boolean;
  joint: boolean;
  ring: boolean;
  basket: boolean;
  /** The ball comes back to the kicker; he has stopped it. */
  ret: boolean;
  trap: boolean;
  /** The shot is decided, and whether it succeeded. */
  resolved: boolean;
  ok: boolean;
  /** Crossed the goal line, and where. */
  crossed: boolean;
  cx: number;
  cy: number;
  /** Crossed wide or over: decided when it lands. */
  wait: boolean;
  /** Seconds of game time since the kick. The comfort speed slows the ball, but not this clock. */
  ft: number;
  /** Passed the wall, at which offset from its middle, or was stopped by it. */
  wallDone: boolean;
  wallLat: number;
  blocked: boolean;
  /** Known when the kicker stops the returned ball: the captain's celebration follows; any celebration follows. */
  cg: boolean;
  cel: boolean;
}

/** Tells how far a shot missed the frame. */
export interface Mark {
  x: number;
  y: number;
  /** Along the screen's axis: −1 up or left, 1 down or right. */
  dir: number;
  /** Metres. */
  v: number;
  /** Beside a post instead of along the bar. */
  lat: boolean;
  t: number;
}

/** What the drawing reads. Replay snapshots carry these under the same short names. */
export interface View extends Framing {
  /** Kicker's pose: up to 0.99 he draws back, from 1 he kicks. */
  kp: number;
  /** The bar trembles: amplitude and time. */
  bvA: number;
  bvT: number;
  /** The frame flashes. */
  pf: number;
  /** Seconds since the plate was hit and began to turn; 0 at rest. */
  plT: number;
  /** A ring glows, and which. */
  ringT: number;
  ringI: number;
  /** The basket glows. */
  bkT: number;
  /** Opacity of the distance on the grass, and of the hint to pull. */
  dist: number;
  hint: number;
  /** The mannequin hit, and since when. */
  wI: number;
  wT: number;
  mark: Mark | null;
  /** The net bulges: amplitude, time and place. */
  na: number;
  nT: number;
  nx: number;
  ny: number;
  /** The slow motion of this shot has begun. */
  slow: boolean;
  /** Time since the ball was trapped, and of the celebration; −1 for none. */
  trT: number;
  celT: number;
  /** Celebration shown. */
  cid: string | null;
}

/** The finger's pull: offset in pixels, power, and the x aimed at on the goal line. */
export interface Pull {
  dx: number;
  dy: number;
  p: number;
  aim: number;
}

/** What the trials ask about. */
export interface Stats {
  /** Bar hits, those with backspin, and with the cannon. */
  dz: number;
  spinDz: number;
  cannon: number;
  ret: number;
  joints: number;
  jointL: boolean;
  jointR: boolean;
  baskets: number;
  /** Longest distances in whole metres. */
  bkFar: number;
  farDz: number;
  maxStreak: number;
}

export interface Match {
  ctx: Ctx<Snap, GhostSnap>;
  round: Round;
  set: Settings;
  /** The round's six shots. */
  SH: Shot[];
  /** The current shot. */
  s: Shot;
  phase: Phase;
  /** Seconds in the phase, and of aiming. */
  phT: number;
  aimT: number;
  /** All steps of the round, the intro included: targets, boards and figures move by it. */
  clock: number;
  /** The ball; the kick and its planned flight, null until the ball is struck. */
  B: Ball;
  S: Kick | null;
  plan: Plan | null;
  V: View;
  /** The ball's last positions, oldest first, three numbers each, and the game time since the last began. */
  trail: number[];
  trailT: number;

  score: number;
  /** Bar hits in a row, and in all. */
  streak: number;
  dings: number;
  /** Farthest bar hit in whole metres. */
  farBar: number;
  /** Misses over the bar in a row. */
  overs: number;
  /** The last shot hit the bar, and did so with the cannon: the kicker celebrates. */
  lastDz: boolean;
  lastCap: boolean;
  ST: Stats;
  /** Clock of the last banner and of the narrator's last line. */
  banT: number;
  sayT: number;

  /** A finger is down; its present pull; its power at the last tick, in eighths. */
  pull: { on: boolean; live: Pull | null; lastTick: number };
  /** The last finger kicked nothing, because it pulled up, say: the hint to pull comes at once. */
  vain: boolean;
  /** The live pull is inside the power window. */
  inZone: boolean;
  /** Power of the last kick. `missP` is the same power if that kick missed, else −1. */
  lastP: number;
  missP: number;
  /** How long the synthetic player waits before this shot. */
  botWait: number;
  /** What happens after so many seconds of play. */
  timers: Timer[];
  weather: Weather;

  /** Framing of the screen: focal length, horizon, and the pull of power 1 in pixels. */
  FOC: number;
  YH: number;
  PL: number;
  /** Cameras of events, of the live frame and of replays, so that none overwrites another. */
  CAMB: Camera;
  CAM: Camera;
  RCAM: Camera;
}

export const newBall = (s: Shot): Ball => ({
  x: s.x0,
  y: BR,
  z: s.z0,
  vx: 0,
  vy: 0,
  vz: 0,
  rot: 0,
  spin: 0,
  lift: 0,
  contact: false,
  basket: false,
  inNet: false,
  checked: false,
  bounces: 0,
});

export const newKick = (): Kick => ({
  spin: false,
  cannon: false,
  bar: false,
  post: false,
  joint: false,
  ring: false,
  basket: false,
  ret: false,
  trap: false,
  resolved: false,
  ok: false,
  crossed: false,
  cx: 0,
  cy: 0,
  wait: false,
  ft: 0,
  wallDone: false,
  wallLat: 0,
  blocked: false,
  cg: false,
  cel: false,
});

export function newMatch(ctx: Ctx<Snap, GhostSnap>, round: Round): Match {
  const set = settingsOf(ctx, round);
  const SH = makeShots(set, ctx.rng);
  const s = SH[0]!;
  return {
    ctx,
    round,
    set,
    SH,
    s,
    phase: 'intro',
    phT: 0,
    aimT: 0,
    clock: 0,
    B: newBall(s),
    S: null,
    plan: null,
    V: {
      cd: 0,
      cl: 0,
      ch: 0,
      zm: 1,
      zx: 0,
      zy: 0,
      kp: 0,
      bvA: 0,
      bvT: 0,
      pf: 0,
      plT: 0,
      ringT: 0,
      ringI: -1,
      bkT: 0,
      dist: 1,
      hint: 0,
      wI: -1,
      wT: 0,
      mark: null,
      na: 0,
      nT: 0,
      nx: 0,
      ny: 0,
      slow: false,
      trT: -1,
      celT: -1,
      cid: null,
    },
    trail: [],
    trailT: 0,
    score: 0,
    streak: 0,
    dings: 0,
    farBar: 0,
    overs: 0,
    lastDz: false,
    lastCap: false,
    ST: {
      dz: 0,
      spinDz: 0,
      cannon: 0,
      ret: 0,
      joints: 0,
      jointL: false,
      jointR: false,
      baskets: 0,
      bkFar: 0,
      farDz: 0,
      maxStreak: 0,
    },
    banT: -9,
    sayT: -9,
    pull: { on: false, live: null, lastTick: 0 },
    vain: false,
    inZone: false,
    lastP: 0,
    missP: -1,
    botWait: 2,
    timers: [],
    weather: newWeather(set),
    FOC: 1,
    YH: 0,
    PL: 1,
    CAMB: newCamera(),
    CAM: newCamera(),
    RCAM: newCamera(),
  };
}

// ── Time and voice ──────────────────────────────────────────────────────────

const SAY_EVERY = 2.5;

/** A line of the narrator, unless one has just begun. */
export const say = (m: Match, id: GameLine): void => void saySpaced(m, id, m.clock, SAY_EVERY);

/** Lines for the developer, with the page's debug parameter. */
export function note(m: Match, mark: string, ...what: unknown[]): void {
  if (m.ctx.debug) console.log(`${mark} ${what.map((one) => JSON.stringify(one)).join(' ')}`);
}
