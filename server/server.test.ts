import { spawn } from 'node:child_process';
import fs, {
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  readlinkSync,
  renameSync,
  rmSync,
  statSync,
  symlinkSync,
  truncateSync,
  utimesSync,
  writeFileSync,
} from 'node:fs';
import { request } from 'node:http';
import { syncBuiltinESMExports } from 'node:module';
import { connect } from 'node:net';
import { hostname, tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { RECORDING_DAYS } from '../shared/consent';
import { startServer } from './server';
import { openStore, parentByEmail } from './store';

const home = mkdtempSync(join(tmpdir(), 'home-server-'));
const site = join(home, 'site');
const dataDir = join(home, 'data');
let server: Awaited<ReturnType<typeof startServer>>;
let url = '';
const uptime = vi.spyOn(process, 'uptime');

const open = async (): Promise<void> => {
  server = await startServer({ port: 0, dataDir, site, quiet: true });
  url = `http://localhost:${server.port}`;
};

beforeAll(async () => {
  mkdirSync(join(site, 'app'), { recursive: true });
  writeFileSync(join(site, 'app/index.html'), 'the app');
  writeFileSync(join(site, 'app/stories.json'), JSON.stringify([{ id: 'w3-fox', facts: ['a', 'b', 'c', 'd', 'e'] }]));
  writeFileSync(join(home, 'outside.txt'), 'outside');
  uptime.mockReturnValue(3600);
  await open();
});
afterEach(() => vi.useRealTimers());
afterAll(async () => {
  await server.close();
  rmSync(home, { recursive: true });
});

// biome-ignore lint/suspicious/noExplicitAny: replies are compared whole
type Any = any;
type Call = { key?: string; token?: string; body?: unknown; raw?: BodyInit; from?: string };
async function call(path: string, { key, token, body, raw, from }: Call = {}): Promise<{ status: number; data: Any }> {
  const answer = await fetch(url + path, {
    method: body === undefined && raw === undefined ? 'GET' : 'POST',
    headers: {
      ...(key ? { 'X-Key': key } : {}),
      ...(token ? { 'X-Auth': token } : {}),
      ...(from ? { 'X-Forwarded-For': from } : {}),
    },
    body: raw ?? (body === undefined ? undefined : JSON.stringify(body)),
  });
  return { status: answer.status, data: await answer.json() };
}
const post = async (path: string, body: unknown, more: Call = {}): Promise<Any> =>
  (await call(path, { ...more, body })).data;
const guest = async (): Promise<string> => (await post('/guest', { device: 'test', src: {} })).key;
const later = (ms: number): unknown => vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + ms });
const minutes = (n: number): number => n * 60_000;
const days = (n: number): number => minutes(n * 24 * 60);
const upload = async (key: string, query: string): Promise<string> =>
  (await call(`/upload?dur=12&attempts=0&title=T&wpm=&story=w3-fox&${query}`, { key, raw: 'sound' })).data.file;
const mails = (): string[] => {
  const folder = join(dataDir, 'mails');
  return readdirSync(folder)
    .sort()
    .map((name) => readFileSync(join(folder, name), 'utf8'));
};
const mailsTo = (email: string): string[] => mails().filter((mail) => mail.startsWith(`${email}\n`));
const mailedCode = (email: string): string => /\d{6}/.exec(mailsTo(email).at(-1)!)![0];
const signIn = async (email: string): Promise<{ key: string; token: string }> => {
  await post('/auth/email/request', { email });
  return post('/auth/email/verify', { email, code: mailedCode(email) });
};

test('a server killed at any moment has kept every state it acknowledged', async () => {
  const folder = join(home, 'killed');
  const script = `import { startServer } from './server/server.ts';
    console.log((await startServer({ port: 0, dataDir: ${JSON.stringify(folder)}, site: '', quiet: true })).port);`;
  let key = '';
  let last = 0;
  for (let life = 0; life < 3; life++) {
    const child = spawn(process.execPath, ['--import', 'tsx', '--input-type=module', '-e', script]);
    const port = await new Promise((done) => child.stdout.once('data', (text) => done(String(text).trim())));
    const at = `http://localhost:${port}`;
    if (!key) key = ((await (await fetch(`${at}/guest`, { method: 'POST' })).json()) as Any).key;
    else expect(((await (await fetch(`${at}/state?key=${key}`)).json()) as Any).savedTs).toBeGreaterThanOrEqual(last);
    const long = 'x'.repeat(200_000);
    const first = last + 1;
    for (let savedTs = first; ; savedTs++) {
      const body = JSON.stringify({ savedTs, long });
      const sent = await fetch(`${at}/state?key=${key}`, { method: 'POST', body }).catch(() => null);
      if (!sent?.ok) break;
      if (savedTs === first) setTimeout(() => child.kill('SIGKILL'), 70);
      last = savedTs;
    }
  }
});

