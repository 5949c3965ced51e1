// The artist on the trapeze, and her partner who catches her.
import { STAGE } from '../facts/stage';
import { partner, star } from '../figure/people';
import { trapezeSheets } from '../stage/trapeze';

export const sheets = trapezeSheets(STAGE, star, partner, 214);
