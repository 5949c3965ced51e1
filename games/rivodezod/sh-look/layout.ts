// Where things stand on the screen. Screen, desk and runway are where the backgrounds show them.
import { clamp } from '../../../shared/values';
import type { Point } from '../../kit/contract';
import { CELLS } from './rail';

const PICTURE = { w: 1080, h: 2340 };
/** How far the background reaches beyond every edge of the stage, in px. */
export const BLEED = 20;
/** The heads-up display ends here. */
export const TOP = 126;
/** The highest middle of a line of text that keeps clear of the display's progress bar. */
export const BELOW_HUD = TOP + 32;
const GAP = 8;
/** The judges' places at the desk, as shares of the picture's width. */
const SEATS = [0.343, 0.5, 0.657];

export function layout(W: number, H: number) {
  const k = Math.max((W + 2 * BLEED) / PICTURE.w, (H + 2 * BLEED) / PICTURE.h);
  /** A point of the background, given in shares of the picture. */
  const imgPt = (u: number, v: number): Point => ({
    x: W / 2 + (u - 0.5) * PICTURE.w * k,
    y: H / 2 + (v - 0.5) * PICTURE.h * k,
  });
  const s = Math.min(W / 375, H / 812);
  const cw = Math.floor((W - 56) / 4);
  const railH = 3 * cw + 2 * GAP + 16;
  const railTop = H - railH - 10;
  const home = { x: W / 2, y: railTop - 12 };
  const KH = Math.round(Math.max(150, Math.min(255 * s, home.y - 150)));

  const [from, to] = [imgPt(0.18, 0.315), imgPt(0.82, 0.545)];
  const moodY = Math.round(Math.max(TOP, from.y));
  const mood = { x: Math.round(from.x), y: moodY, w: Math.round(to.x - from.x), h: Math.round(to.y - moodY) };
  const goB = { x: Math.round(40 * s) + 2, y: home.y - 34 * s, r: Math.round(33 * s) };
  // On a short screen the pedestal rises: a finger that reaches for its thing must not end the dressing.
  const ped = { x: goB.x, y: Math.min(mood.y + 0.6 * mood.h, goB.y - 100 * s), r: Math.round(30 * s) };
  const firstWindow = mood.y + 34 * s;
  const step = Math.min(74 * s, (home.y - 40 * s - firstWindow) / 2);
  // On a short screen the first judge's reasons take the neon sign's place, and it hangs right above the plates.
  const signAt = imgPt(0.5, 0.262).y;
  return {
    W,
    H,
    /** The unit of all small sizes: 1 on a screen of 375 × 812. */
    s,
    /** The rail, a cell's side, and the cells' top left corners. */
    railH,
    railTop,
    cw,
    cells: Array.from({ length: CELLS }, (_, i) => ({
      x: 16 + (i % 4) * (cw + GAP),
      y: railTop + 8 + Math.floor(i / 4) * (cw + GAP),
    })),
    /** The hero's feet while being dressed, the hero's height, and the unit of the hero's motions. */
    home,
    KH,
    R: KH / 3.1,
    /** The mood board, the pedestal and the button that leads to the podium. */
    mood,
    ped,
    goB,
    /** Height of the dressing room's words as a share of the screen: between the progress bar and the hero's face. */
    wordY: Math.min(0.3, Math.max(home.y - KH - 14, 160) / H),
    /** The judges' windows, their seats at the desk, and the background's scale, which they have there. */
    windows: SEATS.map((_, i) => ({ x: W - Math.round(33 * s) - 4, y: firstWindow + i * step })),
    seats: SEATS.map((u) => imgPt(u, 0.441)),
    tk: k,
    /** The runway: its two ends, where the hero lands on it, its three marks, and the neon sign's height. */
    runFar: imgPt(0.5, 0.52).y,
    runNear: imgPt(0.5, 0.89).y,
    podStart: imgPt(0.5, 0.53),
    marks: [imgPt(0.44, 0.585), imgPt(0.565, 0.665), imgPt(0.5, 0.775)],
    signY: signAt >= BELOW_HUD ? signAt : imgPt(0.5, 0.34).y,
  };
}

export type Layout = ReturnType<typeof layout>;

/** The hero's size at this height of the runway: from 13 to 37 % of the screen. */
export const scAt = ({ H, KH, runFar, runNear }: Layout, y: number): number =>
  (H * (0.13 + 0.24 * clamp((y - runFar) / (runNear - runFar), 0, 1))) / KH;
