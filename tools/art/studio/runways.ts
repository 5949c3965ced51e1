// The runways. The game relies on where things are, as shares of the picture: the venue's sign at 26.2 % of the height,
// the judges on the desk's edge at 44.1 % (34.3, 50 and 65.7 % of the width), the walk from 52 to 89 %.
import { rng } from '../../../shared/rng';
import { JUDGES } from '../facts/studio';
import type { Picture } from '../press/recipe';
import { beam, fall, glow, line, n, picture, put, rect, shade, times, wash } from '../scenery/kit';
import { giraffe } from '../scenery/people';
import { bulbs, cat, cloud, house, moon, stars, tree } from '../scenery/town';

/**
 * The paths below are drawn for this size, with the middle written out as 540, so a new size means
 * going through them too.
 */
const [W, H] = [1080, 2340];
/**
 * Comes to 1032, the top of the desk. The fan of light, the badges and the desk itself are
 * measured from it.
 */
const DESK = Math.round(0.441 * H);
const SEATS = [0.343, 0.5, 0.657].map((k) => k * W);
/** Where the back wall meets the floor, and where the walk begins and ends. */
const [FLOOR, FAR, NEAR] = [1130, 1200, 2110];
/**
 * Also laid under coloured strokes as a wider one, so that a dark rim stays visible on both sides.
 */
const INK = '#0E0418';

/**
 * One venue. `behind` and `extra` are finished pieces of SVG, the rest are colours that juryBox,
 * guests and runway put into shared drawings.
 */
interface Runway {
  /** Behind everything, down to the floor. */
  behind: string;
  /** The arch round the jury: its frame and its inside. */
  arch: readonly [string, string];
  /** The walk, far and near: calm, so that every outfit shows on it. */
  walk: readonly [string, string];
  edge: string;
  /**
   * Needs at least two colours, since the two beams in runway read the first and second. Bulbs go
   * through the whole list in turn and guests draw from it at random.
   */
  lamps: readonly string[];
  /** The hall's air, and the people in it. */
  hall: readonly [string, string];
  /**
   * Painted after the walk and its footlights but before the beams, so their light falls on it
   * too.
   */
  extra?: string;
}

/** The walk's half width and its height in the picture, from far (0) to near (1). */
const half = (k: number) => 190 + 210 * k;
/**
 * Neither this nor `half` stops at 1: the nearest guests use k = 1.12, which gives a height of
 * 2219 and a half width of 425.
 */
const depth = (k: number) => FAR + (NEAR - FAR) * k;
/**
 * The path reaches 10 units from its middle, so dividing by 10 makes `size` its reach in pixels.
 * The star below follows the same rule.
 */
const spark = (x: number, y: number, size: number, fill: string) =>
  put(x, y, `<path d="M0 -10Q1 -1 10 0Q1 1 0 10Q-1 1 -10 0Q-1 -1 0 -10Z" fill="${fill}"/>`, n(size / 10));
const star = (x: number, y: number, size: number, fill: string) =>
  put(
    x,
    y,
    `<path d="M0 -10L3 -3.300L10.3 -2.500L4.8 2.300L6.4 9.600L0 5.900L-6.4 9.600L-4.8 2.300L-10.3 -2.500L-3 -3.300Z" fill="${fill}" ${line(fill, 1.5)}/>`,
    n(size / 10),
  );
const bulb = (x: number, y: number, r: number, c: string) =>
  `${glow(x, y, r * 4, c, 0.55)}<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="${c}" ${line(INK, 3)}/><circle cx="${n(x)}" cy="${n(y)}" r="${n(r / 2)}" fill="#fff"/>`;

/**
 * Shapes for a head with its middle at -56 and its top at -84. They carry no fill of their own and
 * take the group's, so hair and body form one silhouette. The last entry is a plain head.
 */
const HAIR = [
  '<circle cy="-92" r="14"/>',
  '<circle cx="-32" cy="-66" r="13"/><circle cx="32" cy="-66" r="13"/>',
  '<path d="M-24 -66L-22 -94L-9 -82L0 -100L9 -82L23 -93L24 -66Z"/>',
  '<path d="M-46 -66Q0 -78 28 -66Q26 -90 0 -90T-27 -74Z"/>',
  '',
];

