// The one state record of a round. The attack lives in metres and attack time (game time × comfort speed),
// the gloves in screen pixels and game time.

import type { GameLine } from '../../../shared/lines';
import type { Bot, Ctx, LoopHandle, Point, Rect, Round } from '../../kit/contract';
import { saySpaced } from '../../kit/say';
import type { Timer } from '../../kit/timers';
import { BR } from '../common/ground';
import { boundsOf, type Layout, layout } from './layout';
import { type Look, lookOf, type Rules, rulesOf } from './settings';
import type { Character, Wave } from './waves';

/** What a pose says: the side (−1 left, 0 centre, +1 right, as the child sees it) and the height. */
export interface Aim {
  lat: number;
  hi: boolean;
}

export interface Cross {
  /** The flank, and where the ball lies on it. */
  side: number;
  x0: number;
  z0: number;
  /** Where the head meets the ball. */
  px: number;
  py: number;
  pz: number;
  /** Flight time, and the arc's extra height. */
  Tc: number;
  h: number;
  /** The winger, once he has come on. */
  wg: Player | null;
}

export interface Shot extends Aim {
  /** Index of its wave. */
  w: number;
  /** The target in the goal plane. */
  tx: number;
  ty: number;
  /** Seconds of the flight, and of the true pose before it. */
  T: number;
  tell: number;
  /** Slots in the team; −1 for no pass. */
  shooter: number;
  passer: number;
  /** Curl: the sideways bow at half the flight. */
  c: number;
  /** A ricochet: the new target, and the share of the flight at which the ball meets the defender. */
  ric: { x2: number; y2: number; u: number } | null;
  /** The pose shown first. */
  fake: Aim | null;
  cross: Cross | null;
  boss: boolean;
  ch: Character['id'] | null;
}

/** A shot being played. A header and a rebound write their own aim over the planned one. */
export interface LiveShot extends Shot {
  /** Who shoots, and where the ball lies for it. */
  p: Player;
  x0: number;
  z0: number;
  /** The shot was saved once; its loose ball will be shot again; this is that second shot; this is a header. */
  saved1: boolean;
  pendingReb: boolean;
  reb: boolean;
  header: boolean;
  /** A finger has moved the gloves since it began. */
  met: boolean;
}

/** What the picture needs of a player. Shares run from 0 to 1. */
export interface Figure {
  x: number;
  z: number;
  alpha: number;
  /** 0 striker, 1 defender. */
  role: 0 | 1;
  boss: boolean;
  /** His character's index or −1, and the fade of its badge. */
  ch: number;
  bd: number;
  /** Phases of running (−1 while he stands) and of breathing. */
  run: number;
  bob: number;
  /** The pose: its side, +1 high or −1 low, its strength, and how far the wind-up is. */
  lean: number;
  back: number;
  tell: number;
  tk: number;
  /** Kick, follow-through, jump, header, the defender's block. */
  kick: number;
  fol: number;
  jmp: number;
  hk: number;
  blk: number;
  /** The ring under him who has scored. */
  hl: number;
}

export interface Player extends Figure {
  /** His home spot, where he walks to, and where his run-up starts. */
  hx: number;
  hz: number;
  tx: number;
  tz: number;
  rx: number;
  rz: number;
  /** Place in the wave's team; −1 for the winger and the defender. */
  slot: number;
  /** He is leaving; the attack moves him itself; he hurries. */
  out: boolean;
  ctl: boolean;
  fast: boolean;
  /** Seconds since his kick began. */
  kickT: number | null;
}

export type BallMode = 'none' | 'feet' | 'pass' | 'flight' | 'cross' | 'hang' | 'held' | 'loose' | 'away' | 'net';

export interface Spot {
  x: number;
  y: number;
  z: number;
}

export interface Ball extends Spot {
  mode: BallMode;
  /** Its turn in radians. */
  rot: number;
  /** The present motion (a pass, a flight, a loose ball, into the net): its ends and its progress. */
  from: Spot;
  to: Spot;
  u: number;
  /** A flight: its time, curl and extra height; the defender has deflected it. */
  T: number;
  c: number;
  arc: number;
  ricDone: boolean;
  /** Metres per second while it flies away. */
  vx: number;
  vy: number;
  vz: number;
  /** The last screen points as x, y pairs, oldest first. */
  tr: number[];
  /** 0 plain, 1 the gold round's, 2 the boss's. */
  hot: number;
}

export const GLOVE_STATES = ['ready', 'dive', 'down', 'hold', 'claim', 'rush'] as const;

export interface Gloves extends Point {
  /** Smoothed speed. */
  vx: number;
  vy: number;
  /** Their state, and the seconds spent in it. */
  st: (typeof GLOVE_STATES)[number];
  t: number;
  /** Direction of the last dive. */
  ux: number;
  uy: number;
  /** Start and end of a dive, claim or rush; the height they sink to after a dive. */
  x0: number;
  y0: number;
  x1: number;
  y1: number;
  land: number;
  /** The claim under way will hold the ball. */
  clean: boolean;
  /** How far they are spread; seconds left of a punch and its direction; seconds left of a celebration and its kind. */
  open: number;
  punch: number;
  pdx: number;
  cel: number;
  ct: number;
  /** The engine's squash. */
  sx: number;
  sy: number;
}

const newStats = () => ({
  score: 0,
  /** Shots that a finger moved the gloves for. */
  met: 0,
  saves: 0,
  goals: 0,
  /** Held shots and cleanly claimed crosses. */
  catches: 0,
  /** Saves in a dive, and those of them in a top corner. */
  dives: 0,
  tops: 0,
  /** Deflections, and those of them that were saved. */
  ricShots: 0,
  rics: 0,
  /** Saved rebounds; saved boss shots. */
  doubles: 0,
  cannons: 0,
  claims: 0,
  intercepts: 0,
  /** Saves running: now, and at best. */
  streak: 0,
  maxStreak: 0,
});
export type Stats = ReturnType<typeof newStats>;

