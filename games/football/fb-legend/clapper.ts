// The clapperboard that announces the next take.
import { clamp } from '../../../shared/values';
import type { Ctx, Ctx2D } from '../../kit/contract';
import { box, INK, polygon, stroke } from '../../kit/pen';
import { bakeSharp, type Chore, drawSharp } from '../common/stamps';
import { CYAN, GOLD, PINK, ROSE, WHITE } from './colors';
import type { Filming } from './filming';
import { CLACK, CLAP } from './round';
import { plate } from './shapes';
import type { Studio } from './studio';
import type { Take } from './takes';

const SLATE = '#161d2b';
/** The stick stands open until then. */
const CLOSING = 0.25;
/** The board at its largest, and the ink round it. */
const BOARD_W = 280;
const BOARD_H = 0.62 * BOARD_W;
const FRAME = 4;
/** On a short screen its top edge stays so far down: the stick must not clap behind the scoreboard. */
const CLEAR = 212;

function drawMirrorSign(g: Ctx2D, x: number, y: number): void {
  for (const side of [-1, 1]) polygon(g, WHITE, [x + 22 * side, y], [x + 10 * side, y - 9], [x + 10 * side, y + 9]);
  box(g, WHITE, x - 1.5, y - 12, 3, 24);
}

/** Hinged at the origin. */
function drawStick(g: Ctx2D, { ctx, clapT }: Filming, w: number): void {
  g.rotate(-0.55 * clamp((CLACK - clapT) / (CLACK - CLOSING), 0, 1));
  plate(g, ctx, INK, -3, -30, w + 6, 30, 6);
  plate(g, ctx, SLATE, 0, -27, w, 24, 4);
  g.clip();
  for (let x = -12; x < w; x += 44) polygon(g, '#f4f7fb', [x + 12, -27], [x + 34, -27], [x + 22, -3], [x, -3]);
}

function paintBoard(g: Ctx2D, ctx: Ctx, { word, mult, mirror, turbo }: Take): void {
  const [w, h] = [BOARD_W, BOARD_H];
  const chalk = 'rgba(255,255,255,.35)';
  g.translate(FRAME, FRAME);
  plate(g, ctx, INK, -FRAME, -FRAME, w + 2 * FRAME, h + 2 * FRAME, 12);
  plate(g, ctx, SLATE, 0, 0, w, h, 9);
  stroke(g, chalk, 2);
  box(g, chalk, 12, 0.62 * h - 1, w - 24, 2);
  ctx.gfx.text(g, word, w / 2, 0.36 * h, turbo ? { size: 44, color: ROSE, shadow: PINK } : { size: 38 });
  const times = `×${String(mult).replace('.', ',')}`;
  ctx.gfx.text(g, times, w / 2 + (mirror ? 22 : 0), 0.81 * h, { size: 26, color: turbo ? CYAN : GOLD });
  if (mirror) drawMirrorSign(g, w / 2 - 44, 0.81 * h);
}

/** The boards of the second take and the third. */
export const boardChores = ({ f, sheets }: Studio): Chore[] =>
  [1, 2].map(
    (ti) => () =>
      bakeSharp(sheets, `board${ti}`, BOARD_W + 2 * FRAME, BOARD_H + 2 * FRAME, (g) => paintBoard(g, f.ctx, f.TK[ti]!)),
  );

export function drawClap(g: Ctx2D, { f, sheets }: Studio): void {
  const { L } = f;
  const { ease } = f.ctx.juice;
  const k = f.clapT / CLAP;
  const leaving = clamp((k - 0.8) / 0.2, 0, 1);
  const off = (1 - ease.outBack!(Math.min(1, k / 0.22))) * 0.6 - ease.inCubic!(leaving) * 0.8;
  const w = Math.min(BOARD_W, 0.74 * L.W);
  const size = w / BOARD_W;
  box(g, `rgba(3,6,14,${0.55 * (1 - leaving)})`, 0, 0, L.W, L.stripTop);
  g.save();
  g.translate((L.W - w) / 2, Math.max(CLEAR, 0.55 * L.stripTop - (size * BOARD_H) / 2) + off * L.H);
  drawSharp(g, sheets, `board${f.ti + 1}`, -FRAME * size, -FRAME * size, size);
  g.translate(0, -6);
  drawStick(g, f, w);
  g.restore();
}
