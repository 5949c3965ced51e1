// Feats, trials, conditions, layer medallions and arenas of «Хит».
import { arena, featPictures, gameVectors, H, specks, W } from '../icons/game';
import { burst, digits, GOLD, icon, rod, round, shape, sparkle, star, tally, turning } from '../icons/signs';
import type { Picture } from '../press/recipe';
import { beam, glow, INK, line, put, shade, times, wash } from '../scenery/kit';

/**
 * Composes the game's signs as SVG strings: feats and layer medallions as pictures, trials and
 * conditions as vectors, and two arena backdrops. Notes, gems, the microphone and other things are
 * drawn round the origin, so that `put` and `turned` can place them at any size in an icon or an
 * arena. Those pieces are joined into scenes such as `hold` or `singing`, and the tables at the
 * end add a tally, a tick or a coloured round. Whatever is joined later lies on top.
 */
const GAME = 'rivodezod/sh-hit';

const [PINK, CYAN, VIOLET, GREEN, SKIN] = ['#FF3D9E', '#3EE6FF', '#8C6CFF', '#22D6A8', '#F2BC8E'];
/**
 * With an `ink` of 0 there is no stroke at all, as for eyes and inner discs.
 */
const dot = (x: number, y: number, r: number, fill: string, ink = 2.4) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${ink ? line(INK, ink) : ''}/>`;
/**
 * The turn happens inside, round the body's own origin, and `put` then places the result. Moving
 * the rotation outside would swing the body away from x and y.
 */
const turned = (x: number, y: number, degrees: number, body: string, scale = 1) =>
  put(x, y, `<g transform="rotate(${degrees})">${body}</g>`, scale);
/**
 * A translucent white highlight; it has to follow the shape it lies on.
 */
const gleam = (path: string, width = 2.4) => `<path d="${path}" fill="none" ${line('#fff', width)} opacity=".8"/>`;

// Things are drawn round the origin.
const quaver = (color: string) =>
  `${shape('M1 12V-22Q4 -13 13 -10Q21 -5 16 5Q14 -4 6 -6V14Q6 23 -5 23Q-14 23 -14 16Q-14 9 -4 9Q-1 9 1 12Z', color)}${gleam('M-9 16Q-8 13 -4 13')}`;
/**
 * The same ellipse twice, 4 apart: the lower one is darkened with translucent ink and reads as the
 * side, the upper one as the face. The side therefore follows whatever colour is passed in.
 */
const gem = (color: string) =>
  `<ellipse cy="4" rx="17" ry="12" fill="${color}" ${line(INK, 2.6)}/><ellipse cy="4" rx="17" ry="12" fill="${INK}" opacity=".3"/><ellipse rx="17" ry="12" fill="${color}" ${line(INK, 2.6)}/>${gleam('M-11 -2Q-9 -7 -2 -7.500')}`;
/**
 * The gold collar comes last, because it hides the joint between the handle and the head.
 */
const mic = `${shape('M-5 -4L-3.500 25Q0 28 3.500 25L5 -4Z', PINK, 2.6)}${dot(0, -13, 11.5, '#E9EDFA', 2.6)}<path d="M-9 -17H9M-10 -11H10M-4 -23V-4M4 -23V-4" ${line('#9AA3C7', 1.4)}/>${shape('M-8 -5H8L6 1H-6Z', GOLD, 2.2)}`;
/**
 * Reaches 25 up and down from the origin, so placing it sets its middle.
 */
const bolt = (color: string) => shape('M6 -25L-15 4H-2L-7 25L15 -6H2Z', color);
/**
 * The fingertip is at the origin and the hand hangs below it, so the place given to `put` or
 * `turned` is the point being touched.
 */
const finger = `${shape('M-4 0Q-4 -5 0 -5T4 0V9L13 11Q17 12 16 18L14 27H-3L-11 16Q-12 11 -7 13L-4 16Z', SKIN, 2.4)}`;
const heart = shape('M0 10Q-14 1 -11 -6Q-7 -13 0 -6Q7 -13 11 -6Q14 1 0 10Z', PINK, 2.4);
/** Somebody in the hall, singing. */
const fan = (shirt: string, hair: string) =>
  `${shape('M-11 20Q-11 7 0 7T11 20Z', shirt, 2.4)}${dot(0, 0, 9.5, SKIN)}${shape('M-9.500 -1Q-10 -10.500 0 -10.500T9.500 -1Q2 -4 -2 -7Q-5 -3 -9.500 -1Z', hair, 2)}${dot(-3.6, 0, 1.4, INK, 0)}${dot(3.6, 0, 1.4, INK, 0)}<ellipse cy="4.800" rx="2.400" ry="2.700" fill="#B02548"/>`;

const tick = rod('M12 33L26 47L52 15', GREEN, 8);
/**
 * The middle singer is larger and drawn after the other two, so she overlaps them and seems to
 * stand nearer.
 */
const hall =
  put(14, 38, fan(CYAN, '#5A3040')) + put(50, 38, fan(GOLD, '#E8702A')) + put(32, 39, fan(PINK, VIOLET), 1.1);
/**
 * Two small notes tilted away from each other fill the space above the heads.
 */
const singing = hall + turned(17, 14, -14, quaver(CYAN), 0.48) + turned(45, 13, 12, quaver(GOLD), 0.5);
/**
 * The back row is drawn first and smaller; `hall`, lowered by 2, then covers its shoulders.
 */
const fullHouse = `${star(32, 11, 10)}${put(20, 24, fan(GREEN, '#F2C230'), 0.8)}${put(44, 24, fan(VIOLET, '#2A2140'), 0.8)}${put(0, 2, hall)}`;
/**
 * The tick is laid out for a whole icon, so it is shrunk here: its start at 12 33 lands at about
 * 32 46, over the foot of the note.
 */
const clean = turned(24, 29, -10, quaver(PINK), 1.05) + put(25, 26, tick, 0.62);
/** A note that was let go by. */
const almost =
  turned(25, 28, 14, quaver('#A79BB8'), 1.05) + rod('M44 11q3 -4 6 0t6 0M44 22q3 -4 6 0t6 0', '#FFC46B', 2.6);
/**
 * The burst goes underneath, the sparkle on top.
 */
const perfect = `${burst(30, 29, 27, '#FFF1A8')}${put(30, 28, gem(PINK), 0.95)}${sparkle(50, 11, 9)}`;
const arrow = shape('M-19 -6H2V-15L21 0L2 15V6H-19Z', GREEN) + gleam('M-15 -2H4');
/**
 * The arrow is drawn round its own middle, so 32 32 centres it inside the turning sign.
 */
const spin = turning(32, 32, 25, 7.5, 8, CYAN, 3.6) + put(32, 32, arrow, 0.9);
/** A long note: its band runs away up the lane. */
const held = `${turned(0, 0, 32, `${shape('M-11 0L-7 -40Q0 -46 7 -40L11 0Z', CYAN, 2.6)}<path d="M0 -16V-38" ${line('#fff', 3)} stroke-dasharray="4 6"/>`)}${gem(PINK)}`;
/**
 * The fingertip lands at 19 43, close to the middle of the gem at 21 42, so the finger presses the
 * note.
 */
const hold = put(21, 42, held) + turned(19, 43, -12, finger, 0.66);
/**
 * A long note on the left, a single one on the right, each with its own finger; the hands come
 * last so that they lie over the notes.
 */
const twoHands = `${put(16, 35, held, 0.75)}${put(49, 29, gem(GOLD), 0.7)}${turned(15, 38, 8, put(0, 0, finger, 1, true), 0.85)}${turned(48, 33, -8, finger, 0.9)}`;
/** A green tick: all of them. */
const all = `${dot(49, 49, 12.5, GREEN, 3)}<path d="M43 49L47.500 54L55 44" fill="none" ${line('#fff', 4)}/>`;
/**
 * Five bars on a common base at 59. Each is 7.5 taller than the one before, from 10 up to 40, and
 * a step of 11.4 with a width of 10.4 leaves a gap of 1. The last one ends at x = 60.
 */
const steps = times(5, (i) =>
  shape(`M${4 + i * 11.4} 59v-${10 + i * 7.5}h10.400v${10 + i * 7.5}z`, ['#fff', VIOLET, CYAN, GOLD, PINK][i], 2.4),
);
/**
 * The discs must go from large to small, or the largest would hide the others. The inner two have
 * no ink.
 */
const percent = `${dot(32, 32, 27, PINK, 3)}${dot(32, 32, 18, '#fff', 0)}${dot(32, 32, 10, PINK, 0)}${turned(36, 22, 0, quaver(GOLD), 0.72)}`;

/**
 * Each value is a finished icon, already wrapped; `featPictures` takes the table as it is.
 */
const FEATS: Record<string, string> = {
  'full-house': icon(fullHouse),
  encore: icon(turning(32, 32, 26, 1.5, 9.6, GOLD) + turned(32, 32, 20, mic, 0.8) + put(50, 50, heart)),
  clean: icon(clean + sparkle(51, 12, 9)),
  'perfect-50': icon(perfect + tally(50)),
  'clean-drop': icon(burst(29, 30, 28, PINK) + put(29, 30, bolt(GOLD), 0.92) + all),
  'two-hands': icon(twoHands),
};

/**
 * Signs on a coloured round are the trials, bare ones mostly the conditions. Where the tally holds
 * a range such as 0-5, it is shrunk to 0.82 and moved by 11, which keeps the lower right corner
 * nearly in place: 64 * 0.82 + 11 = 63.48.
 */
const TRIALS: Record<string, string> = {
  'trial-clean': icon(round('#3B2A9E', clean)),
  'trial-perfect': icon(round('#C2500F', put(2, 3, perfect))),
  'trial-hall': icon(round('#A3246E', singing)),
  'trial-spins': icon(round('#2A4FB8', spin)),
  'trial-holds': icon(round('#12807A', put(4, -2, hold))),
  'c-almost5': icon(almost + put(11, 11, tally('0-5'), 0.82)),
  'c-almost2': icon(almost + put(11, 11, tally('0-2'), 0.82)),
  'c-almost0': icon(almost + tally(0)),
  'c-perfect60': icon(perfect + tally(60)),
  'c-perfect80': icon(perfect + tally(80)),
  'c-perfect100': icon(perfect + tally(100)),
  'c-top': icon(steps + star(51, 13, 11) + digits('5', 16, 17, 16, INK, 8) + digits('5', 16, 17, 16, '#fff', 3.6)),
  'c-hall2': icon(singing + tally(2)),
  'c-full': icon(fullHouse),
  'c-spin6': icon(spin + tally(6)),
  'c-spinall': icon(spin + all),
  'c-spinperf': icon(spin + star(48, 48, 15) + sparkle(11, 53, 8)),
  'c-hold6': icon(hold + tally(6)),
  'c-holdall': icon(hold + all),
  'c-twohands': icon(twoHands),
  rec2: icon(percent),
};

// ── The music's layers ──────────────────────────────────────────────────────

const drum = `${rod('M-17 -19L-3 -7M17 -19L3 -7', '#F2BC8E', 2.4)}${shape('M-17 -3V12Q0 23 17 12V-3Z', PINK, 2.6)}<path d="M-16 1L-9 15L0 4L9 15L16 1" fill="none" ${line(GOLD, 2.2)}/><ellipse cy="-3" rx="17" ry="7" fill="#fff" ${line(INK, 2.6)}/>`;
/**
 * The two cones are centred on x = 0, and the small one has no ink, as an outline would swallow
 * most of its 3.6 radius.
 */
const speaker = `<rect x="-15" y="-20" width="30" height="40" rx="6" fill="#2A1A5E" ${line(INK, 2.6)}/>${dot(0, 6, 10.5, CYAN)}${dot(0, 6, 4, '#fff', 2)}${dot(0, -12, 3.6, PINK, 0)}`;
/**
 * The black keys are simply strokes 6 wide, lying over the thin lines between the white keys and
 * ending at 2, above the front edge.
 */
const keyboard = `<rect x="-20" y="-14" width="40" height="28" rx="4" fill="#fff" ${line(INK, 2.6)}/><path d="M-10 -13V14M0 -13V14M10 -13V14" ${line(INK, 1.8)}/><path d="M-10 -12V2M0 -12V2M10 -12V2" stroke="${INK}" stroke-width="6"/>`;

/**
 * The key becomes part of the file name. Signs are drawn round the origin, because the medallion
 * moves them to its middle.
 */
const LAYERS: Record<string, [color: string, sign: string]> = {
  beat: ['#EDE6FA', drum],
  bass: [VIOLET, speaker],
  synth: [CYAN, turned(0, 0, -8, keyboard)],
  choir: [GOLD, turned(0, 0, 25, mic, 0.9)],
  drop: [PINK, put(0, 0, bolt('#FFF1A8'), 0.92)],
};

/**
 * The coloured disc is 3.5 smaller in radius than the white one, and the ink takes 1.5 of that, so
 * a white band of 2 stays visible.
 */
const medallions = Object.entries(LAYERS).map(
  ([name, [color, sign]]): Picture => ({
    file: `${GAME}/layer-${name}.webp`,
    w: 96,
    h: 96,
    svg: icon(`${dot(32, 32, 30, '#fff', 3)}${dot(32, 32, 26.5, color, 0)}${put(32, 32, sign)}`),
  }),
);

// ── Arenas ──────────────────────────────────────────────────────────────────

/** The highway with three notes on their way. */
const highway = (floor: string) =>
  `<path d="M195 62H255L365 190H85Z" fill="${floor}" ${line(INK, 4)}/><path d="M215 62L178 190M235 62L272 190" ${line('#fff', 2)} opacity=".45"/>${rod('M195 62L85 190', PINK, 4)}${rod('M255 62L365 190', CYAN, 4)}
  ${put(254, 88, gem(CYAN), 0.9)}${put(178, 114, gem(PINK), 1.25)}${put(225, 146, gem(GOLD), 1.8)}`;

/**
 * Its middle is at 225 32, the same point from which the beams in `neon` start; move them
 * together.
 */
const mirrorBall = `${rod('M225 -4V12', '#CFE4FF', 2)}${dot(225, 32, 23, '#BFF3FF', 4)}<path d="M203 25H247M203 39H247M225 9V55M215 11Q207 32 215 53M235 11Q243 32 235 53" fill="none" ${line('#5A78D8', 2)}/>${sparkle(243, 19, 11)}`;
/**
 * Six beams leave the ball at angles from -100 to 100 in steps of 40, even to both sides, violet
 * and cyan in turn. The ball is drawn last and covers the place where they meet.
 */
const neon = `${shade(0, 0, W, H, [0, '#101A66'], [1, '#2A1690'])}${times(6, (i) => wash(beam(225, 32, 300, 60, -100 + i * 40, i % 2 ? CYAN : VIOLET, 0.9), 'screen'))}${specks(26, 3)}${glow(225, 70, 150, CYAN, 0.6)}
  ${turned(96, 76, -14, quaver(CYAN), 1.7)}${turned(358, 74, 12, quaver(PINK), 1.7)}${highway('#150B3E')}${mirrorBall}`;

/**
 * Drawn round the origin like the other things, so one outline serves three clouds.
 */
const cloud = shape(
  'M-44 16Q-62 14 -58 -2Q-54 -14 -38 -11Q-34 -32 -10 -29Q6 -40 22 -24Q42 -26 44 -8Q62 -6 60 8Q58 17 44 16Z',
  '#B9C8EE',
  4,
);
/**
 * The origin is at the top of the visible shaft, under the canopy, so a tilt swings the handle
 * about that point.
 */
const umbrella = (color: string) =>
  `${rod('M0 0V34Q0 42 -8 40', '#fff', 2.6)}${shape('M-36 4Q-34 -26 0 -26T36 4Q27 -4 18 4Q9 -4 0 4Q-9 -4 -18 4Q-27 -4 -36 4Z', color, 4)}${gleam('M-24 -8Q-18 -18 -7 -20', 3)}`;
/**
 * The drops come before the highway and stay behind it, so the notes remain readable. The middle
 * cloud follows the bolt and hides its upper end. Multiplying i and taking the remainder spreads
 * the drops in the same way on each run.
 */
const rain = `${shade(0, 0, W, H, [0, '#27366E'], [1, '#5474B4'])}${glow(225, 70, 150, '#CFE0FF', 0.55)}${times(46, (i) => `<path d="M${(i * 173) % W} ${(i * 67) % H}l-5 18" ${line('#CDE1FF', 2.4)} opacity=".6"/>`)}
  ${put(74, 22, cloud)}${put(378, 26, cloud, 1, true)}${highway('#1A2048')}${put(252, 52, bolt(GOLD), 0.9)}${put(225, 24, cloud, 0.9)}${turned(84, 122, -12, umbrella(PINK))}${turned(368, 122, 12, umbrella(GOLD))}`;

/**
 * Raster pictures: feats, medallions and arenas. The trials are not among them, as they leave
 * through `vectors`.
 */
export const pictures: Picture[] = [
  ...featPictures(GAME, FEATS),
  ...medallions,
  arena(GAME, 'a2', neon),
  arena(GAME, 'a3', rain),
];

/**
 * Trials and conditions share one table, so their keys must not collide.
 */
export const vectors = gameVectors(GAME, TRIALS);
