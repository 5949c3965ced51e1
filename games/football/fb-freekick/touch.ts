// The finger: one stroke from anywhere in the lower part of the screen kicks, and any touch skips a replay.

import { assign } from '../../../shared/values';
import type { Demo, Recognizer } from '../../kit/contract';
import { GW } from '../common/ground';
import { evenly, planFrom, pointsUp } from './aim';
import { ballScreen, restCam, restScreen, wayOf } from './camera';
import { shoot } from './kick';
import type { Match } from './match';
import { skip } from './round';

/** Ends the touch; tells whether it was aiming, which it is only when it came down after the whistle. */
function lift(m: Match): boolean {
  const aimed = m.touch.on && m.phase === 'aim';
  if (m.touch.on) assign(m.touch, { on: false, rel: 0 });
  m.live = null;
  return aimed;
}

export function bindInput(m: Match): void {
  const { ctx } = m;
  const { input, audio } = ctx;
  const below: Recognizer['zone'] = (_, y) => y >= 0.42 * ctx.H;
  input.swipe({
    zone: below,
    minLen: 30,
    maxLen: 0.48 * ctx.H,
    onStart({ path }) {
      if (m.phase !== 'aim') return;
      assign(m.touch, { on: true, path, vain: false });
      m.V.hint = 0;
      audio.play('swish', { vol: 0.25 });
    },
    onMove(_, res) {
      if (m.touch.on && m.phase === 'aim') m.live = { pl: planFrom(m, res), up: pointsUp(res) };
    },
    onEnd(res) {
      const aimed = lift(m);
      if (aimed && pointsUp(res)) {
        shoot(m, res);
        return;
      }
      if (aimed) m.touch.vain = true;
      if (!skip(m)) audio.play('tap', { vol: 0.35 });
    },
    onTap() {
      if (lift(m)) m.touch.vain = true;
      else skip(m);
    },
    onCancel: () => void lift(m),
  });
  input.tap({
    zone: (x, y) => !below(x, y),
    onTap() {
      // Many a child taps where the ball should go.
      if (m.phase === 'aim') m.touch.vain = true;
      else skip(m);
    },
  });
}

/** The intro's hand bends the ball into the top corner behind the wall, or follows a legend's dots. */
export function demo(m: Match): Demo {
  const { near, lp } = m.s;
  if (lp) return { kind: 'swipe', path: evenly(wayOf(restCam(m), lp), 16), ms: 1100 };
  const [x0, y0] = ballScreen(m);
  const [x1, y1] = restScreen(m, near * (GW - 0.55), 1.95, 0);
  const bow = 0.12 * Math.hypot(x1 - x0, y1 - y0) * near;
  const path = [0, 0.2, 0.4, 0.6, 0.8, 1].map((u) => [
    x0 + (x1 - x0) * u + Math.sin(Math.PI * u) * bow,
    y0 + (y1 - y0) * u,
  ]);
  return { kind: 'swipe', path, ms: 800 };
}
