// One frame of the scene from one snapshot, from the far end of the pitch to the back of the net.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { disc, spread, stroke } from '../../kit/pen';
import { chBadge, drawPlayer } from './figures';
import { drawGloves } from './hands';
import { figK, type Layout, proj } from './layout';
import { ballShadow, drawBall, netBulge, trail } from './leather';
import type { Figure, Match, Spot, TellHint } from './match';
import type { Snap } from './snapshot';
import type { Scene, Still } from './wardrobe';

/** A ball so near to the goal plane, in metres, counts as in it. */
const PLANE = 0.05;

/** Shows how a goal came about: with `under` a light below the striker, else the way of his ball, over the players. */
function tellHint(g: Ctx2D, { ctx, look, L }: Match, { x0, y0, x1, y1, k }: TellHint, under: boolean): void {
  const a = Math.sin(Math.PI * clamp(k, 0, 1));
  if (under) {
    ctx.gfx.glow(g, x0, y0 - 30, 70, look.GOLDC, 0.35 * a);
    return;
  }
  g.save();
  g.globalAlpha = 0.85 * a;
  g.lineCap = 'butt';
  g.beginPath();
  g.arc(x1, y1, 1.2 * L.br, 0, 2 * Math.PI);
  stroke(g, look.GOLDC, 3.5);
  g.setLineDash([7, 7]);
  g.lineDashOffset = -40 * k;
  g.beginPath();
  g.moveTo(x0, y0);
  g.quadraticCurveTo((x0 + x1) / 2, Math.min(y0, y1) - 30, x1, y1);
  stroke(g, look.GOLDC, 3);
  g.restore();
}

/** The defender turns see-through while he hides a striker: only the striker's pose tells where the shot will go. */
function unveiling(L: Layout, defender: Figure, V: Snap): Figure {
  const { x } = proj(L, defender.x, 0, defender.z);
  const wide = 50 * figK(L, defender.z);
  const covered = V.pl.map((p) => p.tell * clamp(3 - (3 * Math.abs(proj(L, p.x, 0, p.z).x - x)) / wide, 0, 1));
  return defender.blk ? defender : { ...defender, alpha: defender.alpha * (1 - 0.65 * Math.max(...covered)) };
}

const scaleOf = (L: Layout, p: Figure): number => figK(L, p.z) * (p.boss ? 1.1 : 1);

function placePlayer(g: Ctx2D, sc: Scene, p: Figure, V: Snap): void {
  const { L } = sc.m;
  const { x, y } = proj(L, p.x, 0, p.z);
  drawPlayer(g, sc, x, y, scaleOf(L, p), p.role ? unveiling(L, p, V) : p);
}

function placeBadge(g: Ctx2D, L: Layout, p: Figure): void {
  const { x, y } = proj(L, p.x, 0, p.z);
  chBadge(g, x, y - 112 * scaleOf(L, p), p.ch, p.bd);
}

function placeBall(g: Ctx2D, sc: Scene, V: Snap): void {
  const { L } = sc.m;
  const { x, y, s } = proj(L, V.bx, V.by, V.bz);
  const held = V.bm === 'held';
  trail(g, sc.m, V);
  // A cross flies before the stands, where a bare ball is one more face in the crowd.
  if (V.bm === 'cross') {
    disc(g, x, y, L.br * s + 7, 'rgba(7,16,31,.6)');
    stroke(g, '#ffffff', 2);
  }
  drawBall(g, sc, held ? V.gx : x, held ? V.gy - 0.05 * L.ph : y, L.br * s, V.br, V.bh);
}

function placeKickedOut(g: Ctx2D, sc: Scene, at: Spot): void {
  const { x, y, s } = proj(sc.m.L, at.x, at.y, at.z);
  drawBall(g, sc, x, y, sc.m.L.br * s, 0, 0);
}

