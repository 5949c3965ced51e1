// The artist on the trapeze, and her partner who catches her.
import { TRAPEZE } from '../facts/trapeze';
import type { Figure } from '../figure/figure';
import { partner, star } from '../figure/people';
import { trapezeSheets } from '../stage/trapeze';

/** A story dyes her top and the hall alike: golden belt and cuffs, and a paler top, keep her apart from it. */
const flyer: Figure = { ...star, wear: [...star.wear, 'belt'], dye: { ...star.dye!, top: 0xff80b2 } };

export const sheets = trapezeSheets(TRAPEZE, flyer, partner, 214);
