// What a goal takes from the catalogue and the bank of names.
import type { GameLine } from '../../../../shared/lines';
import { DECK_24, RW3_COLORS } from '../../../../shared/names';
import { LEGENDS, PICTURES } from '../catalogue';
import type { Goal, TeamColors } from '../goal';

/** What the narrator says to each goal. */
const LINES: readonly GameLine[] = ['148', '149', '150', '151', '152', '153'];

function box(club: string): TeamColors {
  const [, back, stripe, dark] = RW3_COLORS[club]!;
  return [back, stripe, dark ? '#0b1426' : '#ffffff'];
}

/** Scorer and scoreboard of goal n, in a match of these two clubs. */
export function credits(n: number, home: string, away: string) {
  const { id, player, name, year } = LEGENDS[n - 1]!;
  return {
    id,
    name: name.toUpperCase(),
    year: String(year),
    num: String(DECK_24.find((card) => card.name === player)!.num),
    photo: `${PICTURES}photo-${n}.webp`,
    voice: LINES[n - 1]!,
    teams: [RW3_COLORS[home]![0], RW3_COLORS[away]![0]],
    tc: [box(home), box(away)],
  } satisfies Partial<Goal>;
}
