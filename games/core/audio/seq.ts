// The step sequencer: plays one song of patterns, notes and chords, and keeps the round's music clock.
// Steps are scheduled ahead on the audio clock, so a late timer never moves a note.

import type { Chord, Instrument, Sequencer, Song, SongTrack } from '../types';
import { audio } from './engine';
import { INSTRUMENTS } from './instruments';

/** Steps that begin within so many seconds are scheduled. */
const LOOKAHEAD = 0.12;
const TICK_MS = 25;
const STEPS_A_BAR = 16;
/** After a pause, chords and long notes that began within so many steps sound on. */
const SUSTAIN_STEPS = 4 * STEPS_A_BAR;
const LOUDNESS: Record<string, number> = { X: 1, x: 0.75 };

/** A track ready to play. */
interface Line extends SongTrack {
  play?: Instrument;
  pats: string[];
  /** The notes by step within the loop. */
  byStep: Map<number, NonNullable<SongTrack['notes']>>;
  out: GainNode;
  on: boolean;
}

type Listener = (index: number, t: number) => void;

let lines: Line[] = [];
/** Steps of the loop. */
let loopSteps = STEPS_A_BAR;
/** Released by `stop`, so that old notes fade while the next song begins. */
let bus: GainNode | null = null;
let timer = 0;
/** The step to schedule next, and its time. */
let next = { step: 0, t: 0 };
/** The step callbacks have heard of every step before this one. */
let told = 0;
/** Performance-clock start of a silent song; kept after its end for whoever still reads the time. */
let silentFrom: number | null = null;
/** A paused round: the song time, and when it was paused: by the audio clock, or by the performance clock for a silent
 *  song. */
let held: { time: number; at: number } | null = null;
let stepFns: Listener[] = [];
let barFns: Listener[] = [];

const beatDur = () => 60 / (seq.song?.bpm || 100);
const stepLength = (step: number) => seq.stepDur * (1 + (step % 2 ? -1 : 1) * (seq.song?.swing ?? 0));
const isOn = (track: SongTrack) => (track.layer ?? 0) <= seq.layer;

/** Gives every track of the song a gain of its own into the song's bus. */
function wire(song: Song): void {
  const now = audio.now();
  bus ??= audio.kit.gain(1, audio.musicBus);
  bus.gain.cancelScheduledValues(now);
  bus.gain.setValueAtTime(1, now);
  loopSteps = (song.bars || 1) * STEPS_A_BAR;
  lines = Object.values(song.tracks).map((track) => {
    const byStep: Line['byStep'] = new Map();
    for (const note of track.notes ?? []) {
      const step = note[0] % loopSteps;
      byStep.set(step, [...(byStep.get(step) ?? []), note]);
    }
    const on = isOn(track);
    return {
      ...track,
      play: INSTRUMENTS[track.inst],
      pats: typeof track.pat === 'string' ? [track.pat] : (track.pat ?? []),
      byStep,
      on,
      out: audio.kit.gain(on ? (track.vol ?? 1) : 0, bus!),
    };
  });
}

/** Lets the sounding notes fade and forgets their bus. */
function dropBus(fadeMs: number): void {
  const old = bus;
  if (!old) return;
  bus = null;
  const now = audio.now();
  old.gain.cancelScheduledValues(now);
  old.gain.setTargetAtTime(0.0001, now, Math.max(0.005, fadeMs / 3000));
  setTimeout(() => old.disconnect(), (fadeMs || 300) + 600);
}

/** Plays the notes of this step. With `from`, after a pause, only the rest of the long notes that still sound then. */
function strike(step: number, t: number, from?: number): void {
  const at = step % loopSteps;
  const bar = Math.floor(at / STEPS_A_BAR);
  const s = at % STEPS_A_BAR;
  for (const line of lines) {
    const { play, pats, chords } = line;
    const len = line.len || 1;
    if (!play) continue;
    const sound = (note: Chord, dur: number, vel: number) => {
      if (from === undefined) return play(audio.kit, t, note, dur, vel, line.out);
      const rest = t + dur - from;
      if (rest > 4 * seq.stepDur) play(audio.kit, from, note, rest, vel, line.out);
    };
    const vel = LOUDNESS[pats[bar % pats.length]?.[s] ?? ''];
    if (vel) sound(line.note ?? 'C3', seq.stepDur * len, vel);
    for (const [, note, steps, loud] of line.byStep.get(at) ?? []) sound(note, seq.stepDur * (steps || 1), loud ?? 1);
    const chord = s === 0 && chords?.[bar % chords.length];
    if (chord) sound(chord, seq.stepDur * STEPS_A_BAR * len - 0.05, 1);
  }
}

