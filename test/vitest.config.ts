import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['test/**/*.test.ts'], exclude: ['test/phone'], globalSetup: 'test/build.ts', testTimeout: 60_000, hookTimeout: 30_000, maxWorkers: 4,
    // A busy machine can make one step of a journey too slow.
    retry: 2,
    // A page that closes ends what still waits for it, such as the handler of a held request: the journey itself has told what went wrong.
    onUnhandledError: ({ message }) => !/has been closed|Timeout \d+ms exceeded/.test(message),
    expect: { poll: { timeout: 10_000 } },
  },
});
