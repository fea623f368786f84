import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium, type LaunchOptions } from 'playwright-core';

/** The first one has no windows and needs a third less of the machine. */
const names = ['chromium-headless-shell', 'chromium'];
const places = (process.env.PATH ?? '').split(delimiter);

export const findBrowser = () => process.env.CHROMIUM ?? names.flatMap((name) => places.map((place) => join(place, name))).find((path) => existsSync(path));

export const openBrowser = (options?: LaunchOptions) => chromium.launch({ executablePath: findBrowser(), ...options });
