/*
 * Drives the contact screens in a page, one tab after another: searching, ordering, deleting,
 * writing to a segment, imports, suppression rules and inactive contacts. Each journey acts
 * through visible controls, then compares the rows on screen with the requests that `control` has
 * seen and, in two of them, with the logged events. The request lists are compared in order, so an
 * added or repeated request fails a journey just as a missing one does.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, journey, type Journey, openFromMenu, openPage, phoneCalls } from './harness.ts';

/** Those of the tab that shows: the others stay beside it. */
const rows = (page: Page) => page.locator(':is([data-testid=listsListItem], [data-testid=contactsListItem]):not([inert] *)');
const names = async (page: Page) => (await rows(page).allInnerTexts()).map((text) => text.split('\n')[0]);
const events = async (page: Page, kind: string) => (await phoneCalls(page, 'logEvent')).map(([event]) => String(event)).filter((event) => event.startsWith(kind));
const queries = async (control: Journey['control'], path: string) => (await control.seen('GET', path)).map(({ query }) => query);

/**
 * Waits for a first row, so it suits only tabs that have something to show.
 */
async function openTab(page: Page, name: string) {
  await page.getByRole('tab', { name }).click();
  await rows(page).first().waitFor();
}

const paging = { page: '1', perPage: '50' };
const newestFirst = { ...paging, 'sort[createdOn]': 'desc' };
const byName = { ...paging, 'sort[name]': 'asc' };

/**
 * `first` is the whole query of the request made on opening. `least` is the name that leads once
 * the list is ordered by name; custom fields start in that order and have none.
 */
const lists = [
  { tab: 'Tags', path: 'tags', first: { ...paging, 'sort[createdAt]': 'desc', 'query[name]': '' }, search: 'garden', found: ['balcony_garden'], least: 'balcony_garden' },
  { tab: 'Segments', path: 'search-contacts', first: newestFirst, search: 'reader', found: ['Keen readers'], least: 'Bought five times or more' },
  { tab: 'Suppression lists', path: 'suppressions', first: newestFirst, search: 'role', found: ['Role addresses'], least: 'Asked not to be written to' },
  { tab: 'Custom fields', path: 'custom-fields', first: byName, search: 'co', found: ['company', 'country'] },
];

for (const { tab, path, first, search, found, least } of lists) {
  journey(`searches and orders: ${tab}`, async ({ page, control }) => {
    await openFromMenu(page, 'Contacts');
    await openTab(page, tab);
    await expect.poll(() => queries(control, path)).toEqual([first]);
    await button(page, 'Search').click();
    // The text with `<b>` must come back letter for letter in the message; taken as markup, the
    // tag would vanish from it and the wait would fail.
    await page.getByRole('searchbox').fill(`${search}<b>`);
    await page.getByText(`matching ${search}<b>`).waitFor();
    await page.getByRole('searchbox').fill(search);
    await expect.poll(() => names(page)).toEqual(found);
    if (!least) return;
    // Emptied first, so that the order is seen over the full list and not over what was found.
    await page.getByRole('searchbox').fill('');
    await page.getByRole('searchbox').press('Enter');
    await button(page, 'Order by: Created on').click();
    // Each order is offered twice under the same name: the first one ascends, the last one
    // descends.
    await page.getByRole('radio', { name: 'Name' }).first().click();
    await expect.poll(async () => (await names(page))[0]).toBe(least);
    // Only the paging and the order are compared, since a query may hold more, as that of the tags
    // does with `query[name]`.
    expect((await queries(control, path)).at(-1)).toMatchObject(byName);
  });
}

journey('a deleted tag leaves the list and the contact that is open', async ({ page, control }) => {
  await openFromMenu(page, 'Contacts');
  await openTab(page, 'Segments');
  await rows(page).filter({ hasText: 'VIP customers' }).click();
  await page.getByRole('heading', { name: 'Contacts in segment' }).waitFor();
  await page.getByTestId('contactsListItem').filter({ visible: true }).last().click();
  // A locator looks anew each time it is used, so the same one finds the tag now and shows further
  // down that it has gone.
  const tag = page.getByTestId('tagsBox').getByText('vip', { exact: true });
  await tag.waitFor();
  await openPage(page, 'tagsTab');
  // The first Delete is the action in the menu, the second confirms it; each logs an event of its
  // own.
  for (const name of ['Select action: vip', 'Delete', 'Delete']) await button(page, name).click();
  await button(page, 'Select action: vip').waitFor({ state: 'detached' });
  await page.goBack();
  await page.getByRole('heading', { name: 'Tags' }).waitFor();
  expect(await tag.count()).toBe(0);
  // One request for a single contact in all: the tag left the open contact without that being
  // fetched again. The slash before `contacts` keeps paths like `search-contacts/…` from counting.
  expect((await control.seen('GET')).filter(({ path }) => /\/contacts\/\w+$/.test(path))).toHaveLength(1);
  expect(await events(page, 'tag_')).toEqual(['tag_delete_action', 'tag_delete_confirmation']);
});

