// What a story's theme hangs up and lets drift, and the arenas' weather. None of it knows of the notes.

import { rng } from '../../../../shared/rng';
import type { Ctx2D } from '../../../kit/contract';
import { disc, dot, polygon, stroke } from '../../../kit/pen';
import { fxOn } from '../../../kit/quality';
import { frac } from '../../common/dance';
import { asLight } from '../../common/stamps';
import { type Decor, WHITE } from '../dress';
import type { Show } from '../show';
import { glow } from './scene';
import type { View } from './view';

/** What places one flake or drop: four numbers from 0 to 1. */
type Lots = [number, number, number, number];

/** The same in every round. */
function strew(seed: number, count: number): Lots[] {
  const chance = rng(seed);
  return Array.from({ length: count }, () => [chance(), chance(), chance(), chance()]);
}
const DEC = strew(11, 48);
const RAIN = strew(5, 70);

const wrap = (x: number, size: number) => frac(x / size) * size;

/** `t` is the decor's own time in seconds. */
type Painter = (g: Ctx2D, s: Show, t: number, V: View) => void;

/** One path of so many pieces. */
function trace(g: Ctx2D, count: number, piece: (u: Lots, i: number) => void): void {
  g.beginPath();
  for (let i = 0; i < count; i++) piece(DEC[i]!, i);
}

function fill(g: Ctx2D, color: string, alpha: number): void {
  g.globalAlpha = alpha;
  g.fillStyle = color;
  g.fill();
  g.globalAlpha = 1;
}

/** Hangs a cord across the stage, and calls `hang` at the points that part it into so many pieces. */
function cord(
  g: Ctx2D,
  { GM }: Show,
  t: number,
  pieces: number,
  hang: (x: number, y: number, i: number) => void,
): void {
  const y = 0.165 * GM.H;
  const sag = 18 + 3 * Math.sin(2 * t);
  g.beginPath();
  g.moveTo(0, y);
  g.quadraticCurveTo(GM.cx, y + 2 * sag, GM.W, y);
  stroke(g, 'rgba(30,15,20,.8)', 1.5);
  for (let i = 1; i < pieces; i++) hang((GM.W * i) / pieces, y + 4 * sag * (i / pieces) * (1 - i / pieces), i);
}

/** Behind the figures. */
const ON_STAGE: Partial<Record<Decor, Painter>> = {
  stars(g, { GM: { W, H }, round }, t) {
    trace(g, 40, (u, i) =>
      dot(g, u[0] * W, H * (0.07 + 0.3 * u[1]), 0.6 + 1.6 * Math.max(0, Math.sin(t * (1 + 2 * u[2]) + i))),
    );
    asLight(g, () => fill(g, WHITE, 0.8));
    if (round.theme !== 'night') return;
    // The crescent is cut out of a disc: a dark one laid over it would show against the lights.
    g.save();
    g.beginPath();
    dot(g, 0.83 * W, 0.12 * H, 30);
    dot(g, 0.83 * W + 6, 0.12 * H - 3, 11);
    g.clip('evenodd');
    disc(g, 0.83 * W, 0.12 * H, 13, 'rgba(255,246,216,.9)');
    g.restore();
  },
  sun(g, s, _, V) {
    const [x, y] = [0.8 * s.GM.W, 0.13 * s.GM.H];
    glow(g, s, x, y, 90 + 8 * V.kick, '#ffb347', 0.45);
    disc(g, x, y, 16, 'rgba(255,211,107,.9)');
  },
  garland(g, s, t) {
    cord(g, s, t, 11, (x, y, i) => {
      const lit = (i + Math.floor(2 * t)) % 3 !== 0;
      if (lit) glow(g, s, x, y + 5, 11, '#ffc46b', 0.6);
      disc(g, x, y + 5, 3.2, lit ? '#ffe2a6' : '#a07040');
    });
  },
  bunting(g, s, t) {
    cord(g, s, t, 13, (x, y, i) => polygon(g, i % 2 ? '#ff4d5e' : '#ffcc4d', [x - 9, y], [x + 9, y], [x, y + 15]));
  },
};

