// The child's club or venue as the games draw it, and the small rules around it.
import type { World } from '../../shared/child-state';
import { clamp } from '../../shared/values';
import type { Standing } from './contract';

/** Tier by career step, and the kind of place a tier is. */
const TIER: Record<World, readonly number[]> = {
  football: [1, 2, 3, 3, 3, 3, 3, 4, 4, 4, 4, 5],
  rivodezod: [1, 2, 2, 3, 4, 4, 4, 5, 5, 5, 5, 5],
};
const KIND: Record<World, readonly string[]> = {
  football: ['yard', 'academy', 'league', 'europe', 'legend'],
  rivodezod: ['yard', 'club', 'fest', 'tv', 'stadium'],
};

export function place<T extends { step?: unknown }>(record: T | null | undefined, world: World): (T & Standing) | null {
  if (!record) return null;
  const step = clamp(Math.trunc(Number(record.step)) || 0, 0, 11);
  const tier = TIER[world][step]!;
  return { ...record, tier, kind: KIND[world][tier - 1]! };
}

/** Form of a celebration's id; its name is the group. */
const CEL_ID = /^[fs]-(?:cel-)?([a-z]+)(?:-cel)?$/;

/** "plane" of "f-cel-plane"; null for anything that is no celebration. */
export const celName = (id: unknown): string | null => CEL_ID.exec(String(id ?? ''))?.[1] ?? null;

const luminance = (hex: string): number => {
  const [r, g, b] = [0, 2, 4].map((at) => {
    const c = Number.parseInt(hex.slice(at, at + 2), 16) / 255;
    return c <= 0.04045 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4;
  }) as [number, number, number];
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
};

/** Colour of the club ball's panels: the first club colour that shows on white leather. */
export function ballColor(colors?: readonly string[] | null): string {
  for (const color of (colors ?? []).slice(0, 2)) {
    const hex = /^#?([0-9a-f]{6})$/i.exec(color)?.[1];
    if (hex && 1.05 / (luminance(hex) + 0.05) >= 2) return color;
  }
  return '#1b2a4a';
}
