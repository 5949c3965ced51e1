// Feats and trials: what the definition lists and the round's summary decides.
import type { Trial } from '../../kit/contract';
import { condsIn, featsIn } from '../../kit/trials';
import type { Evaluation } from './judging';

export const IC = 'assets/rivodezod/sh-look/';

export interface Summary extends Evaluation {
  /** The presentation mark, and the second at which the dressing ended. */
  pres: number;
  exit: number;
  /** All three poses were at least great; the quality of the last. */
  good3: boolean;
  boss: number;
}

export const { FEATS, featsOf } = featsIn<Summary>(IC, [
  ['thirty', '30 из 30', ({ th, det, pres }) => th + det + pres === 30],
  ['secret', 'Секрет темы', ({ secret }) => secret],
  ['clean-set', 'Чистый сет', ({ setN, harm }) => setN >= 4 && harm === 3],
  ['flawless', 'Подача без промаха', ({ good3 }) => good3],
  ['accent', 'Акцент', ({ accent, th }) => accent && th >= 8],
  ['blitz', 'Блиц', ({ exit, th0, det }) => exit < 28 && th0 >= 8 && det >= 7],
]);

const cond = condsIn<Summary>(IC);

const CONDS: Record<string, Trial['conds']> = {
  secret: [
    cond('c-secret', ({ secret }) => secret),
    cond('c-theme10', ({ th }) => th >= 10),
    cond('c-pres7', ({ pres }) => pres >= 7),
  ],
  blitz: [
    cond('c-fast20', ({ exit }) => exit > 0 && exit < 20),
    cond('c-theme8', ({ th }) => th >= 8),
    cond('c-det7', ({ det }) => det >= 7),
  ],
  wish: [
    cond('c-wish', ({ wishOk }) => wishOk),
    cond('c-harm', ({ harm }) => harm === 3),
    cond('c-calm', ({ over, n }) => !over && n >= 5),
  ],
  set: [
    cond('c-set4', ({ setN }) => setN >= 4),
    cond('c-accent', ({ accent }) => accent),
    cond('c-det9', ({ det }) => det >= 9),
  ],
  runway: [
    cond('c-pose3', ({ good3 }) => good3),
    cond('c-boss', ({ boss }) => boss >= 0.95),
    cond('c-pres10', ({ pres }) => pres === 10),
  ],
};

export const TRIALS: Trial[] = Object.entries(CONDS).map(([id, conds]) => ({
  id,
  icon: `${IC}trial-${id}.svg`,
  conds,
}));
