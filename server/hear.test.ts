import { execFileSync } from 'node:child_process';
import {
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import {
  BufferTarget,
  EncodedAudioPacketSource,
  EncodedPacket,
  Mp4OutputFormat,
  OggOutputFormat,
  Output,
  type OutputFormat,
  WebMOutputFormat,
} from 'mediabunny';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { wavOf } from '../app/lessons/testing';
import { RECORDING_DAYS } from '../shared/consent';
import type { RecordingRow, ScoreReply } from '../shared/wire';
import { whistle } from './recogniser/testing';
import { converter, run } from './run';
import { speechOf } from './scoring';
import { startServer } from './server';

const home = mkdtempSync(join(tmpdir(), 'home ears-')); // a folder with a space in its name
const [site, dataDir, log] = [join(home, 'site'), join(home, 'data'), join(home, 'log')];

/** In place of a recogniser: it "hears" what is written here for a recording of so many seconds. */
const SAID: Record<number, string> = {
  1: 'Лиса украла сыр,\n а потом вернула.\n',
  2: 'Лиса украла сыр',
  3: '\n',
  4: 'CRASH',
  5: 'мышь и дырки были в сыре',
  6: 'FULL',
  7: 'BYTES',
  8: 'HANG',
  9: 'KILLED',
};
const RECOGNISER = `
import { appendFileSync, existsSync, statSync, writeFileSync } from 'node:fs';
process.on('SIGTERM', () => process.exit(0)); // a family's own program may report success when it is asked to end
const seconds = Math.round(statSync(process.argv[2]).size / 32000);
const say = ${JSON.stringify(SAID)}[seconds] ?? '';
writeFileSync(${JSON.stringify(join(home, 'pid'))}, String(process.pid));
appendFileSync(${JSON.stringify(log)}, seconds + ' ');
while (existsSync(${JSON.stringify(join(home, 'wait'))})) await new Promise((go) => setTimeout(go, 20));
appendFileSync(${JSON.stringify(log)}, 'heard ');
if (say === 'CRASH') throw new Error('no model');
if (say === 'HANG') setInterval(() => {}, 1000);
if (say === 'KILLED') process.kill(process.pid, 'SIGKILL'); // as by a machine without memory for it
if (say === 'FULL' && existsSync(${JSON.stringify(join(home, 'full'))})) {
  console.error('No space left on device');
  process.exit(1);
}
if (say === 'BYTES') process.stdout.write(Buffer.from([0xcb, 0xe8, 0xf1, 0xe0, 0x20, 0xf3, 0xea, 0xf0, 0xe0, 0xeb, 0xe0]));
else console.log(say === 'FULL' ? 'лиса украла сыр' : say);`;
const hear = `"${process.execPath}" '${join(home, 'hear.mjs')}'`;

let server: Awaited<ReturnType<typeof startServer>>;
let key = '';
/** The network address that asks, as a proxy tells it. */
let from = '';
const open = async (): Promise<void> => {
  server = await startServer({ port: 0, dataDir, site, hear, quiet: true });
};

beforeAll(async () => {
  mkdirSync(join(site, 'app'), { recursive: true });
  const story = { id: 'fox', title: 'Лиса', text: 'Лиса украла сыр. Потом она его вернула.' };
  const facts = { facts: ['Что лиса украла сыр', 'Что лиса вернула сыр'], keywords: [[['украла']], [['вернула']]] };
  writeFileSync(join(site, 'app/stories.json'), JSON.stringify([{ ...story, ...facts }]));
  writeFileSync(join(site, 'app/reading.json'), JSON.stringify([{ id: 'rd-mouse', text: 'Мышь и дырки' }]));
  writeFileSync(join(home, 'hear.mjs'), RECOGNISER);
  writeFileSync(log, '');
  await open();
  key = (await ask<{ key: string }>('/guest', '{}')).key;
});
afterEach(() => {
  vi.useRealTimers();
  rmSync(join(home, 'wait'), { force: true });
});
afterAll(async () => {
  await server.close();
  rmSync(home, { recursive: true });
});

async function ask<T>(path: string, body?: BodyInit): Promise<T> {
  const headers = { 'X-Key': key, 'X-Forwarded-For': from };
  const reply = await fetch(`http://localhost:${server.port}${path}`, { method: body ? 'POST' : 'GET', headers, body });
  return (await reply.json()) as T;
}
/** A recording of silence, as browsers make it. */
async function soundOf(seconds: number, format: OutputFormat = new WebMOutputFormat()): Promise<Blob> {
  const target = new BufferTarget();
  const output = new Output({ format, target });
  const track = new EncodedAudioPacketSource('opus');
  output.addAudioTrack(track);
  await output.start();
  const description = Buffer.from('OpusHead\x01\x01\0\0\x80\xbb\0\0\0\0\0', 'latin1');
  const decoderConfig = { codec: 'opus', numberOfChannels: 1, sampleRate: 48_000, description };
  for (let at = 0; at < seconds; at += 0.02) {
    await track.add(new EncodedPacket(Uint8Array.of(0xf8, 0xff, 0xfe), 'key', at, 0.02), { decoderConfig });
  }
  await output.finalize();
  return new Blob([target.buffer!]);
}
async function send(sound: BodyInit | Promise<Blob>, query = 'kind=retell&story=fox&wpm=', dur = 6): Promise<string> {
  return (await ask<{ file: string }>(`/upload?dur=${dur}&${query}`, await sound)).file;
}
const scoreOf = (file: string): Promise<ScoreReply> => ask(`/score?file=${file}`);
const settled = (file: string) =>
  vi.waitUntil(async () => {
    const reply = await scoreOf(file);
    return reply.score_status !== 'pending' && reply;
  }, 60_000);

test('what was said is scored, and lies with the recording for the parent', async () => {
  const told = await settled(await send(soundOf(1)));
  expect(told.score).toMatchObject({ mode: 'retell', stars: 3, facts_caught: 2 });
  const half = await settled(await send(soundOf(2, new Mp4OutputFormat())));
  expect(half.score).toMatchObject({ facts_caught: 1, hint_pos: 'middle' });
  const read = await settled(await send(soundOf(5, new OggOutputFormat()), 'kind=read&story=rd-rd-mouse&wpm=30'));
  expect(read.score).toMatchObject({ mode: 'read', wpm_net: 30, acc_pct: 100 });
  const rows = await ask<RecordingRow[]>('/recordings');
  expect(rows.at(-1)!.score!.transcript).toBe('Лиса украла сыр, а потом вернула.');
  expect(JSON.stringify(await ask('/metrics'))).not.toContain('украла');

  // The words of a child go after their days, wherever they are written; its figures stay.
  const folder = join(dataDir, 'families');
  const isSaid = (file: string) => statSync(file).isFile() && /Лиса украла|мышь и/.test(readFileSync(file, 'utf8'));
  const heard = () => readdirSync(folder, { recursive: true }).filter((name) => isSaid(join(folder, String(name))));
  expect(heard()).toHaveLength(3);
  for (const days of [RECORDING_DAYS + 1, 1]) {
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + days * 86_400_000 });
    await server.close();
    await open(); // a start removes what is old, but believes a clock that has jumped only after a day
  }
  expect(heard()).toEqual([]);
});

