// What a finger means. Hold: swing. Let go in front: fly. Tap in the air: a somersault.
import type { Pointer } from '../../kit/contract';
import { type Act, playing } from './act';
import { flip, jump } from './flight';
import { canJump } from './predict';
import { holdingNow, pumpEnd, pumpStart, startSwing } from './swing';

export function onPress(a: Act): void {
  const { st } = a.hero;
  if (st === 'stand') startSwing(a);
  else if (st === 'swing') pumpStart(a);
  else if (st === 'fly') flip(a);
}

export function onRelease(a: Act, cancel: boolean): void {
  const { hero, tgt } = a;
  if (hero.st !== 'swing') return;
  if (tgt && !cancel && canJump(hero.th, hero.om)) jump(a);
  else pumpEnd(a);
}

function fingerDown(a: Act, { id, slid }: Pointer): void {
  if (!playing(a)) return;
  a.fingers.set(id, a.session);
  a.idleT = 0;
  // A resting thumb that slips turns no somersault.
  if (!slid || a.hero.st !== 'fly') onPress(a);
}

/** While another finger holds on, lifting a finger after fewer ms than this does nothing. */
const TOUCH_MS = 250;

/**
 * Lifting a finger that came down before the last catch or landing does nothing. Of two that hold on, the first to be
 * lifted lets go: the other may be a thumb that holds the phone.
 */
function fingerUp(a: Act, { id, t, t0 }: Pointer, cancel: boolean): void {
  const session = a.fingers.get(id);
  a.fingers.delete(id);
  if (!playing(a) || session !== a.session || (holdingNow(a) && t - t0 < TOUCH_MS)) return;
  onRelease(a, cancel);
}

export function bindInput(a: Act): void {
  const { input } = a.ctx;
  const finger = input.tap({
    onPress: (p) => fingerDown(a, p),
    onRelease: (p, cancel) => fingerUp(a, p, cancel),
  });
  a.unsub.push(finger.off);
}
