/*
 * Walks through the autoresponder pages in a browser and checks both what the page shows and which
 * requests reached the service. A journey hands over the page, for acting as the user, and often
 * control, which makes the service fail, stay silent or tell what it was asked. The helpers build
 * on each other: openOne goes through openSection, which ends once the list has rows. Requests
 * pile up from the start of a journey, so a check that counts them either takes in the opening
 * ones or calls forget() first.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { card, choose, layout } from './dashboard.ts';
import { button, journey, type Journey, openFromMenu, phoneCalls } from './harness.ts';

const rows = (page: Page) => page.getByTestId('autoresponderListItem');

/**
 * Waits for a row only in the section that has them; on the dashboard that wait would never end.
 */
async function openSection({ page }: Journey, section = 'Autoresponders') {
  await openFromMenu(page, section);
  if (section === 'Autoresponders') await rows(page).first().waitFor();
}

journey('finds autoresponders, and keeps the choice but not the search', async (all) => {
  const { page, control } = all;
  await openSection(all);
  await button(page, 'Select status: All statuses').click();
  // The choice starts with all statuses ticked, so this click takes Enabled away and leaves
  // Disabled, the one that "Apply (1)" counts.
  await page.getByRole('checkbox', { name: 'Enabled' }).click();
  await button(page, 'Apply (1)').click();
  // The length is checked because every() is true for an empty list, which would pass while the
  // rows are still being loaded.
  const onlyDisabled = async () => {
    const texts = await rows(page).allInnerTexts();
    return texts.length > 0 && texts.every((text) => text.includes('Disabled'));
  };
  await expect.poll(onlyDisabled).toBe(true);
  await button(page, 'Order by: Cycle day').click();
  // The name matches by substring and may find more than one radio; the last one sorts from high
  // to low, as the 'desc' in the query below shows.
  await page.getByRole('radio', { name: 'Open rate' }).last().click();
  await button(page, 'Search').click();
  // Both signs have a meaning elsewhere, "<" in HTML and "%" in a URL, so the text must come back
  // unchanged on the page and in the query.
  await page.getByRole('searchbox').fill('<50%');
  await page.getByText('any autoresponders matching <50%').waitFor();

  // The first query is that of the untouched list; the rest follow in the order of the clicks:
  // status, sorting, search.
  const [first, ...rest] = (await control.seen('GET', 'autoresponders')).map(({ query }) => query);
  const lists = first!['query[campaignId]']!;
  expect(lists.split(',')).toHaveLength(6);
  expect(first).toEqual({ 'query[campaignId]': lists, 'query[name]': '', 'sort[dayOfCycle]': 'asc', page: '1', perPage: '50' });
  const disabled = { 'query[campaignId]': lists, 'query[status]': 'disabled' };
  // toMatchObject also compares the length of an array, so one request too many fails here. The
  // status has to stay in the query when sorting and searching are added.
  expect(rest).toMatchObject([disabled, { ...disabled, 'sort[openRate]': 'desc' }, { ...disabled, 'query[name]': '<50%' }]);

  await openSection(all, 'Dashboard');
  // This also proves that the search is gone: nothing matched it, so with it still in place no row
  // would come and openSection would time out.
  await openSection(all);
  await button(page, 'Select status: Disabled').waitFor();
  await button(page, 'Order by: Open rate').waitFor();
  expect(await onlyDisabled()).toBe(true);
});

const stored = { ...layout('autoresponder'), 'settings/dashboard_autoresponder': JSON.stringify({ itemId: 'A2' }) };

journey('another autoresponder is chosen for the dashboard', { stored }, async ({ page }) => {
  const shown = card(page, 'Autoresponder');
  await shown.getByText('Enabled').waitFor();
  await choose(page, 'Autoresponder', 'Select autoresponder');
  const picked = rows(page).filter({ hasText: 'Lesson 1: light' });
  await picked.waitFor();
  // count() doesn't wait. It is asked after the picked row has come, since before that a 0 would
  // mean nothing.
  expect(await button(page, 'Create autoresponder').count()).toBe(0);
  await picked.click();
  await shown.getByText('Lesson 1: light').waitFor();
});

const statusSwitch = (page: Page) => page.getByRole('switch', { name: 'Status' });

