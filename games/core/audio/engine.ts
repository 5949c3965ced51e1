// The page's one audio graph: sounds by name, ambience, the music bus, and the clock of what the child hears.
// Without an audio engine on the device, or before `init`, every operation is a silent no-op.
import { G3 } from '../g3';
import type { AudioEngine, LoopHandle } from '../types';
import { createKit, SILENCE } from './kit';
import { RECIPES } from './sounds';

/** An output time stamp further in the future is wrong, as in WebKitGTK, and isn't used. Rounding stays below this. */
const STAMP_AHEAD_MS = 100;

/** Seconds until a held graph sleeps: effects that sound already ring out. */
const DOZE = 2.5;

let noise: AudioBuffer;
/** Closed in a pause: the round's music and ambience pass through them, the sounds of the interface don't. */
let musicGate: GainNode;
let ambienceGate: GainNode;
let held = false;
let dozing = 0;
/** The music is lowered by this share until this time. */
const ducked = { share: 0, until: 0 };

/** Moves a parameter without a click: about three time constants until it is there. */
function glide(param: AudioParam, value: number, tau: number, at = audio.now()): void {
  if (param.cancelAndHoldAtTime) param.cancelAndHoldAtTime(at);
  else param.cancelScheduledValues(at);
  param.setTargetAtTime(value, at, tau);
}

function createContext(): AudioContext | null {
  if (typeof AudioContext === 'undefined') return null;
  try {
    return new AudioContext({ latencyHint: 'interactive' });
  } catch {
    try {
      return new AudioContext();
    } catch {
      return null;
    }
  }
}

function whiteNoise(ctx: BaseAudioContext): AudioBuffer {
  const buffer = ctx.createBuffer(1, ctx.sampleRate * 2, ctx.sampleRate);
  const data = buffer.getChannelData(0);
  for (let i = 0; i < data.length; i++) data[i] = Math.random() * 2 - 1;
  return buffer;
}

/** Softens peaks that are too short for the compressor: up to 0.8 nothing changes, and nothing gets above 1. The caller
 *  halves the signal first, because a shaper takes no input above 1. */
function ceiling(ctx: BaseAudioContext): AudioNode {
  const shaper = ctx.createWaveShaper();
  shaper.curve = Float32Array.from({ length: 4097 }, (_, i) => {
    const x = i / 1024 - 2;
    const over = Math.abs(x) - 0.8;
    return over > 0 ? Math.sign(x) * (0.8 + 0.18 * Math.tanh(over / 0.18)) : x;
  });
  shaper.connect(ctx.destination);
  return shaper;
}

function suspend(): void {
  audio.ctx?.suspend().catch(() => {});
}

function setGates(open: boolean): void {
  for (const gate of [musicGate, ambienceGate]) glide(gate.gain, open ? 1 : 0, 0.015);
}

