// The light show's machines: lamps that turn, the ring on the floor, the fountain of sparks.
import { rng } from '../../../shared/rng';
import { INK } from '../engine/ink';
import { type Box, trimmedFrame, vectorFrame } from '../engine/vector';
import { DANCE_THINGS, LAMP_ANGLES } from '../facts/dance';
import type { Recipe } from '../press/recipe';
import { glow, line, n, put, times } from '../scenery/kit';
import { STAR } from '../scenery/stage';

// ── Lamps: the origin is the pivot of the head ──────────────────────────────

const [LIT, STEEL, SHADED] = ['#b4acdc', '#7068a8', '#463e78'];
const inked = (path: string, fill: string) => `<path d="${path}" fill="${fill}" ${line(INK, 4)}/>`;
/**
 * All parts of one path get their ink before any steel, so crossings within it stay open, with no
 * dark line across the joint. The rim is 3.5 on each side.
 */
const pipe = (path: string, width: number) =>
  `<path d="${path}" fill="none" ${line(INK, width + 7)}/><path d="${path}" fill="none" ${line(STEEL, width)}/>`;

/**
 * The zigzag repeats every 64 pixels and its frame is 64 wide. Everything runs on past both edges,
 * so copies laid side by side join without a seam.
 */
const TRUSS = `${pipe('M-32 36L0 0L32 36L64 0L96 36', 4)}${pipe('M-9 0H80M-9 36H80', 8)}<path d="M-9 -2H80M-9 34H80" ${line(LIT, 2.5)}/>`;
const BASE = `${inked('M-10 -108H10V-80H-10Z', SHADED)}${inked('M-17 -104H17V-94H-17Z', LIT)}
  ${inked('M-8 -62H8V-44H-8Z', SHADED)}${pipe('M-35 2V-30Q-35 -46 -19 -46H19Q35 -46 35 -30V2M-35 0H35', 8)}
  ${inked('M-28 -84H28Q36 -84 36 -76V-60H-36V-76Q-36 -84 -28 -84Z', STEEL)}<path d="M-28 -77H6" ${line(LIT, 4)}/><path d="M24 -71h.1" ${line('#5cf0b0', 7)}/>`;

/** Pointing down; its lens lies 30 pixels from the pivot. */
const DRUM = 'M-22 -14Q-22 -30 0 -30T22 -14L27 26H-27Z';
const STRIPE = 'M-22.500 0H22.500L24 13H-24Z';
const lens = (more: string) => `<ellipse cy="28" rx="23" ry="9" ${more}/>`;
const HEAD = `<path d="${DRUM}" fill="${STEEL}"/><path d="M9 -29Q22 -26 22 -14L27 26H12Z" fill="${SHADED}"/><path d="M-15 -8Q-16 -21 -6 -23" fill="none" ${line(LIT, 4)}/>
  <path d="${STRIPE}" fill="#fff"/><path d="${DRUM}" fill="none" ${line(INK, 4)}/><ellipse cy="27" rx="28" ry="12" fill="${LIT}" ${line(INK, 4)}/>${lens('fill="#fff"')}`;
/**
 * The mask for `HEAD`: white marks what is dyed. The small ellipse has no fill, which in SVG means
 * black, so the core of the lens stays white. Stripe and lens must lie exactly as in `HEAD`.
 */
const HEAD_DYED = `<path d="${STRIPE}" fill="#fff"/>${lens('fill="#fff"')}<ellipse cy="28" rx="11" ry="4"/>`;
/**
 * The head is drawn pointing down, which counts as 90 degrees: 0 turns it to the right and 180 to
 * the left.
 */
const aimed = (degrees: number, body: string) => `<g transform="rotate(${degrees - 90})">${body}</g>`;
/** The game keeps every lamp in a picture of this size. */
const LAMP: Box = [96, 156, 48, 112];

// ── The accent ring: white, the game dyes it ────────────────────────────────

const FLAT = 0.42;
const circle = (r: number, width: number, more = '') =>
  `<ellipse rx="${r}" ry="${n(r * FLAT)}" fill="none" ${line('#fff', width)} ${more}/>`;
const around = (count: number, r: number, draw: (i: number) => string) =>
  times(count, (i) => {
    const a = ((i + 0.5) / count) * 2 * Math.PI;
    // Only the place is flattened; what `draw` returns stays upright. Of ten, the first stands at
    // 18 degrees: with `r` 148 that is x 140.8, y 19.2.
    return put(r * Math.cos(a), r * FLAT * Math.sin(a), draw(i));
  });
const RING = `${circle(90, 15, 'opacity=".2"')}${circle(90, 7)}${circle(70, 4, 'stroke-dasharray="2 13" opacity=".85"')}<g transform="scale(1 ${FLAT})" opacity=".6">${put(0, 0, STAR('#fff'), 0.3)}</g>`;
const RING_ON = `${glow(0, 0, 122, '#fff', 0.8, 122 * FLAT)}${circle(90, 28, 'opacity=".18"')}${circle(90, 18, 'opacity=".3"')}${circle(90, 10)}${circle(68, 4)}<g transform="scale(1 ${FLAT})">${put(0, 0, STAR('#fff'), 0.38)}</g>`;
const RING_HIT = `${RING_ON}${circle(118, 4, 'opacity=".6"')}${around(10, 148, (i) => put(0, -14 - (i % 2) * 10, STAR('#fff'), i % 2 ? 0.09 : 0.14))}${put(0, -84, STAR('#fff'), 0.13)}`;
/**
 * More room above the middle than below, 120 against 80, for the stars that rise in `RING_HIT`.
 * All three rings share it, so their middle stays in place.
 */
