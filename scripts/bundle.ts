import { execFileSync } from 'node:child_process';
import { quietExpo } from './run.ts';

/** Bundles one entry file, as a build of the app does within. */
export function bundle(platform: 'web' | 'android', entry: string, output: string, options: string[] = [], env: Record<string, string> = {}) {
  execFileSync(
    process.execPath,
    ['node_modules/expo/bin/cli', 'export:embed', '--platform', platform, '--dev', 'false', '--entry-file', entry, '--bundle-output', output, ...options],
    { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, ...quietExpo, ...env } },
  );
}
