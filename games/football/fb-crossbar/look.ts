// Where to look at «Перекладина»: npm run look -- crossbar:contact/gold, crossbar:flight/a3, crossbar:aim/night …
import type { Page } from 'playwright-core';
import { freeze, OWN_CLOCK } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import type { G3Root } from '../../core/types';
import type { Snap } from './snapshot';

declare const G3: G3Root;

/** The synthetic player plays until the moment is there; most are told by the last replay snapshot. */
const MOMENTS: Record<string, (v: Snap, phase: string) => boolean> = {
  aim: (v) => v.kp > 0.45 && v.kp < 1,
  flight: (v) => v.fl > 0 && v.kp > 1.7 && v.by > 1.5,
  contact: (v) => v.pf > 0.8,
  challenge: (v) => v.s === 5 && v.fl === 0 && v.cd === 0,
  basket: (v) => v.bk > 0,
  celebration: (v) => v.celT > 1.1,
  trap: (v) => v.trT > 0.3,
  poster: (_, phase) => phase === 'poster',
};
const ARENAS = ['club', 'a2', 'a3', 'dream'];
const KINDS = ['yard', 'academy', 'league', 'europe', 'legend'];
const STEP = [0, 1, 4, 8, 11];

/** Starts a round with the words of the place's name: an arena, a kind of club ground, gold, master, a theme, an item. */
async function begin(page: Page, words: string[]): Promise<void> {
  const of = (list: string[]) => words.find((word) => list.includes(word));
  const kind = of(KINDS);
  const setting = {
    arena: of(ARENAS) ?? 'club',
    gold: words.includes('gold'),
    mode: of(['master', 'trial:1', 'trial:4']) ?? 'base',
    step: kind ? STEP[KINDS.indexOf(kind)]! : 4,
    theme: of(['winter', 'sea', 'night', 'space', 'city', 'forest', 'summer', 'home', 'circus']) ?? null,
    items: words.filter((word) => word.startsWith('f-')),
    captain: words.includes('captain'),
  };
  await page.waitForFunction(() => G3.meta?.lesson?.(), null, { polling: 50 });
  await page.evaluate((o) => {
    const { meta } = G3;
    const colors = ['#2b90dd', '#0c2c55'];
    const club = { name: 'Дорузь', short: 'ДОР', logo: null, colors, dark: false, num: 10, step: o.step };
    meta.club = () => club;
    meta.theme = () => o.theme;
    meta.dream = () => ({ name: 'Облачный', color: '#8a5cf0' });
    const cel = o.items.find((id) => id.startsWith('f-cel-')) ?? null;
    meta.look = () => ({ items: o.items, cel });
    const captain = { id: 'kip', name: 'Кип Ловкий', short: 'Кип', num: 7, role: '', photo: null, cel: 'f-cel-own' };
    if (o.captain) meta.captain = () => captain;
    meta.isOpen = () => true;
    meta.spend = async () => ({ gold: o.gold, index: 0, mode: o.mode as 'base', arena: o.arena as 'club' });
    void G3.shell.launch('fb-crossbar');
  }, setting);
  await page.waitForFunction(() => G3.run?.phase === 'play', null, { polling: 50 });
  await freeze(page);
  // The sheets arrive on the machine's own time.
  await page.waitForTimeout(3000);
}

export const places: Places = {
  crossbar: {
    about: `«Перекладина»: ${Object.keys(MOMENTS).join(', ')}; then /a2, /a3, /dream, /gold, /legend, /winter, /f-boots …`,
    page: 'games',
    query: 'mute=1&quality=high&bot=1&skill=1&nointro=1&seed=5',
    before: OWN_CLOCK,
    async go(page, { moment }) {
      const [name = '', ...words] = moment.split('/');
      await begin(page, words);
      await page.evaluate(
        (test) => {
          const isThere = new Function(`return ${test}`)() as (v: unknown, phase: string) => boolean;
          for (let i = 0; i < 60 * 80; i++) {
            window.tick();
            const { run } = G3;
            const last = run?.rec[run.rec.length - 1];
            if (run && isThere(last?.s ?? {}, run.phase)) break;
          }
        },
        String(MOMENTS[name] ?? MOMENTS.aim),
      );
      if (name === 'poster') {
        await page.evaluate(() => {
          window.frozen = false;
        });
      }
      await page.waitForTimeout(name === 'poster' ? 5000 : 250);
    },
  },
};
