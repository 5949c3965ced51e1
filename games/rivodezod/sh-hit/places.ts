// Where to look at «Хит»: npm run look -- hit:hall/gold, hit:solo/star, hit:bow/s-cel-heart, hit:drop/wave …
import type { Page } from 'playwright-core';
import { OWN_CLOCK, thaw } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import { type Moment, playUntil } from '../../core/testing';
import { launchOnStage } from '../common/testing';
import { CELS } from '../common/worn';
import type { Snap } from './snapshot';

/** The synthetic player plays until the moment is there. The times are those of the first track. */
const MOMENTS: Record<string, Moment<Snap>> = {
  start: (v) => v.st > 1.6,
  hold: (v) => v.ho > 0.95,
  layer: (v) => v.jp > 0 && v.jp < 0.55,
  swipe: (v) => v.st > 19.75,
  hall: (v) => v.hl === 1 && v.jp < 0.4,
  dark: (v) => v.dk > 0.9,
  drop: (v) => v.bl > 0 && v.bl < 0.9,
  solo: (v) => v.so > 0.99,
  full: (v) => v.bs === 1,
  hands: (v) => v.st > 49 && v.ho > 0.9,
  miss: (v) => v.wb > 0 && v.wb < 0.9,
  finale: (v) => v.ft > 0.1,
  end: (_v, _t, phase) => phase !== 'play',
  poster: (_v, _t, phase) => phase === 'poster',
};

async function show(page: Page, moment: string): Promise<void> {
  const [name = '', ...words] = moment.split('/');
  if (name === 'solo') words.push('star');
  if (name === 'bow' && !words.some((word) => word in CELS)) words.push('s-cel-bow');
  await launchOnStage(page, 'sh-hit', words);
  // The poster comes by the machine's time, and would cover the bow.
  if (name === 'bow') await page.evaluate(() => void (G3.run!.ctx.finish = () => {}));
  // Nobody plays.
  if (name === 'miss') await page.evaluate(() => (G3.input.enabled = false));
  await playUntil(page, MOMENTS[name === 'bow' ? 'finale' : name] ?? MOMENTS.hall);
  if (name === 'poster') await thaw(page);
  // The bow's own sheet is on its way.
  await page.waitForTimeout(name === 'poster' ? 5000 : 250);
  if (name === 'bow') await playUntil(page, () => false, 105);
}

export const places: Places = {
  hit: {
    about: `«Хит»: ${Object.keys(MOMENTS).join(', ')}, bow; then /a2, /gold, /stadium, /master, /winter, /star, /s-cape …`,
    page: 'games',
    query: 'mute=1&quality=high&bot=1&skill=1&nointro=1&seed=0&world=rivodezod',
    before: OWN_CLOCK,
    go: (page, { moment }) => show(page, moment),
  },
};
