import type { StageNodes } from '../shell/types';

/** The containers that screens are put into; the shell hands them over once. */
export const layers = {} as Pick<StageNodes, 'hud' | 'fx' | 'over' | 'hubOver'>;

/** Adds a screen whose touches never reach the game. */
export function open(root: HTMLElement, host: HTMLElement = layers.over): HTMLElement {
  root.dataset.ui = '';
  host.append(root);
  return root;
}
