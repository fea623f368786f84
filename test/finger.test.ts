// What only a finger does: it scrolls by what it touches, which a mouse leaves to its wheel.
import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, finger, goBack, journey, openFromMenu } from './harness.ts';
import { openReport } from './reports.ts';

const place = async (view: Locator) => (await view.boundingBox())!;

/** The first chart of a report. No mouse is on it. */
async function openChart(page: Page) {
  await openReport(page, 'Contacts');
  const [chart, tooltip] = [page.getByRole('slider').first(), page.getByTestId('chartTooltip')];
  await chart.click({ trial: true });
  await page.mouse.move(0, 0);
  await tooltip.waitFor({ state: 'detached' });
  return { chart, tooltip, touch: await finger(page), ...await place(chart) };
}

journey('a finger that rests on a chart and then slides along it turns no tab', async ({ page }) => {
  const { chart, tooltip, touch, x, y, width } = await openChart(page);
  await touch('touchStart', x + width - 5, y + 50);
  await tooltip.waitFor();
  for (let i = 1; i <= 10; i++) await touch('touchMove', x + width - 5 - i * 20, y + 50);
  // The tab's own motion may just have ended, some thousandths away.
  expect((await place(chart)).x).toBeCloseTo(x, 1);
  await touch('touchEnd');
});

journey('a finger that begins on a chart scrolls the page, unless it has rested there', async ({ page }) => {
  const { chart, tooltip, touch, x, y, width, height } = await openChart(page);
  const [across, down] = [x + width - 30, y + height - 20];
  const drawUp = async () => {
    for (let i = 1; i <= 10; i++) await touch('touchMove', across - i * 5, down - i * 20);
  };
  await touch('touchStart', across, down);
  await tooltip.waitFor();
  const before = await chart.getAttribute('aria-valuenow');
  await drawUp();
  await expect.poll(() => chart.getAttribute('aria-valuenow')).not.toBe(before);
  expect((await place(chart)).y).toBe(y);
  await touch('touchEnd');

  await touch('touchStart', across, down);
  await drawUp();
  await touch('touchEnd');
  await expect.poll(async () => (await place(chart)).y).toBeLessThan(y - 50);
});

journey('pages to swipe through follow a finger sideways, and let it scroll what is around them', async ({ page }) => {
  await openReport(page, 'Newsletters');
  const dot = page.getByTestId('dotIndicatorWidget').first();
  await dot.click({ trial: true });
  const { x, y } = await place(dot);
  const touch = await finger(page);
  const draw = async (across: number, down: number) => {
    await touch('touchStart', x, y - 60);
    for (let i = 1; i <= 10; i++) await touch('touchMove', x + across * i, y - 60 + down * i);
    await touch('touchEnd');
  };
  await draw(-20, 1);
  await expect.poll(() => dot.getAttribute('aria-current')).toBe('false');
  expect((await place(dot)).y).toBe(y);
  await draw(1, -20);
  await expect.poll(async () => (await place(dot)).y).toBeLessThan(y - 50);
});

journey('a tab that was swiped to scrolls at once', async ({ page }) => {
  await openReport(page, 'Contacts');
  await page.getByRole('slider').first().click({ trial: true });
  // Its motion takes a second, in which the user doesn't wait.
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  const touch = await finger(page);
  await touch('touchStart', 350, 160);
  for (let i = 1; i <= 10; i++) {
    await page.clock.runFor(16);
    await touch('touchMove', 350 - i * 30, 160);
  }
  await touch('touchEnd');
  await page.clock.runFor(600);
  const orders = page.getByText('Orders', { exact: true }).first();
  await orders.waitFor();
  const { y } = await place(orders);
  await touch('touchStart', 200, 700);
  for (let i = 1; i <= 10; i++) await touch('touchMove', 200, 700 - i * 20);
  await touch('touchEnd');
  await expect.poll(async () => (await place(orders)).y).toBeLessThan(y - 50);
  expect(await page.getByRole('tab', { name: 'Contacts' }).getAttribute('aria-selected')).toBe('true');
});

journey('a sheet that is let go halfway stands up again, and the page takes taps as soon as it slides away', async ({ page }) => {
  await openFromMenu(page, 'Contacts');
  const row = page.getByTestId('contactsListItem').first();
  const sheet = page.getByRole('dialog', { name: 'Order by' });
  const open = async () => {
    await button(page, /^Order by/).click();
    await sheet.getByRole('radio').first().click({ trial: true });
    // Looking for the choice may have scrolled the sheet while it was low.
    await expect.poll(() => place(sheet).then((now) => now.y + now.height)).toBe(844);
  };
  await row.click({ trial: true });
  const contact = await place(row);
  await open();
  const { y, height } = await place(sheet);
  const touch = await finger(page);
  const pullDown = async (way: number, leave?: () => Promise<void>) => {
    await touch('touchStart', 200, y + 20);
    for (let i = 1; i <= 10; i++) await touch('touchMove', 200, y + 20 + i * way / 10);
    await leave?.();
    await touch('touchEnd');
  };
  const gone = () => page.locator('[role=dialog]').waitFor({ state: 'detached' });
  const stands = () => expect.poll(async () => (await place(sheet)).y).toBe(y);
  await pullDown(height / 5);
  await stands();
  // The finger that still holds it doesn't bring it back.
  await pullDown(height / 5, () => page.keyboard.press('Escape'));
  await gone();
  await open();

  // It slides for a moment, in which the user doesn't wait.
  await page.clock.install();
  const pause = async () => {
    await stands();
    await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  };
  for (const leave of [() => pullDown(height - 50), () => page.touchscreen.tap(200, 50)]) {
    await pause();
    await leave();
    for (let i = 0; i < 5; i++) await page.clock.runFor(16);
    await page.touchscreen.tap(contact.x + 50, contact.y + 20);
    // Nobody sees the rest of its way, nor meets it again on the way back.
    await gone();
    await page.clock.resume();
    await goBack(page);
    await open();
  }

  // The second tap of a double one was meant for the choice, and not for the contact below.
  await pause();
  const choice = await place(sheet.getByRole('radio', { checked: true }));
  const tap = () => page.touchscreen.tap(choice.x + 150, choice.y + 20);
  await tap();
  await sheet.waitFor({ state: 'detached' });
  await tap();
  await page.clock.resume();
  await open();

  // Nor does a finger mean it that was still beside the sheet when that closed.
  await pause();
  await touch('touchStart', 200, contact.y + 20);
  await page.keyboard.press('Escape');
  for (let i = 0; i < 5; i++) await page.clock.runFor(16);
  await touch('touchEnd');
  await page.clock.resume();
  await open();
});
