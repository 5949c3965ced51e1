// Judges the touches of one chart against the music clock. A missed note is an almost, never a failure, and what a
// stall of the page swallowed is forgiven.

import { clamp } from '../../../shared/values';
import { G3 } from '../g3';
import type {
  AutoplayOptions,
  Chart,
  Grade,
  Judge,
  JudgeNote,
  JudgeOptions,
  NoteKind,
  Rhythm,
  SwipeDir,
} from '../types';
import { planBot, playAlong } from './autoplay';
import { seq } from './seq';

/** Half-widths in seconds, sized for children. */
const WINDOWS: Record<Grade, number> = { perfect: 0.05, great: 0.1, good: 0.16 };
const POINTS: Record<Grade, number> = { perfect: 300, great: 200, good: 100 };
/** A note whose window closes within so many seconds after a stall is forgiven too: no child reacts in time. */
const AFTER_STALL = 0.12;
/** Added seconds are never exact: without this a touch right on a window's edge would count only now and then. */
const ROUNDING = 1e-6;

/** The child's calibrated delay in seconds; taken off the clock and off every touch. */
const latency = () => (G3.meta?.settings()?.latencyMs ?? 0) / 1000;

function judgeNotes(chart: Chart): JudgeNote[] {
  const beat = 60 / (chart.bpm || 100);
  const at = (b: number) => (chart.offset ?? 0) + b * beat;
  const notes = chart.notes.map(
    (data, i): JudgeNote => ({
      i,
      t: at(data.b),
      end: data.len ? at(data.b + data.len) : null,
      lane: data.lane ?? 0,
      type: data.type ?? 'tap',
      dir: data.dir ?? null,
      state: 0,
      grade: null,
      delta: 0,
      holding: false,
      holdOk: null,
      data,
      dt: 0,
      dtEnd: null,
    }),
  );
  return notes.sort((a, b) => a.t - b.t);
}

/** What a game sees and may change of its judge. `widen` is a factor on all windows, `stalls` how many there were. */
type Shown = Pick<Judge, 'notes' | 'stats' | 'chart' | 'widen' | 'stalls'>;

/** One chart being judged. */
interface Judging extends Shown {
  /** Half-widths before `widen` and the help after near misses. */
  windows: Record<Grade, number>;
  /** Song time now, and that of a touch, both before the child's delay is taken off. */
  clock: () => number;
  timeAt: (perfMs: number) => number;
  /** A longer gap between two updates, in milliseconds, is a stall; null when stalls are not forgiven. */
  stallMs: number | null;
  tell: Pick<JudgeOptions, 'onJudge' | 'onMiss' | 'onHoldEnd' | 'onForgive'>;
  /** The previous update: performance clock in ms, and the judge's time. */
  last: { perf: number; now: number } | null;
  /** Set once the judge plays its chart itself. */
  bot: AutoplayOptions | null;
}

function newJudging(o: JudgeOptions): Judging {
  const notes = judgeNotes(o.chart);
  return {
    notes,
    stats: {
      perfect: 0,
      great: 0,
      good: 0,
      miss: 0,
      forgiven: 0,
      combo: 0,
      maxCombo: 0,
      hits: 0,
      judged: 0,
      total: notes.length,
    },
    chart: o.chart,
    widen: o.widen ?? 1,
    stalls: 0,
    windows: o.windows ?? WINDOWS,
    clock: o.clock ?? seq.time,
    timeAt: o.timeAt ?? seq.timeAt,
    stallMs: o.forgive === false ? null : (o.stallMs ?? 150),
    tell: o,
    last: null,
    bot: null,
  };
}

const windowOf = (s: Judging, grade: Grade): number =>
  s.windows[grade] * s.widen * (1 + (G3.run?.assist ?? 0)) + ROUNDING;
const timeOf = (s: Judging): number => s.clock() - latency();
const touchTime = (s: Judging, perfMs = performance.now()): number => s.timeAt(perfMs) - latency();

/** The open note nearest to a touch, if one is in reach. */
function find(s: Judging, t: number, lane: number | null, kinds: NoteKind[], dir?: SwipeDir | null): JudgeNote | null {
  const reach = windowOf(s, 'good');
  let best: JudgeNote | null = null;
  let nearest = reach;
  for (const note of s.notes) {
    if (note.t > t + reach) break;
    if (note.state !== 0 || !kinds.includes(note.type)) continue;
    if (lane !== null && note.lane !== lane) continue;
    if (dir && note.dir && dir !== note.dir) continue;
    const off = Math.abs(t - note.t);
    if (best ? off < nearest : off <= nearest) {
      best = note;
      nearest = off;
    }
  }
  return best;
}

