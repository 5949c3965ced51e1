// Limits what strangers may do only so often. All is counted by network address: names can be made up without end.
import { join } from 'node:path';
import { readJson, writeJson } from './files';
import { seal } from './keys';
import type { Store } from './store';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

// ---- in a quarter of an hour ----

const WINDOW = 15 * MINUTE;
/** So many names are remembered. */
const NAMES = 20_000;
/** The name that was noted last stands at the end. */
const noted = new Map<string, number[]>();

/** Notes one more for this asker, unless there were too many. Whoever asks from this machine itself is not limited. */
export function mayTry(what: string, from: string, most: number): boolean {
  if (!from) return true;
  const who = `${what} ${from}`;
  const tries = (noted.get(who) ?? []).filter((at) => at >= Date.now() - WINDOW);
  if (tries.length >= most) return false;
  noted.delete(who);
  noted.set(who, [...tries, Date.now()]);
  if (noted.size > NAMES) noted.delete(noted.keys().next().value!);
  return true;
}

// ---- in a day: wrong codes, and mails ----

interface Try {
  at: number;
  from: string;
  /** The address of a mail that went out, sealed: it must not outlive its family. */
  to?: string;
}
export interface Tries {
  wrong: Try[];
  mails: Try[];
}

/** Limits for a day. The first `free` tries are anybody's. After them each network address has only `each`, and even a
 *  stranger on all 254 addresses of a home network leaves a parent's phone its own. After `all` nobody may try: there
 *  are only a million codes. */
const WRONG = { free: 50, each: 5, all: 1500 };
/** Mail providers may close an account that sends more than a person writes. */
const MAILS = { free: 50, each: 2, all: 200 };
/** Parents who have signed in before get some more. */
const KNOWN = { each: 10, all: 300 };

const triesPath = (dir: string): string => join(dir, 'tries.json');

export const readTries = (dir: string): Tries =>
  readJson<Tries>(triesPath(dir), ({ wrong, mails }) => Array.isArray(wrong) && Array.isArray(mails)) ?? {
    wrong: [],
    mails: [],
  };

const ofToday = (tries: Try[]): Try[] => tries.filter(({ at }) => Math.abs(Date.now() - at) < DAY);

function isWithin(limit: typeof WRONG, tries: Try[], from: string): boolean {
  if (tries.length < limit.free) return true;
  return tries.length < limit.all && tries.filter((one) => one.from === from).length < limit.each;
}

export const mayGuess = ({ tries }: Store, from: string): boolean => isWithin(WRONG, ofToday(tries.wrong), from);

export function noteWrong({ dir, tries }: Store, from: string): void {
  tries.wrong = [...ofToday(tries.wrong), { at: Date.now(), from }];
  try {
    writeJson(triesPath(dir), tries);
  } catch (error) {
    // It counts all the same, and whoever mistyped is told so, not that the disk is full.
    console.error(`Until the next start wrong codes are only counted in memory: ${(error as Error).message}`);
  }
}

/** Who has asked is forgotten when it no longer counts. */
export function forgetTries(store: Store): void {
  const tries = { wrong: ofToday(store.tries.wrong), mails: ofToday(store.tries.mails) };
  writeJson(triesPath(store.dir), tries);
  store.tries = tries;
}

/** Notes one more mail, unless there were too many. */
export function mayMail(store: Store, from: string, email: string, isKnown: boolean): boolean {
  const mails = ofToday(store.tries.mails);
  const to = seal(store, `mail to ${email}`);
  const isLeft = isKnown && mails.length < KNOWN.all && mails.filter((one) => one.to === to).length < KNOWN.each;
  if (!isLeft && !isWithin(MAILS, mails, from)) return false;
  // Written first: on a full disk no mail goes out, and none counts.
  const tries = { ...store.tries, mails: [...mails, { at: Date.now(), from, to }] };
  writeJson(triesPath(store.dir), tries);
  store.tries = tries;
  return true;
}
