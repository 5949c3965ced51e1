// A dance as data, and where an artist stands at any beat of it.
// The stage runs from 0 (left) to 1 (right), its depth from 0 (the screen at the back) to 1 (the front edge).
import { clamp } from '../../../shared/values';

/** The hero, and the partner. Beams, colours and marks go by the same numbers. */
export type Artist = 0 | 1;
export const ARTISTS = [0, 1] as const;

/** The first point, then steps: stand until this beat, or arrive at a point on that beat. Beats strictly increase. */
export type Path = [x: number, y: number, ...steps: (number | [b: number, x: number, y: number])[]];

export interface Chart {
  id: string;
  bpm: number;
  /** One chord a bar, round and round. */
  prog: string[];
  style: string;
  /** A melody of its own: two bars that take turns. */
  hook?: [step: number, note: string, len: number][][];
  /** The paths of the hero and the partner. */
  A: Path;
  B: Path;
  /** Two accents on one beat are a double. The artist stands still round each. */
  acc: [b: number, j: Artist][];
}

/** An arrangement. Drums are 16 characters a bar; a degree is 0 root, 1 third, 2 fifth, 3 octave. */
export interface Style {
  swing?: number;
  kick?: string;
  hat?: string;
  /** The hat of the last wave. */
  hatHot?: string;
  clap?: string;
  ohat?: string;
  /** Plays only in the master mode. */
  perc?: string;
  /** `up`: softer, and without `walk` an octave higher. */
  bass?: [step: number, len: number, up?: number][];
  /** Degrees that the bass walks through in place of the root. */
  walk?: number[];
  /** Steps and degrees of the arpeggio. */
  arp?: number[];
  arpDeg?: number[];
  /** The melody of a chart that has none: two bars that take turns. */
  hookR?: [step: number, len: number, degree: number][][];
}

/** How a trial or the master mode changes a dance. */
interface Transform {
  chart?: string;
  tempo: number;
  /** Stretches the runs from the stage's middle. */
  amp: number;
  /** Size of the fake step in every run. */
  feint: number;
  mirror?: boolean;
}

export interface Data {
  styles: Record<string, Style>;
  charts: Chart[];
  trials: Transform[];
  master: Transform;
}

declare global {
  var SHL_DATA: Data | undefined;
}

/** From one beat and point to the next; `mv` is 1 for a run and 0 for a stand. */
type Segment = Record<'b0' | 'b1' | 'x0' | 'y0' | 'x1' | 'y1' | 'mv', number>;
type Track = Segment[];

export function track([x0, y0, ...steps]: Path): Track {
  const segments: Track = [];
  let b0 = 0;
  for (const step of steps) {
    const runs = typeof step !== 'number';
    const [b1, x1, y1] = runs ? step : [step, x0, y0];
    if (runs || b1 > b0) segments.push({ b0, b1, x0, y0, x1, y1, mv: Number(runs) });
    [b0, x0, y0] = [b1, x1, y1];
  }
  return segments;
}

export function segAt(segments: Track, b: number): Segment {
  for (const segment of segments) if (segment.b1 > b) return segment;
  return segments[segments.length - 1]!;
}

export interface Motion {
  tracks: Record<Artist, Track>;
  transform: Transform | null;
}

export interface Place {
  nx: number;
  ny: number;
  /** 1 running right, −1 running left, 0 standing. */
  mv: number;
}

export const newPlace = (): Place => ({ nx: 0, ny: 0, mv: 0 });

/** Writes into `out` instead of making an object: it is called thousands of times. */
export function npos({ tracks, transform }: Motion, j: Artist, b: number, out: Place): Place {
  const { b0, b1, x0, y0, x1, y1, mv } = segAt(tracks[j], b);
  const k = clamp((b - b0) / (b1 - b0), 0, 1);
  const eased = 0.5 - 0.5 * Math.cos(Math.PI * k);
  let dir = x1 >= x0 ? 1 : -1;
  let nx = x0 + (x1 - x0) * eased;
  if (transform) {
    if (mv) nx -= dir * transform.feint * Math.sin(2 * Math.PI * k);
    if (transform.amp) nx = 0.5 + (nx - 0.5) * transform.amp;
    nx = clamp(nx, 0.04, 0.96);
    if (transform.mirror) {
      nx = 1 - nx;
      dir = -dir;
    }
  }
  out.nx = nx;
  out.ny = y0 + (y1 - y0) * eased;
  out.mv = mv && k > 0 && k < 1 ? dir : 0;
  return out;
}
