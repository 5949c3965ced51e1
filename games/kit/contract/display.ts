// What stands round a game's scene: its world, the display over it, the child's settings and the record to race.
import type { ArenaId } from '../../../shared/bridge';
import type { Comfort, World } from '../../../shared/child-state';
import type { BgLayer } from './drawing';
import type { InputEntry } from './touch';

export interface WorldDef {
  id: World;
  name: string;
  hubTitle?: string;
  icon: string;
  fontDisplay: string;
  fontBody: string;
  /** Colours of a game's scene; buttons and cards have theirs in shared/styles/tokens.css. */
  palette: Record<string, string>;
  kits: Record<string, string>;
  /** Sound name of the looping ambience of a round. */
  ambience: string;
  sfx: { almost: string; cheer: string };
  words: Record<string, string>;
  /** Backdrops of a normal and of a gold round. */
  bg: BgLayer[];
  bgGold: BgLayer[];
}

/** The round's score, its dots and its progress, over the scene. */
export interface Display {
  value: number;
  score(n: number): void;
  /** States: 0 waiting, or one of `DOT`. */
  dots(total: number, states?: number[]): void;
  dot(i: number, state: number): void;
  /** `atEdge` puts the bar at the screen's top edge, where its usual place would cover the play. */
  progress(share: number, atEdge?: boolean): void;
}

export interface BannerOptions {
  tone?: 'good' | 'gold' | 'almost' | 'info';
  ms?: number;
  /** Font size in px. */
  size?: number;
  /** Where it stands: 0 is the stage's top edge, 1 its bottom edge. */
  y?: number;
}

export interface AlmostOptions {
  text?: string;
  ms?: number;
  y?: number;
  sfx?: string;
}

export interface Settings extends Required<Comfort> {
  sound: boolean;
  /** Rhythm calibration in whole milliseconds; belongs to the device. */
  latencyMs: number;
  /** Record-ghost switch of each game's tile, for each child of the device. */
  ghost: Record<string, boolean>;
}

/** A game's snapshot as the engine keeps it: it knows nothing of the fields. */
export type Snapshot = object;

/** The round's own score, scenes and touches, kept so that the child can race them. */
export interface GhostRecord {
  seed?: number;
  best: number;
  /** Play time without pauses. */
  ms?: number;
  /** Stage size in layout pixels when it was saved. */
  W?: number;
  H?: number;
  arena?: ArenaId | 'gold';
  gold?: boolean;
  key?: string | null;
  /** [play second, score] at every change. */
  score: [number, number][];
  /** [play second, snapshot]. */
  snaps: [number, Snapshot][];
  /** [ms since play began, 0 down / 1 move / 2 up, pointer id, x, y]. */
  input: InputEntry[];
  /** Time of saving; the storage trims the oldest first. */
  d?: number;
  clip?: ClipFrame[];
  /** What the game wants back when its record is shown. */
  data?: unknown;
}

export interface ClipFrame {
  /** Play second. */
  t: number;
  s: Snapshot;
}
