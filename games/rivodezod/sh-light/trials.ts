// Feats and trials: what the definition lists and the round's tally decides.
import type { Trial } from '../../kit/contract';
import { condsIn, featsIn } from '../../kit/trials';

export const PICTURES = 'assets/rivodezod/sh-light/';

/** A name with `n` before it is how many of them the round had. */
export interface Tally {
  /** Coverage, 0 to 1. */
  cov: number;
  /** Crossings scored, and the perfect ones. */
  duets: number;
  nDuets: number;
  perfect: number;
  /** The longest run with both artists lit and no beam running by itself, in seconds. */
  duetSec: number;
  /** Accents and doubles scored, and whether the final double is among them. */
  pyro: number;
  nPyro: number;
  doubles: number;
  nDoubles: number;
  show: boolean;
  /** The highest show level, and its falls. */
  maxLevel: number;
  drops: number;
  /** Coverage and accents of the third wave, the one with the runs. */
  w3: number;
  w3pyro: number;
  nW3pyro: number;
}

export const { FEATS, featsOf } = featsIn<Tally>(PICTURES, [
  ['duet10', 'Дуэт 10 с', (t) => t.duetSec >= 10],
  ['pyro5', 'Пиротехника ×5', (t) => t.pyro >= 5],
  ['cross', 'Крест', (t) => t.perfect >= 1],
  ['double', 'Двойной акцент', (t) => t.doubles >= 1],
  ['stadium', 'Стадион', (t) => t.maxLevel >= 3],
  ['all-duets', 'Все дуэты', (t) => t.duets === t.nDuets],
  ['cov95', '95%', (t) => t.cov >= 0.95],
]);

const cond = condsIn<Tally>(PICTURES);

// A slower piece is shorter: no condition asks for more than is left of it.
const CONDS: Record<string, Trial['conds']> = {
  duet: [
    cond('c-duet5', (t) => t.duets >= Math.min(5, t.nDuets)),
    cond('c-cross', (t) => t.perfect >= 1),
    cond('c-duet15', (t) => t.duetSec >= 15),
  ],
  pyro: [
    cond('c-pyro10', (t) => t.pyro >= Math.min(10, t.nPyro)),
    cond('c-double3', (t) => t.doubles >= Math.min(3, t.nDoubles)),
    cond('c-show', (t) => t.show),
  ],
  light: [
    cond('c-cov85', (t) => t.cov >= 0.85),
    cond('c-cov92', (t) => t.cov >= 0.92),
    cond('c-stadium', (t) => t.maxLevel >= 3),
  ],
  run: [
    cond('c-w3', (t) => t.w3 >= 0.9),
    cond('c-w3pyro', (t) => t.w3pyro >= Math.min(4, t.nW3pyro)),
    cond('c-nodrop', (t) => t.maxLevel > 0 && t.drops === 0),
  ],
  star: [
    cond('c-cov95', (t) => t.cov >= 0.95),
    cond('c-duet8', (t) => t.duets === t.nDuets),
    cond('c-pyro13', (t) => t.pyro === t.nPyro),
  ],
};

export const TRIALS: Trial[] = Object.entries(CONDS).map(([id, conds], i) => ({
  id,
  icon: `${PICTURES}t${i + 1}.svg`,
  conds,
}));
