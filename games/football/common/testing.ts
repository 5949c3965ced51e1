// For the football games' pictures and page tests: a round from the words of a place's name.
import type { Page } from 'playwright-core';
import type { ArenaId, RoundMode } from '../../../shared/bridge';
import { type Dress, launchRound, STORY_THEMES } from '../../core/testing';

/** A career step for each kind of venue. */
const STEPS: Record<string, number> = { yard: 0, academy: 1, league: 4, europe: 8, legend: 11 };
const CLUB = { name: 'Дорузь', short: 'ДОР', logo: null, dark: false, num: 7 };

export const seedOf = (words: string[]): number => Number(words.find((word) => /^seed\d+$/.test(word))?.slice(4) ?? 5);

/** The words may be an arena, a venue, gold, a mode, a theme, worn items, and bare for a round without its pictures. */
export async function launchOnPitch(page: Page, id: string, words: string[], captain: Dress['captain'] = null) {
  const of = (list: string[]) => words.find((word) => list.includes(word));
  const mode = words.find((word) => /^(master|train|(trial|legend)\d)$/.test(word))?.replace(/\d/, ':$&');
  const items = words.filter((word) => word.startsWith('f-'));
  if (of(['bare'])) await page.route(/assets\/football.*\.(atlas\.js|webp)/, (route) => route.abort());
  await launchRound(
    page,
    id,
    {
      mode: (mode ?? 'base') as RoundMode,
      gold: !!of(['gold']),
      arena: (of(['a2', 'a3', 'dream']) ?? 'club') as ArenaId,
    },
    {
      club: { ...CLUB, colors: ['#2b90dd', '#0c2c55'], step: STEPS[of(Object.keys(STEPS)) ?? 'league']! },
      theme: of(STORY_THEMES) ?? null,
      dream: { name: 'Облачный', color: '#8a5cf0' },
      look: { items, cel: items.find((item) => item.includes('-cel')) ?? null },
      captain,
    },
  );
}
