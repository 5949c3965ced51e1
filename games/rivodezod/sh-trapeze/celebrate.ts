// Bows, fireworks and the finale.

import type { BurstOptions } from '../../kit/contract';
import { later } from '../../kit/timers';
import type { Bow } from '../common/worn';
import { type Act, sound } from './act';
import { toScreen } from './camera';
import { K } from './constants';
import { catchPt } from './geometry';
import { addTP } from './sparkles';
import { CYAN, GOLD, PINK, WHITE } from './tables';

const UP = -Math.PI / 2;

/** The hero on the screen. */
const heroAt = (a: Act) => toScreen(a, a.hero.x, a.hero.y);

/** Confetti from just below the score. It falls slowly: from higher up, the score would hide it for too long. */
function fromAbove({ ctx }: Act, o: BurstOptions): void {
  ctx.juice.burst(ctx.W / 2, 0.18 * ctx.H, {
    shape: 'confetti',
    size: [6, 10],
    angle: Math.PI / 2,
    life: [1.2, 1.8],
    ...o,
  });
}

/** Single stars along a heart's curve. */
export function heartBurst({ ctx }: Act, x: number, y: number, s: number): void {
  for (let i = 0; i < 36; i++) {
    const t = (2 * Math.PI * i) / 36;
    const up = 13 * Math.cos(t) - 5 * Math.cos(2 * t) - 2 * Math.cos(3 * t) - Math.cos(4 * t);
    ctx.juice.burst(x + 16 * Math.sin(t) ** 3 * s, y - up * s, {
      n: 1,
      colors: ['#ff2d95', '#ff9fd0', WHITE],
      shape: 'star',
      speed: [0, 8],
      life: [0.9, 1.3],
      size: [4, 7],
      gravity: -25,
      add: true,
    });
  }
}

/** What each bow does to the hall; `fin` after the last catch. */
export const CELS: Record<`s-cel-${Bow['anim']}`, (a: Act, fin: boolean) => void> = {
  's-cel-bow'(a, fin) {
    a.ctx.juice.squash(a.hero, 0.2, 500);
    fromAbove(a, { n: fin ? 40 : 26, colors: [PINK, '#ff2d95', WHITE], speed: [40, 120], spread: 2.6, gravity: 90 });
    a.crowdUp = 1.6;
  },
  's-cel-spin'(a) {
    const { x, y } = heroAt(a);
    const o: BurstOptions = { n: 24, colors: [GOLD, CYAN, WHITE], shape: 'spark', speed: [160, 320] };
    a.ctx.juice.burst(x, y, { ...o, life: [0.4, 0.7], gravity: 0, add: true });
  },
  's-cel-heart'(a) {
    const { W, H } = a.ctx;
    heartBurst(a, W / 2, Math.max(0.3 * H, heroAt(a).y - 150), 4.5);
    a.crowdUp = 1.4;
  },
  's-cel-wave'(a) {
    const { W, H, juice } = a.ctx;
    a.crowdWave = a.set.REDUCED ? 0 : 1.6;
    a.crowdUp = 0;
    for (let k = 0; k < 8; k++) {
      later(a, 0.05 + 0.17 * k, () =>
        juice.burst(((k + 0.5) / 8) * W, 0.86 * H, {
          n: 6,
          colors: [GOLD, PINK, WHITE],
          shape: 'star',
          angle: UP,
          spread: 0.7,
          speed: [120, 260],
          life: [0.4, 0.7],
          gravity: 380,
          add: true,
        }),
      );
    }
  },
  's-cel-jump'(a, fin) {
    const { x, y } = heroAt(a);
    const o: BurstOptions = { n: fin ? 48 : 34, colors: [GOLD, WHITE], shape: 'star', speed: [180, 460] };
    a.ctx.juice.burst(x, y, { ...o, life: [0.5, 1], gravity: 120, add: true });
    a.ctx.juice.flash(GOLD, 90, 0.25);
  },
  's-cel-own'(a) {
    fromAbove(a, { n: 40, colors: [GOLD, PINK, CYAN, '#3ee6a8', WHITE], speed: [60, 160], spread: 2.8, gravity: 120 });
    ['C5', 'E5', 'G5', 'C6'].forEach((note, i) => {
      later(a, 0.09 * i, () => a.ctx.seq.note('pluck', note, 0.2, 0.7));
    });
  },
};

/** Salvos from the corners of the hall, for a child without a bow. */
function salute(a: Act, fin: boolean): void {
  const { W, H, juice } = a.ctx;
  const salvos = a.set.REDUCED ? 1 : fin ? 3 : 2;
  for (let k = 0; k < salvos; k++) {
    const left = k % 2 === 0;
    later(a, 0.08 + 0.22 * k, () => {
      juice.burst((left ? 0.18 : 0.82) * W, 0.82 * H, {
        n: 26,
        colors: [GOLD, PINK, CYAN, WHITE],
        shape: 'spark',
        angle: UP + (left ? 0.25 : -0.25),
        spread: 0.5,
        speed: [380, 720],
        life: [0.5, 0.9],
        gravity: 520,
        add: true,
      });
      sound(a, 'trp-firework', 0.45);
    });
  }
}

export function celebrate(a: Act, fin: boolean): void {
  const { BOW, SETFX } = a.set;
  a.celStart = a.clock;
  sound(a, 'applause', 0.5, { dur: 2 });
  if (!BOW) {
    a.cel = fin ? 1.6 : 0.9;
    salute(a, fin);
    return;
  }
  a.cel = fin ? 1.8 : 1.3;
  CELS[`s-cel-${BOW}`](a, fin);
  const hands = catchPt(a.cur, a.hero.th);
  if (SETFX) addTP(a, SETFX, hands.x, hands.y + K.BODY, 14, 90);
}

/** The last catcher holds the hero: fireworks under the dome, and the round ends with them. */
export function finale(a: Act): void {
  const { ctx } = a;
  const { W, H, juice } = ctx;
  juice.slowmo(0.35, 520, 300);
  sound(a, 'gold');
  sound(a, 'roar', 0.7, { dur: 2 });
  ctx.seq.stop(500);
  for (let n = 0; n < 4; n++) {
    later(a, 0.32 * n, () => {
      juice.burst(W * (0.2 + 0.6 * ((0.37 * n) % 1)), H * (0.2 + 0.08 * (n % 2)), {
        n: 40,
        colors: [GOLD, PINK, CYAN, WHITE, '#3ee6a8'],
        shape: 'star',
        speed: [120, 380],
        life: [0.7, 1.3],
        gravity: 160,
        add: true,
      });
      sound(a, 'trp-firework', 0.7);
    });
  }
  a.finishAt = Math.min(ctx.time() + 1.8, K.ROUND);
}
