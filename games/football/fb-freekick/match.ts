// The state of one round: plain records, built once and overwritten in place. Every operation takes it first.

import type { GameLine } from '../../../shared/lines';
import type { Ctx, Round } from '../../kit/contract';
import type { Timer } from '../../kit/timers';
import { BR, type Framing } from '../common/ground';
import { type Cam, newCam } from './camera';
import type { Plan, Vec, WallTest } from './plan';
import { type Settings, settingsOf } from './settings';
import { makeShots, type Shot } from './shots';
import type { Frame, GhostSnap, Snap } from './snapshot';

/**
 * Before the whistle; the camera glides in; the child aims; the ball flies; the goal is shown again; the kicker
 * celebrates; between two kicks; the round is over.
 */
type Phase = 'intro' | 'setup' | 'aim' | 'flight' | 'tv' | 'cel' | 'gap' | 'end';
export type Outcome = 'goal' | 'miss' | 'post' | 'save' | 'wall';

export interface Ball extends Vec {
  /** Metres a second, once the planned path is over. */
  vx: number;
  vy: number;
  vz: number;
  /** Rotation as drawn, in radians, and its rate. */
  rot: number;
  spin: number;
  /** Held by the goalkeeper. */
  att: boolean;
}

export interface Keeper {
  /** His place along the line, and his speed in the last step. */
  x: number;
  vx: number;
  /** He dives: progress 0 to 1, direction ±1, and height from 0 (low) to 1. */
  dive: boolean;
  kd: number;
  dir: number;
  high: number;
  /** The x he dives for, the x he dived from, and the seconds since. */
  tx: number;
  dx0: number;
  dt: number;
  /** His fall to the ground after the dive, 0 to 1. */
  fall: number;
  /**
   * How his dive will end, for the picture: 1 he parries, 2 he holds the ball, −1 it passes beyond his gloves, −2 under
   * or over him; 0 when there is nothing to tell.
   */
  fate: number;
  /** Idle motion, only drawn. */
  sway: number;
  hop: number;
  /** The side the kicker's stroke last pointed at; 0 before he has read one. */
  readDir: number;
}

/** One kick, from the boot to the next set-up. */
export interface Flight {
  pl: Plan;
  wt: WallTest;
  /** Flight time. */
  t: number;
  /** What came of it, null while the ball is on its planned path; and the flight time since. */
  out: Outcome | null;
  outT: number;
  /** The kick deserves slow motion, and that has begun. */
  drama: boolean;
  slow: boolean;
  /** The goalkeeper's reaction time. */
  react: number;
  /** Flight time of the hit on the net, −1 before. */
  netT: number;
  /** In off the woodwork; worth a celebration. */
  postIn: boolean;
  big: boolean;
  /** Every step so far, for the trail and the TV replay. */
  frames: Frame[];
}

/** What the drawing reads. */
export interface View extends Framing {
  /** Kicker's pose: up to 0.6 he runs up, from 1 he kicks. */
  kp: number;
  /** The wall: the share of its way still to slide, its crouch, the man hit (−1: none) and the seconds since. */
  ws: number;
  wq: number;
  wh: number;
  whT: number;
  /** The net's wave: amplitude and place. */
  na: number;
  nx: number;
  ny: number;
  /** Strength of the distance marks, the frame's flash, the ring's glow and the hint. */
  dist: number;
  pf: number;
  ring: number;
  hint: number;
  /** Seconds for which cameras still flash in the crowd. */
  cel: number;
  /** A ball went over the bar here, v metres too high, t seconds ago. */
  mark: { x: number; v: number; t: number } | null;
}

/** What the trials ask about. */
export interface Stats {
  shots: number;
  goals: number;
  /** Goals in a top corner, round the wall, by a dry leaf, off a post, just as the legend's, through the ring,
   *  by the captain's move. */
  corners: number;
  curls: number;
  dries: number;
  posts: number;
  originals: number;
  rings: number;
  moves: number;
  streakMax: number;
  wallHits: number;
  /** Kicks far beside the goal. */
  wides: number;
  finalGoal: boolean;
  finalCorner: boolean;
  finalRing: boolean;
  /** The farthest goal and the farthest in a top corner, in whole metres. */
  far: number;
  farCorner: number;
  /** How closely each try followed the legend, in percent. */
  ml: number[];
}

