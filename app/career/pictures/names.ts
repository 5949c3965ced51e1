// Names of the careers' things in the active world.

import type { Trophy } from '../../../shared/child-state';
import { state } from '../../shell/state';
import { RW3_COUNTRY, RW3_LEAGUES, RW3_STEPS } from '../rules/tables';

const STAGE: Readonly<Record<string, string>> = {
  champ: 'Звезда сезона',
  silver: 'Серебряный микрофон',
  bronze: 'Бронзовый микрофон',
  cup: 'Золотой диск',
  ucl: 'Мировая премия',
  bomb: 'Голос сезона',
  rise: 'Открытие сезона',
  call: 'Национальная премия',
  ball: 'Золотой микрофон',
};
const FOOTBALL: Readonly<Record<string, string>> = {
  ucl: 'Лига чемпионов',
  bomb: 'Лучший бомбардир',
  rise: 'Прорыв сезона',
  call: 'Вызов в сборную',
  ball: 'Золотой мяч',
};

export function rw3TrophyName(trophy: Trophy): string {
  if (state.world === 'rivodezod') return STAGE[trophy.k] ?? '';
  const step = RW3_STEPS.football[trophy.step];
  const league = step?.lg ? step : RW3_LEAGUES[RW3_COUNTRY[trophy.c] ?? 'eng'];
  if (trophy.k === 'champ') return league.champ ?? '';
  if (trophy.k === 'silver') return `Серебро ${league.short}`;
  if (trophy.k === 'bronze') return `Бронза ${league.short}`;
  if (trophy.k === 'cup') return league.cup ?? '';
  return FOOTBALL[trophy.k] ?? '';
}
