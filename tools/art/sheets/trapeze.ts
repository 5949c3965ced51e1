// The artist on the trapeze, and her partner who catches her.
import { TRAPEZE } from '../facts/trapeze';
import { partner, star } from '../figure/people';
import { trapezeSheets } from '../stage/trapeze';

export const sheets = trapezeSheets(TRAPEZE, star, partner, 214);
