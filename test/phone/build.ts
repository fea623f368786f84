import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    bundle: string;
  }
}

/** Makes the phone's bundle as the Android build does, but for its last step to the engine's own code. */
export default function setup(project: TestProject) {
  if (process.env.BUNDLE) {
    project.provide('bundle', process.env.BUNDLE);
    return;
  }
  const folder = mkdtempSync(join(tmpdir(), 'quillmere-phone-'));
  const bundle = join(folder, 'index.android.bundle');
  execFileSync(process.execPath, [
    'node_modules/expo/bin/cli', 'export:embed', '--platform', 'android', '--dev', 'false', '--minify', 'false', '--entry-file', 'index.ts', '--bundle-output', bundle,
  ], { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1' } });
  project.provide('bundle', bundle);
  return () => rmSync(folder, { recursive: true });
}
