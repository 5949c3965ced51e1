// npm test: type check, lint, unit tests and page tests; ends with the line "N passed, N failed".
import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { canRead } from '../server/photo';
import { onPath } from '../server/run';
import { install, SHELL } from './browser';

interface Report {
  numPassedTests: number;
  numFailedTests: number;
  testResults: { assertionResults: { title: string; status: string }[] }[];
}

const skipped = ({ status }: { status: string }): boolean => status === 'skipped';

let passed = 0;
let failed = 0;

interface Ended {
  isGood: boolean;
  seconds: string;
  said: string;
}

/** Runs a program of `node_modules`. What it says is shown at once, or kept for the end. */
function run(program: string, args: string[], isShown = false): Promise<Ended> {
  const began = performance.now();
  const child = spawn(process.execPath, [`node_modules/${program}`, ...args], {
    stdio: isShown ? 'inherit' : ['ignore', 'pipe', 'pipe'],
  });
  let said = '';
  for (const stream of [child.stdout, child.stderr]) stream?.setEncoding('utf8').on('data', (text) => (said += text));
  return new Promise((done) => {
    child.on('close', (code) =>
      done({ isGood: code === 0, seconds: ((performance.now() - began) / 1000).toFixed(1), said }),
    );
  });
}

// What a fresh Debian machine lacks: the browser of the page tests, and what the home server reads photos with.
const missing: string[] = [];
if (!process.env.CHROMIUM && !onPath(SHELL)) missing.push(SHELL);
if (!(await canRead())) missing.push('ffmpeg', 'tesseract-ocr', 'tesseract-ocr-rus');
if (missing.length) install(...missing);

// Beside the tests, which begin with a build and leave some cores idle meanwhile.
const checks = {
  'type check': run('typescript/bin/tsc', ['--noEmit', '-p', 'tsconfig.tools.json']),
  'type check for old phones': run('typescript/bin/tsc', ['--noEmit', '-p', 'tsconfig.pages.json']),
  lint: run('@biomejs/biome/bin/biome', ['check', '--diagnostic-level=error']),
};

const file = join(mkdtempSync(join(tmpdir(), 'verbinka-test-')), 'report.json');
const reports = ['--reporter=default', '--reporter=json', `--outputFile.json=${file}`];
// The whole browser needs twice the processor's time: on all cores at once its pages would be too late for their tests.
const cores = !process.env.CHROMIUM && onPath(SHELL) ? '100%' : '50%';
const options = ['run', `--maxWorkers=${cores}`, ...reports, ...process.argv.slice(2)];
const tests = await run('vitest/vitest.mjs', options, true);
try {
  const report = JSON.parse(readFileSync(file, 'utf8')) as Report;
  passed += report.numPassedTests;
  failed += report.numFailedTests;
  // Without a filter, only tests are left out that lack something on this machine.
  const left = report.testResults.flatMap(({ assertionResults }) => assertionResults.filter(skipped));
  if (process.argv.length === 2) for (const { title } of left) console.log(`NOT RUN ${title}`);
  // A file that could not even be loaded fails without a failed test.
  if (!tests.isGood && report.numFailedTests === 0) failed++;
} catch {
  failed++;
}
for (const [what, check] of Object.entries(checks)) {
  const { isGood, seconds, said } = await check;
  if (isGood) passed++;
  else failed++;
  console.log(isGood ? `ok     ${what} (${seconds} s)` : `${said}\nFAILED ${what}`);
}
console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