/** Rows of guests on both sides, with glow sticks and cameras. */
function guests({ hall, lamps, edge }: Runway): string {
  // The seed is fixed and the generator is made anew for each runway. Each guest draws lamp
  // colour, hair, held thing and height in this order, so an added or moved draw changes all
  // guests after it.
  const r = rng(12);
  // Rows run from far to near, so that nearer guests are painted over those behind them.
  return times(9, (row) => {
    // The power packs the far rows closer together, as distance does: row 0 gives 0, row 4 about
    // 0.47 and row 8 the full 1.12, a little past the near end of the walk.
    const k = (row / 8) ** 1.25 * 1.12;
    const size = 0.75 + k * 0.75;
    return times(8, (i) => {
      const side = i % 2 ? 1 : -1;
      // Even guests go left and odd ones right, so `i >> 1` counts places outwards from the walk.
      // Odd rows shift by 26 to show between the heads in front. In row 0 the first guest stands
      // at 540 - (190 + 76 * 0.75) = 293. In near rows the outer places fall outside the picture,
      // but they still use up their draws.
      const x = 540 + side * (half(k) + (76 + (i >> 1) * 92 + (row % 2) * 26) * size);
      const c = lamps[r.int(0, lamps.length - 1)];
      const body = `<circle cy="-56" r="28"/>${HAIR[r.int(0, 4)]}<path d="M-44 90V10Q-44 -26 0 -26T44 10V90Z"/>`;
      const arm = `<path d="M34 -4L50 -62" ${line(hall[1], 17)}/>`;
      // The list has two entries, a glow stick and a camera, while the draw goes up to 4. A higher
      // index finds nothing, and that guest keeps the arm down.
      const held = [
        `${arm}${glow(54, -96, 56, c, 0.6)}<path d="M51 -70L58 -120" ${line(c, 10)}/>`,
        `${arm}<rect x="28" y="-98" width="46" height="32" rx="7" fill="${INK}"/>${glow(52, -84, 70, '#fff', 0.6)}${spark(52, -84, 26, '#fff')}`,
      ][r.int(0, 4)];
      // The same body twice: a copy in the edge colour, moved up and sideways, peeps out from
      // behind the dark one as a rim of light.
      const guest = `<g fill="${edge}" opacity=".55" transform="translate(4 -4)">${body}</g><g fill="${hall[1]}">${body}</g>${held ?? ''}`;
      // Guests on the right are mirrored, so on both sides the raised arm and the rim of light are
      // towards the walk.
      return put(x, depth(k) + 50 + r.int(-8, 8), guest, n(size), side > 0);
    });
  });
}

function juryBox({ arch, lamps, edge }: Runway): string {
  // Two posts and a half circle of radius 320 round (540, 850), so its top is at 530. The same
  // outline serves as fill, clip and frame.
  const shape = `M220 ${FLOOR}V850A320 320 0 0 1 860 850V${FLOOR}Z`;
  // Places 17 bulbs: 0 and 1 on the left post, 2 to 14 round the half circle in steps of 15
  // degrees, 15 and 16 on the right post. Bulb 0 is at (220, 1018), bulb 8 at the top (540, 530).
  // The 84 between bulbs on a post matches the arc's step, 320 * π / 12.
  const onArch = (i: number) => {
    const a = (Math.PI * (i - 2)) / 12;
    const [x, y] =
      i < 2 || i > 14
        ? [i < 2 ? 220 : 860, 850 + 84 * (i < 2 ? 2 - i : i - 14)]
        : [540 - 320 * Math.cos(a), 850 - 320 * Math.sin(a)];
    return bulb(x, y, 11, lamps[i % lamps.length]);
  };
  // The order of JUDGES decides who sits where, from left to right. SEATS has three places, so a
  // further judge would need another one there.
  const lights = Object.values(JUDGES).map(({ fur }, i) => `${glow(SEATS[i], DESK - 70, 150, fur, 0.55, 190)}`);
  const badges = Object.values(JUDGES).map(({ fur }, i) => star(SEATS[i], DESK + 72, 28, fur));
  // Painted from back to front. The ink stroke of 58 under the frame's 44 leaves 7 pixels of ink
  // on each side. The rays are 600 long and would rise above the arch, so they and the judges'
  // glows are clipped to it, and the frame then covers the cut. The platform hides the foot of the
  // arch, and the desk's top comes last, over its front.
  return `<path d="${shape}" fill="${arch[1]}" ${line(INK, 58)}/><clipPath id="arch"><path d="${shape}"/></clipPath>
  <g clip-path="url(#arch)">${times(9, (i) => `<path transform="translate(540 ${DESK}) rotate(${i * 22 - 88})" d="M0 0L-56 -600H56Z" fill="${edge}" opacity=".13"/>`)}${lights.join('')}</g>
  <path d="${shape}" fill="none" ${line(arch[0], 44)}/>${times(17, onArch)}${star(540, 748, 44, '#FFE7B0')}${star(440, 778, 24, edge)}${star(640, 778, 24, edge)}
  <path d="M130 ${FLOOR}H950L990 ${FAR + 14}H90Z" fill="${arch[0]}" ${line(INK, 8)}/>${rect(90, FAR + 14, 900, 26, arch[1])}
  <path d="M278 ${DESK + 10}H802L786 ${FLOOR + 24}H294Z" fill="${arch[1]}" ${line(INK, 8)}/>${badges.join('')}<path d="M298 ${FLOOR + 12}H782" ${line(edge, 6)}/>
  <rect x="262" y="${DESK}" width="556" height="24" rx="10" fill="#F4E8FF" ${line(INK, 6)}/>`;
}

