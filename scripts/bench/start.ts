import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { chromium } from 'playwright-core';
import { serviceControl } from '../../service/control.ts';
import { startService } from '../../service/server.ts';
import { run } from '../run.ts';

const scripts = 'dist/_expo/static/js/web';
const kilobytes = (bytes: number) => `${Math.round(bytes / 1000)} kB`;

const sum = (sizes: number[]) => sizes.reduce((a, b) => a + b, 0);

/** From opening the app, signed in, to the dashboard's first card with content, on a processor slowed four times. */
export default async function start(): Promise<string[]> {
  run('node', ['scripts/build.ts']);
  const service = await startService({ site: 'dist', controls: true });
  const control = serviceControl(service.url);
  const token = JSON.stringify(await control.signIn());
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const runs: { time: number; requests: number }[] = [];
  try {
    for (let i = 0; i < 5; i++) {
      const context = await browser.newContext({
        viewport: { width: 390, height: 844 },
        storageState: { cookies: [], origins: [{ origin: service.url, localStorage: [{ name: 'secure/accessToken', value: token }] }] },
      });
      const page = await context.newPage();
      await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: 4 });
      let requests = 0;
      page.on('request', () => requests++);
      const began = performance.now();
      await page.goto(service.url, { waitUntil: 'commit' });
      await page.getByText(/@\S+\.example$/).first().waitFor();
      runs.push({ time: performance.now() - began, requests });
      await context.close();
    }
  } finally {
    await browser.close();
    await service.close();
  }
  const middle = runs.toSorted((a, b) => a.time - b.time)[2];
  const code = readdirSync(scripts).map((name) => readFileSync(join(scripts, name)));
  return [
    `First card with content after ${Math.round(middle?.time ?? 0)} ms and ${middle?.requests} requests (middle of ${runs.length} starts)`,
    `Scripts: ${kilobytes(sum(code.map((c) => c.length)))}, compressed ${kilobytes(sum(code.map((c) => gzipSync(c).length)))}`,
  ];
}
