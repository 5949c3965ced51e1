// With `debug` in the page's address a round can be inspected from the console.
import { baseShapes, firstNamed, symbols } from './choice';
import { minGap } from './contour';
import { buildContours } from './layout';
import type { Mural } from './mural';

declare global {
  var __grDbg: ReturnType<typeof inspection> | undefined;
}

/** How a first contour and a symbol, or a hero's portrait, lie together on this screen. */
export function pairing({ L, choice }: Mural, s1: string, s2: string) {
  const PORT = globalThis.GR_STENCILS?.portrait[s2] ?? null;
  const C = buildContours(L, { ...choice, ...firstNamed(s1), PORT, S2K: PORT ? choice.S2K : s2 });
  const [first, symbol, ribbon, , detail] = C;
  return { gap: minGap(first, [symbol, detail]), ribbonGap: minGap(ribbon, [first, symbol, detail]), first, symbol };
}

export const inspection = (m: Mural) => ({
  layout: () => m.L,
  contours: () => m.C,
  state: () => ({ stage: m.stage, phI: m.phI, t: m.ctx.time(), ghost: m.ctx.ghost.on, live: m.live }),
  pair: (s1: string, s2: string) => pairing(m, s1, s2),
  keys: {
    base: Object.keys(baseShapes()),
    logo: Object.keys(globalThis.GR_STENCILS?.logo ?? {}),
    friend: globalThis.GR_STENCILS?.friend.map(({ id }) => id) ?? [],
    sym: Object.keys(symbols()),
  },
});
