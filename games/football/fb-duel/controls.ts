// Two fingers: the left one runs along the track, the right one taps, swipes or holds the button.
// A hold is measured by the wall clock. A pause cancels both fingers, so it never charges the cannon.
import { clamp } from '../../../shared/values';
import type { Pointer } from '../../kit/contract';
import { HEADX, RUN } from './constants';
import { doKick, heroKick } from './kicks';
import { DEAD_ZONE, KNOB_WAY } from './layout';
import { type Match, running } from './match';
import { jump } from './players';
import { bicycleOk, predictY, reach, sweet } from './reach';

/** Pixels that make a swipe; ms until a press becomes a charge, and from then until it is full. */
const SWIPE_MIN = 30;
const HOLD_MS = 230;
const CHARGE_MS = 700;

// ── The button's three gestures ─────────────────────────────────────────────

function doTap(m: Match): void {
  if (reach(m, m.hero)) heroKick(m, { kind: 'auto' });
  else if (m.hero.air) m.kickBuf = { spec: { kind: 'auto' }, t: 0.16 };
  else jump(m, m.hero);
}

function doCannon(m: Match): void {
  const charge = m.hero.chargeT;
  if (charge < 0.12) doTap(m);
  else heroKick(m, { kind: 'cannon', charge });
}

/** dx, dy in pixels of the screen, the speed in pixels a second. */
export function doSwipe(m: Match, dx: number, dy: number, speed: number): void {
  const { hero } = m;
  const a = (Math.atan2(-dy, dx) * 180) / Math.PI;
  const pw = clamp((speed - 250) / 1400, 0, 1);
  const r = reach(m, hero);
  if (a > 115 || a < -125) {
    if (bicycleOk(m, r)) heroKick(m, { kind: 'bicycle' });
    else {
      jump(m, hero);
      hero.bikeBuf = 0.6;
    }
  } else if (a >= 62) {
    if (hero.air) heroKick(m, r === 'head' ? { kind: 'head' } : { kind: 'shot', ang: 30, pw });
    else if (r && a < 86) heroKick(m, { kind: 'lob', pw });
    else jump(m, hero);
  } else if (a <= -12) heroKick(m, { kind: 'low', pw });
  else heroKick(m, { kind: 'shot', ang: clamp(0.9 * a + 6, 8, 52), pw });
}

// ── Fingers ─────────────────────────────────────────────────────────────────

export function freeTrack(m: Match): void {
  m.stickId = null;
  m.stickV = 0;
}

export function freeButton(m: Match): void {
  m.act = null;
  m.hero.charging = false;
}

/** The right half of the screen is the button, the left one the track. */
const onButton = ({ lay }: Match, x: number): boolean => x - lay.X0 >= lay.W / 2;

function onDown(m: Match, p: Pointer): void {
  if (!running(m)) return;
  if (onButton(m, p.x)) {
    if (m.act) return;
    m.stats.acts++;
    m.act = { id: p.id, x0: p.x, y0: p.y, t0: performance.now(), mode: 'pending' };
    m.btnSq.k = 0.9;
    m.ctx.juice.tween(m.btnSq, { k: 1 }, 260, { ease: 'outBack' });
  } else if (m.stickId === null) {
    m.stickId = p.id;
    m.stickX = p.x - m.lay.X0;
    m.stickEver = true;
  }
}

function onMove(m: Match, p: Pointer): void {
  const { act, hero } = m;
  if (p.id === m.stickId) m.stickX = p.x - m.lay.X0;
  if (p.id !== act?.id) return;
  const dx = p.x - act.x0;
  const dy = p.y - act.y0;
  const undecided = act.mode === 'pending' || (act.mode === 'charge' && hero.chargeT < 0.15);
  if (!undecided || Math.hypot(dx, dy) < SWIPE_MIN) return;
  act.mode = 'swipe';
  hero.charging = false;
  if (m.st === 'play') doSwipe(m, dx, dy, Math.hypot(p.vx, p.vy));
}

function onUp(m: Match, p: Pointer, cancel: boolean): void {
  const { act } = m;
  if (p.id === m.stickId) freeTrack(m);
  if (p.id !== act?.id) return;
  if (!cancel && m.st === 'play') {
    if (act.mode === 'pending') doTap(m);
    else if (act.mode === 'charge') doCannon(m);
  }
  freeButton(m);
}

/** Listens to the fingers; returns what ends the listening. */
export function bindInput(m: Match): (() => void)[] {
  const { input } = m.ctx;
  const hand = (right: boolean) =>
    input.tap({
      multi: false,
      zone: (x) => onButton(m, x) === right,
      onPress: (p) => onDown(m, p),
      onRelease: (p, cancel) => onUp(m, p, cancel),
    }).off;
  return [hand(false), hand(true), input.on('move', (p) => onMove(m, p))];
}

// ── Every step ──────────────────────────────────────────────────────────────

function steer(m: Match): void {
  const v = m.stickId === null ? 0 : (m.stickX - m.lay.CXL) / (KNOB_WAY * m.lay.TRK);
  m.stickV = Math.sign(v) * clamp((Math.abs(v) - DEAD_ZONE) / (1 - DEAD_ZONE), 0, 1);
  if (m.stickV && Math.sign(m.stickV) !== Math.sign(m.hero.tv)) m.stats.acts++;
  m.hero.tv = m.stickV * RUN;
}

function charge({ act, hero, ctx }: Match): void {
  if (!act || act.mode === 'swipe') return;
  const held = performance.now() - act.t0 - HOLD_MS;
  if (held < 0) return;
  if (act.mode === 'pending') ctx.audio.play('duCharge', { vol: 0.6 });
  act.mode = 'charge';
  // A charge that is held through a goal shows again when he has done celebrating.
  hero.charging = hero.celT < 0;
  hero.chargeT = Math.min(1, held / CHARGE_MS);
}

/** Presses that came early meet the ball. */
function storedKicks(m: Match, dt: number): void {
  const { hero, kickBuf } = m;
  // After a goal the ball is nobody's to kick.
  const r = m.st === 'play' ? reach(m, hero) : null;
  if (kickBuf) {
    kickBuf.t -= dt;
    const due = r && (kickBuf.t <= 0.03 || sweet(m, hero, r));
    if (due || kickBuf.t <= 0) m.kickBuf = null;
    if (due) doKick(m, hero, kickBuf.spec, r);
  }
  hero.bikeBuf = Math.max(0, hero.bikeBuf - dt);
  if (hero.bikeBuf > 0 && r && bicycleOk(m, r)) {
    hero.bikeBuf = 0;
    doKick(m, hero, { kind: 'bicycle' }, r);
  }
}

export function updateInput(m: Match, dt: number): void {
  steer(m);
  charge(m);
  storedKicks(m, dt);
}

/** Help after a near miss: the hero jumps at a falling ball by himself, and heads it. */
export function autoJump(m: Match, dt: number): void {
  const { hero, ball, ctx } = m;
  m.autoCd -= dt;
  if (!ctx.round.comfort.assist || ctx.assist() <= 0 || m.autoCd > 0) return;
  if (hero.air || hero.charging || hero.stun > 0 || !ball.live || ball.vy > 50) return;
  const y = predictY(m, 0.28);
  if (Math.abs(ball.x + 0.28 * ball.vx - hero.x - HEADX) >= 28 || y <= 110 || y >= 190) return;
  jump(m, hero);
  m.kickBuf = { spec: { kind: 'auto' }, t: 0.4 };
  m.autoCd = 0.8;
  m.stats.autoJumps++;
}
