// The dashboard as a user sees it.
import type { Page } from 'playwright-core';

/** A dashboard of these kinds of card, each with its kind as id, on which the app asks nothing by itself: `{ stored: layout('form') }`. */
export const layout = (...types: string[]) => ({
  'settings/dashboardItems': JSON.stringify(types.map((type) => ({ id: type, type }))), 'settings/hideDashboardNotificationsPrompt': 'true',
});

export const card = (page: Page, name: string) => page.getByRole('region', { name, exact: true });

/** From the card's menu. */
export async function choose(page: Page, cardName: string, action: string) {
  await page.getByRole('button', { name: `Select action: ${cardName}` }).last().click();
  await page.getByRole('button', { name: action }).click();
}
