// Where the home server is and who this device is to it. Nothing here touches the page or the child's state.

import { timeLimit } from '../../shared/time';
import { isRecord } from '../../shared/values';
import type { Reply } from '../../shared/wire';
import { readKey, writeKey } from './record/storage';

/** Where an app from local files finds its server, unless a parent has typed another address. The build sets it. */
export const HOME_SERVER: string = process.env.HOME_SERVER || '';

/** Put before every server path. A page from the network talks to its own origin, one from local files to the address
 *  that a parent has typed, or the build's. */
export function serverBase(): string {
  if (location.protocol !== 'file:') return '';
  return readKey('zw_server') || HOME_SERVER;
}

/** Where parents read the privacy policy. A page from the network stands on that site itself. */
export const publicSite = (): string => (location.protocol === 'file:' && process.env.PUBLIC_SITE) || serverBase();

/** The latest change of this device's place. It is written first, the family's key and the child's id after it, and the
 *  time (`SINCE_KEY`) last. Until then this note alone counts: another tab, and an app that was killed in between, see
 *  the whole change. */
export const PLACE_KEY = 'zw_joined';
export const SINCE_KEY = 'zw_owned_since';

/** Device storage: a guest has left recordings on the server, still to be moved to the new family or deleted. */
export const LEFT_KEY = 'zw_left';

interface Change {
  /** The child who had this device came from here … */
  from: string;
  /** … to here, together with its record. */
  to: string;
  since: number;
  /** Where the device is now: it may have passed to another child since. */
  place: string;
}

export function lastChange(): Change {
  const [from = '', to = '', since, place = to] = readKey(PLACE_KEY).split('>');
  return { from, to, since: Number(since) || 0, place };
}

/** Family and child together: whose record this device holds. */
export function identity(): string {
  const { since, place } = lastChange();
  return since > Number(readKey(SINCE_KEY)) ? place : identityOf(readKey('zw_family_key'), readKey('zw_child'));
}

export const famKey = (): string => identity().split(' ')[0]!;

/** Id of the child this device is linked to, or "". */
export const famChild = (): string => identity().split(' ')[1]!;

export const identityOf = (key: string, child: string): string => `${key} ${child}`;

/** "1" consent given, "skip" play without recording, "" not asked yet. */
export function consentSync(): string {
  return readKey('zw_consent');
}

/** The gate for everything that carries the child's data away from this device. */
export function dataAllowed(): boolean {
  return consentSync() === '1' && famKey() !== '';
}

/** The tag under which the server lists this device. */
export function guestDevice(): string {
  let id = readKey('zw_guest_dev');
  if (!id) {
    id = Math.random().toString(36).slice(2, 12);
    writeKey('zw_guest_dev', id);
  }
  return `${navigator.userAgent.slice(0, 60)}|${id}`;
}

export interface Answer<T> {
  status: number;
  ok: boolean;
  body: T;
}

/** One JSON request. Null when the home server didn't answer: offline, too slow, or somebody else did. The sign-in page
 *  of a public network answers everything with success, but not with a JSON record. */
export async function ask<T = Reply>(
  path: string,
  options: { key?: string; send?: unknown; fresh?: boolean } = {},
): Promise<Answer<T> | null> {
  const headers: Record<string, string> = {};
  if (options.key) headers['X-Key'] = options.key;
  const init: RequestInit = { headers, signal: timeLimit() };
  if (options.fresh) init.cache = 'no-store';
  if (options.send !== undefined) {
    init.method = 'POST';
    headers['Content-Type'] = 'application/json';
    init.body = typeof options.send === 'string' ? options.send : JSON.stringify(options.send);
  }
  try {
    const reply = await fetch(serverBase() + path, init);
    const body: unknown = await reply.json();
    return isRecord(body) ? { status: reply.status, ok: reply.ok, body: body as T } : null;
  } catch {
    return null;
  }
}
