// What hangs and flies in the air: haze, rain and the theme's particles, which show only in a beam; fountains, sparks.
import type { Ctx2D } from '../../../kit/contract';
import { stroke } from '../../../kit/pen';
import { fxOn } from '../../../kit/quality';
import { animOf, frac, frameOnce } from '../../common/dance';
import { asLight } from '../../common/stamps';
import type { Mote } from '../dress';
import { FOUNTAIN_S, SPARK_S } from '../effects';
import { realNow, type Show } from '../show';
import { blot, type Scene, still } from './scene';
import type { Light, View } from './view';

/** A point of a beam: at the share `v` from the lens to the floor, and `u` from its left side to its right. */
const beamX = ({ GM }: Show, { x, lensX }: Light, v: number, u = 0.5) =>
  lensX + (x - lensX) * v + (u - 0.5) * (6 + (1.9 * GM.R - 6) * v);
const beamY = ({ y, lensY }: Light, v: number) => lensY + (y - lensY) * v;

export function drawRain(g: Ctx2D, s: Show, { t, lights, calm }: View): void {
  if (calm || !s.dress.RAIN.length) return;
  g.beginPath();
  for (const light of lights) {
    for (const drop of s.dress.RAIN) {
      const v = frac(drop.v + 0.9 * t * drop.sp + 0.37 * light.i);
      const [x, y] = [beamX(s, light, v, drop.u), beamY(light, v)];
      g.moveTo(x, y);
      g.lineTo(x - 2, y + 11);
    }
  }
  stroke(g, 'rgba(220,235,255,.55)', 1.3);
}

const CONFETTI = ['#ffcc4d', '#ff2d95', '#3ee6ff'];
const GLINT_R = { dust: 2, star: 3, firefly: 4 };

/** Bubbles are only added to the path: all are stroked at once. */
function drawMote(g: Ctx2D, { s, T }: Scene, light: Light, { u, v: q, sp, ph }: Mote, n: number, t: number): void {
  const kind = s.dress.mood!.motes;
  if (kind === 'bubble') {
    const v = 1 - frac(q + 0.2 * t * sp + 0.29 * light.i) * 0.85;
    const [x, y] = [beamX(s, light, v, u) + 3 * Math.sin(2 * t + ph), beamY(light, v)];
    g.moveTo(x + 2.5, y);
    g.arc(x, y, 2.5, 0, 2 * Math.PI);
  } else if (kind === 'snow' || kind === 'confetti') {
    const snow = kind === 'snow';
    const v = 0.15 + frac(q + (snow ? 0.16 : 0.3) * t * sp + 0.31 * light.i) * 0.85;
    const [x, y] = [beamX(s, light, v, u) + 5 * Math.sin(1.6 * t + ph), beamY(light, v)];
    g.fillStyle = snow ? 'rgba(255,255,255,.9)' : CONFETTI[n % 3]!;
    if (snow) g.fillRect(x - 1.3, y - 1.3, 2.6, 2.6);
    else g.fillRect(x - 2, y - 1, 4, 2 + 2 * Math.abs(Math.sin(5 * t + ph)));
  } else {
    const v = 0.2 + frac(q + 0.04 * t * sp + 0.27 * light.i) * 0.8;
    const x = beamX(s, light, v, u) + 8 * Math.sin(0.9 * t + ph);
    const y = beamY(light, v) + 6 * Math.cos(0.7 * t + ph);
    const alpha = kind === 'dust' ? 0.55 : 0.5 + 0.5 * Math.sin(3 * t + 3 * ph);
    blot(g, kind === 'firefly' ? T.gold : T.white, x, y, GLINT_R[kind], GLINT_R[kind], alpha);
  }
}

export function drawBeamParts(g: Ctx2D, sc: Scene, { t, lights, calm }: View): void {
  const { mood, BP } = sc.s.dress;
  if (!mood || calm || !fxOn(sc.s)) return;
  g.beginPath();
  for (const light of lights) for (const [n, mote] of BP.entries()) drawMote(g, sc, light, mote, n, t);
  if (mood.motes === 'bubble') stroke(g, 'rgba(200,255,255,.75)', 1.2);
}

export function drawHaze(g: Ctx2D, { s, T, DBG_OFF }: Scene, V: View): void {
  if (!fxOn(s) || DBG_OFF.includes('haze')) return;
  const { W, R, edge } = s.GM;
  const t = V.calm ? 0 : V.t;
  asLight(g, () => {
    for (const light of V.lights) {
      for (let k = 0; k < 3; k++) {
        const v = 0.4 + 0.22 * k;
        const x = beamX(s, light, v) + 14 * Math.sin(0.35 * t + 2 * k + light.i);
        const r = R * (1 + v);
        blot(g, T.HAZE, x, beamY(light, v), r, 0.35 * r, 0.07 + 0.03 * Math.sin(0.5 * t + k));
      }
    }
  });
  // Low fog drifts along the edge.
  for (let k = 0; k < 3; k++) blot(g, T.HAZE, frac(k / 3 + 0.012 * t) * 1.8 * W - 0.4 * W, edge - 3, 0.4 * W, 23, 0.16);
}

export function drawPyro(g: Ctx2D, { s, T }: Scene): void {
  const { gfx } = s.ctx;
  const { ah, edge } = s.GM;
  const frames = animOf(gfx, 'shl-pyro', 'pyro');
  for (const { x, big, born } of s.fountains) {
    const k = (realNow() - born) / FOUNTAIN_S;
    if (k >= 1) continue;
    const height = ah * (big ? 2.4 : 1.8);
    const w = 22 * (1 - 0.5 * k);
    if (frames) gfx.sprite(g, 'shl-pyro', frameOnce(frames, k), x, edge, { scale: height / 400 });
    else {
      const h = height * Math.min(1, 4 * k);
      for (let twice = 0; twice < 2; twice++) blot(g, T.gold, x, edge - 0.45 * h, w, 0.55 * h, 1 - k);
      blot(g, T.white, x, edge - 0.4 * h, 0.35 * w, 0.45 * h, 1 - k);
    }
    blot(g, T.gold, x, edge, 2 * w, 1.5 * w, 1 - k);
  }
}

export function drawTrail(g: Ctx2D, s: Show): void {
  for (const { kind, x, y, mirror, born } of s.TRAIL) {
    const age = realNow() - born;
    if (age >= SPARK_S) continue;
    const scale = (kind === 'comet' ? 0.5 : 0.45) * (s.GM.W / 375) * (1 - 0.6 * age);
    // The spark drifts away behind the hero: in front of the white trousers nobody would see it.
    const behind = (mirror ? 1 : -1) * s.GM.ah * (0.12 + 0.6 * age);
    still(g, s, 'sh-items', kind, x + behind, y - 20 * age, { scale, mirror, alpha: 1 - age / SPARK_S });
  }
}
