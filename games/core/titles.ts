// A game's picture and title, also while its own script is still on its way or missing.
import type { ManifestEntry } from './shell/types';
import type { GameDef } from './types';

export const gameIcon = (id: string, def?: GameDef | null, entry?: ManifestEntry | null): string =>
  def?.icon || entry?.icon || `assets/_placeholder/icon-${id.replace(/^_/, '')}.svg`;
export const gameTitle = (id: string, def?: GameDef | null, entry?: ManifestEntry | null): string =>
  def?.title || entry?.name || id;
