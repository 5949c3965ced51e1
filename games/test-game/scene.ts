// The picture: it only reads the state, or a moment of the replay.
import type { Ctx2D } from '../kit/contract';
import { ground, SHEET, type Snap, type Starfall } from './round';

export function drawScene(g: Ctx2D, { ctx, robot, kit }: Starfall, { x, frame, stars }: Snap): void {
  const { gfx } = ctx;
  for (const star of stars) {
    gfx.glow(g, star.x, star.y, star.big ? 34 : 22, '#ffd23f');
    gfx.text(g, '★', star.x, star.y, { size: star.big ? 34 : 22, color: star.big ? '#fff3c4' : '#ffd23f' });
  }
  gfx.sprite(g, SHEET, frame, x, ground(ctx), { sx: robot.sx, sy: robot.sy, color: kit });
}

export function drawRound(g: Ctx2D, s: Starfall): void {
  const { ctx, robot, run, stars } = s;
  const rival = ctx.ghost.lerp();
  if (rival) ctx.ghost.mark(g, rival.x, ground(ctx) - 60, 10);
  drawScene(g, s, { x: robot.x, frame: run.frame, stars });
}
