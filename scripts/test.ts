// Types, lint, unit tests, then journeys through the built app in a browser.
import { ensureBrowser } from './browser.ts';
import { run } from './run.ts';

// Once: the journeys would all do so at the same time.
ensureBrowser();
run('tsc', ['--noEmit']);
run('oxlint', ['--deny-warnings']);
run('vitest', ['run']);
run('vitest', ['run', '--config', 'test/vitest.config.ts']);
