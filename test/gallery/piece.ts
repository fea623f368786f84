// A piece of the gallery in a phone-sized browser: piece('Line chart', 'tells its values', async (page) => { … });
import { type Browser, chromium, type Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { buildGallery, serveGallery } from '../../scripts/gallery.ts';

let browser: Browser;
let served: Awaited<ReturnType<typeof serveGallery>>;
beforeAll(async () => {
  served = await serveGallery(buildGallery());
  browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
}, 120_000);
afterAll(async () => {
  await browser?.close();
  served?.stop();
});

export const piece = (name: string, title: string, body: (page: Page) => Promise<void>) =>
  test(title, async () => {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true });
    try {
      const page = await context.newPage();
      page.setDefaultTimeout(5000);
      const errors: Error[] = [];
      page.on('pageerror', (error) => errors.push(error));
      await page.goto(`${served.address}#${encodeURIComponent(name)}`);
      await body(page);
      expect(errors).toEqual([]);
    } finally {
      await context.close();
    }
  });
