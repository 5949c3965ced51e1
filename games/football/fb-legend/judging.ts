// A take's notes: what a hit, a miss, a hold and a stall of the page do to the score, the combo and the music.

import { assign } from '../../../shared/values';
import type { Grade, Judge, JudgeNote } from '../../kit/contract';
import { DOT } from '../../kit/dots';
import { CYAN, GREEN } from './colors';
import { hitFx } from './effects';
import { add, type Filming, newStats, OPENING } from './filming';
import { centredShot, weakShot } from './shot';
import { makeSong } from './song';
import { asSeen, type Cue, HOLD_PTS, MASTER_WINDOWS, mp, PTS, worth } from './takes';

export const cueOf = (note: JudgeNote): Cue => note.data as Cue;

function log(f: Filming, { data, type, dir }: JudgeNote, outcome: string): void {
  if (f.ctx.debug) console.log(`lg ${f.ti} b${data.b} ${type}${dir ? `:${dir}` : ''} ${outcome}`);
}

function setLayer(f: Filming, layer: number): void {
  f.layer = layer;
  f.ctx.seq.setLayer(layer);
}

/** Shows «Почти!», unless one has only just been shown; tells whether it did. */
function almost(f: Filming, ms: number): boolean {
  if (f.Tm - f.lastAlmost <= 0.75) return false;
  f.lastAlmost = f.Tm;
  f.ctx.almost({ y: 0.3, ms });
  return true;
}

function onJudge(f: Filming, note: JudgeNote, grade: Grade, delta: number): void {
  log(f, note, `${grade} ${Math.round(delta * 1000)} ms`);
  f.possible += mp(PTS.perfect, f.T, f.GK);
  add(f, mp(PTS[grade], f.T, f.GK));
  f.maxCombo = Math.max(f.maxCombo, ++f.combo);
  f.ts.hit++;
  if (grade === 'perfect') f.ts.perfect++;
  if (note.type === 'swipe') f.swiped++;
  if (f.combo % 4 === 0 && f.layer < 3) setLayer(f, f.layer + 1);
  hitFx(f, cueOf(note), grade);
  if (cueOf(note).flick) f.flick = { id: f.lastPtr, since: performance.now() };
}

function onMiss(f: Filming, note: JudgeNote): void {
  const { flick } = cueOf(note);
  log(f, note, 'MISS');
  f.possible += worth(note.type, f.T, f.GK);
  f.combo = 0;
  f.ts.miss++;
  if (note.type === 'swipe' && !flick) f.swipeMiss++;
  if (f.layer > f.T.layer0) setLayer(f, f.layer - 1);
  f.st.stumble = 1;
  if (!almost(f, 650)) f.ctx.audio.play('oh', { vol: 0.4 });
  if (flick) weakShot(f);
}

function onHoldEnd(f: Filming, note: JudgeNote, kept: boolean): void {
  const points = mp(HOLD_PTS, f.T, f.GK);
  log(f, note, kept ? 'hold-ok' : 'hold-BROKEN');
  f.possible += points;
  if (kept) {
    add(f, points);
    f.ctx.juice.popup(f.L.ringX + 70, f.L.laneY - 58, `+${points}`, { color: GREEN, size: 22, life: 0.6, rise: 30 });
    f.ctx.audio.play('great', { vol: 0.45 });
    return;
  }
  f.ts.broken++;
  f.combo = 0;
  f.st.stumble = 0.7;
  almost(f, 600);
}

export function startTake(f: Filming, ti: number): void {
  const { rhythm, seq, hud, juice } = f.ctx;
  const T = f.TK[ti]!;
  const bpm = T.bpm * f.set.speed;
  const R = rhythm.create({
    chart: { bpm, offset: 0, notes: asSeen(T) },
    windows: f.set.master ? MASTER_WINDOWS : undefined,
    // The game has its own `forgive`, which gives points. The judge's forgiving would also take a pause for a stall.
    forgive: false,
    onJudge: (note, grade, delta) => onJudge(f, note, grade, delta),
    onMiss: (note) => onMiss(f, note),
    onHoldEnd: (note, kept) => onHoldEnd(f, note, kept),
  });
  seq.play(makeSong(bpm, T.turbo), { layer: T.layer0 });
  const ts = (f.takes[ti] = newStats(T, f.GK));
  assign(f, {
    ti,
    T,
    bpm,
    R,
    ts,
    layer: T.layer0,
    phase: 'take',
    beat: 0,
    st: { ...OPENING },
    flick: null,
  });
  assign(f, { lastPerf: performance.now(), lastSong: R.now() });
  hud.dot(ti, DOT.current);
  if (T.turbo) juice.flash(CYAN, 160, 0.35);
}

/** Steps further apart than this mean a stall or a pause. */
const STALL_MS = 150;
/** A note whose time ends this soon after a stall can't be hit either. */
const AFTER_STALL = 0.12;
/** After a pause a child needs longer: a stroke that the pause has cut short must be made anew. */
const AFTER_PAUSE = 0.25;
/** So many pauses of a round are forgiven: whoever pauses at every note doesn't play. */
const PAUSES = 5;

/** Notes whose windows close between two song times get the child's usual share of their points. */
function forgive(f: Filming, R: Judge, t0: number, t1: number): void {
  const share = f.possible ? Math.min(1, f.score / f.possible) : 0.8;
  for (const note of R.notes) {
    const closes = note.t + R.window('good');
    if (note.state !== 0 || closes < t0 || closes > t1) continue;
    const points = worth(note.type, f.T, f.GK);
    log(f, note, 'FORGIVEN');
    assign(note, { state: 1, grade: 'forgiven' });
    R.stats.judged++;
    f.ts.forg++;
    f.ts.hit++;
    f.possible += points;
    add(f, Math.round(points * share));
    if (cueOf(note).flick) centredShot(f);
  }
}

/** One step of the judge, after what a stall has swallowed is forgiven. */
export function judgeStep(f: Filming, R: Judge): void {
  const perf = performance.now();
  const now = R.now();
  if (perf - f.lastPerf > STALL_MS) {
    // The song runs on through a stall, and stands still in a pause.
    const paused = 1000 * (now - f.lastSong) < STALL_MS;
    if (paused) f.pauses++;
    forgive(f, R, f.lastSong, now + (!paused ? AFTER_STALL : f.pauses > PAUSES ? 0 : AFTER_PAUSE));
  }
  f.lastPerf = perf;
  f.lastSong = now;
  R.update();
}
