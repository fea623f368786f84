/*
 * Opens the user account in a browser page and checks which boxes it shows for different users and
 * answers of the service. A journey first sets up the service through `control`, if it needs to,
 * then opens the account and compares the visible headings. The first one also holds answers back,
 * so that the state before they arrive can be seen.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { permissions } from '../src/api/models/permissions.ts';
import { button, journey } from './harness.ts';

const box = (page: Page, name: string) => page.getByRole('region', { name });
/**
 * Hidden headings are left out. The order is that of the document, so `toEqual` checks the
 * sequence of the boxes as well as their presence.
 */
const titles = (page: Page) => page.getByRole('heading', { level: 2 }).filter({ visible: true }).allInnerTexts();

const open = async (page: Page) => {
  await button(page, 'Open user account').click();
  await page.getByTestId('logoutMenuButton').waitFor();
};

const about = ['Address and time', 'Business details'];
const sender = 'Default email address';
const advanced = 'Personalization & consent';
/**
 * Granted in the last journey: what is left out here is exactly what that user lacks.
 */
const rights = permissions.filter((name) => name !== 'unknown' && name !== 'gdpr_view' && name !== 'from_fields_modify');

journey('the account shows at once what is known; what fails can be tried again', async ({ page, control }) => {
  // Holds the billing and sender requests until `answer.resolve()`. Without it the progress bar
  // could be gone before the test looks.
  const answer = Promise.withResolvers<void>();
  await page.route(/\/v3\/(accounts\/billing|from-fields)/, async (route) => {
    await answer.promise;
    await route.continue();
  });
  // The held sender request is also the one that fails, so the box goes from progress bar to
  // Refresh button, and the second request succeeds.
  await control.fail('GET', 'from-fields', 500, { times: 1 });
  await open(page);
  await box(page, 'Address and time').getByText('14 Canal Street').waitFor();
  await box(page, sender).getByRole('progressbar').waitFor();
  // Billing is still unanswered here, so its heading must be missing.
  expect(await titles(page)).toEqual([...about, sender, advanced]);
  answer.resolve();
  await box(page, sender).getByRole('button', { name: 'Refresh' }).click();
  await box(page, sender).getByText('anna@greenleaf.example').waitFor();

  const billing = box(page, 'Billing details');
  await billing.getByText('£79.00').waitFor();
  await billing.getByRole('button').nth(1).click();
  await billing.getByText(/4242 \(\d+\/\d{4}\)/).waitFor();
  await button(page, 'Consent fields').click();
  await page.getByText('Newsletter consent').waitFor();
});

journey('a free plan shows without its bill', {
  signedIn: 'new@quillmere.example', before: (control) => control.fail('GET', 'accounts/billing', 500),
}, async ({ page }) => {
  await open(page);
  await box(page, 'Billing details').getByText('Up to 500 contacts').waitFor();
});

journey('a helper sees nothing of the owner\'s', { signedIn: 'team@northlight.example' }, async ({ page }) => {
  await open(page);
  await box(page, sender).getByText('team@northlight.example').waitFor();
  expect(await titles(page)).toEqual([sender]);
});

journey('without the rights there are neither senders nor consent fields', {
  // `fail` with status 200 makes nothing fail: it puts this body in place of the usual
  // permissions.
  before: (control) => control.fail('GET', 'accounts/permissions', 200, { body: { campaignPermissions: [], newPermissions: rights } }),
}, async ({ page }) => {
  await open(page);
  await box(page, 'Billing details').waitFor();
  expect(await titles(page)).toEqual([...about, advanced, 'Billing details']);
  expect(await box(page, advanced).getByRole('button').allInnerTexts()).toEqual(['Predefined text']);
});
