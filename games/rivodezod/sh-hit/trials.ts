// Feats and trials: what the definition lists and the round's statistics decide.
import type { Trial } from '../../kit/contract';
import { condsIn, featsIn } from '../../kit/trials';

export const PICTURES = 'assets/rivodezod/sh-hit/';

export type Stats = {
  perfect: number;
  great: number;
  good: number;
  /** Notes missed, or only met by drumming. */
  almost: number;
  maxCombo: number;
  /** Layers heard, 1 to 5. */
  layers: number;
  /** Percent of the notes hit; it is the second record. */
  acc: number;
  rec2: number;
  forgiven: number;
  track: string;
  key: string;
  keyName: string;
  halls: number;
  fullHouse: boolean;
  /** Swipes in the chart, hit, and hit perfectly. */
  spins: number;
  spinsHit: number;
  spinsPerfect: number;
  /** Holds in the chart, and held to their end. */
  holds: number;
  holdsOk: number;
  twoHands: boolean;
  mode: string;
};

/** What the feats ask beside the statistics: whether the last note was hit on the top layer, and the drop's misses. */
interface Deeds extends Stats {
  encore: boolean;
  dropMiss: number;
}

export const { FEATS, featsOf } = featsIn<Deeds>(PICTURES, [
  ['full-house', 'Полный зал', (st) => st.fullHouse],
  ['encore', 'Бис', (st) => st.encore],
  ['clean', 'Без «почти»', (st) => st.almost === 0],
  ['perfect-50', 'Идеально ×50', (st) => st.perfect >= 50],
  ['clean-drop', 'Чистый дроп', (st) => st.dropMiss === 0],
  ['two-hands', 'Две руки', (st) => st.twoHands],
]);

const cond = condsIn<Stats>(PICTURES);

const CONDS: Record<string, Trial['conds']> = {
  clean: [5, 2, 0].map((most) => cond(`c-almost${most}`, (st) => st.almost <= most)),
  perfect: [60, 80, 100].map((least) => cond(`c-perfect${least}`, (st) => st.perfect >= least)),
  hall: [
    cond('c-top', (st) => st.layers >= 5),
    // A child who never misses hears the hall sing without a break: it starts only once.
    cond('c-hall2', (st) => st.halls >= 2 || st.fullHouse),
    cond('c-full', (st) => st.fullHouse),
  ],
  spins: [
    cond('c-spin6', (st) => st.spinsHit >= 6),
    cond('c-spinall', (st) => st.spinsHit === st.spins),
    cond('c-spinperf', (st) => st.spinsPerfect === st.spins),
  ],
  holds: [
    cond('c-hold6', (st) => st.holdsOk >= 6),
    cond('c-holdall', (st) => st.holdsOk === st.holds),
    cond('c-twohands', (st) => st.twoHands),
  ],
};

export const TRIALS: Trial[] = Object.entries(CONDS).map(([id, conds]) => ({
  id,
  icon: `${PICTURES}trial-${id}.svg`,
  conds,
}));

const COUNTS = ['perfect', 'spins', 'spinsHit', 'spinsPerfect', 'holds', 'holdsOk', 'halls'] as const;

/** A slowed song has `fewer` times fewer notes: its counts are tested as if it were whole. */
export function condsMet({ conds }: Trial, stats: Stats, fewer: number): boolean[] {
  const whole = { ...stats };
  if (fewer > 1) for (const name of COUNTS) whole[name] = Math.round(stats[name] * fewer);
  return conds.map(({ test }) => test(whole));
}
