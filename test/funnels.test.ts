/*
 * These tests open the conversion funnels from the menu, narrow the list, and look into single
 * funnels whose parts may fail or be forbidden. Requests are watched in two ways: with a listener
 * on the page where the exact query or its absence matters, and with `control.seen` where counting
 * is enough. Answers set with `control.fail` must be in place before the funnel opens, as it loads
 * its figures, landing pages and webinar then.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, journey, type Journey, openFromMenu, phoneCalls, pullDown, screens } from './harness.ts';

const rows = (page: Page) => page.getByTestId('listBoxNoThumbnail');
/**
 * The first line of a row is its name. This doesn't wait for rows, so callers wait for one first
 * or poll.
 */
const names = async (page: Page) => (await rows(page).allInnerTexts()).map((text) => text.split('\n')[0]);

journey('searches and filters the conversion funnels', async ({ page }) => {
  // Each request is kept as a list of "key value" texts, because `query[type][]` occurs six times
  // and an object would keep one of them.
  const asked: string[][] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    // The end of the path leaves out requests for a single funnel, such as zorvanes/Z5.
    if (pathname.endsWith('/zorvanes')) asked.push([...searchParams].map(([key, value]) => `${key} ${value}`));
  });
  await openFromMenu(page, 'Conversion funnels');
  await rows(page).first().waitFor();
  const types = ['sales', 'sales_quick', 'lead', 'webinar_free', 'webinar_paid', 'lead_magnet'].map((type) => `query[type][] ${type}`);
  const newest = ['sort[createdAt] desc', 'page 1', 'perPage 20'];
  expect(asked).toEqual([[...types, ...newest]]);
  expect(await names(page)).not.toContain('Dahlias, next summer');

  await button(page, 'Search').click();
  // The characters & and = would split the query if they were sent as they are. Read back through
  // `searchParams`, the name is whole only if it was encoded.
  await page.getByRole('searchbox').fill('a&b=c d');
  await page.getByText('any conversion funnels matching a&b=c d').waitFor();
  expect(asked.at(-1)).toEqual([...types, 'query[name] a&b=c d', ...newest]);
  await page.getByRole('searchbox').fill('');
  await rows(page).first().waitFor();
  await page.getByRole('searchbox').press('Enter');

  await button(page, 'Select type: All types').click();
  // The first click clears all six types, and the next two tick one each, hence "Apply (2)".
  for (const name of ['All types', 'Full sales funnel', 'List building funnel']) await page.getByRole('checkbox', { name }).click();
  await button(page, 'Apply (2)').click();
  await expect.poll(() => names(page)).toEqual(['Plants for people who travel', 'Rain pots']);
  await button(page, 'Select status: All statuses').click();
  // This takes the tick from Disabled, so the request asks for the enabled ones.
  await page.getByRole('checkbox', { name: 'Disabled' }).click();
  await button(page, 'Apply (1)').click();
  await expect.poll(() => asked.at(-1)).toContain('query[status] enabled');

  // Leaving for another page and coming back must keep both choices. Of the two types the button
  // names one and counts the other.
  await openFromMenu(page, 'Dashboard');
  await openFromMenu(page, 'Conversion funnels');
  await button(page, 'Select type: Full sales funnel + 1 more').waitFor();
  await button(page, 'Select status: Enabled').waitFor();
});

/**
 * Of these four landing pages one is made to fail and one is a draft, so 4 - 2 = 2 are left to
 * swipe through.
 */
const told = {
  zorvaneId: 'Z5', name: 'Ask Olivia, live', campaign: { campaignId: 'L3', name: 'Workshop guests' }, type: 'webinar_paid', status: 'enabled',
  createdOn: '2026-03-07T10:30:00+0000', landingPages: ['O1', 'O4', 'O2', 'O3'].map((landingPageId) => ({ landingPageId, href: '', type: 'signup' })),
  webinar: { webinarId: 'B5', href: '' },
};

/**
 * A test that wants parts of the funnel to fail must say so before it calls this.
 */
async function openFunnel({ page, control }: Journey) {
  await control.fail('GET', 'zorvanes/Z5', 200, { body: told });
  await openFromMenu(page, 'Conversion funnels');
  await rows(page).filter({ hasText: 'Ask Olivia, live' }).click();
}

journey('a funnel shows its figures, and of its pages and its webinar what can be loaded', async (all) => {
  const { page, control } = all;
  await control.fail('GET', 'landing-pages/O2', 500, { times: 1 });
  await openFunnel(all);
  const pages = page.getByTestId('zorvaneLandingPagesBox');
  // The draft doesn't count either.
  await expect.poll(() => pages.getByTestId('dotIndicatorWidget').count()).toBe(2);
  await page.getByTestId('Revenue').waitFor();
  await button(page, 'Share report').click();
  await expect.poll(() => phoneCalls(page, 'sharePicture')).toHaveLength(1);
  // This is read once, without polling, so the event has to be logged by the time the picture is
  // shared.
  expect(await phoneCalls(page, 'logEvent')).toContainEqual(['report_downloaded', { element: 'conversion funnels' }]);

  // A screen reader says its figures too.
  await button(page, /^Plants for people who travel .*%/).click();
  await expect.poll(() => screens(page)).toContain('Landing Page Details');
  await button(page, 'Back').last().click();
  await page.getByText('Terrariums that do not rot').click();
  await expect.poll(() => screens(page)).toContain('Webinars Live Details');
});

journey('a webinar that fails hides no landing page, and figures that fail can be tried again', async (all) => {
  const { page, control } = all;
  // Having no `times`, this failure stays, while the one for the figures below is used up by the
  // first request. That is why Refresh then succeeds.
  await control.fail('GET', 'webinars/B5', 500);
  await control.fail('GET', 'zorvanes/Z5/statistics', 500, { times: 1 });
  await openFunnel(all);
  await page.getByTestId('zorvaneLandingPagesBox').waitFor();
  await button(page, 'Refresh').click();
  await page.getByTestId('Revenue').waitFor();
  expect(await page.getByText('Terrariums that do not rot').count()).toBe(0);
  // The figures have been asked for twice by now, once in vain. Forgetting that lets the count
  // below start at zero, so the 1 is the request made by pulling down.
  await control.forget();
  await pullDown(page);
  await expect.poll(() => control.seen('GET', 'zorvanes/Z5/statistics')).toHaveLength(1);
});

const rights = { body: { campaignPermissions: [], newPermissions: ['zorvane_modify'] } };

journey('a funnel asks for nothing that the user may not see', { before: (control) => control.fail('GET', 'accounts/permissions', 200, rights) }, async ({ page }) => {
  // The listener starts before the list opens, so it also hears what the list itself might ask
  // for.
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));
  await openFromMenu(page, 'Conversion funnels');
  await rows(page).filter({ hasText: 'Ask Olivia, live' }).click();
  // This box shows that the funnel has been drawn. Before that, an empty list of requests would
  // prove nothing.
  await page.getByTestId('zorvaneProductVariantsBox').waitFor();
  expect(asked.filter((url) => /landing-pages|webinars/.test(url))).toEqual([]);
});
