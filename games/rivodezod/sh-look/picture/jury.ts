// The three judges: in their windows during the dressing, then at the desk with their plates.
import { clamp } from '../../../../shared/values';
import type { Ctx2D, Gfx, Rect } from '../../../kit/contract';
import { disc, line, polygon, stroke } from '../../../kit/pen';
import { animOf } from '../../common/dance';
import { hexA } from '../../common/stamps';
import type { Judge, Studio } from '../studio';
import { CYAN, FAM, GOLD, OUT, WHITE } from '../tables';
import { around, colourWheel, DARK, lineIcon, panel, placed, star5, themeIcon } from './signs';

const SHEET = 'sh-jury';
const JID = ['theme', 'detail', 'stage'];
/** A judge's head lies so many pixels of the sheet above the anchor. */
const HEAD = 128;
const DELIGHTED = 2;

/** −1 waiting, 0 unmoved, 1 pleased, 2 delighted. */
function judgeMood({ judges, ev, fin, phase }: Studio, i: number): number {
  if (i === 2 && phase === 'build') return -1;
  const { plate, val } = judges[i]!;
  const mark = plate > 0.5 ? val : [ev.th0, ev.det, fin?.pres ?? 5][i]!;
  return mark >= 8 ? DELIGHTED : mark >= 5 ? 1 : 0;
}

/** What a judge looks at: the theme, the colours, the show. */
export function judgeBadge(g: Ctx2D, { theme, theme2, at }: Studio, i: number, x: number, y: number, r: number): void {
  disc(g, x, y, r, '#2e1142');
  stroke(g, hexA(WHITE, 0.4), 1.5 * at.s);
  if (i === 1) colourWheel(g, x, y, 0.68 * r);
  else if (i === 2) star5(g, x, y, 0.64 * r, GOLD);
  else if (!theme2) themeIcon(g, theme, x, y, 0.6 * r, GOLD);
  else {
    themeIcon(g, theme, x - 0.42 * r, y, 0.4 * r, GOLD);
    themeIcon(g, theme2, x + 0.42 * r, y, 0.4 * r, GOLD);
  }
}

/** Two things of the wished colour or line, in a bubble 50 units wide. */
export function wishBubble(g: Ctx2D, { rail: { wish }, ev, ctx }: Studio, x: number, y: number, unit: number): void {
  const fill = ev.wishOk ? '#12805f' : '#ffeaf5';
  placed(g, x, y, unit, () => {
    panel(g, ctx.gfx, around(0, 0, 50, 28), 14, fill);
    stroke(g, OUT, 2);
    polygon(g, fill, [23, -4], [33, 0], [23, 5]);
    for (const dx of [-10, 10]) {
      if (wish.t === 'line') lineIcon(g, wish.v, dx, 0, 7, ev.wishOk ? WHITE : OUT);
      else {
        disc(g, dx, 0, 8, FAM[wish.v][0]);
        stroke(g, OUT, 1.6);
      }
    }
    if (!ev.wishOk) return;
    // The rim keeps it apart from white signs.
    line(g, fill, 6, [-6, 0], [-1, 5], [8, -6]);
    stroke(g, WHITE, 3);
  });
}

/** A mark on its plate, round the origin. */
export function markPlate(g: Ctx2D, gfx: Gfx, mark: number, w: number, h: number, size: number): void {
  const ten = mark === 10;
  panel(g, gfx, around(0, 0, w, h), 0.175 * w, ten ? '#fff4c9' : '#fff8fc');
  stroke(g, OUT, 0.055 * w);
  gfx.text(g, mark, 0, 0.04 * h, {
    size: Math.round(size),
    color: ten ? '#c47d00' : mark >= 8 ? '#8a1f6a' : '#3a2050',
  });
}

/** The number on a plate that counts up: from 1 on, unless nothing was worn at all. */
export const countOf = ({ val, shown }: Judge): number => Math.min(val, Math.max(1, Math.round(shown)));

function drawPlate(g: Ctx2D, gfx: Gfx, judge: Judge, { x, y, w, h }: Rect): void {
  const { plate } = judge;
  if (plate <= 0.01) return;
  const mark = countOf(judge);
  g.save();
  g.translate(x + w / 2, y + h / 2);
  if (mark === 10) gfx.glow(g, 0, 0, 0.8 * w, GOLD, 0.35);
  g.scale(1, clamp(plate, 0, 1.2));
  markPlate(g, gfx, mark, w, h, 0.61 * w);
  g.restore();
}

function squashed(g: Ctx2D, { x, y, sx, sy }: Judge, draw: () => void): void {
  placed(g, x, y, 1, () => {
    g.scale(sx, sy);
    draw();
  });
}

// ── From the jury's sheet ───────────────────────────────────────────────────

