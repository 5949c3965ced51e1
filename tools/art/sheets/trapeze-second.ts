// The second hero on the trapeze, with a catcher of his own kind.
import { STAGE_SECOND } from '../facts/stage';
import { mascot, mascotPartner } from '../figure/people';
import { trapezeSheets } from '../stage/trapeze';

export const sheets = trapezeSheets(STAGE_SECOND, mascot, mascotPartner, 250);
