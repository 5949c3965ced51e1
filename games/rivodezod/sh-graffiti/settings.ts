// How a round plays and what it is dressed in, taken once from the round record.

import { modeNumber } from '../../../shared/levels';
import type { Thing } from '../../../shared/wardrobe';
import type { Ctx, Round } from '../../kit/contract';
import { friendName } from '../common/audience';
import { type Bow, CELS, type Sparkle, wornOf } from '../common/worn';

/** How far above the finger the paint lands, in px: so the finger never hides the line. */
export const OFF = 46;
/** Radius of a fill dab. */
export const RF = 21;
/** Above this speed, in px/s, a line breaks up. */
export const VFAST = 360;
/** Points that a drip costs in a painting of the usual size. */
export const DRIP = 15;
/** Seconds in which a phase shows its contour. */
export const T_IN = 0.8;
/** A point of a contour counts as painted from this quality on. */
export const PAINTED = 0.25;
/** With this share of the paint left, economy earns its full points. */
export const THRIFTY = 0.3;

export interface Phase {
  kind: 'line' | 'fill' | 'tag';
  /** Its contour; −1 for the fill. */
  c: number;
  /** Its own time limit, and its deadline from the start of play, in seconds. */
  cap: number;
  dl: number;
  /** Strength of the dashed guide, and how far from it paint still counts, in px. */
  guide: number;
  tol: number;
  anchors: boolean;
  /** The song's layer. */
  layer: number;
}

const PHASES: readonly Phase[] = [
  { kind: 'line', c: 0, cap: 9, dl: 11, guide: 1, tol: 24, anchors: false, layer: 0 },
  { kind: 'line', c: 1, cap: 10, dl: 20, guide: 0.72, tol: 23, anchors: false, layer: 1 },
  { kind: 'line', c: 4, cap: 6, dl: 25.5, guide: 0.62, tol: 14, anchors: false, layer: 1 },
  { kind: 'line', c: 2, cap: 9, dl: 33, guide: 0.45, tol: 22, anchors: true, layer: 2 },
  { kind: 'fill', c: -1, cap: 13.5, dl: 47.5, guide: 0, tol: 0, anchors: false, layer: 3 },
  { kind: 'tag', c: 3, cap: 7, dl: 54.5, guide: 0.3, tol: 24, anchors: true, layer: 9 },
];
export const NPH = PHASES.length;

/** A neon line: its bright middle and the light around it. */
interface Neon {
  core: string;
  glow: string;
}

const LINES: Record<Round['arena'], Neon> = {
  gold: { core: '#fff7da', glow: '#ffc93a' },
  dream: { core: '#ffffff', glow: '#ff2d95' },
  a3: { core: '#f6eeff', glow: '#b06bff' },
  a2: { core: '#f2fbff', glow: '#3ee6ff' },
  club: { core: '#fff3fb', glow: '#ff2d95' },
};

/** The kinds of venue from tier 1 on, with the names they get when the page's address asks for one. */
export const VENUES: Record<string, string> = {
  yard: 'Двор',
  club: 'Клуб «Бархат»',
  fest: 'Фестиваль',
  tv: 'ТВ-студия',
  stadium: 'Стадион',
};

const PENDANTS: Record<Thing<'s', 'pendant' | 'pendant2'>, string> = {
  's-pend-star': 'pend_star',
  's-pend-note': 'pend_note',
  's-molniya-pendant': 'pend_bolt',
};
const PALETTE = { gold: '#ffcc4d', cyan: '#3ee6ff', fuchsia: '#ff2d95', emerald: '#19d3a2', warm: '#ff9a4d' };

export interface Settings {
  GOLD: boolean;
  MASTER: boolean;
  /** Number of the trial, 0 for none. */
  TRI: number;
  /** Every contour is shown by its anchor points and a faint guide. */
  DARK: boolean;
  ARENA: Round['arena'];
  /** Kind of the venue, and the name that is shown: of the bought arena, else of the venue. Empty without one. */
  VKIND: string;
  VNAME: string;
  /** The story's theme; empty for none. */
  THEME: string;
  /** The star friend, and the name on the friend's poster. */
  CAPT: { id: string; photo: string | null; move: string | null } | null;
  CNAME: string;
  HEROK: string;
  /** Comfort speed: it stretches the phases and forgives a slower hand. */
  SPD: number;
  /** Less motion. */
  RED: boolean;
  /** Below this speed, in px/s, paint gets wet; and how fast it does. */
  VSLOW: number;
  WETK: number;
  /** Seconds of line in a full can. */
  CAP: number;
  PH: Phase[];
  /** Colours of the contours, of the signature, and of the world's pop-ups. */
  LINE: Neon;
  TAGC: Neon;
  PAL: typeof PALETTE;
  ITEMS: string[];
  /** Opened by mastery: sparkles behind the nozzle, salvos at the end. */
  LOOK: { fx2: boolean; celebrate: boolean };
  /** Worn things: rhinestones on the can, the pendant's animation, a bracelet, a trail, the spotlight's colour. */
  GEMS: boolean;
  PEND: string | null;
  BRACE: boolean;
  TRAIL: Sparkle | null;
  NEON: string | null;
  /** The worn bow: its id, its kind where it has a sheet, and what a set's bow scatters. */
  CEL: string;
  CELK: Exclude<Bow['anim'], 'own'> | null;
  CELP: Sparkle | null;
}

