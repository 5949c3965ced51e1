// npm test: type check, lint, unit tests and page tests; ends with the line "N passed, N failed".
import { spawnSync } from 'node:child_process';
import { mkdtempSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

interface Report {
  numPassedTests: number;
  numFailedTests: number;
  testResults: { assertionResults: { title: string; status: string }[] }[];
}

const skipped = ({ status }: { status: string }): boolean => status === 'skipped';

let passed = 0;
let failed = 0;

function check(what: string, command: string, args: string[]): void {
  const began = performance.now();
  const { status } = spawnSync(process.execPath, [`node_modules/${command}`, ...args], { stdio: 'inherit' });
  const seconds = ((performance.now() - began) / 1000).toFixed(1);
  console.log(`${status === 0 ? 'ok    ' : 'FAILED'} ${what} (${seconds} s)`);
  if (status === 0) passed++;
  else failed++;
}

check('type check', 'typescript/bin/tsc', ['--noEmit']);
check('type check for old phones', 'typescript/bin/tsc', ['--noEmit', '-p', 'tsconfig.pages.json']);
check('lint', '@biomejs/biome/bin/biome', ['check', '--diagnostic-level=error']);

const file = join(mkdtempSync(join(tmpdir(), 'verbinka-test-')), 'report.json');
const run = spawnSync(
  process.execPath,
  [
    'node_modules/vitest/vitest.mjs',
    'run',
    '--reporter=default',
    '--reporter=json',
    `--outputFile.json=${file}`,
    ...process.argv.slice(2),
  ],
  { stdio: 'inherit' },
);
try {
  const report = JSON.parse(readFileSync(file, 'utf8')) as Report;
  passed += report.numPassedTests;
  failed += report.numFailedTests;
  // Without a filter, only tests are left out that lack something on this machine.
  const left = report.testResults.flatMap(({ assertionResults }) => assertionResults.filter(skipped));
  if (process.argv.length === 2) for (const { title } of left) console.log(`NOT RUN ${title}`);
  // A file that could not even be loaded fails without a failed test.
  if (run.status !== 0 && report.numFailedTests === 0) failed++;
} catch {
  failed++;
}
console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
