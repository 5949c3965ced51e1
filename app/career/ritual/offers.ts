// Which offer the ceremony is about.

import type { World } from '../../../shared/child-state';
import { rw3 } from '../../rewards/bound';
import { rw3MyName } from '../../rewards/names';
import { type Offer, RW3_STEPS } from '../../rules/careers/tables';
import { state } from '../../shell/record/state';

/** Offer `idx` of the open window; null when there is none. */
export function rw3Offer(world: World, idx: number): Offer | null {
  const next = rw3().window?.next;
  if (next === null || next === undefined) return null;
  return RW3_STEPS[world][next]?.offers[idx] ?? null;
}

/** The club or venue whose contract is signed: the child's own when the child stays. */
export function rw3RitualClub(): string {
  const idx = rw3().ritual?.idx ?? null;
  return (idx === null ? null : rw3Offer(state.world, idx)?.n) ?? rw3MyName();
}
