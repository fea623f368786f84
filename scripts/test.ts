// Types, lint, unit tests, then journeys through the built app in a browser.
import { spawnSync } from 'node:child_process';
import { run } from './run.ts';

if (!process.env.CHROMIUM && spawnSync('chromium', ['--version']).status !== 0) {
  console.log('No Chromium found: installing Debian\'s');
  const sudo = process.getuid?.() === 0 ? '' : 'sudo ';
  run('sh', ['-c', `${sudo}apt-get update -qq && ${sudo}apt-get install -y -qq chromium`], { DEBIAN_FRONTEND: 'noninteractive' });
}
run('tsc', ['--noEmit']);
run('oxlint', ['--deny-warnings']);
run('vitest', ['run']);
run('vitest', ['run', '--config', 'test/vitest.config.ts']);
