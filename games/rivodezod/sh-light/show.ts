// The one state record of a round.
import type { Ctx, Pointer, Round } from '../../kit/contract';
import type { Sparkle } from '../common/worn';
import type { Artist } from './choreography';
import { type Dress, dressOf } from './dress';
import { apos, type Geometry, geom, type Position } from './geometry';
import { bOf, choosePiece, type Piece } from './piece';
import type { GhostSnap, Snap } from './snapshot';

/** An accent's window opens and closes so many beats from the accent. A crossing's reaches so far to both sides. */
export const ACC_WIN0 = -0.25;
export const ACC_WIN1 = 2;
export const CROSS_WIN = 1.25;
/** The bow begins on this beat. */
export const BOW_B = 106;

export interface Beam {
  j: Artist;
  /** The light's centre, and the target that it eases towards. */
  x: number;
  y: number;
  tx: number;
  ty: number;
  /** Who holds it. */
  finger: Pointer | null;
  /** It follows its artist by itself; it does so as a help after near misses. */
  auto: boolean;
  help: boolean;
  /** Seconds since a finger last held the beam. */
  free: number;
  /** A finger has taken the beam; one that was only moved here, because the other took its beam, doesn't count. */
  grabbed: boolean;
  /** How well it lights its artist, 0 to 1. */
  cred: number;
}

/** An accent: the light must stay on the artist's feet for a moment. */
export interface Ring {
  b: number;
  j: Artist;
  x: number;
  y: number;
  st: 'waiting' | 'open' | 'scored' | 'missed' | 'forgiven';
  /** Seconds on target so far; the beam is on target now. */
  hold: number;
  on: boolean;
  /** The beat at which it closed. */
  tEnd: number;
}

export const isClosed = ({ st }: Ring): boolean => st !== 'waiting' && st !== 'open';

/** The artists swap sides. It is judged by the worse of the two lights. */
interface Crossing {
  b: number;
  closed: boolean;
  /** The worse light × seconds, the seconds counted, and the lowest value of the worse light. */
  sum: number;
  n: number;
  mn: number;
}

/** Effects that live by the page's clock: `born` is the second at which they began. */
export interface Fountain {
  x: number;
  big: boolean;
  born: number;
}
interface Spark {
  kind: Sparkle;
  x: number;
  y: number;
  mirror: boolean;
  born: number;
}

export interface Show {
  ctx: Ctx<Snap, GhostSnap>;
  piece: Piece;
  dress: Dress;
  GM: Geometry;
  /** Seconds on target that score an accent. */
  ACC_NEED: number;
  /** The round shows a beginner what to do, without words. */
  TEACH: boolean;

  started: boolean;
  ended: boolean;
  /** The dance's clock in seconds, and the last song time that has pulled it. */
  tc: number;
  lastSeq: number;
  /** The page's clock at the last update. */
  lastPn: number | null;
  /** Seconds outside play. */
  idleT: number;
  /** The scene change at the cut has sounded. */
  cutDone: boolean;

  spots: [Beam, Beam];
  /** How clearly the fingers have followed their own beams' artists since a finger last came down, in pixels × seconds;
   *  below 0 they have followed each other's. Null once it is certain which artist each finger means. */
  doubt: number | null;
  /** The artists at the last step. */
  at: [Position, Position];
  rings: Ring[];
  CROSS: Crossing[];

  /** The show level from 0 to 3, the highest reached, and how often it fell. */
  level: number;
  maxLevel: number;
  drops: number;
  /** Seconds towards its next rise and fall; the beat of the last rise, on which the artists jump. */
  upT: number;
  downT: number;
  riseB: number;

  /** Coverage × seconds, and the seconds counted: in all, and by wave. */
  covSum: number;
  covT: number;
  waveCov: number[];
  waveT: number[];
  curWave: number;
  /** Points of accents and crossings, unrounded. */
  accPts: number;
  crossPts: number;
  /** The score on the screen, and seconds until it is refreshed. */
  shownScore: number;
  scoreT: number;
  /** Seconds for which both artists have been lit while no beam ran by itself, and the longest such run. */
  duetRun: number;
  bestDuet: number;
  /** Accents and doubles scored, and whether the final double is among them. */
  pyroN: number;
  doubleN: number;
  showHit: boolean;
  /** Crossings scored, and the perfect ones of them. */
  crossOk: number;
  crossPerfect: number;
  /** Windows that closed while the page stood still. */
  forgiven: number;
  /** Seconds of help, half for each beam. */
  helpSec: number;
  /** Seconds for which a finger has lit the hero; whether the hint can end; seconds for which each finger has been
   *  astray. */
  teach: { hold: number; done: boolean; drift: [number, number] };

