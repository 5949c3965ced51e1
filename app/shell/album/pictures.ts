// Pictures of the album of told stories.

import { at, spectator } from '../../../shared/styles/figures';
import { SC_INK, SC_STAR24 } from '../skins/emblems';

/** On every opened card: a record and the note it plays. */
export const SC_STORY = `<svg viewBox="0 0 100 100" aria-hidden="true"><circle cx="46" cy="56" r="38" fill="#3A2A55" stroke="${SC_INK}" stroke-width="3"/><circle cx="46" cy="56" r="30" fill="none" stroke="#6E5A92" stroke-width="2.4"/><circle cx="46" cy="56" r="23" fill="none" stroke="#6E5A92" stroke-width="2.4"/><path d="M20 50Q23 34 36 28" fill="none" stroke="#fff" stroke-opacity=".45" stroke-width="4" stroke-linecap="round"/><circle cx="46" cy="56" r="14" fill="#FFCB3D" stroke="${SC_INK}" stroke-width="3"/><circle cx="46" cy="56" r="3.6" fill="${SC_INK}"/><path d="M82 34V8Q84 16 94 19" fill="none" stroke="#E2459E" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/><ellipse cx="75" cy="36" rx="8" ry="6.4" transform="rotate(-18 75 36)" fill="#E2459E"/></svg>`;

/** On the header of a shelf whose every story is told. */
export const SC_SHELF = `<svg viewBox="0 0 60 60" aria-hidden="true"><path d="M8 26L2 52 14 48 18 56 24 30ZM52 26L58 52 46 48 42 56 36 30Z" fill="#C2266F" stroke="${SC_INK}" stroke-width="2.6" stroke-linejoin="round"/><path d="M8 8Q30 0 52 8V34Q30 44 8 34Z" fill="#7C3CCB" stroke="${SC_INK}" stroke-width="2.8" stroke-linejoin="round"/><g transform="translate(17 8) scale(1.08)" style="color:#FFCB3D">${SC_STAR24}</g></svg>`;

/** Over the card of an empty album: a hall whose first row has already come. */
export const WAITING_HALL = `<svg viewBox="0 0 328 84" aria-hidden="true">${[0, 1, 2, 3]
  .map((i) => at(10 + i * 74, i % 2 ? 0 : 8, 0.86, spectator(i, i % 2 ? '#9D63EA' : '#8A55D8', '#FFF6D8', i === 2)))
  .join('')}</svg>`;

/** A card's stars, drawn small. */
export function albumHearts(n: number): string {
  const one = `<svg viewBox="0 0 24 24" width="12" height="12" aria-hidden="true">${SC_STAR24}</svg>`;
  return `<span class="hearts" role="img" aria-label="Звёзды: ${n}">${one.repeat(n)}</span>`;
}
