// A child often taps twice. The second tap must not press what the first has uncovered: that may spend a round.

const WITHIN = { ms: 400, px: 40 };

/** Remembers what a run of quick taps at one spot began on, and swallows those that land on another button. */
export function ignoreDoubleTaps(root: HTMLElement): void {
  let last: { event: MouseEvent; began: Element | null } | null = null;
  const onTap = (event: MouseEvent) => {
    // A key has no spot.
    if (!event.detail) return;
    const pressed = (event.target as Element).closest('button');
    const again =
      last &&
      event.timeStamp - last.event.timeStamp < WITHIN.ms &&
      Math.hypot(event.clientX - last.event.clientX, event.clientY - last.event.clientY) < WITHIN.px;
    last = { event, began: again ? last!.began : pressed };
    if (pressed && pressed !== last.began) event.stopPropagation();
  };
  root.addEventListener('click', onTap, true);
}
