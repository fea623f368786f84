/*
 * Fills in the form that suggests subject lines, and takes one suggestion over into the
 * autoresponder it was opened from. On the way it checks the requests for kinds of business and
 * for subjects, one failed try, and that the form is kept when the user comes back to it.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, journey, openPage } from './harness.ts';

/**
 * Exact, so that other fields whose name merely contains the word do not match.
 */
const subject = (page: Page) => page.getByRole('textbox', { name: 'Subject', exact: true });
const keywords = (page: Page) => page.getByTestId('keywordsTextField');
const business = (page: Page) => page.getByRole('combobox', { name: 'What kind of business do you have?' });
const search = (page: Page) => page.getByRole('searchbox');

journey('a suggested subject line takes the place of the own one once it is tapped', async ({ page, control }) => {
  await button(page, 'Open main menu').waitFor();
  await openPage(page, 'createAutoresponder');
  await subject(page).fill('My own');
  await button(page, 'Use AI Subject Line Generator').click();
  await keywords(page).fill('20% off, ebook');
  await business(page).click();
  await page.getByText('Start typing to view suggestions').waitFor();
  // The letters come one by one, yet the list below allows a single request, with the whole "bak".
  await search(page).pressSequentially('bak');
  await page.getByRole('radio', { name: 'Bakery' }).click();
  expect((await control.seen('POST', '/editor/api/industries')).map(({ body }) => body)).toEqual([{ lang: 'en', searchText: 'bak' }]);

  await control.fail('POST', 'ai/generate-message-subjects', 500, { times: 1 });
  await button(page, 'Generate').click();
  await page.getByText("We couldn't generate a subject line. Please try again.").waitFor();
  await button(page, 'Generate').click();
  await button(page, 'Your guide to 20% off').waitFor();
  // The text "20% off, ebook" is cut at the comma and freed of blanks, which gives two keywords.
  expect((await control.seen('POST', 'ai/generate-message-subjects')).at(-1)?.body)
    .toEqual({ language: 'en', keywords: ['20% off', 'ebook'], useEmoji: false, industry: 'Bakery' });

  // Back leads to the form as it was.
  await button(page, 'Back').last().click();
  // The values are polled, as the form may need a moment until it shows again.
  await expect.poll(() => keywords(page).inputValue()).toBe('20% off, ebook');
  await business(page).click();
  await expect.poll(() => search(page).inputValue()).toBe('bak');
  await expect.poll(() => page.getByRole('radio', { name: 'Bakery' }).isChecked()).toBe(true);
  await button(page, 'Close').click();
  await button(page, 'Generate').click();
  await button(page, 'Your guide to 20% off').click();
  // Only the tap on a suggestion replaces "My own" in the field.
  await expect.poll(() => subject(page).inputValue()).toBe('Your guide to 20% off');
});
