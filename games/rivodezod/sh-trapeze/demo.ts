// The intro plays by itself: one swing, one somersault, one catch, and the hero is back before the countdown ends.
import { assign } from '../../../shared/values';
import type { Demo } from '../../kit/contract';
import type { Act, Sample } from './act';
import { flip, jump } from './flight';
import { canJump, predict, runsOf, taught } from './predict';
import { resetRound, stepWorld } from './round';
import { pumpEnd, startSwing } from './swing';

/** When the intro's hand presses. */
const BEGIN = 0.9;
/** Seconds from the press until the hero is put back, and for which the hand holds, at full speed. */
const LASTS = 2.95;
const HOLDS = 1.15;

/** The hand on the glass: it lets go with the hero. */
export const demoHand = ({ ctx, set }: Act): Demo => ({
  kind: 'hold',
  path: [[0.5 * ctx.W, 0.74 * ctx.H]],
  ms: (1000 * HOLDS) / set.SPEED,
});

/** The surest moment of this first swing among those that are taught. */
function surest(a: Act): Sample | undefined {
  return taught(runsOf(predict(a, true, 1, false).s))?.sort((one, two) => one.d - two.d)[0];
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
  if (!demo.reset && demo.t > BEGIN + LASTS / a.set.SPEED) {
    demo.reset = true;
    demo.hold = false;
    resetRound(a);
  }
  stepWorld(a, dt);
}
