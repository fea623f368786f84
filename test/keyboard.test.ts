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

journey('a tab keeps its search while a page stands above the one beside it', async ({ page }) => {
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByRole('searchbox').fill('katarzyna');
  await tab('Lists').press('Enter');
  await page.getByTestId('listsListItem').first().press('Enter');
  await page.getByRole('button', { name: 'Back' }).press('Enter');
  await tab('Contacts').press('Enter');
  await expect.poll(() => page.getByRole('searchbox').inputValue()).toBe('katarzyna');
});

journey('a sheet is a dialog that is called as its heading says', async ({ page }) => {
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  await page.getByRole('button', { name: /^Order by/ }).press('Enter');
  await page.getByRole('dialog', { name: 'Order by' }).getByRole('radio').first().waitFor();
  expect(await page.getByRole('slider').count()).toBe(0);
});
