// The clapperboard that announces the next take.
import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { INK, polygon } from '../../kit/pen';
import { CYAN, GOLD, PINK, ROSE, WHITE } from './colors';
import type { Filming } from './filming';
import { CLACK, CLAP } from './round';
import { fillBox, plate } from './shapes';

const SLATE = '#161d2b';
/** The stick stands open until then. */
const CLOSING = 0.25;

function drawMirrorSign(g: Ctx2D, x: number, y: number): void {
  for (const side of [-1, 1]) polygon(g, WHITE, [x + 22 * side, y], [x + 10 * side, y - 9], [x + 10 * side, y + 9]);
  fillBox(g, WHITE, x - 1.5, y - 12, 3, 24);
}

/** Hinged at the origin. */
function drawStick(g: Ctx2D, { ctx, clapT }: Filming, w: number): void {
  g.rotate(-0.55 * clamp((CLACK - clapT) / (CLACK - CLOSING), 0, 1));
  plate(g, ctx, INK, -3, -30, w + 6, 30, 6);
  plate(g, ctx, SLATE, 0, -27, w, 24, 4);
  g.clip();
  for (let x = -12; x < w; x += 44) polygon(g, '#f4f7fb', [x + 12, -27], [x + 34, -27], [x + 22, -3], [x, -3]);
}

export function drawClap(g: Ctx2D, f: Filming): void {
  const { ctx, L } = f;
  const { ease } = ctx.juice;
  const { word, mult, mirror, turbo } = f.TK[f.ti + 1]!;
  const k = f.clapT / CLAP;
  const leaving = clamp((k - 0.8) / 0.2, 0, 1);
  const off = (1 - ease.outBack!(Math.min(1, k / 0.22))) * 0.6 - ease.inCubic!(leaving) * 0.8;
  const w = Math.min(280, 0.74 * L.W);
  const h = 0.62 * w;
  fillBox(g, `rgba(3,6,14,${0.55 * (1 - leaving)})`, 0, 0, L.W, L.stripTop);
  g.save();
  g.translate((L.W - w) / 2, 0.55 * L.stripTop + off * L.H - h / 2);
  plate(g, ctx, INK, -4, -4, w + 8, h + 8, 12);
  plate(g, ctx, SLATE, 0, 0, w, h, 9);
  g.strokeStyle = 'rgba(255,255,255,.35)';
  g.lineWidth = 2;
  g.stroke();
  fillBox(g, 'rgba(255,255,255,.35)', 12, 0.62 * h - 1, w - 24, 2);
  ctx.gfx.text(g, word, w / 2, 0.36 * h, turbo ? { size: 44, color: ROSE, shadow: PINK } : { size: 38 });
  const times = `×${String(mult).replace('.', ',')}`;
  ctx.gfx.text(g, times, w / 2 + (mirror ? 22 : 0), 0.81 * h, { size: 26, color: turbo ? CYAN : GOLD });
  if (mirror) drawMirrorSign(g, w / 2 - 44, 0.81 * h);
  g.translate(0, -6);
  drawStick(g, f, w);
  g.restore();
}
