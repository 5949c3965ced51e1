// What falls or shines in the air. Every drop's place follows from the clock, so the weather keeps no state.

import type { Ctx2D } from '../../kit/contract';
import { scatter } from '../../kit/num';
import { stroke } from '../../kit/pen';
import type { Weather } from './content';
import type { Match } from './match';

/** Each particle's start as shares of the screen, and its speed. */
const RD = Array.from({ length: 110 }, (_, i) => ({
  x: scatter(i, 1),
  y: scatter(i, 2),
  sp: 0.6 + 0.8 * scatter(i, 3),
}));

type Painter = (g: Ctx2D, W: number, H: number, clock: number) => void;

/** The height of what falls so many screens a second, starting and ending `out` pixels beyond the screen. */
const fallen = (i: number, rate: number, clock: number, H: number, out: number): number =>
  ((RD[i]!.y + rate * RD[i]!.sp * clock) % 1) * (H + 2 * out) - out;

const drawRain: Painter = (g, W, H, clock) => {
  g.beginPath();
  RD.forEach(({ x: start, sp }, i) => {
    const x = ((start + 0.12 * sp * clock) % 1) * W;
    const y = fallen(i, 1.6, clock, H, 20);
    const length = 14 + 10 * sp;
    g.moveTo(x, y);
    g.lineTo(x - 0.18 * length, y - length);
  });
  g.lineCap = 'round';
  stroke(g, 'rgba(207,230,255,.42)', 1.4);
};

const drawSnow: Painter = (g, W, H, clock) => {
  g.beginPath();
  for (let i = 0; i < 70; i++) {
    const x = RD[i]!.x * W + 9 * Math.sin(1.3 * clock + i);
    const y = fallen(i, 0.07, clock, H, 10);
    g.moveTo(x, y);
    g.arc(x, y, 1.1 + 1.3 * RD[i]!.sp, 0, 2 * Math.PI);
  }
  g.fillStyle = 'rgba(255,255,255,.85)';
  g.fill();
};

const drawStars: Painter = (g, W, H, clock) => {
  g.fillStyle = '#fff6dc';
  for (let i = 0; i < 40; i++) {
    const { x, y, sp } = RD[i]!;
    g.globalAlpha = 0.35 + 0.65 * Math.abs(Math.sin(1.8 * clock + 1.7 * i));
    g.fillRect(x * W, 0.3 * y * H, 1 + sp, 1 + sp);
  }
  g.globalAlpha = 1;
};

/** So many pieces that tumble down; `piece` adds one to the path, at its place and turn. */
const tumbling =
  (count: number, colors: string[], piece: (g: Ctx2D, turn: number) => void): Painter =>
  (g, W, H, clock) => {
    for (let i = 0; i < count; i++) {
      const turn = clock * (1 + RD[i]!.sp) + i;
      g.save();
      g.translate(RD[i]!.x * W + 22 * Math.sin(0.9 * clock + i), fallen(i, 0.05, clock, H, 15));
      g.rotate(turn);
      g.beginPath();
      piece(g, turn);
      g.fillStyle = colors[i % colors.length]!;
      g.fill();
      g.restore();
    }
  };

const drawLeaves = tumbling(16, ['#e8a33a', '#d4642a', '#8fbf4a'], (g) => g.ellipse(0, 0, 6, 3, 0, 0, 2 * Math.PI));
const drawConfetti = tumbling(28, ['#ffd23f', '#ff6b9a', '#3ee6ff', '#9b6bff', '#fff'], (g, turn) => {
  const half = 2 * Math.cos(1.7 * turn);
  g.rect(-4, -half, 8, 2 * half);
});

const KINDS: Record<Weather, Painter> = {
  rain: drawRain,
  snow: drawSnow,
  stars: drawStars,
  leaves: drawLeaves,
  confetti: drawConfetti,
};

export function drawWeather(g: Ctx2D, { set: { WX }, ctx, clock }: Match): void {
  if (WX) KINDS[WX](g, ctx.W, ctx.H, clock);
}
