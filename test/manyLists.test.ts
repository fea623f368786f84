/*
 * Tries the app with far more lists than usual. One journey collects the addresses of all requests
 * while pages that ask about the lists are opened, and compares their lengths with `limit`. The
 * other creates lists for real and checks that a scrolled list keeps its place after a rename.
 */
import { expect } from 'vitest';
import { card, layout } from './dashboard.ts';
import { button, goBack, journey, openFromMenu, openPage } from './harness.ts';
import { openReport } from './reports.ts';

/** More than servers take in an address. */
const limit = 8192;

journey('asks for all of 1,000 lists in addresses that servers take', { stored: layout('lastNewsletter', 'listTrends', 'newContacts') }, async ({ page, control }) => {
  await page.route(/\/campaigns\?/, async (route) => {
    const response = await route.fetch();
    const lists = await response.json() as object[];
    // Fills the real answer up to 1,000: with six lists in it, 994 copies of the first are added,
    // `V10000` to `V10993`. They are marked as not default, since the copied list may be the
    // default one.
    const more = Array.from({ length: 1000 - lists.length }, (_, i) => ({ ...lists[0], campaignId: `V${10_000 + i}`, name: `Shop ${i}`, isDefault: 'false' }));
    await route.fulfill({ response, json: [...lists, ...more] });
  });
  const asked: string[] = [];
  // Listens before the reload, so the requests made while the app starts are collected too.
  page.on('request', (request) => asked.push(request.url()));
  await control.forget();
  await page.reload();
  await expect.poll(async () => (await control.seen('GET', 'newsletters')).length).toBe(1);
  for (const name of ['List trends', 'New contacts']) await card(page, name).getByRole('slider').waitFor();
  // Two cards show figures that depend on the lists, yet the list sizes are asked for just once.
  expect(await control.seen('GET', 'campaigns/statistics/list-size')).toHaveLength(1);

  for (const name of ['emailMarketing', 'autoresponders']) {
    await openPage(page, name);
    await page.locator('[data-testid=listBoxDefault]:visible, [data-testid$=ListItem]:visible').first().waitFor();
    await page.getByRole('button', { name: 'Back', exact: true }).click();
  }
  for (const tab of ['Newsletters', 'Autoresponders', 'Contacts']) {
    await openReport(page, tab);
    await page.getByRole('slider').first().waitFor();
  }
  // Compares the addresses themselves and not their number, so a failure prints those that are too
  // long.
  expect(asked.filter((address) => address.length > limit)).toEqual([]);
});

journey('a list far down that is renamed on its page stays where it was', async ({ page }) => {
  // Creates "Shop 100" to "Shop 159" behind the app's back with its own token, so the reload is
  // needed to make them show.
  await page.evaluate(async () => {
    const { access_token: token } = JSON.parse(localStorage.getItem('secure/accessToken') ?? '') as { access_token: string };
    const create = (name: string) => fetch('/v3/campaigns', {
      method: 'POST', headers: { authorization: `Bearer ${token}`, 'content-type': 'application/json' }, body: JSON.stringify({ name }),
    });
    await Promise.all(Array.from({ length: 60 }, (_, i) => create(`Shop ${100 + i}`)));
  });
  await page.reload();
  await openFromMenu(page, 'Contacts');
  await page.getByRole('tab', { name: 'Lists', exact: true }).click();
  await page.getByText('Garden letter', { exact: true }).last().hover();
  await page.mouse.wheel(0, 50_000);
  // Near the end of the list, and of the alphabet.
  const row = page.getByText(/^Shop 159/).first();
  const place = async () => (await row.boundingBox())?.y;
  await expect.poll(place).toBeLessThan(800);
  const before = await place();
  await row.click();
  await button(page, 'Settings').click();
  await button(page, 'Edit general info').click();
  // "Shop 159 b" keeps its place in the alphabet and still matches the pattern of `row`, so a
  // different position at the end can only come from scrolling.
  for (const [field, text] of [['name', 'Shop 159 b'], ['title', 'By the canal'], ['description', 'By the canal']] as const) {
    await page.getByRole('textbox', { name: `List ${field}` }).fill(text);
  }
  await button(page, 'Save').click();
  await page.getByText('By the canal').first().waitFor();
  for (const heading of ['Shop 159 b', 'Contacts']) {
    await goBack(page);
    await page.getByRole('heading', { name: heading, exact: true }).waitFor();
  }
  // `place` is undefined while the row isn't there, so polling also waits for the list to come
  // back.
  await expect.poll(place).toBe(before);
});
