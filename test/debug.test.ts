/*
 * Drives the app's tool pages in a browser: licences, stored data and the push messages that carry
 * newsletter statistics. A journey goes to its page by name, presses what a user would press, and
 * then compares the page with a second source such as the requests sent, the clipboard or
 * localStorage. The push journeys depend on what the app starts with, since the buttons around a
 * token exist only when the phone has one. Waits come before counts and absences, because those
 * are read at once and would otherwise be true too early.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { layout } from './dashboard.ts';
import { button, journey, openPage } from './harness.ts';

/**
 * Reads inside the page, so the journey has to start with the clipboard permissions of mayCopy.
 */
const clipboard = (page: Page) => page.evaluate(() => navigator.clipboard.readText());
const mayCopy = { permissions: ['clipboard-read', 'clipboard-write'] };

async function openTools(page: Page, name: string) {
  // The menu button shows that the app has started, which is needed again after a reload.
  await button(page, 'Open main menu').waitFor();
  await openPage(page, name);
}

journey('lists the packages that the app is made of, and fetches their licences only then', async ({ page }) => {
  const fetched: string[] = [];
  // Listens before the settings open, so that a licence file fetched together with them would be
  // noticed too.
  page.on('request', (request) => void (request.url().includes('ossLicenses') && fetched.push(request.url())));
  await openTools(page, 'settings');
  await button(page, 'Attribution').waitFor();
  // Gives an early fetch the time to happen; without this the empty list would prove little.
  await page.waitForLoadState('networkidle');
  expect(fetched).toEqual([]);
  await button(page, 'Attribution').click();
  const items = page.getByTestId('attributionItem');
  await items.first().waitFor();
  expect(fetched).toHaveLength(1);
  const names = (await items.allInnerTexts()).map((text) => text.split('\n')[0] ?? '');
  // Sorting happens in place, so it needs the copy: otherwise the list would be compared with
  // itself.
  expect(names).toEqual([...names].sort());
  await items.first().click();
  await page.getByRole('heading', { name: names[0] }).waitFor();
  await page.getByText('Permission is hereby granted').waitFor();
});

journey('the tools keep their switches, copy the installation\'s name and show no secret', { browser: mayCopy }, async ({ page }) => {
  await openTools(page, 'debug');
  const unknown = page.getByRole('switch', { name: 'Show unknown editor elements' });
  await unknown.click();
  await button(page, 'Copy device FID').click();
  await page.getByRole('status').filter({ hasText: 'FID copied to clipboard: browser-installation' }).click();
  expect(await clipboard(page)).toBe('browser-installation');
  await button(page, 'Show permissions').click();
  await page.getByRole('dialog', { name: 'Permissions' }).getByText('add_contact_list_and_contact').waitFor();
  await button(page, 'Close').click();

  await button(page, 'Show stored data').click();
  await page.getByText('showUnknownEditorElements').waitFor();
  await page.getByText('accessToken').waitFor();
  const token = JSON.parse(await page.evaluate(() => localStorage.getItem('secure/accessToken') ?? '')) as { access_token: string };
  // A very short token could be missing from the page, or be found in it, by mere chance.
  expect(token.access_token.length).toBeGreaterThan(15);
  // The page may name the key accessToken, as waited for above, but not show its value.
  expect(await page.locator('body').innerText()).not.toContain(token.access_token);
  await button(page, 'Back').click();
  await page.reload();
  await openTools(page, 'debug');
  // After one click and a reload the switch must still be off, so this relies on its being on at
  // the start.
  await expect.poll(() => unknown.getAttribute('aria-checked')).toBe('false');
});

/**
 * The stored token differs from the phone's, so the app has something to replace when it starts.
 */
const registered = { stored: { ...layout(), 'settings/fcmToken': 'earlier' }, phone: { pushToken: 'phone-token-of-this-browser' } };

journey('sends the newest newsletter\'s statistics, and says so only when the push service takes them', { ...registered, browser: mayCopy }, async ({ page, control }) => {
  await button(page, 'Open main menu').waitFor();
  // The page with the token is opened only after 'earlier' has given way to the phone's token.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('settings/fcmToken'))).toBe(registered.phone.pushToken);
  await openPage(page, 'debugNotifications');
  await button(page, 'Copy FCM token').click();
  // The message shows only the last four characters, 'wser', while the clipboard gets the whole
  // token.
  await page.getByRole('status').filter({ hasText: 'Token copied to clipboard ••••wser' }).click();
  expect(await clipboard(page)).toBe(registered.phone.pushToken);

  await button(page, '24H message stats').click();
  await page.getByRole('status').filter({ hasText: 'Message sent' }).click();
  await page.getByRole('textbox', { name: 'Token' }).fill('gone');
  await button(page, '24H message stats for friend').click();
  await page.getByRole('alert').filter({ hasText: 'Message not sent: NotRegistered' }).click();
  const sent = await control.seen('POST', '/fcm/send');
  // Two requests in this order: first to the phone's own token, then to the 'gone' typed for a
  // friend. The refused one is recorded as well. Percentages must be texts with a decimal part,
  // such as '40.0'.
  expect(sent.map(({ headers, body }) => [headers.authorization, body])).toEqual([registered.phone.pushToken, 'gone'].map((token) => ['key=', {
    registration_ids: [token], content_available: true, priority: 'high',
    data: {
      'loc-key': 'SEND_MESSAGE_STATS_IN_24H',
      'loc-args': { id: expect.any(String), subject: expect.any(String), open_percentage: expect.stringMatching(/^\d+\.\d+$/), click_percentage: expect.stringMatching(/^\d+\.\d+$/) },
    },
  }]));

  // The messages sent above went to the service; none has come in here yet.
  await page.getByText('Nothing yet').waitFor();
  await page.evaluate(() => {
    const { deliverPush } = (globalThis as unknown as { quillmereTest: { deliverPush: (data: object) => void } }).quillmereTest;
    const stats = { id: 'n1', subject: 'Spring', open_percentage: '40.0', click_percentage: '7.5' };
    // On arrival loc-args is JSON text, not the object that was sent. The percentages are strings,
    // so '40.0' keeps its zero on the page.
    deliverPush({ 'loc-key': 'SEND_MESSAGE_STATS_IN_24H', 'loc-args': JSON.stringify(stats) });
  });
  await page.getByText('MessageStatsPush{id: n1, subject: Spring, openPercentage: 40.0, clickPercentage: 7.5}').waitFor();

  await button(page, 'Clear Token in QM API').click();
  await page.getByRole('status').filter({ hasText: 'Done' }).waitFor();
  expect(await control.seen('DELETE', 'mobile/phone-token-of-this-browser/notification')).toHaveLength(1);
});

journey('without a push token there is only the way to send to a friend', async ({ page }) => {
  await openTools(page, 'debugNotifications');
  await page.getByText('No FCM token').waitFor();
  // The $ keeps '24H message stats for friend' out of the count, as that button is meant to be
  // there.
  expect(await button(page, /FCM token|24H message stats$|Clear/).count()).toBe(0);
  await button(page, '24H message stats for friend').waitFor();
});
