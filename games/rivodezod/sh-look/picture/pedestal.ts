// The left edge of the dressing room: the pedestal with the rare thing, and the button that leads to the podium.
import type { Ctx2D } from '../../../kit/contract';
import { disc, line, oval, stroke } from '../../../kit/pen';
import { nameLines } from '../../common/audience';
import { drawStamp, hexA, stamp } from '../../common/stamps';
import { canGo, pedOn, type Studio, worn } from '../studio';
import { FUCHSIA, GOLD, WHITE } from '../tables';
import { beam } from './hall';
import { alphaOf, popped } from './rail';
import type { Scene } from './scene';
import { around, DARK, panel, placed, star5 } from './signs';
import { drawIcon } from './wardrobe';

export function makeStylist(sc: Scene): void {
  const { at, ctx, CAP } = sc.s;
  if (!CAP) return;
  const { s } = at;
  const lines = nameLines(CAP);
  const size = Math.round(11 * s);
  const wide = Math.max(...lines.map((text) => ctx.gfx.textWidth(text, size)));
  const [w, h] = [wide + 22 * s, (5 + 13 * lines.length) * s];
  // Its middle, with room for the outline.
  const [x, y] = [w / 2 + 2, h / 2 + 2];
  sc.stylist = stamp(sc.sheets, 'stylist', 2 * x, 2 * y, ctx.dpr, (g) => {
    panel(g, ctx.gfx, around(x, y, w, h), 9 * s, DARK);
    stroke(g, GOLD, 1.5);
    star5(g, x - w / 2 + 9 * s, y, 5 * s, GOLD);
    lines.forEach((text, i) => {
      ctx.gfx.text(g, text, x + 5 * s, y + 13 * s * (i - (lines.length - 1) / 2), { size });
    });
  });
}

export function drawPed(g: Ctx2D, sc: Scene): void {
  const { at, bobT, ctx, rail } = sc.s;
  const { x, y, r } = at.ped;
  const on = pedOn(sc.s);
  beam(g, 0.1 + 0.18 * on, { x, y: y - 3.2 * r, w: 12 }, { x, y: y + 0.9 * r, w: 2.4 * r });
  oval(g, x, y + 1.08 * r, 1.15 * r, 0.3 * r, '#9a6410');
  oval(g, x, y + 0.95 * r, 1.15 * r, 0.3 * r, '#2e1142');
  stroke(g, GOLD, 2);
  if (on < 0.02) {
    star5(g, x, y, 0.35 * r, hexA(GOLD, 0.35 + 0.25 * Math.sin(4 * bobT)));
    return;
  }
  const k = popped(sc.s, on);
  const float = 3 * at.s * Math.sin(2.4 * bobT);
  ctx.gfx.glow(g, x, y, 2 * r, GOLD, 0.4 * k);
  drawIcon(g, sc, rail.rare, x, y + float, 0.95 * 1.05 * k, alphaOf(sc.s, rail.rare));
  if (!worn(sc.s, rail.rare)) star5(g, x + 0.8 * r, y - 0.8 * r + float, 7 * at.s, WHITE);
  // A long name must not leave the screen.
  if (sc.stylist) drawStamp(g, sc.stylist, Math.max(x, sc.stylist.w / 2), y + 1.55 * r);
}

export function drawGo(g: Ctx2D, s: Studio): void {
  const { at, bobT } = s;
  const { x, y } = at.goB;
  const enabled = canGo(s);
  const hurry = s.t > s.BUILD - 15;
  const pulse = enabled ? 0.04 * Math.sin(5 * bobT) + (hurry ? 0.04 * Math.sin(9 * bobT) : 0) : 0;
  const r = at.goB.r * (1 + pulse) * s.st.sx;
  if (enabled) s.ctx.gfx.glow(g, x, y, 2 * r, FUCHSIA, hurry ? 0.55 : 0.35);
  placed(g, x, y, r, () => {
    g.globalAlpha = enabled ? 1 : 0.4;
    disc(g, 0, 0, 1, '#e5197f');
    stroke(g, '#ffd0ea', 3 / r);
    oval(g, 0, -0.12, 0.86, 0.76, '#ff4aa5');
    for (const from of [-0.34, 0.06]) line(g, WHITE, (5 * at.s) / r, [from, -0.32], [from + 0.32, 0], [from, 0.32]);
  });
}
