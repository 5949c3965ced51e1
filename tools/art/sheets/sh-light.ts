// Feats, trials, conditions and arenas of «Свет».
import { arena, featPictures, gameVectors, H, specks, W } from '../icons/game';
import { burst, digits, GOLD, icon, rod, round, shape, sparkle, star, tally } from '../icons/signs';
import type { Picture } from '../press/recipe';
import { glow, INK, line, put, shade, times } from '../scenery/kit';

/**
 * Builds the game's feats, trials, conditions and two arenas as SVG strings. `spot` is the core
 * piece: a lamp, its cone and the pool it throws, used small in the icons and enlarged on the
 * arena stage. In the duet drawings a pink star and a teal diamond stand in the pools. FEATS and
 * TRIALS hold bare drawings, and `framed` wraps them with `icon` just before export, so a table
 * entry must not be wrapped a second time.
 */
const GAME = 'rivodezod/sh-light';

/** The hero's beam, the partner's, and their light tints. */
const [PINK, TEAL, ROSE, MINT] = ['#FF3D9E', '#22D6B0', '#FFB3D9', '#9FF7E3'];
/**
 * CREAM is also the light of a single lamp and of the bursts, STEEL the metal of lamps and
 * fountains.
 */
const [CYAN, CREAM, STEEL] = ['#3EE6FF', '#FFF1A8', '#4A5690'];

/**
 * `ink` goes straight to `line`, even when it is 0.
 */
const oval = (x: number, y: number, rx: number, ry: number, fill: string, ink = 2.4) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" ${line(INK, ink)}/>`;
/**
 * Four relative steps from the upper corner, r down or up and 0.78 * r sideways each time, so it
 * is a little taller than wide.
 */
const diamond = (x: number, y: number, r: number, ink = 2.4) =>
  shape(`M${x} ${y - r}l${0.78 * r} ${r}l${-0.78 * r} ${r}l${-0.78 * r} ${-r}Z`, TEAL, ink);

/** A lamp at (x0, y0) with its cone down to a pool of radius r at (x1, y1); `k` scales lamp and ink. */
function spot(x0: number, y0: number, x1: number, y1: number, r: number, tint: string, k = 1): string {
  // The lamp points straight down at 0 and turns clockwise. For a lamp at 53 9 and a pool at 16 55
  // this is atan2(37, 46), about 39 degrees, which points it down to the left.
  const turn = (Math.atan2(x0 - x1, y1 - y0) * 180) / Math.PI;
  // The cone starts 4 * k wide at the lamp and ends as wide as the pool. Its ink grows with the
  // root of k, so at 2.2 times the size the line is just about 1.5 times as thick.
  const cone = `<path d="M${x0 - 2 * k} ${y0}h${4 * k}L${x1 + r} ${y1}h${-2 * r}Z" fill="${tint}" fill-opacity=".8" ${line(INK, 2.2 * Math.sqrt(k))}/>`;
  // Drawn round the origin with its mouth downwards, as `turn` assumes.
  const lamp = `${shape('M-5 -6Q0 -9 5 -6L7 5H-7Z', STEEL, 2.2)}${oval(0, 5, 7, 2.8, '#fff', 2)}`;
  // The pool closes the lower edge of the cone, and the lamp covers its narrow start. The pool's
  // height is 0.36 of its radius: 13 wide gives 4.68 high.
  return `${cone}${oval(x1, y1, r, 0.36 * r, '#fff', 2.2 * Math.sqrt(k))}${put(x0, y0, `<g transform="rotate(${turn})">${lamp}</g>`, k)}`;
}

/**
 * Each lamp lights the far side, so the cones cross in the middle. The diamond stands in the mint
 * pool and the star in the rose one.
 */
const crossed = `${spot(53, 9, 16, 55, 13, MINT)}${spot(11, 9, 48, 55, 13, ROSE)}${diamond(16, 46, 10.5)}${star(48, 46, 10.5, PINK)}`;
const perfect = crossed + sparkle(32, 27, 13, GOLD);
const lit = `${spot(12, 9, 30, 53, 22, CREAM)}${star(29, 38, 15, PINK)}`;

/** A fountain of sparks from the origin upwards. */
const fountain = (color: string) =>
  `${shape('M-4 -6L-19 -34L-10 -29L-11 -44L-4 -35L0 -51L4 -35L11 -44L10 -29L19 -34L4 -6Z', color, 2.6)}<path d="M-2 -8L-6 -28L0 -23L6 -28L2 -8Z" fill="#fff"/>${shape('M-8 2L-6 -7H6L8 2Z', STEEL, 2.6)}`;
/**
 * A fountain is drawn upwards from the origin, so the point given is the nozzle on the floor.
 */
