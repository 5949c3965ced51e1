// The things that can be worn, as the loaded sheets list them.
import type { Sheet } from '../../kit/contract';
import { COLOURS, type Family, KLOUD, KRARE, KRARE2, KSECRET, SLOTS, type Slot, THEMES, type Theme } from './tables';

/** A row of a sheet's `items`. */
interface Entry {
  id: string;
  slot: Slot;
  /** Order of the layers; the body lies at 1.5. */
  z?: number;
  tags?: { themes?: string[]; color?: string; line?: string };
  /** Frames: over each of the three poses, and the icon. */
  poses: number[];
  icon: number;
}

export interface Item {
  /** Tells a variant from the thing it was made from; `kind` doesn't. */
  id: string;
  kind: string;
  slot: Slot;
  fam: Family;
  /** Hue of its own colour; a mono thing has none. */
  hue?: number;
  /** The broadcast themes that it suits. */
  th: ReadonlySet<string>;
  line: string;
  /** It stands on this round's pedestal. */
  rare: boolean;
  loud: boolean;
  /** Its row, and the sheet of that row. */
  k: Entry;
  A: Sheet;
  /** Only in a variant: the thing in its own colour, and whether it is one of the gold things. */
  base?: Item;
  goldV?: boolean;
}

export interface Catalogue {
  /** In the sheets' order, which seeds and star friends rely on. */
  items: Item[];
  byId: Map<string, Item>;
  /** The themes that these things are enough for. */
  themes: Theme[];
  /** Id of each theme's rare thing. */
  rare: Record<Theme, string>;
}

export const entriesOf = (sheet: Sheet | null): Entry[] => (Array.isArray(sheet?.items) ? sheet.items : []);

export function kitMode(sheets: readonly Sheet[]): Catalogue {
  const byId = new Map<string, Item>();
  for (const A of sheets) {
    for (const k of entriesOf(A)) {
      const { id, slot, tags = {} } = k;
      if (!SLOTS.includes(slot) || byId.has(id)) continue;
      const [fam = 'mono', hue] = COLOURS[tags.color ?? ''] ?? [];
      const th = new Set(tags.themes);
      const loud = KLOUD.includes(id);
      byId.set(id, { id, kind: id, slot, fam, hue, th, line: tags.line ?? 'none', rare: false, loud, k, A });
    }
  }
  const items = [...byId.values()];
  const rare = { ...KRARE };
  for (const theme of THEMES) if (byId.has(KRARE2[theme])) rare[theme] = KRARE2[theme];
  const themes = THEMES.filter(
    (theme) => [rare[theme], ...KSECRET[theme]].every((id) => byId.has(id)) && items.some(({ th }) => th.has(theme)),
  );
  return { items, byId, themes, rare };
}

/** The same thing in another colour. */
export const variant = (it: Item, fam: Family, gold = false): Item => ({
  ...it,
  id: `${it.id}~${fam}${gold ? '-g' : ''}`,
  base: it.base ?? it,
  fam,
  goldV: gold,
});

/** It suits the round's theme, or the second one of a master round. */
export const onTheme = ({ th }: Item, theme: Theme, th2?: Theme | null): boolean =>
  th.has(theme) || (!!th2 && th.has(th2));
