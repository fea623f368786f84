/*
 * Drives the section for landing pages, current and older kind, in a real browser, and checks the
 * screen as well as the requests behind it. A journey enters through openSection, picks an entry
 * by its visible name and reads its figures as text. What reached the server is read through
 * control.seen, which control.fail complements by making an answer fail; what the app asked of the
 * phone is read through phoneCalls. Request lists are compared whole and in order, so a step that
 * loads the list once more also changes what must be expected.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { card, choose, layout } from './dashboard.ts';
import { button, journey, type Journey, openFromMenu, phoneCalls } from './harness.ts';
import { box, choosePeriod } from './reports.ts';

/**
 * hasText matches any part of the text and ignores case. A name must therefore fit just one box on
 * the page, since a click or a wait on several matches throws.
 */
const row = (page: Page, name: string) => page.getByTestId('listBoxDefault').filter({ hasText: name });
/**
 * The name is the first line of a box's text, and whatever follows the first line break is
 * dropped. allInnerTexts takes what is there at that moment without waiting, so callers poll.
 */
const names = async (page: Page) => (await page.getByTestId('listBoxDefault').allInnerTexts()).map((text) => text.split('\n')[0]);
const figure = (page: Page, name: string) => page.getByTestId(`${name}CountText`).innerText();

/**
 * The tab name has to match exactly, because "Landing Pages" is also a part of "Legacy Landing
 * Pages". Waiting for the first box means that the list has been loaded before a journey changes
 * its filters.
 */
async function openSection({ page }: Journey, tab = 'Landing Pages') {
  await openFromMenu(page, 'Landing Pages');
  await page.getByRole('tab', { name: tab, exact: true }).click();
  await page.getByTestId('listBoxDefault').first().waitFor();
}

/**
 * The button brings up the search box, so this is for the first search only. Once the box is open,
 * a journey fills it directly.
 */
async function search(page: Page, text: string) {
  await button(page, 'Search').click();
  await page.getByRole('searchbox').fill(text);
}

journey('finds landing pages, with what they did in the chosen period', async (all) => {
  const { page, control } = all;
  await openSection(all);
  await choosePeriod(page, 'Last 30 days', 'All time');
  await button(page, 'Select status: All statuses').click();
  // The click takes the tick away from Unpublished. What remains is the one status "published",
  // which is what the request then carries.
  await page.getByRole('checkbox', { name: 'Unpublished' }).click();
  await button(page, 'Apply (1)').click();
  await expect.poll(() => names(page)).not.toContain('Sunflower race');
  await button(page, 'Order by: Created on').click();
  await page.getByRole('radio', { name: 'Visits' }).last().click();
  await search(page, 'first');
  await expect.poll(() => names(page)).toEqual(['Houseplant first aid']);

  // Five requests are expected, in the order of the steps: opening, All time, status, order,
  // search. Only the first has stats[from] and stats[to], as All time sends no range, and each
  // later one keeps what was chosen before it.
  const [newest, ...rest] = (await control.seen('GET', 'lps')).map(({ query }) => query);
  const paging = { page: '1', perPage: '50' };
  expect(newest).toEqual({ 'stats[from]': expect.any(String), 'stats[to]': expect.any(String), 'sort[createdAt]': 'desc', ...paging });
  const published = { 'query[status]': 'published' };
  expect(rest).toEqual([
    { 'sort[createdAt]': 'desc', ...paging }, { ...published, 'sort[createdAt]': 'desc', ...paging }, { ...published, 'sort[visits]': 'desc', ...paging },
    { ...published, 'query[name]': 'first', 'sort[visits]': 'desc', ...paging },
  ]);

  // Read while the list shows All time. The page behind the row opens with the same period, so its
  // figure has to be the same text.
  const visits = await row(page, 'Houseplant first aid').getByTestId('Visits').innerText();
  await row(page, 'Houseplant first aid').click();
  await button(page, 'Date range: All time').waitFor();
  await expect.poll(() => figure(page, 'visits')).toBe(visits);
  await button(page, 'Back').click();
  await openFromMenu(page, 'Dashboard');
  await openSection(all);
  // Status and order outlast leaving the section, whereas the period is back at Last 30 days.
  await button(page, 'Select status: Published').waitFor();
  await button(page, 'Order by: Visits').waitFor();
  await button(page, 'Date range: Last 30 days').waitFor();
});

journey('finds landing pages of the older kind by a part of their name', async (all) => {
  const { page, control } = all;
  await openSection(all, 'Legacy Landing Pages');
  await row(page, 'Grow your own kitchen').getByText('fernandclay.example/kitchen').waitFor();
  await search(page, 'KILN');
  await row(page, 'Grow your own kitchen').waitFor({ state: 'detached' });
  await row(page, 'Open kiln day').waitFor();
  // The angle brackets must come out as plain text in the message for no results, not as markup.
  await page.getByRole('searchbox').fill('<kiln>');
  await page.getByText('any landing pages matching <kiln>').waitFor();
  const asked = (await control.seen('GET', 'landing-pages')).map(({ query }) => query);
  expect(asked.map((query) => query['query[metaTitle]'])).toEqual(['""', '"KILN"', '"<kiln>"']);
  expect(asked[0]).toMatchObject({ 'query[status]': 'enabled,disabled', 'sort[createdOn]': 'desc' });
  expect(asked[0]!['query[campaignId]']!.split(',')).toHaveLength(6);
});