export type AttackState =
  | 'intro'
  | 'wave'
  | 'pass'
  | 'setup'
  | 'runup'
  | 'fake'
  | 'stop'
  | 'tell'
  | 'flight'
  | 'post'
  | 'rerun'
  | 'xsetup'
  | 'cross'
  | 'claim'
  | 'rush'
  | 'end';

export type BotEvent = 'reset' | 'fake' | 'tell' | 'flight' | 'ric' | 'cross';

/** The way of a ball that went in, from the ground where it was struck; `k` runs from 0 to 1 while it shows. */
export interface TellHint {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
  k: number;
}

export interface Match {
  ctx: Ctx;
  round: Round;
  rules: Rules;
  look: Look;
  L: Layout;
  /** Game time. */
  t: number;
  started: boolean;
  ended: boolean;
  timers: Timer[];
  /** Game time of the narrator's last line. */
  sayT: number;
  stats: Stats;

  /** Every shot of the round, the index of the present one, and that one as it is played. */
  queue: Shot[];
  qi: number;
  cur: LiveShot | null;
  curWave: number;
  /** For each wave the character of each slot. */
  cast: number[][];
  /** The attack's state, the time spent in it and its planned length. */
  st: AttackState;
  stT: number;
  stDur: number;
  players: Player[];
  defender: Player | null;
  ball: Ball;
  /** The held ball after it was kicked out: its progress, and the x it drifts to. */
  ball2: (Spot & { u: number; x1: number }) | null;

  gl: Gloves;
  /** Where the finger wants the gloves, and how far it can take them. The drag recogniser holds both records. */
  T: Point;
  bounds: Rect;
  /** Taps in a row: they move nothing, and a child who goes on tapping is shown how to drag. */
  taps: number;

  /** The scene's offset, and a nudge that dies away. */
  cam: Point & { nx: number; ny: number };
  /** The net's ripple and its age. */
  netFx: (Point & { t: number }) | null;
  tellRep: TellHint | null;
  /** The card of a new wave: how many players come, the card's age, and the players' characters. */
  waveCard: { n: number; t: number; ch: number[] } | null;
  /** Cameras in the stands: each waits `d` seconds and shows for `l`. */
  flashes: (Point & { d: number; l: number })[];
  /** The boss's tension, 0 to 1; seconds to the next heartbeat and to the next sparks; the streak counter's pulse. */
  vig: number;
  beatT: number;
  fxT: number;
  streakPop: number;
  crowd: LoopHandle;

  /** The synthetic player: events raised and handled, the last one, whether he has read the pose, and his plan. */
  BOT: { ev: number; seen: number; type: BotEvent; read: boolean; q: { at: number; act: (b: Bot) => void }[] };
}

/** The crowd's volume, by the club's tier. */
const CROWD = [0.3, 0.4, 0.55, 0.65, 0.75];

export function newMatch(ctx: Ctx, round: Round): Match {
  const L = layout(ctx.W, ctx.H);
  const ready = { x: L.cx, y: L.readyY };
  const spot = () => ({ x: 0, y: BR, z: 0 });
  return {
    ctx,
    round,
    rules: rulesOf(round),
    look: lookOf(ctx, round),
    L,
    t: 0,
    started: false,
    ended: false,
    timers: [],
    sayT: -9,
    stats: newStats(),
    queue: [],
    qi: 0,
    cur: null,
    curWave: -1,
    cast: [],
    st: 'intro',
    stT: 0,
    stDur: 0,
    players: [],
    defender: null,
    ball2: null,
    ball: {
      ...spot(),
      mode: 'none',
      rot: 0,
      from: spot(),
      to: spot(),
      u: 0,
      T: 1,
      c: 0,
      arc: 0,
      ricDone: false,
      vx: 0,
      vy: 0,
      vz: 0,
      tr: [],
      hot: 0,
    },
    gl: {
      ...ready,
      vx: 0,
      vy: 0,
      st: 'ready',
      t: 0,
      ux: 1,
      uy: 0,
      x0: 0,
      y0: 0,
      x1: 0,
      y1: 0,
      land: 0,
      clean: false,
      open: 0,
      punch: 0,
      pdx: 0,
      cel: 0,
      ct: 0,
      sx: 1,
      sy: 1,
    },
    T: ready,
    bounds: boundsOf(L),
    taps: 0,
    cam: { x: 0, y: 0, nx: 0, ny: 0 },
    netFx: null,
    tellRep: null,
    waveCard: null,
    flashes: [],
    vig: 0,
    beatT: 0,
    fxT: 0,
    streakPop: 0,
    crowd: ctx.audio.loop('crowd', CROWD[(round.club?.tier ?? 3) - 1] ?? 0.55),
    BOT: { ev: 0, seen: 0, type: 'reset', read: false, q: [] },
  };
}

export const waveOf = (m: Match, shot: Shot): Wave => m.rules.CFG.waves[shot.w]!;

/** A state without a length ends by an event. */
export function enter(m: Match, state: AttackState, dur = Infinity): void {
  m.st = state;
  m.stT = 0;
  m.stDur = dur;
}

export const say = (m: Match, id: GameLine): void => void saySpaced(m, id, m.t, 2.5);

export function botEvent({ BOT }: Match, type: BotEvent): void {
  BOT.ev++;
  BOT.type = type;
}
