/*
 * Checks the cards of the dashboard: what they show, how they are filled, and when they go away.
 * Most journeys start from stored settings, which name the cards and the item in each, and then
 * break and mend the service through control. The recurring distinction is between an item that
 * can't be loaded just now, whose card stays and offers Refresh, and one that is gone, whose card
 * goes too. Several journeys read the settings back, as these decide what the dashboard shows
 * after a restart.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { card, choose, layout } from './dashboard.ts';
import { button, closePage, comeBack, goBack, journey, phoneCalls, pullDown } from './harness.ts';

/**
 * The function runs in the browser and can't see the variables of the test, so the key is passed
 * in as an argument. A key that isn't stored gives null, since JSON.parse(null) is null.
 */
const keptValue = (page: Page, key: string) => page.evaluate((name): unknown => JSON.parse(localStorage.getItem(`settings/${name}`)!), key);
/**
 * Maps the type of a card to the item in it. The layout and the settings are both derived from
 * this; form, for example, becomes 'settings/dashboard_form' with {"itemId":"W2"}.
 */
const pickedCards = { lps: 'N1', landingPage: 'O1', form: 'W2', popup: 'P1', autoresponder: 'A2' };

journey('shows the things that the user has picked, with their figures', {
  stored: {
    ...layout(...Object.keys(pickedCards)),
    ...Object.fromEntries(Object.entries(pickedCards).map(([type, itemId]) => [`settings/dashboard_${type}`, JSON.stringify({ itemId })])),
  },
}, async ({ page }) => {
  await card(page, 'Landing page').waitFor();
  // The first entry is the title of the card, the others are texts in it. They are matched
  // exactly, because "Visitors" would otherwise be found in "Unique visitors"; first() allows for
  // a text that occurs twice.
  for (const [name, ...texts] of [
    ['Landing page', 'Houseplant first aid', 'fernandclay.example/first-aid', 'Published', 'Page views', 'Unique visitors'],
    ['Legacy Landing Page', 'Plants for people who travel', 'Garden letter', 'Published', 'Visitors', 'Subscription rate'],
    ['Form', 'Plant care course', 'Published', 'Visits', 'Subscription rate'],
    ['Popup', 'Ten per cent for newcomers', 'Published'],
    ['Autoresponder', 'Garden letter', 'Enabled', 'Delivered', 'Open rate'],
  ]) for (const text of texts) await card(page, name!).getByText(text, { exact: true }).first().waitFor();
});

journey('adds a card for a form that the user picks, and shows another one in it', async ({ page }) => {
  const [form, kind] = [card(page, 'Form'), page.getByRole('button', { name: /^Legacy forms/ })];
  const listed = (name: string) => page.getByTestId('listBoxDefault').filter({ hasText: name });
  await page.getByRole('button', { name: 'Add new widget' }).click();
  await kind.click();
  await listed('Plant care course').waitFor();
  // Leaves the list without a choice and opens it again, so that the form is picked on a second
  // visit.
  await page.getByRole('button', { name: 'Back', exact: true }).last().click();
  await kind.click();
  await listed('Plant care course').click();
  await form.getByText('Plant care course').first().waitFor();

  await choose(page, 'Form', 'Select form');
  await listed('Garden letter, footer of the shop').click();
  await form.getByText('Garden letter, footer of the shop').waitFor();
  // After a restart only what was stored can bring the second form back.
  await page.reload();
  await form.getByText('Garden letter, footer of the shop').waitFor();
});

// The second card is there to show that no other card is lost along with the form's.
journey('keeps a card while the service fails, and lets it go when its form is deleted', {
  stored: { ...layout('form', 'recentActivity'), 'settings/dashboard_form': '{"itemId":"W1"}' },
  // Set before the journey, so that the very first load of the card fails.
  before: (control) => control.fail('GET', 'forms/W1', 500),
}, async ({ page, control }) => {
  const form = card(page, 'Form');
  await form.getByRole('button', { name: 'Refresh' }).waitFor();
  await control.calm();
  await form.getByRole('button', { name: 'Refresh' }).click();
  await form.getByText('Garden letter, footer of the shop').waitFor();

  // Now the form is gone for good. The dashboard learns of it by the visit to the form's page,
  // which asks for the same address.
  await control.fail('GET', 'forms/W1', 404);
  await form.getByText('Garden letter, footer of the shop').click();
  await page.getByRole('button', { name: 'Back' }).click();
  await form.waitFor({ state: 'detached' });
  expect(await keptValue(page, 'dashboardItems')).toEqual([{ id: 'recentActivity', type: 'recentActivity' }]);
  // That event stands for a removal by the user; here the card went by itself.
  expect((await phoneCalls(page, 'logEvent')).map(([event]) => event)).not.toContain('widget_removed');
});