test('a folder has one server: a second one says whose it is, and takes over what a dead or a copied one left', async () => {
  const start = (dir: string) => startServer({ port: 0, dataDir: join(home, dir), site, quiet: true });
  symlinkSync(dataDir, join(home, 'another name'));
  for (const dir of ['data', 'another name']) {
    await expect(start(dir)).rejects.toThrow(/already has a server, .* DATA_DIR=/);
  }
  const doors = [readFileSync(join(dataDir, 'server'), 'utf8'), server.port, 1].map((text) => parseInt(`${text}`, 10));
  // A copy of the folder, one whose door is another program's by now, and one whose door is closed.
  for (const [i, door] of doors.entries()) {
    mkdirSync(join(home, `left${i}`));
    writeFileSync(join(home, `left${i}`, 'server'), `${door} ${hostname()}\n`);
    await (await start(`left${i}`)).close();
  }
});

test('the server starts again, a code works once and a deleted family is gone also where Node’s rmSync removes nothing', async () => {
  const idle = vi.spyOn(fs, 'rmSync').mockReturnValue(undefined);
  syncBuiltinESMExports();
  const folder = join(home, 'Мама');
  mkdirSync(folder);
  writeFileSync(join(folder, 'server'), `1 ${hostname()}\n`);
  await (await startServer({ port: 0, dataDir: folder, site, quiet: true })).close();

  const key = await guest();
  const { child } = await post('/family/child', { name: 'Маша', grade: '' }, { key });
  const { code } = await post('/link/code', { child }, { key });
  expect([(await post('/link/apply', { code })).ok, (await post('/link/apply', { code })).ok]).toEqual([true, false]);
  await upload(key, 'kind=retell');
  const { family } = (await call('/family/info', { key })).data;
  expect(await post('/family/delete', { confirm: family }, { key })).toEqual({ ok: true });
  expect(readdirSync(join(dataDir, 'families')).filter((name) => name.startsWith(family))).toEqual([]);
  idle.mockRestore();
  syncBuiltinESMExports();
});

test('a record is kept and a family deleted although a virus scanner on Windows is looking at their files', async () => {
  const key = await guest();
  const { family } = (await call('/family/info', { key })).data;
  const { platform } = process;
  Object.defineProperty(process, 'platform', { value: 'win32' });
  const held = Object.entries({ renameSync: 'EPERM', unlinkSync: 'EBUSY', rmdirSync: 'ENOTEMPTY' }).map(
    ([name, code]) =>
      vi.spyOn(fs, name as 'renameSync').mockImplementationOnce(() => {
        throw new Error(`${code}: it is held`);
      }),
  );
  syncBuiltinESMExports();
  expect(await post('/state', { savedTs: 1 }, { key })).toEqual({ ok: true });
  expect(await post('/family/delete', { confirm: family }, { key })).toEqual({ ok: true });
  for (const one of held) {
    expect(one.mock.calls.length).toBeGreaterThan(1);
    one.mockRestore();
  }
  syncBuiltinESMExports();
  Object.defineProperty(process, 'platform', { value: platform });
});

test('nobody reaches a family without its own key', async () => {
  const [mine, theirs] = [await guest(), await guest()];
  await post('/state', { savedTs: 1, nickname: 'Соня' }, { key: mine });
  const file = await upload(mine, 'kind=retell');
  const { child } = await post('/family/child', { name: 'Маша', grade: '2' }, { key: mine });

  const forged = mine.slice(0, -1) + (mine.endsWith('0') ? '1' : '0');
  for (const key of ['', forged, 'fam_', '../..']) {
    for (const path of ['/state', '/family/info', '/metrics', '/recordings', `/score?file=${file}`]) {
      expect((await call(path, { key })).status, path).toBe(401);
    }
    expect((await call(`/recording?file=${file}&key=${key}`)).status).toBe(401);
    expect((await call('/state', { key, body: {} })).status).toBe(401);
  }
  expect((await call('/state', { key: theirs })).data).toEqual({ empty: true });
  expect((await call(`/score?file=${file}`, { key: theirs })).data).toEqual({ score_status: 'unavailable' });
  expect((await call(`/recording?file=${file}`, { key: theirs })).status).toBe(404);
  expect((await call(`/recordings?child=${child}`, { key: theirs })).status).toBe(404);
  expect((await post('/link/code', { child }, { key: theirs })).ok).toBe(false);
  const { family } = (await call(`/family/info?key=${mine}`)).data;
  expect((await post('/family/delete', { confirm: family }, { key: theirs })).ok).toBe(false);
  expect((await call(`/state?key=${mine}`)).data.nickname).toBe('Соня');
});

test('a link code works once, for 15 minutes', async () => {
  const key = await guest();
  const { child } = await post('/family/child', { name: 'Маша', grade: '' }, { key });
  const newCode = async (): Promise<string> => (await post('/link/code', { child }, { key })).code;
  const code = await newCode();
  expect(code).toMatch(/^\d{6}$/);
  expect(await post('/link/apply', { code })).toEqual({ ok: true, key, child: { id: child, name: 'Маша' } });
  expect((await post('/link/apply', { code })).ok).toBe(false);

  const old = await newCode();
  later(minutes(15) + 1);
  expect((await post('/link/apply', { code: old })).ok).toBe(false);
});

