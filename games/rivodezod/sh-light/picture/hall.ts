// The hall's phone lights and front row, and the poster on the stage's screen.
import { rng } from '../../../../shared/rng';
import type { Ctx2D, Drawable } from '../../../kit/contract';
import { disc, hoop, stroke } from '../../../kit/pen';
import type { Sheets } from '../../../kit/sheets';
import { drawFrontRow, drawPortrait } from '../../common/audience';
import { asLight, drawStamp, hexA, type Stamp, stampSoon } from '../../common/stamps';
import { COL_L, WHITE } from '../dress';
import type { Show } from '../show';
import { blot, glyph, type Scene } from './scene';
import type { View } from './view';

/** Phones held up at each show level in a hall of middle size. */
const PHONES = [5, 11, 18, 26];

/** Where the hall begins, as a share of the stage's picture. */
const HALL_TOP = 0.75;

/** Rows of dark heads and shoulders, larger towards us, with the beams' colours on their rims. */
export function rowsOf({ ctx, dress, GM }: Show, sheets: Sheets): Stamp {
  const h = Math.max(1, GM.H - GM.by(HALL_TOP));
  const chance = rng(26);
  return stampSoon(sheets, 'rows', GM.W, h, Math.min(2, ctx.dpr), (g) => {
    for (let y = 26, r = 7; y < h; y += 3.1 * r, r *= 1.22) {
      for (let x = chance() * r; x < GM.W + r; x += r * chance.range(3.3, 4.3)) {
        // A small hall has gaps.
        if (chance() > dress.HALL + 0.2) continue;
        const head = y + r * chance.range(-0.35, 0.35);
        const rim = ctx.round.gold ? dress.GOLDC : dress.COL[x + chance.range(-60, 60) < GM.W / 2 ? 0 : 1];
        const waves = chance.chance(0.35) ? chance.pick([-1, 1]) : 0;
        const shade = g.createLinearGradient(0, head - r, 0, head + 3.5 * r);
        shade.addColorStop(0, '#2b1547');
        shade.addColorStop(1, '#0c0417');
        const person = (color: string | CanvasGradient, lift: number) => {
          if (waves) {
            const hand = [x + 1.45 * r * waves, head - 1.3 * r - lift] as const;
            disc(g, ...hand, 0.4 * r, color);
            ctx.gfx.rrect(g, hand[0] - 0.28 * r, hand[1], 0.56 * r, 3.4 * r, 0.28 * r);
            g.fill();
          }
          disc(g, x, head - lift, r, color);
          ctx.gfx.rrect(g, x - 1.7 * r, head + 0.9 * r - lift, 3.4 * r, 5 * r, 1.3 * r);
          g.fill();
        };
        person(hexA(rim, 0.4), 0.13 * r);
        person(shade, 0);
      }
    }
  });
}

export function drawHall(g: Ctx2D, { s: { dress, GM }, T, rows }: Scene, { b, level, calm }: View): void {
  const glows = [T.white, T.GLOW[1]!, T.gold];
  const top = GM.by(HALL_TOP);
  const count = Math.min(dress.PHONES.length, Math.round(PHONES[level]! * dress.HALL));
  // The better the show, the higher the hall jumps.
  const crouch = calm ? 0 : Math.round(2 * level * Math.abs(Math.cos(Math.PI * b))) / 2;
  g.drawImage(rows.c, 0, top + crouch, rows.w, rows.h);
  asLight(g, () => {
    g.fillStyle = 'rgba(255,255,255,.8)';
    for (let i = 0; i < count; i++) {
      const { fx, fy, ph } = dress.PHONES[i]!;
      const x = fx * GM.W + (calm ? 0 : 6 * Math.sin((Math.PI * b) / 2 + ph));
      const y = top + fy * (GM.H - top - 10);
      const near = 1.5 + 1.2 * fy;
      blot(g, glows[i % 3]!, x, y, near * (5 + 1.5 * Math.sin(Math.PI * b + ph)));
      g.fillRect(x - near, y - 1.7 * near, 2 * near, 3.4 * near);
    }
  });
}

