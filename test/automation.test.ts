/*
 * Follows workflows, their messages and autoresponders from the list to the details and back,
 * mostly to see that a status or figure on the page agrees with the service. The journeys bring
 * about the awkward moments themselves: they hold an answer back, silence or drop requests, or
 * change a response on its way. `openSection` leads to a tab of Automation, and `workflow` and
 * `message` find rows there. Calls of `control.forget` mark where the counting of requests starts
 * anew, so their place matters.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, journey, type Journey, openFromMenu, phoneCalls } from './harness.ts';
import { box, choosePeriod } from './reports.ts';

const workflow = (page: Page, name: string) => page.getByTestId('listBoxNoThumbnail').filter({ hasText: name });
const message = (page: Page, name: string) => page.getByTestId('listBoxDefault').filter({ hasText: name });
const figure = (page: Page, name: string) => page.getByTestId(`${name}NewslettersCountText`);
/**
 * The same sentence is expected in three cases: the service answers 500, the workflow is
 * unfinished, or the user lacks the right.
 */
const refusal = 'Please verify its properties in the desktop version.';

async function openSection({ page }: Journey, tab = 'Workflows') {
  await openFromMenu(page, 'Automation');
  await page.getByRole('tab', { name: tab, exact: true }).click();
}

journey('a workflow that is switched off shows so at once, unless the service refuses', async (all) => {
  const { page, control } = all;
  await openSection(all);
  await workflow(page, 'A greener home').waitFor();
  await button(page, 'Search').click();
  // The angle brackets must come back as plain text in the message, not be taken for a tag.
  await page.getByRole('searchbox').fill('<after>');
  await page.getByText('any workflows matching <after>').waitFor();
  await page.getByRole('searchbox').fill('after');
  const row = workflow(page, 'After the first order');
  await row.getByText('Active', { exact: true }).waitFor();
  await row.click();
  await page.getByText('Never').waitFor();
  // The number on the details page must be the one the list shows for the same workflow.
  expect(await page.getByTestId('completedWorkflowsCountText').innerText()).toBe(await row.getByTestId('Completed').textContent());

  const toggle = page.getByRole('switch', { name: 'Status' });
  const isOn = () => toggle.getAttribute('aria-checked');
  // While this is pending, the switch must already read "false"; after the 500 it must return to
  // "true". Without the hold, the first state might pass unseen.
  const answer = Promise.withResolvers<void>();
  await page.route('**/workflow/K1', async (route) => {
    await answer.promise;
    await route.fulfill({ status: 500 });
  }, { times: 1 });
  await toggle.click();
  await expect.poll(isOn).toBe('false');
  answer.resolve();
  await page.getByText(refusal).waitFor();
  await expect.poll(isOn).toBe('true');

  // From here on just the second attempt counts, so that the last check can ask for exactly one
  // change.
  await control.forget();
  await toggle.click();
  await page.getByText('Never').waitFor({ state: 'detached' });
  expect(await isOn()).toBe('false');
  await button(page, 'Share report').click();
  await expect.poll(() => phoneCalls(page, 'sharePicture')).toHaveLength(1);
  await button(page, 'Back').click();
  // The row must follow the change made on the details page, without a reload or a new search.
  await row.getByText('Inactive', { exact: true }).waitFor();
  expect((await control.seen('', 'workflow*')).map(({ method, path, body }) => [method, path, body])).toEqual([['POST', '/v3/workflow/K1', { status: 'inactive' }]]);
});

// Both sections must behave alike, so the journeys below run once for each. `as const` keeps the
// three values of an entry as a fixed tuple.
for (const [section, name, path] of [['Automation', 'After the first order', 'workflow/*'], ['Autoresponders', 'Hello from the yard', 'autoresponders/*']] as const) {
  journey(`${section}: what is switched without an answer shows as what it is, or as nothing while nobody knows`, async ({ page, control }) => {
    await openFromMenu(page, section);
    await page.getByText(name).first().click();
    const toggle = (checked: boolean) => page.getByRole('switch', { name: 'Status', checked });
    await toggle(true).waitFor();
    // Takes over the page's clock after loading, so that the wait for an answer can be skipped
    // rather than sat through.
    await page.clock.install();
    await control.silence('POST', path, 1);
    await toggle(true).click();
    // The request must be out before the clock jumps; otherwise the 16 seconds would pass before
    // the waiting starts.
    await expect.poll(() => control.seen('POST', path)).toHaveLength(1);
    await page.clock.fastForward(16_000);
    // Off and no longer busy: the change had been carried out although its answer never came, and
    // the page has found that out.
    await toggle(false).and(page.locator('[aria-busy=false]')).waitFor();

    // Now neither the change nor the question about the present state gets through. Nothing is
    // known, so no switch may be shown at all.
    await control.drop('', path);
    await toggle(false).click();
    await button(page, 'Refresh').first().waitFor();
    expect(await page.getByRole('switch').count()).toBe(0);
    await control.calm();
    await button(page, 'Refresh').first().click();
    // Still off after the refresh, because the dropped request never changed anything.
    await toggle(false).waitFor();
  });

  journey(`${section}: what a colleague has switched off or deleted shows so in the list too, once its page has found out`, async ({ page }) => {
    await openFromMenu(page, section);
    const row = page.getByRole('button', { name });
    await row.getByText(/^(Active|Enabled)$/).waitFor();
    await page.route(`**/v3/${path}`, async (route) => {
      const response = await route.fetch();
      // Keeps the real answer and replaces its status alone. The two sections use different words
      // for being off, hence the choice.
      await route.fulfill({ response, json: { ...await response.json(), status: section === 'Automation' ? 'inactive' : 'disabled' } });
    });
    await row.click();
    await page.getByRole('switch', { name: 'Status', checked: false }).waitFor();
    await button(page, 'Back').click();
    await row.getByText(/^(Inactive|Disabled)$/).waitFor();

    // Nor is there anything to switch when it was deleted.
    await page.route(`**/v3/${path}`, (route) => route.fulfill({ status: 404, json: {} }));
    await row.click();
    await button(page, 'Refresh').first().waitFor();
    expect(await page.getByRole('switch').count()).toBe(0);
    await button(page, 'Back').click();
    // The 404 on the details page must take the row out of the list as well.
    await row.waitFor({ state: 'detached' });
  });
}

