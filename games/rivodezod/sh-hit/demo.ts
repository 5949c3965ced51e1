// The intro: notes come down exactly under the taps of the shell's hand.
import { voicingAt } from './chart/bars';
import { hitFx } from './effects';
import { xq } from './geometry';
import type { Show } from './show';
import { demoNote } from './sound/sing';
import { up } from './track';

/** The hand makes three taps, and has time to repeat them once at most. */
const TAPS = [0, 1, 2, 3, 4, 5];
const dueAt = (tap: number) => 2.1 * Math.floor(tap / 3) + 0.55 * (tap % 3) + 0.23;
const laneAt = ({ set }: Show, tap: number) => [0, 2, set.TIER1 ? 0 : 1][tap % 3]!;
const clock = ({ demo }: Show) => (performance.now() - demo.t0) / 1000;

export const handPath = (s: Show): number[][] => [0, 1, 2].map((tap) => [xq(s.GM, laneAt(s, tap)), s.GM.hitY]);

export function demoUpdate(s: Show): void {
  const { demo, ctx, set } = s;
  if (!ctx.handActive()) demo.t0 = 0;
  else if (!demo.t0) {
    demo.t0 = performance.now();
    demo.taps = 0;
  }
  if (!demo.t0 || demo.taps >= TAPS.length || clock(s) < dueAt(demo.taps)) return;
  const tap = demo.taps++;
  hitFx(s, laneAt(s, tap), 'perfect', 0);
  const pitch = up(voicingAt(set.track, set.chart, 1)[tap % 3]!, 1);
  if (s.band) demoNote(s.band.m, ctx.audio.kit.hz(pitch));
}

/** The notes on their way, with the seconds each has to go. */
export const demoNotes = (s: Show): { lane: number; dt: number }[] =>
  s.demo.t0 ? TAPS.map((tap) => ({ lane: laneAt(s, tap), dt: dueAt(tap) - clock(s) })).filter(({ dt }) => dt > 0) : [];
