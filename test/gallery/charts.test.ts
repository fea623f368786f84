// What only a browser shows of the charts: the point under a finger, the mouse or the keyboard, and the switched lines.
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { drag, piece } from './piece.ts';

const tooltip = (page: Page) => page.getByTestId('chartTooltip');

/**
 * The box is measured once, so the places hold only while the chart stays where it is. at() turns
 * a part of the width into a place on the page: in a chart that begins at 20 and is 350 wide,
 * at(0.2) is 90.
 */
async function chartOf(page: Page) {
  const chart = page.getByRole('slider');
  const { x, y, width } = (await chart.boundingBox())!;
  return { chart, y: y + 100, at: (part: number) => x + width * part };
}

piece('Stats over time', 'a chart tells the values of the point that is looked at', async (page) => {
  const { chart, y, at } = await chartOf(page);
  expect(await chart.getAttribute('aria-label')).toBe('Opened: 3.69k, Clicked: 1.15k');
  expect(await chart.getAttribute('aria-valuetext')).toBe('Mar 18 2024 – Mar 31 2024');

  await page.touchscreen.tap(at(0), y);
  expect(await tooltip(page).innerText()).toBe('Mar 18 2024\nOpened: 360\nClicked: 144');
  // The finger rests for 500 ms first, which makes the drag follow the points; without a rest the
  // same movement turns the page, as the next test shows.
  await drag(page, [at(0.2), y], [at(0.998), y], 500);
  await tooltip(page).getByText('Mar 31 2024').waitFor();

  await page.mouse.move(at(0.5), y);
  // The period has 14 days and so 13 gaps: spread evenly, 0.08 lies at 1.04 gaps, nearest to the
  // second day.
  await page.mouse.move(at(0.08), y);
  await tooltip(page).getByText('Mar 19 2024').waitFor();
  await page.mouse.move(at(0.08), 800);
  await tooltip(page).waitFor({ state: 'detached' });

  // The keys begin anew at the first day. Had they gone on from the Mar 19 of the mouse, two
  // presses would end at Mar 21.
  await chart.press('ArrowRight');
  await chart.press('ArrowRight');
  expect(await chart.getAttribute('aria-valuetext')).toBe('Mar 19 2024, Opened: 735, Clicked: 260');
});

piece('Stats over time', 'a quick swipe over a chart turns the page; switched lines stay so', async (page) => {
  const { y, at } = await chartOf(page);
  const [opened, clicked] = [page.getByRole('checkbox', { name: 'Opened' }), page.getByRole('checkbox', { name: 'Clicked' })];
  await clicked.press('Space');
  // Opened is the only line left by now, and the click must not switch it off. The force skips the
  // checks that Playwright makes before a click.
  await opened.click({ force: true });
  expect([await opened.isChecked(), await clicked.isChecked()]).toEqual([true, false]);
  await page.touchscreen.tap(at(0), y);
  expect(await tooltip(page).innerText()).toBe('Mar 18 2024\nOpened: 360');

  // The fourth swipe is back at the figure that the first page began with.
  for (const figure of ['Bounce: 13', 'Unsubscribed: 7', 'Complaints: 0', 'Opened: 3.69k']) {
    await drag(page, [at(0.9), y], [at(0.05), y]);
    await page.getByRole('slider', { name: figure }).waitFor();
    // Until the page stands still.
    await page.waitForTimeout(300);
  }
  expect([await opened.isChecked(), await clicked.isChecked()]).toEqual([true, false]);
});

piece('Changing chart', 'lines sink to the axis and rise with their new values', async (page) => {
  const height = () => page.locator('svg path').first().evaluate((line: SVGPathElement) => line.getBBox().height);
  await page.getByRole('slider').waitFor();
  await expect.poll(height).toBeGreaterThan(100);
  await page.getByRole('button', { name: 'Another period' }).click();
  // The lines are low for a moment only, so this looks more often than usual.
  await expect.poll(height, { interval: 10 }).toBeLessThan(50);
  await expect.poll(height).toBeGreaterThan(100);
});

piece('Progress', 'a countdown ends once, on time after a rest in the background too', async (page) => {
  // The page has to load again under the installed clock, or its countdown would still run on real
  // time.
  await page.clock.install();
  await page.reload();
  const left = (seconds: number) => page.getByRole('timer', { name: `${seconds}`, exact: true }).waitFor();
  await left(60);
  await page.clock.runFor(10_000);
  await left(50);
  // Unlike runFor, a jump fires each due timer at most once, as after a sleep: a countdown that
  // counts its ticks would be far from 60 - 10 - 49 = 1.
  await page.clock.fastForward(49_000);
  await left(1);
  await page.getByText('Ended: 0').waitFor();
  await page.clock.runFor(5000);
  await left(0);
  await page.getByText('Ended: 1').waitFor();
});
