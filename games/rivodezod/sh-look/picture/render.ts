// One frame, from the back to the front.
import type { Ctx2D } from '../../../kit/contract';
import { type Snap, snapOf } from '../snapshot';
import type { Studio } from '../studio';
import { drawLasers, drawSheen, drawSnow, drawSparkles, drawVenue } from './hall';
import { drawJury } from './jury';
import { drawGo, drawPed } from './pedestal';
import { drawCarried, drawGhostCells, drawRail, drawSlot } from './rail';
import { drawReasons } from './reasons';
import { drawPodHint, drawRunway } from './runway';
import type { Scene } from './scene';
import { drawShur } from './wardrobe';

/** Where the record stood on the runway at this second. */
function drawGhostMark(g: Ctx2D, { ctx: { ghost }, at }: Studio): void {
  const place = ghost.on && ghost.at()?.p && ghost.lerp();
  if (place) ghost.mark(g, place.x * at.W, place.y * at.H, 18 * at.s);
}

export function render(g: Ctx2D, sc: Scene): void {
  // Nothing is drawn until the rail is ready: all appear together, and not in the frame that lays out the intro.
  if (!sc.rail) return;
  const { s } = sc;
  const building = s.phase === 'build';
  const juryBehind = s.JUR && !building;
  const now = snapOf(s);
  const breath = building ? 0.012 * Math.sin(2.2 * s.bobT) : 0;
  now.sx *= 1 - breath;
  now.sy *= 1 + breath;

  drawSheen(g, s);
  if (s.pod) drawRunway(g, s.at, now, s.pod.ph === 'pose');
  drawVenue(g, sc);
  if (s.round.arena === 'a2') drawLasers(g, s);
  if (juryBehind) drawJury(g, s);
  drawShur(g, sc, now, s.bobT);
  drawPodHint(g, s, now);
  drawSlot(g, s);
  if (s.FX2) drawSparkles(g, s);
  if (s.round.arena === 'a3') drawSnow(g, s);
  if (building) {
    drawPed(g, sc);
    drawGo(g, s);
  }
  if (!juryBehind) drawJury(g, s);
  drawRail(g, sc);
  if (building) drawGhostCells(g, s);
  else drawGhostMark(g, s);
  if (s.fin) drawReasons(g, sc);
  drawCarried(g, sc);
}

export function drawReplay(g: Ctx2D, sc: Scene, snap: Snap, progress: number): void {
  const { s } = sc;
  // On the way to a mark the hero has the first picture, and another once the pose is struck.
  if (snap.ph) drawRunway(g, s.at, snap, snap.pi > 0);
  if (s.JUR) drawJury(g, s);
  drawShur(g, sc, snap, 4 * progress);
  if (!s.JUR) drawJury(g, s);
}
