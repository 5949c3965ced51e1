// What comes down the hit's highway, and the rings it is caught in. Everything is 160 pixels across and lies aslant.
// Every lane has a sign besides its colour, for children who mix colours up.
import { INK } from '../engine/ink';
import { type Box, vectorFrame } from '../engine/vector';
import { DANCE_THINGS } from '../facts/dance';
import type { Recipe } from '../press/recipe';
import { line, put } from '../scenery/kit';
import { NOTE, STAR } from '../scenery/stage';

interface Tones {
  light: string;
  own: string;
  deep: string;
  /**
   * Takes its colour from the caller, because one sign is drawn in several: `deep` as a shadow and
   * white on top, or `own` in a resting ring.
   */
  sign(color: string): string;
}
const heart = (color: string) =>
  `<path d="M0 36Q-50 2 -37 -23Q-21 -44 0 -19Q21 -44 37 -23Q50 2 0 36Z" fill="${color}" ${line(color, 4)}/>`;
/**
 * The order of the lanes fixes the order of the frames in the sheet.
 */
const LANES: Tones[] = [
  { light: '#ff9ccd', own: '#ff2d95', deep: '#b01268', sign: heart },
  { light: '#fff0b0', own: '#ffc02e', deep: '#c67a12', sign: (color) => put(0, 1, STAR(color), 0.31) },
  { light: '#c2f8ff', own: '#22d0f0', deep: '#1480b4', sign: (color) => put(2, -3, NOTE(color), 0.38) },
];
/**
 * The empty sign leaves a missed note blank, whichever lane it came from.
 */
const MISSED: Tones = { light: '#a9a4b8', own: '#7e7890', deep: '#555066', sign: () => '' };

/**
 * Sized for the held note, the widest to use it: the points at its sides reach 77 + 10 and half a
 * line, 88.75 of the 89 there are.
 */
const GEM: Box = [178, 141, 89, 70.5];
const RING: Box = [170, 153, 85, 76.5];
/**
 * The origin is not the middle: the arrow reaches 60 to the left and 88 to the right, ink
 * included.
 */
const ARROW: Box = [150, 171, 61.5, 85.5];

const oval = (y: number, rx: number, ry: number, more: string) => `<ellipse cy="${y}" rx="${rx}" ry="${ry}" ${more}/>`;
const flattened = (y: number, body: string) => `<g transform="translate(0 ${y}) scale(1 .82)">${body}</g>`;

/** A fat sweet with a cut rim, `size` 1 being the whole note. */
function sweet({ light, own, deep, sign }: Tones, size = 1): string {
  // Two half ovals joined by sides 16 high. The shape is filled first as the sweet's wall and
  // traced last, so the ink covers the edges of all that lies between.
  const body = 'M-78 -8A78 57 0 0 1 78 -8V8A78 57 0 0 1 -78 8Z';
  return put(
    0,
    0,
    `<path d="${body}" fill="${deep}"/><path d="M-52 34v16M-18 47v16M18 47v16M52 34v16" ${line(own, 4)} opacity=".6"/>
    ${oval(-8, 78, 57, `fill="${light}"`)}${oval(-6, 67, 47, `fill="${own}"`)}
    <path d="M-66 -2A67 47 0 0 0 62 -24A72 50 0 0 1 -66 -2Z" fill="${deep}" opacity=".25"/>
    ${flattened(-2, sign(deep))}${flattened(-7, sign('#fff'))}
    <path d="M-68 -20Q-58 -46 -30 -55" fill="none" ${line('#fff', 7)}/><path d="M-16 -58h.1" ${line('#fff', 7)}/>
    <path d="${body}" fill="none" ${line(INK, 6)}/>`,
    size,
  );
}

/**
 * The sweet at 0.8 is 62.4 wide to each side, so the golden rim at 78 stays visible around it.
 */
const hold = (tones: Tones) =>
  `${oval(0, 78, 60, `fill="#7a4410" ${line(INK, 19)}`)}${oval(0, 78, 60, `fill="none" ${line('#e89a1c', 11)}`)}${oval(-2, 77, 59, `fill="none" ${line('#ffe98a', 6)}`)}
  ${sweet(tones, 0.8)}${[-1, 1].map((side) => `<path d="M${side * 77} -13l10 13 -10 13 -10 -13Z" fill="#fff" ${line(INK, 3.5)}/>`).join('')}`;

function receptor({ light, own, deep, sign }: Tones, pressed: boolean): string {
  const ring = (y: number, color: string, width: number, more = '') =>
    oval(y, 72, 60, `fill="none" ${line(color, width)} ${more}`);
  // At rest, both ink rings come before the coloured ones, so the pair gets one common outline;
  // `own` lies 6 above `deep` and shows its thickness. Pressed, everything sits at y 2 with no
  // wall below, so the ring looks pushed in.
  return pressed
    ? `${ring(2, own, 25, 'opacity=".45"')}${oval(2, 70, 58, `fill="${own}"`)}${oval(2, 54, 44, `fill="${light}"`)}${flattened(2, sign('#fff'))}${ring(2, light, 15)}${ring(2, '#fff', 8)}`
    : `${oval(0, 70, 58, 'fill="#12061c" opacity=".6"')}<g opacity=".4">${flattened(2, sign(own))}</g>
      ${ring(4, INK, 20)}${ring(-2, INK, 20)}${ring(4, deep, 12)}${ring(-2, own, 12)}<path d="M-69 -20Q-58 -50 -24 -59" fill="none" ${line(light, 5)}/>`;
}

function arrow({ light, own, deep }: Omit<Tones, 'sign'>): string {
  // Drawn four times. Both ink copies come first, the second 11 lower, so that no dark line parts
  // the face from its wall.
  const path = 'M-50 -32H0V-70L78 -4L0 62V24H-50L-34 -4Z';
  return `<g ${line(INK, 20)}><path d="${path}"/><path d="${path}" transform="translate(0 11)"/></g>
    <path d="${path}" transform="translate(0 11)" fill="${deep}" ${line(deep, 9)}/><path d="${path}" fill="${own}" ${line(light, 9)}/>
    <path d="M18 -28L46 -4L18 20M-14 -18L2 -4L-14 10" fill="none" ${line('#fff', 10)} opacity=".95"/>`;
}
/** A colour of no lane: an arrow is never taken for a tap. */
const SWIPE = { light: '#e6ffd0', own: '#46d95a', deep: '#178a44' };
const CRACK = `<path d="M8 -52L-12 -22L12 -4L-8 18L2 40" fill="none" ${line(INK, 5)} opacity=".7"/>`;

export const sheets: Recipe[] = [
  {
    key: 'shh-notes',
    facts: DANCE_THINGS['shh-notes'],
    // The order is the frame number: notes 0 to 2, the missed one 3, held notes 4 to 6, rings 7 to
    // 12 with rest before pressed in each lane, then the arrow and its missed form, 13 and 14.
    draw: () =>
      Promise.all([
        ...LANES.map((lane) => vectorFrame(GEM, sweet(lane))),
        vectorFrame(GEM, sweet(MISSED) + CRACK),
        ...LANES.map((lane) => vectorFrame(GEM, hold(lane))),
        ...LANES.flatMap((lane) => [false, true].map((pressed) => vectorFrame(RING, receptor(lane, pressed)))),
        ...[SWIPE, MISSED].map((tones) => vectorFrame(ARROW, arrow(tones))),
      ]),
  },
];
