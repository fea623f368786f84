import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from 'playwright-core';

/** The first one has no windows and needs a third less of the machine. */
const names = ['chromium-headless-shell', 'chromium'];
const places = (process.env.PATH ?? '').split(delimiter);

export const findBrowser = () => process.env.CHROMIUM ?? names.flatMap((name) => places.map((place) => join(place, name))).find((path) => existsSync(path));

/** Its letters stand as evenly as on a phone, and a tap also reaches pages in frames, which a full Chromium has in processes of their own. */
export const openBrowser = (args: string[] = []) =>
  chromium.launch({ executablePath: findBrowser(), args: ['--font-render-hinting=none', '--disable-site-isolation-trials', ...args] });
