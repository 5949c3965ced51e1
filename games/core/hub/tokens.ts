// The day's rounds as a row of balls or microphones: played ones dim, the rest bright, gold ones last.
import { COMMON } from '../common';
import { G3 } from '../g3';
import { box, pic } from '../ui';
import { util } from '../util';

export const roundPicture = (): string =>
  `assets/_placeholder/token-${G3.hub.world === 'rivodezod' ? 'mic' : 'ball'}.svg`;

export function roundTokens(): HTMLElement {
  const { meta } = G3;
  const budget = meta.budget();
  const lesson = meta.lesson();
  let all = lesson?.normal ?? 0;
  let used = lesson?.usedNormal ?? 0;
  if (meta.host) {
    // The app tells only what is left: the rounds played today come first.
    used = Math.min(meta.CAP.dayRounds, meta.today().rounds);
    all += used;
  }
  const allGold = lesson?.goldN ?? Number(!!lesson?.gold);
  const goldLeft = budget.goldN ?? Number(budget.gold);

  const token = (dim: boolean, gold = '') =>
    box('token-place', pic(roundPicture(), `token ${gold} ${dim ? 'is-dim' : ''}`));
  const left = budget.normal + goldLeft;
  const row = box(
    'tokens',
    ...Array.from({ length: all }, (_, i) => token(i < used || i >= used + budget.normal)),
    ...Array.from({ length: allGold }, (_, i) => token(i >= goldLeft, 'is-gold')),
    !left && pic(budget.dayDone ? COMMON.trophy : COMMON.story, 'token is-end'),
  );
  row.setAttribute('role', 'img');
  row.setAttribute('aria-label', `Раунды: ${util.fmt(left)}`);
  return row;
}