  fountains: Fountain[];
  TRAIL: Spark[];
  /** Seconds until the next sparks behind a moving beam. */
  trailT: number;
  /** The bow has begun. */
  bowed: boolean;
  /** When the last line and the last big word came, by the page's clock; and that word's priority. */
  sayT: number;
  banT: number;
  banPriority: number;
  /** Until when a big word stands in the usual place. */
  banUntil: number;
  /** What takes the touch handlers off again. */
  offs: (() => void)[];
}

/** The page's clock in seconds: neither hit-stop nor slow motion holds it. */
export const realNow = (): number => performance.now() / 1000;

export const beatOf = (s: Show): number => bOf(s.piece, s.tc);
export const playing = (s: Show): boolean => s.started && !s.ended;
export const coverageOf = (s: Show): number => (s.covT ? s.covSum / s.covT : 0);
export const waveCoverage = (s: Show, wave: number): number => (s.waveT[wave] ? s.waveCov[wave]! / s.waveT[wave] : 0);
/** A gold round never goes quite dark. */
export const lowestLevel = ({ gold }: Round): number => (gold ? 1 : 0);

const mkSpot = (j: Artist, { x, y }: Position): Beam => ({
  j,
  x,
  y,
  tx: x,
  ty: y,
  finger: null,
  auto: j === 1,
  help: false,
  free: 0,
  grabbed: false,
  cred: 0,
});

export function newShow(ctx: Show['ctx'], round: Round): Show {
  const piece = choosePiece(round, ctx.params.chart);
  const stage = { piece, GM: geom(ctx.W, ctx.H, piece.master) };
  const at: Show['at'] = [apos(stage, 0, 0), apos(stage, 1, 0)];
  const level = lowestLevel(round);
  const never = Number.NEGATIVE_INFINITY;
  return {
    ctx,
    ...stage,
    dress: dressOf(ctx, round),
    ACC_NEED: piece.master ? 0.6 : 0.5,
    TEACH: !piece.master && !round.trial && !round.replay,
    started: false,
    ended: false,
    tc: 0,
    lastSeq: -1,
    lastPn: null,
    idleT: 0,
    cutDone: false,
    spots: [mkSpot(0, at[0]), mkSpot(1, at[1])],
    doubt: null,
    at,
    rings: piece.accents.map(([b, j]) => {
      const { x, y } = apos(stage, j, b);
      return { b, j, x, y, st: 'waiting', hold: 0, on: false, tEnd: 0 };
    }),
    CROSS: piece.crossings.map((b) => ({ b, closed: false, sum: 0, n: 0, mn: 1 })),
    level,
    maxLevel: level,
    drops: 0,
    upT: 0,
    downT: 0,
    riseB: never,
    covSum: 0,
    covT: 0,
    waveCov: [0, 0, 0, 0],
    waveT: [0, 0, 0, 0],
    curWave: -1,
    accPts: 0,
    crossPts: 0,
    shownScore: -1,
    scoreT: 0,
    duetRun: 0,
    bestDuet: 0,
    pyroN: 0,
    doubleN: 0,
    showHit: false,
    crossOk: 0,
    crossPerfect: 0,
    forgiven: 0,
    helpSec: 0,
    teach: { hold: 0, done: false, drift: [0, 0] },
    fountains: [],
    TRAIL: [],
    trailT: 0,
    bowed: false,
    sayT: never,
    banT: never,
    banPriority: 0,
    offs: [],
    banUntil: never,
  };
}

/** The screen has another size. */
export function relay(s: Show, w: number, h: number): void {
  s.GM = geom(w, h, s.piece.master);
  for (const ring of s.rings) {
    const { x, y } = apos(s, ring.j, ring.b);
    ring.x = x;
    ring.y = y;
  }
}
