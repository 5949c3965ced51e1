// The seeded generator. Records on children's phones keep only a seed and rebuild whole rounds from it:
// the sequence of a seed must never change.

export interface Rng {
  /** The next number from 0 (included) to 1 (excluded). */
  (): number;
  range(a: number, b: number): number;
  chance(p: number): boolean;
  /** A whole number from a to b, both included. */
  int(a: number, b: number): number;
  pick<T>(list: readonly T[]): T;
}

/** The state is four 32-bit words, one of them a counter. Any seed is good, 0 included. */
export function rng(seed: number): Rng {
  // The seed is spread over the state, so that neighbouring seeds have nothing in common.
  let mix = seed >>> 0;
  const word = (): number => {
    mix = (mix + 0x9e3779b9) | 0;
    let z = mix ^ (mix >>> 16);
    z = Math.imul(z, 0x21f0aaad);
    z ^= z >>> 15;
    z = Math.imul(z, 0x735a2d97);
    return z ^ (z >>> 15);
  };
  let a = word();
  let b = word();
  let c = word();
  let count = 1;

  const next = (): number => {
    const sum = (((a + b) | 0) + count) | 0;
    count = (count + 1) | 0;
    a = b ^ (b >>> 9);
    b = (c + (c << 3)) | 0;
    c = (((c << 21) | (c >>> 11)) + sum) | 0;
    return (sum >>> 0) / 4294967296;
  };
  for (let i = 0; i < 12; i++) next();

  return Object.assign(() => next(), {
    range: (from: number, to: number) => from + (to - from) * next(),
    chance: (p: number) => next() < p,
    int: (from: number, to: number) => from + Math.floor(next() * (to - from + 1)),
    pick: <T>(list: readonly T[]) => list[Math.floor(next() * list.length)] as T,
  });
}
