// What a game has of effects: shakes, particles, words that pop up, and how much of it this phone can do.
import type { Ctx2D } from './drawing';

export type Tier = 'high' | 'mid' | 'low';

export interface QualityProfile {
  name: Tier;
  /** Highest pixel ratio of the drawing surface. */
  dpr: number;
  /** Cap of live particles. */
  particles: number;
  /** Costly effects are allowed. */
  fx: boolean;
}

export interface Quality {
  profiles: Record<Tier, QualityProfile>;
  auto: boolean;
  level: Tier;
  p: QualityProfile;
  /** Steps down in the current round. */
  drops: number;
  onChange: ((p: QualityProfile) => void) | null;
  init(param?: string | null): void;
  set(level: string, silent?: boolean): void;
  dpr(): number;
  watch(): void;
  resetWatch(): void;
}

export type Ease = (t: number) => number;

export interface TweenOptions<T> {
  ease?: string | Ease;
  delay?: number;
  /** Runs on the real clock, also while the game is paused. */
  real?: boolean;
  onUpdate?: (obj: T, p: number) => void;
  onDone?: (obj: T) => void;
}

export interface Tween {
  dead: boolean;
  kill(): void;
}

type ParticleShape = 'dot' | 'spark' | 'confetti' | 'star' | 'ring' | 'heart';

export type Range = number | [number, number];

export interface BurstOptions {
  n?: number;
  color?: string;
  colors?: string[];
  speed?: Range;
  angle?: number;
  spread?: number;
  life?: Range;
  size?: Range;
  gravity?: number;
  drag?: number;
  shape?: ParticleShape | string;
  add?: boolean;
  grow?: number;
}

export interface PopupOptions {
  color?: string;
  size?: number;
  life?: number;
  rise?: number;
  font?: 'display' | 'body';
  /** Outline colour; false or null draws none. */
  stroke?: string | false | null;
  /** Takes the place of a text that still rises from the very same point. */
  alone?: boolean;
}

export interface Juice {
  shakeOn: boolean;
  reduced: boolean;
  vibroOn: boolean;
  maxShake: number;
  ease: Record<string, Ease>;
  tween<T extends object>(obj: T, to: Partial<Record<keyof T, number>>, ms?: number, o?: TweenOptions<T>): Tween;
  killTweens(obj?: object | null): void;
  squash(obj: { sx?: number; sy?: number }, amount?: number, ms?: number): Tween;
  hitstop(steps: number): void;
  slowmo(scale: number, ms?: number, returnMs?: number): void;
  attachShake(el: HTMLElement): void;
  attachFlash(el: HTMLElement): void;
  shake(amount?: number): void;
  flash(color?: string, ms?: number, strength?: number): void;
  buzz(ms?: number): void;
  burst(x: number, y: number, o?: BurstOptions): void;
  particleCount(): number;
  clearParticles(): void;
  popup(x: number, y: number, text: string | number, o?: PopupOptions): void;
  update(dt: number): void;
  frame(dt: number): void;
  draw(g: Ctx2D): void;
  reset(): void;
}
