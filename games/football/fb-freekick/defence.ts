// The wall and the goalkeeper. They face the pitch, so only the camera behind the goal sees their backs.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { fxOn } from '../../kit/quality';
import { drawCS, framesOf, type Sheets } from '../../kit/sheets';
import { pj } from '../common/ground';
import { frameAt } from '../common/kicker';
import { DIVE, FALL, KH, KZ } from './keeper';
import { jumpShare, PH, wallJump } from './plan';
import { KEEPER, keeperKey, MATES, STANCES, stanceOf, WALL } from './prepare';
import { figAt } from './rig';
import type { Scene } from './scene';
import { manXZ, type Shot } from './shots';
import type { SceneView } from './snapshot';

/** 0 when their faces are seen, 1 from behind. */
const sideOf = (v: SceneView): 0 | 1 => (v.cam.fz < 0 ? 1 : 0);

/** A frame of an animation that goes round. */
export const looped = (frames: readonly number[], i: number): number => frameAt(frames, i % frames.length);

/** Figures fade as the camera flies through them. */
export const nearFade = (d: number): number => clamp((d - 1.6) / 2, 0, 1);

// ── The wall ────────────────────────────────────────────────────────────────

/** Metres a pixel of its sheets. */
const WALL_SCALE = 1.68 / 232;

export function drawWallMan(g: Ctx2D, { m, sheets }: Scene, v: SceneView, s: Shot, k: number): void {
  const [X, Z] = manXZ(s, k, v.ws);
  const { ok, x, y, z, s: metre } = pj(v.cam, X, 0, Z);
  const alpha = ok ? nearFade(z) : 0;
  if (!alpha) return;
  const side = sideOf(v);
  const sy = s.jump && v.t >= 0 && v.t < 0.08 ? 0.93 : 1 - 0.06 * v.wq;
  const rot = v.wh === k ? 0.3 * s.sg * Math.exp(-3 * v.whT) * Math.sin(14 * v.whT) : 0;
  const look = { sx: 2 - sy, sy, rot, alpha };
  // Four children take turns, and every kick finds them in other places.
  const mate = sheets.ready[MATES[side]] ? (k + s.i) % 4 : 0;
  const key = (mate ? MATES : WALL)[side];
  const frames = (anim: string) => framesOf(sheets, key, mate ? anim + mate : anim);
  const share = jumpShare(s, v.t);
  const frame = share < 0 ? looped(frames('stand'), 3 * m.clock + 0.7 * k) : frameAt(frames('jump'), 6 * share);
  if (drawCS(g, sheets, key, frame, x, y, WALL_SCALE * metre, look)) return;
  figAt(g, sheets, side ? 'wallB' : 'wallF', x, y - wallJump(s, v.t) * metre, PH * metre, look);
}

// ── The goalkeeper ──────────────────────────────────────────────────────────

/** Metres a pixel of his sheets, whose size against the full ones the front sheet tells. */
function keeperScale(sheets: Sheets, s: Shot): number {
  return (KH * s.ksz) / (245 * (sheets.ready[keeperKey(KEEPER[0], s)]?.A.k ?? 1));
}

/**
 * The middle of his body. The sheets let every dive fly 3.5 m; he is drawn where the save is judged instead, and
 * slides on as he falls, so that a ball he stops is seen to meet him.
 */
export const bodyX = (v: SceneView): number =>
  v.kx + 0.16 * v.kdir * v.kd + 0.7 * (v.kx - v.kdx) * clamp((v.kdt - DIVE) / FALL, 0, 1);

function diveFrame(sheets: Sheets, key: string, v: SceneView): number {
  const step = v.kdt < DIVE ? (4.6 * v.kdt) / DIVE : 4.6 + (5 * (v.kdt - DIVE)) / FALL;
  return frameAt(framesOf(sheets, key, v.kh > 0.45 ? 'dive-high' : 'dive-low'), step);
}

/** Where the drawn gloves of a dive are in the goal's plane: a held ball lies there. Null for a code figure. */
export function glovesOf(sheets: Sheets, v: SceneView, s: Shot): [x: number, y: number] | null {
  const key = keeperKey(KEEPER[sideOf(v)], s);
  const f = v.kdv ? sheets.ready[key]?.A.frames[diveFrame(sheets, key, v)] : null;
  if (!f) return null;
  const k = keeperScale(sheets, s);
  // They lead the drawing: at its top while he rises, at half its height once he lies flat.
  const below = f.h > 140 ? 36 : 0.5 * f.h;
  return [bodyX(v) + v.kdir * (f.w / 2 - 22) * k, Math.max(0.14, ((f.ay ?? 0) - below) * k)];
}

/** Sheet, frame and mirroring while he is on his feet. */
function standing(
  { m: { clock }, sheets }: Scene,
  v: SceneView,
  s: Shot,
): [key: string, frame: number, mirror?: boolean] {
  const side = sideOf(v);
  const key = keeperKey(KEEPER[side], s);
  const stances = keeperKey(STANCES[side], s);
  const frames = (anim: string) => framesOf(sheets, key, anim);
  if (v.kc) return [key, frameAt(frames('catch'), (12 * clock) % 8)];
  if (!side && Math.abs(v.kv) > 0.35) return [key, looped(frames('step'), 12 * clock), v.kv * v.cam.rx > 0];
  if (s.ch && sheets.ready[stances]) {
    const stance = stanceOf(s.ch);
    return [stances, looped(framesOf(sheets, stances, stance), (sheets.ready[stances].A.fps?.[stance] ?? 8) * clock)];
  }
  return [key, looped(frames(!s.ch ? 'idle' : side ? 'catch' : 'step'), 8 * clock)];
}

export function drawKeeper(g: Ctx2D, sc: Scene, v: SceneView, s: Shot): void {
  const { m, sheets } = sc;
  const side = sideOf(v);
  const key = keeperKey(KEEPER[side], s);
  const sheet = sheets.ready[key];
  const { ok, x, y, s: metre } = pj(v.cam, sheet ? bodyX(v) : v.kx, sheet ? v.hop : v.kl, KZ);
  if (!ok) return;
  const scale = keeperScale(sheets, s) * metre;
  if (!sheet) {
    const figure = v.kd > 0.15 ? (side ? 'diveB' : 'diveF') : side ? 'keepB' : 'keepF';
    figAt(g, sheets, figure, x, y, KH * metre, { rot: v.kr * v.cam.rx });
  } else if (v.kdv) {
    const frame = diveFrame(sheets, key, v);
    // From either side the sheets dive towards the pitch's left.
    drawCS(g, sheets, key, frame, x, y, scale, { mirror: v.kdir > 0, ax: (sheet.A.frames[frame]?.w ?? 0) / 2 });
  } else {
    const [name, frame, mirror] = standing(sc, v, s);
    drawCS(g, sheets, name, frame, x, y, scale, { mirror });
  }
  if (side || v.kd <= 0.3 || !(m.set.GOLD || s.boss) || !fxOn(m)) return;
  const reach = 0.62 * KH;
  const [gx, gy] = glovesOf(sheets, v, s) ?? [v.kx + reach * Math.sin(v.kr), v.kl + KH / 2 + reach * Math.cos(v.kr)];
  const p = pj(v.cam, gx, gy, KZ);
  if (p.ok) m.ctx.gfx.glow(g, p.x, p.y, 0.6 * p.s, m.ctx.world.palette.gold!, 0.35 * v.kd);
}
