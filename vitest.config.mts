/*
 * Runs the tests of `src` and `service` in one fixed time zone, preferring web variants of
 * modules.
 */
import { defineConfig } from 'vitest/config';

export default defineConfig({
  resolve: { extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'], alias: { 'react-native': 'react-native-web' } },
  test: { include: ['src/**/*.test.ts', 'service/**/*.test.ts'], env: { TZ: 'Europe/Warsaw' }, testTimeout: 30_000, silent: 'passed-only' },
});
