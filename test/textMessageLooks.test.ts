// Looks of words: font, size, colours, and what they may not take apart.
import type { Page } from 'playwright-core';
import { expect, vi } from 'vitest';
import { journey } from './harness.ts';
import { button, done, goTo, html, isOn, message, select, tool, write } from './textEditor.ts';

vi.setConfig({ testTimeout: 60_000 });

/**
 * Waits for the field with its brackets, so that callers go on only once it stands in the message.
 */
async function insertField(page: Page, name: string) {
  await tool(page, 'Select custom field').tap();
  await button(page, name).tap();
  await html(page).toContain(`[[${name}]]`);
}

journey('a field of the contacts stays whole when only its word is selected, and takes the place of a whole line', async ({ page }) => {
  const { result } = await write(page, '<p>Dear [[city]], see [[cus shop]] today</p><p>One</p><p>Two</p>');
  // Only the word between the brackets is selected, yet the bold has to go around `[[city]]` as a
  // whole.
  await select(page, 'city');
  await tool(page, 'Bold').tap();
  await html(page).toContain('<b>[[city]]</b>');
  // Here half of a field with a space in its name is selected. The new field must replace all of
  // `[[cus shop]]`, leaving neither "cus" nor brackets behind.
  await select(page, 'shop');
  await insertField(page, 'country');
  await html(page).not.toContain('shop');
  // Three clicks select the whole line, and such a selection can reach to the start of the next
  // one. The result shows that the paragraph around the field and the line "Two" both stay.
  await message(page).getByText('One').click({ clickCount: 3 });
  await insertField(page, 'company');
  await done(page).click();
  expect(await result).toBe('<p>Dear <b>[[city]]</b>, see [[country]] today</p><p>[[company]]</p><p>Two</p>');
});

journey('a word that was typed over a bold one goes at once when it is taken back', async ({ page }) => {
  await write(page, '<p>See <b>our</b> shop</p>');
  await message(page).focus();
  await select(page, 'our');
  await page.keyboard.type('Hello');
  // Undo is pressed only after the typed word shows, or there might be nothing to take back yet.
  await expect.poll(() => message(page).innerText()).toContain('Hello');
  await page.keyboard.press('Control+z');
  // A single undo has to remove all of "Hello". The pattern allows one invisible character,
  // U+2064, before the word that returns.
  await expect.poll(() => message(page).innerText()).toMatch(/^See \u2064?our shop$/);
});

journey('a saved message gets other looks, and a highlight ends while writing', async ({ page }) => {
  const choose = async (name: string, choice: string) => {
    await tool(page, name).tap();
    await page.getByRole('radio', { name: choice, exact: true }).tap();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  };
  // Asks the browser which highlight holds at the cursor. Each matcher called on it polls anew, so
  // it can be used twice.
  const highlight = expect.poll(() => message(page).evaluate(() => document.queryCommandValue('backColor')));
  // Sizes come in two forms, as a style on a link and as a `font` element. The new size has to win
  // over both.
  const saved = '<div><a href="https://a.example" style="font-size: x-large;">Our</a> <span style="color: rgb(252, 45, 49); background-color: rgb(250, 233, 94);">Bulbs</span> and <font size="5">seeds</font></div>';
  const { result } = await write(page, saved);
  await message(page).focus();
  await message(page).press('Control+a');
  await choose('Font size', '32');
  await choose('Text color', '#3D34C6');
  await choose('Highlight color', 'transparent');
  await html(page).not.toContain('background');
  // Leaves the selection for a cursor behind the last word, so the next highlight applies to new
  // letters only.
  await message(page).press('End');
  await choose('Highlight color', '#FAE95E');
  await highlight.toBe('rgb(250, 233, 94)');
  await page.keyboard.type('!');
  await choose('Highlight color', 'transparent');
  await highlight.toBe('initial');
  await page.keyboard.type('?');
  await done(page).click();
  // Size and colour now stand once, on a span around everything, and the older ones inside are
  // gone. Only "!" is highlighted, as "?" was typed after the highlight had been turned off.
  expect(await result).toBe(
    '<div><span style="font-size: xx-large; color: rgb(61, 52, 198);"><a href="https://a.example">Our</a> <span>Bulbs</span> and <font>seeds<span style="background-color: rgb(250, 233, 94);">!</span>?</font></span></div>',
  );
});

journey('a button that comes from another message looks as its readers will see it', async ({ page }) => {
  const shop = '<table><tbody><tr><td bgcolor="#2e7d4f"><a href="https://a.example" style="color:#ffffff">Buy</a></td></tr></tbody></table>';
  await write(page, shop);
  await message(page).focus();
  await select(page, 'Buy');
  await page.keyboard.press('Control+c');
  await button(page, 'Back').click();
  // The second message is opened only when the first is gone, so that `message` cannot find the
  // old one.
  await message(page).waitFor({ state: 'detached' });

  const { result } = await write(page, '<p>One</p>');
  await goTo(page, 'One', 'End', 'Control+v');
  // The computed colour is asked for, because the pasted link should look in the editor as it will
  // when sent: white on its coloured cell.
  await expect.poll(() => message(page).getByText('Buy').evaluate((link) => getComputedStyle(link).color)).toBe('rgb(255, 255, 255)');
  await done(page).click();
  expect(await result).toBe(`<p>One</p>${shop}`);
});

journey('what was chosen for the next letters waits for them in the next line, also when that becomes a list', async ({ page }) => {
  const { result } = await write(page, '<p>News</p>');
  await goTo(page, 'News', 'End');
  const choose = async (name: string, isNowOn: boolean) => {
    // The state is awaited after each tap, so a later key cannot overtake the choice.
    await tool(page, name).tap();
    await isOn(page, name).toBe(isNowOn);
  };
  await choose('Bold', true);
  await page.keyboard.type('!');
  await choose('Bold', false);
  await choose('Italic', true);
  // Italic is on but no letter has been typed with it. It has to outlast both the new line and the
  // change to a list, and shows up around "eggs" at the end.
  await page.keyboard.press('Enter');
  await choose('Bulleted list', true);
  await page.keyboard.type('eggs');
  await done(page).click();
  expect(await result).toBe('<p>News<b>!</b></p><ul><li><i>eggs</i></li></ul>');
});
