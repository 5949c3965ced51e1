// What goals give: four sets, each with a light of its own. «Молния» strikes, «Неон» glows in the dark, «Комета» flies
// with a tail, «Сияние» shimmers like a shell.
import { bust, type Face } from '../../../shared/styles/figures';
import { INK, line, n, put, times } from '../scenery/kit';
import { burst, icon, rod, shape, sparkle, star } from './signs';

/**
 * Colours and two finished pieces of markup that let one drawing function serve several sets. As a
 * type, this name hides the built-in Set within the module.
 */
interface Set {
  /**
   * In body, the thin highlight along the lit edge.
   */
  light: string;
  /**
   * In body, the shifted copy that forms the lit surface.
   */
  main: string;
  /**
   * In body, the bottom layer, left showing as shade at the lower right.
   */
  deep: string;
  /** The set's mark, 20 across round 0 0. */
  mark: string;
  /** Behind the thing. */
  aura: string;
}

/**
 * Drawn round 0 0, from -8 to 8 across and -12 to 12 down, so that put can place it by its middle.
 */
const BOLT = 'M3 -12L-8 2H-1L-3 12L8 -3H1Z';
const mark = (path: string, fill: string) => `<path d="${path}" fill="${fill}" ${line(INK, 2.4)}/>`;

/**
 * trail compares with this very object to choose the zigzag tail; a copy with equal colours would
 * get the curved one.
 */
const MOLNIYA: Set = {
  light: '#FFE98A',
  main: '#FFC21A',
  deep: '#E07F0A',
  mark: mark(BOLT, '#fff'),
  aura: `<path d="M6 12L14 18L10 22L19 29M58 40L50 45L55 49L46 55" fill="none" ${line('#FFC21A', 3.4)}/>`,
};
/**
 * ball and mic test for this object to switch to dark surfaces. In the aura the discs overlap, so
 * the glow is about 33% opaque inside radius 24 and 16% outside it.
 */
const NEON: Set = {
  light: '#B6FFE9',
  main: '#19E3B1',
  deep: '#0B8F8A',
  mark: `<circle r="8" fill="none" ${line(INK, 8)}/><circle r="8" fill="none" ${line('#EFFFFA', 3.6)}/>`,
  aura: `<circle cx="32" cy="32" r="30" fill="#19E3B1" opacity=".16"/><circle cx="32" cy="32" r="24" fill="#19E3B1" opacity=".2"/>`,
};
/**
 * In the mark the tail comes first, so the round head hides its end at 0 0.
 */
const KOMETA: Set = {
  light: '#BFD9FF',
  main: '#4C8DFF',
  deep: '#2A4FC0',
  mark: `${rod('M-10 8L0 0', '#FFD23F', 3)}<circle cx="4" cy="-4" r="6" fill="#FFD23F" ${line(INK, 2.4)}/>`,
  aura: `<path d="M3 50L15 44M3 60L20 50M14 62L24 56" ${line('#4C8DFF', 3.4)}/>`,
};
/**
 * ball adds a white star in the middle for this object alone.
 */
const SIYANIE: Set = {
  light: '#FFE3F6',
  main: '#FF8AD8',
  deep: '#B35CD8',
  mark: sparkle(0, 0, 11, '#fff'),
  aura: `${sparkle(8, 12, 6, '#FFE3F6')}${sparkle(57, 52, 5, '#FFE3F6')}`,
};

/**
 * Shared by all calls of body, because costume calls it twice within one picture and equal ids
 * would clash. Numbers follow the order in which ITEMS is built, so a new item using body
 * renumbers those after it.
 */
let clips = 0;
/** A closed form in two hard steps of light: lit above left, deeper below right. */
function body(path: string, { main, light, deep }: Set, x = -9, y = -8): string {
  // Both groups clip to this id, which keeps the shifted copies inside the form. Main moved by -9
  // -8 leaves deep uncovered at the lower right; the light stroke moved by 4.5 lands inside the
  // upper left edge. The ink outline comes last and covers the seams.
  const id = `c${clips++}`;
  return `<clipPath id="${id}"><path d="${path}"/></clipPath><path d="${path}" fill="${deep}"/><g clip-path="url(#${id})"><path transform="translate(${x} ${y})" d="${path}" fill="${main}"/></g>
  <g clip-path="url(#${id})"><path transform="translate(4.500 4.500)" d="${path}" fill="none" stroke="${light}" stroke-width="3" opacity=".9"/></g><path d="${path}" fill="none" ${line(INK, 3)}/>`;
}

