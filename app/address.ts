// What can be asked for in the page's address: `world` shows a world for this visit (`setWorld=1` keeps it), `reset=1`
// deletes the child's progress from this device, but not from the server, and `demoAlbum` fills the album for a
// demonstration. The developer's console offers the same.

import type { ChildState } from '../shared/child-state';
import { sleep } from '../shared/time';
import { STORIES } from './content/shelf';
import { byOrder } from './shell/album/album';
import { lesson, lessonsOfOthers } from './shell/lesson';
import { renderPet } from './shell/pet/pet';
import { LS_KEY } from './shell/record/device';
import { isWorld, saveState, state } from './shell/record/state';
import { dropKey } from './shell/record/storage';
import { wipe } from './shell/record/sync';
import { WORLDS } from './shell/skins/skins';
import { applyWorldUI, switchWorld } from './world';

/** First drawing of the page. */
export function initWorld(): void {
  const query = new URLSearchParams(location.search);
  if (query.get('reset') === '1') void startReset();
  else visit(query);
  applyWorldUI();
}

function visit(query: URLSearchParams): void {
  const home = state.world;
  const asked = query.get('world');
  const keep = query.get('setWorld') === '1';
  const stories = query.get('demoAlbum');
  if (isWorld(asked)) {
    state.world = asked;
    if (keep) saveState();
  }
  if (!stories) return;
  state.album = demoAlbum(Number.parseInt(stories, 10) || 0);
  // The album is saved, but not the world that is shown: a demonstration must not change the child's own world.
  const shown = state.world;
  if (!keep) state.world = home;
  saveState();
  state.world = shown;
}

/** The first `count` stories with 1, 2, 3, 1, 2, 3 … stars. */
const demoAlbum = (count: number): ChildState['album'] =>
  Object.fromEntries(
    byOrder(STORIES)
      .slice(0, Math.max(0, count))
      .map((story, i) => [story.id, (i % 3) + 1]),
  );

/** Tells the reloaded page to remove the keys of a reset once more: the old page went on, and may have written some. */
const RESET_MARK = 'w2_reset';
const RESET_KEYS = [LS_KEY, 'zw_world_seen', 'zw_welcome', 'zw_consent'];

async function startReset(): Promise<void> {
  // Lessons that wait on this device for another child must stay.
  const wiped = wipe(await lessonsOfOthers(''));
  RESET_KEYS.forEach(dropKey);
  try {
    // Before the mark is stored, which may fail: with `reset` still in the address, the page would reload for ever.
    const address = new URL(location.href);
    address.searchParams.delete('reset');
    history.replaceState(history.state, '', address.href);
    sessionStorage.setItem(RESET_MARK, '1');
  } catch {
    // the reload happens in any case
  }
  void Promise.race([wiped, sleep(3000)]).then(() => location.reload());
}

/** Before anything reads the storage. */
export function finishReset(): void {
  try {
    if (sessionStorage.getItem(RESET_MARK) !== '1') return;
    sessionStorage.removeItem(RESET_MARK);
    RESET_KEYS.forEach(dropKey);
  } catch {
    // no storage, nothing to remove
  }
}

export function wireConsole(): void {
  Object.assign(window, {
    W2DEBUG: {
      toggle: switchWorld,
      album(count: number) {
        state.album = demoAlbum(count);
        saveState();
        renderPet();
      },
      reset: startReset,
      state,
      get lesson() {
        return lesson;
      },
      WORLDS,
    },
  });
}
