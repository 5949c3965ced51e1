// Feats and trials: what the definition lists and the round's statistics decide.
import type { Trial } from '../../kit/contract';
import { condsIn, featsIn, trialsIn } from '../../kit/trials';
import type { Stats } from './final';
import type { Mural } from './mural';
import { isClean, isPainting, isThrifty } from './scoring';

export const PICTURES = 'assets/rivodezod/sh-graffiti/';

export const { FEATS, featsOf } = featsIn<Mural>(PICTURES, [
  ['one-stroke', 'Одним росчерком', ({ C }) => C[0].one && C[1].one && C[2].one],
  ['no-drips', 'Без подтёков', (m) => isPainting(m) && !m.dripsTotal],
  ['mural-s', 'Картина S', (m) => m.rank === 'S'],
  ['saver', 'Экономно', isThrifty],
  ['harmony', 'Гармония', ({ SC }) => SC.harm >= 190],
  ['clean-edge', 'Чистый край', ({ SC }) => SC.osR < 0.03 && SC.covMean >= 0.9],
  ['gold-tag', 'Золотая подпись', ({ C }) => isClean(C[3])],
]);

const cond = condsIn<Stats>(PICTURES);
const accurate = (least: number) => cond('c-acc', (st) => st.accQ >= least);
const covered = (least: number) => cond('c-cover', (st) => st.cm >= least);
/** "No drips", "paint left" and the like. A bare wall would meet them best of all, so they also ask for a painting. */
const spared = (icon: string, test: (st: Stats) => boolean) => cond(icon, (st) => st.painting && test(st));
const signed = cond('c-tag', (st) => st.goldTag);

const CONDS: [id: string, ...conds: Trial['conds']][] = [
  ['one-line', cond('c-onestroke', (st) => st.oneAll), signed, accurate(0.85)],
  ['dry', spared('c-nodrip', (st) => st.drips === 0), accurate(0.8), covered(85)],
  ['eco', spared('c-norefill', (st) => st.refills === 0), spared('c-paint', (st) => st.paintLeft >= 25), covered(85)],
  ['palette', cond('c-harmony', (st) => st.harm >= 190), spared('c-clean', (st) => st.os < 5), covered(90)],
  ['dark', accurate(0.8), signed, cond('c-rank', (st) => st.total >= 1500)],
];

export const TRIALS = trialsIn(PICTURES, CONDS);
