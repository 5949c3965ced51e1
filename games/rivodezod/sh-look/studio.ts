// The state of one round, and the small questions that rules and picture both ask of it.
import { assign } from '../../../shared/values';
import type { Ctx, Point, Round } from '../../kit/contract';
import type { Timer } from '../../kit/timers';
import type { Item } from './catalogue';
import { type Evaluation, evalLook, type Look, type Wish } from './judging';
import { type Layout, layout, scAt } from './layout';
import { CELLS } from './rail';
import type { Settings } from './settings';
import type { GhostSnap, Snap } from './snapshot';
import type { Slot } from './tables';

/** The pedestal is the cell after the rail's. */
export const PEDESTAL = CELLS;
/** The last mark of the runway: a faster ring and a bigger pose. */
export const BOSS = 2;
/** A tap of less quality is a near miss. */
export const GOOD_POSE = 0.35;

export interface Hero extends Point {
  /** Size, lean in radians, squash, and the height of a jump (negative is up). */
  sc: number;
  rot: number;
  sx: number;
  sy: number;
  jy: number;
  /** Which of the three pose pictures, whether mirrored, and how far turned: 1 faces us, −1 has turned round. */
  pi: number;
  mir: boolean;
  tw: number;
  /** The pose being struck: the mark's index, or −1 for the wobble of a miss. */
  pose: { type: number; start: number; dur: number } | null;
  /** When the celebration began. */
  cel: number | null;
}

export interface Judge extends Point {
  /** Size without the jury's sheet, and squash. */
  k: number;
  sx: number;
  sy: number;
  /** How far the plate is raised, its mark, and the number that counts up to it. */
  plate: number;
  val: number;
  shown: number;
}

export interface Cell {
  it: Item | null;
  wave: number;
  /** How far its thing has appeared; past the half it can be taken. */
  pop: number;
}

/** A finger on a thing. It becomes a drag when it moves, and shows the tag card when it rests. */
export interface Drag extends Point {
  id: number;
  it: Item;
  /** Real time of the press. */
  ms: number;
  moved: boolean;
  card: boolean;
}

/** An icon on its way between its cell and the hero. */
export interface Flyer {
  it: Item;
  from: Point;
  to: Point;
  /** Share of the way, seconds for all of it, and size against a cell. */
  k: number;
  dur: number;
  sc: number;
  done?: () => void;
}

export interface Podium {
  /** The mark: −1 during the hop onto the runway, 3 after the last. */
  i: number;
  ph: 'hop' | 'walk' | 'ring' | 'pose' | 'done';
  /** When this step began and how long it lasts; a ring meets its mark at the end of that time. */
  t0: number;
  dur: number;
  /** Where a hop or a walk began. */
  from: Point & { sc: number };
  /** Ticks of the last ring's countdown so far. */
  ticks: number;
  /** Seconds until the trail's next sparks. */
  fxT: number;
}

export interface Final {
  /** The look as the jury sees it, the presentation mark, and the round's score. */
  ev: Evaluation;
  pres: number;
  score: number;
}

export interface Studio extends Settings {
  ctx: Ctx<Snap, GhostSnap>;
  round: Round;
  at: Layout;
  phase: 'build' | 'podium' | 'reveal' | 'done';
  /** Seconds of play, and of all that bobs and glitters, which also runs in the intro. */
  t: number;
  bobT: number;
  timers: Timer[];
  /** What takes the touch handlers away again. */
  offs: (() => void)[];

  /** 1 to 3; the judge's wish counts from the second. */
  wave: number;
  /** The rail's cells and the pedestal. */
  cellSt: Cell[];
  /** What is worn, and its marks. Every change makes a new `eq`: the picture notices by that. */
  eq: Look;
  ev: Evaluation;
  /** The score on the display. */
  live: number;
  /** The thing put on last, and when. */
  lastOn: { it: Item; t: number } | null;
  /** The stylist's thing has been worn. */
  styDone: boolean;
  /** When the last word above the hero fades. */
  wordT: number;
  drag: Drag | null;
  /** The finger on the go button. */
  goPress: number | null;
  flyers: Flyer[];

  shur: Hero;
  /** Theme, detail, stage. */
  judges: Judge[];
  /** How far the rail has slid away and the wish has appeared, and the squash of the wish and the go button. */
  st: { railOff: number; wishK: number; sx: number; sy: number };

  pod: Podium | null;
  /** Quality of each judged tap, 0 to 1. */
  poses: number[];
  podPts: number;
  speedPts: number;
  /** When the dressing ended. */
  exitT: number;
  fin: Final | null;
}

