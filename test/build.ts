import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    site: string;
  }
}

/** Builds the app that the journeys go through, into a folder that nobody else changes meanwhile. */
export default function setup(project: TestProject) {
  if (process.env.SITE) {
    project.provide('site', process.env.SITE);
    return;
  }
  const site = mkdtempSync(join(tmpdir(), 'quillmere-'));
  execFileSync(process.execPath, ['scripts/build.ts', site], { stdio: ['ignore', 'ignore', 'inherit'] });
  project.provide('site', site);
  return () => rmSync(site, { recursive: true });
}
