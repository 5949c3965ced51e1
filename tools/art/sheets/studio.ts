// The artist in the look studio, and everything she can try on.
import { STUDIO } from '../facts/studio';
import { ARTIST } from '../studio/models';
import { studioSheets } from '../studio/sheets';

export const sheets = studioSheets(STUDIO, ARTIST);
