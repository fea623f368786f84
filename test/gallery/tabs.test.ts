import { expect } from 'vitest';
import { drag, piece } from './piece.ts';

piece('Tabs', 'a section remembers its tab while others come and go, and shows the first when the tab itself goes', async (page) => {
  const selected = () => page.getByRole('tab', { selected: true }).textContent();
  const take = (what: string) => page.getByRole('button', { name: what }).click();
  await page.getByText('Content of contactsTab').waitFor();
  // What is swiped sideways itself doesn't take the tabs along.
  await drag(page, [300, 200], [60, 200]);
  // While the pager moves, its other page also waits on the far side.
  const another = page.getByText('Another page').first();
  await expect.poll(async () => (await another.isVisible()) && (await another.boundingBox())?.x).toBe(0);
  expect(await selected()).toContain('Kontakte');

  await page.getByRole('tab', { name: 'Zielgruppensegmente' }).click();
  await page.getByText('Content of segmentsTab').waitFor();
  await take('Take away segmentsTab');
  await page.getByText('Content of campaignsTab').waitFor();
  await take('Give back');
  expect(await selected()).toContain('Kontaktlisten');

  await take('Take away campaignsTab');
  await expect.poll(selected).toContain('Kontakte');
  await take('Give back');
  await expect.poll(selected).toContain('Kontakte');
});
