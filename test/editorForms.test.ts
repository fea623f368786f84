// The pages that open above the message editor, each with what it hands back.
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { journey, resultOf } from './harness.ts';

const save = { name: 'Save' };

/** Opens a page, and keeps for later what it will hand back. */
async function open(page: Page, name: string, args: object) {
  await page.getByRole('button', { name: 'Open main menu' }).waitFor();
  // Not awaited: it settles only when the page closes, and the caller has yet to fill that page
  // in.
  const result = resultOf(page, name, args);
  // The promise travels inside an object because an async function waits for a promise that it
  // returns directly. The caller would then hang before its first click.
  return { result };
}
/**
 * 108 characters in all, long enough for a shortened address to be noticed.
 */
const longAddress = `https://shop.example/spring?${'a'.repeat(80)}`;

journey('a link is edited without its marks, however long it is, and opens where the user wants', async ({ page }) => {
  const saved = await open(page, 'linkEditorPage', { href: `"<${longAddress}>"`, id: 'old', target: '_blank', type: 0 });
  const address = page.getByLabel('URL');
  // The field shows the address without the "<…>" that surrounds it in the message.
  await expect.poll(() => address.inputValue()).toBe(longAddress);
  await address.fill(` ${longAddress}b `);
  const target = page.getByRole('combobox', { name: 'How should the link open?' });
  await expect.poll(() => target.textContent()).toBe('In a new tab');
  await target.click();
  await page.getByText('On the same page').click();
  await page.getByRole('button', save).click();
  // The blanks around the input are gone and the marks are back. A web address has no id, so 'old'
  // becomes null.
  expect(await saved.result).toEqual({ href: `"<${longAddress}b>"`, id: null, target: '_self', type: 0 });
});

journey('a link to something else keeps what it leads to, until it becomes a web address', async ({ page }) => {
  const link = { href: '"<#terms>"', id: 'anchor-7', target: '_self', type: 5 };
  const kept = await open(page, 'linkEditorPage', link);
  await page.getByText('This link type is not editable').waitFor();
  const type = page.getByRole('combobox', { name: 'Link type' });
  await expect.poll(() => type.textContent()).toBe('Anchor');
  await page.getByRole('button', save).click();
  // Saving without a change returns all four fields as they came, the id 'anchor-7' included.
  expect(await kept.result).toEqual(link);

  const changed = await open(page, 'linkEditorPage', link);
  await type.click();
  await page.getByText('Web address').click();
  await page.getByLabel('URL').fill('https://shop.example');
  await page.getByRole('button', save).click();
  // Becoming a web address sets type 0 and drops the id; the target was not touched and stays.
  expect(await changed.result).toEqual({ href: '"<https://shop.example>"', id: null, target: '_self', type: 0 });
});

journey('a text keeps to its limit; going back changes nothing', async ({ page }) => {
  const args = { title: 'Edit button name', label: 'Name', initialText: 'Buy', maxLength: 8 };
  const saved = await open(page, 'textEditorPage', args);
  await page.getByText('3/8').waitFor();
  // Types key by key, as the limit applies while writing. After 'Buy' there is room for five more
  // characters, so ' now ' fits and the rest is dropped. The blank at the end stays.
  await page.getByLabel('Name').pressSequentially(' now or never');
  await page.getByText('8/8').waitFor();
  await page.getByRole('button', save).click();
  expect(await saved.result).toBe('Buy now ');

  const left = await open(page, 'textEditorPage', args);
  await page.getByLabel('Name').fill('Sell');
  await page.getByRole('button', { name: 'Back' }).click();
  // Going back hands over nothing at all, not the old text, so the opener can tell it from saving.
  expect(await left.result).toBeUndefined();
});
