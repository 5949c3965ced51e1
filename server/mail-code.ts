// The code that a parent signs in with. It comes by mail, and stays the same until it is used: a stranger who asks for
// others neither spoils it nor gets more codes to guess, and every mail in the inbox brings the right one.
import { putCode, readCode, takeCode } from './codes';
import { seal } from './keys';
import { isParent, type Store } from './store';
import { mayMail } from './tries';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
/** Minutes for which a request makes the code valid. */
const OPEN = 10;

/** For a parent who asks again and gets no new mail. */
const SAME = 'Код прежний: он в последнем письме и снова действует 10 минут';

/** What is stored of it. */
interface MailCode {
  made: number;
  /** When it was last sent; 0 before the first mail. */
  sent: number;
  /** What became of that mail. */
  news: string;
}

/** The digits are computed from the server's secret, so they can be mailed again without being stored. */
const digitsOf = (store: Store, email: string, { made }: MailCode): string =>
  String(Number.parseInt(seal(store, `digits ${made} ${email}`).slice(0, 12), 16) % 1_000_000).padStart(6, '0');

/** A mail is due when the code is twice as old as at the last one: at most a dozen a day while no code is used. */
const isDue = ({ made, sent }: MailCode): boolean => Date.now() - sent >= Math.max(MINUTE, sent - made);

/** Mails under way, by their address: whoever asks meanwhile waits for the same news. */
const underWay = new Map<string, Promise<unknown>>();

/** Makes the code valid for ten minutes, and calls `send` if a mail is due. Gives back what `send` said of the last
 *  mail, or null if none was sent and none may be. */
export async function mailCode(
  store: Store,
  from: string,
  email: string,
  send: (code: string) => string | Promise<string>,
): Promise<string | null> {
  while (underWay.has(email)) await underWay.get(email);
  const now = Date.now();
  const last = readCode<MailCode>(store, 'email', email);
  // A clock that went back would hold back the next mail until it has caught up.
  const isOfToday = last && now - last.data.made < DAY && now >= Math.max(last.data.made, last.data.sent);
  const code = isOfToday ? last.data : { made: now, sent: 0, news: '' };
  const keep = (data: MailCode): void => putCode(store, 'email', email, OPEN, data);
  if (!isDue(code) || !mayMail(store, from, email, isParent(store, email))) {
    if (!code.sent) return null;
    // Not written again and again for somebody who asks all the time.
    if (last!.until < now + (OPEN - 1) * MINUTE) keep(code);
    return code.news || SAME;
  }
  keep(code);
  const sending = (async () => send(digitsOf(store, email, code)))();
  const over = sending.catch(() => {}).finally(() => underWay.delete(email));
  underWay.set(email, over);
  const news = await sending;
  // A quick parent may have used it already.
  if (readCode(store, 'email', email)) keep({ ...code, sent: now, news });
  return news;
}

/** Whether a code can be typed for this address now. */
export const isOpen = (store: Store, email: string): boolean =>
  (readCode(store, 'email', email)?.until ?? 0) > Date.now();

/** Whether this is the address's code. It works once. */
export function useMailCode(store: Store, email: string, digits: string): boolean {
  const code = readCode<MailCode>(store, 'email', email)?.data;
  return !!code && digitsOf(store, email, code) === digits && !!takeCode(store, 'email', email);
}
