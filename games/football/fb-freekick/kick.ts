// One kick: the ball leaves the boot, follows its plan to the wall or the goal line, and from there moves freely.

import { assign, clamp } from '../../../shared/values';
import type { SwipeResult } from '../../kit/contract';
import { sm } from '../../kit/num';
import { BR, GH, GW, ND } from '../common/ground';
import { moveOf, planFrom } from './aim';
import { screenOf } from './camera';
import { flyFx, kickFx, netFx, saveFx, splash, wallFx } from './effects';
import { fateOf, keeperPose, keeperStep, reactionTo, saveTest } from './keeper';
import { type Ball, type Flight, type Match, say, sayOnce } from './match';
import { aside, at, type Plan, velocityAt, wallJump, wallTest } from './plan';
import { outcome } from './scoring';
import { liveFrame } from './snapshot';

/** Height of the net at its back. */
export const NH = 2.3;
/** A ball whose centre is this near to the axis of a post or the bar touches it. */
const TOUCH = BR + 0.06;
const MOST_FRAMES = 600;

/** It will be close: a top corner, the woodwork, or the final. */
function isDrama({ s, ax, ay }: Plan): boolean {
  const x = Math.abs(ax);
  const corner = x > GW - 0.9 && x < GW + 0.4 && ay > GH - 0.85 && ay < GH + 0.4;
  const post = Math.abs(x - GW) < 0.45 && ay < GH + 0.3;
  const bar = Math.abs(ay - GH) < 0.3 && x < GW + 0.3;
  return s.boss || corner || post || bar;
}

/** The ball is struck. */
export function launch(m: Match, pl: Plan): void {
  const { audio, juice } = m.ctx;
  const wt = wallTest(pl);
  m.F = {
    pl,
    wt,
    t: 0,
    out: null,
    outT: 0,
    slow: false,
    netT: -1,
    postIn: false,
    big: false,
    frames: [],
    drama: isDrama(pl),
    react: reactionTo(m, pl, wt),
  };
  assign(m, { phase: 'flight', pt: 0 });
  assign(m.V, { kp: 1, wq: 0 });
  m.st.shots++;
  m.B.spin = pl.mv === 'knuckle' ? 0.5 : (26 * Math.abs(pl.cn) + (pl.cut ? 30 : 12)) * (pl.cn < 0 ? -1 : 1);
  if (pl.mv) {
    m.mvT = 1.6;
    audio.play('star', { vol: 0.6 });
  }
  const heavy = pl.V > 24;
  audio.play(heavy ? 'kickHeavy' : 'kick');
  audio.play('whoosh', { vol: 0.55, pitch: 0.6 * (pl.V - 21) });
  audio.play('fkSwell', { vol: 0.55 });
  juice.hitstop(heavy ? 4 : 3);
  juice.shake(heavy ? 0.24 : 0.16);
  juice.buzz(14);
  kickFx(m);
}

export function shoot(m: Match, res: SwipeResult): void {
  launch(m, planFrom(m, res, m.botPlain ? null : moveOf(m, res)));
  m.botPlain = false;
}

// ── The end of the planned path ─────────────────────────────────────────────

function thud({ ctx }: Match, sound: string, stop: number, shake: number): void {
  ctx.audio.play(sound);
  ctx.juice.hitstop(stop);
  ctx.juice.shake(shake);
}

function hitWall(m: Match, F: Flight): void {
  const { B, s, ctx } = m;
  const { pl } = F;
  assign(at(pl, pl.tw, B), velocityAt(pl, pl.tw));
  const back = 1.4 * (B.vx * s.fx + B.vz * s.fz);
  B.vx += ctx.rng.range(-1.5, 1.5) - back * s.fx;
  B.vy += ctx.rng.range(2, 4);
  B.vz -= back * s.fz;
  assign(m.V, { wh: F.wt.hit, whT: 0 });
  thud(m, 'hit', 4, 0.3);
  wallFx(m);
  outcome(m, F, 'wall');
  if (wallJump(s, pl.tw) > 0.2) sayOnce(m, '075');
}

function miss(m: Match, F: Flight): void {
  const { x, y } = m.B;
  const wide = Math.abs(x) >= GW + 1.5;
  if (wide) m.st.wides++;
  outcome(m, F, 'miss');
  if (wide || y <= GH + TOUCH) return;
  sayOnce(m, '076');
  m.V.mark = { x: clamp(x, 0.4 - GW, GW - 0.4), v: y - GH - BR, t: 0 };
}

function hitWood(m: Match, F: Flight, wood: 'post' | 'bar'): void {
  const { B } = m;
  const inside = Math.abs(B.x) < GW && B.y < GH;
  if (wood === 'post') {
    B.vx = -0.55 * B.vx + Math.sign(B.x) * (inside ? -1.5 : 1.5);
    B.vz *= inside ? 0.6 : -0.35;
  } else {
    const kept = 0.6 * Math.abs(B.vy);
    B.vy = inside ? -kept - 2 : Math.abs(3 - kept) + 1.5;
    B.vz *= inside ? 0.6 : -0.3;
  }
  thud(m, 'post', 6, 0.4);
  m.V.pf = 1;
  F.postIn = inside;
  outcome(m, F, inside ? 'goal' : 'post');
  if (!inside) say(m, '049');
}

/** The post or bar that a ball on target touches; null only when the ball flies cleanly between them. */
function woodAt(x: number, y: number): 'post' | 'bar' | null {
  if (x > GW - TOUCH && y < GH + 0.06) return 'post';
  if (y > GH - TOUCH) return x < GW + 0.06 ? 'bar' : 'post';
  return null;
}

