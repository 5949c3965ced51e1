// The state of one round of «Хит».
import type { Ctx, Grade, Judge, JudgeNote, Round } from '../../kit/contract';
import type { Sparkle } from '../common/worn';
import type { Note } from './chart/build';
import { type Dress, dressOf } from './dress';
import { type Geometry, layout } from './geometry';
import { type Settings, settingsOf } from './settings';
import type { Snap } from './snapshot';
import type { Band } from './sound/arrangement';

/** The judge's note, with the song times from which a replay tells its state. */
export interface Played extends JudgeNote {
  data: Note;
  hitAt?: number;
  missAt?: number;
  /** When a hold ended: let go early, or at its own end. */
  relAt?: number;
  /** Met by drumming on the glass: it sounds and scores, but waves, feats and trials count it as missed. */
  drummed?: boolean;
  /** The gain that the note is sung through: a hold that is let go early is cut short there. */
  voice?: GainNode | null;
}

/** Most of these jump to 1 at their event and fall back to 0. */
export interface Pose {
  armL: number;
  armR: number;
  mouth: number;
  step: number;
  jump: number;
  /** The shake after a miss. */
  wob: number;
  /** 0 at rest, then up to 1 during a turn; its direction, −1 to the left. */
  spin: number;
  sd: number;
  /** Follows whether a long note is held. */
  hold: number;
  /** Seconds since the final turn, −1 before it. */
  finT: number;
}

interface Effects {
  /** By lane: a hit, a finger, a miss, and the last grade with the seconds it still shows. */
  flash: number[];
  press: number[];
  puff: number[];
  grade: { grade: Grade; t: number }[];
  /** The caption along the stage's edge, with its seconds left and in all. */
  led: { text: string; color: string; t: number; full: number };
  layerPulse: number;
  multPulse: number;
  comboPulse: number;
  hallPulse: number;
  /** All lights at once, and the darkness before the drop. */
  blast: number;
  dark: number;
  /** Points that rise from a lane. */
  POPS: { x: number; y: number; text: string; gold: boolean; size: number; life: number; age: number }[];
  /** Sparkles of worn items; their life runs from 1 to 0. */
  PT: { x: number; y: number; vx: number; vy: number; life: number; kind: Sparkle }[];
}

/** What the record's ghost keeps: the music's layer. */
export interface GhostSnap {
  L: number;
}

/** After so many touches without a note the child is taken to drum on the glass without listening. */
export const DRUMMING = 5;
/**
 * The count of such touches stops here. Each hit takes one off, so a child who begins to listen is trusted after eight
 * hits.
 */
export const MOST_EMPTY = 12;

export interface Show {
  ctx: Ctx<Snap, GhostSnap>;
  round: Round;
  set: Settings;
  dress: Dress;
  GM: Geometry;
  /** Null without sound. */
  band: Band | null;
  /** The judge and its notes; none before play. */
  R: Judge | null;
  notes: Played[];
  ended: boolean;
  score: number;

  /** The music's layer, 0 to 4, and the highest one reached. */
  layer: number;
  maxLayer: number;
  /** Song time (−1 while below) and combo at which the top layer was last reached. */
  topT0: number;
  topSince: number;
  /** The hall sings, until this song time. */
  hallOn: boolean;
  hallUntil: number;
  /** The house is full: the encore is open. */
  bisOpen: boolean;
  /** The wave under way, −1 before the song. */
  curWave: number;
  /** The middle lane has opened after the warm-up. */
  opened: boolean;

  feat: { encore: boolean; twoHands: boolean };
  /** The long hold of the bar for two hands, and the taps hit while it was held. */
  holdF: Played | null;
  twoF: number;
  /** How often the hall has begun to sing, and perfects in a row. */
  TS: { halls: number; perfRun: number };

  /** Touches that met no note, less one for every hit: `MOST_EMPTY` at most. */
  empty: number;
  /** The long notes held now. */
  holding: Set<Played>;
  /** Pointer id → the lane it came down on, whether it has met a note or swiped, and whether it only repeats a hit. */
  fingers: Map<number, { lane: number; used: boolean; echo: boolean }>;
  /** The swipes that a hand shows. */
  hints: Played[];

  fx: Effects;
  pose: Pose;
  /** How far the friend has stepped forward, 0 to 1. */
  soloK: number;
  /** Seconds of the celebration after the final turn, −1 without one. */
  celebrateT: number;
  /** Seconds outside play: the intro's clock. */
  idleT: number;
  /** The intro's notes: when they began on the page's clock (0: not running), and how many have been tapped. */
  demo: { t0: number; taps: number };

  /** Song times of the previous step and of the last «почти». */
  lastSt: number;
  lastAlmost: number;
  /** Seconds until held notes spark again, and the progress last shown. */
  sparkT: number;
  shownProgress: number;
  /** Play second of the narrator's last line, and the lines that are said only once and have been. */
  sayT: number;
  said: Set<string>;
  /** Each takes one of the round's listeners off. */
  offs: (() => void)[];
}

export function newShow(ctx: Show['ctx'], round: Round): Show {
  return {
    ctx,
    round,
    set: settingsOf(ctx, round),
    dress: dressOf(ctx, round),
    GM: layout(ctx.W, ctx.H),
    band: null,
    R: null,
    notes: [],
    ended: false,
    score: 0,
    layer: 0,
    maxLayer: 0,
    topT0: -1,
    topSince: 0,
    hallOn: false,
    hallUntil: -1,
    bisOpen: false,
    curWave: -1,
    opened: false,
    feat: { encore: false, twoHands: false },
    holdF: null,
    twoF: 0,
    TS: { halls: 0, perfRun: 0 },
    empty: 0,
    holding: new Set(),
    fingers: new Map(),
    hints: [],
    fx: {
      flash: [0, 0, 0],
      press: [0, 0, 0],
      puff: [0, 0, 0],
      grade: [0, 1, 2].map(() => ({ grade: 'good', t: 0 })),
      led: { text: '', color: '', t: 0, full: 0 },
      layerPulse: 0,
      multPulse: 0,
      comboPulse: 0,
      hallPulse: 0,
      blast: 0,
      dark: 0,
      POPS: [],
      PT: [],
    },
    pose: { armL: 0, armR: 0, mouth: 0, step: 0, jump: 0, wob: 0, spin: 0, sd: 1, hold: 0, finT: -1 },
    soloK: 0,
    celebrateT: -1,
    idleT: 0,
    demo: { t0: 0, taps: 0 },
    lastSt: -1,
    lastAlmost: -9,
    sparkT: 0,
    shownProgress: 0,
    sayT: -9,
    said: new Set(),
    offs: [],
  };
}

export const songTime = (s: Show): number => s.R?.now() ?? 0;
export const comboOf = (s: Show): number => s.R?.stats.combo ?? 0;
export const calm = ({ ctx }: Show): boolean => ctx.settings.reduced;

/** Missed, or as good as missed. */
export const isLost = (note: Played): boolean => note.state === 2 || !!note.drummed;
export const lostIn = ({ notes }: Show, wave: number): number =>
  notes.filter((note) => note.data.wave === wave && isLost(note)).length;

export const onLane = ({ fingers }: Show, lane: number): boolean => {
  for (const finger of fingers.values()) if (finger.lane === lane) return true;
  return false;
};

/** The song bar under this time. */
export const barAt = ({ set }: Show, st: number): number =>
  Math.max(1, Math.min(set.chart.NBP, Math.floor(st / (4 * set.BEAT)) + 1));
