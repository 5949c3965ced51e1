// What a round is dressed in and how it plays, taken once from the round record.

import { SIYANIE } from '../../../shared/wardrobe';
import type { Captain, Ctx, Round, Trial } from '../../kit/contract';
import { type Arena, arenaOf } from '../common/arena';
import { CELS, type GearLayer, gearOf } from '../common/kicker';

/** What a shot may ask for. In the last shot it doubles the points. */
export type Challenge = 'spin' | 'joint' | 'wall' | 'basket';

export interface Settings {
  /** Gold round. */
  GOLD: boolean;
  /** Comfort speed of the ball. */
  SPD: number;
  MODE: string;
  MASTER: boolean;
  /** Radius of the bar and the posts: the master's is thinner. */
  BARR: number;
  /** The trial played, and its id. */
  TR: Trial | null;
  TRID: string;
  ARENA: Arena;
  /** Sparks behind the ball. */
  FX2: boolean;
  /** The kicker celebrates. */
  CELEB: boolean;
  ITEMS: readonly string[];
  CLUB: Round['club'];
  DREAM: Round['dream'];
  THEME: string | null;
  CAP: Captain | null;
  /** The captain's cannon: an upward flick. */
  CANNON: boolean;
  /** Kind of the club's ground; empty outside the club arena or without a club. */
  VKIND: string;
  YARDLIKE: boolean;
  SNOWY: boolean;
  /** Kit colour, and the second colour beside it. */
  KICK: string;
  KICK2: string;
  LAYERS: readonly GearLayer[];
  /** Sheet of the worn ball. */
  BALLSKIN: string | null;
  /** Colour of the club ball and the flag's pennant. */
  BALLCOL: string;
  TRAIL: 'molniya' | 'kometa' | null;
  /** Celebration of the child, and of the captain. */
  CELID: string | null;
  CAPCEL: string | null;
  /** Number on the back. */
  SHIRT: string;
}

const THEMES = ['winter', 'sea', 'night', 'space', 'city', 'forest', 'summer', 'home', 'circus'];
/** Kinds of a club's ground, by tier. */
const KINDS = ['yard', 'academy', 'league', 'europe', 'legend'];

/** A move is told by its name, or by a record that names its game. */
function isCannon(move: unknown): boolean {
  if (!move) return false;
  if (typeof move === 'string') return /cannon|пушк|fb-crossbar/i.test(move);
  const { game, id, name } = move as Record<string, unknown>;
  return game === 'fb-crossbar' || /cannon|пушк/i.test(String(id || name || ''));
}

export function settingsOf(ctx: Ctx, round: Round): Settings {
  const { palette, kits } = ctx.world;
  const { look, gold: GOLD } = round;
  const has = (id: string) => look.items.includes(id);
  const ARENA = arenaOf(round);
  const CLUB = round.club?.name ? round.club : null;
  const THEME = round.theme && THEMES.includes(round.theme) ? round.theme : null;
  const CAP = round.captain && (round.captain.short || round.captain.name) ? round.captain : null;
  const VKIND = ARENA === 'club' && CLUB ? CLUB.kind || (KINDS[Math.trunc(CLUB.tier) - 1] ?? 'league') : '';
  const celebration = (who?: string) => {
    const id = ctx.look.cel(who);
    return id && CELS.includes(id) ? id : null;
  };
  const ball = GOLD ? null : ctx.look.ball();
  const KICK = GOLD
    ? (kits.gold ?? '#ffcf3a')
    : has('f-siyanie-kit')
      ? SIYANIE
      : (CLUB?.colors[0] ?? kits.home ?? '#e8463a');

  return {
    GOLD,
    SPD: round.comfort?.speed || 1,
    MODE: round.mode || 'base',
    MASTER: round.mode === 'master',
    BARR: round.mode === 'master' ? 0.045 : 0.065,
    TR: round.trial,
    TRID: round.trial?.id ?? '',
    ARENA,
    FX2: look.fx2,
    CELEB: look.celebrate || !!look.cel,
    ITEMS: look.items,
    CLUB,
    DREAM: round.dream?.name ? round.dream : null,
    THEME,
    CAP,
    CANNON: !!CAP && isCannon(CAP.move),
    VKIND,
    YARDLIKE: ARENA === 'a2' || VKIND === 'yard' || VKIND === 'europe',
    SNOWY: ARENA === 'a3' || (THEME === 'winter' && !GOLD),
    KICK,
    KICK2: CLUB?.colors[1] ?? palette.gold ?? '#ffd23f',
    LAYERS: gearOf(look.items),
    BALLSKIN: ball?.name ?? null,
    BALLCOL: ball?.color ?? CLUB?.colors[0] ?? '#e8463a',
    TRAIL: has('f-molniya-trail') ? 'molniya' : has('f-kometa-trail') ? 'kometa' : null,
    CELID: celebration(),
    CAPCEL: CAP ? celebration('captain') : null,
    SHIRT: String(CLUB?.num || CAP?.num || '10').slice(0, 2),
  };
}
