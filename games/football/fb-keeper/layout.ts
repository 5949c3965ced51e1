// The view out of the goal. The world is in metres: x across from the goal's centre, y up, z out into the field.

import type { Rect } from '../../kit/contract';
import { GH, GW } from '../common/ground';

/** The camera stands so far behind the goal line, and so high. */
const CAMD = 5;
const CAMY = 1.9;
/** The still layers reach so many pixels beyond the screen: the camera sways. */
export const M = 28;
/** Width against height of the goal mouth on a tall screen. */
export const MOUTH = 1.45;

/** All in screen pixels. */
export interface Layout {
  W: number;
  H: number;
  /** The goal mouth: size, posts, centre, crossbar and goal line. */
  gw: number;
  gh: number;
  gx0: number;
  gx1: number;
  cx: number;
  gy0: number;
  gy1: number;
  /** Pixels per metre in the goal plane, across and up. */
  ppx: number;
  ppy: number;
  /** The horizon. */
  yH: number;
  /** The ball's radius in the goal plane. */
  br: number;
  /** The pair of gloves: size, top speed per second, length of a dive, the height at which they wait. */
  pw: number;
  ph: number;
  vmax: number;
  dive: number;
  readyY: number;
  /** Scale of a figure on the goal line. */
  ks: number;
  /** Thickness of posts and crossbar. */
  post: number;
}

export function layout(W: number, H: number): Layout {
  const gw = 0.9 * W;
  const gh = Math.min(gw / MOUTH, 0.29 * H);
  const gx0 = (W - gw) / 2;
  const gy1 = 0.655 * H;
  const gy0 = gy1 - gh;
  const ppy = gh / GH;
  const pw = 0.3 * gw;
  return {
    W,
    H,
    gw,
    gh,
    gx0,
    gx1: gx0 + gw,
    cx: W / 2,
    gy0,
    gy1,
    ppx: gw / (2 * GW),
    ppy,
    yH: gy1 - CAMY * ppy,
    br: 0.042 * gw,
    pw,
    ph: 0.62 * pw,
    vmax: 0.95 * gw,
    dive: 0.38 * gw,
    readyY: gy0 + 0.68 * gh,
    ks: 0.0208 * ppy,
    post: Math.max(7, 0.024 * W),
  };
}

/** Where a finger can take the gloves. */
export const boundsOf = ({ gx0, gy0, gw, gh, pw, ph }: Layout): Rect => ({
  x: gx0 + 0.3 * pw,
  y: gy0 + 0.28 * ph,
  w: gw - 0.6 * pw,
  h: gh - 0.73 * ph,
});

const P = { x: 0, y: 0, s: 1 };

/** A world point on the screen, and its scale. One record serves all calls: take its fields before the next. */
export function proj(L: Layout, x: number, y: number, z: number): Readonly<typeof P> {
  P.s = CAMD / Math.max(0.4, z + CAMD);
  P.x = L.cx + x * L.ppx * P.s;
  P.y = L.yH + (CAMY - y) * L.ppy * P.s;
  return P;
}

/** Figures shrink more slowly than the pitch, so that a far striker's pose can still be read. */
export const figK = (L: Layout, z: number): number => L.ks * (CAMD / (z + CAMD)) ** 0.6;
