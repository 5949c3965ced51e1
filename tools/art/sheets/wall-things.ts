// Spray cans, and the golden frame that goes round a finished mural.
import { INK, painted } from '../engine/ink';
import { BAND, CAN, NOZZLE, PIECES, WALL_THINGS } from '../facts/wall';
import type { Frame, Recipe } from '../press/recipe';

type Pen = CanvasRenderingContext2D;
/** One flat shape. `dyed` shapes take the paint's colour in the game, all others cut themselves out of the mask. */
interface Shape {
  path: string;
  /**
   * For an undyed shape the mask uses just the opacity of this colour: `#ffffffb0` takes away
   * about 69 % of what lies under it.
   */
  fill?: string;
  /** The width of its outline. */
  ink?: number;
  dyed?: boolean;
  /** It ends where this path ends. */
  within?: string;
}

/**
 * The same list is drawn twice, once as the picture and once as the mask, and in both the order
 * counts. In the mask a later undyed shape cuts a hole into the dyed ones before it, so a label
 * has to come after the body it sits on.
 */
function draw(g: Pen, shapes: Shape[], asMask = false): void {
  g.lineJoin = g.lineCap = 'round';
  for (const { path, fill, ink, dyed, within } of shapes) {
    // A clip can't be widened again, only dropped by `restore`. Without this pair the first
    // `within` would cut off the shapes that follow, and the blend mode would leak into them too.
    g.save();
    if (within) g.clip(new Path2D(within));
    if (fill) {
      g.globalCompositeOperation = asMask && !dyed ? 'destination-out' : 'source-over';
      // Dyed shapes turn plain white in the mask whatever their own fill is, so the shading of the
      // paint shows in the picture but leaves the mask even.
      g.fillStyle = asMask && dyed ? '#fff' : fill;
      g.fill(new Path2D(path));
    }
    if (ink) {
      // Outlines cut themselves out even when their shape is dyed, so they keep the ink colour.
      g.globalCompositeOperation = asMask ? 'destination-out' : 'source-over';
      g.strokeStyle = INK;
      g.lineWidth = ink;
      g.stroke(new Path2D(path));
    }
    g.restore();
  }
}

/**
 * Two half circles, because an arc that ends where it starts isn't drawn at all.
 */
