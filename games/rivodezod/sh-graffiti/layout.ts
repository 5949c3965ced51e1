// Where everything lies on the screen, the five contours on the wall, and how much work they are.
import { clamp } from '../../../shared/values';
import { baseShapes, type Choice, symbols } from './choice';
import { type Contour, minGap, mkContour, polyArea, unitPts } from './contour';
import { type Outline, type Pt, S } from './outline';
import { DRIP } from './settings';
import { BASE } from './shapes';

interface Slot {
  x: number;
  y: number;
  w: number;
  /** How far the can is below its place, and its squash. */
  lift: number;
  sx: number;
  sy: number;
}

export interface Layout {
  W: number;
  H: number;
  /** Top and bottom of the wall. */
  WY0: number;
  WY1: number;
  /** The mural's box on it. */
  MX0: number;
  MX1: number;
  MW: number;
  MY0: number;
  MY1: number;
  MH: number;
  /** The hero's scale and floor point, in the strip under the wall. */
  shS: number;
  shX: number;
  shY: number;
  cans: Slot[];
  /** A finger below this line may hit a can. */
  canTop: number;
  gauge: { x0: number; x1: number; y: number; h: number };
  /** Middle and half sizes of the poster ribbon. */
  rib: { x: number; y: number; hw: number; hh: number };
}

export function layout(W: number, H: number): Layout {
  const WY0 = Math.round(0.155 * H);
  const WY1 = Math.round(0.8 * H);
  const [MW, MH, MY0] = [W - 24, WY1 - WY0 - 16, WY0 + 8];
  const strip = H - WY1;
  const w = (W - 98) / 4;
  return {
    W,
    H,
    WY0,
    WY1,
    MX0: 12,
    MX1: W - 12,
    MW,
    MY0,
    MY1: WY1 - 8,
    MH,
    shS: Math.min(0.32, (strip - 14) / 400),
    shX: 54,
    shY: H - 12,
    cans: [0, 1, 2, 3].map((i) => ({ x: 92 + w * (i + 0.5), y: WY1 + 0.56 * strip, w, lift: 0, sx: 1, sy: 1 })),
    canTop: WY1 + 18,
    gauge: { x0: 98, x1: W - 14, y: WY1 + 8, h: 8 },
    rib: { x: W / 2, y: MY0 + 0.84 * MH, hw: 0.39 * MW, hh: 0.065 * MH },
  };
}

export const onWall = ({ W, WY0, WY1 }: Layout, x: number, y: number): boolean =>
  y > WY0 + 2 && y < WY1 - 2 && x > 2 && x < W - 2;

// ── The contours ────────────────────────────────────────────────────────────

/** The first three bound the fill's zones 1 to 3. */
export type Contours = [first: Contour, symbol: Contour, ribbon: Contour, signature: Contour, detail: Contour];

/** The distance, in px, that the first contour keeps from the symbol. */
const GAP = 18;

function s1Ctrl({ S1SRC, S1K, S2K, FRIEND }: Choice, x: number, y: number, R: number): Outline {
  if (S1SRC === 'friend') return unitPts(FRIEND!.p, x, y, R);
  if (S1SRC === 'logo') return unitPts(globalThis.GR_STENCILS!.logo[S1K]!, x, y, R);
  if (S1SRC === 'base') return unitPts(baseShapes()[S1K]!, x, y, S1K === 'bolt' ? 1.04 * R : R);
  const symbol = symbols()[S2K]!;
  return unitPts(symbol.p, x, y, 0.95 * R, symbol);
}

/** The middle and the scale of the second contour; a portrait has no name. */
export function symbolPlace({ MX0, MY0, MW, MH }: Layout, name = ''): [x: number, y: number, scale: number] {
  const down = name === 'whale' ? 0.5 : name === 'city' || name === 'house' ? 0.49 : 0.47;
  return [MX0 + 0.6 * MW, MY0 + down * MH, name === 'whale' ? 0.37 * MW : Math.min(0.24 * MH, 0.36 * MW)];
}

function s2Pair(L: Layout, key: string, portrait: Choice['PORT']): [Contour, Contour] {
  const drawn = portrait ?? symbols()[key]!;
  const place = symbolPlace(L, portrait ? '' : key);
  const placed = (points: Outline) => unitPts(points, ...place, drawn);
  return [mkContour(placed(drawn.p), true), mkContour(placed(drawn.det.p), drawn.det.closed)];
}

