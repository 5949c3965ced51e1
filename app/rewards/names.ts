// Names of the careers' things in the active world.

import type { Season, Trophy } from '../../shared/child-state';
import { countryOf, cupAtStake, rw3BotNames, rw3Country } from '../rules/careers/record';
import { RW3_LEAGUES, RW3_SH_BOTS, RW3_STEPS } from '../rules/careers/tables';
import { onStage, state } from '../shell/record/state';
import { rw3, rw3T } from './bound';

/** Bot ids are "b1" to "b15"; lists begin with the first bot. */
export const botIndex = (id: string): number => Number(id.slice(1)) - 1;

export function rw3BotName(id: string, season: Pick<Season, 'step'>): string {
  return rw3BotNames(state.world, season.step, rw3().pick.football)[botIndex(id)] ?? '—';
}

/** The stage rival's home town. */
export function rw3BotCity(id: string): string {
  return RW3_SH_BOTS[botIndex(id)]?.[1] ?? '';
}

/** The child's venue or club. */
export function rw3MyName(): string {
  return rw3().pick[state.world];
}

export function rw3League(step: number, club: string): string {
  return RW3_STEPS[state.world][step]?.lg ?? RW3_LEAGUES[countryOf(club)].lg;
}

export function rw3CupName(): string {
  const rw = rw3();
  // Only the national cups of football are named by their league.
  return rw3T().tro[cupAtStake(rw).kind] ?? RW3_STEPS.football[rw.step]?.cup ?? RW3_LEAGUES[rw3Country(rw)].cup;
}

export function rw3TrophyName(trophy: Trophy): string {
  const own = rw3T().tro[trophy.k];
  if (own || onStage()) return own ?? '';
  // Titles and medals are the league's; from step 7 on it is the league of the club's country.
  const step = RW3_STEPS.football[trophy.step];
  const league = step?.lg ? step : RW3_LEAGUES[countryOf(trophy.c)];
  if (trophy.k === 'silver') return `Серебро ${league.short}`;
  if (trophy.k === 'bronze') return `Бронза ${league.short}`;
  return (trophy.k === 'champ' ? league.champ : league.cup) ?? '';
}
