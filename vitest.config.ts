// Imports nothing of the project: Vite would warn of every file that this one leads to.
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** The files that take longest. Begun late, one of them would still be at work when all others are done. */
const LONGEST = [
  'lessons/paid',
  'waiting/hands',
  'games/games',
  'games/contract',
  'record/progress',
  'waiting/waiting',
  'lessons/lessons',
  'career/career',
  'games/all-ten',
  'shell/start',
  'games/fingers',
  'server/hear',
];

class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const placeOf = ({ moduleId }: TestSpecification): number => {
      const place = LONGEST.findIndex((name) => moduleId.includes(`${name}.`));
      return place < 0 ? LONGEST.length : place;
    };
    return (await super.sort(files)).sort((a, b) => placeOf(a) - placeOf(b));
  }
}

/** Whether the page tests get the quick browser, as `findShell` in tools/browser.ts looks for it. */
const hasShell =
  !process.env.CHROMIUM &&
  (process.env.PATH ?? '').split(delimiter).some((folder) => existsSync(join(folder, 'chromium-headless-shell')));

export default defineConfig({
  test: {
    silent: 'passed-only',
    sequence: { sequencer: LongestFirst },
    // The whole browser needs twice the processor's time: on all cores at once its pages would be too late for their tests.
    maxWorkers: hasShell ? '100%' : '50%',
    projects: [
      {
        test: {
          name: 'unit',
          include: ['**/*.test.ts'],
          exclude: ['**/*.page.test.ts', 'node_modules', 'dist'],
          testTimeout: 120_000, // no test takes as long, but machines can be busy
        },
      },
      {
        // Tests that open the built pages in a real browser, in front of a real home server.
        test: {
          name: 'page',
          include: ['**/*.page.test.ts'],
          exclude: ['node_modules', 'dist'],
          globalSetup: 'tools/page-tests.ts',
          testTimeout: 60_000,
          hookTimeout: 60_000,
        },
      },
    ],
  },
});
