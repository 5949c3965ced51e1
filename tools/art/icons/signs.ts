// What the small pictures of feats, trials and conditions are put together from, in a box of 64.
// They speak without a word beside them: a deed, and how many times or how far.
import { ball } from '../../../app/shell/skins/emblems';
import { INK, line, n, put } from '../scenery/kit';

export const GOLD = '#FFD23F';
export const icon = (body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64" viewBox="0 0 64 64">${body}</svg>`;
/** A coloured line with ink round it. */
export const rod = (path: string, color: string, width = 6, ink = INK) =>
  `<path d="${path}" fill="none" ${line(ink, width + 5)}/><path d="${path}" fill="none" ${line(color, width)}/>`;
export const shape = (path: string, fill: string, width = 3) =>
  `<path d="${path}" fill="${fill}" ${line(INK, width)}/>`;
export const ballAt = (x: number, y: number, r: number) => put(x, y, ball(r, r * 0.11));

/** Numbers are drawn: a picture cannot know which fonts a phone has. Each in a box of 10 × 14. */
const DIGITS = [
  'M5 0Q10 0 10 7T5 14T0 7T5 0Z',
  'M2 3L6 0V14',
  'M0 3.500Q1 0 5 0T10 4Q10 7 0 14H10',
  'M1 1Q9 -1.500 9 3.500Q9 6.500 4.500 6.500Q10 6.500 10 10.500Q10 14 5 14Q1 14 0 11.500',
  'M7.500 14V0L0 10H10',
  'M9 0H2L1 6.500Q10 4 10 9.500Q10 14 5 14Q1 14 0 11.500',
  'M8.500 0Q0 3 0 9.500Q0 14 5 14T10 9.500Q10 5.500 5 5.500T0 9.500',
  'M0 0H10L4 14',
  'M5 6.500Q1 6.500 1 3.200T5 0T9 3.200T5 6.500Q0 6.500 0 10.200T5 14T10 10.200T5 6.500Z',
  'M10 4.500Q10 8.500 5 8.500T0 4.500Q0 0 5 0T10 4.500Q10 11 1.500 14',
];
const LETTERS: Record<string, string> = { м: 'M0 14V6L4.500 11L9 6V14', '-': 'M1 7H9' };
export function digits(text: string, x: number, y: number, size: number, color: string, width = 3): string {
  const k = size / 14;
  const paths = [...text].map((c, i) => `<path transform="translate(${i * 14.5} 0)" d="${LETTERS[c] ?? DIGITS[+c]}"/>`);
  const wide = (text.length * 14.5 - 4.5) * k;
  return `<g transform="translate(${n(x - wide / 2)} ${n(y - size / 2)}) scale(${n(k * 100) / 100})" fill="none" ${line(color, width / k)}>${paths.join('')}</g>`;
}

/** How many times: the number in the corner. */
export function tally(count: number | string): string {
  const text = String(count);
  const w = text.length * 12 + 14;
  return `<rect x="${62 - w}" y="36" width="${w}" height="26" rx="13" fill="${GOLD}" ${line(INK, 3)}/>${digits(text, 62 - w / 2, 49, 14, '#2A1D00', 3.6)}`;
}

/** How far, on a board at the edge of the pitch. */
export const metres = (count: number) =>
  `<rect x="14" y="37" width="48" height="24" rx="6" fill="#1F8A4C" ${line(INK, 3)}/>${digits(`${count}м`, 38, 49, 13, '#fff', 3.2)}`;

export const burst = (x: number, y: number, r: number, color = GOLD) =>
  shape(
    `M${Array.from({ length: 16 }, (_, i) => {
      const d = i % 2 ? r * 0.6 : r * (i % 4 ? 0.88 : 1);
      return `${n(x + d * Math.sin((i * Math.PI) / 8))} ${n(y - d * Math.cos((i * Math.PI) / 8))}`;
    }).join('L')}Z`,
    color,
    2.6,
  );
export const star = (x: number, y: number, r: number, fill = GOLD, width = 2.6) =>
  shape(
    `M${Array.from({ length: 10 }, (_, i) => {
      const d = i % 2 ? r * 0.5 : r;
      return `${n(x + d * Math.sin((i * Math.PI) / 5))} ${n(y - d * Math.cos((i * Math.PI) / 5))}`;
    }).join('L')}Z`,
    fill,
    width,
  );
export const sparkle = (x: number, y: number, r: number, fill = '#fff') => {
  const k = n(r * 0.28);
  return shape(
    `M${x} ${y - r}L${x + k} ${y - k}L${x + r} ${y}L${x + k} ${y + k}L${x} ${y + r}L${x - k} ${y + k}L${x - r} ${y}L${x - k} ${y - k}Z`,
    fill,
    2.2,
  );
};

/** An arrow that runs round a point: from one hour of the clock to another. */
export function turning(
  x: number,
  y: number,
  r: number,
  from: number,
  hours: number,
  color: string,
  width = 4.4,
): string {
  const at = (hour: number, d = r) =>
    [x + d * Math.sin((hour * Math.PI) / 6), y - d * Math.cos((hour * Math.PI) / 6)] as const;
  const [x0, y0] = at(from);
  const [x1, y1] = at(from + hours);
  const path = `M${n(x0)} ${n(y0)}A${r} ${r} 0 ${Math.abs(hours) > 6 ? 1 : 0} ${hours > 0 ? 1 : 0} ${n(x1)} ${n(y1)}`;
  const angle = n((from + hours) * 30 + (hours > 0 ? 0 : 180));
  const head = `<path transform="translate(${n(x1)} ${n(y1)}) rotate(${angle})" d="M-2 -7L9 0L-2 7Z" fill="${color}" ${line(INK, 2.4)}/>`;
  return rod(path, color, width) + head;
}

/** A trial stands on a round ground of its own colour. */
export const round = (ground: string, body: string) =>
  `<circle cx="32" cy="32" r="29" fill="${ground}" ${line(INK, 3)}/><path d="M9 25A24 24 0 0 1 24 9.500" fill="none" ${line('#fff', 3)} opacity=".55"/>${put(32 * 0.18, 32 * 0.18, body, 0.82)}`;