const pyro = put(27, 58, fountain(GOLD), 1.05) + sparkle(53, 14, 8) + sparkle(8, 42, 6, ROSE);
const double = put(18, 58, fountain(PINK), 0.86) + put(46, 58, fountain(TEAL), 0.86) + sparkle(32, 11, 9, GOLD);
/**
 * The burst and the star come first, and the two small fountains stand in front of them.
 */
const finale = `${burst(32, 24, 22, CREAM)}${star(32, 24, 13)}${put(14, 60, fountain(PINK), 0.62)}${put(50, 60, fountain(TEAL), 0.62)}`;

/**
 * The tips form an arch: x is 6, 19, 32, 45, 58 and y is 18, 9, 6, 9, 18. All five start at 32 40.
 */
const lasers = [PINK, CYAN, GOLD, CYAN, PINK].map((color, i) =>
  rod(`M32 40L${6 + 13 * i} ${6 + 3 * (i - 2) ** 2}`, color, 2.6),
);
/**
 * The bowl follows the lasers and hides their common foot, so they seem to rise from inside.
 */
const stadium = `${lasers.join('')}${shape('M4 42L9 55Q32 65 55 55L60 42Z', '#8C6CFF')}${oval(32, 42, 28, 8, '#2A1A5E', 3)}${oval(32, 43, 11, 3.5, CREAM, 0)}<path d="M14 53h.1M23 55.500h.1M32 56.500h.1M41 55.500h.1M50 53h.1" ${line('#fff', 4)}/>`;
/** The hero's mark at full speed. */
const dash = `${oval(39, 50, 20, 7, CREAM)}${rod('M8 19H19M5 30H16M10 41H20', '#fff', 2.6)}${star(40, 29, 19, PINK)}`;
/** The show level's bars, all lit and going up. */
const bars = `${[ROSE, MINT, GOLD].map((color, i) => shape(`M${5 + 18 * i} 59v-${14 + 11 * i}h17v${14 + 11 * i}z`, color, 2.6)).join('')}${rod('M8 31L40 10', TEAL, 4)}${shape('M33 4L50 3L43 18Z', TEAL, 2.6)}`;

/** A green tick: all of them. */
const all = `${oval(49, 49, 12.5, 12.5, '#22D6A8', 3)}<path d="M43 49L47.500 54L55 44" fill="none" ${line('#fff', 4)}/>`;
/**
 * The slash is moved by a transform, while the two rings add x and y themselves; both ways must
 * lead to the same place.
 */
const percentSign = (x: number, y: number, color: string) =>
  `<path transform="translate(${x} ${y})" d="M4 -6L-4 6" ${line(color, 2.4)}/>${oval(x - 4, y - 4, 2.5, 2.5, color, 0)}${oval(x + 4, y + 4, 2.5, 2.5, color, 0)}`;
/**
 * The badge takes the lower part of the icon, from y = 38 on, so a drawing that goes with it has
 * to stay above.
 */
const percent = (count: number) =>
  `<rect x="9" y="38" width="53" height="24" rx="12" fill="${GOLD}" ${line(INK, 3)}/>${digits(`${count}`, 28, 50, 13, '#2A1D00', 3.4)}${percentSign(50, 50, '#2A1D00')}`;
/**
 * The pool lies at y = 39, higher than in `lit`, to leave room for the badge.
 */
const coverage = (count: number) => `${spot(10, 9, 36, 39, 22, CREAM)}${star(37, 22, 15, PINK)}${percent(count)}`;
/**
 * The crown and button are drawn before the face, which covers their lower ends.
 */
const seconds = (count: number) =>
  `${rod('M45 29v4M41 28h8', GOLD, 2)}${oval(45, 47, 16.5, 15, '#fff', 3)}${digits(`${count}`, 44.5, 47, 12, INK, 3.2)}`;
/**
 * The second pair stands higher and more to the middle than in `crossed`, so the clock has the
 * lower right corner.
 */
const lastingDuet = (count: number) =>
  `${spot(11, 9, 14, 50, 11, ROSE)}${spot(47, 9, 36, 42, 13, MINT)}${star(14, 38, 11, PINK)}${diamond(37, 26, 10)}${put(5, 5, seconds(count), 0.92)}`;

/**
 * Bare markup without `icon`. Some drawings, such as `perfect` and `stadium`, appear again in
 * TRIALS, so editing one changes both.
 */
const FEATS: Record<string, string> = {
  duet10: lastingDuet(10),
  pyro5: pyro + tally(5),
  cross: perfect,
  double,
  stadium,
  'all-duets': crossed + all,
  cov95: coverage(95),
};

/**
 * t1 to t5 lie on a coloured round, the others don't. Counts passed to `tally`, `coverage` and
 * `lastingDuet` are just text in the picture, so they have to be kept in step with the conditions
 * by hand.
 */
