// What a guest leaves on the server when a code connects its phone to a parent's family: recordings that nobody could
// open or delete any more. The server lets them go along to the child, or deletes them with a record that was given up.

import type { GuestLeaveRequest } from '../../../shared/wire';
import { dropKey, readRecord, writeKey } from '../record/storage';
import { pullServerState } from '../record/sync';
import { ask, LEFT_KEY } from '../server';

/** The former family's key, and where its device has gone; kept until the server has answered. */
type Left = GuestLeaveRequest & { from: string };
/** The same, on a device without room to store it. */
let unstored: Left | null = null;

/** The server may still be busy with a recording, or be starting anew. */
const AGAIN = 30_000;
let again = 0;

export function noteLeft(left: Left): void {
  unstored = writeKey(LEFT_KEY, JSON.stringify(left)) ? null : left;
}

export const isLeaving = (): boolean => !!(unstored || readRecord(LEFT_KEY));

/** Has those recordings moved or deleted, once the record is safe in its new place. */
export async function clearLeft(): Promise<void> {
  const left = unstored ?? (readRecord(LEFT_KEY) as Left | null);
  if (!left) return;
  const { from, key, child } = left;
  const send: GuestLeaveRequest = { key, child };
  const answer = (await pullServerState()) === 'safe' ? await ask('/guest/leave', { key: from, send }) : null;
  // A refused key: the family is gone already.
  if (!answer?.body.ok && answer?.status !== 401) {
    clearTimeout(again);
    again = window.setTimeout(clearLeft, AGAIN);
    return;
  }
  unstored = null;
  dropKey(LEFT_KEY);
}
