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

/** Lifting a finger that came down before the last catch or landing does nothing. */
function fingerUp(a: Act, id: number, cancel: boolean): void {
  const session = a.fingers.get(id);
  a.fingers.delete(id);
  if (!playing(a) || session !== a.session || holdingNow(a)) return;
  onRelease(a, cancel);
}

/** So much of the screen's width at either side belongs to the thumbs that hold the phone. */
const EDGE = 0.09;

/** A long hold is play, and stays when another finger comes; a thumb at the edge, or one that slipped, only rests. */
function holdsOn({ ctx, fingers, session }: Act, { id, x, slid }: Pointer): boolean {
  return !slid && fingers.get(id) === session && Math.min(x, ctx.W - x) > EDGE * ctx.W;
}

export function bindInput(a: Act): void {
  const { input } = a.ctx;
  const finger = input.tap({
    plays: (p) => holdsOn(a, p),
    onPress: (p) => fingerDown(a, p),
    onRelease: ({ id }, cancel) => fingerUp(a, id, cancel),
  });
  a.unsub.push(finger.off);
}
