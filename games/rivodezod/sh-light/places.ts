// Where to look at «Свет»: npm run look -- light:cross/gold, light:entrance/star/winter, light:bow/s-cel-heart …
import type { Page } from 'playwright-core';
import { OWN_CLOCK, thaw } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import { type Moment, playUntil } from '../../core/testing';
import { launchOnStage } from '../common/testing';
import type { Snap } from './snapshot';

/** The synthetic player plays until the moment is there. The beats are those of the first dance. */
const MOMENTS: Record<string, Moment<Snap>> = {
  start: (v) => v.b > 3.5,
  ring: (v) => v.b > 8.35,
  fire: (v) => v.b > 9.4,
  second: (v) => v.b > 18.2,
  entrance: (v) => v.b > 27,
  cross: (v) => v.b > 33,
  double: (v) => v.b > 41.4,
  runs: (v) => v.b > 59.2,
  stadium: (v) => v.b > 68.3,
  show: (v) => v.b > 105.3,
  bow: (v) => v.b > 107.9,
  poster: (_v, _t, phase) => phase === 'poster',
};

async function show(page: Page, moment: string): Promise<void> {
  const [name = '', ...words] = moment.split('/');
  if (name === 'bow' && !words.some((word) => word.includes('-cel'))) words.push('s-cel-bow');
  await launchOnStage(page, 'sh-light', words);
  // No finger, and no help either.
  if (words.includes('nobody'))
    await page.evaluate(() => {
      G3.input.enabled = false;
      G3.run!.round.comfort.assist = false;
    });
  await playUntil(page, MOMENTS[name] ?? MOMENTS.stadium);
  if (name === 'poster') await thaw(page);
  await page.waitForTimeout(name === 'poster' ? 5000 : 250);
}

export const places: Places = {
  light: {
    about: `«Свет»: ${Object.keys(MOMENTS).join(', ')}; then /nobody, /a2, /gold, /tv, /master, /winter, /star, /s-cape …`,
    page: 'games',
    query: 'mute=1&quality=high&bot=1&skill=1&nointro=1&seed=0&world=rivodezod',
    before: OWN_CLOCK,
    go: (page, { moment }) => show(page, moment),
  },
};
