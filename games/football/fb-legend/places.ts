// Where to look at «Гол-легенда»: npm run look -- legend:strip/goal4, legend:aim/gold, legend:feint/goal6/a2 …
import type { Page } from 'playwright-core';
import { OWN_CLOCK, thaw } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import { type Moment, playUntil } from '../../core/testing';
import { launchOnPitch } from '../common/testing';
import type { Filming } from './filming';
import type { Snap } from './snapshot';

const MOMENTS: Record<string, Moment<Snap>> = {
  card: () => true,
  pass: (s) => s.b > 4.4,
  feint: (s) => s.b > 9.15,
  hold: (s) => s.b > 10.6,
  aim: (s) => s.b > (G3.run!.inst.state as Filming).attack.SHOT - 0.4,
  flight: (s) => s.sk > 0.6,
  goal: (s) => s.g > 0.3,
  celebration: (s) => s.g > 1.9,
  clap: () => (G3.run!.inst.state as Filming).clapT > 0.3,
  mirror: (s) => s.k === 1 && s.b > 7.3,
  turbo: (s) => s.k === 2 && s.b > 11.2,
  strip: (s) => s.b > 2.5,
  poster: (_s, _t, phase) => phase === 'poster',
};

/** Starts a round with the words of the place's name: a goal, an arena, a venue, a mode, a theme, an item. */
async function begin(page: Page, words: string[]): Promise<void> {
  const raw = {
    goal: words.find((word) => /^goal\d$/.test(word))?.slice(4) ?? '1',
    cap: words.includes('captain') ? '1' : '',
    art: words.includes('scheme') ? '0' : '',
  };
  const params = { raw, skill: words.includes('weak') ? 0.3 : 1 };
  await page.evaluate((o) => void Object.assign(G3.params, o), params);
  await launchOnPitch(page, 'fb-legend', words);
}

/** The first take from its first touch to the net in twenty frames, laid over the page. */
function showStrip(): void {
  const f = G3.run!.inst.state as Filming;
  const { canvas } = G3.gfx;
  const { width: w, height: h } = canvas;
  const sheet = Object.assign(document.createElement('canvas'), { width: 2 * w, height: 2 * h });
  sheet.style.cssText = 'position:fixed;left:0;top:0;width:100%;height:100%;z-index:999;background:#000';
  const first = f.T.chart[0]!.b;
  const beats = Array.from({ length: 17 }, (_, i) => first + ((f.attack.SHOT - 0.2 - first) * i) / 16);
  const moments = beats.map((b) => () => f.beat >= b);
  moments.push(
    () => f.st.shotK > 0.4,
    () => f.st.shotK > 0.85,
    () => f.st.goalT > 0.5,
  );
  moments.forEach((isThere, i) => {
    while (!isThere()) window.tick();
    const [x, y] = [((i % 4) * w) / 2, (i >> 2) * 0.4 * h];
    sheet.getContext('2d')!.drawImage(canvas, 0, 0.1 * h, w, 0.8 * h, x, y, w / 2 - 4, 0.4 * h - 4);
  });
  document.body.append(sheet);
}

export const places: Places = {
  legend: {
    about: `«Гол-легенда»: ${Object.keys(MOMENTS).join(', ')}; then /goal2, /a2, /gold, /master, /trial5, /europe, /captain, /sea, /f-boots, /scheme, /weak …`,
    page: 'games',
    query: 'mute=1&quality=high&bot=1&nointro=1&seed=5',
    before: OWN_CLOCK,
    async go(page, { moment }) {
      const [name = '', ...words] = moment.split('/');
      await begin(page, words);
      await playUntil(page, MOMENTS[name] ?? MOMENTS.feint!);
      if (name === 'strip') await page.evaluate(showStrip);
      if (name !== 'poster') return;
      await thaw(page);
      await page.waitForTimeout(5000);
    },
  },
};
