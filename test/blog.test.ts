/*
 * Reads the blog in a browser, first as a list that grows while it is scrolled, then as a single
 * article in a frame. The first journey checks the order and number of the requests for the list,
 * the second that the frame keeps to the one article it was opened with.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, journey, openFromMenu, openPage } from './harness.ts';

const posts = (page: Page) => page.getByTestId('blogPost');

journey('reads the blog from its newest post to its oldest', async ({ page, control }) => {
  await control.fail('GET', '/blog/com/api/*', 500, { times: 1 });
  await openFromMenu(page, 'Blog');
  await button(page, 'Refresh').click();
  await posts(page).getByText('Write the subject line last').waitFor();
  const oldest = posts(page).getByText('Your year in twelve mails');
  // The wheel turns whatever lies under the mouse, so the pointer must be over the list first.
  await posts(page).first().hover();
  // Scrolls again on each try, until the last page has been loaded and the oldest post is there.
  await expect.poll(async () => {
    await page.mouse.wheel(0, 3000);
    return oldest.isVisible();
  }).toBe(true);
  const asked = (await control.seen('GET', '/blog/com/api/*')).map(({ query }) => query);
  // The first "1" failed and the second came from Refresh; after that each further page is asked
  // for once. Ten posts a page put the oldest one in the third.
  expect(asked).toEqual(['1', '1', '2', '3'].map((one) => ({ page: one, per_page: '10' })));
});

journey('shows an article as it was written, and nothing else', { browser: { colorScheme: 'dark' } }, async ({ page, url, control }) => {
  await openFromMenu(page, 'Blog');
  await posts(page).getByText('Write the subject line last').click();
  const article = page.frameLocator('iframe');
  const next = article.getByRole('link', { name: 'The first mail decides' });
  // The link must lead nowhere: the heading of the first article stays, and the address of the
  // frame is still its own.
  await next.click();
  await article.getByRole('heading', { name: 'Write the subject line last' }).waitFor();
  expect(page.frames().at(-1)!.url()).toBe(`${url}/blog/com/write-the-subject-line-last?freeTrial`);
  // A light page has the links of one, also in the dark theme.
  expect(await article.getByRole('link').evaluate((link) => getComputedStyle(link).colorScheme)).toBe('normal');

  await button(page, 'Back').click();
  await posts(page).first().waitFor();
  // The service wasn't even asked for the linked article.
  expect(await control.seen('GET', '/blog/com/the-first-mail-decides')).toEqual([]);
  // An address that is no article of the blog ends in a message instead of a frame.
  await openPage(page, 'blogPost', 'javascript:alert(1)');
  await page.getByText('It looks like').waitFor();
});
