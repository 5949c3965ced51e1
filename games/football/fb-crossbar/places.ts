// Where to look at «Перекладина»: npm run look -- crossbar:contact/gold, crossbar:flight/a3, crossbar:aim/night …
import type { Page } from 'playwright-core';
import { OWN_CLOCK, thaw } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import { type Moment, playUntil } from '../../core/testing';
import { launchOnPitch, seedOf } from '../common/testing';
import type { Snap } from './snapshot';
import { CANNONEER } from './testing';

/** The synthetic player plays until the moment is there; most are told by the step's replay snapshot. */
const MOMENTS: Record<string, Moment<Snap>> = {
  aim: (v) => v.kp > 0.48 && v.kp < 1,
  flight: (v) => v.fl > 0 && v.bz > -5,
  // Just after the touch: the screen's flash has faded, and the star behind the ball still shows.
  contact: (v) => v.bvA > 0 && v.bvT > 0.03,
  strip: (v) => v.fl > 0 && v.bz > -1,
  miss: (v) => v.na > 0 && v.nT > 0.3,
  challenge: (v) => v.s === 5 && v.fl === 0 && v.cd === 0,
  wall: (v) => v.s === 5 && v.kp > 0.3,
  basket: (v) => v.bk > 0 && v.bkT < 0.85,
  celebration: (v) => v.celT > 1.1,
  trap: (v) => v.trT > 0.3,
  poster: (_v, _t, phase) => phase === 'poster',
};
/** What a moment needs of the round to come about. */
const NEEDS: Record<string, string[]> = { miss: ['weak'], wall: ['seed1'], basket: ['trial4'], trap: ['trial1'] };

/** Starts a round with the words of the place's name: an arena, a kind of ground, gold, master, a theme, an item. */
async function begin(page: Page, words: string[]): Promise<void> {
  const params = { seed: seedOf(words), skill: words.includes('weak') ? 0.2 : 1 };
  await page.evaluate((o) => void Object.assign(G3.params, o), params);
  const captain = words.includes('captain') ? { ...CANNONEER, cel: 'f-cel-own' } : null;
  await launchOnPitch(page, 'fb-crossbar', [...words, 'f-cel-own'], captain);
}

/** Ten frames from now on, a tenth of a second apart, laid over the page. */
function showStrip(): void {
  const { canvas } = G3.gfx;
  const { width: w, height: h } = canvas;
  const sheet = Object.assign(document.createElement('canvas'), { width: w, height: h });
  sheet.style.cssText = 'position:fixed;left:0;top:0;width:100%;height:100%;z-index:999;background:#000';
  const g = sheet.getContext('2d')!;
  for (let i = 0; i < 10; i++) {
    g.drawImage(canvas, 0, 0.2 * h, w, 0.4 * h, ((i % 2) * w) / 2, ((i >> 1) * h) / 5, w / 2 - 2, h / 5 - 2);
    window.tick(6);
  }
  document.body.append(sheet);
}

export const places: Places = {
  crossbar: {
    about: `«Перекладина»: ${Object.keys(MOMENTS).join(', ')}; then /a2, /a3, /dream, /gold, /master, /trial2, /legend, /captain, /winter, /f-boots …`,
    page: 'games',
    query: 'mute=1&quality=high&bot=1&nointro=1',
    before: OWN_CLOCK,
    async go(page, { moment }) {
      const [name = '', ...words] = moment.split('/');
      await begin(page, [...words, ...(NEEDS[name] ?? [])]);
      await playUntil(page, MOMENTS[name] ?? MOMENTS.aim!);
      if (name === 'strip') await page.evaluate(showStrip);
      if (name !== 'poster') return;
      await thaw(page);
      await page.waitForTimeout(5000);
    },
  },
};
