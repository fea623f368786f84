// The section of reports as a user goes through it.
import type { Page } from 'playwright-core';
import { button, openFromMenu } from './harness.ts';

export const box = (page: Page, name: string) => page.getByRole('region', { name, exact: true });

export async function openReport(page: Page, tab: string) {
  await openFromMenu(page, 'Reports');
  await page.getByRole('tab', { name: tab, exact: true }).click();
}

/**
 * The range now in force has to be given as before, because the button is found by its label.
 * Waiting for the new label keeps the caller from going on too early.
 */
export async function choosePeriod(page: Page, before: string, period: string) {
  await button(page, `Date range: ${before}`).click();
  await page.getByRole('radio', { name: period, exact: true }).click();
  await button(page, `Date range: ${period}`).waitFor();
}
