// From a track to the notes of one round and the hook that the band plays.
import type { ChartNote } from '../../../kit/contract';
import { STEPS, type Track, WAVE_OF } from '../track';
import { type Bars, barsOf, voicingAt } from './bars';
import {
  alone,
  type Draft,
  type DraftNote,
  gapAfter,
  isSwipe,
  isTap,
  makeSwipe,
  put,
  stepOf,
  type Tier,
} from './draft';
import { equalize } from './equalize';
import { applyTier } from './tiers';

export interface Note extends ChartNote {
  lane: number;
  type: 'tap' | 'hold' | 'swipe';
  len: number;
  /** The pitch that is sung on a hit; a swipe has none. */
  p: string | null;
  bar: number;
  wave: number;
  /** Added by an edit: not in the track as written. */
  add: boolean;
  /** In the friend's solo; its signature turn. */
  solo: boolean;
  star: boolean;
}

/** Song step → frequency in Hz and length in sixteenths. */
type Melody = Map<number, [f: number, steps: number]>;

export interface Chart extends Bars {
  notes: Note[];
  MEL: Melody;
}

type Hz = (pitch: string) => number;

/** The tune of drop, final and ending as it was written, whatever a tier makes of its notes. */
function hookOf(d: Draft, hz: Hz): Melody {
  const { track, list } = d;
  const melody: Melody = new Map();
  let last = 440;
  for (const [i, n] of list.entries()) {
    const at = stepOf(n);
    const chord = d.CHS[n.bar]!;
    const next = list[i + 1];
    if (!'DFE'.includes(d.SEC[n.bar]!) || melody.has(at)) continue;
    if (!isSwipe(n)) {
      last = hz(n.note);
      melody.set(at, [last, Math.max(1, Math.min(n.hold || 3, next ? stepOf(next) - at : 4))]);
    } else if (n.bar === d.ENDB) {
      let root = hz(track.root[chord]!);
      while (root < last / Math.SQRT2) root *= 2;
      melody.set(at, [root, 14]);
    } else if (n.bar === d.DROPB && n.step === 0) melody.set(at, [2 * hz(voicingAt(track, d, n.bar)[2]), 3]);
  }
  return melody;
}

/** `fullBars` is the length of the map before a comfort cut. */
export function build(track: Track, map: number[], tier: Tier, hz: Hz, fullBars = map.length): Chart {
  const bars = barsOf(track, map);
  const list: DraftNote[] = [];
  const d: Draft = { ...bars, ...tier, track, list, starts: new Array(map.length * STEPS).fill(0) };
  for (const [i, formBar] of map.entries()) {
    for (const [, step, lane, note, hold = 0] of track.chart.filter((entry) => entry[0] === formBar)) {
      put(d, { bar: i + 1, step, lane, note, hold, added: false });
    }
  }
  const MEL = hookOf(d, hz);
  applyTier(d);
  equalize(d, map.length / fullBars);
  list.sort((a, b) => stepOf(a) - stepOf(b) || Number(a.added) - Number(b.added) || a.lane - b.lane);

  const inSolo = ({ bar }: DraftNote) => d.SOLO && bar >= d.SB0 && bar < d.SB1;
  const star = list.filter((n) => inSolo(n) && isTap(n) && alone(d, n) && gapAfter(d, n) >= 2).pop();
  if (star) makeSwipe(star, true);

  const notes = list.map(
    (n): Note => ({
      b: stepOf(n) / 4,
      lane: n.lane,
      type: isSwipe(n) ? 'swipe' : n.hold ? 'hold' : 'tap',
      len: n.hold / 4,
      dir: isSwipe(n) ? (n.note === '>' ? 'right' : 'left') : undefined,
      p: isSwipe(n) ? null : n.note,
      bar: n.bar,
      wave: WAVE_OF[d.SEC[n.bar]!],
      add: n.added,
      solo: inSolo(n),
      star: n === star,
    }),
  );
  return { ...bars, notes, MEL };
}
