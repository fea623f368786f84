/*
 * Browser journeys through the settings: appearance, legal pages, leaving the service and
 * notifications. open waits until the app has started and then goes to the page asked for. Where a
 * state lasts only while a request is under way, a route holds the request on a promise until the
 * test has seen that state. Failures with a number of times decide which tries go wrong, and the
 * phone's side is set up through the phone option and read back with phoneCalls.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Probe } from '../src/platform/probe.ts';
import { button, comeBack, goBack, journey, openPage, phoneCalls } from './harness.ts';

const tick = (page: Page, name: string) => page.getByRole('checkbox', { name });
/**
 * Reads what is in force on the root element, not what the settings page says is chosen.
 */
const colorScheme = (page: Page) => page.evaluate(() => document.documentElement.style.colorScheme);

const open = async (page: Page, name = 'settings') => {
  await button(page, 'Open main menu').waitFor();
  await openPage(page, name);
};

journey('dark mode holds at once, and after a restart', async ({ page }) => {
  await button(page, 'Open user account').click();
  await button(page, 'Settings').click();
  expect(await colorScheme(page)).toBe('light');
  await button(page, 'App style Phone settings').click();
  await page.getByRole('radio', { name: 'Dark mode' }).click();
  await button(page, 'App style Dark mode').waitFor();
  await expect.poll(() => colorScheme(page)).toBe('dark');
  await page.reload();
  await button(page, 'Open main menu').waitFor();
  // Nothing is chosen again after the reload, so the dark scheme can come only from what was kept.
  await expect.poll(() => colorScheme(page)).toBe('dark');
});

journey('a tap on the privacy policy waits for its address, and asks again after a failure', async ({ page, control }) => {
  const answer = Promise.withResolvers<void>();
  // The request is held in the browser and then goes on to the service, where the failure set up
  // next awaits it.
  await page.route('**/accounts/legal', async (route) => {
    await answer.promise;
    await route.continue();
  });
  await control.fail('GET', 'accounts/legal', 500, { times: 3 });
  await open(page);
  await button(page, 'Privacy Policy').click();
  await page.locator('[aria-busy=true]', { hasText: 'Privacy Policy' }).waitFor();
  answer.resolve();
  await page.getByRole('alert').getByText("We couldn't open this page.").waitFor();
  await button(page, 'Terms of Service').click();
  await expect.poll(async () => (await control.seen('GET', 'accounts/legal')).length).toBe(3);
  // The third refusal must have been dealt with before the next tap, so that this tap starts a try
  // of its own.
  await page.locator('[aria-busy=true]').waitFor({ state: 'detached' });
  await button(page, 'Terms of Service').click();
  await page.frameLocator('iframe').getByText('What you can expect of Quillmere').waitFor();
  // Only the last tap may open the page: the one that failed must not open it late as well.
  expect((await control.seen('GET', '/terms')).map(({ query }) => query)).toEqual([{ freeTrial: '' }]);
});

for (const [account, help] of [['anna@greenleaf.example', 'Cancel your plan'], ['new@quillmere.example', 'Delete your account']] as const) {
  journey(`${account} learns how to leave: ${help}`, { signedIn: account }, async ({ page }) => {
    await open(page);
    await button(page, 'Delete account').click();
    await page.frameLocator('iframe').getByRole('heading', { name: help }).waitFor();
  });
}

journey('an enterprise\'s accounts are not the user\'s to delete', { signedIn: 'team@northlight.example' }, async ({ page }) => {
  await open(page);
  await button(page, 'Rate App').click();
  expect(await phoneCalls(page, 'requestReview')).toHaveLength(1);
  // Rate App has been clicked by now, so the page is drawn and a count of 0 means that the button
  // is not offered.
  expect(await button(page, 'Delete account').count()).toBe(0);
});

journey('ten quick taps on a kind of message are one change; a refused one goes back', async ({ page, control }) => {
  const sent = async () => (await control.seen('POST', 'mobile/browser/permissions')).map(({ body }) => body);
  const answer = Promise.withResolvers<void>();
  await page.route('**/mobile/browser/permissions', async (route) => {
    // Only the change is held; reading the permissions passes, or the page could not show its
    // checkboxes.
    if (route.request().method() === 'POST') await answer.promise;
    await route.continue();
  });
  await control.fail('POST', 'mobile/browser/permissions', 500, { times: 1 });
  await open(page, 'notifications');
  const tips = tick(page, 'Marketing tips');
  // Ten single changes would end where they began, at unchecked. Checked, together with one
  // request to add, shows that the taps count as one.
  await tips.click({ clickCount: 10 });
  await page.getByRole('checkbox', { name: 'Marketing tips', checked: true }).waitFor();
  answer.resolve();
  await page.getByRole('alert').getByText("We couldn't change your notifications.").waitFor();
  // The tick is shown before the service has answered, so a refusal has to take it back.
  await page.getByRole('checkbox', { name: 'Marketing tips', checked: false }).waitFor();
  expect(await sent()).toEqual([{ permission: 'marketing', action: 'add' }]);

  await tips.click();
  await expect.poll(async () => (await phoneCalls(page, 'logEvent')).at(-1)).toEqual(['notify_on', { type: 'marketing' }]);
  await goBack(page);
  await openPage(page, 'notifications');
  await page.getByRole('checkbox', { name: 'Marketing tips', checked: true }).waitFor();
  // The list was not cleared in between: one request is the refused one, the other the accepted
  // one.
  expect(await sent()).toHaveLength(2);
});

journey('the answer to the system\'s question counts at once; a failure can be tried again', {
  phone: { pushPermission: 'undetermined', pushAnswer: 'granted' },
}, async ({ page, control }) => {
  await control.fail('GET', 'mobile/browser/permissions', 500, { times: 1 });
  await open(page, 'notifications');
  await button(page, 'Refresh').click();
  await page.getByRole('checkbox', { name: /^Summary statistics .*24 hours/, checked: true }).waitFor();
  // Trying again after the failure must not put the system's question a second time.
  expect(await phoneCalls(page, 'requestPushPermission')).toHaveLength(1);
});

journey('notifications that are turned off are turned on in the phone\'s settings', { phone: { pushPermission: 'denied' } }, async ({ page }) => {
  await open(page, 'notifications');
  await button(page, 'Go to Settings').click();
  expect(await phoneCalls(page, 'openAppSettings')).toHaveLength(1);
  // Plays the user who allows notifications in the phone's settings. The page hears nothing of it
  // until comeBack makes it look again.
  await page.evaluate(() => {
    (globalThis as unknown as { quillmereTest: Probe }).quillmereTest.pushPermission = 'granted';
  });
  await comeBack(page);
  await tick(page, 'Summary statistics').waitFor();
});
