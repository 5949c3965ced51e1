import { el } from '../ui';

const LENGTH = 2 * Math.PI * 46;

/** A ring that fills clockwise from the top, in the world's accent colour unless it has its own. */
export function ring(share: number, color?: string): HTMLElement {
  const node = el('i', 'ring');
  const circle = '<circle cx="52" cy="52" r="46"';
  node.innerHTML = `<svg viewBox="0 0 104 104" aria-hidden="true">${circle} class="ring-whole"/>${circle} class="ring-part"
    stroke-dasharray="${LENGTH.toFixed(1)}" stroke-dashoffset="${(LENGTH * (1 - share)).toFixed(1)}"/></svg>`;
  if (color) (node.querySelector('.ring-part') as SVGElement).style.stroke = color;
  return node;
}
