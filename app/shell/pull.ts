// Bringing the server's copy of the child's state to this device.

import type { StateCopy, StateReply } from '../../shared/wire';
import { closeNickname } from './gates/nickname';
import { ask, dataAllowed, famChild, famKey } from './server';
import { redrawWorld } from './skins/world';
import { forgetState, loadStateFrom, saveState, state } from './state';
import { readRecord } from './storage';
import { LS_KEY, owedPull, pushState, settlePull, statePath } from './sync';

/** True when the server's copy was taken. This device's own record stays only when it is newer and its piggy bank,
 *  which never shrinks, is not behind: the empty record of a new phone is "newer" than anything. */
export async function pullServerState(): Promise<boolean> {
  if (!dataAllowed()) return false;
  const asked = famKey() + famChild();
  const answer = await ask<StateReply>(statePath(), { key: famKey(), fresh: true });
  if (!answer?.ok || !answer.body) return false;
  // Meanwhile somebody connected this device elsewhere; that connection pulls for itself.
  if (famKey() + famChild() !== asked) return false;
  const otherChild = owedPull() === 'take';
  settlePull();
  const { empty } = answer.body;
  const copy: StateCopy = answer.body.empty ? {} : answer.body;
  // A family without a copy, or without children of its own, goes on with this device's record.
  if (empty && !(otherChild && famChild())) return false;
  if (otherChild) forgetState();
  else {
    const own = readRecord(LS_KEY) || {};
    const number = (value: unknown): number => Number(value) || 0;
    if (number(own.savedTs) > number(copy.savedTs) && number(own.stars) >= number(copy.stars)) {
      pushState(true);
      return false;
    }
  }
  loadStateFrom({ ...copy });
  saveState();
  redrawWorld();
  // A new phone asks for a nickname while the copy is on its way; a child who has one needs no other.
  if (state.nickname) closeNickname();
  return !empty;
}

/** At start: a connection whose first pull got no answer is made good. */
export function pullOwed(): void {
  if (owedPull()) void pullServerState();
}
