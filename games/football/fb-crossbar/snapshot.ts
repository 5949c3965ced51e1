// What one picture of the scene shows: taken live every frame, or kept small for replays.
import { assign } from '../../../shared/values';
import type { Camera } from '../common/ground';
import { mainCam } from './camera';
import type { Match, View } from './match';
import { plateX } from './shots';

type Seen = Pick<
  View,
  | 'cd'
  | 'cl'
  | 'ch'
  | 'kp'
  | 'trT'
  | 'celT'
  | 'cid'
  | 'bvA'
  | 'bvT'
  | 'pf'
  | 'plT'
  | 'ringT'
  | 'ringI'
  | 'bkT'
  | 'zm'
  | 'zx'
  | 'zy'
  | 'na'
  | 'nT'
  | 'nx'
  | 'ny'
>;

/** One moment as a replay keeps it: the view's values, the shot and the ball. */
export interface Snap extends Seen {
  /** Index of the shot. */
  s: number;
  bx: number;
  by: number;
  bz: number;
  /** The ball's rotation. */
  br: number;
  /** The plate's x. */
  px: number;
  /** 1 when: the ball is in the basket; the shot has backspin; it is the cannon; it was kicked. */
  bk: number;
  sp: number;
  cn: number;
  fl: number;
}

/** What the record's ghost shows: the shot's index and the ball's place. */
export interface GhostSnap {
  s: number;
  x: number;
  y: number;
  z: number;
}

export interface SceneView extends Snap {
  cam: Camera;
  trailOn: boolean;
  dist: number;
  live: boolean;
}

function writeSnap<T extends Partial<Snap>>(m: Match, out: T): T & Snap {
  const { V, B, S, s } = m;
  const o = out as T & Snap;
  o.s = s.i;
  o.cd = V.cd;
  o.cl = V.cl;
  o.ch = V.ch;
  o.bx = B.x;
  o.by = B.y;
  o.bz = B.z;
  o.br = B.rot;
  o.kp = V.kp;
  o.trT = V.trT;
  o.celT = V.celT;
  o.cid = V.cid;
  o.px = plateX(s, m.clock);
  o.bvA = V.bvA;
  o.bvT = V.bvT;
  o.pf = V.pf;
  o.plT = V.plT;
  o.ringT = V.ringT;
  o.ringI = V.ringI;
  o.bkT = V.bkT;
  o.bk = B.basket ? 1 : 0;
  o.zm = V.zm;
  o.zx = V.zx;
  o.zy = V.zy;
  o.na = V.na;
  o.nT = V.nT;
  o.nx = V.nx;
  o.ny = V.ny;
  o.sp = S?.spin ? 1 : 0;
  o.cn = S?.cannon ? 1 : 0;
  o.fl = S ? 1 : 0;
  return o;
}

/** A new small record: replays keep it. */
export const snap = (m: Match): Snap => writeSnap(m, {});

// One picture is drawn at a time: both views are overwritten in place.
const LIVE = {} as SceneView;
const REPLAY = {} as SceneView;

export function liveView(m: Match): SceneView {
  const { V, CAM, s } = m;
  const v = writeSnap(m, LIVE);
  v.cam = mainCam(m, s, V.cd, V.cl, V.ch, CAM);
  v.trailOn = true;
  v.dist = V.dist;
  v.live = true;
  return v;
}

export function replayView(m: Match, stored: Snap): SceneView | null {
  const v = assign(REPLAY, stored);
  const s = m.SH[v.s];
  if (!s) return null;
  v.cam = mainCam(m, s, v.cd, v.cl, v.ch, m.RCAM);
  v.trailOn = false;
  v.dist = 0;
  v.live = false;
  return v;
}
