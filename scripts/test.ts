// Types, lint, unit tests, then journeys through the built app in a browser.
import { findBrowser } from './browser.ts';
import { run } from './run.ts';

if (!findBrowser()) {
  console.log('No Chromium found: installing Debian\'s');
  const sudo = process.getuid?.() === 0 ? '' : 'sudo ';
  run('sh', ['-c', `${sudo}apt-get update -qq && ${sudo}apt-get install -y -qq chromium-headless-shell`], { DEBIAN_FRONTEND: 'noninteractive' });
}
run('tsc', ['--noEmit']);
run('oxlint', ['--deny-warnings']);
run('vitest', ['run']);
run('vitest', ['run', '--config', 'test/vitest.config.ts']);