test.each([
  ['silence', soundOf(3)],
  ['something that is no sound', 'no sound'],
])('%s is no score, and says so', async (_, sound) => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const reply = await settled(await send(sound));
  expect([reply.score_status, reply.score]).toEqual(['error', undefined]);
  error.mockRestore();
});

/** As many stars as 6 seconds are worth in the story of two facts, and nothing said of any fact. */
const BY_LENGTH = { mode: 'retell', stars: 2, facts_detail: [], by_length: true };

test('a sound that only ffmpeg could open is scored by its length where there is none', async () => {
  vi.stubEnv('PATH', '');
  const file = await send(new Blob(['AAC of an older iPhone'], { type: 'audio/mp4' }));
  vi.unstubAllEnvs();
  expect((await scoreOf(file)).score).toEqual(BY_LENGTH);
});

test('recordings are heard one by one in their order, but first those that a child still waits for', async () => {
  writeFileSync(join(home, 'wait'), '');
  writeFileSync(log, '');
  const given = [await send(soundOf(1)), await send(soundOf(2))];
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 });
  expect(await scoreOf(given[1]!)).toEqual({ score_status: 'pending' }); // late, but a child who comes back gets it
  for (const seconds of [5, 1, 5]) given.push(await send(soundOf(seconds)));
  expect(await scoreOf(given[4]!)).toEqual({ score_status: 'pending' });
  rmSync(join(home, 'wait'));
  for (const file of given) await vi.waitUntil(async () => (await scoreOf(file)).score, 60_000);
  expect(readFileSync(log, 'utf8')).toBe('1 heard 5 heard 1 heard 5 heard 2 heard ');
});