/**
 * Shared by boots and sneakers, whose soles, laces and marks use fixed coordinates: the flat
 * bottom must stay near y = 46.
 */
const SHOE = 'M7 14Q15 20 25 11Q30 28 44 31Q59 33 59 46H7Q3 30 7 14Z';
/**
 * Studs at x = 13, 26, 39 and 52 come first, so the sole covers their tops.
 */
const boots = (s: Set) =>
  `${times(4, (i) => `<path d="M${13 + i * 13} 50v6" ${line(INK, 7)}/>`)}${body(SHOE, s)}<path d="M27 22L34 18M32 27L39 23" ${line('#fff', 3)}/><path d="M6 47H60" ${line(INK, 8)}/><path d="M7 47H59" ${line('#fff', 3)}/>${put(19, 34, s.mark, 0.9)}`;
const sneakers = (s: Set) =>
  `${body(SHOE, s)}${shape('M4 45H60V52Q60 56 56 56H9Q4 56 4 51Z', '#fff')}<path d="M27 22L34 18M32 27L39 23" ${line('#fff', 3)}/>${put(19, 33, s.mark, 0.9)}`;
/**
 * The two laces mirror each other about x = 32; the bow hides their crossing.
 */
const laces = (s: Set) =>
  `${rod('M9 55Q11 36 30 29T55 10', s.deep, 6)}${rod('M55 55Q53 36 34 29T9 10', s.main, 6)}<path d="M13 14Q20 22 28 26" fill="none" ${line(s.light, 2.4)}/>${shape('M32 30Q16 14 12 30Q12 42 32 32Q52 42 52 30Q48 14 32 30Z', s.main)}${put(32, 31, s.mark, 0.8)}`;
const socks = (s: Set) =>
  `${body('M23 5H46V35Q46 42 40 46L26 57Q15 62 10 53Q7 46 15 40L23 34Z', s)}<path d="M24 13H45M24 20H45" ${line('#fff', 3.6)}/>${put(33, 32, s.mark, 0.8)}`;
/**
 * The deep ellipse is the opening, showing the inside of the far wall.
 */
const band = (s: Set) =>
  `${body('M11 19Q11 9 32 9T53 19V45Q53 55 32 55T11 45Z', s)}<ellipse cx="32" cy="19" rx="19.500" ry="7.500" fill="${s.deep}" ${line(INK, 2.6)}/><path d="M12 30Q16 37 32 37T52 30" fill="none" ${line('#fff', 3)}/>${put(32, 44, s.mark, 0.72)}`;
/**
 * An ink stroke of 14 under a main stroke of 8 leaves 3 of outline on either side. The beads run
 * from 0.35 to 2.75 radians, which is the lower, nearer half since y grows downwards.
 */
const bracelet = (s: Set) =>
  `<ellipse cx="32" cy="32" rx="25" ry="20" fill="none" ${line(INK, 14)}/><ellipse cx="32" cy="32" rx="25" ry="20" fill="none" ${line(s.main, 8)}/><path d="M9 27Q14 14 30 12.500" fill="none" ${line(s.light, 3)}/>${times(5, (i) => `<circle cx="${n(32 + 25 * Math.cos(0.35 + i * 0.6))}" cy="${n(32 + 20 * Math.sin(0.35 + i * 0.6))}" r="5.500" fill="${i % 2 ? '#FFD23F' : '#fff'}" ${line(INK, 2.4)}/>`)}`;
