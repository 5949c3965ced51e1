// The side-on camera: it pans and zooms, and keeps the truss at one height of the screen.
import { clamp } from '../../../shared/values';
import type { BurstOptions, Point } from '../../kit/contract';
import type { Act } from './act';
import { K } from './constants';
import { ampOf, catchPt, platPt } from './geometry';

const CAM = {
  /** Share of the hero's sideways swing that the camera follows; with less motion. */
  k: 0.4,
  calm: 0.2,
  zmin: 0.72,
  zmax: 1.25,
  zfly: 1.35,
  zfall: 1.1,
  /** Closer still while a somersault turns. */
  flip: 1.06,
  /** Margins: beside the hero's swing, beyond the target, around a flight. */
  mh: 50,
  mt: 30,
  mf: 60,
  /** From the body's centre to above the head. */
  head: 76,
};

/** The scene's height at the middle of the screen. */
export const camY = (z: number): number => K.PY + 220 / z;

/** Screen point of a point of the scene, as the live camera sees it, or another. */
export function toScreen({ cam: live, S0, ctx }: Act, x: number, y: number, cam = live): Point {
  const s = S0 * cam.z;
  return { x: (x - cam.x) * s + ctx.W / 2, y: (y - camY(cam.z)) * s + ctx.H / 2 };
}

/** Particles at a point of the scene. */
export function burstAt(a: Act, x: number, y: number, o: BurstOptions): void {
  const at = toScreen(a, x, y);
  a.ctx.juice.burst(at.x, at.y, { shape: 'spark', size: [2, 5], ...o });
}

interface Target {
  x: number;
  z: number;
  /** How fast the camera follows, 1/s. */
  kx: number;
  kz: number;
}

/** Keeps in view the hero's whole swing and the far end of the target's swing. */
function swingTarget(a: Act, vw0: number): Target {
  const { hero, cur, tgt, set } = a;
  const A = hero.st === 'swing' ? clamp(ampOf(hero.th, hero.om), 0.3, 1.25) : K.START;
  // On the platform nothing moves yet: there the child sees at once where the way leads.
  const k = hero.st === 'stand' ? 0 : set.REDUCED ? CAM.calm : CAM.k;
  const back = (1 - k) * K.RC * Math.sin(A);
  const end = tgt ? tgt.x - cur.x + K.L * Math.sin(Math.min(Math.abs(tgt.amp), 1.2)) : 200;
  const right = Math.max(back + CAM.mh, end + CAM.mt);
  const vw = clamp(right + CAM.mh + back, vw0 / CAM.zmax, vw0 / CAM.zmin);
  const low = right - vw / 2;
  const high = vw / 2 - CAM.mh - back;
  // When the view can't get any wider, it keeps the back end of the hero's swing and loses some of the far side.
  const c0 = low <= high ? low + 0.9 * (high - low) : high;
  const z = vw0 / vw;
  return {
    x: cur.x + c0 + k * (hero.x - cur.x),
    z,
    kx: 3.6 + 4.4 * Math.min(1, a.camRamp / 0.8),
    kz: z < a.cam.z ? 4 : 2.2,
  };
}

/** The hero, where he is going, and the hands that wait for him. */
function flightTarget(a: Act, vw0: number): Target {
  const { hero, cur, tgt } = a;
  const hop = hero.st === 'bounce';
  const lead = hop ? hero.x : hero.x + hero.vx * K.AIR * 0.25;
  const goal = tgt ? catchPt(tgt, tgt.th).x : cur.x + 200;
  const lo = (hop ? Math.min(hero.x, platPt(a, cur).x) : Math.min(hero.x, lead, goal)) - CAM.mf;
  const hi = Math.max(Math.max(hero.x, lead) + CAM.mf, goal + CAM.mt);
  const down = hop || hero.st === 'fall';
  const most = (down ? CAM.zfall : CAM.zfly) * (hero.rotT > hero.rot ? CAM.flip : 1);
  let z = clamp(vw0 / (hi - lo), CAM.zmin, most);
  // The head stays below the heads-up display.
  const over = K.PY - (hero.y - CAM.head);
  if (over > 0) z = Math.max(CAM.zmin, Math.min(z, 84 / over));
  return { x: (lo + hi) / 2, z, kx: 3.6, kz: down ? 6 : 2.2 };
}

export function camTarget(a: Act): Target {
  const vw0 = a.ctx.W / a.S0;
  return a.hero.st === 'stand' || a.hero.st === 'swing' ? swingTarget(a, vw0) : flightTarget(a, vw0);
}

export function stepCamera(a: Act, dt: number): void {
  const { cam } = a;
  const { x, z, kx, kz } = camTarget(a);
  cam.x += (x - cam.x) * (1 - Math.exp(-dt * kx));
  cam.z += (z - cam.z) * (1 - Math.exp(-dt * kz));
}