test('a stranger with a new family for each recording takes one turn in two, as does a family that sends many', async () => {
  const mine = key;
  const sent: [address: string, isNew: boolean, seconds: number][] = [
    ['10.0.0.1', true, 1],
    ['10.0.0.1', true, 1],
    ['10.0.0.1', true, 1],
    ['10.0.0.2', true, 2],
    ['10.0.0.2', false, 2],
    ['10.0.0.2', true, 5],
  ];
  writeFileSync(join(home, 'wait'), '');
  writeFileSync(log, '');
  for (const [address, isNew, seconds] of sent) {
    from = address;
    if (isNew) key = (await ask<{ key: string }>('/guest', '{}')).key;
    await send(soundOf(seconds));
  }
  [key, from] = [mine, ''];
  rmSync(join(home, 'wait'));
  await vi.waitUntil(() => readFileSync(log, 'utf8').split('heard').length > sent.length, 60_000);
  expect(readFileSync(log, 'utf8')).toBe('1 heard 2 heard 1 heard 5 heard 1 heard 2 heard ');
});

test('recordings that wait keep nothing in memory of the long requests that brought them', async () => {
  setFlagsFromString('--expose-gc');
  const used = (): number => {
    performance.clearResourceTimings(); // the test's own `fetch` keeps the addresses of its first 250 requests
    runInNewContext('gc')();
    return process.memoryUsage().heapUsed;
  };
  const mine = key;
  writeFileSync(join(home, 'wait'), '');
  writeFileSync(log, '');
  from = `${'x'.repeat(7000)}, 203.0.113.109`;
  key = (await ask<{ key: string }>('/guest', '{}')).key;
  await send(soundOf(60), undefined, 60); // a short one would be given up before a busy machine has sent the others
  await vi.waitUntil(() => readFileSync(log, 'utf8'), 60_000);
  const before = used();
  for (let i = 0; i < 500; i++) await send('x', `kind=read&title=${'t'.repeat(7000)}`);
  expect(used() - before).toBeLessThan(2_500_000);
  const { family } = await ask<{ family: string }>('/family/info');
  await ask('/family/delete', JSON.stringify({ confirm: family }));
  [key, from] = [mine, ''];
  rmSync(join(home, 'wait')); // lets the recogniser end before the next test
  await vi.waitUntil(() => readFileSync(log, 'utf8').includes('heard'), 60_000);
});

test('a server that starts again hears what was left; a second one by mistake touches nothing', async () => {
  writeFileSync(join(home, 'wait'), '');
  writeFileSync(log, '');
  const file = await send(soundOf(1));
  await vi.waitUntil(() => readFileSync(log, 'utf8'), 60_000);
  await expect(startServer({ port: 0, dataDir, site, hear, quiet: true })).rejects.toThrow('already has a server');
  await new Promise((go) => setTimeout(go, 1500)); // what it might have begun has time to show
  expect(readFileSync(log, 'utf8')).toBe('1 ');
  await server.close();
  rmSync(join(home, 'wait'));
  await open();
  expect((await settled(file)).score?.stars).toBe(3);
});

test('a stop that ends the recogniser a moment before the server costs no score', async () => {
  writeFileSync(join(home, 'wait'), '');
  writeFileSync(log, '');
  const file = await send(soundOf(1));
  await vi.waitUntil(() => readFileSync(log, 'utf8'), 60_000);
  const recogniser = Number(readFileSync(join(home, 'pid'), 'utf8'));
  process.kill(recogniser, 'SIGTERM');
  await vi.waitFor(() => expect(() => process.kill(recogniser, 0)).toThrow(), { interval: 10, timeout: 60_000 });
  await server.close();
  rmSync(join(home, 'wait'));
  await open();
  expect((await settled(file)).score?.stars).toBe(3);
});

