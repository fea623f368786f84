// Serves the app as it is written, with the local service in front: what is saved shows at once on the open page.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { watch } from 'node:fs';
import { connect } from 'node:net';
import { pipeline } from 'node:stream';
import { setTimeout } from 'node:timers/promises';
import { stripVTControlCharacters } from 'node:util';
import { createAdaptorServer } from '@hono/node-server';
import { proxy } from 'hono/proxy';
import { createService } from '../service/app.ts';
import { quietExpo } from './run.ts';

const port = Number(process.env.PORT) || 8080;
const bundlerPort = port + 1;
const host = `localhost:${bundlerPort}`;

// In a CI it wouldn't follow the files. Left to itself, it rewrites tsconfig.json.
const env = { ...process.env, ...quietExpo, CI: '0', EXPO_NO_TYPESCRIPT_SETUP: '1' };
const bundler = spawn('expo', ['start', '--port', String(bundlerPort)], { stdio: ['ignore', 'pipe', 'inherit'], env });
bundler.stdout.pipe(process.stdout);
bundler.on('exit', (code) => process.exit(code ?? 1));
process.on('exit', () => bundler.kill());
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit());
while (!(await fetch(`http://${host}`).catch(() => undefined))) await setTimeout(200);

/** In place of the app, while one of its files can't be read: says why, and starts it once that may be mended. */
const problem = (text: string) => `document.body.innerText = ${JSON.stringify(text)};
document.body.style.cssText = 'padding: 16px; overflow: auto; white-space: pre-wrap; font-family: monospace';
fetch('/next-change').then(() => location.reload());`;

const service = createService({ controls: true });
service.get('/next-change', async (context) => {
  const files = watch('src', { recursive: true });
  await once(files, 'change');
  files.close();
  // The bundler hears of it a moment later.
  await setTimeout(300);
  return context.body(null);
});
service.get('*', async (context) => {
  const answer = await proxy(Object.assign(new URL(context.req.url), { host }));
  // A page's own script is the app's to tell of.
  if (answer.status !== 500 || context.req.query('modulesOnly')) return answer;
  const { message } = await answer.json() as { message: string };
  return context.body(problem(stripVTControlCharacters(message)), 200, { 'content-type': 'text/javascript' });
});
const server = createAdaptorServer({ fetch: service.fetch });
// The page hears of changes by a web socket.
server.on('upgrade', ({ url, rawHeaders }, socket, head) => {
  const changes = connect(bundlerPort);
  const headers = rawHeaders.map((text: string, i: number) => text + (i % 2 ? '\r\n' : ': ')).join('');
  changes.write(`GET ${url} HTTP/1.1\r\n${headers}\r\n`);
  changes.write(head);
  pipeline(socket, changes, socket, () => {});
});
server.listen(port, () => console.log(`Quillmere is at http://localhost:${port}`));
