// What the controls of the message editor's sheet do to the message.
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, goBack, journey, openPage } from './harness.ts';

const message = (page: Page) => page.frameLocator('iframe[title="New message"]');
/**
 * Without exact, 'S' would match any name with an s in it, such as 'Soft'.
 */
const radio = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
/**
 * These show their number as text, so it is read with innerText and not with inputValue.
 */
const value = (page: Page, name: string) => page.getByRole('spinbutton', { name, exact: true });

/** Opens the editor with these elements, and selects the first. */
async function edit(page: Page, ...elements: { id: string; type: string; properties: object }[]) {
  await button(page, 'Open main menu').waitFor();
  const jsonContent = JSON.stringify([{ id: 's', type: 'section', properties: {}, elements }]);
  await openPage(page, 'createNewsletterHtmlMessage', { content: { newsletterId: 'n1', jsonContent } });
  // The id goes into a CSS selector as it is, so the ids in these journeys must be plain words.
  await message(page).locator(`#${elements[0]?.id}`).click();
}

/** From a page of the sheet to the one before; the editor's own page has such a button as well. */

const style = (page: Page, id: string, name: 'padding' | 'borderLeft' | 'borderRadius' | 'color' | 'fontSize' | 'fontWeight') =>
  message(page).locator(`#${id} > *`).evaluate((view: HTMLElement, property) => view.style[property], name);

/**
 * The id doubles as the label, and top and bottom, like left and right, start out equal, so that
 * the padding reads back as two numbers, such as '8px 12px'.
 */
const sized = (id: string, vertical: number, horizontal: number) => ({
  id, type: 'yre-button', properties: { content: id, padding: { top: vertical, bottom: vertical, left: horizontal, right: horizontal } },
});

journey('a button grows by one change, and the one beside it stays as it is', async ({ page }) => {
  await edit(page, sized('buy', 8, 12), sized('read', 18, 44));
  // The sheet works out the size from the padding: 8 and 12 count as S, 18 and 44 further down as
  // L. The choice '...' opens the numbers themselves.
  await expect.poll(() => radio(page, 'S').isChecked()).toBe(true);
  await radio(page, '...').click();
  await button(page, 'Top and bottom +').click();
  await expect.poll(() => value(page, 'Top and bottom').innerText()).toBe('9');
  // One press moves top and bottom together from 8 to 9; the sides keep their 12.
  await expect.poll(() => style(page, 'buy', 'padding')).toBe('9px 12px');

  await message(page).locator('#read').click();
  await expect.poll(() => radio(page, 'L').isChecked()).toBe(true);
  expect(await style(page, 'read', 'padding')).toBe('18px 44px');
  // Undo reaches back to the first button although the second is selected now. After it the
  // history is empty, so selecting is no step of its own.
  await button(page, 'Undo').click();
  await expect.poll(() => style(page, 'buy', 'padding')).toBe('8px 12px');
  await expect.poll(() => button(page, 'Undo').isEnabled()).toBe(false);
});

journey('a held button goes up to the size of the picture, and a locked picture keeps its shape', async ({ page }) => {
  // The width starts three below the original, so holding the button soon reaches the limit. The
  // original proportions are 303 to 202, or 1.5.
  const size = { width: 300, height: 200, originalWidth: 303, originalHeight: 202 };
  await edit(page, { id: 'rose', type: 'yre-image', properties: { src: null, ...size, isSizeLocked: false } });
  const picture = () => message(page).locator('#rose img').evaluate((img: HTMLImageElement) => [img.getAttribute('width'), img.getAttribute('height')]);
  await button(page, 'Width +').hover();
  // Pressed and not released: the number has to run on by itself until it reaches 303.
  await page.mouse.down();
  await expect.poll(() => value(page, 'Width').innerText()).toBe('303');
  await page.mouse.up();
  // Read after the release. The lock is off, so the height is still 200.
  await expect.poll(picture).toEqual(['303', '200']);
  const lock = page.getByRole('switch', { name: 'Keep proportions' });
  await lock.click();
  await expect.poll(() => lock.isChecked()).toBe(true);
  await button(page, 'Height −').click();
  // The lock follows the original shape and not the present one: a height of 199 gives 199 × 1.5 =
  // 298.5, rounded to 299. From the present 303 to 200 it would have been 301.
  await expect.poll(() => value(page, 'Width').innerText()).toBe('299');
  await button(page, 'Restore original size').click();
  // Both sides go back together, although only the height was changed last.
  await expect.poll(picture).toEqual(['303', '202']);
});

journey('a button gets a border, a shape, a colour and larger letters', async ({ page }) => {
  // Four equal corners of 9, so that choosing 'Soft' below has to change them all; only then does
  // the style read as the single value '5px'.
  const borderRadius = { isEnabled: true, isLocked: true, topLeft: 9, topRight: 9, bottomLeft: 9, bottomRight: 9 };
  await edit(page, { id: 'buy', type: 'yre-button', properties: { content: 'Buy', fontSize: 16, borderRadius } });
  await page.getByRole('switch', { name: 'Border' }).click();
  await button(page, 'Size +').click();
  // The name of such a button contains its present value, so the locator also checks what was set
  // before.
  await button(page, 'Line type None').click();
  await button(page, 'Dashed').click();
  await button(page, 'Background color transparent').click();
  await radio(page, '#FC5759').click();
  // The browser gives colours back in decimal: FC, 57 and 59 are 252, 87 and 89.
  await expect.poll(() => style(page, 'buy', 'borderLeft')).toBe('1px dashed rgb(252, 87, 89)');
  // The colours opened above the page of the border, so it takes two steps to get back to the
  // button.
  await goBack(page);
  await goBack(page);

  await radio(page, 'Soft').click();
  await expect.poll(() => style(page, 'buy', 'borderRadius')).toBe('5px');
  await button(page, 'Text color transparent').click();
  await radio(page, '#FFFFFF').click();
  await expect.poll(() => style(page, 'buy', 'color')).toBe('rgb(255, 255, 255)');
  await goBack(page);
  await button(page, 'Font size 16').click();
  await button(page, '24').click();
  await page.getByRole('checkbox', { name: 'Bold' }).click();
  // The new name shows that the sheet has taken over the size; the message is checked after that.
  await button(page, 'Font size 24').waitFor();
  await expect.poll(() => style(page, 'buy', 'fontSize')).toBe('24px');
  await expect.poll(() => style(page, 'buy', 'fontWeight')).toBe('bold');
});
