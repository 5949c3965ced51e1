// How the page asks the home server. The family key travels only in the query, the parent's token only in a header.
import { timeLimit } from '../shared/time';
import { isRecord } from '../shared/values';
import type { Reply } from '../shared/wire';
import { read, showGate } from './page';

/** The failure of a read request with a refused key; a mark for the callers, never shown. */
export const UNAUTHORIZED = 'unauthorized';
export const NO_CABINET = 'Не удалось загрузить кабинет';

/** The family key in use. */
export const PK = (): string => read('pk');

/** The key as the query of an address that has none yet. */
export const KQ = (key = PK()): string => (key ? `?key=${encodeURIComponent(key)}` : '');

/** An address with the family key after whatever query it has. */
function withKey(url: string): string {
  const key = PK();
  return `${url}${url.includes('?') ? '&' : '?'}${key ? `key=${encodeURIComponent(key)}` : ''}`;
}

/** Reads a record. A refused key opens the sign-in; an error is never taken for data. */
export async function jget(url: string): Promise<Record<string, unknown>> {
  const data = await readReply(url);
  if (!isRecord(data)) throw new Error('not a record');
  return data;
}

export async function jgetList<T extends object>(url: string): Promise<T[]> {
  const data = await readReply(url);
  if (!Array.isArray(data)) throw new Error('not a list');
  return data.filter(isRecord) as unknown[] as T[];
}

async function readReply(url: string): Promise<unknown> {
  const key = PK();
  const answer = await fetch(withKey(url), { signal: timeLimit() });
  if (answer.status === 401) {
    // A parent who has signed in since isn't asked again.
    if (key === PK()) showGate(key && 'Ключ не подошёл — войдите заново');
    throw new Error(UNAUTHORIZED);
  }
  const data: unknown = await answer.json();
  if (!answer.ok && !(isRecord(data) && data.empty)) throw new Error(`status ${answer.status}`);
  return data;
}

/** A POST whose reply alone says whether it worked. */
export async function post<T extends Reply>(url: string, body: object): Promise<T> {
  const answer = await fetch(url, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
    signal: timeLimit(),
  });
  return (await answer.json()) as T;
}

/** The status with which the server said no to a cabinet request, so that asking again won't help; else 0. */
export const refusal = (error: unknown): number => (error as { status?: number }).status ?? 0;

/** A request of the parent's cabinet. It fails with a text for the parent. */
export async function parentApi<T = unknown>(path: string, body: object = {}): Promise<T & { ok: true }> {
  let answer: Response;
  let data: unknown;
  try {
    answer = await fetch(path, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', 'X-Auth': read('zw_parent_token') },
      body: JSON.stringify(body),
      signal: timeLimit(),
    });
    data = await answer.json();
  } catch {
    throw new Error(NO_CABINET);
  }
  if (answer.ok && isRecord(data) && data.ok === true) return data as T & { ok: true };
  const failure = new Error((isRecord(data) && String(data.error || '')) || NO_CABINET);
  throw answer.status < 500 ? Object.assign(failure, { status: answer.status }) : failure;
}
