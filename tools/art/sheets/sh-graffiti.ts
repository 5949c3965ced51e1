// Feats, trials, conditions and arenas of «Граффити».
import { arena, featPictures, gameVectors, H, W } from '../icons/game';
import { digits, GOLD, icon, rod, round, shape, sparkle, star } from '../icons/signs';
import type { Picture } from '../press/recipe';
import { glow, INK, line, n, put, rect, shade, times } from '../scenery/kit';

/**
 * Builds SVG markup for the game's icons and two arena backdrops by joining strings. Small helpers
 * give strokes, dots and turned groups; from them come shared drawings such as the drip or the
 * can, which `vectors` and FEATS then wrap with `icon`. One drawing often serves a trial, a
 * condition and a feat at once, so a change to it shows in all of them. Later markup covers
 * earlier markup, which makes the order of joining part of each picture.
 */
const GAME = 'rivodezod/sh-graffiti';

/**
 * The order of names must match the order of colours, since they are paired by position.
 */
const [PINK, CYAN, VIOLET, GREEN, RED] = ['#FF4FA3', '#3EE6FF', '#8A6BFF', '#3DDC97', '#FF4A5E'];
const path = (d: string, color: string, width: number) => `<path d="${d}" fill="none" ${line(color, width)}/>`;
/**
 * An `ink` of 0 leaves out the stroke altogether, for dots without an outline.
 */
