// The small helpers that the engine, the screens and the games share.
import { rng } from '../../shared/rng';
import { rw3Fmt } from '../../shared/text';
import { clamp } from '../../shared/values';
import type { Util } from './types';

export const util: Util = {
  el(tag, className, text) {
    const el = document.createElement(tag);
    if (className) el.className = className;
    if (text !== undefined && text !== null) el.textContent = String(text);
    return el;
  },
  clamp,
  dist: (x1, y1, x2, y2) => Math.hypot(x2 - x1, y2 - y1),
  fmt: rw3Fmt,
  rng,
};
