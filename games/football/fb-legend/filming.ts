// The one state record of a round.
import type { Ctx, Judge, LoopHandle, Round } from '../../kit/contract';
import type { Timer } from '../../kit/timers';
import { type Attack, attackOf } from './attack';
import { type Panorama, panoramaOf } from './camera';
import { CYAN } from './colors';
import { type Settings, settingsOf } from './settings';
import type { GhostSnap, Snap } from './snapshot';
import { scaleOf, type Take, takeMax, takesOf } from './takes';

/** The film's own graphics begin here, below the shell's progress bar. */
export const TOP = 136;

/** The film fills the screen above the strip of notes; the touch pad lies below it. */
interface Layout {
  W: number;
  H: number;
  /** The ring at which notes are due. */
  ringX: number;
  laneY: number;
  stripTop: number;
  stripBot: number;
}

export function layout(W: number, H: number): Layout {
  const laneY = Math.round(H - Math.max(118, 0.17 * H));
  return { W, H, ringX: 66, laneY, stripTop: laneY - 48, stripBot: laneY + 48 };
}

export interface TakeStats {
  /** Points earned, and the most there are. */
  pts: number;
  max: number;
  /** Notes: all of them, missed, perfect, forgiven after a stall, and hit or forgiven. */
  n: number;
  miss: number;
  perfect: number;
  forg: number;
  hit: number;
  /** Holds let go too early. */
  broken: number;
  /** The shot went into a top corner. */
  top: boolean;
}

export function newStats(take: Take, GK: number): TakeStats {
  const n = take.chart.length;
  return { pts: 0, max: takeMax(take, GK), n, miss: 0, perfect: 0, forg: 0, hit: 0, broken: 0, top: false };
}

/** What a take's film shows besides the beat. */
export interface FilmState {
  /** 0 on TV, 1 from behind the kicker. */
  mode: number;
  /** −1 before the shot, then 0 to 1 along its flight of `dur` seconds. */
  shotK: number;
  dur: number;
  /** The aim: −1 to 1 across the goal, 0 to 1 up. */
  tu: number;
  tv: number;
  /** The shot was aimed; and at a top corner. */
  good: boolean;
  top: boolean;
  /** Seconds since the goal, −1 before it. */
  goalT: number;
  /** The strike and a stumble: 1 when they happen, then fading. */
  kick: number;
  stumble: number;
  /** 2 once the scoreboard counts the goal, else 1. */
  scoreB: number;
}

export const OPENING: Readonly<FilmState> = {
  mode: 0,
  shotK: -1,
  dur: 0.42,
  tu: 0,
  tv: 0.5,
  good: true,
  top: false,
  goalT: -1,
  kick: 0,
  stumble: 0,
  scoreB: 1,
};

/** Where and when (ms) a finger's next swipe begins, and whether it has made one. */
interface Anchor {
  ax: number;
  ay: number;
  at: number;
  used: boolean;
}

export interface Filming {
  ctx: Ctx<Snap, GhostSnap>;
  round: Round;
  set: Settings;
  attack: Attack;
  TV: Panorama;
  L: Layout;
  /** The three takes, and the scale that makes them worth `K`. */
  TK: Take[];
  GK: number;
  /** Loading has ended; the film can be drawn from pictures; the goal ends from behind and that view is there. */
  artReady: boolean;
  ART_TV: boolean;
  finBack: boolean;

  /** "pre" is the intro, "wait" waits for the pictures, "clap" is the clapperboard between takes. */
  phase: 'pre' | 'wait' | 'take' | 'goal' | 'clap' | 'end';
  /** Game seconds since the round was made. */
  Tm: number;
  timers: Timer[];
  /** The take: its index, its record, its judge, its tempo at the comfort speed, and the music's beat. */
  ti: number;
  T: Take;
  R: Judge | null;
  bpm: number;
  beat: number;
  st: FilmState;
  /** Statistics of this take, and of all so far. */
  ts: TakeStats;
  takes: TakeStats[];
  /** Seconds of the clapperboard, and whether it has clacked. */
  clapT: number;
  clacked: boolean;

  score: number;
  /** The points that were on offer so far. */
  possible: number;
  /** Notes hit in a row, across takes. */
  combo: number;
  maxCombo: number;
  /** Missed swipes, without the shots. */
  swipeMiss: number;
  /** Swipes in time, with the shots: some goals have no other swipe. */
  swiped: number;
  /** The music's layer, 0 to 3. */
  layer: number;

  ptr: Map<number, Anchor>;
  /** The finger that last pressed or swiped. */
  lastPtr: number;
  /** A judged shot that waits for its finger to finish aiming, since this real time in ms. */
  flick: { id: number; since: number } | null;
  /** Real ms and song seconds of the step before, to notice a stall. */
  lastPerf: number;
  lastSong: number;
  /** Pauses of the round so far. */
  pauses: number;
  /** `Tm` of the last «Почти!» and of the narrator's last line. */
  lastAlmost: number;
  sayT: number;

  /** 0 to 1: the legend's card on its way from the middle to the corner. */
  cardK: number;
  /** Fading answers to a touch: the camera's kick, the ring's flash with its colour, the pad's pulse. */
  punch: number;
  ringFlash: number;
  ringCol: string;
  padPulse: number;
  /** Seconds since the ball last left sparks. */
  fireT: number;
  /** The crowd's noise, the seconds since it was last set, and the volume it should have. */
  crowd: LoopHandle | null;
  crowdT: number;
  crowdV: number;
}

export function newFilming(ctx: Filming['ctx'], round: Round): Filming {
  const goals = globalThis.FB_LEGEND?.goals ?? [];
  const set = settingsOf(ctx, round, goals.length);
  const goal = goals[set.n - 1];
  if (!goal) throw new Error('нет данных голов');
  const TK = takesOf(goal, { master: set.master, trial: round.trial && { mod: round.trial.mod } });
  const GK = scaleOf(TK);
  const T = TK[0]!;
  return {
    ctx,
    round,
    set,
    attack: attackOf(goal),
    TV: panoramaOf(),
    L: layout(ctx.W, ctx.H),
    TK,
    GK,
    artReady: false,
    ART_TV: false,
    finBack: false,
    phase: 'pre',
    Tm: 0,
    timers: [],
    ti: 0,
    T,
    R: null,
    bpm: T.bpm * set.speed,
    beat: 0,
    st: { ...OPENING },
    ts: newStats(T, GK),
    takes: [],
    clapT: 0,
    clacked: false,
    score: 0,
    possible: 0,
    combo: 0,
    maxCombo: 0,
    swipeMiss: 0,
    swiped: 0,
    layer: 0,
    ptr: new Map(),
    lastPtr: -1,
    flick: null,
    lastPerf: 0,
    lastSong: 0,
    pauses: 0,
    lastAlmost: -9,
    sayT: -9,
    cardK: 0,
    punch: 0,
    ringFlash: 0,
    ringCol: CYAN,
    padPulse: 0,
    fireT: 0,
    crowd: null,
    crowdT: 0,
    crowdV: 0.6,
  };
}

export function add(f: Filming, points: number): void {
  if (points <= 0) return;
  f.score += points;
  f.ts.pts += points;
  f.ctx.hud.score(f.score);
}

/** Notes that spoil a flawless take. */
export const slips = ({ miss, broken }: TakeStats): number => miss + broken;

/** The running match: the share of the points on offer so far, in per cent. */
export const pct = ({ score, possible }: Filming): number =>
  possible ? Math.min(100, Math.round((score / possible) * 100)) : 100;
