// What a round is dressed in and how it plays, taken once from the round record.

import { modeNumber } from '../../../shared/levels';
import { KOMETA, MOLNIYA, SIYANIE } from '../../../shared/wardrobe';
import type { Captain, Ctx, Legend, Round } from '../../kit/contract';
import { type Arena, arenaOf } from '../common/arena';
import { distance, isGround } from '../common/colors';
import { type GearLayer, gearOf } from '../common/kicker';
import { LEG, type Move, type Reconstruction, type ThemeLook, type Weather } from './content';

export interface Settings {
  /** Gold round. */
  GOLD: boolean;
  /** Comfort speed: slows the flight, not the clock. */
  SPD: number;
  /** The camera moves less. */
  REDUCED: boolean;
  MASTER: boolean;
  /** The trial played. */
  TR: Round['trial'];
  /** The legend played: `row` counts from 1. */
  LG: (Legend & Reconstruction & { row: number; photo: string }) | null;
  ARENA: Arena;
  CLUB: Round['club'];
  /** The dream arena, when it is played in. */
  DREAM: Round['dream'];
  /** Kind of the ground; a yard's and an academy's boards are painted, not lit. */
  KIND: string;
  PAINT: boolean;
  /** The story's theme, and its look. */
  THEME: string | null;
  TH: ThemeLook;
  NIGHT: boolean;
  RAIN: boolean;
  /** What is in the air. */
  WX: Weather | null;
  /** Factor of the goalkeeper's reach. */
  KR: number;
  CAP: Captain | null;
  MOVE: Move | null;
  /** Number on the back. */
  SHIRT: string;
  /** Kits of the kicker (with his club's second colour), the wall and the goalkeeper. */
  KITC: string;
  C2: string;
  WALLC: string;
  KEEPC: string;
  LAYERS: readonly GearLayer[];
  /** Colour of a worn trail. */
  TRAIL: string | null;
}

const isHex = (color: string | undefined): color is string => /^#[0-9a-f]{6}$/i.test(color ?? '');

const WALL_KITS = ['#2f6fe0', '#e8463a', '#f2f2f2', '#ffd23f'];
const YELLOW = '#ffcc00';
const TEAL = '#36c9a8';

/** Three sides that can be told apart at a glance, and a wall that stands out against the ground. */
function kitsOf({ world: { kits } }: Ctx, { gold, look }: Round, club: Round['club'], snow: boolean) {
  const own = look.items.includes('f-siyanie-kit') ? SIYANIE : (club?.colors[0] ?? kits.home ?? '#e8463a');
  const KITC = gold ? (kits.gold ?? '#ffcf3a') : own;
  const second = club?.colors[1];
  const C2 = isHex(second) ? second : KITC;
  const unlike = (kit: string) => Math.min(distance(kit, KITC), distance(kit, C2));
  const WALLC =
    club && !gold
      ? WALL_KITS.filter((kit) => !isGround(kit, snow)).reduce((best, kit) => (unlike(kit) > unlike(best) ? kit : best))
      : (kits.away ?? '#2f6fe0');
  const yellowTaken = club && Math.min(distance(KITC, YELLOW), distance(WALLC, YELLOW)) < 150;
  return { KITC, C2, WALLC, KEEPC: gold || yellowTaken ? TEAL : (kits.keeper ?? YELLOW) };
}

/** Of two things on one layer, such as the wristband and the «Неон» armband, the one that comes later in the list. */
function lastWorn(items: readonly string[]): string[] {
  const places = items.map((id) => gearOf([id])[0]?.layer);
  return items.filter((_, i) => places.lastIndexOf(places[i]) === i);
}

function legendOf({ mode }: Round): Settings['LG'] {
  const row = modeNumber(mode, 'legend');
  const legend = LEG[row - 1];
  const kick = legend && globalThis.FK_DATA?.legends?.[legend.id];
  return kick ? { ...legend, ...kick, row, photo: `../img/cards/${kick.ph}` } : null;
}

export function settingsOf(ctx: Ctx, round: Round): Settings {
  const { gold: GOLD, captain: CAP } = round;
  const has = (id: string) => round.look.items.includes(id);
  const MASTER = round.mode === 'master';
  const ARENA = arenaOf(round);
  const CLUB = isHex(round.club?.colors[0]) ? round.club : null;
  const DREAM = ARENA === 'dream' ? round.dream : null;
  const KIND = (!GOLD && !DREAM && CLUB?.kind) || 'league';
  const THEME = ARENA === 'club' ? round.theme : null;
  const TH = globalThis.FK_DATA?.themes?.[THEME ?? ''] ?? {};
  // Every master round makes this draw, used or not. Otherwise the kicks, which are drawn after it, would differ
  // between arenas and stories, and a record's ghost would meet others.
  const drawn = MASTER && (ctx.rng.chance(0.5) ? 'night' : 'rain');
  const weather = ARENA === 'club' && !THEME && drawn;
  const RAIN = ARENA === 'a3' || weather === 'rain';
  const trail = has('f-kometa-trail') ? KOMETA : has('f-molniya-trail') ? MOLNIYA : null;

  return {
    GOLD,
    MASTER,
    ARENA,
    CLUB,
    DREAM,
    KIND,
    THEME,
    TH,
    RAIN,
    CAP,
    ...kitsOf(ctx, round, CLUB, !!TH.snow),
    SPD: round.comfort.speed || 1,
    REDUCED: ctx.settings.reduced,
    TR: round.trial,
    LG: legendOf(round),
    PAINT: KIND === 'yard' || KIND === 'academy',
    NIGHT: ARENA === 'a2' || !!TH.night || weather === 'night' || !!DREAM,
    WX: RAIN ? 'rain' : (TH.wx ?? null),
    KR: MASTER ? 1.12 : 1,
    MOVE: CAP?.move === 'knuckle' || CAP?.move === 'outside' ? CAP.move : null,
    SHIRT: String((has('f-kit') && CLUB?.num) || CAP?.num || '10').slice(0, 2),
    LAYERS: gearOf(lastWorn(round.look.items)),
    TRAIL: GOLD ? null : trail,
  };
}
