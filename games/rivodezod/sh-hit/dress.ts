// What dresses a round and never changes its rules: arena, venue, story theme, worn items and colours.
import type { Ctx, Round } from '../../kit/contract';
import { type Bow, bowOf, type Worn, wornOf } from '../common/worn';

export type Decor = 'snow' | 'bubbles' | 'stars' | 'bokeh' | 'leaves' | 'sun' | 'garland' | 'bunting';

interface Light {
  /** Filter on the backdrop's picture. */
  filter: string;
  /** Colours of the lamps that light from layer 0, 1 and 2 on. */
  beams: readonly string[];
}

interface Theme extends Light {
  tint: string;
  decor: Decor;
}

const THEMES: Record<string, Theme> = {
  winter: {
    filter: 'hue-rotate(-70deg) saturate(0.8) brightness(1.05)',
    tint: 'rgba(170,215,255,0.16)',
    beams: ['#ffffff', '#bfe6ff', '#8fd3ff'],
    decor: 'snow',
  },
  sea: {
    filter: 'hue-rotate(-120deg) saturate(1.1)',
    tint: 'rgba(40,200,220,0.14)',
    beams: ['#e0fff9', '#3ee6d0', '#2fa8ff'],
    decor: 'bubbles',
  },
  night: {
    filter: 'brightness(0.72) saturate(0.9) hue-rotate(-30deg)',
    tint: 'rgba(20,30,90,0.25)',
    beams: ['#dfe6ff', '#7b8cff', '#b9a6ff'],
    decor: 'stars',
  },
  space: {
    filter: 'hue-rotate(-20deg) saturate(1.2) brightness(0.85)',
    tint: 'rgba(90,40,160,0.18)',
    beams: ['#f0e6ff', '#9b7bff', '#3ee6ff'],
    decor: 'stars',
  },
  city: {
    filter: 'hue-rotate(25deg) saturate(1.1)',
    tint: 'rgba(255,170,60,0.1)',
    beams: ['#fff1d6', '#ffb347', '#ff6a9a'],
    decor: 'bokeh',
  },
  forest: {
    filter: 'hue-rotate(-40deg) saturate(1.05)',
    tint: 'rgba(60,200,110,0.1)',
    beams: ['#f2ffe8', '#8fe38a', '#b9a6ff'],
    decor: 'leaves',
  },
  summer: {
    filter: 'hue-rotate(35deg) saturate(1.25) brightness(1.05)',
    tint: 'rgba(255,170,60,0.16)',
    beams: ['#fff6d8', '#ffcc4d', '#ff8a4d'],
    decor: 'sun',
  },
  home: {
    filter: 'hue-rotate(30deg) saturate(0.85) brightness(0.95)',
    tint: 'rgba(255,190,120,0.14)',
    beams: ['#fff2dc', '#ffc46b', '#ff9a6b'],
    decor: 'garland',
  },
  circus: {
    filter: 'hue-rotate(15deg) saturate(1.3)',
    tint: 'rgba(255,60,60,0.08)',
    beams: ['#fff4d0', '#ff4d5e', '#ffcc4d'],
    decor: 'bunting',
  },
};

/** The neon club, and the festival in the rain. */
const AFX: Record<string, Light> = {
  a2: { filter: 'hue-rotate(-55deg) saturate(1.3)', beams: ['#bff3ff', '#3ee6ff', '#7b5cff'] },
  a3: { filter: 'saturate(0.55) brightness(0.75) hue-rotate(-25deg)', beams: ['#e8f2ff', '#a9c8ff', '#cfe0ff'] },
};

/** Size of the hall, the most beams, and the layer from which lasers play. */
const PLAIN = { crowd: 1, beams: 6, lasers: 4 };
const VL: Record<string, typeof PLAIN> = {
  yard: { ...PLAIN, crowd: 0.55, beams: 2 },
  club: { ...PLAIN, crowd: 0.8, beams: 4 },
  fest: PLAIN,
  tv: PLAIN,
  stadium: { ...PLAIN, crowd: 1.2, lasers: 2 },
};

type Palette = Record<'fuchsia' | 'gold' | 'cyan' | 'violet' | 'emerald' | 'warm', string>;

export const WHITE = '#ffffff';

export interface Dress {
  arena: Round['arena'];
  /** A gold round. */
  GOLD: boolean;
  /** The dream's colour on the dream arena. */
  dream: string | null;
  /** Kind and name of the venue where they show, and what its kind allows. */
  VK: string | null;
  venueName: string | null;
  venue: typeof PLAIN;
  arenaLight: Light | null;
  theme: Theme | null;
  /** Worn items, and the bow after the last note. */
  IT: Worn;
  CS: Bow | null;
  /** The world's palette, the lanes' colours and the layers'. */
  P: Palette;
  LANE: string[];
  LCOL: string[];
}

export function dressOf(ctx: Ctx, round: Round): Dress {
  const P = ctx.world.palette as Palette;
  const arena = round.gold ? 'gold' : round.arena === 'dream' && !round.dream ? 'club' : round.arena;
  const dream = arena === 'dream' ? round.dream : null;
  const kind = ctx.debug && ctx.params.vkind;
  const venue = arena !== 'club' ? null : kind ? { name: `Площадка ${kind}`, kind } : round.venue;
  const VK = dream ? 'stadium' : venue && VL[venue.kind] ? venue.kind : null;
  return {
    arena,
    GOLD: round.gold,
    dream: dream?.color ?? null,
    VK,
    venueName: (dream ?? venue)?.name || null,
    venue: VK ? VL[VK]! : PLAIN,
    arenaLight: AFX[arena] ?? null,
    theme: THEMES[round.theme ?? ''] ?? null,
    IT: wornOf(round.look),
    CS: bowOf(round.look),
    P,
    LANE: [P.fuchsia, P.gold, P.cyan],
    LCOL: [WHITE, P.violet, P.cyan, P.gold, P.fuchsia],
  };
}
