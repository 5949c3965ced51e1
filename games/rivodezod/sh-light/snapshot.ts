// What a replay and the record's ghost keep of a moment.
import { END_B } from './piece';
import { beatOf, type Show } from './show';

export interface Snap {
  /** The choreography's beat. */
  b: number;
  /** The same beat, counted from the dance's middle: a replay stores numbers from 100 on without their fraction. */
  m?: number;
  /** The two lights' centres. */
  s: [x0: number, y0: number, x1: number, y1: number];
  /** The show level. */
  l: number;
}

/** The hero's and the partner's light, in thousandths of the screen. */
export type GhostSnap = Record<'ax' | 'ay' | 'bx' | 'by', number>;

const MIDDLE = END_B / 2;
const { round } = Math;

export function snapOf(s: Show): Snap {
  const [a, c] = s.spots;
  const b = round(beatOf(s) * 100) / 100;
  return { b, m: b - MIDDLE, s: [round(a.x), round(a.y), round(c.x), round(c.y)], l: s.level };
}

export const snapBeat = ({ b, m }: Snap): number => (m === undefined ? b : m + MIDDLE);

export const ghostOf = ({ spots: [a, c], GM: { W, H } }: Show): GhostSnap => ({
  ax: round((1000 * a.x) / W),
  ay: round((1000 * a.y) / H),
  bx: round((1000 * c.x) / W),
  by: round((1000 * c.y) / H),
});