async function openOne(all: Journey, name: string) {
  await openSection(all);
  await rows(all.page).filter({ hasText: name }).click();
  // Asks for the button in its enabled state, so that no later step starts while the page still
  // holds it back.
  await button(all.page, 'Edit message').and(all.page.locator(':enabled')).waitFor();
}

journey('is switched on with one request, which the list follows', async (all) => {
  const { page, control } = all;
  await openOne(all, 'the window guide');
  // Fails one request only; the second click below gets a real answer.
  await control.fail('POST', 'autoresponders/*', 500, { times: 1 });
  await statusSwitch(page).click();
  await page.getByText("unable to update the autoresponder's status").waitFor();
  // After the failure the switch has to be back at off, as the service still has it.
  await page.getByTestId('autoresponderSwitchDisabled').and(page.getByRole('switch', { checked: false })).waitFor();

  // Drops the failed attempt and the requests of opening the page, so that the list checked at the
  // end starts with the second click.
  await control.forget();
  await statusSwitch(page).click();
  await page.getByTestId('autoresponderSwitchEnabled').waitFor();
  await button(page, 'Back').click();
  await rows(page).filter({ hasText: 'the window guide' }).getByText('Enabled').waitFor();
  // Pictures may be fetched at any moment and are left out. What remains must be the one POST: the
  // row has changed without the list being loaded again.
  expect((await control.seen('', 'autoresponders*')).filter(({ path }) => !path.includes('thumbnail'))).toMatchObject([{ method: 'POST', body: { status: 'enabled' } }]);
});

journey('one that was published without an answer shows as what it is', async (all) => {
  const { page, control } = all;
  await openOne(all, 'the window guide');
  await button(page, 'Edit message').click();
  const publish = button(page, 'Save and publish').and(page.locator(':enabled'));
  await publish.waitFor();
  // From here on the page's clock can be moved by hand, so the time limit of the request doesn't
  // have to be waited for.
  await page.clock.install();
  await control.silence('POST', 'autoresponders/*', 1);
  await publish.click();
  // The request must be out before the clock jumps, otherwise its time limit wouldn't have begun
  // to run.
  await expect.poll(() => control.seen('POST', 'autoresponders/*')).toHaveLength(1);
  // Without these answers the app can't find out whether the message was published.
  await control.drop('GET', 'autoresponders/*');
  await page.clock.fastForward(16_000);
  await page.getByText("We couldn't sent your message").waitFor();
  await button(page, 'Back').last().click();
  // Nobody edits what it was before.
  await button(page, 'Edit message').click();
  // Waits until the button is no longer busy; only then does the missing publish button show that
  // the editor stayed closed.
  await button(page, 'Edit message').and(page.locator('[aria-busy=false]')).waitFor();
  expect(await publish.count()).toBe(0);
  await control.calm();
  await button(page, 'Refresh').click();
  // The silenced request had reached the service and taken effect, so the reloaded page shows the
  // autoresponder switched on.
  await statusSwitch(page).and(page.getByRole('switch', { checked: true })).waitFor();
  await button(page, 'Back').click();
  await rows(page).filter({ hasText: 'the window guide' }).getByText('Enabled').waitFor();
});

