// The band: what is played on each sixteenth of the song. The sequencer is only its clock.
import type { Chord, Sequencer } from '../../../kit/contract';
import { voicingAt } from '../chart/bars';
import type { Chart } from '../chart/build';
import { type Drum, type Section, STEPS, type Track, type Triad, up } from '../track';
import { bassIns } from './basses';
import { guitar, keys, marimbaChord, piano, pluck, pump, stab } from './chords';
import { boom, clap, crash, kick, revCym, riser, shaker } from './drums';
import { crowd, leadIns, vox } from './leads';
import { type Channel, type Mixer, nowOf, vo } from './mixer';

export interface Band {
  m: Mixer;
  track: Track;
  chart: Chart;
  /** The engine's instruments. */
  inst: Sequencer['inst'];
}

/** One sixteenth of the song. */
interface Step extends Band {
  /** Its start on the audio clock. */
  t: number;
  bar: number;
  /** Its number within the bar, and the bar's section. */
  s: number;
  S: Section;
  /** The bar's chord as pitch names and as frequencies. */
  cn: Triad<string>;
  chord: Triad<number>;
  /** The hook's note that begins here: Hz and sixteenths. */
  tune?: [number, number];
}

/** A step that comes more than so many seconds late stays silent: it would be heard off the beat. */
const LATE = 0.03;
const LEVELS: Record<string, number> = { X: 1, x: 0.72, r: 2 };
const STABS = [2, 6, 10, 14];
/** Short chords are struck so much harder than held ones, or their layer would come in unheard beside the voice. */
const STRUCK = 2.4;
const ARPEGGIO = [0, 1, 2, 1];

/** Plays a sound that lasts so long, if its channel is open and a voice is to be had. */
function play({ m, t }: Step, channel: Channel, dur: number, sound: (d: AudioNode) => void): void {
  const d = m.T[channel].on && vo(m, channel, t, dur);
  if (d) sound(d);
}

/** The sound of one of the engine's instruments. */
const engine =
  ({ m, inst, t }: Step, name: string, note: Chord, dur: number, v: number, later = 0) =>
  (d: AudioNode) =>
    inst[name]?.(m.kit, t + later, note, dur, v, d);

/** How hard the drum is struck on this step; 2 is a roll. */
function at({ track, chart, bar, s, S }: Step, drum: Drum): number {
  const patterns = track.pat[drum];
  return LEVELS[(patterns?.[`b${chart.MAP[bar - 1]}`] ?? patterns?.[S])?.[s] ?? ''] ?? 0;
}

function hatHit(step: Step, level: number, d: AudioNode): void {
  const { m, track, t } = step;
  if (track.ins.hats === 'shaker') shaker(m, t, Math.min(1, level), d);
  else {
    engine(step, 'hat', 0, 0, Math.min(1, level))(d);
    if (level > 1) engine(step, 'hat', 0, 0, 0.6, m.STEP / 2)(d);
  }
}

function drums(step: Step): void {
  const { m, t, s, S } = step;
  const hit = (drum: Drum, dur: number, sound: (d: AudioNode, v: number) => void) => {
    if (at(step, drum)) play(step, drum, dur, (d) => sound(d, Math.min(1, at(step, drum))));
  };
  hit('kick', 0.35, (d, v) => kick(m, t, v, d));
  hit('clap', 0.25, (d, v) => clap(m, t, v, d));
  hit('hat', 0.1, (d) => hatHit(step, at(step, 'hat'), d));
  // The roll of the build-up grows louder.
  hit('snare', 0.25, (d, v) => engine(step, 'snare', 0, 0, S === 'B' ? v * (0.4 + (0.6 * s) / 11) : v)(d));
  hit('ohat', 0.32, (d, v) => engine(step, 'ohat', 0, 0, v)(d));
}

function bassLine(step: Step): void {
  const { m, track, chart, t, bar, s, S } = step;
  for (const [from, length, octave] of track.bass[S] ?? []) {
    if (from !== s) continue;
    const f = m.kit.hz(track.root[chart.CHS[bar]!]!) * (octave ? 2 : 1);
    const dur = length * m.STEP;
    play(step, 'bass', dur + 0.08, (d) => bassIns(m, track.ins.bass, t, f, dur, d));
  }
}

function strum(step: Step): void {
  const { m, t, s, S, chord } = step;
  const strong = s % 8 === 0;
  if ('VIB'.includes(S)) {
    if (s % 2 === 0) play(step, 'chords', 0.18, (d) => guitar(m, t, chord, 1.6 * m.STEP, strong ? 1 : 0.8, d, true));
  } else if (strong || (S === 'D' && s === 14)) {
    const dur = (strong ? 8 : 2) * m.STEP;
    play(step, 'chords', dur + 0.2, (d) => guitar(m, t, chord, dur, 1, d, false));
  }
}

