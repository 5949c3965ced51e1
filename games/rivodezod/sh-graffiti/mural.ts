// The state of one round of «Граффити».
import type { BurstOptions, Ctx, PopupOptions, Round } from '../../kit/contract';
import type { Point } from '../../kit/pen';
import type { Timer } from '../../kit/timers';
import type { Sparkle } from '../common/worn';
import { type Choice, choose } from './choice';
import type { Contour } from './contour';
import { buildContours, type Contours, type Fairness, fairness, type Layout, layout } from './layout';
import { decorChance, type Phase, type Settings, settingsOf } from './settings';
import type { Hiss } from './sounds';
import { buildZones, type Grid } from './zones';

/**
 * Stored with records, for the replay: the finger (−1 for none), whether paint is coming out, how many numbers
 * `tagDabs` holds, and the phase.
 */
export interface Snap {
  x: number;
  y: number;
  on: number;
  ti: number;
  p: number;
}

/** Stored with records, for the race: the spray point, whether paint is coming out, and at first the story's theme. */
export interface GhostSnap {
  x: number;
  y: number;
  o: number;
  th?: string;
}

interface Touch {
  id: number;
  x: number;
  y: number;
  /** In px/s. */
  speed: number;
  /** When it last moved, in ms, and the seconds of play since. */
  t: number;
  rest: number;
  /** Steps in which the nozzle catches up with it. */
  steps: number;
  /** It sprays nothing until it is lifted: a phase began or ended under it. */
  blocked: boolean;
}

interface Drip {
  kind: Phase['kind'];
  color: string;
  x: number;
  /** Its lower end, and where that stops at the latest. */
  y: number;
  end: number;
  v: number;
}

/** Paint that has reached the wall in this step: the picture takes it from here. */
export type Mark = { kind: Phase['kind']; x: number; y: number } & (
  | { is: 'dab'; can: number }
  | { is: 'fleck' }
  /** A drip has run down to `to`, and may have come to rest there. */
  | { is: 'run'; to: number; color: string; rests: boolean }
);

/** Something small in the air; `l` is the seconds it has left. */
export interface Mote {
  x: number;
  y: number;
  vx: number;
  vy: number;
  l: number;
}
type Puff = Mote & { c: string; s: number };
export type ItemMote = Mote & { anim: Sparkle; rot: number; life: number; scale: number };

export type Rank = 'S' | 'A' | 'B' | 'C' | '';

export interface Mural extends Fairness {
  ctx: Ctx<Snap, GhostSnap>;
  round: Round;
  set: Settings;
  choice: Choice;
  /** Random numbers for decoration, which decides nothing. */
  drand: () => number;
  L: Layout;
  C: Contours;
  grid: Grid;

  /** From the start of play to the finish; and after the finish. */
  live: boolean;
  done: boolean;
  /** The phase and its number, −1 before the first. */
  ph: Phase | null;
  phI: number;
  /** Every phase shows its contour (`intro`), is played (`play`), and is scored (`out`). */
  stage: 'pre' | 'intro' | 'play' | 'out' | 'final';
  /** Play seconds at which the stage began, and at which the phase ends at the latest. */
  stT: number;
  phEnd: number;
  /** The fill has begun. */
  fillShown: boolean;
  timers: Timer[];

  /** The running score, and the parts of the total. */
  score: number;
  SC: {
    /** Points for accuracy, cover, harmony, economy and single strokes; points lost by drips. */
    acc: number;
    cov: number;
    harm: number;
    eco: number;
    one: number;
    drips: number;
    /** Bonuses given for single strokes. */
    oneN: number;
    /** The star friend's stencil was painted cleanly. */
    move: boolean;
    /** Shares: the zones' cover, overspray, paint left at the end. */
    covMean: number;
    osR: number;
    E: number;
  };
  dripsTotal: number;
  phaseDrips: number;
  rank: Rank;
  /** Cover of the zones 1 to 3, and when it was last counted. */
  covs: number[];
  covT: number;

  /** What is left in the can, 0 to 1. An empty one is shaken for `shakeT` more seconds and gets a little back. */
  paint: number;
  shakeT: number;
  refills: number;
  /** The chosen can. */
  sel: number;
  touch: Touch | null;
  /** Number of the touch, and when a finger was last lifted. */
  strokeId: number;
  lastUpT: number;
  spr: {
    /** The spray point and its smoothed speed. */
    x: number;
    y: number;
    v: number;
    /** Part of a dab that is carried to the next step. */
    acc: number;
    /** At 1 a drip starts. */
    wet: number;
    /** Paint is coming out. */
    on: boolean;
    /** Seconds for which the finger has been on the line, and the paint therefore above it. */
    hiT: number;
    /** Seconds until the next sparkle and the next bit of trail. */
    gl: number;
    tr: number;
  };
  drips: Drip[];
  marks: Mark[];
  /** x, y, x, y … of every dab of the signature. */
  tagDabs: number[];
  hiss: Hiss;
  hissOn: boolean;
  unsub: (() => void)[];
  /** The synthetic player: the phase its plans belong to, and how many it has made. */
  botS: { ph: number; plans: number };

