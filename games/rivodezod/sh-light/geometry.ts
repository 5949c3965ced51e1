// The stage on the screen. Its picture is 1080 × 2340 and covers the screen; everything is laid out on that picture.
import { type Artist, type Motion, newPlace, npos, type Place } from './choreography';

export interface Geometry {
  W: number;
  H: number;
  /** Shares of the picture's width and height, on the screen. */
  bx(share: number): number;
  by(share: number): number;
  /** The height of what hangs from the truss. On a short screen it is lower, clear of score and trial conditions. */
  hung(share: number): number;
  /** The dance floor: its back and front line, its left and right end; and the stage's edge before it. */
  floor0: number;
  floor1: number;
  x0: number;
  x1: number;
  edge: number;
  /** An artist's height, and the sprites' scale for it. */
  ah: number;
  sc: number;
  /** The light stands so far above the finger. */
  off: number;
  /** Radius of the visible light; within `rin` it counts fully, beyond `rout` not at all; `racc` is an accent's. */
  R: number;
  rin: number;
  rout: number;
  racc: number;
  /** The lamps' scale, and their pivots: the hero's, the partner's, the backup dancer's. */
  ls: number;
  lamp: { x: number; y: number }[];
  /** Length of the poles on which the lamps hang lower on a short screen; else 0. */
  pole: number;
  /** How high and how low a finger can send the light. */
  spMinY: number;
  spMaxY: number;
}

/** The lamps hang no higher: they and the signs above them stay clear of the score and the progress bar. */
const LAMPS_Y = 184;

export function geom(W: number, H: number, master: boolean): Geometry {
  const s = Math.max(W / 1080, H / 2340);
  const bx = (share: number) => W / 2 + (share - 0.5) * 1080 * s;
  const by = (share: number) => H / 2 + (share - 0.5) * 2340 * s;
  const HARD = master ? 0.85 : 1;
  const ah = Math.min(0.19 * H, 0.42 * W);
  const ls = 0.36 * Math.min(1.2, W / 375);
  const truss = by(0.166) + 100 * ls;
  const pole = Math.max(0, LAMPS_Y - truss);
  return {
    W,
    H,
    bx,
    by,
    hung: (share) => by(share) + pole,
    ah,
    ls,
    floor0: by(0.607),
    floor1: by(0.69),
    x0: 0.1 * W,
    x1: 0.9 * W,
    edge: by(0.703),
    sc: ah / 395,
    off: Math.max(70, 0.105 * H),
    R: 0.12 * W,
    rin: 0.07 * W * HARD,
    rout: 0.155 * W * HARD,
    racc: 0.068 * W * HARD,
    lamp: [0.267, 0.727, 0.5].map((share) => ({ x: bx(share), y: truss + pole })),
    pole,
    spMinY: by(0.575),
    spMaxY: by(0.735),
  };
}

/** The master's third dancer: she runs to and fro before the stage's edge, gets in the way and earns nothing. */
export const BACKUP = 2;

/** An artist's feet on the screen, and the sprite's scale at that depth. */
export interface Position extends Place {
  x: number;
  y: number;
  sc: number;
}

export const newPosition = (): Position => ({ ...newPlace(), x: 0, y: 0, sc: 1 });

export function apos(
  { piece, GM }: { piece: Motion; GM: Geometry },
  j: Artist | typeof BACKUP,
  b: number,
  out = newPosition(),
): Position {
  if (j === BACKUP) {
    const phase = (b * Math.PI) / 12;
    out.nx = 0.5 + 0.42 * Math.sin(phase);
    out.ny = 1.3;
    out.mv = Math.cos(phase) > 0 ? 1 : -1;
  } else npos(piece, j, b, out);
  out.x = GM.x0 + (GM.x1 - GM.x0) * out.nx;
  out.y = GM.floor0 + (GM.floor1 - GM.floor0) * out.ny;
  out.sc = GM.sc * (j === BACKUP ? 1.12 : 0.9 + 0.14 * out.ny);
  return out;
}
