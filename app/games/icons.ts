// Small pictures of the games' buttons, drawn in the colour of the text around them.

const icon = (box: number, size: number, inside: string): string =>
  `<svg viewBox="0 0 ${box} ${box}" width="${size}" height="${size}" aria-hidden="true">${inside}</svg>`;
const line = (path: string, width = 2.4): string =>
  `<path d="${path}" fill="none" stroke="currentColor" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

export const G3_ICON = {
  pad: icon(
    24,
    26,
    '<path fill-rule="evenodd" d="M7.5 6h9C20.6 6 23 11 23 15.4c0 3.6-3.6 4-5.2 1.9L16.4 15.5H7.6L6.2 17.3C4.6 19.4 1 19 1 15.4 1 11 3.4 6 7.5 6ZM7 8.3V10H5.3v2H7v1.7h2V12h1.7v-2H9V8.3ZM17.8 8.2a1.4 1.4 0 1 0 0 2.8 1.4 1.4 0 0 0 0-2.8ZM15 11.2a1.4 1.4 0 1 0 0 2.8 1.4 1.4 0 0 0 0-2.8Z" fill="currentColor"/>',
  ),
  book: icon(24, 22, line('M12 6.5Q8 3.8 3.5 4.5V18.5Q8 17.8 12 20.5 16 17.8 20.5 18.5V4.5Q16 3.8 12 6.5ZM12 6.5V20')),
  check: icon(24, 22, line('M4.5 12.5L9.8 17.8 19.5 7', 3.6)),
};

const GOLD = 'var(--gold)';

export const G3_TILE_IC = {
  week: icon(
    30,
    30,
    `${line('M4 7.5h22v18H4ZM4 12.5h22M9.5 4v5M20.5 4v5')}<path d="M8 15.5h4.5v4H8ZM17.5 15.5H22v4h-4.5Z" fill="${GOLD}" stroke="currentColor" stroke-width="1.2"/>`,
  ),
  wall: icon(
    30,
    30,
    `${line('M9 3l4 9M21 3l-4 9')}<circle cx="15" cy="19" r="8.5" fill="${GOLD}" stroke="currentColor" stroke-width="2.4"/><path d="M15 13.8l1.6 3.3 3.6.5-2.6 2.5.6 3.6L15 22l-3.2 1.7.6-3.6-2.6-2.5 3.6-.5Z" fill="#fff"/>`,
  ),
  look: icon(
    30,
    30,
    `${line('M3.5 9.5h5.5l2-3.5h8l2 3.5h5.5v15.5h-23Z')}<circle cx="15" cy="16.5" r="5" fill="${GOLD}" stroke="currentColor" stroke-width="2.4"/>`,
  ),
  paint: icon(
    30,
    30,
    `${line('M15 4C8 4 3 9 3 15.5S8 26.5 14 26.5c3 0 3.2-2.2 2.2-4-1-2 .3-3.8 2.6-3.8H23c2.5 0 4-1.7 4-4.2C27 8.5 22 4 15 4Z')}<circle cx="9.5" cy="15" r="2.2" fill="var(--accent)"/><circle cx="14" cy="9.8" r="2.2" fill="${GOLD}"/><circle cx="20.5" cy="11.5" r="2.2" fill="var(--main)"/>`,
  ),
};
