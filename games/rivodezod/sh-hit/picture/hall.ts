// The audience in front of the highway, and the star friend's poster by the stage.
import { rng } from '../../../../shared/rng';
import type { Ctx2D, Drawable } from '../../../kit/contract';
import { dot, line, star, stroke } from '../../../kit/pen';
import { free, type Sheets, takePicture } from '../../../kit/sheets';
import { drawFrontRow, drawPortrait } from '../../common/audience';
import { drawStamp, hexA, repaint, type Stamp, stampSoon } from '../../common/stamps';
import { WHITE } from '../dress';
import type { Show } from '../show';
import { glow, type Scene } from './scene';
import type { View } from './view';

const HEADS = 10;

/** The back row: dark shapes with a lit rim, some holding up a phone. */
export function crowdRow({ GM, ctx, dress }: Show, sheets: Sheets): Stamp {
  const [w, h] = [GM.W + 60, 0.1 * GM.H];
  // This row reaches down behind the front row: a note that nobody hit must not show between the two.
  const deep = 1.7 * h;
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
      ctx.gfx.rrect(g, x - 1.9 * r, head + 0.75 * r, 3.8 * r, deep, 1.1 * r);
      dot(g, x, head, r);
      g.fill();
      if (Math.floor(7 * x) % 3) continue;
      g.beginPath();
      g.ellipse(x + 1.45 * r, head - 0.05 * r, 0.22 * r, 0.9 * r, 0.35, 0, 2 * Math.PI);
      g.fill();
    }
  };
  return stampSoon(sheets, 'row', w, deep, Math.min(1.5, ctx.dpr), (g) => {
    paintAll(g, dress.GOLD ? 'rgba(255,204,77,.6)' : 'rgba(255,70,170,.6)', 2.2);
    paintAll(g, '#160722', 0);
  });
}

/** The floor on both sides of the highway: rows of people, smaller towards the stage, with lights in their hands. */
export function paintStalls(g: Ctx2D, { GM, dress }: Show): void {
  const chance = rng(7);
  // The stage in the backdrop's picture ends here.
  const first = 0.835 * GM.bgH - GM.shift;
  for (let y = first; y < GM.hitY; ) {
    const r = (13 * (y - GM.yv)) / (GM.hitY - GM.yv);
    for (let x = chance() * r; x < GM.W + r; x += r * chance.range(2.7, 3.5)) {
      const head = y + r * chance.range(-0.3, 0.3);
      const color = dress.GOLD ? dress.P.gold : dress.LANE[x < GM.cx ? 0 : 2]!;
      if (chance() > dress.venue.crowd + 0.15) continue;
      for (const [tone, lift] of [
        [hexA(color, 0.5), 0.16 * r],
        ['#1d0a2e', 0],
      ] as const) {
        g.fillStyle = tone;
        g.beginPath();
        g.ellipse(x, head + 2.5 * r - lift, 1.75 * r, 1.7 * r, 0, 0, 2 * Math.PI);
        dot(g, x, head - lift, r);
        g.fill();
      }
      if (chance() > 0.4) continue;
      const stick = chance.pick(dress.LANE);
      const ends = [
        [x + 1.2 * r, head + 0.2 * r],
        [x + r * chance.range(0.9, 1.9), head - 1.3 * r],
      ] as const;
      g.lineCap = 'round';
      line(g, hexA(stick, 0.2), 0.9 * r, ...ends);
      line(g, hexA(stick, 0.85), 0.28 * r, ...ends);
    }
    y += 2.3 * r;
  }
}

/** How the rows move with the beat, and how far a small hall sits lower. */
function swayOf({ GM, dress }: Show, V: View) {
  const lowering = (1 - Math.min(1, dress.venue.crowd)) * 0.07 * GM.H;
  const bounce = V.kick * (2 + V.L) * V.mot;
  return { bounce, lowering, sway: 10 * Math.sin((V.bt * Math.PI) / 2) * V.mot, top: 0.834 * GM.H + lowering };
}

/** A great hall has a further row. It stands level with the receptors, so it is drawn before the highway. */
export function drawFarRows(g: Ctx2D, { s, C }: Scene, V: View): void {
  if (s.dress.venue.crowd <= 1) return;
  const { c, w, h } = C.rowB;
  const { bounce, sway, top } = swayOf(s, V);
  g.globalAlpha = 0.75;
  g.drawImage(c, -50 - 0.4 * sway, top - 0.055 * s.GM.H - 0.4 * bounce, w, h);
  g.globalAlpha = 1;
}

export function drawCrowd(g: Ctx2D, { s, C }: Scene, V: View): void {
  const { c, w, h } = C.rowB;
  const { bounce, lowering, sway, top } = swayOf(s, V);
  g.drawImage(c, -30 + 0.5 * sway, top - 0.6 * bounce, w, h);
  drawFrontRow(g, s.ctx, V.bt, -0.3 * sway, 0.6 * lowering - bounce);
}

// ── The friend's poster ─────────────────────────────────────────────────────

const CARD = { w: 64, h: 74, margin: 4 };

function paintPoster(g: Ctx2D, sheets: Sheets, { dress }: Show, name: string, photo: Drawable | null): void {
  const { gfx } = sheets.ctx;
  const { gold, fuchsia } = dress.P;
  const x = CARD.w / 2;
  g.translate(CARD.margin, CARD.margin);
  gfx.rrect(g, 0, 0, CARD.w, CARD.h, 8);
  g.fillStyle = '#1b0a26';
  g.fill();
  stroke(g, dress.GOLD ? gold : fuchsia, 2.5);
  if (photo) drawPortrait(g, photo, x, 23, 17);
  else gfx.text(g, name[0]!, x, 24, { size: 24, color: gold });
  const size = name.length <= 6 ? 13 : name.length <= 8 ? 11 : 9;
  const room = CARD.w - 7;
  // A name too long for the card takes two lines, and what is still too wide is set smaller.
  const lines = gfx.textWidth(name, size) > room ? name.replace(/ (?=\S+$)/, '\n').split('\n') : [name];
  for (const [i, words] of lines.entries()) {
    const fitted = Math.min(size, (size * room) / gfx.textWidth(words, size));
    gfx.text(g, words, x, lines.length > 1 ? 46.5 + 9.5 * i : 52, { size: fitted, color: WHITE });
  }
  star(g, x, 66, 4.5, 5, 0.45, gold);
}

/** It shows the friend's initial until the photo has come. */
export function posterOf(s: Show, sheets: Sheets): Stamp | null {
  const { friend } = s.set;
  if (!friend?.CAPN) return null;
  const { w, h, margin } = CARD;
  const poster = stampSoon(sheets, 'poster', w + 2 * margin, h + 2 * margin, 2, (g) =>
    paintPoster(g, sheets, s, friend.CAPN, null),
  );
  const path = friend.photo;
  if (!path) return poster;
  // Only after the poster's first painting, which shows the friend's initial: it might otherwise cover the photo.
  void sheets.queue
    .then(() => takePicture(sheets, path))
    .then((photo) => {
      if (photo && !sheets.gone) repaint(poster, (g) => paintPoster(g, sheets, s, friend.CAPN, photo));
      free(photo);
    });
  return poster;
}

export function drawPoster(g: Ctx2D, { s, poster }: Scene, V: View): void {
  if (!poster) return;
  const x = s.GM.W - 70 + CARD.w / 2;
  const top = s.GM.posterY;
  glow(g, s, x, top + 22, 26, s.dress.P.gold, 0.25 + 0.2 * V.kick);
  drawStamp(g, poster, x, top + CARD.h / 2, 1, 0.92);
}
