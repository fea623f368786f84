/*
 * Chooses the recipients of a newsletter and checks them twice: in the counts on the page and in
 * the settings that are finally posted. Both journeys begin with `addRecipients`, which leaves the
 * page open at the choice of recipients, and end with `send`, which writes the rest of the message
 * and returns the posted settings. The first combines lists with a segment, the second picks
 * single people and tries to leave with unsaved changes.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, closePage, journey, type Journey, openPage } from './harness.ts';

/**
 * The name must be followed by a comma or the end, so 'Investors' finds "Investors, 40 contacts"
 * but not "Investors abroad". It goes into the pattern unescaped.
 */
const row = (page: Page, name: string) => page.getByRole('checkbox', { name: new RegExp(`^${name}(,|$)`) });
const card = (page: Page) => page.getByRole('region', { name: 'Recipients', exact: true });

async function addRecipients(page: Page) {
  await button(page, 'Open main menu').waitFor();
  await openPage(page, 'createNewsletter');
  await button(page, 'Add recipients').click();
}

/** Fills in the rest of the message; hands back whom the service is told to send it to. */
async function send({ page, control }: Journey) {
  await page.getByRole('textbox', { name: 'Name', exact: true }).fill('Spring news');
  await page.getByRole('textbox', { name: 'Subject', exact: true }).fill('What blooms now');
  await button(page, 'Design message').click();
  await button(page, 'Create new plain text email').click();
  await closePage(page, 'createNewsletterMessage', '<p>Hello</p>');
  await button(page, 'Send').click();
  // The timer appears once Send was accepted; reading the requests before that could find none.
  await page.getByRole('timer').waitFor();
  // Returns the settings of every newsletter posted, not just the last, so comparing with a list
  // of one also rules out a second sending.
  return (await control.seen('POST', 'newsletters')).map(({ body }) => (body as { sendSettings: object }).sendSettings);
}

journey('a newsletter goes to exactly the lists and the segment that are ticked', { signedIn: 'team@northlight.example' }, async (all) => {
  const { page } = all;
  await addRecipients(page);
  await row(page, 'All lists').waitFor();
  let count = 0;
  for (const name of ['Bergen', 'Gothenburg', 'Hamburg', 'Helsinki', 'Lisbon', 'Oslo', 'Porto', 'Rotterdam', 'Tallinn'].map((city) => `Friends of ${city}`)) {
    // Adds up the counts as shown in the rows. A row without a count gives NaN, and the wait for
    // "Apply (NaN)" then fails.
    count += Number(/(\d+) contacts/.exec(await row(page, name).innerText())?.[1]);
    await row(page, name).click();
    await button(page, `Apply (${count})`).waitFor();
  }
  // These two are the lists still missing from the nine, so ticking them must tick "All lists" by
  // itself, and unticking them must clear it again.
  await row(page, 'Investors').click();
  await row(page, 'Northlight news').click();
  await expect.poll(() => row(page, 'All lists').isChecked()).toBe(true);
  await row(page, 'Investors').click();
  await row(page, 'Northlight news').click();
  await expect.poll(() => row(page, 'All lists').isChecked()).toBe(false);

  await page.getByRole('tab', { name: 'Segments' }).click();
  // Starts listening before the click, as a quick answer could otherwise be missed.
  const counted = page.waitForResponse(/search-contacts\/S1\/contacts/);
  await row(page, 'VIP customers').click();
  // The segment's size comes from a response header. It is simply added: whoever is in both a list
  // and the segment counts twice in the button.
  count += Number((await counted).headers().totalcount);
  await button(page, `Apply (${count})`).click();
  // Nine lists were ticked: one is named and eight are counted.
  await card(page).getByText('Friends of Bergen + 8 more').waitFor();
  await card(page).getByText(String(count), { exact: true }).waitFor();
  // L1 and L2 are missing, as the two lists that were ticked for a while must leave no trace.
  const selectedCampaigns = ['L3', 'L4', 'L5', 'L6', 'L7', 'L8', 'L9', 'L10', 'L11'];
  expect(await send(all)).toEqual([{ selectedCampaigns, selectedSegments: ['S1'], quenzo: 'false', kelvix: 'false' }]);
});

journey('people who are chosen one by one get it alone; leaving a page changes nothing', async (all) => {
  const { page, control } = all;
  await addRecipients(page);
  await row(page, 'Workshop guests').click();
  await button(page, 'Select recipients manually').click();
  await button(page, 'Search').click();
  await page.getByRole('searchbox').last().fill('walsh');
  // Waits until a second search has been sent, so that typing has taken effect before somebody is
  // ticked.
  await expect.poll(async () => (await control.seen('POST', 'search-contacts/contacts')).length).toBe(2);
  const people = page.getByRole('checkbox', { name: /Walsh/ });
  await people.first().click();
  await button(page, 'Apply (1)').click();
  await card(page).getByText('Selected manually from lists:').waitFor();

  await button(page, 'Update recipients').click();
  await button(page, 'Select recipients manually').click();
  await button(page, 'Apply (1)').waitFor();
  // Ticks a second person, for the sake of leaving without applying. "No" stays with both ticked;
  // "Yes" drops the change, and the card still says 1.
  await page.getByRole('checkbox').first().click();
  await button(page, 'Apply (2)').waitFor();
  await button(page, 'Back').last().click();
  await button(page, 'No').click();
  await button(page, 'Apply (2)').waitFor();
  await button(page, 'Back').last().click();
  await button(page, 'Yes').click();
  await card(page).getByText('1', { exact: true }).waitFor();
  // One contact and no `selectedCampaigns`: the list ticked at the start must not be sent along
  // with people chosen by hand.
  expect(await send(all)).toEqual([{ selectedContacts: [expect.any(String)], quenzo: 'false', kelvix: 'false' }]);
});