journey('writes to a segment from the list and from its contacts', async ({ page, control }) => {
  const recipients = page.getByRole('region', { name: 'Recipients' });
  await openFromMenu(page, 'Contacts');
  await openTab(page, 'Segments');
  await button(page, 'Select action: Keen readers').click();
  await button(page, 'Send message').click();
  await recipients.getByText('Keen readers').waitFor();
  await button(page, 'Back').click();
  // Requests are compared from here on. The logged events stay, which is why the last check finds
  // two.
  await control.forget();

  await rows(page).filter({ hasText: 'Keen readers' }).click();
  await button(page, 'Order by: Name').click();
  await page.getByRole('radio', { name: 'Email' }).last().click();
  // Compared as a whole: the new order has to replace `sort[name]`, not stand beside it.
  await expect.poll(() => queries(control, 'search-contacts/*/contacts')).toEqual([byName, { ...paging, 'sort[email]': 'desc' }]);
  await button(page, 'Send message').click();
  await recipients.getByText('Keen readers').waitFor();
  expect(await events(page, 'segment_')).toEqual(['segment_send_message', 'segment_send_message']);
});

const imported = {
  importId: 'I1', campaign: { campaignId: 'L2', name: 'Shop customers' }, createdOn: '2026-03-05T10:00:00+0000', status: 'approved',
  statistics: { uploaded: 0, invalid: 0, updated: 30, addedToList: 70 }, errorStatistics: {},
};

journey('shows imports of the chosen lists, and how far one has come', async ({ page, control }) => {
  await openFromMenu(page, 'Contacts');
  await openTab(page, 'Imports');
  await button(page, 'Select list: All lists').click();
  // The first click takes the tick from all lists, the second sets it for one, hence the 1 on the
  // button.
  for (const name of ['All lists', 'Press and friends']) await page.getByRole('checkbox', { name }).click();
  await button(page, 'Apply (1)').click();
  // Several imports may belong to one list, so repeated names are folded into one.
  await expect.poll(async () => [...new Set(await names(page))]).toEqual(['Press and friends']);
  const asked = await queries(control, 'imports');
  expect(asked).toMatchObject([newestFirst, newestFirst]);
  // All lists are asked for by their ids, six joined by commas; after the choice one is left.
  expect(asked.map((query) => query['query[campaignId]']?.split(',').length)).toEqual([6, 1]);

  // It still runs: 100 contacts were taken over, and the upload isn't counted yet.
  await control.fail('GET', 'imports/*', 200, { body: imported });
  await rows(page).first().click();
  await page.getByTestId('approvedContactsValue').getByText('100').waitFor();
  const approved = page.getByRole('region', { name: 'Approved contacts' });
  expect((await approved.innerText()).split('\n')).toEqual(['Approved contacts', 'Contacts', 'New', '70', 'Updated', '30']);
  // 70 new and 30 updated make 100, so here each share in percent equals its count.
  const filled = await approved.locator('[role=progressbar]').evaluateAll((bars) => bars.map((bar) => bar.getAttribute('aria-valuenow')));
  expect(filled).toEqual(['70', '30']);
  // `count` doesn't wait, so this has to follow the checks that show the page is filled.
  for (const absent of ['Finished on:', 'Invalid contacts']) expect(await page.getByText(absent).count()).toBe(0);
});

journey('a suppression list shows its rules, or that they didn\'t come', async ({ page, control }) => {
  await openFromMenu(page, 'Contacts');
  await openTab(page, 'Suppression lists');
  // Only the first request fails: the name still shows, and Refresh then brings the rules.
  await control.fail('GET', 'suppressions/*', 500, { times: 1 });
  await rows(page).filter({ hasText: 'Role addresses' }).click();
  await page.getByText('Name:').waitFor();
  await button(page, 'Refresh').click();
  const rules = page.getByRole('region', { name: 'Rules' });
  await rules.waitFor();
  expect((await rules.innerText()).split('\n')).toEqual(['Rules', 'abuse@', 'noreply@', 'postmaster@', 'webmaster@']);
  await button(page, 'Add a new rule').waitFor();
});

journey('a deleted contact is among the inactive ones', async ({ page, control }) => {
  await openFromMenu(page, 'Contacts');
  await openTab(page, 'Inactive contacts');
  // Needs `exact`, as the name would otherwise match "Inactive contacts" too.
  await page.getByRole('tab', { name: 'Contacts', exact: true }).click();
  await button(page, 'Order by: Created on').click();
  await page.getByRole('radio', { name: 'Email' }).first().click();
  // The first row is read and deleted next, so the new order has to be in place before.
  await button(page, 'Order by: Email').waitFor();
  const [name = ''] = (await rows(page).first().innerText()).split('\n');
  await rows(page).first().click();
  for (const answer of ['Delete contact', 'Delete']) await button(page, answer).click();
  await openTab(page, 'Inactive contacts');
  await rows(page).filter({ hasText: name }).filter({ hasText: 'Reason: Removed by you' }).waitFor();

  await button(page, 'Show recipients: Removed').click();
  await page.getByRole('radio', { name: 'Bounced' }).click();
  await rows(page).filter({ hasText: 'Reason: Bounce' }).first().waitFor();
  const searches = await control.seen('POST', 'search-contacts/contacts');
  // The Contacts tab searches by the same path; its requests include `subscribed` and are left
  // out.
  const inactive = searches.filter(({ body }) => !(body as { subscribersType: string[] }).subscribersType.includes('subscribed'));
  const removed = { query: { ...paging, 'sort[email]': 'asc' }, body: { subscribersType: ['removed'], section: [{ conditions: [] }] } };
  // Removed contacts are asked for twice, the bounced ones once, as `undelivered`. The last entry
  // replaces the whole `body`, so its `section` isn't compared.
  expect(inactive).toMatchObject([removed, removed, { ...removed, body: { subscribersType: ['undelivered'] } }]);
});
