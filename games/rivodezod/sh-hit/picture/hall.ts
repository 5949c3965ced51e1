// The audience in front of the highway, and the star friend's poster by the stage.
import { rng } from '../../../../shared/rng';
import type { Ctx2D, Drawable } from '../../../kit/contract';
import { star, stroke } from '../../../kit/pen';
import { free, type Sheets, takePicture } from '../../../kit/sheets';
import { drawFrontRow, drawPortrait } from '../../common/audience';
import { drawStamp, repaint, type Stamp, stamp } from '../../common/stamps';
import { WHITE } from '../dress';
import type { Show } from '../show';
import { dot, glow, type Scene } from './scene';
import type { View } from './view';

const HEADS = 10;

/** The back row: dark shapes with a lit rim, some holding up a phone. */
export function crowdRow({ GM, ctx, dress }: Show, sheets: Sheets): Stamp {
  const [w, h] = [GM.W + 60, 0.1 * GM.H];
  const chance = rng(11);
  const people = Array.from({ length: HEADS }, (_, i) => ({
    x: ((i + 0.5 + (chance() - 0.5) * 0.5) * w) / HEADS,
    y: (0.36 + 0.14 * chance()) * h,
    r: chance.range(10, 14),
  }));
  const paintAll = (g: Ctx2D, color: string, lift: number) => {
    g.fillStyle = color;
    for (const { x, y, r } of people) {
      const head = y - lift;
      ctx.gfx.rrect(g, x - 1.9 * r, head + 0.75 * r, 3.8 * r, h, 1.1 * r);
      dot(g, x, head, r);
      g.fill();
      if (Math.floor(7 * x) % 3) continue;
      g.beginPath();
      g.ellipse(x + 1.45 * r, head - 0.05 * r, 0.22 * r, 0.9 * r, 0.35, 0, 2 * Math.PI);
      g.fill();
    }
  };
  return stamp(sheets, 'row', w, h, Math.min(1.5, ctx.dpr), (g) => {
    paintAll(g, dress.GOLD ? 'rgba(255,204,77,.6)' : 'rgba(255,70,170,.6)', 2.2);
    paintAll(g, '#160722', 0);
  });
}

export function drawCrowd(g: Ctx2D, { s, C }: Scene, V: View): void {
  const { c, w, h } = C.rowB;
  const size = s.dress.venue.crowd;
  const bounce = V.kick * (2 + V.L) * V.mot;
  const sway = 10 * Math.sin((V.bt * Math.PI) / 2) * V.mot;
  // A smaller hall sits lower, a greater one has a further row.
  const lowering = (1 - Math.min(1, size)) * 0.7 * h;
  const top = 0.934 * s.GM.H - h + lowering;
  if (size > 1) {
    g.globalAlpha = 0.75;
    g.drawImage(c, -50 - 0.4 * sway, top - 0.55 * h - 0.4 * bounce, w, h);
    g.globalAlpha = 1;
  }
  g.drawImage(c, -30 + 0.5 * sway, top - 0.6 * bounce, w, h);
  drawFrontRow(g, s.ctx, V.bt, -0.3 * sway, 0.6 * lowering - bounce);
}

// ── The friend's poster ─────────────────────────────────────────────────────

const CARD = { w: 64, h: 74, margin: 4 };

function paintPoster(g: Ctx2D, { ctx: { gfx }, dress }: Show, name: string, photo: Drawable | null): void {
  const { gold, fuchsia } = dress.P;
  const x = CARD.w / 2;
  g.translate(CARD.margin, CARD.margin);
  gfx.rrect(g, 0, 0, CARD.w, CARD.h, 8);
  g.fillStyle = '#1b0a26';
  g.fill();
  stroke(g, dress.GOLD ? gold : fuchsia, 2.5);
  if (photo) drawPortrait(g, photo, x, 23, 17);
  else gfx.text(g, name[0], x, 24, { size: 24, color: gold });
  gfx.text(g, name, x, 52, { size: name.length <= 6 ? 13 : name.length <= 8 ? 11 : 9, color: WHITE });
  star(g, x, 66, 4.5, 5, 0.45, gold);
}

/** It shows the friend's initial until the photo has come. */
export function posterOf(s: Show, sheets: Sheets): Stamp | null {
  const { friend } = s.set;
  if (!friend?.CAPN) return null;
  const { w, h, margin } = CARD;
  const poster = stamp(sheets, 'poster', w + 2 * margin, h + 2 * margin, 2, (g) =>
    paintPoster(g, s, friend.CAPN, null),
  );
  if (!friend.photo) return poster;
  void takePicture(sheets, friend.photo).then((photo) => {
    if (photo && !sheets.gone) repaint(poster, (g) => paintPoster(g, s, friend.CAPN, photo));
    free(photo);
  });
  return poster;
}

export function drawPoster(g: Ctx2D, { s, poster }: Scene, V: View): void {
  if (!poster) return;
  const x = s.GM.W - 70 + CARD.w / 2;
  const top = 0.305 * s.GM.H;
  glow(g, s, x, top + 22, 26, s.dress.P.gold, 0.25 + 0.2 * V.kick);
  drawStamp(g, poster, x, top + CARD.h / 2, 1, 0.92);
}