  hero: {
    /** The sheet and frame shown, the animation and its seconds. */
    sheet: string;
    frame: number;
    anim: 'shake' | 'spray' | 'tag' | 'idle';
    t: number;
    /** The bow's sheet is ready; the final is waiting for it; seconds of the bow, −1 before it. */
    CELOK: boolean;
    celWait: boolean;
    celT: number;
  };
  /** Seconds left of the hero's shaking the can, and of the signature pose. */
  heroShake: number;
  heroTagT: number;
  /** Turn, hop and flip of a bow without a sheet; the hero's squash. */
  HC: { rot: number; dy: number; sx: number };
  shSq: { sx: number; sy: number };
  /** Strength of the signature's spotlight. */
  BOSS: { a: number };
  /** When the gold frame and the rank's stamp came; −1 before. */
  frameT: number;
  stampT: number;
  /** The finished contour that lights up. */
  flash: { c: number; t: number; color: string } | null;
  mist: Puff[];
  hearts: Puff[];
  itP: ItemMote[];
}

export const HERO_SHEET = 'sh-spray';

/** Everything that depends on the screen's size, unpainted. */
export function build(W: number, H: number, choice: Choice) {
  const L = layout(W, H);
  const C = buildContours(L, choice);
  return { L, C, grid: buildZones(L, C), ...fairness(L, C) };
}

export function newMural(ctx: Ctx<Snap, GhostSnap>, round: Round): Mural {
  const set = settingsOf(ctx, round);
  const choice = choose(set, ctx.rng, ctx.params);
  return {
    ctx,
    round,
    set,
    choice,
    drand: decorChance(round.seed),
    ...build(ctx.W, ctx.H, choice),
    live: false,
    done: false,
    ph: null,
    phI: -1,
    stage: 'pre',
    stT: 0,
    phEnd: 0,
    fillShown: false,
    timers: [],
    SC: { acc: 0, cov: 0, harm: 0, eco: 0, one: 0, drips: 0, oneN: 0, move: false, covMean: 0, osR: 1, E: 0 },
    score: 0,
    dripsTotal: 0,
    phaseDrips: 0,
    rank: '',
    covs: [0, 0, 0, 0],
    covT: 0,
    paint: 1,
    shakeT: 0,
    refills: 0,
    sel: 0,
    touch: null,
    strokeId: 0,
    lastUpT: -9,
    spr: { x: 0, y: 0, v: 0, acc: 0, wet: 0, on: false, hiT: 0, gl: 0, tr: 0 },
    drips: [],
    marks: [],
    tagDabs: [],
    hiss: {},
    hissOn: false,
    unsub: [],
    botS: { ph: -1, plans: 0 },
    hero: { sheet: HERO_SHEET, frame: 0, anim: 'idle', t: 0, CELOK: false, celWait: false, celT: -1 },
    HC: { rot: 0, dy: 0, sx: 1 },
    shSq: { sx: 1, sy: 1 },
    BOSS: { a: 0 },
    frameT: -1,
    stampT: -1,
    heroShake: 0,
    heroTagT: 0,
    flash: null,
    mist: [],
    hearts: [],
    itP: [],
  };
}

// Once a stroke has been made, the wall keeps its size, so that no paint is lost: another screen size stretches it.

/** A finger's place on the wall. */
export const toWall = ({ ctx, L }: Mural, x: number, y: number): Point => [(x * L.W) / ctx.W, (y * L.H) / ctx.H];
/** The screen's point over a place on the wall. */
export const toScreen = ({ ctx, L }: Mural, x: number, y: number): Point => [(x * ctx.W) / L.W, (y * ctx.H) / L.H];

/** Sparks from a place on the wall, and a number that rises there. */
export const burst = (m: Mural, x: number, y: number, o: BurstOptions): void =>
  m.ctx.juice.burst(...toScreen(m, x, y), o);
export const popup = (m: Mural, x: number, y: number, text: string | number, o: PopupOptions): void =>
  m.ctx.juice.popup(...toScreen(m, x, y), text, o);

/** A phase is on, and paint may be sprayed. */
export const painting = ({ stage }: Mural): boolean => stage === 'intro' || stage === 'play';

/** The phase's contour; none in the fill. */
export const contourOf = ({ ph, C }: Mural): Contour | undefined => (ph ? C[ph.c] : undefined);

export const isFriends = ({ choice, C }: Mural, c: Contour): boolean => c === C[0] && choice.S1SRC === 'friend';

/** The colour of the paint that is sprayed now, and so of the hero's can. */
export const heroColor = ({ ph, choice, sel, set }: Mural): string =>
  ph?.kind === 'fill' ? choice.CANS[sel]!.c : ph?.kind === 'tag' ? set.TAGC.glow : set.LINE.glow;

/** The rank's stamp keeps clear of the star friend's poster. */
export const stampPlace = ({ set, L }: Mural): [x: number, y: number] =>
  set.CNAME ? [62, L.MY0 + 0.43 * L.MH] : [L.W - 64, L.MY0 + 44];
