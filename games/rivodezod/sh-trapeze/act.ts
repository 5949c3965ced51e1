// The state of one round: plain records, built once and changed in place. Every operation takes it first.

import type { Rng } from '../../../shared/rng';
import type { Ctx, Point, Round } from '../../kit/contract';
import type { Timer } from '../../kit/timers';
import { K } from './constants';
import { type Figures, newFigures } from './figures';
import { type Settings, settingsOf } from './settings';
import type { GhostSnap, Snap } from './snapshot';

/** Where the hero hangs, or will: a trapeze, or a catcher who hangs by his knees. */
export interface Rig {
  id: number;
  /** The pivot. */
  x: number;
  y: number;
  type: 'bar' | 'catcher';
  /** Its own swing: amplitude, rate and phase. */
  amp: number;
  w: number;
  ph: number;
  /** Reach of a catch, before the help. */
  R: number;
  /** The last catcher, whose catch ends the round. */
  final: boolean;
  /** It swings by itself; the hero holds it; the hero let it go. */
  mode: 'own' | 'hero' | 'free';
  /** Angle from the vertical. */
  th: number;
  /** Angular speed while free. */
  om: number;
  /** Light on the bar, fading from 1. */
  glow: number;
}

/** The hop from the net back to the platform. */
interface Hop {
  /** Seconds of the hop. It begins below 0: until 0 the hero lies in the net. */
  t: number;
  dur: number;
  x0: number;
  y0: number;
  x1: number;
  y1: number;
  /** A harder fall throws him higher. */
  k: number;
}

interface Hero {
  st: 'stand' | 'swing' | 'fly' | 'fall' | 'bounce';
  /** Angle and angular speed of the held rig. */
  th: number;
  om: number;
  /** Centre of mass. */
  x: number;
  y: number;
  /** The flight: where and how fast it began, and flight seconds since. */
  x0: number;
  y0: number;
  vx: number;
  vy: number;
  tf: number;
  /** Tilt of the body in flight; somersaults turned and asked for, as angles; taps of this flight. */
  a: number;
  rot: number;
  rotT: number;
  flipsQ: number;
  /** The body's angle as drawn. */
  da: number;
  /** Pose: legs forward (1) or back, tucked, arms up. */
  legA: number;
  tuck: number;
  arms: number;
  /** How far the wind of the motion blows the ears back. */
  ears: number;
  /** The glow of a push. */
  glow: number;
  /** Squash and stretch. */
  sx: number;
  sy: number;
  bounce: Hop | null;
  /** The hands have slipped off the bar in this flight. */
  slip: boolean;
}

/** What the trials ask about; the last is the second record. */
export interface Stats {
  catches: number;
  /** The longest row of catches without a fall. */
  chain: number;
  /** Somersaults of all caught flights. */
  flips: number;
  /** Catches by catchers. */
  catchers: number;
  falls: number;
  clean: number;
  /** Catches after two and after three somersaults; after two by a catcher. */
  dbl: number;
  triple: number;
  catcherDbl: number;
  /** The longest row of clean pumps. */
  pump: number;
  score: number;
  rec2: number;
}

/** One moment of letting go, and how near the hands would come. */
export interface FlightTest {
  hit: boolean;
  d: number;
  /** Flight seconds until the hands are nearest. */
  tca: number;
  R: number;
}
export interface Sample extends FlightTest {
  /** The swing at that moment, and physics seconds until then. */
  th: number;
  om: number;
  t: number;
  /** Which forward swing it lies in. */
  seg: number;
}

/** What the synthetic player means to do in the air. */
export interface BotPlan {
  flips: number;
  tca: number;
  done: number;
  /** One somersault too many. */
  over: number;
}

/** A sparkle of a worn set. */
interface Glint {
  /** Which kind of sparkle. */
  k: string;
  x: number;
  y: number;
  vx: number;
  vy: number;
  r: number;
  life: number;
  max: number;
}

