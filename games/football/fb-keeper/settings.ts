// How a round plays and what it is dressed in, taken once from the round record.

import { modeNumber } from '../../../shared/levels';
import { RW3_DECK } from '../../../shared/names';
import { NEON, SIYANIE } from '../../../shared/wardrobe';
import type { Captain, Ctx, Round } from '../../kit/contract';
import { clubCol, logoOf, rivalOf } from '../common/clubs';
import { isGround, near } from '../common/colors';
import { TH, type Theme, type Weather } from './themes';
import { type Config, configOf } from './waves';

export interface Rules {
  MODE: string;
  MASTER: boolean;
  /** Characters play at full strength; and that strength, 1 or a half. */
  TIER3: boolean;
  CHK: number;
  CFG: Config;
  /** Comfort speed: slows the attack, never the gloves or the clock. */
  SP: number;
  /** The captain brings the intercept. */
  MOVE: boolean;
}

const isKeeper = (role: string): boolean => /^(gk|вратарь)$/i.test(role);

/** The deck's first goalkeepers; the others get the move by their role. */
export const MOVES: Record<string, string> = Object.fromEntries(
  RW3_DECK.filter(({ role }) => isKeeper(role))
    .slice(0, 3)
    .map(({ name }) => [name, 'intercept']),
);

export function rulesOf({ mode, trial, comfort, captain }: Round): Rules {
  const MODE = mode || 'base';
  const MASTER = MODE === 'master';
  const TN = trial ? modeNumber(MODE, 'trial') : 0;
  const TIER3 = MASTER || TN > 0;
  return {
    MODE,
    MASTER,
    TIER3,
    CHK: TIER3 ? 1 : 0.5,
    CFG: configOf(MASTER, TN),
    SP: comfort?.speed || 1,
    MOVE: !!captain && (captain.move === 'intercept' || isKeeper(captain.role)),
  };
}

export const capName = ({ short, name }: Captain): string => (short || name).toUpperCase().slice(0, 12);

// ── The look ────────────────────────────────────────────────────────────────

export const CELS = ['fist', 'f-cel-plane', 'f-cel-knees', 'f-cel-heart', 'f-cel-flag', 'f-cel-salute'] as const;
type Celebration = (typeof CELS)[number];

export interface Look {
  /** Gold round. */
  GOLD: boolean;
  /** The child's club, and its colours or those of the home side. */
  CLUB: Round['club'];
  CC1: string;
  CC2: string;
  RIVAL: { name: string; c1: string; c2: string; logo: string | null } | null;
  /** Shirts of the strikers and of the defender. */
  ST_COLOR: string;
  KIT_DF: string;
  /** The gloves' colours: body, accent band, cuff, sleeve. */
  GLC: { main: string; acc: string; cuff: string; sleeve: string };
  /** The body of the bought gloves; null leaves it white. */
  GLOVEC: string | null;
  /** The worn ball, and the colour of its trail. */
  BALLSKIN: ReturnType<Ctx['look']['ball']>;
  BALLC: string | null;
  CEL: Celebration | null;
  /** Only on the dream arena. */
  DREAM: Round['dream'];
  /** The story's theme where it shows, and the weather. */
  THV: Theme | null;
  WX: Weather | null;
  /** The world's gold and ice, and the colour of the second effect. */
  GOLDC: string;
  ICE: string;
  FX2C: string;
}

const WHITE = '#f4f6fb';
const RED = '#e8463a';
const BLUE = '#2f6fe0';

const vivid = (color: string): boolean => !near(color, '#ffffff') && !near(color, '#000000');

/** The strikers' shirt: unlike the defender's and the ground, in one of their own colours or else in a plain one. */
const strikersKit = (own: string[], defender: string, snow: boolean): string =>
  [...own, WHITE, RED].find((color) => !near(color, defender) && !isGround(color, snow)) ?? BLUE;

function sleeveOf({ look, club }: Round, plain: string): string {
  const sleeves = { 'f-kit': club?.colors[0], 'f-siyanie-kit': SIYANIE, 'f-band': WHITE, 'f-neon-band': NEON };
  return Object.entries(sleeves).find(([item, color]) => color && look.items.includes(item))?.[1] ?? plain;
}

const TRAILS: Record<string, string> = { 'fb-ball-siyanie': SIYANIE, 'fb-ball-neon': NEON };
/** Gloves can show only some celebrations: those of the sets borrow one. */
const BORROWED: Record<string, string> = { molniya: 'salute', kometa: 'plane', siyanie: 'heart' };

function celebrationOf(name: string | null, earned: boolean): Celebration | null {
  if (!name) return earned ? 'fist' : null;
  return CELS.find((id) => id === `f-cel-${BORROWED[name] ?? name}`) ?? 'fist';
}

export function lookOf(ctx: Ctx, round: Round): Look {
  const { palette, kits } = ctx.world;
  const { gold: GOLD, club, look } = round;
  const arena = GOLD ? 'gold' : round.arena;
  const name = rivalOf(round, 5);
  const RIVAL = name ? { name, c1: clubCol(name)[1], c2: clubCol(name)[2], logo: logoOf(name) } : null;
  const CC1 = club?.colors[0] ?? kits.home ?? RED;
  const shirts = RIVAL ? [RIVAL.c1, RIVAL.c2] : [round.mode === 'master' ? WHITE : (kits.away ?? BLUE)];
  const GLOVEC = club?.colors.slice(0, 2).find(vivid) ?? null;
  const BALLSKIN = ctx.look.ball();
  const skinTrail = BALLSKIN && (TRAILS[BALLSKIN.name] ?? GLOVEC ?? '#5cf2ff');
  const THV = (arena === 'club' && round.theme && TH[round.theme]) || null;
  const WX = arena === 'a2' ? 'rain' : arena === 'a3' ? 'snow' : (THV?.wx ?? null);
  const sleeve = sleeveOf(round, kits.keeper ?? '#ffcc00');

  return {
    GOLD,
    CLUB: club,
    CC1,
    CC2: club?.colors[1] ?? '#ffffff',
    RIVAL,
    ST_COLOR: GOLD ? WHITE : strikersKit(shirts, CC1, WX === 'snow'),
    KIT_DF: CC1,
    GLC: GOLD
      ? { main: '#ffe27a', acc: '#c0820c', cuff: '#5a3a06', sleeve: '#ffcf3a' }
      : { main: '#f6f8ff', acc: palette.energy ?? '#ff6b4a', cuff: '#13284a', sleeve },
    GLOVEC,
    BALLSKIN,
    BALLC: look.items.includes('f-molniya-trail') ? '#ffe14d' : skinTrail,
    CEL: celebrationOf(ctx.look.cel(), look.celebrate),
    DREAM: arena === 'dream' ? (round.dream ?? { name: '', color: RED }) : null,
    THV,
    WX,
    GOLDC: palette.gold ?? '#ffd23f',
    ICE: palette.ice ?? '#9ad7ff',
    FX2C: GOLD ? '#fff1a8' : '#5cf2ff',
  };
}
