// The hero's dance sheet as the games on the big stage read it.
import { clamp } from '../../../shared/values';
import type { Gfx } from '../../kit/contract';

export type Frames = readonly number[];
type Move = 'idle' | 'step' | 'spin' | 'jump' | 'finale' | 'bow';

export interface Dance extends Record<Move, Frames> {
  /** The figure's height in the sheet's pixels. */
  h: number;
}

/** The frames of a loaded sheet's animation; null when there are none. */
export function animOf(gfx: Gfx, sheet: string, anim: string): Frames | null {
  const frames = gfx.atlas(sheet)?.anims?.[anim] as number[] | undefined;
  return frames?.length ? frames : null;
}

/** Null without the sheet or its idle. A missing move is danced as the idle, a missing bow as `noBow`. */
export function danceInit(gfx: Gfx, sheet: string, noBow: 'idle' | 'finale'): Dance | null {
  const idle = animOf(gfx, sheet, 'idle');
  if (!idle) return null;
  const move = (name: string, older: string) => animOf(gfx, sheet, name) ?? animOf(gfx, sheet, older) ?? idle;
  const first = gfx.atlas(sheet)!.frames[idle[0]!]!;
  const moves = {
    idle,
    step: move('step', 'move1'),
    spin: move('spin', 'move2'),
    jump: move('jump', 'move3'),
    finale: move('finale', 'move4'),
  };
  return { ...moves, bow: animOf(gfx, sheet, 'bow') ?? moves[noBow], h: Math.max(first.ay ?? 0, first.h) || 395 };
}

/** The fraction of a number, from 0 to 1, also for a negative one. */
export const frac = (x: number): number => x - Math.floor(x);

/** The frame at this share of a move that is played once; its last frame stays. */
export const frameOnce = (frames: Frames, share: number): number =>
  frames[clamp(Math.floor(share * frames.length), 0, frames.length - 1)]!;

/** The frame of a move that goes round, after so many cycles. */
export const frameLooped = (frames: Frames, cycles: number): number => frameOnce(frames, frac(cycles));
