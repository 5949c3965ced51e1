// The one state record of a duel.

import { type Rng, rng } from '../../../shared/rng';
import { clamp } from '../../../shared/values';
import type { Ctx, Round } from '../../kit/contract';
import type { Speaking } from '../../kit/say';
import type { Timed } from '../../kit/timers';
import { WAVES, type Wave } from './constants';
import { type Layout, layout } from './layout';
import { type Settings, settingsOf } from './settings';

export type Side = 'hero' | 'foe';
export type KickKind = 'drive' | 'lob' | 'shot' | 'low' | 'head' | 'bicycle' | 'scissors' | 'cannon';

/** A kick that is asked for; `auto` is the natural one: a header in the air, else a drive. */
export interface Kick {
  kind: KickKind | 'auto';
  /** A swipe's power and a cannon's charge, 0 to 1; a shot's angle in degrees. */
  pw?: number;
  charge?: number;
  ang?: number;
}

export interface Touch {
  who: Side;
  /** `nod`: off the head without meaning it; `dribble`: the push of the rival's feint. */
  kind: 'shot' | 'volley' | 'head' | 'nod' | 'bicycle' | 'scissors' | 'cannon' | 'body' | 'dribble';
  /** The player was in the air. */
  air: boolean;
  t: number;
}

export interface Player {
  /** The feet, their speed, and the speed that he wants to run at. */
  x: number;
  y: number;
  vx: number;
  vy: number;
  tv: number;
  /** 1 looks right: the hero. −1 looks left: the rival. Neither ever turns. */
  face: 1 | -1;
  kit: string;
  air: boolean;
  /** Distance run on the grass: it decides the frame of his run. */
  runD: number;
  /** Squash, 1 at rest. */
  sq: { sx: number; sy: number };
  /** Seconds for which the ball passes through him, and those of lost balance. */
  noBall: number;
  stun: number;
  /** The ball is inside him, on its way through. */
  through: boolean;
  /** Seconds since a kick began, −1 for none; its kind (null: a swing at nothing), and whether it was in the air. */
  kickT: number;
  kickKind: KickKind | null;
  kickAir: boolean;
  /** Seconds since a bicycle kick, a fall, a feint and a celebration began; −1 for none. */
  flipT: number;
  fallT: number;
  feintT: number;
  celT: number;
  /** The celebration's seconds on the grass, its id, and the way it moves. */
  celG: number;
  cel: string | null;
  celDir: number;
  /** The rival's wind-up: seconds since it began (−1 for none), its length and what will come of it. */
  windT: number;
  windDur: number;
  windKind: 'drive' | 'lob' | 'feint';
  /** A cannon is charged: the hero's from 0 to 1, the rival's in seconds. */
  charging: boolean;
  chargeT: number;
  /** Seconds for which a swipe backwards still becomes a bicycle kick. */
  bikeBuf: number;
  /** The rival means to head the ball with this jump. */
  jumpIntent: boolean;
}

export interface Ball {
  x: number;
  y: number;
  vx: number;
  vy: number;
  /** Radians. */
  rot: number;
  /** In play; otherwise it hangs still. */
  live: boolean;
  /** Seconds for which it still burns. */
  fire: number;
  /** Its last places as x, y pairs, the newest last. */
  trail: number[];
}

/** A rising text: where its middle began, half its width, its letters' size, how far it rises, its moment, its life. */
export interface Said {
  x: number;
  y: number;
  half: number;
  size: number;
  rise: number;
  t: number;
  life: number;
}

const newStats = () => ({
  /** Presses of the button, and runs begun to either side. */
  acts: 0,
  headers: 0,
  bicycles: 0,
  cannons: 0,
  /** Clearances off the line. */
  clears: 0,
  kicks: 0,
  steals: 0,
  blocks: 0,
  perfect: 0,
  bikeGoals: 0,
  headGoals: 0,
  cannonGoals: 0,
  /** The rival was knocked down by a cannon. */
  knocks: 0,
  /** Goals soon after an interception. */
  counters: 0,
  goals: 0,
  conceded: 0,
  /** Points that came from actions. */
  actPts: 0,
  scissors: 0,
  scissorGoals: 0,
  autoJumps: 0,
});
export type Stats = ReturnType<typeof newStats>;

export interface Match extends Timed, Speaking {
  ctx: Ctx;
  set: Settings;
  lay: Layout;
  /** The intro, the wait of a kick-off, play, the pause after a goal, the end. */
  st: 'pre' | 'kick' | 'play' | 'goal' | 'end';
  /** Play time. */
  tG: number;
  /** The wave's index, and the wave mixed with the rival's style and the mode. */
  waveI: number;
  L: Wave;
  /** The last ten seconds have begun. */
  finalOn: boolean;

  hero: Player;
  foe: Player;
  ball: Ball;
  lastTouch: Touch | null;
  /** Who has scored, and the seconds since: the net shakes. */
  goalFx: { side: Side; t: number } | null;

