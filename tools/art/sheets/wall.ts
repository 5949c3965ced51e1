// The artist at the wall.
import { WALL } from '../facts/wall';
import { star } from '../figure/people';
import { wallSheets } from '../stage/wall';

export const sheets = wallSheets(WALL, star, 252);
