// The stage's mascot: a small figure, played from one strip of frames. Until that is there, its holders are invisible.

import { $, calm } from '../page';
import { state } from '../record/state';

/** The strip's record, set by a data file of the games. */
interface MascotSheet {
  /** Path of the picture inside the games folder. */
  src: string;
  /** One frame in sheet pixels. */
  cw: number;
  ch: number;
  /** First frame and the frame after the last. */
  anims: Record<string, [number, number]>;
  /** Frames per second. */
  fps: Record<string, number>;
}

type Mood = 'idle' | 'joy' | 'sad';

const sheet = (): MascotSheet | undefined => (window as { G3_MASCOT?: MascotSheet }).G3_MASCOT;

/** Markup of a holder; call `scMascotFill` once it is on the page. */
export function scMascot(mood: Mood = 'idle', h = 52): string {
  const still = state.g3?.comfort?.reduced === true;
  return `<span class="mascot ${mood}${still ? ' still' : ''}" data-h="${h}" aria-hidden="true"><i></i></span>`;
}

export function scMascotFill(root: ParentNode = document): void {
  const strip = sheet();
  if (!strip) return;
  const total = Math.max(...Object.values(strip.anims).map(([, end]) => end));
  for (const holder of Array.from(root.querySelectorAll<HTMLElement>('.mascot:not(.ready)'))) {
    const h = Number(holder.dataset.h) || 52;
    const w = Math.round((strip.cw * h) / strip.ch); // whole pixels, or a bit of the next frame would show
    const name = holder.classList.contains('joy') ? 'move3' : 'idle';
    const [first, end] = strip.anims[name]!;
    const frame = holder.firstElementChild as HTMLElement;
    const at = (n: number) => `translateX(${-n * w}px)`;
    holder.style.width = `${w}px`;
    frame.style.width = `${w * total}px`;
    frame.style.height = `${h}px`;
    frame.style.backgroundImage = `url("games/${strip.src}")`;
    frame.style.transform = at(first);
    if (!holder.classList.contains('still') && !calm()) {
      const slow = holder.classList.contains('sad') ? 1.5 : 1;
      const count = end - first;
      // By CSS: such an animation ends with its screen. One begun by `animate()` would keep the whole screen in memory.
      frame.style.setProperty('--end', at(end));
      frame.style.animation = `mascot ${(count / strip.fps[name]!) * slow}s steps(${count}) infinite`;
    }
    holder.classList.add('ready');
  }
}

export function scMascotHome(mood: Mood): void {
  const box = $('pet-box');
  if (!box) return;
  for (const old of Array.from(box.querySelectorAll('.mascot'))) old.remove();
  if (state.world !== 'rivodezod') return;
  box.insertAdjacentHTML('beforeend', scMascot(mood, 52));
  scMascotFill(box);
}

/** Asks for the strip's record without waiting for it; a missing one shows nothing and reports nothing. */
export function loadMascot(): void {
  const script = document.createElement('script');
  script.src = 'games/assets/rivodezod-hero/mascot.js';
  script.onload = () => scMascotFill();
  document.head.append(script);
}
