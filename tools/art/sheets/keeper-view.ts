// The goalkeeper's game: the far end of the stadium, and grass and goal for every weather.
import { rng } from '../../../shared/rng';
import { FRAME, PITCH, REF, STADIUM } from '../facts/keeper-view';
import type { Picture, Script } from '../press/recipe';
import { drifts, goalFrame, pitch, puddles, type Turf, type Woodwork } from '../scenery/goalmouth';
import { beam, glow, line, picture, put, rect, shade, times } from '../scenery/kit';
import { giraffe, rows } from '../scenery/people';
import { banner, type Evening, flag, GOLD as GOLDEN, HEART, LEAGUE, mast, STAR } from '../scenery/stadium';
import { cloud, stars } from '../scenery/town';

const { w: W, h: H, horizon: HORIZON } = STADIUM;
/** The attackers' heads and arms are read against a plain wall from here down to the horizon. */
const WALL = 1012;
/**
 * The eaves at their lowest, in the middle of the picture; at x 0 they are 46 higher, at 744.
 */
const ROOF = 790;

/** A phone shows the middle half of the picture, from about 610 down to the horizon. */
function stadium(e: Evening, turf: Turf, cloth: string, wall: string): string {
  // One generator serves the stars, then the back deck, then the front one, in the order the
  // template below calls them. Another number of stars therefore changes the crowd as well.
  const r = rng(12);
  const [lit, steel, dark] = e.wall;
  // A new object, so that the doubled list of shirts does not reach the imported evening.
  const people = { ...e.people, shirts: [...e.people.shirts, ...e.people.shirts] };
  // The haze covers everything drawn so far between roof and wall. The back deck thus gets both
  // layers, 0.3 and later 0.16, and looks farther away; the front deck gets only the second. Seats
  // and steps shrink with `size`, and the rows overshoot the picture by 20 on each side.
  const deck = (y: number, count: number, size: number, haze: number) =>
    rows(r, people, { x: -20, y, w: W + 40, seat: 42 * size, rows: count, step: 36 * size, size, empty: 0 }) +
    rect(0, ROOF, W, WALL - ROOF, e.haze, `opacity="${haze}"`);
  /** The roof bends towards us on both sides. */
  const eaves = (x: number) => ROOF - 46 * (x / 540 - 1) ** 2;
  // The same bend as `eaves`, as one curve: from 744 at the edges, a control point at 836 brings
  // the middle to 790. Lamps and flags placed with `eaves` therefore sit exactly on the drawn
  // roof, as long as the picture is 1080 wide.
  const curve = (down: number) => `M0 ${eaves(0) + down}Q540 ${ROOF + 46 + down} ${W} ${eaves(W) + down}`;
  const lamp = (x: number) =>
    `<circle cx="${x}" cy="${eaves(x) + 22}" r="4.500" fill="${e.light}"/>${glow(x, eaves(x) + 26, 48, e.halo, 0.55)}`;
  // Painted from back to front, and the order does the hiding: the stand covers the feet of the
  // masts, the plain wall covers the lower part of the front deck, and the grass starts 3 pixels
  // above the horizon to cover the joint.
  return picture(
    W,
    H,
    `${shade(0, 0, W, ROOF + 20, [0, '#0E1C5A'], [0.55, e.sky[0]], [0.84, e.sky[1]], [1, e.sky[2]])}${stars(r, 70, W, 600)}
    ${cloud(470, 690, 150, e.light, 0.3)}${cloud(660, 640, 110, e.light, 0.2)}${cloud(90, 660, 170, e.light, 0.25)}
    ${[60, 330, 750, 1020].map((x) => put(x, 690, mast(0, 0, e, 200), 0.6)).join('')}
    <path d="${curve(0)}V${HORIZON}H0Z" fill="${steel}"/>${deck(850, 3, 0.56, 0.3)}
    ${rect(0, 892, W, 16, dark)}${times(24, (i) => rect(i * 45 + 2, 895, 41, 9, e.flags[i % 2], 'rx="3"'))}${rect(0, 908, W, 110, lit)}
    ${deck(954, 3, 0.8, 0.16)}${put(690, WALL, giraffe(e.flags[0], '#fff'), 0.8)}${put(400, 968, cloth, 0.52)}
    ${times(13, (i) => put(i * 90, eaves(i * 90) - 6, flag(0, 0, e.flags[i % 2], steel, dark), 0.5))}
    <g fill="none"><path d="${curve(14)}" ${line(dark, 22)}/><path d="${curve(0)}" ${line(e.roof, 22)}/><path d="${curve(-7)}" ${line('#fff', 4)} opacity=".3"/></g>
    ${times(18, (i) => lamp(30 + i * 60))}${beam(330, 690, 380, 260, -24, e.light, 0.16)}${beam(750, 690, 380, 260, 24, e.light, 0.16)}
    ${shade(0, WALL, W, HORIZON - WALL, [0, steel], [0.45, wall])}${times(12, (i) => rect(i * 90 + 44, WALL, 2, HORIZON - WALL, '#000', 'opacity=".12"'))}
    ${times(45, (i) => `<path d="M${i * 24 + 2} ${WALL}h20l-10 16Z" fill="${e.flags[i % 2]}" opacity=".7"/>`)}${rect(0, WALL - 6, W, 7, lit)}
    <path d="M506 ${HORIZON}v-32h68v32" fill="#fff" fill-opacity=".08" ${line('#fff', 2.4)} opacity=".45"/>
    ${shade(0, HORIZON - 3, W, H - HORIZON + 3, [0, turf.grass[0]], [0.2, turf.grass[1]], [1, turf.grass[2]])}`,
  );
}

