// The next step of the career: what the bar under the career points shows and says.

import { rw3 } from '../../rewards/bound';
import { RW3, RW3_STEPS } from '../../rules/careers/tables';
import { state } from '../../shell/record/state';

export interface HomeGoal {
  kind: 'window' | 'offers' | 'step' | 'final';
  /** How full the bar is, in percent. */
  pct: number;
  /** Tours left in the season. */
  left?: number;
  /** Points still needed and the next step's name. */
  need?: number;
  name?: string;
}

/** The most points that a usual tour brings. If the tours left can't bring enough, the bar shows the season's end. */
const POINTS_A_TOUR = 25;

export function rw3Goal(): HomeGoal {
  const { pts, step, season, window: market } = rw3();
  if (market) return { kind: 'window', pct: 100 };
  const left = RW3.TOURS - season.tour;
  const played = (season.tour / RW3.TOURS) * 100;
  const threshold = RW3.LADDER[step + 1];
  if (threshold === undefined) return { kind: 'final', pct: played, left };
  if (pts >= threshold) return { kind: 'offers', pct: played, left };
  const need = threshold - pts;
  if (Math.ceil(need / POINTS_A_TOUR) > left) return { kind: 'final', pct: played, left };
  const from = RW3.LADDER[step]!;
  const name = RW3_STEPS[state.world][step + 1]!.name;
  return { kind: 'step', pct: ((pts - from) / (threshold - from)) * 100, need, name };
}
