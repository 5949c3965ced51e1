// Which games the hub shows, which arenas a game has, and how a round of it begins.
import type { ArenaId, RoundMode } from '../../../shared/bridge';
import type { World } from '../../../shared/child-state';
import { MANIFEST } from '../../manifest';
import { G3 } from '../g3';
import type { ManifestEntry } from '../shell/types';
import type { GameDef } from '../types';

/** In the order of the manifest. */
export function gamesOf(world: World): ManifestEntry[] {
  const { meta, params } = G3;
  return MANIFEST.games.filter((game) => {
    if (meta.host) return game.world === world && meta.catalog().includes(game.id);
    return game.debug ? params.debug : game.world === world;
  });
}

export function openArenas(id: string, def: GameDef | null): ArenaId[] {
  const { meta } = G3;
  const arenas = meta.arenas(meta.game(id).level.level);
  return meta.dream() && def?.arenas?.dream ? [...arenas, 'dream'] : arenas;
}

export const tap = (): void => G3.audio.play('tap');

export function startRound(id: string, mode: RoundMode = 'base'): void {
  // Sound may only begin at a touch.
  G3.audio.resume();
  tap();
  G3.shell.launch(id, { mode, arena: G3.hub.arenaOf(id) });
}

/** The soft sound of a button for something that isn't open yet. */
export const refuse = (): void => G3.audio.play('almost', { vol: 0.5 });
