// The night behind the hub. It stands still while the tiles scroll over it; only light moves in it.
import './backdrop.css';
import type { World } from '../../../shared/child-state';
import { box, el, pic } from '../ui';

/** A beam is painted once; swaying, the phone only shifts the finished picture. */
const beam = (side: string, colour: string): string =>
  `<svg class="beam is-${side}" viewBox="0 0 100 100" preserveAspectRatio="none" aria-hidden="true">
  <linearGradient id="beam-${side}" x2="0" y2="1"><stop stop-color="${colour}" stop-opacity=".36"/><stop offset=".9" stop-color="${colour}" stop-opacity="0"/></linearGradient>
  <path d="M46 0H54L100 100H0Z" fill="url(#beam-${side})"/></svg>`;

const LIGHTS = {
  football: [beam('left', '#bee1ff'), beam('right', '#bee1ff')],
  rivodezod: [beam('left', '#ff2d95'), beam('middle', '#ffcc4d'), beam('right', '#3ee6ff')],
};

export function backdrop(world: World): HTMLElement {
  const lights = el('div');
  lights.innerHTML = LIGHTS[world].join('');
  return box(`hub-scene is-${world}`, pic(`assets/_placeholder/hub-${world}.svg`), lights, el('i', 'flashes'));
}
