// Evens a chart out to its tier's targets, so that the six tracks are equally hard.
import { STEPS, WAVE_OF } from '../track';
import {
  addDouble,
  addNote,
  alone,
  best,
  busy,
  chordTone,
  type Draft,
  type DraftNote,
  gapAfter,
  inPeak,
  isSwipe,
  isTap,
  makeSwipe,
  move,
  offBeat,
  type Place,
  remove,
  room,
  stepOf,
} from './draft';

/** For a whole song at full speed; `rate` is notes a second without doubles, `odd` notes on odd sixteenths. */
const BASE = { rate: 2.05, doubles: 0, holds: 7, swipes: 6, offBeat: 0.385, heldSec: 3.8, odd: 8 };
const TRIAL = { ...BASE, doubles: 8, offBeat: 0.36 };
const MASTER = { rate: 3.49, doubles: 26, holds: 9, swipes: 12, offBeat: 0.44, heldSec: 3.6, odd: 14 };
/** Trials with targets of their own. */
const EQ: Record<string, typeof BASE> = {
  holds: { ...TRIAL, holds: 14, heldSec: 6.8 },
  spins: { ...TRIAL, swipes: 11 },
};

/** No child taps two notes that are closer, in seconds. */
const TIGHT = 0.2;

// ── Which notes may be touched ──────────────────────────────────────────────

/** The second final bar is the one for two hands: it stays as written. */
const openBar = (d: Draft, bar: number) => 'VPDF'.includes(d.SEC[bar]!) && bar !== d.FINB + 1;
const isDropTurn = (d: Draft, n: DraftNote) => isSwipe(n) && n.bar === d.DROPB && n.step === 0;
const editable = (d: Draft) => d.list.filter((n) => openBar(d, n.bar) && !isDropTurn(d, n));
const isFree = (d: Draft, n: DraftNote) => openBar(d, n.bar) && isTap(n);

/** Free notes, alone on their step and under no hold. Asked after every edit, so it walks the list only twice. */
function singleTaps(d: Draft): DraftNote[] {
  const fingers = new Uint8Array((d.NBP + 1) * STEPS);
  for (const n of d.list) for (let i = 0; i <= n.hold; i++) fingers[stepOf(n) + i]!++;
  return d.list.filter((n) => isFree(d, n) && fingers[stepOf(n)] === 1);
}

const count = ({ list }: Draft, test: (n: DraftNote) => unknown) => list.filter(test).length;
const offShare = (d: Draft) => count(d, offBeat) / d.list.length;
/** The weight, if the condition holds. */
const when = (condition: unknown, weight: number) => (condition ? weight : 0);

function sort({ list }: Draft): void {
  list.sort((a, b) => stepOf(a) - stepOf(b) || a.lane - b.lane);
}

/** While there is a need, and at most so many times, edits the best candidate. */
function repeat<T>(o: {
  while: () => boolean;
  among: () => T[];
  score: (candidate: T) => number;
  edit: (candidate: T) => void;
  most?: number;
}): void {
  for (let done = 0; done < (o.most ?? Number.POSITIVE_INFINITY) && o.while(); done++) {
    const chosen = best(o.among(), o.score);
    if (!chosen) return;
    o.edit(chosen);
  }
}

// ── The edits ───────────────────────────────────────────────────────────────

function partTightPairs(d: Draft): void {
  for (let i = 1; i < d.list.length; i++) {
    const pair = [d.list[i]!, d.list[i - 1]!] as const;
    const steps = stepOf(pair[0]) - stepOf(pair[1]);
    const spare = steps >= 1 && (steps * d.BEAT1) / 4 < TIGHT && pair.find((n) => isFree(d, n));
    if (!spare) continue;
    remove(d, spare);
    i = 0;
  }
}

function evenDoubles(d: Draft, target: number): void {
  const doubles = () => d.list.length - d.starts.filter(Boolean).length;
  repeat({
    while: () => doubles() > target,
    among: () => d.list.filter((n) => n.added && isFree(d, n) && !alone(d, n)),
    score: (n) => -room(d, n),
    edit: (n) => remove(d, n),
  });
  repeat({
    while: () => doubles() < target,
    among: () => singleTaps(d).filter((n) => inPeak(d, n)),
    score: (n) => when(n.step % 8 === 0, 8) + when(!offBeat(n), 4) + room(d, n) / 99,
    edit: (n) => addDouble(d, n),
  });
}

function evenHolds(d: Draft, target: number, heldSec: number): void {
  const holds = () => editable(d).filter((n) => n.hold);
  repeat({
    while: () => count(d, (n) => n.hold) > target,
    among: holds,
    score: (n) => n.hold + when(n.added, 9),
    edit: (n) => (n.hold = 0),
  });
  repeat({
    while: () => count(d, (n) => n.hold) < target,
    among: () => singleTaps(d).filter((n) => gapAfter(d, n) >= 4),
    score: (n) => gapAfter(d, n) + when(!offBeat(n), 4) + when(n.step === 8, 2),
    edit: (n) => (n.hold = Math.max(3, Math.min(6, gapAfter(d, n) - 2))),
  });
  const sec = (holds().reduce((sum, n) => sum + n.hold, 0) * d.BEAT1) / 4;
  for (const n of holds()) {
    n.hold = Math.max(2, Math.min(Math.round((n.hold * heldSec) / sec), Math.max(n.hold, gapAfter(d, n) - 1)));
  }
}

