// One refresh at a time, and never one child's figures under another's name.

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
/** Grows with every change of the child shown. */
let turn = 0;

/** The hand-off of the child's app that waits for the parent's sign-in. It outlives a reload, but not the tab. */
export const handoff = {
  get: (): string => sessionStorage.getItem('zw_connect') ?? '',
  set: (token: string): void => sessionStorage.setItem('zw_connect', token),
  drop: (): void => sessionStorage.removeItem('zw_connect'),
};

/** Refreshes all views, unless a refresh runs already or a hand-off is waiting. */
export async function loadAll(): Promise<void> {
  if (loading || handoff.get()) return;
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
