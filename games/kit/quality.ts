// What the phone can afford.
import type { Ctx } from './contract';

/** Costly effects are allowed: glows, haze, the fuller bursts. Takes a game's state record. */
export const fxOn = ({ ctx }: { ctx: Pick<Ctx, 'quality'> }): boolean => ctx.quality.p.fx;
