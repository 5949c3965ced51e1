// The view out of the goal, in pixels of the screen its pictures are made for: 360 × 780 at two pixels a point.

export const REF = {
  W: 720,
  H: 1560,
  /** The goal mouth: its middle, width and height, the goal line and the underside of the bar. */
  cx: 360,
  gw: 648,
  gh: 446.9,
  gy1: 1021.8,
  gy0: 574.9,
  /** The horizon. */
  yH: 673.81,
  /** Pixels per metre in the goal's plane, across and up. */
  ppx: 88.525,
  ppy: 183.154,
  /** The camera stands this many metres behind the goal line, and this high. */
  CAMD: 5,
  CAMY: 1.9,
};

/** Where the pictures lie on that screen. */
export const FRAME = { x: -56, y: 479.9, w: 832, h: 644 };
export const PITCH = { x: -56, y: 670.9, w: 832, h: 945 };

/** The stadium's picture and the horizon in it. */
export const STADIUM = { w: 1080, h: 2340, horizon: 1128 };
