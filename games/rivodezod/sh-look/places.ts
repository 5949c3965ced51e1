// Where to look at «Образ»: npm run look -- studio:dressed/rock, studio:ring/gold, studio:plates/master/s-cel-heart …
import type { Page } from 'playwright-core';
import { OWN_CLOCK, thaw } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import { type Moment, playUntil } from '../../core/testing';
import { launchOnStage } from '../common/testing';
import type { Snap } from './snapshot';
import type { Studio } from './studio';
import { STORY } from './tables';

/** The synthetic player plays until the moment is there. */
const MOMENTS: Record<string, Moment<Snap>> = {
  board: (_, t) => t > 0.3,
  drag: (_, t) => t > 0.8,
  wish: (_, t) => t > 15.2,
  rare: () => (G3.run!.inst.state as Studio).cellSt[12]!.pop > 1,
  dressed: () => (G3.run!.inst.state as Studio).goPress !== null,
  hop: ({ ph, jy }) => ph === 1 && jy < -20,
  ring: ({ u }) => u > 0.5,
  pose: ({ pi, rot }) => pi === 1 && rot < -0.2,
  boss: ({ pi, jy }) => pi === 2 && jy < -25,
  secret: () => (G3.run!.inst.state as Studio).judges[0]!.shown >= 10,
  plates: () => (G3.run!.inst.state as Studio).judges[2]!.sx > 1,
  bow: () => (G3.run!.inst.state as Studio).shur.cel !== null,
  end: (_v, _t, phase) => phase !== 'play',
  poster: (_v, _t, phase) => phase === 'poster',
};

/** Starts a round with the words of the place's name: a theme, an arena, a venue, gold, a mode, bought things. */
export async function begin(page: Page, words: string[]): Promise<void> {
  const stories = Object.keys(STORY).filter((story) => words.includes(STORY[story]!));
  await launchOnStage(page, 'sh-look', [...stories, ...words, 'club']);
}

export const places: Places = {
  studio: {
    about: `«Образ»: ${Object.keys(MOMENTS).join(', ')}; then /rock, /master, /gold, /a2, /tv, /star, /s-cape, /s-cel-heart …`,
    page: 'games',
    query: 'mute=1&quality=high&bot=1&skill=1&nointro=1&seed=5&world=rivodezod',
    before: OWN_CLOCK,
    async go(page, { moment }) {
      const [name = '', ...words] = moment.split('/');
      await begin(page, name === 'bow' ? [...words, 's-cel-bow'] : words);
      await playUntil(page, MOMENTS[name] ?? MOMENTS.dressed!);
      if (name === 'poster') await thaw(page);
      await page.waitForTimeout(name === 'poster' ? 5000 : 250);
    },
  },
};