const RING_ROOM: Box = [360, 200, 180, 120];
const ALL = '<rect x="-999" y="-999" width="1998" height="1998" fill="#fff"/>';

// ── The fountain: the origin is the mouth of its pot ────────────────────────

/** How high the column stands in each frame after the empty first. */
const HEIGHTS = [50, 110, 180, 245, 305, 350, 374, 340, 312, 344, 300];
const POT = `<path d="M-17 2H17L22 33H-22Z" fill="#6a4a2a"/><path d="M-19 2H19M-23 33H23" ${line('#c99a4a', 6)}/>`;
const SPARK = ['#fff8dc', '#ffd45e', '#ffb02e', '#ffe9a0', '#ff8a3d'];

/**
 * `frame` counts from 1 and sets the seed, the width and the number of twinkles, so each drawing
 * has sparks of its own.
 */
function fountain(height: number, frame: number): string {
  const r = rng(frame + 1);
  // The fan opens from 22 in frame 1 to 70 in frame 7 and then keeps its width.
  const fan = 14 + 56 * Math.min(1, frame / 7);
  /** Every spark flies on an arc that opens towards the top; `t` runs from the pot to there. */
  const at = (aim: number, high: number, t: number) => [aim * fan * t ** 1.5, -high * (1.5 * t - 0.5 * t ** 3)];
  const sparks = times(24 + Math.round(height * 0.42), (i) => {
    // The rise is full at `t` 1; a little beyond it a spark just begins to sink.
    const [aim, t] = [r.range(-1, 1), r.range(0.15, 1.04)];
    // Sparks at the rim reach at most 0.7 of the height in the middle, which rounds the top.
    const high = (height - 8) * (1 - 0.3 * aim * aim) * r.range(0.75, 1);
    // The tail begins a little earlier on the same arc. The smallest possible `t` there is 0.15 -
    // 0.12 = 0.03; below zero the power 1.5 in `at` would give NaN.
    const [from, to] = [at(aim, high, t - r.range(0.04, 0.12)), at(aim, high, t)];
    return `<path d="M${from.map(n)}L${to.map(n)}" ${line(SPARK[i % 5], n(r.range(2, 4.6)))} opacity="${n(r.range(0.55, 1))}"/>`;
  });
  const twinkles = times(frame + 1, () => {
    const [x, y] = at(r.range(-0.85, 0.85), (height - 14) * r.range(0.6, 1), r.range(0.6, 1));
    return put(x, y, '<path d="M0 -12Q1 -1 12 0Q1 1 0 12Q-1 1 -12 0Q-1 -1 0 -12Z" fill="#fff"/>', n(r.range(0.7, 1.2)));
  });
  const flame = (wide: number, share: number, fill: string) =>
    `<path d="M0 2Q${-wide} ${n(-height * share * 0.3)} 0 ${n(-height * share)}Q${wide} ${n(-height * share * 0.3)} 0 2Z" fill="${fill}"/>`;
  // The sparks lie between the wide, half-clear flame and the narrow bright one, so their roots
  // vanish in the light.
  return `${POT}${glow(0, -height * 0.48, fan, '#ff9a2e', 0.7, height * 0.52)}${glow(0, -4, 36, '#ffd45e', 0.9)}${flame(28, 0.72, '#ffc23db0')}${sparks}${flame(14, 0.5, '#fffbe8')}${twinkles}`;
}

export const sheets: Recipe[] = [
  {
    key: 'shl-rig',
    facts: DANCE_THINGS['shl-rig'],
    // The order is the frame number: 0 the truss, 1 the base, then one head for each angle.
    draw: () =>
      Promise.all([
        vectorFrame([64, 54, 0, 9], TRUSS),
        trimmedFrame(LAMP, BASE),
        ...LAMP_ANGLES.map((angle) => trimmedFrame(LAMP, aimed(angle, HEAD), aimed(angle, HEAD_DYED))),
      ]),
    fields(_points, _at, frame) {
      // The place in `anims.head` serves as the index into `LAMP_ANGLES`, so both lists must keep
      // the same order. Truss and base are not found there and get no angle.
      const head = DANCE_THINGS['shl-rig'].anims.head.indexOf(frame);
      return head < 0 ? {} : { ang: LAMP_ANGLES[head] };
    },
  },
  {
    key: 'shl-ring',
    facts: DANCE_THINGS['shl-ring'],
    draw: () => Promise.all([RING, RING_ON, RING_HIT].map((ring) => trimmedFrame(RING_ROOM, ring, ALL))),
  },
  {
    key: 'shl-pyro',
    facts: DANCE_THINGS['shl-pyro'],
    // The empty first frame needs no room, so it is only 3 by 3; eleven heights follow.
    draw: () =>
      Promise.all([
        vectorFrame([3, 3, 1.5, 1.5], ''),
        ...HEIGHTS.map((height, i) => trimmedFrame([200, 440, 100, 400.5], fountain(height, i + 1))),
      ]),
  },
];