test('a stranger with many addresses guesses no code and keeps no parent out, also after a restart', async () => {
  later(days(2)); // what other tests tried is forgotten
  const email = 'papa@example.org';
  await post('/auth/email/request', { email });
  const code = mailedCode(email);
  const strangers = Array.from({ length: 30 }, (_, i) => `10.0.0.${i}`);
  let guesses = 0;
  for (const from of strangers) {
    await post('/auth/email/request', { email }, { from });
    while (!/много/.test((await post('/auth/email/verify', { email, code: 'xxxxxx' }, { from })).error)) guesses++;
  }
  expect(guesses).toBeLessThanOrEqual(50 + 30 * 5);
  await server.close();
  await open();
  const verify = async (from: string) => (await post('/auth/email/verify', { email, code }, { from })).ok;
  expect(await verify(strangers[0]!)).toBe(false);
  expect(await verify('10.0.0.200')).toBe(true);
  expect(await verify('10.0.0.200')).toBe(false);
});

test('a website that is open in a browser on this machine keeps no parent out', async () => {
  later(days(40));
  const guess = async (origin: string): Promise<Any> =>
    (await fetch(`${url}/register`, { method: 'POST', headers: { origin }, body: '{"invite":"WRONG"}' })).json();
  const port = new URL(url).port;
  // Its owner gives it any number of names, and lets them lead to this machine.
  for (let i = 0; i < 300; i++) await guess(`http://${i}.localhost.example:${port}`);
  expect((await guess('null')).error).toContain('много');
  expect((await guess(url)).error).toContain('Такого кода нет');
});

test('an invite opens one family, once', async () => {
  const invites = (): string[] => readFileSync(join(dataDir, 'invites.txt'), 'utf8').split('\n').filter(Boolean);
  const [invite, ...others] = invites();
  const { key } = await post('/register', { invite });
  expect((await call('/state', { key })).status).toBe(200);
  expect(invites()).toEqual(others);
  expect((await post('/register', { invite })).error).toContain('Такого кода нет');
});

test('mails to one address bring one code and become rare; strangers can’t use up those of a known parent', async () => {
  later(days(4));
  const [mama, papa] = ['mama@example.com', 'papa@example.com'];
  const ask = async (email: string, from: string) => (await post('/auth/email/request', { email }, { from })).ok;
  await signIn(papa);
  for (let i = 0; i < 24 * 2; i++) {
    later(minutes(29.9));
    expect(await ask(mama, '10.0.0.1')).toBe(true);
  }
  expect(mailsTo(mama).length).toBeLessThan(12);
  const codes = new Set(mailsTo(mama).map((mail) => /\d{6}/.exec(mail)![0]));
  expect(codes.size).toBe(1);
  expect((await post('/auth/email/verify', { email: mama, code: [...codes][0] })).ok).toBe(true);

  const before = mails().length;
  let [asked, sent] = [0, 0];
  for (; asked < 250; asked++) {
    later(1);
    if (await ask(`${asked}@example.com`, `10.0.0.${asked % 200}`)) sent++;
  }
  expect(mails().length - before).toBe(sent);
  expect(sent).toBeLessThanOrEqual(200);
  expect(await ask(papa, '10.0.0.1')).toBe(true);
  expect(mailsTo(papa)).toHaveLength(2);
});

test('after a clock has gone back, the next mail comes at once, with a code that works', async () => {
  const email = 'mama@example.info';
  later(days(300));
  await post('/auth/email/request', { email });
  vi.useRealTimers();
  const before = mailsTo(email);
  await post('/auth/email/request', { email });
  const [mail] = mailsTo(email).filter((one) => !before.includes(one));
  expect((await post('/auth/email/verify', { email, code: /\d{6}/.exec(mail!)![0] })).ok).toBe(true);
});

test.each([
  ['mama+school@example.org', true],
  ["o'brien@mail.example.org", true],
  ['mama@почта.рф', true],
  ['мама@почта.рф', true],
  ['мама@example.org', false], // a forgotten keyboard
  ['mama@example,org', false],
  ['mama@example', false],
  ['mama@example.org, papa@example.org', false],
])('a parent who mistypes the address is told so: %s', async (email, ok) => {
  const reply = await post('/auth/email/request', { email });
  expect(reply).toMatchObject(ok ? { ok } : { ok, error: 'Проверьте адрес почты' });
});

test('a parent who signed in before addresses were checked still gets a code', async () => {
  parentByEmail(openStore(dataDir), 'мама@дом');
  await expect(signIn('мама@дом')).resolves.toMatchObject({ ok: true });
});

test('a mail that failed isn’t called sent', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const [email, folder] = ['mama@example.edu', join(dataDir, 'mails')];
  renameSync(folder, `${folder} away`);
  for (let i = 0; i < 2; i++) expect((await post('/auth/email/request', { email })).ok).toBe(false);
  renameSync(`${folder} away`, folder);
  // As on a full disk: none goes out, and none counts.
  const tries = join(dataDir, 'tries.json');
  rmSync(tries);
  mkdirSync(tries);
  for (let i = 0; i < 60; i++) expect((await post('/auth/email/request', { email })).ok).toBe(false);
  expect((await post('/auth/email/verify', { email, code: 'xxxxxx' })).error).toContain('Неверный код');
  rmSync(tries, { recursive: true });
  await expect(signIn(email)).resolves.toMatchObject({ ok: true });
  log.mockRestore();
});

