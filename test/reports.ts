// The section of reports as a user goes through it.
import type { Page } from 'playwright-core';

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
export const box = (page: Page, name: string) => page.getByRole('region', { name, exact: true });

export async function openReport(page: Page, tab: string) {
  await button(page, 'Open main menu').click();
  // It stands below the half of the menu that shows at first.
  await button(page, 'Reports').press('Enter');
  await page.getByRole('tab', { name: tab, exact: true }).click();
}

export async function choosePeriod(page: Page, before: string, period: string) {
  await button(page, `Date range: ${before}`).click();
  await page.getByRole('radio', { name: period, exact: true }).click();
  await button(page, `Date range: ${period}`).waitFor();
}
