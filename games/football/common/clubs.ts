// The rival club of a round and its colours. The games play on when the table is missing.
import { hashN, shortOf } from '../../../shared/clubs';
import type { ClubColors } from '../../../shared/names';
import type { Round } from '../../kit/contract';

type Names = readonly string[];

interface ClubsTable {
  /** Whom a child meets at each kind of career place; abroad by country. */
  tiers: { yard: Names; academy: Names; league: Names; legend: Names; europe: Record<string, Names> };
  /** Country of each foreign club that a child can play for; any other club counts as English. */
  country: Readonly<Record<string, string>>;
  col: Readonly<Record<string, ClubColors>>;
  /** Emblem files under img/clubs. */
  logo: Readonly<Record<string, string>>;
  /** Colours of the clubs that `col` doesn't know. */
  pal: readonly (readonly [string, string])[];
}

declare global {
  var FB_DUEL_CLUBS: ClubsTable | undefined;
}

/** The table's script: a game that needs it lists it among its definition's `assets`. */
export const CLUBS_SCRIPT = 'assets/football/clubs.js';

/** The clubs of the child's own league, without the child's. */
export function rivalPool(club: Round['club']): Names {
  const table = globalThis.FB_DUEL_CLUBS;
  if (!table) return [];
  const { europe, league } = table.tiers;
  const kind = club?.kind;
  let pool = league;
  if (kind === 'europe') pool = europe[table.country[club!.name] ?? 'eng'] ?? europe.eng ?? [];
  else if (kind === 'yard' || kind === 'academy' || kind === 'legend') pool = table.tiers[kind];
  return pool.filter((name) => name !== club?.name);
}

/** The rival's name. Each game has a `shift` of its own, so that one seed gives the games different rivals. */
export function rivalOf({ club, seed }: Pick<Round, 'club' | 'seed'>, shift: number): string | null {
  const pool = rivalPool(club);
  return pool[(seed >>> shift) % pool.length] ?? null;
}

export function clubCol(name: string): readonly [short: string, color1: string, color2: string, dark?: 0 | 1] {
  const table = globalThis.FB_DUEL_CLUBS;
  const [first, second] = table?.pal[hashN(name) % table.pal.length] ?? ['#2f6fe0', '#f0f0f0'];
  return table?.col[name] ?? [shortOf(name), first, second, 0];
}

/** Path of the club's emblem picture, where it has one. */
export function logoOf(name: string): string | null {
  const file = globalThis.FB_DUEL_CLUBS?.logo[name];
  return file ? `../img/clubs/${file}` : null;
}