test('one stranger opens few guest families', async () => {
  const ask = async (from?: string) => (await post('/guest', {}, { from })).ok;
  for (let i = 0; i < 60; i++) expect(await ask('9.9.9.9')).toBe(true);
  expect([await ask('9.9.9.9'), await ask('9.9.9.8'), await ask()]).toEqual([false, true, true]);

  // A connection that has broken off has no address any more: it must not pass for this machine, which has no limit.
  const families = (): number => readdirSync(join(dataDir, 'families')).length;
  const before = families();
  for (let i = 0; i < 70; i++) {
    await new Promise<void>((done) => {
      const line = connect(server.port, '127.0.0.1', () => {
        line.write('POST /guest HTTP/1.1\r\nHost: home\r\nContent-Length: 2\r\n\r\n{}');
        line.resetAndDestroy();
        done();
      });
    });
  }
  await vi.waitUntil(() => families() >= before + 60, 60_000);
  await new Promise((go) => setTimeout(go, 300)); // what came after them has time to show
  expect(families()).toBe(before + 60);
});

test('a child that the server doesn’t know is refused, and gets its own place back', async () => {
  const key = await guest();
  const { child: first } = await post('/family/child', { name: 'Маша' }, { key });
  await post(`/state?child=${first}`, { stars: 60 }, { key });
  const lost = 'a'.repeat(16);
  for (const path of ['/state', '/metrics', '/recordings']) {
    expect((await call(`${path}?child=${lost}`, { key })).status).toBe(404);
  }
  expect((await call(`/state?child=${lost}`, { key, body: { stars: 90 } })).status).toBe(404);
  expect((await call(`/upload?kind=retell&dur=9&child=${lost}`, { key, raw: 'sound' })).status).toBe(404);
  expect((await post('/family/child', { name: 'Лев', id: '../common' }, { key })).ok).toBe(false);
  // Two phones of the child find the same place.
  for (let i = 0; i < 2; i++) {
    expect(await post('/family/child', { name: 'Лев', id: lost }, { key })).toEqual({ ok: true, child: lost });
  }
  await post(`/state?child=${lost}`, { stars: 30 }, { key });
  expect((await call(`/state?child=${first}`, { key })).data.stars).toBe(60);
  expect((await call('/family/info', { key })).data.children).toHaveLength(2);
});

test('what a guest leaves behind goes to the child it became, or away; a parent’s family is never touched', async () => {
  const mine = await guest();
  const { child } = await post('/family/child', { name: 'Маша' }, { key: mine });
  const left = async (): Promise<string> => {
    const key = await guest();
    await upload(key, 'kind=retell');
    return key;
  };
  const figures = async () => (await call(`/metrics?child=${child}`, { key: mine })).data;

  const joined = await left();
  expect((await call('/guest/leave', { key: joined, body: { key: mine, child: 'f'.repeat(16) } })).data.ok).toBe(false);
  expect(await post('/guest/leave', { key: mine, child }, { key: joined })).toEqual({ ok: true });
  expect((await call('/state', { key: joined })).status).toBe(401);
  expect(await figures()).toHaveLength(1);
  const [row] = (await call(`/recordings?child=${child}`, { key: mine })).data;
  expect(await (await fetch(`${url}${row.audio}&key=${mine}`)).text()).toBe('sound');

  // Many recordings move in portions, the events at the end.
  const old = await left();
  await post('/event', { name: 'app_open' }, { key: old });
  for (let i = 0; i < 60; i++) await upload(old, 'kind=retell');
  expect(await post('/guest/leave', { key: mine, child }, { key: old })).toEqual({ ok: true });
  expect(await figures()).toHaveLength(62);
  const { family } = (await call('/family/info', { key: mine })).data;
  expect(readdirSync(join(dataDir, 'families', family)).some((name) => name.startsWith('events-'))).toBe(true);

  const givenUp = await left();
  await post('/guest/leave', {}, { key: givenUp });
  expect((await call('/state', { key: givenUp })).status).toBe(401);

  // A family with a child, one that a parent follows, and a parent's own.
  const [withChild, followed, { token, key: parents }] = [await left(), await left(), await signIn('mama@example.net')];
  await post('/family/child', { name: 'Лев' }, { key: withChild });
  const handoff = (await post('/parent/handoff', {}, { key: followed })).url.split('#connect=')[1];
  await post('/parent/bind', { handoff, name: 'Петя' }, { token });
  for (const key of [withChild, followed, parents]) {
    await post('/guest/leave', { key: mine, child }, { key });
    expect((await call('/family/info', { key })).data.recordings).toBe(key === parents ? 0 : 1);
  }
  expect(await figures()).toHaveLength(62);
});

test('a child whose name the parent leaves out is called as in the app', async () => {
  const key = await guest();
  const { token } = await signIn('mama@example.biz');
  // On the first evening the child may have no nickname yet.
  for (const nickname of ['', 'Ракета']) {
    await post('/state', { stars: 30, nickname }, { key });
    const handoff = (await post('/parent/handoff', {}, { key })).url.split('#connect=')[1];
    await post('/parent/bind', { handoff, name: 'Ребёнок' }, { token });
    const name = nickname || 'Ребёнок';
    expect((await post('/parent/profiles', {}, { token })).profiles).toMatchObject([{ name }]);
    expect((await call('/family/info', { key })).data.children).toMatchObject([{ name }]);
  }
});

