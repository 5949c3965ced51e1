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
  JudgeStats,
  NoteKind,
  Rhythm,
  SwipeDir,
} from '../types';
import { seq } from './seq';

/** Half-widths in seconds, sized for children. */
const WINDOWS: Record<Grade, number> = { perfect: 0.05, great: 0.1, good: 0.16 };
const POINTS: Record<Grade, number> = { perfect: 300, great: 200, good: 100 };
/** A note whose window closes so soon after a stall can't be caught any more either. */
const AFTER_STALL = 0.12;
/** Sums of seconds leave crumbs; a touch right on a window's edge is inside. */
const CRUMB = 1e-6;

const SWIPES: Record<SwipeDir, [number, number]> = { left: [-90, 0], right: [90, 0], up: [0, -90], down: [0, 90] };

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

function create(o: JudgeOptions): Judge {
  const windows = o.windows ?? WINDOWS;
  const clock = o.clock ?? seq.time;
  const timeAt = o.timeAt ?? seq.timeAt;
  const notes = judgeNotes(o.chart);
  const stats: JudgeStats = {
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
  };
  /** The previous update: performance clock in ms, and the judge's time. */
  let last: { perf: number; now: number } | null = null;
  let bot: AutoplayOptions | null = null;

  const touchTime = (perfMs = performance.now()) => timeAt(perfMs) - latency();

  function find(lane: number | null, t: number, kinds: NoteKind[], dir?: SwipeDir | null): JudgeNote | null {
    const reach = judge.window('good');
    let best: JudgeNote | null = null;
    let nearest = reach;
    for (const note of notes) {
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

  function hit(note: JudgeNote | null, t: number): JudgeNote | null {
    if (!note) return null;
    note.delta = t - note.t;
    const off = Math.abs(note.delta);
    const grade = off <= judge.window('perfect') ? 'perfect' : off <= judge.window('great') ? 'great' : 'good';
    note.state = 1;
    note.grade = grade;
    note.holding = note.type === 'hold';
    stats[grade]++;
    stats.hits++;
    stats.judged++;
    stats.combo++;
    stats.maxCombo = Math.max(stats.maxCombo, stats.combo);
    o.onJudge?.(note, grade, note.delta);
    return note;
  }

  function miss(note: JudgeNote): void {
    note.state = 2;
    note.grade = 'almost';
    stats.miss++;
    stats.judged++;
    stats.combo = 0;
    G3.run?.noteAlmost();
    o.onMiss?.(note);
  }

  function endHold(note: JudgeNote, ok: boolean): void {
    note.holding = false;
    note.holdOk = ok;
    o.onHoldEnd?.(note, ok);
  }

  /** Settles the notes whose window closed while the page stood still, from song time t0 to t1. */
  function forgive(t0: number, t1: number): void {
    const reach = judge.window('good');
    for (const note of notes) {
      if (note.t - reach > t1 + AFTER_STALL) break;
      const closes = note.t + reach;
      if (note.state !== 0 || closes < t0 || closes > t1 + AFTER_STALL) continue;
      note.state = 3;
      note.grade = 'forgiven';
      stats.forgiven++;
      stats.judged++;
      o.onForgive?.(note);
    }
  }

  function stepBot({ pos }: AutoplayOptions, now: number): void {
    for (const note of notes) {
      if (note.t > now + 0.2) break;
      // Played directly, a hold lasts as long as it is written, from the moment it was pressed.
      if (!pos && note.holding && note.botDone && now >= (note.end ?? note.t) + note.delta) judge.release(note.lane);
      if (note.state !== 0 || note.botDone || note.botMiss || now < note.t + (note.botDelta ?? 0)) continue;
      note.botDone = true;
      const holdMs = note.type === 'hold' && note.end !== null ? (note.end - note.t) * 1000 : 70;
      if (pos) {
        const [x, y] = pos(note) as [number, number];
        const [dx, dy] = SWIPES[note.dir ?? 'up'];
        if (note.type === 'swipe') {
          G3.bot.swipe(
            [
              [x, y],
              [x + dx, y + dy],
            ],
            90,
            { parallel: true },
          );
        } else G3.bot.hold(x, y, holdMs, { parallel: true });
      } else if (note.type === 'swipe') judge.swipe(note.lane, note.dir);
      else judge.press(note.lane);
    }
  }

  const judge: Judge = {
    notes,
    stats,
    chart: o.chart,
    widen: o.widen ?? 1,
    stalls: 0,

    window: (grade) => windows[grade] * judge.widen * (1 + (G3.run?.assist ?? 0)) + CRUMB,
    now: () => clock() - latency(),

    press(lane = null, perfMs) {
      const t = touchTime(perfMs);
      return hit(find(lane, t, ['tap', 'hold']), t);
    },

    swipe(lane, dir, perfMs) {
      const t = touchTime(perfMs);
      return hit(find(lane, t, ['swipe'], dir), t);
    },

    release(lane = null, perfMs) {
      const t = touchTime(perfMs);
      for (const note of notes) {
        if (!note.holding || (lane !== null && note.lane !== lane)) continue;
        if (G3.run?.paused) note.cut = true;
        if (!note.cut) endHold(note, t >= (note.end ?? note.t) - judge.window('good'));
      }
    },

    update() {
      const now = judge.now();
      const perf = performance.now();
      const reach = judge.window('good');
      if (o.forgive !== false && last && perf - last.perf > (o.stallMs ?? 150) && now > last.now) {
        judge.stalls++;
        forgive(last.now, now);
      }
      last = { perf, now };
      for (const note of notes) {
        if (note.t > now + 1) break;
        if (note.state === 0 && note.t < now - reach) miss(note);
        if (note.holding && (note.end ?? note.t) <= now) endHold(note, true);
      }
      if (bot) stepBot(bot, now);
    },

    view(ahead, behind = 0.25) {
      const now = judge.now();
      const seen: JudgeNote[] = [];
      for (const note of notes) {
        if (note.t > now + ahead) break;
        if ((note.end ?? note.t) < now - behind) continue;
        note.dt = note.t - now;
        note.dtEnd = note.end === null ? null : note.end - now;
        seen.push(note);
      }
      return seen;
    },

    done: () => stats.judged >= stats.total && !notes.some((note) => note.holding),

    progress() {
      const final = notes[notes.length - 1];
      return clamp(judge.now() / (final ? (final.end ?? final.t) : 1), 0, 1);
    },

    maxScore: (pts = POINTS.perfect) => notes.length * pts,

    autoplay(options = {}) {
      const { skill = 0.85, rng = Math.random } = options;
      bot = options;
      for (const note of notes) {
        note.botMiss = rng() > skill + 0.1;
        note.botDelta = (2 * rng() - 1) * ((1 - skill) * 0.25 + 0.01);
      }
    },
  };
  return judge;
}

export const rhythm: Rhythm = { WINDOWS, POINTS, create };
