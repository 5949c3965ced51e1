// The ball in the air, on the bar, in the net and on the grass. Exact steps of constant acceleration, six a game step.

import { clamp } from '../../../shared/values';
import { BR, GH, GW, ND } from '../common/ground';
import { screenOf } from './camera';
import { G, KW, ROLL } from './flight';
import type { Match } from './match';
import { onBar, onBasket, onCross, onPost, resolve } from './scoring';
import { along, aside } from './shots';
import { BKR, BZ, JOINT, RIM, WALLD, WALLH, WALLO, WALLW } from './sizes';

const SUBSTEPS = 6;
/** Backspin pulls the ball back by so many metres a second: at the bar, and at the first bounce after that. */
const SPIN_BAR = 3.2;
const SPIN_GRASS = 2.2;

export const onGround = (m: Match): boolean => m.B.y <= BR + 0.0001 && m.B.vy === 0;

/** Sends the ball off a surface with the normal (nx, ny, nz). */
function bounceOff(m: Match, nx: number, ny: number, nz: number, e: number): void {
  const { B } = m;
  const vn = B.vx * nx + B.vy * ny + B.vz * nz;
  if (vn >= 0) return;
  const k = (1 + e) * vn;
  B.vx -= k * nx;
  B.vy -= k * ny;
  B.vz -= k * nz;
}

function pullBack(m: Match, by: number): void {
  m.B.vx -= by * m.s.fx;
  m.B.vz -= by * m.s.fz;
}

// ── The wall of mannequins ──────────────────────────────────────────────────

function wallPass(m: Match): void {
  const { B, S, s, V, ctx } = m;
  if (along(s, B.x, B.z) < WALLD) return;
  const lat = aside(s, B.x, B.z);
  S!.wallDone = true;
  S!.wallLat = lat;
  if (Math.abs(lat) >= WALLW + BR || B.y >= WALLH + BR) return;
  S!.blocked = true;
  B.contact = true;
  const side = lat > 0 ? 1 : -1;
  B.vx = -0.2 * B.vx + side * s.rx;
  B.vz = -0.2 * B.vz + side * s.rz;
  B.vy = 1.8;
  const gaps = WALLO.map((offset) => Math.abs(offset - lat));
  V.wI = gaps.indexOf(Math.min(...gaps));
  V.wT = 0;
  ctx.audio.play('hit');
  ctx.juice.hitstop(4);
  ctx.juice.shake(0.3);
  const [x, y] = screenOf(m, B.x, B.y, B.z);
  ctx.juice.popup(x, y - 20, 'Стенка', { size: 22, color: ctx.world.palette.warm!, life: 1, rise: 50 });
  resolve(m, false);
  V.mark = null;
}

// ── Bar and posts ───────────────────────────────────────────────────────────

function contact(m: Match): void {
  const { B, S, s, ctx } = m;
  const R = (BR + m.set.BARR) * (1 + ctx.assist()) * s.ease;

  if (Math.abs(B.x) <= GW + m.set.BARR) {
    const dy = B.y - GH;
    const d = Math.hypot(dy, B.z);
    if (d < R) {
      const [ny, nz] = d > 0.0001 ? [dy / d, B.z / d] : [0, -1];
      B.y = GH + ny * R;
      B.z = nz * R;
      bounceOff(m, 0, ny, nz, 0.5);
      if (S!.spin && nz < 0) pullBack(m, SPIN_BAR);
      B.contact = true;
      B.spin = S!.spin ? -30 : -0.5 * B.spin;
      onBar(m, B.x, 1 - d / R, false);
      return;
    }
  }

  if (B.y >= GH) return;
  for (const post of [-GW, GW]) {
    const dx = B.x - post;
    const d = Math.hypot(dx, B.z);
    if (d >= R) continue;
    const [nx, nz] = d > 0.0001 ? [dx / d, B.z / d] : [0, -1];
    B.x = post + nx * R;
    B.z = nz * R;
    bounceOff(m, nx, 0, nz, 0.5);
    B.contact = true;
    if (B.y > GH - JOINT) onBar(m, post, 1 - d / R, true);
    else onPost(m, post, B.y);
    return;
  }
}

// ── Net ─────────────────────────────────────────────────────────────────────

