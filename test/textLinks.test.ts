// Links, buttons and linked pictures: what is written, pasted or changed in them and beside them.
import type { Page } from 'playwright-core';
import { expect, vi } from 'vitest';
import { journey } from './harness.ts';
import { button, done, focused, goTo, html, message, select, tool, write } from './textEditor.ts';

// These journeys run a real page through many waits, and vitest's default limit of five seconds is
// short for that.
vi.setConfig({ testTimeout: 60_000 });

/**
 * The address holds the image itself, so nothing is fetched. Expected results repeat this string
 * whole, so a style that came back altered would fail them.
 */
const picture = '<img src="data:image/gif;base64,R0lGODlhAQABAAAAACw=" width="90" height="60" style="display:block !important">';

/**
 * Links whatever is selected or tapped, then waits twice: for the address to appear in the message
 * and for the focus to return. Callers type right after it, and without the waits their keys could
 * land in the dialog. The address must not be in the message beforehand, or the first wait passes
 * at once.
 */
async function setLink(page: Page, address: string) {
  await tool(page, 'Link').tap();
  await page.getByRole('textbox', { name: 'Web address' }).fill(address);
  await button(page, 'Save').tap();
  await html(page).toContain(address);
  await focused(page);
}

journey('a picture in a line of its own gets a link, and keeps it when somebody writes beside it', async ({ page }) => {
  const { result } = await write(page, `<div><a href="https://a.example">${picture}</a>Small</div><div>${picture}</div><div><a href="https://c.example"><div>${picture}</div></a></div>`);
  // Tapping selects the picture, and the arrow key moves the cursor to that side of it. `i` counts
  // the pictures in document order, so the numbers hold while only text is added.
  const writeBeside = async (i: number, key: string, text: string) => {
    await message(page).locator('img').nth(i).tap();
    await page.keyboard.press(key);
    await page.keyboard.type(text);
  };
  await writeBeside(0, 'ArrowLeft', 'New: ');
  await writeBeside(0, 'ArrowRight', 'Bowl. ');
  await message(page).locator('img').nth(1).tap();
  await setLink(page, 'https://b.example');
  // Typed with no further key after the link was set, so the cursor has to stand behind the new
  // link for "Large" to end up outside it.
  await page.keyboard.type('Large');
  // The third link wraps a whole block, so "Cup" stays in that block and therefore inside the
  // link, unlike the text beside the first picture.
  await writeBeside(2, 'ArrowRight', 'Cup');
  await done(page).click();
  expect((await result as string).replaceAll('&nbsp;', ' ')).toBe(
    `<div>New: <a href="https://a.example">${picture}</a>Bowl. Small</div><div><a href="https://b.example">${picture}</a>Large</div><div><a href="https://c.example"><div>${picture}Cup</div></a></div>`,
  );
});

// A table cell lets the HTML parser keep a link inside another link. Only the heading is edited,
// so both links have to come back nested as they were.
journey('a link around a table leaves the one in its cell alone', async ({ page }) => {
  const letter = '<h1>News</h1><a href="https://a.example"><table><tbody><tr><td><a href="https://b.example">Shop now</a></td></tr></tbody></table></a>';
  const { result } = await write(page, letter);
  await goTo(page, 'News', 'End');
  await page.keyboard.type('!');
  await done(page).click();
  expect(await result).toBe(letter.replace('News', 'News!'));
});

