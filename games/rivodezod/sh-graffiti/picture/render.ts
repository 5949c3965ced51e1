// One frame, from the wall to the gold frame.
import type { Ctx2D } from '../../../kit/contract';
import type { Mural } from '../mural';
import { drawCans, drawGauge } from './cans';
import { drawBoss, drawFlash, drawHearts, drawItP, drawMist, drawRain } from './effects';
import { drawHero } from './figure';
import { drawFinal } from './frame';
import { drawGhost, drawIntro, drawSprayer, drawTask } from './guides';
import type { Scene } from './scene';
import { drawSurface } from './surface';

/** Draws with round line ends, and stretched if the screen's size has changed since the first stroke. */
export function onScreen(g: Ctx2D, { ctx, L }: Mural, draw: () => void): void {
  g.save();
  g.scale(ctx.W / L.W, ctx.H / L.H);
  g.lineCap = 'round';
  g.lineJoin = 'round';
  draw();
  g.restore();
}

/** The painting without its signature. */
export function drawPaint(g: Ctx2D, { on }: Scene): void {
  drawSurface(g, on.fill);
  drawSurface(g, on.line);
}

export function render(g: Ctx2D, sc: Scene): void {
  const { m, on } = sc;
  const t = m.ctx.time();
  const now = performance.now();
  const dt = Math.min(0.05, (now - sc.lastFrame) / 1000);
  sc.lastFrame = now;
  onScreen(g, m, () => {
    drawSurface(g, on.wall);
    drawPaint(g, sc);
    drawSurface(g, on.tag);
    drawBoss(g, m);
    // While the wall is on its way, the game's icon stands where the venue's name will be.
    if (m.stage === 'pre' && on.wall.every(({ used }) => used)) drawIntro(g, sc, now);
    drawTask(g, sc, t);
    drawGhost(g, m, t);
    drawFlash(g, sc, t);
    drawMist(g, m, dt);
    drawHearts(g, m, dt);
    drawItP(g, m, dt);
    drawRain(g, sc, dt);
    drawHero(g, sc);
    drawCans(g, sc, t);
    // The frame's plaque hangs there in the end.
    if (m.frameT < 0) drawGauge(g, sc, t);
    drawSprayer(g, sc, t);
    drawFinal(g, m, t);
  });
}
