import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { type AddressInfo, createServer, type Socket } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { TLSSocket } from 'node:tls';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { readyCertificate } from './certificate';
import { readAccount } from './mail';
import { startServer } from './server';

const home = mkdtempSync(join(tmpdir(), 'mail-'));
const PASSWORD = 'гладь#@/%';

/** A mail server that takes one mail at a time, or repeats the password that it refuses. It vouches for its encryption
 *  itself, as those on a family's own machine do. */
let refuses = false;
let received = '';
const office = createServer((socket) => {
  socket.write('220 home\r\n');
  serve(socket);
});
function serve(socket: Socket): void {
  const isSecret = socket instanceof TLSSocket;
  const say = (line: string) => socket.write(`${line}\r\n`);
  let isText = false;
  socket.on('data', (data) => {
    for (const line of String(data).split('\r\n').slice(0, -1)) {
      if (isText || /^RCPT/.test(line)) received += `${line}\n`;
      if (isText && line !== '.') continue;
      isText = /^DATA/.test(line);
      if (/^EHLO/.test(line)) say(`250-home\r\n250 ${isSecret ? 'AUTH PLAIN' : 'STARTTLS'}`);
      else if (/^AUTH/.test(line)) say(refuses ? `535 no ${line} ${atob(line.split(' ')[2]!)} ${PASSWORD}` : '235 yes');
      else say(isText ? '354 go on' : '250 yes');
      if (/^STARTTLS/.test(line)) {
        socket.removeAllListeners('data');
        serve(new TLSSocket(socket, { isServer: true, key: pem, cert: pem }));
      }
    }
  });
  socket.on('error', () => {});
}

let pem = '';
let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  pem = await readyCertificate(home, ['127.0.0.1']);
  await new Promise<void>((done) => office.listen(0, '127.0.0.1', done));
  const { port } = office.address() as AddressInfo;
  const mail = `smtp://mama%40example.org:${encodeURIComponent(PASSWORD)}@127.0.0.1:${port}`;
  server = await startServer({ port: 0, dataDir: home, site: home, mail, quiet: true });
});
afterAll(async () => {
  await server.close();
  office.close();
  rmSync(home, { recursive: true });
});

const ask = async (path: string, body: object) =>
  (await fetch(`http://127.0.0.1:${server.port}${path}`, { method: 'POST', body: JSON.stringify(body) })).json();
const signIn = (code: string) => ask('/auth/email/verify', { email: 'papa@example.org', code });

test('a code comes by mail, or the parent is told where it lies; the password is told to nobody', async () => {
  expect(await ask('/auth/email/request', { email: 'papa@example.org' })).toEqual({ ok: true, lies: '' });
  expect(received).toMatch(/^RCPT TO:<papa@example.org>/);
  const again = await ask('/auth/email/request', { email: 'papa@example.org' });
  expect(again).toEqual({ ok: true, lies: expect.stringContaining('в последнем письме') });
  const code = /\d{6}/.exec(Buffer.from(received.split('\n\n')[1]!, 'base64').toString())![0];
  expect(await signIn(code)).toMatchObject({ ok: true });
  expect(readdirSync(join(home, 'mails'))).toEqual([]);

  refuses = true;
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const reply = await ask('/auth/email/request', { email: 'papa@example.org' });
  expect(reply).toEqual({ ok: true, lies: expect.stringMatching(/^Письмо не ушло. Код — на компьютере/) });
  expect(error.mock.calls).toEqual([['A mail could not be sent: EAUTH 535']]);
  error.mockRestore();
  const [left] = readdirSync(join(home, 'mails'));
  expect(await signIn(/\d{6}/.exec(readFileSync(join(home, 'mails', left!), 'utf8'))![0])).toMatchObject({ ok: true });
});

test.each([
  'mama@example.org:hidden',
  'smtps://mama:hid#den@example.org',
  'smtps://mama%40example.org:a@hid/den@example.org',
  'https://mama:hidden@example.org',
  'smtps://a:hidden%@b.org',
])('a setting that names no account is refused without being repeated: %s', (setting) => {
  expect(() => readAccount(setting)).toThrow(/^MAIL must look like(?!.*hid)/);
});
