import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { card, choose, layout } from './dashboard.ts';
import { journey, type Journey } from './harness.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const rows = (page: Page) => page.getByTestId('autoresponderListItem');

async function openSection({ page }: Journey, section = 'Autoresponders') {
  await button(page, 'Open main menu').click();
  await button(page, section).click();
  if (section === 'Autoresponders') await rows(page).first().waitFor();
}

journey('finds autoresponders, and keeps the choice but not the search', async (all) => {
  const { page, control } = all;
  await openSection(all);
  await button(page, 'Select status: All statuses').click();
  await page.getByRole('checkbox', { name: 'Enabled' }).click();
  await button(page, 'Apply (1)').click();
  await expect.poll(() => rows(page).count()).toBe(1);
  await button(page, 'Order by: Cycle day').click();
  await page.getByRole('radio', { name: 'Open rate' }).last().click();
  await button(page, 'Search').click();
  await page.getByRole('searchbox').fill('<50%');
  await page.getByText('any autoresponders matching <50%').waitFor();

  const [first, ...rest] = (await control.seen('GET', 'autoresponders')).map(({ query }) => query);
  const lists = first!['query[campaignId]']!;
  expect(lists.split(',')).toHaveLength(6);
  expect(first).toEqual({ 'query[campaignId]': lists, 'query[name]': '', 'sort[dayOfCycle]': 'asc', page: '1', perPage: '50' });
  const disabled = { 'query[campaignId]': lists, 'query[status]': 'disabled' };
  expect(rest).toMatchObject([disabled, { ...disabled, 'sort[openRate]': 'desc' }, { ...disabled, 'query[name]': '<50%' }]);

  await openSection(all, 'Dashboard');
  await openSection(all);
  await button(page, 'Select status: Disabled').waitFor();
  await button(page, 'Order by: Open rate').waitFor();
  expect(await rows(page).count()).toBe(1);
});

const stored = { ...layout('autoresponder'), 'settings/dashboard_autoresponder': JSON.stringify({ itemId: 'A2' }) };

journey('another autoresponder is chosen for the dashboard', { stored }, async ({ page }) => {
  const shown = card(page, 'Autoresponder');
  await shown.getByText('Enabled').waitFor();
  await choose(page, 'Autoresponder', 'Select autoresponder');
  const picked = rows(page).filter({ hasText: 'Lesson 1: light' });
  await picked.waitFor();
  expect(await button(page, 'Create autoresponder').count()).toBe(0);
  await picked.click();
  await shown.getByText('Lesson 1: light').waitFor();
});
