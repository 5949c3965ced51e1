// Which frame shows what a player is doing.
import { clamp } from '../../../shared/values';
import type { Sheets } from '../../kit/sheets';
import { celFrame } from '../common/kicker';
import { FOE_CHARGE } from './constants';
import type { Player } from './match';
import type { Outfit } from './wardrobe';

/**
 * How a frame is put on the player: its anchor on his feet, its lower edge on his feet, or its centre on his body.
 * `PIVOTED` is like `ON_FEET`, but the frame tilts about his body.
 */
export const ON_FEET = 0;
export const ON_EDGE = 1;
export const CENTRED = 2;
export const PIVOTED = 3;

export interface Pose {
  /** The animation and the place in it; beyond its end the last frame stays. */
  nm: string;
  k: number;
  /** Tilt in radians. */
  rot: number;
  /** How the frame is put on the player: `ON_FEET` to `PIVOTED`. */
  an: number;
  /** 1: turned round. */
  m: number;
}

export const P = (nm: string, k: number, rot = 0, an = ON_FEET, m = 0): Pose => ({ nm, k: Math.floor(k), rot, an, m });

/** A cannon's charge from 0 to 1. */
export const chargeOf = (p: Player): number => clamp(p.face > 0 ? p.chargeT : p.chargeT / FOE_CHARGE, 0, 1);

/** How many of these marks the value has passed. */
const passed = (value: number, ...marks: number[]): number => marks.filter((mark) => value >= mark).length;

const stride = (p: Player): number => (p.runD / 10) % 8;

function celebrating(p: Player, has: Outfit, sheets: Sheets): Pose {
  const back = p.celDir < 0 && (p.cel === 'plane' || p.cel === 'knees') ? 1 : 0;
  if (has.duel && p.air) return P('jump', 2 + passed(-p.vy, -200, 200), 0, ON_EDGE);
  if (p.cel && has.cel) return P('cel', celFrame(sheets, has.cel, p.celG), 0, ON_FEET, back);
  if (p.cel === 'plane') return P('run', stride(p), 0.16 * Math.sin(7 * p.celT), ON_FEET, back);
  if (p.cel === 'knees') return P('celebrate', 3, -0.12 * p.face);
  return P('celebrate', (12 * p.celT) % 8);
}

function kicking({ kickT: t, kickKind: kind, kickAir, air, face }: Player, has: Outfit): Pose {
  if (has.duel && kind === 'head') return P('header', 2 + 14 * t, 0, air ? ON_EDGE : ON_FEET);
  if (has.duel && kind === 'cannon') return P('cannon', 4 + 7 * t);
  // The rival clears in the air with the scissors too.
  const scissors = face > 0 ? kind === 'scissors' : kind === 'drive' && kickAir;
  if (scissors && has.scissors) return P('scissors', t < 0.04 ? 2 : 3 + (t - 0.04) / 0.11, 0, ON_EDGE);
  if (has.duel && kickAir) return P('volley', 1 + 16 * t, kind === 'scissors' ? -0.55 * face : 0, ON_EDGE);
  return P('kick', 2 + 22 * t);
}

export function pose(p: Player, has: Outfit, sheets: Sheets): Pose {
  const { face, vy } = p;
  const { duel } = has;
  if (duel && p.fallT >= 0) return P('fall', 12 * p.fallT);
  if (p.celT >= 0) return celebrating(p, has, sheets);
  if (p.flipT >= 0) {
    const q = Math.min(1, p.flipT / 0.3);
    return duel ? P('bicycle', p.flipT / 0.07, 0, CENTRED) : P('kick', 3 + 3 * q, -2.7 * q * face, PIVOTED);
  }
  if (p.stun > 0) return P('run', 0, 0.18 * Math.sin(40 * p.stun), PIVOTED);
  if (p.kickT >= 0) return kicking(p, has);
  if (p.windT >= 0)
    return P('kick', Math.min(2, (3 * p.windT) / p.windDur), face * (p.windKind === 'lob' ? -0.16 : 0.07));
  if (p.charging) return duel ? P('cannon', passed(chargeOf(p), 0.3, 0.55, 0.8)) : P('kick', 1, -0.05 * face);
  if (p.feintT >= 0) return P('feint', 13 * p.feintT);
  if (p.air && duel) return P('jump', 1 + passed(-vy, -320, -120, 120, 320), 0, ON_EDGE);
  if (p.air) return vy > 0 ? P('run', 2, -0.08 * face, PIVOTED) : P('run', 5, 0.05 * face, PIVOTED);
  return Math.abs(p.vx) > 25 ? P('run', stride(p), 0.04 * Math.sign(p.vx)) : P('dribble', 0);
}
