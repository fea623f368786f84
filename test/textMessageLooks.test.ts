// Looks of words: font, size, colours, and what they may not take apart.
import { expect, vi } from 'vitest';
import { journey } from './harness.ts';
import { button, done, html, message, select, tool, write } from './textEditor.ts';

vi.setConfig({ testTimeout: 60_000 });

journey('a field of the contacts stays whole when only its word is selected', async ({ page }) => {
  const { result } = await write(page, 'Dear [[city]], see [[cus shop]] today');
  await select(page, 'city');
  await tool(page, 'Bold').tap();
  await html(page).toContain('<b>[[city]]</b>');
  await select(page, 'shop');
  await tool(page, 'Select custom field').tap();
  await button(page, 'city').tap();
  await html(page).not.toContain('shop');
  await done(page).click();
  expect(await result).toBe('Dear <b>[[city]]</b>, see [[city]] today');
});

journey('a saved message gets other looks, and a highlight ends while writing', async ({ page }) => {
  const choose = async (name: string, choice: string) => {
    await tool(page, name).tap();
    await page.getByRole('radio', { name: choice, exact: true }).tap();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  };
  const highlight = expect.poll(() => message(page).evaluate(() => document.queryCommandValue('backColor')));
  const saved = '<div><span style="color: rgb(252, 45, 49); background-color: rgb(250, 233, 94);">Bulbs</span> and <font size="5">seeds</font></div>';
  const { result } = await write(page, saved);
  await message(page).focus();
  await message(page).press('Control+a');
  await choose('Font size', '32');
  await choose('Text color', '#3D34C6');
  await choose('Highlight color', 'transparent');
  await html(page).not.toContain('background');
  await message(page).press('End');
  await choose('Highlight color', '#FAE95E');
  await highlight.toBe('rgb(250, 233, 94)');
  await page.keyboard.type('!');
  await choose('Highlight color', 'transparent');
  await highlight.toBe('initial');
  await page.keyboard.type('?');
  await done(page).click();
  expect(await result).toBe(
    '<div><span style="font-size: xx-large; color: rgb(61, 52, 198);"><span>Bulbs</span> and <font>seeds<span style="background-color: rgb(250, 233, 94);">!</span>?</font></span></div>',
  );
});
