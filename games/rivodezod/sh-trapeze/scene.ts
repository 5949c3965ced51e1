// The scene under the dome, from the light beams to the hero.

import type { Ctx2D } from '../../kit/contract';
import { newSurface } from '../../kit/surface';
import type { Act, Rig } from './act';
import { camY, toScreen } from './camera';
import { K } from './constants';
import { catchPt, TURN } from './geometry';
import { drawHero } from './hero';
import { glow } from './light';
import { taught } from './predict';
import { drawNet, drawPlat, drawRig, drawRigging } from './rigging';
import type { View } from './snapshot';
import { drawTP } from './sparkles';
import { CREAM, GOLD, WHITE } from './tables';
import { newWeather, type Weather } from './weather';

/** The billboard's surface, and its size on the screen. */
export interface Poster {
  c: HTMLCanvasElement;
  w: number;
  h: number;
}

/** The round with everything that only its picture needs. */
export interface Scene {
  a: Act;
  /** Light beams by colour. */
  beamTex: Record<string, HTMLCanvasElement>;
  weather: Weather;
  poster: Poster | null;
}

export const newScene = (a: Act): Scene => ({ a, beamTex: {}, weather: newWeather(a), poster: null });

export function releaseScene({ beamTex, poster }: Scene): void {
  if (poster) poster.c.width = 0;
  for (const color in beamTex) beamTex[color]!.width = 0;
}

// ── Light ───────────────────────────────────────────────────────────────────

/** Bright along the middle, fading towards the floor. */
function makeBeamTex(color: string): HTMLCanvasElement {
  const tex = newSurface(64, 512);
  const g = tex.getContext('2d')!;
  const fill = (x: number, y: number, ...stops: [number, string][]) => {
    const light = g.createLinearGradient(0, 0, x, y);
    for (const [at, tone] of stops) light.addColorStop(at, tone);
    g.fillStyle = light;
    g.fillRect(0, 0, 64, 512);
  };
  fill(64, 0, [0, `${color}00`], [0.5, color], [1, `${color}00`]);
  g.globalCompositeOperation = 'destination-in';
  fill(0, 512, [0, WHITE], [1, '#ffffff00']);
  return tex;
}

const beam = ({ beamTex }: Scene, color: string): HTMLCanvasElement => (beamTex[color] ??= makeBeamTex(color));

function drawBeams(g: Ctx2D, sc: Scene, v: View): void {
  const { a } = sc;
  const { ctx, set, cel, clock, fig } = a;
  if (!ctx.quality.p.fx) return;
  const before = g.globalAlpha;
  const blend = g.globalCompositeOperation;
  g.globalCompositeOperation = 'lighter';
  if (cel > 0 || set.NEON) {
    const hero = toScreen(a, v.hero.x, v.hero.y, v.cam);
    g.globalAlpha = before * ((fig.hero ? 0.08 : 0.13) + (cel > 0 ? 0.14 : 0));
    set.AR.beams.forEach((color, i) => {
      const x = (i ? 0.88 : 0.12) * ctx.W;
      const length = Math.hypot(hero.x - x, hero.y + 30) + 160;
      const sway = set.REDUCED ? 0 : 0.05 * Math.sin(0.7 * clock + 2 * i);
      g.save();
      g.translate(x, -30);
      g.rotate(Math.atan2(hero.y + 30, hero.x - x) - Math.PI / 2 + sway);
      g.drawImage(beam(sc, color), -0.16 * length, 0, 0.32 * length, length);
      g.restore();
    });
  }
  if (v.tgt?.final) {
    const at = catchPt(v.tgt, v.tgt.th);
    const { x, y } = toScreen(a, at.x, at.y, v.cam);
    g.globalAlpha = before * (0.22 + 0.06 * Math.sin(6 * clock));
    g.drawImage(beam(sc, WHITE), x - 70, -40, 140, y + 140);
  }
  g.globalAlpha = before;
  g.globalCompositeOperation = blend;
}

// ── The moment to let go ────────────────────────────────────────────────────

/** The canvas counts its angles from the right, clockwise. */
const arc = (g: Ctx2D, r: Rig, from: number, to: number, width: number, color: string): void => {
  g.beginPath();
  g.arc(r.x, r.y, K.L, Math.PI / 2 - to, Math.PI / 2 - from);
  g.lineWidth = width;
  g.strokeStyle = color;
  g.stroke();
};

