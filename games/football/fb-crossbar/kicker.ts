// The kicker from behind, the mannequins of the wall and the wind flag.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { disc, INK, stroke } from '../../kit/pen';
import { drawCS, framesOf } from '../../kit/sheets';
import { blob, depth, pj } from '../common/ground';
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
} from '../common/kicker';
import { FLAG, PULL } from './prepare';
import type { Scene } from './scene';
import { flagXZ, kickerXZ, manXZ, type Shot } from './shots';
import type { SceneView } from './snapshot';

const DUMMY = 'fb-dummy';

// ── The kicker ──────────────────────────────────────────────────────────────

/** The kicker fades out as the camera passes him on its way after the ball: he would grow larger and larger. */
export const kickFade = (v: SceneView): number => clamp((1.2 - v.cd) / 0.8, 0, 1);
const nearFade = (d: number): number => clamp((d - 3) / 1.4, 0, 1);

const CEL_TURN = 0.5;
const CEL_END = 1.8;

/** The celebration's sheet, once it is there. */
function faceSheet({ m, sheets }: Scene, v: SceneView): string | null {
  const id = v.cid ?? m.set.CELID;
  return id && sheets.ready[faceOf(id)] ? faceOf(id) : null;
}

/** Frame of the celebration that faces the camera; −1 while there is none. */
function faceFrame(sc: Scene, v: SceneView): number {
  const name = faceSheet(sc, v);
  return name && v.celT >= CEL_TURN && v.celT < CEL_END ? celFrame(sc.sheets, name, v.celT - CEL_TURN) : -1;
}

/** Metres by which a celebrating body lies beside its feet: its shadow goes along. */
export function celShift(sc: Scene, v: SceneView): number {
  const i = faceFrame(sc, v);
  return i < 0 ? 0 : driftOf(sc.sheets, faceSheet(sc, v)!, i) * kickerScale(sc.sheets, 1);
}

function backNum(g: Ctx2D, sc: Scene, name: string, i: number, x: number, y: number, k: number): void {
  const box = numberBox(sc.sheets, name, i);
  if (!box || box.h * k < 6) return;
  const { ctx, set } = sc.m;
  const cx = x + box.x * k;
  const cy = y + (box.y + 0.04 * box.h) * k;
  const outline = set.ITEMS.includes('f-kit') ? '#ffd23f' : '#fff';
  ctx.gfx.text(g, set.SHIRT, cx, cy, { size: Math.round(0.95 * box.h * k), color: '#141a2a', stroke: outline });
}

/** Draws a frame of a kicker sheet with his gear and his number. */
function drawFigure(g: Ctx2D, sc: Scene, name: string, i: number, x: number, y: number, k: number): void {
  drawCS(g, sc.sheets, name, i, x, y, k);
  drawGear(g, sc.sheets, sc.m.set.LAYERS, name, i, x, y, k);
  backNum(g, sc, name, i, x, y, k);
}

/** Sheet and frame of his pose. */
function poseOf(sc: Scene, v: SceneView): [sheet: string, frame: number] {
  const { sheets, m } = sc;
  const face = faceSheet(sc, v);
  const list = (name: string, anim: string) => framesOf(sheets, name, anim);
  const pull = !!sheets.ready[PULL];
  if (v.celT >= 0 && v.celT < (face ? CEL_END : 1.4)) {
    const frame = faceFrame(sc, v);
    if (frame >= 0) return [face!, frame];
    const turn = list(BACK, 'celebrate');
    return [BACK, frameAt(face ? turn.slice(0, 5) : turn, 10 * v.celT)];
  }
  if (v.trT >= 0)
    return pull ? [PULL, frameAt(list(PULL, 'trap'), 12 * v.trT)] : [BACK, frameAt(list(BACK, 'idle'), 0)];
  if (v.kp >= 1) return [BACK, frameAt(list(BACK, 'kick'), 12 * (v.kp - 1))];
  if (v.kp > 0.05) {
    return pull
      ? [PULL, frameAt(list(PULL, 'aim'), (v.kp / 0.9) * 4)]
      : [BACK, frameAt(list(BACK, 'runup').slice(0, 3), 3 * v.kp)];
  }
  const idle = list(BACK, 'idle');
  return [BACK, frameAt(idle, (5 * m.clock) % idle.length)];
}

