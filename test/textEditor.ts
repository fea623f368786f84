// The editor in which messages are written, as its users see it.
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { resultOf } from './harness.ts';

export const message = (page: Page) => page.frameLocator('iframe[title="New message"]').locator('body[contenteditable]');
export const html = (page: Page) => expect.poll(() => message(page).innerHTML());
export const tool = (page: Page, name: string) => page.getByRole('toolbar').getByLabel(name, { exact: true });
export const isOn = (page: Page, name: string) => expect.poll(() => tool(page, name).isChecked());
export const done = (page: Page) => page.getByTestId('applyButton');
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

/** Opens the editor, and keeps for later what it will hand back. */
export async function write(page: Page, from?: string) {
  await button(page, 'Open main menu').waitFor();
  const result = resultOf(page, 'createNewsletterMessage', from);
  await message(page).waitFor();
  // However busy the machine is, the user types without a pause: one step to take back.
  await message(page).evaluate(() => Object.defineProperty(Event.prototype, 'timeStamp', { value: 0 }));
  return { result };
}

/** How a message is saved that was written from nothing. */
export const inArial = (written: string) => `<div style="font-family: Arial, Helvetica, sans-serif;">${written}</div>`;

export const focused = (page: Page) => expect.poll(() => message(page).evaluate((body) => body.matches(':focus'))).toBe(true);

/** Selects a word as a long press does. */
export const select = (page: Page, word: string) =>
  message(page).evaluate((body, sought) => {
    const texts = document.createTreeWalker(body, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) {
      const node = texts.currentNode as Text;
      const at = node.data.indexOf(sought);
      if (at >= 0) getSelection()?.setBaseAndExtent(node, at, node, at + sought.length);
    }
  }, word);

/** Puts the cursor into a text, and moves it on. */
export async function goTo(page: Page, text: string, ...keys: string[]) {
  await message(page).getByText(text, { exact: true }).tap();
  await focused(page);
  for (const key of keys) await page.keyboard.press(key);
}
