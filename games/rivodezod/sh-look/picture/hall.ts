// The hall's own light: spotlights, the neon sign, the arenas' lasers and snow, and sparkles round the hero.
import type { Ctx2D, Point } from '../../../kit/contract';
import { line, polygon, stroke } from '../../../kit/pen';
import { frac } from '../../common/dance';
import { drawStamp, hexA, stamp } from '../../common/stamps';
import { TOP } from '../layout';
import type { Studio } from '../studio';
import { CYAN, FAM, FUCHSIA, GOLD, WHITE } from '../tables';
import type { Scene } from './scene';
import { around, DARK, flake, panel, star5, TURN } from './signs';

type Edge = Point & { w: number };

/** A cone of warm light from one edge to another. */
export function beam(g: Ctx2D, strength: number, from: Edge, to: Edge): void {
  g.globalCompositeOperation = 'lighter';
  polygon(
    g,
    hexA('#fff1c2', strength),
    [from.x - from.w / 2, from.y],
    [from.x + from.w / 2, from.y],
    [to.x + to.w / 2, to.y],
    [to.x - to.w / 2, to.y],
  );
  g.globalCompositeOperation = 'source-over';
}

/** Room for the sign's glow. */
const HALO = 12;

export function makeSign(sc: Scene): void {
  const { SIGN, DREAM, RED, at, ctx } = sc.s;
  if (!SIGN) return;
  const { gfx } = ctx;
  // A long name is set smaller: half a word is no word for a child who learns to read.
  const size = Math.min(13 * at.s, (13 * at.s * 0.75 * at.W) / gfx.textWidth(SIGN, 13 * at.s));
  const [w, h] = [gfx.textWidth(SIGN, size) + 26 * at.s, 24 * at.s];
  const color = DREAM ? DREAM.color || GOLD : FUCHSIA;
  const [x, y] = [w / 2 + HALO, h / 2 + HALO];
  sc.sign = stamp(sc.sheets, 'sign', 2 * x, 2 * y, ctx.dpr, (g) => {
    panel(g, gfx, around(x, y, w, h), h / 2, DARK);
    g.shadowColor = color;
    g.shadowBlur = RED ? 0 : 8;
    stroke(g, color, 2);
    g.shadowBlur = 0;
    gfx.text(g, SIGN, x, y, { size });
  });
}

export function drawVenue(g: Ctx2D, { sign, s: { at, phase } }: Scene): void {
  if (sign) drawStamp(g, sign, at.W / 2, phase === 'build' ? at.mood.y - 4 * at.s : at.signY);
}

/** A gleam that wanders over the big screen. */
export function drawSheen(g: Ctx2D, { at: { mood, s }, bobT, ctx }: Studio): void {
  const x = mood.x + mood.w * (0.3 + 0.4 * frac(0.07 * bobT));
  ctx.gfx.glow(g, x, mood.y + 0.3 * mood.h, 22 * s, WHITE, 0.075 * (1 + Math.sin(3 * bobT)));
}

const LASERS = [CYAN, FAM.hot[0], FAM.violet[0]].map((color) => hexA(color, 0.45));

export function drawLasers(g: Ctx2D, { at: { W, H, s }, bobT, RED }: Studio): void {
  g.globalCompositeOperation = 'lighter';
  for (let i = 0; i < 6; i++) {
    const [x, side] = i % 2 ? [W + 10, 1] : [-10, -1];
    const angle = Math.PI / 2 + side * (0.35 + 0.45 * Math.sin(RED ? 1.7 * i : 0.9 * bobT + i));
    line(g, LASERS[i % 3]!, 2.5 * s, [x, TOP], [x + H * Math.cos(angle), TOP + H * Math.sin(angle)]);
  }
  g.globalCompositeOperation = 'source-over';
}

export function drawSnow(g: Ctx2D, { at: { W, H, s }, bobT, RED }: Studio): void {
  g.save();
  g.globalCompositeOperation = 'lighter';
  g.fillStyle = 'rgba(90,170,255,.1)';
  g.fillRect(0, 0, W, H);
  g.globalCompositeOperation = 'source-over';
  g.lineCap = 'round';
  g.beginPath();
  for (let n = 0; n < (RED ? 10 : 26); n++) {
    const x = W * ((0.618 * n + 0.03 * Math.sin(0.6 * bobT + n)) % 1);
    const fallen = frac(bobT * (RED ? 0.4 : 1) * (0.05 + 0.02 * (n % 4)) + 0.37 * n);
    flake(g, x, TOP + fallen * (H - TOP), (2.5 + (n % 3)) * s);
  }
  stroke(g, 'rgba(255,255,255,.8)', Math.max(1, 1.6 * s));
  g.restore();
}

export function drawSparkles(g: Ctx2D, { at, shur, bobT }: Studio): void {
  const height = at.KH * shur.sc;
  for (let k = 0; k < 3; k++) {
    const angle = 1.6 * bobT + (TURN * k) / 3;
    const x = shur.x + 0.42 * height * Math.cos(angle);
    const y = shur.y + shur.jy - 0.55 * height + 0.35 * 0.42 * height * Math.sin(angle);
    star5(g, x, y, 6 * at.s, hexA(k === 1 ? FUCHSIA : GOLD, 0.6 + 0.4 * Math.sin(5 * bobT + k)));
  }
}