const dot = (x: number, y: number, r: number, fill: string, ink = 3) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${ink ? line(INK, ink) : ''}/>`;
/**
 * The body is scaled first, then turned, then moved, so it should be drawn round the origin;
 * anything drawn off it would swing round and land elsewhere.
 */
const tilted = (x: number, y: number, degrees: number, body: string, scale = 1) =>
  `<g transform="translate(${x} ${y}) rotate(${degrees}) scale(${scale})">${body}</g>`;
/** A glowing line with a white core. */
const neon = (d: string, color: string, width = 6) => rod(d, color, width) + path(d, '#fff', width / 3);
/**
 * Starts at the upper tip and alternates tips with notches at 0.46 of the radius. Ten corners make
 * the star, and the eleventh point repeats the first to close the line without a Z. Fewer points
 * give an unfinished star: 4 points are its first three edges.
 */
const starLine = (x: number, y: number, r: number, points = 11) =>
  `M${Array.from({ length: points }, (_, i) => {
    const far = i % 2 ? 0.46 * r : r;
    return `${n(x + far * Math.sin((i * Math.PI) / 5))} ${n(y - far * Math.cos((i * Math.PI) / 5))}`;
  }).join('L')}`;

/** Round the origin, 56 high. */
const can = (color: string, label = star(0, 8, 8.5, '#fff', 2)) =>
  `${shape('M-4 -28H4V-19H-4Z', '#fff', 2.6)}${shape('M-12 -10Q-11 -21 0 -21T12 -10Z', '#DDE3F5')}${shape('M-13 -10H13V24Q0 30 -13 24Z', color)}${label}`;
/**
 * A label for `can`: a dark slot from -4 to 22 with the light filling starting at 4, so the can
 * looks partly used.
 */
const level = `<rect x="-6" y="-4" width="12" height="26" rx="3" fill="#1B2A4A" ${line(INK, 2)}/>${rect(-4.5, 4, 9, 16.5, '#C9FFE2')}`;
/**
 * Cross and tick both sit at the lower right in icon coordinates, so they are joined on after a
 * drawing and must not be moved along with it.
 */
const cross = rod('M41 41L57 57M57 41L41 57', RED, 6);
const tick = rod('M38 49L46 57L59 40', GREEN, 6);
const HEART = 'M32 19C38 4 60 8 58 27Q56 42 32 57Q8 42 6 27C4 8 26 4 32 19Z';

/**
 * The can stands at the lower right, over the line it has just drawn.
 */
const oneStroke = neon(starLine(29, 31, 25), PINK, 5) + tilted(52, 46, -24, can(CYAN), 0.55);
const drip = `${shape('M8 10Q16 1 28 6Q42 0 52 8Q62 12 55 21V28Q50 37 45 28Q44 20 38 25L37 48Q42 60 31 60T26 48L25 26Q20 20 17 27V38Q12 47 7 38V22Q1 16 8 10Z', CYAN)}${path('M12 14Q17 9 24 11M29 51Q28 54 31 55', '#fff', 3)}`;
const framed = (body: string) =>
  `${shape('M5 5H59V59H5Z', GOLD)}${shape('M13 13H51V51H13Z', '#4A2390', 2.4)}${path('M9 24V9H24', '#FFF6C8', 2.4)}${body}`;
const LETTER_S = 'M40 22Q36 18 31 19Q23 20 24 26Q25 30 32 32Q41 34 40 40Q38 46 31 45Q26 45 23 42';
const colours = dot(32, 20, 15, PINK) + dot(19, 42, 15, CYAN) + dot(45, 42, 15, GOLD) + sparkle(32, 35, 10);
/**
 * Scaling works from the origin, so the offsets bring the inner line back to the middle: 32 * 0.86
 * + 4.5 = 32.02.
 */
const cleanEdge = `${shape(HEART, PINK)}${put(4.5, 4.3, path(HEART, '#fff', 3), 0.86)}${sparkle(52, 49, 11)}`;
/**
 * The heart's outline is drawn once more at the end, because the scribble has run over it.
 */
const covered = `${shape(HEART, VIOLET)}${path('M15 21L24 16L14 32L44 18L20 39L51 24L28 47L46 37', CYAN, 7)}${path(HEART, INK, 3)}`;
const signature = `${shape('M3 15H61L55 32L61 49H3L9 32Z', '#6B2FC4')}${neon('M11 35Q16 15 20 29T28 27T36 29T47 22Q54 28 46 39Q34 45 16 43', GOLD, 4.6)}${sparkle(53, 12, 10)}`;
/**
 * The neon line ends at 32 32, exactly in the middle of the sight, and the dashes carry on from
 * that point.
 */
const exact = `${dot(32, 32, 27, '#2B2470')}<path d="M32 32Q40 18 53 22" fill="none" stroke-dasharray="3 6" ${line('#fff', 3)}/>${neon('M11 42Q24 46 32 32', PINK)}<circle cx="32" cy="32" r="11" fill="none" ${line(CYAN, 3.4)}/>${path('M32 15V21M32 43V49', CYAN, 3.4)}`;
const thrifty = tilted(27, 33, -8, can(GREEN, level));
/**
 * The dots repeat the corners of starLine by hand: 12.4 is 0.46 * 27. If the radius or the notch
 * changes there, it has to change here too. Ten dots are enough, as an eleventh would cover the
 * first.
 */
const anchors = `${path(starLine(32, 34, 27), '#6A5AB0', 2.4)}${times(10, (i) => dot(n(32 + (i % 2 ? 12.4 : 27) * Math.sin((i * Math.PI) / 5)), n(34 - (i % 2 ? 12.4 : 27) * Math.cos((i * Math.PI) / 5)), 4, CYAN, 1.6))}${neon(starLine(32, 34, 27, 4), PINK, 5)}`;

/**
 * Trials sit on a coloured round, conditions go without one. For the rank the number is written
 * twice, with wide ink under narrow white, which leaves a dark edge of 2.3 round each stroke.
 */
export const vectors = gameVectors(GAME, {
  'trial-1': icon(round('#3B2A9E', oneStroke)),
  'trial-2': icon(round('#A3246E', put(3, 6, drip, 0.9) + cross)),
  'trial-3': icon(round('#2F6FE0', put(5, 0, thrifty))),
  'trial-4': icon(round('#12807A', colours)),
  'trial-5': icon(round('#1A1440', anchors)),
  'c-onestroke': icon(oneStroke),
  'c-tag': icon(signature),
  'c-acc': icon(exact),
  'c-nodrip': icon(drip + cross),
  'c-cover': icon(covered),
  'c-norefill': icon(
    `${tilted(27, 33, 14, can('#AAB4D0', path('M-6 9H6M0 3V15', '#fff', 4)))}${path('M6 16Q3 24 6 32M50 10Q56 16 55 25', '#fff', 3)}${cross}`,
  ),
  'c-paint': icon(thrifty + tick),
  'c-harmony': icon(colours),
  'c-clean': icon(cleanEdge),
  'c-rank': icon(`${star(32, 24, 23)}${digits('1500', 32, 51, 14, INK, 8)}${digits('1500', 32, 51, 14, '#fff', 3.4)}`),
});

/**
 * The keys name the feats for `featPictures`; most of the drawings are the same as those in
 * `vectors`.
 */
const FEATS = {
  'one-stroke': icon(oneStroke),
  'no-drips': icon(drip + cross),
  'mural-s': icon(framed(rod(LETTER_S, GOLD, 5)) + sparkle(54, 11, 9)),
  saver: icon(thrifty + star(49, 47, 13)),
  harmony: icon(colours),
  'clean-edge': icon(cleanEdge),
  'gold-tag': icon(signature),
};

// ── Arenas ──────────────────────────────────────────────────────────────────

const bricks = (mortar: string) =>
  times(6, (row) =>
    path(`M0 ${row * 32 + 10}H${W}${times(7, (i) => `M${i * 74 + (row % 2) * 37} ${row * 32 + 10}v32`)}`, mortar, 3),
  );
/** The hub's narrowest window shows only the middle. */
const piece = (fill: string, light: string) =>
  `${glow(205, 92, 130, light, 0.7)}<path d="${starLine(205, 96, 72)}" fill="${fill}" ${line(light, 13)}/>${path(starLine(205, 96, 72), '#fff', 5)}
  ${times(14, (i) => dot(268 - (i % 5) * 6 - i, 62 + ((i * 37) % 30) - 14, 2.4, light, 0))}${tilted(290, 116, -18, can(fill), 1.8)}`;

/**
 * The drops come last and fall in front of everything. Their places follow from i by multiplying
 * and taking the remainder, which looks scattered but gives the same markup on each run.
 */
const rain = `${shade(0, 0, W, H, [0, '#12285E'], [1, '#2458A8'])}${bricks('#0D1E4A')}${piece(PINK, CYAN)}
  ${times(40, (i) => path(`M${(i * 173) % W} ${((i * 67) % H) - 10}l4 22`, '#BEE1FFAA', 2.4))}`;
/**
 * The same wall and piece in other colours, with neon scrawls on both sides and nothing in front.
 */
const violet = `${shade(0, 0, W, H, [0, '#4A16A8'], [1, '#1E0A52'])}${bricks('#170740')}${piece('#B6FF3B', '#C58BFF')}
  ${neon('M36 60Q56 20 66 56T100 48', CYAN, 9)}${neon('M356 132Q376 92 386 128T420 120', PINK, 9)}${sparkle(384, 46, 20)}${sparkle(84, 132, 15)}`;

/**
 * Feats come first, then the two arenas; the pictures are only described here.
 */
export const pictures: Picture[] = [...featPictures(GAME, FEATS), arena(GAME, 'a2', rain), arena(GAME, 'a3', violet)];