function hit(s: Judging, t: number, note: JudgeNote | null): JudgeNote | null {
  if (!note) return null;
  const { stats } = s;
  note.delta = t - note.t;
  const off = Math.abs(note.delta);
  const grade = off <= windowOf(s, 'perfect') ? 'perfect' : off <= windowOf(s, 'great') ? 'great' : 'good';
  note.state = 1;
  note.grade = grade;
  note.holding = note.type === 'hold';
  stats[grade]++;
  stats.hits++;
  stats.judged++;
  stats.combo++;
  stats.maxCombo = Math.max(stats.maxCombo, stats.combo);
  s.tell.onJudge?.(note, grade, note.delta);
  return note;
}

function miss({ stats, tell }: Judging, note: JudgeNote): void {
  note.state = 2;
  note.grade = 'almost';
  stats.miss++;
  stats.judged++;
  stats.combo = 0;
  G3.run?.noteAlmost();
  tell.onMiss?.(note);
}

function endHold({ tell }: Judging, note: JudgeNote, ok: boolean): void {
  note.holding = false;
  note.holdOk = ok;
  tell.onHoldEnd?.(note, ok);
}

function release(s: Judging, t: number, lane: number | null): void {
  for (const note of s.notes) {
    if (!note.holding || (lane !== null && note.lane !== lane)) continue;
    if (G3.run?.paused) note.cut = true;
    if (!note.cut) endHold(s, note, t >= (note.end ?? note.t) - windowOf(s, 'good'));
  }
}

/** Settles the notes whose window closed while the page stood still, from song time t0 to t1. */
function forgive(s: Judging, t0: number, t1: number): void {
  const reach = windowOf(s, 'good');
  for (const note of s.notes) {
    if (note.t - reach > t1 + AFTER_STALL) break;
    const closes = note.t + reach;
    if (note.state !== 0 || closes < t0 || closes > t1 + AFTER_STALL) continue;
    note.state = 3;
    note.grade = 'forgiven';
    s.stats.forgiven++;
    s.stats.judged++;
    s.tell.onForgive?.(note);
  }
}

/** Settles what the song has passed: notes out of reach, and holds at their end. */
function follow(s: Judging, now: number): void {
  const perf = performance.now();
  const reach = windowOf(s, 'good');
  const { last, stallMs } = s;
  if (stallMs !== null && last && perf - last.perf > stallMs && now > last.now) {
    s.stalls++;
    forgive(s, last.now, now);
  }
  s.last = { perf, now };
  for (const note of s.notes) {
    if (note.t > now + 1) break;
    if (note.state === 0 && note.t < now - reach) miss(s, note);
    if (note.holding && (note.end ?? note.t) <= now) endHold(s, note, true);
  }
}

function view(s: Judging, ahead: number, behind: number): JudgeNote[] {
  const now = timeOf(s);
  const seen: JudgeNote[] = [];
  for (const note of s.notes) {
    if (note.t > now + ahead) break;
    if ((note.end ?? note.t) < now - behind) continue;
    note.dt = note.t - now;
    note.dtEnd = note.end === null ? null : note.end - now;
    seen.push(note);
  }
  return seen;
}

function progress(s: Judging): number {
  const final = s.notes[s.notes.length - 1];
  return clamp(timeOf(s) / (final ? (final.end ?? final.t) : 1), 0, 1);
}

function create(o: JudgeOptions): Judge {
  const s = newJudging(o);
  const members: Omit<Judge, keyof Shown> = {
    window: (grade) => windowOf(s, grade),
    now: () => timeOf(s),
    press(lane = null, perfMs) {
      const t = touchTime(s, perfMs);
      return hit(s, t, find(s, t, lane, ['tap', 'hold']));
    },
    swipe(lane, dir, perfMs) {
      const t = touchTime(s, perfMs);
      return hit(s, t, find(s, t, lane, ['swipe'], dir));
    },
    release: (lane = null, perfMs) => release(s, touchTime(s, perfMs), lane),
    update() {
      const now = timeOf(s);
      follow(s, now);
      if (s.bot) playAlong(judge, s.bot, now);
    },
    view: (ahead, behind = 0.25) => view(s, ahead, behind),
    done: () => s.stats.judged >= s.stats.total && !s.notes.some((note) => note.holding),
    progress: () => progress(s),
    maxScore: (pts = POINTS.perfect) => s.notes.length * pts,
    autoplay(options = {}) {
      s.bot = options;
      planBot(s.notes, options);
    },
  };
  const judge: Judge = Object.assign(s, members);
  return judge;
}

export const rhythm: Rhythm = { WINDOWS, POINTS, create };