const TRIALS: Record<string, string> = {
  t1: round('#3B2A9E', crossed),
  t2: round('#C2500F', put(4, 0, pyro)),
  t3: round('#2A4FB8', put(2, -1, lit)),
  t4: round('#12807A', dash),
  t5: round('#A3246E', burst(32, 32, 30, CREAM) + star(32, 33, 21)),
  'c-duet5': crossed + tally(5),
  'c-cross': perfect,
  'c-duet15': lastingDuet(15),
  'c-pyro10': pyro + tally(10),
  'c-double3': double + tally(3),
  'c-show': finale,
  'c-cov85': coverage(85),
  'c-cov92': coverage(92),
  'c-stadium': stadium,
  'c-w3': put(0, -7, dash) + percent(90),
  'c-w3pyro': `${put(0, 8, dash, 0.72)}${put(48, 40, fountain(GOLD), 0.7)}${tally(4)}`,
  'c-nodrop': bars,
  'c-cov95': coverage(95),
  'c-duet8': crossed + all,
  'c-pyro13': pyro + all,
  rec2: `${lit}${oval(49, 49, 12.5, 12.5, GOLD, 3)}${percentSign(49, 49, '#2A1D00')}`,
};

// ── Arenas ──────────────────────────────────────────────────────────────────

const stage = (floor: string, edge: string) =>
  `<path d="M-5 132H${W + 5}V${H + 5}H-5Z" fill="${floor}" ${line(edge, 4)}/>
  ${spot(275, 22, 184, 152, 38, MINT, 2.2)}${spot(175, 22, 266, 152, 38, ROSE, 2.2)}${diamond(184, 124, 28, 4)}${star(266, 124, 29, PINK, 4)}`;

/**
 * One path stroked three times, from wide to narrow: a faint halo of 14, the colour at 6 and a
 * white core of 2. In the reverse order the core would vanish.
 */
const tube = (path: string, color: string) =>
  `<path d="${path}" fill="none" ${line(color, 14)} opacity=".3"/><path d="${path}" fill="none" ${line(color, 6)}/><path d="${path}" fill="none" ${line('#fff', 2)}/>`;
const zigzags = tube('M40 28l36 24l-36 24l36 24', CYAN) + tube('M88 28l36 24l-36 24l36 24', PINK);
/**
 * The side tubes are drawn once and placed again from the right edge. The arch spans 150 to 300,
 * so its middle is at 225, where the glow is.
 */
const neon = `${shade(0, 0, W, H, [0, '#150A52'], [1, '#3A1A9E'])}${glow(225, 70, 170, CYAN, 0.6)}${specks(22, 3)}${zigzags}${put(W, 0, zigzags, 1, true)}
  ${tube('M150 130V80a75 62 0 0 1 150 0V130', CYAN)}${stage('#150B3E', PINK)}`;

/**
 * Three puffs as x, y and radius: the middle one is larger and sits 10 higher than its neighbours.
 */
const cloud = [-30, 0, 32].map((x, i) => [x, i === 1 ? -6 : 4, i === 1 ? 30 : 22]);
/**
 * All puffs are drawn first with thick ink, then again without it. The second round covers the
 * lines inside, so just the outline of the whole cloud remains.
 */
const cloudAt = (x: number, y: number) =>
  put(
    x,
    y,
    [8, 0].map((ink) => cloud.map(([cx, cy, r]) => oval(cx, cy, r, 0.8 * r, '#B9C8EE', ink)).join('')).join(''),
  );
/**
 * Remainders scatter the 60 drops over the arena without chance, so the markup is the same on each
 * run.
 */
const drops = times(
  60,
  (i) => `<path d="M${(i * 173) % W} ${(i * 67) % H}l-5 18" ${line('#E4EEFF', 2.4)} opacity=".7"/>`,
);
/**
 * The middle cloud lies behind the stage. The drops fall in front of both, and the two outer
 * clouds come last, so no rain crosses them.
 */
const open = `${shade(0, 0, W, H, [0, '#22306A'], [1, '#5A7CC0'])}${cloudAt(225, 14)}${stage('#1A2048', '#8FA8E0')}${drops}${cloudAt(70, 34)}${cloudAt(384, 40)}`;

/**
 * Wraps each drawing with `icon` and keeps its name, which the exports below hand on.
 */
const framed = (signs: Record<string, string>) =>
  Object.fromEntries(Object.entries(signs).map(([name, body]) => [name, icon(body)]));

export const pictures: Picture[] = [
  ...featPictures(GAME, framed(FEATS)),
  arena(GAME, 'a2', neon),
  arena(GAME, 'a3', open),
];

export const vectors = gameVectors(GAME, framed(TRIALS));
