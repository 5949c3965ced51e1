// What hangs and stands under the dome: truss, bars and ropes, catchers, the platform and the net.

import type { Ctx2D, Frame, Sheet } from '../../kit/contract';
import { drawFrame } from '../../kit/frame';
import { nameLines } from '../common/audience';
import type { Act, Rig } from './act';
import { K } from './constants';
import { catcherColor } from './figures';
import { catchPt } from './geometry';
import { glow } from './light';
import { drawRim } from './rim';
import type { View } from './snapshot';
import { GOLD, WHITE } from './tables';

const INK = '#47223f';
/** Scene units per pixel of the props' sheet. */
const PSC = 1 / 3;

interface Prop {
  sheet: Sheet;
  f: Frame;
}

function prop({ ctx }: Act, name: string): Prop | null {
  const sheet = ctx.gfx.atlas('trp-props');
  const f = sheet?.frames[(sheet.anims?.[name]?.[0] as number | undefined) ?? -1];
  return sheet?.img && f ? { sheet, f } : null;
}

function drawProp(g: Ctx2D, { sheet, f }: Prop, x: number, y: number, rot = 0): void {
  drawFrame(g, sheet.img!, f, x, y, f.ax!, f.ay!, PSC, PSC, rot);
}

function line(g: Ctx2D, width: number, color: string, ...points: number[]): void {
  g.beginPath();
  for (let i = 0; i < points.length; i += 2) g.lineTo(points[i]!, points[i + 1]!);
  g.lineWidth = width;
  g.strokeStyle = color;
  g.stroke();
}

// ── Truss ───────────────────────────────────────────────────────────────────

export function drawRigging(g: Ctx2D, a: Act, left: number, right: number): void {
  const { set, fig } = a;
  const light = set.GOLD ? 'rgba(255,214,120,.55)' : 'rgba(210,170,230,.45)';
  line(g, 6, 'rgba(20,6,30,.9)', left - 20, K.PY - 6, right + 20, K.PY - 6);
  line(g, 2, light, left - 20, K.PY - 7, right + 20, K.PY - 7);
  if (fig.hero) return;
  for (let x = Math.ceil(left / 90) * 90; x < right; x += 90) {
    glow(g, a, x, K.PY - 6, 16, set.GOLD ? GOLD : '#ff8fc8', 0.5);
    g.fillStyle = set.GOLD ? '#ffe39a' : '#ffd1ea';
    g.beginPath();
    g.arc(x, K.PY - 6, 2.4, 0, 2 * Math.PI);
    g.fill();
  }
}

// ── Net ─────────────────────────────────────────────────────────────────────

/** Width of half the net's picture, and of a mesh of the net that is drawn without it. */
const TILE = 52;
const CELL = 26;

/** Farther than this from the dent the net hangs straight. */
const DENT = 200;
/** Pieces of a half where the net gives: each leans along the dent, so that the rope stays one line. */
const PIECES = 4;

function drawStrip(
  g: Ctx2D,
  { sheet, f }: Prop,
  sag: (x: number) => number,
  net: View['net'],
  left: number,
  right: number,
): void {
  const half = f.w / 2;
  for (let i = Math.floor((left - 104) / TILE); i * TILE < right + 2; i++) {
    const from = f.x + (i % 2 ? half : 0);
    const x = i * TILE;
    if (Math.abs(net.sag) < 0.5 || Math.abs(x + TILE / 2 - net.x) > DENT) {
      // A hair wider than its place: no seam shows between two halves.
      g.drawImage(sheet.img!, from, f.y, half, f.h, x, K.NETY - f.ay! * PSC, TILE + 0.3, f.h * PSC);
      continue;
    }
    const w = TILE / PIECES;
    for (let k = 0; k < PIECES; k++) {
      const at = x + k * w;
      const dent = sag(at);
      const lean = (sag(at + w) - dent) / w;
      const tall = PSC * (1 + dent / 120);
      g.save();
      g.transform(1, lean, 0, 1, at, K.NETY + dent);
      g.drawImage(
        sheet.img!,
        from + (k * half) / PIECES,
        f.y,
        half / PIECES,
        f.h,
        0,
        -f.ay! * tall,
        w + 0.3,
        f.h * tall,
      );
      g.restore();
    }
  }
}

