/*
 * Browser journeys through the reports on newsletters, autoresponders and stores, and through the
 * dashboard card that leads to the report on stores. They choose lists, stores and periods by
 * visible labels, then compare the figures on screen or the requests that control has recorded. An
 * answer that is to fail or be replaced is set up before the step that asks for it, and forget
 * comes before the step whose requests are counted.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { SeenRequest } from '../service/control.ts';
import { button, journey, openFromMenu } from './harness.ts';
import { box, choosePeriod, openReport } from './reports.ts';

/**
 * Gives the text of a region as its non-empty lines in order, so that a trend that is not shown
 * leaves no gap, just a shorter list.
 */
const lines = async (page: Page, name: string) => (await box(page, name).innerText()).split('\n').filter(Boolean);
/**
 * Folds store, first day and last day into one string, so that equal requests become one member of
 * a Set.
 */
const asked = ({ query }: SeenRequest) => [query['query[shopId]'], query['query[orderDate][from]'], query['query[orderDate][to]']].join(' ');

/**
 * Works only while all stores are chosen, as the first button is found by that label. The click on
 * All stores clears the choice, so the one store after it makes the button read Apply (1).
 */
async function chooseStore(page: Page, name: string) {
  await page.getByRole('button', { name: 'Select stores: All stores' }).click();
  await page.getByRole('checkbox', { name: 'All stores' }).click();
  await page.getByRole('checkbox', { name, exact: true }).click();
  await button(page, 'Apply (1)').click();
}

journey('reports on newsletters and on autoresponders of the chosen lists and period', async ({ page, control }) => {
  await openReport(page, 'Newsletters');
  const sent = page.getByTestId('sentNewslettersCountText');
  const all = await sent.innerText();
  // Percentages have to be there for Last 30 days, or their absence for All time further down
  // would prove nothing.
  expect(await box(page, 'Summary').getByText(/^-?\d+%$/).count()).toBeGreaterThan(0);
  await button(page, 'Select list: All lists').click();
  for (const name of ['All lists', 'Shop customers']) await page.getByRole('checkbox', { name }).click();
  await button(page, 'Apply (1)').click();
  await expect.poll(() => sent.innerText()).not.toBe(all);

  // Drops the requests made so far, so that the exact list below holds just those for the new
  // period.
  await control.forget();
  await choosePeriod(page, 'Last 30 days', 'All time');
  await sent.waitFor();
  expect(await box(page, 'Summary').getByText(/^-?\d+%$/).count()).toBe(0);
  const shared = { 'query[campaignId]': 'L2', page: '1', perPage: '1000' };
  // Whole queries are compared, so a date bound sent along with All time would fail here.
  expect((await control.seen('GET', 'newsletters/statistics')).map(({ query }) => query)).toEqual([
    { ...shared, 'query[groupBy]': 'total' }, { ...shared, 'query[groupBy]': 'month' },
  ]);

  await page.getByRole('tab', { name: 'Autoresponders' }).click();
  await expect.poll(async () => (await control.seen('GET', 'autoresponders/statistics')).length).toBe(3);
  // The period chosen for newsletters is not carried over: this tab still stands at Last 30 days.
  await button(page, 'Date range: Last 30 days').waitFor();
});

/**
 * In floating point 0.29 * 100 is 28.999999999999996 and 0.57 * 100 is 56.99999999999999. Cutting
 * off the fraction would show 28% and 56%, so the expected 29% and 57% need rounding.
 */
const performance = {
  currency: 'EUR', order: { orders: 12, ordersTrend: 0.29, avgOrderRevenue: 10.5, avgOrderRevenueTrend: 0.57 }, revenue: { revenue: 126, revenueTrend: -0.57 },
};

