import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    silent: 'passed-only',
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
