// Which goal a round films and what it is dressed in, taken once from the round record.
import { modeNumber } from '../../../shared/levels';
import { CARD_IMG } from '../../../shared/names';
import { clamp } from '../../../shared/values';
import { KOMETA, MOLNIYA } from '../../../shared/wardrobe';
import type { Captain, Ctx, Round } from '../../kit/contract';
import { celName } from '../../kit/place';
import { type GearLayer, gearOf } from '../common/kicker';
import { LEGENDS, SCORERS } from './catalogue';

const KINDS = ['yard', 'academy', 'league', 'europe', 'legend'] as const;
export type VenueKind = (typeof KINDS)[number];

export interface Settings {
  /** The goal's number, from 1. */
  n: number;
  master: boolean;
  /** Comfort speed: slows song, notes and film together. */
  speed: number;
  gold: boolean;
  look: Round['look'];
  cap: Pick<Captain, 'id' | 'name' | 'short' | 'num' | 'photo'> | null;
  club: Round['club'];
  /** Only on the dream arena. */
  dream: Round['dream'];
  /** Only on the club's own arena. */
  kind: VenueKind | null;
  /** The boards along the pitch, and the captain's name on them. */
  BOARD: { lit: string; unlit: string; text: string; dark: boolean } | null;
  CAPB: string;
  /** Over the hero: the scorer's skin and hair, then what the child's player wears. */
  WEAR: GearLayer[];
  /** Colour of the worn trail behind the ball. */
  TRAIL_C: string | null;
  /** The scorer's celebration. */
  CELN: string | null;
}

/** The scorer celebrates, with fireworks. */
export const cheers = ({ look, CELN }: Settings): boolean => look.celebrate || !!CELN;

function openGoals({ legends, level, unlocks }: Round): number[] {
  if (legends?.open.length) return legends.open;
  return LEGENDS.flatMap(({ lvl, player }, i) =>
    (level || 1) >= lvl || unlocks.players.includes(player) ? [i + 1] : [],
  );
}

/** The goal that was asked for; else the record's, when its ghost races; else one of the open ones, by the seed. */
function pickGoal(round: Round, params: Ctx['params'], count: number): number {
  const isGoal = (n: unknown): n is number => Number.isInteger(n) && Number(n) >= 1 && Number(n) <= count;
  const goalOf = (stored: unknown) => (stored as { g?: unknown } | null | undefined)?.g;
  const byMode = modeNumber(round.mode, 'legend');
  const asked = round.legend?.n || byMode || goalOf(round.replay?.data) || Number(params.goal);
  const open = openGoals(round);
  return [asked, goalOf(round.ghost?.snaps[0]?.[1]), open[(round.seed >>> 0) % open.length]].find(isGoal) ?? 1;
}

function venueKind({ arena, club }: Round, params: Ctx['params']): VenueKind | null {
  if (arena !== 'club' || !club) return null;
  const ofTier = (tier: number) => KINDS[clamp(Math.trunc(tier) || 3, 1, 5) - 1]!;
  if (params.tier) return ofTier(Math.max(1, Number(params.tier)));
  return KINDS.find((kind) => kind === club.kind) ?? ofTier(club.tier);
}

/** For trying the game with `cap=1` in the address. */
function testCaptain(): Settings['cap'] {
  const { player, name } = LEGENDS[2]!;
  return { id: player, name: player, short: name.toUpperCase(), num: 10, photo: `../img/cards/${CARD_IMG[player]}` };
}

function boardOf(dream: Settings['dream'], club: Settings['club']): Settings['BOARD'] {
  if (dream) return { lit: dream.color, unlit: '#0b1426', text: dream.name.toUpperCase(), dark: false };
  const [lit = '#e8463a', unlit = '#0b1426'] = club?.colors ?? [];
  return club && { lit, unlit, text: club.short, dark: club.dark };
}

export function settingsOf(ctx: Ctx, round: Round, goals: number): Settings {
  const { params } = ctx;
  const { club, look } = round;
  const n = pickGoal(round, params, goals);
  const cap = round.captain ?? (params.cap === '1' ? testCaptain() : null);
  const dream = round.arena === 'dream' ? (round.dream ?? { name: 'Мечта', color: '#e8463a' }) : null;
  const captainScored = cap && (cap.id || cap.name) === LEGENDS[n - 1]?.player;
  const captainsCel = round.captain ? ctx.look.cel('captain') : celName(params.capcel ?? 'f-cel-knees');
  const wears = (item: string) => look.items.includes(item);
  return {
    n,
    master: round.mode === 'master',
    speed: round.comfort.speed || 1,
    gold: round.gold,
    look: params.look === '1' ? { ...look, fx2: true, celebrate: true } : look,
    cap,
    club,
    dream,
    kind: venueKind(round, params),
    BOARD: boardOf(dream, club),
    CAPB: (cap?.short || cap?.name || '').toUpperCase(),
    WEAR: [...SCORERS[n - 1]!, ...gearOf(look.items)],
    TRAIL_C: wears('f-kometa-trail') ? KOMETA : wears('f-molniya-trail') ? MOLNIYA : null,
    CELN: (captainScored && captainsCel) || ctx.look.cel(),
  };
}
