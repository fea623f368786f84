/*
 * Shares a report and reads the size of the picture from the downloaded file.
 */
import { readFile } from 'node:fs/promises';
import { expect } from 'vitest';
import { piece } from './piece.ts';

piece('Share report', 'a report longer than the screen is shared whole, at the width of the screen', async (page) => {
  const shared = page.waitForEvent('download');
  const [inactive, button] = [page.getByTestId('reportIcon').first(), page.getByTestId('reportIcon').last()];
  await button.click();
  const picture = await readFile(await (await shared).path());
  // A PNG has its width at byte 16 and its height at byte 20, each as four bytes with the highest
  // first.
  expect([picture.readUInt32BE(16), picture.readUInt32BE(20)]).toEqual([390, expect.toSatisfy((height) => height > 1000)]);
  await expect.poll(() => button.isEnabled()).toBe(true);
  expect(await inactive.isEnabled()).toBe(false);
});