journey('compares the last chosen period with the one before, also when an earlier one answers later', async (all) => {
  const { page } = all;
  /** How many opened it, by how many days ago the period began. */
  const opened: Record<number, number> = { 7: 30, 14: 20, 30: 10, 60: 10 };
  // Keeps back the answers for periods that began 30 or more days ago until it is resolved. The
  // list beside it collects the answers, so that the journey can wait until they have all been
  // delivered.
  const first = Promise.withResolvers<void>();
  const late: Promise<void>[] = [];
  await page.route('**/autoresponders/statistics?*', async (route) => {
    const from = new URL(route.request().url()).searchParams.get('query[createdOn][from]');
    // Counts days between two local midnights; "T00:00" without a zone is read as local time.
    // Rounding absorbs a change of the clocks: seven days less an hour are 6.96, which gives 7. A
    // request without a start counts as 0.
    const days = from ? Math.round((new Date().setHours(0, 0, 0, 0) - new Date(from.slice(0, 10) + 'T00:00').getTime()) / 86_400_000) : 0;
    // With 100 sent, the number of openings is the percentage. The 900 belong to requests without
    // a period and turn up again in "All recipients (900)".
    const json = [{ timeInterval: '2026-03-07T00:00:00+0000/2026-03-08T00:00:00+0000', bounced: 0, complaints: 0, forwarded: 0, goals: 0, sent: from ? 100 : 900,
      unsubscribed: 0, totalClicked: 0, totalOpened: 0, uniqueClicked: 0, uniqueGoals: 0, uniqueOpened: opened[days] ?? 0 }];
    const answer = async () => {
      if (days >= 30) await first.promise;
      await route.fulfill({ json, headers: { currentpage: '1', totalcount: '1', totalpages: '1' } });
    };
    late.push(answer());
    await late.at(-1);
  });
  await openOne(all, 'Hello from the yard');
  const rate = page.getByTestId('openRatePercentageNewsletterText');
  await button(page, 'Date range: Last 30 days').click();
  await page.getByRole('radio', { name: 'Last 7 days' }).click();
  await expect.poll(() => rate.innerText()).toBe('30.0%');
  // The last 7 days have 30 openings, the 7 days before, which began 14 days ago, have 20: (30 -
  // 20) / 20 is a rise of 50%.
  await page.getByRole('region', { name: 'Summary' }).getByText('50%').waitFor();
  first.resolve();
  await Promise.all(late);
  // The way to another page and back gives the app time to deal with the late answers. Had one of
  // them been taken over, the rate would now read 10.0%.
  await page.getByRole('button', { name: 'Show recipient activity' }).click();
  await button(page, 'Show recipients who: All recipients (900)').waitFor();
  await button(page, 'Back').last().click();
  expect(await rate.innerText()).toBe('30.0%');
});

journey('is edited, and deleted, from its page', async (all) => {
  const { page, control } = all;
  await openOne(all, 'Lesson 1: light');
  await control.forget();
  await button(page, 'Edit message').click();
  await page.getByTestId('newMessageNameTextField').fill('First lesson');
  await button(page, 'Save').click();
  await page.getByRole('heading', { name: 'First lesson' }).waitFor();
  // The list lies beneath the open page, so the row is asked to be in the document, not to be
  // visible.
  await rows(page).filter({ hasText: 'First lesson' }).waitFor({ state: 'attached' });

  await control.fail('DELETE', 'autoresponders/*', 500, { times: 1 });
  await button(page, 'Delete autoresponder').click();
  await button(page, 'Delete').click();
  await page.getByText('unable to delete this autoresponder').waitFor();
  await button(page, 'Delete autoresponder').click();
  await button(page, 'Delete').click();
  await rows(page).filter({ hasText: 'First lesson' }).waitFor({ state: 'detached' });
  await rows(page).first().waitFor();
  // Since forget() the list wasn't asked for: the new name and the deletion reached it without
  // loading.
  expect(await control.seen('GET', 'autoresponders')).toEqual([]);
  expect((await phoneCalls(page, 'logEvent')).map(([event]) => event)).toContain('autoresponder_delete_confirmation');
});

/**
 * Rights to look at autoresponders, and none to change them.
 */
const rights = { body: { campaignPermissions: [], newPermissions: ['autoresponder_select', 'autoresponder_view'] } };

journey('only shows itself to those who may do no more', {
  // Despite its name, fail() with status 200 replaces the answer by the given body. It is set
  // before the journey, so the app meets these rights when it first asks.
  before: (control) => control.fail('GET', 'accounts/permissions', 200, rights),
}, async (all) => {
  const { page, control } = all;
  await openSection(all);
  expect(await button(page, 'Create autoresponder').count()).toBe(0);
  await rows(page).filter({ hasText: 'Hello from the yard' }).click();
  // Once this region is there the page has been drawn, which gives the counts of 0 below their
  // meaning.
  await page.getByRole('region', { name: 'Links clicked' }).waitFor();
  await statusSwitch(page).and(page.locator('[aria-disabled=true]')).waitFor();
  for (const name of ['Delete autoresponder', 'Edit message', 'Share report', /^Date range/]) expect(await button(page, name).count()).toBe(0);
  expect(await control.seen('GET', 'autoresponders/statistics')).toEqual([]);
});
