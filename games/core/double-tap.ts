// A child often taps twice. The second tap must not press what the first has uncovered: that may spend a round.

import { tapRun } from '../../shared/fingers';

/** Remembers what a run of quick taps at one spot began on, and swallows those that land on another button. */
export function ignoreDoubleTaps(root: HTMLElement): void {
  const goesOn = tapRun();
  let began: Element | null = null;
  const onTap = (event: MouseEvent) => {
    // A key has no spot.
    if (!event.detail) return;
    const pressed = (event.target as Element).closest('button');
    if (!goesOn(event)) began = pressed;
    if (pressed && pressed !== began) event.stopPropagation();
  };
  root.addEventListener('click', onTap, true);
}
