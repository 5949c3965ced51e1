// Where things are on the screen, and the highway's perspective. A note's place on the highway is `q`, the share of
// its way that is still to go: 1 at the stage, 0 on the hit line.
import { clamp } from '../../../shared/values';

/** Strength of the perspective, and the scale of the highway's far end. */
const K = 2.1;
const P1 = 1 / (1 + K);

/** The performer's mouth, in units above the feet. */
const MOUTH = 1.6;

/** The display needs so many pixels at the top, whatever the screen's height. */
const HUD = 148;

export function layout(W: number, H: number) {
  // On a short screen the stage moves down a little, or the wave's dots would cover the performer's face in a jump.
  const low = clamp(HUD - 0.2 * H, 0, 0.032 * H);
  const perfY = 0.4 * H + low;
  const bgH = (W * 2340) / 1080;
  const shift = 0.652 * bgH - perfY;
  const farY = 0.703 * bgH - shift;
  const hitY = Math.round(0.815 * H);
  return {
    W,
    H,
    /** The backdrop's height, and how far it is moved up so that its light spot lies under the performer. */
    bgH,
    shift,
    /** The stage's front edge, where the highway begins; the hit line; the vanishing point. */
    farY,
    hitY,
    yv: (farY - P1 * hitY) / (1 - P1),
    /** On the hit line: the highway's middle and half-width, the lanes' middles from there, and a note's radius. */
    cx: W / 2,
    half: 0.47 * W,
    off: [-0.313 * W, 0, 0.313 * W],
    nr: Math.min(0.092 * W, 38),
    /** The performer's feet, the line that lasers and fountains stand on, and the unit of a body's size. */
    perfY,
    stageY: farY - 3,
    unit: (0.185 * H) / 2.05,
    /** The big screen behind the stage: its lower edge and the ends of its bars. */
    ledBot: 0.548 * bgH - shift,
    ledX0: 0.18 * W,
    ledX1: 0.82 * W,
    /** The column of the layers' medallions, and the multiplier's badge. */
    meterX: 25,
    meterY0: 0.205 * H + low,
    meterDy: Math.min(38, 0.044 * H),
    multX: W - 38,
    multY: 0.245 * H + low,
    /** The caption's middle, between feet and notes: there it covers neither a face nor a note. The poster's top. */
    captionY: farY - 16,
    posterY: 0.305 * H + low,
  };
}

export type Geometry = ReturnType<typeof layout>;

export const LANES = [0, 1, 2];

/** Scale, height and a lane's middle at the place q. */
export const pq = (q: number): number => 1 / (1 + K * Math.max(q, -0.3));
export const yq = ({ yv, hitY }: Geometry, q: number): number => yv + (hitY - yv) * pq(q);
export const xq = ({ cx, off }: Geometry, lane: number, q = 0): number => cx + off[lane]! * pq(q);

/** The height of a big word's middle, as a share of the screen: lower where it would hide the performer's face. */
export const wordY = ({ H, perfY, unit }: Geometry, size = 54, y = 0.3): number =>
  Math.max(y, (perfY - MOUTH * unit + 0.6 * size) / H);
