// The stencils that the game carries itself: it can be played with them when the library has not loaded.
import {
  arc,
  BOLT,
  even,
  type Figure,
  figure,
  type Outline,
  P,
  PAINTS,
  type Paint,
  polar,
  S,
  star,
  turned,
} from './outline';

export const BASE: Record<string, Outline> = {
  star: star(5, 1, 0.43),
  bolt: BOLT,
  gem: even(P('0,-86 52,-86 94,-32 0,94')),
};

const SIX = [-90, -30, 30, 90, 150, 210];
const arm = (a: number) => [polar(0.34, a - 30), polar(0.62, a - 8), polar(0.98, a), polar(0.62, a + 8)];

export const SYMBOLS: Record<string, Figure> = {
  flake: figure(
    SIX.flatMap(arm).map(([x, y]) => [x, y + 0.1]),
    SIX.map((a) => polar(0.2, a, 0, 0.1)),
    { closed: true },
  ),
  moon: figure(
    [...arc(0, 0, 0.9, 50, 310, 13), ...arc(0.25, 0, 0.765, 295.4, 64.6, 9).slice(1, -1)],
    star(5, 0.19, 0.08, -90, -0.05, 0.62),
    { closed: true },
  ),
  city: figure(
    P('-95,60 -95,-12 -58,-12 -58,-52 -20,-52 -20,-95 20,-95 20,-20 56,-20 56,-62 95,-62 95,60'),
    P('0,-95 0,-125 28,-115 0,-106'),
  ),
  tree: figure(even(P('0,-100 38,-48 18,-48 62,5 34,5 86,58 12,58 12,85')), S('-42,22 -12,36 20,18 46,30')),
  sun: figure(star(12, 0.9, 0.66, -90, 0.15), S('-32,25 0,46 32,25')),
  house: figure(
    P('0,-100 34,-70 34,-92 56,-92 56,-50 90,-20 62,-20 62,85 -62,85 -62,-20 -90,-20'),
    P('12,-2 44,-2 44,30 12,30'),
    { closed: true },
  ),
  tent: figure(even(S('0,-100! 42,-55 95,-10! 85,85!')), S('-32,85 -26,32 0,10 26,32 32,85')),
  whale: figure(
    S('40,-52 82,-32 97,8 78,44 25,56 -30,44 -64,14 -76,-20! -100,-56! -68,-46! -38,-64! -54,-20! -34,-10 -4,-38'),
    S('14,-78 22,-94 35,-84 40,-55! 45,-86 58,-97 66,-80'),
  ),
  rocket: figure(
    even(S('0,-100! 27,-68 40,-22 37,22! 68,56! 66,90! 28,62! 17,84!')),
    Array.from({ length: 12 }, (_, i) => polar(0.22, -90 + 30 * i, 0, -0.34, 0)),
    { closed: true },
  ),
  // A large ball on a thin handle, leaning as in a hand: even a child's shaky line leaves it a microphone. The detail
  // is the band.
  mic: figure(
    turned(even(S('0,-104 39,-88 55,-50 42,-14 18,0! 9,94!')), 35),
    turned(P('-46,-66 46,-66 46,-34 -46,-34'), 35),
  ),
};

/** The symbol of each story theme, when the library names none. */
export const TSYM: Record<string, string> = {
  winter: 'flake',
  sea: 'whale',
  night: 'moon',
  space: 'rocket',
  city: 'city',
  forest: 'tree',
  summer: 'sun',
  home: 'house',
  circus: 'tent',
};

const { pink, cyan, gold, green, violet, orange } = PAINTS;
export const PALETTE: Paint[] = [pink, cyan, gold, green, violet, orange];
