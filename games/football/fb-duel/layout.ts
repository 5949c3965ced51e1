// Where the arena and the pad lie on the screen.
import { AW, BR } from './constants';

/** In stage pixels; every x counts from the arena's left board. */
export interface Layout {
  /** The arena's width, and the stage's height. */
  W: number;
  H: number;
  /** The stage's x of the left board: 0 unless the stage is too low for an arena of its full width. */
  X0: number;
  /** Pixels to an arena unit. */
  U: number;
  /** The arena's top, the line that the players stand on, and the far and near edges of the pitch. */
  ATOP: number;
  GY: number;
  FAR: number;
  NEAR: number;
  /** The pad's top, and the line of its controls. */
  PADT: number;
  PADY: number;
  /** Centres of the run track and the kick button; the track's half length and the button's radius. */
  CXL: number;
  CXR: number;
  TRK: number;
  BTR: number;
  /** The highest place of the ball's centre, in arena units. */
  CEIL: number;
}

const ATOP = 120;
/** Units of air above the grass, and those that the pitch's edge and the pad need below it. */
const AIR = 290;
const BELOW = 160;

export function layout(w: number, H: number): Layout {
  const U = Math.min(w / AW, Math.max(0.3, (H - ATOP) / (AIR + BELOW)));
  const W = AW * U;
  const GY = Math.max(Math.round(0.585 * H), Math.round(ATOP + AIR * U));
  const NEAR = Math.round(GY + 22 * U);
  const PADT = NEAR + Math.round(12 * U);
  return {
    W,
    H,
    X0: Math.round((w - W) / 2),
    U,
    ATOP,
    GY,
    FAR: Math.round(GY - 62 * U),
    NEAR,
    PADT,
    PADY: Math.round(PADT + 0.47 * (H - PADT)),
    CXL: 0.25 * W,
    CXR: 0.75 * W,
    TRK: 0.205 * W,
    BTR: Math.round(54 * U),
    CEIL: (GY - ATOP) / U - BR - 4,
  };
}

/** An arena point on the screen. */
export const sx = ({ U }: Layout, x: number): number => x * U;
export const sy = ({ U, GY }: Layout, y: number): number => GY - y * U;

/** How far the knob goes to each side, as a share of half the track. */
export const KNOB_WAY = 0.78;
/** The part of that way on which the hero doesn't run yet. */
export const DEAD_ZONE = 0.12;