export function drawNet(g: Ctx2D, a: Act, net: View['net'], left: number, right: number): void {
  const { set } = a;
  const sag = (x: number) => net.sag * Math.exp(-(((x - net.x) / 80) ** 2));
  const strip = prop(a, `net-${set.AKEY}`);
  if (strip) {
    drawStrip(g, strip, sag, net, left, right);
    return;
  }
  const top = (x: number) => K.NETY + sag(x);
  const foot = (x: number) => K.NETY + 30 + sag(x) / 2;
  const from = Math.floor((left - 30) / CELL) * CELL;
  g.beginPath();
  for (let x = from; x < right + 30; x += CELL) {
    g.moveTo(x, top(x));
    g.lineTo(x + CELL, foot(x + CELL));
    g.moveTo(x + CELL, top(x + CELL));
    g.lineTo(x, foot(x));
  }
  g.lineWidth = 1.2;
  g.strokeStyle = set.AR.mesh;
  g.stroke();
  const rope: number[] = [];
  for (let x = from; x <= right + 30; x += CELL / 2) rope.push(x, top(x));
  line(g, 3.5, set.AR.net, ...rope);
  line(g, 2, 'rgba(255,170,220,.3)', from, K.NETY + 30, right + 30, K.NETY + 30);
}

// ── Platform ────────────────────────────────────────────────────────────────

/** The post ends behind the front row at any zoom, not in the air under the net. */
const FLOOR = K.PY + 900;

/** Scene units per pixel of the hero's sheet for which the microphone's stand was drawn. */
const STAND = 0.31;

function drawStand(g: Ctx2D, a: Act, x: number, y: number): void {
  const { gfx } = a.ctx;
  const items = gfx.atlas('sh-items');
  const i = items?.anims?.mic_stand?.[0] as number | undefined;
  if (!items || i === undefined) return;
  const scale = (STAND * (a.fig.hero?.ppm ?? 150)) / (items.frames[i]?.ppm ?? 100);
  gfx.sprite(g, 'sh-items', i, x - 24, y + 1, { scale });
  if (a.set.REDUCED) return;
  glow(g, a, x - 24, y - 0.85 * K.BODY * 1.6, 12, WHITE, 0.3 + 0.25 * Math.sin(6 * a.clock));
}

export function drawPlat(g: Ctx2D, a: Act, { x, y, a: alpha }: Act['plat']): void {
  if (alpha <= 0.02) return;
  const { set, ctx } = a;
  const before = g.globalAlpha;
  g.globalAlpha = before * alpha;
  const deck = prop(a, set.AKEY === 'gold' ? 'plat-gold' : 'plat-club');
  const post = deck ? y + (deck.f.h - deck.f.ay!) * PSC - 2 : y + 4;
  line(g, 5, 'rgba(25,6,32,.9)', x + 20, post, x + 20, FLOOR);
  line(g, 2.4, set.GOLD ? GOLD : '#b79be6', x + 20, post, x + 20, FLOOR);
  if (deck) {
    drawProp(g, deck, x, y);
    if (set.MIC) drawStand(g, a, x, y);
  } else {
    ctx.gfx.rrect(g, x - 36, y - 2, 70, 10, 4);
    g.fillStyle = set.GOLD ? GOLD : '#7b5cff';
    g.fill();
    g.lineWidth = 2.5;
    g.strokeStyle = INK;
    g.stroke();
    g.fillStyle = 'rgba(255,255,255,.35)';
    g.fillRect(x - 32, y, 62, 2);
  }
  g.globalAlpha = before;
}

// ── Bars and catchers ───────────────────────────────────────────────────────

