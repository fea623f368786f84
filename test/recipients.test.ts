/*
 * Follows lists of contacts from a report, a segment or a form to the requests they send and the
 * messages they can start. The journeys drive the page in a browser, while control makes the
 * service fail on demand and tells which requests it saw. Checks that something is absent come
 * after a wait for the rows or menu around it.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, goBack, journey, openFromMenu, openPage, screens } from './harness.ts';

const rows = (page: Page) => page.getByTestId('contactsListItem');

journey('starts a message to all who opened another one, or to those of them who are searched for', async ({ page, control }) => {
  const messageStatistics = { sent: 507, uniqueOpened: 183, uniqueClicked: 27 };
  await button(page, 'Open main menu').waitFor();
  await openPage(page, 'recipientsList', { messageStatistics, messageTypeOperator: 'newsletter', messageId: 'M60', messageName: 'Workshop invitation' });
  await button(page, 'Show recipients who: All recipients (507)').click();
  await page.getByRole('radio', { name: 'Opened (183)' }).click();
  await button(page, 'Search').click();
  // Set up before the typing, or a quick answer could be missed. The quotes around the text make
  // it match the search for the whole word.
  const answered = page.waitForResponse((answer) => answer.request().postData()?.includes('"ame"') ?? false);
  await page.getByRole('searchbox').fill('ame');
  const found = (await answered).headers().totalcount;
  const others = rows(page).filter({ hasNotText: /ame/i });
  // Both counts are polled together: an empty list also has no other rows, so it must not pass.
  await expect.poll(async () => [await rows(page).count() > 0, await others.count()]).toEqual([true, 0]);

  // Fails a single time, so the first press shows the error and stays, and the second goes
  // through.
  await control.fail('POST', 'search-contacts/contacts', 500, { times: 1 });
  await button(page, 'Send message').click();
  await page.getByText("We couldn't download the recipients. Please try again.").waitFor();
  expect(await screens(page)).not.toContain('Create Message');
  await button(page, 'Send message').click();
  // The header gives the total found, so the message must go to that many and not just to the rows
  // loaded.
  expect(await page.getByTestId('newMessageRecipientsCountText').innerText()).toBe(found);

  await goBack(page);
  await page.getByRole('searchbox').fill('');
  // Rows without the searched text must be back before sending, or the message could still be for
  // the earlier search.
  await expect.poll(() => others.count()).toBeGreaterThan(0);
  await button(page, 'Send message').click();
  await page.getByText('those who opened the Workshop invitation').waitFor();
  const opened = { conditionType: 'opened', operatorType: 'message_operator', operator: 'newsletter', value: 'M60' };
  // The last request must hold the condition on the message and a second section without
  // conditions, which shows that the search is gone.
  expect((await control.seen('POST', 'search-contacts/contacts')).at(-1)).toMatchObject({
    query: { perPage: '1000' }, body: { section: [{ conditions: [opened] }, { conditions: [] }] },
  });
});

const permissions = { campaignPermissions: [], newPermissions: ['contacts_view_all_lists', 'modify_segments'] };

journey('who may not send is offered no message to anybody, and gets on by the menu', {
  // Status 200 with a body of its own replaces the user's rights, and none of those listed is for
  // sending.
  before: (control) => control.fail('GET', 'accounts/permissions', 200, { body: permissions }),
}, async ({ page }) => {
  const send = button(page, 'Send message');
  await button(page, 'Open main menu').waitFor();
  // Nothing is written in it.
  await openPage(page, 'contactAdd', { source: 'manually' });
  await page.getByRole('textbox', { name: 'Name' }).waitFor();
  const messageStatistics = { sent: 507, uniqueOpened: 183, uniqueClicked: 27 };
  await openPage(page, 'recipientsList', { messageStatistics, messageTypeOperator: 'newsletter', messageId: 'M60', messageName: 'Workshop invitation' });
  await rows(page).first().waitFor();
  // count does not wait, so without the rows above, a page still loading would pass with zero.
  expect(await send.count()).toBe(0);
  await openFromMenu(page, 'Contacts');
  await page.getByRole('tab', { name: 'Segments' }).click();
  await button(page, 'Select action: Keen readers').click();
  // Delete shows that the menu is open, so a missing send button is no matter of timing.
  await button(page, 'Delete').waitFor();
  expect(await send.count()).toBe(0);
  await page.keyboard.press('Escape');
  await page.getByText('Keen readers').click();
  await rows(page).last().waitFor();
  expect(await send.count()).toBe(0);
});

journey('shows who joined by a form, in a period too', async ({ page, control }) => {
  await button(page, 'Open main menu').waitFor();
  await openPage(page, 'subscribedList', { resourceId: 'W1', resourceType: 'webForm' });
  await rows(page).first().waitFor();
  // Earlier requests are dropped, so the last one seen below belongs to the new period.
  await control.forget();
  await button(page, 'Date range: All time').click();
  await page.getByRole('radio', { name: 'Last 30 days' }).click();
  const conditions = [
    { conditionType: 'subscription_method', method: 'webform', webformType: 'webformsv2', value: 'W1' },
    { conditionType: 'subscription_date', operatorType: 'date_operator', operator: 'specific_date', value: 'last_30_days' },
  ];
  // The form and the period stand together in one section. The empty object leaves the content of
  // the second section open.
  await expect.poll(async () => (await control.seen('POST', 'search-contacts/contacts')).at(-1)?.body).toMatchObject({ section: [{ conditions }, {}] });
  await rows(page).first().click();
  await page.getByRole('region', { name: 'Contact information' }).waitFor();
});