function runway(s: Runway): string {
  // `floor` is the fill made from the walk's two colours, and `defs` has to go into the picture
  // along with it.
  const [defs, floor] = fall([
    [0, s.walk[0]],
    [1, s.walk[1]],
  ]);
  // Left open at the far end, so that a stroke draws no line where the walk meets the platform;
  // the fills add the Z. The inset doubles towards the viewer: 20 moves the side in by 20 at the
  // far end and by 40 at the near one.
  const rim = (inset: number) =>
    `M${540 - half(0) + inset} ${FAR}L${540 - half(1) + inset * 2} ${NEAR}Q540 ${NEAR + 170 - inset * 4} ${540 + half(1) - inset * 2} ${NEAR}L${540 + half(0) - inset} ${FAR}`;
  // Shares of the walk that widen towards the viewer: the first is about 0.02, the fifth 0.37, the
  // last exactly 1. Tile lines and footlights both use them, so each line ends at a pair of bulbs.
  const steps = Array.from({ length: 10 }, (_, i) => ((i + 0.6) / 9.6) ** 1.35);
  const tiles = steps.map((k) => `M${n(540 - half(k))} ${n(depth(k))}H${n(540 + half(k))}`).join('');
  const footlights = steps.map((k, i) =>
    times(2, (side) => bulb(540 + (side ? 1 : -1) * half(k), depth(k), 8 + 8 * k, s.lamps[i % s.lamps.length])),
  );
  // The order is the depth: backdrop, hall, jury, guests, walk, extra, light. The walk's outline,
  // moved down by 56, is painted before its top and shows as its thickness. The last shade darkens
  // the bottom 160 pixels over everything else.
  return picture(
    W,
    H,
    `${s.behind}${shade(0, FLOOR, W, H - FLOOR, [0, s.hall[0]], [1, s.hall[1]])}${juryBox(s)}${guests(s)}${defs}
    <path transform="translate(0 56)" d="${rim(0)}Z" fill="${s.arch[1]}" ${line(INK, 12)}/><path d="${rim(0)}Z" fill="${floor}"/>
    <path d="${tiles}" ${line('#fff', 3)} opacity=".09"/>${glow(540, 1700, 360, '#fff', 0.2, 520)}<path d="${rim(20)}" fill="none" ${line('#fff', 4)} opacity=".25"/>
    <path d="${rim(0)}" fill="none" ${line(INK, 24)}/><path d="${rim(0)}" fill="none" ${line(s.edge, 13)}/>${footlights.join('')}${s.extra ?? ''}
    ${wash(beam(60, -20, 1900, 560, -15, s.lamps[0], 0.26) + beam(1020, -20, 1900, 560, 15, s.lamps[1], 0.26), 'screen')}${shade(0, H - 160, W, 160, [0, INK, 0], [1, INK, 0.7])}`,
  );
}

const sky = (top: string, middle: string, low: string) => shade(0, 0, W, FLOOR, [0, top], [0.55, middle], [1, low]);
/**
 * One side curtain is drawn at the left edge and mirrored at the right one. The six swags, 180
 * wide each, span the width and come later, so they cover the curtains' tops.
 */
const curtains = (cloth: string, fold: string, cord: string) =>
  times(2, (i) =>
    put(
      i * W,
      0,
      `<path d="M0 0H270Q250 560 96 800Q150 960 150 ${FLOOR + 10}H0Z" fill="${cloth}" ${line(INK, 8)}/><path d="M70 0Q76 500 30 790M140 0Q140 520 54 790M205 0Q196 540 76 790M40 830L48 ${FLOOR}M70 830Q104 980 102 ${FLOOR}" fill="none" ${line(fold, 15)}/><path d="M0 822Q56 830 100 800" fill="none" ${line(cord, 20)}/>`,
      1,
      i === 1,
    ),
  ) +
  times(
    6,
    (i) =>
      `<path d="M${i * 180} -10V150q90 110 180 0V-10Z" fill="${cloth}"/><path d="M${i * 180} 150q90 110 180 0" fill="none" ${line(cord, 12)}/>`,
  );
