// What flies through the air at the moments of a kick. Decoration: it never draws from the round's generator.

import type { BurstOptions } from '../../kit/contract';
import { PALE } from '../../kit/pen';
import { later } from '../../kit/timers';
import { TALL, TURN_SEC } from '../common/kicker';
import { zoomedOf } from './camera';
import type { Match } from './match';
import type { Vec } from './plan';
import { kickerXZ } from './shots';

const WHITE = '#ffffff';
/** Bits of the pitch, thrown up. */
const THROWN: BurstOptions = { shape: 'dot', speed: [80, 260], spread: 2.2, life: [0.3, 0.6], gravity: 700 };
const SPARKS: BurstOptions = { shape: 'spark', add: true, gravity: 0 };
const CONFETTI: BurstOptions = { shape: 'confetti', size: [5, 9] };

const burstAt = (m: Match, { x, y, z }: Vec, o: BurstOptions): void => m.ctx.juice.burst(...zoomedOf(m, x, y, z), o);

export const splash = (m: Match, x: number, z: number, n: number): void =>
  burstAt(m, { x, y: 0.05, z }, { ...THROWN, n, colors: ['#e2f0ff', '#a9cbe8'], size: [1.5, 3.5] });

export function kickFx(m: Match): void {
  const { B, set } = m;
  const colors = set.RAIN ? ['#cfe6ff', '#7f9cb8', '#1b5a3c'] : ['#3fae5a', '#7fd08a', '#d8f5d0'];
  if (set.RAIN) splash(m, B.x, B.z, 16);
  burstAt(m, { ...B, y: 0 }, { ...THROWN, n: 12, colors, size: [2, 4] });
}

/** Sparks and spray behind the ball, in the flight's step number `step`. */
export function flyFx(m: Match, step: number): void {
  const { B, set, ctx, round } = m;
  if ((round.look.fx2 || set.TRAIL) && step % 3 === 0) {
    const own = set.TRAIL ? [set.TRAIL, WHITE] : ['#ffd23f', '#ff8a3d', WHITE];
    const colors = set.GOLD ? [ctx.world.palette.gold!, PALE] : own;
    burstAt(m, B, { ...SPARKS, n: 2, colors, speed: [40, 140], life: [0.2, 0.4], size: [2, 4], gravity: 120 });
  }
  if (!set.RAIN || B.y >= 1.2 || step % 2) return;
  const [x, y] = zoomedOf(m, B.x, B.y, B.z);
  ctx.juice.burst(x, y + 6, {
    shape: 'dot',
    n: 3,
    colors: ['#cfe6ff', '#9fc3e6'],
    spread: 2.6,
    speed: [60, 200],
    life: [0.25, 0.5],
    size: [1.5, 3],
  });
}

export const wallFx = (m: Match): void => burstAt(m, m.B, { shape: 'dot', n: 10, color: WHITE, size: [2, 4] });

export function saveFx(m: Match): void {
  const colors = [WHITE, m.ctx.world.palette.ice!];
  burstAt(m, m.B, { ...SPARKS, n: 14, colors, speed: [120, 380], life: [0.2, 0.45] });
}

export function netFx(m: Match): void {
  const { gold, ok, energy } = m.ctx.world.palette;
  const colors = m.set.GOLD ? [gold!, PALE, WHITE] : [gold!, WHITE, ok!, energy!];
  burstAt(m, m.B, { ...CONFETTI, n: 36, colors, speed: [180, 520], life: [0.7, 1.3], gravity: 380 });
  burstAt(m, m.B, { ...SPARKS, n: 18, colors: [WHITE, gold!], speed: [200, 600], life: [0.25, 0.5] });
}

// ── Celebration ─────────────────────────────────────────────────────────────

function aboveKicker(m: Match, y: number): Vec {
  const [x, z] = kickerXZ(m.s, 1);
  return { x, y, z };
}

export function celFx(m: Match): void {
  const { juice, audio, world, W, H } = m.ctx;
  const colors = [world.palette.gold!, WHITE, m.set.KITC];
  later(m, 0.35, () => {
    if (m.phase !== 'cel') return;
    const thrown: BurstOptions = { n: 30, colors, speed: [160, 420], spread: 2.4, life: [0.7, 1.2], gravity: 420 };
    burstAt(m, aboveKicker(m, 1.9), { ...CONFETTI, ...thrown });
  });
  if (m.round.look.cel !== 'f-cel-salute') return;
  for (const [i, sec] of [0.15, 0.5, 0.85].entries()) {
    later(m, sec, () => {
      const rocket = { ...SPARKS, n: 30, colors: [...colors, '#ff6b9a'], gravity: 120 };
      juice.burst((0.22 + 0.28 * i) * W, (0.12 + 0.05 * (i % 2)) * H, rocket);
      audio.play('star', { vol: 0.4 });
    });
  }
}

/**
 * What a bought celebration leaves in the air on both sides of the kicker, never over him: at what share of his height,
 * so many metres out, and so many radians outwards from straight up.
 */
const WAKE: Record<string, { at: number; out: number; tilt: number; look: BurstOptions }> = {
  'f-cel-plane': {
    at: 0.55,
    out: 0.62,
    tilt: 1.3,
    look: { shape: 'spark', color: WHITE, speed: [200, 320], life: [0.2, 0.35], gravity: -20 },
  },
  'f-cel-knees': {
    at: 0,
    out: 0.38,
    tilt: 0.7,
    look: { shape: 'confetti', color: '#7fd08a', speed: [160, 300], size: [6, 11], gravity: 600 },
  },
  'f-cel-heart': {
    at: 0.7,
    out: 0.45,
    tilt: 0.5,
    look: { shape: 'heart', n: 1, color: '#ff6f93', speed: [60, 190], size: [5, 10], gravity: -80 },
  },
};

export function wakeFx(m: Match): void {
  const wake = WAKE[m.round.look.cel ?? ''];
  if (!wake || m.pt < TURN_SEC || Math.random() >= 0.5) return;
  const side = Math.random() < 0.5 ? -1 : 1;
  const { x, y, z } = aboveKicker(m, wake.at * TALL);
  const { rx, rz } = m.s;
  const thrown: BurstOptions = { n: 2, angle: side * wake.tilt - Math.PI / 2, spread: 0.7, life: [0.5, 0.9] };
  burstAt(m, { x: x + side * wake.out * rx, y, z: z + side * wake.out * rz }, { ...thrown, ...wake.look });
}
