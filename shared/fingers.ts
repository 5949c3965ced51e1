/** The most that a tap slips and lasts; a finger that stays for longer is a resting thumb. */
const TAP = { px: 16, ms: 1000 };

interface Finger {
  down: PointerEvent;
  /** Another finger was on the glass at the same time. */
  crowded: boolean;
}

/** A browser sends no click while two fingers are on the glass: with a thumb on the edge, a child would press every
 *  button in vain. Each finger gets its click here. */
function clickWithAnyFinger(): void {
  const fingers = new Map<number, Finger>();
  window.addEventListener('pointerdown', (down) => {
    if (down.pointerType !== 'touch') return;
    // The first finger of a new gesture: fingers whose end was never reported are forgotten.
    if (down.isPrimary) fingers.clear();
    fingers.set(down.pointerId, { down, crowded: false });
    // Also when it is the only one here: the other finger may lie on the page around this frame.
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

/** A tap so soon after another one, and so near to it, is the second one of a double tap. */
export const AGAIN = { ms: 450, px: 40 };

/** The latest tap that counted. `elsewhere`: it was in a frame over this page, and has closed that frame. */
const last = { at: Number.NEGATIVE_INFINITY, x: 0, y: 0, pressed: null as Element | null, elsewhere: false };

/** What a tap there presses: a button, or whatever lies there. */
const pressedBy = (target: Element | null): Element | null => target?.closest('button, a') ?? target;

/** Buttons are compared by name too: one may have been drawn anew between the taps. */
function isSame(a: Element | null, b: Element | null): boolean {
  if (a === b) return true;
  const [name, other] = [a, b].map(
    (one) => one instanceof HTMLElement && (one.id || Object.entries(one.dataset).join()),
  );
  return !!name && name === other;
}

/** What a second tap would undo or spoil: switches, and buttons marked `data-once`. */
const ONE_TAP = '[aria-pressed], [aria-checked], [data-once]';

/** A child often taps twice. The second tap must not press what the first one has brought under the finger, nor turn
 *  off again what it has turned on. Any other second tap counts: a child who presses one button twice may mean it. */
function isSecondTap({ timeStamp, clientX: x, clientY: y }: MouseEvent, pressed: Element | null): boolean {
  if (timeStamp - last.at >= AGAIN.ms) return false;
  if (last.elsewhere) return true;
  if (Math.hypot(x - last.x, y - last.y) >= AGAIN.px) return false;
  if (isSame(pressed, last.pressed)) return !!pressed?.matches(ONE_TAP);
  return !isSame(pressedBy(document.elementFromPoint(last.x, last.y)), last.pressed);
}

function skipSecondTap(tap: MouseEvent): void {
  // A click made by a key has no place on the screen.
  if (!tap.detail) return;
  const pressed = pressedBy(tap.target as Element);
  if (isSecondTap(tap, pressed)) {
    last.at = tap.timeStamp;
    tap.preventDefault();
    tap.stopPropagation();
  } else Object.assign(last, { at: tap.timeStamp, x: tap.clientX, y: tap.clientY, pressed, elsewhere: false });
}

/** Called when something appears, perhaps long after the tap that asked for it. That tap then counts as made just now,
 *  so a second tap, which would press what has just appeared, is skipped. */
export function answerTap(elsewhere = false): void {
  // An event's time, since a tap's is compared with it.
  Object.assign(last, { at: new Event('answer').timeStamp, elsewhere });
}

/** What a child's fingers need on every page. */
export function wireFingers(): void {
  window.addEventListener('click', skipSecondTap, true);
  clickWithAnyFinger();
}
