import { expect } from 'vitest';
import { card, layout } from './dashboard.ts';
import { journey, openPage } from './harness.ts';
import { openReport } from './reports.ts';

/** More than servers take in an address. */
const limit = 8192;

journey('asks for all of 1,000 lists in addresses that servers take', { stored: layout('lastNewsletter', 'listTrends', 'newContacts') }, async ({ page, control }) => {
  await page.route(/\/campaigns\?/, async (route) => {
    const response = await route.fetch();
    const lists = await response.json() as object[];
    const more = Array.from({ length: 1000 - lists.length }, (_, i) => ({ ...lists[0], campaignId: `V${10_000 + i}`, name: `Shop ${i}`, isDefault: 'false' }));
    await route.fulfill({ response, json: [...lists, ...more] });
  });
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));
  await control.forget();
  await page.reload();
  await expect.poll(async () => (await control.seen('GET', 'newsletters')).length).toBe(1);
  for (const name of ['List trends', 'New contacts']) await card(page, name).getByRole('slider').waitFor();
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
  expect(asked.filter((address) => address.length > limit)).toEqual([]);
});