const ball = (s: Set) => {
  // One patch at the rim, with a measured clockwise from the top. It widens from 0.3 radians
  // either side at radius 17 to 0.36 at 26, where the ink outline, drawn later, covers its edge.
  const spot = (a: number) =>
    `M${n(32 + 17 * Math.sin(a - 0.3))} ${n(32 - 17 * Math.cos(a - 0.3))}L${n(32 + 26 * Math.sin(a - 0.36))} ${n(32 - 26 * Math.cos(a - 0.36))}L${n(32 + 26 * Math.sin(a + 0.36))} ${n(32 - 26 * Math.cos(a + 0.36))}L${n(32 + 17 * Math.sin(a + 0.3))} ${n(32 - 17 * Math.cos(a + 0.3))}Z`;
  const dark = s === NEON;
  return `<circle cx="32" cy="32" r="26" fill="${dark ? '#272B4A' : '#FFF4FB'}"/><path d="M8 40A26 26 0 0 0 56 41A34 34 0 0 1 8 40Z" fill="${dark ? '#171A33' : '#E3CDF2'}"/>
  <path d="M32 21L42.500 28.500L38.500 41H25.500L21.500 28.500ZM32 21V14M42.500 28.500L49 26M38.500 41L43 47M25.500 41L21 47M21.500 28.500L15 26" fill="${s.main}" ${line(s.main, 3)}/><path d="${times(5, (i) => spot((i * 2 * Math.PI) / 5))}" fill="${s.main}"/>
  <circle cx="32" cy="32" r="26" fill="none" ${line(INK, 3)}/><path d="M13 25Q17 15 26 12" fill="none" ${line('#fff', 3)}/>${s === SIYANIE ? star(32, 32, 8, '#fff', 2) : ''}`;
};
const kit = (s: Set) =>
  `${body('M22 6Q32 15 42 6L60 16L53 32L46 28V58H18V28L11 32L4 16Z', s)}<path d="M22 6Q32 18 42 6" fill="none" ${line(INK, 5)}/><path d="M19 50H45" ${line('#fff', 4)}/>${put(32, 34, s.mark, 1.2)}`;
/**
 * The trousers start at y = 35 and the top, painted over them, ends at 40; the belt at 38 lies
 * across the overlap.
 */
const costume = (s: Set) =>
  `${body('M19 35H45L48 60H35L32 46L29 60H16Z', s)}${body('M22 6Q32 15 42 6Q56 8 60 31L50 35L46 27V40H18V27L14 35L4 31Q8 8 22 6Z', s)}<path d="M19 38H45" fill="none" ${line('#FFE08A', 3.4)}/>${put(32, 25, s.mark, 0.9)}`;
const pendant = (s: Set) =>
  `${rod('M10 4Q12 26 32 28Q52 26 54 4', '#FFE9B0', 2.6)}${shape('M32 24L48 34V50L32 61L16 50V34Z', s.main)}<path d="M20 37L32 29L37 32" fill="none" ${line(s.light, 3)}/>${put(32, 43, s.mark, 1.05)}`;
/**
 * Drawn upright, then turned 38 degrees about the middle of the box. The mark is placed outside
 * the group, so it stays level.
 */
const mic = (s: Set) =>
  `<g transform="rotate(38 32 32)">${shape('M25.500 28H38.500L35.500 62H28.500Z', s === NEON ? '#272B4A' : '#fff')}<path d="M29 38H35" ${line(s.main, 4)}/><circle cx="32" cy="17" r="14.500" fill="${s.deep}"/><path d="M18 17A14.500 14.500 0 0 1 44 9A15 15 0 0 1 24 29A14 14 0 0 1 18 17Z" fill="${s.main}"/><circle cx="32" cy="17" r="14.500" fill="none" ${line(INK, 3)}/>
  <path d="M20 24H44" ${line(INK, 3)}/><path d="M26 13h.1M33 9.500h.1M39 15h.1M31 18h.1" ${line('#fff', 4.4)}/></g>${put(48, 48, s.mark, 0.85)}`;
/**
 * The beams come first, so the lamp hides where they begin.
 */
const light = (s: Set) =>
  `<path d="M22 26L4 61H60L42 26Z" fill="${s.main}" opacity=".5"/><path d="M27 27L20 61H44L37 27Z" fill="${s.light}" opacity=".75"/>${body('M20 7H44L48 27H16Z', s)}<path d="M32 7V2" ${line(INK, 5)}/><ellipse cx="32" cy="27" rx="16" ry="5" fill="#fff" ${line(INK, 2.6)}/>`;
/** Speed behind a ball, or behind the dancer's sparkle. */
const trail = (s: Set, head: string) =>
  `${rod(s === MOLNIYA ? 'M4 54L17 45L14 39L30 31' : 'M4 58Q12 40 32 30', s.main, 6)}${rod('M6 36L20 28', s.deep, 4)}${rod('M24 60L34 47', s.deep, 4)}${head}`;
