// The road that the notes come down, with everything that lies flat on it.
import type { Ctx, Ctx2D, Grade } from '../../../kit/contract';
import { line, stroke } from '../../../kit/pen';
import type { Sheets } from '../../../kit/sheets';
import {
  asLight,
  drawNum,
  drawStamp,
  hexA,
  paintSoon,
  stampSoon,
  type TextStyle,
  type Texts,
  txt,
} from '../../common/stamps';
import { WHITE } from '../dress';
import { GRADE_S } from '../effects';
import { type Geometry, LANES, pq, xq, yq } from '../geometry';
import type { Show } from '../show';
import { paintStalls } from './hall';
import { drawNotes, receptor } from './notes';
import { type Caches, downward, type Scene } from './scene';
import type { View } from './view';

/** The road begins a little above the stage's edge and ends below the receptors. */
const topOf = ({ farY }: Geometry) => Math.floor(farY) - 4;
const bottomOf = ({ hitY, nr }: Geometry) => Math.ceil(hitY + 1.6 * nr);
/** Large pictures are kept in the screen's own pixels where memory allows: copying costs a third of stretching. */
const sharp = ({ dpr }: Ctx) => Math.min(2, dpr);

/**
 * The road's long lines all run to the vanishing point. For the one that crosses the hit line `across` pixels from the
 * middle: its x at the height y.
 */
const xAt = ({ cx, yv, hitY }: Geometry, across: number, y: number) => cx + (across * (y - yv)) / (hitY - yv);

/** Traces the road between two such lines. */
function strip(g: Ctx2D, GM: Geometry, left: number, right: number): void {
  const bottom = bottomOf(GM);
  g.beginPath();
  g.moveTo(xAt(GM, left, GM.farY), GM.farY);
  g.lineTo(xAt(GM, right, GM.farY), GM.farY);
  g.lineTo(xAt(GM, right, bottom), bottom);
  g.lineTo(xAt(GM, left, bottom), bottom);
  g.closePath();
}

export function highwayOf(s: Show, sheets: Sheets): Caches['highway'] {
  const { GM, ctx, dress } = s;
  const { half, farY } = GM;
  const bottom = bottomOf(GM);
  return stampSoon(sheets, 'highway', GM.W, bottom - topOf(GM), sharp(ctx), (g) => {
    const fade = (...stops: [number, string][]) => downward(g, farY, bottom, ...stops);
    const rail = (across: number, width: number, ...stops: [number, string][]) => {
      strip(g, GM, across, across);
      g.strokeStyle = fade(...stops);
      g.lineWidth = width;
      g.stroke();
    };
    g.translate(0, -topOf(GM));
    // The road runs through the audience: nobody shows through it.
    g.save();
    strip(g, GM, -half, half);
    g.rect(0, 0, GM.W, GM.H);
    g.clip('evenodd');
    paintStalls(g, s);
    g.restore();
    strip(g, GM, -half, half);
    g.fillStyle = fade([0, 'rgba(30,8,46,.45)'], [0.4, 'rgba(24,6,38,.74)'], [1, 'rgba(16,4,28,.9)']);
    g.fill();
    for (const side of [-1, 1]) {
      rail((side * half) / 3, 1.5, [0, 'rgba(255,255,255,0)'], [1, 'rgba(255,200,240,.26)']);
      const color = dress.LANE[1 + side]!;
      for (const [width, peak] of [
        [8, 0.1],
        [3.5, 0.3],
        [1.6, 0.95],
      ] as const) {
        rail(side * half, width, [0, hexA(color, 0)], [0.3, hexA(color, 0.6 * peak)], [1, hexA(color, peak)]);
      }
    }
  });
}

export function laneGlows({ GM, dress, ctx }: Show, sheets: Sheets): Caches['lanes'] {
  const bottom = bottomOf(GM);
  return LANES.map((lane) => {
    const [left, right] = [GM.off[lane]! - GM.half / 3, GM.off[lane]! + GM.half / 3];
    const x0 = Math.floor(Math.min(xAt(GM, left, GM.farY), xAt(GM, left, bottom))) - 2;
    const x1 = Math.ceil(Math.max(xAt(GM, right, GM.farY), xAt(GM, right, bottom))) + 2;
    const tone = (alpha: number) => hexA(dress.LANE[lane]!, alpha);
    const glow = stampSoon(sheets, `lane ${lane}`, x1 - x0, bottom - topOf(GM), sharp(ctx), (g) => {
      g.translate(-x0, -topOf(GM));
      strip(g, GM, left, right);
      g.fillStyle = downward(g, GM.farY, bottom, [0, tone(0)], [0.75, tone(0.32)], [0.9, tone(0.6)], [1, tone(0)]);
      g.fill();
    });
    return { ...glow, x0 };
  });
}

