/*
 * Swipes and clicks through sections with tabs and checks which tab is selected and where its name
 * stands on the screen. The tabs of the first test are taken away and given back with buttons of
 * the page itself, so each step builds on the one before.
 */
import { expect } from 'vitest';
import { drag, piece } from './piece.ts';

piece('Tabs', 'a section remembers its tab while others come and go, and shows the first when the tab itself goes', async (page) => {
  const selected = () => page.getByRole('tab', { selected: true }).textContent();
  const take = (what: string) => page.getByRole('button', { name: what }).click();
  await page.getByText('Content of contactsTab').waitFor();
  // What is swiped sideways itself doesn't take the tabs along.
  // A finger comes after the eye.
  await page.waitForTimeout(300);
  await drag(page, [300, 200], [60, 200]);
  await expect.poll(() => page.getByText('Another page').count()).toBe(1);
  expect(await selected()).toContain('Kontakte');

  await page.getByRole('tab', { name: 'Zielgruppensegmente' }).click();
  await page.getByText('Content of segmentsTab').waitFor();
  await take('Take away segmentsTab');
  await page.getByText('Content of campaignsTab').waitFor();
  await take('Give back');
  // The selected tab was the one taken away, so another took its place; the return of the first
  // doesn't undo that.
  expect(await selected()).toContain('Kontaktlisten');

  await take('Take away campaignsTab');
  await expect.poll(selected).toContain('Kontakte');
  await take('Give back');
  await expect.poll(selected).toContain('Kontakte');
});

piece('Tabs', 'the name of the current tab comes into sight when the page is swiped, wherever its row was pushed', async (page) => {
  // Counted from the left edge of the screen: below zero, the name has been pushed out of sight.
  const left = (name: string) => page.getByRole('tab', { name }).evaluate((tab) => tab.getBoundingClientRect().left);
  await page.getByRole('tab', { name: 'Kontaktlisten' }).click();
  await page.getByText('Content of campaignsTab').waitFor();
  await page.waitForTimeout(300);
  // At a height of 78 the finger moves the row of names only; the swipe at 600 turns the page.
  await drag(page, [350, 78], [20, 78]);
  await expect.poll(() => left('Kontakte')).toBeLessThan(0);
  await drag(page, [350, 600], [40, 600]);
  await page.getByRole('tab', { name: 'Kontakte', selected: true }).waitFor();
  await expect.poll(() => left('Kontakte')).toBeGreaterThan(0);
});

piece('Tabs', 'the whole name of each tab is in sight when the keyboard comes to it', async (page) => {
  const tabs = page.getByRole('tab');
  await tabs.first().focus();
  for (let i = 1; i < await tabs.count(); i++) {
    await page.keyboard.press('Tab');
    // The screen is 390 wide, so a name that ends right at its edge still passes.
    expect(await page.evaluate(() => document.activeElement!.getBoundingClientRect().right)).toBeLessThan(391);
  }
});
