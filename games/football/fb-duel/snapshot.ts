// What a replay and the record's ghost keep of a moment.
import type { Match } from './match';
import { pose } from './poses';
import type { Scene } from './wardrobe';

/** The places of the hero and the ball. */
export interface GhostSnap {
  hx: number;
  hy: number;
  bx: number;
  by: number;
}

export interface Snap extends GhostSnap {
  /** The ball's rotation; 1 while it burns. */
  br: number;
  bf: number;
  /** The hero's pose: animation, frame, tilt, anchor, mirror. */
  hn: string;
  hk: number;
  hr: number;
  ha: number;
  hm: number;
  /** The rival's place and pose. */
  fx: number;
  fy: number;
  fn: string;
  fk: number;
  fr: number;
  fa: number;
  /** Goals scored and conceded. */
  g: number;
  c: number;
}

export const ghostSnap = ({ hero, ball }: Match): GhostSnap => ({
  hx: Math.round(hero.x),
  hy: Math.round(hero.y),
  bx: Math.round(ball.x),
  by: Math.round(ball.y),
});

export function snap(sc: Scene): Snap {
  const { hero, foe, ball, stats } = sc.m;
  const h = pose(hero, sc.hero, sc.sheets);
  const f = pose(foe, sc.foe, sc.sheets);
  return {
    bx: ball.x,
    by: ball.y,
    br: ball.rot,
    bf: ball.fire > 0 ? 1 : 0,
    hx: hero.x,
    hy: hero.y,
    hn: h.nm,
    hk: h.k,
    hr: h.rot,
    ha: h.an,
    hm: h.m,
    fx: foe.x,
    fy: foe.y,
    fn: f.nm,
    fk: f.k,
    fr: f.rot,
    fa: f.an,
    g: stats.goals,
    c: stats.conceded,
  };
}
