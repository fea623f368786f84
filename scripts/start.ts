// Builds the app and serves it, with the local service behind it.
import { run } from './run.ts';

run('node', ['scripts/build.ts']);
run('node', ['service/server.ts']);
