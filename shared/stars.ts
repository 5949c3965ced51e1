// How much of a story earns how many stars: the server scores by it, and the match result names what is still missing.

/** The least share of a story's facts for one, two and three stars. */
export const STAR_SHARES = [0.25, 0.4, 0.75] as const;

export const starsOf = (share: number): number => STAR_SHARES.filter((least) => share >= least).length;
