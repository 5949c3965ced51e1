// For trying the game by hand from the console, in a page opened with `debug`.
import { openBis } from './events';
import { TOP } from './points';
import type { Played, Show } from './show';
import { youNote } from './sound/sing';

declare global {
  var __shDbg: { full(): void; hit(note: Played): void; track: string; map: number[] } | undefined;
}

export function offerDebug(s: Show): void {
  const { track, chart, BPM, LAST_T, REF, PK } = s.set;
  const count = (test: (note: Played['data']) => boolean) => chart.notes.filter(test).length;
  console.debug('sh-hit', track.id, s.round.mode, {
    BPM,
    bars: chart.NBP,
    sec: LAST_T,
    notes: chart.notes.length,
    REF,
    PK,
    swipes: count(({ type }) => type === 'swipe'),
    holds: count(({ type }) => type === 'hold'),
    added: count(({ add }) => add),
    twoLanes: count(({ wave }) => s.set.TIER1 && wave === 0),
  });
  globalThis.__shDbg = {
    full() {
      s.layer = s.maxLayer = TOP;
      openBis(s);
    },
    hit: (note) => void (s.band && youNote(s.band, note.data, note.i, 'perfect', 0)),
    track: track.id,
    map: chart.MAP,
  };
  s.offs.push(() => (globalThis.__shDbg = undefined));
}