export function drawCrowd(g: Ctx2D, { s, DBG_OFF }: Scene, { b, calm }: View): void {
  if (!DBG_OFF.includes('crowd')) drawFrontRow(g, s.ctx, calm ? 0 : b);
}

// ── The poster ──────────────────────────────────────────────────────────────

const PANEL_H = 40;
const PLATE_H = 22;
const panelWidth = ({ GM }: Show) => 0.6 * GM.W;

/** Paints round the panel's centre. */
function paintPoster(g: Ctx2D, s: Show, photo: Drawable | null): void {
  const { gfx } = s.ctx;
  const { COL, GOLDC, CAP, place, dream } = s.dress;
  const w = panelWidth(s);
  /** A long name is set smaller until it fits. */
  const write = (text: string, x: number, y: number, size: number, color: string, room: number) => {
    const fitting = size * Math.min(1, room / gfx.textWidth(text, size));
    gfx.text(g, text, x, y, { size: fitting, color, stroke: 'rgba(10,3,20,.85)', strokeW: 3 });
  };
  const board = (width: number, top: number, height: number, corner: number, alpha: number) => {
    gfx.rrect(g, -width / 2, top, width, height, corner);
    g.fillStyle = `rgba(18,6,30,${0.85 * alpha})`;
    g.fill();
  };

  if (place) {
    const width = Math.min(0.7 * s.GM.W, 9 * place.length + 24);
    const top = -PANEL_H / 2 - 2 - PLATE_H;
    board(width, top, PLATE_H, 8, 0.8);
    write(place, 0, top + PLATE_H / 2, 13, dream ? dream.color || GOLDC : COL_L[1], width - 12);
  }
  board(w, -PANEL_H / 2, PANEL_H, 10, 0.88);
  stroke(g, GOLDC, 2);
  if (!CAP) {
    glyph(g, 0, -18, 0, 12, COL[0]);
    glyph(g, 1, 18, 0, 13, COL[1]);
    return;
  }
  const left = -w / 2;
  glyph(g, 0, left + 16, 0, 8, COL[0]);
  glyph(g, 1, left + 31, 0, 9, COL[1]);
  disc(g, left + 56, 0, 15, COL[1]);
  if (photo) drawPortrait(g, photo, left + 56, 0, 15);
  else write(CAP[0]!, left + 56, 0, 17, WHITE, 30);
  hoop(g, left + 56, 0, 15, 15, COL_L[1], 2);
  // Right of the portrait, and further right when it needs the room.
  const room = w - 84;
  const x = Math.max(28, left + 76 + Math.min(room, gfx.textWidth(CAP, 19)) / 2);
  write(CAP, x, 0, 19, WHITE, room);
}

export function posterOf(s: Show, sheets: Sheets, photo: Drawable | null): Stamp {
  const [w, h] = [0.7 * s.GM.W + 4, PANEL_H + 2 * (PLATE_H + 4)];
  return stampSoon(sheets, 'poster', w, h, Math.min(2, s.ctx.dpr), (g) => {
    g.translate(w / 2, h / 2);
    paintPoster(g, s, photo);
  });
}

/** It shows in the intro, at the partner's entrance and in the end. */
export function drawAfisha(g: Ctx2D, { s, T, poster }: Scene, { b, intro, calm }: View): void {
  const shown = intro ? 1 : Math.min(1, b >= 100 ? (b - 100) / 2 : Math.min(b - 22, 31 - b) / 1.5);
  if (shown <= 0.01) return;
  const [x, y] = [s.GM.bx(0.5), s.GM.by(0.385)];
  const span = panelWidth(s) - 16;
  drawStamp(g, poster, x, y, 1, shown);
  asLight(g, () => {
    for (let i = 0; i < 12; i++) {
      const alpha = shown * (calm ? 0.7 : (Math.floor(2 * b) + i) % 3 ? 0.35 : 0.95);
      for (const side of [-1, 1]) blot(g, T.gold, x + span * (i / 11 - 0.5), y + (side * PANEL_H) / 2, 4, 4, alpha);
    }
  });
}
