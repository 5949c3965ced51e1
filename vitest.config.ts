import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** The files that take longest. Begun late, one of them would still be at work when all others are done. */
const LONGEST = [
  'games/games',
  'lessons/paid',
  'waiting/waiting',
  'lessons/lessons',
  'games/contract',
  'waiting/unheard',
  'record/progress',
  'games/all-ten',
  'career/career',
  'waiting/hands',
  'lessons/reward',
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

export default defineConfig({
  test: {
    silent: 'passed-only',
    sequence: { sequencer: LongestFirst },
    projects: [
      {
        test: {
          name: 'unit',
          isolate: false,
          setupFiles: 'tools/tidy-unit-tests.ts',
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
          setupFiles: 'tools/tidy-page-test.ts',
          isolate: false,
          // Most take seconds; on two cores beside other work they take minutes.
          testTimeout: 300_000,
          hookTimeout: 300_000,
        },
      },
    ],
  },
});
