import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';

/** Runs a tool that lacks a package, without a network, and tells what is installed then. */
function runOffline(compiler: string): { said: string; installed: string[] } {
  const dir = mkdtempSync(join(tmpdir(), 'verbinka-'));
  onTestFinished(() => rmSync(dir, { recursive: true }));
  for (const file of ['tools/run.mjs', 'package.json', 'package-lock.json', '.npmrc']) cpSync(file, join(dir, file));
  mkdirSync(join(dir, 'node_modules/@esbuild', compiler), { recursive: true });
  writeFileSync(join(dir, 'node_modules/.package-lock.json'), '{ "packages": {} }');
  const env = { ...process.env, npm_config_offline: 'true', npm_config_cache: join(dir, 'cache') };
  const { stdout, stderr } = spawnSync(process.execPath, ['tools/run.mjs', 'none'], {
    cwd: dir,
    env,
    encoding: 'utf8',
  });
  return { said: stdout + stderr, installed: readdirSync(join(dir, 'node_modules/@esbuild')) };
}

test('without a network a tool goes on with what was installed before', () => {
  const compiler = `${process.platform}-${process.arch}`;
  const { said, installed } = runOffline(compiler);
  expect(said).toMatch(/^Installing .*\nNothing new could be installed .*\nThere is no tool "none"\.\n$/);
  expect(installed).toEqual([compiler]);
});

test('a first install without a network, also over one from another kind of machine, ends in one sentence', () => {
  expect(runOffline('other').said).toMatch(/^Installing .*\nThe tools could not be installed .*\n$/);
});
