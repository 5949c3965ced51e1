// Feats and trials: what the definition lists and the round's statistics decide.
import type { Feat, Trial } from '../../kit/contract';
import { condsIn, featsIn } from '../../kit/trials';
import { PICTURES } from './catalogue';

export interface Stats {
  /** Missed notes and broken holds: of the round, and of the third take. */
  miss: number;
  turboMiss: number;
  swipeMiss: number;
  /** Swipes in time. Whoever never swiped has missed none either, so «no missed swipe» also asks for one of these. */
  swiped: number;
  /** Shots into a top corner, and whether the third was one. */
  tops: number;
  lastTop: boolean;
  /** Per cent: of notes that were perfect, and of a flawless round's score. */
  perfPct: number;
  match: number;
  maxCombo: number;
  /** Every note that counted was perfect; every legend is in the collection; the round was a master's. */
  flawless: boolean;
  collected: boolean;
  master: boolean;
}

const RARE = ['original', 'collector', 'legend'];

const deeds = featsIn<Stats>(PICTURES, [
  ['original', 'Как в оригинале', (st) => st.flawless],
  ['full-combo', 'Полная серия', (st) => !st.miss],
  ['turbo', 'Турбо', (st) => !st.turboMiss],
  ['top-corner', 'Три девятки', (st) => st.tops === 3],
  ['collector', 'Коллекционер', (st) => st.collected],
  ['legend', 'Как легенда', (st) => st.master && st.match === 100],
]);
export const FEATS: Feat[] = deeds.FEATS.map((feat) => ({ ...feat, rare: RARE.includes(feat.id) }));
export const { featsOf } = deeds;

const cond = condsIn<Stats>(PICTURES);
const missing = (most: number) => cond(`c-miss${most}`, (st) => st.miss <= most);
const corners = (least: number) => cond(`c-top${least}`, (st) => st.tops >= least);
const perfect = (least: number) => cond(`c-perf${least}`, (st) => st.perfPct >= least);
const matching = (least: number) => cond(`c-match${least}`, (st) => st.match >= least);

/** `mod` changes the takes. */
export const TRIALS: Trial[] = [
  { id: 'clean', conds: [3, 1, 0].map(missing) },
  { id: 'corners', conds: [1, 2, 3].map(corners) },
  { id: 'perfect', conds: [70, 85, 95].map(perfect) },
  {
    id: 'turbo2',
    mod: 'turbo2',
    conds: [matching(60), cond('c-combo25', (st) => st.maxCombo >= 25), cond('c-turbo0', (st) => !st.turboMiss)],
  },
  {
    id: 'mirror',
    mod: 'mirror',
    conds: [
      matching(80),
      cond('c-swipe', (st) => st.swiped > 0 && !st.swipeMiss),
      cond('c-lasttop', (st) => st.lastTop),
    ],
  },
].map((trial, i) => ({ ...trial, icon: `${PICTURES}trial-${i + 1}-3d.svg` }));
