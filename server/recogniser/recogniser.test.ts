import { mkdtempSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { wavOf } from '../../app/lessons/testing';
import type { ScoreReply } from '../../shared/wire';
import { run } from '../run';
import { startServer } from '../server';
import { learnToHear } from './learn';
import { type Model, RECOGNISER } from './model';
import { WHISTLES, whistle, whistles } from './testing';

/** `shelf` is the server that the model is fetched from; `asked` and `answers` are its requests and replies. */
const asked: string[] = [];
let answers: { bytes: Buffer; upTo?: number }[] = [];
let mayAnswer = Promise.resolve();
const shelf = createServer(async (ask, answer) => {
  asked.push(ask.headers.range!);
  await mayAnswer;
  const { bytes, upTo } = answers.shift() ?? { bytes: WHISTLES };
  const from = Number(/\d+/.exec(ask.headers.range!));
  answer.writeHead(206, { 'Content-Length': bytes.length - from });
  if (!upTo) {
    answer.end(bytes.subarray(from));
    return;
  }
  answer.write(bytes.subarray(from, upTo));
  await vi.waitUntil(() => statSync(`${model.file}.part`, { throwIfNoEntry: false })?.size === upTo, 60_000);
  answer.destroy();
});

const NOBODY = 'http://127.0.0.1:65531/';

let dir = '';
let model: Model;
beforeAll(() => new Promise<void>((done) => shelf.listen(0, '127.0.0.1', done)));
afterAll(() => shelf.close());
beforeEach(() => {
  dir = mkdtempSync(join(tmpdir(), 'hears '));
  model = whistles(dir, `http://127.0.0.1:${(shelf.address() as AddressInfo).port}/`);
  asked.length = 0;
  answers = [];
});
afterEach(() => rmSync(dir, { recursive: true }));

test('a server scores by the length until its model has come, then hears; the next start hears at once', async () => {
  let open = () => {};
  mayAnswer = new Promise((done) => (open = done));
  answers = [{ bytes: WHISTLES, upTo: 300 }];
  const options = { port: 0, dataDir: join(dir, 'data'), site: dir, quiet: true };
  let server = await startServer({ ...options, model });
  let key = '';
  const ask = async (path: string, body?: string) => {
    const [method, headers] = [body ? 'POST' : 'GET', { 'X-Key': key }];
    return (await fetch(`http://127.0.0.1:${server.port}${path}`, { method, headers, body })).json();
  };
  ({ key } = (await ask('/guest', '{}')) as { key: string });
  const isHeard = async () => {
    const { file } = (await ask('/upload?kind=read&dur=9&wpm=60', 'sound')) as { file: string };
    return ((await ask(`/score?file=${file}`)) as ScoreReply).score_status !== 'unavailable';
  };
  await vi.waitUntil(() => asked.length, 60_000);
  expect(await isHeard()).toBe(false);
  open();
  await vi.waitUntil(isHeard, { timeout: 60_000, interval: 200 });
  expect(asked).toEqual(['bytes=0-', 'bytes=300-']);
  await server.close();

  server = await startServer({ ...options, model: { ...model, url: NOBODY } });
  expect(await isHeard()).toBe(true);
  await server.close();
});

/** What the terminal is told until the server hears or says why not, and the recogniser's command: "" if it can't. */
async function learn(from: Model): Promise<{ lines: string; command: string }> {
  const [said, end] = [vi.fn(), new AbortController()];
  let command = '';
  learnToHear(from, (found) => (command = found), end.signal, said);
  await vi.waitUntil(() => said.mock.calls.some(([line]) => !/on its way| % of /.test(line)), 60_000);
  end.abort();
  return { lines: said.mock.calls.join('\n'), command };
}

test.each<[string, Partial<Model>, (typeof answers)[0][], string]>([
  ['there is no network', { url: NOBODY }, [], 'can’t be reached (ECONNREFUSED)'],
  ['a hotel answers with its own page', {}, [{ bytes: Buffer.from('Welcome') }], 'something else in its place'],
  ['another file lies there', { sha256: 'f00d' }, [], 'isn’t the model'],
  ['the disk has no room', { size: 1e15 }, [], 'the disk is nearly full'],
])('%s: the terminal says so, and nothing is left lying', async (_, wrong, replies, line) => {
  answers = replies;
  const { lines, command } = await learn({ ...model, ...wrong });
  expect(lines).toContain('scores retellings by their length');
  expect(lines).toContain(line);
  expect([command, readdirSync(dir)]).toEqual(['', []]);
});

test('two servers fetch it at once, over what a crash has spoiled, and both hear', async () => {
  for (const file of [model.file, `${model.file}.part`]) writeFileSync(file, Buffer.alloc(100));
  const commands = await Promise.all([learn(model), learn(model)]);
  for (const { command } of commands) expect(command).toContain(model.file);
  expect(readdirSync(dir)).toEqual(['whistles.onnx']);
  expect(readFileSync(model.file)).toEqual(WHISTLES);
});

test.each([
  ['lost', () => rmSync(model.file)],
  ['damaged', () => writeFileSync(model.file, Buffer.alloc(model.size))],
])('a model that is %s under the running server is fetched again', async (_, spoil) => {
  writeFileSync(model.file, WHISTLES);
  const [hear, end] = [vi.fn<Parameters<typeof learnToHear>[1]>(), new AbortController()];
  learnToHear(model, hear, end.signal, () => {});
  expect(hear).toHaveBeenCalledTimes(1);
  spoil();
  // Each retelling that fails reports it. One report may not do: none counts while the check at the start is under way.
  await vi.waitUntil(
    () => {
      hear.mock.calls[0]![1]('ended with 1');
      return hear.mock.calls.length === 2;
    },
    { timeout: 60_000, interval: 100 },
  );
  end.abort();
  expect(readFileSync(model.file)).toEqual(WHISTLES);
});

test('what takes longer than the model can hear at once is cut in a pause', async () => {
  writeFileSync(model.file, WHISTLES);
  const sentence = 'ежиха искала себе дом на зиму и увидела на дорожке красный сапог';
  const sound = join(dir, 'long.wav');
  writeFileSync(sound, wavOf(whistle(`${sentence}..`.repeat(20), 16_000), 16_000));
  const printed = String(await run(process.execPath, [RECOGNISER, model.file, sound], { limit: 60 }));
  const [said, times] = ['[^@]', '@'].map((first) => printed.match(new RegExp(`^${first}.+$`, 'gm'))!);
  expect(said!.length).toBeGreaterThan(3);
  expect(said!.join('')).toBe(sentence.repeat(20));
  const seconds = times!
    .join('')
    .match(/[\d.]+/g)!
    .map(Number);
  expect(seconds).toEqual([...seconds].sort((a, b) => a - b));
  expect(seconds.at(-1)).toBeCloseTo((20 * (sentence.length + 2) - 3) * 0.06, 0);
});
