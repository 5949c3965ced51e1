// For the stage games' pictures and page tests: a round from the words of a place's name.
import type { Page } from 'playwright-core';
import type { ArenaId, RoundMode } from '../../../shared/bridge';
import { launchRound, STORY_THEMES } from '../../core/testing';
import { CELS } from './worn';

/** A career step for each kind of venue. */
const STEPS: Record<string, number> = { yard: 0, club: 1, fest: 3, tv: 4, stadium: 7 };

/** The words may be an arena, a venue, gold, a mode, a theme, worn items, and star for a friend. */
export async function launchOnStage(page: Page, id: string, words: string[]): Promise<void> {
  const of = (list: string[]) => words.find((word) => list.includes(word));
  const kind = of(Object.keys(STEPS));
  const star = { id: 'mira', name: 'Мира Звонкая', short: 'Мира', num: 7, role: '', photo: null, cel: null };
  await launchRound(
    page,
    id,
    {
      arena: (of(['a2', 'a3', 'dream']) ?? 'club') as ArenaId,
      gold: words.includes('gold'),
      mode: (words.find((word) => /^(master|train|trial:\d)$/.test(word)) ?? 'base') as RoundMode,
    },
    {
      venue: kind ? { name: 'Клуб «Сова»', stage: 'base', step: STEPS[kind] } : null,
      theme: of(STORY_THEMES) ?? null,
      dream: { name: 'Облачная сцена', color: '#22b8d8' },
      look: { items: words.filter((word) => word.startsWith('s-')), cel: of(Object.keys(CELS)) ?? null },
      captain: words.includes('star') ? star : null,
    },
  );
}
