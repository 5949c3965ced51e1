import { EventEmitter } from 'node:events';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { expect, test } from 'vitest';
import { readBody } from './body';

const MB = 1024 ** 2;
const part = Buffer.alloc(4 * MB); // the same each time, so that the test itself needs no more

/** Sends so many parts from an address and leaves the request open. */
function send(from: string, parts: number) {
  const [ask, answer] = [Object.assign(new EventEmitter(), { resume() {} }), new EventEmitter()];
  const read = readBody(ask as unknown as IncomingMessage, answer as ServerResponse, '/upload', from);
  for (let i = 0; i < parts; i++) ask.emit('data', part);
  const held = ask.listenerCount('data') ? parts * 4 : 0;
  return { held, read, end: () => ask.emit('end'), close: () => answer.emit('close') };
}

test('uploads that never end fill only so much memory, however many addresses they come from, and leave room for a child', async () => {
  const open = Array.from({ length: 200 }, (_, i) => send(`10.0.0.${i % 50}`, 7));
  const held = open.reduce((sum, one) => sum + one.held, 0);
  expect([held > 256, held <= 512]).toEqual([true, true]);
  const child = send('10.0.1.1', 1);
  child.end();
  expect(await child.read).toHaveLength(4 * MB);
  for (const one of [...open, child]) one.close();
  const late = send('10.0.0.1', 7);
  late.end();
  expect(await late.read).toHaveLength(28 * MB);
});
