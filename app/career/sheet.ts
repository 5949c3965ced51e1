// The bottom sheet over the reward screens: one card, a purchase, the dream.

import { unbrokenTexts } from '../../shared/text';
import { $, closeLayer, openLayer } from '../shell/page';

const sheetOpen = (): boolean => $('rw3-sheet')?.hidden === false;

/** An open sheet is redrawn, and keeps its scroll position. */
export function openSheet(markup: string): void {
  const panel = $('rw3-sheet')?.firstElementChild;
  if (!panel) return;
  const top = sheetOpen() ? panel.scrollTop : 0;
  panel.innerHTML = unbrokenTexts(markup);
  openLayer('rw3-sheet');
  panel.scrollTop = top;
}

export function closeSheet(): void {
  closeLayer('rw3-sheet');
}