journey('a workflow that is not finished yet can only be looked at', async (all) => {
  const { page, control } = all;
  await openSection(all);
  await button(page, 'Order by: Name').click();
  // The last radio called "Name" turns the order round, which brings "Workshop guests" to the top.
  await page.getByRole('radio', { name: 'Name' }).last().click();
  await expect.poll(() => page.getByTestId('listBoxNoThumbnail').first().innerText()).toContain('Workshop guests');
  await workflow(page, 'Plant hotel').click();
  // `press` doesn't wait for the switch to be enabled as `click` would, so the attempt is made
  // even if it is marked as disabled.
  await page.getByRole('switch', { name: 'Status', checked: false }).press(' ');
  await page.getByText(refusal).waitFor();
  expect(await control.seen('POST', 'workflow/*')).toEqual([]);
});

journey('counts what a message did in the period that was chosen last', async (all) => {
  const { page, control } = all;
  await openSection(all, 'Messages');
  await message(page, 'Keen readers').click();
  await box(page, 'Links clicked').waitFor();
  // The figure for the period shown first, kept to tell later whether a new answer has replaced
  // it.
  const month = await figure(page, 'sent').innerText();

  const answer = Promise.withResolvers<void>();
  // Fetches yesterday's figures at once but delivers them late. With `times: 1` the next request
  // overtakes them, which is the race tested here.
  await page.route('**/newsletters/statistics?*', async (route) => {
    const late = await route.fetch();
    await answer.promise;
    await route.fulfill({ response: late });
  }, { times: 1 });
  await choosePeriod(page, 'Last 30 days', 'Yesterday');
  expect(await figure(page, 'sent').innerText()).toBe(month);
  // Until the new figures arrive the old ones stay, but they may not be shared under the new
  // period.
  await button(page, 'Share report').and(page.locator('[aria-disabled=true]')).waitFor();
  await control.forget();
  await choosePeriod(page, 'Yesterday', 'All time');
  await expect.poll(() => figure(page, 'sent').innerText()).not.toBe(month);
  const allTime = await figure(page, 'sent').innerText();
  // Listens before the release. The answer for "All time" is already in by now, so this can only
  // be the late one.
  const yesterday = page.waitForResponse('**/newsletters/statistics?*');
  answer.resolve();
  await (await yesterday).finished();
  // Yesterday's figures have fully arrived and must be ignored, since "All time" was chosen after
  // them.
  expect(await figure(page, 'sent').innerText()).toBe(allTime);
  const [asked] = await control.seen('GET', 'newsletters/statistics');
  // "All time" is asked for by leaving the dates out: the query has no key for a period.
  expect(Object.keys(asked!.query)).toEqual(['query[newsletterId]', 'query[groupBy]', 'page', 'perPage']);

  await control.fail('GET', 'newsletters/statistics', 500, { times: 1 });
  await choosePeriod(page, 'All time', 'Today');
  await button(page, 'Refresh').click();
  await figure(page, 'sent').waitFor();
});

/**
 * Enough to look at both tabs, but not to switch a workflow or share a message's report.
 */
const rights = { body: { campaignPermissions: [], newPermissions: ['automation_view', 'newsletter_view'] } };

journey('offers only what the user has a right to', {
  before: (control) => control.fail('GET', 'accounts/permissions', 200, rights),
}, async (all) => {
  const { page, control } = all;
  await openSection(all);
  await workflow(page, 'After the first order').click();
  await page.getByRole('switch', { name: 'Status', checked: true }).press(' ');
  await page.getByText(refusal).waitFor();
  await button(page, 'Share report').waitFor();
  await button(page, 'Back').click();
  await page.getByRole('tab', { name: 'Messages', exact: true }).click();
  await message(page, 'Keen readers').click();
  await figure(page, 'sent').waitFor();
  // The figure was awaited first, so the button is missing for want of the right and not because
  // the page is still loading.
  expect(await button(page, 'Share report').count()).toBe(0);
  expect(await control.seen('POST', 'workflow/*')).toEqual([]);
});
