// Mails to parents. They leave by the family's own mail account, the setting MAIL. Without one, or when it fails,
// whoever runs the server finds the text: in its terminal, and as a file in the data folder.
import { createTransport } from 'nodemailer';
import { leaveMail, type Store } from './store';

export interface Account {
  host: string;
  port: number;
  /** Encrypted from the first byte. */
  secure: boolean;
  auth: { user: string; pass: string };
}

interface Mail {
  to: string;
  subject: string;
  text: string;
  /** What the terminal says instead. */
  line: string;
  /** What the parent waits for, in words for the parent. */
  what: string;
}

/** Milliseconds. The parent's page waits a little longer. */
const LIMIT = 12_000;

/** The account behind the setting. No error may repeat it: it holds a password. */
export function readAccount(setting: string): Account {
  try {
    const { protocol, hostname: host, port, username, password } = new URL(setting);
    const auth = { user: decodeURIComponent(username), pass: decodeURIComponent(password) };
    const secure = protocol === 'smtps:';
    // A / or # in the password would end the host in its middle.
    if (/^smtps?:\/\/[^/?#]+\/?$/i.test(setting) && auth.user && auth.pass) {
      return { host, port: Number(port) || (secure ? 465 : 587), secure, auth };
    }
  } catch {
    // told below
  }
  throw new Error(
    'MAIL must look like smtps://name:password@smtp.example.org. In the name and the password, write %40 for @, %23 for #, %2F for / and %25 for %.',
  );
}

/** Whether a mail can go there. Russian letters before the @ come from a keyboard left in Russian, unless the domain
 *  ends in some too. */
export const isAddress = (email: string): boolean =>
  /^([\w.!#$%&'*+/=?^`{|}~-]+|[\p{L}\d._+-]+(?=.*\.\p{Script=Cyrillic}+$))@([\p{L}\d-]+\.)+[\p{L}\d-]+$/u.test(email);

async function post(account: Account, { to, subject, text }: Mail): Promise<void> {
  const { host, auth } = account;
  // Encryption and a genuine certificate are required, or somebody on the way could hear the password. A mail server on
  // this machine needs neither: nobody is on the way, and it signs its certificate itself.
  const isFar = !/^(localhost|127\.[\d.]+)$/.test(host);
  const security = { requireTLS: isFar, tls: { rejectUnauthorized: isFar } };
  const from = { name: 'Вербинка', address: auth.user.includes('@') ? auth.user : `${auth.user}@${host}` };
  const mail = { from, to: { name: '', address: to }, subject, text, signal: AbortSignal.timeout(LIMIT) };
  await createTransport({ ...account, ...security }).sendMail(mail);
}

/** Mails a text. When it could not leave, says where it lies, in words for the parent; else "". */
export async function sendMail(kept: Store, account: Account | null, mail: Mail): Promise<string> {
  if (account) {
    try {
      await post(account, mail);
      return '';
    } catch (error) {
      // A mail server's own words stay out of the log: some repeat what they were sent.
      const { code, originalCode, responseCode } = error as Record<string, string | undefined>;
      console.error(`A mail could not be sent: ${[originalCode ?? code, responseCode].filter(Boolean).join(' ')}`);
    }
  }
  leaveMail(kept, mail.to, mail.text);
  const isSeen = process.stdout.isTTY; // and by nobody else: no log ever holds a code
  if (isSeen) console.log(`\nFor ${mail.to.replace(/\p{C}/gu, '')}: ${mail.line}`);
  const why = account ? 'Письмо не ушло' : 'Этот сервер не отправляет писем';
  const place = isSeen ? 'в окне, где он запущен' : 'в папке mails';
  return `${why}. ${mail.what} — на компьютере с сервером: ${place}`;
}