/**
 * The head of a football trail, set at the upper right to leave room for the streaks.
 */
const BALL = (s: Set) =>
  `<circle cx="43" cy="21" r="16" fill="#fff" ${line(INK, 3)}/><path d="M43 14L50 19L47.500 27H38.500L36 19ZM43 14V6M50 19L58 16M47.500 27L52 33M38.500 27L34 33M36 19L28 16" fill="${s.deep}" ${line(s.deep, 2.6)}/>`;
/**
 * Centred on 43 21 like BALL, so the same streaks fit behind either.
 */
const GLINT = (s: Set) => `${sparkle(43, 21, 19, s.light)}${sparkle(21, 15, 6, s.main)}${sparkle(51, 48, 7, s.main)}`;
const HEROES: Record<'football' | 'stage', Face> = {
  football: { hair: 'spiky', color: '#C96A2B', skin: '#F6C9A0', mouth: 'laugh' },
  stage: { hair: 'buns', color: '#9A4FE0', skin: '#EDB48C', mouth: 'laugh' },
};
/** Joy with both arms up, in the set's light. */
const joy = (s: Set, stage: boolean) =>
  `${burst(32, 32, 31, s.light)}${rod('M23 53Q11 46 8 30M41 53Q53 46 56 30', s.main, 6)}
  ${times(2, (i) => `<circle cx="${7.5 + i * 49}" cy="26" r="5" fill="#F6C9A0" ${line(INK, 2.6)}/>`)}
  ${put(7, 11, bust(HEROES[stage ? 'stage' : 'football'], s.main, stage ? 'stage' : 'football'), 0.5)}${put(53, 52, s.mark, 0.85)}`;

/**
 * The aura goes in first and so lies behind; build the drawing from the same set, or the colours
 * will not match.
 */
const thing = (s: Set, drawing: string) => icon(s.aura + drawing);
/**
 * The name goes only into the keys and must fit the set by hand: 'kometa' gives
 * football/items/f-kometa-trail and rivodezod/items/s-kometa-trail. Once spread into ITEMS, a
 * repeated key would silently replace the earlier picture.
 */
const two = (s: Set, name: string) => ({
  [`football/items/f-${name}-trail`]: thing(s, trail(s, BALL(s))),
  [`rivodezod/items/s-${name}-trail`]: thing(s, trail(s, GLINT(s))),
});
const cels = (s: Set, name: string) => ({
  [`football/items/f-${name}-cel`]: thing(s, joy(s, false)),
  [`rivodezod/items/s-${name}-cel`]: thing(s, joy(s, true)),
});

/** Path below games/assets. */
export const ITEMS: Record<string, string> = {
  'football/items/f-molniya-laces': thing(MOLNIYA, laces(MOLNIYA)),
  'rivodezod/items/s-molniya-pendant': thing(MOLNIYA, pendant(MOLNIYA)),
  ...two(MOLNIYA, 'molniya'),
  ...cels(MOLNIYA, 'molniya'),
  'football/items/f-neon-socks': thing(NEON, socks(NEON)),
  'football/items/f-neon-ball': thing(NEON, ball(NEON)),
  'football/items/f-neon-band': thing(NEON, band(NEON)),
  'rivodezod/items/s-neon-bracelet': thing(NEON, bracelet(NEON)),
  'rivodezod/items/s-neon-mic': thing(NEON, mic(NEON)),
  'rivodezod/items/s-neon-light': thing(NEON, light(NEON)),
  'football/items/f-kometa-boots': thing(KOMETA, boots(KOMETA)),
  'rivodezod/items/s-kometa-shoes': thing(KOMETA, sneakers(KOMETA)),
  ...two(KOMETA, 'kometa'),
  ...cels(KOMETA, 'kometa'),
  'football/items/f-siyanie-kit': thing(SIYANIE, kit(SIYANIE)),
  'football/items/f-siyanie-ball': thing(SIYANIE, ball(SIYANIE)),
  'rivodezod/items/s-siyanie-costume': thing(SIYANIE, costume(SIYANIE)),
  'rivodezod/items/s-siyanie-mic': thing(SIYANIE, mic(SIYANIE)),
  ...cels(SIYANIE, 'siyanie'),
};
