// How the theme judge and the detail judge mark a look. One model serves the live score, the rail and the bot.
import { clamp } from '../../../shared/values';
import { type Item, onTheme } from './catalogue';
import { type Family, type Pair, SLOTS, type Slot, type Theme, WHEEL, WISH } from './tables';

/** What is worn in each slot. */
export type Look = Readonly<Partial<Record<Slot, Item>>>;

/** The detail judge wishes for two things of a family, or of a line. */
export type Wish = { t: 'fam'; v: Family } | { t: 'line'; v: string };

export interface Judging {
  /** The second theme of a master round. */
  th2?: Theme | null;
  /** The secret pairs. */
  sec?: readonly Pair[];
  /** In how many slots the round offers a thing of the theme: wearing as many earns the full theme mark. */
  cov?: number;
  /** An unmet wish costs points. */
  strict?: boolean;
  /** From this number on, loud things overload a look. */
  overN?: number;
}

export interface Evaluation {
  /** Worn things: all, those of either theme, of the first, of the second, not mono, loud. */
  n: number;
  thN: number;
  hA: number;
  hB: number;
  colored: number;
  loud: number;
  /** The theme mark without and with the secret, and the detail mark. */
  th0: number;
  th: number;
  det: number;
  secret: boolean;
  /** Harmony of the colours, 0 to 3. */
  harm: number;
  /** The most things of one line. */
  setN: number;
  /** Exactly one rare thing. */
  accent: boolean;
  wishOk: boolean;
  over: boolean;
}

export const wornIn = (eq: Look): Item[] => SLOTS.flatMap((slot) => eq[slot] ?? []);

export const grants = (it: Item, wish: Wish): boolean => it[wish.t] === wish.v;

/** Steps of the smallest arc of the colour wheel that holds all these places. */
export function arc(places: readonly number[]): number {
  const sorted = [...places].sort((a, b) => a - b);
  const gaps = sorted.map((place, i) => (sorted[i + 1] ?? sorted[0]! + WISH.length) - place);
  return WISH.length - Math.max(...gaps);
}

function harmony(places: readonly number[]): number {
  const { length } = places;
  if (length < 2) return length + 1;
  if (length > 3) return 0;
  return arc(places) < length ? 3 : 4 - length;
}

/** Harmony of every choice of families, a bit for each: dealing a rail asks thousands of times. */
const HARMONY = Array.from({ length: 1 << WISH.length }, (_, bits) =>
  harmony(WISH.flatMap((_, place) => (bits & (1 << place) ? [place] : []))),
);

/** The theme mark for so many things of the theme, without the secret. */
const themeMark = (thN: number, { cov }: Judging): number => 1 + Math.round(8 * Math.min(1, thN / (cov || 6)));

/** What too many loud things cost. */
const OVERLOAD = 3;
const overloaded = (loud: number, { overN }: Judging): boolean => loud >= (overN || 3);

function wears(worn: readonly Item[], kind: string): boolean {
  for (let i = 0; i < worn.length; i++) if (worn[i]!.kind === kind) return true;
  return false;
}

/** A round's set-up calls it thousands of times before the browser has compiled it: hence the plain loops. */
function evalWorn(worn: readonly Item[], theme: Theme, wish: Wish | null, cfg: Judging): Evaluation {
  const { th2, sec = [] } = cfg;
  const n = worn.length;
  let thN = 0;
  let hA = 0;
  let hB = 0;
  let colored = 0;
  let loud = 0;
  let rare = 0;
  let wished = 0;
  let setN = 0;
  let families = 0;
  for (let i = 0; i < n; i++) {
    const it = worn[i]!;
    const first = it.th.has(theme);
    const second = !!th2 && it.th.has(th2);
    if (first) hA++;
    if (second) hB++;
    if (first || second) thN++;
    if (it.loud) loud++;
    if (it.rare) rare++;
    if (wish && grants(it, wish)) wished++;
    if (it.fam !== 'mono') {
      colored++;
      families |= 1 << WHEEL[it.fam];
    }
    let ofLine = 1;
    for (let j = 0; j < i; j++) if (worn[j]!.line === it.line) ofLine++;
    if (ofLine > setN) setN = ofLine;
  }
  let secret = false;
  for (let i = 0; i < sec.length; i++) secret ||= wears(worn, sec[i]![0]) && wears(worn, sec[i]![1]);
  const harm = n < 2 ? 0 : HARMONY[families]!;
  const accent = rare === 1;
  const over = overloaded(loud, cfg);
  const wishOk = wished >= 2;

  const oneSided = !!th2 && !(hA && hB);
  const th0 = n && Math.min(oneSided ? 5 : 9, themeMark(thN, cfg));
  const th = th0 + (secret ? 1 : 0);

  const gains = harm + clamp(setN - 2, 0, 2) + (accent ? 2 : 0) + (wishOk ? 1 : 0) + (n >= 5 ? 1 : 0);
  const losses = (over ? OVERLOAD : 0) + (cfg.strict && wish && !wishOk ? 2 : 0);
  const det = n && clamp(1 + gains - losses, 1, 10);
  return { n, thN, hA, hB, colored, loud, th0, th, det, secret, harm, setN, accent, wishOk, over };
}

export const evalLook = (eq: Look, theme: Theme, wish: Wish | null, cfg: Judging = {}): Evaluation =>
  evalWorn(wornIn(eq), theme, wish, cfg);

export const lookOf = (worn: readonly Item[]): Look => Object.fromEntries(worn.map((it) => [it.slot, it]));

/**
 * All looks from these things that share the highest sum of the two marks; none if that sum is below `least`. They are
 * ordered slot by slot: looks that leave a slot empty come before those that fill it.
 */
export function topLooks(avail: readonly Item[], theme: Theme, wish: Wish | null, cfg: Judging, least = 0): Look[] {
  // Searched from the end: full looks come first, and their marks rule out most of the others.
  const options = SLOTS.map((slot) => avail.filter((it) => it.slot === slot).reverse());
  const worn: Item[] = [];
  let most = least;
  let top: Item[][] = [];
  const tryFrom = (slot: number, thN: number, loud: number): void => {
    // The most that can still come of it: the theme in every open slot, the secret, and all points for details, less
    // what an overload costs.
    const detail = (wish ? 10 : 9) - (overloaded(loud, cfg) ? OVERLOAD : 0);
    if (themeMark(thN + SLOTS.length - slot, cfg) + 1 + detail < most) return;
    if (slot === SLOTS.length) {
      const { th, det } = evalWorn(worn, theme, wish, cfg);
      if (th + det > most) [most, top] = [th + det, []];
      if (th + det === most) top.push([...worn]);
      return;
    }
    for (const it of options[slot]!) {
      worn.push(it);
      tryFrom(slot + 1, thN + (onTheme(it, theme, cfg.th2) ? 1 : 0), loud + (it.loud ? 1 : 0));
      worn.pop();
    }
    tryFrom(slot + 1, thN, loud);
  };
  tryFrom(0, 0, 0);
  return top.reverse().map(lookOf);
}

/** The first of the top looks with the most things. Its value `v` is the two marks and a hundredth for each thing. */
export function bestLook(avail: readonly Item[], theme: Theme, wish: Wish | null, cfg: Judging = {}) {
  const { eq, ev } = topLooks(avail, theme, wish, cfg)
    .map((eq) => ({ eq, ev: evalLook(eq, theme, wish, cfg) }))
    .reduce((best, look) => (look.ev.n > best.ev.n ? look : best));
  return { v: (100 * (ev.th + ev.det) + ev.n) / 100, eq, ev };
}
