// A short message over the lower part of the app.

import { $ } from './page';

/** A child reads slowly: several lines stay longer. */
const LETTER_MS = 60;

let hiding = 0;

/** A new message replaces the old one and gets its own full time. */
export function rw3Toast(text: string): void {
  const toast = $('rw3-toast');
  if (!toast) return;
  toast.textContent = text;
  toast.hidden = false;
  clearTimeout(hiding);
  hiding = window.setTimeout(
    () => {
      toast.hidden = true;
    },
    Math.max(2800, text.length * LETTER_MS),
  );
}
