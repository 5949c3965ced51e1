// Pictures of the gates. The three steps of a lesson are drawn, not typed: phones differ in the emoji they have.

import { at, bust, type Face, head, headphones, INK } from '../../../shared/styles/figures';

const BOY: Face = { hair: 'spiky', color: '#C96A2B', skin: '#F6C9A0', mouth: 'grin', look: 1.4 };
const GIRL: Face = { hair: 'tail', color: '#6B2A7A', skin: '#E8AE80', mouth: 'laugh', look: -1.4 };

/** A child of each world looks over the edge of the card. */
export const KIDS = at(8, 6, 1, bust(BOY, '#EE5A33', 'football')) + at(212, 6, 1, bust(GIRL, '#FF4FA3', 'football'));

const listener = head({ hair: 'short', color: '#3B2A20', skin: '#C98B5E', eyes: 'happy' }, 'football');
export const LISTEN = at(-12, -2, 1.24, at(50, 46, 1, listener) + headphones('football'));

const teller = head({ hair: 'buns', color: '#E0A030', skin: '#F6C9A0', mouth: 'sing', look: 1.6 }, 'football');
export const TELL = `${at(40, 56, 1.2, teller)}<path d="M88 58q6 10 0 20M99 50q11 18 0 36" fill="none" stroke="${INK.football}" stroke-width="5" stroke-linecap="round"/>`;
