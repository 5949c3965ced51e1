// Trophies. All share one gold, one outline and light from the upper left.

import type { TrophyKind } from '../../shared/child-state';
import { rw3Esc } from '../../shared/text';
import { cupAtStake } from '../rules/careers/record';
import { onStage } from '../shell/record/state';
import { rw3 } from './bound';

const GOLD = 'var(--gold)';
const DARK = '#b8871e';
const INK = '#6b4306';
const LIGHT = '#fff3c2';

const shape = (path: string, fill = GOLD, width = 2.6, ink = INK): string =>
  `<path d="${path}" fill="${fill}" stroke="${ink}" stroke-width="${width}" stroke-linejoin="round"/>`;
const shine = (path: string, width = 3.4): string =>
  `<path d="${path}" fill="none" stroke="${LIGHT}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
/** A bent bar: a wide line in ink, a narrower one in metal on it. */
const bar = (path: string, width = 4, metal = DARK): string =>
  `<path d="${path}" fill="none" stroke="${INK}" stroke-width="${width + 4.4}" stroke-linecap="round"/><path d="${path}" fill="none" stroke="${metal}" stroke-width="${width}" stroke-linecap="round"/>`;
const foot = shape('M20 52H44L47 60H17Z', DARK);
const STAR = 'M32 3L39.6 18.6L56.7 21L44.3 33L47.3 50L32 41.9L16.7 50L19.7 33L7.3 21L24.4 18.6Z';

const medal = (disc: string, place: number): string =>
  `${shape('M14 3H28L38 27 27 34Z', '#3b6fb6', 2.6, '#1d3a66')}${shape('M50 3H36L26 27 37 34Z', '#5b8fd6', 2.6, '#1d3a66')}<circle cx="32" cy="43" r="17.5" fill="${disc}" stroke="#3d4650" stroke-width="2.6"/><circle cx="32" cy="43" r="12.5" fill="none" stroke="#fff" stroke-opacity=".55" stroke-width="2"/>${`<text x="32" y="49.5" text-anchor="middle" style="font-family:var(--font-display)" font-size="18" fill="#2b3138">${place}</text>`}<path d="M19 38Q21 31 27 29" fill="none" stroke="#fff" stroke-opacity=".8" stroke-width="2.8" stroke-linecap="round"/>`;

const microphone = (metal: string): string =>
  `${bar('M32 36V52', 4, DARK)}${foot}<path d="M20 22v3a12 12 0 0 0 24 0v-3" fill="none" stroke="${INK}" stroke-width="5" stroke-linecap="round"/><rect x="22.5" y="3" width="19" height="30" rx="9.5" fill="${metal}" stroke="${INK}" stroke-width="2.6"/><path d="M33 13H41M33 19H41M33 25H41" stroke="${INK}" stroke-width="2.4" stroke-linecap="round"/>${shine('M28 11V21')}`;

const PICTURES: Readonly<Record<string, string>> = {
  league: `${bar('M17 12H8Q7 29 21 32M47 12H56Q57 29 43 32')}${shape('M28 38H36L37.5 50H26.5Z', DARK)}${shape('M14 5H50Q51 40 32 41Q13 40 14 5Z')}${shape('M21 48H43V54H21Z', GOLD)}${shape('M16 54H48V61H16Z', DARK)}${shine('M21 12Q21 26 27 33')}`,
  cupru: `${bar('M15 20Q4 14 6 25T19 35M49 20Q60 14 58 25T45 35')}${shape('M28 42H36L38 51H26Z', DARK)}${shape('M17 15Q8 40 32 44Q56 40 47 15Z')}${shape('M13 7H51V15H13Z', DARK)}${shape('M15 50H49V61H15Z')}<path d="M24 55.5H40" stroke="${INK}" stroke-width="2.6" stroke-linecap="round"/>${shine('M21 21Q19 31 25 37')}`,
  ucl: `${bar('M21 10C2 2 -2 30 25 40M43 10C62 2 66 30 39 40', 4.4)}${shape('M28.5 42H35.5L37 53H27Z', DARK)}${shape('M20 3H44L41 34Q39 44 32 45Q25 44 23 34Z')}<path d="M21.5 12H42.5" stroke="${INK}" stroke-width="2.4"/>${shape('M21 52H43L45 61H19Z')}${shine('M27 18L28.5 33')}`,
  ball: `${shape('M29 44H35L38 53H26Z', DARK)}${foot}<circle cx="32" cy="25" r="21.5" fill="${GOLD}" stroke="${INK}" stroke-width="2.6"/><path d="M32 16L40.5 22.2L37.3 32.2H26.7L23.5 22.2ZM32 16V4M40.5 22.2L52.5 18.5M37.3 32.2L44.5 42M26.7 32.2L19.5 42M23.5 22.2L11.5 18.5" fill="${DARK}" stroke="${DARK}" stroke-width="2.6" stroke-linejoin="round"/><path d="M25 4.8L32 9L39 4.8ZM53 21L48 27L52.5 32ZM11 21L16 27L11.5 32ZM24 44.5L32 39.5L40 44.5Z" fill="${DARK}"/>${shine('M17 17Q20 11 25 9')}`,
  boot: `${shape('M18 52H46L49 60H15Z', DARK)}<path d="M12 42v8M22 43v7M42 43v7M52 43v7" stroke="${INK}" stroke-width="7" stroke-linecap="round"/><path d="M12 42v7M22 43v6M42 43v6M52 43v6" stroke="${DARK}" stroke-width="3.4" stroke-linecap="round"/>${shape('M8 13Q15 17 24 11Q29 26 43 28Q58 30 58 43H9Q5 28 8 13Z')}<path d="M9 36H57" stroke="${INK}" stroke-width="2.4"/><path d="M25 20L31 16M29 25L35 21M35 29L40 24.5" stroke="${INK}" stroke-width="2.6" stroke-linecap="round"/>${shine('M13 21Q12 26 13 30')}`,
  rise: `${shape('M14 52H50V61H14Z', DARK)}${shape('M32 3L54 27H42V52H22V27H10Z')}<path d="M22 42H42" stroke="${INK}" stroke-width="2.2" stroke-opacity=".5"/>${shine('M20 23L31 11')}`,
  flag: `${shape('M12 55H28V61H12Z', DARK)}<path d="M20 56V5" stroke="${INK}" stroke-width="6.5" stroke-linecap="round"/><path d="M20 55V6" stroke="${GOLD}" stroke-width="3" stroke-linecap="round"/><path d="M23 8Q33 3 42 8T60 8V18.7Q51 23.7 42 18.7T23 18.7Z" fill="#f4f4f4"/><path d="M23 18.7Q33 13.7 42 18.7T60 18.7V29.3Q51 34.3 42 29.3T23 29.3Z" fill="#2257b8"/><path d="M23 29.3Q33 24.3 42 29.3T60 29.3V40Q51 45 42 40T23 40Z" fill="#d52b1e"/><path d="M23 8Q33 3 42 8T60 8V40Q51 45 42 40T23 40Z" fill="none" stroke="#1d2b3d" stroke-width="2.6" stroke-linejoin="round"/>`,
  silver: medal('#c9d2d8', 2),
  bronze: medal('#d9985f', 3),
  star: `${shape('M28.5 42H35.5L37 53H27Z', DARK)}${foot}${shape(STAR)}${shine('M17 24L26.5 22.5 31 13')}`,
  disc: `<rect x="5" y="4" width="54" height="56" rx="6" fill="#2b2230" stroke="${INK}" stroke-width="2.6"/><rect x="9" y="8" width="46" height="48" rx="3" fill="none" stroke="${DARK}" stroke-width="2"/><circle cx="32" cy="28" r="17" fill="${GOLD}" stroke="${INK}" stroke-width="2"/><circle cx="32" cy="28" r="11" fill="none" stroke="${DARK}" stroke-width="2"/><circle cx="32" cy="28" r="4.5" fill="#2b2230"/>${shine('M21 22Q24 15 31 14')}<path d="M23 51H41" stroke="${GOLD}" stroke-width="3.6" stroke-linecap="round"/>`,
  mic: microphone(GOLD),
  'mic-silver': microphone('#c9d2d8'),
  'mic-bronze': microphone('#d9985f'),
  crown: `${shape('M7 17L20 28 32 8 44 28 57 17 52 49H12Z')}${shape('M11 47H53V57H11Z', DARK)}<circle cx="7" cy="15" r="4" fill="${GOLD}" stroke="${INK}" stroke-width="2.4"/><circle cx="32" cy="8" r="4.5" fill="${GOLD}" stroke="${INK}" stroke-width="2.4"/><circle cx="57" cy="15" r="4" fill="${GOLD}" stroke="${INK}" stroke-width="2.4"/>${shape('M32 29L39 37 32 45 25 37Z', '#ff5ca9', 2.4, '#8a1c55')}${shine('M15 27L17 40')}`,
  globe: `${bar('M50 9A25 25 0 0 1 15 44', 3.4)}${shape('M28 48H36L38 54H26Z', DARK)}${shape('M18 53H46L48 61H16Z', DARK)}<circle cx="32" cy="25" r="19.5" fill="${GOLD}" stroke="${INK}" stroke-width="2.6"/><path d="M32 5.5V44.5M12.5 25H51.5M16 14.5Q32 20 48 14.5M16 35.5Q32 30 48 35.5M32 5.5Q14 25 32 44.5M32 5.5Q50 25 32 44.5" fill="none" stroke="${DARK}" stroke-width="2"/>${shine('M18 19Q20 13 25 10.5')}`,
  note: `${bar('M23 45V14M50 38V8', 3.6, GOLD)}${shape('M20.5 11L52.5 4V14L20.5 21Z')}<ellipse cx="16.5" cy="47" rx="9.5" ry="7.5" transform="rotate(-18 16.5 47)" fill="${GOLD}" stroke="${INK}" stroke-width="2.6"/><ellipse cx="43.5" cy="40" rx="9.5" ry="7.5" transform="rotate(-18 43.5 40)" fill="${GOLD}" stroke="${INK}" stroke-width="2.6"/>${shine('M11 46Q12 43 15.5 42.5M38 39Q39 36 42.5 35.5', 2.8)}`,
};

/** A picture by its own name; an unknown one draws nothing. */
export function rw3Cup(kind: string, width = 52): string {
  return `<svg class="trophy" viewBox="0 0 64 64" width="${width}" height="${width}" aria-hidden="true">${PICTURES[kind] ?? ''}</svg>`;
}

/** Which picture a trophy has: football, stage. */
const ICONS: Readonly<Record<TrophyKind, readonly [football: string, stage: string]>> = {
  champ: ['league', 'star'],
  silver: ['silver', 'mic-silver'],
  bronze: ['bronze', 'mic-bronze'],
  cup: ['cupru', 'disc'],
  ucl: ['ucl', 'globe'],
  bomb: ['boot', 'note'],
  rise: ['rise', 'rise'],
  call: ['flag', 'crown'],
  ball: ['ball', 'mic'],
};

export function rw3TrophyIcon(kind: string, width = 52): string {
  const pair = (ICONS as Record<string, readonly string[]>)[kind];
  return rw3Cup(pair?.[onStage() ? 1 : 0] ?? 'league', width);
}

/** The cup that the child plays for now. */
export function cupIcon(width: number): string {
  return rw3TrophyIcon(cupAtStake(rw3()).kind, width);
}

/** Cup rounds won out of those needed. */
export function rw3CupDots(): string {
  const { cup } = rw3();
  const needed = cupAtStake(rw3()).rounds;
  const dots = Array.from({ length: needed }, (_, i) => `<i${i < cup ? ' class="on"' : ''}></i>`).join('');
  return `<span class="dots" role="img" aria-label="${rw3Esc(cup)} из ${needed}">${dots}</span>`;
}
