// The ball, the trail behind it, and the dots of its whole way, in which the bend can be seen.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { disc, INK, type Point, polygon, stroke } from '../../kit/pen';
import { fxOn } from '../../kit/quality';
import { drawBallAt, plainBall } from '../common/ball';
import { BR, pj } from '../common/ground';
import { boardsDepth } from './backdrop';
import { glovesOf } from './defence';
import type { Flight, Match } from './match';
import type { Scene } from './scene';
import type { Shot } from './shots';
import type { SceneView } from './snapshot';

/** Positions in the trail. */
const TRAIL = 18;

function trailColor({ set, round }: Match, F: Flight): string {
  if (F.pl.cut) return '#3ee6ff';
  if (set.GOLD) return '#ffd23f';
  return set.TRAIL ?? (round.look.fx2 ? '#ff9632' : '#dcecff');
}

/** The ball's way is drawn in dots: a solid line would pass for one of the pitch. */
const DOTS = [0, 11];

function drawWay(g: Ctx2D, v: SceneView, { frames, pl, outT }: Flight, color: string): void {
  g.globalAlpha = v.tv ? 0.6 : 0.8 * clamp(2 * (1.1 - outT), 0, 1);
  g.beginPath();
  for (let i = 0; i <= v.ti && frames[i]!.t <= pl.T; i++) {
    const { bx, by, bz } = frames[i]!;
    const p = pj(v.cam, bx, by, bz);
    if (p.ok) g.lineTo(p.x, p.y);
  }
  g.setLineDash(DOTS);
  stroke(g, color, 4.5);
  g.setLineDash([]);
}

function drawTrail(g: Ctx2D, m: Match, v: SceneView, F: Flight): void {
  const color = trailColor(m, F);
  const [width, alpha] = m.round.look.fx2 || m.set.TRAIL ? [14, 0.75] : [9, 0.55];
  g.lineCap = 'round';
  g.lineJoin = 'round';
  drawWay(g, v, F, color);
  let x = Number.NaN;
  let y = 0;
  for (let i = Math.max(0, v.ti - TRAIL + 1); i <= v.ti; i++) {
    const { bx, by, bz, kc } = F.frames[i]!;
    const p = pj(v.cam, bx, by, bz);
    if (kc) break;
    if (p.ok && !Number.isNaN(x)) {
      const a = 1 - (v.ti - i) / TRAIL;
      g.globalAlpha = alpha * a;
      g.beginPath();
      g.moveTo(x, y);
      g.lineTo(p.x, p.y);
      stroke(g, color, 1 + width * a);
    }
    x = p.ok ? p.x : Number.NaN;
    y = p.y;
  }
}

const FIFTHS = [0, 1, 2, 3, 4].map((j) => (2 * Math.PI * j) / 5);

/** The ball without its picture, turned by a. */
function drawnBall(g: Ctx2D, x: number, y: number, r: number, a: number, gold: boolean): void {
  const pentagon = (dx: number, dy: number, size: number, turn: number) => {
    const corner = (b: number): Point => [
      x + r * (dx + size * Math.cos(turn + b)),
      y + r * (dy + size * Math.sin(turn + b)),
    ];
    polygon(g, gold ? '#5a3a00' : INK, ...FIFTHS.map(corner));
  };
  plainBall(g, x, y, r, gold);
  if (r <= 4) return;
  pentagon(0.22 * Math.cos(a), 0.18 * Math.sin(0.7 * a), 0.3, a);
  for (const b of FIFTHS) pentagon(0.78 * Math.cos(a + b), 0.78 * Math.sin(a + b), 0.22, a + b);
}

export function drawBallFull(g: Ctx2D, { m, sheets }: Scene, v: SceneView, shot: Shot): void {
  const { ctx, set, F } = m;
  const [bx, by] = (v.kc && glovesOf(sheets, v, shot)) || [v.bx, v.by];
  const { ok, x, y, z, s } = pj(v.cam, bx, by, v.bz);
  // A ball that missed fades out over the stands.
  const alpha = ok ? clamp(1 - (z - boardsDepth(v.cam)) / 8, 0, 1) : 0;
  if (!alpha) return;
  if (F && v.ti > 0) drawTrail(g, m, v, F);
  const r = Math.max(2.2, BR * s);
  g.globalAlpha = alpha;
  if (fxOn(m) && set.GOLD) ctx.gfx.glow(g, x, y, 4.5 * r, ctx.world.palette.gold!, 0.5);
  else if (fxOn(m) && v.fl && v.t < 1.5) ctx.gfx.glow(g, x, y, 4.5 * r, '#cfe8ff', 0.22);
  // Far away the picture's own outline is too fine to part it from its trail, the crowd and the net.
  if (v.fl) disc(g, x, y, r + 1.4, INK);
  if (sheets.kept.ball && r > 3) drawBallAt(g, sheets, x, y, r, v.br, INK);
  else drawnBall(g, x, y, r, v.br, set.GOLD);
  g.globalAlpha = 1;
}
