// One refresh at a time, and never one child's figures under another's name.
import { read } from './page';

/** The views of the page, wired at start. `stale` tells a running refresh that its answers are no longer wanted. */
interface Views {
  load(stale: () => boolean): Promise<void>;
  /** Puts every card back to its first text. */
  clear(): void;
}
let views: Views;
export function wireRefresh(wired: Views): void {
  views = wired;
}

let loading = false;
/** Counts the changes of child: a refresh that began before the last change is stale. */
let turn = 0;

/** Refreshes all views, unless a refresh runs already or a hand-off is waiting. */
export async function loadAll(): Promise<void> {
  if (loading || read('zw_connect')) return;
  loading = true;
  try {
    let began: number;
    do {
      began = turn;
      await views.load(() => began !== turn);
    } while (began !== turn);
  } finally {
    loading = false;
  }
}

/** Another child is to be shown: what stands there goes, what is on its way is dropped. */
export function childChanged(): Promise<void> {
  turn++;
  views.clear();
  return loadAll();
}
