// The three takes of a round: their tempo, their notes, and what they are worth.
import type { ChartNote, Grade, NoteKind, SwipeDir } from '../../kit/contract';
import type { Action, Goal, Row } from './goal';

/** The score of a flawless round, whatever the goal and the mode. */
export const K = 24526;
/** The scores for the medals. */
export const TH = { bronze: 14700, silver: 19600, gold: 23300 };

export const PTS: Record<Grade, number> = { perfect: 300, great: 200, good: 100 };
/** A hold kept to its end; a shot into a top corner; any other aimed shot; a take without a slip. */
export const HOLD_PTS = 150;
export const TOP_PTS = 300;
export const OK_PTS = 100;
export const COMBO_PTS = 500;

export interface Cue extends ChartNote {
  type: NoteKind;
  act: Action;
  /** The shot. */
  flick: boolean;
}

export interface Take {
  /** Before the comfort speed. */
  bpm: number;
  /** Multiplies its points. */
  mult: number;
  /** Filmed from the other stand. */
  mirror: boolean;
  turbo: boolean;
  word: string;
  /** The music's layer at the start, and the lowest that misses bring it to. */
  layer0: number;
  zoom: number;
  /** Seconds a note takes to cross the lane. */
  lead: number;
  chart: Cue[];
}

const TAKES: readonly Omit<Take, 'chart'>[] = [
  { bpm: 96, mult: 1, mirror: false, turbo: false, word: 'ДУБЛЬ 1', layer0: 0, zoom: 1, lead: 1.6 },
  { bpm: 120, mult: 1.25, mirror: true, turbo: false, word: 'ДУБЛЬ 2', layer0: 1, zoom: 1.05, lead: 1.4 },
  { bpm: 144, mult: 1.5, mirror: false, turbo: true, word: 'ТУРБО', layer0: 2, zoom: 1.14, lead: 1.22 },
];
const DOUBLE_TURBO = { bpm: 192, lead: 1, word: 'ТУРБО ×2' };
const MASTER: readonly Partial<Take>[] = [{ bpm: 112, lead: 1.4 }, { bpm: 140, lead: 1.2 }, DOUBLE_TURBO];
export const MASTER_WINDOWS = { perfect: 0.04, great: 0.08, good: 0.128 };

export const notes = (rows: readonly Row[]): Cue[] =>
  rows.map((row) => ({
    b: row[0],
    type: row[1],
    act: row[2],
    lane: 0,
    len: row[1] === 'hold' ? row[3] : undefined,
    dir: row[1] === 'swipe' ? row[3] : undefined,
    flick: row[2] === 'shot',
  }));

/** Where each arrow points on the screen. */
export const ARROWS: Record<SwipeDir, readonly [x: number, y: number]> = {
  left: [-1, 0],
  right: [1, 0],
  up: [0, -1],
  down: [0, 1],
};
const MIRRORED: Record<SwipeDir, SwipeDir> = { left: 'right', right: 'left', up: 'up', down: 'down' };

/** The notes as the child must play them. */
export const asSeen = ({ chart, mirror }: Take): Cue[] =>
  chart.map((cue) => (mirror && cue.dir ? { ...cue, dir: MIRRORED[cue.dir] } : cue));

interface Mode {
  master: boolean;
  /** Null outside a trial. */
  trial: { mod?: unknown } | null;
}

export function takesOf(goal: Goal, { master, trial }: Mode): Take[] {
  return TAKES.map((row, i) => {
    const extra = master ? [...goal.dense, ...goal.master] : trial ? goal.dense : goal.more.slice(0, i);
    return {
      ...row,
      ...(master && MASTER[i]),
      ...(trial?.mod === 'turbo2' && row.turbo && DOUBLE_TURBO),
      mirror: row.mirror || trial?.mod === 'mirror',
      chart: notes([...goal.chart, ...extra]).sort((a, b) => a.b - b.b),
    };
  });
}

/** An award in a take, on the round's scale `GK`. Each is rounded by itself. */
export const mp = (points: number, take: Take, GK: number): number => Math.round(points * take.mult * GK);

/** All that one note can bring. */
export const worth = (type: NoteKind, take: Take, GK: number): number =>
  mp(PTS.perfect, take, GK) + (type === 'hold' ? mp(HOLD_PTS, take, GK) : 0);

export const takeMax = (take: Take, GK: number): number =>
  take.chart.reduce((sum, { type }) => sum + worth(type, take, GK), mp(TOP_PTS, take, GK) + mp(COMBO_PTS, take, GK));

/** The scale at which these takes together are worth `K`. */
export const scaleOf = (takes: readonly Take[]): number => K / takes.reduce((sum, take) => sum + takeMax(take, 1), 0);
