// The gold frame round the finished painting, the venue's plaque, and the stamp of its rank.
import type { Ctx2D, Gfx, Rect } from '../../../kit/contract';
import { disc, ring, star, stroke } from '../../../kit/pen';
import { animOf } from '../../common/dance';
import { type Mural, stampPlace } from '../mural';
import { blend, plate, WHITE } from './brush';

const SHEET = 'gr-frame-gold';
/** Width of the moulding on the screen. */
const BAND = 12;
const GILT = ['#fff0b0', '#f2b53a', '#b97a14'];

/** From its eight pieces; false without their sheet. */
function frameKit(g: Ctx2D, gfx: Gfx, { x, y, w, h }: Rect): boolean {
  const sheet = gfx.atlas(SHEET);
  if (!sheet) return false;
  const k = BAND / (sheet.band ?? 42);
  const piece = (name: string, across: number, down: number, wide = 0, high = 0) => {
    const index = animOf(gfx, SHEET, name)?.[0] ?? -1;
    const f = sheet.frames[index];
    const stretch = (to: number, from: number) => (to ? (to - 60 * k) / from : k);
    if (f)
      gfx.sprite(g, SHEET, index, x + across * w, y + down * h, { sx: stretch(wide, f.w), sy: stretch(high, f.h) });
  };
  piece('top', 0.5, 0, w);
  piece('bottom', 0.5, 1, w);
  piece('left', 0, 0.5, 0, h);
  piece('right', 1, 0.5, 0, h);
  piece('tl', 0, 0);
  piece('tr', 1, 0);
  piece('bl', 0, 1);
  piece('br', 1, 1);
  return true;
}

function ownFrame(g: Ctx2D, { x, y, w, h }: Rect): void {
  g.beginPath();
  g.rect(x, y, w, h);
  stroke(g, 'rgba(0,0,0,.45)', 12);
  g.strokeStyle = blend(g, x, y, x + w, y + h, ...GILT, ...GILT);
  g.lineWidth = 8;
  g.stroke();
  g.beginPath();
  g.rect(x + 6, y + 6, w - 12, h - 12);
  stroke(g, GILT[0]!, 1.5);
  for (const atX of [x, x + w]) for (const atY of [y, y + h]) star(g, atX, atY, 10, 5, 0.4, GILT[0]!);
}

function plaque(g: Ctx2D, { ctx: { gfx, fonts }, L }: Mural, x: number, y: number, text: string): void {
  g.font = `800 14px ${fonts.body}`;
  const w = Math.min(L.W - 70, g.measureText(text).width + 30);
  gfx.rrect(g, x - w / 2 - 2, y - 9, w + 4, 22, 7);
  plate(g, 'rgba(0,0,0,.45)');
  gfx.rrect(g, x - w / 2, y - 11, w, 22, 6);
  plate(g, blend(g, 0, y - 11, 0, y + 11, ...GILT));
  gfx.text(g, text, x, y + 1, { size: 14, font: 'body', color: '#3a2204' });
}

/** The stamp comes down from more than twice its size. */
function drawRank(g: Ctx2D, m: Mural, t: number): void {
  const { gfx, juice } = m.ctx;
  const { gold } = m.set.PAL;
  const k = Math.min(1, (t - m.stampT) / 0.28);
  const size = 2.2 - 1.2 * juice.ease.outCubic!(k);
  g.save();
  g.globalAlpha = k;
  g.translate(...stampPlace(m));
  g.rotate(-0.2);
  g.scale(size, size);
  disc(g, 0, 0, 34, 'rgba(18,5,28,.92)');
  ring(g, 0, 0, 34, gold, 4);
  gfx.text(g, m.rank, 0, 7, { size: 50, color: m.rank === 'S' ? gold : WHITE, stroke: '#12051c', strokeW: 5 });
  g.restore();
}

export function drawFinal(g: Ctx2D, m: Mural, t: number): void {
  const { ctx, set, L } = m;
  if (m.frameT < 0) return;
  const k = Math.min(1, (t - m.frameT) / 0.5);
  const size = 1.06 - 0.06 * ctx.juice.ease.outBack!(k);
  const around = (by: number) => ({ x: -L.MW / 2 - by, y: -L.MH / 2 - by, w: L.MW + 2 * by, h: L.MH + 2 * by });
  g.save();
  g.globalAlpha = k;
  g.translate(L.MX0 + L.MW / 2, L.MY0 + L.MH / 2);
  g.scale(size, size);
  if (!frameKit(g, ctx.gfx, around(6))) ownFrame(g, around(4));
  else if (set.VNAME) plaque(g, m, 0, L.MH / 2 + 6, set.VNAME);
  g.restore();
  if (m.stampT >= 0) drawRank(g, m, t);
}
