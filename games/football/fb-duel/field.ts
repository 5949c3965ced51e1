// The ball with its trail, and the two goals.
import type { Ctx2D } from '../../kit/contract';
import { box, disc, INK, stroke } from '../../kit/pen';
import { drawCS, framesOf } from '../../kit/sheets';
import { AW, BR, GH, GW, SC0 } from './constants';
import { sx, sy } from './layout';
import type { Match } from './match';
import { GOAL, type Scene } from './wardrobe';

/** The ball's picture of radius r, turned by `rot`. */
export function drawBallAt(g: Ctx2D, { sheets, m }: Scene, X: number, Y: number, r: number, rot: number): void {
  const { ball } = sheets.ready;
  const [i] = framesOf(sheets, 'ball', m.set.GOLD ? 'gold' : 'spin');
  const frame = ball?.A.frames[i ?? 0];
  if (!frame) disc(g, X, Y, r, '#fff', 2);
  else drawCS(g, sheets, 'ball', i ?? 0, X, Y, (2.16 * r) / frame.w, { rot });
}

/** With a dark and a light rim any ball stands out from the crowd, the snow and the night. */
export function drawMatchBall(g: Ctx2D, sc: Scene, X: number, Y: number, rot: number): void {
  const { U } = sc.m.lay;
  disc(g, X, Y, (BR + 4.5) * U, 'rgba(7,16,40,.4)');
  disc(g, X, Y, (BR + 2.2) * U, 'rgba(255,255,255,.9)');
  drawBallAt(g, sc, X, Y, BR * U, rot);
}

function drawTrail(g: Ctx2D, { ball: { trail, fire }, set, lay, lastTouch }: Match): void {
  const n = trail.length / 2;
  if (n < 2) return;
  const own = fire <= 0 && !set.GOLD && lastTouch?.who === 'hero' ? set.MYTRAIL : null;
  const color = fire > 0 ? set.ENERGY : set.GOLD ? set.GOLDC : (own ?? '#fff');
  for (let j = 0; j < n; j++) {
    const k = (j + 1) / n;
    const X = sx(lay, trail[2 * j]!);
    const Y = sy(lay, trail[2 * j + 1]!);
    g.globalAlpha = 0.45 * k;
    disc(g, X, Y, BR * lay.U * (0.4 + 0.6 * k), color);
    if (!own || j % 2) continue;
    g.globalAlpha = 0.9 * k;
    box(g, '#fff', X - 1.5, Y - 1.5 + (j % 4 ? 5 : -5) * lay.U, 3, 3);
  }
  g.globalAlpha = 1;
}

/** t is the wall clock in seconds. */
export function drawBall(g: Ctx2D, sc: Scene, t: number): void {
  const { ball, set, lay, ctx } = sc.m;
  const { glow } = ctx.gfx;
  const X = sx(lay, ball.x);
  const Y = sy(lay, ball.y);
  const r = BR * lay.U;
  if (!ball.live) glow(g, X, Y + 3 * lay.U * Math.sin(6 * t), 34 * lay.U, '#ffffff', 0.25);
  drawTrail(g, sc.m);
  if (ball.fire > 0) glow(g, X, Y, 3.2 * r, set.ENERGY, 0.6);
  if (set.GOLD) glow(g, X, Y, 2.4 * r, set.GOLDC, 0.35);
  drawMatchBall(g, sc, X, Y, ball.rot);
}

// ── The goals ───────────────────────────────────────────────────────────────

/** Seconds since the ball went into the goal at that end; Infinity for the other goal, and between goals. */
const shaken = (fx: Match['goalFx'], left: boolean): number => (fx && (fx.side === 'foe') === left ? fx.t : Infinity);

/** A swing that dies away; `fade` is the share lost in a second. */
const tremble = (t: number, rate: number, fade: number): number =>
  fade * t < 1 ? Math.sin(rate * t) * (1 - fade * t) : 0;

/** One layer of both goals: "back" under the players, "front" over the ball. False without their sheet. */
export function drawGoals(g: Ctx2D, { m, sheets }: Scene, layer: 'back' | 'front', fx: Match['goalFx']): boolean {
  const { lay } = m;
  const [i] = framesOf(sheets, GOAL, layer);
  if (i === undefined) return false;
  for (const left of [true, false]) {
    const bulge = layer === 'back' ? 0.07 * tremble(shaken(fx, left), 34, 1.4) : 0;
    drawCS(g, sheets, GOAL, i, sx(lay, left ? GW : AW - GW), lay.GY, SC0 * lay.U, { mirror: left, sx: 1 + bulge });
  }
  return true;
}

/** The left goal's post and crossbar, and its net t seconds after a goal. */
function drawPosts(g: Ctx2D, { lay, set }: Match, t: number): void {
  const { U, GY } = lay;
  const [gx, gt, w] = [GW * U, sy(lay, GH), 4 * U];
  const shake = 3 * U * tremble(t, 40, 1.6);
  for (let j = 0; j < 5 && t < Infinity; j++) {
    const y = gt + ((GY - gt) * (j + 0.5)) / 5;
    g.beginPath();
    g.moveTo(0, y);
    g.quadraticCurveTo(0.4 * gx - 2 * shake, y + shake, gx, y);
    stroke(g, 'rgba(255,255,255,.55)', 1.5);
  }
  g.beginPath();
  g.moveTo(-2, gt);
  g.lineTo(gx, gt);
  g.lineTo(gx, GY);
  stroke(g, INK, w + 3);
  stroke(g, set.GOLD ? set.GOLDC : '#fff', w);
}

export function drawFrontPosts(g: Ctx2D, sc: Scene, fx: Match['goalFx']): void {
  if (drawGoals(g, sc, 'front', fx)) return;
  drawPosts(g, sc.m, shaken(fx, true));
  g.save();
  g.transform(-1, 0, 0, 1, sc.m.lay.W, 0);
  drawPosts(g, sc.m, shaken(fx, false));
  g.restore();
}
