// Accent rings on the floor: they close in, fill while the light is held in them, and burst or fade.
import { clamp } from '../../../../shared/values';
import type { Ctx2D } from '../../../kit/contract';
import { hoop } from '../../../kit/pen';
import { asLight } from '../../common/stamps';
import { ACC_WIN0, ACC_WIN1, isClosed, type Ring } from '../show';
import { blot, type Scene, still } from './scene';
import type { View } from './view';

/** Beats for which a ring shows before its accent, and after it has closed. */
const AHEAD = 2;
const AFTER = 1.2;
/** The ring's radius in its sheet; height against width of one drawn by code. */
const SHEET_R = 90;
const FLAT = 0.42;

/** The ring's look at this beat; null when it isn't shown. In a replay it may close later, or never have closed. */
export function ringLook(ring: Ring, { b, live }: Pick<View, 'b' | 'live'>): Ring['st'] | null {
  if (b < ring.b - AHEAD) return null;
  if (isClosed(ring) && (live || b >= ring.tEnd)) return b > ring.tEnd + AFTER ? null : ring.st;
  if (b > ring.b + ACC_WIN1) return null;
  return b < ring.b + ACC_WIN0 ? 'waiting' : 'open';
}

function drawRing(g: Ctx2D, { s, T }: Scene, ring: Ring, look: Ring['st'], { b, live }: View): void {
  const { x, y } = ring;
  const { GOLDC } = s.dress;
  const rx = 1.25 * s.GM.racc;
  const ringSpr = (name: string, size: number, alpha: number) =>
    still(g, s, 'shl-ring', name, x, y, { color: GOLDC, scale: (rx / SHEET_R) * size, alpha });
  const outline = (size: number, color: string, width: number, alpha: number) => {
    g.globalAlpha = alpha;
    hoop(g, x, y, rx * size, FLAT * rx * size, color, width);
    g.globalAlpha = 1;
  };
  const since = (beats: number) => clamp((b - ring.tEnd) / beats, 0, 1);

  if (look === 'waiting') {
    const q = clamp((b - ring.b + AHEAD) / (AHEAD + ACC_WIN0), 0, 1);
    if (!ringSpr('ring', 2.4 - 1.4 * q, 0.25 + 0.7 * q)) outline(2.4 - 1.4 * q, GOLDC, 2, 0.25 + 0.7 * q);
  } else if (look === 'open') {
    const pulse = 1 + 0.06 * Math.sin(4 * Math.PI * b);
    const drawn = ringSpr(ring.on ? 'ring_on' : 'ring', pulse, 1);
    if (!drawn) {
      asLight(g, () => blot(g, T.gold, x, y, 1.6 * rx, 0.7 * rx));
      outline(pulse, GOLDC, 3, 1);
    }
    const held = live ? Math.min(1, ring.hold / s.ACC_NEED) : 0;
    const r = rx * pulse;
    const [ax, ay] = drawn ? [1.08 * r, 0.45 * r] : [r, FLAT * r];
    if (!held) return;
    // A dark groove, or the pale arc is lost in the light that it measures.
    hoop(g, x, y, ax, ay, '#8a3a00', 9, held);
    hoop(g, x, y, ax, ay, '#fff6d0', drawn ? 5 : 6, held);
  } else if (look === 'scored') {
    const e = since(AFTER);
    if (!ringSpr('ring_hit', 1 + 0.9 * e, 1 - e)) outline(1 + 1.6 * e, '#fff1b8', 4 * (1 - e) + 1, 1 - e);
  } else {
    const e = since(0.8);
    if (!ringSpr('ring', 1 - 0.4 * e, 0.4 * (1 - e)) && look === 'missed')
      outline(1 - 0.4 * e, '#c9b8e8', 2, 0.5 * (1 - e));
  }
}

export function drawRings(g: Ctx2D, sc: Scene, V: View): void {
  for (const ring of sc.s.rings) {
    const look = ringLook(ring, V);
    if (look) drawRing(g, sc, ring, look, V);
  }
}
