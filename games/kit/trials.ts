// The lists that every game's definition holds, with their pictures in the game's own folder.
import type { Feat, Trial } from './contract';

type FeatRow<Stats> = readonly [id: string, name: string, done: (stats: Stats) => boolean];

/** A row for each feat: the list for the definition, and the question which of them a round has earned. */
export const featsIn = <Stats>(folder: string, rows: readonly FeatRow<Stats>[]) => ({
  FEATS: rows.map(([id, name]): Feat => ({ id, name, icon: `${folder}feat-${id}.webp` })),
  featsOf: (stats: Stats): string[] => rows.filter(([, , done]) => done(stats)).map(([id]) => id),
});

/** Gives the function that makes a trial's condition from its picture's name and a test of the game's statistics. */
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
