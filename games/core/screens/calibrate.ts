// The child taps along with clicks; the median of the taps' offsets is how late this phone sounds.
import './calibrate.css';
import { G3 } from '../g3';
import type { Screens } from '../shell/types';
import { box, bump, button, el } from '../ui';
import { latencyOf } from './latency';
import { open } from './layers';

const BEAT = 0.6;
const CLICKS = 16;
/** So many first clicks don't count: the child is still finding the beat. */
const FIRST = 2;

export const calibrate: Screens['calibrate'] = (host) =>
  new Promise((resolve) => {
    const { audio, meta } = G3;
    const disc = el('i');
    const ring = box('beat-ring', disc);
    const result = el('p', 'beat-result num');
    const offsets: number[] = [];

    const done = button('go', {
      text: 'Готово',
      back: true,
      onTap: () => {
        root.remove();
        resolve(meta.settings()!.latencyMs);
      },
    });
    const root = open(box('dim calibrate', ring, el('p', 'dim-text', 'Касайся в такт щелчкам'), result, done), host);

    audio.init();
    audio.resume();
    const t0 = audio.now() + BEAT;
    for (let i = 0; i < CLICKS; i++) audio.play(i % 4 ? 'tick' : 'count', { n: 7, vol: 0.9, at: t0 + i * BEAT });

    const pulse = () => {
      if (!root.isConnected) return;
      requestAnimationFrame(pulse);
      const t = audio.heardNow() - t0;
      const k = t >= 0 && t < CLICKS * BEAT ? 1 - ((t / BEAT) % 1) : 0;
      disc.style.transform = `scale(${(0.35 + 0.65 * k).toFixed(3)})`;
      disc.style.opacity = (0.25 + 0.75 * k).toFixed(3);
    };
    pulse();

    root.addEventListener('pointerdown', (event) => {
      if (done.contains(event.target as Node)) return;
      const t = audio.perfToHeard(event.timeStamp || performance.now()) - t0;
      const click = Math.round(t / BEAT);
      if (click < FIRST || click >= CLICKS) return;
      offsets.push(t - click * BEAT);
      bump(ring, 250);
      const latency = latencyOf(offsets);
      if (latency === null) return;
      meta.setSetting('latencyMs', latency);
      result.textContent = `${latency >= 0 ? '+' : ''}${latency} мс`;
    });
  });
