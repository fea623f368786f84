import { expect } from 'vitest';
import { journey } from './harness.ts';

journey('the keyboard goes on from where it was when the user comes back to a page', async ({ page }) => {
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  const row = page.getByTestId('contactsListItem').nth(2);
  await row.press('Enter');
  await page.getByRole('button', { name: 'Back' }).press('Enter');
  await expect.poll(() => row.evaluate((element) => element === document.activeElement)).toBe(true);
});

journey('the keyboard reaches only the tab that shows', async ({ page }) => {
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  const row = page.getByTestId('contactsListItem').first();
  const takesFocus = () => row.evaluate((element) => {
    (element as HTMLElement).focus();
    return element === document.activeElement;
  });
  expect(await takesFocus()).toBe(true);
  await page.getByRole('tab', { name: 'Segments' }).press('Enter');
  await expect.poll(takesFocus).toBe(false);
});
