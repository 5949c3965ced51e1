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
let tests: TestCase[] = [];
try {
  const { filter, options } = parseCLI(['vitest', 'run', ...process.argv.slice(2)]);
  const { state } = await startVitest('test', filter, { maxWorkers, reporters: [new Brief()], ...options });
  tests = state.getTestModules().flatMap(({ children }) => [...children.allTests()]);
} catch (error) {
  console.error(error);
  process.exitCode = 1;
}
const ended = (state: string) => tests.filter((test) => test.result().state === state);
// Without a filter, only tests are left out that lack something on this machine.
if (process.argv.length === 2) for (const { name } of ended('skipped')) console.log(`NOT RUN ${name}`);

const results = await checks;
const passed = ended('passed').length + results.filter((isGood) => isGood).length;
// A file that could not even be loaded fails without a failed test.
const failed = (ended('failed').length || Number(process.exitCode ?? 0)) + results.filter((isGood) => !isGood).length;
console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
