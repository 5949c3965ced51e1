// The code that a parent signs in with. It comes by mail, and stays the same until it is used: a stranger who asks for
// others neither spoils it nor gets more codes to guess, and every mail in the inbox brings the right one.
import { newDigits, putCode, readCode, takeCode } from './codes';
import { isParent, type Store } from './store';
import { mayMail } from './tries';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
/** Minutes for which each request opens the way in. */
const OPEN = 10;

interface MailCode {
  code: string;
  made: number;
  /** When it was last sent; 0 before the first mail. */
  sent: number;
}

/** Each mail waits until the code has become twice as old: nobody gets more than a dozen in a day without using one. */
const isDue = ({ made, sent }: MailCode): boolean => Date.now() - sent >= Math.max(MINUTE, sent - made);

/** Opens the way in for ten minutes. Fails when `send` does; false when no mail may go out and none lies in the inbox. */
export async function mailCode(
  store: Store,
  from: string,
  email: string,
  send: (code: string) => unknown,
): Promise<boolean> {
  const now = Date.now();
  const last = readCode<MailCode>(store, 'email', email);
  const code = last && now - last.data.made < DAY ? last.data : { code: newDigits(), made: now, sent: 0 };
  const goes = isDue(code) && mayMail(store, from, email, isParent(store, email));
  if (!goes && !code.sent) return false;
  // Not written again and again for somebody who asks all the time.
  if (!goes && last!.until > now + (OPEN - 1) * MINUTE) return true;
  putCode(store, 'email', email, OPEN, goes ? { ...code, sent: now } : code);
  if (!goes) return true;
  try {
    await send(code.code);
  } catch (error) {
    putCode(store, 'email', email, OPEN, code);
    throw error;
  }
  return true;
}

/** Whether this is the address's code. It works once. */
export const useMailCode = (store: Store, email: string, code: string): boolean =>
  readCode<MailCode>(store, 'email', email)?.data.code === code && !!takeCode(store, 'email', email);
