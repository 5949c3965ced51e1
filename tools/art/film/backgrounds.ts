// The stadium of a legendary goal from its three cameras, in pixels of the full size.
// The game paints over parts of these pictures: the crowd takes the club's hue, and the game's own stands and boards
// begin at fixed rows.
import { type Rng, rng } from '../../../shared/rng';
import { line, picture, put, rect, shade, times } from '../scenery/kit';
import { giraffe, rows } from '../scenery/people';
import { banner, type Evening, GOLD, HEART, LEAGUE, mast, roof, STAR } from '../scenery/stadium';
import { cloud } from '../scenery/town';
import { angle, freekick, PANORAMA, panorama, SHOT } from './cameras';
import { type PitchView, pitch, type Turf } from './pitch';

export interface Light extends Evening {
  turf: Turf;
  /** The grass at the lower edge: the game goes on in this colour where a picture ends. */
  edge: string;
  boards: readonly string[];
  cloud: string;
}
export const DAY: Light = {
  ...LEAGUE,
  turf: { light: '#4DBB52', dark: '#3FA948', tuft: '#A6EC7E' },
  edge: '#348431',
  boards: ['#F2564A', '#1B3A8C', '#2F6FE0', '#1B3A8C'],
  cloud: '#DCEBFF',
};
export const GOLDEN: Light = {
  ...GOLD,
  turf: { light: '#6DB83C', dark: '#5AA533', tuft: '#E6F07A' },
  edge: '#3a7f26',
  boards: ['#E8962A', '#7A3E12', '#C9521E', '#7A3E12'],
  cloud: '#FFE9B8',
};

const sky = (e: Light, w: number, h: number) =>
  shade(0, 0, w, h, [0, e.sky[0]], [0.55, e.sky[1]], [1, e.sky[2]]) +
  times(Math.ceil(w / 400), (i) => cloud(170 + i * 400, h * (i % 2 ? 0.3 : 0.52), 240, e.cloud, 0.5));

/** A deck of seats that ends on a rail at `foot`; `haze` pushes it back. */
function deck(r: Rng, e: Light, w: number, foot: number, count: number, size: number, haze: number): string {
  const step = 38 * size;
  const top = foot - count * step - 34 * size;
  const sector = 540;
  const people = times(Math.ceil(w / sector) + 1, (i) => {
    const seats = {
      x: i * sector - 60,
      y: foot + 6 - (count - 1) * step,
      w: sector,
      seat: 44 * size,
      rows: count,
      step,
      size,
      empty: 0.02,
    };
    return rows(
      r,
      { ...e.people, shirts: [0, 1].map((k) => e.people.shirts[(2 * i + k) % e.people.shirts.length]) },
      seats,
    );
  });
  const air = rect(0, top, w, foot - top + 30, e.haze, `opacity="${haze}"`);
  return shade(0, top, w, foot - top + 30, [0, e.wall[1]], [0.5, e.wall[0]]) + people + air;
}

/** The wall under a deck, hung with pennants. */
const rail = (e: Light, w: number, y: number, h: number) =>
  `${shade(0, y, w, h, [0, e.wall[1]], [1, e.wall[2]])}
  ${times(Math.ceil(w / 36), (i) => `<path d="M${i * 36 + 3} ${y + 4}h30l-15 22Z" fill="${e.flags[i % 2]}" opacity=".7"/>`)}${rect(0, y - 4, w, 10, e.wall[0])}`;

const roofs = (e: Light, w: number, y: number) =>
  times(Math.ceil(w / 1080), (i) => `<svg x="${i * 1080}" width="1080" height="${y + 200}">${roof(e, y, false)}</svg>`);

/** A board without words, since a mirrored take shows it the other way round, and without anything like a ball. */
function board(colour: string, starry: boolean, w: number, h: number): string {
  const size = Math.min(h / 96, w / 330);
  const arrows = `<path d="M56 -20l20 20-20 20M92 -20l20 20-20 20" fill="none" ${line('#fff', 10)} opacity=".7"/>`;
  const signs = starry
    ? times(3, (i) => put((i - 1) * 92, 0, STAR))
    : STAR.replace('#FFD23F', '#fff') + arrows + put(0, 0, arrows, 1, true);
  return `${rect(0, 0, w, h, '#101C44')}${rect(2, 3, w - 4, h - 6, colour, 'rx="4"')}${put(w / 2, h / 2, signs, size)}
  ${shade(0, h, w, h / 2, [0, '#0B2A20', 0.4], [1, '#0B2A20', 0])}`;
}

const boards = (e: Light, w: number, y: number, h: number, each: number) =>
  times(Math.ceil(w / each), (i) => put(i * each, y, board(e.boards[i % e.boards.length], i % 2 === 1, each, h)));

const cloths = (e: Light, x: number, y: number, size: number, which: number) =>
  put(
    x,
    y,
    which % 2 ? banner(0, 0, e.wall[1], e.people.ink, STAR) : banner(0, 0, '#F4F4F4', e.people.ink, HEART),
    size,
  );

const guest = (e: Light, x: number, y: number, size: number) => put(x, y, giraffe(e.flags[0], '#fff'), size);

/** Two decks; the lower one ends at `foot`. */
function stand(e: Light, w: number, foot: number, guests: string): string {
  const r = rng(19);
  return `${deck(r, e, w, foot - 372, 8, 1, 0.28)}${rail(e, w, foot - 372, 50)}
  ${deck(r, e, w, foot, 6, 1.26, 0.12)}${guests}`;
}

