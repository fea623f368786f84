/*
 * Follows websites from their list to their details and to a card on the dashboard. The first
 * journey changes period and order, compares the queries sent, and checks that the visits in the
 * list agree with those on the page. The second puts a website without an address on a card and
 * opens it while its statistics fail, then again from the latest activity once they work.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { card, choose, layout } from './dashboard.ts';
import { button, journey, openFromMenu, phoneCalls } from './harness.ts';
import { choosePeriod } from './reports.ts';

/**
 * Matches a name anywhere in the row, so it has to be one that no other row contains.
 */
const row = (page: Page, name: string) => page.getByTestId('listBoxDefault').filter({ hasText: name });
const names = async (page: Page) => (await page.getByTestId('listBoxDefault').allInnerTexts()).map((text) => text.split('\n')[0]);

async function openSection(page: Page) {
  await openFromMenu(page, 'Website builder');
  // Waits for a known website, so that callers start from a loaded list.
  await row(page, 'Fern & Clay').waitFor();
}

journey('finds websites by their visits in a period, and shares the address of one', async ({ page, control }) => {
  await openSection(page);
  await choosePeriod(page, 'Last 30 days', 'All time');
  await button(page, 'Order by: Name').click();
  await page.getByRole('radio', { name: 'Unique visitors' }).last().click();
  await expect.poll(async () => (await names(page)).slice(0, 2)).toEqual(['Fern & Clay', 'Workshops']);
  const asked = (await control.seen('GET', 'websites')).map(({ query }) => query);
  const always = { 'query[name]': '', page: '1', perPage: '50' };
  // One request for each state of the list. "All time" drops both dates from the query, and the
  // new order replaces the one by name.
  expect(asked).toEqual([
    { ...always, 'stats[from]': expect.any(String), 'stats[to]': expect.any(String), 'sort[name]': 'asc' },
    { ...always, 'sort[name]': 'asc' }, { ...always, 'sort[uniqueVisitors]': 'desc' },
  ]);

  // Read before the row is opened, as the details are then held against it.
  const visits = await row(page, 'Workshops').getByTestId('Visits').innerText();
  await row(page, 'Workshops').click();
  await expect.poll(() => page.getByTestId('visitsCountText').innerText()).toBe(visits);
  // The period chosen in the list applies here too: all time means a query without dates.
  expect((await control.seen('GET', 'statistics/yre/Y2/performance')).map(({ query }) => query)).toEqual([{}]);
  await button(page, 'Share').click();
  expect(await phoneCalls(page, 'shareText')).toEqual([['https://workshops.fernandclay.example']]);
  expect(await phoneCalls(page, 'logEvent')).toContainEqual(['share', { element: 'landing_page' }]);
});

journey('picks a website for a card, which leads to its page, as the latest activity does', { stored: layout('recentActivity') }, async ({ page, control }) => {
  await button(page, 'Add new widget').click();
  await page.getByRole('button', { name: /^Website / }).click();
  await row(page, 'Gift cards').click();
  const website = card(page, 'Website');
  await website.getByText('Gift cards').waitFor();
  // Set before the page is opened, so that its first request for figures already fails.
  await control.fail('GET', 'statistics/yre/*', 500);
  await website.getByText('Gift cards').click();
  await page.getByText('Unpublished').last().waitFor();
  // What has no address yet has none to share.
  expect([await button(page, 'Share').count(), await page.getByText('Website URL:').count()]).toEqual([0, 0]);
  // Nor has it any figures, but a report.
  await button(page, 'Share report').click();
  await expect.poll(() => phoneCalls(page, 'sharePicture')).toHaveLength(1);
  // Ends the failures. The figures awaited further down would not come otherwise.
  await control.calm();

  await button(page, 'Back').last().click();
  await choose(page, 'Website', 'Select website');
  // Another website takes the card, so "Gift cards" can next be opened only from the latest
  // activity.
  await row(page, 'Wedding flowers').click();
  await website.getByText('Wedding flowers').waitFor();
  await card(page, 'Latest activity').getByText('Gift cards').click();
  await page.getByTestId('visitsCountText').waitFor();
  // Only the newest screen counts, as the same page was already shown once before.
  await expect.poll(async () => (await phoneCalls(page, 'showScreen')).at(-1)![0]).toBe('Website Details');
});
