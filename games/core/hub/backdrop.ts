// The night behind the hub. It stands still while the tiles scroll over it; only light moves in it.
import type { World } from '../../../shared/child-state';
import { box, el, pic } from '../ui';

export const backdrop = (world: World): HTMLElement =>
  box(
    `hub-scene is-${world}`,
    pic(`assets/_placeholder/hub-${world}.svg`),
    ...['left', 'middle', 'right'].map((side) => el('i', `beam is-${side}`)),
    el('i', 'flashes'),
  );