/** The page's address may stand in for parts of the round record. */
function dressed(round: Round, params: Record<string, string>) {
  const { captain, cphoto, look, gvenue, gitems, gcel, gdream } = params;
  return {
    dream: round.dream ?? (gdream ? { name: 'Площадка мечты', color: '#ff2d95' } : null),
    arena: gdream ? 'dream' : round.arena,
    venue: round.venue ?? (gvenue ? { kind: gvenue, name: VENUES[gvenue] ?? gvenue, tier: 0 } : null),
    friend: captain
      ? { id: '', name: captain, short: captain, photo: cphoto ?? null, move: 'signature' }
      : round.captain,
    look: {
      ...round.look,
      ...(look === '1' && { fx2: true, celebrate: true }),
      items: gitems?.split(',') ?? [...round.look.items],
      cel: gcel ?? round.look.cel,
    },
  } as const;
}

export function settingsOf(ctx: Ctx, round: Round): Settings {
  const { dream, arena, venue, friend, look } = dressed(round, ctx.params);
  const GOLD = round.gold;
  const MASTER = round.mode === 'master';
  const TID = round.trial?.id;
  const DARK = MASTER || TID === 'dark';
  const offered = arena === 'a2' || arena === 'a3' || (arena === 'dream' && dream);
  const ARENA = GOLD ? 'gold' : offered ? arena : 'club';
  const DREAM = ARENA === 'dream' ? dream : null;
  const { speed } = round.comfort;
  const SPD = speed > 0.5 && speed <= 1 ? speed : 1;
  const TOLK = MASTER ? 0.78 : 1;
  const has = (item: string) => look.items.includes(item);
  const worn = wornOf(look);
  const bow = CELS[look.cel ?? ''];
  return {
    GOLD,
    MASTER,
    TRI: round.trial ? modeNumber(round.mode, 'trial') || 1 : 0,
    DARK,
    ARENA,
    VKIND: venue ? venue.kind || (Object.keys(VENUES)[Math.trunc(venue.tier) - 1] ?? 'yard') : '',
    VNAME: (DREAM ?? venue)?.name ?? '',
    THEME: round.theme ?? '',
    CAPT: friend,
    CNAME: friendName(friend).toUpperCase(),
    HEROK: round.hero === 'rivodezod' ? 'rivodezod' : 'artist',
    SPD,
    RED: ctx.settings.reduced,
    VSLOW: (MASTER ? 60 : 48) * SPD,
    WETK: (MASTER ? 1.3 : 1) * SPD,
    CAP: MASTER ? 34 : TID === 'eco' ? 30 : 40,
    PH: PHASES.map((ph) => ({
      ...ph,
      tol: ph.tol * TOLK,
      ...(DARK && ph.kind !== 'fill' && { anchors: true, guide: ph.guide * 0.45 }),
    })),
    LINE: { ...LINES[ARENA], ...(DREAM?.color && { glow: DREAM.color }) },
    TAGC: GOLD ? { core: '#ffffff', glow: '#ffd23f' } : { core: '#ffe796', glow: '#ffb321' },
    PAL: { ...PALETTE, ...ctx.world.palette },
    ITEMS: look.items,
    LOOK: look,
    GEMS: !!worn.mic,
    PEND: Object.entries(PENDANTS).find(([item]) => has(item))?.[1] ?? null,
    BRACE: has('s-neon-bracelet'),
    TRAIL: has('s-molniya-trail') ? 'spark' : worn.trail,
    NEON: worn.light,
    CEL: look.cel ?? '',
    CELK: bow && bow.anim !== 'own' ? bow.anim : null,
    CELP: bow?.sparkle ?? null,
  };
}

/** Random numbers for decoration alone: however many it takes, the round's own random numbers stay the same. */
export function decorChance(seed: number): () => number {
  let s = ((seed >>> 0 || 7) ^ 0x5bd1e995) >>> 0;
  return () => {
    s = (Math.imul(1664525, s) + 1013904223) >>> 0;
    return s / 2 ** 32;
  };
}