function drawBar(g: Ctx2D, a: Act, r: Rig, x: number, y: number): void {
  const { set, ctx } = a;
  const { gfx } = ctx;
  const tape = set.TH && !set.GOLD && !r.final ? set.TH.tape : null;
  const bar = prop(a, r.final ? 'bar-gold' : `bar-${set.AKEY}`);
  if (bar) drawProp(g, bar, x, y, -r.th);
  if (bar && !tape) return;
  g.save();
  g.translate(x, y);
  g.rotate(-r.th);
  if (bar) {
    gfx.rrect(g, -6, -3, 12, 6, 3);
    g.globalAlpha *= 0.85;
    g.fillStyle = tape!;
    g.fill();
  } else {
    gfx.rrect(g, -18, -4, 36, 8, 4);
    g.fillStyle = r.final ? GOLD : set.AR.bar;
    g.fill();
    g.lineWidth = 2;
    g.strokeStyle = INK;
    g.stroke();
    g.fillStyle = r.final ? '#fff2b8' : (tape ?? set.AR.tape);
    for (const at of [-12, -4, 4, 12]) g.fillRect(at - 1.5, -3, 3, 6);
  }
  g.restore();
}

/** The second artist hangs by the knees, the hands on the catch point. */
function drawCatcher(g: Ctx2D, a: Act, r: Rig, holds: boolean): void {
  const { fig, clock, SPS } = a;
  const index = holds ? 1 : 0;
  const f = fig.catcher?.frames[index];
  const picture = fig.catcher?.img;
  if (!f || !picture) return;
  const { x, y } = catchPt(r, r.th);
  const rot = -r.th - Math.atan2(-(f.hx! - f.ax!), f.hy! - f.ay!);
  if (r.final) glow(g, a, x, y - 30, 100, GOLD, 0.45 + 0.12 * Math.sin(5 * clock));
  drawRim(g, a, picture, f, x, y, f.hx!, f.hy!, SPS, SPS, rot);
  drawFrame(g, fig.goldC[catcherColor(a, r.final) ?? ''] ?? picture, f, x, y, f.hx!, f.hy!, SPS, SPS, rot);
}

/** The star friend's name, before the catcher's chest: over his knees the billboard would hide it. */
function drawTag(g: Ctx2D, { set, ctx }: Act, r: Rig): void {
  const lines = nameLines(set.STAR);
  const w = 8.4 * Math.max(...lines.map((line) => line.length)) + 8;
  const x = r.x + 66 * Math.sin(r.th) - 24 - w / 2;
  const y = r.y + 66 * Math.cos(r.th);
  ctx.gfx.rrect(g, x - w / 2, y - 8, w, 4 + 12 * lines.length, 6);
  g.fillStyle = 'rgba(20,6,32,.75)';
  g.fill();
  for (const [i, line] of lines.entries())
    ctx.gfx.text(g, line, x, y + 12 * i, { size: 11, color: r.final ? GOLD : WHITE });
}

export function drawRig(g: Ctx2D, a: Act, r: Rig, v: View): void {
  const { set, ctx } = a;
  const { gfx } = ctx;
  const length = r.type === 'catcher' ? K.LC : K.L;
  const sin = Math.sin(r.th);
  const cos = Math.cos(r.th);
  const x = r.x + length * sin;
  const y = r.y + length * cos;
  // The ropes end at the loops above the bar.
  const up = gfx.atlas('trp-props') ? 12.7 : 0;
  for (const [width, color] of [
    [4.2, 'rgba(25,6,32,.85)'],
    [2, r.final ? '#ffe0a0' : set.AR.rope],
  ] as const) {
    for (const side of [-1, 1]) {
      line(g, width, color, r.x + 5 * side, r.y, x - up * sin + 15 * side * cos, y - up * cos - 15 * side * sin);
    }
  }
  if (r.glow > 0.05) glow(g, a, x, y, 40, WHITE, 0.6 * r.glow);
  if (set.AKEY === 'a3' && !set.GOLD) glow(g, a, x, y, 34, set.AR.bar, 0.5);
  drawBar(g, a, r, x, y);
  g.fillStyle = '#1a0726';
  g.fillRect(r.x - 8, r.y - 7, 16, 7);
  if (r.type !== 'catcher') return;
  drawCatcher(g, a, r, r === v.held);
  if (set.STAR && r === v.tgt) drawTag(g, a, r);
}
