// The photo that a gold round leaves in the child's portfolio.
import { oval } from '../../../kit/pen';
import { free } from '../../../kit/sheets';
import { newSurface } from '../../../kit/surface';
import type { Final } from '../studio';
import { FAM } from '../tables';
import { beam } from './hall';
import { markPlate } from './jury';
import type { Scene } from './scene';
import { placed, themeIcon } from './signs';
import { kitPose } from './wardrobe';

const [W, H] = [360, 480];
const FLOOR = 0.86 * H;

export function cover(sc: Scene, { ev, pres }: Final): void {
  const { ctx, theme } = sc.s;
  const pose = kitPose(sc, 2);
  if (!pose) return;
  const photo = newSurface(W, H);
  const g = photo.getContext('2d')!;
  const wall = g.createLinearGradient(0, 0, 0, H);
  wall.addColorStop(0, '#3a1f04');
  wall.addColorStop(0.55, '#7a4a0c');
  wall.addColorStop(1, '#1c0d02');
  g.fillStyle = wall;
  g.fillRect(0, 0, W, H);
  for (let i = 0; i < 5; i++) {
    const x = W * (0.1 + 0.2 * i);
    beam(g, 0.16, { x, y: 0, w: 16 }, { x: W / 2 + 0.25 * (x - W / 2), y: FLOOR, w: 140 });
  }
  oval(g, W / 2, FLOOR, 120, 22, 'rgba(0,0,0,.5)');
  const size = Math.min((0.8 * W) / pose.w, (0.78 * H) / pose.h);
  placed(g, W / 2, FLOOR, size, () => g.drawImage(pose.c, pose.x, pose.y, pose.w, pose.h));
  [ev.th, ev.det, pres].forEach((mark, i) => {
    placed(g, W / 2 + 64 * (i - 1), 0.93 * H, 1, () => markPlate(g, ctx.gfx, mark, 52, 40, 26));
  });
  themeIcon(g, theme, 34, 34, 18, FAM.gold[0]);
  // `photo` takes its small copy at once, so the surface can be freed right after the call.
  ctx.photo(photo, { kind: 'cover' }).catch(() => {});
  free(photo);
}
