// Prepared devices: what local storage holds when a page opens, by name. Add yours here.
import type { World } from './browser';

type Stored = Record<string, string>;

/** A child whose parent has agreed, on a device without a family key. */
const settled = (world: World): Stored => ({
  zw_welcome: '1',
  zw_world_seen: '1',
  zw_consent: 'skip',
  zw_state_v1: JSON.stringify({ world, nickname: 'Соня', savedTs: 1 }),
});

export const savedStates = {
  /** A device that has never seen the app. */
  new: (): Stored => ({}),
  settled,
} satisfies Record<string, (world: World) => Stored>;

export type SavedName = keyof typeof savedStates;
