// Over everything: cameras flashing in the stands, the card of a new wave, the streak.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { disc, line } from '../../kit/pen';
import { bake } from '../../kit/sheets';
import { plate } from './boards';
import { chBadge, silhouette } from './figures';
import { glove } from './hands';
import type { Match } from './match';
import type { Scene } from './wardrobe';

function drawWaveCard(g: Ctx2D, m: Match, { n, t, ch }: NonNullable<Match['waveCard']>): void {
  const alpha = clamp(Math.min(t / 0.2, 1 - (t - 1) / 0.25), 0, 1);
  if (!alpha || !n) return;
  const { W, gy0, gh } = m.L;
  const w = 46 + 40 * n;
  g.save();
  g.globalAlpha = alpha;
  g.translate(W / 2 + 40 * Math.max(0, 1 - t / 0.2), gy0 - 0.42 * gh);
  plate(g, m, { x: -w / 2, y: -30, w, h: 60 }, 16, 'rgba(7,16,31,.78)', 'rgba(255,210,63,.8)', 2);
  for (let j = 0; j < n; j++) {
    const x = 40 * j - 20 * (n - 1);
    silhouette(g, x, 21, 0.42);
    chBadge(g, x + 12, 18, ch[j] ?? -1, 1);
  }
  g.restore();
}

/** The streak counter's surface around its middle, and its pixels to a point: it is sharp also while it swells. */
const COUNTER = { x: -50, y: -24, w: 140, h: 62 };
const FINE = 2.5;

export const makeCounter = ({ sheets }: Scene): void => void bake(sheets, 'streak', COUNTER.w * FINE, COUNTER.h * FINE);

function writeCounter(g: Ctx2D, m: Match): void {
  const { streak } = m.stats;
  const color = streak >= 5 ? m.look.GOLDC : '#ffffff';
  g.setTransform(FINE, 0, 0, FINE, -COUNTER.x * FINE, -COUNTER.y * FINE);
  g.clearRect(COUNTER.x, COUNTER.y, COUNTER.w, COUNTER.h);
  glove(g, m, -30, 0, 0.5, -0.15);
  m.ctx.gfx.text(g, `×${streak}`, 12, 2, { size: 36, align: 'left', color, stroke: 'rgba(0,0,0,.55)' });
}

function drawStreak(g: Ctx2D, sc: Scene): void {
  const { m } = sc;
  const counter = sc.sheets.kept.streak as HTMLCanvasElement | undefined;
  if (!counter) return;
  if (sc.streakShown !== m.stats.streak) writeCounter(counter.getContext('2d')!, m);
  sc.streakShown = m.stats.streak;
  const k = 1 + 0.35 * m.streakPop;
  g.globalAlpha = 0.95;
  g.drawImage(counter, m.L.W / 2 + COUNTER.x * k, 0.9 * m.L.H + COUNTER.y * k, COUNTER.w * k, COUNTER.h * k);
  g.globalAlpha = 1;
}

/** The hand drags to and fro under the gloves. */
function drawDragging(g: Ctx2D, { ctx, t, L }: Match): void {
  const hand = ctx.gfx.image(ctx.common.hand);
  const [middle, y, way] = [L.W / 2, 0.78 * L.H, 0.17 * L.W];
  const x = middle + way * Math.sin(3 * t);
  g.lineCap = 'round';
  line(g, 'rgba(255,255,255,.35)', 8, [middle - way, y], [middle + way, y]);
  g.lineCap = 'butt';
  if (hand) g.drawImage(hand, x - 22, y - 6, 64, 64);
  else disc(g, x, y, 11, '#fff');
}

export function drawOverlay(g: Ctx2D, sc: Scene): void {
  const { m } = sc;
  const { cam, ctx } = m;
  for (const { x, y, d, l } of m.flashes) {
    if (d < 0) ctx.gfx.glow(g, x - 0.22 * cam.x, y - 0.22 * cam.y, 10, '#ffffff', clamp(1 + d / l, 0, 1));
  }
  if (m.waveCard) drawWaveCard(g, m, m.waveCard);
  if (m.stats.streak >= 2) drawStreak(g, sc);
  if (m.taps >= 2 && !m.ended) drawDragging(g, m);
}
