// What only a browser shows of the lists: scrolling, touch, focus and the keyboard.
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { drag, piece } from './piece.ts';

/**
 * The name is matched as a part, so 'Person 1' also fits Person 10; the first one in the document
 * counts.
 */
const row = (page: Page, name: string) => page.getByRole('button', { name, exact: false }).first();
/**
 * The match is exact, so that a wait for 1 isn't met by 10. It also passes at once when the count
 * is already there.
 */
const requests = (page: Page, count: number) => page.getByText(`Requests: ${count}`, { exact: true }).waitFor();

/** A list that still refreshes takes no other pull. */
const pullOver = (page: Page) => page.waitForFunction(() => !document.querySelector('[style*="transform: translateY(56px)"]'));

/**
 * Without the wait, a pull during the last refresh would be lost and the next count never reached.
 */
async function pullDown(page: Page) {
  await pullOver(page);
  await drag(page, [200, 300], [200, 500]);
}

piece('Paged list', 'loads the next pages while scrolling; the filter bar leaves and returns', async (page) => {
  const search = page.getByRole('button', { name: 'Search' });
  await search.waitFor();
  await page.mouse.move(200, 400);
  // isVisible answers at once instead of waiting, so the loop keeps turning the wheel while
  // further pages load.
  while (!(await page.getByText('Person 105', { exact: true }).isVisible())) await page.mouse.wheel(0, 400);
  await expect.poll(async () => (await search.boundingBox())!.y).toBeLessThan(-30);
  // A short way up is enough to bring the bar back, though the list is still far from its top.
  await page.mouse.wheel(0, -100);
  await expect.poll(async () => (await search.boundingBox())!.y).toBeGreaterThan(0);
  // The wheel also scrolls the list while it turns over the bar.
  await page.mouse.move(200, 30);
  while (!(await page.getByText('Person 1', { exact: true }).isVisible())) await page.mouse.wheel(0, -800);
});

piece('Paged list', 'refreshes when it is pulled down at its top by a finger or the mouse', async (page) => {
  await row(page, 'Person 1').waitFor();
  await pullDown(page);
  await requests(page, 2);
  await pullOver(page);
  await page.mouse.move(200, 300);
  await page.mouse.down();
  // The steps send moves in between, as a hand does; a single jump would not look like a pull.
  await page.mouse.move(200, 500, { steps: 20 });
  await page.mouse.up();
  await requests(page, 3);
  // The gallery's rows go when they are tapped: a pull is no tap.
  for (let i = 1; i < 9; i++) await page.getByText(`Person ${i}`, { exact: true }).waitFor();

  await page.mouse.wheel(0, 600);
  await page.getByText('Person 12', { exact: true }).waitFor();
  await pullDown(page);
  // The count is 3 already, so the next line would pass at once. The pause gives a request that
  // the pull should not make the time to show up.
  await page.waitForTimeout(200);
  await requests(page, 3);

  // What takes the place of the rows starts at its top.
  await page.mouse.wheel(0, -100);
  await page.getByRole('button', { name: 'Search' }).click();
  await page.keyboard.type('nobody');
  await page.keyboard.press('Enter');
  await page.getByText('Nobody is called nobody.').waitFor();
  await pullDown(page);
  // Two more than before: the search asked once, and the pull on the empty result asked again.
  await requests(page, 5);
});

piece('Failing page', 'tries a page again that failed, below the rows that are there', async (page) => {
  await row(page, 'Person 1').waitFor();
  await page.mouse.move(200, 400);
  const again = page.getByRole('button', { name: 'Refresh' });
  while (!(await again.isVisible())) await page.mouse.wheel(0, 400);
  await again.click();
  await row(page, 'Person 51').waitFor();
  // The first page, the one that failed and its repetition make three; the rows that were there
  // are not asked for again.
  await requests(page, 3);
});

piece('Failing list', 'tries again from the error page', async (page) => {
  await page.getByRole('button', { name: 'Refresh' }).click();
  await row(page, 'Person 1').waitFor();
});

piece('Paged list', 'searches half a second after the last letter; clearing always clears', async (page) => {
  await page.getByRole('button', { name: 'Search' }).click();
  // With 50 ms between the letters the half second begins anew at each, so the whole word makes
  // one search.
  await page.keyboard.type('son 49', { delay: 50 });
  await row(page, 'Person 49').waitFor();
  await page.keyboard.type('9 ');
  // Enter searches without the wait, and the space after the 9 does not keep Person 499 from being
  // found.
  await page.keyboard.press('Enter');
  await row(page, 'Person 499').waitFor();
  await page.getByRole('button', { name: 'Clear' }).click();
  await row(page, 'Person 1').waitFor();
  // The start, 'son 49', 'son 499' and the clearing make four. A fifth would mean that the timer
  // had searched again after Enter.
  await requests(page, 4);

  await page.getByRole('button', { name: 'Search' }).click();
  await page.keyboard.type('nobody');
  // No Enter here: the search starts from the pause alone.
  await page.getByText('Nobody is called nobody.').waitFor();
  await page.getByRole('button', { name: 'Clear' }).click();
  await row(page, 'Person 1').waitFor();
});

piece('Paged list', 'the order can be changed by keyboard', async (page) => {
  await row(page, 'Person 1').waitFor();
  for (const key of ['Tab', 'Tab', 'Enter']) await page.keyboard.press(key);
  await page.getByRole('radio').last().focus();
  await page.keyboard.press('Enter');
  await row(page, 'Person 5000').waitFor();
  // The focus returns to the button when the choice closes, so the choice has to be gone before
  // the focus is read.
  await page.getByRole('radio').last().waitFor({ state: 'detached' });
  expect(await page.evaluate(() => document.activeElement?.getAttribute('aria-label'))).toBe('Order by: Name');
});

piece('Some of many', 'several can be searched for and ticked; leaving changes nothing', async (page) => {
  const tick = (name: string) => page.getByRole('checkbox', { name }).click();
  await tick('All towns');
  await page.getByRole('button', { name: 'Apply (10)' }).waitFor();
  // The second tick takes all ten away again, so that only the towns ticked from here on count.
  await tick('All towns');
  await page.getByRole('searchbox').fill('ham');
  // The search leaves Hamburg alone; the box for all towns is hidden as well.
  expect(await page.getByRole('checkbox').count()).toBe(1);
  await tick('Hamburg');
  await page.getByRole('searchbox').fill('');
  await tick('Aachen');
  await page.getByRole('button', { name: 'Apply (2)' }).click();
  // The towns come in the order they were ticked, not in that of the alphabet, and Hamburg has
  // outlived the change of the search.
  await page.getByText('Result: Hamburg,Aachen').waitFor();

  await page.getByRole('button', { name: 'Open' }).click();
  await tick('Aachen');
  await page.keyboard.press('Escape');
  await page.getByText('Result: undefined').waitFor();
});

piece('Some of a few', 'what was loaded again is still chosen', async (page) => {
  await page.getByRole('checkbox', { name: 'Berlin' }).click();
  const ticked = page.getByRole('checkbox', { checked: true });
  // evaluateAll takes what is there at the moment without waiting, so it is asked until Cuxhaven
  // alone is ticked.
  await expect.poll(() => ticked.evaluateAll((boxes) => boxes.map((box) => box.ariaLabel))).toEqual(['Cuxhaven']);
  await page.getByRole('button', { name: 'Apply (1)' }).waitFor();
});
