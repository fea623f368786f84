import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { TestProject } from 'vitest/node';
import { bundle } from '../../scripts/bundle.ts';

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
  const file = join(folder, 'index.android.bundle');
  bundle('android', 'index.ts', file, ['--minify', 'false']);
  project.provide('bundle', file);
  return () => rmSync(folder, { recursive: true });
}
