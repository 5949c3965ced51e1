// The ring around the record button and the button itself swell with the child's voice.

import { $ } from '../../shell/page';
import { RING, voiceStrength } from './voice';

let frame = 0;
let audioCtx: AudioContext | null = null;

/** Follows the microphone until it is closed. A device without an audio graph to measure with shows a ring at rest. */
export function followVoice(stream: MediaStream): void {
  stopRing();
  paint(RING.alpha(0), RING.scale(0), 1);
  const analyser = listenTo(stream);
  if (!analyser) return;
  const samples = new Uint8Array(256);
  const step = () => {
    if (!stream.active) return stopRing();
    analyser.getByteTimeDomainData(samples);
    const k = voiceStrength(samples);
    paint(RING.alpha(k), RING.scale(k), RING.button(k));
    frame = requestAnimationFrame(step);
  };
  step();
}

function listenTo(stream: MediaStream): AnalyserNode | null {
  try {
    audioCtx = new AudioContext();
    void audioCtx.resume().catch(() => {});
    const analyser = audioCtx.createAnalyser();
    analyser.fftSize = 512;
    audioCtx.createMediaStreamSource(stream).connect(analyser);
    return analyser;
  } catch {
    return null;
  }
}

/** Call it when a recording ends. The ring also stops by itself, but not in a hidden page: no frames come there, and
 *  the audio graph would run all night. */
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