test('a parent signs in by e-mail, takes over the child of the app and comes back by the mailed link', async () => {
  const key = await guest();
  await post('/state', { stars: 30 }, { key });
  const { token } = await signIn('mama@example.org');
  expect((await post('/parent/profiles', {}, { token })).profiles).toEqual([]);
  vi.stubEnv('PUBLIC_SITE', 'https://home.example/');
  const [address, handoff] = (await post('/parent/handoff', { child: '' }, { key })).url.split('#connect=');
  expect(address).toBe('https://home.example/parent/');
  vi.unstubAllEnvs();
  expect((await post('/parent/bind', { handoff, name: 'Петя' }, { token: 'par_' })).ok).toBe(false);
  expect(await post('/parent/bind', { handoff, name: 'Петя' }, { token })).toEqual({ ok: true });
  expect((await post('/parent/bind', { handoff, name: 'Петя' }, { token })).ok).toBe(false);
  await post('/family/child', { name: 'Маша', grade: '2' }, { key });
  const { profiles } = await post('/parent/profiles', {}, { token });
  expect(profiles).toMatchObject([
    { name: 'Петя', key },
    { name: 'Маша', key },
  ]);
  // A new phone gets what the child earned as a guest.
  const { code } = await post('/link/code', { child: profiles[0].child }, { key });
  const { child } = await post('/link/apply', { code });
  expect((await call(`/state?child=${child.id}`, { key })).data.stars).toBe(30);
  expect((await call(`/state?child=${profiles[1].child}`, { key })).data).toEqual({ empty: true });

  await post('/parent/mail', {}, { token });
  const login = mails()
    .map((mail) => /#login=(\S+)/.exec(mail)?.[1])
    .find(Boolean);
  expect((await post('/parent/redeem', { token: login })).token).toBe(token);
  expect((await post('/parent/redeem', { token: login })).ok).toBe(false);

  await post('/parent/mail', {}, { token });
  const { family } = (await call('/family/info', { key })).data;
  expect(await post('/family/delete', { confirm: family }, { key })).toEqual({ ok: true });
  expect((await call('/state', { key })).status).toBe(401);
  expect((await call('/parent/profiles', { token, body: {} })).status).toBe(401);
  expect(readdirSync(join(dataDir, 'families')).some((name) => name.startsWith(family))).toBe(false);
  const left = readdirSync(dataDir, { recursive: true }).map((name) => join(dataDir, String(name)));
  const isTold = (path: string) => statSync(path).isFile() && readFileSync(path, 'utf8').includes('mama@example.org');
  expect(left.filter(isTold)).toEqual([]);
});

test('a recording that is sent again is kept once', async () => {
  const key = await guest();
  const first = await upload(key, 'kind=retell&take=0badcafe');
  expect(await upload(key, 'kind=retell&take=0badcafe')).toBe(first);
  expect(await upload(key, 'kind=retell&take=1badcafe')).not.toBe(first);
  expect(await upload(await guest(), 'kind=retell&take=0badcafe')).not.toBe(first);
  // An older app names nothing, and nonsense is no name.
  for (const take of ['', '', '../x', '../x']) await upload(key, `kind=retell&take=${take}`);
  expect((await call('/recordings', { key })).data).toHaveLength(6);
});

test('a recording that comes late has the day on which it was told, unless the phone has a wrong clock; so has one that comes while the server’s is', async () => {
  const key = await guest();
  const day = 24 * 3_600_000;
  for (const ago of [0, 3, 99, -2]) await upload(key, `kind=retell&told=${Date.now() - ago * day}`);
  const { data } = await call('/recordings', { key });
  const days = data.map(({ saved }: { saved: string }) => Math.round((Date.now() - Date.parse(saved)) / day));
  expect(days).toEqual([0, 0, 0, 3]);
  const now = Date.now();
  later(-now);
  const early = await upload(key, `kind=retell&told=${now}`);
  vi.useRealTimers();
  expect((await call('/recordings', { key })).data[0].audio).toContain(early);
  later(28 * day);
  expect((await fetch(`${url}${data[3].audio}&key=${key}`)).status).toBe(200); // its 30 days began when it came
});

test('broken and oversized bodies change nothing', async () => {
  const key = await guest();
  await post('/state', { savedTs: 5 }, { key });
  for (const raw of ['{"savedTs":6', '[1]', '7', 'null', '\u0000']) {
    expect((await call('/state', { key, raw })).status, raw).toBe(400);
  }
  expect((await call('/state', { key, raw: `{"a":"${'x'.repeat(1024 * 1024)}"}` })).status).toBe(413);
  expect((await call('/upload?kind=../x&dur=1', { key, raw: 'sound' })).data.ok).toBe(false);
  // An app without a stored record sends an empty one; a slow older push arrives after the newer one.
  await post('/state', {}, { key });
  await post('/state', { savedTs: 4 }, { key });
  expect((await call('/state', { key })).data.savedTs).toBe(5);
});

test('more stars stay, then more experience, then the newer; the first child inherits the family’s history', async () => {
  const key = await guest();
  const played = (x: number, savedTs: number) => ({ savedTs, g3: { v: 1, games: { 'fb-duel': { x } } } });
  for (const record of [played(100, 2), played(0, 3)]) await post('/state', record, { key });
  expect((await call('/state', { key })).data.savedTs).toBe(2);
  await upload(key, 'kind=retell');
  await post('/state', { stars: 300, savedTs: 5 }, { key });
  later(minutes(60));
  await post('/state', { stars: 3, savedTs: 9 }, { key });
  await post('/state', { stars: 300, savedTs: 4 }, { key });
  const add = async (name: string) => (await post('/family/child', { name }, { key })).child;
  const [first, second] = [await add('Маша'), await add('Лев')];
  expect(await add('Маша')).toBe(first); // the answer was lost, and the parent tapped again
  expect((await post('/family/child', { name: 'Маша', grade: '3' }, { key })).child).toBe(first); // in September
  await post('/family/child', { name: 'Лёва', id: second, grade: '1' }, { key }); // the id finds him; his name stays
  expect((await call('/family/info', { key })).data.children).toMatchObject([
    { grade: '3' },
    { name: 'Лев', grade: '1' },
  ]);
  expect((await call(`/state?child=${first}`, { key })).data).toMatchObject({ stars: 300, savedTs: 5 });
  expect((await call(`/recordings?child=${first}`, { key })).data).toHaveLength(1);
  expect((await call(`/state?child=${second}`, { key })).data).toEqual({ empty: true });
  await post('/state', { stars: 303, savedTs: 1 }, { key });
  expect((await call(`/state?child=${first}`, { key })).data.stars).toBe(303);
});

test.each(['{"cut', '{}'])('a file damaged to %s costs only itself', async (damage) => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const key = await guest();
  const { family } = (await call('/family/info', { key })).data;
  const [lost] = [await upload(key, 'kind=retell'), await upload(key, 'kind=retell')];
  const own = `families/${family}`;
  const files = ['codes/x.json', 'parents/x.json', `${own}/state-common.json`, `${own}/recordings/${lost}.json`];
  for (const file of files) writeFileSync(join(dataDir, file), damage);
  // A folder that was empty is missing in many copies; what a file manager adds is no family.
  const copied = await guest();
  rmSync(join(dataDir, 'families', (await call('/family/info', { key: copied })).data.family, 'recordings'), {
    recursive: true,
  });
  writeFileSync(join(dataDir, 'families/.DS_Store'), '');
  await server.close();
  await open();
  expect((await call('/metrics', { key })).data).toHaveLength(1);
  expect(await upload(copied, 'kind=retell')).toBeTruthy();
  await post('/state', { stars: 9 }, { key });
  expect((await call('/state', { key })).data.stars).toBe(9);

  // Without its list of children the family goes on, and a phone that comes back finds its child's place again.
  await post('/family/child', { name: 'Соня' }, { key });
  const { child: id } = await post('/family/child', { name: 'Лев' }, { key });
  await post(`/state?child=${id}`, { stars: 5 }, { key });
  rmSync(join(dataDir, own, 'family.json'));
  expect((await call(`/state?child=${id}`, { key })).status).toBe(404);
  writeFileSync(join(dataDir, own, 'family.json'), damage);
  expect((await call(`/state?child=${id}`, { key })).status).toBe(404);
  await post('/family/child', { name: 'Лев', id }, { key });
  expect((await call(`/state?child=${id}`, { key })).data.stars).toBe(5);

  expect(await post('/family/delete', { confirm: family }, { key })).toEqual({ ok: true });
  expect(log.mock.calls.join()).toContain(lost);
  log.mockRestore();
  rmSync(join(dataDir, 'parents/x.json'));
});

