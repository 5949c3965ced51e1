// The rail with its twelve cells, and a thing on its way from there: held, dragged or flying.
import { clamp } from '../../../../shared/values';
import type { Ctx2D, Point } from '../../../kit/contract';
import { disc, line, oval, ring, stroke } from '../../../kit/pen';
import { hexA, stamp } from '../../common/stamps';
import { type Item, onTheme } from '../catalogue';
import { anchor, type Cell, lifted, PEDESTAL, pedOn, type Studio, worn } from '../studio';
import { FAM, FUCHSIA, GOLD, WHITE } from '../tables';
import type { Scene } from './scene';
import { around, boltIcon, DARK, famDot, heart, lineIcon, MINT, panel, star5, themeIcon, tick } from './signs';
import { drawIcon } from './wardrobe';

const PINK = FAM.hot[1];

/** A thing is pale in its cell, or on the pedestal, while it is worn or dragged. */
export const alphaOf = (s: Studio, it: Item): number =>
  s.drag?.moved && s.drag.it === it ? 0.2 : worn(s, it) ? 0.5 : 1;

export const popped = ({ ctx }: Studio, pop: number): number => ctx.juice.ease.outBack!(clamp(pop, 0, 1));

function drawTags(g: Ctx2D, { at, theme, theme2 }: Studio, it: Item, { x, y }: Point): void {
  const { s, cw } = at;
  if (onTheme(it, theme, theme2)) {
    disc(g, x + 12 * s, y + 12 * s, 9 * s, DARK);
    stroke(g, hexA(GOLD, 0.8), 1.2);
    themeIcon(g, it.th.has(theme) ? theme : theme2!, x + 12 * s, y + 12 * s, 6 * s, GOLD);
  }
  // A white thing may lie under the white sign.
  disc(g, x + 11 * s, y + cw - 11 * s, 8 * s, hexA(DARK, 0.8));
  lineIcon(g, it.line, x + 11 * s, y + cw - 11 * s, 6 * s, hexA(WHITE, 0.7));
  famDot(g, it.fam, x + cw - 11 * s, y + cw - 11 * s, 5.5 * s);
}

function drawCell(g: Ctx2D, sc: Scene, { it, pop }: Cell, corner: Point): void {
  const { at, ctx, OWN, TAGS } = sc.s;
  const { s, cw } = at;
  const [x, y] = [corner.x + cw / 2, corner.y + cw / 2];
  const on = !!it && worn(sc.s, it);
  panel(g, ctx.gfx, around(x, y, cw), 14 * s, on ? hexA(MINT, 0.18) : hexA(WHITE, it ? 0.06 : 0.03));
  if (!it) return;
  stroke(g, on ? hexA(MINT, 0.7) : hexA(PINK, 0.22), on ? 2.5 : 1.5);
  if (pop <= 0.02) {
    line(g, hexA(WHITE, 0.18), 3, [x - 9, y], [x + 9, y], [x, y], [x, y - 9], [x, y + 9]);
    return;
  }
  drawIcon(g, sc, it, x, y, popped(sc.s, pop), alphaOf(sc.s, it));
  if (OWN.has(it.kind)) {
    ctx.gfx.rrect(g, corner.x + 1.5, corner.y + 1.5, cw - 3, cw - 3, 13 * s);
    stroke(g, GOLD, 2.5);
    heart(g, x, corner.y + 9 * s, 5 * s, GOLD);
  }
  if (TAGS) drawTags(g, sc.s, it, corner);
  if (on) tick(g, corner.x + cw - 12 * s, corner.y + 12 * s, 9 * s);
}

/** How far the rail's surface reaches beyond its panel, and a cell's outline beyond its square, in px. */
const MARGIN = 4;
const RIM = 2;

/** Paints the cells whose look has changed since they were last painted. */
function refreshCells(sc: Scene): void {
  const { s, rail } = sc;
  const { cells, cw, railTop } = s.at;
  cells.forEach((corner, i) => {
    const cell = s.cellSt[i]!;
    const { it, pop } = cell;
    const shows = pop + (it && worn(s, it) ? 10 : 0) + (s.drag?.moved && s.drag.it === it ? 100 : 0);
    if (!rail || rail.shows[i] === shows) return;
    rail.shows[i] = shows;
    const g = rail.c.getContext('2d')!;
    g.save();
    g.scale(rail.c.width / rail.w, rail.c.height / rail.h);
    g.translate(0, MARGIN - railTop);
    panel(g, s.ctx.gfx, around(corner.x + cw / 2, corner.y + cw / 2, cw + 2 * RIM), 2 * RIM, DARK);
    drawCell(g, sc, cell, corner);
    g.restore();
  });
}

