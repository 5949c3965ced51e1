// A track as the child's speaker gets it: played by the real band through the page's whole graph, and rendered offline.
// This file is bundled into the games page by the sound's test.
import { barsOf, fullMap } from '../chart/bars';
import { build } from '../chart/build';
import '../data.script';
import { STEPS } from '../track';
import { sched } from './arrangement';
import { buildMix, hush } from './mixer';
import { youNote } from './sing';

export interface Take {
  track: string;
  layer: number;
  /** The band plays; the performer sings; the hall and the encore join in. */
  band: boolean;
  sung: boolean;
  hall?: boolean;
  /** The game is paused after so many seconds. */
  pauseAt?: number;
}

const RATE = 32000;

/** Renders so many bars from this one on. */
async function render(take: Take, bar: number, bars: number): Promise<Float32Array> {
  const { audio, seq } = G3;
  const track = G3_GAME_DATA!['sh-hit']!.tracks.find(({ id }) => id === take.track)!;
  const STEP = 15 / track.bpm;
  const offline = new OfflineAudioContext(1, Math.ceil((bars * STEPS * STEP + 0.1) * RATE), RATE);
  // `audio.init` makes an AudioContext for the engine's graph: it gets the offline one.
  window.AudioContext = new Proxy(AudioContext, { construct: () => offline });
  audio.ctx = null;
  audio.init();
  const tier = { MASTER: false, TID: null, TIER1: true, SOLO: false, BEAT1: 4 * STEP };
  const chart = build(track, fullMap(track, false), tier, audio.kit.hz);
  const heard = { layer: take.layer, hallOn: !!take.hall, bisOpen: !!take.hall };
  const m = buildMix(audio.kit, audio.kit.gain(1, audio.musicBus), { gold: false, STEP, rich: () => true }, heard);
  const band = { m, track, chart, inst: seq.inst };
  for (let i = 0; i < bars * STEPS; i++) {
    const step = (bar - 1) * STEPS + i;
    const t = 0.1 + i * STEP;
    void offline.suspend(t - 0.08).then(() => {
      const index = chart.notes.findIndex(({ b }) => b * 4 === step);
      if (take.pauseAt && t > take.pauseAt) hush(m);
      else {
        if (take.band) sched(band, step, t);
        if (take.sung && index >= 0) youNote(band, chart.notes[index]!, index, 'perfect', t);
      }
      return offline.resume();
    });
  }
  return (await offline.startRendering()).getChannelData(0);
}

/** Loudness in dB of what lies above a frequency. */
function above(samples: Float32Array, hz: number): number {
  const k = Math.exp((-2 * Math.PI * hz) / RATE);
  let sound = samples;
  for (let pass = 0; pass < 3; pass++) {
    let low = 0;
    sound = sound.map((v) => v - (low = k * low + (1 - k) * v));
  }
  return 10 * Math.log10(sound.reduce((sum, v) => sum + v * v, 0) / sound.length);
}

/** Level in dB of one frequency. */
function tone(samples: Float32Array, hz: number): number {
  const part = (wave: (angle: number) => number) =>
    samples.reduce((sum, v, i) => sum + v * wave((2 * Math.PI * hz * i) / RATE), 0);
  return 20 * Math.log10(Math.hypot(part(Math.cos), part(Math.sin)) / samples.length);
}

/** Measures the third and fourth bar of the drop. */
async function hear(take: Take) {
  const track = G3_GAME_DATA!['sh-hit']!.tracks.find(({ id }) => id === take.track)!;
  const bar = barsOf(track, fullMap(track, false)).DROPB + 2;
  const samples = await render(take, bar, 2);
  const from = (sec: number, length: number) =>
    samples.subarray(Math.floor(sec * RATE), Math.floor((sec + length) * RATE));
  const [, step, , pitch] = track.chart.find(([at, step]) => at === bar && step > 0)!;
  const note = from(0.15 + (step * 15) / track.bpm, 0.12);
  const level = (semitones: number) => tone(note, G3.audio.kit.hz(pitch) * 2 ** (semitones / 12));
  return {
    peak: samples.reduce((most, v) => Math.max(most, Math.abs(v)), 0),
    loud: above(samples, 20),
    /** Loudness on a phone's speaker, which gives nothing below 200 Hz. */
    phone: above(samples, 200),
    /** During one note of the tune: its own pitch, and the louder of the semitones beside it. */
    pitch: level(0),
    beside: Math.max(level(-1), level(1)),
    /** The last half second. */
    last: above(from(samples.length / RATE - 0.5, 0.5), 20),
  };
}

export type Sound = Awaited<ReturnType<typeof hear>>;

Object.assign(window, { hear });
