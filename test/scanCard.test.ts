import type { Page } from 'playwright-core';
import { expect, vi } from 'vitest';
import { button, journey, openFromMenu, phoneCalls } from './harness.ts';

// The reader of texts is much work for a busy machine.
vi.setConfig({ testTimeout: 60_000 });

/** Puts a card before the browser's camera: lines, each with the size of its type. Answers with the number of cameras that run. */
const showCard = (page: Page, lines: [size: number, text: string][]) =>
  page.evaluateHandle((printed) => {
    const card = Object.assign(document.createElement('canvas'), { width: 800, height: 450 });
    const pen = card.getContext('2d')!;
    const print = () => {
      pen.fillStyle = 'white';
      pen.fillRect(0, 0, 800, 450);
      pen.fillStyle = 'black';
      printed.forEach(([size, text], at) => {
        pen.font = `${size}px sans-serif`;
        pen.fillText(text, 60, 100 + at * 70);
      });
    };
    // A stream has a new picture only when something is drawn.
    setInterval(print, 100);
    const cameras: MediaStream[] = [];
    navigator.mediaDevices.getUserMedia = async () => {
      cameras.push(card.captureStream());
      return cameras.at(-1)!;
    };
    return () => cameras.filter(({ active }) => active).length;
  }, lines);

/** The browser's window goes out of sight, or comes back. */
const turnTo = (page: Page, visibilityState: 'hidden' | 'visible') =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, visibilityState);

journey('makes a new contact of a business card', async ({ page }) => {
  const cameras = await showCard(page, [[30, 'Garden design'], [56, 'Ann Lee'], [30, '+44 1904 555 010'], [30, 'ann@my-shop.co.uk']]);
  const running = () => cameras.evaluate((count) => count());
  await openFromMenu(page, 'Contacts');
  await button(page, 'Add contact').click();
  await button(page, 'Scan contact card').click();
  await button(page, 'Allow').click();
  await page.getByText('ann@my-shop.co.uk').waitFor({ timeout: 40_000 });
  await page.getByText('Ann Lee').waitFor();

  await turnTo(page, 'hidden');
  await expect.poll(running).toBe(0);
  await turnTo(page, 'visible');
  await expect.poll(running).toBe(1);

  await button(page, 'Scan contact card').click();
  await expect.poll(async () => (await phoneCalls(page, 'showScreen')).map(([name]) => name)).toContain('New Contact');
  await expect.poll(running).toBe(0);
});
