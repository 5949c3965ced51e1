// The dressed hero and the things' icons, put together from the frames' small copies.

import type { Ctx2D, Frame } from '../../../kit/contract';
import { oval } from '../../../kit/pen';
import { warm } from '../../../kit/sheets';
import { drawStamp, repaint, stamp } from '../../common/stamps';
import type { Item } from '../catalogue';
import { wornIn } from '../judging';
import type { Snap } from '../snapshot';
import { FAM, GOLD } from '../tables';
import { frameKey } from './dye';
import type { Pose, Scene } from './scene';
import { placed, star5 } from './signs';

/** Effects lie behind the body, everything else in front of it. */
const BODY_Z = 1.5;
const depth = ({ k }: Item) => k.z || 3;

const bodyFrame = ({ body }: Scene, p: number): Frame =>
  body.frames[(body.anims?.[`pose${p + 1}`] as number[] | undefined)?.[0] ?? p]!;

/** Screen pixels to a pixel of the sheets. */
const scaleOf = (sc: Scene) => sc.s.at.KH / (bodyFrame(sc, 0).h || 475);

/** A thing's frame with its anchor on the origin. */
function layer(g: Ctx2D, sc: Scene, it: Item, index: number): void {
  const { x, y, w, h, ax = 0, ay = 0 } = it.A.frames[index]!;
  const copy = sc.frames.get(frameKey(it, index));
  if (copy) g.drawImage(copy, -ax, -ay);
  else g.drawImage(it.A.img!, x, y, w, h, -ax, -ay, w, h);
}

/** Each pose gets room for every thing of the round, so that dressing never needs a new surface. */
export function makePose(sc: Scene, p: number): void {
  const frames = [bodyFrame(sc, p), ...sc.things.map((it) => it.A.frames[it.k.poses[p]!]!)];
  const most = (reach: (frame: Frame) => number) => Math.ceil(scaleOf(sc) * Math.max(...frames.map(reach)));
  const [left, top] = [most(({ ax = 0 }) => ax), most(({ ay = 0 }) => ay)];
  const [right, bottom] = [most(({ w, ax = 0 }) => w - ax), most(({ h, ay = 0 }) => h - ay)];
  const surface = stamp(sc.sheets, `pose${p}`, left + right, top + bottom, sc.s.ctx.dpr);
  sc.poses[p] = { ...surface, x: -left, y: -top, shows: null };
  kitPose(sc, p);
}

/** The hero in this pose and in what is worn now; painted anew only after a change. */
export function kitPose(sc: Scene, p: number): Pose | undefined {
  const pose = sc.poses[p];
  if (!pose || pose.shows === sc.s.eq) return pose;
  pose.shows = sc.s.eq;
  const worn = wornIn(sc.s.eq).sort((a, b) => depth(a) - depth(b));
  const { x, y, w, h, ax = 0, ay = 0 } = bodyFrame(sc, p);
  repaint(pose, (g) => {
    g.translate(-pose.x, -pose.y);
    g.scale(scaleOf(sc), scaleOf(sc));
    for (const it of worn) if (depth(it) < BODY_Z) layer(g, sc, it, it.k.poses[p]!);
    g.drawImage(sc.body.img!, x, y, w, h, -ax, -ay, w, h);
    for (const it of worn) if (depth(it) >= BODY_Z) layer(g, sc, it, it.k.poses[p]!);
  });
  return pose;
}

export function drawShur(g: Ctx2D, sc: Scene, hero: Snap, clock: number): void {
  const { at, eq, ctx } = sc.s;
  const { x, sc: size } = hero;
  const y = hero.y + hero.jy;
  const pose = kitPose(sc, hero.pi);
  if (!pose) return;
  oval(g, x, hero.y, 0.95 * at.R * size, 0.18 * at.R * size, 'rgba(10,2,16,.45)');
  if (eq.fx?.loud) {
    const strength = 0.16 + 0.07 * Math.sin(3 * clock);
    ctx.gfx.glow(g, x, y - 0.55 * at.KH * size, 0.6 * at.KH * size, FAM[eq.fx.fam][0], strength);
  }
  g.save();
  g.translate(x, y);
  g.rotate(hero.rot);
  g.scale(size * hero.sx * (hero.mir ? -1 : 1), size * hero.sy);
  g.drawImage(pose.c, pose.x, pose.y, pose.w, pose.h);
  g.restore();
}

export function makeIcon(sc: Scene, it: Item): void {
  const { cw } = sc.s.at;
  const { w, h } = it.A.frames[it.k.icon]!;
  const icon = stamp(sc.sheets, `icon ${it.id}`, cw, cw, sc.s.ctx.dpr, (g) => {
    placed(g, cw / 2, cw / 2, (0.9 * cw) / Math.max(w, h), () => layer(g, sc, it, it.k.icon));
    if (it.goldV) star5(g, cw - 14, 14, 7, GOLD);
  });
  // The rail shows them all at once: painted only then, they would hold up the intro.
  warm(icon.c);
  sc.icons.set(it, icon);
}

/** `size` 1 fills a cell. */
export function drawIcon(g: Ctx2D, sc: Scene, it: Item, x: number, y: number, size = 1, alpha = 1): void {
  const icon = sc.icons.get(it);
  if (icon) drawStamp(g, icon, x, y, size, alpha);
}
