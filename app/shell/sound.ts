// The small interface sounds, made on the spot from single notes.

import { state } from './record/state';

let audio: AudioContext | null = null;
let prepared: AudioContext | null = null;

/** An open audio graph keeps the phone working even in silence, so it is suspended half a minute after its last use. */
const DOZE = 30_000;
let dozing: ReturnType<typeof setTimeout> | undefined;

function dozeLater(graph: AudioContext): void {
  clearTimeout(dozing);
  dozing = setTimeout(() => void graph.suspend().catch(() => {}), DOZE);
}

/** Resumes the graph whatever its state says: while it is being suspended, it still calls itself "running". */
function wake(graph: AudioContext): void {
  void graph.resume().catch(() => {});
  dozeLater(graph);
}

/** Makes the page's first audio graph before the first tap, because a cheap phone needs up to half a second for it. */
export function prepareAudio(): void {
  if (audio) return;
  try {
    prepared = new AudioContext();
    dozeLater(prepared);
  } catch {
    // the first tap tries again
  }
}

/** Browsers let a page sound only after a tap, so every tap handler that may sound calls this first. */
export function ensureAudio(): void {
  try {
    audio = audio || prepared || new AudioContext();
    wake(audio);
  } catch {
    audio = null;
  }
}

/** One note: hertz, seconds, wave, volume, seconds from now. */
export function tone(
  frequency: number,
  duration: number,
  wave: OscillatorType = 'sine',
  volume = 0.09,
  delay = 0,
): void {
  if (!state.sound || !audio) return;
  wake(audio); // stars sound long after the last tap
  const start = audio.currentTime + delay;
  const oscillator = audio.createOscillator();
  const gain = audio.createGain();
  oscillator.type = wave;
  oscillator.frequency.value = frequency;
  gain.gain.setValueAtTime(volume, start);
  gain.gain.exponentialRampToValueAtTime(0.0001, start + duration);
  oscillator.connect(gain).connect(audio.destination);
  oscillator.start(start);
  oscillator.stop(start + duration + 0.02);
}

export function sndClick(): void {
  tone(500, 0.06, 'sine', 0.05);
}

export function sndKick(): void {
  tone(120, 0.14, 'sine', 0.16);
  tone(60, 0.18, 'sine', 0.12);
}

export function sndWhistle(): void {
  tone(2350, 0.12, 'square', 0.03);
  tone(2350, 0.18, 'square', 0.03, 0.2);
}

/** Each star has its own note. */
export function sndStar(i: number): void {
  tone([660, 830, 1046][i] ?? 880, 0.35, 'sine', 0.08);
}

export function sndCoin(): void {
  tone(1318, 0.09, 'triangle', 0.07);
  tone(1760, 0.14, 'triangle', 0.07, 0.09);
}

/** What every button does first. */
export function tapSound(): void {
  ensureAudio();
  sndClick();
}
