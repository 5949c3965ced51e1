// The flow of a round: six shots, each set up, aimed, flown and decided, until the sixth is over or the time is up.

import { assign } from '../../../shared/values';
import type { BurstOptions } from '../../kit/contract';
import { DOT } from '../../kit/dots';
import { down, sm } from '../../kit/num';
import { PALE } from '../../kit/pen';
import { later, runTimers } from '../../kit/timers';
import { BR } from '../common/ground';
import { screenOf } from './camera';
import { flightStep } from './kick';
import { type Match, newBall, note } from './match';
import { onGround } from './physics';
import { aimWin } from './pull';
import { onReturn, willReturn } from './scoring';
import { kickerXZ, trapXZ } from './shots';
import { snap } from './snapshot';
import { featsOf } from './trials';
import { windStep } from './weather';

/** No new shot begins after this second of the round; a child who never shoots is sent home a little later. */
const LAST_SHOT = 52;
const TIME_UP = 57;
const CRANE = { back: 3, up: 2.4 };

// ── Celebration ─────────────────────────────────────────────────────────────

/** What is thrown up over the kicker, by celebration. */
function celFx(m: Match, id: string | null): void {
  const { set, ctx, s } = m;
  const { juice, world } = ctx;
  const gold = world.palette.gold!;
  const [kx, kz] = kickerXZ(s);
  const OWN: Record<string, BurstOptions> = {
    plane: { shape: 'spark', angle: 0, spread: 2 * Math.PI, colors: ['#fff', set.KICK2], add: true },
    knees: { n: 12 },
    heart: { shape: 'star', colors: ['#ff6bd6', '#ff4d6d', '#fff'], add: true },
    flag: { n: 34, colors: [set.KICK, set.KICK2, '#fff'] },
    salute: { n: 4, shape: 'ring', colors: [gold], speed: [0, 10], size: [30, 70], gravity: 0 },
    own: { shape: 'star', colors: [gold, PALE], add: true },
  };
  if (id === 'knees') {
    const [x, y] = screenOf(m, kx, 0.05, kz);
    juice.burst(x, y, {
      n: 24,
      colors: ['#7fd08a', '#a8e0b0', '#e8f5ec'],
      speed: [120, 360],
      spread: 2.4,
      life: [0.4, 0.8],
      size: [2, 5],
      gravity: 600,
    });
  }
  const [x, y] = screenOf(m, kx, 1.9, kz);
  juice.burst(x, y, {
    n: 26,
    colors: [set.KICK, gold, '#fff'],
    shape: 'confetti',
    speed: [140, 380],
    spread: 1.4,
    life: [0.6, 1.1],
    size: [4, 8],
    gravity: 420,
    ...OWN[id ?? ''],
  });
}

// ── Set-up ──────────────────────────────────────────────────────────────────

const setupTime = (m: Match): number => (m.s.boss ? 1.7 : 1.1);

function announce(m: Match): void {
  const { ctx, s, V } = m;
  const { audio, hud } = ctx;
  if (V.celT >= 0) {
    audio.play('applause', { vol: 0.5, dur: 1.6 });
    later(m, 0.35, () => celFx(m, V.cid));
  }
  hud.dot(s.i, DOT.current);
  audio.play('transition', { vol: 0.5 });
  if (s.boss) {
    ctx.banner('Челлендж', { tone: 'gold', ms: 1300, y: 0.3 });
    audio.play('cbDrum');
    ctx.juice.flash(ctx.world.palette.gold, 140, 0.25);
  } else ctx.banner(`${Math.round(s.D)} м`, { tone: 'info', ms: 900, y: 0.3 });
  if (s.w) later(m, 0.3, () => audio.play('cbGust', { vol: 0.6 }));
}

/** Puts the ball on the spot of shot i; at once, or with the camera gliding in. */
export function setupShot(m: Match, i: number, instant: boolean): void {
  const { set, V } = m;
  const trapped = !!m.S?.trap;
  const s = m.SH[i]!;
  m.s = s;
  if (s.pStar < 0) {
    aimWin(m, s);
    note(m, 'CBW', i, s.pStar, s.pWin);
  }
  assign(m, { phase: 'setup', phT: 0, aimT: 0, plan: null, S: null });
  m.trail.length = 0;
  assign(m.B, newBall(s));

  const captain = m.lastCap && !!set.CAPCEL;
  const celebrates = m.lastDz && !trapped && !instant && (set.CELEB || captain);
  assign(V, {
    kp: 0,
    wI: -1,
    trT: -1,
    cid: captain ? set.CAPCEL : set.CELID,
    celT: celebrates ? 0 : -1,
    zm: 1,
    cl: 0,
    hint: 0,
    mark: null,
    plT: 0,
    ringT: 0,
    ringI: -1,
    bkT: 0,
    slow: false,
    na: 0,
    cd: instant ? 0 : -CRANE.back,
    ch: instant ? 0 : CRANE.up,
    dist: instant ? 1 : 0,
  });
  m.botWait = 2 + 1.2 * m.ctx.rng();
  if (!instant) announce(m);
}

function setupStep(m: Match): void {
  const { V, ctx } = m;
  const crane = (1 - sm(m.phT / setupTime(m))) * (ctx.juice.reduced ? 0.35 : 1);
  V.cd = -CRANE.back * crane;
  V.ch = CRANE.up * crane;
  V.dist = Math.min(1, m.phT / 0.5);
  if (m.phT >= setupTime(m)) beginAim(m);
}

// ── Aim ─────────────────────────────────────────────────────────────────────

