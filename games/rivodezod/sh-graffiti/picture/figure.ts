// The hero with everything worn, and a can in the colour of the paint.
import { sleep } from '../../../../shared/time';
import type { Ctx2D, Frame, Gfx, Rect, Sheet } from '../../../kit/contract';
import { copyDyed } from '../../../kit/dye';
import { bake, excerpt } from '../../../kit/sheets';
import { animOf } from '../../common/dance';
import { heroColor } from '../mural';
import { dyedSource } from './cans';
import type { Scene } from './scene';

/** How far the can reaches from the right hand, in pixels of the sheet. */
const REACH = 72;
/** The dyed parts are kept at this share of the sheet's size, about as they are shown. */
const KEPT = 0.64;
const CELL = Math.ceil(2 * REACH * KEPT) + 2;

/** The part of a frame that holds the can. */
function canPart({ w, h, pts }: Frame): Rect {
  const [handX = w / 2, handY = h / 2] = pts?.handR ?? [];
  const x = Math.max(0, Math.round(handX - REACH));
  const y = Math.max(0, Math.round(handY - REACH));
  return { x, y, w: Math.min(2 * REACH, w - x), h: Math.min(2 * REACH, h - y) };
}

/** Dyes only that part of every frame, in every colour of the round: no change of paint costs a frame anything. */
export async function dyeHero(sc: Scene, name: string, colors: readonly string[]): Promise<void> {
  const sheet = sc.m.ctx.gfx.atlas(name);
  if (!sheet?.maskImg) return;
  for (const color of new Set(colors)) {
    const key = `${name}|${color}`;
    const row = bake(sc.sheets, key, CELL * sheet.frames.length, CELL);
    for (const [i, f] of sheet.frames.entries()) {
      if (i % 2 === 0) await sleep();
      if (sc.sheets.gone) return;
      const { x, y, w, h } = canPart(f);
      const to = { x: i * CELL, y: 0, w: Math.ceil(w * KEPT), h: Math.ceil(h * KEPT) };
      const [piece, place] = await excerpt(dyedSource(sheet, color), { x: f.x + x, y: f.y + y, w, h });
      if (!sc.sheets.gone) copyDyed(row.getContext('2d')!, piece, place, to);
      piece.drop();
    }
    sc.dyed.set(key, row);
  }
}

/** A pendant or the bracelet at a point of the frame, unless the pose hides it. */
function itemAt(g: Ctx2D, gfx: Gfx, sheet: Sheet, f: Frame, point: string, anim: string): void {
  const [x = 0, y = 0, degrees = 0, visible = 0] = f.pts?.[point] ?? [];
  const index = animOf(gfx, 'sh-items', anim)?.[0];
  if (index === undefined || visible < 0.25) return;
  const scale = (sheet.ppm ?? 178) / (gfx.atlas('sh-items')!.frames[index]!.ppm ?? 560);
  gfx.sprite(g, 'sh-items', index, x - (f.ax ?? 0), y - (f.ay ?? 0), { scale, rot: (degrees * Math.PI) / 180 });
}

export function drawHero(g: Ctx2D, { m, dyed }: Scene): void {
  const { ctx, set, hero, L, HC, shSq } = m;
  const { gfx } = ctx;
  const sheet = gfx.atlas(hero.sheet);
  const f = sheet?.frames[hero.frame];
  if (!sheet || !f) return;
  if (set.GOLD) gfx.glow(g, L.shX, L.shY - 10, 46, set.PAL.gold, 0.35);
  g.save();
  g.translate(L.shX, L.shY + HC.dy);
  g.rotate(HC.rot);
  g.scale(L.shS * shSq.sx * HC.sx, L.shS * shSq.sy);
  gfx.sprite(g, sheet.name, hero.frame, 0, 0);
  const row = dyed.get(`${sheet.name}|${heroColor(m)}`);
  if (row) {
    const { x, y, w, h } = canPart(f);
    g.drawImage(row, hero.frame * CELL, 0, Math.ceil(w * KEPT), Math.ceil(h * KEPT), x - f.ax!, y - f.ay!, w, h);
  }
  for (const { name, k, color } of ctx.look.layers(sheet.name))
    gfx.sprite(g, name, hero.frame, 0, 0, { scale: k, color });
  if (set.PEND) itemAt(g, gfx, sheet, f, 'chest', set.PEND);
  if (set.BRACE) itemAt(g, gfx, sheet, f, 'handL', 'bracelet');
  g.restore();
}
