// A piece of the gallery in a phone-sized browser: piece('Line chart', 'tells its values', async (page) => { … });
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openBrowser } from '../../scripts/browser.ts';
import { startGallery } from '../../scripts/gallery.ts';

let browser: Browser;
let gallery: Awaited<ReturnType<typeof startGallery>>;
beforeAll(async () => {
  gallery = await startGallery();
  browser = await openBrowser();
}, 120_000);
afterAll(async () => {
  await browser?.close();
  await gallery?.close();
});

type Place = readonly [x: number, y: number];

/** Draws a finger over the page, after it has rested for a while if wanted. */
export async function drag(page: Page, from: Place, to: Place, rest = 0) {
  const client = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part?: number) => {
    const at = (i: 0 | 1) => from[i] + (to[i] - from[i]) * (part ?? 0);
    return client.send('Input.dispatchTouchEvent', { type, touchPoints: part === undefined ? [] : [{ x: at(0), y: at(1) }] });
  };
  // On time also when the machine is busy: a finger that waits for the page's answers looks as if it rested.
  void touch('touchStart', 0);
  await page.waitForTimeout(rest);
  for (let step = 1; step <= 10; step++) {
    void touch('touchMove', step / 10);
    await page.waitForTimeout(12);
  }
  await touch('touchEnd');
}

export const piece = (name: string, title: string, body: (page: Page) => Promise<void>) =>
  test(title, async () => {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true });
    try {
      const page = await context.newPage();
      page.setDefaultTimeout(5000);
      const errors: Error[] = [];
      page.on('pageerror', (error) => errors.push(error));
      await page.goto(`${gallery.url}/#${encodeURIComponent(name)}`);
      await body(page);
      expect(errors).toEqual([]);
    } finally {
      await context.close();
    }
  });