/** All that stands or flies on the field, the farthest first. */
function drawField(g: Ctx2D, sc: Scene, V: Snap, withBall: boolean): void {
  const { b2 } = V;
  const items = V.pl.map((p) => ({ z: p.z, draw: () => placePlayer(g, sc, p, V) }));
  const ball = () => {
    ballShadow(g, sc.m.L, V.bx, V.by, V.bz);
    placeBall(g, sc, V);
  };
  if (withBall) items.push({ z: V.bz - 0.01, draw: ball });
  if (b2 && b2.z > PLANE) items.push({ z: b2.z, draw: () => placeKickedOut(g, sc, b2) });
  for (const { draw } of items.sort((a, b) => b.z - a.z)) draw();
}

function ballLayer({ bm, bz }: Snap): 'field' | 'gloves' | 'net' | null {
  if (bm === 'none') return null;
  if (bm === 'held' || Math.abs(bz) <= PLANE) return 'gloves';
  return bz > 0 ? 'field' : 'net';
}

function drawStill(g: Ctx2D, { sheets, SL }: Scene, name: Still): void {
  const [layer, box] = [sheets.kept[name], SL[name]];
  if (layer && box) g.drawImage(layer, box.x, box.y, box.w, box.h);
}

/**
 * How solid the gloves are drawn. They turn see-through where they would hide the flying ball, the striker who has the
 * ball, or the scorer who shows his pose once more.
 */
export function solidity(L: Layout, V: Snap): number {
  const { bm, bx, by, bz } = V;
  /** How far the gloves hide a thing at a screen point, from 0 to 1; `w` and `h` are half the thing's size. */
  const behind = (x: number, y: number, w = 0, h = 0): number =>
    clamp((1.25 - Math.hypot((x - V.gx) / (0.62 * L.pw + w), (y - V.gy) / (0.6 * L.ph + h))) / 0.3, 0, 1);
  const shot = bm === 'feet' || bm === 'pass' || bm === 'flight';
  const again = V.tr2 ? clamp(3 * Math.sin(Math.PI * V.tr2.k), 0, 1) : 0;
  const hidden = V.pl.map((p) => {
    const { x, y } = proj(L, p.x, 0, p.z);
    const k = scaleOf(L, p);
    const hasBall = shot ? clamp(3 - Math.hypot(p.x - bx, p.z - bz), 0, 1) : 0;
    return behind(x, y - 50 * k, 25 * k, 40 * k) * Math.max(hasBall, again * p.hl) * p.alpha;
  });
  if (bm === 'flight' || bm === 'cross') {
    const { x, y } = proj(L, bx, by, bz);
    hidden.push(behind(x, y) * clamp(bz / 1.5, 0, 1));
  }
  return 1 - 0.6 * Math.max(0, ...hidden);
}

export function renderScene(g: Ctx2D, sc: Scene, V: Snap): void {
  const { m } = sc;
  const { W, H } = m.L;
  const { tension } = sc.sheets.kept;
  const ballAt = ballLayer(V);
  g.save();
  g.translate(-V.cx, -V.cy);
  drawStill(g, sc, 'pitch');
  if (V.tr2) tellHint(g, m, V.tr2, true);
  drawField(g, sc, V, ballAt === 'field');
  if (V.tr2) tellHint(g, m, V.tr2, false);
  drawStill(g, sc, 'frame');
  // Badges are drawn over the goal's frame: they hang at the height of the crossbar, which would otherwise cut them.
  for (const p of V.pl) if (p.bd > 0.02) placeBadge(g, m.L, p);
  if (ballAt === 'gloves') placeBall(g, sc, V);
  // In the intro the gloves themselves are what is shown.
  g.globalAlpha = m.started || m.round.replay ? solidity(m.L, V) : 1;
  drawGloves(g, sc, V);
  g.globalAlpha = 1;
  if (ballAt === 'net') placeBall(g, sc, V);
  if (V.net) netBulge(g, m.L, V.net);
  g.restore();
  if (V.vig <= 0.01 || !tension) return;
  g.globalAlpha = V.vig;
  spread(g, tension as HTMLCanvasElement, 0, W, H);
  g.globalAlpha = 1;
}