test('what was to be heard counts by its length when the next start can’t hear', async () => {
  writeFileSync(join(home, 'wait'), '');
  const file = await send(soundOf(1));
  await server.close();
  server = await startServer({ port: 0, dataDir, site, quiet: true });
  expect(await ask(`/score?file=${file}`)).toMatchObject({ score_status: 'done', score: { by_length: true } });
  await server.close();
  await open();
});

test('what waits on a drive that comes only after the server’s start, or goes away at its turn, is heard once its child asks', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  writeFileSync(join(home, 'wait'), '');
  const file = await send(soundOf(1));
  await server.close();
  renameSync(dataDir, `${dataDir} away`);
  await open();
  const plugIn = (): void => {
    rmSync(dataDir, { recursive: true });
    renameSync(`${dataDir} away`, dataDir);
  };
  plugIn();
  writeFileSync(log, '');
  expect(await scoreOf(file)).toEqual({ score_status: 'pending' });
  await vi.waitUntil(() => readFileSync(log, 'utf8'), 60_000);
  renameSync(dataDir, `${dataDir} away`);
  mkdirSync(dataDir);
  rmSync(join(home, 'wait'));
  await vi.waitUntil(() => readFileSync(log, 'utf8').includes('heard'), 60_000);
  await new Promise((go) => setTimeout(go, 500)); // its score finds no place
  plugIn();
  expect((await settled(file)).score?.stars).toBe(3);
  error.mockRestore();
});

test('a recording that ends the recogniser and, with it, the service isn’t heard again by the next one', async () => {
  writeFileSync(join(home, 'wait'), '');
  writeFileSync(log, '');
  const file = await send(soundOf(1));
  await vi.waitUntil(() => readFileSync(log, 'utf8'), 60_000);
  process.kill(Number(readFileSync(join(home, 'pid'), 'utf8')), 'SIGKILL'); // as by a machine without memory for it
  await server.close();
  await open();
  expect((await scoreOf(file)).score).toEqual(BY_LENGTH);
});

test('a score that has come meanwhile is not replaced by a failure', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  writeFileSync(join(home, 'wait'), '');
  const file = await send(soundOf(4));
  const row = readdirSync(dataDir, { recursive: true }).find((name) => `${name}`.endsWith(`${file}.json`));
  const path = join(dataDir, `${row}`);
  const score = { mode: 'retell', stars: 3, by_length: false };
  const recording = JSON.parse(readFileSync(path, 'utf8'));
  writeFileSync(path, JSON.stringify({ ...recording, score: { score_status: 'done', score } }));
  rmSync(join(home, 'wait'));
  await vi.waitUntil(() => error.mock.calls.length, 60_000);
  expect((await scoreOf(file)).score).toEqual(score);
  error.mockRestore();
});

test('what a full disk kept from being heard is heard once there is room', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  writeFileSync(join(home, 'full'), '');
  const file = await send(soundOf(6));
  await vi.waitUntil(() => error.mock.calls.length, 60_000);
  rmSync(join(home, 'full'));
  await server.close();
  await open();
  expect((await settled(file)).score?.facts_caught).toBe(1);
  error.mockRestore();
});

test('a recogniser that fails costs no child its stars: the length counts, and the terminal is told once', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const failures = [soundOf(4), soundOf(7), soundOf(4)]; // breaks off, or prints text of another encoding
  for (const sound of failures) expect((await settled(await send(sound))).score).toEqual(BY_LENGTH);
  expect(error.mock.calls.flat()).toEqual([expect.stringContaining('can’t hear')]);
  await settled(await send(soundOf(1)));
  await settled(await send(soundOf(4)));
  expect(error).toHaveBeenCalledTimes(2);
  error.mockRestore();
});

