/*
 * Builds a tiny site in a temporary folder and asks the service for its files directly, without
 * opening a port. The folder is written once before the tests and removed after them.
 */
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gunzipSync } from 'node:zlib';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { createService } from './app.ts';

/**
 * The 32 hex digits after the hyphen are what `site` takes for a hashed name, and so make the file
 * immutable.
 */
const script = 'entry-0123456789abcdef0123456789abcdef.js';
let folder: string;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'site-'));
  await writeFile(join(folder, 'index.html'), '<p>Start</p>');
  await writeFile(join(folder, script), 'run()');
});
afterAll(() => rm(folder, { recursive: true }));

test('the built app is served with the start page for its own addresses, and nothing outside its folder', async () => {
  const app = createService({ site: folder });
  const get = (path: string, headers = {}) => app.request(`http://localhost${path}`, { headers });
  for (const path of ['/', '/contacts/C1', '/%2e%2e/%2e%2e/etc/hostname']) expect(await (await get(path)).text(), path).toBe('<p>Start</p>');
  expect((await get('/missing.js')).status).toBe(404);
  // An encoded slash survives URL parsing and is decoded later. The path then shrinks to the
  // folder's own name below the folder, where no such file exists.
  expect((await get(`/..%2f${folder.split('/').pop()}%2findex.html`)).status).toBe(404);
  const packed = await get(`/${script}`, { 'accept-encoding': 'gzip' });
  // The answer arrives still packed here, so the test unpacks it itself.
  expect(gunzipSync(await packed.arrayBuffer()).toString()).toBe('run()');
  expect(packed.headers.get('cache-control')).toContain('immutable');
  expect((await get('/')).headers.get('cache-control')).toBe('no-cache');
});
