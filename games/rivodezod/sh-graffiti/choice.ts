// What a round paints, and with which cans. The order of its draws is fixed: records rebuild the round from the seed.
import type { Rng } from '../../../shared/rng';
import { shuffle } from '../../kit/num';
import type { Figure, Outline } from './outline';
import type { Settings } from './settings';
import { BASE, PALETTE, SYMBOLS, TSYM } from './shapes';

export interface Can {
  /** Colour, and its hue in degrees. */
  c: string;
  h: number;
}

export interface Choice {
  /** The four cans, left to right. */
  CANS: Can[];
  /** The first contour: where it comes from, the key that was drawn, and the friend's own stencil. */
  S1SRC: 'base' | 'logo' | 'theme' | 'friend';
  S1K: string;
  FRIEND: { id: string; p: Outline } | null;
  /** The story's symbol; in a master round the hero's portrait takes its place as the second contour. */
  S2K: string;
  PORT: Figure | null;
}

export const baseShapes = (): Record<string, Outline> => ({ ...BASE, ...globalThis.GR_STENCILS?.s1 });
export const symbols = (): Record<string, Figure> => ({ ...SYMBOLS, ...globalThis.GR_STENCILS?.sym });

/** FNV-1a over 16-bit units: a friend keeps the same stencil for ever. */
export function hashStr(text: string): number {
  let h = 2166136261;
  for (let i = 0; i < text.length; i++) h = Math.imul(h ^ text.charCodeAt(i), 16777619);
  return h >>> 0;
}

function cansOf(theme: string, rng: Rng): Can[] {
  const COLS = shuffle([...(globalThis.GR_STENCILS?.palettes[theme] ?? PALETTE)], rng);
  return COLS.slice(0, 4).map(([c, h]) => ({ c, h }));
}

/** The first contour of this name, whatever its group; nothing for an unknown one. */
export function firstNamed(key: string | undefined): Partial<Choice> {
  const library = globalThis.GR_STENCILS;
  if (!library || !key) return {};
  if (Object.keys(baseShapes()).includes(key)) return { S1SRC: 'base', S1K: key };
  if (Object.keys(library.logo).includes(key)) return { S1SRC: 'logo', S1K: key };
  const FRIEND = library.friend.find(({ id }) => id === key);
  return FRIEND ? { S1SRC: 'friend', FRIEND } : {};
}

export function choose(set: Settings, rng: Rng, { s1, s2 }: Record<string, string>): Choice {
  const library = globalThis.GR_STENCILS;
  const { THEME, TRI, CAPT, CNAME } = set;
  const CANS = cansOf(THEME, rng);
  const S1BASE = Object.keys(baseShapes());
  const S1K = rng.pick(S1BASE);
  const drawn = rng.pick(['whale', 'rocket', 'mic']);
  const themed = library?.themes[THEME];
  const S2K = themed ? rng.pick(themed) : (TSYM[THEME] ?? drawn);
  const choice: Choice = { CANS, S1SRC: set.MASTER ? 'theme' : 'base', S1K, FRIEND: null, S2K, PORT: null };
  if (library && TRI) {
    const logos = Object.keys(library.logo);
    choice.S1SRC = 'logo';
    choice.S1K = logos[(TRI - 1) % logos.length]!;
  } else if (library && CNAME && CAPT?.move) {
    choice.S1SRC = 'friend';
    choice.FRIEND = library.friend[hashStr(CAPT.id || CNAME) % library.friend.length]!;
  }
  if (set.MASTER) choice.PORT = library?.portrait[set.HEROK] ?? null;
  if (s2 && Object.keys(symbols()).includes(s2)) choice.S2K = s2;
  return { ...choice, ...firstNamed(s1) };
}
