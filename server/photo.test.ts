import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, test, vi } from 'vitest';
import { readPhoto } from './photo';

const bin = mkdtempSync(join(tmpdir(), 'reader-'));
afterEach(() => {
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
  rmSync(bin, { recursive: true });
});

test('only pictures reach the reader: a text would make it open the files that it names, and a huge one fills the memory', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const row = '5\\t1\\t1\\t1\\t1\\t1\\t0\\t0\\t9\\t9\\t96\\tслово';
  const reader = `#!/bin/sh\n[ "$1" = --list-langs ] && echo rus || printf '${row}\\n'\n`;
  writeFileSync(join(bin, 'tesseract'), reader, { mode: 0o755 });
  vi.stubEnv('PATH', bin); // without ffmpeg, which refuses them, too
  const read = async (data: string) =>
    (await readPhoto(Buffer.from(data, 'latin1'), 'here', new AbortController().signal)).ok;
  expect(await read('/home/passport.png\n')).toBe(false);
  for (const start of ['\xff\xd8\xff\xe0', '\x89PNG\r\n\x1a\n', 'RIFF\x10\n\0\0WEBPVP8 ']) {
    expect(await read(start)).toBe(true);
  }
  const small = '\xff\xc0\0\x11\x08\x01\0\x01\0';
  for (const huge of [
    `\xff\xd8${small}\xff\xc2\0\x11\x08\x40\0\x40\0`,
    '\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\x40\0\0\0\x40\0',
    'RIFF\x10\n\0\0WEBPVP8 \x10\n\0\0\0\0\0\x9d\x01*\xff\x3f\xff\x3f',
    'RIFF\x10\n\0\0WEBPVP8L\x10\n\0\0/\xff\xff\xff\x0f',
  ]) {
    expect(await read(huge)).toBe(false);
  }
  expect(await read(`\xff\xd8${small}`)).toBe(true);
});
