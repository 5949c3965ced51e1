// Where to look at «Трапеция»: npm run look -- trapeze:catch/gold, trapeze:flight/a3, trapeze:bow/s-cel-heart …
import type { Page } from 'playwright-core';
import { OWN_CLOCK, thaw } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import { type Moment, playUntil } from '../../core/testing';
import { launchOnStage } from '../common/testing';
import { CELS } from '../common/worn';
import type { Snap } from './snapshot';

/** The synthetic player plays until the moment is there: told by the last replay snapshot and the play second. */
export const MOMENTS: Record<string, Moment<Snap>> = {
  hint: () => true,
  letgo: (v) => v.r[2]! > 0.75,
  stand: (_, t) => t > 0.1,
  push: (_, t) => t > 0.25,
  swing: (v, t) => t > 1 && v.fr?.s === 1 && v.fr.f === 3 && v.r[2]! > 0.3,
  release: (v) => v.fr?.s === 0 && v.fr.f === 7,
  flight: (v) => v.fl > 0 && v.fr?.k === 0 && v.fr.f > 7,
  reach: (v) => v.fr?.s === 1 && v.fr.f === 15,
  catch: (v) => v.fr?.s === 1 && v.fr.f === 17,
  catcher: (v, t) => t > 31 && v.r[3] === 1 && v.fr?.s === 1 && v.fr.f === 17,
  fall: (v) => v.fr?.s === 0 && v.fr.f === 10,
  net: (v) => v.fr?.s === 0 && v.fr.f === 12,
  hop: (v) => v.fr?.s === 0 && v.fr.f === 14,
  final: (v) => v.r[9] === 1 && v.fr?.s === 1 && v.fr.f === 3 && v.r[2]! > 0.3 && v.cz < 0.85,
  finale: (v) => v.r[4] === 1 && v.fr?.f !== 16,
  bow: (v) => v.fr?.s === 2 && v.fr.f === 2,
  end: (_v, _t, phase) => phase !== 'play',
  poster: (_v, _t, phase) => phase === 'poster',
};

/** Starts a round with the words of the place's name: an arena, a venue, gold, master, a theme, worn items. */
export async function begin(page: Page, words: string[]): Promise<void> {
  await launchOnStage(page, 'sh-trapeze', [...words, 'club']);
}

/** A child's finger instead of the synthetic player's: it waits, or it holds until it should let go. */
async function byHand(page: Page, hold: boolean): Promise<void> {
  await page.evaluate((hold) => {
    G3.params.bot = false;
    window.tick(hold ? 30 : 190);
    if (hold) G3.input._down(1, 180, 620, performance.now());
  }, hold);
}

export const places: Places = {
  trapeze: {
    about: `«Трапеция»: ${Object.keys(MOMENTS).join(', ')}; then /a2, /gold, /stadium, /winter, /s-cape, /s-cel-heart …`,
    page: 'games',
    query: 'mute=1&quality=high&bot=1&skill=1&nointro=1&seed=5&world=rivodezod',
    before: OWN_CLOCK,
    async go(page, { moment }) {
      const [name = '', ...words] = moment.split('/');
      if (name === 'bow' && !words.some((word) => word in CELS)) words.push('s-cel-bow');
      await begin(page, words);
      if (name === 'hint' || name === 'letgo') await byHand(page, name === 'letgo');
      await playUntil(page, MOMENTS[name] ?? MOMENTS.swing!);
      if (name === 'poster') await thaw(page);
      await page.waitForTimeout(name === 'poster' ? 5000 : 250);
    },
  },
};