  score: number;
  stats: Stats;
  /** The rival has led at some moment. */
  trailed: boolean;
  /** A line for each goal. */
  log: string[];
  /** Play times of the last clearance, of the last ball against a crossbar, and of the last interception. */
  clearT: number;
  barT: number;
  stealT: number;

  /** The rising texts that are still read. */
  said: Said[];
  /** When the upper and the lower place of the big words are free. */
  words: [number, number];

  /** The finger on the run track, its x, and the run it asks for, −1 to 1. */
  stickId: number | null;
  stickX: number;
  stickV: number;
  /** The finger on the button: where and when (wall clock, ms) it came down, and what it has become. */
  act: { id: number; x0: number; y0: number; t0: number; mode: 'pending' | 'charge' | 'swipe' } | null;
  /** The button's size, 1 at rest. */
  btnSq: { k: number };
  /** A press that waits for the ball, with its seconds left. */
  kickBuf: { spec: Kick; t: number } | null;
  /** Seconds until the next assisted jump may come. */
  autoCd: number;
  /** The child has used the track, and has kicked: the hands stop teaching. */
  stickEver: boolean;
  everKick: boolean;

  /** The rival's mind. */
  ai: {
    /** Seconds to his next decision, and the x he runs to. */
    dT: number;
    tx: number;
    /** Seconds to a planned jump, −1 for none. */
    jumpAt: number;
    /** Seconds until he may shoot, charge a cannon and clear again. */
    shotCd: number;
    cannonT: number;
    clearCd: number;
  };
  /** The synthetic player's mind. */
  hb: {
    rnd: Rng;
    /** Seconds to its next decision, and the x it runs to. */
    dT: number;
    tx: number;
    /** Seconds until its right hand wants to act again, and until that hand is free. */
    rCd: number;
    busyR: number;
  };
}

/** A player's fields while none of his moves is running. */
export const AT_REST = {
  vx: 0,
  vy: 0,
  y: 0,
  air: false,
  celT: -1,
  windT: -1,
  kickT: -1,
  flipT: -1,
  fallT: -1,
  feintT: -1,
  charging: false,
  stun: 0,
  jumpIntent: false,
};

const mkP = (x: number, face: 1 | -1, kit: string): Player => ({
  ...AT_REST,
  x,
  face,
  kit,
  tv: 0,
  runD: 0,
  sq: { sx: 1, sy: 1 },
  noBall: 0,
  through: false,
  kickKind: null,
  kickAir: false,
  celG: 0,
  cel: null,
  celDir: 1,
  windDur: 1,
  windKind: 'drive',
  chargeT: 0,
  bikeBuf: 0,
});

/** Wave i as this rival plays it in this mode. */
export function mixWave({ RIVAL: { style }, MASTER, TRIAL }: Settings, i: number): Wave {
  const share = (value: number) => clamp(value, 0, 1);
  const L = { ...WAVES[i]! };
  L.aggr = share(L.aggr + style.aggr);
  L.jump = i ? share(L.jump + style.jump) : 0;
  L.spd += style.spd;
  L.back = share(L.back + style.back);
  if (MASTER) {
    L.spd += 0.2;
    L.react *= 0.7;
    L.jump = share(L.jump + (i ? 0.2 : 0.35));
    L.windup *= 0.75;
    L.power = Math.min(1.05, L.power + 0.12);
    L.err *= 0.55;
    for (const trait of ['feint', 'aggr', 'back'] as const) L[trait] = share(L[trait] + 0.12);
    L.cannon = [0, 7, 4.5][i]!;
  } else if (TRIAL) {
    L.spd += 0.05;
    L.react *= 0.9;
    L.windup *= 0.92;
  }
  return L;
}

export function newMatch(ctx: Ctx, round: Round): Match {
  const set = settingsOf(ctx, round);
  return {
    ctx,
    set,
    lay: layout(ctx.W, ctx.H),
    timers: [],
    sayT: -9,
    st: 'pre',
    tG: 0,
    waveI: 0,
    L: mixWave(set, 0),
    finalOn: false,
    hero: mkP(96, 1, set.HERO_KIT),
    foe: mkP(275, -1, set.FOE_KIT),
    ball: { x: 128, y: 70, vx: 0, vy: 0, rot: 0, live: false, fire: 0, trail: [] },
    lastTouch: null,
    goalFx: null,
    score: 0,
    stats: newStats(),
    trailed: false,
    log: [],
    clearT: -9,
    barT: -9,
    stealT: -9,
    said: [],
    words: [0, 0],
    stickId: null,
    stickX: 0,
    stickV: 0,
    act: null,
    btnSq: { k: 1 },
    kickBuf: null,
    autoCd: 0,
    stickEver: false,
    everKick: false,
    ai: { dT: 0, tx: 275, jumpAt: -1, shotCd: 1, cannonT: 3, clearCd: 0 },
    hb: { rnd: rng((round.seed || 1) ^ 0x2545f491), dT: 0, tx: 100, rCd: 0, busyR: 0 },
  };
}

/** Between the intro and the final whistle. */
export const running = ({ st }: Match): boolean => st !== 'pre' && st !== 'end';
