// What a round is dressed in and how it plays, taken once from the round record.

import { hashN } from '../../../shared/clubs';
import { CARD_IMG, RW3_DECK } from '../../../shared/names';
import { KOMETA, MOLNIYA, NEON, SIYANIE } from '../../../shared/wardrobe';
import type { Captain, Ctx, Round, Trial } from '../../kit/contract';
import { clubCol, logoOf, rivalOf } from '../common/clubs';
import { distance } from '../common/colors';
import { CELS, type GearLayer, gearOf } from '../common/kicker';
import { STYLES, type Style } from './constants';

export type Arena = 'club' | 'a2' | 'a3' | 'gold' | 'dream';

const THEMES = ['winter', 'sea', 'night', 'space', 'city', 'forest', 'summer', 'home', 'circus'] as const;
export type Theme = (typeof THEMES)[number];

/** What a crest is made of: its letters, its two colours, and the picture that replaces the shield. */
export interface CrestOf {
  short: string;
  c1: string;
  c2: string;
  logo: string | null;
}

export interface Settings {
  /** Gold round. */
  GOLD: boolean;
  /** Comfort speed: slows players and ball, not the clock. */
  SPEED: number;
  MODE: string;
  MASTER: boolean;
  TRIAL: Trial | null;
  CAP: Captain | null;
  /** The captain brings the scissors kick. */
  SCISSORS: boolean;
  ARENA: Arena;
  /** How fast a rolling ball slows down. */
  fric: number;
  THEME: Theme | null;
  DREAM: { name: string; color: string };
  RIVAL: CrestOf & { name: string; style: Style };
  /** The child's club. */
  MYCL: CrestOf | null;
  /** The two kits; the club's second colour; the pennant of the flag celebration. */
  HERO_KIT: string;
  FOE_KIT: string;
  C2: string;
  FLAGC: string;
  /** The world's gold, and its colour of a cannon. */
  GOLDC: string;
  ENERGY: string;
  /** The child's own number, when the shirt with it is worn. */
  OWN_NUMBER: string | null;
  GEAR: readonly GearLayer[];
  /** The worn ball. */
  LB: ReturnType<Ctx['look']['ball']>;
  /** Colour of the trail behind the hero's kicks; null while the child has none. */
  MYTRAIL: string | null;
  /** The bought celebration; without one, whether he jumps for joy. */
  CEL: string | null;
  CELEB: boolean;
}

/** Every outfield player of the deck brings the scissors. */
export const MOVES: Record<string, string> = Object.fromEntries(
  RW3_DECK.filter(({ role }) => role !== 'Вратарь').map(({ name }) => [name, 'scissors']),
);

/** For trying the game with `cap=1` in the page's address. */
export function testCaptain(): Captain {
  const { name, role } = RW3_DECK.find((card) => card.num === 10)!;
  const photo = `../img/cards/${CARD_IMG[name]}`;
  return { id: name, name, short: name.split(' ').pop()!, num: 10, role, photo, cel: null, move: 'scissors' };
}

/** The first of the rival's colours that can't be taken for the hero's kit. */
export const foeKit = (hero: string, c1: string, c2: string): string =>
  [c1, c2, '#f4f4f4'].find((color) => distance(color, hero) > 150) ?? '#1d2433';

const BALL_COLORS: Record<string, string> = { 'fb-ball-neon': NEON, 'fb-ball-siyanie': SIYANIE };

function trailOf({ items, fx2 }: Round['look'], ball: string | undefined, kit: string, second: string): string | null {
  if (items.includes('f-molniya-trail')) return MOLNIYA;
  if (items.includes('f-kometa-trail')) return KOMETA;
  if (!ball) return fx2 ? kit : null;
  return BALL_COLORS[ball] ?? [kit, second].find((color) => distance(color, '#ffffff') > 120) ?? '#2f6fe0';
}

function arenaOf({ gold, arena }: Round): Arena {
  if (gold) return 'gold';
  return arena === 'a2' || arena === 'a3' || arena === 'dream' ? arena : 'club';
}

export function settingsOf(ctx: Ctx, round: Round): Settings {
  const { palette, kits } = ctx.world;
  const { club, look } = round;
  const name = rivalOf(round, 3) ?? 'Соперник';
  const [short, c1, c2] = clubCol(name);
  const HERO_KIT = look.items.includes('f-siyanie-kit') ? SIYANIE : (club?.colors[0] ?? kits.home ?? '#e8463a');
  const C2 = club?.colors[1] ?? '#ffffff';
  const FLAGC = club?.colors[0] ?? HERO_KIT;
  const CAP = round.captain ?? (ctx.params.cap === '1' ? testCaptain() : null);
  const ARENA = arenaOf(round);
  const LB = ctx.look.ball();
  const cel = ctx.look.cel();

  return {
    GOLD: round.gold,
    SPEED: round.comfort?.speed || 1,
    MODE: round.mode || 'base',
    MASTER: round.mode === 'master',
    TRIAL: round.trial,
    CAP,
    SCISSORS: CAP?.move === 'scissors',
    ARENA,
    fric: ARENA === 'a2' ? 1.2 : 2.6,
    THEME: THEMES.find((theme) => theme === round.theme) ?? null,
    DREAM: round.dream ?? { name: '', color: '#e8463a' },
    RIVAL: { name, short, c1, c2, logo: logoOf(name), style: STYLES[hashN(name) % STYLES.length]! },
    MYCL: club && { short: club.short || clubCol(club.name)[0], c1: FLAGC, c2: C2, logo: club.logo },
    HERO_KIT,
    FOE_KIT: foeKit(HERO_KIT, c1, c2),
    C2,
    FLAGC,
    GOLDC: palette.gold ?? '#ffd23f',
    ENERGY: palette.energy ?? '#ff6b4a',
    OWN_NUMBER: look.items.includes('f-kit') ? String(club?.num || 10) : null,
    GEAR: gearOf(look.items),
    LB,
    MYTRAIL: trailOf(look, LB?.name, HERO_KIT, C2),
    CEL: cel && CELS.includes(cel) ? cel : null,
    CELEB: look.celebrate,
  };
}
