// Where to look at «Гол-легенда»: npm run look -- legend:strip/goal4, legend:aim/gold, legend:feint/goal6/a2 …
import type { Page } from 'playwright-core';
import type { ArenaId, RoundMode } from '../../../shared/bridge';
import { OWN_CLOCK, thaw } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import { launchRound, type Moment, playUntil } from '../../core/testing';
import type { Filming } from './filming';
import { KINDS } from './settings';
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
const THEMES = ['winter', 'sea', 'night', 'space', 'city', 'forest', 'summer', 'home', 'circus'];
/** A career step of each kind of venue. */
const STEP = [0, 1, 4, 8, 11];

/** Starts a round with the words of the place's name: a goal, an arena, a venue, a mode, a theme, an item. */
async function begin(page: Page, words: string[]): Promise<void> {
  const of = (list: readonly string[]) => words.find((word) => list.includes(word));
  const like = (form: RegExp) => words.find((word) => form.test(word));
  const items = words.filter((word) => word.startsWith('f-'));
  const step = STEP[KINDS.findIndex((kind) => words.includes(kind))] ?? 4;
  const raw = {
    goal: like(/^goal\d$/)?.slice(4) ?? '1',
    cap: of(['captain']) ? '1' : '',
    art: of(['scheme']) ? '0' : '',
  };
  const skill = of(['weak']) ? 0.3 : 1;
  await page.evaluate(({ raw, skill }) => void Object.assign(G3.params, { raw, skill }), { raw, skill });
  const mode = (like(/^(master|trial\d)$/)?.replace(/\d/, ':$&') ?? 'base') as RoundMode;
  await launchRound(
    page,
    'fb-legend',
    { mode, gold: !!of(['gold']), arena: (of(['a2', 'a3', 'dream', 'gold']) ?? 'club') as ArenaId },
    {
      club: { name: 'Дорузь', short: 'ДОР', logo: null, colors: ['#2b90dd', '#0c2c55'], dark: false, num: 10, step },
      theme: of(THEMES) ?? null,
      dream: { name: 'Облачный', color: '#8a5cf0' },
      look: { items, cel: items.find((id) => id.includes('-cel')) ?? null },
    },
  );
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
