// Gives speech another melody: finds each beat of the vocal cords, then sets the beats closer or further apart.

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

/** A possible period at one moment; 0 is no voice. `from` tells which guess of the moment before leads here at the
 *  lowest cost, and `cost` is the sum along that way. */
interface Guess {
  period: number;
  cost: number;
  from: number;
}

/** The periods after which the sound around this place comes again. */
function guessesAt(x: Float32Array, middle: number): Guess[] {
  const guesses = [{ period: 0, cost: 0.45, from: 0 }];
  let energy = 0;
  for (let i = -WINDOW / 2; i < WINDOW / 2; i++) energy += (x[Math.round(middle) + i] ?? 0) ** 2;
  if (energy / WINDOW <= 1e-5) return guesses;

  const scores: number[] = [];
  for (let lag = SHORTEST - 1; lag <= LONGEST + 1; lag++) {
    const [a, b] = [Math.round(middle - (WINDOW + lag) / 2), Math.round(middle + (lag - WINDOW) / 2)];
    scores.push(likeness(x, a, b, WINDOW));
  }
  for (let i = 1; i < scores.length - 1; i++) {
    const [a, b, c] = [scores[i - 1]!, scores[i]!, scores[i + 1]!];
    if (b < 0.5 || b < a || b < c) continue;
    const lag = SHORTEST - 1 + i + (a - c) / (2 * (a - 2 * b + c) || 1);
    guesses.push({ period: (lag * STEP) / RATE, cost: 1 - b + lag * 0.002, from: 0 });
  }
  return guesses;
}

/** A melody doesn't jump by octaves, and seldom begins or ends. */
function jump(one: number, other: number): number {
  if (one && other) return Math.abs(Math.log2(one / other)) * 1.5;
  return one === other ? 0 : 0.2;
}

/** Joins a guess to the one before it that leads there at the lowest cost. */
function join(guess: Guess, before: readonly Guess[]): void {
  const costs = before.map(({ period, cost }) => cost + jump(guess.period, period));
  const least = Math.min(...costs);
  guess.from = costs.indexOf(least);
  guess.cost += least;
}

/** Seconds between two beats at every hop; 0 where there is no voice. */
export function periodsOf(samples: Float32Array): Float32Array {
  const low = lowered(samples);
  const x = new Float32Array(Math.ceil(low.length / STEP));
  for (let i = 0; i < x.length; i++) x[i] = low[i * STEP]!;
  const periods = new Float32Array(Math.floor(samples.length / HOP));

  const moments: Guess[][] = [];
  for (let k = 0; k < periods.length; k++) {
    const guesses = guessesAt(x, (k * HOP) / STEP);
    if (k) for (const guess of guesses) join(guess, moments[k - 1]!);
    moments.push(guesses);
  }
  const last = moments[moments.length - 1] ?? [];
  let at = last.reduce((best, one, i) => (one.cost < last[best]!.cost ? i : best), 0);
  for (let k = periods.length - 1; k >= 0; k--) {
    const { period, from } = moments[k]![at]!;
    periods[k] = period;
    at = from;
  }
  return periods;
}

/** Samples between two beats at this place. */
const periodAt = (periods: Float32Array, at: number): number =>
  (periods[Math.min(periods.length - 1, Math.max(0, Math.round(at / HOP)))] ?? 0) * RATE;

/** Samples from a beat to the next one, forwards or backwards: about a period, where the sound is most alike. */
function nextBeat(low: Float32Array, at: number, period: number, way: number): number {
  const half = Math.round(period / 2);
  let best = 0;
  let score = -2;
  for (let lag = Math.round(period * 0.85); lag <= period * 1.15; lag++) {
    const like = likeness(low, at - half, at + way * lag - half, 2 * half) - Math.abs(lag / period - 1) * 0.3;
    if (like > score) {
      score = like;
      best = lag;
    }
  }
  return best;
}

/** The beats of a voiced stretch. Its strongest swing is surely one; from there they are followed both ways. */
function beatsBetween(low: Float32Array, periods: Float32Array, from: number, to: number): number[] {
  let first = from;
  for (let i = from; i < to; i++) if (low[i]! > low[first]!) first = i;
  const beats = [first];
  for (const way of [1, -1]) {
    let at = first;
    for (let period = periodAt(periods, at); period; period = periodAt(periods, at)) {
      at += way * nextBeat(low, at, period, way);
      if (at < from || at >= to) break;
      beats.push(at);
    }
  }
  return beats.sort((a, b) => a - b);
}

function voicedBeats(samples: Float32Array, periods: Float32Array): number[] {
  const low = lowered(samples);
  const beats: number[] = [];
  for (let k = 0; k < periods.length; k++) {
    if (!periods[k]) continue;
    const from = k;
    while (k < periods.length && periods[k]) k++;
    beats.push(...beatsBetween(low, periods, from * HOP, k * HOP));
  }
  return beats;
}

/** The beats of the voice; the noise between them is sliced evenly. */
function beatsOf(samples: Float32Array, periods: Float32Array): Beat[] {
  const all: Beat[] = [];
  const slice = RATE / 200;
  let last = 0;
  for (const at of [...voicedBeats(samples, periods), samples.length]) {
    const gap = at - last;
    const period = periodAt(periods, last) || periodAt(periods, at - 1) || slice;
    if (gap > period * 1.6) {
      const count = Math.round(gap / slice);
      for (let i = 1; i < count; i++) all.push({ at: Math.round(last + (gap * i) / count), voiced: false });
    }
    if (at < samples.length) all.push({ at, voiced: true });
    last = at;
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
