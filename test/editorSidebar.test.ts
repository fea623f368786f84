// The controls of the selected element that open pages of their own.
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, journey, openPage } from './harness.ts';

const message = (page: Page) => page.frameLocator('iframe[title="New message"]');

/** Opens the editor with a message of its own, and selects an element there. */
async function select(page: Page, kind: string, elements?: object[]) {
  await button(page, 'Open main menu').waitFor();
  const jsonContent = JSON.stringify([{ id: 's', type: 'section', properties: {}, elements }]);
  // The content is handed over only when there are elements; otherwise it is undefined.
  await openPage(page, 'createNewsletterHtmlMessage', { content: elements && { newsletterId: 'n1', jsonContent } });
  await message(page).locator(kind).click();
  // A locator looks the element up anew at each use, so it goes on working when the editor draws
  // the element again.
  return message(page).locator(kind);
}

/** Fills in the one field of the page that is open. */
async function type(page: Page, field: string, text: string) {
  await page.getByLabel(field, { exact: true }).fill(text);
  // Saving closes the page and leads back to the editor, so the next step can use the sheet at
  // once.
  await button(page, 'Save').click();
}

journey('a button gets another name and its first link', async ({ page }) => {
  const element = await select(page, '.yre-button', [{ id: 'b', type: 'yre-button', properties: { content: 'Buy' } }]);
  await button(page, 'Button text').click();
  // Characters with a meaning in HTML: taken as markup, '<save>' would vanish from the text that
  // is read back.
  await type(page, 'Name', 'Buy "now" & <save>');
  await expect.poll(() => element.innerText()).toBe('Buy "now" & <save>');
  await button(page, 'Edit link').click();
  await expect.poll(() => page.getByLabel('URL').inputValue()).toBe('');
  await type(page, 'URL', 'https://shop.example');
  // Opens the link page once more, to see that the address was kept by the element and not just by
  // the field.
  await button(page, 'Edit link').click();
  await expect.poll(() => page.getByLabel('URL').inputValue()).toBe('https://shop.example');
});

journey('a picture is taken from the files or the web, and what cannot be taken over says so', async ({ page, control }) => {
  const element = await select(page, '.yre-image', [{ id: 'i', type: 'yre-image', properties: { src: null, width: 10, height: 10 } }]);
  // Reads the attributes, as the src property would give the full address instead of what was
  // written into the message.
  const shown = () => element.locator('img').evaluate((img) => ['src', 'width', 'height'].map((name) => img.getAttribute(name)));
  await button(page, 'Image').click();
  // The picture is found in the files, but the step that takes it over fails once. The sheet must
  // offer 'Add image' again, and the same choice then works.
  await control.fail('POST', '/v3/id-translator', 500, { times: 1 });
  await button(page, 'Add image').click();
  await page.getByText('cactus-night').click();
  await page.getByText("We couldn't use this picture. Please try again.").waitFor();
  await button(page, 'Add image').click();
  await page.getByText('cactus-night').click();
  // The picture's own size replaces the 10 by 10 that the element came with.
  await expect.poll(shown).toEqual([expect.stringMatching(/cactus-night\.svg$/), '900', '600']);

  await button(page, 'Embed image from URL').click();
  await type(page, 'URL', ' /assets/tulip.png ');
  // The blanks around the address are dropped, and here too the size comes from the loaded
  // picture.
  await expect.poll(shown).toEqual(['/assets/tulip.png', '200', '300']);
  await button(page, 'Delete').click();
  // Only the picture goes: the element stays selected and can take another one.
  await button(page, 'Add image').waitFor();
});

journey('a control that depends on another one comes and goes with it', async ({ page }) => {
  await select(page, '.yre-image', [{ id: 'i', type: 'yre-image', properties: { isHiddenOnMobile: true } }]);
  const hidden = page.getByRole('switch', { name: 'Hide on mobile' });
  await expect.poll(() => hidden.isChecked()).toBe(true);
  // count() doesn't wait. The check of the switch before it makes sure that the sheet has been
  // drawn.
  expect(await button(page, 'Link').count()).toBe(0);
  await hidden.click();
  await button(page, 'Link').waitFor();
});