/**
 * A turf colours both the strip of grass in `stadium` and the separate pitch layer, so the two
 * match. The three grass colours run from the horizon down to the lower edge.
 */
const CLUB: Turf = {
  grass: ['#1E8A56', '#33B05C', '#1F8A4C'],
  blades: ['#7ADB76', '#17784A'],
  chalk: '#F4FBF4',
  earth: '#C9B262',
  light: '#C8F0B4',
};
/**
 * The turf only; the evening that goes with it is imported as `GOLDEN`.
 */
const GOLD: Turf = {
  grass: ['#5E8A26', '#7FB236', '#4A8428'],
  blades: ['#D6DE5A', '#3F7422'],
  chalk: '#FFF4C8',
  earth: '#E8B84A',
  light: '#FFD070',
};
/**
 * Rain and snow have a pitch layer but no backdrop of their own.
 */
const RAIN: Turf = {
  grass: ['#0F4E44', '#18785A', '#125C48'],
  blades: ['#4AB08C', '#0C4A3E'],
  chalk: '#D2E8EC',
  earth: '#5A4630',
  light: '#78B4E8',
  cover: puddles(),
};
const SNOW: Turf = {
  grass: ['#7CAAB4', '#62A698', '#5A948E'],
  blades: ['#E4F2F8', '#3F8478'],
  chalk: '#FFFFFF',
  earth: '#F2F7FF',
  light: '#B4D2FF',
  cover: drifts(),
};
const WHITE: Woodwork = { paint: ['#FFFFFF', '#C3C9DC'], bands: '#F0493E', cords: '#FFFFFF' };

/**
 * The one list behind both the pictures and the game's table, so file names and sizes cannot drift
 * apart. The keys of the turfs become names: `rain` gives `pitch-rain` and `kv-pitch-rain.webp`.
 */
const LAYERS = [
  { name: 'frame-club', box: FRAME, svg: goalFrame(WHITE) },
  {
    name: 'frame-gold',
    box: FRAME,
    svg: goalFrame({ paint: ['#FFE98A', '#E0A02E'], bands: '#FFFBE8', cords: '#FFEDB0' }),
  },
  { name: 'frame-snow', box: FRAME, svg: goalFrame({ ...WHITE, bands: '#3E86D8', snow: true }) },
  ...Object.entries({ club: CLUB, gold: GOLD, rain: RAIN, snow: SNOW }).map(([name, turf]) => ({
    name: `pitch-${name}`,
    box: PITCH,
    svg: pitch(turf),
  })),
].map((layer) => ({ ...layer, image: `kv-${layer.name}.webp` }));

const backdrop = (name: string, svg: string): Picture => ({ file: `football/${name}.webp`, w: W, h: H, svg });

export const pictures: Picture[] = [
  backdrop('bg-keeper', stadium(LEAGUE, CLUB, banner(0, 0, '#F4F4F4', '#27407E', HEART), '#93A8D2')),
  backdrop('bg-keeper-gold', stadium(GOLDEN, GOLD, banner(0, 0, '#C9521E', '#6E3E12', STAR), '#6E3E12')),
  ...LAYERS.map(({ image, box: { w, h }, svg }) => ({ file: `football/fb-keeper/${image}`, w, h, svg })),
];

export const scripts: Script[] = [
  {
    file: 'football/fb-keeper/fb-keeper-view.js',
    // The table gives the bare file name without its folder, for example `kv-frame-gold.webp`,
    // together with all the numbers of the layer's box. The two backdrops are not in it.
    tables: () => ({
      FB_KEEPER_VIEW: {
        ref: REF,
        layers: Object.fromEntries(LAYERS.map(({ name, image, box }) => [name, { image, ...box }])),
      },
    }),
  },
];
