// The intro plays by itself: one swing, one somersault, one catch, and the hero is back before the countdown ends.
import { assign } from '../../../shared/values';
import type { Act, Sample } from './act';
import { flip, jump } from './flight';
import { canJump, predict } from './predict';
import { resetRound, stepWorld } from './round';
import { pumpEnd, startSwing } from './swing';

const BEGIN = 0.9;
const BACK = 3.85;

/** The surest moment to let go of this first swing. */
function surest(a: Act): Sample | null {
  const hits = predict(a, true, 1, false).s.filter(({ hit }) => hit);
  return hits.reduce<Sample | null>((best, one) => (best && best.d <= one.d ? best : one), null);
}

export function idle(a: Act, dt: number): void {
  const { demo, hero } = a;
  if (a.live) {
    stepWorld(a, dt);
    return;
  }
  demo.t += dt;
  if (!demo.started && demo.t > BEGIN && hero.st === 'stand') {
    assign(demo, { started: true, hold: true, flipped: false, rel: -1 });
    startSwing(a);
    const best = surest(a);
    if (best) {
      demo.rel = BEGIN + best.t / a.set.SPEED;
      demo.tca = best.tca;
    }
  }
  if (demo.hold && demo.rel > 0 && demo.t >= demo.rel && hero.st === 'swing') {
    demo.hold = false;
    if (canJump(hero.th, hero.om)) jump(a);
    else pumpEnd(a);
  }
  if (hero.st === 'fly' && !demo.flipped && hero.tf > 0.04 && demo.tca > 0.4) {
    demo.flipped = true;
    flip(a);
  }
  if (!demo.reset && demo.t > BACK) {
    demo.reset = true;
    demo.hold = false;
    resetRound(a);
  }
  stepWorld(a, dt);
}
