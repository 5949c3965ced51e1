// What flies about while the can sprays: mist, sparkles and the worn trail.

import { fxOn } from '../../kit/quality';
import { heroNozzle } from './hero';
import { burst, heroColor, type ItemMote, type Mural } from './mural';
import type { Phase } from './settings';

/** A random number between these two, for decoration alone. */
export const about = ({ drand }: Mural, from: number, to: number): number => from + (to - from) * drand();

export function addItemMote(m: Mural, mote: Omit<ItemMote, 'l'>): void {
  if (m.itP.length < 60 && m.ctx.gfx.has('sh-items')) m.itP.push({ ...mote, l: mote.life });
}

function sparkle(m: Mural, { kind }: Phase, x: number, y: number): void {
  m.spr.gl = m.set.RED ? 0.14 : 0.06;
  burst(m, x, y, {
    n: 2,
    shape: 'star',
    colors: ['#ffffff', heroColor(m)],
    add: true,
    speed: [20, 80],
    life: [0.25, 0.5],
    size: [2, 4],
  });
  if (kind !== 'fill') m.marks.push({ is: 'fleck', kind, x: x + about(m, -4, 4), y: y + about(m, -4, 4) });
}

/** In this step the nozzle moves from `spr` to (x, y). */
export function sprayMotes(m: Mural, ph: Phase, x: number, y: number, dt: number): void {
  const { set, spr, mist } = m;
  if (!fxOn(m)) return;
  spr.gl -= dt;
  spr.tr -= dt;
  if (set.LOOK.fx2 && spr.gl <= 0) sparkle(m, ph, x, y);
  if (set.TRAIL && !set.RED && spr.tr <= 0) {
    spr.tr = 0.06;
    const comet = set.TRAIL === 'comet';
    addItemMote(m, {
      anim: set.TRAIL,
      x,
      y,
      vx: about(m, -15, 15),
      vy: about(m, -15, 15),
      life: 0.45,
      rot: comet ? Math.atan2(y - spr.y, x - spr.x) : about(m, 0, 2 * Math.PI),
      scale: comet ? 0.55 : 0.5,
    });
  }
  const c = heroColor(m);
  const nozzle = !set.RED && mist.length < 60 && heroNozzle(m);
  if (nozzle) {
    mist.push({
      ...nozzle,
      c,
      vx: about(m, 20, 60),
      vy: about(m, -80, -30),
      l: about(m, 0.2, 0.4),
      s: about(m, 1.2, 2.8),
    });
  }
  if (mist.length >= (set.RED ? 10 : 46)) return;
  for (let i = 0; i < 2; i++) {
    const way = about(m, 0, 2 * Math.PI);
    const v = about(m, 20, 80);
    mist.push({ x, y, c, vx: v * Math.cos(way), vy: v * Math.sin(way), l: about(m, 0.18, 0.38), s: about(m, 1, 2.8) });
  }
}