journey('shows the figures of the period that was chosen last', async (all) => {
  const { page, control } = all;
  await openSection(all);
  const performance = '**/statistics/lps/N1/performance?*';
  const answer = Promise.withResolvers<void>();
  // The answer for the first period is fetched at once but held back until answer is resolved.
  // With times set to 1, the request for the second period passes by this route and overtakes it.
  await page.route(performance, async (route) => {
    const late = await route.fetch();
    await answer.promise;
    await route.fulfill({ response: late });
  }, { times: 1 });
  await row(page, 'Houseplant first aid').click();
  await choosePeriod(page, 'Last 30 days', 'Last 7 days');
  await box(page, 'General performance').waitFor();
  const week = await figure(page, 'visits');
  // The wait starts before the held answer is let go, as a response that arrives earlier would be
  // missed.
  const month = page.waitForResponse(performance);
  answer.resolve();
  // If both periods had the same number of visits, the last comparison couldn't tell a late
  // overwrite from none, so they must differ.
  expect((await (await month).json()).visits).not.toBe(Number(week));
  await (await month).finished();
  expect(await figure(page, 'visits')).toBe(week);

  // Just one answer fails: choosing All time runs into it, leaving no figures and nothing to
  // share, and Refresh then gets a proper one.
  await control.fail('GET', 'statistics/lps/N1/performance', 500, { times: 1 });
  await choosePeriod(page, 'Last 7 days', 'All time');
  await button(page, 'Share report').and(page.locator('[aria-disabled=true]')).waitFor();
  await box(page, 'General performance').waitFor({ state: 'detached' });
  await button(page, 'Refresh').click();
  await button(page, 'Share report').and(page.locator(':not([aria-disabled=true])')).click();
  await expect.poll(() => phoneCalls(page, 'sharePicture')).toHaveLength(1);
});

journey('a published page can be shared and opened, another one only looked at', { stored: layout('recentActivity') }, async (all) => {
  const { page } = all;
  await openSection(all);
  await row(page, 'Houseplant first aid').click();
  const address = 'https://fernandclay.example/first-aid/';
  await button(page, 'Share').click();
  await expect.poll(() => phoneCalls(page, 'shareText')).toEqual([[address]]);
  expect(await phoneCalls(page, 'logEvent')).toContainEqual(['share', { element: 'lps' }]);
  // The route is set on the context because the address opens in a new tab, which a route on this
  // page wouldn't cover.
  await page.context().route(address, (route) => route.fulfill({ body: 'Twelve pages' }));
  for (const link of [button(page, 'Open'), page.getByRole('link', { name: 'fernandclay.example/first-aid' })]) {
    const opened = page.context().waitForEvent('page');
    await link.click();
    await (await opened).waitForURL(address);
    await (await opened).close();
  }
  await button(page, 'Back').click();

  await row(page, 'Sunflower race').click();
  await page.getByText('fernandclay.example/sunflowers').last().waitFor();
  // count doesn't wait, so the zeros mean something only after the address has appeared on the
  // page. It is shown there as text without a link.
  expect(await Promise.all([button(page, 'Share'), button(page, 'Open'), page.getByRole('link')].map((one) => one.count()))).toEqual([0, 0, 0]);
  await button(page, 'Preview').last().click();
  await expect.poll(async () => (await phoneCalls(page, 'showScreen')).at(-1)?.[0]).toBe('Content preview');
  expect(await page.getByRole('radio').count()).toBe(0);
  // The preview lies above the page, so the last Back button closes it and the next one leaves the
  // page.
  await button(page, 'Back').last().click();
  await button(page, 'Back').click();

  await openFromMenu(page, 'Dashboard');
  await card(page, 'Latest activity').getByText('Sunflower race').click();
  await page.getByTestId('visitsCountText').waitFor();
});

journey('a landing page of the older kind shows who won its test, and who signed up', async (all) => {
  const { page, control } = all;
  await openSection(all, 'Legacy Landing Pages');
  await row(page, 'Open kiln day').click();
  const variant = (name: string) => page.getByTestId('variantsBox').getByTestId('listBoxDefault').filter({ hasText: name }).first();
  await variant('Variant A').getByText('Winner').waitFor();
  expect(await variant('Variant B').innerText()).not.toContain('Winner');
  await button(page, 'Show subscribed contacts').click();
  await page.getByTestId('contactsListItem').first().waitFor();
  const [asked] = await control.seen('POST', 'search-contacts/contacts');
  expect(JSON.stringify(asked!.body)).toContain('"method":"landing_page","value":"O3"');
  await button(page, 'Back').last().click();

  // Set before the row is clicked, so that the first load of O2 fails. Link and sharing still work
  // then, while SEO settings and the report have to wait for Refresh.
  await control.fail('GET', 'landing-pages/O2', 500, { times: 1 });
  await button(page, 'Back').click();
  await row(page, 'Grow your own kitchen').click();
  await page.getByRole('link', { name: 'grow-your-own-kitchen.quillpages.example' }).waitFor();
  await button(page, 'Share').click();
  await expect.poll(() => phoneCalls(page, 'shareText')).toEqual([['https://fernandclay.example/kitchen']]);
  expect(await box(page, 'SEO settings').count()).toBe(0);
  await button(page, 'Share report').and(page.locator('[aria-disabled=true]')).waitFor();
  await button(page, 'Refresh').click();
  await box(page, 'SEO settings').waitFor();
});

/**
 * Both cards start with an item already chosen. The journey picks different ones, so their names
 * can appear on the cards only through the choice.
 */
const stored = { ...layout('lps', 'landingPage'), 'settings/dashboard_lps': '{"itemId":"N1"}', 'settings/dashboard_landingPage': '{"itemId":"O1"}' };

journey('other landing pages are chosen for the dashboard', { stored }, async ({ page }) => {
  for (const [name, other] of [['Landing page', 'Balcony planner'], ['Legacy Landing Page', 'Open kiln day']] as const) {
    await choose(page, name, 'Select landing page');
    await row(page, other).click();
    await card(page, name).getByText(other).waitFor();
  }
});
