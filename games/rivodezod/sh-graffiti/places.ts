// Where to look at «Граффити»: npm run look -- graffiti:fill/gold, graffiti:final/sea/star, graffiti:bow/s-cel-heart …
import type { Page } from 'playwright-core';
import { OWN_CLOCK, thaw } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import { type Moment, playUntil } from '../../core/testing';
import { launchOnStage } from '../common/testing';
import { CELS } from '../common/worn';
import type { Mural, Snap } from './mural';

/** The synthetic player plays until the moment is there. */
const MOMENTS: Record<string, Moment<Snap>> = {
  start: (_, t) => t > 1,
  line: (_, t) => t > 1.9,
  symbol: (v) => v.p === 1 && v.on > 0 && v.y > 0.55 * G3.gfx.H,
  neon: (v) => v.p === 1 && (G3.run!.inst.state as Mural).stage === 'out',
  detail: (v) => v.p === 2 && v.on > 0,
  ribbon: (v) => v.p === 3 && v.on > 0 && v.x > 0.7 * G3.gfx.W,
  cans: (v, t) => v.p === 4 && t - (G3.run!.inst.state as Mural).stT > 0.7,
  fill: (v) => v.p === 4 && (G3.run!.inst.state as Mural).covs[2]! > 0.5,
  tag: (v) => v.ti > 220,
  final: () => (G3.run!.inst.state as Mural).stage === 'final',
  bow: () => (G3.run!.inst.state as Mural).stage === 'final',
  end: (_v, _t, phase) => phase !== 'play',
  poster: (_v, _t, phase) => phase !== 'play',
};

/**
 * Starts a round with the words of the place's name: arena, venue, gold, mode, theme, star, second hero, worn items.
 */
async function begin(page: Page, words: string[]): Promise<void> {
  const skill = words.find((word) => ['0', '0.3', '0.7', '1'].includes(word));
  if (skill) await page.evaluate((skill) => (G3.params.skill = skill), Number(skill));
  if (words.includes('second')) await page.evaluate(() => (G3.meta.hero = () => 'rivodezod'));
  await launchOnStage(page, 'sh-graffiti', [...words, 'yard']);
}

/** From the round's beginning to a moment. */
async function walkTo(page: Page, name: string): Promise<void> {
  if (name === 'start') await page.evaluate(() => (G3.params.bot = false));
  await playUntil(page, MOMENTS[name] ?? MOMENTS.fill!);
  if (name === 'final' || name === 'bow') {
    // The bow's sheet loads by the machine's time.
    await page.waitForTimeout(1500);
    await page.evaluate((frames) => window.tick(frames), name === 'bow' ? 80 : 110);
  }
  if (name === 'poster') await thaw(page);
  await page.waitForTimeout(name === 'poster' ? 6000 : 250);
}

export const places: Places = {
  graffiti: {
    about: `«Граффити»: ${Object.keys(MOMENTS).join(', ')}; then /a2, /gold, /stadium, /sea, /star, /0.3, /s-cape …`,
    page: 'games',
    query: 'mute=1&quality=high&bot=1&skill=1&nointro=1&seed=5&world=rivodezod',
    before: OWN_CLOCK,
    async go(page, { moment }) {
      const [name = '', ...words] = moment.split('/');
      if (name === 'bow' && !words.some((word) => word in CELS)) words.push('s-cel-bow');
      await begin(page, words);
      await walkTo(page, name);
    },
  },
};
