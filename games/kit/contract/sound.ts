// What a game has of sound: effects, songs and rhythm charts.
// Times are seconds on the audio clock; "perfMs" is the performance clock that stamps touches.

/** A name like "C5", "F#3" or "Bb1", or a MIDI number. */
export type Note = string | number;
export type Chord = Note | Note[];

// ───────── Synthesis and effects ─────────

/** What recipes and instruments are built with; every node stops itself at its end. */
export interface Kit {
  osc(type: OscillatorType, f: number, t: number, dur: number, out?: AudioNode | AudioParam): OscillatorNode;
  noise(t: number, dur: number, out?: AudioNode): AudioBufferSourceNode;
  gain(v?: number, out?: AudioNode | AudioParam): GainNode;
  filter(type: BiquadFilterType, f: number, q?: number, out?: AudioNode): BiquadFilterNode;
  /** Attack to the peak, then decay to silence. */
  env(g: GainNode | AudioParam, t: number, attack: number, peak: number, decay: number): void;
  sweep(param: AudioParam, t: number, from: number, to: number, dur: number): void;
  bell(f: number, t: number, peak: number, dur: number, out: AudioNode, ratio?: number): void;
  brass(f: number, t: number, dur: number, peak: number, out: AudioNode): void;
  hz(note: Note): number;
}

export interface PlayOptions {
  vol?: number;
  /** −1 left to 1 right. */
  pan?: number;
  /** Semitones. */
  pitch?: number;
  /** Start on the audio clock; at once when absent or 0. */
  at?: number;
  bus?: 'music' | 'sfx';
  /** The pitch as a factor; written by `play` for the recipe. */
  p?: number;
  long?: boolean;
  dur?: number;
  n?: number;
  /** What a game's own recipe reads, or writes for the caller. */
  [own: string]: unknown;
}

/** Schedules one sound that starts at `t` into `out`. */
export type Recipe = (kit: Kit, t: number, o: PlayOptions, out: AudioNode) => void;

export interface LoopHandle {
  stop(ms?: number): void;
  setVolume(v: number): void;
}

export interface AudioEngine {
  /** The graph exists. */
  ok: boolean;
  muted: boolean;
  vol: { sfx: number; music: number };
  buffers: Record<string, AudioBuffer>;
  recipes: Record<string, Recipe>;
  kit: Kit;
  ctx: AudioContext | null;
  master?: GainNode;
  sfxBus?: GainNode;
  musicBus?: GainNode;
  init(): boolean;
  resume(): void;
  /** The round pauses: its music and ambience fall silent, effects ring out, then the graph sleeps. A press may wake
   * it for the sounds of the interface; the round stays silent until `release`. */
  hold(): void;
  release(): void;
  now(): number;
  running(): boolean;
  mute(m: boolean): void;
  /** "music", or anything else for the effects. */
  setVolume(bus: string, v: number): void;
  /** Lowers the music by this share for so many milliseconds. */
  duck(amount?: number, ms?: number): void;
  perfToHeard(perfMs: number): number;
  heardNow(): number;
  play(name: string, o?: PlayOptions): void;
  define(name: string, recipe: Recipe): void;
  has(name: string): boolean;
  /** "hall", or anything else for the crowd. */
  loop(name: string, vol?: number): LoopHandle;
  load(name: string, url: string): Promise<AudioBuffer | null>;
  loadB64(name: string, b64: string): Promise<AudioBuffer | null>;
  decode(name: string, bytes: ArrayBuffer): Promise<AudioBuffer>;
}

// ───────── Songs ─────────

/** One voice of a song; patterns, notes and chords may be combined. */
export interface SongTrack {
  inst: string;
  /** 16 characters a bar: "X" loud, "x" softer, anything else a rest; a list goes bar by bar. */
  pat?: string | string[];
  /** Note of the pattern's hits, "C3" when absent. */
  note?: Chord;
  /** Steps of a pattern's hit, bars of a chord. */
  len?: number;
  /** Step in the loop, note, length in steps, loudness. */
  notes?: [step: number, note: Chord, len?: number, vel?: number][];
  /** One chord a bar. */
  chords?: Chord[];
  /** Sounds while the sequencer's layer is at least this. */
  layer?: number;
  vol?: number;
}

export interface Song {
  /** Quarter notes a minute, 100 when absent. */
  bpm?: number;
  /** Share by which even steps are lengthened and odd ones shortened. */
  swing?: number;
  /** Length of the loop, 16 steps a bar. */
  bars?: number;
  /** The song ends after so many steps; without it, it loops until stopped. */
  lengthSteps?: number;
  tracks: Record<string, SongTrack>;
}

export type Instrument = (kit: Kit, t: number, note: Chord, dur: number, vel: number, out: AudioNode) => void;