export interface Act {
  ctx: Ctx<Snap, GhostSnap>;
  round: Round;
  set: Settings;
  /** Screen pixels of a scene unit at zoom 1. */
  S0: number;

  /** Play has begun; the round is over. */
  live: boolean;
  ended: boolean;
  /** Physics seconds since the last reset; steps of the world; game seconds since the last press. */
  clock: number;
  tick: number;
  idleT: number;
  /** The intro's own swing: the child watches it before playing. */
  demo: { t: number; started: boolean; reset: boolean; hold: boolean; rel: number; flipped: boolean; tca: number };

  score: number;
  /** Catches since the last fall, and the longest such row. */
  chain: number;
  maxChain: number;
  catches: number;
  falls: number;
  /** Falls since the last catch. */
  missRun: number;
  /** Catches by catchers; clean catches: in all, in a row, and the longest row. */
  catcherN: number;
  cleanN: number;
  cleanRun: number;
  maxClean: number;
  /** Catches after two and after three somersaults; the same by a catcher. */
  dblN: number;
  tripleN: number;
  catcherDbl: number;
  /** A triple somersault was caught; by a catcher. */
  tripleDone: boolean;
  tripleC: boolean;
  /** Somersaults of all caught flights. */
  flipsTotal: number;
  /** Clean pumps in a row. */
  pumpRun: number;
  maxPump: number;
  /** Presses that pushed nothing, since the last clean pump or catch. */
  vain: number;

  /** Game second of the narrator's last line, and what is said only once. */
  voiceT: number;
  saidNoNet: boolean;
  saidCatcher: boolean;
  /** The last catcher was announced; he caught the hero. */
  finalShown: boolean;
  finalDone: boolean;
  /** Part of the round, from 0: still bars, swinging bars, catchers. */
  wave: number;
  /** Game second at which the round ends after the last catch, −1 before. */
  finishAt: number;
  /** Game second of the last catch. */
  lastCatchT: number;

  /** The rig left behind, the one held now or last, and the next to be caught; in `rigs` those that exist, in order. */
  prev: Rig | null;
  cur: Rig;
  tgt: Rig | null;
  rigs: Rig[];
  /** The next rig's id. */
  rigN: number;

  hero: Hero;
  /** The present press: it came early enough; physics seconds held on the way back. */
  pump: { good: boolean; brake: number } | null;
  /** Where the camera looks, and its zoom. */
  cam: { x: number; z: number };
  /** Seconds since the hero last came to a bar or to the platform. */
  camRamp: number;
  /** The net's dent: depth, its speed, and where. */
  net: { sag: number; v: number; x: number };
  /** The platform and its opacity. */
  plat: { x: number; y: number; a: number };

  /** Finger → the session in which it came down. Each catch or landing begins a new one: older fingers don't count. */
  fingers: Map<number, number>;
  session: number;
  /** Each takes one of the round's listeners away. */
  unsub: (() => void)[];
  zone: {
    /** Stretches of the coming forward swing in which letting go ends in a catch; the clock when they were found. */
    runs: Sample[][];
    at: number;
    /** How far the swing reaches now. */
    A: number;
    /** The hero is in such a stretch; when he last came into one. */
    now: boolean;
    cueT: number;
  };
  /** Of this flight: its slow motion is used up; the hands' nearest distance. */
  fx: { slowed: boolean; dmin: number };
  /** The last points of the flight. */
  trail: Point[];
  /** The chain's badge swells at a catch. */
  badge: { k: number };

  /** Seconds left of a bow, and when it began; seconds left of the crowd's cheering and of its wave of light. */
  cel: number;
  celStart: number;
  crowdUp: number;
  crowdWave: number;

