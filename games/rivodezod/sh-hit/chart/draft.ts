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
  /** Added by an edit: not in the track as written. */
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
  /** Song step → how many notes start on it. The edits ask thousands of times what is near, too often for the list. */
  starts: number[];
}

/** Stands for "no note anywhere near". */
const FAR = 99;

/** Sixteenths from the song's start. */
export const stepOf = ({ bar, step }: Place): number => (bar - 1) * STEPS + step;

export const isSwipe = ({ note }: DraftNote): boolean => note === '>' || note === '<';
export const isTap = (n: DraftNote): boolean => !n.hold && !isSwipe(n);
export const offBeat = ({ step }: Place): boolean => step % 4 !== 0;
export const inPeak = ({ SEC }: Draft, { bar }: Place): boolean => SEC[bar] === 'D' || SEC[bar] === 'F';
export const alone = ({ starts }: Draft, n: DraftNote): boolean => starts[stepOf(n)] === 1;

export const underHold = ({ list }: Draft, place: Place): boolean =>
  list.some((o) => o.hold > 0 && stepOf(place) > stepOf(o) && stepOf(place) <= stepOf(o) + o.hold);

/** Steps to the nearest note that starts later, or with `before` earlier too. */
function nearest({ starts }: Draft, place: Place, before: boolean): number {
  const at = stepOf(place);
  let steps = 1;
  while (steps < FAR && !starts[at + steps] && !(before && starts[at - steps])) steps++;
  return steps;
}

export const gapAfter = (d: Draft, place: Place): number => nearest(d, place, false);
export const room = (d: Draft, place: Place): number => nearest(d, place, true);

/** A note lies within so many steps, or a hold covers the place; `aside` doesn't count. */
export function busy({ list, starts }: Draft, place: Place, within: number, aside?: DraftNote): boolean {
  const at = stepOf(place);
  for (let near = at - within; near <= at + within; near++) {
    if ((starts[near] ?? 0) > (aside && stepOf(aside) === near ? 1 : 0)) return true;
  }
  return list.some((o) => o.hold > 0 && o !== aside && at >= stepOf(o) && at <= stepOf(o) + o.hold + 1);
}

/** The first of those with the highest score. */
export function best<T>(candidates: T[], score: (candidate: T) => number): T | undefined {
  const scores = candidates.map(score);
  return candidates[scores.indexOf(Math.max(...scores))];
}

export const chordTone = (d: Draft, bar: number, lane: number): string => up(voicingAt(d.track, d, bar)[lane]!, 1);

// Only these three put a note on a step or take it off: they keep `starts` true.

export function put({ list, starts }: Draft, n: DraftNote): void {
  list.push(n);
  starts[stepOf(n)]!++;
}

export function remove({ list, starts }: Draft, n: DraftNote): void {
  list.splice(list.indexOf(n), 1);
  starts[stepOf(n)]!--;
}

/** To another step of its bar; it keeps its place in the list. */
export function move({ starts }: Draft, n: DraftNote, step: number): void {
  starts[stepOf(n)]!--;
  n.step = step;
  starts[stepOf(n)]!++;
}

export function addNote(d: Draft, { bar, step }: Place, lane: number): void {
  put(d, { bar, step, lane, note: chordTone(d, bar, lane), hold: 0, added: true });
}

const secondLane = (n: DraftNote): number => (n.lane + 2) % 3;

/** Never under a hold: that would take a third finger. */
const canDouble = (d: Draft, n: DraftNote): boolean =>
  isTap(n) && !underHold(d, n) && !d.list.some((o) => stepOf(o) === stepOf(n) && o.lane === secondLane(n));

export function addDouble(d: Draft, n: DraftNote): void {
  if (canDouble(d, n)) addNote(d, n, secondLane(n));
}

export function makeSwipe(n: DraftNote, right: boolean): void {
  n.lane = 1;
  n.note = right ? '>' : '<';
}