test('while the data folder is away nobody is taken for a stranger, and the server goes on', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const key = await guest();
  await server.close();
  vi.useFakeTimers({ toFake: ['setInterval'] });
  await open();
  renameSync(dataDir, `${dataDir} away`);
  mkdirSync(dataDir); // where a drive was mounted, an empty folder stays
  vi.advanceTimersByTime(minutes(60));
  expect(log.mock.calls.join()).toContain('Nothing old was removed');
  expect((await call('/upload?kind=retell&dur=9', { key, raw: 'sound' })).status).toBe(500); // the app sends it again
  expect((await call('/guest', { body: {} })).status).toBe(500);
  rmSync(dataDir, { recursive: true });
  renameSync(`${dataDir} away`, dataDir);
  expect(await upload(key, 'kind=retell')).toBeTruthy();
  // Files from a server that ran as root can't be opened later. A link to itself can't either, and stands in for them.
  const { family } = (await call('/family/info', { key })).data;
  const folder = join(dataDir, 'families', family);
  renameSync(folder, `${folder} away`);
  symlinkSync(folder, folder);
  expect((await call('/upload?kind=retell&dur=9', { key, raw: 'sound' })).status).toBe(500);
  rmSync(folder);
  renameSync(`${folder} away`, folder);
  // At the machine's start the drive may come after the server, which has made a new folder in its place by then. That
  // one is there whenever the drive is away. The clock may still stand in 1970.
  await server.close();
  renameSync(dataDir, `${dataDir} away`);
  mkdirSync(dataDir);
  writeFileSync(join(dataDir, 'secret'), 'ab'.repeat(32));
  utimesSync(join(dataDir, 'secret'), 1, 1);
  await open();
  const swap = (): void => {
    renameSync(dataDir, `${dataDir} other`);
    renameSync(`${dataDir} away`, dataDir);
    renameSync(`${dataDir} other`, `${dataDir} away`);
  };
  const status = async () => (await call('/upload?kind=retell&dur=9', { key, raw: 'sound' })).status;
  uptime.mockReturnValue(20);
  expect(await status()).toBe(500);
  log.mockClear();
  for (let i = 0; i < 100; i++) await call('/state', { key: `fam_${'0'.repeat(48)}`, from: '10.9.9.9' });
  expect(log.mock.calls.length).toBeLessThan(50); // a stranger must not fill the log
  uptime.mockReturnValue(3600);
  expect(await status()).toBe(401); // by now it counts as a new folder, and the phone begins anew
  for (const expected of [200, 500, 200]) {
    swap();
    expect(await status()).toBe(expected);
  }
  const now = Date.now();
  later(minutes(1) - now);
  const early = await upload(key, `kind=retell&told=${now}`);
  vi.useRealTimers();
  expect((await call('/recordings', { key })).data[0].audio).toContain(early);
  rmSync(`${dataDir} away`, { recursive: true });
  log.mockRestore();
});

