// What drifts through the air of a story's theme.

import type { Rng } from '../../../shared/rng';
import type { Ctx2D } from '../../kit/contract';
import { disc } from '../../kit/pen';
import type { Act } from './act';
import { TURN } from './geometry';
import { glow } from './light';
import type { Flake } from './tables';

interface Drop {
  x: number;
  y: number;
  /** Speed factor and phase. */
  v: number;
  p: number;
}

export interface Weather {
  tfx: Drop[];
  frng: Rng;
  /** Real time of the last drawn frame. */
  fxT: number;
}

export const newWeather = ({ ctx, round }: Act): Weather => ({
  tfx: [],
  frng: ctx.util.rng((round.seed ^ 0x2545f491) >>> 0),
  fxT: 0,
});

const CONFETTI = ['#ff3b5c', '#ffffff', '#ffcc4d', '#3ee6ff'];

/** Keeps a light that stands still within its band of the screen. */
function band(d: Drop, { frng }: Weather, H: number, ok: boolean, from: number, to: number): void {
  if (!ok) d.y = frng.range(from, to) * H;
}

type Draw = (g: Ctx2D, d: Drop, dt: number, i: number, a: Act, w: Weather) => void;

const KINDS: Record<Flake, Draw> = {
  snow(g, d, dt) {
    d.y += 40 * d.v * dt;
    d.x += 0.4 * Math.sin(d.p);
    disc(g, d.x, d.y, 1.5 + 1.5 * d.v, 'rgba(255,255,255,.8)');
  },
  bubble(g, d, dt) {
    d.y -= 30 * d.v * dt;
    d.x += 0.3 * Math.sin(d.p);
    g.beginPath();
    g.arc(d.x, d.y, 2 + 3 * d.v, 0, TURN);
    g.lineWidth = 1.2;
    g.strokeStyle = 'rgba(180,240,255,.6)';
    g.stroke();
  },
  leaf(g, d, dt, i) {
    d.y += 30 * d.v * dt;
    d.x += 0.8 * Math.sin(d.p);
    g.fillStyle = i % 2 ? 'rgba(120,220,110,.75)' : 'rgba(255,190,70,.7)';
    g.beginPath();
    g.ellipse(d.x, d.y, 4, 2, d.p, 0, TURN);
    g.fill();
  },
  confetti(g, d, dt, i) {
    d.y += 45 * d.v * dt;
    g.save();
    g.translate(d.x, d.y);
    g.rotate(d.p);
    g.fillStyle = CONFETTI[i % 4]!;
    g.fillRect(-3, -1.5, 6, 3);
    g.restore();
  },
  spark(g, d, dt) {
    d.y -= 12 * d.v * dt;
    disc(g, d.x, d.y, 1.6 + d.v, `rgba(255,220,120,${0.35 + 0.35 * Math.sin(d.p)})`);
  },
  star(g, d, _dt, _i, { ctx }, w) {
    band(d, w, ctx.H, d.y < 0.55 * ctx.H, 0, 0.55);
    g.fillStyle = `rgba(255,255,255,${0.25 + 0.6 * Math.abs(Math.sin(0.7 * d.p))})`;
    g.fillRect(d.x, d.y, 1.8, 1.8);
  },
  lamp(g, d, _dt, _i, a, w) {
    band(d, w, a.ctx.H, d.y < 0.4 * a.ctx.H, 0.14, 0.38);
    glow(g, a, d.x, d.y, 16 + 6 * Math.sin(d.p), '#ffb36a', 0.45);
  },
  city(g, d, _dt, _i, a, w) {
    band(d, w, a.ctx.H, d.y > 0.62 * a.ctx.H && d.y < 0.8 * a.ctx.H, 0.64, 0.78);
    glow(g, a, d.x, d.y, 10, '#ffd27a', 0.25 + 0.2 * Math.sin(d.p));
  },
};

/** The planet hangs just where the flights go, so it is drawn behind them. */
export function drawPlanet(g: Ctx2D, a: Act): void {
  const { ctx, set } = a;
  if (!set.TH?.planet) return;
  const x = 0.78 * ctx.W;
  const y = 0.3 * ctx.H;
  glow(g, a, x, y, 70, '#b07cff', 0.35);
  disc(g, x, y, 22, '#5b3a9a');
  disc(g, x - 3, y - 3, 17.5, '#9a74e0');
  g.beginPath();
  g.ellipse(x, y, 38, 9, -0.35, 0, TURN);
  g.lineWidth = 2;
  g.strokeStyle = 'rgba(220,190,255,.7)';
  g.stroke();
}

export function themeFx(g: Ctx2D, a: Act, w: Weather): void {
  const { TH, REDUCED } = a.set;
  if (!TH) return;
  const { W, H } = a.ctx;
  const now = performance.now();
  const passed = w.fxT ? Math.min(0.05, (now - w.fxT) / 1000) : 1 / 60;
  w.fxT = now;
  const dt = REDUCED ? 0 : passed;
  const { tfx, frng } = w;
  const most = TH.fx === 'city' || TH.fx === 'lamp' ? 10 : 34;
  while (tfx.length < most) tfx.push({ x: frng() * W, y: frng() * H, v: 0.5 + frng(), p: TURN * frng() });
  tfx.forEach((d, i) => {
    d.p += 2 * dt;
    KINDS[TH.fx](g, d, dt, i, a, w);
    if (d.y <= H + 10 && d.y >= -10) return;
    d.y = d.y > 0 ? -10 : H + 10;
    d.x = frng() * W;
  });
}
