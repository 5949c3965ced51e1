// The ball, the trail behind it, and the fine line of its whole way, in which the bend can be seen.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { disc, INK, stroke } from '../../kit/pen';
import { drawBallAt, plainBall } from '../common/ball';
import { BR, pj } from '../common/ground';
import { boardsDepth } from './backdrop';
import { glovesOf } from './defence';
import { type Flight, fxOn, type Match } from './match';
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

function drawWay(g: Ctx2D, v: SceneView, { frames, pl, outT }: Flight, color: string): void {
  g.globalAlpha = v.tv ? 0.4 : 0.55 * clamp(2 * (1.1 - outT), 0, 1);
  g.beginPath();
  for (let i = 0; i <= v.ti && frames[i]!.t <= pl.T; i++) {
    const { bx, by, bz } = frames[i]!;
    const p = pj(v.cam, bx, by, bz);
    if (p.ok) g.lineTo(p.x, p.y);
  }
  stroke(g, color, 2.5);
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

export function drawBallFull(g: Ctx2D, { m, sheets }: Scene, v: SceneView, shot: Shot): void {
  const { ctx, set, F } = m;
  const [bx, by] = (v.kc && glovesOf(sheets, v, shot)) || [v.bx, v.by];
  const { ok, x, y, z, s } = pj(v.cam, bx, by, v.bz);
  // A miss is lost in the stands.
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
  else plainBall(g, x, y, r, set.GOLD);
  g.globalAlpha = 1;
}
