// Where to look at «Вратарь»: npm run look -- keeper:tell/a2, keeper:dive/strip, keeper:cross/master/captain …
import type { Page } from 'playwright-core';
import { CARD_IMG, RW3_DECK } from '../../../shared/names';
import { OWN_CLOCK, thaw } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import { type Moment, playUntil } from '../../core/testing';
import { launchOnPitch, seedOf } from '../common/testing';
import type { Match } from './match';
import type { Snap } from './snapshot';

/** The synthetic player plays until the moment is there; with the word "idle" nobody does. */
const MOMENTS: Record<string, Moment<Snap>> = {
  wave: (s) => s.pl.length === 4 && s.pl.every((p) => p.alpha === 1),
  tell: (s) => s.pl.some((p) => p.tk > 0.8 && p.back > 0 && p.tell === 1),
  flight: (s) => s.bm === 'flight' && s.bz < 2.5,
  catch: (s) => s.bm === 'held',
  dive: (s) => s.gst === 1 && s.bm === 'flight',
  cheer: (s) => s.gcel > 0 && s.gcel < 0.35 && s.gst === 0,
  goal: (s) => !!s.tr2 && s.tr2.k > 0.35,
  block: (s) => s.pl.some((p) => p.blk > 0.8),
  loose: (s) => s.bm === 'loose' && s.bz > 3,
  cross: (s) => s.bm === 'cross' && s.pl.some((p) => p.hk > 0.1),
  boss: (s) => s.bh === 2 && s.bm === 'flight' && s.bz < 7,
  poster: (_s, _sec, phase) => phase === 'poster',
};

function keeperCaptain() {
  const { name, role, num } = RW3_DECK.find((card) => card.role === 'Вратарь')!;
  return {
    id: name,
    name,
    short: name.split(' ').pop()!,
    num,
    role,
    photo: `../img/cards/${CARD_IMG[name]}`,
    cel: null,
  };
}

/** Starts a round with the words of the place's name: arena, gold, master, trial, theme, items, captain, weak. */
async function begin(page: Page, words: string[]): Promise<void> {
  const params = { seed: seedOf(words), skill: words.includes('weak') ? 0.7 : 1, bot: !words.includes('idle') };
  await page.evaluate((o) => void Object.assign(G3.params, o), params);
  await launchOnPitch(page, 'fb-keeper', words, words.includes('captain') ? keeperCaptain() : null);
}

/** Runs in the page, and lays over it six views of the goal, a tenth of a second apart, or the striker's six poses. */
function showSix(poses: boolean): void {
  const { canvas } = G3.gfx;
  const { width: w, height: h } = canvas;
  const m = G3.run!.inst.state as Match;
  const sheet = Object.assign(document.createElement('canvas'), { width: w, height: h });
  sheet.style.cssText = 'position:fixed;left:0;top:0;width:100%;height:100%;z-index:999;background:#5a6a9a';
  const g = sheet.getContext('2d')!;
  for (let i = 0; i < 6; i++) {
    if (poses) {
      Object.assign(m.players[0]!, { lean: (i % 3) - 1, back: i < 3 ? 1 : -1, tell: 1, tk: 1 });
      m.stT = 0.8 * m.stDur;
      window.tick();
      g.drawImage(
        canvas,
        0.35 * w,
        0.25 * h,
        w / 3,
        h / 3,
        ((i % 3) * w) / 3,
        (i < 3 ? h : 3 * h) / 6,
        w / 3 - 2,
        h / 3 - 2,
      );
    } else {
      g.drawImage(canvas, 0, 0.05 * h, w, (2 * h) / 3, ((i % 2) * w) / 2, ((i >> 1) * h) / 3, w / 2 - 2, h / 3 - 2);
      window.tick(6);
    }
  }
  document.body.append(sheet);
}

/** Runs in the page: the scene as the intro shows it. */
function showIntro(): void {
  (G3.run!.inst.state as Match).started = false;
  window.tick();
}

export const places: Places = {
  keeper: {
    about: `«Вратарь»: ${Object.keys(MOMENTS).join(', ')}, poses, intro; then /strip, /idle, /weak, /bare, /a2, /a3, /dream, /gold, /master, /trial4, /captain, /space, /f-gloves …`,
    page: 'games',
    query: 'mute=1&quality=high&nointro=1',
    before: OWN_CLOCK,
    async go(page, { moment }) {
      const words = moment.split('/');
      const [name = ''] = words;
      await begin(page, words);
      await playUntil(page, MOMENTS[name] ?? MOMENTS.tell!);
      if (name === 'poses' || words.includes('strip')) await page.evaluate(showSix, name === 'poses');
      if (name === 'intro') await page.evaluate(showIntro);
      if (name !== 'poster') return;
      await thaw(page);
      await page.waitForTimeout(5000);
    },
  },
};
