// The bottom sheet over the reward screens: one card, a purchase, the dream.

import { $, closeLayer, openLayer } from '../shell/page';

export function openSheet(markup: string): void {
  const panel = $('rw3-sheet')?.firstElementChild;
  if (!panel) return;
  panel.innerHTML = markup;
  panel.scrollTop = 0;
  openLayer('rw3-sheet');
}

export function closeSheet(): void {
  closeLayer('rw3-sheet');
}