function evenSwipes(d: Draft, target: number): void {
  const swipes = () => d.list.filter(isSwipe);
  repeat({
    while: () => swipes().length > target,
    among: () => editable(d).filter((n) => isSwipe(n) && inPeak(d, n)),
    score: (n) => when(n.added, 9) - room(d, n),
    edit: (n) => (n.note = chordTone(d, n.bar, n.lane)),
  });
  repeat({
    while: () => swipes().length < target,
    among() {
      const taken = swipes().map(({ bar }) => bar);
      return singleTaps(d).filter((n) => inPeak(d, n) && room(d, n) >= 2 && !taken.includes(n.bar));
    },
    score: (n) => room(d, n) + when(n.step >= 12, 4),
    edit(n) {
      const earlier = swipes().filter((o) => stepOf(o) < stepOf(n));
      makeSwipe(n, best(earlier, stepOf)?.note !== '>');
    },
  });
}

/** A new note stands on another lane than its neighbours. */
function laneFor(d: Draft, place: Place): number {
  const neighbour = (way: number) => {
    const distance = (n: DraftNote) => way * (stepOf(n) - stepOf(place));
    const that = d.list.filter((n) => distance(n) > 0);
    return best(that, (n) => -distance(n))?.lane;
  };
  if (d.TIER1 && WAVE_OF[d.SEC[place.bar]!] === 0) return neighbour(-1) === 0 ? 2 : 0;
  return [0, 1, 2].find((lane) => lane !== neighbour(-1) && lane !== neighbour(1))!;
}

function evenNotes(d: Draft, target: number, share: number): void {
  let tooOff = offShare(d) > share;
  const recount = () => (tooOff = offShare(d) > share);
  repeat({
    while: () => d.list.length > target,
    among: () => singleTaps(d),
    score: (n) => when(offBeat(n) === tooOff, 3) + when(n.added, 2) - 2 * room(d, n),
    edit(n) {
      remove(d, n);
      recount();
    },
  });
  let open = Array.from({ length: d.NBP * 8 }, (_, i) => ({ bar: Math.floor(i / 8) + 1, step: (i % 8) * 2 }));
  repeat({
    while: () => d.list.length < target,
    // This edit only adds notes, so a place that is taken once never has to be looked at again.
    among: () => (open = open.filter((place) => openBar(d, place.bar) && !busy(d, place, 1))),
    score: (place) => room(d, place) + when(offBeat(place) !== tooOff, 3),
    edit(place) {
      addNote(d, place, laneFor(d, place));
      recount();
    },
  });
}

/** The first of these steps of its bar that the note can move to. */
const freeStep = (d: Draft, n: DraftNote, steps: number[]): number | undefined =>
  steps.find((step) => step >= 0 && step < STEPS && !busy(d, { bar: n.bar, step }, 1, n));

function evenOffBeats(d: Draft, share: number): void {
  const goal = (n: DraftNote) => {
    const past = n.step % 4;
    const beats = [n.step - past, n.step - past + 4];
    return freeStep(d, n, past ? (past > 2 ? beats.reverse() : beats) : [n.step + 2, n.step - 2]);
  };
  repeat({
    most: 60,
    while: () => Math.abs(offShare(d) - share) > 0.04,
    among() {
      const tooOff = offShare(d) > share;
      return singleTaps(d).filter((n) => offBeat(n) === tooOff && goal(n) !== undefined);
    },
    score: (n) => when(n.added, 2) + when(n.step % 8, 1),
    edit: (n) => move(d, n, goal(n)!),
  });
}

function evenSixteenths(d: Draft, most: number): void {
  const goal = (n: DraftNote) => freeStep(d, n, [n.step + 2 - (n.step % 4), n.step - 2 + (n.step % 4)]);
  repeat({
    most: 40,
    while: () => count(d, (n) => n.step % 2) > most,
    among: () => singleTaps(d).filter((n) => n.step % 2 && goal(n) !== undefined),
    score: (n) => when(n.added, 2) - room(d, n),
    edit: (n) => move(d, n, goal(n)!),
  });
}

/** `ratio` is the song's share of its uncut length. A target stays unmet when its candidates run out. */
export function equalize(d: Draft, ratio: number): void {
  const eq = d.MASTER ? MASTER : d.TID ? (EQ[d.TID] ?? TRIAL) : BASE;
  const doubles = Math.round(eq.doubles * ratio);
  sort(d);
  partTightPairs(d);
  evenDoubles(d, doubles);
  evenHolds(d, Math.round(eq.holds * ratio), eq.heldSec * ratio);
  evenSwipes(d, Math.round(eq.swipes * ratio));
  evenNotes(d, Math.round(eq.rate * d.NBP * 4 * d.BEAT1) + doubles, eq.offBeat);
  evenOffBeats(d, eq.offBeat);
  evenSixteenths(d, eq.odd * ratio + 2);
  sort(d);
}
