// The runway's three marks, the spotlight that closes on one, and the hand that shows when to tap.
import { clamp } from '../../../../shared/values';
import type { Ctx2D } from '../../../kit/contract';
import { oval, ring, stroke } from '../../../kit/pen';
import { hexA } from '../../common/stamps';
import { type Layout, scAt } from '../layout';
import type { Snap } from '../snapshot';
import { hintOf, type Studio } from '../studio';
import { GOLD, HAND, OUT, WHITE } from '../tables';
import { beam } from './hall';

/** A mark is an ellipse of these radii, in the hero's units at its place. */
const MARK = { rx: 0.85, ry: 0.26 };

/** `judged`: the mark that the hero is at has had its pose. */
export function drawRunway(g: Ctx2D, at: Layout, { i, u }: Snap, judged: boolean): void {
  at.marks.forEach(({ x, y }, n) => {
    const unit = at.R * scAt(at, y);
    const current = n === i && !judged;
    oval(g, x, y, MARK.rx * unit, MARK.ry * unit, current ? hexA(GOLD, 0.25) : null);
    stroke(g, current ? GOLD : n <= i ? hexA('#ffe696', 0.45) : hexA(WHITE, 0.3), current ? 4 : 2.5);
  });
  const mark = at.marks[i];
  if (!mark || u < 0) return;
  const unit = at.R * scAt(at, mark.y) * (1 + 2.3 * (1 - Math.min(u, 1.2)));
  const closed = Math.min(u, 1);
  const lamp = mark.x + (i === 1 ? -1 : 1) * 0.55 * at.W * (1 - closed);
  const strength = 0.16 + 0.2 * closed;
  beam(g, strength, { x: lamp, y: 0, w: 16 }, { ...mark, w: 2 * MARK.rx * unit });
  // The light's own spot rounds the beam off.
  g.globalCompositeOperation = 'lighter';
  g.beginPath();
  g.ellipse(mark.x, mark.y, MARK.rx * unit, MARK.ry * unit, 0, 0, Math.PI);
  g.fillStyle = hexA('#fff1c2', strength);
  g.fill();
  g.globalCompositeOperation = 'source-over';
  oval(g, mark.x, mark.y, MARK.rx * unit, MARK.ry * unit, null);
  // The dark rim keeps the ring visible on a pale runway.
  stroke(g, hexA(OUT, u > 1.05 ? 0.2 : 0.55), 7 * at.s);
  stroke(g, hexA(WHITE, u > 1.05 ? 0.4 : 0.95), 4 * at.s);
}

export function drawPodHint(g: Ctx2D, s: Studio, { i, u }: Snap): void {
  const hint = hintOf(s);
  const { at, ctx } = s;
  const mark = at.marks[i];
  if (!hint || !mark) return;
  // The hand stays on the screen, however short that is.
  const [x, y] = [Math.min(mark.x + 1.6 * at.R, at.W - 46), Math.min(mark.y + 1.1 * at.R, at.H - 60)];
  const now = hint === 'presses';
  const hand = ctx.gfx.image(HAND);
  g.globalAlpha = 0.9;
  ring(g, x, y, 14 + 40 * clamp(1 - u, 0, 1), now ? GOLD : hexA(WHITE, 0.85), 4);
  if (hand) g.drawImage(hand, x - 22, y - (now ? 6 : 16), 64, 64);
  g.globalAlpha = 1;
}
