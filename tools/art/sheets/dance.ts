// The artist dances, sings, runs and bows.
import { DANCE } from '../facts/dance';
import { star } from '../figure/people';
import { danceSheets } from '../stage/dance';

export const sheets = danceSheets(DANCE, { fig: { ...star, cape: [0.21, 1.9] }, scale: 272 });