// ── Words and numbers ───────────────────────────────────────────────────────

const COMBO: TextStyle = { size: 52, color: WHITE };
const WORDS: Record<Grade, string> = { perfect: 'Идеально', great: 'Отлично', good: 'Есть' };
/** Points of all sizes are set from signs of this one. */
const POINTS_SIZE = 27;

const pointsStyle = ({ dress }: Show, gold: boolean): TextStyle => ({
  size: POINTS_SIZE,
  color: gold ? dress.P.gold : WHITE,
  stroke: 'rgba(20,4,30,.6)',
});

function gradeWord({ ctx, dress }: Show, texts: Texts, grade: Grade) {
  const color = { perfect: dress.P.gold, great: WHITE, good: dress.P.warm }[grade];
  return txt(texts, ctx.world.words[grade] ?? WORDS[grade], { size: 17, color, stroke: 'rgba(0,0,0,.5)' });
}

/** Makes every word and sign of the highway before play. */
export function prepareTexts(s: Show, texts: Texts): void {
  for (const grade of Object.keys(WORDS) as Grade[]) paintSoon(texts.sheets, () => gradeWord(s, texts, grade));
  for (const style of [COMBO, pointsStyle(s, true), pointsStyle(s, false)]) {
    paintSoon(texts.sheets, () => {
      for (const sign of `+${s.ctx.util.fmt(1234567890)}`) txt(texts, sign, style);
    });
  }
}

function drawPraise(g: Ctx2D, { s, texts }: Scene): void {
  const { GM, fx } = s;
  for (const lane of LANES) {
    const { grade, t } = fx.grade[lane]!;
    const left = t / GRADE_S;
    if (left <= 0) continue;
    const y = GM.hitY - 2.1 * GM.nr - 10 * (1 - left);
    drawStamp(g, gradeWord(s, texts, grade), xq(GM, lane), y, 1 + 1.6 * Math.max(0, left - 0.8), 2 * left);
  }
  for (const { text, gold, size, x, y, age, life } of fx.POPS) {
    const k = age / life;
    const scale = (size / POINTS_SIZE) * (1 + 0.18 * Math.max(0, 1 - 4 * k));
    drawNum(g, texts, text, pointsStyle(s, gold), x, y - 42 * k, scale, 2.5 * (1 - k));
  }
}

// ── The road in a frame ─────────────────────────────────────────────────────

function drawBeatLines(g: Ctx2D, { GM, set }: Show, V: View): void {
  for (let beat = Math.ceil(V.bt); beat * set.BEAT <= V.st + set.LEAD; beat++) {
    const q = (beat * set.BEAT - V.st) / set.LEAD;
    const half = GM.half * pq(q);
    g.globalAlpha = (beat % 4 ? 0.13 : 0.32) * (1 - 0.6 * q);
    line(g, '#ffbeeb', 1.5, [GM.cx - half, yq(GM, q)], [GM.cx + half, yq(GM, q)]);
  }
  g.globalAlpha = 1;
}

export function drawHighway(g: Ctx2D, sc: Scene, V: View): void {
  const { s, C } = sc;
  const { GM, dress, fx } = s;
  const pulse = V.kick * (0.4 + 0.1 * V.L);
  g.drawImage(C.highway.c, 0, topOf(GM), C.highway.w, C.highway.h);
  if (V.cl > 0) {
    strip(g, GM, -GM.half / 3, GM.half / 3);
    g.fillStyle = hexA('#0b0312', 0.8 * V.cl);
    g.fill();
  }
  drawBeatLines(g, s, V);
  asLight(g, () => {
    for (const [lane, { c, x0, w, h }] of C.lanes.entries()) {
      g.globalAlpha = Math.min(1, Math.max(V.flash[lane]!, 0.45 * V.press[lane]!));
      if (g.globalAlpha > 0.02) g.drawImage(c, x0, topOf(GM), w, h);
    }
    g.globalAlpha = 0.35 + 0.4 * pulse;
    g.beginPath();
    g.moveTo(GM.cx - GM.half, GM.hitY);
    g.lineTo(GM.cx + GM.half, GM.hitY);
    stroke(g, dress.GOLD ? dress.P.gold : '#ff9ad6', 3);
  });
  if (V.combo >= 5) {
    drawNum(g, sc.texts, `${V.combo}`, COMBO, GM.cx, 0.56 * GM.H, 1 + 0.25 * fx.comboPulse, 0.2 + 0.25 * fx.comboPulse);
  }
  for (const lane of LANES) receptor(g, s, lane, V, pulse);
  // Praise rises just where the next note comes: it stays underneath.
  if (V.live) drawPraise(g, sc);
  drawNotes(g, s, V);
}