journey('keeps the card of a website whose figures are missing, until the website is', {
  stored: { ...layout('website'), 'settings/dashboard_website': '{"itemId":"Y1","timeRange":"lastYear"}' },
  // Only the figures are missing, with the same 404 that a deleted website would give. The card
  // must not take the one for the other.
  before: (control) => control.fail('GET', 'statistics/yre/*', 404),
}, async ({ page, control }) => {
  const website = card(page, 'Website');
  const open = website.getByRole('button', { name: 'Fern & Clay' });
  await website.getByRole('button', { name: 'Refresh' }).waitFor();
  // The name comes from the website itself, which could be loaded, so it is shown beside the offer
  // to refresh.
  await open.waitFor();
  await control.calm();
  // Forgets the failed requests, so that the one for the new period stands alone below.
  await control.forget();
  await choose(page, 'Website', 'Select time range');
  await page.getByRole('radio', { name: 'All time' }).click();
  await website.getByText('Page views').waitFor();
  expect(await control.seen('GET', 'statistics/yre/*')).toMatchObject([{ query: {} }]);
  // The new period replaces the old one, while the website stays chosen.
  expect(await keptValue(page, 'dashboard_website')).toEqual({ itemId: 'Y1', timeRange: 'allTime' });

  await control.fail('GET', 'websites/Y1', 404);
  await open.click();
  await page.getByRole('button', { name: 'Back' }).click();
  // The website was the only card, so without it the dashboard is empty and shows its invitation.
  await page.getByText('Customize your dashboard').waitFor();
});

journey('shows the figures of the last newsletter, never those of another one', { stored: layout('lastNewsletter') }, async ({ page, control }) => {
  const newsletter = card(page, 'Last newsletter');
  await newsletter.getByText(/^Sent \d+ out of \d+$/).waitFor();
  await newsletter.getByText('Delivered').waitFor();
  // The newsletter itself can still be loaded, only its figures can't. That is the moment in which
  // old figures could be left beside a new title.
  await control.fail('GET', 'newsletters/statistics', 500);
  await choose(page, 'Last newsletter', 'Select lists');
  // Takes away the tick for all lists, so that the next click leaves a single list chosen.
  await page.getByRole('checkbox', { name: 'All lists' }).click();
  await page.getByRole('checkbox', { name: 'Garden letter' }).click();
  await page.getByRole('button', { name: 'Apply (1)' }).click();
  await newsletter.getByText(/^Garden letter, /).waitFor();
  await newsletter.getByRole('button', { name: 'Refresh' }).waitFor();
  // Refresh has come by now, so the card has finished its attempt, and a 0 means that the former
  // figures were cleared.
  expect(await newsletter.getByText('Delivered').count()).toBe(0);
  await control.calm();
  await newsletter.getByRole('button', { name: 'Refresh' }).click();
  await newsletter.getByText('Delivered').waitFor();

  // Who asks for new ones isn't left with the old ones either.
  await control.fail('GET', 'newsletters/statistics', 500);
  // A trial click does nothing but wait until the card could be clicked, that is until it is
  // visible, holds still and isn't covered.
  await newsletter.click({ trial: true });
  await pullDown(page);
  await newsletter.getByRole('button', { name: 'Refresh' }).waitFor();
  expect(await newsletter.getByText('Delivered').count()).toBe(0);
});

