// The can: it turns the finger's way into paint on the wall, uses itself up, and drips where it lingers.
import { assign, clamp } from '../../../shared/values';
import { later } from '../../kit/timers';
import { type Contour, distSeg } from './contour';
import { onWall } from './layout';
import { sprayMotes } from './motes';
import { contourOf, heroColor, type Mural, painting } from './mural';
import { OFF, PAINTED, type Phase, VFAST } from './settings';
import { fillDab } from './zones';

/** A finger that stops dead sends no more moves: after so many seconds without one it counts as still. */
const RESTING = 0.08;
/** Paint so near the line is perfect. */
const EXACT = 2;

/** Scores the nozzle's move from where it was to (x, y). */
function scoreLine(m: Mural, c: Contour, ph: Phase, x: number, y: number, dt: number): void {
  const { spr } = m;
  const tol = ph.tol * (1 + m.ctx.assist());
  const bySpeed = 1 - clamp((spr.v - VFAST) / 700, 0, 0.6);
  const moved = Math.hypot(x - spr.x, y - spr.y);
  let onLine = false;
  let fingerOnLine = false;
  for (let i = 0; i < c.pts.length; i++) {
    const px = c.pts[i]![0];
    const py = c.pts[i]![1];
    if (Math.abs(px - x) + Math.abs(py - y - OFF) < tol) fingerOnLine = true;
    if (Math.abs(px - x) > tol + moved || Math.abs(py - y) > tol + moved) continue;
    const d = distSeg(px, py, spr.x, spr.y, x, y);
    if (d > tol) continue;
    onLine = true;
    const q = bySpeed * (1 - clamp((d - EXACT) / (tol - EXACT), 0, 1));
    c.best[i] = Math.max(c.best[i]!, q);
    if (c.by[i] === -1 && q > PAINTED) c.by[i] = m.strokeId;
  }
  if (onLine) c.begun ??= [spr.x, spr.y];
  else c.stray += moved;
  spr.hiT = !onLine && fingerOnLine ? spr.hiT + dt : 0;
}

/** Dabs come at a fixed rate, so a flying finger leaves a dotted line. */
function layDabs(m: Mural, { kind }: Phase, toX: number, toY: number, dt: number): void {
  const { spr, sel } = m;
  spr.acc += dt * (kind === 'fill' ? 60 : 95);
  const n = Math.floor(spr.acc);
  spr.acc -= n;
  for (let i = 1; i <= n; i++) {
    const x = spr.x + ((toX - spr.x) * i) / n;
    const y = spr.y + ((toY - spr.y) * i) / n;
    m.marks.push({ is: 'dab', kind, x, y, can: sel });
    if (kind === 'fill') fillDab(m.grid, x, y, sel);
    if (kind === 'tag') m.tagDabs.push(x, y);
  }
}

function spawnDrip(m: Mural, { kind }: Phase, x: number, y: number): void {
  const { rng, audio, juice } = m.ctx;
  const color = heroColor(m);
  m.drips.push({
    kind,
    color,
    x: x + rng.range(-1.5, 1.5),
    y: y + 3,
    v: rng.range(60, 100),
    end: y + rng.range(16, 42),
  });
  m.phaseDrips++;
  m.dripsTotal++;
  audio.play('gr-drip', { vol: 0.8, pitch: rng.range(-2, 2) });
  juice.popup(x + 16, y + 10, `−${m.DRIPN}`, { color: m.set.PAL.warm, size: 17, rise: 26 });
}

export function updDrips(m: Mural, dt: number): void {
  for (let i = m.drips.length - 1; i >= 0; i--) {
    const drip = m.drips[i]!;
    const { kind, color, x, y } = drip;
    drip.y += drip.v * dt;
    drip.v *= 0.3 ** dt;
    const rests = drip.y >= drip.end || drip.v < 9;
    m.marks.push({ is: 'run', kind, color, x, y, to: drip.y, rests });
    if (rests) m.drips.splice(i, 1);
  }
}

function soak(m: Mural, ph: Phase, x: number, y: number, dt: number): void {
  const { spr, set } = m;
  if (spr.v < set.VSLOW) spr.wet += dt * (1 - spr.v / set.VSLOW) * 2.1 * set.WETK * (1 - 2 * m.ctx.assist());
  else spr.wet = Math.max(0, spr.wet - 1.6 * dt);
  if (spr.wet < 1) return;
  spr.wet = 0.2;
  spawnDrip(m, ph, x, y);
}

function runDry(m: Mural): void {
  const rattle = () => m.ctx.audio.play('gr-rattle', { vol: 0.9 });
  m.shakeT = 0.9;
  m.ctx.audio.play('gr-sputter');
  rattle();
  later(m, 0.45, rattle);
}

/** The empty can shakes itself and gives a little more. */
export function shakeCan(m: Mural, dt: number): void {
  if (m.shakeT <= 0) return;
  m.shakeT -= dt;
  if (m.shakeT > 0) return;
  m.paint = 0.12;
  m.refills++;
  m.ctx.audio.play('gr-cap');
  m.ctx.juice.popup(m.L.gauge.x1 - 10, m.L.gauge.y - 16, '+', { color: m.set.PAL.cyan, size: 24 });
}

export function sprayStep(m: Mural, dt: number): void {
  const { touch, spr, ph } = m;
  spr.on = false;
  if (!touch || touch.blocked || !ph || !painting(m)) return;
  const { x } = touch;
  const y = touch.y - OFF;
  if (touch.rest >= RESTING) touch.speed = 0;
  touch.rest += dt;
  spr.v += 0.35 * (touch.speed - spr.v);
  if (m.paint <= 0 && m.shakeT <= 0) runDry(m);
  spr.on = m.shakeT <= 0 && onWall(m.L, x, y);
  if (spr.on) {
    const contour = contourOf(m);
    layDabs(m, ph, x, y, dt);
    if (contour) scoreLine(m, contour, ph, x, y, dt);
    m.paint = Math.max(0, m.paint - (dt * (contour ? 1 : 1.7)) / (m.set.CAP * m.CAPK));
    soak(m, ph, x, y, dt);
    sprayMotes(m, ph, x, y, dt);
  }
  assign(spr, { x, y });
}
