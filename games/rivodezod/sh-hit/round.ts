// A round from its start, step by step, to its result.
import type { Judge } from '../../kit/contract';
import { demoUpdate } from './demo';
import { celebrate, decay, puff, sparks } from './effects';
import { closeWave, openBis, remix, setWave, timeline } from './events';
import { onHoldEnd, onJudge, onMiss } from './judging';
import { FULL_S } from './points';
import { barAt, comboOf, isLost, lostIn, type Played, type Show } from './show';
import type { Snap } from './snapshot';
import { sched } from './sound/arrangement';
import { bindInput } from './touch';
import { STEPS, WAVE_OF } from './track';
import { condsMet, featsOf, type Stats } from './trials';

const ofType = ({ notes }: Show, type: Played['type']) => notes.filter((note) => note.type === type);

export function start(s: Show): void {
  const { ctx, set } = s;
  const { chart, BPM } = set;
  s.fx.led.t = Math.min(s.fx.led.t, 0.3);
  ctx.hud.dots(4);
  s.R = ctx.rhythm.create({
    chart: { bpm: BPM, offset: 0, notes: chart.notes },
    onJudge: (note, grade) => onJudge(s, note as Played, grade),
    onMiss: (note) => onMiss(s, note as Played),
    onHoldEnd: (note, ok) => onHoldEnd(s, note as Played, ok),
    // After a stall of the page nobody knows which touches were meant for a note: the count begins anew.
    onForgive: () => void (s.empty = 0),
  });
  s.notes = s.R.notes as Played[];
  s.holdF = ofType(s, 'hold').find(({ data }) => data.bar === chart.FINB + 1) ?? null;
  s.hints = ofType(s, 'swipe').slice(0, 2);
  s.offs.push(ctx.seq.onStep((step, t) => s.band && sched(s.band, step, t)));
  // One bar more than the song, in which its last chord rings out.
  const bars = chart.NBP + 1;
  ctx.seq.play({ bpm: BPM, bars, lengthSteps: bars * STEPS, tracks: {} }, { layer: 0 });
  bindInput(s, s.R);
}

const met = (notes: Played[]) => notes.filter((note) => note.state === 1 && !note.drummed);
const perfects = (notes: Played[]) => met(notes).filter(({ grade }) => grade === 'perfect').length;

function statsOf(s: Show, { stats }: Judge): Stats {
  const { great, good, maxCombo, total, forgiven } = stats;
  const { id, name } = s.set.track;
  const [spins, holds] = [ofType(s, 'swipe'), ofType(s, 'hold')];
  const acc = Math.round((100 * met(s.notes).length) / Math.max(1, total - forgiven));
  return {
    perfect: perfects(s.notes),
    great,
    good,
    almost: s.notes.filter(isLost).length,
    maxCombo,
    layers: s.maxLayer + 1,
    acc,
    rec2: acc,
    forgiven,
    track: id,
    key: id,
    keyName: name,
    halls: s.TS.halls,
    fullHouse: s.bisOpen,
    spins: spins.length,
    spinsHit: met(spins).length,
    spinsPerfect: perfects(spins),
    holds: holds.length,
    holdsOk: holds.filter(({ holdOk }) => holdOk).length,
    twoHands: s.feat.twoHands,
    mode: s.round.mode,
  };
}

function end(s: Show, R: Judge): void {
  const { trial } = s.round;
  s.ended = true;
  s.fingers.clear();
  closeWave(s);
  const stats = statsOf(s, R);
  s.ctx.finish({
    score: s.score,
    feats: featsOf({ ...stats, encore: s.feat.encore, dropMiss: lostIn(s, 2) }),
    delay: s.celebrateT < 0 ? 900 : 2300,
    stats,
    conds: trial ? condsMet(trial, stats, s.set.NR) : undefined,
  });
}

function snapOf(s: Show, st: number): Snap {
  const { pose, fx } = s;
  return {
    st,
    L: s.layer,
    hl: Number(s.hallOn),
    bs: Number(s.bisOpen),
    cb: comboOf(s),
    aL: pose.armL,
    aR: pose.armR,
    sp: pose.spin,
    jp: pose.jump,
    mo: pose.mouth,
    wb: pose.wob,
    ho: pose.hold,
    sk: pose.step,
    ft: pose.finT,
    f0: fx.flash[0]!,
    f1: fx.flash[1]!,
    f2: fx.flash[2]!,
    dk: fx.dark,
    bl: fx.blast,
    so: s.soloK,
  };
}

/** The friend's solo, from a beat before it until so many seconds after. */
const inSolo = ({ set }: Show, st: number, after: number) =>
  set.SOLO && st >= set.SOLO_T - set.BEAT && st < set.SOLO_E + after;

function followSong(s: Show, st: number): void {
  const wave = WAVE_OF[s.set.chart.SEC[barAt(s, st)]!];
  if (st >= 0 && wave !== s.curWave) setWave(s, wave);
  if (s.hallOn && st >= s.hallUntil) {
    s.hallOn = false;
    remix(s);
  }
  // The encore waits until the words of the friend's solo have left the screen.
  if (s.topT0 >= 0 && !s.bisOpen && st - s.topT0 >= FULL_S && !inSolo(s, st, 1.6)) openBis(s);
  timeline(s, st);
}

function animate(s: Show, st: number, dt: number): void {
  const { BEAT } = s.set;
  const { trail } = s.dress.IT;
  s.soloK += (Number(inSolo(s, st, BEAT / 2)) - s.soloK) * Math.min(1, 4 * dt);
  if (trail && st > 0 && Math.floor(st / BEAT) > Math.floor(s.lastSt / BEAT)) puff(s, trail, s.GM.perfY - 6, 2, 150);
  s.sparkT -= dt;
  if (s.holding.size && s.sparkT <= 0) {
    s.sparkT = 0.05;
    for (const { lane } of s.holding) {
      s.fx.flash[lane] = Math.max(s.fx.flash[lane]!, 0.7);
      sparks(s, lane, 2);
    }
  }
  decay(s, dt);
  celebrate(s, dt);
}

/** After the end only the picture goes on. */
export function update(s: Show, dt: number): void {
  const { ctx, R, set } = s;
  if (!R) return;
  if (!s.ended) R.update();
  const st = R.now();
  if (!s.ended) followSong(s, st);
  animate(s, st, dt);
  s.lastSt = st;
  if (s.ended) return;

  ctx.ghost.record({ L: s.layer });
  ctx.replay.record(snapOf(s, st));
  const done = R.progress();
  // At the screen's edge: in its usual place the bar would cross the performer's face in every jump.
  if (Math.abs(done - s.shownProgress) > 0.004) ctx.hud.progress((s.shownProgress = done), true);
  const over = R.done() && st > set.LAST_T + (s.celebrateT < 0 ? 1.7 : 0.6);
  if (over || ctx.time() > set.LAST_T + 20) end(s, R);
}

/** The intro, the poster and a record's replay. */
export function idle(s: Show, dt: number): void {
  const { led } = s.fx;
  s.idleT += dt;
  if (!s.R) {
    demoUpdate(s);
    if (led.t > 0) led.t = Math.max(led.t, 0.6);
  }
  decay(s, dt);
}
