/*
 * Follows webinars through their list and their details, checking both what is shown and what the
 * app asked of the server or the phone. The first journey narrows the list by status, list, words
 * and type, and compares the queries that were sent. The second opens one webinar, goes on to a
 * newsletter that invites to it, shares it, and comes back to it from the dashboard. Both read
 * requests and phone calls from running logs, so the order of the steps decides what the logs
 * hold.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { card, layout } from './dashboard.ts';
import { button, journey, openFromMenu, phoneCalls, screens } from './harness.ts';

/**
 * Counts visible rows only, so those of a list that is hidden but still in the page are left out.
 */
const rows = (page: Page) => page.getByTestId('listBoxNoThumbnail').filter({ visible: true });
/**
 * The name is the first line of a row's text.
 */
const names = async (page: Page) => (await rows(page).allInnerTexts()).map((text) => text.split('\n')[0]);

journey('finds webinars of each type by their lists and their status, and keeps both', async ({ page, control }) => {
  // The log grows through the whole journey. `asked` gives every query for webinars so far, the
  // newest last.
  const asked = async () => (await control.seen('GET', 'webinars')).map(({ query }) => query);
  await openFromMenu(page, 'Webinars');
  await expect.poll(() => names(page)).toEqual([
    'A balcony in one evening', 'Ask Olivia: bring your sick plant', 'Terrariums that do not rot', 'Pots, glazes and happy accidents', 'The winter window',
  ]);
  const all = 'L1,L4,L6,L2,L5,L3';
  const first = { 'query[name]': '', 'query[campaignId]': all, page: '1', perPage: '50' };
  await button(page, 'Select status: All statuses').click();
  // The statuses start out ticked, so this click takes "Finished" away. What remains is
  // "Upcoming", as the query below says.
  await page.getByRole('checkbox', { name: 'Finished' }).click();
  await button(page, 'Apply (1)').click();
  await expect.poll(() => names(page)).toEqual(['A balcony in one evening', 'Ask Olivia: bring your sick plant']);
  await button(page, 'Select list: All lists').click();
  // The first click unticks every list and the second ticks one, which leaves `L1` in the query.
  for (const name of ['All lists', 'Garden letter']) await page.getByRole('checkbox', { name }).click();
  await button(page, 'Apply (1)').click();
  await expect.poll(() => names(page)).toEqual(['Ask Olivia: bring your sick plant']);
  const live = { 'query[type]': 'live', 'sort[startsOn]': 'desc' };
  // Exactly three requests: the first list, the one by status, and the one by status and list
  // together. A filter that is added must not drop the one before.
  expect(await asked()).toEqual([
    { ...first, ...live }, { ...first, ...live, 'query[status]': 'upcoming' }, { ...first, ...live, 'query[status]': 'upcoming', 'query[campaignId]': 'L1' },
  ]);
  await button(page, 'Search').click();
  // The characters `&` and `=` mean something in a query, so the text has to arrive in one piece
  // to be shown like this.
  await page.getByRole('searchbox').fill('a&b=c d');
  await page.getByText('any webinars matching a&b=c d').waitFor();

  await page.getByRole('tab', { name: 'On demand' }).click();
  await expect.poll(() => names(page)).toEqual(['Repotting, step by step', 'How to talk to a monstera']);
  // The other type starts from the unfiltered query with an order of its own. Neither the status,
  // the list nor the searched words carry over to it.
  expect((await asked()).at(-1)).toEqual({ ...first, 'query[type]': 'on_demand', 'sort[createdOn]': 'desc' });
  await button(page, 'Order by: Created on').click();
  expect(await page.getByRole('radio', { name: 'Starts on' }).count()).toBe(0);
  await page.getByRole('radio', { name: 'Name' }).first().click();
  await expect.poll(() => names(page)).toEqual(['How to talk to a monstera', 'Repotting, step by step']);

  await openFromMenu(page, 'Dashboard');
  await openFromMenu(page, 'Webinars');
  // Back from the dashboard, the live webinars are still filtered by status and list, but the
  // search is gone: the one name that fits both filters shows again.
  await expect.poll(() => names(page)).toEqual(['Ask Olivia: bring your sick plant']);
  await button(page, 'Select list: Garden letter').waitFor();
  await button(page, 'Select status: Upcoming').waitFor();
  expect((await phoneCalls(page, 'showScreen')).map(([name]) => name)).toEqual(expect.arrayContaining(['Webinars Live', 'Webinars On Demand']));
});

journey('shows a webinar with the newsletters that invite to it, and finds it again among what was visited last', {
  stored: layout('recentActivity'),
}, async ({ page }) => {
  await openFromMenu(page, 'Webinars');
  await rows(page).filter({ hasText: 'The winter window' }).click();
  const newsletters = page.getByTestId('webinarNewsletterBox');
  // The second dot turns to the second newsletter, which the steps below then open.
  await newsletters.getByTestId('dotIndicatorWidget').nth(1).click();
  const second = newsletters.getByRole('button', { name: /Garden letter/ });
  await expect.poll(() => second.count()).toBe(1);
  // Kept so that the newsletter can be recognised by its name on its own page.
  const name = (await second.innerText()).split('\n')[0]!;
  await button(page, 'Share').click();
  expect(await phoneCalls(page, 'shareText')).toEqual([['https://rooms.quillmere.example/b3']]);
  await button(page, 'Share report').click();
  // The picture is polled for, as it may reach the phone some time after the tap.
  await expect.poll(() => phoneCalls(page, 'sharePicture')).toHaveLength(1);
  const events = await phoneCalls(page, 'logEvent');
  expect(events).toEqual(expect.arrayContaining([['share', { element: 'webinar' }], ['report_downloaded', { element: 'webinars live' }]]));
  await second.click();
  await expect.poll(() => screens(page)).toContain('Newsletter Details');
  await page.getByText(name).last().waitFor();

  // Two steps back, one for each page opened. The last button belongs to the page on top, as pages
  // below may still have theirs.
  for (const _ of ['newsletter', 'webinar']) await button(page, 'Back').last().click();
  await openFromMenu(page, 'Dashboard');
  await card(page, 'Latest activity').getByText('The winter window').click();
  await page.getByText('https://rooms.quillmere.example/b3').waitFor();
  await expect.poll(async () => (await screens(page)).at(-1)).toBe('Webinars Live Details');
});