export function railCanvas(sc: Scene): void {
  const { at, ctx } = sc.s;
  const surface = stamp(sc.sheets, 'rail', at.W, at.railH + 2 * MARGIN, ctx.dpr, (g) => {
    panel(g, ctx.gfx, { x: 8, y: MARGIN, w: at.W - 16, h: at.railH }, 18 * at.s, DARK);
    stroke(g, hexA(PINK, 0.4), 2);
  });
  sc.rail = { ...surface, shows: [] };
  refreshCells(sc);
}

export function drawRail(g: Ctx2D, sc: Scene): void {
  const { rail } = sc;
  const { at, st } = sc.s;
  if (!rail || st.railOff >= at.railH + 30) return;
  refreshCells(sc);
  g.drawImage(rail.c, 0, at.railTop - MARGIN + st.railOff, rail.w, rail.h);
}

/** Outlines what the record wore at this second. */
export function drawGhostCells(g: Ctx2D, studio: Studio): void {
  const { ghost, gfx } = studio.ctx;
  const { s, cw, cells, ped } = studio.at;
  const mask = ghost.on && ghost.at()?.e;
  if (!mask) return;
  ghost.draw(g, (_, color) => {
    g.setLineDash([6 * s, 5 * s]);
    cells.forEach(({ x, y }, i) => {
      if (!(mask & (1 << i))) return;
      gfx.rrect(g, x - 3, y - 3, cw + 6, cw + 6, 15 * s);
      stroke(g, color, 3);
    });
    if (mask & (1 << PEDESTAL) && pedOn(studio) > 0.5) ring(g, ped.x, ped.y, 1.4 * ped.r, color, 3);
    g.setLineDash([]);
  });
}

/** Where the dragged thing will be worn. */
export function drawSlot(g: Ctx2D, studio: Studio): void {
  const { drag, bobT, ctx } = studio;
  if (!drag?.moved) return;
  const { s, R } = studio.at;
  const { x, y } = anchor(studio, drag.it.slot);
  const r = R * (0.42 + 0.05 * Math.sin(10 * bobT));
  ctx.gfx.glow(g, x, y, 0.9 * R, FAM[drag.it.fam][0], 0.35);
  g.save();
  g.setLineDash([8 * s, 6 * s]);
  g.lineDashOffset = -40 * bobT;
  oval(g, x, y, 1.5 * r, r, null);
  stroke(g, WHITE, 3 * s);
  g.restore();
}

function drawTagCard(g: Ctx2D, { at, ctx, M, theme, theme2 }: Studio, it: Item, finger: Point): void {
  const { s, W } = at;
  const y = finger.y - 72 * s;
  const signs = M.themes
    .filter((one) => it.th.has(one))
    .map((one) => (x: number) => themeIcon(g, one, x, y, 10 * s, one === theme || one === theme2 ? GOLD : WHITE));
  if (!signs.length) signs.push((x) => ring(g, x, y, 8 * s, hexA(WHITE, 0.4), 2));
  signs.push((x) => lineIcon(g, it.line, x, y, 9 * s, WHITE));
  signs.push((x) => famDot(g, it.fam, x, y, 9 * s));
  if (it.loud) signs.push((x) => boltIcon(g, x, y, 10 * s, FUCHSIA));
  if (it.rare) signs.push((x) => star5(g, x, y, 11 * s, GOLD));
  const w = (30 * signs.length + 14) * s;
  const card = around(clamp(finger.x, 8 + w / 2, W - 8 - w / 2), y, w, 40 * s);
  panel(g, ctx.gfx, card, 12 * s, hexA(DARK, 0.94));
  stroke(g, GOLD, 2);
  for (const [i, sign] of signs.entries()) sign(card.x + (22 + 30 * i) * s);
}

export function drawCarried(g: Ctx2D, sc: Scene): void {
  const { flyers, drag, at, ctx } = sc.s;
  for (const { it, from, to, k, sc: size } of flyers) {
    const e = ctx.juice.ease.outQuad!(k);
    drawIcon(g, sc, it, from.x + (to.x - from.x) * e, from.y + (to.y - from.y) * e, size * (1 - 0.35 * e));
  }
  if (drag?.card) drawTagCard(g, sc.s, drag.it, drag);
  if (!drag?.moved) return;
  const { x, y } = lifted(sc.s, drag);
  oval(g, x, y + 0.5 * at.cw, 0.4 * at.cw, 0.1 * at.cw, 'rgba(0,0,0,.35)');
  ctx.gfx.glow(g, x, y, 0.75 * at.cw, WHITE, 0.35);
  drawIcon(g, sc, drag.it, x, y, 1.24);
}
