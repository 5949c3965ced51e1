// How far the music has come: the column of the five layers, and the multiplier's badge.
import type { Ctx2D } from '../../../kit/contract';
import { disc, line, type Point, stroke } from '../../../kit/pen';
import { drawStamp, hexA, paintSoon, type Stamp, txt } from '../../common/stamps';
import { WHITE } from '../dress';
import { HALL_RUN, LAYER_RUN, mult, TOP } from '../points';
import type { Show } from '../show';
import { PICTURES } from '../trials';
import { glow, type Scene } from './scene';
import type { View } from './view';

/** The layers' pictures. */
export const LIC = ['beat', 'bass', 'synth', 'choir', 'drop'].map((name) => `${PICTURES}layer-${name}.webp`);

const NOON = -Math.PI / 2;
/** Radians left free at both ends of a segment of the badge's ring. */
const GAP = 0.05;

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

function medallion(g: Ctx2D, { ctx, dress }: Show, i: number, x: number, y: number, lit: boolean): void {
  const picture = ctx.gfx.image(LIC[i]!);
  if (picture) {
    g.globalAlpha = lit ? 1 : 0.38;
    g.drawImage(picture, x - 17, y - 17, 34, 34);
    g.globalAlpha = 1;
    return;
  }
  g.save();
  g.translate(x, y);
  g.lineCap = 'round';
  g.lineJoin = 'round';
  disc(g, 0, 0, 14, lit ? hexA(dress.LCOL[i]!, 0.9) : 'rgba(20,6,32,.7)');
  stroke(g, hexA(WHITE, lit ? 1 : 0.28), 2);
  for (const points of ICONS[i]!) line(g, lit ? '#1c0a2a' : hexA(WHITE, 0.4), 2, ...points);
  g.restore();
}

function drawColumn(g: Ctx2D, s: Show, layer: number, run: number): void {
  const { meterX, meterY0, meterDy } = s.GM;
  const { LCOL } = s.dress;
  for (let i = 0; i <= layer; i++) {
    glow(g, s, meterX, meterY0 + i * meterDy, 31, LCOL[i]!, 0.35 + (i === layer ? 0.3 * s.fx.layerPulse : 0));
  }
  for (let i = 0; i <= TOP; i++) medallion(g, s, i, meterX, meterY0 + i * meterDy, layer >= i);
  if (layer === TOP || !run) return;
  g.lineCap = 'round';
  arc(g, meterX, meterY0 + (layer + 1) * meterDy, 18, NOON, run / LAYER_RUN, LCOL[layer + 1]!, 3);
  g.lineCap = 'butt';
}

function timesOf({ s, texts }: Scene, layer: number, hall: boolean): Stamp {
  const times = mult(layer, hall);
  return txt(texts, `×${times}`, { size: times >= 10 ? 22 : 26, color: hall ? s.dress.P.gold : WHITE });
}

/** Makes every multiplier's sign before play. */
export function prepareTimes(sc: Scene): void {
  for (let layer = 0; layer <= TOP; layer++) {
    for (const hall of [false, true]) paintSoon(sc.sheets, () => timesOf(sc, layer, hall));
  }
}

/** Traces segments of the badge's ring, from one up to another of `count`. */
function segments(g: Ctx2D, x: number, y: number, r: number, from: number, to: number, count: number): void {
  const step = (2 * Math.PI) / count;
  g.beginPath();
  for (let i = from; i < to; i++) {
    const begin = NOON + step * i + GAP;
    g.moveTo(x + r * Math.cos(begin), y + r * Math.sin(begin));
    g.arc(x, y, r, begin, begin + step - 2 * GAP);
  }
}

function drawBadge(g: Ctx2D, sc: Scene, { L, hall }: View, done: number): void {
  const { s } = sc;
  const { multX: x, multY: y } = s.GM;
  const { LCOL, P } = s.dress;
  const scale = 1 + 0.22 * s.fx.multPulse;
  const count = L === TOP ? HALL_RUN : LAYER_RUN;
  glow(g, s, x, y, 54 * scale, hall ? P.gold : LCOL[L]!, 0.3 + 0.3 * s.fx.multPulse);
  disc(g, x, y, 27 * scale, 'rgba(20,6,32,.78)');
  segments(g, x, y, 32 * scale, 0, done, count);
  stroke(g, L === TOP ? P.gold : LCOL[L + 1]!, 4 * scale);
  segments(g, x, y, 32 * scale, done, count, count);
  stroke(g, 'rgba(255,255,255,.18)', 4 * scale);
  drawStamp(g, timesOf(sc, L, hall), x, y + scale, scale);
}

export function drawMeter(g: Ctx2D, sc: Scene, V: View): void {
  const done = !V.live ? 0 : V.L === TOP ? (V.combo - sc.s.topSince) % HALL_RUN : V.combo % LAYER_RUN;
  drawColumn(g, sc.s, V.L, done);
  drawBadge(g, sc, V, done);
}

/** A ring round the layer that the record's round had reached by now. */
export function drawGhostRing(g: Ctx2D, { ctx: { ghost }, GM }: Show): void {
  const layer = ghost.on ? ghost.at()?.L : undefined;
  if (layer === undefined) return;
  arc(g, GM.meterX, GM.meterY0 + Math.min(TOP, layer) * GM.meterDy, 19, 0, 1, ghost.color, 3);
}
