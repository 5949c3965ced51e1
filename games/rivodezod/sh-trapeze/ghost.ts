// The child's best round plays along: a pale artist on a trapeze of his own, or an arrow towards him.
import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { toScreen } from './camera';
import { drawHero } from './hero';
import { inScene, type Scene } from './scene';
import type { GhostSnap } from './snapshot';

function arrow(g: Ctx2D, x: number, y: number, way: number, color: string): void {
  g.fillStyle = color;
  g.beginPath();
  g.moveTo(x + 8 * way, y);
  g.lineTo(x - 6 * way, y - 10);
  g.lineTo(x - 6 * way, y + 10);
  g.fill();
}

export function drawGhost(g: Ctx2D, { a }: Scene): void {
  const { ghost, W, H } = a.ctx;
  if (!ghost.on || !a.fig.hero) return;
  // Places are blended between two moments; the picture's number can't be.
  const shot = ghost.at();
  if (shot?.f === undefined) return;
  const p = ghost.lerp() ?? shot;
  const at = toScreen(a, p.x, p.y);
  ghost.draw(g, (_, color) => {
    if (at.x < -30 || at.x > W + 30) {
      const way = at.x < 0 ? -1 : 1;
      arrow(g, way < 0 ? 14 : W - 14, clamp(at.y, 0.2 * H, 0.7 * H), way, color);
      return;
    }
    inScene(g, a, a.cam, () => {
      if (shot.px !== undefined) {
        g.lineWidth = 2;
        g.strokeStyle = color;
        for (const side of [-5, 5]) {
          g.beginPath();
          g.moveTo(shot.px + side, shot.py!);
          g.lineTo(p.x + side, p.y);
          g.stroke();
        }
      }
      const { s, f, k, r } = shot as Required<GhostSnap>;
      drawHero(g, a, { fr: { s: s as 0 | 1 | 2, f, k: k as 0 | 1, x: p.x, y: p.y, r }, sx: 1, sy: 1 }, true);
    });
  });
}
