// The wall and the goalkeeper. They face the pitch, so only the camera behind the goal sees their backs.

import { clamp } from '../../../shared/values';
import type { Ctx2D, Frame } from '../../kit/contract';
import { sm } from '../../kit/num';
import { fxOn } from '../../kit/quality';
import { drawCS, framesOf, type Sheets } from '../../kit/sheets';
import { BR, type Camera, pj } from '../common/ground';
import { frameAt } from '../common/kicker';
import type { XY } from './camera';
import { DIVE, FALL, KH, KZ } from './keeper';
import { jumpShare, PH, wallJump } from './plan';
import { KEEPER, keeperKey, MATES, STANCES, stanceOf, WALL } from './prepare';
import { figAt } from './rig';
import type { Scene } from './scene';
import { manXZ, type Shot } from './shots';
import type { SceneView } from './snapshot';

/** 0 when their faces are seen, 1 from behind. */
export const sideOf = (v: SceneView): 0 | 1 => (v.cam.fz < 0 ? 1 : 0);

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

/** Metres a pixel of his sheets, which may be smaller than the full-size ones: the front sheet's `k` tells how much. */
function keeperScale(sheets: Sheets, s: Shot): number {
  return (KH * s.ksz) / (245 * (sheets.ready[keeperKey(KEEPER[0], s)]?.A.k ?? 1));
}

function diveFrame(sheets: Sheets, key: string, v: SceneView, sec = v.kdt): number {
  const step = sec < DIVE ? (4.6 * sec) / DIVE : 4.6 + (5 * (sec - DIVE)) / FALL;
  return frameAt(framesOf(sheets, key, v.kh > 0.45 ? 'dive-high' : 'dive-low'), step);
}

/** How far the drawn dive reaches, in metres of the goal's plane: sideways from its middle, and up from the ground. */
function spanOf({ w, h, ay = 0 }: Frame, k: number, { rx }: Camera) {
  // Seen from a sharp angle the goal narrows, and he doesn't.
  const wide = k / Math.abs(rx);
  // The gloves lead: at the drawing's top while he rises, at half its height once he lies flat.
  const gloves = Math.max(0.14, (ay - (h > 140 ? 36 : 0.5 * h)) * k);
  return {
    side: (w / 2) * wide,
    x: (w / 2 - 22) * wide,
    gloves,
    boots: (ay - h + 30) * k,
    top: ay * k,
    low: (ay - h) * k,
  };
}
type Span = ReturnType<typeof spanOf>;

/** Metres from the ball's middle to gloves that touch it. */
const TOUCH = 0.12;
/** A ball that beats him is drawn with its middle at least so many metres from his outline. */
const PASS = BR + 0.08;

/** How far a dive drawn at x must move to meet the ball at (bx, by): with the gloves if he holds it, else anywhere. */
function toBall({ x: reach, gloves, boots }: Span, { fate, kdir }: SceneView, x: number, bx: number, by: number): XY {
  const hand = x + kdir * reach;
  const [dx, dy] = [-2 * kdir * reach, boots - gloves];
  const u = fate === 2 ? 0 : clamp(((bx - hand) * dx + (by - gloves) * dy) / (dx * dx + dy * dy), 0, 1);
  const [wx, wy] = [bx - hand - u * dx, by - gloves - u * dy];
  const share = Math.max(0, 1 - TOUCH / Math.hypot(wx, wy));
  return [share * wx, share * wy];
}

/** How far it must move to clear a ball that beats him: he is drawn short of it, over it or under it. */
function offBall({ side, top, low }: Span, { fate, kh }: SceneView, x: number, bx: number, by: number): XY {
  const above = Math.max(0, by + PASS - low);
  const below = Math.max(0, top - by + PASS);
  if (!above || !below) return [0, 0];
  if (fate === -2) return [0, by < 0.55 * kh + 1.08 ? above : -below];
  const to = Math.sign(bx - x);
  return [-to * Math.max(0, side + PASS - Math.abs(bx - x)), 0];
}

/**
 * Where his figure is drawn: the middle of his body, and how far off the ground. In the sheets every dive is 3.5 m
 * long, so its place comes from the rules. It is moved a little from there: a ball that he stops must be seen to touch
 * him, and no other ball. Then he slides on as he falls.
 */
export function placeOf(sheets: Sheets, v: SceneView, s: Shot): XY {
  const key = keeperKey(KEEPER[sideOf(v)], s);
  const x = v.kx + 0.16 * v.kdir * v.kd;
  const fallen = clamp((v.kdt - DIVE) / FALL, 0, 1);
  const slid = x + 0.7 * (v.kx - v.kdx) * fallen;
  const moment = v.fate > 0 ? Math.min(v.kdt, DIVE) : DIVE;
  const f = v.fate ? sheets.ready[key]?.A.frames[diveFrame(sheets, key, v, moment)] : null;
  if (!f) return [slid, v.hop];
  const span = spanOf(f, keeperScale(sheets, s), v.cam);
  // The ball crosses the line behind him: `bx` is where the camera sees that point in his own plane.
  const bx = v.ax - (KZ * v.cam.rz) / v.cam.rx;
  const [dx, dy] = (v.fate > 0 ? toBall : offBall)(span, v, x, bx, v.ay);
  const share = sm(v.kdt / 0.15);
  return [slid + share * dx, Math.max(-span.low, share * (1 - fallen) * dy)];
}

/** Where the drawn gloves are in the goal's plane: a held ball lies there. Null unless a sheet shows a dive. */
export function glovesOf(sheets: Sheets, v: SceneView, s: Shot): XY | null {
  const key = keeperKey(KEEPER[sideOf(v)], s);
  const f = v.kdv ? sheets.ready[key]?.A.frames[diveFrame(sheets, key, v)] : null;
  if (!f) return null;
  const [x, y] = placeOf(sheets, v, s);
  const span = spanOf(f, keeperScale(sheets, s), v.cam);
  return [x + v.kdir * span.x, y + span.gloves];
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
  const { ok, x, y, s: metre } = pj(v.cam, ...(sheet ? placeOf(sheets, v, s) : ([v.kx, v.kl] as const)), KZ);
  if (!ok) return;
  const scale = keeperScale(sheets, s) * metre;
  if (!sheet) {
    const figure = v.kd > 0.15 ? (side ? 'diveB' : 'diveF') : side ? 'keepB' : 'keepF';
    figAt(g, sheets, figure, x, y, KH * metre, { rot: v.kr * v.cam.rx });
  } else if (v.kdv) {
    const frame = diveFrame(sheets, key, v);
    // Both sheets, from the front and from behind, show a dive towards the pitch's left.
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