test('what was scored by its length is heard once the server can: its figures come, and its stars stay', async () => {
  const reopen = async (command?: string) => {
    await server.close();
    server = await startServer({ port: 0, dataDir, site, hear: command, quiet: true });
  };
  await reopen();
  const [half, hummed] = [await send(soundOf(2), 'kind=retell&story=fox&dur=60'), await send(soundOf(3))];
  const read = await send(soundOf(5), 'kind=read&story=rd-rd-mouse');
  const [older, endless] = [await send(soundOf(1)), await send(soundOf(8), 'kind=retell&story=fox&dur=4')];
  const heavy = await send(soundOf(9));
  for (const file of [half, hummed, older]) expect((await scoreOf(file)).score).toMatchObject({ by_length: true });
  // Older servers named facts that nobody had heard, and didn't say so.
  const path = readdirSync(dataDir, { recursive: true }).find((name) => `${name}`.endsWith(`${older}.json`));
  const row = JSON.parse(readFileSync(join(dataDir, `${path}`), 'utf8'));
  const score = { mode: 'retell', stars: 1, coverage: 50, facts_detail: [{ fact: 'a', ok: true }] };
  writeFileSync(join(dataDir, `${path}`), JSON.stringify({ ...row, score: { score_status: 'done', score } }));
  await reopen();
  expect((await scoreOf(older)).score).toMatchObject({ by_length: true });

  writeFileSync(log, '');
  await reopen(hear);
  await vi.waitUntil(async () => (await scoreOf(read)).score, 60_000);
  await vi.waitUntil(async () => (await scoreOf(older)).score?.coverage === 100, 60_000);
  expect((await scoreOf(half)).score).toMatchObject({ stars: 2, coverage: 50, by_length: false });
  expect((await scoreOf(hummed)).score).toEqual(BY_LENGTH);
  // What was heard in vain, for too long, or with more memory than there is, isn't heard again and again.
  for (const file of [endless, heavy]) await vi.waitUntil(async () => (await scoreOf(file)).score_reason, 60_000);
  writeFileSync(log, '');
  await reopen(hear);
  await vi.waitUntil(() => readFileSync(log, 'utf8').endsWith('4 heard '), 60_000); // what broke off is tried again
  expect(readFileSync(log, 'utf8')).not.toMatch(/[389]/);
});

test.skipIf(!converter())('a voice is found in a room that is never quiet', async () => {
  const [sound, wav] = ['room.wav', 'plain.wav'].map((name) => join(home, name));
  const samples = whistle(`${'.'.repeat(50)}мама мыла раму${'.'.repeat(50)}и кота`, 16_000); // 3 s before each part
  writeFileSync(
    sound!,
    wavOf(
      samples.map((level, i) => level + ((i * 7919) % 1800) - 900),
      16_000,
    ),
  );
  const printed = String(await run(process.execPath, ['server/sound.mjs', sound!, wav!], { limit: 60 }));
  const { seconds, pauses, pause_max } = speechOf(printed.split(' ').map(Number));
  expect([pauses, Math.round(pause_max), Math.round(seconds)]).toEqual([1, 3, 3]);
});

test('a program that hangs is ended, with all that it started', async () => {
  const beat = join(home, 'beat');
  const started = `setInterval(() => require('fs').appendFileSync(${JSON.stringify(beat)}, '.'), 10)`;
  const hangs = `require('child_process').spawn(process.execPath, ['-e', ${JSON.stringify(started)}], { stdio: 'inherit' })`;
  writeFileSync(beat, '');
  let beats = 0;
  // A busy machine may need more time to start both.
  for (let limit = 1; !beats; limit *= 2) {
    await expect(run(process.execPath, ['-e', hangs], { limit })).rejects.toThrow(`longer than ${limit} s`);
    beats = readFileSync(beat, 'utf8').length;
  }
  await new Promise((go) => setTimeout(go, 300));
  expect(readFileSync(beat, 'utf8')).toHaveLength(beats);
});

test('where the machine can open nothing more, a program that fails to start is an error like any other', () => {
  const script = `import { openSync } from 'node:fs';
    import { run } from './server/run.ts';
    try { for (;;) openSync('/dev/null'); } catch {}
    console.log(await run('true', [], { limit: 9 }).catch(({ message }) => message));`;
  const node = [process.execPath, '--import', 'tsx', '--input-type=module', '-e', script];
  const said = execFileSync('sh', ['-c', 'ulimit -n 100; exec "$@"', 'sh', ...node]);
  expect(String(said)).toContain('EMFILE');
});
