// A short message over the lower part of the app.

import { clamp } from '../../shared/values';
import { GRADE_NORMS } from './grade';
import { $, onShow, setText } from './page';
import { childGrade } from './record/state';

const SHORT = 2800;
/** The message covers a part of the screen, so it goes after this time even if a child reads very slowly. */
const AT_MOST = 15_000;

let hiding = 0;

function hide(): void {
  const toast = $('rw3-toast');
  if (toast) toast.hidden = true;
}

/** About as long as a child of this grade reads. */
export function readingTime(text: string): number {
  const [wordsAMinute] = GRADE_NORMS[childGrade()]!.wpm;
  return clamp((text.split(' ').length * 60_000) / wordsAMinute, SHORT, AT_MOST);
}

/** A new message replaces the old one. It stays for so many milliseconds, or until another screen opens. */
export function rw3Toast(text: string, ms = SHORT): void {
  const toast = $('rw3-toast');
  if (!toast) return;
  setText('rw3-toast', text);
  toast.hidden = false;
  clearTimeout(hiding);
  hiding = window.setTimeout(hide, ms);
}

export const wireToast = (): void => onShow(hide);