function tell(step: number, t: number): void {
  if (step < told) return;
  told = step + 1;
  for (const fn of [...stepFns]) fn(step, t);
  if (step % STEPS_A_BAR === 0) for (const fn of [...barFns]) fn(step / STEPS_A_BAR, t);
}

const isOver = () => next.step >= (seq.song?.lengthSteps || Number.POSITIVE_INFINITY);

function tick(): void {
  // A callback may stop or hold the song, or begin another one.
  while (seq.playing && !seq._silent && !held) {
    if (isOver()) {
      seq.playing = false;
      clearInterval(timer);
      return;
    }
    if (next.t >= audio.now() + LOOKAHEAD) return;
    const { step, t } = next;
    // Counted first: a failing callback must not bring the same step again and again.
    next = { step: step + 1, t: t + stepLength(step) };
    strike(step, t);
    tell(step, t);
  }
}

function run(): void {
  clearInterval(timer);
  timer = window.setInterval(tick, TICK_MS);
  tick();
}

function listen(list: Listener[], fn: Listener): () => void {
  list.push(fn);
  return () => {
    const i = list.indexOf(fn);
    if (i >= 0) list.splice(i, 1);
  };
}

export const seq: Sequencer = {
  playing: false,
  layer: 99,
  song: null,
  startAt: 0,
  stepDur: 0.15,
  inst: INSTRUMENTS,
  _silent: false,

  play(song, o = {}) {
    seq.stop(0);
    seq.song = song;
    seq.stepDur = beatDur() / 4;
    if (o.layer !== undefined) seq.layer = o.layer;
    seq.playing = true;
    if (!audio.ok || audio.muted || !audio.running()) {
      seq._silent = true;
      seq.startAt = 0;
      silentFrom = performance.now() + 100;
      return 0;
    }
    silentFrom = null;
    wire(song);
    seq.startAt = o.at || audio.now() + 0.1;
    next = { step: 0, t: seq.startAt };
    told = 0;
    run();
    return seq.startAt;
  },

  stop(fadeMs = 300) {
    clearInterval(timer);
    if (seq.playing) dropBus(fadeMs);
    seq.playing = false;
    seq._silent = false;
    held = null;
  },

  hold() {
    if (held || !seq.song) return;
    held = { time: seq.time(), at: silentFrom === null ? audio.now() : performance.now() };
    clearInterval(timer);
    dropBus(50);
  },

  release() {
    if (!held) return;
    const { at } = held;
    held = null;
    if (silentFrom !== null) {
      silentFrom += performance.now() - at;
      return;
    }
    const pause = audio.now() - at;
    seq.startAt += pause;
    if (!seq.playing || !seq.song) return;
    // Steps that were scheduled but cut off by the pause come again, now at their new time.
    while (next.step > 0 && next.t - stepLength(next.step - 1) >= at) {
      next = { step: next.step - 1, t: next.t - stepLength(next.step - 1) };
    }
    next.t += pause;
    // If the graph ran on into the pause, the sounds that callbacks had scheduled for these steps are lost: so the
    // callbacks hear of these steps again.
    if (pause > LOOKAHEAD) told = Math.min(told, next.step);
    wire(seq.song);
    for (let step = next.step - 1, t = next.t; step >= Math.max(0, next.step - SUSTAIN_STEPS); step--) {
      t -= stepLength(step);
      strike(step, t, audio.now() + 0.01);
    }
    run();
  },

  setLayer(n) {
    seq.layer = n;
    if (!bus) return;
    for (const line of lines) {
      const on = isOn(line);
      if (on === line.on) continue;
      line.on = on;
      line.out.gain.setTargetAtTime(on ? (line.vol ?? 1) : 0, audio.now(), 0.03);
    }
  },

  time() {
    if (!seq.playing && !seq.song) return 0;
    return held ? held.time : seq.timeAt(performance.now());
  },

  timeAt(perfMs) {
    const time = silentFrom === null ? audio.perfToHeard(perfMs) - seq.startAt : (perfMs - silentFrom) / 1000;
    return held ? Math.min(time, held.time) : time;
  },

  beat: () => seq.time() / beatDur(),
  beatDur,

  onStep: (fn) => listen(stepFns, fn),
  onBar: (fn) => listen(barFns, fn),

  reset() {
    seq.stop(150);
    stepFns = [];
    barFns = [];
    seq.song = null;
    lines = [];
    silentFrom = null;
    seq.startAt = 0;
    seq.layer = 99;
  },

  note(inst, note, durSec = 0.25, vel = 1) {
    const play = INSTRUMENTS[inst];
    if (!audio.ok || audio.muted || !play) return;
    play(audio.kit, audio.now() + 0.005, note, durSec, vel, audio.kit.gain(1, audio.musicBus));
  },
};