journey('a link that shows its address shows the new one, and both come back together', async ({ page }) => {
  const letter = '<p>See <a href="https://www.a.example/" style="color:red"><b>www.a.example</b></a> now</p>';
  const { result } = await write(page, letter);
  await message(page).getByText('www.a.example').tap();
  await setLink(page, 'https://b.example');
  // While it is edited, the message carries `data-source` attributes; the result compared at the
  // end has none.
  await html(page).toContain('<b data-source="4">https://b.example</b>');
  await page.keyboard.press('Control+z');
  // The new address stands in both the text and the `href`, so its complete absence after one undo
  // shows that the two changes form one step.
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
  // Cutting a word and pasting it back must change nothing, at the end of a link as well as in the
  // middle of a button. The later search for "our new shop" relies on it.
  for (const word of ['shop', 'it']) {
    await select(page, word);
    await page.keyboard.press('Control+x');
    await page.keyboard.press('Control+v');
  }
  await select(page, 'new');
  await page.keyboard.press('Control+c');
  // The copied word comes from another link, yet the button keeps its own address and colour and
  // only its text becomes "Buy it new".
  await paste('all');
  await html(page).toContain('Buy it new');
  // A heading and a paragraph with a foreign link: over the text of a link this leaves just the
  // words "red tulips", and the old address stays.
  await page.evaluate(() => navigator.clipboard.write([new ClipboardItem({ 'text/plain': 'red tulips', 'text/html': '<h2>red</h2><p><a href="https://c.example">tulips</a></p>' })]));
  await paste('our new shop');
  await html(page).toContain('red tulips');
  // Puts a picture alone on the clipboard, with no text beside it. Pasting it must show the notice
  // and leave the selected "Bye" in place, as the final comparison checks.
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

/**
 * The link is all there is in the HTML, and in the journeys below its address comes along with its
 * text. Mixed content, as in the journey above, gives only its words.
 */
const aLink = { 'text/plain': 'tulips', 'text/html': '<meta charset="utf-8"><a href="https://p.example/">tulips</a>' };
/**
 * The content is handed over as an argument because the function runs in the browser and can't
 * reach variables of the test. Its keys are the clipboard's content types.
 */
async function pasteOver(page: Page, word: string, content: Record<string, string>) {
  await select(page, word);
  await page.evaluate((given) => navigator.clipboard.write([new ClipboardItem(given)]), content);
  await page.keyboard.press('Control+v');
}
/**
 * Needed for the script that writes to the clipboard. Journeys that copy and paste by keys alone
 * do without it.
 */
const clipboard = { browser: { permissions: ['clipboard-read', 'clipboard-write'] } };
/**
 * A typed space at the edge of a text may be saved as `&nbsp;`; journeys that don't care which it
 * is compare with plain spaces.
 */
const said = async (saved: Promise<unknown>) => (await saved as string).replaceAll('&nbsp;', ' ');

journey('a sentence goes on behind a new or pasted link, and a button grows at both ends', clipboard, async ({ page }) => {
  const shop = (text: string) => `<table><tbody><tr><td bgcolor="#2e7d4f"><a href="https://b.example" style="color:#fff">${text}</a></td></tr></tbody></table>`;
  const { result } = await write(page, `<p>See our shop</p><p>See our garden</p>${shop('Buy')}`);
  await message(page).focus();
  await select(page, 'shop');
  // As by the handle at its start.
  await message(page).evaluate(() => {
    // Swaps the two ends, so the same word is selected but the moving end lies before its first
    // letter. The " now" typed after linking must still come behind the link, not at that end.
    const { anchorNode, anchorOffset, focusNode, focusOffset } = getSelection()!;
    getSelection()!.setBaseAndExtent(focusNode!, focusOffset, anchorNode!, anchorOffset);
  });
  await setLink(page, 'https://a.example');
  await page.keyboard.type(' now');
  await pasteOver(page, 'garden', aLink);
  await page.keyboard.type(' today');
  // At the edges of a button the typed text belongs to the button, whereas behind the text links
  // above it continues the sentence. "Buy" thus grows to "Buy now" and then to "Come and Buy now".
  await goTo(page, 'Buy', 'End');
  await page.keyboard.type(' now');
  await goTo(page, 'Buy now', 'Home');
  await page.keyboard.type('Come and ');
  await done(page).click();
  expect(await said(result)).toBe(`<p>See our <a href="https://a.example">shop</a> now</p><p>See our <a href="https://p.example/">tulips</a> today</p>${shop('Come and Buy now')}`);
});

journey('a link whose text is its address leads where that says', async ({ page }) => {
  const link = ([text, address]: readonly string[]) => `<p>See <a href="${address}">${text}</a> now</p>`;
  const cases = [
    { from: ['https://a.example', 'https://a.example/'], change: ['a.ex', 'b.ex'], to: ['https://b.example', 'https://b.example'] },
    { from: ['www.c.example', 'http://www.c.example'], change: ['c.example', 'd.example. Or call'], to: ['www.d.example.', 'http://www.d.example'], behind: ' Or call' },
    { from: ['e@f.example', 'mailto:e@f.example?subject=Hi'], change: ['e@', 'g@'], to: ['g@f.example', 'mailto:g@f.example?subject=Hi'] },
    { from: ['https://h.example', 'https://h.example'], change: ['https://h.example', 'our shop'], to: ['our shop', 'https://h.example'] },
    // One that counts its readers stays.
    { from: ['www.i.example', 'https://count.example/?to=i'], change: ['i.', 'j.'], to: ['www.j.example', 'https://count.example/?to=i'] },
  ];
  // All cases share one message, so the characters to select must occur in only one of the
  // paragraphs.
  const { result } = await write(page, cases.map(({ from }) => link(from)).join(''));
  await message(page).focus();
  for (const { change: [old, text] } of cases) {
    await select(page, old!);
    await page.keyboard.type(text!);
  }
  await done(page).click();
  expect(await said(result)).toBe(cases.map(({ to, behind = '' }) => link(to).replace('</a>', `</a>${behind}`)).join(''));
});

journey('a link that is pasted over another takes its place, and so do lines', clipboard, async ({ page }) => {
  const shop = (text: string, address: string) => `<div><a href="${address}" style="display:inline-block;background:#2e7d4f;padding:9px">${text}</a></div>`;
  const { result } = await write(page, `<p>See <a href="https://a.example">our shop</a> now</p>${shop('Buy', 'https://b.example')}<p>Visit <a href="https://c.example">the garden</a> now</p>`);
  await message(page).focus();
  await pasteOver(page, 'our shop', aLink);
  // A bare address pasted over a button becomes both its text and its target, while the style
  // stays.
  await pasteOver(page, 'Buy', { 'text/plain': 'https://d.example' });
  // Two lines can't stand in one link: the link goes, the paragraph splits at the line break, and
  // the old " now" follows the second line.
  await pasteOver(page, 'the garden', { 'text/plain': 'us:\nMain Street 1' });
  await html(page).toContain('Main Street');
  await done(page).click();
  expect(await said(result)).toBe(`<p>See <a href="https://p.example/">tulips</a> now</p>${shop('https://d.example', 'https://d.example')}<p>Visit us:</p><p>Main Street 1 now</p>`);
});

journey('all that is selected gets a new link, which can be taken back, and a copied button keeps the colour of its table', async ({ page }) => {
  const shop = '<table bgcolor="#2e7d4f"><tbody><tr><td><a href="https://b.example" style="color:#fff">Buy</a></td></tr></tbody></table>';
  const letter = `<p><a href="https://a.example">One</a> and <a href="https://a.example">Two</a></p><ul><li>Three <b>and four</b></li></ul>${shop}<p>Five</p>`;
  const { result } = await write(page, letter);
  // Selects from the start of "One" to the end of the list item, across two links, plain text and
  // bold text.
  await goTo(page, 'One', 'Home', 'Shift+ArrowDown', 'Shift+End');
  await setLink(page, 'https://n.example');
  // Expects one link for each block: the paragraph's two old links merge into one, and the list
  // item's link encloses its bold part. `[^>]*` allows for attributes present only during editing.
  await html(page).toMatch(/n.example">One and Two<.*n.example">Three <b[^>]*>and four</);
  await page.keyboard.press('Control+z');
  await html(page).not.toContain('n.example');
  // Here the colour is set on the table and not on the cell, so copying the word "Buy" has to
  // bring the whole table along.
  await select(page, 'Buy');
  await page.keyboard.press('Control+c');
  await goTo(page, 'Five', 'End', 'Control+v');
  await done(page).click();
  expect(await result).toBe(letter + shop);
});
