// Where to look at «Штрафной»: npm run look -- freekick:aim/a3, freekick:goal/strip, freekick:tv/master …
import type { Page } from 'playwright-core';
import { OWN_CLOCK, thaw } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import { type Moment, playUntil } from '../../core/testing';
import { launchOnPitch, seedOf } from '../common/testing';
import type { Match } from './match';
import { captainWith } from './testing';

/** The synthetic player plays until the moment is there. They run in the page, where `m` is the round's state. */
const MOMENTS: Record<string, (m: Match) => unknown> = {
  start: (m) => m.pt > 0.5,
  aim: (m) => m.live && m.live.pl.ay > 1,
  angle: (m) => m.s.i === 2 && m.phase === 'aim',
  final: (m) => m.s.i === 4 && m.phase === 'aim',
  hint: (m) => m.V.hint === 1,
  kick: (m) => m.F,
  flight: (m) => m.F && m.F.t > 0.7 * m.F.pl.T,
  goal: (m) => m.F?.out === 'goal' && m.F.outT > 0.45,
  dive: (m) => m.K.dive,
  save: (m) => m.F?.out === 'save' && m.F.outT > 0.05,
  held: (m) => m.B.att && m.K.dt > 0.5,
  wall: (m) => m.F && m.F.wt.hit >= 0 && m.F.t > m.F.pl.tw - 0.1,
  over: (m) => m.V.mark && m.V.mark.t > 0.4,
  tv: (m) => m.phase === 'tv' && m.TV.kind === 2 && m.TV.t > 0.1,
  behind: (m) => m.phase === 'tv' && m.TV.kind === 1 && m.TV.t > 0.6,
  celebration: (m) => m.phase === 'cel' && m.pt > 0.9,
  poster: () => G3.run?.phase === 'poster',
};
/** What a moment needs of the round to come about. */
const NEEDS: Record<string, string[]> = {
  save: ['weak'],
  held: ['weak', 'seed3'],
  wall: ['weak'],
  hint: ['weak', 'legend5'],
  over: ['weak', 'legend4'],
};

/** Starts a round with the words of the place's name: an arena, a kind of ground, a mode, a theme, a move, an item. */
async function begin(page: Page, words: string[]): Promise<void> {
  const params = { seed: seedOf(words), skill: words.includes('weak') ? 0.2 : 1 };
  await page.evaluate((o) => void Object.assign(G3.params, o), params);
  const move = (['knuckle', 'outside'] as const).find((one) => words.includes(one));
  await launchOnPitch(page, 'fb-freekick', [...words, 'f-cel-own'], move ? captainWith(move) : null);
}

/** Nine pictures from now on, so many frames apart, laid over the page. */
function showStrip(frames: number): void {
  const { canvas } = G3.gfx;
  const { width: w, height: h } = canvas;
  const sheet = Object.assign(document.createElement('canvas'), { width: w, height: h });
  sheet.style.cssText = 'position:fixed;left:0;top:0;width:100%;height:100%;z-index:999;background:#000';
  const g = sheet.getContext('2d')!;
  for (let i = 0; i < 9; i++) {
    g.drawImage(canvas, ((i % 3) * w) / 3, (Math.floor(i / 3) * h) / 3, w / 3 - 2, h / 3 - 2);
    window.tick(frames);
  }
  document.body.append(sheet);
}

export const places: Places = {
  freekick: {
    about: `«Штрафной»: ${Object.keys(MOMENTS).join(', ')}; then /strip, /a2, /gold, /master, /legend2, /yard, /knuckle, /winter, /f-boots, /bare …`,
    page: 'games',
    query: 'mute=1&quality=high&bot=1&botmove=1&nointro=1',
    before: OWN_CLOCK,
    async go(page, { moment }) {
      const [name = '', ...words] = moment.split('/');
      await begin(page, [...words, ...(NEEDS[name] ?? [])]);
      const isThere = `() => (${MOMENTS[name] ?? MOMENTS.aim})(G3.run.inst.state)`;
      await playUntil(page, isThere as unknown as Moment<unknown>);
      if (words.includes('strip')) await page.evaluate(showStrip, name === 'tv' ? 16 : 9);
      if (name !== 'poster') return;
      await thaw(page);
      await page.waitForTimeout(5000);
    },
  },
};
