// All that one frame of the film depends on, and what replays and the record's ghost keep of it.
import { type Filming, type FilmState, OPENING, pct } from './filming';

export interface View extends Omit<FilmState, 'dur' | 'good' | 'top'> {
  take: number;
  beat: number;
  /** Game seconds. */
  T: number;
  /** The camera's kick, and the glow of a long combo. */
  punch: number;
  fire: boolean;
}

/** A view in short: take, beat, mode, shotK, tu, tv, goalT, kick, time, scoreB. */
export type Snap = Record<'k' | 'b' | 'm' | 'sk' | 'u' | 'v' | 'g' | 'kk' | 'T' | 'sb', number>;
/** The goal's number, the take, the music's beat, the running match, the take's hits. */
export type GhostSnap = Record<'g' | 'k' | 'b' | 'p' | 'h', number>;

export const FIRE_COMBO = 8;

/** The film's beat. In the first take, where the child learns, it runs ahead after each note and slows down before the
 *  next, so that film and music still meet on every one. */
export function filmBeat(f: Filming, b: number): number {
  if (f.ti > 0 || f.set.master || f.round.trial || f.st.mode) return b;
  const { chart } = f.T;
  const next = chart.findIndex((cue) => cue.b > b);
  if (next < 1) return b;
  const from = chart[next - 1]!.b;
  const gap = chart[next]!.b - from;
  const t = (b - from) / gap;
  return from + gap * (t + 0.3 * t * (1 - t));
}

export function snap(f: Filming): View {
  const beat = f.phase === 'take' ? filmBeat(f, f.beat) : f.beat;
  const { mode, shotK, tu, tv, goalT, kick, stumble, scoreB } = f.st;
  const { ti: take, Tm: T, punch, combo } = f;
  return { take, beat, mode, shotK, tu, tv, goalT, kick, stumble, scoreB, T, punch, fire: combo >= FIRE_COMBO };
}

/** Behind the clapperboard stands the next take's first frame. */
export const liveView = (f: Filming): View =>
  f.phase === 'clap' ? { ...snap(f), ...OPENING, take: f.ti + 1, beat: 0 } : snap(f);

export function replaySnap(f: Filming): Snap {
  const { take: k, beat, mode: m, shotK: sk, tu: u, tv: v, goalT: g, kick: kk, T, scoreB: sb } = snap(f);
  return { k, b: Math.round(beat * 1000) / 1000, m, sk, u, v, g, kk, T, sb };
}

/** Null for a stored scene of no take of this round. */
export function replayView(f: Filming, s: Snap): View | null {
  if (!f.TK[s.k]) return null;
  const { k: take, b: beat, m: mode, sk: shotK, u: tu, v: tv, g: goalT, kk: kick, T, sb: scoreB } = s;
  return { take, beat, mode, shotK, tu, tv, goalT, kick, T, scoreB, stumble: 0, punch: 0, fire: false };
}

export const ghostSnap = (f: Filming): GhostSnap => ({
  g: f.set.n,
  k: f.ti,
  b: Math.round(f.beat * 100) / 100,
  p: pct(f),
  h: f.ts.hit,
});

/** The ghost's first snapshot at or after a beat of a take; its last one when there is none. */
export function ghostAt(f: Filming, take: number, beat: number): GhostSnap | undefined {
  const snaps = (f.round.ghost?.snaps ?? []) as [number, GhostSnap][];
  let low = 0;
  for (let high = snaps.length - 1; low < high; ) {
    const middle = (low + high) >> 1;
    const { k, b } = snaps[middle]![1];
    if (k * 1000 + b < take * 1000 + beat) low = middle + 1;
    else high = middle;
  }
  return snaps[low]?.[1];
}
