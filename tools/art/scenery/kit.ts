// Brushes of everything drawn flat: places and small pictures. Light from the upper left, round ends and joins.

export const INK = '#0B1426';
export const line = (color = INK, width = 3) =>
  `stroke="${color}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`;

/** The same piece again and again; `i` counts them. */
export const times = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');

export const n = (v: number) => +v.toFixed(1);
export const put = (x: number, y: number, body: string, scale = 1, mirror = false) =>
  `<g transform="translate(${n(x)} ${n(y)})${scale !== 1 || mirror ? ` scale(${mirror ? -scale : scale} ${scale})` : ''}">${body}</g>`;

export const rect = (x: number, y: number, w: number, h: number, fill: string, more = '') =>
  `<rect x="${n(x)}" y="${n(y)}" width="${n(w)}" height="${n(h)}" fill="${fill}" ${more}/>`;

let ids = 0;
const id = () => `i${ids++}`;

/** From top to bottom; stops as [place, colour, opacity]. */
export function fall(
  stops: readonly (readonly [number, string, number?])[],
  sideways = false,
): [defs: string, fill: string] {
  const name = id();
  const list = stops
    .map(([at, c, o = 1]) => `<stop offset="${at}" stop-color="${c}"${o < 1 ? ` stop-opacity="${o}"` : ''}/>`)
    .join('');
  return [
    `<linearGradient id="${name}" x2="${sideways ? 1 : 0}" y2="${sideways ? 0 : 1}">${list}</linearGradient>`,
    `url(#${name})`,
  ];
}

export function shade(
  x: number,
  y: number,
  w: number,
  h: number,
  ...stops: (readonly [number, string, number?])[]
): string {
  const [defs, fill] = fall(stops);
  return defs + rect(x, y, w, h, fill);
}

/** Light that fades round a lamp. */
export function glow(x: number, y: number, rx: number, color: string, opacity = 0.6, ry = rx): string {
  const name = id();
  return `<g style="mix-blend-mode:screen"><radialGradient id="${name}"><stop stop-color="${color}" stop-opacity="${opacity}"/><stop offset=".35" stop-color="${color}" stop-opacity="${n(opacity * 45) / 100}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>
  <ellipse cx="${n(x)}" cy="${n(y)}" rx="${n(rx)}" ry="${n(ry)}" fill="url(#${name})"/></g>`;
}

/** Lays a colour over what is there as light does: 'multiply' darkens, 'screen' lightens. */
export const wash = (body: string, how: 'multiply' | 'screen' | 'soft-light' | 'overlay') =>
  `<g style="mix-blend-mode:${how}">${body}</g>`;

/** What reaches over one edge comes in at the other, so that the picture repeats without a seam. */
export function joined(width: number, body: string): string {
  const name = id();
  return `<g id="${name}">${body}</g><use href="#${name}" x="${width}"/><use href="#${name}" x="${-width}"/>`;
}

export const picture = (w: number, h: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}">${body}</svg>`;

/** A lamp's beam from a point downwards, `turn` in degrees. */
export function beam(
  x: number,
  y: number,
  length: number,
  wide: number,
  turn: number,
  color: string,
  opacity = 0.25,
): string {
  const [defs, fill] = fall([
    [0, color, opacity],
    [1, color, 0],
  ]);
  return `${defs}<path transform="translate(${n(x)} ${n(y)}) rotate(${turn})" d="M-4 0H4L${wide / 2} ${length}H${-wide / 2}Z" fill="${fill}"/>`;
}
