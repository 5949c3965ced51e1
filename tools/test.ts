// npm test: type check, lint, unit tests and page tests; ends with the line "N passed, N failed".
import {
  DefaultReporter,
  parseCLI,
  startVitest,
  type TestCase,
  type TestModule,
  type TestModuleState,
  type TestSpecification,
} from 'vitest/node';
import { canRead } from '../server/photo';
import { onPath } from '../server/run';
import { install, SHELL } from './browser';
import { check } from './checks';

/** Of many files it names only those that fail, as soon as they have ended. */
class Brief extends DefaultReporter {
  private files = 0;
  private tests = 0;

  override onTestRunStart(files: readonly TestSpecification[]): void {
    super.onTestRunStart(files);
    this.files = files.length;
    // In a log no summary moves.
    if (!this.isTTY) setInterval(() => this.end || this.log(` tests done: ${this.tests}`), 30_000).unref();
  }
  override onTestCaseResult(test: TestCase): void {
    super.onTestCaseResult(test);
    this.tests++;
  }
  override printTestModule(file: TestModule): void {
    if (this.files < 10 || file.state() === 'failed') super.printTestModule(file);
  }
  override printTestCase(state: TestModuleState, test: TestCase): void {
    if (this.files < 10 || test.result().state === 'failed') super.printTestCase(state, test);
  }
}

// What a fresh Debian machine lacks: the browser of the page tests, and what the home server reads photos with.
const missing: string[] = [];
if (!process.env.CHROMIUM && !onPath(SHELL)) missing.push(SHELL);
if (!(await canRead())) missing.push('ffmpeg', 'tesseract-ocr', 'tesseract-ocr-rus');
if (missing.length) install(...missing);

// Beside the tests, which begin with a build and leave some cores idle meanwhile.
const checks = check();

// The whole browser needs twice the processor's time: on all cores at once its pages would be too late for their tests.
const maxWorkers = !process.env.CHROMIUM && onPath(SHELL) ? '100%' : '50%';
let files: TestModule[] = [];
try {
  const { filter, options } = parseCLI(['vitest', 'run', ...process.argv.slice(2)]);
  const { state } = await startVitest('test', filter, { maxWorkers, reporters: [new Brief()], ...options });
  files = state.getTestModules();
} catch (error) {
  console.error(error);
  process.exitCode = 1;
}
const ended = (state: 'passed' | 'failed' | 'skipped', from = files): TestCase[] =>
  from.flatMap(({ children }) => [...children.allTests(state)]);
// Without a filter, only tests are left out that lack something on this machine.
if (process.argv.length === 2) for (const { name } of ended('skipped')) console.log(`NOT RUN ${name}`);

const results = await checks;
const passed = ended('passed').length + results.filter((isGood) => isGood).length;
// A file that could not even be loaded fails without a failed test.
const crashed = files.filter((file) => file.state() === 'failed' && !ended('failed', [file]).length);
const failedTests = ended('failed').length + crashed.length || Number(process.exitCode ?? 0);
const failed = failedTests + results.filter((isGood) => !isGood).length;
console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
