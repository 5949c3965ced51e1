// The legend's card: big in the intro, then small in the corner.
import type { Ctx2D } from '../../kit/contract';
import { disc, INK, ring } from '../../kit/pen';
import { bakeSharp, type Chore, drawSharp } from '../common/stamps';
import { LEGENDS } from './catalogue';
import { GOLD, WHITE } from './colors';
import { TOP } from './filming';
import { COLLECTED } from './finish';
import { plate, shine } from './shapes';
import type { Studio } from './studio';

const BIG = 130;
const SMALL = 46;
/** Its centre comes no higher: there stand the intro's medals. */
const HIGHEST = 192;
/** A card wider than this shows the name and the caption. */
const DETAILED = 80;
/** The two cards as they are painted: the picture's size, and the card's width and centre in it. */
const CARDS = {
  cardBig: { w: 200, h: 260, card: BIG, cx: 100, cy: 92 },
  cardSmall: { w: 56, h: 70, card: SMALL, cx: 28, cy: 35 },
};
type CardName = keyof typeof CARDS;

/** Under the big card: the match, the collection of six goals, and the child's best at this one. */
function drawCaption(g: Ctx2D, { f: { ctx, round, set, attack } }: Studio, cx: number, foot: number): void {
  const { year, teams } = attack.goal;
  const best = round.legends?.best ?? {};
  ctx.gfx.text(g, `${year} · ${teams.join('–')}`, cx, foot + 18, { size: 16, stroke: INK });
  for (let n = 1; n <= LEGENDS.length; n++) {
    const x = cx + 18 * (n - 3.5);
    const open = round.legends?.open.includes(n) ? WHITE : 'rgba(255,255,255,.22)';
    disc(g, x, foot + 42, 5, (best[n] ?? 0) >= COLLECTED ? GOLD : open);
    if (n === set.n) ring(g, x, foot + 42, 8.5, GOLD, 2);
  }
  if (best[set.n]) ctx.gfx.text(g, `★ ${best[set.n]}%`, cx, foot + 64, { size: 14, color: GOLD, stroke: INK });
}

function drawCard(g: Ctx2D, studio: Studio, cx: number, cy: number, w: number): void {
  const { ctx, attack } = studio.f;
  const { name, num, kit, tc, side } = attack.goal;
  const { photo } = studio.sheets.kept;
  const big = w > DETAILED;
  const [h, r, inset] = [1.3 * w, 0.12 * w, 0.06 * w];
  const [x, y] = [cx - w / 2, cy - h / 2];
  plate(g, ctx, INK, x - 3, y - 3, w + 6, h + 6, r + 3);
  plate(g, ctx, '#cfd8e6', x, y, w, h, r);
  plate(g, ctx, kit[0], x + inset, y + inset, 0.88 * w, 0.72 * h, 0.7 * r);
  if (photo) {
    g.save();
    g.clip();
    g.drawImage(photo, 38, 8, 124, 136.4, x + inset, y + inset, 0.88 * w, 0.968 * w);
    g.restore();
  }
  const ground = kit[1] ?? tc[side][1] ?? kit[0];
  plate(g, ctx, ground, x + inset, y + 0.78 * h, 0.88 * w, 0.17 * h, r / 2);
  const size = big ? (name.length > 6 ? 0.12 : 0.15) : 0.24;
  ctx.gfx.text(g, big ? name : num, cx, y + 0.865 * h, { size: size * w, color: ground === WHITE ? INK : WHITE });
  if (!big) return;
  disc(g, x + 0.86 * w, y + 0.14 * w, 0.13 * w, GOLD, 2);
  ctx.gfx.text(g, num, x + 0.86 * w, y + 0.14 * w, { size: 0.13 * w, color: INK });
  drawCaption(g, studio, cx, y + h);
}

export const cardChores = (studio: Studio): Chore[] =>
  Object.entries(CARDS).map(
    ([name, { w, h, card, cx, cy }]) =>
      () =>
        bakeSharp(studio.sheets, name, w, h, (g) => drawCard(g, studio, cx, cy, card)),
  );

const copyCard = (g: Ctx2D, { sheets }: Studio, name: CardName, x: number, y: number, size = 1): void =>
  drawSharp(g, sheets, name, x, y, size);

/** With its top left corner at (x, y). */
export const drawSmallCard = (g: Ctx2D, studio: Studio, x: number, y: number): void =>
  copyCard(g, studio, 'cardSmall', x, y);

function drawCaptain(g: Ctx2D, { f: { ctx, set }, sheets }: Studio, x: number, y: number): void {
  const { captain } = sheets.kept;
  if (!captain) return;
  disc(g, x, y, 26, INK);
  disc(g, x, y, 23, INK);
  g.save();
  g.clip();
  g.drawImage(captain, x - 23, y - 23, 46, 46);
  g.restore();
  ring(g, x, y, 24, GOLD, 2.5);
  if (set.cap?.num) ctx.gfx.text(g, set.cap.num, x + 20, y + 18, { size: 13, color: GOLD, stroke: INK });
}

export function placeCard(g: Ctx2D, studio: Studio): void {
  const { ctx, L, phase, cardK } = studio.f;
  const k = ctx.juice.ease.inOutQuad!(cardK);
  const [x0, y0] = [L.W / 2, Math.max(0.42 * L.stripTop, HIGHEST)];
  const [x, y] = [x0 + (L.W - 36 - x0) * k, y0 + (TOP + 34 - y0) * k];
  if (phase === 'pre') drawCaptain(g, studio, x0 + 92, y0 + 64);
  const w = BIG + (SMALL - BIG) * k;
  const name = w > DETAILED ? 'cardBig' : 'cardSmall';
  const { card, cx, cy } = CARDS[name];
  const size = w / card;
  if (w > DETAILED) shine(g, ctx, x, y, 1.1 * w, GOLD, 0.35);
  copyCard(g, studio, name, x - cx * size, y - cy * size, size);
}
