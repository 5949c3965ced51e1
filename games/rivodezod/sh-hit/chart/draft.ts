// A chart while it is being built, and the questions that every edit asks about it.
import { STEPS, type Track, up } from '../track';
import { type Bars, voicingAt } from './bars';

export interface Place {
  bar: number;
  step: number;
}

export interface DraftNote extends Place {
  lane: number;
  /** A pitch name, or a swipe: ">" or "<". */
  note: string;
  /** Sixteenths held, 0 for none. */
  hold: number;
  /** Not the track's own. */
  added: boolean;
}

/** What the round asks of its chart. */
export interface Tier {
  MASTER: boolean;
  /** Id of the trial played. */
  TID: string | null;
  /** Neither master nor trial: the warm-up is played on two lanes. */
  TIER1: boolean;
  /** The star friend has a solo. */
  SOLO: boolean;
  /** Seconds a beat at full speed. */
  BEAT1: number;
}

export interface Draft extends Bars, Tier {
  track: Track;
  /** Its order matters: of equal candidates an edit takes the first, and new notes go to the end. */
  list: DraftNote[];
}

/** Stands for "no note anywhere near". */
const FAR = 99;

/** Sixteenths from the song's start. */
export const stepOf = ({ bar, step }: Place): number => (bar - 1) * STEPS + step;

export const isSwipe = ({ note }: DraftNote): boolean => note === '>' || note === '<';
export const isTap = (n: DraftNote): boolean => !n.hold && !isSwipe(n);
export const offBeat = ({ step }: Place): boolean => step % 4 !== 0;
export const inPeak = ({ SEC }: Draft, { bar }: Place): boolean => SEC[bar] === 'D' || SEC[bar] === 'F';
export const alone = ({ list }: Draft, n: DraftNote): boolean => !list.some((o) => o !== n && stepOf(o) === stepOf(n));

export const underHold = ({ list }: Draft, place: Place): boolean =>
  list.some((o) => stepOf(place) > stepOf(o) && stepOf(place) <= stepOf(o) + o.hold);

/** Steps to the nearest note that starts later, or with `before` earlier too. */
function nearest({ list }: Draft, place: Place, before: boolean): number {
  const at = stepOf(place);
  let least = FAR;
  for (const o of list) {
    const steps = before ? Math.abs(stepOf(o) - at) : stepOf(o) - at;
    if (steps > 0 && steps < least) least = steps;
  }
  return least;
}

export const gapAfter = (d: Draft, place: Place): number => nearest(d, place, false);
export const room = (d: Draft, place: Place): number => nearest(d, place, true);

/** A note lies within so many steps, or a hold covers the place; `aside` doesn't count. */
export const busy = ({ list }: Draft, place: Place, within: number, aside?: DraftNote): boolean =>
  list.some((o) => {
    const after = stepOf(place) - stepOf(o);
    return o !== aside && (Math.abs(after) <= within || (o.hold > 0 && after >= 0 && after <= o.hold + 1));
  });

/** The first of those with the highest score. */
export function best<T>(candidates: T[], score: (candidate: T) => number): T | undefined {
  const scores = candidates.map(score);
  return candidates[scores.indexOf(Math.max(...scores))];
}

export const chordTone = (d: Draft, bar: number, lane: number): string => up(voicingAt(d.track, d, bar)[lane]!, 1);

export function addNote(d: Draft, { bar, step }: Place, lane: number): void {
  d.list.push({ bar, step, lane, note: chordTone(d, bar, lane), hold: 0, added: true });
}

const secondLane = (n: DraftNote): number => (n.lane + 2) % 3;

/** Never under a hold: that would take a third finger. */
export const canDouble = (d: Draft, n: DraftNote): boolean =>
  isTap(n) && !underHold(d, n) && !d.list.some((o) => stepOf(o) === stepOf(n) && o.lane === secondLane(n));

export function addDouble(d: Draft, n: DraftNote): void {
  if (canDouble(d, n)) addNote(d, n, secondLane(n));
}

export function makeSwipe(n: DraftNote, right: boolean): void {
  n.lane = 1;
  n.note = right ? '>' : '<';
}