journey('reports on stores in their own currency, with whole percentages', async ({ page, control }) => {
  await openReport(page, 'Ecommerce');
  // The first report, in pounds, must have loaded before the answer is replaced, or it would show
  // euros from the start.
  await box(page, 'General performance').getByText('£').first().waitFor();
  await control.fail('GET', 'statistics/ecommerce/performance', 200, { body: performance });
  await chooseStore(page, 'Fern & Clay Workshops');
  // A read that fails counts as an empty list, which does not match, so the poll tries again.
  await expect.poll(() => lines(page, 'General performance').catch(() => [])).toEqual([
    'General performance', 'Orders', '12', '29%', 'Average order value', '€10.50', '57%', 'Revenue', '€126.00', '-57%',
  ]);

  await choosePeriod(page, 'Last 30 days', 'All time');
  // The replaced answer still holds its trends, so it is the page that has to leave them out for
  // All time.
  await expect.poll(() => lines(page, 'General performance').catch(() => [])).toEqual([
    'General performance', 'Orders', '12', 'Average order value', '€10.50', 'Revenue', '€126.00',
  ]);
  await box(page, 'Stats over time').getByTestId('dotIndicatorWidget').last().click();
  await page.getByRole('slider', { name: /^Revenue: €/ }).waitFor();
});

journey('a card of stores leads to the report on them, with the same period', async ({ page, control }) => {
  await button(page, 'Add new widget').click();
  await control.slow('shops', 300, 1);
  await page.getByRole('button', { name: 'Ecommerce' }).click();
  await button(page, 'Apply (2)').click();
  const card = box(page, 'Ecommerce');
  await card.getByRole('slider').waitFor();
  await chooseStore(page, 'Fern & Clay');
  await choosePeriod(page, 'Last 30 days', 'Last month');
  await card.getByRole('slider').waitFor();

  // Their names are unknown then.
  await control.fail('GET', 'shops', 500);
  await page.reload();
  await card.getByRole('slider').waitFor();
  // Without the names of the stores the card keeps its chart, and just the button for choosing
  // stores is absent.
  expect(await page.getByTestId('shopChoiceButton').count()).toBe(0);

  await control.calm();
  // Both calm and forget come before the reload: the names can load again, and the requests
  // counted at the end start from here.
  await control.forget();
  await page.reload();
  await button(page, 'Select stores: Fern & Clay').waitFor();
  await card.getByRole('button', { name: 'Average order value' }).click();
  await page.getByRole('tab', { name: 'Ecommerce', selected: true }).waitFor();
  await button(page, 'Select stores: Fern & Clay').waitFor();
  await button(page, 'Date range: Last month').waitFor();
  await box(page, 'General performance').waitFor();
  const requests = (await control.seen('GET', 'statistics/ecommerce/*')).map(asked);
  expect(requests).toHaveLength(4);
  // One member in the set means that all four requests asked for the same store and dates. The
  // first date must end in -01, because Last month begins on the first.
  expect(new Set(requests)).toEqual(new Set([expect.stringMatching(/^Q1 \S+-01 /)]));
});

/**
 * The region named as first shows that a report has loaded; statistics is the pattern of the
 * requests that are made to fail.
 */
const reports = [
  { tab: 'Newsletters', statistics: 'newsletters/statistics', first: 'Summary' },
  { tab: 'Ecommerce', statistics: 'statistics/ecommerce/*', first: 'General performance' },
];

for (const { tab, statistics, first } of reports) {
  journey(`${tab}: shows no older figures for a period that could not be loaded, and tries again`, async ({ page, control }) => {
    await openReport(page, tab);
    await box(page, first).waitFor();
    await control.fail('GET', statistics, 500);
    await choosePeriod(page, 'Last 30 days', 'This year');
    // Both counts are read in one poll: no region at all may be left once Refresh is offered, not
    // merely the first one gone.
    await expect.poll(async () => [await page.getByRole('region').count(), await button(page, 'Refresh').count()]).toEqual([0, 1]);
    await control.calm();
    await button(page, 'Refresh').click();
    await box(page, first).waitFor();
  });
}

journey('an account without stores learns where to add one', { signedIn: 'new@quillmere.example' }, async ({ page }) => {
  await openReport(page, 'Ecommerce');
  await page.getByText("there's nothing to display").waitFor();
  await openFromMenu(page, 'Dashboard');
  await button(page, 'Add new widget').click();
  await page.getByRole('button', { name: 'Ecommerce' }).click();
  await page.getByText('No stores yet').waitFor();
  await button(page, 'OK').click();
  await button(page, 'Back').click();
  // Giving up at the missing stores must not leave an empty card behind.
  expect(await box(page, 'Ecommerce').count()).toBe(0);
});
