/*
 * Walks through the wizard that has a message written: topic and business, then tone, then design,
 * then the wait for the service. Each step is left through next(), which returns once the heading
 * of the following step is there. What matters in the end is the one request to
 * ai/generate-message, whose body must hold the last choice made on each page. On the way the
 * journeys check that choices survive a failure and going back, and what lies below the editor
 * once it is closed.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, closePage, goBack, journey, openPage } from './harness.ts';

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const choice = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
/**
 * Returns the promise of the poll, so a call without await would check nothing.
 */
const isOn = (page: Page, name: string) => expect.poll(() => choice(page, name).isChecked()).toBe(true);
const waiting = (page: Page) => page.getByText('Getting your email ready…');

const topic = 'What is your email about?';

async function pickTopic(page: Page, text: string) {
  await field(page, topic).fill(text);
  // The list of businesses is searched first; the choice returns to the topic page by itself.
  await page.getByRole('combobox', { name: 'What kind of business do you have?' }).click();
  await page.getByRole('searchbox').fill('fitness');
  await choice(page, 'Fitness').click();
}

const next = async (page: Page, heading: string) => {
  // More than one step may have its button in the document, and a click on several matches throws.
  // The last one belongs to the newest step.
  await button(page, 'Next').last().click();
  await page.getByRole('heading', { name: heading }).waitFor();
};

journey('a message is written as it was chosen, and opens in the editor; until then the choices stay', async ({ page, control }) => {
  await button(page, 'Open main menu').waitFor();
  await openPage(page, 'emailCreatorTopicPage');
  await field(page, topic).fill('Spring sale');
  // A topic alone isn't enough; the kind of business is still missing.
  expect(await button(page, 'Next').isDisabled()).toBe(true);
  await pickTopic(page, 'Spring sale');
  await next(page, 'Set tone');
  await choice(page, 'Friendly').click();
  await next(page, 'Choose design');
  await choice(page, '1 column').click();
  // Likewise a layout without colours can't be sent yet.
  expect(await button(page, 'Generate').isDisabled()).toBe(true);
  await choice(page, 'Modern').click();
  await choice(page, 'Default palette').click();

  await control.fail('POST', 'ai/generate-message', 500, { times: 1 });
  await button(page, 'Generate').click();
  await page.getByText('An error occurred').waitFor();
  await isOn(page, '1 column');
  await isOn(page, 'Default palette');
  // Clears the failed request from the record, so that the check at the end counts only what
  // follows.
  await control.forget();

  let answer = () => {};
  // Keeps the service's answer back until answer() is called, so that the waiting page can be
  // examined.
  const asked = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/ai/generate-message', async (route) => {
    await asked;
    await route.continue();
  });
  // The second click must not order a second message; the list with a single body below proves it.
  await button(page, 'Generate').dblclick();
  await waiting(page).waitFor();
  // There is no way back while the service writes.
  await page.goBack();
  await waiting(page).waitFor();
  answer();
  // Behind the editor lies the start page and not the wizard, as the menu button shows.
  await closePage(page, 'createNewsletterHtmlMessage');
  await button(page, 'Open main menu').waitFor();
  // The labels become the service's own words: '1 column' is oneColumn, 'Default palette' is
  // default. Without a choice under 'More settings' the type is newsletter, and no target group is
  // sent.
  expect((await control.seen('POST', 'ai/generate-message')).map(({ body }) => body)).toEqual([{
    language: 'en', industry: 'Fitness', tone: 'friendly', theme: 'default', templateType: 'oneColumn', editorEngine: 'yre', emailType: 'newsletter',
    topic: 'Spring sale',
  }]);
});

journey('going back leads to what was chosen; who and what for go along, and the wizard below stays', async ({ page, control }) => {
  await button(page, 'Open main menu').waitFor();
  await openPage(page, 'createNewsletter');
  await field(page, 'Name').fill('Spring news');
  await openPage(page, 'emailCreatorTopicPage');
  // One character over the limit; the field cuts it to 150.
  await pickTopic(page, 'x'.repeat(151));
  await expect.poll(() => field(page, topic).inputValue()).toHaveLength(150);
  await field(page, topic).fill('');
  await page.getByText('This field can’t be empty').waitFor();
  await field(page, topic).fill('Morning runs');
  await next(page, 'Set tone');
  await choice(page, 'Formal').click();
  await next(page, 'Choose design');
  // 'Dark' is chosen only to be replaced later. The same goes for 'Formal' and 'Inspirational', so
  // a body with an outdated choice would be noticed.
  await choice(page, 'Dark').click();
  await goBack(page);
  await isOn(page, 'Formal');
  await choice(page, 'Inspirational').click();
  await goBack(page);

  await expect.poll(() => field(page, topic).inputValue()).toBe('Morning runs');
  // These settings are optional, and show up in the body as emailType and emailTargetGroup.
  await button(page, 'More settings').click();
  await field(page, 'Who is this email for?').fill('busy students');
  await page.getByRole('combobox', { name: 'What kind of email it is?' }).click();
  await choice(page, 'Happy birthday email').click();
  await next(page, 'Set tone');
  await choice(page, 'Neutral').click();
  await next(page, 'Choose design');
  await choice(page, 'Text only').click();
  await choice(page, 'Pastel').click();
  await button(page, 'Generate').click();
  await closePage(page, 'createNewsletterHtmlMessage');
  expect((await control.seen('POST', 'ai/generate-message')).map(({ body }) => body)).toEqual([{
    language: 'en', industry: 'Fitness', tone: 'neutral', theme: 'pastel', templateType: 'blank', editorEngine: 'yre',
    emailType: 'milestoneOrAnniversary', topic: 'Morning runs', emailTargetGroup: 'busy students',
  }]);
  // The newsletter's wizard was open before the email's, and still holds the name typed there.
  await expect.poll(() => field(page, 'Name').inputValue()).toBe('Spring news');
});
