// Deals a round's rail. The order of the draws is final: a record's ghost meets its rail again by the seed.
import type { Rng } from '../../../shared/rng';
import { clamp } from '../../../shared/values';
import { shuffle } from '../../kit/num';
import { type Catalogue, type Item, onTheme, variant } from './catalogue';
import { evalLook, grants, topLooks, type Wish } from './judging';
import { KSECRET, LINES, type Pair, SHOP, SLOTS, type Theme, WISH } from './tables';

export const CELLS = 12;
/** A look without a flaw: ten from both judges. */
const LOSSLESS = 20;
const TRIES = 30;

export interface Rail {
  /** Grouped by slot; `wave` tells for each whether it is there at once (1) or delivered (2). */
  cells: Item[];
  wave: number[];
  /** The thing on the pedestal. */
  rare: Item;
  wish: Wish;
  /** The most that the two judges give on this rail, and the slots in which it offers the theme. */
  max: number;
  cov: number;
}

interface RailOptions {
  th2?: Theme | null;
  /** Id of the stylist's thing, which takes the pedestal. */
  rare?: string | null;
  /** Things can be recoloured; the round is gold. */
  tint?: boolean;
  gold?: boolean;
}

export const secretsOf = (theme: Theme, th2?: Theme | null): Pair[] =>
  th2 ? [KSECRET[theme], KSECRET[th2]] : [KSECRET[theme]];

const covOf = (pool: readonly Item[], theme: Theme, th2?: Theme | null): number =>
  new Set(pool.filter((it) => onTheme(it, theme, th2)).map(({ slot }) => slot)).size || 1;

/** Two things a slot: one of the theme and, mostly, one that distracts. The secret pairs are always among them. */
export function railCells(rng: Rng, theme: Theme, M: Catalogue, rare: Item, th2?: Theme | null): Item[] {
  const secrets = secretsOf(theme, th2).flat();
  const cells: Item[] = [];
  const left: Item[] = [];
  for (const slot of SLOTS) {
    const all = shuffle(
      M.items.filter((it) => it.slot === slot && it !== rare),
      rng,
    );
    const picks = all.filter(({ id }) => secrets.includes(id)).slice(0, 2);
    const rest = all.filter((it) => !picks.includes(it));
    const fitting = rest.filter((it) => onTheme(it, theme, th2));
    const distractors = rest.filter((it) => !onTheme(it, theme, th2));
    if (th2 && fitting.length > 1 && rng() < 0.5) fitting.reverse();
    if (!picks.length) picks.push(...fitting.splice(0, 1));
    if (picks.length < 2) {
      const another = (rng() < 0.25 || !distractors.length) && fitting.length;
      picks.push(...(another ? fitting : distractors).splice(0, 1));
    }
    cells.push(...picks);
    left.push(...fitting, ...distractors);
  }
  cells.push(...shuffle(left, rng).slice(0, CELLS - cells.length));
  return SLOTS.flatMap((slot) => cells.filter((it) => it.slot === slot));
}

function recolour(cells: readonly Item[], rng: Rng, gold: boolean): Item[] {
  const dyed = cells.map((it) => {
    if (it.fam === 'mono' || rng() > 0.35) return it;
    return variant(it, rng.pick(WISH.filter((fam) => fam !== it.fam)));
  });
  if (gold) for (const i of shuffle([...cells.keys()], rng).slice(0, 3)) dyed[i] = variant(cells[i]!, 'gold', true);
  return dyed;
}

const WISHES: readonly Wish[] = [
  ...WISH.map((v): Wish => ({ t: 'fam', v })),
  ...LINES.map((v): Wish => ({ t: 'line', v })),
];

/**
 * Takes six random wishes and returns the one that allows the best look, with that look's marks as `max`. When `max`
 * isn't above `toBeat`, nobody needs its exact value, and it may be −1.
 */
function wishFor(pool: readonly Item[], rng: Rng, toBeat: number, theme: Theme, th2?: Theme | null) {
  const cov = covOf(pool, theme, th2);
  const cfg = { th2, sec: secretsOf(theme, th2), cov };
  const possible = WISHES.filter((wish) => pool.filter((it) => grants(it, wish)).length >= 2);
  // A wish adds one point at most, so only a look that is among the best without it can gain the lead by it.
  const looks = topLooks(pool, theme, null, cfg, toBeat);
  let best = { wish: WISHES[0]!, max: -1, cov };
  for (const wish of shuffle(possible, rng).slice(0, 6)) {
    const max = Math.max(...looks.map((eq) => evalLook(eq, theme, wish, cfg)).map(({ th, det }) => th + det));
    if (max > best.max) best = { wish, max, cov };
  }
  return best;
}

/** Marks the pedestal's thing as rare in `M`, which is the round's own catalogue. */
export function genRail(rng: Rng, theme: Theme, M: Catalogue, o: RailOptions = {}): Rail {
  const { th2 } = o;
  const rare = M.byId.get(o.rare ?? '') ?? M.byId.get(M.rare[theme])!;
  rare.rare = true;
  let kept: Omit<Rail, 'wave' | 'rare'> | undefined;
  for (let attempt = 0; attempt < TRIES; attempt++) {
    const plain = railCells(rng, theme, M, rare, th2);
    const cells = o.tint ? recolour(plain, rng, !!o.gold) : plain;
    const pool = [...cells, rare];
    const lopsided = th2 && [theme, th2].some((one) => pool.filter((it) => onTheme(it, one)).length < 2);
    if (lopsided && attempt < TRIES - 1) continue;
    const dealt = { cells, ...wishFor(pool, rng, kept?.max ?? 0, theme, th2) };
    if (!kept || dealt.max > kept.max) kept = dealt;
    if (kept.max >= LOSSLESS || attempt >= 3) break;
  }
  const { cells } = kept!;
  const delivered = shuffle([...cells.keys()], rng).slice(0, clamp(cells.length - 6, 0, 4));
  return { ...kept!, rare, wave: cells.map((_, i) => (delivered.includes(i) ? 2 : 1)) };
}

/** The things that the child has bought, each in its bought colour, by kind. */
export function ownedOf(bought: readonly string[], M: Catalogue, tint: boolean): Map<string, Item> {
  const owned = new Map<string, Item>();
  for (const shopId of bought) {
    const [id, fam] = SHOP[shopId] ?? [shopId];
    const it = M.byId.get(id);
    if (it && !owned.has(id)) owned.set(id, fam && tint ? variant(it, fam, fam === 'gold') : it);
  }
  return owned;
}

/** Each owned thing takes the cell of its own kind, else that of a distractor. */
export function placeOwned({ cells, rare }: Rail, owned: Map<string, Item>, theme: Theme, th2: Theme | null): void {
  const secrets = secretsOf(theme, th2).flat();
  const spare = (it: Item) => !owned.has(it.kind) && !secrets.includes(it.kind) && !onTheme(it, theme, th2);
  for (const own of owned.values()) {
    if (own.kind === rare.kind) continue;
    const place = [
      cells.map(({ kind }) => kind).lastIndexOf(own.kind),
      cells.findIndex((it) => spare(it) && it.slot === own.slot),
      cells.findIndex(spare),
    ].find((i) => i >= 0);
    if (place !== undefined) cells[place] = own;
  }
}