journey('shows a newsletter that has gone out while the service was out of reach, once the user comes back', { stored: layout('lastNewsletter') }, async ({ page, url, control }) => {
  const newsletter = card(page, 'Last newsletter');
  await newsletter.getByText('Delivered').waitFor();
  // Signs in beside the app and sends a newsletter straight to the service, so the app can't know
  // of it.
  const { access_token: token } = await control.signIn('anna@greenleaf.example');
  await fetch(`${url}/v3/newsletters`, {
    method: 'POST', headers: { authorization: `Bearer ${token}`, 'content-type': 'application/json' }, body: JSON.stringify({
      name: 'Spring news', subject: 'What blooms now', type: 'broadcast', campaign: { campaignId: 'L1' }, fromField: { fromFieldId: 'F1' },
      sendOn: new Date().toISOString(), sendSettings: { selectedCampaigns: ['L1'], quenzo: 'false', kelvix: 'false' }, content: { html: '<p>Hello</p>' },
    }),
  });
  await control.fail('GET', 'newsletters', 503);
  await comeBack(page);
  // The first request was made at the start, the second on coming back. The failure must have been
  // met before calm() ends it, or the journey would test nothing.
  await expect.poll(() => control.seen('GET', 'newsletters')).toHaveLength(2);
  // A failed look for something newer leaves the card as it was.
  await newsletter.getByText('Delivered').waitFor();
  await control.calm();
  await comeBack(page);
  await newsletter.getByText('Spring news').waitFor();
});

/**
 * Entries for the card of latest activity, by which the journey below gets from the dashboard to
 * both pages.
 */
const visited = [['A1', 'autoresponder'], ['M63', 'newsletter']].map(([itemId, activityType]) => ({ itemId, activityType, timestamp: 1 }));

journey('says what other pages have made of a newsletter, an autoresponder and the contacts', {
  stored: {
    ...layout('lastNewsletter', 'autoresponder', 'listTrends', 'latestSubscribers', 'recentActivity'),
    'settings/dashboard_autoresponder': '{"itemId":"A1"}', 'settings/recent_activity': JSON.stringify(visited),
  },
}, async ({ page }) => {
  const visit = (kind: string) => card(page, 'Latest activity').getByRole('button', { name: kind }).click();
  await card(page, 'Autoresponder').getByText('Enabled').waitFor();
  await visit('Autoresponder');
  // The locator asks for a switch that is on, so this click can only turn it off.
  await page.getByRole('switch', { name: 'Status', checked: true }).click();
  await goBack(page);
  await card(page, 'Autoresponder').getByText('Disabled').waitFor();

  await card(page, 'Last newsletter').getByText(/^Sent \d+ out of \d+$/).waitFor();
  await visit('Newsletter');
  await button(page, 'Cancel newsletter').click();
  await page.getByTestId('yesButton').click();
  await goBack(page);
  // Matched exactly, as "Sent 3 out of 9" from the step before would do otherwise.
  await card(page, 'Last newsletter').getByText('Sent', { exact: true }).waitFor();

  // parseInt reads the number at the start of the text and ignores the label after it.
  const size = async () => parseInt(await card(page, 'List trends').getByRole('button', { name: 'Current list size' }).innerText());
  const before = await size();
  await card(page, 'Latest subscribers').getByText('@').first().click();
  await button(page, 'Delete contact').click();
  await page.getByTestId('yesButton').click();
  // Polled, since the number may follow a moment after the contact is deleted. It is compared with
  // the size read beforehand, so the journey doesn't depend on how many contacts there are.
  await expect.poll(size).toBe(before - 1);
});

// This account has no newsletters, so the card offers to create one instead of showing figures.
journey('invites a new account to its first newsletter', { signedIn: 'new@quillmere.example', stored: layout('lastNewsletter') }, async ({ page }) => {
  await card(page, 'Last newsletter').getByText("we couldn't find any newsletter").waitFor();
  await card(page, 'Last newsletter').getByRole('button', { name: 'Create newsletter' }).click();
  await closePage(page, 'createNewsletter');
});

journey('leads to the newest post of the blog, once there is one', {
  stored: layout('latestBlogPost'),
  // A proper answer without any posts, not a failure: the card still has to offer another try.
  before: (control) => control.fail('GET', '/blog/com/*', 200, { body: { total_posts: 0, page: 1, last_page: 0, elements: [] } }),
}, async ({ page, control }) => {
  await card(page, 'Latest blog post').getByRole('button', { name: 'Refresh' }).waitFor();
  await control.calm();
  await card(page, 'Latest blog post').getByRole('button', { name: 'Refresh' }).click();
  await card(page, 'Latest blog post').getByRole('button', { name: 'Write the subject line last' }).click();
  await closePage(page, 'blogPost');
});
