import { spawn } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';

const COMPILER = `${process.platform}-${process.arch}`;

/** A project that lacks a package. What it has was installed for this kind of machine, or another. */
function openProject(compiler: string): string {
  const dir = mkdtempSync(join(tmpdir(), 'verbinka-'));
  onTestFinished(() => rmSync(dir, { recursive: true }));
  for (const file of ['tools/run.mjs', 'package.json', 'package-lock.json', '.npmrc']) cpSync(file, join(dir, file));
  mkdirSync(join(dir, 'node_modules/@esbuild', compiler), { recursive: true });
  writeFileSync(join(dir, 'node_modules/.package-lock.json'), '{ "packages": {} }');
  return dir;
}

/** Runs a tool that doesn't exist, without a network, and tells what was said. */
function run(dir: string, settings: NodeJS.ProcessEnv = {}): Promise<string> {
  const env = { ...process.env, npm_config_offline: 'true', npm_config_cache: join(dir, 'cache'), ...settings };
  const child = spawn(process.execPath, ['tools/run.mjs', 'none'], { cwd: dir, env });
  let said = '';
  for (const stream of [child.stdout, child.stderr]) stream.setEncoding('utf8').on('data', (text) => (said += text));
  return new Promise((done) => child.on('close', () => done(said)));
}

/** Puts an npm on the PATH that needs no network. */
function fakeNpm(dir: string): NodeJS.ProcessEnv {
  const install = `mkdir -p node_modules/@esbuild/${COMPILER} && cp package-lock.json node_modules/.package-lock.json`;
  mkdirSync(join(dir, 'bin'));
  writeFileSync(join(dir, 'bin/npm'), `#!/bin/sh\nsleep 0.5\n${install}\n`, { mode: 0o755 });
  return { PATH: join(dir, 'bin') + delimiter + process.env.PATH };
}

test('without a network a tool goes on with what was installed before', async () => {
  const dir = openProject(COMPILER);
  expect(await run(dir)).toMatch(/^Installing .*\nNothing new could be installed .*\nThere is no tool "none"\.\n$/);
  expect(readdirSync(join(dir, 'node_modules/@esbuild'))).toEqual([COMPILER]);
});

test('a first install without a network, also over one from another kind of machine, ends in one sentence', async () => {
  expect(await run(openProject('other'))).toMatch(/^Installing .*\nThe tools could not be installed .*\n$/);
});

test('what a power cut has left empty is installed again', async () => {
  const dir = openProject(COMPILER);
  writeFileSync(join(dir, 'node_modules/.package-lock.json'), '');
  expect(await run(dir, fakeNpm(dir))).toMatch(/^Installing .*\nThere is no tool "none"\.\n$/);
});

test('two commands can install at the same time', async () => {
  const dir = openProject('other');
  const npm = fakeNpm(dir);
  const good = expect.stringMatching(/^(Installing .*\n)?There is no tool "none"\.\n$/);
  expect(await Promise.all([run(dir, npm), run(dir, npm)])).toEqual([good, good]);
});

test('what is new also gets into a node_modules that can’t be moved, as a container’s volume', async () => {
  const dir = openProject('other');
  writeFileSync(
    join(dir, 'volume.cjs'),
    `const fs = require('fs');
    const { renameSync } = fs;
    fs.renameSync = (from, to) => {
      if (from === 'node_modules') throw Object.assign(new Error(), { code: 'EBUSY' });
      renameSync(from, to);
    };`,
  );
  const said = await run(dir, { ...fakeNpm(dir), NODE_OPTIONS: `--require ./volume.cjs` });
  expect(said).toMatch(/^Installing .*\nThere is no tool "none"\.\n$/);
  expect(readdirSync(join(dir, 'node_modules/@esbuild'))).toEqual([COMPILER]);
});
