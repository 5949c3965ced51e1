// The piece that a round performs: its chart and tempo, where the artists swap sides, and what a slower speed leaves
// out. Beats are counted in two ways: in the whole choreography, and in the piece, without the beats of the cut.
import type { Round } from '../../kit/contract';
import { ARTISTS, type Chart, type Data, type Motion, newPlace, npos, type Style, track } from './choreography';
import { fallbackData } from './fallback';

/** Beats of the whole choreography; a final bar follows. */
export const END_B = 108;
/** First beat of each wave: entrance, duet, runs, final. */
export const WAVE_B = [0, 24, 52, 80] as const;

export const waveOf = (b: number): number => (b < WAVE_B[1] ? 0 : b < WAVE_B[2] ? 1 : b < WAVE_B[3] ? 2 : 3);

/** The first beat left out, and how many. */
interface Cut {
  c1: number;
  L: number;
}

export interface Piece extends Motion {
  chart: Chart;
  style: Style;
  master: boolean;
  BPM: number;
  /** Seconds a beat. */
  BEAT: number;
  CUT: Cut | null;
  /** The accents, and the beats of the crossings, that the cut has left. */
  accents: Chart['acc'];
  crossings: number[];
  /** Points of one accent and one crossing: the fewer are left, the more each is worth. */
  PT_ACC: number;
  PT_DUET: number;
  /** Beats performed, and the second at which the round ends. */
  END_P: number;
  FIN_T: number;
}

export const isCut = (cut: Cut | null, b: number): boolean => !!cut && b >= cut.c1 && b < cut.c1 + cut.L;

/** The choreography's beat at a beat of the piece, and the other way round. */
export const cbOf = ({ CUT }: Piece, p: number): number => (CUT && p >= CUT.c1 ? p + CUT.L : p);
export const pieceBeatOf = ({ CUT }: Piece, b: number): number => (CUT && b >= CUT.c1 + CUT.L ? b - CUT.L : b);

/** The choreography's beat at a second of the clock. */
export const bOf = (piece: Piece, t: number): number => cbOf(piece, t / piece.BEAT);

function findCrossings(motion: Motion): number[] {
  const [hero, partner] = [newPlace(), newPlace()];
  // In a fake step the artists may swap sides several times in a row. Such swaps form one group, and only an odd number
  // of them is a crossing.
  const groups: { first: number; last: number; changes: number }[] = [];
  let side = 0;
  for (let b = 0; b <= END_B; b += 0.05) {
    const gap = npos(motion, 0, b, hero).nx - npos(motion, 1, b, partner).nx;
    if (Math.abs(gap) <= 0.004) continue;
    if (side && Math.sign(gap) !== side) {
      const group = groups[groups.length - 1];
      if (group && b - group.last < 2) {
        group.last = b;
        group.changes++;
      } else groups.push({ first: b, last: b, changes: 1 });
    }
    side = Math.sign(gap);
  }
  return groups.filter(({ changes }) => changes % 2).map(({ first, last }) => Math.round((first + last) * 2) / 4);
}

/**
 * The bars to leave out. Neither end is near an accent or a crossing, and of all such cuts this one moves the artists
 * least.
 */
function findCut(motion: Motion, accents: Chart['acc'], crossings: number[], speed: number): Cut | null {
  const L = END_B - Math.round((END_B * speed) / 4) * 4;
  if (speed >= 0.999 || L <= 0) return null;
  const busy = (b: number) =>
    accents.some(([a]) => b > a - 2 && b < a + 2.4) || crossings.some((x) => Math.abs(b - x) < 1.5);
  let best: Cut | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (let c1 = 28; c1 + L <= 100; c1 += 4) {
    if (busy(c1) || busy(c1 + L)) continue;
    let cost = 0;
    for (const j of ARTISTS) {
      const before = npos(motion, j, c1, newPlace());
      const after = npos(motion, j, c1 + L, newPlace());
      cost += Math.hypot(after.nx - before.nx, after.ny - before.ny);
    }
    if (cost < least) [best, least] = [{ c1, L }, cost];
  }
  return best;
}

/** `wanted` is the id of a chart asked for in the page's address. */
export function choosePiece({ mode, seed, comfort }: Round, wanted?: string): Piece {
  const data: Data = globalThis.SHL_DATA?.charts ? globalThis.SHL_DATA : fallbackData();
  const speed = comfort?.speed || 1;
  const master = mode === 'master';
  const transform = master ? data.master : (data.trials[Number(mode.split(':')[1]) - 1] ?? null);
  const named = (id?: string) => data.charts.find((chart) => chart.id === id);
  const chart = named(wanted) ?? named(transform?.chart) ?? data.charts[(seed >>> 0) % data.charts.length]!;
  const BPM = Math.round(chart.bpm * (transform?.tempo ?? 1) * speed);
  const BEAT = 60 / BPM;
  const motion: Motion = { tracks: [track(chart.A), track(chart.B)], transform };

  const allCrossings = findCrossings(motion);
  const CUT = findCut(motion, chart.acc, allCrossings, speed);
  const accents = chart.acc.filter(([b]) => !isCut(CUT, b));
  const crossings = allCrossings.filter((b) => !isCut(CUT, b));
  const [N_ACC, N_CROSS] = [chart.acc.length, allCrossings.length];
  const END_P = END_B - (CUT?.L ?? 0);
  return {
    ...motion,
    chart,
    master,
    BPM,
    BEAT,
    CUT,
    accents,
    crossings,
    END_P,
    style: data.styles[chart.style] ?? data.styles.pop ?? {},
    PT_ACC: (100 * N_ACC) / Math.max(1, accents.length),
    PT_DUET: (200 * N_CROSS) / Math.max(1, crossings.length),
    FIN_T: END_P * BEAT + 1.2,
  };
}
