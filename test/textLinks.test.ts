// Links, buttons and linked pictures: what is written, pasted or changed in them and beside them.
import type { Page } from 'playwright-core';
import { expect, vi } from 'vitest';
import { journey } from './harness.ts';
import { button, done, focused, html, message, select, tool, write } from './textEditor.ts';

vi.setConfig({ testTimeout: 60_000 });

const picture = '<img src="data:image/gif;base64,R0lGODlhAQABAAAAACw=" width="90" height="60" style="display:block">';

async function setLink(page: Page, address: string) {
  await tool(page, 'Link').tap();
  await page.getByRole('textbox', { name: 'Web address' }).fill(address);
  await button(page, 'Save').tap();
  await html(page).toContain(address);
  await focused(page);
}

journey('a picture in a line of its own gets a link, and keeps it when somebody writes beside it', async ({ page }) => {
  const { result } = await write(page, `<div><a href="https://a.example">${picture}</a>Small</div><div>${picture}</div><div><a href="https://c.example"><div>${picture}</div></a></div>`);
  const writeBeside = async (i: number, key: string, text: string) => {
    await message(page).locator('img').nth(i).tap();
    await page.keyboard.press(key);
    await page.keyboard.type(text);
  };
  await writeBeside(0, 'ArrowLeft', 'New: ');
  await writeBeside(0, 'ArrowRight', 'Bowl. ');
  await message(page).locator('img').nth(1).tap();
  await setLink(page, 'https://b.example');
  await page.keyboard.type('Large');
  await writeBeside(2, 'ArrowRight', 'Cup');
  await done(page).click();
  expect((await result as string).replaceAll('&nbsp;', ' ')).toBe(
    `<div>New: <a href="https://a.example">${picture}</a>Bowl. Small</div><div><a href="https://b.example">${picture}</a>Large</div><div><a href="https://c.example"><div>${picture}Cup</div></a></div>`,
  );
});

journey('a link that shows its address shows the new one, and both come back together', async ({ page }) => {
  const letter = '<p>See <a href="https://www.a.example/" style="color:red"><b>www.a.example</b></a> now</p>';
  const { result } = await write(page, letter);
  await message(page).getByText('www.a.example').tap();
  await setLink(page, 'https://b.example');
  await html(page).toContain('<b data-source="4">https://b.example</b>');
  await page.keyboard.press('Control+z');
  await html(page).not.toContain('b.example');
  await page.keyboard.press('Control+Shift+z');
  await html(page).toContain('b.example');
  await done(page).click();
  expect(await result).toBe('<p>See <a href="https://b.example" style="color:red"><b>https://b.example</b></a> now</p>');
});

journey('what is pasted into a link or button becomes its text, and no picture is taken that readers would not see', { browser: { permissions: ['clipboard-read', 'clipboard-write'] } }, async ({ page }) => {
  const letter = '<p>See <a href="https://a.example">our new shop</a></p><table><tbody><tr><td bgcolor="#2e7d4f"><a href="https://b.example" style="color:#fff">Buy it all</a></td></tr></tbody></table><p>Bye</p>';
  const { result } = await write(page, letter);
  await message(page).focus();
  const paste = async (over: string) => {
    await select(page, over);
    await page.keyboard.press('Control+v');
  };
  for (const word of ['shop', 'it']) {
    await select(page, word);
    await page.keyboard.press('Control+x');
    await page.keyboard.press('Control+v');
  }
  await select(page, 'new');
  await page.keyboard.press('Control+c');
  await paste('all');
  await html(page).toContain('Buy it new');
  await page.evaluate(() => navigator.clipboard.write([new ClipboardItem({ 'text/plain': 'red tulips', 'text/html': '<h2>red</h2><p><a href="https://c.example">tulips</a></p>' })]));
  await paste('our new shop');
  await html(page).toContain('red tulips');
  await page.evaluate(async () => {
    const drawing = new OffscreenCanvas(9, 9);
    drawing.getContext('2d')?.fillRect(0, 0, 9, 9);
    await navigator.clipboard.write([new ClipboardItem({ 'image/png': await drawing.convertToBlob() })]);
  });
  await paste('Bye');
  await page.getByText("Pictures can't be pasted here").waitFor();
  await done(page).click();
  expect(await result).toBe(letter.replace('our new shop', 'red tulips').replace('all', 'new'));
});
