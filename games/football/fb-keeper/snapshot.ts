// All that moves in the scene, as one small record: the live picture and a replay are drawn from it alike.

import { type BallMode, type Figure, GLOVE_STATES, type Match, type Spot, type TellHint } from './match';

export interface Snap {
  /** The camera's offset. */
  cx: number;
  cy: number;
  /** The gloves: centre, index of their state and its progress, direction of the last dive. */
  gx: number;
  gy: number;
  gst: number;
  gk: number;
  gux: number;
  guy: number;
  /** Their squash, opening, speed across; a punch and its direction; a celebration and its kind. */
  gsq: number;
  gop: number;
  gvx: number;
  gpu: number;
  gpx: number;
  gcel: number;
  gct: number;
  /** The ball: mode, place, turn, heat and trail; and the one that was kicked out. */
  bm: BallMode;
  bx: number;
  by: number;
  bz: number;
  br: number;
  bh: number;
  tr: number[];
  b2: Spot | null;
  /** The strikers who are seen, then the defender. */
  pl: Figure[];
  net: Match['netFx'];
  /** The boss's tension. */
  vig: number;
  tr2: TellHint | null;
}

function snapPlayer(p: Figure): Figure {
  const { x, z, alpha, role, boss, tk, jmp, hk, ch, bd, run, lean, back, tell, kick, fol, blk, bob, hl } = p;
  return { x, z, alpha, role, boss, tk, jmp, hk, ch, bd, run, lean, back, tell, kick, fol, blk, bob, hl };
}

export function snap({ cam, gl, ball, ball2, players, defender, netFx, vig, tellRep }: Match): Snap {
  return {
    cx: cam.x,
    cy: cam.y,
    gx: gl.x,
    gy: gl.y,
    gst: GLOVE_STATES.indexOf(gl.st),
    gk: Math.min(1, gl.t / 0.24),
    gux: gl.ux,
    guy: gl.uy,
    gsq: gl.sy,
    gop: gl.open,
    gvx: gl.vx,
    gpu: gl.punch,
    gpx: gl.pdx,
    gcel: gl.cel,
    gct: gl.ct,
    bm: ball.mode,
    bx: ball.x,
    by: ball.y,
    bz: ball.z,
    br: ball.rot,
    bh: ball.hot,
    tr: [...ball.tr],
    b2: ball2 && { x: ball2.x, y: ball2.y, z: ball2.z },
    pl: (defender ? [...players, defender] : players).filter((p) => p.alpha > 0.01).map(snapPlayer),
    net: netFx && { ...netFx },
    vig,
    tr2: tellRep && { ...tellRep },
  };
}

/** The gloves in thousandths of the goal mouth, from its centre and its crossbar: the same on any screen. */
export interface GhostSnap {
  x: number;
  y: number;
}

export const ghostSnap = ({ gl, L }: Match): GhostSnap => ({
  x: Math.round(((gl.x - L.cx) / L.gw) * 1000),
  y: Math.round(((gl.y - L.gy0) / L.gh) * 1000),
});