function frameOf(s: Studio, i: number): number {
  const { gfx } = s.ctx;
  const { plate } = s.judges[i]!;
  const anim = plate > 0.02 ? 'sign' : judgeMood(s, i) === DELIGHTED ? 'cheer' : 'idle';
  const frames = animOf(gfx, SHEET, `${JID[i]}_${anim}`) ?? animOf(gfx, SHEET, `${JID[i]}_idle`) ?? [0];
  const step = anim === 'sign' ? +(plate > 0.6) : Math.floor(s.bobT * (anim === 'cheer' ? 4 : 1) + i);
  return frames[step % frames.length]!;
}

function inWindow(g: Ctx2D, s: Studio, judge: Judge, i: number): void {
  const { gfx } = s.ctx;
  const unit = s.at.s;
  const side = Math.round(58 * unit);
  const scale = (1.25 * side) / 140;
  const cheers = judgeMood(s, i) === DELIGHTED;
  squashed(g, judge, () => {
    g.save();
    panel(g, gfx, around(0, 0, side), 12 * unit, DARK);
    g.clip();
    gfx.sprite(g, SHEET, frameOf(s, i), 0, HEAD * scale, { scale });
    g.restore();
    gfx.rrect(g, -side / 2, -side / 2, side, side, 12 * unit);
    stroke(g, cheers ? GOLD : hexA(FAM.hot[1], 0.55), (cheers ? 3 : 2) * unit);
    judgeBadge(g, s, i, 0.42 * side, 0.42 * side, 10 * unit);
  });
}

function atDesk(g: Ctx2D, s: Studio, judge: Judge, i: number): void {
  const { gfx } = s.ctx;
  const unit = s.at.s;
  const scale = 0.6 * s.at.tk;
  const index = frameOf(s, i);
  const { w, h, ax = 0, ay = 0, card = { x: 0.3 * w, y: 0.3 * h, w: 46, h: 33 } } = gfx.atlas(SHEET)!.frames[index]!;
  squashed(g, judge, () => {
    if (judgeMood(s, i) === DELIGHTED && judge.plate < 0.02)
      gfx.glow(g, 0, -0.6 * ay * scale, 0.7 * h * scale, GOLD, 0.25);
    gfx.sprite(g, SHEET, index, 0, 0, { scale });
  });
  const x = judge.x + (card.x + card.w / 2 - ax) * scale;
  const y = judge.y + (card.y + card.h / 2 - ay) * scale - 0.65 * 38 * unit;
  drawPlate(g, gfx, judge, around(x, y, 46 * unit, 38 * unit));
}

// ── Without it: robots with a screen for a face ─────────────────────────────

function robotEye(g: Ctx2D, x: number, h: number, mood: number, width: number): void {
  const y = -0.05 * h;
  if (mood === DELIGHTED) star5(g, x, y, 0.22 * h, GOLD);
  else if (mood < 0) disc(g, x, y, 0.07 * h, FAM.violet[1]);
  else if (mood === 0) line(g, FAM.violet[1], width, [x - 0.15 * h, y], [x + 0.15 * h, y]);
  else {
    g.beginPath();
    g.arc(x, y + 0.08 * h, 0.16 * h, 1.15 * Math.PI, 1.85 * Math.PI);
    stroke(g, CYAN, width);
  }
}

function robot(g: Ctx2D, s: Studio, judge: Judge, i: number): void {
  const { gfx } = s.ctx;
  const unit = s.at.s;
  const h = 21 * unit * judge.k;
  squashed(g, judge, () => {
    panel(g, gfx, { x: -3 * unit, y: 0.6 * h, w: 6 * unit, h: 12 * unit }, 0, OUT);
    line(g, FAM.violet[1], 2 * unit, [0.45 * h, -0.85 * h], [0.62 * h, -1.3 * h]);
    disc(g, 0.62 * h, -1.3 * h, 3.5 * unit, (2 * s.bobT + i) % 2 < 1.6 ? GOLD : '#5b3d96');
    panel(g, gfx, around(0, 0, 2 * h, 1.7 * h), 0.5 * h, FAM.violet[0]);
    stroke(g, OUT, 2.5 * unit);
    panel(g, gfx, around(0, 0, 1.52 * h, 1.12 * h), 0.34 * h, DARK);
    for (const x of [-0.36 * h, 0.36 * h]) robotEye(g, x, h, judgeMood(s, i), 2.6 * unit);
    judgeBadge(g, s, i, 0, 1.25 * h, 0.5 * h);
    drawPlate(g, gfx, judge, around(0, -4 * unit, 52 * unit * judge.k, 46 * unit * judge.k));
  });
}

export function drawJury(g: Ctx2D, s: Studio): void {
  const building = s.phase === 'build';
  const draw = !s.JUR ? robot : building ? inWindow : atDesk;
  for (const [i, judge] of s.judges.entries()) draw(g, s, judge, i);
  if (!building || s.st.wishK <= 0.02) return;
  const { x, y } = s.judges[1]!;
  const unit = s.at.s;
  wishBubble(g, s, x - (s.JUR ? 61 : 55) * unit, y - (s.JUR ? 0 : 6) * unit, unit * s.st.wishK * s.st.sx);
}
