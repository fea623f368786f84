/*
 * Checks that the contact figures agree wherever they appear: on dashboard cards, in the report a
 * card opens, and in the requests behind both. The journeys choose lists and periods on the page,
 * then compare the shown text with the queries that the service recorded. Some replace answers,
 * make requests fail or move the clock, to see that no figures of another period or day remain.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { SeenRequest } from '../service/control.ts';
import { layout } from './dashboard.ts';
import { button, journey, type Journey, openFromMenu, phoneCalls } from './harness.ts';
import { box, choosePeriod, openReport } from './reports.ts';

const figure = (page: Page, name: 'NewContacts' | 'DeletedContacts' | 'Balance') => page.getByTestId(`generalPerformance${name}Text`);
const sizes = (control: Journey['control']) => control.seen('GET', 'campaigns/statistics/list-size');
/**
 * Undefined when the request names no lists, which is how a card on all lists asks.
 */
const lists = ({ query }: SeenRequest) => query['query[campaignId]'];

async function addCard(page: Page, name: string) {
  await button(page, 'Add new widget').click();
  await page.getByRole('button', { name }).click();
  await button(page, 'Apply (6)').click();
  await box(page, name).getByRole('slider').waitFor();
}

/** Answers the totals of a period and of the one before it. */
async function count(page: Page, now: number[], before: number[]) {
  // Lies between the starts of the two periods: the last 30 days begin about 30 days ago, the
  // period before about 60. ISO dates compare as text in order of time, so the later start gets
  // the current numbers.
  const between = new Date(Date.now() - 45 * 24 * 3_600_000).toISOString();
  await page.route(/list-size.*groupBy%5D=total/, async (route) => {
    const from = new URL(route.request().url()).searchParams.get('query[createdOn][from]');
    // All time has no start, so it goes on to the service and gets real totals.
    if (from === null) return route.continue();
    const [addedSubscribers, removedSubscribers] = from > between ? now : before;
    return route.fulfill({ json: [{ totalSubscribers: 900, addedSubscribers, removedSubscribers, createdOn: 'total' }] });
  });
}

journey('compares a list with the period before, and shows all time by itself', async (all) => {
  const { page, control } = all;
  await count(page, [130, 30], [100, 40]);
  await openFromMenu(page, 'Contacts');
  await page.getByRole('tab', { name: 'Lists', exact: true }).click();
  await page.getByTestId('listsListItem').filter({ hasText: 'Garden letter' }).click();

  const performance = box(page, 'General performance');
  // New goes from 100 to 130, which is 30%, and deleted from 40 to 30, which is -25%. The balance
  // goes from 60 to 100, a rise of 66.67% that is shown as 66%, cut off and not rounded.
  await expect.poll(async () => (await performance.innerText()).split('\n').filter(Boolean)).toEqual([
    'General performance', 'New', '130', '30%', 'Deleted', '30', '-25%', 'Balance', '100', '66%',
  ]);
  const color = (text: string) => performance.getByText(text, { exact: true }).evaluate((one) => getComputedStyle(one).color);
  // Fewer deletions are good news, so the fall has the same colour as the rise in new contacts.
  expect(await color('-25%')).toBe(await color('30%'));

  expect(await page.evaluate(() => localStorage.getItem('settings/recent_activity'))).toContain('"itemId":"L1","activityType":"listStatistics"');
  await control.forget();
  await choosePeriod(page, 'Last 30 days', 'All time');
  // All time has no period before it, so the percentages must go. Waiting for that also keeps the
  // old balance from being read as the new one.
  await performance.getByText('%').first().waitFor({ state: 'detached' });
  await figure(page, 'Balance').waitFor();
  const totals = (await sizes(control)).filter(({ query }) => query['query[groupBy]'] === 'total');
  // One request for totals, with no dates in it: a second would mean that a comparison was still
  // asked for.
  expect(totals.map(({ query }) => query)).toEqual([{ 'query[campaignId]': 'L1', 'query[groupBy]': 'total', page: '1', perPage: '1000' }]);
  const size = await page.getByTestId('totalListSubscribersText').innerText();
  // Over all time, contacts added less contacts deleted must come to the present size of the list.
  expect(await figure(page, 'Balance').innerText()).toBe(size);
});

journey('a card leads to the report on its lists and period, with the same figures', { stored: layout('recentActivity') }, async (all) => {
  const { page, control } = all;
  await addCard(page, 'New contacts');
  const card = box(page, 'New contacts');
  await card.getByRole('button', { name: 'All lists' }).click();
  // The first click clears the choice of all lists, and the next two tick one list each, hence
  // Apply (2).
  for (const name of ['All lists', 'Shop customers', 'Workshop guests']) await page.getByRole('checkbox', { name }).click();
  await button(page, 'Apply (2)').click();
  await choosePeriod(page, 'Last 30 days', 'Last month');
  const total = card.getByRole('button', { name: 'Contacts added' });
  await total.waitFor();
  // The button's text holds the figure on its first line, with more below it.
  const added = (await total.innerText()).split('\n')[0];

  // Held, it lifts the card.
  await total.click({ delay: 1000 });
  // The button is still there to be pressed, so holding it has not opened the report. A short
  // press does.
  await total.click();
  await page.getByRole('tab', { name: 'Contacts', selected: true }).waitFor();
  await button(page, 'Select list: Shop customers + 1 more').waitFor();
  await button(page, 'Date range: Last month').waitFor();
  await expect.poll(() => figure(page, 'NewContacts').innerText()).toBe(added);
  // The set folds the last three requests into one value, so a single request for other lists
  // would fail the test.
  expect(new Set((await sizes(control)).slice(-3).map(lists))).toEqual(new Set(['L2,L3']));
  await page.getByTestId('totalListSubscribersText').getByText('k').waitFor();
});

