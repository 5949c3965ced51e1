// Mastery of a game: experience makes levels, levels open things. The app and the games page read the same tables.

import type { ArenaId, LevelRecord, RoundMode, Unlock } from './bridge';
import { clamp } from './values';

/** Experience at which levels 1 to 10 begin. */
export const LEVELS = [0, 40, 100, 200, 350, 600, 1000, 1600, 2500, 3600] as const;
const TOP = 3600;

/** Experience of each mastery star beyond level 10. */
export const STAR_STEP = 700;

/** What a level opens, as the poster shows it. */
export const UNLOCKS: readonly Unlock[] = [
  { level: 2, text: 'Эффект игры', icon: 'spark' },
  { level: 3, text: 'Арена 2', icon: 'arena' },
  { level: 4, text: 'Испытания', icon: 'trial' },
  { level: 5, text: 'Празднование и бронзовая рамка', icon: 'frame' },
  { level: 6, text: 'Арена 3', icon: 'arena' },
  { level: 7, text: 'Режим «Мастер» и серебряная рамка', icon: 'crown' },
  { level: 10, text: 'Мастер игры и золотая рамка', icon: 'crown' },
];

/** The level from which each thing is open. */
export const OPEN = { fx2: 2, a2: 3, trials: 4, ghost: 4, celebrate: 5, a3: 6, master: 7 } as const;

/** Where an amount of experience stands on the ladder. */
export function levelOf(xp: number): LevelRecord {
  const level = Math.max(1, LEVELS.filter((start) => xp >= start).length);
  const stars = xp >= TOP ? Math.floor((xp - TOP) / STAR_STEP) : 0;
  const from = (LEVELS[level - 1] as number) + stars * STAR_STEP;
  const to = LEVELS[level] ?? from + STAR_STEP;
  return { level, stars, from, to, frac: clamp((xp - from) / (to - from), 0, 1) };
}

/** The frame that a level puts around a game's picture. */
export const frameAt = (level: number): 'gold' | 'silver' | 'bronze' | '' =>
  level >= 10 ? 'gold' : level >= 7 ? 'silver' : level >= 5 ? 'bronze' : '';

/** Arenas open at a level; a bought dream arena comes on top. */
export function arenasAt(level: number): ArenaId[] {
  const arenas: ArenaId[] = ['club'];
  if (level >= OPEN.a2) arenas.push('a2');
  if (level >= OPEN.a3) arenas.push('a3');
  return arenas;
}

/** Which trial or legend a mode names, from 1; 0 for every other mode. */
export const modeNumber = (mode: string, kind: 'trial' | 'legend'): number =>
  Number(new RegExp(`^${kind}:(\\d+)$`).exec(mode)?.[1] ?? 0);

/**
 * The mode and arena a level allows: a mode not allowed becomes the ordinary round, an arena not allowed the home
 * ground. Training needs no level; legends are opened elsewhere.
 */
export function roundOpts(
  level: number,
  mode: string,
  arena: string,
  dream: boolean,
): { mode: RoundMode; arena: ArenaId } {
  const modeOpen =
    mode === 'train' ||
    (mode === 'master' && level >= OPEN.master) ||
    (/^trial:\d+$/.test(mode) && level >= OPEN.trials) ||
    /^legend:\d+$/.test(mode);
  const arenaOpen = arenasAt(level).some((id) => id === arena) || (arena === 'dream' && dream);
  return { mode: modeOpen ? (mode as RoundMode) : 'base', arena: arenaOpen ? (arena as ArenaId) : 'club' };
}
