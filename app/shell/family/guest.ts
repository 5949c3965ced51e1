// The family that a device has of its own until a parent's code connects it, and the parent's consent on the server.

import { CONSENT_VERSION } from '../../../shared/consent';
import type { ChildAddRequest, ConsentRequest, GuestRequest, KeyReply } from '../../../shared/wire';
import { bringLessons } from '../lesson';
import { changePlace } from '../record/device';
import { keepLasting } from '../record/lasting';
import { childGrade, saveState, state } from '../record/state';
import { dropKey, readKey, writeKey } from '../record/storage';
import { __wiped, type Unknown } from '../record/sync';
import { ask, consentSync, famChild, famKey, guestDevice, identity, identityOf } from '../server';
import { analyticsSrc } from '../usage';
import { finishDeletion } from './delete';
import { leaveDeleted } from './move';
import { famRefreshStatus } from './status';

/** Right after consent a device without a key gets a family of its own. Without a server the child plays on locally. */
export async function createGuest(): Promise<void> {
  const before = famKey();
  const request: GuestRequest = { device: guestDevice(), src: analyticsSrc() };
  const answer = await ask<KeyReply>('/guest', { send: request });
  // A code that the parent typed in the meantime has already led to the right family.
  if (!answer?.body.ok || !answer.body.key || famKey() !== before) return;
  const former = identity();
  changePlace(identityOf(answer.body.key, famChild()), true); // a lesson in another tab goes along
  bringLessons(former, false);
  saveState();
  void keepLasting();
  void logConsent();
  void famRefreshStatus();
}

/** The server's data are an older copy and lack this device's family or child. A guest begins a new family with its
 *  record; a linked child gets its place back. */
export async function makeAgain(what: Unknown): Promise<boolean> {
  const key = famKey();
  if (what === 'unknown child') {
    const child: ChildAddRequest = { name: state.nickname || 'Ребёнок', grade: String(childGrade()), id: famChild() };
    return !!(await ask('/family/child', { key, send: child }))?.body.ok;
  }
  if (await finishDeletion()) return false; // deleted from this device, which begins anew
  if (what === 'deleted family') {
    void leaveDeleted();
    return false;
  }
  if (famChild()) return false; // only the parent can connect a linked child again
  dropKey('zw_consent_logged');
  await createGuest();
  return famKey() !== key;
}

/** When the consent was given without a network, there is no family yet: the server is asked for one again. */
export async function ensureFamily(): Promise<void> {
  if (!famKey() && consentSync() === '1' && !__wiped) await createGuest();
}

/** Tells the server that the parent has agreed on this device. If no answer comes, the next start tells it again. */
export async function logConsent(): Promise<void> {
  if (readKey('zw_consent_logged') === '1' || consentSync() !== '1' || !famKey()) return;
  const consent: ConsentRequest = { text_id: 'parent-consent', version: CONSENT_VERSION, device: guestDevice() };
  const answer = await ask('/consent', { key: famKey(), send: consent });
  if (answer?.ok) writeKey('zw_consent_logged', '1');
}