export interface Sequencer {
  playing: boolean;
  layer: number;
  song: Song | null;
  /** Audio-clock time of step 0, moved on by every pause; 0 in a silent song. */
  startAt: number;
  /** Seconds a step. */
  stepDur: number;
  inst: Record<string, Instrument>;
  /** The song runs on the performance clock, without sound and without step callbacks. */
  _silent: boolean;
  play(song: Song, o?: { at?: number; layer?: number }): number;
  stop(fadeMs?: number): void;
  /** The round pauses: nothing sounds, nothing is scheduled, `time` stands still until `release`. */
  hold(): void;
  release(): void;
  setLayer(n: number): void;
  /** Position in the song of what is heard now, in seconds. */
  time(): number;
  timeAt(perfMs: number): number;
  beat(): number;
  beatDur(): number;
  /** Called up to 0.12 s before the step is heard, and never in a silent song: schedule sounds here, no game logic. */
  onStep(fn: (step: number, t: number) => void): () => void;
  onBar(fn: (bar: number, t: number) => void): () => void;
  reset(): void;
  /** One note outside the song. */
  note(inst: string, note: Chord, durSec?: number, vel?: number): void;
}

// ───────── Rhythm ─────────

export type Grade = 'perfect' | 'great' | 'good';
export type NoteKind = 'tap' | 'hold' | 'swipe';
export type SwipeDir = 'left' | 'right' | 'up' | 'down';

export interface ChartNote {
  /** Beat; a sixteenth is 0.25. */
  b: number;
  lane?: number;
  type?: NoteKind;
  /** Beats of a hold. */
  len?: number;
  dir?: SwipeDir;
  /** The game's own fields. */
  [own: string]: unknown;
}

export interface Chart {
  bpm?: number;
  /** Seconds from the song's start to beat 0. */
  offset?: number;
  notes: ChartNote[];
}

export interface JudgeNote {
  /** Index in the chart. */
  i: number;
  /** Song seconds. */
  t: number;
  end: number | null;
  lane: number;
  type: NoteKind;
  dir: SwipeDir | null;
  /** 0 open, 1 hit, 2 almost, 3 forgiven. */
  state: 0 | 1 | 2 | 3;
  grade: Grade | 'almost' | 'forgiven' | null;
  /** Seconds after the note's time. */
  delta: number;
  holding: boolean;
  /** Null until a hold ends, then whether it was held to its end. */
  holdOk: boolean | null;
  /** A pause took the finger off this hold: it counts as held to its end. */
  cut?: boolean;
  data: ChartNote;
  /** Written by `view`: seconds until the note and until its end. */
  dt: number;
  dtEnd: number | null;
  botMiss?: boolean;
  botDelta?: number;
  botDone?: boolean;
}

interface JudgeStats {
  perfect: number;
  great: number;
  good: number;
  miss: number;
  forgiven: number;
  combo: number;
  maxCombo: number;
  hits: number;
  /** Settled notes: hit, almost or forgiven. */
  judged: number;
  total: number;
}

export interface JudgeOptions {
  chart: Chart;
  /** Half-widths in seconds. */
  windows?: Record<Grade, number>;
  clock?: () => number;
  timeAt?: (perfMs: number) => number;
  widen?: number;
  onJudge?: (note: JudgeNote, grade: Grade, delta: number) => void;
  onMiss?: (note: JudgeNote) => void;
  onHoldEnd?: (note: JudgeNote, ok: boolean) => void;
  /** A note lost to a stall of the page; a game that credits it does so here. */
  onForgive?: (note: JudgeNote) => void;
  forgive?: boolean;
  stallMs?: number;
}

export interface AutoplayOptions {
  skill?: number;
  rng?: () => number;
  /** Where to touch for a note; without it the judge is played directly. */
  pos?: (note: JudgeNote) => [x: number, y: number];
}

export interface Judge {
  notes: JudgeNote[];
  stats: JudgeStats;
  chart: Chart;
  widen: number;
  stalls: number;
  window(grade: Grade): number;
  now(): number;
  press(lane?: number | null, perfMs?: number): JudgeNote | null;
  release(lane?: number | null, perfMs?: number): void;
  swipe(lane: number | null, dir?: SwipeDir | null, perfMs?: number): JudgeNote | null;
  /** Once per fixed step. */
  update(): void;
  view(ahead: number, behind?: number): JudgeNote[];
  done(): boolean;
  progress(): number;
  maxScore(pts?: number): number;
  autoplay(o?: AutoplayOptions): void;
}

export interface Rhythm {
  WINDOWS: Record<Grade, number>;
  POINTS: Record<Grade, number>;
  create(o: JudgeOptions): Judge;
}
