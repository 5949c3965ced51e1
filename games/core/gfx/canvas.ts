// The main drawing surface of a round, and the drawing helpers every game shares.

import { clamp } from '../../../shared/values';
import { newSurface } from '../../kit/surface';
import { G3 } from '../g3';
import { quality } from '../quality';
import type { Ctx2D, TextOptions } from '../types';
import { setBackgroundNode } from './background';
import { keepSurface, memTick } from './memory';

/** Size in layout pixels, pixel ratio and the surface itself: the plain members of `gfx`. */
export const surface = {
  W: 360,
  H: 640,
  dpr: 1,
  canvas: null as unknown as HTMLCanvasElement,
  g: null as unknown as Ctx2D,
};

export function setup(canvas: HTMLCanvasElement, bgNode: HTMLElement): void {
  surface.canvas = canvas;
  surface.g = canvas.getContext('2d', { alpha: true })!;
  setBackgroundNode(bgNode);
}

export function resize(w: number, h: number): void {
  const { canvas } = surface;
  surface.W = w;
  surface.H = h;
  surface.dpr = quality.dpr();
  const width = Math.round(w * surface.dpr);
  const height = Math.round(h * surface.dpr);
  // Writing the size clears the surface, even when it stays the same.
  if (canvas.width !== width) canvas.width = width;
  if (canvas.height !== height) canvas.height = height;
  canvas.style.width = `${w}px`;
  canvas.style.height = `${h}px`;
}

/** Begins a frame: an empty surface in layout pixels, through which the background layers show. */
export function begin(): void {
  memTick();
  const { g, canvas, dpr } = surface;
  g.setTransform(1, 0, 0, 1, 0, 0);
  g.globalAlpha = 1;
  g.globalCompositeOperation = 'source-over';
  g.clearRect(0, 0, canvas.width, canvas.height);
  g.setTransform(dpr, 0, 0, dpr, 0, 0);
}

// ── Text ────────────────────────────────────────────────────────────────────

/** The world's font for a text drawn on a surface. */
function fontOf(size: number, font: 'display' | 'body' = 'display', weight?: number | string): string {
  const family = G3.fonts?.[font === 'body' ? 'body' : 'display'] ?? 'sans-serif';
  const strength = weight ?? (font === 'body' ? 800 : '');
  return `${strength} ${size}px ${family}`;
}

let ruler: Ctx2D | undefined;

/** Measures on a surface outside the page: a font set on the main one makes the browser compute the page's styles. */
export function textWidth(words: string, size: number, font?: 'display' | 'body'): number {
  ruler ??= keepSurface(newSurface(1, 1)).getContext('2d')!;
  ruler.font = fontOf(size, font);
  return ruler.measureText(words).width;
}

export function text(g: Ctx2D, words: string | number, x: number, y: number, o: TextOptions = {}): void {
  const size = o.size || 24;
  const line = String(words);
  const before = g.globalAlpha;
  if (o.alpha !== undefined) g.globalAlpha = before * clamp(o.alpha, 0, 1);
  g.font = fontOf(size, o.font, o.weight);
  g.textAlign = o.align ?? 'center';
  g.textBaseline = o.base ?? 'middle';
  if (o.shadow) {
    g.shadowColor = o.shadow;
    g.shadowBlur = o.shadowBlur ?? size * 0.4;
  }
  if (o.stroke) {
    g.strokeStyle = o.stroke;
    g.lineWidth = o.strokeW ?? Math.max(2, size * 0.14);
    g.lineJoin = 'round';
    g.strokeText(line, x, y);
  }
  g.fillStyle = o.color ?? '#fff';
  g.fillText(line, x, y);
  if (o.shadow) {
    g.shadowColor = 'transparent';
    g.shadowBlur = 0;
  }
  g.globalAlpha = before;
}

// ── Shapes and light ────────────────────────────────────────────────────────

export function rrect(g: Ctx2D, x: number, y: number, w: number, h: number, r: number): void {
  g.beginPath();
  if (typeof g.roundRect === 'function') {
    g.roundRect(x, y, w, h, r);
    return;
  }
  const c = Math.min(r, w / 2, h / 2);
  g.moveTo(x + c, y);
  g.arcTo(x + w, y, x + w, y + h, c);
  g.arcTo(x + w, y + h, x, y + h, c);
  g.arcTo(x, y + h, x, y, c);
  g.arcTo(x, y, x + w, y, c);
  g.closePath();
}

const glows = new Map<string, HTMLCanvasElement>();

function glowTex(color: string): HTMLCanvasElement {
  const ready = glows.get(color);
  if (ready) return ready;
  const texture = keepSurface(newSurface(128, 128));
  const g = texture.getContext('2d')!;
  // The context writes any colour back as "#rrggbb" or "rgba(r, g, b, a)".
  g.fillStyle = color;
  const plain = String(g.fillStyle);
  const [red, green, blue, alpha = 0.4] = plain.startsWith('#')
    ? [1, 3, 5].map((i) => Number.parseInt(plain.slice(i, i + 2), 16))
    : (plain.match(/[\d.]+/g) ?? []).map(Number);
  // Transparent of the same colour: a fade to transparent black would leave a dark rim.
  const light = g.createRadialGradient(64, 64, 0, 64, 64, 64);
  light.addColorStop(0, color);
  light.addColorStop(0.45, `rgba(${red}, ${green}, ${blue}, ${alpha})`);
  light.addColorStop(1, `rgba(${red}, ${green}, ${blue}, 0)`);
  g.fillStyle = light;
  g.fillRect(0, 0, 128, 128);
  glows.set(color, texture);
  return texture;
}

export function glow(g: Ctx2D, x: number, y: number, r: number, color: string, alpha = 0.6): void {
  if (!(r > 0 && alpha > 0)) return;
  const alphaBefore = g.globalAlpha;
  const blendBefore = g.globalCompositeOperation;
  g.globalCompositeOperation = 'lighter';
  if (quality.p.fx) {
    g.globalAlpha = Math.min(1, alphaBefore * alpha);
    g.drawImage(glowTex(color), x - r, y - r, r * 2, r * 2);
  } else {
    g.globalAlpha = Math.min(1, alphaBefore * alpha * 0.4);
    g.fillStyle = color;
    g.beginPath();
    g.arc(x, y, r * 0.6, 0, Math.PI * 2);
    g.fill();
  }
  g.globalAlpha = alphaBefore;
  g.globalCompositeOperation = blendBefore;
}
