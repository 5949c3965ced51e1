/** A tap slips less far and lasts less long; what stays longer is a resting thumb. */
const TAP = { px: 16, ms: 1000 };

interface Finger {
  down: PointerEvent;
  /** Another one lay on the glass with it. */
  crowded: boolean;
}

/** A browser sends no click while two fingers are on the glass: with a thumb on the edge, a child would press every
 *  button in vain. Each finger gets its click here. */
export function clickWithAnyFinger(): void {
  const fingers = new Map<number, Finger>();
  window.addEventListener('pointerdown', (down) => {
    if (down.pointerType !== 'touch') return;
    // The first of a new gesture: an end that never arrived must not count for ever.
    if (down.isPrimary) fingers.clear();
    fingers.set(down.pointerId, { down, crowded: false });
    // The other finger may lie on the page around this one.
    if (!down.isPrimary) for (const finger of fingers.values()) finger.crowded = true;
  });
  window.addEventListener('pointercancel', ({ pointerId }) => fingers.delete(pointerId));
  window.addEventListener('pointerup', ({ pointerId, clientX, clientY, timeStamp }) => {
    const finger = fingers.get(pointerId);
    fingers.delete(pointerId);
    if (!finger?.crowded) return;
    const { down } = finger;
    const button = (down.target as Element).closest('button, a');
    const slip = Math.hypot(clientX - down.clientX, clientY - down.clientY);
    if (!button || slip > TAP.px || timeStamp - down.timeStamp > TAP.ms) return;
    // The other finger may have opened another screen meanwhile.
    if (!button.contains(document.elementFromPoint(clientX, clientY))) return;
    button.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1, clientX, clientY }));
  });
}

const RUN = { ms: 400, px: 40 };

/** Tells whether a tap goes on with a run of quick taps at one spot. Not every phone counts them in `detail`. */
export function tapRun(): (tap: MouseEvent) => boolean {
  let last = { at: Number.NEGATIVE_INFINITY, x: 0, y: 0 };
  return ({ detail, timeStamp: at, clientX: x, clientY: y }) => {
    // A key has no spot.
    if (!detail) return false;
    const goesOn = at - last.at < RUN.ms && Math.hypot(x - last.x, y - last.y) < RUN.px;
    last = { at, x, y };
    return goesOn;
  };
}
