// Goals come in sets of three. Lessons and games count for the same set, in both worlds. A finished set gives the next
// card of each world. In the first four sets each finished goal also gives the hero something to wear.

import type { GoalEvent, GoalsView } from '../../../shared/bridge';
import type { G3State, Rw3, World } from '../../../shared/child-state';
import { rw3SyncLineup } from '../careers/record';
import { rw3PickOffers } from '../careers/transfer';
import { WORLDS } from './record';
import {
  G3_CAP_CELS,
  G3_GOAL_ITEMS,
  G3_GOAL_SETS,
  G3_SET_COLOR,
  G3_SHOP_SLOT,
  G3E,
  type GoalItemRow,
  type GoalKind,
} from './tables';

interface GoalSet {
  n: number;
  name: string;
  /** The name, with the number of the pass from the second on. */
  title: string;
  goals: [kind: GoalKind, target: number][];
  /** The set gives items: only the first four do, on the first pass. */
  items: boolean;
}

/** Goal set `n`. The number grows without end: after the last row the first one follows, with higher targets. */
export function g3GoalSet(n: number): GoalSet {
  const row = G3_GOAL_SETS[n % G3_GOAL_SETS.length]!;
  const pass = Math.floor(n / G3_GOAL_SETS.length) + 1;
  const growth = G3E.GOAL_GROWTH ** (pass - 1);
  return {
    n,
    name: row.name,
    title: pass > 1 ? `${row.name} ${pass}` : row.name,
    goals: row.goals.map(([kind, target]) => [kind, Math.ceil(target * growth)]),
    items: n < G3_SET_COLOR.length,
  };
}

/** Adds to the goals of a kind. What a target doesn't need is lost. */
export function g3GoalAdd(g: G3State, rw: Rw3, kind: GoalKind, amount: number): GoalEvent[] {
  const add = Math.trunc(amount) || 0;
  if (add <= 0) return [];
  const { goals } = g;
  const set = g3GoalSet(goals.n);
  const events: GoalEvent[] = [];

  set.goals.forEach(([goalKind, target], i) => {
    if (goalKind !== kind || goals.d[i]) return;
    goals.p[i] = Math.min(target, goals.p[i]! + add);
    if (goals.p[i]! < target) return;
    goals.d[i] = 1;
    const items = set.items ? wearItems(g, rw, set.n, i) : {};
    events.push({ t: 'goal', set: set.n, title: set.title, i, kind, target, items });
  });

  if (goals.d.every(Boolean)) {
    events.push({ t: 'set', set: set.n, title: set.title, cards: giveCards(rw) });
    goals.n++;
    goals.p = [0, 0, 0];
    goals.d = [0, 0, 0];
  }
  return events;
}

/** The hero puts a new item on at once. */
function wearItems(g: G3State, rw: Rw3, set: number, i: number): Partial<Record<World, string>> {
  const items: Partial<Record<World, string>> = {};
  for (const world of WORLDS) {
    const { id, slot } = G3_GOAL_ITEMS[world][set]![i]!;
    items[world] = id;
    if (!g.goals.got.includes(id)) g.goals.got.push(id);
    if (slot === 'cel') rw.cel = { ...rw.cel, [world]: id };
    else g.eq[world][slot] = id;
  }
  return items;
}

function giveCards(rw: Rw3): Partial<Record<World, string>> {
  const cards: Partial<Record<World, string>> = {};
  for (const world of WORLDS) {
    const [id] = rw3PickOffers(rw, world);
    if (!id) continue;
    rw.cards[id] = 1;
    cards[world] = id;
  }
  rw3SyncLineup(rw);
  return cards;
}

interface GoalItemInfo extends GoalItemRow {
  world: World;
  /** Index of its set, 0 to 3. */
  set: number;
  color: string;
}

const goalItems = new Map<string, GoalItemInfo>();
for (const world of WORLDS) {
  G3_GOAL_ITEMS[world].forEach((items, set) => {
    for (const row of items) goalItems.set(row.id, { ...row, world, set, color: G3_SET_COLOR[set]! });
  });
}

/** An item that goals give, or null for any other id. */
export function g3GoalItem(id: string): GoalItemInfo | null {
  return goalItems.get(id) ?? null;
}

/** The goals as screens show them; whoever shows them adds the texts. */
export function g3GoalsView(g: G3State, rw: Rw3, world: World): GoalsView {
  const { goals } = g;
  const set = g3GoalSet(goals.n);
  return {
    n: set.n,
    title: set.title,
    card: rw3PickOffers(rw, world)[0] ?? null,
    newgame: g3NewestGame(g, world),
    list: set.goals.map(([kind, target], i) => {
      const row = set.items ? G3_GOAL_ITEMS[world][set.n]![i]! : null;
      return {
        kind,
        target,
        p: Math.min(target, goals.p[i] ?? 0),
        done: Boolean(goals.d[i]),
        item: row && { id: row.id, slot: row.slot, name: row.n, color: G3_SET_COLOR[set.n]! },
        text: '',
      };
    }),
    setText: '',
  };
}

/** The game opened last in a world. */
export function g3NewestGame(g: G3State, world: World): string | null {
  const open = g.open[world];
  return open[open.length - 1] ?? null;
}

// ---------------------------------------------------------------- what is worn

interface Look {
  /** Item worn in each slot. */
  slots: Record<string, string>;
  /** The celebration. */
  cel: string | null;
}

/** What the hero wears in each slot: the item put on last (`g.eq`), or else a bought one. */
export function g3Look(g: G3State, rw: Rw3, world: World): Look {
  const slots: Record<string, string> = {};
  const mine = world === 'rivodezod' ? 's-' : 'f-';
  for (const [id, slot] of Object.entries(G3_SHOP_SLOT)) if (id.startsWith(mine) && rw.shop?.[id]) slots[slot] = id;
  for (const [slot, id] of Object.entries(g.eq[world])) {
    if (rw.shop?.[id] || g.goals.got.includes(id)) slots[slot] = id;
  }
  return { slots, cel: rw.cel?.[world] ?? null };
}

/** A captain's own celebration: the same name always has the same one. */
export function g3CapCel(world: World, name: string | null | undefined): string | null {
  if (!name) return null;
  let hash = 0;
  // Unlike `hashN`, which gives a club its colour, this counts a character of two UTF-16 units once.
  for (const letter of name) hash = (hash * 31 + letter.charCodeAt(0)) % 2 ** 32;
  const list = G3_CAP_CELS[world === 'rivodezod' ? 'rivodezod' : 'football'];
  return list[hash % list.length]!;
}
