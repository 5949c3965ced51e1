// The pad under the pitch: its base, the lights that tell what the button would do, and the hand that teaches it.
import type { Ctx2D } from '../../kit/contract';
import { box, disc, INK, ring, stroke } from '../../kit/pen';
import { touchline } from './arena';
import { drawBallAt } from './field';
import { KNOB_WAY, type Layout } from './layout';
import type { Match } from './match';
import { arrow, chevron, curl, downwards } from './paint';
import { bicycleOk, reach, scissorsOk, sweet } from './reach';
import type { Scene } from './wardrobe';

/** The signs of the swipes stand on a circle of this radius round the button. */
const orbit = ({ BTR, U }: Layout): number => BTR + 15 * U;
const curlAt = (lay: Layout) => [lay.CXR - 0.8 * orbit(lay), lay.PADY - 0.62 * orbit(lay)] as const;

/** What never moves; it is part of the backdrop. */
export function drawPadBase(g: Ctx2D, sc: Scene): void {
  const { lay, ctx } = sc.m;
  const { W, H, U, PADY, CXL, CXR, TRK, BTR } = lay;
  const top = touchline(lay) - 6 * U;
  box(g, downwards(g, top, H, 'rgba(7,16,40,0)', [0.22, 'rgba(7,16,40,.62)'], 'rgba(7,16,40,.86)'), 0, top, W, H - top);

  ctx.gfx.rrect(g, CXL - TRK, PADY - 30 * U, 2 * TRK, 60 * U, 30 * U);
  g.fillStyle = 'rgba(255,255,255,.1)';
  g.fill();
  stroke(g, 'rgba(255,255,255,.35)', 2);
  for (const dir of [-1, 1]) chevron(g, CXL + dir * (TRK - 20 * U), PADY, dir, 11 * U, 'rgba(255,255,255,.7)');

  const face = g.createRadialGradient(CXR - 0.3 * BTR, PADY - 0.35 * BTR, 4, CXR, PADY, BTR);
  face.addColorStop(0, '#ff8f6b');
  face.addColorStop(1, '#c2412b');
  disc(g, CXR, PADY + 5 * U, BTR, '#6e1f16', 4);
  disc(g, CXR, PADY, BTR, face, 3);
  ring(g, CXR, PADY, BTR - 3, 'rgba(255,255,255,.4)', 3);
  drawBallAt(g, sc, CXR, PADY, 21 * U, 0);

  const R0 = orbit(lay);
  const faint = 'rgba(255,255,255,.6)';
  arrow(g, CXR, PADY - R0, U, -90, faint);
  arrow(g, CXR + 0.72 * R0, PADY - 0.72 * R0, U, -45, faint);
  arrow(g, CXR + R0, PADY, U, 0, faint);
  curl(g, ...curlAt(lay), U, faint);
}

function drawKnob(g: Ctx2D, { lay, stickId, stickV, ctx, set }: Match): void {
  const { U, PADY, CXL, TRK } = lay;
  const way = stickV * TRK * KNOB_WAY;
  if (way) {
    ctx.gfx.rrect(g, CXL + Math.min(0, way), PADY - 6 * U, Math.abs(way), 12 * U, 6 * U);
    g.fillStyle = 'rgba(255,255,255,.12)';
    g.fill();
  }
  disc(g, CXL + way, PADY, 25 * U + 2, INK);
  disc(g, CXL + way, PADY, 25 * U, stickId === null ? 'rgba(255,255,255,.75)' : '#fff');
  disc(g, CXL + way, PADY, 11 * U, set.HERO_KIT, 2);
}

/** t is the wall clock in seconds. */
export function drawControls(g: Ctx2D, sc: Scene, t: number): void {
  const { m } = sc;
  const { lay, hero, act } = m;
  const { U, PADY, CXR, BTR } = lay;
  const { GOLDC, ENERGY } = m.set;
  const { glow } = m.ctx.gfx;
  const r = m.st === 'play' ? reach(m, hero) : null;
  const size = BTR * m.btnSq.k;
  drawKnob(g, m);
  if (act && act.mode !== 'swipe') disc(g, CXR, PADY, size, 'rgba(0,0,0,.22)');
  if (r) {
    const pulse = 0.5 + 0.5 * Math.sin(18 * t);
    if (sweet(m, hero, r)) ring(g, CXR, PADY, size - 6 * U, '#fff', 5 * U);
    ring(g, CXR, PADY, size + 5 * U, GOLDC, (4 + 3 * pulse) * U);
    glow(g, CXR, PADY, 1.7 * BTR, GOLDC, 0.25 + 0.2 * pulse);
  }
  if (hero.charging) {
    const c = hero.chargeT;
    g.lineCap = 'round';
    ring(g, CXR, PADY, BTR + 12 * U, c >= 1 ? '#fff' : ENERGY, 7 * U, Math.max(0.02, c));
    g.lineCap = 'butt';
    glow(g, CXR, PADY, BTR * (1.3 + c), ENERGY, 0.2 + 0.4 * c);
  }
  // The ball on the button is part of the backdrop. When lights cover it, it is drawn again over them.
  if (r || hero.charging) drawBallAt(g, sc, CXR, PADY, 21 * U, 0);
  if (scissorsOk(m, r)) {
    glow(g, CXR + orbit(lay), PADY, 24 * U, GOLDC, 0.7);
    arrow(g, CXR + orbit(lay), PADY, U, 0, GOLDC);
  }
  if (bicycleOk(m, r)) {
    glow(g, ...curlAt(lay), 26 * U, GOLDC, 0.7);
    curl(g, ...curlAt(lay), U, GOLDC);
  }
}

/** The fingertip touches the pad's line at x. */
function drawHand(g: Ctx2D, { m: { ctx, lay } }: Scene, x: number, pressed: boolean, alpha: number): void {
  const hand = ctx.gfx.image(ctx.common.hand);
  if (!hand) return;
  const h = 1.05 * lay.U * (pressed ? 0.9 : 1);
  g.globalAlpha = alpha;
  if (pressed) disc(g, x, lay.PADY, 18 * lay.U, 'rgba(255,255,255,.35)');
  g.drawImage(hand, x - 22 * h, lay.PADY - 6 * h, 64 * h, 64 * h);
  g.globalAlpha = 1;
}

export function drawHints(g: Ctx2D, sc: Scene, t: number): void {
  const { m } = sc;
  const { CXL, CXR, TRK } = m.lay;
  if (m.st === 'pre') drawHand(g, sc, CXR, t % 1.1 > 0.35 && t % 1.1 < 0.65, 0.85);
  if (!m.stickEver && m.tG > 1.2 && m.tG < 14) {
    drawHand(g, sc, CXL - 0.7 * TRK * Math.cos((2 * Math.PI * t) / 1.6), true, 0.8);
  }
  if (!m.everKick && m.st === 'play' && reach(m, m.hero)) drawHand(g, sc, CXR, t % 0.7 < 0.3, 0.85);
}