export interface Match {
  ctx: Ctx<Snap, GhostSnap>;
  round: Round;
  set: Settings;
  /** The round's five kicks, and the current one. */
  SH: Shot[];
  s: Shot;
  phase: Phase;
  /** Seconds in the phase. */
  pt: number;
  /** All steps of the round, the intro included: figures, boards and weather move by it. */
  clock: number;
  B: Ball;
  K: Keeper;
  /** Null until the ball is struck. */
  F: Flight | null;
  V: View;
  /** The goal shown again: its time, end and speed on the flight's clock, the camera's kind, and the frame shown. */
  TV: { t: number; t1: number; sp: number; kind: number; i: number };

  score: number;
  /** Goals in a row. */
  streak: number;
  st: Stats;
  /** Ids of the lines that the narrator says only once. */
  said: Set<GameLine>;
  /** Weight of the goal that waits to be marked for the poster's replay; 0 for none. */
  highlight: number;

  /** A finger is aiming; its path; seconds since the last one was lifted, and whether it kicked nothing, or
   *  into the wall. */
  touch: { on: boolean; path: readonly { x: number; y: number }[]; rel: number; vain: boolean };
  /** What the stroke so far would kick, and whether it points up enough to kick at all. */
  live: { pl: Plan; up: boolean } | null;
  /** Seconds for which the captain's badge still shows after his move. */
  mvT: number;
  /** How long the synthetic player waits before this kick; its stroke is meant as a plain one. */
  botWait: number;
  botPlain: boolean;
  /** The kicker's sheet is there: only then can he celebrate. */
  kickerReady: boolean;
  timers: Timer[];
  /** Cameras of events and of the picture, so that neither overwrites the other. */
  CAMB: Cam;
  CAM: Cam;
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
  att: false,
});

export const newKeeper = (s: Shot): Keeper => ({
  x: s.kx0,
  vx: 0,
  sway: 0,
  hop: 0,
  readDir: 0,
  dive: false,
  kd: 0,
  dir: 1,
  high: 0,
  tx: 0,
  dx0: s.kx0,
  dt: 0,
  fall: 0,
  fate: 0,
});

export const newView = (): View => ({
  cd: 0,
  cl: 0,
  ch: 0,
  zm: 1,
  zx: 0,
  zy: 0,
  kp: 0,
  ws: 0,
  wq: 0,
  wh: -1,
  whT: 0,
  na: 0,
  nx: 0,
  ny: 0,
  dist: 1,
  pf: 0,
  ring: 0,
  hint: 0,
  cel: 0,
  mark: null,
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
    pt: 0,
    clock: 0,
    B: newBall(s),
    K: newKeeper(s),
    F: null,
    V: newView(),
    TV: { t: 0, t1: 0, sp: 1, kind: 1, i: 0 },
    score: 0,
    streak: 0,
    st: {
      shots: 0,
      goals: 0,
      corners: 0,
      curls: 0,
      dries: 0,
      posts: 0,
      originals: 0,
      rings: 0,
      moves: 0,
      streakMax: 0,
      wallHits: 0,
      wides: 0,
      finalGoal: false,
      finalCorner: false,
      finalRing: false,
      far: 0,
      farCorner: 0,
      ml: [],
    },
    said: new Set(),
    highlight: 0,
    touch: { on: false, path: [], rel: 9, vain: false },
    live: null,
    mvT: 0,
    botWait: 0,
    botPlain: false,
    kickerReady: false,
    timers: [],
    CAMB: newCam(),
    CAM: newCam(),
  };
}

// ── Voice and notes ─────────────────────────────────────────────────────────

export const say = (m: Match, id: GameLine): void => void m.ctx.voice(id).catch(() => {});

/** Says a line unless this round has heard it; tells whether it did. */
export function sayOnce(m: Match, id: GameLine): boolean {
  if (m.said.has(id)) return false;
  m.said.add(id);
  say(m, id);
  return true;
}

/** A line for the developer, with the page's debug parameter. */
export function note(m: Match, what: object): void {
  if (!m.ctx.debug) return;
  const short = (key: string, v: unknown) => (typeof v === 'number' ? +v.toFixed(key === 'V' ? 1 : 2) : v);
  console.log(`FK ${JSON.stringify(what, short)}`);
}