/** Beside the round's dots, which cover the middle. */
const mirrorBall = (tone: string) =>
  put(
    742,
    360,
    `<path d="M0 -360V-70" ${line(tone, 6)}/>${glow(0, 0, 240, tone, 0.5)}<circle r="76" fill="${tone}" ${line(INK, 7)}/><path d="M-74 -15H74M-70 25H70M-56 -50H56M0 -76V76M0 -76Q-70 0 0 76Q70 0 0 -76" fill="none" ${line(INK, 3)} opacity=".4"/>${spark(-35, -38, 44, '#fff')}${spark(58, 42, 24, '#fff')}`,
  );
function confetti(colours: readonly string[], count: number): string {
  const r = rng(31);
  // Colours go in turn rather than by chance, so each gets an even share.
  return times(count, (i) => spark(r.int(20, W - 20), r.int(220, 560), r.int(7, 18), colours[i % colours.length]));
}
/**
 * The cord's control point lies 200 lower, which puts the cord at y + 400k(1 - k), 100 lower in
 * the middle. Flags use that formula to hang on it, and 20 - 40k roughly follows its slope. The
 * first, at k = 1/24, hangs at x = 45, 16 below y, turned by about 18 degrees.
 */
const flags = (y: number, colours: readonly string[]) =>
  `<path d="M0 ${y}Q540 ${y + 200} ${W} ${y}" fill="none" ${line('#F0C0E0', 5)}/>${times(12, (i) => {
    const k = (i + 0.5) / 12;
    return `<path transform="translate(${k * W} ${n(y + 400 * k * (1 - k))}) rotate(${n(20 - 40 * k)})" d="M-34 0H34L0 76Z" fill="${colours[i % colours.length]}" ${line(INK, 4)}/>`;
  })}`;

const HOMES = {
  wall: '#4A3A7C',
  side: '#3A2C66',
  lit: ['#FFD08A', '#FFB98A'],
  dark: '#33285E',
  frame: '#241A4A',
} satisfies Parameters<typeof house>[1];
const PARTY = ['#FFCC4D', '#FF7AB8', '#7BD8FF'];

function stands(): string {
  const r = rng(7);
  // Each tier reaches down to the floor and is painted over the one before, so a curved strip of
  // each stays visible.
  const tiers = times(
    5,
    (i) =>
      `<path d="M-20 ${380 + i * 150}Q540 ${520 + i * 150} 1100 ${380 + i * 150}V${FLOOR + 20}H-20Z" fill="${i % 2 ? '#3C1C7C' : '#2A1260'}" ${line('#7B3CD0', 6)}/>`,
  );
  // Each light is a stroke a tenth of a unit long and 8 wide. One path holds all 150 of a colour.
  const lights = PARTY.map(
    (c) => `<path d="${times(150, () => `M${r.int(0, W)} ${r.int(470, FLOOR)}h.1`)}" ${line(c, 8)} opacity=".75"/>`,
  );
  const burst = (x: number, y: number, c: string) =>
    `${glow(x, y, 170, c, 0.4)}${times(14, (i) => `<path transform="translate(${x} ${y}) rotate(${n((i * 360) / 14)})" d="M0 36V84M0 106v2" ${line(c, 8)}/>`)}`;
  return `${tiers}${lights.join('')}${burst(220, 270, PARTY[1])}${burst(560, 200, PARTY[0])}${burst(880, 290, PARTY[2])}`;
}

/**
 * The keys become file names. The scenery is put together while this table is built, so the
 * helpers it calls must be defined above it. Each `behind` starts with its sky, as later pieces
 * cover earlier ones. The tv venue's bars get uneven tops without a generator: (i * 137) % 260
 * gives 0, 137, 14, 151 and so on.
 */