const cornerFlag = (e: Light, x: number) => {
  const foot = panorama(x, 0, 0);
  return put(
    foot.x,
    foot.y,
    `<path d="M0 0V-78" ${line('#291c33', 8)}/><path d="M0 0V-78" ${line('#fff', 4)}/><path d="M2 -78Q20 -78 38 -64Q20 -54 2 -52Z" fill="${e.flags[0]}" ${line('#291c33', 2.5)}/>`,
  );
};

/** From the side, from behind the halfway line to the goal; the goal itself is painted on top. */
export function tvPanorama(e: Light): string {
  const { w, h } = PANORAMA;
  const [BOARDS, WALL] = [1368, 1330];
  const guests =
    times(6, (i) => cloths(e, 330 + i * 620, WALL - 52, 0.76, i)) +
    guest(e, 1250, WALL, 1.2) +
    guest(e, 3130, WALL, 1.2);
  const view = {
    at: panorama,
    chalk: [0.2, 0.05],
    stripe: 5.25,
    tufts: { x: [-34, 54], z: [-64, 8], count: 1500, tall: 0.17 },
  } satisfies PitchView;
  return picture(
    w,
    h,
    `${sky(e, w, 640)}${times(5, (i) => mast(380 + i * 760, 380, e))}${rect(0, 600, w, 60, e.wall[1])}${pitch(view, e.turf)}
    ${stand(e, w, WALL, guests)}${roofs(e, w, 556)}${rail(e, w, WALL, BOARDS - WALL)}${boards(e, w, BOARDS, 52, 260)}
    ${shade(0, 2140, w, h - 2140, [0, e.edge, 0], [1, e.edge])}${cornerFlag(e, -34)}${cornerFlag(e, 34)}`,
  );
}

/** Straight at the goal. A plain wall stands behind its mouth, where the child has to see the ball. */
export function freekickView(e: Light): string {
  const { w, h } = SHOT;
  const [BOARDS, WALL] = [1281, 1168];
  const guests = cloths(e, 290, WALL - 130, 0.8, 0) + guest(e, 800, WALL, 1.25);
  const view = {
    at: freekick,
    chalk: [0.07, 0.09],
    stripe: 2.75,
    tufts: { x: [-7, 8], z: [-22, -2], count: 900, tall: 0.06 },
  } satisfies PitchView;
  return picture(
    w,
    h,
    `${sky(e, w, 500)}${mast(190, 270, e)}${mast(890, 270, e)}${pitch(view, e.turf)}${rect(0, 440, w, 60, e.wall[1])}
    ${stand(e, w, WALL, guests)}${roofs(e, w, 404)}${rail(e, w, WALL, BOARDS - WALL)}${boards(e, w, BOARDS, 60, 270)}
    ${shade(0, 1700, w, h - 1700, [0, e.edge, 0], [1, e.edge])}`,
  );
}

/** The crowd of the close view: where its top lies across the picture, as the game knows it. */
const SKYLINE = 'M0 480L300 560L600 676L840 810L1080 956';

/** Along the goal line: the stand curves away to the right, its people growing smaller. */
export function angleView(e: Light): string {
  const { w, h } = SHOT;
  const r = rng(23);
  const top = (x: number) => 480 + 0.17 * x + 0.000251 * x * x;
  const foot = (x: number) => 1112 - (48 * x) / w;
  const size = (x: number) => 1.5 - (0.86 * x) / w;
  let people = '';
  for (let row = 11; row >= 0; row--) {
    // Far seats first, so that near people cover them.
    for (let x = w + (row % 2) * 14; x > -60; x -= 42 * size(x)) {
      const y = foot(x) + 4 - row * 37 * size(x);
      if (y - 44 * size(x) < top(x)) continue;
      const shirts = [e.people.shirts[Math.floor((x + 60) / 230) % e.people.shirts.length]];
      people += rows(
        r,
        { ...e.people, shirts },
        { x: x - 10, y, w: 40, seat: 40, rows: 1, step: 0, size: size(x) * 1.12, empty: 0 },
      );
    }
  }
  const seats = `${SKYLINE}V1200H0Z`;
  const along = (lift: number, colour: string, width: number, more = '') =>
    `<path transform="translate(0 ${-lift})" d="M-60 470Q560 540 1140 1000" fill="none" ${line(colour, width)} ${more}/>`;
  const view = {
    at: angle,
    chalk: [0.06, 0.06],
    stripe: 1.83,
    tufts: { x: [-8, 6], z: [-9, 3], count: 1500, tall: 0.05 },
  } satisfies PitchView;
  return picture(
    w,
    h,
    `${sky(e, w, 1000)}${put(880, 560, mast(0, 0, e, 420), 0.8)}${put(420, 330, mast(0, 0, e), 1.1)}${pitch(view, e.turf)}
    <path d="${seats}" fill="${e.wall[1]}"/>${people}${cloths(e, 250, 860, 0.9, 0)}${guest(e, 900, 1076, 0.86)}
    <path d="${seats}" fill="${e.haze}" opacity=".16"/>${along(4, e.wall[2], 30)}${along(30, e.roof, 36)}${along(42, '#fff', 6, 'opacity=".3"')}${along(2, e.light, 9, 'stroke-dasharray="30 70"')}
    <g transform="skewY(-2.6)">${rail(e, w, 1112, 130)}</g>
    ${times(6, (i) => {
      // Each board is a little further away than the one before.
      const x = 1900 * (1 - 0.86 ** i);
      const wide = 1900 * 0.14 * 0.86 ** i;
      const tall = 98 - x * 0.04;
      return `<g transform="translate(${x} ${1168 - 0.065 * x}) skewY(-3.72)">${board(e.boards[(i + 1) % e.boards.length], i % 2 === 0, wide, tall)}</g>`;
    })}
    ${shade(0, 1600, w, h - 1600, [0, e.edge, 0], [1, e.edge])}`,
  );
}