export function newStudio(ctx: Studio['ctx'], round: Round, settings: Settings): Studio {
  const { rail, theme, CFG } = settings;
  const at = layout(ctx.W, ctx.H);
  const cells = at.cells.map((_, i): Cell => {
    const wave = rail.wave[i] ?? 9;
    return { it: rail.cells[i] ?? null, wave, pop: wave === 1 ? 1 : 0 };
  });
  return {
    ...settings,
    ctx,
    round,
    at,
    phase: 'build',
    t: 0,
    bobT: 0,
    timers: [],
    offs: [],
    wave: 1,
    cellSt: [...cells, { it: rail.rare, wave: 3, pop: 0 }],
    eq: {},
    ev: evalLook({}, theme, null, CFG),
    live: 0,
    lastOn: null,
    styDone: false,
    wordT: 0,
    drag: null,
    goPress: null,
    flyers: [],
    shur: { ...at.home, sc: 1, rot: 0, sx: 1, sy: 1, jy: 0, pi: 0, mir: false, tw: 1, pose: null, cel: null },
    judges: at.windows.map((window) => ({ ...window, k: 1, sx: 1, sy: 1, plate: 0, val: 0, shown: 0 })),
    st: { railOff: 0, wishK: 0, sx: 1, sy: 1 },
    pod: null,
    poses: [],
    podPts: 0,
    speedPts: 0,
    exitT: -1,
    fin: null,
  };
}

/** A new screen size: everybody goes to the same place on it. */
export function relayout(s: Studio, w: number, h: number): void {
  const at = (s.at = layout(w, h));
  const building = s.phase === 'build';
  for (const [i, judge] of s.judges.entries()) {
    // One who is on the way to the desk would arrive at the old seat.
    if (s.phase === 'podium') s.ctx.juice.killTweens(judge);
    assign(judge, building ? at.windows[i]! : { ...at.seats[i]!, k: 1.15, sx: 1, sy: 1 });
  }
  if (!building) s.st.railOff = at.railH + 40;
  const mark = s.pod && at.marks[Math.min(s.pod.i, BOSS)];
  if (building) assign(s.shur, at.home);
  else if (mark) assign(s.shur, { ...mark, sc: scAt(at, mark.y) });
}

export const wishOf = (s: Studio): Wish | null => (s.wave > 1 ? s.rail.wish : null);

export const worn = (s: Studio, it: Item): boolean => s.eq[it.slot] === it;

export const canGo = (s: Studio): boolean => s.phase === 'build' && s.ev.n >= 3;

/** A cell's thing, once it can be taken. */
export const offered = ({ it, pop }: Cell): Item | null => (pop > 0.5 ? it : null);

/** How far the pedestal is lit. */
export const pedOn = (s: Studio): number => s.cellSt[PEDESTAL]!.pop;

/** A bit for each cell whose thing is worn. */
export const eqMask = (s: Studio): number =>
  s.cellSt.reduce((mask, { it }, i) => (it && worn(s, it) ? mask | (1 << i) : mask), 0);

/** Where each slot lies above the feet, in heights of the hero. */
const KANCH: Record<Slot, number> = { head: 0.86, top: 0.5, bottom: 0.3, shoes: 0.04, acc: 0.62, fx: 0.5 };

export const anchor = ({ shur, at }: Studio, slot: Slot): Point => ({
  x: shur.x,
  y: shur.y - at.KH * shur.sc * KANCH[slot],
});

/** The middle of the thing's cell, or of the pedestal. */
export function cellPos({ cellSt, at, st }: Studio, it: Item): Point {
  const cell = at.cells[cellSt.findIndex((one) => one.it === it)];
  return cell ? { x: cell.x + at.cw / 2, y: cell.y + at.cw / 2 + st.railOff } : at.ped;
}

/** A dragged thing floats above the finger, which would hide it. */
export const lifted = ({ at }: Studio, { x, y }: Point): Point => ({ x, y: y - 46 * at.s });

/** How far the ring has closed, 1 at the moment to tap; null while there is no ring. */
export const ringOf = ({ pod, t }: Studio): number | null => (pod?.ph === 'ring' ? (t - pod.t0) / pod.dur : null);

/** The hint's hand presses this many seconds before the moment: a child who copies it needs that time. */
const COPY_SEC = 0.4;

/** The hand that shows when to tap, at the first mark and after a near miss in rounds that help; null without it. */
export function hintOf(s: Studio): 'waits' | 'presses' | null {
  const u = ringOf(s);
  if (!s.TAGS || u === null || (s.poses[s.pod!.i - 1] ?? 0) >= GOOD_POSE) return null;
  return (1 - u) * s.pod!.dur <= COPY_SEC && u <= 1.15 ? 'presses' : 'waits';
}