/** In front of the hall. */
const IN_AIR: Partial<Record<Decor, Painter>> = {
  snow(g, { GM: { W, H } }, t) {
    trace(g, 48, (u, i) =>
      dot(g, wrap(u[0] * W + 14 * Math.sin(t + i), W), wrap(u[1] * H + t * (25 + 30 * u[2]), H), 1.2 + 2 * u[2]),
    );
    fill(g, WHITE, 0.85);
  },
  bubbles(g, { GM: { W, H } }, t) {
    trace(g, 28, (u, i) =>
      dot(g, u[0] * W + 8 * Math.sin(1.5 * t + i), H - wrap(u[1] * H + t * (30 + 25 * u[3]), H), 2.5 + 5 * u[2]),
    );
    stroke(g, 'rgba(190,255,250,.6)', 1.3);
  },
  leaves(g, { GM: { W, H } }, t) {
    for (const [i, u] of DEC.slice(0, 22).entries()) {
      const x = wrap(u[0] * W + 22 * Math.sin(1.3 * t + i), W);
      g.beginPath();
      g.ellipse(x, wrap(u[1] * H + t * (35 + 25 * u[2]), H), 5, 2.4, 2 * t + i, 0, 2 * Math.PI);
      fill(g, i % 3 ? '#8fe38a' : '#ffb347', 1);
    }
  },
  bokeh(g, s, t) {
    const { W, H } = s.GM;
    for (const [i, u] of DEC.slice(0, 9).entries()) {
      const x = wrap(u[0] * W + (i % 2 ? 6 : -6) * t, W);
      glow(g, s, x, H * (0.15 + 0.2 * u[1]), 14 + 16 * u[2], i % 2 ? '#ffb347' : '#ff6a9a', 0.35);
    }
  },
  sun(g, { GM: { W, H } }, t) {
    trace(g, 24, (u) => dot(g, wrap(u[0] * W + 5 * t, W), H * (0.2 + 0.5 * frac(u[1] + 0.01 * t * (1 + u[2]))), 1.4));
    asLight(g, () => fill(g, '#ffe2a6', 0.5));
  },
};

export function drawDecor(g: Ctx2D, s: Show, V: View, where: 'stage' | 'air'): void {
  const decor = s.dress.theme?.decor;
  if (decor) (where === 'stage' ? ON_STAGE : IN_AIR)[decor]?.(g, s, V.time * V.mot, V);
}

function drawRain(g: Ctx2D, { GM: { W, H } }: Show, V: View): void {
  g.beginPath();
  for (const [across, down, speed, length] of RAIN) {
    const y = wrap(down * H + V.time * V.mot * (600 + 400 * speed), H + 40) - 20;
    const x = wrap(across * (W + 80) - 0.18 * y, W + 80) - 40;
    const long = 10 + 14 * length;
    g.moveTo(x, y);
    g.lineTo(x - 0.18 * long, y + long);
  }
  stroke(g, 'rgba(205,225,255,.38)', 1.3);
}

function drawGlitter(g: Ctx2D, { GM: { W, H } }: Show, { time, kick }: View): void {
  trace(g, 26, (_, i) => {
    const y = 0.75 * H - wrap(time * (14 + 6 * (i % 5)) + 61 * i, 0.7 * H);
    dot(g, wrap(97.3 * i + 20 * Math.sin(0.7 * time + i), W), y, 1.2 + 0.6 * (i % 3) + 0.8 * kick);
  });
  asLight(g, () => fill(g, '#bff3ff', 0.55));
}

export function drawWeather(g: Ctx2D, s: Show, V: View): void {
  if (s.dress.arena === 'a3') drawRain(g, s, V);
  if (s.dress.arena === 'a2' && fxOn(s)) drawGlitter(g, s, V);
}
