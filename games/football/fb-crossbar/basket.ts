// The basket behind the goal: a ball that clears the bar may drop into it.
import type { Ctx2D } from '../../kit/contract';
import { INK, PALE, stroke } from '../../kit/pen';
import { drawCS } from '../../kit/sheets';
import { drawBallAt } from '../common/ball';
import { BR, GH, pj } from '../common/ground';
import { ballColor } from './ball';
import { PROPS, PROPS_PPM } from './prepare';
import type { Scene } from './scene';
import type { Shot } from './shots';
import { BKR, RIM } from './sizes';
import type { SceneView } from './snapshot';

interface Body {
  /** Centre of the rim on the screen and its radii; then the base's screen y and its radii `bx` and `bry`. */
  x: number;
  y: number;
  rx: number;
  ry: number;
  by: number;
  bx: number;
  bry: number;
}

/** A cone of slats, for when there is no picture. */
function weave(g: Ctx2D, { x, y, rx, ry, by, bx, bry }: Body): void {
  const wood = g.createLinearGradient(x - rx, 0, x + rx, 0);
  wood.addColorStop(0, '#b8501f');
  wood.addColorStop(0.45, '#ff8a3d');
  wood.addColorStop(1, '#8a3510');
  g.fillStyle = wood;
  g.strokeStyle = INK;
  g.lineWidth = 2;
  g.beginPath();
  g.ellipse(x, by, bx, bry, 0, Math.PI, 0, true);
  g.ellipse(x, y, rx, ry, 0, 0, Math.PI);
  g.closePath();
  g.fill();
  g.stroke();
  g.strokeStyle = 'rgba(255,255,255,.55)';
  g.lineWidth = Math.max(1, 0.06 * rx);
  g.beginPath();
  for (let i = -2; i <= 2; i++) {
    const u = i / 3;
    const near = Math.sqrt(1 - u * u);
    g.moveTo(x + u * rx, y + near * ry);
    g.lineTo(x + u * bx, by + near * bry);
  }
  g.stroke();
}

function drawPlain(g: Ctx2D, sc: Scene, v: SceneView, body: Body, ballR: number): void {
  const { x, y, rx, ry } = body;
  weave(g, body);
  const ring = (k: number) => {
    g.beginPath();
    g.ellipse(x, y, rx * k, ry * k, 0, 0, 2 * Math.PI);
  };
  g.fillStyle = '#2a1206';
  ring(0.9);
  g.fill();
  if (v.bk) {
    g.fillStyle = ballColor(sc);
    g.beginPath();
    g.arc(x, y + 0.2 * ry, ballR, Math.PI, 0);
    g.fill();
  }
  ring(1);
  stroke(g, INK, Math.max(3, 0.16 * rx));
  stroke(g, v.bkT > 0 ? PALE : '#ffb15a', Math.max(2, 0.1 * rx));
}

export function drawBasket(g: Ctx2D, sc: Scene, s: Shot, v: SceneView, fx: boolean): void {
  const { x: wx, z: wz } = s.basket!;
  const c = v.cam;
  const { sheets, m } = sc;
  const rim = { ...pj(c, wx, RIM, wz) };
  const base = { ...pj(c, wx, 0.02, wz) };
  if (!rim.ok || !base.ok) return;
  const front = pj(c, wx, RIM, wz - BKR);
  const ry = Math.max(2, front.ok ? Math.abs(front.y - rim.y) : 2);
  const { x, y, s: metre } = rim;
  const rx = BKR * metre;
  const gold = m.ctx.world.palette.gold!;
  if (fx) m.ctx.gfx.glow(g, x, y, 2.4 * rx, gold, 0.18 + 0.4 * v.bkT);

  const k = metre / PROPS_PPM;
  const pictured = drawCS(g, sheets, PROPS, 0, x, y, k);
  const ballR = Math.max(2.2, BR * metre);
  if (pictured) {
    const ball = pj(c, wx, 0.62, wz);
    if (v.bk && ball.ok) drawBallAt(g, sheets, ball.x, ball.y, ballR, v.br, ballColor(sc));
    drawCS(g, sheets, PROPS, 1, x, y, k);
  } else drawPlain(g, sc, v, { x, y, rx, ry, by: base.y, bx: 0.82 * BKR * base.s, bry: 0.85 * ry }, ballR);
  // Once the shot is decided, the metres of a miss or the points of a hit take the label's place.
  if (v.bk || (v.live && m.S?.resolved)) return;
  const label = s.ch === 'basket' ? '×2' : '+300';
  // From afar the crossbar would cut through the label.
  const top = pj(c, wx, GH, 0).y + 11;
  m.ctx.gfx.text(g, label, x, Math.max(top, y - ry - (pictured ? 18 : 14)), { size: 14, color: gold, stroke: INK });
}
