// The hero under the wall mimes what the child does: which frame is shown.
import type { Point } from '../../kit/contract';
import { animOf, frameLooped, frameOnce } from '../common/dance';
import { HERO_SHEET, type Mural } from './mural';

export const bowSheet = ({ set }: Mural): string => `${HERO_SHEET}-cel-${set.CELK}`;

/** A cue: the signature pose for so many seconds, a shake of the can, or only a little jolt. */
export function shPlay(m: Mural, cue: 'tag' | 'shake' | 'pop', sec = Number.POSITIVE_INFINITY): void {
  if (cue === 'shake') m.heroShake = 0.75;
  if (cue === 'tag') {
    m.heroTagT = sec;
    m.hero.t = 0;
  }
  m.ctx.juice.squash(m.shSq, 0.12, 260);
}

function frameOf({ ctx: { gfx }, hero }: Mural, anim: string, sec: number, loops: boolean): number {
  const frames = animOf(gfx, hero.sheet, anim) ?? [0];
  const share = (sec * (gfx.atlas(hero.sheet)?.fps?.[anim] ?? 12)) / frames.length;
  return loops ? frameLooped(frames, share) : frameOnce(frames, share);
}

export function heroFrame(m: Mural, dt: number): void {
  const { hero } = m;
  const { CELK } = m.set;
  m.heroShake -= dt;
  m.heroTagT -= dt;
  if (CELK && hero.celT >= 0) {
    hero.sheet = bowSheet(m);
    hero.frame = frameOf(m, CELK, hero.celT, CELK === 'spin' || CELK === 'wave');
    hero.celT += dt;
    return;
  }
  const anim = m.shakeT > 0 || m.heroShake > 0 ? 'shake' : m.spr.on ? 'spray' : m.heroTagT > 0 ? 'tag' : 'idle';
  hero.t = anim === hero.anim ? hero.t + dt : 0;
  hero.anim = anim;
  // At rest the hero stands as at the end of the signature pose.
  hero.frame =
    anim === 'idle' ? frameOf(m, 'tag', Number.POSITIVE_INFINITY, false) : frameOf(m, anim, hero.t, anim !== 'tag');
}

/** Where the nozzle of the hero's can is, in the layout's coordinates; null without the sheet. */
export function heroNozzle({ ctx, hero, L }: Mural): Point | null {
  const f = ctx.gfx.atlas(hero.sheet)?.frames[hero.frame];
  if (!f) return null;
  const { ax = 0, ay = 0, nx = ax, ny = 0 } = f;
  return { x: L.shX + (nx - ax) * L.shS, y: L.shY + (ny - ay) * L.shS };
}
