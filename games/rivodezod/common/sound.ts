// What the stage's own sounds are put together from.
import type { Kit } from '../../kit/contract';

/** A gain that strikes at t and dies away. */
export function struck(kit: Kit, out: AudioNode, t: number, attack: number, peak: number, decay: number): GainNode {
  const gain = kit.gain(0, out);
  kit.env(gain, t, attack, peak, decay);
  return gain;
}
