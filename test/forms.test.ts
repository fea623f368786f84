/*
 * These tests drive the popup and form lists through the browser, then check both what the page
 * shows and what it asked the API for. The helpers work on whatever list is open, so a test calls
 * `openSection` before it searches or filters. Each choice in the interface adds to the next
 * request, and `control.seen` gives the requests back in order, which is why the tests wait for
 * the list to change before they make the next choice. Other tests use `control.fail` before a
 * page opens, to set the answer that the page will get.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { card, choose, layout } from './dashboard.ts';
import { button, journey, type Journey, openFromMenu, phoneCalls } from './harness.ts';
import { box, choosePeriod } from './reports.ts';

/**
 * The name may be any part of the row's text. It has to fit one row, since a click on a locator
 * that matches several is refused.
 */
const row = (page: Page, name: string) => page.getByTestId('listBoxDefault').filter({ hasText: name });

/**
 * Waiting for the first row puts the unfiltered request at the head of what `control.seen`
 * returns. The tests count on that order.
 */
async function openSection({ page }: Journey, tab = 'Popups') {
  await openFromMenu(page, 'Forms and popups');
  await page.getByRole('tab', { name: tab, exact: true }).click();
  await page.getByTestId('listBoxDefault').first().waitFor();
}

/**
 * `fill` sets the whole text in one input event, so no request for half a word is expected.
 */
async function search(page: Page, text: string) {
  await button(page, 'Search').click();
  await page.getByRole('searchbox').fill(text);
}

/**
 * All statuses are ticked at first, so the click takes the tick away from `status`, and "Apply
 * (1)" counts the one that is left. It works once per list, because the first button is found by
 * its "All statuses" label.
 */
async function hide(page: Page, status: string) {
  await button(page, 'Select status: All statuses').click();
  await page.getByRole('checkbox', { name: status, exact: true }).click();
  await button(page, 'Apply (1)').click();
}

const paging = { page: '1', perPage: '50' };

journey('finds popups, with what they did in the chosen period', async (all) => {
  const { page, control } = all;
  await openSection(all);
  await choosePeriod(page, 'Last 30 days', 'All time');
  await hide(page, 'Published');
  await row(page, 'Bulb week').waitFor({ state: 'detached' });
  await search(page, '<popup>');
  await page.getByText('any popups matching <popup>').waitFor();
  const asked = (await control.seen('GET', 'popups')).map(({ query }) => query);
  // The end of the period moves with the clock, so any string will do.
  const allTime = { 'stats[from]': '1970-01-01', 'stats[to]': expect.any(String), 'sort[createdAt]': 'desc', ...paging };
  // The first request still had the period from before the choice. The three after it grow by one
  // choice each: the period, the status, the name.
  expect(asked.slice(1)).toEqual([
    allTime, { 'query[status]': 'unpublished', ...allTime }, { 'query[status]': 'unpublished', 'query[name]': '<popup>', ...allTime },
  ]);
});

journey('finds forms of some lists', async (all) => {
  const { page, control } = all;
  await openSection(all, 'Legacy forms');
  await hide(page, 'Published');
  await row(page, 'Workshop list').waitFor({ state: 'detached' });
  await row(page, 'Fir rental').getByText('Unpublished').waitFor();
  await button(page, 'Select list: All lists').click();
  // The first click clears all the lists and the second ticks one, hence "Apply (1)".
  for (const name of ['All lists', 'Workshop guests']) await page.getByRole('checkbox', { name }).click();
  await button(page, 'Apply (1)').click();
  await page.getByText("there's nothing to display").waitFor();
  const asked = (await control.seen('GET', 'forms')).map(({ query }) => query);
  const newest = { 'query[name]': '', 'sort[createdOn]': 'desc', ...paging };
  // The expected ids are taken from the first request itself, so the count of six below is what
  // shows that all lists were asked for.
  const lists = asked[0]!['query[campaignId]']!;
  expect(lists.split(',')).toHaveLength(6);
  expect(asked).toEqual([
    { 'query[campaignId]': lists, ...newest }, { 'query[campaignId]': lists, 'query[status]': 'disabled', ...newest },
    { 'query[campaignId]': 'L3', 'query[status]': 'disabled', ...newest },
  ]);
});