test('a full disk is told as such, and doesn’t stop a parent who deletes the family', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const key = await guest();
  const { family } = (await call('/family/info', { key })).data;
  symlinkSync('/dev/full', join(dataDir, 'families', family, 'events.jsonl'));
  // A folder in the file's place can't be written either, and reading it ends, unlike reading /dev/full.
  const deleted = join(dataDir, 'deleted.txt');
  rmSync(deleted, { force: true });
  mkdirSync(deleted);
  const full = { status: 507, data: { ok: false, error: 'На сервере кончилось место' } };
  expect(await call('/event', { key, body: { name: 'app_open' } })).toEqual(full);
  expect(log.mock.calls.flat()).toEqual([expect.stringContaining('The disk is full')]);
  await call('/family/delete', { key, body: { confirm: family } });
  rmSync(deleted, { recursive: true });
  expect((await call('/family/info', { key })).status).toBe(401);
  expect(readdirSync(join(dataDir, 'families')).filter((name) => name.startsWith(family))).toEqual([]);
  log.mockRestore();
});

test('a guest family can’t fill the disk, and has room again when its old recordings are gone', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const key = await guest();
  const { family } = (await call('/family/info', { key })).data;
  const old = join(dataDir, 'families', family, 'recordings/1700000000000-0badcafe.audio');
  writeFileSync(old, '');
  truncateSync(old, 2 * 1024 ** 3); // takes no room on the disk
  expect((await call('/upload?kind=retell&dur=9', { key, raw: 'sound' })).status).toBe(507);
  expect(await upload(await guest(), 'kind=retell')).toBeTruthy();
  // There is room for 50 short recordings, whatever figures of old ones are left. Then the large one is deleted.
  truncateSync(old, 2 * 1024 ** 3 - 20_200_000);
  const row = (i: number): string => old.replace('0badcafe.audio', `${i}.json`);
  for (let i = 0; i < 500; i++) writeFileSync(row(i), '{"at":1,"score":{}}');
  let short = 0;
  while (short < 100 && (await upload(key, 'kind=retell'))) short++;
  expect(short).toBe(50);
  rmSync(old);
  expect(await upload(key, 'kind=retell')).toBeTruthy();

  // The record that every request reads has an end too.
  const { key: talkative } = await post('/guest', { src: 'x'.repeat(60_000) });
  const consent = async () => (await call('/consent', { key: talkative, body: { device: 'x'.repeat(100) } })).status;
  for (let i = 0; i < 400 && (await consent()) === 200; i++);
  expect(await consent()).toBe(507);
  expect((await call('/family/info', { key: talkative })).status).toBe(200);

  // The last room on the disk is for families from the server's first week: `key` has one, `late` is later.
  const full = vi.spyOn(fs, 'statfsSync').mockReturnValue({ blocks: 9, bavail: 1, bsize: 4096 } as fs.StatsFs);
  syncBuiltinESMExports();
  expect(await upload(key, 'kind=retell')).toBeTruthy();
  later(days(8));
  full.mockReturnValueOnce({ blocks: 0, bavail: 0, bsize: 0 } as fs.StatsFs);
  const late = await guest();
  later(days(8));
  expect((await call('/upload?kind=retell&dur=9', { key: late, raw: 'sound' })).status).toBe(507);
  expect((await call('/guest', { body: {} })).status).toBe(507);
  full.mockRestore();
  syncBuiltinESMExports();
  log.mockRestore();
});

