/**
 * Games that have their place in the catalogue, but are not written yet. The hub shows them last, as coming soon, and
 * lessons open only the others: so the first lesson brings a game, and no goal asks for one that can't be played.
 * Strike a game off this list when its folder is there.
 */
export const SOON: readonly string[] = ['fb-keeper'];
