// The kicker: from behind with his gear and number, from the front for the camera behind the goal, and celebrating.

import type { Ctx2D } from '../../kit/contract';
import { drawCS, framesOf } from '../../kit/sheets';
import { pj } from '../common/ground';
import {
  BACK,
  celFrame,
  drawGear,
  driftOf,
  faceOf,
  frameAt,
  kickerScale,
  numberBox,
  PROP,
  TALL,
  TURN_SEC,
} from '../common/kicker';
import { looped, nearFade } from './defence';
import { drawLabel } from './labels';
import { FRONT, moveSheet } from './prepare';
import { figAt } from './rig';
import type { Scene } from './scene';
import { kickerXZ, type Shot } from './shots';
import type { SceneView } from './snapshot';

type Pose = [sheet: string, frame: number];

/** Pixels a metre of the sheet from the front. */
const FRONT_PPM = 93.81;

/** The ball leaves at once, so the kick begins with the drawing in which the boot reaches it. */
const kickStep = (kp: number): number => 3 + 8 * (kp - 1);

function fromFront({ m, sheets }: Scene, { kp }: SceneView): Pose {
  const frames = (anim: string) => framesOf(sheets, FRONT, anim);
  if (!sheets.ready[FRONT]) return [BACK, frameAt(framesOf(sheets, BACK, 'celebrate'), Infinity)];
  if (kp < 1) return [FRONT, looped(frames('idle'), 5 * m.clock)];
  return [FRONT, kp < 1.85 ? frameAt(frames('kick'), kickStep(kp)) : frameAt(frames('celebrate'), 10 * (kp - 1.85))];
}

function celebrating({ m, sheets }: Scene, t: number): Pose {
  const face = faceOf(m.ctx.look.cel() ?? '');
  const turn = framesOf(sheets, BACK, 'celebrate');
  if (!sheets.ready[face]) return [BACK, frameAt(turn, (t / 1.1) * turn.length)];
  return t < TURN_SEC ? [BACK, frameAt(turn, 12 * t)] : [face, celFrame(sheets, face, t - TURN_SEC)];
}

function fromBehind(sc: Scene, { kp, mv, celT }: SceneView): Pose {
  const { m, sheets } = sc;
  const { MOVE } = m.set;
  if (celT >= 0) return celebrating(sc, celT);
  if (mv && MOVE && sheets.ready[moveSheet(MOVE)]) {
    return [moveSheet(MOVE), frameAt(framesOf(sheets, moveSheet(MOVE), MOVE), kickStep(kp))];
  }
  if (kp >= 1) return [BACK, frameAt(framesOf(sheets, BACK, 'kick'), kickStep(kp))];
  if (kp > 0.04) return [BACK, frameAt(framesOf(sheets, BACK, 'runup'), (kp / 0.6) * 4)];
  return [BACK, looped(framesOf(sheets, BACK, 'idle'), 5 * m.clock)];
}

/** The ground under him, also when a celebration carries him aside. */
export function groundUnder(sc: Scene, v: SceneView, s: Shot): [x: number, z: number] {
  const [x, z] = kickerXZ(s, v.kp);
  const aside = v.celT < TURN_SEC ? 0 : driftOf(sc.sheets, ...celebrating(sc, v.celT)) * kickerScale(sc.sheets, 1);
  return [x + aside * s.rx, z + aside * s.rz];
}

function drawNumber(g: Ctx2D, sc: Scene, [sheet, frame]: Pose, x: number, y: number, k: number): void {
  const { SHIRT } = sc.m.set;
  const box = numberBox(sc.sheets, sheet, frame);
  if (!box || box.w <= 4) return;
  const size = Math.max(6, box.h * k * (SHIRT.length > 1 ? 0.92 : 1));
  // `box.w * k` limits the width: on a back that is half turned away, the number would reach over the shirt's edge.
  drawLabel(g, sc, SHIRT, x + box.x * k, y + box.y * k, size, box.w * k);
}

export function drawKicker(g: Ctx2D, sc: Scene, v: SceneView, s: Shot): void {
  const { m, sheets } = sc;
  const [X, Z] = kickerXZ(s, v.kp);
  const { ok, x, y, z, s: metre } = pj(v.cam, X, 0, Z);
  if (!ok || !nearFade(z)) return;
  const facing = v.cam.fz < 0;
  const pose = facing ? fromFront(sc, v) : fromBehind(sc, v);
  const [sheet, frame] = pose;
  const k = sheet === FRONT ? metre / FRONT_PPM : kickerScale(sheets, metre);
  g.globalAlpha = nearFade(z);
  if (sheet === faceOf('flag')) drawCS(g, sheets, PROP, frame, x, y, k);
  if (drawCS(g, sheets, sheet, frame, x, y, k)) {
    drawGear(g, sheets, m.set.LAYERS, sheet, frame, x, y, k);
    drawNumber(g, sc, pose, x, y, k);
  } else {
    const moving = v.kp >= 1 && v.kp < 1.35 ? 'k2' : 'k1';
    figAt(g, sheets, facing ? 'kF' : v.kp < 0.25 ? 'k0' : moving, x, y, TALL * metre);
  }
  g.globalAlpha = 1;
}
