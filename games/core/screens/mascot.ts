// The stage's small mascot, dancing beside the artist: one strip of frames moved past a window.
import { assign } from '../../../shared/values';
import './mascot.css';
import { G3 } from '../g3';
import type { Screens } from '../shell/types';
import { box, el, pic } from '../ui';

/** Frames lie side by side; animations are [first frame, end frame). */
interface MascotStrip {
  src: string;
  cw: number;
  ch: number;
  anims: Record<'idle' | 'move3', [number, number]>;
  fps: Record<'idle' | 'move3', number>;
}

const STRIP = 'assets/rivodezod-hero/mascot.js';
const HEIGHT = 64;

export const mascot: Screens['mascot'] = (mood) => {
  if (G3.world?.id !== 'rivodezod' || G3.meta.hero() !== 'artist') return null;
  const node = el('div', `mascot is-${mood}`);
  const reduced = G3.juice.reduced;
  node.classList.toggle('is-still', reduced);
  G3.load.script(STRIP).then(
    () => {
      const strip = (window as { G3_MASCOT?: MascotStrip }).G3_MASCOT;
      if (!strip) return;
      const anim = mood === 'joy' ? 'move3' : 'idle';
      const [first, end] = strip.anims[anim];
      const cell = (strip.cw * HEIGHT) / strip.ch;
      const frames = Math.max(...Object.values(strip.anims).map((range) => range[1]));
      const pass = ((end - first) / strip.fps[anim]) * (mood === 'sad' ? 1.5 : 1);
      const body = pic(strip.src);
      const at = (frame: number) => `translateX(${-frame * cell}px)`;
      node.style.width = `${cell}px`;
      assign(body.style, { width: `${cell * frames}px`, height: `${HEIGHT}px`, transform: at(first) });
      // By CSS: such an animation ends with its screen. One begun by `animate()` would keep the whole screen in memory.
      if (!reduced) body.style.animation = `mascot ${pass}s steps(${end - first}) infinite`;
      body.style.setProperty('--end', at(end));
      node.append(box('mascot-window', body));
      node.classList.add('is-ready');
    },
    () => node.remove(),
  );
  return node;
};
