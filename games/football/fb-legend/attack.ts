// A goal made ready for filming: everybody's track and the ball's path. All of it answers for any beat, in any order.
import { clamp } from '../../../shared/values';
import type { Point } from '../../kit/contract';
import type { Goal, Segment } from './goal';
import { at, mkTrack, type Stand, type Track, vel } from './track';

export interface Spot extends Point {
  z: number;
}
export const newSpot = (): Spot => ({ x: 0, y: 0, z: 0 });

interface Span {
  b0: number;
  b1: number;
}
/** The ball is with the figure `who`, at `offset` from him; or lies dead at `offset`. */
interface Held extends Span {
  kind: 'at';
  who: string | null;
  track: Track | null;
  offset: Spot;
}
/** Played by the figure `by`. */
interface Flight extends Span {
  kind: 'fly';
  p0: Spot;
  p1: Spot;
  arc: number;
  by: string;
  toHero: boolean;
}
interface Dribble extends Span {
  kind: 'drib';
  touches: (Point & { b: number; hop: boolean })[];
}
type Leg = Held | Flight | Dribble;

export interface Attack {
  goal: Goal;
  tracks: Record<string, Track>;
  legs: Leg[];
  /** The pass to the scorer. */
  RECV: Flight | undefined;
  /** Beats of the shot, of the cut to the view from behind, and from which the camera closes in. */
  SHOT: number;
  CUT: number;
  NEAR: number;
  /** Where the shot starts. */
  from: Spot;
  /** Beats of the scorer's feints, and the spans of his sprints. */
  FEINT: number[];
  LEAN: Span[];
}

/** Metres from a figure to the ball that he touches. A pass to a figure ends `SHORT` metres before him. */
const FOOT = 0.6;
const SHORT = 0.45;
const FEINTS = ['turn', 'feint', 'keeper', 'lob'];

const stand: Stand = { x: 0, y: 0, d: 0 };

function footAt(goal: Goal, hero: Track, b: number): Point {
  const motion = vel(hero, b, { x: 0, y: 0 });
  const speed = Math.hypot(motion.x, motion.y) || 1;
  const [dx, dy] = goal.fd?.[b] ?? [motion.x / speed, motion.y / speed];
  const { x, y } = at(hero, b, stand);
  return { x: x + FOOT * dx, y: y + FOOT * dy };
}

function prepare(goal: Goal, tracks: Attack['tracks'], segment: Segment, before: Leg | undefined): Leg {
  const span = { b0: segment[1], b1: segment[2] };
  const touch = goal.touch ?? [];
  if (segment[0] === 'drib') {
    const within = touch.filter((b) => b >= span.b0 && b <= span.b1);
    const touches = within.map((b) => ({ ...footAt(goal, tracks.hero!, b), b, hop: !!goal.hop?.includes(b) }));
    return { kind: 'drib', ...span, touches };
  }
  if (segment[0] === 'at') {
    const [, , , who, dx = FOOT, dy = 0, z = 0] = segment;
    return typeof who === 'string'
      ? { kind: 'at', ...span, who, track: tracks[who]!, offset: { x: dx, y: dy, z } }
      : { kind: 'at', ...span, who: null, track: null, offset: { x: who[0], y: who[1], z } };
  }
  const [, , , target, z = 0, arc = 0, kicker] = segment;
  const p0 = segPos(before!, before!.b1, newSpot());
  const end = (): Point => {
    if (typeof target !== 'string') return { x: target[0], y: target[1] };
    if (target === 'hero' && touch.includes(span.b1)) return footAt(goal, tracks.hero!, span.b1);
    const { x, y } = at(tracks[target]!, span.b1, stand);
    const back = SHORT / (Math.hypot(p0.x - x, p0.y - y) || 1);
    return { x: x + (p0.x - x) * back, y: y + (p0.y - y) * back };
  };
  const by = kicker ?? (before?.kind === 'at' ? (before.who ?? '') : 'hero');
  return { kind: 'fly', ...span, p0, p1: { ...end(), z }, arc, by, toHero: target === 'hero' };
}

export function attackOf(goal: Goal): Attack {
  const tracks = Object.fromEntries(Object.entries(goal.figs).map(([id, { tr }]) => [id, mkTrack(tr)]));
  const legs: Leg[] = [];
  for (const segment of goal.ball) legs.push(prepare(goal, tracks, segment, legs[legs.length - 1]));
  const { shot: SHOT, cut: CUT = SHOT - 1.4, near: NEAR = SHOT - 4, chart } = goal;
  return {
    goal,
    tracks,
    legs,
    RECV: legs.find((leg): leg is Flight => leg.kind === 'fly' && leg.toHero),
    SHOT,
    CUT,
    NEAR,
    from: segPos(legs[legs.length - 1]!, SHOT, newSpot()),
    FEINT: chart.filter((row) => FEINTS.includes(row[2])).map((row) => row[0]),
    LEAN: chart.flatMap((row) => (row[2] === 'run' ? [{ b0: row[0], b1: row[0] + row[3] + 0.2 }] : [])),
  };
}

/** The share k of the way from one spot to another, `arc` metres above the straight line in the middle. */
export function along(from: Spot, to: Spot, arc: number, k: number, out: Spot): Spot {
  out.x = from.x + (to.x - from.x) * k;
  out.y = from.y + (to.y - from.y) * k;
  out.z = from.z + (to.z - from.z) * k + 4 * arc * k * (1 - k);
  return out;
}

export function segPos(leg: Leg, beat: number, out: Spot): Spot {
  if (leg.kind === 'fly') return along(leg.p0, leg.p1, leg.arc, clamp((beat - leg.b0) / (leg.b1 - leg.b0), 0, 1), out);
  if (leg.kind === 'at') {
    const holder = leg.track && at(leg.track, Math.min(beat, leg.b1), stand);
    out.x = (holder?.x ?? 0) + leg.offset.x;
    out.y = (holder?.y ?? 0) + leg.offset.y;
    out.z = leg.offset.z;
    return out;
  }
  const { touches } = leg;
  let j = 0;
  while (j < touches.length - 2 && touches[j + 1]!.b <= beat) j++;
  const from = touches[j]!;
  const to = touches[j + 1] ?? from;
  const q = to === from ? 0 : clamp((beat - from.b) / (to.b - from.b), 0, 1);
  // A quick push that slows on arrival.
  const eased = 1 - (1 - q) ** 2;
  out.x = from.x + (to.x - from.x) * eased;
  out.y = from.y + (to.y - from.y) * eased;
  out.z = from.hop ? 0.12 * Math.sin(q * Math.PI) : 0;
  return out;
}

export function segAt({ legs }: Attack, beat: number): Leg {
  for (const leg of legs) if (leg.b1 > beat) return leg;
  return legs[legs.length - 1]!;
}

export const ballAt = (attack: Attack, beat: number, out: Spot): Spot => segPos(segAt(attack, beat), beat, out);

/** The figure who has the ball at his feet. */
export function holder(attack: Attack, beat: number): string | null {
  const leg = segAt(attack, beat);
  if (leg.kind === 'drib') return 'hero';
  return leg.kind === 'at' && beat < leg.b1 ? leg.who : null;
}

/** How far a figure is through the kick of a pass, 0 to 1; −1 when he plays none now. */
export function kickK({ legs }: Attack, id: string, beat: number): number {
  for (const leg of legs) {
    const k = (beat - leg.b0 + 0.3) / 0.75;
    if (leg.kind === 'fly' && leg.by === id && k > 0 && k < 1) return k;
  }
  return -1;
}
