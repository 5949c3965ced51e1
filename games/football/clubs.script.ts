// The clubs that a child meets in the games: the very names of the career, so that nobody plays against their own club.
import { abroad, RW3_COUNTRY, RW3_LOGO, RW3_PALETTE } from '../../shared/clubs';
import { RW3_ACAD, RW3_COLORS, RW3_LEAGUES, RW3_RPL, RW3_YARD } from '../../shared/names';

const europe = Object.fromEntries(Object.entries(RW3_LEAGUES).map(([country, { clubs }]) => [country, clubs]));
/** The great clubs: those of the career's upper steps, and their closest rivals. */
const legend = [...Object.keys(RW3_COUNTRY), abroad('esp', 3), abroad('ita', 1), abroad('ita', 2), abroad('ger', 2)];

globalThis.FB_DUEL_CLUBS = {
  tiers: { yard: RW3_YARD, academy: RW3_ACAD, league: RW3_RPL, europe, legend },
  country: RW3_COUNTRY,
  col: Object.fromEntries([...RW3_RPL, ...Object.values(europe).flat()].map((name) => [name, RW3_COLORS[name]!])),
  logo: RW3_LOGO,
  pal: RW3_PALETTE,
};
