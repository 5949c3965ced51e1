// What a round is dressed in and how it plays, taken once from the round record.
import { clamp } from '../../../shared/values';
import { NEON as NEON_GREEN } from '../../../shared/wardrobe';
import type { Ctx, Round, Trial } from '../../kit/contract';
import { friendName } from '../common/audience';
import { type Bow, CELS, type Sparkle } from '../common/worn';
import { ARENA, type Arena, dreamArena, type Place, THEME, type Theme, VENUE } from './tables';

export interface Settings {
  /** Gold round. */
  GOLD: boolean;
  /** Comfort speed of swings and flights. */
  SPEED: number;
  /** Skill of the synthetic player, 0 to 1. */
  SKILL: number;
  MASTER: boolean;
  /** The trial played, and its id. */
  TR: Trial | null;
  TRID: string;
  /** The moment to let go isn't shown. */
  NOZONE: boolean;
  REDUCED: boolean;
  /** Star sparks in flight. */
  FX2: boolean;
  /** Big catches are celebrated. */
  CELEB: boolean;
  /** Colours of the arena, and the set of props that goes with it. */
  AR: Arena;
  AKEY: keyof typeof ARENA;
  TH: Theme | null;
  /** Short name of the star friend. */
  STAR: string;
  /** Tier of the venue, 0 for none; its row in `VENUE`; its name. */
  VT: number;
  VN: Place | null;
  VNAME: string;
  DREAM: Round['dream'];
  /** A microphone stands on the platform; the beams follow the hero all the time. */
  MIC: boolean;
  NEON: boolean;
  /** What a flight leaves behind. */
  TRAIL: Sparkle | null;
  /** The worn bow, and what a set's bow scatters. */
  BOW: Bow['anim'] | null;
  SETFX: Sparkle | null;
  /** Colour of the story's costume on the hero: none over a bought one. */
  TINTC: string | null;
  /** Something worn may be drawn over the hero. */
  LOOKOK: boolean;
}

/** The skill asked for in the page's address; 0.7 when it is no number. */
export function botSkill(text: string | undefined): number {
  const skill = Number.parseFloat(text ?? '');
  return Number.isNaN(skill) ? 0.7 : clamp(skill, 0, 1);
}

function tierOf({ venue }: Round, asked: string | undefined): number {
  if (!venue) return /^\d$/.test(asked ?? '') ? Number(asked) : 0;
  return Number(venue.tier) || VENUE.findIndex(({ id }) => id === venue.kind) + 1;
}

const known = (arena: string): arena is keyof typeof ARENA => Object.keys(ARENA).includes(arena);

export function settingsOf(ctx: Ctx, round: Round): Settings {
  const GOLD = !!round.gold;
  const look = round.look ?? {};
  const items = look.items ?? [];
  const has = (...ids: string[]) => ids.some((id) => items.includes(id));
  const DREAM = round.arena === 'dream' && round.dream ? round.dream : null;
  const TH = (round.theme && THEME[round.theme]) || null;
  const bow = CELS[look.cel ?? ''];
  const VT = tierOf(round, ctx.params.vtier);
  const TRID = round.trial?.id ?? '';
  const MASTER = round.mode === 'master';
  const NEON = has('s-neon-light');

  let arena: keyof typeof ARENA = GOLD ? 'gold' : known(round.arena) ? round.arena : 'club';
  let AR = ARENA[arena];
  if (DREAM && !GOLD) AR = dreamArena(DREAM.color || '#ff2d95');
  if (NEON && !GOLD) AR = { ...AR, beams: [NEON_GREEN, NEON_GREEN] };
  if (AR.props) arena = AR.props;

  return {
    GOLD,
    SPEED: round.comfort?.speed || 1,
    SKILL: botSkill(ctx.params.skill),
    MASTER,
    TR: round.trial ?? null,
    TRID,
    NOZONE: MASTER || TRID === 'pump',
    REDUCED: ctx.settings.reduced,
    FX2: !!look.fx2,
    CELEB: !!(look.celebrate || look.cel),
    AR,
    AKEY: arena,
    TH,
    STAR: friendName(round.captain),
    VT,
    VN: VENUE[VT - 1] ?? null,
    VNAME: round.venue?.name ?? '',
    DREAM: GOLD ? null : DREAM,
    MIC: has('s-mic', 's-neon-mic', 's-siyanie-mic'),
    NEON,
    TRAIL: has('s-molniya-trail') ? 'spark' : has('s-kometa-trail') ? 'comet' : null,
    BOW: bow?.anim ?? null,
    SETFX: bow?.sparkle ?? null,
    TINTC: TH && !GOLD && !has('s-costume', 's-siyanie-costume') ? TH.suit : null,
    LOOKOK: items.length > 0,
  };
}
