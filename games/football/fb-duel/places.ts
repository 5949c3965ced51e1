// Where to look at «Дуэль 1×1»: npm run look -- duel:windup/a3, duel:cannon/strip, duel:goal/gold/f-cel-flag …
import type { Page } from 'playwright-core';
import { OWN_CLOCK, thaw } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import { type Moment, playUntil } from '../../core/testing';
import { launchOnPitch, seedOf } from '../common/testing';
import type { Match } from './match';
import { testCaptain } from './settings';
import type { Snap } from './snapshot';

/** The synthetic player plays until the moment is there. */
const MOMENTS: Record<string, Moment<Snap>> = {
  kickoff: (_s, sec) => sec > 0.3,
  windup: (s) => s.fn === 'kick' && s.fk === 1 && s.fr !== 0,
  high: (s) => s.by > 190,
  header: (s) => s.hn === 'header',
  cannon: (s) => s.hn === 'cannon' && s.hk === 3,
  scissors: (s) => s.hn === 'scissors',
  bicycle: (s) => s.hn === 'bicycle',
  goal: (s) => s.g > 0 && s.hk > 3 && s.hn.startsWith('cel'),
  final: (_s, sec) => sec > 49,
  poster: (_s, _sec, phase) => phase === 'poster',
};

/** The great kicks are rare in play. These set them up as the ball comes, and make them with a finger. */
const STAGED: Record<string, { hero: number; ball: [x: number, y: number, vy: number]; press: number[] }> = {
  header: { hero: 190, ball: [222, 200, 130], press: [0, 3, 14, 17] },
  scissors: { hero: 170, ball: [216, 130, 200], press: [0, 3, 16, 19] },
  bicycle: { hero: 190, ball: [204, 215, 130], press: [0] },
  cannon: { hero: 120, ball: [150, 14, 0], press: [0, 56] },
};

/** Runs in the page. `press` are the frames in which the finger comes down on the button and lifts, in turn. */
function stage({ hero, ball: [x, y, vy], press }: (typeof STAGED)[string]): void {
  const { inst } = G3.run!;
  const m = inst.state as Match;
  const { CXR, PADY } = m.lay;
  const { update } = inst;
  let frame = 0;
  Object.assign(m.hero, { x: hero });
  Object.assign(m.ball, { x, y, vx: 0, vy });
  Object.assign(m.ai, { dT: 9, tx: m.foe.x, clearCd: 9 });
  inst.update = (dt) => {
    const at = press.indexOf(frame++);
    if (at % 2 === 0) G3.input._down(1, CXR, PADY, performance.now());
    if (at % 2 === 1) G3.input._up(1, null, null, performance.now());
    // A finger that never lifts swipes backwards.
    if (at === 0 && press.length === 1) G3.input._move(1, CXR - 50, PADY, performance.now());
    update!(dt);
  };
}

/** Starts a round with the words of the place's name: an arena, gold, master, a theme, an item, captain. */
async function begin(page: Page, words: string[], bot: boolean): Promise<void> {
  // A skilful player takes the ball before a wind-up can be seen.
  const params = { seed: seedOf(words), skill: words[0] === 'windup' ? 0.2 : 1, bot };
  await page.evaluate((o) => void Object.assign(G3.params, o), params);
  await launchOnPitch(
    page,
    'fb-duel',
    words,
    words.includes('captain') || words.includes('scissors') ? testCaptain() : null,
  );
}

/** Ten frames from now on, a tenth of a second apart, laid over the page. */
function showStrip(): void {
  const { canvas, images } = G3.gfx;
  const { width: w, height: h } = canvas;
  const sheet = Object.assign(document.createElement('canvas'), { width: w, height: h });
  sheet.style.cssText = 'position:fixed;left:0;top:0;width:100%;height:100%;z-index:999;background:#000';
  const g = sheet.getContext('2d')!;
  for (let i = 0; i < 10; i++) {
    for (const layer of [images['fb-duel:bg']!, canvas]) {
      const { width, height } = layer;
      g.drawImage(
        layer,
        0,
        0.25 * height,
        width,
        0.4 * height,
        ((i % 2) * w) / 2,
        ((i >> 1) * h) / 5,
        w / 2 - 2,
        h / 5 - 2,
      );
    }
    window.tick(6);
  }
  document.body.append(sheet);
}

export const places: Places = {
  duel: {
    about: `«Дуэль 1×1»: ${Object.keys(MOMENTS).join(', ')}; then /strip, /a2, /a3, /dream, /gold, /master, /captain, /winter, /f-kit …`,
    page: 'games',
    query: 'mute=1&quality=high&nointro=1',
    before: OWN_CLOCK,
    async go(page, { moment }) {
      const words = moment.split('/');
      const [name = ''] = words;
      const staged = STAGED[name];
      await begin(page, words, !staged);
      if (staged) {
        await playUntil(page, (_s, sec) => sec > 0.65);
        await page.evaluate(stage, staged);
      }
      await playUntil(page, MOMENTS[name] ?? MOMENTS.kickoff!);
      if (words.includes('strip')) await page.evaluate(showStrip);
      if (name !== 'poster') return;
      await thaw(page);
      await page.waitForTimeout(5000);
    },
  },
};
