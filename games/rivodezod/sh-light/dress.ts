// What dresses a round and never changes its rules: arena, venue, story theme, worn items and colours.

import type { Ctx, Round } from '../../kit/contract';
import { friendName } from '../common/audience';
import { type Bow, bowOf, type Sparkle, STAGE, wornOf } from '../common/worn';
import { PICTURES } from './trials';

export const WHITE = '#ffffff';
/** The light tints of the beams: the hero's, the partner's, the backup dancer's. */
export const COL_L = ['#ffb3d9', '#9ff7e3', WHITE] as const;

interface Mood {
  /** Colour of the darkness as "r,g,b", and how much deeper it is. */
  dark: string;
  deeper?: number;
  /** What floats in the beams. */
  motes: 'snow' | 'bubble' | 'dust' | 'star' | 'firefly' | 'confetti';
  garland: boolean;
}

const TH: Record<string, Mood> = {
  winter: { dark: '8,16,44', motes: 'snow', garland: true },
  sea: { dark: '2,20,40', motes: 'bubble', garland: true },
  night: { dark: '3,3,22', deeper: 0.04, motes: 'dust', garland: false },
  space: { dark: '12,4,36', motes: 'star', garland: false },
  city: { dark: '18,10,22', motes: 'dust', garland: true },
  forest: { dark: '10,12,34', motes: 'firefly', garland: true },
  summer: { dark: '26,12,6', motes: 'dust', garland: true },
  home: { dark: '22,12,8', motes: 'dust', garland: true },
  circus: { dark: '26,4,12', motes: 'confetti', garland: true },
};

/** Kinds of venue, and the size of their halls, from tier 1 to 5. */
const KINDS = ['yard', 'club', 'fest', 'tv', 'stadium'];
const HALLS = [0.45, 0.75, 1, 1.15, 1.4];
const DREAM = { name: '', color: '#e8463a' };

/** Something in a beam: its place across and along it, its speed and phase. */
export type Mote = Record<'u' | 'v' | 'sp' | 'ph', number>;

export interface Dress {
  arena: Round['arena'];
  /** The picture behind the scene. */
  background: string;
  /** The dream, on its arena. */
  dream: Round['dream'];
  /** Name of the dream or the venue. */
  place: string;
  /** Size of the hall, and the show level from which lasers play. */
  HALL: number;
  lasersFrom: number;
  theme: string | null;
  mood: Mood | null;
  /** The star friend's name, or nothing. */
  CAP: string;
  /** Both artists bow at the end. */
  bow: Bow | null;
  /** Worn or opened: sparks behind the hero and behind the beams, the plain microphone, the neon light. */
  trail: Sparkle | null;
  fx2: boolean;
  mic: boolean;
  neon: boolean;
  /** The beams' own colours, and the accents'. */
  COL: readonly [string, string, string];
  GOLDC: string;
  /** The theme's particles, the raindrops, and the phones in the hall. */
  BP: Mote[];
  RAIN: Omit<Mote, 'ph'>[];
  PHONES: Record<'fx' | 'fy' | 'ph', number>[];
}

function venueOf({ params: { vkind } }: Ctx, { venue }: Round) {
  if (!vkind) return venue;
  const tier = KINDS.indexOf(vkind) + 1 || 2;
  return { name: venue?.name || 'Сцена', tier, kind: KINDS[tier - 1]! };
}

function backgroundOf(arena: Round['arena'], kind?: string): string {
  if (arena === 'gold') return `${STAGE}bg-stage-gold.webp`;
  if (arena === 'a2') return `${PICTURES}bg-stage-neon.webp`;
  if (arena === 'a3') return `${PICTURES}bg-stage-open.webp`;
  if (arena === 'dream') return `${STAGE}bg-venue-stadium.webp`;
  return `${STAGE}${kind ? `bg-venue-${kind}` : 'bg-stage'}.webp`;
}

export function dressOf(ctx: Ctx, round: Round): Dress {
  const { params, rng, world } = ctx;
  const { look, captain } = round;
  const arena = round.gold ? 'gold' : round.arena;
  const venue = venueOf(ctx, round);
  const dream = arena === 'dream' ? (round.dream ?? DREAM) : null;
  const mood = TH[round.theme ?? ''] ?? null;
  const opened = params.look?.split(',') ?? [];
  const bright = arena === 'a2' || dream || (arena === 'club' && (venue?.kind === 'tv' || venue?.kind === 'stadium'));
  const some = <T>(length: number, one: () => T) => Array.from({ length }, one);
  return {
    arena,
    background: backgroundOf(arena, venue?.kind),
    dream,
    place: (dream ?? venue)?.name?.slice(0, 26) ?? '',
    HALL: HALLS[(dream || round.gold ? 5 : (venue?.tier ?? 2)) - 1]!,
    lasersFrom: round.gold ? 0 : bright ? 1 : 2,
    theme: mood && round.theme,
    mood,
    CAP: friendName(params.captain ? { name: params.captain } : captain).toUpperCase(),
    bow: bowOf({ ...look, celebrate: look.celebrate || opened.includes('celebrate') }),
    trail: look.items.includes('s-molniya-trail') ? 'spark' : wornOf(look).trail,
    fx2: look.fx2 || opened.includes('fx2'),
    mic: look.items.includes('s-mic'),
    neon: look.items.includes('s-neon-light'),
    COL: [world.palette.fuchsia ?? '#ff2d95', '#22d6b0', '#cfc6ff'],
    GOLDC: world.palette.gold ?? '#ffcc4d',
    // The round's generator is drawn from in this order.
    BP: some(mood ? 22 : 0, () => ({ u: rng(), v: rng(), sp: rng.range(0.7, 1.3), ph: rng.range(0, 6.28) })),
    RAIN: some(arena === 'a3' ? 26 : 0, () => ({ u: rng(), v: rng(), sp: rng.range(0.9, 1.5) })),
    PHONES: some(40, () => ({ fx: rng(), fy: rng(), ph: rng.range(0, 6.28) })),
  };
}
