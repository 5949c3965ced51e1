// How far the music has come: the column of the five layers, and the multiplier's badge.
import type { Ctx2D } from '../../../kit/contract';
import { disc, line, type Point, stroke } from '../../../kit/pen';
import type { Sheets } from '../../../kit/sheets';
import { drawStamp, hexA, stamp } from '../../common/stamps';
import { WHITE } from '../dress';
import { HALL_RUN, LAYER_RUN, mult, TOP } from '../points';
import type { Show } from '../show';
import { PICTURES } from '../trials';
import { glow, type Scene, type Sign, showOn } from './scene';
import type { View } from './view';

/** The layers' pictures. */
export const LIC = ['beat', 'bass', 'synth', 'choir', 'drop'].map((name) => `${PICTURES}layer-${name}.webp`);

const NOON = -Math.PI / 2;
/** The column's surface reaches so far around its medallions. */
const AROUND = 30;
const BADGE = 80;

export const meterCanvas = ({ GM, ctx }: Show, sheets: Sheets): Sign => ({
  ...stamp(sheets, 'meter', 2 * AROUND, TOP * GM.meterDy + 2 * AROUND, Math.min(2, ctx.dpr)),
  shows: '',
});

export const badgeCanvas = ({ ctx }: Show, sheets: Sheets): Sign => ({
  ...stamp(sheets, 'badge', BADGE, BADGE, Math.min(2, ctx.dpr)),
  shows: '',
});

function arc(g: Ctx2D, x: number, y: number, r: number, from: number, share: number, color: string, width: number) {
  g.beginPath();
  g.arc(x, y, r, from, from + share * 2 * Math.PI);
  stroke(g, color, width);
}

const curve = (count: number, at: (share: number) => Point) =>
  Array.from({ length: count + 1 }, (_, i) => at(i / count));
const ring = (r: number, y = 0) => curve(12, (k) => [r * Math.sin(2 * Math.PI * k), y + r * Math.cos(2 * Math.PI * k)]);
const upright = (x: number, from: number, to: number) => curve(1, (k) => [x, from + (to - from) * k]);

/** The strokes of each layer's sign, where its picture is missing: a drum, a wave, bars, a microphone, a bolt. */
const ICONS: Point[][][] = [
  [ring(7), ring(1)],
  [curve(12, (k) => [16 * k - 8, -5 * Math.sin(2 * Math.PI * k)])],
  [upright(-5, 0, 6), upright(0, -7, 6), upright(5, -3, 6)],
  [ring(4, -4), upright(0, 0, 8)],
  [
    [
      [3, -8],
      [-4, 0],
      [4, 0],
      [-3, 8],
    ],
  ],
];

function medallion(g: Ctx2D, { ctx, dress }: Show, i: number, lit: boolean): void {
  const picture = ctx.gfx.image(LIC[i]!);
  if (picture) {
    g.globalAlpha = lit ? 1 : 0.38;
    g.drawImage(picture, -17, -17, 34, 34);
    g.globalAlpha = 1;
    return;
  }
  disc(g, 0, 0, 14, lit ? hexA(dress.LCOL[i]!, 0.9) : 'rgba(20,6,32,.7)');
  stroke(g, hexA(WHITE, lit ? 1 : 0.28), 2);
  for (const points of ICONS[i]!) line(g, lit ? '#1c0a2a' : hexA(WHITE, 0.4), 2, ...points);
}

function paintMeter(g: Ctx2D, s: Show, layer: number, run: number): void {
  g.lineCap = 'round';
  g.lineJoin = 'round';
  g.translate(AROUND, AROUND);
  for (let i = 0; i <= TOP; i++) {
    medallion(g, s, i, layer >= i);
    if (i === layer + 1 && run) arc(g, 0, 0, 18, NOON, run / LAYER_RUN, s.dress.LCOL[i]!, 3);
    g.translate(0, s.GM.meterDy);
  }
}

function paintBadge(g: Ctx2D, { ctx, dress }: Show, { L, hall }: View, done: number): void {
  const middle = BADGE / 2;
  const count = L === TOP ? HALL_RUN : LAYER_RUN;
  const next = L === TOP ? dress.P.gold : dress.LCOL[L + 1]!;
  disc(g, middle, middle, 27, 'rgba(20,6,32,.78)');
  for (let i = 0; i < count; i++) {
    const from = NOON + (2 * Math.PI * i) / count + 0.05;
    arc(g, middle, middle, 32, from, 1 / count - 0.05 / Math.PI, i < done ? next : hexA(WHITE, 0.18), 4);
  }
  const times = mult(L, hall);
  ctx.gfx.text(g, `×${times}`, middle, middle + 1, { size: times >= 10 ? 22 : 26, color: hall ? dress.P.gold : WHITE });
}

export function drawMeter(g: Ctx2D, sc: Scene, V: View): void {
  const { s, C } = sc;
  const { meterX, meterY0, meterDy, multX, multY } = s.GM;
  const { LCOL, P } = s.dress;
  const { layerPulse, multPulse } = s.fx;
  const done = !V.live ? 0 : V.L === TOP ? (V.combo - s.topSince) % HALL_RUN : V.combo % LAYER_RUN;

  showOn(sc, C.meter, `${V.L} ${V.L < TOP && done}`, (c) => paintMeter(c, s, V.L, done));
  for (let i = 0; i <= V.L; i++) {
    glow(g, s, meterX, meterY0 + i * meterDy, 31, LCOL[i]!, 0.35 + (i === V.L ? 0.3 * layerPulse : 0));
  }
  drawStamp(g, C.meter, meterX, meterY0 + (TOP * meterDy) / 2);

  const scale = 1 + 0.22 * multPulse;
  showOn(sc, C.badge, `${V.L} ${V.hall} ${done}`, (c) => paintBadge(c, s, V, done));
  glow(g, s, multX, multY, 54 * scale, V.hall ? P.gold : LCOL[V.L]!, 0.3 + 0.3 * multPulse);
  drawStamp(g, C.badge, multX, multY, scale);
}

/** A ring round the layer that the record's round had reached by now. */
export function drawGhostRing(g: Ctx2D, { ctx: { ghost }, GM }: Show): void {
  const layer = ghost.on ? ghost.at()?.L : undefined;
  if (layer === undefined) return;
  arc(g, GM.meterX, GM.meterY0 + Math.min(TOP, layer) * GM.meterDy, 19, 0, 1, ghost.color, 3);
}
