import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['test/**/*.test.ts'], exclude: ['test/phone'], globalSetup: 'test/build.ts', testTimeout: 30_000, hookTimeout: 30_000, maxWorkers: 4,
    // A busy machine can make one step of a journey too slow.
    retry: 2,
    expect: { poll: { timeout: 10_000 } },
  },
});