const RUNWAYS: Record<string, Runway> = {
  'bg-runway': {
    behind: `${sky('#12041E', '#34104A', '#561C68')}${confetti(PARTY, 26)}${mirrorBall('#D9C8FF')}${curtains('#A3246E', '#741858', '#FFCC4D')}`,
    arch: ['#8A3CB8', '#2E0E50'],
    walk: ['#4A2478', '#6E3C9E'],
    edge: '#FF5FB0',
    lamps: ['#FFCC4D', '#FFE7B0'],
    hall: ['#3E1456', '#170826'],
    extra: put(150, FAR, giraffe('#FF5FB0', '#fff'), 1.3),
  },
  'bg-runway-gold': {
    behind: `${sky('#1E0A14', '#5A2A1C', '#96541C')}${confetti(['#FFCC4D', '#FFF1D2'], 50)}${mirrorBall('#FFD970')}${curtains('#D9962A', '#A8661A', '#FFF1D2')}`,
    arch: ['#E8A82E', '#4A1A24'],
    walk: ['#6A1434', '#98224A'],
    edge: '#FFCC4D',
    lamps: ['#FFE7B0', '#FFCC4D'],
    hall: ['#5A2A1C', '#1E0A14'],
    extra: put(150, FAR, giraffe('#FFCC4D', '#fff'), 1.3),
  },
  'bg-runway-yard': {
    behind: `${sky('#140E38', '#3A2E7A', '#B0688E')}${stars(rng(4), 70, W, 560)}${moon(850, 230, 52, '#241C58')}${house(rng(17), HOMES, -80, FLOOR + 10, 3, 7, 1.35)}${house(rng(19), HOMES, 760, FLOOR + 10, 3, 6, 1.35)}${tree(60, FLOOR + 20, 440, '#2A3A5E', '#3A5270')}${tree(1030, FLOOR + 20, 400, '#2A3A5E', '#3A5270')}${bulbs(-10, 380, 1090, 380, 70, PARTY, 13, 12)}`,
    arch: ['#9A6440', '#33245E'],
    walk: ['#5A3A52', '#82564E'],
    edge: '#E8B23F',
    lamps: PARTY,
    hall: ['#33305E', '#140E2C'],
    extra: `${cat(920, FAR, '#1B1030', '#FFE27A', 1.7)}${put(150, FAR, giraffe('#35A66B', '#fff'), 1.3)}`,
  },
  'bg-runway-fest': {
    behind: `${sky('#1A1050', '#8A3E9A', '#FFA06A')}${stars(rng(9), 30, W, 300)}${cloud(130, 700, 380, '#C0609E', 0.7)}${cloud(960, 600, 340, '#A04EA0', 0.7)}<path d="M-200 ${FLOOR}Q60 840 420 ${FLOOR}H660Q1020 800 1280 ${FLOOR}Z" fill="#5A3480"/>${flags(190, [...PARTY, '#2EC7B8'])}${flags(330, ['#2EC7B8', ...PARTY])}`,
    arch: ['#2E9A8E', '#2A1A62'],
    walk: ['#4A3478', '#74488E'],
    edge: '#2EC7B8',
    lamps: ['#FFCC4D', '#FF7AB8', '#fff'],
    hall: ['#5A2E74', '#1A0A2E'],
    extra: put(150, FAR, giraffe('#FFCC4D', '#E2459E'), 1.3),
  },
  'bg-runway-tv': {
    behind: `${sky('#0A0824', '#241C68', '#4A36A8')}${times(15, (i) => rect(i * 72 + 12, 330 + ((i * 137) % 260), 48, 900, ['#3EC8E8', '#7B5CFF', '#FF5FB0'][i % 3], 'rx="18" opacity=".42"'))}<path d="M0 200H${W}M0 244H${W}${times(18, (i) => `M${i * 60} 244l30 -44 30 44`)}" fill="none" ${line('#5A52B0', 9)}/>${times(5, (i) => bulb(140 + i * 200, 276, 24, '#BFE9FF'))}`,
    arch: ['#3A56D0', '#16104E'],
    walk: ['#282274', '#463AA8'],
    edge: '#3EC8E8',
    lamps: ['#BFE9FF', '#FF9FD0'],
    hall: ['#241C68', '#0A0820'],
    extra: put(150, FAR, giraffe('#3EE6FF', '#fff'), 1.3),
  },
  'bg-runway-stadium': {
    behind: `${sky('#0A0424', '#2E1470', '#6A2E9E')}${stars(rng(2), 50, W, 380)}${stands()}`,
    arch: ['#D02A8A', '#240C54'],
    walk: ['#381C7C', '#5E34AE'],
    edge: '#FFCC4D',
    lamps: ['#FF9FD0', '#9AD7FF', '#FFE7B0'],
    hall: ['#3A1878', '#0E0622'],
    extra: put(150, FAR, giraffe('#7C5CE0', '#FFCC4D'), 1.3),
  },
};

export const runways: Picture[] = Object.entries(RUNWAYS).map(([name, s]) => ({
  file: `rivodezod/${name}.webp`,
  w: W,
  h: H,
  svg: runway(s),
  quality: 0.82,
}));
