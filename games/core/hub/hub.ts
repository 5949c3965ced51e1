// The home screen of the games page.
import { G3 } from '../g3';
import type { Hub } from '../types';

export const hub: Hub = {
  world: 'football',
  arenas: {},
  arenaOf: (id) => hub.arenas[id] ?? 'club',
  show(world) {
    if (world) hub.world = world as Hub['world'];
    G3.shell.setWorld(hub.world);
    G3.shell.nodes().hub.hidden = false;
  },
  trials() {},
  legends() {},
  wall() {},
  comfort() {},
};
