// Looks of words: font, size, colours, and what they may not take apart.
import { expect, vi } from 'vitest';
import { journey } from './harness.ts';
import { button, done, html, select, tool, write } from './textEditor.ts';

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
