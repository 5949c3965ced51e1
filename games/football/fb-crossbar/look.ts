// Where to look at «Перекладина»: npm run look -- crossbar:contact/gold, crossbar:flight/a3, crossbar:aim/night …
import type { Page } from 'playwright-core';
import { freeze, OWN_CLOCK } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import type { G3Root } from '../../core/types';
import type { Snap } from './snapshot';

declare const G3: G3Root;

/** The synthetic player plays until the moment is there; most are told by the step's replay snapshot. */
const MOMENTS: Record<string, (v: Snap, phase: string) => boolean> = {
  aim: (v) => v.kp > 0.48 && v.kp < 1,
  flight: (v) => v.fl > 0 && v.bz > -5,
  // A moment after the touch, when its flash of a tenth of a second has gone.
  contact: (v) => v.bvA > 0 && v.bvT > 0.03,
  strip: (v) => v.fl > 0 && v.bz > -1,
  miss: (v) => v.na > 0 && v.nT > 0.3,
  challenge: (v) => v.s === 5 && v.fl === 0 && v.cd === 0,
  wall: (v) => v.s === 5 && v.kp > 0.3,
  basket: (v) => v.bk > 0 && v.bkT < 0.85,
  celebration: (v) => v.celT > 1.1,
  trap: (v) => v.trT > 0.3,
  poster: (_, phase) => phase === 'poster',
};
/** What a moment needs of the round to come about. */
const NEEDS: Record<string, string[]> = { miss: ['weak'], wall: ['seed1'], basket: ['trial4'], trap: ['trial1'] };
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
    mode: words.find((word) => /^(master|trial\d)$/.test(word))?.replace(/\d/, ':$&') ?? 'base',
    seed: Number(words.find((word) => /^seed\d+$/.test(word))?.slice(4) ?? 5),
    skill: words.includes('weak') ? 0.2 : 1,
    step: kind ? STEP[KINDS.indexOf(kind)]! : 4,
    theme: of(['winter', 'sea', 'night', 'space', 'city', 'forest', 'summer', 'home', 'circus']) ?? null,
    items: words.filter((word) => word.startsWith('f-')),
    captain: words.includes('captain'),
  };
  await page.waitForFunction(() => G3.meta?.lesson?.(), null, { polling: 50 });
  await page.evaluate((o) => {
    const { meta } = G3;
    Object.assign(G3.params, { skill: o.skill, seed: o.seed });
    const colors = ['#2b90dd', '#0c2c55'];
    const club = { name: 'Дорузь', short: 'ДОР', logo: null, colors, dark: false, num: 10, step: o.step };
    meta.club = () => club;
    meta.theme = () => o.theme;
    meta.dream = () => ({ name: 'Облачный', color: '#8a5cf0' });
    const cel = o.items.find((id) => id.startsWith('f-cel-')) ?? 'f-cel-own';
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

/** Plays on unseen and stops the page at the moment, its big word at full size. */
async function playUntil(page: Page, moment: (typeof MOMENTS)[string]): Promise<void> {
  await page.evaluate((test) => {
    const isThere = new Function(`return ${test}`)() as (v: unknown, phase: string) => boolean;
    const run = G3.run!;
    const { render } = run.inst;
    run.inst.render = () => {};
    const { record } = run.ctx.replay;
    let now = {};
    run.ctx.replay.record = (snapshot) => {
      record(snapshot);
      now = snapshot;
    };
    for (let i = 0; i < 60 * 80 && !isThere(now, run.phase); i++) window.tick();
    run.inst.render = render!;
    window.tick();
    for (const word of document.querySelectorAll<HTMLElement>('.banner')) {
      Object.assign(word.style, { animationDelay: '-400ms', animationPlayState: 'paused' });
    }
  }, String(moment));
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
      await page.evaluate(() => {
        window.frozen = false;
      });
      await page.waitForTimeout(5000);
    },
  },
};
