// The ring around the record button and the button itself swell with the child's voice.

import { $ } from '../../shell/page';
import { RING, voiceStrength } from './voice';

let frame = 0;
let audioCtx: AudioContext | null = null;

/** Follows the microphone. Fails when the device has no audio graph to measure with. */
export function followVoice(stream: MediaStream): void {
  stopRing();
  audioCtx = new AudioContext();
  void audioCtx.resume().catch(() => {});
  const analyser = audioCtx.createAnalyser();
  analyser.fftSize = 512;
  audioCtx.createMediaStreamSource(stream).connect(analyser);
  const samples = new Uint8Array(256);
  const step = () => {
    analyser.getByteTimeDomainData(samples);
    const k = voiceStrength(samples);
    paint(RING.alpha(k), RING.scale(k), RING.button(k));
    frame = requestAnimationFrame(step);
  };
  step();
}

/** Without a microphone the ring only pretends, so that the game goes on. */
export function pretendVoice(): void {
  stopRing();
  let t = 0;
  const step = () => {
    t += 0.06;
    const k = (Math.sin(2.1 * t) * 0.5 + 0.5) * 0.7 + Math.random() * 0.2;
    paint(0.2 + 0.6 * k, 0.7 + 0.5 * k, 1);
    frame = requestAnimationFrame(step);
  };
  step();
}

export function stopRing(): void {
  cancelAnimationFrame(frame);
  void audioCtx?.close().catch(() => {});
  audioCtx = null;
  paint(0, 0.7, 1);
}

function paint(alpha: number, ringScale: number, buttonScale: number): void {
  const ring = $('amp-ring');
  const ball = $('btn-ball');
  if (ring) {
    ring.style.opacity = alpha.toFixed(2);
    ring.style.setProperty('--swell', ringScale.toFixed(3));
  }
  ball?.style.setProperty('--swell', buttonScale.toFixed(3));
}