test('the server listens to this machine only, and doesn’t start with an empty secret, or in half a copy without one', async () => {
  // On Linux this is another address of the same machine.
  await expect(fetch(`http://127.0.0.2:${server.port}/`, { signal: AbortSignal.timeout(1000) })).rejects.toThrow();
  const folder = mkdtempSync(join(home, 'no-secret-'));
  writeFileSync(join(folder, 'secret'), '\n');
  await expect(startServer({ port: 0, dataDir: folder, site })).rejects.toThrow('empty or damaged');
  rmSync(join(folder, 'secret'));
  mkdirSync(join(folder, 'families/0123456789abcdef'), { recursive: true });
  await expect(startServer({ port: 0, dataDir: folder, site })).rejects.toThrow('is missing');
});

test('a page travels packed, runs no scripts but the server’s, and comes anew once it has changed', async () => {
  const ask = (tag = '') => fetch(`${url}/`, { headers: { 'Accept-Encoding': 'gzip', 'If-None-Match': tag } });
  const first = await ask();
  expect([first.headers.get('content-encoding'), await first.text()]).toEqual(['gzip', 'the app']);
  expect(first.headers.get('content-security-policy')).toContain("script-src 'self' blob:;");
  const tag = first.headers.get('etag')!;
  expect((await ask(tag)).status).toBe(304);
  writeFileSync(join(site, 'app/index.html'), 'the new app');
  expect(await (await ask(tag)).text()).toBe('the new app');
  writeFileSync(join(site, 'app/index.html'), 'the app');
});

test('a file that was asked for doesn’t stay open when the asker breaks off', async () => {
  const film = join(site, 'app/film.mp3');
  writeFileSync(film, Buffer.alloc(9_000_000));
  const open = () =>
    readdirSync('/proc/self/fd').filter((fd) => {
      try {
        return readlinkSync(`/proc/self/fd/${fd}`) === film;
      } catch {
        return false; // closed just now
      }
    });
  for (let i = 0; i < 5; i++) {
    const broken = new AbortController();
    await fetch(`${url}/film.mp3`, { signal: broken.signal });
    expect(open()).toHaveLength(1);
    broken.abort();
    await vi.waitUntil(() => !open().length, 60_000);
  }
});

test('an address never leads out of the site', async () => {
  expect(await (await fetch(`${url}/app/?link=123456`)).text()).toBe('the app');
  const raw = (path: string): Promise<number> =>
    new Promise((done) => request({ port: server.port, path }, (answer) => done(answer.resume().statusCode!)).end());
  for (const path of [
    '/../../outside.txt',
    '/..%2f..%2foutside.txt',
    '/%2e%2e/%2e%2e/outside.txt',
    '/../data/secret',
    '/%2e%2e%2fdata/secret',
    '/..%5c..%5coutside.txt',
    '/index.html%00.js',
    '/%',
  ]) {
    expect(await raw(path), path).toBe(404);
  }
  const key = await guest();
  for (const file of ['../family', '..%2ffamily', '../../../../secret']) {
    expect((await call(`/recording?key=${key}&file=${file}`)).status).toBe(404);
  }
});

test('a recording is scored by its length, played in pieces, and gone when its days are over, while its figures stay', async () => {
  const key = await guest();
  const file = await upload(key, 'kind=retell');
  expect((await call(`/score?file=${file}`, { key })).data.score).toEqual({
    mode: 'retell',
    stars: 2,
    facts_detail: [],
    by_length: true,
  });
  const [row] = (await call('/recordings', { key })).data;
  const part = await fetch(`${url}${row.audio}&key=${key}`, { headers: { Range: 'bytes=1-3' } });
  expect([part.status, await part.text()]).toEqual([206, 'oun']);

  later(days(RECORDING_DAYS));
  expect((await call('/recordings', { key })).data).toEqual([]);
  expect((await fetch(`${url}${row.audio}&key=${key}`)).status).toBe(404);
  // A start removes what is old, but believes a clock that has jumped only after a day.
  for (const left of [1, 0]) {
    await server.close();
    await open();
    expect((await call('/family/info', { key })).data.recordings).toBe(left);
    later(minutes(60 * 24));
  }
  expect((await call('/metrics', { key })).data).toMatchObject([
    { kind: 'retell', story: 'w3-fox', stars: 2, by_length: true },
  ]);

  vi.useFakeTimers({ toFake: ['Date'], now: minutes(5) }); // a machine whose clock began anew, in 1970
  const early = await upload(key, 'kind=retell');
  expect((await call(`/score?file=${early}`, { key })).data.score_status).toBe('done');
});

test('a server that is stopped answers the request under way, and takes no other', async () => {
  const stopping = await startServer({ port: 0, dataDir: join(home, 'stopping'), site, quiet: true });
  const at = {
    host: '127.0.0.1',
    port: stopping.port,
    path: '/guest',
    method: 'POST',
    headers: { 'Content-Length': 2, Expect: '100-continue' },
  };
  await fetch(`http://127.0.0.1:${at.port}/`); // leaves a connection open
  const asked = request(at);
  const answer = new Promise<number | undefined>((done, fail) =>
    asked.on('response', (reply) => done(reply.resume().statusCode)).on('error', fail),
  );
  await new Promise((done) => asked.on('continue', done));
  asked.write('{');
  const closed = stopping.close();
  await expect(fetch(`http://127.0.0.1:${at.port}/`)).rejects.toThrow();
  asked.end('}');
  expect(await answer).toBe(200);
  await closed;
});
