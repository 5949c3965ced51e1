// npm test: type check, lint, unit tests and page tests; ends with the line "N passed, N failed".
import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { canRead } from '../server/photo';
import { onPath } from '../server/run';
import { install, SHELL } from './browser';
import { check } from './checks';

interface Report {
  numPassedTests: number;
  numFailedTests: number;
  testResults: { assertionResults: { title: string; status: string }[] }[];
}

const skipped = ({ status }: { status: string }): boolean => status === 'skipped';

let passed = 0;
let failed = 0;

// What a fresh Debian machine lacks: the browser of the page tests, and what the home server reads photos with.
const missing: string[] = [];
if (!process.env.CHROMIUM && !onPath(SHELL)) missing.push(SHELL);
if (!(await canRead())) missing.push('ffmpeg', 'tesseract-ocr', 'tesseract-ocr-rus');
if (missing.length) install(...missing);

// Beside the tests, which begin with a build and leave some cores idle meanwhile.
const checks = check();

const file = join(mkdtempSync(join(tmpdir(), 'verbinka-test-')), 'report.json');
const reports = ['--reporter=default', '--reporter=json', `--outputFile.json=${file}`];
// The whole browser needs twice the processor's time: on all cores at once its pages would be too late for their tests.
const cores = !process.env.CHROMIUM && onPath(SHELL) ? '100%' : '50%';
const options = ['run', `--maxWorkers=${cores}`, ...reports, ...process.argv.slice(2)];
const tests = spawn(process.execPath, ['node_modules/vitest/vitest.mjs', ...options], { stdio: 'inherit' });
const isGood = await new Promise((done) => tests.on('close', (code) => done(code === 0)));
try {
  const report = JSON.parse(readFileSync(file, 'utf8')) as Report;
  passed += report.numPassedTests;
  failed += report.numFailedTests;
  // Without a filter, only tests are left out that lack something on this machine.
  const left = report.testResults.flatMap(({ assertionResults }) => assertionResults.filter(skipped));
  if (process.argv.length === 2) for (const { title } of left) console.log(`NOT RUN ${title}`);
  // A file that could not even be loaded fails without a failed test.
  if (!isGood && report.numFailedTests === 0) failed++;
} catch {
  failed++;
}
for (const isGood of await checks) {
  if (isGood) passed++;
  else failed++;
}
console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