function netHit(m: Match, speed: number): void {
  const { V, B, ctx } = m;
  V.nT = 0;
  V.na = clamp(speed / 20, 0.3, 1) * 0.7;
  V.nx = B.x;
  V.ny = B.y;
  ctx.audio.play('net', { vol: 0.8 });
  ctx.juice.shake(0.2);
}

/** `py` is the ball's height before this substep. */
function net(m: Match, py: number): void {
  const { B, V } = m;
  if (Math.abs(B.x) >= GW || B.z <= 0 || B.z >= ND + 0.2) return;
  if (B.y < GH && py < GH + 0.05) {
    B.inNet = true;
    if (B.z > ND - BR) {
      B.z = ND - BR;
      if (V.na < 0.05 || V.nT > 0.5) netHit(m, Math.hypot(B.vx, B.vy, B.vz));
      B.vz = -0.12 * Math.abs(B.vz);
      B.vx *= 0.4;
      B.vy *= 0.4;
    }
    if (B.y > GH - BR) {
      B.y = GH - BR;
      B.vy = -0.2 * Math.abs(B.vy);
    }
    if (Math.abs(B.x) > GW - BR) {
      B.x = Math.sign(B.x) * (GW - BR);
      B.vx *= -0.2;
    }
  } else if (py >= GH + BR - 0.01 && B.y < GH + BR && B.z < ND) {
    B.y = GH + BR;
    B.vy = 0.25 * Math.abs(B.vy);
    B.vz *= 0.7;
  }
}

// ── Ground ──────────────────────────────────────────────────────────────────

function ground(m: Match): void {
  const { B, S } = m;
  if (B.y >= BR) return;
  B.y = BR;
  if (B.vy >= -1) {
    B.vy = 0;
    return;
  }
  B.vy *= -0.45;
  B.vx *= 0.8;
  B.vz *= 0.8;
  B.bounces++;
  if (B.contact && S!.spin && !B.checked) {
    B.checked = true;
    pullBack(m, SPIN_GRASS);
  }
  if (S!.wait) {
    S!.wait = false;
    resolve(m, false);
  }
  if (B.bounces === 1) m.ctx.audio.play('tap', { vol: 0.4, pitch: -8 });
}

// ── The step ────────────────────────────────────────────────────────────────

function substep(m: Match, h: number): void {
  const { B, S, s } = m;
  if (B.basket) {
    B.vy = Math.max(B.vy - G * h, -3);
    B.y = Math.max(0.36, B.y + B.vy * h);
    return;
  }
  const rolling = onGround(m);
  const ax = rolling ? 0 : KW * s.wx;
  const ay = rolling ? 0 : -G + (B.contact ? 0 : B.lift);
  const az = rolling ? 0 : KW * s.wz;
  const py = B.y;
  const pz = B.z;
  B.x += B.vx * h + (ax * h * h) / 2;
  B.y += B.vy * h + (ay * h * h) / 2;
  B.z += B.vz * h + (az * h * h) / 2;
  B.vx += ax * h;
  B.vy += ay * h;
  B.vz += az * h;
  if (rolling) {
    const speed = Math.hypot(B.vx, B.vz);
    const k = speed > 0 ? Math.max(0, speed - ROLL * h) / speed : 0;
    B.vx *= k;
    B.vz *= k;
  }

  if (s.wall && !S!.wallDone && !B.contact) wallPass(m);
  // A falling ball may still graze the bar just behind the goal line. Once the shot is decided, the ball flies through
  // the frame: a miss must not become a hit.
  if (!B.contact && !S!.resolved) contact(m);
  if (!B.contact && !S!.crossed && pz < 0 && B.z >= 0) onCross(m, B.x, B.y);
  net(m, py);
  if (B.z > BZ - BR) {
    B.z = BZ - BR;
    B.vz = -0.4 * Math.abs(B.vz);
  }
  const { basket } = s;
  if (basket && py > RIM && B.y <= RIM && Math.hypot(B.x - basket.x, B.z - basket.z) < BKR) onBasket(m);
  ground(m);
}

/** Moves the ball on by dt of physics time. */
export function phys(m: Match, dt: number): void {
  for (let i = 0; i < SUBSTEPS; i++) substep(m, dt / SUBSTEPS);
}