export const audio: AudioEngine = {
  ok: false,
  muted: false,
  vol: { sfx: 0.9, music: 0.7 },
  buffers: {},
  recipes: { ...RECIPES },
  kit: createKit(() => ({ ctx: audio.ctx!, noise })),
  ctx: null,

  init() {
    if (audio.ctx) return true;
    const ctx = createContext();
    if (!ctx) return false;
    audio.ctx = ctx;
    noise = whiteNoise(ctx);

    const { kit } = audio;
    const compressor = ctx.createDynamicsCompressor();
    compressor.threshold.value = -14;
    compressor.knee.value = 10;
    compressor.ratio.value = 4;
    compressor.attack.value = 0.003;
    compressor.release.value = 0.2;
    compressor.connect(kit.gain(0.5, ceiling(ctx)));
    audio.master = kit.gain(audio.muted ? 0 : 1, compressor);
    audio.sfxBus = kit.gain(audio.vol.sfx, audio.master);
    musicGate = kit.gain(1, audio.master);
    audio.musicBus = kit.gain(audio.vol.music, musicGate);
    ambienceGate = kit.gain(1, audio.sfxBus);
    audio.ok = true;

    // Sound may start only after a gesture: a mouse counts when it goes down, a finger when it lifts.
    for (const gesture of ['pointerdown', 'pointerup', 'keydown']) {
      window.addEventListener(gesture, () => audio.resume(), true);
    }
    document.addEventListener('visibilitychange', () => {
      if (document.hidden) suspend();
      else if (!held) audio.resume();
    });
    return true;
  },

  resume() {
    const { ctx } = audio;
    if (!ctx || document.hidden) return;
    clearTimeout(dozing);
    if (ctx.state !== 'running') ctx.resume().catch(() => {});
  },

  hold() {
    if (!audio.ok || held) return;
    held = true;
    setGates(false);
    dozing = window.setTimeout(suspend, DOZE * 1000);
  },

  release() {
    if (!held) return;
    held = false;
    setGates(true);
    audio.resume();
  },

  now: () => (audio.ctx ? audio.ctx.currentTime : performance.now() / 1000),
  running: () => audio.ctx?.state === 'running',

  mute(m) {
    audio.muted = m;
    if (audio.master) glide(audio.master.gain, m ? 0 : 1, 0.02);
  },

  setVolume(bus, v) {
    if (bus !== 'music') {
      audio.vol.sfx = v;
      if (audio.sfxBus) glide(audio.sfxBus.gain, v, 0.03);
      return;
    }
    audio.vol.music = v;
    if (!audio.musicBus) return;
    const now = audio.now();
    const lowered = now < ducked.until;
    glide(audio.musicBus.gain, lowered ? v * (1 - ducked.share) : v, 0.03);
    if (lowered) audio.musicBus.gain.setTargetAtTime(v, ducked.until, 0.2);
  },

  duck(amount = 0.6, ms = 800) {
    if (!audio.musicBus) return;
    ducked.share = amount;
    ducked.until = audio.now() + ms / 1000;
    glide(audio.musicBus.gain, audio.vol.music * (1 - amount), 0.04);
    audio.musicBus.gain.setTargetAtTime(audio.vol.music, ducked.until, 0.2);
  },

  perfToHeard(perfMs) {
    const { ctx } = audio;
    if (!ctx) return perfMs / 1000;
    const stamp = ctx.getOutputTimestamp?.();
    const stampedAt = stamp?.performanceTime ?? 0;
    if (stamp && stampedAt > 0 && stampedAt < performance.now() + STAMP_AHEAD_MS) {
      const left = stamp.contextTime ?? 0;
      const heard = left + (perfMs - stampedAt) / 1000;
      // Nothing is heard beyond the last sample that a suspended graph has played, or that a running one has computed.
      return Math.min(heard, audio.running() ? ctx.currentTime : left);
    }
    const heard = ctx.currentTime - (ctx.outputLatency || 0) - (performance.now() - perfMs) / 1000;
    return Math.min(heard, ctx.currentTime);
  },

  heardNow: () => audio.perfToHeard(performance.now()),

  play(name, o = {}) {
    const { ctx, kit } = audio;
    if (!ctx || audio.muted || ctx.state === 'closed') return;
    const t = o.at || ctx.currentTime + 0.005;
    const p = 2 ** ((o.pitch ?? 0) / 12);
    const voice = kit.gain(o.vol ?? 1);
    const bus = o.bus === 'music' ? audio.musicBus! : audio.sfxBus!;
    if (o.pan && ctx.createStereoPanner) {
      const panner = ctx.createStereoPanner();
      panner.pan.value = o.pan;
      voice.connect(panner).connect(bus);
    } else voice.connect(bus);

    const sample = audio.buffers[name];
    if (sample) {
      const source = ctx.createBufferSource();
      source.buffer = sample;
      source.playbackRate.value = p;
      source.connect(voice);
      source.start(t);
      return;
    }
    const recipe = audio.recipes[name];
    if (!recipe) {
      if (G3.params.debug) console.warn(`audio: нет звука ${name}`);
      return;
    }
    // No copy: a recipe may leave the nodes of a lasting sound in the caller's record.
    o.p = p;
    try {
      recipe(kit, t, o, voice);
    } catch (error) {
      if (G3.params.debug) console.warn(`audio ${name}: ${(error as Error).message}`);
    }
  },

  define(name, recipe) {
    audio.recipes[name] = recipe;
  },

  has: (name) => name in audio.recipes || name in audio.buffers,

  loop(name, vol = 1): LoopHandle {
    const { ctx, kit } = audio;
    if (!ctx || !audio.ok) return { stop() {}, setVolume() {} };
    const hall = name === 'hall';
    const level = hall ? 0.05 : 0.07;
    const now = ctx.currentTime;

    const g = kit.gain(SILENCE, ambienceGate);
    g.gain.setValueAtTime(SILENCE, now);
    g.gain.linearRampToValueAtTime(level * vol, now + 1.2);
    // A slow swell between 0.7 and 1.3 of the level.
    const breath = kit.gain(1, g);
    const swell = kit.osc('sine', 0.13, now, 3600, kit.gain(0.3, breath.gain));
    const source = ctx.createBufferSource();
    source.buffer = noise;
    source.loop = true;
    if (hall) source.connect(kit.filter('lowpass', 700, 0.5, breath));
    else source.connect(kit.filter('bandpass', 800, 0.5, kit.filter('lowpass', 1900, 0.5, breath)));
    source.start();

    return {
      stop(ms) {
        const fade = (ms || 400) / 1000;
        const end = audio.now() + fade + 0.2;
        glide(g.gain, SILENCE, fade / 3);
        source.stop(end);
        swell.stop(end);
      },
      setVolume(v) {
        glide(g.gain, level * v, 0.2);
      },
    };
  },

  async load(name, url) {
    return audio.ok ? audio.decode(name, await G3.load.buffer(url)) : null;
  },

  async loadB64(name, b64) {
    return audio.ok ? audio.decode(name, Uint8Array.from(atob(b64), (c) => c.charCodeAt(0)).buffer) : null;
  },

  async decode(name, bytes) {
    const sample = await audio.ctx?.decodeAudioData(bytes);
    if (!sample) throw new Error(`decode ${name}`);
    audio.buffers[name] = sample;
    return sample;
  },
};