/** A figure of simple shapes, for when there are no pictures. */
function silhouette(g: Ctx2D, sc: Scene, x: number, y: number, h: number): void {
  const { ctx, set } = sc.m;
  g.fillStyle = '#1b2742';
  g.fillRect(x - 0.1 * h, y - 0.38 * h, 0.07 * h, 0.38 * h);
  g.fillRect(x + 0.03 * h, y - 0.38 * h, 0.07 * h, 0.38 * h);
  g.fillStyle = set.KICK;
  ctx.gfx.rrect(g, x - 0.14 * h, y - 0.8 * h, 0.28 * h, 0.42 * h, 0.06 * h);
  g.fill();
  stroke(g, INK, 2);
  disc(g, x, y - 0.88 * h, 0.09 * h, '#e8b48c', 2);
}

export function drawKicker(g: Ctx2D, sc: Scene, s: Shot, v: SceneView): void {
  const [kx, kz] = kickerXZ(s);
  const { ok, x, y, z, s: metre } = pj(v.cam, kx, 0, kz);
  const alpha = ok ? Math.min(nearFade(z), kickFade(v)) : 0;
  if (alpha <= 0.01) return;
  g.globalAlpha = alpha;
  if (sc.sheets.ready[BACK]) {
    const [name, frame] = poseOf(sc, v);
    const k = kickerScale(sc.sheets, metre);
    if (name === faceOf('flag')) drawCS(g, sc.sheets, PROP, frame, x, y, k);
    drawFigure(g, sc, name, frame, x, y, k);
  } else if (sc.KFAIL) silhouette(g, sc, x, y, TALL * metre);
  g.globalAlpha = 1;
}

// ── Mannequins and flag ─────────────────────────────────────────────────────

/** The mannequins fade as the camera passes them. */
export const wallFade = (v: SceneView): number => clamp(1 - (v.cd - 3.5) / 2.5, 0, 1);

export function drawMannequin(g: Ctx2D, sc: Scene, s: Shot, v: SceneView, k: number): void {
  const { ctx, V } = sc.m;
  const [mx, mz] = manXZ(s, k);
  const { ok, x, y, z, s: metre } = pj(v.cam, mx, 0, mz);
  if (!ok || z < 1.5) return;
  const alpha = Math.min(clamp((z - 1.5) / 2.5, 0, 1), wallFade(v));
  if (alpha <= 0.01) return;
  const sheet = ctx.gfx.atlas(DUMMY);
  if (sheet) {
    const hit = v.live && V.wI === k && V.wT < 0.3;
    const frames = (sheet.anims?.[hit ? 'hit' : 'stand'] ?? [0]) as number[];
    const frame = frames[hit ? Math.min(1, Math.floor(V.wT / 0.15)) : 0] ?? 0;
    ctx.gfx.sprite(g, DUMMY, frame, x, y, { scale: metre / (sheet.ppm ?? 111.46), alpha });
    return;
  }
  const h = 1.85 * metre;
  g.globalAlpha = alpha;
  g.fillStyle = '#a9b2c4';
  ctx.gfx.rrect(g, x - 0.13 * h, y - 0.85 * h, 0.26 * h, 0.85 * h, 0.08 * h);
  g.fill();
  stroke(g, INK, 2);
  disc(g, x, y - 0.92 * h, 0.08 * h, '#a9b2c4', 2);
  g.globalAlpha = 1;
}

/** The wind flag fades out while the kicker celebrates at a corner flag of his own. */
function flagGap(sc: Scene, v: SceneView): number {
  if (v.celT < 0 || faceSheet(sc, v) !== faceOf('flag')) return 1;
  return v.celT < 1 ? clamp((0.45 - v.celT) / 0.15, 0, 1) : clamp((v.celT - 1.8) / 0.15, 0, 1);
}

export function drawFlag(g: Ctx2D, sc: Scene, s: Shot, v: SceneView): void {
  const { sheets, m } = sc;
  const sheet = sheets.ready[FLAG];
  const [fx, fz] = flagXZ(s);
  if (!sheet || depth(v.cam, fx, fz) < 3) return;
  const { ok, x, y, z, s: metre } = pj(v.cam, fx, 0, fz);
  const alpha = ok ? Math.min(nearFade(z), kickFade(v), flagGap(sc, v)) : 0;
  if (alpha <= 0.01) return;
  g.fillStyle = `rgba(0,0,0,${0.25 * alpha})`;
  blob(g, v.cam, fx, fz, 0.25);
  const anim = s.w >= 2.6 ? 'wave' : 'light';
  const frames = framesOf(sheets, FLAG, anim);
  const rate = (sheet.A.fps?.[anim] ?? 10) * (0.7 + 0.1 * s.w);
  const frame = frames[Math.floor(m.clock * rate) % frames.length] ?? 0;
  const mirror = s.wx * v.cam.rx + s.wz * v.cam.rz < 0;
  drawCS(g, sheets, FLAG, frame, x, y, metre / (sheet.A.ppm ?? 171.7), { mirror, alpha });
}
