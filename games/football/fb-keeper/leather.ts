// The ball as it is seen: its spin, shadow and trail, and the net where it went in.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { disc, INK, line, oval, type Point, star, stroke } from '../../kit/pen';
import { drawCS, framesOf } from '../../kit/sheets';
import { type Layout, proj } from './layout';
import type { Match } from './match';
import type { Snap } from './snapshot';
import { BALL, GOLD_BALL, type Scene } from './wardrobe';

const FIFTH = (2 * Math.PI) / 5;
const pent = (g: Ctx2D, x: number, y: number, r: number, color: string) =>
  star(g, x, y, r, 5, Math.cos(FIFTH / 2), color);

function drawPlainBall(g: Ctx2D, x: number, y: number, r: number, rot: number, gold: boolean): void {
  const patch = gold ? '#7a4a06' : '#1b2333';
  g.save();
  g.translate(x, y);
  disc(g, 0, 0, r + Math.max(1.2, 0.13 * r), INK);
  disc(g, 0, 0, r, gold ? '#ffe68a' : '#ffffff');
  g.clip();
  g.rotate(rot);
  pent(g, 0, 0, 0.36 * r, patch);
  for (let i = 0; i < 5; i++) pent(g, 0.95 * r * Math.cos(i * FIFTH), 0.95 * r * Math.sin(i * FIFTH), 0.3 * r, patch);
  g.rotate(-rot);
  disc(g, 0.18 * r, 0.18 * r, 0.86 * r, 'rgba(0,20,40,.18)');
  oval(g, -0.35 * r, -0.4 * r, 0.28 * r, 0.17 * r, 'rgba(255,255,255,.75)', -0.6);
  g.restore();
}

export function drawBall(g: Ctx2D, sc: Scene, x: number, y: number, r: number, rot: number, hot: number): void {
  const { ctx, look } = sc.m;
  const [key, anim] = look.GOLD || hot === 2 ? [GOLD_BALL, 'gold'] : [BALL, 'spin'];
  if (sc.awaited.has(key)) return;
  if (hot && ctx.quality.p.fx) ctx.gfx.glow(g, x, y, 3.2 * r, '#ffb02e', 0.5);
  const frames = framesOf(sc.sheets, key, anim);
  // Eight frames are a fifth of a turn, after which the pattern repeats.
  const frame = frames[(Math.floor(rot * 6.37) & 7) % frames.length];
  if (frame === undefined) drawPlainBall(g, x, y, r, rot, look.GOLD);
  else drawCS(g, sc.sheets, key, frame, x, y, (2.1 * r) / 216);
}

export function ballShadow(g: Ctx2D, L: Layout, x: number, y: number, z: number): void {
  const ground = proj(L, x, 0, z);
  const r = L.br * ground.s;
  g.globalAlpha = 0.3 * clamp(1 - y / 4, 0.25, 1);
  oval(g, ground.x, ground.y, 1.1 * r, 0.38 * r, '#000000');
  g.globalAlpha = 1;
}

export function trail(g: Ctx2D, { L, look }: Match, { tr, bh }: Snap): void {
  const n = tr.length / 2;
  const own = !bh && look.BALLC;
  const [color, alpha] = own ? [own, 0.6] : bh ? ['#ffaa3c', 0.55] : ['#ffffff', 0.4];
  g.lineCap = 'round';
  for (let j = 1; j < n; j++) {
    const k = j / n;
    const width = own ? 0.35 + 1.2 * k : (0.3 + 1.1 * k) * (bh ? 1.3 : 1);
    g.globalAlpha = alpha * k;
    line(g, color, L.br * width, [tr[2 * j - 2]!, tr[2 * j - 1]!], [tr[2 * j]!, tr[2 * j + 1]!]);
  }
  g.globalAlpha = 1;
}

/** Meshes of the ripple from its middle to its edge. */
const MESH = 5;

/** The net's cords from knot (i, j) to (i, j + 1), by distance from the middle: equally far ones share a stroke. */
const CORDS = new Map<number, Point[]>();
for (let i = -MESH; i <= MESH; i++) {
  for (let j = -MESH; j < MESH; j++) {
    const far = (Math.hypot(i, j) + Math.hypot(i, j + 1)) / 2;
    if (far <= MESH) CORDS.set(far, [...(CORDS.get(far) ?? []), [i, j]]);
  }
}

export function netBulge(g: Ctx2D, { br }: Layout, { x, y, t }: NonNullable<Snap['net']>): void {
  const k = clamp(t / 0.8, 0, 1);
  const swing = (1 - k) * 1.5 * Math.cos(13 * t);
  /** The size of a mesh at a knot, which the bulge pushes outwards. */
  const step = (i: number, j: number): number => {
    const d = Math.sqrt(i * i + j * j);
    return d ? br * (1 + (Math.max(0, 1 - d / MESH) * swing) / d) : 0;
  };
  for (const [far, cords] of CORDS) {
    g.beginPath();
    for (const [i, j] of cords) {
      const [from, to] = [step(i, j), step(i, j + 1)];
      g.moveTo(x + i * from, y + j * from);
      g.lineTo(x + i * to, y + (j + 1) * to);
      // And the same cord lying across.
      g.moveTo(x + j * from, y + i * from);
      g.lineTo(x + (j + 1) * to, y + i * to);
    }
    g.globalAlpha = 0.6 * (1 - far / MESH) * (1 - 0.8 * k);
    stroke(g, '#eef6ff', 1.3);
  }
  g.globalAlpha = 1;
}
