// The ball and the trail behind it.
import type { Ctx2D } from '../../kit/contract';
import { disc, INK, star, stroke } from '../../kit/pen';
import { drawBallAt, plainBall } from '../common/ball';
import { BR, pj } from '../common/ground';
import type { Scene } from './scene';
import type { SceneView } from './snapshot';

const GOLD = '#ffd23f';

function trailColor({ m }: Scene, v: SceneView): string {
  const { set } = m;
  if (v.cn) return '#ff963c';
  if (v.sp) return '#3ee6ff';
  if (set.TRAIL) return set.TRAIL === 'kometa' ? '#8cb4ff' : GOLD;
  if (set.GOLD) return GOLD;
  if (set.ITEMS.includes('f-ball')) return /^#[0-9a-f]{6}$/i.test(set.KICK2) ? set.KICK2 : GOLD;
  return set.FX2 ? GOLD : '#dcecff';
}

// Screen points of the trail, written anew every frame.
const TRS = new Float64Array(2 * 32);

function drawTrail(g: Ctx2D, sc: Scene, v: SceneView): void {
  const { trail } = sc.m;
  let n = 0;
  for (let i = 0; i < trail.length; i += 3) {
    const p = pj(v.cam, trail[i]!, trail[i + 1]!, trail[i + 2]!);
    if (!p.ok) {
      n = 0;
      continue;
    }
    TRS[2 * n] = p.x;
    TRS[2 * n++ + 1] = p.y;
  }
  if (n < 2) return;
  g.save();
  g.strokeStyle = trailColor(sc, v);
  g.lineCap = 'round';
  for (let k = 1; k < n; k++) {
    g.globalAlpha = (0.5 * k) / n;
    g.lineWidth = 1 + (8 * k) / n;
    g.beginPath();
    g.moveTo(TRS[2 * k - 2]!, TRS[2 * k - 1]!);
    g.lineTo(TRS[2 * k]!, TRS[2 * k + 1]!);
    g.stroke();
  }
  g.restore();
}

/** The ball's colour where it is a plain disc. */
export const ballColor = ({ m }: Scene): string => (m.set.GOLD ? '#ffcf3a' : '#f4f7ff');

/** Seconds of game time for which the star shows. The slow motion around a hit makes them long enough to be seen. */
const BANG = 0.1;

/** How large the star is: 1 as the ball meets the frame, then falling to 0. */
const bangOf = (v: SceneView): number => (v.bvA ? Math.max(0, 1 - (v.bvT / BANG) ** 2) : 0);

/** A star behind the ball: the eye finds it at the moment that counts. */
function drawBang(g: Ctx2D, x: number, y: number, reach: number): void {
  g.lineJoin = 'round';
  star(g, x, y, reach, 9, 0.62, GOLD);
  stroke(g, INK, 2);
  star(g, x, y, 0.7 * reach, 9, 0.7, '#ff6b4a');
}

export function drawBall(g: Ctx2D, sc: Scene, v: SceneView, fx: boolean): void {
  const { set, ctx } = sc.m;
  if (v.trailOn) drawTrail(g, sc, v);
  const { ok, x, y, s } = pj(v.cam, v.bx, v.by, v.bz);
  // A caught ball is drawn inside its basket.
  if (!ok || v.bk) return;
  const bang = bangOf(v);
  const r = Math.max(2.2, BR * s) * (1 + 0.7 * bang);
  if (fx && set.GOLD) ctx.gfx.glow(g, x, y, 4.5 * r, ctx.world.palette.gold!, 0.5);
  else if (fx && v.fl) ctx.gfx.glow(g, x, y, 4.5 * r, v.sp ? '#7fe8ff' : '#cfe8ff', 0.22);
  if (bang) drawBang(g, x, y, 3 * r * bang);
  // Far away the picture's own outline is too fine to part it from the crowd and the net.
  if (v.fl) disc(g, x, y, r + 1.2, INK);
  if (sc.sheets.kept.ball) drawBallAt(g, sc.sheets, x, y, r, v.br, ballColor(sc));
  else plainBall(g, x, y, r, set.GOLD);
}