function drawZone(g: Ctx2D, a: Act, r: Rig): void {
  const { zone, wave, clock, set } = a;
  const strength = [1, 0.6, 0.35][wave]!;
  const A = Math.min(zone.A, 1.55);
  g.lineCap = 'round';
  arc(g, r, -A, A, 9, 'rgba(20,4,30,.35)');
  arc(g, r, -A, A, 4, 'rgba(255,255,255,.22)');
  const runs = set.NOZONE ? [] : zone.runs;
  // A pushed swing will reach further than it does now: dots lead on to a run that lies out there.
  g.fillStyle = 'rgba(255,255,255,.4)';
  const far = taught(runs)?.[0]?.th ?? 0;
  for (let th = A + 0.07; th < far - 0.05; th += 0.07) {
    const { x, y } = catchPt(r, th);
    g.beginPath();
    g.arc(x, y, 2, 0, TURN);
    g.fill();
  }
  const pulse = 0.5 + 0.5 * Math.sin(8 * clock);
  runs.forEach((run, i) => {
    const from = run[0]!.th;
    const to = run[run.length - 1]!.th;
    // Only the stretch that the hero is in says "now".
    const now = zone.now && !i;
    const { x, y } = catchPt(r, (from + to) / 2);
    glow(g, a, x, y, 46 * strength + (now ? 30 : 0), GOLD, (now ? 0.7 : 0.3) * strength);
    const w = [13, 8, 4][wave]! + (now ? 3 : 0);
    const bright = Math.min(1, (0.65 + 0.35 * pulse) * (0.4 + strength));
    arc(g, r, from - 0.02, to + 0.02, w + 5, `rgba(30,6,40,${0.55 * strength + 0.2})`);
    arc(g, r, from - 0.02, to + 0.02, w, now ? CREAM : `rgba(255,204,77,${bright})`);
  });
  g.lineCap = 'butt';
}

function drawTrail(g: Ctx2D, { set }: Act, { trail, hero }: View): void {
  if (!trail || trail.length < 3) return;
  const gold = hero.flipping || set.FX2;
  const alpha = set.FX2 ? 0.75 : gold ? 0.55 : 0.35;
  g.lineCap = 'round';
  for (let i = 1; i < trail.length; i++) {
    const k = i / trail.length;
    g.beginPath();
    g.moveTo(trail[i - 1]!.x, trail[i - 1]!.y);
    g.lineTo(trail[i]!.x, trail[i]!.y);
    g.lineWidth = 2 + (set.FX2 ? 13 : 9) * k;
    g.strokeStyle = `rgba(${gold ? '255,204,77' : '255,255,255'},${(alpha * k).toFixed(2)})`;
    g.stroke();
  }
  g.lineCap = 'butt';
}

// ── The frame ───────────────────────────────────────────────────────────────

/** Draws in units of the scene. */
export function inScene(g: Ctx2D, { ctx, S0 }: Act, cam: View['cam'], draw: () => void): void {
  const s = S0 * cam.z;
  g.save();
  g.translate(ctx.W / 2, ctx.H / 2);
  g.scale(s, s);
  g.translate(-cam.x, -camY(cam.z));
  draw();
  g.restore();
}

export function drawWorld(g: Ctx2D, sc: Scene, v: View): void {
  const { a } = sc;
  const { ctx, S0 } = a;
  drawBeams(g, sc, v);
  inScene(g, a, v.cam, () => {
    const half = ctx.W / (2 * S0 * v.cam.z);
    const left = v.cam.x - half;
    const right = v.cam.x + half;
    // A spotlight follows the hero wherever the flight goes; a weak phone has none.
    if (ctx.quality.p.fx) glow(g, a, v.hero.x, v.hero.y, 125, '#ffe9d0', 0.3);
    drawRigging(g, a, left, right);
    drawNet(g, a, v.net, left, right);
    if (v.plat) drawPlat(g, a, v.plat);
    if (v.live && v.held && v.tgt) drawZone(g, a, v.held);
    for (const r of v.rigs) drawRig(g, a, r, v);
    drawTrail(g, a, v);
    const { x, y, glow: lit } = v.hero;
    if (lit > 0.05) glow(g, a, x, y, 60 + 20 * lit, GOLD, 0.45 * lit);
    if (v.live) drawTP(g, a);
    drawHero(g, a, v.hero);
  });
}
