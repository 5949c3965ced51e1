// The ball and the trail behind it.
import type { Ctx2D } from '../../core/types';
import { BR, pj } from '../common/ground';
import { drawBallCell } from '../common/sheets';
import type { Scene } from './scene';
import type { SceneView } from './snapshot';

type Rgb = readonly [number, number, number];

function rgbOf(hex: string): Rgb {
  const value = /^#([0-9a-f]{6})$/i.exec(hex)?.[1];
  if (!value) return [255, 210, 63];
  const n = Number.parseInt(value, 16);
  return [n >> 16, (n >> 8) & 255, n & 255];
}

function trailColor({ m }: Scene, v: SceneView): Rgb {
  const { set } = m;
  if (v.cn) return [255, 150, 60];
  if (v.sp) return [62, 230, 255];
  if (set.TRAIL === 'molniya') return [255, 210, 63];
  if (set.TRAIL === 'kometa') return [140, 180, 255];
  if (set.GOLD) return [255, 210, 63];
  if (set.ITEMS.includes('f-ball')) return rgbOf(set.KICK2);
  return set.FX2 ? [255, 210, 63] : [220, 236, 255];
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
  g.strokeStyle = `rgb(${trailColor(sc, v)})`;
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

/** A ball without its picture, lit from the upper left. */
function plainBall(g: Ctx2D, x: number, y: number, r: number, gold: boolean): void {
  const [light, mid, dark] = gold ? ['#fff6c8', '#ffcf3a', '#a86f00'] : ['#fff', '#e9eef6', '#8f9bb0'];
  const round = g.createRadialGradient(x - 0.35 * r, y - 0.4 * r, 0, x, y, r);
  round.addColorStop(0, light!);
  round.addColorStop(0.65, mid!);
  round.addColorStop(1, dark!);
  g.fillStyle = round;
  g.strokeStyle = '#0b1426';
  g.lineWidth = Math.max(1, 0.08 * r);
  g.beginPath();
  g.arc(x, y, r, 0, 2 * Math.PI);
  g.fill();
  g.stroke();
}

export function drawBall(g: Ctx2D, sc: Scene, v: SceneView, fx: boolean): void {
  const { set, ctx } = sc.m;
  if (v.trailOn) drawTrail(g, sc, v);
  const { ok, x, y, s } = pj(v.cam, v.bx, v.by, v.bz);
  // A caught ball is drawn inside its basket.
  if (!ok || v.bk) return;
  const r = Math.max(2.2, BR * s);
  if (fx && set.GOLD) ctx.gfx.glow(g, x, y, 4.5 * r, ctx.world.palette.gold!, 0.5);
  else if (fx && v.fl) ctx.gfx.glow(g, x, y, 4.5 * r, v.sp ? '#7fe8ff' : '#cfe8ff', 0.22);
  if (!drawBallCell(g, sc.sheets, x, y, r, v.br)) plainBall(g, x, y, r, set.GOLD);
}