const disc = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`;
/**
 * Corners alternate between the full radius and `r * inner`, starting with a tip straight up. With
 * 5 tips there are 10 corners, 36 degrees apart. With 4 tips an `inner` of about 0.707 would give
 * straight sides, so the gems' 0.72 makes a square on its corner whose sides bulge a little.
 */
function star(x: number, y: number, r: number, tips = 5, inner = 0.52): string {
  const corners = Array.from({ length: tips * 2 }, (_, i) => {
    const [a, d] = [(i * Math.PI) / tips, i % 2 ? r * inner : r];
    return `${x + d * Math.sin(a)} ${y - d * Math.cos(a)}`;
  });
  return `M${corners.join('L')}Z`;
}

// ---------------------------------------------------------------- cans

const [NIGHT, CREAM, YELLOW] = ['#33244f', '#fffaf0', '#ffd93f'];
const [TIN, TIN_SHADE, PAINT_SHADE] = ['#e4e8f7', '#a3a6c6', '#bfc2dc'];
const BODY = 'M7 56H67V158Q37 168 7 158Z';
const DOME = 'M10 55Q12 36 28 33H46Q62 36 64 55Z';
const CAP = 'M26 34V16Q26 11 31 11H43Q48 11 48 16V34Z';
/**
 * Both edges bow by the same amount, which keeps the rim 8 high all along. The curve reaches half
 * way to its control point: `rim(51)` starts at 51 and hangs to 55.5 in the middle.
 */
const rim = (y: number) => `M7 ${y}Q37 ${y + 9} 67 ${y}q5 4 0 8Q37 ${y + 18} 7 ${y + 8}q-5 -4 0 -8Z`;
/** A band round the can, curved as its rims are. */
const band = (from: number, to: number) => `M7 ${from}Q37 ${from + 9} 67 ${from}V${to}Q37 ${to + 9} 7 ${to}Z`;
/**
 * The strip is wider than the can on purpose and always gets clipped to the part it shades.
 */
const SHADED = 'M52 0H74V180H52Z';

/** Told apart without their colour too: stripes, a star, drips, a bolt. Most of the body is left to the paint. */
const LABELS: Shape[][] = [
  [
    ...[84, 104, 124].map((y) => ({ path: `M0 ${y + 16}L74 ${y - 8}v9L0 ${y + 25}Z`, fill: CREAM })),
    { path: star(37, 112, 21), fill: YELLOW, ink: 3.4 },
  ],
  [
    { path: disc(37, 112, 25), fill: NIGHT },
    { path: star(37, 113, 21), fill: CREAM },
  ],
  [
    {
      path: 'M0 72Q37 86 74 72V104Q66 102 64 110V116a5.500 5.500 0 0 1 -11 0V108q-3.500 -7 -7 0V136a6.500 6.500 0 0 1 -13 0V106q-3.500 -7 -7 0V120a6 6 0 0 1 -12 0V104Q10 96 0 100Z',
      fill: CREAM,
      ink: 3,
    },
    { path: 'M20 133q7 10 0 13q-7 -3 0 -13Z', fill: CREAM, ink: 2.4 },
  ],
  [
    { path: band(96, 124), fill: NIGHT },
    { path: 'M35 79H53L43 104H57L25 149L33 117H19Z', fill: YELLOW, ink: 3.4 },
  ],
];

const STONES = ['#ffffff', '#bfefff', '#ffffff', '#ffc9ee'];
const gem = (x: number, y: number, r: number, fill: string): Shape[] => [
  { path: star(x, y, r, 4, 0.72), fill, ink: 1.5 },
  { path: `M${x} ${y}h${r - 1}L${x} ${y + r - 1}Z`, fill: '#8f8fd055' },
];
/**
 * Stones shrink and rise towards the sides, so the flat rows seem to go round the can. In the
 * middle a stone has radius 7 and sits at y + 3; at dx = 28 the radius is 5 and it sits at y -
 * 0.92.
 */
const RHINESTONES: Shape[] = [
  ...[75, 90, 133, 148].flatMap((y, row) =>
    (row % 2 ? [-22, -8, 8, 22] : [-28, -15, 0, 15, 28]).flatMap((dx, i) =>
      gem(37 + dx, y + 3 - (dx * dx) / 200, 7 - Math.abs(dx) / 14, STONES[(i + row) % 4]),
    ),
  ),
  ...[13, 61].flatMap((x) => gem(x, 111, 6, STONES[1])),
  { path: star(37, 114, 18), fill: YELLOW, ink: 3 },
  ...gem(37, 114, 7, '#fff'),
];

/**
 * `label` is clipped to the body, but `above` is not: it is drawn last, over the rims, and may
 * reach past the outline.
 */
function can(label: Shape[], above: Shape[] = []): Frame {
  // The cap has a shading strip of its own, because it ends at x = 48 and `SHADED` begins at 52.
  const dyed = (path: string): Shape[] => [
    { path, fill: '#fff', dyed: true },
    { path: path === CAP ? 'M41 0H74V40H41Z' : SHADED, fill: PAINT_SHADE, dyed: true, within: path },
  ];
  const tin = (path: string): Shape[] => [
    { path, fill: TIN },
    { path: SHADED, fill: TIN_SHADE, within: path },
    { path, ink: 3.6 },
  ];
  // Built from the cap downwards, so that each part covers the lower edge of the one before. The
  // body's outline follows the label to hide its cut edge, and the tin rims come after that to
  // cover the seam under the dome and the bottom.
  const shapes: Shape[] = [
    ...dyed(CAP),
    { path: CAP, ink: 4 },
    { path: disc(NOZZLE.nx, NOZZLE.ny, 3), fill: INK },
    ...dyed(DOME),
    { path: 'M18 49Q20 41 28 39l1 4Q24 45 23 50Z', fill: '#ffffffb0' },
    { path: DOME, ink: 4 },
    ...dyed(BODY),
    ...label.map((shape) => ({ ...shape, within: BODY })),
    { path: 'M13 66h5V153h-5Z', fill: '#ffffff90' },
    { path: BODY, ink: 4.4 },
    ...tin(rim(51)),
    ...tin(rim(155)),
    ...above,
  ];
  return painted(
    CAN.w,
    CAN.h,
    CAN.ax,
    CAN.ay,
    (g) => draw(g, shapes),
    (g) => draw(g, shapes, true),
  );
}
const glints = [star(61, 42, 11, 4, 0.26), star(10, 128, 9, 4, 0.26)].map((path) => ({ path, fill: '#fff' }));

// ---------------------------------------------------------------- the frame

/** The moulding from its outer rim inwards: where a step begins, its colour above and left, and below and right. */
const PROFILE: [from: number, lit: string, shaded: string][] = [
  [-3, '#4a2408', '#4a2408'],
  [1, '#fff3b4', '#c9820f'],
  [7, '#ffd23f', '#ffc933'],
  [16, '#e09a14', '#ffeb9a'],
  [20, '#8f4d0c', '#8f4d0c'],
  [25, '#ffe784', '#dd9514'],
  [31, '#f5b420', '#ffe27a'],
  [BAND - 4, '#4a2408', '#4a2408'],
];
/** Side of the whole frame from which the pieces are cut. */
const SIDE = 400;

/**
 * Each step paints a whole ring as far in as `BAND`, and the next one covers all but its outer
 * strip: the step at 7 stays visible up to 16. So `PROFILE` has to run from small to large. The
 * two halves meet on the diagonals, which gives the corners their mitre.
 */
function moulding(): Shape[] {
  return PROFILE.flatMap(([a, lit, shaded]) => {
    const [b, c, d] = [BAND, SIDE - a, SIDE - BAND];
    return [
      { path: `M${a} ${c}V${a}H${c}L${d} ${b}H${b}V${d}Z`, fill: lit },
      { path: `M${a} ${c}H${c}V${a}L${d} ${b}V${d}H${b}Z`, fill: shaded },
    ];
  });
}

/** Eight golden petals round a ruby. */
function rosette(x: number, y: number): Shape[] {
  const petals = Array.from({ length: 8 }, (_, i) => [
    x + 21 * Math.sin((i * Math.PI) / 4),
    y - 21 * Math.cos((i * Math.PI) / 4),
  ]);
  // All dark discs come before the bright ones, or a petal's dark edge would lie over its
  // neighbour. Petals to the right and below are darker; the + 1 keeps the two on the diagonal,
  // whose sum differs from the centre's by rounding at most, on the bright side. That makes five
  // light and three dark.
  return [
    ...petals.map(([px, py]) => ({ path: disc(px, py, 13.5), fill: '#4a2408' })),
    ...petals.map(([px, py]) => ({ path: disc(px, py, 10), fill: px + py > x + y + 1 ? '#eda41a' : '#ffe066' })),
    { path: disc(x, y, 20), fill: '#8f4d0c' },
    { path: disc(x, y, 17.5), fill: '#fff3b4' },
    { path: disc(x, y, 13.5), fill: '#c2185f' },
    { path: disc(x - 1.5, y - 1.5, 11), fill: '#ff3d8f' },
    { path: disc(x - 5, y - 5, 3.6), fill: '#fff' },
  ];
}

/** Where each piece is held on the whole frame, in halves of its side. */
const HELD = [
  [0, 0],
  [2, 0],
  [0, 2],
  [2, 2],
  [1, 0],
  [1, 2],
  [0, 1],
  [2, 1],
];

function framePieces(): Frame[] {
  const corners = [BAND / 2, SIDE - BAND / 2];
  const whole = [...moulding(), ...corners.flatMap((x) => corners.flatMap((y) => rosette(x, y)))];
  return PIECES.map(({ w, h, ax, ay }, i) =>
    painted(w, h, ax, ay, (g) => {
      // The whole frame is drawn anew for each piece and shifted until the held point lies on the
      // anchor; the canvas cuts off the rest. Piece 7 is held at [2, 1], that is at 400, 200.
      // `HELD` and `PIECES` must keep the same order.
      g.translate(ax - (HELD[i][0] * SIDE) / 2, ay - (HELD[i][1] * SIDE) / 2);
      draw(g, whole);
    }),
  );
}

const sheet = (key: keyof typeof WALL_THINGS, frames: () => Frame[], fields?: Recipe['fields']): Recipe => ({
  key,
  facts: WALL_THINGS[key],
  draw: frames,
  fields,
});

export const sheets: Recipe[] = [
  sheet(
    'gr-cans',
    () => LABELS.map((label) => can(label)),
    () => NOZZLE,
  ),
  sheet(
    'gr-cans-gems',
    () => [can(RHINESTONES, glints)],
    () => NOZZLE,
  ),
  sheet('gr-frame-gold', framePieces),
];
