// The can: it turns the finger's way into paint on the wall, uses itself up, and drips where it lingers.
import { assign, clamp } from '../../../shared/values';
import { later } from '../../kit/timers';
import { between, type Contour, distSeg } from './contour';
import { onWall } from './layout';
import { sprayMotes } from './motes';
import { contourOf, heroColor, type Mural, painting, popup } from './mural';
import { OFF, PAINTED, type Phase, VFAST } from './settings';
import { fillDab } from './zones';

/** A finger that stops dead sends no more moves: after so many seconds without one it counts as still. */
const RESTING = 0.08;
/** Paint at most this far from the line, in px, is perfect. */
const EXACT = 2;

/** How far from a line paint still counts. */
const reachOf = ({ ctx }: Mural, { tol }: Phase): number => tol * (1 + ctx.assist());

/** Scores the nozzle's move from where it was to (x, y); false when it missed the line. */
function scoreLine(m: Mural, c: Contour, ph: Phase, x: number, y: number): boolean {
  const { spr } = m;
  const tol = reachOf(m, ph);
  const bySpeed = 1 - clamp((spr.v - VFAST) / 700, 0, 0.6);
  const moved = Math.hypot(x - spr.x, y - spr.y);
  let onLine = false;
  for (let i = 0; i < c.pts.length; i++) {
    const px = c.pts[i]![0];
    const py = c.pts[i]![1];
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
  return onLine;
}

/** A child who puts the finger on the line itself paints above it, perhaps even above the wall. */
function fingerOnLine(m: Mural, c: Contour, ph: Phase): boolean {
  const { x, y } = m.touch!;
  return c.pts.some(([px, py]) => Math.abs(px - x) + Math.abs(py - y) < reachOf(m, ph));
}

/** Dabs come at a fixed rate, evenly along the way, so only a flying finger leaves a dotted line. */
function layDabs(m: Mural, { kind }: Phase, toX: number, toY: number, dt: number): void {
  const { spr, sel } = m;
  const due = dt * (kind === 'fill' ? 60 : 95);
  const before = spr.acc;
  const n = Math.floor(before + due);
  spr.acc = before + due - n;
  for (let i = 1; i <= n; i++) {
    const [x, y] = between([spr.x, spr.y], [toX, toY], (i - before) / due);
    m.marks.push({ is: 'dab', kind, x, y, can: sel });
    if (kind === 'fill') fillDab(m.grid, x, y, sel);
    if (kind === 'tag') m.tagDabs.push(x, y);
  }
}

function spawnDrip(m: Mural, { kind }: Phase, x: number, y: number): void {
  const { rng, audio } = m.ctx;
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
  // Near the wall's right edge the number moves to the left, or a part of it would be cut off.
  popup(m, Math.min(x + 16, m.L.W - 20), y + 10, `−${m.DRIPN}`, { color: m.set.PAL.warm, size: 17, rise: 26 });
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
  popup(m, m.L.gauge.x1 - 10, m.L.gauge.y - 16, '+', { color: m.set.PAL.cyan, size: 24 });
}

export function sprayStep(m: Mural, dt: number): void {
  const { touch, spr, ph } = m;
  spr.on = false;
  if (!touch || touch.blocked || !ph || !painting(m)) return;
  const [x, y] = between([spr.x, spr.y], [touch.x, touch.y - OFF], 1 / touch.steps);
  touch.steps = Math.max(1, touch.steps - 1);
  if (touch.rest >= RESTING) touch.speed = 0;
  touch.rest += dt;
  spr.v += 0.35 * (touch.speed - spr.v);
  if (m.paint <= 0 && m.shakeT <= 0) runDry(m);
  const contour = contourOf(m);
  spr.on = m.shakeT <= 0 && onWall(m.L, x, y);
  const hits = !contour || m.shakeT > 0 || (spr.on && scoreLine(m, contour, ph, x, y));
  spr.hiT = !hits && fingerOnLine(m, contour, ph) ? spr.hiT + dt : 0;
  if (spr.on) {
    layDabs(m, ph, x, y, dt);
    m.paint = Math.max(0, m.paint - (dt * (contour ? 1 : 1.7)) / (m.set.CAP * m.CAPK));
    soak(m, ph, x, y, dt);
    sprayMotes(m, ph, x, y, dt);
  }
  assign(spr, { x, y });
}