journey('a form shows at once what the list knows, and keeps what it shows', async (all) => {
  const { page, control } = all;
  // Only the first request for the form fails. The second visit gets its settings.
  await control.fail('GET', 'forms/W5', 500, { times: 1 });
  await openSection(all, 'Legacy forms');
  await row(page, 'Trade price list').click();
  await box(page, 'General performance').waitFor();
  await button(page, 'Share report').click();
  await expect.poll(() => phoneCalls(page, 'sharePicture')).toHaveLength(1);
  // `count` doesn't wait. It is read after the report was shared, when the failed answer has had
  // time to arrive.
  expect(await box(page, 'Subscription settings').count()).toBe(0);
  await button(page, 'Back').click();

  await row(page, 'Trade price list').click();
  const settings = box(page, 'Subscription settings');
  await settings.waitFor();
  // Comparing the lines of the whole box also checks their order, and that no further setting is
  // shown.
  expect((await settings.innerText()).split('\n').filter(Boolean)).toEqual([
    'Subscription settings', 'Confirmed opt-in', 'Yes', 'Thank you page', 'Custom thank-you page', 'Custom URL', 'https://fernandclay.example/trade/welcome',
    'Already subscribed URL', 'Custom thank-you page', 'Custom URL', 'https://fernandclay.example/hello-again', 'Tracking custom field', 'favourite_plant: Fern',
    'Forward contact data', 'Post',
  ]);
  expect(await page.getByTestId('variantsBox').count()).toBe(0);
});

const stored = { ...layout('popup', 'recentActivity'), 'settings/dashboard_popup': '{"itemId":"P1"}' };

journey('another popup is chosen for the dashboard, and found again among the latest', { stored }, async (all) => {
  const { page, control } = all;
  await choose(page, 'Popup', 'Select popup');
  await row(page, 'Bulb week').click();
  await control.forget();
  // With status 200 this sets a single answer of its own: 1 click in 8 views is 12.5%. As it has
  // no leads, the button for the contacts must be missing until another period brings other
  // figures.
  await control.fail('GET', 'statistics/popups/P4/performance', 200, { times: 1, body: { views: 8, clicks: 1, leads: 0, ctr: 12.5 } });
  await card(page, 'Popup').getByText('Bulb week').click();
  await expect.poll(() => page.getByTestId('ctrCountText').innerText()).toBe('12.5%');
  expect(await button(page, 'Show subscribed contacts').count()).toBe(0);
  await choosePeriod(page, 'Last 30 days', 'All time');
  await button(page, 'Show subscribed contacts').click();
  await page.getByTestId('contactsListItem').first().waitFor();
  // For all time the figures are asked for with a start and no end, unlike the list, which sends
  // both.
  expect((await control.seen('GET', 'statistics/popups/P4/performance')).at(-1)!.query).toEqual({ 'query[date][from]': '1970-01-01' });
  await button(page, 'Back').last().click();
  await button(page, 'Back').click();
  await card(page, 'Latest activity').getByText('Bulb week').waitFor();
});

const rights = { body: { campaignPermissions: [], newPermissions: ['form_view'] } };

journey('tells who signed up only those who may see all contacts', { before: (control) => control.fail('GET', 'accounts/permissions', 200, rights) }, async (all) => {
  const { page } = all;
  await openSection(all);
  await row(page, 'Ten per cent for newcomers').click();
  // Without this wait the button would be missing just because the page had not loaded.
  await page.getByTestId('leadsCountText').waitFor();
  expect(await button(page, 'Show subscribed contacts').count()).toBe(0);
});
