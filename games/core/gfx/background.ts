// The layers behind the main surface: screen elements that are moved for parallax, never redrawn.
import { load } from '../load';
import type { Background, BgLayer } from '../types';

let node: HTMLElement | null = null;
let shown = '';

export function setBackgroundNode(el: HTMLElement): void {
  node = el;
}

const length = (v: number | string | undefined) => (typeof v === 'string' ? v : `${v ?? 0}px`);

function build(layer: BgLayer): HTMLElement {
  const el = document.createElement('div');
  el.className = `g3-bg-layer ${layer.className ?? ''}`.trim();
  const { style } = el;
  style.position = 'absolute';
  style.left = length(layer.left);
  style.top = length(layer.top);
  style.width = layer.w ?? '100%';
  style.height = layer.h ?? '100%';
  if (layer.src) {
    // Decoded now, not in the first frame that shows it.
    load.image(layer.src).catch(() => {});
    style.backgroundImage = `url(${JSON.stringify(layer.src)})`;
    style.backgroundSize = layer.size ?? 'cover';
    style.backgroundPosition = layer.pos ?? 'center';
    style.backgroundRepeat = layer.repeat ?? 'no-repeat';
  }
  if (layer.css) style.background = layer.css;
  if (layer.opacity !== undefined) style.opacity = String(layer.opacity);
  if (layer.blend) style.mixBlendMode = layer.blend;
  return el;
}

export const bg: Background = {
  layers: [],

  set(layers) {
    if (!node) return undefined;
    bg.layers = (layers ?? []).map((layer) => ({ el: build(layer), depth: layer.depth ?? 0 }));
    node.textContent = '';
    node.append(...bg.layers.map((layer) => layer.el));
    shown = '';
    return bg.layers;
  },

  camera(x, y) {
    const place = `${x.toFixed(1)} ${y.toFixed(1)}`;
    if (place === shown) return;
    shown = place;
    for (const { el, depth } of bg.layers) {
      el.style.transform = `translate3d(${(-x * depth).toFixed(1)}px, ${(-y * depth).toFixed(1)}px, 0)`;
    }
  },

  layer: (i) => bg.layers[i]?.el ?? null,

  clear() {
    bg.layers = [];
    if (node) node.textContent = '';
  },
};
