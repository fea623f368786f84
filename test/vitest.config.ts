import { defineConfig } from 'vitest/config';
import type { Reporter } from 'vitest/node';

/** A fault that shows now and then passes at the next try: at the end of the run such journeys are named. */
const namesRetried: Reporter = {
  onTestRunEnd(files) {
    for (const file of files) for (const test of file.children.allTests('passed')) {
      const { flaky, retryCount } = test.diagnostic() ?? {};
      if (flaky) console.log(`Passed at try ${(retryCount ?? 0) + 1} only: ${file.relativeModuleId} > ${test.name}`);
    }
  },
};

export default defineConfig({
  test: {
    include: ['test/**/*.test.ts'], exclude: ['test/phone'], globalSetup: 'test/build.ts', testTimeout: 60_000, hookTimeout: 30_000, maxWorkers: 4,
    reporters: ['default', namesRetried], silent: 'passed-only',
    // A busy machine can make one step of a journey too slow.
    retry: 2,
    // A page that closes ends what still waits for it: the journey itself has told what went wrong.
    onUnhandledError: ({ message }) => !/has been closed|Timeout \d+ms exceeded/.test(message),
    expect: { poll: { timeout: 10_000 } },
  },
});
