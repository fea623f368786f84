// Takes the README's pictures of the app that was built last.
import { mkdirSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { serviceControl } from '../service/control.ts';
import { startService } from '../service/server.ts';
import { openBrowser } from './browser.ts';

/**
 * Both names are matched by role. `exact` keeps a longer label that merely contains the entry's
 * text from matching as well. The entry's click is dispatched as an event, so Playwright doesn't
 * first wait for the button to be visible, still and uncovered.
 */
const menu = async (page: Page, entry: string) => {
  await page.getByRole('button', { name: 'Open main menu' }).click();
  await page.getByRole('button', { name: entry, exact: true }).dispatchEvent('click');
};

/**
 * The name becomes the file name under `docs`. `open` starts on the app's first page and has to
 * resolve once the wanted content is there, because the screenshot follows as soon as the network
 * is idle.
 */
const pictures: [name: string, colorScheme: 'light' | 'dark', open: (page: Page) => Promise<void>][] = [
  ['dashboard', 'light', (page) => page.getByText('Current list size').waitFor()],
  ['newsletter', 'light', async (page) => {
    await menu(page, 'Email marketing');
    // `nth` counts from zero, so this opens the third newsletter and needs a list of at least
    // three.
    await page.getByTestId('newsletterListItem').nth(2).click();
    await page.getByTestId('openRatePercentageNewsletterText').waitFor();
  }],
  ['writing', 'dark', async (page) => {
    await menu(page, 'Email marketing');
    await page.getByRole('button', { name: 'Create newsletter' }).click();
    await page.getByRole('textbox', { name: 'Name' }).fill('Spring letter');
    await page.getByRole('textbox', { name: 'Subject' }).fill('Your balcony is waking up');
    await page.getByRole('button', { name: 'Add recipients' }).scrollIntoViewIfNeeded();
  }],
  ['landingPages', 'dark', async (page) => {
    await menu(page, 'Landing Pages');
    await page.getByText('Subscription rate').first().waitFor();
  }],
];

mkdirSync('docs', { recursive: true });
const service = await startService({ site: 'dist', controls: true });
const token = JSON.stringify(await serviceControl(service.url).signIn());
const browser = await openBrowser();
for (const [name, colorScheme, open] of pictures) {
  // Each picture gets a fresh context whose local storage already holds the token, so the app
  // opens signed in. The entry belongs to one origin and is seen only by pages of `service.url`.
  const storageState = { cookies: [], origins: [{ origin: service.url, localStorage: [{ name: 'secure/accessToken', value: token }] }] };
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-US', hasTouch: true, colorScheme, storageState });
  const page = await context.newPage();
  await page.goto(service.url);
  await open(page);
  await page.waitForLoadState('networkidle');
  await page.screenshot({ path: `docs/${name}.png`, animations: 'disabled' });
  await context.close();
}
await browser.close();
await service.close();
