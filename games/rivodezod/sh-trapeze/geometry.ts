// Where hands, bodies and bars are, for any angle of the swing.
import { clamp } from '../../../shared/values';
import type { Point } from '../../kit/contract';
import type { Act, Rig } from './act';
import { K } from './constants';

export const TURN = 2 * Math.PI;

/** The middle of the bar, or a catcher's hands. */
export const catchPt = (r: Rig, th: number): Point => ({ x: r.x + K.L * Math.sin(th), y: r.y + K.L * Math.cos(th) });

/** The centre of a body that hangs there. */
export const bodyPt = (r: Rig, th: number): Point => ({ x: r.x + K.RC * Math.sin(th), y: r.y + K.RC * Math.cos(th) });

/** The platform's deck lies under the soles of the hero who holds the bar drawn back. */
export function platPt(a: Act, r: Rig): Point {
  const { x, y } = catchPt(r, -K.START);
  return { x, y: y + a.FEET };
}

/** Angle of a rig that swings by itself. */
export const rigAngleAt = (r: Rig, t: number): number => (r.amp ? r.amp * Math.sin(r.w * t + r.ph) : 0);

/** How far the present speed will carry the swing. */
export const ampOf = (th: number, om: number): number => Math.acos(clamp(Math.cos(th) - om ** 2 / (2 * K.W02), -1, 1));

/** The hands of a body turned by da; a tucked body keeps them close. */
export function handsOf({ hero }: Act, open: boolean): Point {
  const reach = open ? K.BODY : 0.35 * K.BODY;
  return { x: hero.x + reach * Math.sin(hero.da), y: hero.y - reach * Math.cos(hero.da) };
}

/** The same angle between −π and π. */
export const wrap = (angle: number): number => Math.atan2(Math.sin(angle), Math.cos(angle));

/** Turns towards an angle the shorter way. */
export const turnTo = (from: number, to: number, k: number): number => from + wrap(to - from) * Math.min(1, k);

export const ease = (from: number, to: number, k: number): number => from + (to - from) * Math.min(1, k);
