// What each tier does to a track's chart before it is evened out.
import { WAVE_OF } from '../track';
import {
  addDouble,
  addNote,
  alone,
  busy,
  type Draft,
  type DraftNote,
  gapAfter,
  inPeak,
  isSwipe,
  isTap,
  makeSwipe,
  stepOf,
  underHold,
} from './draft';

/** The warm-up knows only left and right: middle notes go to the side that alternates and keeps clear of holds. */
function closeMiddle(d: Draft): void {
  const covers = (hold: DraftNote, n: DraftNote) =>
    hold.hold > 0 && stepOf(n) > stepOf(hold) && stepOf(n) <= stepOf(hold) + hold.hold + 1;
  let before = 2;
  for (const n of d.list.filter(({ bar }) => WAVE_OF[d.SEC[bar]!] === 0)) {
    if (n.lane === 1) {
      const side = before === 0 ? 2 : 0;
      const clash = d.list.some((o) => o.lane === side && (covers(n, o) || covers(o, n)));
      n.lane = clash ? 2 - side : side;
    }
    before = n.lane;
  }
}

function addDoubles(d: Draft, steps: number[]): void {
  for (const n of d.list.filter((n) => inPeak(d, n) && steps.includes(n.step))) addDouble(d, n);
}

function addSpins(d: Draft): void {
  let made = 0;
  let lastBar = 0;
  for (const n of d.list) {
    const fits = made < 5 && inPeak(d, n) && n.bar !== d.FINB + 1 && n.bar !== lastBar && n.step >= 12;
    if (fits && isTap(n) && !n.added && gapAfter(d, n) >= 2 && alone(d, n)) makeSwipe(n, made++ % 2 === 0);
    if (isSwipe(n)) lastBar = n.bar;
  }
}

function addHolds(d: Draft): void {
  let made = 0;
  let lastBar = -9;
  for (const n of d.list) {
    const fits = made < 7 && n.step === 8 && n.bar >= lastBar + 2 && !'FBI'.includes(d.SEC[n.bar]!);
    if (!fits || !isTap(n) || n.added || gapAfter(d, n) < 4 || !alone(d, n)) continue;
    n.hold = 3;
    lastBar = n.bar;
    made++;
  }
}

function addSyncopations(d: Draft): void {
  for (let bar = 1; bar <= d.NBP; bar++) {
    if ('IE'.includes(d.SEC[bar]!) || bar === d.BUILDB) continue;
    for (const step of [6, 10, 14]) if (!busy(d, { bar, step }, 1)) addNote(d, { bar, step }, (bar + step) % 3);
  }
}

function addDenseSwipes(d: Draft): void {
  let made = 0;
  for (let bar = d.DROPB + 1; bar < d.FINB; bar += 2) {
    const notes = d.list.filter((n) => n.bar === bar);
    if ((d.SOLO && bar >= d.SB0 && bar < d.SB1) || notes.some(isSwipe)) continue;
    const n = notes.find(({ step }) => step === 14) ?? notes.find(({ step }) => step === 12);
    if (!n || n.hold || !alone(d, n) || underHold(d, n)) continue;
    makeSwipe(n, made++ % 2 === 0);
    n.added = false;
  }
}

export function applyTier(d: Draft): void {
  if (d.TIER1) closeMiddle(d);
  if (d.TID) addDoubles(d, [0]);
  if (d.TID === 'spins') addSpins(d);
  if (d.TID === 'holds') addHolds(d);
  if (!d.MASTER) return;
  addDoubles(d, [0, 8]);
  addSyncopations(d);
  addDenseSwipes(d);
}
