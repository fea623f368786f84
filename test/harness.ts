// A journey is one user with a phone-sized browser and a service of their own:
//   journey('adds a tag', async ({ page, control }) => { … });
//   journey('signs in', { signedIn: false }, async ({ page }) => { … });
// Run some of them with `npx vitest run --config test/vitest.config.ts signIn`; with SITE=dist they take the app as it was built last.
import type { Browser, BrowserContextOptions, Locator, Page, Response } from 'playwright-core';
import { afterAll, beforeAll, inject, test } from 'vitest';
import { openBrowser } from '../scripts/browser.ts';
import { serviceControl } from '../service/control.ts';
import { startService } from '../service/server.ts';
import type { Probe } from '../src/platform/probe.ts';
import { layout } from './dashboard.ts';

export interface Journey {
  page: Page;
  url: string;
  control: ReturnType<typeof serviceControl>;
}

interface Options {
  /** The account that is signed in from the start; false starts signed out. */
  signedIn?: string | false;
  /** Where the page starts. */
  path?: string;
  /** What the app has kept from an earlier run, as the browser's store has it. Without it a user starts with an empty dashboard, which is quick. */
  stored?: Record<string, string>;
  /** What the phone's services answer, see src/platform/probe.ts. */
  phone?: Omit<Probe, 'calls'>;
  browser?: BrowserContextOptions;
  /** Steers the service before the app starts. */
  before?: (control: Journey['control']) => Promise<unknown>;
}

let browser: Browser;
beforeAll(async () => {
  browser = await openBrowser(['--disable-quic', '--disable-background-networking']);
});
afterAll(() => browser?.close());

type Body = (journey: Journey) => Promise<void>;

export function journey(name: string, body: Body): void;
export function journey(name: string, options: Options, body: Body): void;
export function journey(name: string, ...rest: [Body] | [Options, Body]) {
  const [options, body] = rest.length === 1 ? [{}, rest[0]] : rest;
  test(name, () => travel(options, body));
}

async function travel({ signedIn = 'anna@greenleaf.example', path = '/', stored = layout(), phone, browser: context, before }: Options, body: Body) {
  const service = await startService({ site: inject('site'), controls: true });
  const control = serviceControl(service.url);
  const token = signedIn && JSON.stringify(await control.signIn(signedIn));
  const kept = token ? { ...stored, 'secure/accessToken': token } : stored;
  const localStorage = Object.entries(kept).map(([name, value]) => ({ name, value }));
  const opened = await browser.newContext({
    viewport: { width: 390, height: 844 }, locale: 'en-US', hasTouch: true, storageState: { cookies: [], origins: [{ origin: service.url, localStorage }] }, ...context,
  });
  try {
    const page = await opened.newPage();
    page.setDefaultTimeout(10_000);
    const errors: Error[] = [];
    page.on('pageerror', (error) => errors.push(error));
    await page.addInitScript((answers) => Object.assign(window, { quillmereTest: { calls: [], ...answers } }), phone ?? {});
    await before?.(control);
    await page.goto(service.url + path);
    await body({ page, url: service.url, control }).catch((error: Error) => {
      throw errors[0] ? new AggregateError([error, ...errors], `${error.message}\nThe page failed: ${errors[0].stack}`) : error;
    });
    if (errors[0]) throw errors[0];
  } finally {
    // What still answers for the service may fail now.
    for (const page of opened.pages()) await page.unrouteAll({ behavior: 'ignoreErrors' });
    await opened.close();
    await service.close();
  }
}

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

/** A double tap, however busy the machine is. */
export async function tapTwice(page: Page, view: Locator) {
  await view.click({ trial: true });
  const { x, y, width, height } = (await view.boundingBox())!;
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await tap();
  await page.clock.runFor(100);
  await tap();
  await page.clock.resume();
}

/** To the page below the one on top. */
export const goBack = (page: Page) => button(page, 'Back').last().click();

/** Opens a section of the main page. Its entry may stand below the edge of the menu, where a finger doesn't reach it. */
export async function openFromMenu(page: Page, section: string) {
  await button(page, 'Open main menu').click();
  await button(page, section).press('Enter');
}

/** Opens a page by the name of its route, without the way that leads there. */
export const openPage = (page: Page, name: string, args?: unknown) =>
  page.evaluate(([route, given]) => {
    (globalThis as unknown as { quillmereTest: Required<Probe> }).quillmereTest.openPage(route, given);
  }, [name, args] as const);

/** The same, but waits until the page has closed, for what it hands back. */
export const resultOf = (page: Page, name: string, args?: unknown) =>
  page.evaluate(([route, given]) => (globalThis as unknown as { quillmereTest: Required<Probe> }).quillmereTest.openPage(route, given).result, [name, args] as const);

/** In place of the user's work on a page: once it is open, it closes with this result or without one. */
export const closePage = (page: Page, name: string, result?: unknown) =>
  page.waitForFunction(([route, given]) => (globalThis as unknown as { quillmereTest: Required<Probe> }).quillmereTest.closePage(route, given), [name, result] as const);

/** Draws the page down, which asks for everything anew. */
export async function pullDown(page: Page) {
  await page.mouse.move(200, 200);
  await page.mouse.down();
  await page.mouse.move(200, 500, { steps: 10 });
  await page.mouse.up();
}

/** Picks a day or a time as the browser lets the user do it. */
export async function pick(page: Page, kind: 'date' | 'time', value: string) {
  await page.locator(`input[type=${kind}]`).fill(value);
  await page.locator('dialog').getByRole('button', { name: 'OK' }).click();
}

/** Taps a link from an e-mail that signs in. */
export const tapLink = (page: Page, token: string) =>
  page.evaluate((link) => (globalThis as unknown as { quillmereTest: Required<Probe> }).quillmereTest.openLink(link), `quillmere://login?token=${token}`);

/** Taps the notification that a newsletter has new figures. */
export const tapNotification = (page: Page) =>
  page.evaluate(() => (globalThis as unknown as { quillmereTest: Required<Probe> }).quillmereTest.tapNotification('24hNewsletterStats_M1'));

/** The user leaves the app and comes back: it asks anew for its lists and rights. */
export const comeBack = (page: Page) =>
  page.evaluate(() => {
    for (const value of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }
  });

/** Requests to the address wait until the returned function is called. */
export async function hold(page: Page, address: string) {
  const released = Promise.withResolvers<void>();
  await page.route(address, async (route) => {
    await released.promise;
    await route.continue().catch(() => {});
  });
  return released.resolve;
}

/** Waits until the app has done what it does with an answer: it has got a later one by then. */
export async function heard(page: Page, answer: Promise<Response>) {
  await (await answer).finished();
  await page.evaluate(() => fetch('/').then((later) => later.text()));
}

/** What the app has asked of the phone since it started: the arguments of each call of that name. */
export const phoneCalls = (page: Page, name: string) =>
  page.evaluate((wanted) => {
    const { calls } = (globalThis as unknown as { quillmereTest: { calls: [string, ...unknown[]][] } }).quillmereTest;
    return calls.filter(([call]) => call === wanted).map(([, ...args]) => args);
  }, name);

/** The screens that analytics has been told of. */
export const screens = async (page: Page) => (await phoneCalls(page, 'showScreen')).map(([name]) => name);

/** A finger on the page: `const touch = await finger(page); await touch('touchStart', 100, 200); …; await touch('touchEnd');`. */
export async function finger(page: Page) {
  const client = await page.context().newCDPSession(page);
  return (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0) =>
    client.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x, y }] });
}