  botPlan: BotPlan | null;
  /** Real time before which the synthetic player rests, and how fast game time runs against real time. */
  botFreeze: number;
  botClock: { r: number; g: number; k: number };
  /** Randomness of the synthetic player and of the sparkles: each its own, so that a seed repeats the round. */
  brng: Rng;
  fxr: Rng;
  /** The sparkles in the air. */
  TP: Glint[];
  /** What happens after so many game seconds. */
  timers: Timer[];

  fig: Figures;
  /** Measured on the pictures: scene units per pixel of the hero's sheet; the length from the hands to the soles. */
  SPS: number;
  FEET: number;
}

export const newHero = (): Hero => ({
  st: 'stand',
  th: -K.START,
  om: 0,
  x: 0,
  y: 0,
  x0: 0,
  y0: 0,
  vx: 0,
  vy: 0,
  tf: 0,
  a: 0,
  rot: 0,
  rotT: 0,
  flipsQ: 0,
  da: 0,
  legA: 0,
  tuck: 0,
  arms: 1,
  ears: 0,
  glow: 0,
  sx: 1,
  sy: 1,
  bounce: null,
  slip: false,
});

export function makeRig(id: number, x: number, o: Partial<Rig> = {}): Rig {
  return {
    id,
    x,
    y: K.PY,
    type: 'bar',
    amp: 0,
    w: K.W0,
    ph: 0,
    R: K.R0,
    final: false,
    mode: 'own',
    th: 0,
    om: 0,
    glow: 0,
    ...o,
  };
}

export function newAct(ctx: Ctx<Snap, GhostSnap>, round: Round): Act {
  const own = (salt: number) => ctx.util.rng((round.seed ^ salt) >>> 0);
  return {
    ctx,
    round,
    set: settingsOf(ctx, round),
    S0: ctx.H / 800,
    live: false,
    ended: false,
    clock: 0,
    tick: 0,
    idleT: 0,
    demo: { t: 0, started: false, reset: false, hold: false, rel: -1, flipped: false, tca: 0 },
    score: 0,
    chain: 0,
    maxChain: 0,
    catches: 0,
    falls: 0,
    missRun: 0,
    catcherN: 0,
    cleanN: 0,
    cleanRun: 0,
    maxClean: 0,
    dblN: 0,
    tripleN: 0,
    catcherDbl: 0,
    tripleDone: false,
    tripleC: false,
    flipsTotal: 0,
    pumpRun: 0,
    maxPump: 0,
    vain: 0,
    voiceT: -9,
    saidNoNet: false,
    saidCatcher: false,
    finalShown: false,
    finalDone: false,
    wave: 0,
    finishAt: -1,
    lastCatchT: -9,
    prev: null,
    cur: makeRig(0, 0),
    tgt: null,
    rigs: [],
    rigN: 0,
    hero: newHero(),
    pump: null,
    cam: { x: 0, z: 1 },
    camRamp: 0,
    net: { sag: 0, v: 0, x: 0 },
    plat: { x: 0, y: 0, a: 1 },
    fingers: new Map(),
    session: 1,
    unsub: [],
    zone: { runs: [], at: 0, A: K.START, now: false, cueT: -9 },
    fx: { slowed: false, dmin: 1e9 },
    trail: [],
    badge: { k: 0 },
    cel: 0,
    celStart: 0,
    crowdUp: 0,
    crowdWave: 0,
    botPlan: null,
    botFreeze: 0,
    botClock: { r: 0, g: 0, k: 1 },
    brng: own(0x5bd1e995),
    fxr: own(0x51ed270b),
    TP: [],
    timers: [],
    fig: newFigures(),
    SPS: 0.31,
    FEET: K.BODY + 36,
  };
}

/** The round is being played: what happens is counted. */
export const playing = (a: Act): boolean => a.live && !a.ended;

/** A sound of the round: the intro's own swing is silent. */
export function sound(a: Act, name: string, vol?: number, o: { pitch?: number; n?: number; dur?: number } = {}): void {
  if (a.live) a.ctx.audio.play(name, { ...(vol !== undefined && { vol }), ...o });
}