export function beginAim(m: Match): void {
  assign(m, { phase: 'aim', phT: 0, aimT: 0 });
  m.V.cd = 0;
  m.V.ch = 0;
  m.ctx.audio.play('whistle');
}

function aimStep(m: Match, dt: number): void {
  const { V, pull, round } = m;
  m.aimT += dt;
  if (m.aimT > 2) V.dist = down(V.dist, 1.5 * dt);
  if (pull.on && pull.live) V.kp = Math.min(0.99, 0.9 * pull.live.p);
  else V.kp = down(V.kp, 2 * dt);
  if (!pull.on && (m.vain || m.aimT > (round.first ? 4 : 7))) V.hint = Math.min(1, V.hint + 2 * dt);
}

// ── After the decision ──────────────────────────────────────────────────────

/** The kicker stops the ball that came back, and may celebrate on the spot. */
function trap(m: Match): void {
  const { B, V, s, set, ctx } = m;
  const S = m.S!;
  const [x, z] = trapXZ(s);
  if (!S.ret || S.trap || B.y >= 0.6 || Math.hypot(B.x - x, B.z - z) >= 1.7) return;
  S.trap = true;
  assign(B, { x, y: BR, z, vx: 0, vy: 0, vz: 0, spin: 0 });
  V.trT = 0;
  ctx.audio.play('tap', { vol: 0.6, pitch: -6 });
  S.cg = S.bar && S.cannon && !!set.CAPCEL;
  S.cel = set.CELEB || S.cg;
  if (!S.cel) return;
  later(m, 0.55, () => {
    V.cid = S.cg ? set.CAPCEL : set.CELID;
    V.celT = 0;
    ctx.audio.play('applause', { vol: 0.5, dur: 1.6 });
    celFx(m, V.cid);
  });
}

/** The first rule that applies decides; a later one never cuts it short. */
function isOver(m: Match): boolean {
  const { B, V, set, phT } = m;
  const S = m.S!;
  if (B.inNet || B.basket) return phT > 1.5;
  if (S.trap) return V.trT > (S.cel ? ((S.cg ? set.CAPCEL : set.CELID) ? 2.4 : 1.9) : 0.8);
  if (S.ret) return phT > 3.2;
  if (S.bar || S.post) {
    const rolls = onGround(m) && Math.hypot(B.vx, B.vz) < 6;
    return phT > 2.8 || (phT > 1.5 && rolls);
  }
  return phT > 1.6;
}

function next(m: Match): void {
  const { S, s } = m;
  note(m, 'CB', { i: s.i, D: s.D, ok: S?.ok, bar: S?.bar, score: m.score, p: m.lastP });
  if (s.i === 5 || m.ctx.time() > LAST_SHOT) end(m);
  else setupShot(m, s.i + 1, false);
}

function afterStep(m: Match): void {
  if (willReturn(m)) onReturn(m);
  trap(m);
  if (isOver(m)) next(m);
}

export function end(m: Match): void {
  if (m.phase === 'end') return;
  m.phase = 'end';
  m.timers = [];
  const { set, ST, ctx } = m;
  const conds = set.TR?.conds.map(({ test }) => !!test(ST));
  note(m, 'CBT', set.MODE, set.ARENA, conds, ST);
  ctx.finish({
    score: m.score,
    feats: featsOf(ST),
    ...(conds && { conds }),
    stats: { dings: `${m.dings}/6`, far: m.farBar, ...(m.farBar > 0 && { rec2: m.farBar }) },
    delay: 900,
  });
}

// ── The step ────────────────────────────────────────────────────────────────

const TRAIL = 18 * 3;

/** The trail keeps its length in slow motion: a new position begins with every 1/60 s of game time. */
function leaveTrail(m: Match, dt: number): void {
  const { trail, B } = m;
  m.trailT += dt;
  if (trail.length && m.trailT < 0.9 / 60) trail.length -= 3;
  else m.trailT = 0;
  trail.push(B.x, B.y, B.z);
  if (trail.length > TRAIL) trail.splice(0, 3);
}

function fade(m: Match, dt: number): void {
  const { V, B } = m;
  V.pf = down(V.pf, 2.2 * dt);
  V.ringT = down(V.ringT, 1.2 * dt);
  V.bkT = down(V.bkT, 0.8 * dt);
  V.bvT += dt;
  V.nT += dt;
  V.wT += dt;
  if (V.plT > 0) V.plT += dt;
  if (V.trT >= 0) V.trT += dt;
  if (V.celT >= 0) V.celT += dt;
  if (V.mark) V.mark.t += dt;
  B.rot += B.spin * dt * 0.12;
}

const hundredth = (v: number): number => Math.round(v * 100) / 100;

export function update(m: Match, dt: number): void {
  const { ctx, B } = m;
  m.clock += dt;
  m.phT += dt;
  runTimers(m, dt);
  if (ctx.time() > TIME_UP && (m.phase === 'aim' || m.phase === 'setup')) {
    end(m);
    return;
  }
  if (m.phase === 'setup') setupStep(m);
  else if (m.phase === 'aim') aimStep(m, dt);
  else if (m.phase === 'flight' || m.phase === 'after') {
    // The distance on the grass fades out: the camera leaves the spot, and the number would slide off the screen.
    m.V.dist = down(m.V.dist, 3 * dt);
    flightStep(m, dt);
    leaveTrail(m, dt);
    if (m.phase === 'after') afterStep(m);
  }
  fade(m, dt);
  windStep(m, dt);
  ctx.replay.record(snap(m));
  ctx.ghost.record({ s: m.s.i, x: hundredth(B.x), y: hundredth(B.y), z: hundredth(B.z) });
}
