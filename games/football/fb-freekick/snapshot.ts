// What one picture of the scene shows: taken live, from the flight's frames for the TV, or from a replay's short list.

import { assign, clamp } from '../../../shared/values';
import { type Cam, mainCam, tvCam } from './camera';
import { keeperPose } from './keeper';
import type { Match, View } from './match';

/** The ball and the goalkeeper at one moment of a flight. */
export interface Frame {
  /** Flight time, −1 before the kick. */
  t: number;
  /** The ball's place and rotation. */
  bx: number;
  by: number;
  bz: number;
  br: number;
  /** The goalkeeper's x, rotation, lift and speed. */
  kx: number;
  kr: number;
  kl: number;
  kv: number;
  /** His dive: progress, the x it began at, its seconds, direction and height. */
  kd: number;
  kdx: number;
  kdt: number;
  kdir: number;
  kh: number;
  /** 1 while he dives; while he holds the ball. */
  kdv: number;
  kc: number;
  /** How his dive will end, see `Keeper`. */
  fate: number;
}

export interface SceneView extends Frame, View {
  /** Index of the kick, and kind of the TV camera (0: the main one). */
  s: number;
  tv: number;
  cam: Cam;
  /** False in a poster's replay. */
  live: boolean;
  /** Where the kick crosses the goal line; 0 before it. */
  ax: number;
  ay: number;
  hop: number;
  /** 1 when the ball has been struck; when that was the captain's move. */
  fl: number;
  mv: number;
  /** The flight's last frame that has been shown, −1 for none: the trail ends there. */
  ti: number;
  /** Seconds of the celebration, −1 outside it. */
  celT: number;
}

/** A replay keeps these, in this order. Records on children's phones hold such lists: only add at the end. */
const KEPT = [
  ...(['s', 'tv', 'cd', 'cl', 'ch', 'kp', 'ws', 'bx', 'by', 'bz', 'br'] as const),
  ...(['kx', 'kr', 'kl', 'kd', 'kdx', 'kdt', 'kdir', 'kh', 'kdv', 'kc', 'kv'] as const),
  ...(['t', 'zm', 'zx', 'zy', 'ax', 'ay', 'hop', 'fl', 'mv', 'fate'] as const),
];
export type Snap = number[];
/** The record's ball. */
export type GhostSnap = [kick: number, t: number, x: number, y: number, z: number];

/** Written into `o`, or a new record. */
export function liveFrame({ B, K, F }: Match, o = {} as Frame): Frame {
  const { rot, lift } = keeperPose(K);
  o.t = F ? F.t : -1;
  o.bx = B.x;
  o.by = B.y;
  o.bz = B.z;
  o.br = B.rot % (2 * Math.PI);
  o.kx = K.x + K.sway;
  o.kr = rot;
  o.kl = lift;
  o.kv = K.vx;
  o.kd = K.kd;
  o.kdx = K.dx0;
  o.kdt = K.dt;
  o.kdir = K.dir;
  o.kh = K.high;
  o.kdv = +K.dive;
  o.kc = +B.att;
  o.fate = K.fate;
  return o;
}

// One picture is drawn at a time: the view is overwritten in place.
const VW = {} as SceneView;

function aimCamera(m: Match, v: SceneView): SceneView {
  const s = m.SH[v.s]!;
  v.cam = v.tv ? tvCam(m, v.tv, s, v.ax, m.CAM, v.bx, v.by, v.bz) : mainCam(m, s, v.cd, v.cl, v.ch, m.CAM);
  return v;
}

export function liveView(m: Match): SceneView {
  const { F, TV, phase } = m;
  const v = assign(VW, m.V);
  v.s = m.s.i;
  v.live = true;
  v.fl = F ? 1 : 0;
  v.mv = F?.pl.mv ? 1 : 0;
  v.ax = F?.pl.ax ?? 0;
  v.ay = F?.pl.ay ?? 0;
  v.hop = m.K.hop;
  v.celT = phase === 'cel' ? m.pt : -1;
  if (phase === 'tv' && F) {
    assign(v, F.frames[TV.i]!);
    assign(v, { tv: TV.kind, t: TV.t, ti: TV.i, zm: 1, zx: 0, zy: 0 });
    v.kp = 1 + clamp(TV.t / 0.5, 0, 1.2);
  } else {
    liveFrame(m, v);
    v.tv = 0;
    v.ti = phase === 'flight' && F ? F.frames.length - 1 : -1;
  }
  return aimCamera(m, v);
}

/** A new list every step: the replay keeps it. */
export function snap(m: Match): Snap {
  const v = liveView(m);
  return KEPT.map((key) => v[key]);
}

/** What a replay doesn't keep. */
const CALM = {
  live: false,
  ti: -1,
  celT: -1,
  wq: 0,
  wh: -1,
  whT: 0,
  na: 0,
  pf: 0,
  ring: 0,
  dist: 0,
  cel: 0,
  mark: null,
};

export function replayView(m: Match, stored: Snap | undefined): SceneView | null {
  if (!stored || !m.SH[stored[0] ?? -1]) return null;
  const v = assign(VW, CALM);
  for (const [i, key] of KEPT.entries()) v[key] = stored[i] ?? 0;
  return aimCamera(m, v);
}
