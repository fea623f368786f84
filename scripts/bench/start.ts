/*
 * Serves the built app and a blank one side by side, opens them in turn in a slowed browser, and
 * gives the app's least times as multiples of the blank one's, so that the speed of the machine
 * matters less. Each opening has its own browser context, whose stored entries decide whether the
 * app starts with a token. The sizes of the scripts come from the site's folder, which must hold a
 * finished build.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Browser } from 'playwright-core';
import { serviceControl } from '../../service/control.ts';
import { startService } from '../../service/server.ts';
import { openBrowser } from '../browser.ts';
import { bundle } from '../bundle.ts';
import { optimised, run } from '../run.ts';

const rounds = 7;
const cards = JSON.stringify(['latestSubscribers', 'recentActivity'].map((type) => ({ id: type, type })));
const scripts = '_expo/static/js/web';

/** From opening an app to its first text that fits, on a processor slowed four times. */
async function timeOf(browser: Browser, url: string, text: RegExp, token?: string) {
  // Without a token the storage stays empty; with one it also holds which cards to show.
  const localStorage = token ? [{ name: 'secure/accessToken', value: token }, { name: 'settings/dashboardItems', value: cards }] : [];
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, storageState: { cookies: [], origins: [{ origin: url, localStorage }] } });
  const page = await context.newPage();
  await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: 4 });
  // The clock starts once context, page and slowed processor are ready, so their setup isn't
  // counted. With 'commit' goto returns early, and the wait for the text takes over.
  const began = performance.now();
  await page.goto(url, { waitUntil: 'commit' });
  await page.getByText(text).first().waitFor();
  // Until then browsers leave its place empty.
  await page.evaluate(async () => void (await document.fonts.ready));
  const time = performance.now() - began;
  await context.close();
  return time;
}

function buildBlank(): string {
  const folder = mkdtempSync(join(tmpdir(), 'blank-'));
  bundle('web', 'scripts/bench/blank.tsx', join(folder, 'app.js'), [], optimised);
  writeFileSync(join(folder, 'index.html'), '<!doctype html><html lang="en"><meta charset="utf-8"><title>Blank</title><div id="root"></div><script src="/app.js" defer></script>');
  return folder;
}

const kilobytes = (files: Buffer[]) => `${Math.round(files.reduce((sum, file) => sum + gzipSync(file).length, 0) / 1000)} kB`;

/** How long the app takes to show something, as a multiple of what a blank app takes in the same minute: the least of several starts each. */
export default async function start(): Promise<string[]> {
  const site = process.env.SITE ?? 'dist';
  // A folder named by SITE is measured as it is; otherwise the app is built first.
  if (!process.env.SITE) run('node', ['scripts/build.ts']);
  const blank = buildBlank();
  const [service, blankService] = await Promise.all([startService({ site, controls: true }), startService({ site: blank })]);
  const token = JSON.stringify(await serviceControl(service.url).signIn());
  const browser = await openBrowser();
  const least = { blank: Infinity, welcome: Infinity, card: Infinity };
  try {
    for (let i = 0; i < rounds; i++) {
      // The three take turns within a round, so that a slow spell of the machine doesn't fall on
      // one alone. The least counts, as other work only adds time: 900, 700 and 800 ms give 700.
      least.blank = Math.min(least.blank, await timeOf(browser, blankService.url, /^Blank$/));
      least.welcome = Math.min(least.welcome, await timeOf(browser, service.url, /^Log in$/));
      least.card = Math.min(least.card, await timeOf(browser, service.url, /@\S+\.example$/, token));
    }
  } finally {
    await browser.close();
    await Promise.all([service.close(), blankService.close()]);
    rmSync(blank, { recursive: true });
  }
  const beside = (time: number) => `${Math.round(time)} ms, ${(time / least.blank).toFixed(1)} times as long`;
  // A script belongs to the start if index.html mentions its file name.
  const first = readFileSync(join(site, 'index.html'), 'utf8');
  const all = readdirSync(join(site, scripts)).map((name) => ({ name, code: readFileSync(join(site, scripts, name)) }));
  return [
    `Blank app ${Math.round(least.blank)} ms; welcome page ${beside(least.welcome)}; first card with content ${beside(least.card)}`,
    `Scripts, compressed: ${kilobytes(all.filter(({ name }) => first.includes(name)).map(({ code }) => code))} to start with, ${kilobytes(all.map(({ code }) => code))} in all`,
  ];
}
