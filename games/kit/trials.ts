// The lists that every game's definition holds, with their pictures in the game's own folder.
import type { Feat, Trial } from './contract';

/** Feats from their ids and names. */
export const featsIn = (folder: string, names: Record<string, string>): Feat[] =>
  Object.entries(names).map(([id, name]) => ({ id, name, icon: `${folder}feat-${id}.webp` }));

/** What makes a trial's condition from its picture's name and a question to the game's statistics. */
export const condsIn =
  <Stats extends object>(folder: string) =>
  (icon: string, test: (stats: Stats) => boolean): Trial['conds'][number] => ({ icon: `${folder}${icon}.svg`, test });

/** Trials from rows of an id and its conditions; their pictures are numbered in the rows' order. */
export const trialsIn = (folder: string, rows: readonly (readonly [string, ...Trial['conds']])[]): Trial[] =>
  rows.map(([id, ...conds], i) => ({ id, icon: `${folder}trial-${i + 1}.svg`, conds }));

/** The two arenas that mastery opens; the bought one is played too. */
export const arenasIn = (folder: string) => ({
  a2: `${folder}arena-a2.webp`,
  a3: `${folder}arena-a3.webp`,
  dream: true,
});
