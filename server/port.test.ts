// A phone's https, a proxy's http and everything else that knocks, on one port.
import { X509Certificate } from 'node:crypto';
import { mkdtempSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { request as askHttp } from 'node:http';
import { request as askHttps } from 'node:https';
import { connect, type Socket } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { connect as connectTls } from 'node:tls';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { homeAddresses, householdOf } from './addresses';
import { readyCertificate } from './certificate';
import { startServer } from './server';

const dataDir = mkdtempSync(join(tmpdir(), 'port-'));
let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer({ port: 0, host: '127.0.0.1', dataDir, site: dataDir, quiet: true });
});
afterAll(async () => {
  await server.close();
  rmSync(dataDir, { recursive: true });
});

function post(scheme: 'http' | 'https', path: string, key = ''): Promise<{ key: string; url: string }> {
  const to = { port: server.port, path, method: 'POST', headers: { Host: 'home:1', 'X-Key': key } };
  return new Promise((done, fail) => {
    const asked = scheme === 'http' ? askHttp(to) : askHttps({ ...to, rejectUnauthorized: false });
    asked.on('error', fail).on('response', async (answer) => {
      let text = '';
      for await (const part of answer) text += part;
      done(JSON.parse(text));
    });
    asked.end('{}');
  });
}
const knock = (): Promise<Socket> =>
  new Promise((done) => {
    const socket = connect(server.port, '127.0.0.1', () => done(socket)).on('error', () => {});
  });
const isOver = (socket: Socket): Promise<unknown> => new Promise((done) => socket.on('close', done).resume());

test('one port speaks http and https, and a link says the one it was asked for in', async () => {
  const { key } = await post('https', '/guest');
  for (const scheme of ['http', 'https'] as const) {
    expect((await post(scheme, '/parent/handoff', key)).url).toContain(`${scheme}://home:1/parent/`);
  }
  vi.stubEnv('PUBLIC_SITE', 'https://home.example');
  expect((await post('http', '/parent/handoff', key)).url).toContain('https://home.example/parent/');
  vi.unstubAllEnvs();
});

test('whoever breaks off, talks nonsense or says nothing stops neither the server nor its end', async () => {
  const nonsense = [
    [22, 3, 1, 0, 5, 1, 2, 3, 4, 5],
    [0, 0, 0],
  ];
  for (const bytes of nonsense) {
    const socket = await knock();
    socket.write(Buffer.from(bytes));
    await isOver(socket);
  }
  const left = await knock();
  left.end();
  await isOver(left);
  for (const first of [[], [22], [22, 3, 1, 2, 0]]) {
    const reset = await knock();
    if (first.length) reset.write(Buffer.from(first));
    reset.resetAndDestroy();
  }
  // A browser that doesn't trust the certificate hangs up in the middle.
  await new Promise((done) => connectTls({ port: server.port, host: '127.0.0.1' }).on('error', done));

  const other = await startServer({
    port: 0,
    host: '127.0.0.1',
    dataDir: join(dataDir, 'other'),
    site: dataDir,
    quiet: true,
  });
  const silent = connect(other.port, '127.0.0.1');
  await new Promise((done) => silent.on('connect', done));
  await Promise.all([isOver(silent), other.close()]);
  expect((await post('https', '/guest')).key).toBeTruthy();
});

test('the certificate is kept until the address that phones are told changes, or its days end; only its owner reads it', async () => {
  const dir = mkdtempSync(join(dataDir, 'certificate-'));
  const ready = (...addresses: string[]) => readyCertificate(dir, addresses);
  const first = await ready('192.168.1.5', '10.0.0.2', 'fd00::2');
  const { subjectAltName } = new X509Certificate(first);
  for (const address of ['192.168.1.5', '10.0.0.2', 'FD00:0:0:0:0:0:0:2']) expect(subjectAltName).toContain(address);
  expect(await ready('10.0.0.2', '172.17.0.1')).toBe(first); // another known one comes first
  const file = join(dir, 'certificate.pem');
  if (process.platform !== 'win32') expect(statSync(file).mode & 0o77).toBe(0);

  const moved = await ready('192.168.1.6');
  expect(moved).not.toBe(first);
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 370 * 86_400_000 });
  const renewed = await ready('192.168.1.6');
  vi.useRealTimers();
  expect(renewed).not.toBe(moved);
  writeFileSync(file, renewed.slice(0, 300)); // damaged
  expect(new X509Certificate(await ready('192.168.1.6')).checkIP('192.168.1.6')).toBeTruthy();
});

test('a phone is told the home network’s address, not that of a container, a VPN or a machine inside this one', () => {
  const at = (address: string, internal = false) => {
    const family = address.includes(':') ? ('IPv6' as const) : ('IPv4' as const);
    return [{ address, family, internal, netmask: '', mac: '', cidr: null, scopeid: 0 }];
  };
  const inside = {
    lo: at('127.0.0.1', true),
    docker0: at('172.17.0.1'),
    tun0: at('10.8.0.2'),
    'VirtualBox Host-Only Network': at('192.168.56.1'),
  };
  const first = (host: string, networks: object) => homeAddresses(host, { ...inside, ...networks })[0];
  expect(first('0.0.0.0', { wlan0: at('10.0.0.7') })).toBe('10.0.0.7');
  expect(first('::', { a: at('fe80::1'), en0: at('fd00::7'), 'Wi-Fi': at('192.168.0.7') })).toBe('192.168.0.7');
  expect(homeAddresses('::', { en0: [...at('fe80::1'), ...at('fd00::7')] })).toEqual(['fd00::7']);
  expect(homeAddresses('0.0.0.0', { en0: [...at('169.254.3.4'), ...at('fd00::7')] })).toEqual([]);
});

test.each([
  ['10.0.0.7', '::ffff:10.0.0.7', '10.0.0.7:4711'],
  ['2001:db8:1:2::9', '2001:db8:1:2:3:4:5:6', '[2001:db8:1:2::1]:4711'],
])('%s is one asker, however its address is written or changes', (address, ...others) => {
  expect(others.map(householdOf)).toEqual(others.map(() => householdOf(address)));
  expect(householdOf('::ffff:10.0.0.8')).not.toBe(householdOf('::ffff:10.0.0.9'));
  expect(householdOf('2001:db8:1:3::9')).not.toBe(householdOf('2001:db8:1:2::9'));
});