function chordsIns(step: Step): void {
  const { m, track, t, s, S, cn, chord } = step;
  const kind = track.ins.chords;
  const bar = STEPS * m.STEP;
  const v = S === 'I' ? 0.7 : 1;
  const cut = track.cut[S];
  if (S === 'E') {
    const pad = engine(step, 'pad', [...cn, up(cn[0], 1)], bar, 1);
    const ring = (d: AudioNode) => guitar(m, t, chord, 14 * m.STEP, 1, d, false);
    if (s === 0) play(step, 'chords', bar + 0.5, kind === 'guitar' ? ring : pad);
  } else if (kind === 'guitar') strum(step);
  else if (kind === 'keys') {
    if (s === 0) play(step, 'chords', bar + 0.4, (d) => keys(m, t, chord, bar, v, d));
  } else if (kind === 'pump' || S === 'B') {
    // The last beat before the drop stays empty.
    const beats = S === 'B' ? 3 : 4;
    if (s === 0) play(step, 'chords', beats * 4 * m.STEP + 0.5, (d) => pump(m, t, chord, beats, v, d, cut));
  } else if ((track.stab?.[S] ?? STABS).includes(s)) {
    const hard = STRUCK * v;
    if (kind === 'stab') play(step, 'chords', 0.25, (d) => stab(m, t, chord, hard, d, cut));
    if (kind === 'marimba') play(step, 'chords', 0.4, (d) => marimbaChord(m, t, chord, hard, d));
    if (kind === 'piano') play(step, 'chords', 0.5, (d) => piano(m, t, chord, hard, d));
  }
}

function arpIns(step: Step): void {
  const { m, track, t, s, S, cn, chord } = step;
  if (!track.ins.arp || !'VPF'.includes(S)) return;
  if (track.ins.arp === 'bell') {
    if (s % 4 === 0) play(step, 'pluck', 0.5, engine(step, 'bell', up(cn[ARPEGGIO[s / 4]!]!, 2), 0.5, 0.45));
  } else if (s % 2 === 0)
    play(step, 'pluck', 0.27, (d) => pluck(m, t, 2 * chord[ARPEGGIO[(s / 2) % 4]!]!, 0.8, d, 0.22));
}

/** Choir, chops, the hook, bells and the gold round's plucks. */
function upperLayers(step: Step): void {
  const { m, track, t, s, S, cn, chord, tune } = step;
  const { STEP } = m;
  const peak = S === 'D' || S === 'F';
  if (track.ins.choir && s === 0 && S !== 'B' && S !== 'I') {
    play(step, 'choir', STEPS * STEP + 0.3, engine(step, 'choir', cn, STEPS * STEP - 0.05, peak ? 0.6 : 0.85));
  }
  if (track.ins.chop && peak && (s === 2 || s === 10)) {
    play(step, 'chop', 1.6 * STEP + 0.15, (d) => vox(m, t, 2 * chord[2], 1.6 * STEP, 0.8, s === 2 ? 'a' : 'o', d));
  }
  if (tune) play(step, 'lead', tune[1] * STEP + 0.16, (d) => leadIns(track.ins.lead)(m, t, tune[0], tune[1] * STEP, d));
  if ('VP'.includes(S) && s % 8 === 0) {
    play(step, 'bell', 8 * STEP, engine(step, 'bell', up(cn[s ? 1 : 2], 2), 8 * STEP, 0.7));
  }
  if (peak && s % 2 === 0) play(step, 'bis', 0.42, engine(step, 'bell', up(cn[(s / 2) % 3]!, 2), 0.4, 0.5));
  if (!'IBE'.includes(S)) play(step, 'laser', 0.15, (d) => pluck(m, t, 2 * chord[s % 3]!, 0.5, d, 0.1));
}

/** The hall sings the hook, or hums the chord where there is none, and claps on the backbeat. */
function hall(step: Step): void {
  const { m, t, s, S, chord, tune } = step;
  const sing = (f: number, dur: number, v: number) => play(step, 'hall', dur + 0.35, (d) => crowd(m, t, f, dur, v, d));
  if (tune) sing(tune[0] / 2, tune[1] * m.STEP + 0.05, 1);
  else if ('VP'.includes(S) && s % 8 === 0) sing(chord[0], 6 * m.STEP, 0.8);
  if (s % 8 === 4) play(step, 'hall', 0.25, (d) => clap(m, t, 1, d));
}

function formEffects(step: Step): void {
  const { m, t, bar, s, S } = step;
  const { DROPB, FINB, BUILDB, ENDB } = step.chart;
  const { STEP } = m;
  if (s === 0 && bar === BUILDB) play(step, 'fx', STEPS * STEP, (d) => riser(m, t, STEPS * STEP, 1, d));
  if (s === 0 && [DROPB, FINB, ENDB].includes(bar)) {
    play(step, 'fx', 1.8, (d) => {
      crash(m, t, 1, d);
      boom(m, t, bar === FINB ? 0.6 : 1, d);
    });
  }
  if (s === 0 && S === 'D' && bar > DROPB && (bar - DROPB) % 4 === 0) play(step, 'fx', 1.8, (d) => crash(m, t, 0.7, d));
  if (s === 12 && bar === BUILDB) play(step, 'fx', 4 * STEP, (d) => revCym(m, t, 4 * STEP - 0.02, 1, d));
  if (s === 8 && bar === FINB - 1) play(step, 'fx', 8 * STEP, (d) => riser(m, t, 8 * STEP, 0.6, d));
}

/**
 * Schedules the song's step of this number for the time `t`. When voices are scarce, the first of equally important
 * parts gets one.
 */
export function sched(band: Band, index: number, t: number): void {
  const { m, track, chart } = band;
  const bar = Math.floor(index / STEPS) + 1;
  if (bar > chart.NBP || t < nowOf(m) - LATE) return;
  const cn = voicingAt(track, chart, bar);
  const step: Step = {
    ...band,
    t,
    bar,
    s: index % STEPS,
    S: chart.SEC[bar]!,
    cn,
    chord: cn.map(m.kit.hz) as Triad<number>,
    tune: chart.MEL.get(index),
  };
  for (const part of [drums, bassLine, chordsIns, arpIns, upperLayers, hall, formEffects]) part(step);
}
