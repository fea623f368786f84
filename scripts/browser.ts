import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from 'playwright-core';
import { run } from './run.ts';

/** The first one has no windows and needs a third less of the machine. */
const names = ['chromium-headless-shell', 'chromium'];
const places = (process.env.PATH ?? '').split(delimiter);

export const findBrowser = () => process.env.CHROMIUM ?? names.flatMap((name) => places.map((place) => join(place, name))).find((path) => existsSync(path));

export function ensureBrowser() {
  if (findBrowser()) return;
  console.log('No Chromium found: installing Debian\'s');
  const sudo = process.getuid?.() === 0 ? '' : 'sudo ';
  run('sh', ['-c', `${sudo}apt-get update -qq && ${sudo}apt-get install -y -qq chromium-headless-shell`], { DEBIAN_FRONTEND: 'noninteractive' });
}

/** Its letters stand as evenly as on a phone, and a tap also reaches pages in frames, which a full Chromium has in processes of their own. */
export function openBrowser(args: string[] = []) {
  ensureBrowser();
  return chromium.launch({ executablePath: findBrowser(), args: ['--font-render-hinting=none', '--disable-site-isolation-trials', ...args] });
}
