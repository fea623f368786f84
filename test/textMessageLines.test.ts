// Whole lines: headings, lists and indents.
import type { Page } from 'playwright-core';
import { expect, vi } from 'vitest';
import { journey } from './harness.ts';
import { done, goTo, html, inArial, message, select, tool, write } from './textEditor.ts';

vi.setConfig({ testTimeout: 60_000 });

async function chooseStyle(page: Page, name: string) {
  await tool(page, 'Paragraph style').tap();
  await page.getByRole('radio', { name, exact: true }).tap();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}
const selectAll = (page: Page) => message(page).press('Control+a');
const undo = (page: Page) => message(page).press('Control+z');

journey('writes a heading and an indented line below the first one', async ({ page }) => {
  const { result } = await write(page);
  await message(page).tap();
  await page.keyboard.type('Hello');
  await page.keyboard.press('Enter');
  await chooseStyle(page, 'Heading 2');
  await html(page).toContain('<h2>');
  await page.keyboard.type('Tulips');
  await page.keyboard.press('Enter');
  await tool(page, 'Increase indent').tap();
  await html(page).toContain('<blockquote');
  await page.keyboard.type('Red');
  await done(page).click();
  expect(await result).toMatch(/>Hello<h2>Tulips<\/h2>(<div>)?<blockquote [^>]*><div>Red<\/div><\/blockquote>(<\/div>)+$/);
});

journey('a message that was written here keeps its font when all of it becomes a heading', async ({ page }) => {
  const { result } = await write(page, inArial('Hello'));
  await message(page).focus();
  await selectAll(page);
  await chooseStyle(page, 'Heading 2');
  await html(page).toContain('<h2>');
  await done(page).click();
  expect(await result).toBe(inArial('<h2>Hello</h2>'));
});

journey('lines stay where they are when all of them change, and come back at once', async ({ page }) => {
  const letter = '<h1>Bulbs</h1><div>All must go.</div><h2>Seeds</h2><div>Come by</div><div>on Monday.</div>';
  const { result } = await write(page, letter);
  await message(page).focus();
  await html(page).toContain('Monday');
  const before = await message(page).innerHTML();
  await selectAll(page);
  await chooseStyle(page, 'Heading 3');
  await html(page).toBe('<h3>Bulbs</h3><h3>All must go.</h3><h3>Seeds</h3><h3>Come by</h3><h3>on Monday.</h3>');
  await undo(page);
  await html(page).toBe(before);
  await selectAll(page);
  await tool(page, 'Numbered list').tap();
  await html(page).toContain('<ol><li>Bulbs</li><li>All must go.</li><li>Seeds</li><li>Come by</li><li>on Monday.</li></ol>');
  await html(page).not.toMatch(/<h\d/);
  await undo(page);
  await html(page).toBe(before);
  await selectAll(page);
  await chooseStyle(page, 'Paragraph');
  await html(page).not.toMatch(/<h\d/);
  await done(page).click();
  expect(await result).toBe(letter.replaceAll(/h[12]>/g, 'div>'));
});

journey('a line leaves its list without joining the one before, and cells keep their own', async ({ page }) => {
  const { result } = await write(page, '<table><tr><td>We have<ul><li>bulbs</li><li>seeds</li></ul></td><td>Until<br>Sunday</td></tr></table>');
  await goTo(page, 'bulbs');
  await tool(page, 'Decrease indent').tap();
  await html(page).toContain('bulbs<br>');
  await select(page, 'Sunday');
  await page.keyboard.press('ArrowRight');
  await chooseStyle(page, 'Heading 1');
  await html(page).toContain('<h1>');
  await page.keyboard.type('!');
  await done(page).click();
  expect(await result).toBe('<table><tr><td>We have<br>bulbs<br><ul><li>seeds</li></ul></td><td>Until<br><h1>Sunday!</h1></td></tr></table>');
});
