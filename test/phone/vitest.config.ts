/*
 * Runs the phone tests after one shared setup, with ten-second polls.
 */
import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: { include: ['test/phone/*.test.ts'], globalSetup: 'test/phone/build.ts', testTimeout: 30_000, silent: 'passed-only', expect: { poll: { timeout: 10_000 } } },
});
