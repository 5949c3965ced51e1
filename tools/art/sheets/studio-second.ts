// The second hero in the look studio: the same things, cut to his size.
import { STUDIO_SECOND } from '../facts/studio';
import { SECOND } from '../studio/models';
import { studioSheets } from '../studio/sheets';

export const sheets = studioSheets(STUDIO_SECOND, SECOND);