const corner = ({ MX0, MY0, MW, MH }: Layout) =>
  [MX0 + 0.25 * MW, MY0 + 0.2 * MH, Math.min(0.2 * MW, 0.17 * MH)] as const;

/** The first contour steps up and to the left, and shrinks, until it is clear of the others. */
function fitS1(L: Layout, choice: Choice, others: readonly Contour[]): Contour {
  const [x, y, R] = corner(L);
  for (let step = 0; ; step++) {
    const first = mkContour(s1Ctrl(choice, x - 2.5 * step, y - 3 * step, R * 0.96 ** step), true);
    if (step === 10 || minGap(first, others) >= GAP) return first;
  }
}

/** A waving band with a forked tail at each end. */
function ribbonOf({ rib: { x, y, hw, hh }, MW }: Layout): Contour {
  const tail = 0.1 * MW;
  const control: Pt[] = [
    [-hw, -hh, 1],
    [-hw / 2, -hh - 6, 0],
    [0, -hh, 0],
    [hw / 2, -hh + 6, 0],
    [hw, -hh, 1],
    [hw + tail, -hh + 10, 1],
    [hw + tail / 2, 6, 1],
    [hw + tail, hh + 12, 1],
    [hw, hh, 1],
    [hw / 2, hh + 6, 0],
    [0, hh, 0],
    [-hw / 2, hh - 6, 0],
    [-hw, hh, 1],
    [-hw - tail, hh - 10, 1],
    [-hw - tail / 2, -4, 1],
    [-hw - tail, -hh - 12, 1],
  ];
  return mkContour(unitPts(control, x, y, 1), true);
}

/** A zigzag, a loop at its end and a swash back under it. */
const SIGNATURE = [
  ...S('-95,-2 -80,-18 -62,4 -44,-18 -26,4 -8,-18 10,4 28,-18 46,4 62,-16 80,2'),
  ...S('93,-14 85,-29 72,-16 80,4 94,16 50,23 0,25 -50,23 -88,17'),
];

function signatureOf({ rib: { x, y, hw, hh } }: Layout): Contour {
  const control = SIGNATURE.map(([u, v]): Pt => [x + u * 0.92 * hw, y + (v * hh) / 0.35, 0]);
  return mkContour(control, false, 'tag');
}

export function buildContours(L: Layout, choice: Choice): Contours {
  const pair = s2Pair(L, choice.S2K, choice.PORT);
  return [fitS1(L, choice, pair), pair[0], ribbonOf(L), signatureOf(L), pair[1]];
}

// ── How much work they are ──────────────────────────────────────────────────

/** What makes a large painting and a small one equally hard. */
export interface Fairness {
  /** Length of all five contours. */
  LEN_ALL: number;
  /** Factors on the paint in the can and on overspray; points that a drip costs. */
  CAPK: number;
  OSK: number;
  DRIPN: number;
}

/** The length of all lines; the area and the perimeter of the zones. */
function geoOf(C: Contours) {
  const sum = (list: Contour[], of: (c: Contour) => number) => list.reduce((all, c) => all + of(c), 0);
  const zones = C.slice(0, 3);
  return { len: sum(C, (c) => c.len), az: sum(zones, polyArea), pz: sum(zones, (c) => c.len) };
}

/** Seconds of paint at a practised hand's speed. */
const need = ({ len, az }: ReturnType<typeof geoOf>): number => len / 270 + (1.7 * az) / 4370;

/** Every painting is measured against a star and the whale. */
export function fairness(L: Layout, C: Contours): Fairness {
  const [whale, spout] = s2Pair(L, 'whale', null);
  const GEO = geoOf(C);
  const REFG = geoOf([mkContour(unitPts(BASE.star!, ...corner(L)), true), whale, C[2], C[3], spout]);
  return {
    LEN_ALL: GEO.len,
    CAPK: clamp(need(GEO) / need(REFG), 0.7, 1.45),
    OSK: clamp(GEO.az / GEO.pz / (REFG.az / REFG.pz), 0.6, 1.6),
    DRIPN: Math.round(DRIP * clamp(REFG.len / GEO.len, 0.75, 1.3)),
  };
}