journey('a list that is new joins a choice of all lists', async (all) => {
  const { page, url, control } = all;
  await addCard(page, 'List trends');
  const stored = await page.evaluate(() => Object.entries(localStorage) as [string, string][]);
  const kept = stored.filter(([key]) => key.includes('dashboard_')).map(([, text]) => JSON.parse(text) as unknown);
  // An empty choice stands for all lists. Were the ids stored instead, a list created later would
  // be left out.
  expect(kept).toEqual([{ campaigns: [], timeRange: 'last30Days' }]);
  const [{ headers }] = await sizes(control) as [SeenRequest];
  // Creates the list directly at the service, with the authorization of a request that the page
  // made, so the page is not told of it by an action of its own.
  const created = await fetch(`${url}/v3/campaigns`, {
    method: 'POST', headers: { authorization: headers.authorization!, 'content-type': 'application/json' }, body: '{"name":"Spring fair"}',
  });
  const { campaignId } = await created.json() as { campaignId: string };

  await box(page, 'List trends').getByRole('button', { name: 'Current list size' }).click();
  // Unlike the card, the report names its lists in the query, so the new id has to be among them.
  await expect.poll(async () => (await control.seen('GET', 'campaigns/statistics/locations')).some((one) => lists(one)?.includes(campaignId))).toBe(true);
  await button(page, 'Select list: All lists').waitFor();
  await figure(page, 'Balance').waitFor();
  await box(page, 'List size over time').getByRole('slider').waitFor();
  await button(page, 'Open main menu').click();
  await control.forget();
  await button(page, 'Dashboard').click();
  // Back on the dashboard, the card must ask once and still name no lists.
  await expect.poll(async () => (await sizes(control)).map(lists)).toEqual([undefined]);
});

journey('a period that can\'t be loaded shows no figures of another, and can be tried again', async (all) => {
  const { page, control } = all;
  await openReport(page, 'Contacts');
  await figure(page, 'Balance').waitFor();
  await control.fail('GET', 'campaigns/statistics/*', 500);
  await choosePeriod(page, 'Last 30 days', 'All time');
  // With every statistic failing, the boxes of the earlier period must be gone and one button left
  // to try again.
  await expect.poll(async () => [await page.getByRole('region').count(), await button(page, 'Refresh').count()]).toEqual([0, 1]);
  await control.calm();
  // The general failure is lifted first. Now just the locations fail, once, so the report loads
  // and a single box offers its own button.
  await control.fail('GET', 'campaigns/statistics/locations', 500, { times: 1 });
  await button(page, 'Refresh').click();
  await figure(page, 'Balance').waitFor();

  const countries = box(page, 'Location');
  await countries.getByRole('button', { name: 'Refresh' }).click();
  await countries.getByText('United Kingdom').waitFor();
  await countries.getByRole('button', { name: 'Show more' }).click();
  await countries.getByRole('button', { name: 'Show less' }).waitFor();
});

const permissions = { body: { campaignPermissions: [], newPermissions: ['email_marketing_reports', 'ecommerce_reports_available'] } };

journey('has a tab for each report that the user has a right to, and no size of lists that may not be counted', {
  async before(control) {
    await control.fail('GET', 'accounts/permissions', 200, permissions);
    // Refuses the summary alone, so the size reads n/a while the balance still loads.
    await control.fail('GET', 'campaigns/statistics/summary', 403);
  },
}, async (all) => {
  const { page } = all;
  await openReport(page, 'Contacts');
  await figure(page, 'Balance').waitFor();
  expect(await page.getByTestId('totalListSubscribersText').innerText()).toBe('n/a');
  const tabs = await page.getByRole('tab').allInnerTexts();
  // Compares the first line of each tab's text, as a tab may hold more.
  expect(tabs.map((text) => text.split('\n')[0])).toEqual(['Newsletters', 'Contacts', 'Ecommerce']);
  const screens = (await phoneCalls(page, 'showScreen')).map(([name]) => String(name));
  // The newsletters tab is reported on the way, since the report opens there before the contacts
  // tab is chosen.
  expect(screens.filter((name) => name.startsWith('Reports'))).toEqual(['Reports', 'Reports Newsletters', 'Reports Contacts']);
});

journey('figures of a period follow the date, on the cards and in the reports', {
  stored: { ...layout('newContacts'), 'settings/dashboard_newContacts': '{"campaigns":[],"timeRange":"today"}' },
}, async (all) => {
  const { page, control } = all;
  // The first ten characters of the start are its date, so requests for the same day count once.
  const asked = async () => new Set((await sizes(control)).map(({ query }) => query['query[createdOn][from]']?.slice(0, 10)));
  const nextDay = async () => {
    // Must be read before the requests are forgotten, or there would be nothing to compare the new
    // day with.
    const before = await asked();
    await control.forget();
    await page.clock.fastForward('24:00:00');
    // Passes as soon as one request starts on a day not asked for before. Repeated requests for
    // the old day don't count.
    await expect.poll(async () => (await asked()).difference(before).size).toBeGreaterThan(0);
  };
  // The clock is put in before the reload, so that the page sets its timers by it from the start
  // and they fire when the day is skipped.
  await page.clock.install();
  await page.reload();
  await box(page, 'New contacts').getByRole('slider').waitFor();
  await nextDay();
  await openReport(page, 'Contacts');
  await choosePeriod(page, 'Last 30 days', 'Today');
  // Waits until today's figures are in. A request for today that came after the list was cleared
  // would otherwise pass for one of the next day.
  await figure(page, 'Balance').waitFor();
  await nextDay();
});
