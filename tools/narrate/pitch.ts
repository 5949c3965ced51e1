// Gives recorded speech another melody: finds each beat of the vocal cords, then sets the beats closer or further apart.

import { RATE } from './festival';

/** One beat of the vocal cords, or a slice of noise where they rest. */
interface Beat {
  at: number;
  voiced: boolean;
}

/** Melody is looked for in every fourth sample, 200 times a second. */
const STEP = 4;
const HOP = RATE / 200;
const LOWEST = 65;
const HIGHEST = 320;
const SHORTEST = Math.floor(RATE / STEP / HIGHEST);
const LONGEST = Math.ceil(RATE / STEP / LOWEST);
const WINDOW = 100;

/** Keeps what lies below some 900 Hz: there the beats are plain to see. */
function lowered(samples: Float32Array): Float32Array {
  const out = Float32Array.from(samples);
  for (let pass = 0; pass < 2; pass++) {
    for (let i = 1; i < out.length; i++) out[i] = out[i - 1]! + 0.3 * (out[i]! - out[i - 1]!);
    for (let i = out.length - 2; i >= 0; i--) out[i] = out[i + 1]! + 0.3 * (out[i]! - out[i + 1]!);
  }
  return out;
}

function likeness(x: Float32Array, a: number, b: number, length: number): number {
  let ab = 0;
  let aa = 1e-6;
  let bb = 1e-6;
  for (let i = 0; i < length; i++) {
    const p = x[a + i] ?? 0;
    const q = x[b + i] ?? 0;
    ab += p * q;
    aa += p * p;
    bb += q * q;
  }
  return ab / Math.sqrt(aa * bb);
}

/** Seconds between two beats at every hop; 0 where there is no voice. */
export function periodsOf(samples: Float32Array): Float32Array {
  const low = lowered(samples);
  const x = new Float32Array(Math.ceil(low.length / STEP));
  for (let i = 0; i < x.length; i++) x[i] = low[i * STEP]!;
  const count = Math.floor(samples.length / HOP);
  // The best path through the likely periods of every moment: a melody doesn't jump by octaves.
  const moments: { period: number; cost: number; from: number }[][] = [];
  for (let k = 0; k < count; k++) {
    const middle = (k * HOP) / STEP;
    const found = [{ period: 0, cost: 0.45, from: 0 }];
    let energy = 0;
    for (let i = -WINDOW / 2; i < WINDOW / 2; i++) energy += (x[Math.round(middle) + i] ?? 0) ** 2;
    if (energy / WINDOW > 1e-5) {
      const scores: number[] = [];
      for (let lag = SHORTEST - 1; lag <= LONGEST + 1; lag++) {
        scores.push(
          likeness(x, Math.round(middle - (WINDOW + lag) / 2), Math.round(middle + (lag - WINDOW) / 2), WINDOW),
        );
      }
      for (let i = 1; i < scores.length - 1; i++) {
        const [a, b, c] = [scores[i - 1]!, scores[i]!, scores[i + 1]!];
        if (b < 0.5 || b < a || b < c) continue;
        const lag = SHORTEST - 1 + i + (a - c) / (2 * (a - 2 * b + c) || 1);
        found.push({ period: (lag * STEP) / RATE, cost: 1 - b + lag * 0.002, from: 0 });
      }
    }
    const before = moments[k - 1];
    for (const one of found) {
      if (!before) continue;
      let best = Number.POSITIVE_INFINITY;
      before.forEach((other, i) => {
        const both = one.period && other.period;
        const jump = both
          ? Math.abs(Math.log2(one.period / other.period)) * 1.5
          : one.period === other.period
            ? 0
            : 0.2;
        if (other.cost + jump < best) {
          best = other.cost + jump;
          one.from = i;
        }
      });
      one.cost += best;
    }
    moments.push(found);
  }
  const periods = new Float32Array(count);
  const last = moments[count - 1] ?? [];
  let at = last.reduce((best, one, i) => (one.cost < last[best]!.cost ? i : best), 0);
  for (let k = count - 1; k >= 0; k--) {
    const one = moments[k]![at]!;
    periods[k] = one.period;
    at = one.from;
  }
  return periods;
}

/** Beats of the voiced stretches, each found by its likeness to the one before; noise is sliced evenly. */
function beatsOf(samples: Float32Array, periods: Float32Array): Beat[] {
  const low = lowered(samples);
  const periodAt = (at: number) =>
    (periods[Math.min(periods.length - 1, Math.max(0, Math.round(at / HOP)))] ?? 0) * RATE;
  const beats: Beat[] = [];
  let k = 0;
  while (k < periods.length) {
    if (!periods[k]) {
      k++;
      continue;
    }
    let end = k;
    while (end < periods.length && periods[end]) end++;
    const from = k * HOP;
    const to = end * HOP;
    // The strongest swing of the stretch is surely a beat; from there they are followed both ways.
    let first = from;
    for (let i = from; i < to; i++) if (low[i]! > low[first]!) first = i;
    const run = [first];
    for (const way of [1, -1]) {
      let at = first;
      for (;;) {
        const period = periodAt(at);
        if (!period) break;
        let best = 0;
        let score = -2;
        for (let lag = Math.round(period * 0.85); lag <= period * 1.15; lag++) {
          const half = Math.round(period / 2);
          const like = likeness(low, at - half, at + way * lag - half, 2 * half) - Math.abs(lag / period - 1) * 0.3;
          if (like > score) {
            score = like;
            best = lag;
          }
        }
        at += way * best;
        if (at < from || at >= to) break;
        run.push(at);
      }
    }
    for (const at of run.sort((a, b) => a - b)) beats.push({ at, voiced: true });
    k = end;
  }
  const all: Beat[] = [];
  const slice = RATE / 200;
  let at = 0;
  for (const beat of [...beats, { at: samples.length, voiced: true }]) {
    const period = periodAt(at) || periodAt(beat.at - 1) || slice;
    if (beat.at - at > period * 1.6) {
      const count = Math.round((beat.at - at) / slice);
      for (let i = 1; i < count; i++) all.push({ at: Math.round(at + ((beat.at - at) * i) / count), voiced: false });
    }
    if (beat.at < samples.length) all.push(beat);
    at = beat.at;
  }
  return all;
}

/** The same speech in the same time with another melody: `pitch` gives beats a second for a time and the old pitch. */
export function sing(samples: Float32Array, pitch: (time: number, old: number) => number): Float32Array {
  const beats = beatsOf(samples, periodsOf(samples));
  const out = new Float32Array(samples.length);
  if (!beats.length) return Float32Array.from(samples);
  let i = 0;
  let at = beats[0]!.at;
  out.set(samples.subarray(0, at));
  while (at < samples.length) {
    while (i + 1 < beats.length && Math.abs(beats[i + 1]!.at - at) <= Math.abs(beats[i]!.at - at)) i++;
    const { at: center, voiced } = beats[i]!;
    const left = center - (beats[i - 1]?.at ?? center - RATE / 200);
    const right = (beats[i + 1]?.at ?? center + RATE / 200) - center;
    const both = voiced && beats[i + 1]?.voiced;
    const next = both ? RATE / pitch(at / RATE, RATE / right) : right;
    for (let k = -left; k < right; k++) {
      const target = Math.round(at) + k;
      if (target < 0 || target >= out.length) continue;
      out[target]! += (samples[center + k] ?? 0) * (0.5 + 0.5 * Math.cos((Math.PI * k) / (k < 0 ? left : right)));
    }
    at += Math.max(next, RATE / 500);
  }
  return out;
}