function meetKeeper(m: Match, F: Flight): void {
  const { B } = m;
  const save = saveTest(m, B.x, B.y);
  // Slow motion changes the length of the steps, so the save may differ a little from what `foresee` worked out.
  if (m.K.fate) m.K.fate = fateOf(m.K, B.x, save);
  if (save) {
    assign(B, save.caught ? { att: true, spin: 0 } : { vx: 5 * save.side + 0.2 * B.vx, vy: 3.5, vz: -5.5 });
    thud(m, 'glove', 6, 0.3);
    saveFx(m);
  }
  outcome(m, F, save ? 'save' : 'goal');
}

function crossLine(m: Match, F: Flight): void {
  const { ax, ay, T } = F.pl;
  const wood = woodAt(Math.abs(ax), ay);
  assign(m.B, { x: ax, y: ay, z: 0, ...velocityAt(F.pl, T) });
  if (Math.abs(ax) > GW + TOUCH || ay > GH + TOUCH) miss(m, F);
  else if (wood) hitWood(m, F, wood);
  else meetKeeper(m, F);
}

// ── Free motion ─────────────────────────────────────────────────────────────

function netHit(m: Match, F: Flight): void {
  const { B, ctx } = m;
  F.netT = F.t;
  assign(m.V, { na: 0.75 * clamp(Math.hypot(B.vx, B.vy, B.vz) / 22, 0.35, 1), nx: B.x, ny: B.y });
  thud(m, 'net', 8, 0.55);
  ctx.juice.flash('#ffffff', 90, m.set.GOLD ? 0.45 : 0.32);
  ctx.juice.buzz(30);
  netFx(m);
}

/** The net's wave at the flight time t. */
export function netAmp({ F, V }: Match, t: number): number {
  const tn = F && F.netT >= 0 ? t - F.netT : -1;
  return tn < 0 ? 0 : V.na * Math.exp(-4.2 * tn) * Math.cos(15 * tn);
}

/** A goal stays in the net, however far one step would carry it through the side or the roof. */
function keepInNet(m: Match, F: Flight): void {
  const { B } = m;
  if (Math.abs(B.x) > GW - BR) assign(B, { x: Math.sign(B.x) * (GW - BR), vx: -0.2 * Math.sign(B.x) * Math.abs(B.vx) });
  if (B.y > NH - BR) assign(B, { y: NH - BR, vy: -0.2 * Math.abs(B.vy) });
  if (B.z <= ND - BR) return;
  B.z = ND - BR;
  if (F.netT < 0) netHit(m, F);
  assign(B, { vx: 0.4 * B.vx, vy: 0.4 * B.vy, vz: -0.12 * Math.abs(B.vz) });
}

function brake(B: Ball, kept: number): void {
  B.vx *= kept;
  B.vz *= kept;
}

function euler(m: Match, F: Flight, dt: number): void {
  const { B } = m;
  if (B.att) {
    const { hx, hy } = keeperPose(m.K);
    assign(B, { x: hx, y: hy, z: -0.35 });
    return;
  }
  B.vy -= 9.81 * dt;
  brake(B, 0.82 ** dt);
  B.x += B.vx * dt;
  B.y += B.vy * dt;
  B.z += B.vz * dt;
  if (B.y < BR && B.vy < 0) {
    if (m.set.RAIN && B.vy < -2) splash(m, B.x, B.z, 10);
    B.vy *= -0.45;
    brake(B, 0.85);
  }
  B.y = Math.max(BR, B.y);
  if (F.out === 'goal' && B.z > 0) keepInNet(m, F);
}

// ── The step ────────────────────────────────────────────────────────────────

function followPlan(m: Match, F: Flight): void {
  const { pl, t } = F;
  at(pl, t, m.B);
  flyFx(m, F.frames.length);
  if (!F.drama || F.slow || pl.T - t >= 0.2) return;
  F.slow = true;
  [m.V.zx, m.V.zy] = screenOf(m, pl.ax, pl.ay, 0);
  m.ctx.juice.slowmo(0.22, 520, 260);
  m.ctx.audio.play('fkSwell', { vol: 0.5 });
}

export function flightStep(m: Match, F: Flight, dt: number): void {
  const { B } = m;
  F.t += dt;
  if (F.out) euler(m, F, dt);
  else if (F.wt.hit >= 0 && F.t >= F.pl.tw) hitWall(m, F);
  else if (F.t >= F.pl.T) crossLine(m, F);
  else followPlan(m, F);
  keeperStep(m, F, dt);
  B.rot += B.spin * dt * (F.out ? 0.5 : 1);
  if (F.frames.length < MOST_FRAMES) F.frames.push(liveFrame(m));
  if (F.out) F.outT += dt;
}

/** The camera goes after the ball, rises over the wall, and closes in on a drama. */
export function followBall({ V, B, s, set: { REDUCED } }: Match, F: Flight): void {
  const k = F.t / F.pl.T;
  const motion = REDUCED ? 0.4 : 1;
  V.cd += 0.1 * (0.1 * motion * s.D * sm(k) - V.cd);
  V.ch += 0.1 * ((REDUCED ? 0.9 : 2.4) * sm(1.2 * k) - V.ch);
  if (!B.att) V.cl += 0.06 * (motion * clamp(0.3 * aside(s, B), -3, 3) - V.cl);
  const zoom = F.slow && F.outT <= 0.6 ? (REDUCED ? 1.1 : 1.35) : 1;
  V.zm += (F.slow ? 0.08 : 0.1) * (zoom - V.zm);
}
