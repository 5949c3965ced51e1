// What one picture of the scene shows: `View` is taken live in every frame. `Snap` and `GhostSnap` are small copies for
// replays and record ghosts, which are stored on the device.
import type { Point } from '../../kit/contract';
import { type Act, makeRig, type Rig } from './act';
import { catchPt } from './geometry';
import { type FrameChoice, heroFrame } from './hero';

const whole = Math.round;

export interface Snap {
  /** The camera's place and zoom. */
  cx: number;
  cz: number;
  /** The hero's centre, and the body's angle as drawn. */
  hx: number;
  hy: number;
  da: number;
  /** Pivot, angle, catcher and last catcher: of the held rig, then of the target. */
  r: number[];
  /** The net's dent: depth and place. */
  ns: number;
  nx: number;
  /** A somersault was asked for in this flight. */
  fl: number;
  /** The hero's picture. */
  fr: FrameChoice | null;
}

const rigNumbers = (r: Rig | null): number[] =>
  r ? [r.x, r.y, r.th, r.type === 'catcher' ? 1 : 0, r.final ? 1 : 0] : [0, 0, 0, 0, 0];

export function snap(a: Act): Snap {
  const { cam, hero, net } = a;
  return {
    cx: cam.x,
    cz: cam.z,
    hx: hero.x,
    hy: hero.y,
    da: hero.da,
    r: [...rigNumbers(a.cur), ...rigNumbers(a.tgt)],
    ns: net.sag,
    nx: net.x,
    fl: hero.rotT > 0 ? 1 : 0,
    fr: heroFrame(a),
  };
}

export interface GhostSnap {
  x: number;
  y: number;
  /** Sheet, frame, pin and turn of the hero's picture. */
  s?: number;
  f?: number;
  k?: number;
  r?: number;
  /** The pivot he hangs from. */
  px?: number;
  py?: number;
}

export function ghostSnap(a: Act): GhostSnap {
  const { hero, cur } = a;
  const fr = heroFrame(a);
  if (!fr) return { x: whole(hero.x), y: whole(hero.y) };
  const out: GhostSnap = { x: whole(fr.x), y: whole(fr.y), s: fr.s, f: fr.f, k: fr.k, r: whole(fr.r * 100) / 100 };
  if (hero.st !== 'stand' && hero.st !== 'swing') return out;
  return { ...out, px: whole(cur.x), py: whole(cur.y) };
}

// ── The picture ─────────────────────────────────────────────────────────────

export interface View {
  cam: { x: number; z: number };
  hero: { x: number; y: number; sx: number; sy: number; glow: number; flipping: boolean; fr: FrameChoice | null };
  rigs: readonly Rig[];
  /** The rig the hero hangs from, and the one that waits for him. */
  held: Rig | null;
  tgt: Rig | null;
  trail: readonly Point[] | null;
  plat: Act['plat'] | null;
  net: { sag: number; x: number };
  live: boolean;
}

export function liveView(a: Act): View {
  const { hero } = a;
  const { st } = hero;
  return {
    cam: a.cam,
    hero: { ...hero, flipping: hero.rotT > 0, fr: heroFrame(a) },
    rigs: a.rigs,
    held: st === 'stand' || st === 'swing' ? a.cur : null,
    tgt: a.tgt,
    trail: st === 'fly' || st === 'fall' ? a.trail : null,
    plat: a.plat,
    net: a.net,
    live: true,
  };
}

function storedRig(r: readonly number[], from: number): Rig | null {
  const [x = 0, y = 0, th = 0, catcher, final] = r.slice(from, from + 5);
  if (from && !x) return null;
  return makeRig(from, x, { y, th, type: catcher ? 'catcher' : 'bar', final: !!final });
}

export function replayView(stored: Snap): View {
  const { cx, cz, hx, hy, r, ns, nx, fl, fr } = stored;
  const cur = storedRig(r, 0)!;
  const tgt = storedRig(r, 5);
  const hands = catchPt(cur, cur.th);
  const hangs = !!fr?.k && Math.hypot(fr.x - hands.x, fr.y - hands.y) < 2;
  return {
    cam: { x: cx, z: cz },
    hero: { x: hx, y: hy, sx: 1, sy: 1, glow: 0, flipping: !!fl, fr },
    rigs: tgt ? [cur, tgt] : [cur],
    held: hangs ? cur : null,
    tgt,
    trail: null,
    plat: null,
    net: { sag: ns, x: nx },
    live: false,
  };
}
