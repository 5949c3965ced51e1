// What a famous goal is written down as, and the key points of the pictures it is filmed against.
// Places are metres: X along the pitch towards the attacked goal at 105, Y across from the near touchline, Z up.
// Times are beats of the song, so that one goal serves every tempo.
import type { GameLine } from '../../../shared/lines';
import type { SwipeDir } from '../../kit/contract';

type XY = readonly [x: number, y: number];
export type Keyframe = readonly [beat: number, x: number, y: number];

export interface Figure {
  k: 'hero' | 'mate' | 'rival' | 'keeper';
  /** His path, from beat 0 to a few beats after the shot. */
  tr: readonly Keyframe[];
  /** Spans of special poses. A keeper's dive lasts to the goal's end: its `to` is 99. */
  pose?: readonly (readonly [from: number, to: number, kind: 'stagger' | 'turn' | 'fall' | 'dive' | 'jump'])[];
  /** Beats of a rival's sliding tackles, and the span for which he lies beaten. */
  tack?: readonly number[];
  fall?: readonly [from: number, to: number];
  /** The keeper leaves his line at this beat. */
  run?: number;
  /** Spans in which he faces the attacked goal (1) or away from it, wherever he runs. */
  face?: readonly (readonly [from: number, to: number, side: 1 | -1])[];
}

/** The ball lies at a figure's feet or on a spot, flies to a figure or a spot, or is dribbled by the scorer. */
export type Segment =
  | readonly [kind: 'at', from: number, to: number, holder: string | XY, dx?: number, dy?: number, z?: number]
  | readonly [kind: 'fly', from: number, to: number, target: string | XY, zEnd?: number, arc?: number, kicker?: string]
  | readonly [kind: 'drib', from: number, to: number];

export type Row =
  | readonly [b: number, type: 'tap', act: 'pass' | 'ctrl' | 'touch' | 'set' | 'step' | 'jump' | 'chest' | 'nutmeg']
  | readonly [b: number, type: 'swipe', act: 'turn' | 'feint' | 'keeper' | 'lob' | 'tackle' | 'shot', arrow: SwipeDir]
  | readonly [b: number, type: 'hold', act: 'run' | 'aim', beats: number];
export type Action = Row[2];

/** A team's box on the scoreboard. */
export type TeamColors = readonly [back: string, stripe: string | null, text: string];

export interface Goal {
  id: string;
  /** The scorer's surname in capitals, the year, his shirt number, and the minute with its apostrophe. */
  name: string;
  year: string;
  num: string;
  min: string;
  /** The scoreboard: short names, colours, the score before the goal, and which of the two is the scorer's team. */
  teams: readonly [string, string];
  tc: readonly [TeamColors, TeamColors];
  sc: readonly [number, number];
  side: 0 | 1;
  photo: string;
  /** The narrator's line about this goal. */
  voice: GameLine;
  kit: readonly [main: string, stripes: string | null];
  /** The rivals' kit (white when null), its chequers, and their keeper's kit. */
  rc: string | null;
  rc2?: string;
  kc: string | null;
  /** Beats: of the shot, of the cut to the view from behind, and from which the camera closes in. */
  shot: number;
  cut?: number;
  near?: number;
  /** The camera looks so many metres ahead of the ball. */
  cl?: number;
  /** The finish is filmed from behind the kicker, or stays on TV. */
  fin: 'back' | 'tv';
  /** From behind: the goal close by at an angle (else from afar), the strike, the keeper, a defender. */
  bg?: 'angle';
  fa?: 'header' | 'volley' | 'kick';
  kf?: 'dive' | 'down';
  df?: 'block' | 'slide';
  /** On TV: the shot's arc and its time in the air. */
  fl?: readonly [metres: number, seconds: number];
  /** The scorer's key is `hero`. */
  figs: Readonly<Record<string, Figure>>;
  /** Beats at which the scorer touches the ball; where his foot points, if not ahead; touches that lift the ball. */
  touch?: readonly number[];
  fd?: Readonly<Record<number, XY>>;
  hop?: readonly number[];
  ball: readonly Segment[];
  /** The notes of every take. */
  chart: readonly Row[];
  /** The second take adds the first of these, the third the first two. */
  more: readonly Row[];
  /** Added in trials and in master rounds, in place of `more`. */
  dense: readonly Row[];
  /** Added in master rounds only. */
  master: readonly Row[];
}

/** A background's full size and its key points, in pixels. */
export interface KeyPoints {
  w: number;
  h: number;
  points: Readonly<Record<string, XY | undefined>>;
}

declare global {
  var FB_LEGEND: { goals: readonly Goal[] } | undefined;
  var FB_BG: Record<string, KeyPoints | undefined> | undefined;
}
