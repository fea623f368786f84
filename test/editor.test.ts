/*
 * Uses the message editor as a whole: changing, undoing, typing, dragging, loading and leaving.
 * The message lives in an iframe and its controls in a sheet on the page around it, so a journey
 * acts on one side and checks the other. The sheet's heading tells which element or page is open,
 * and its absence that the sheet is closed. Most journeys begin with design(), which returns only
 * when the editor can be used; the one about loading opens the page itself, because it has to see
 * the states before that.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Probe } from '../src/platform/probe.ts';
import { button, journey, openPage } from './harness.ts';

/**
 * Locators don't cross into a frame by themselves, so whatever belongs to the message must start
 * from here.
 */
const message = (page: Page) => page.frameLocator('iframe[title="New message"]');
const title = (page: Page) => page.getByRole('heading', { level: 2 });
const hidden = (page: Page) => page.getByRole('switch', { name: 'Hide on mobile' });
/**
 * A desktop browser has no keyboard on the screen, so the app's probe plays its part. The function
 * runs in the page and can't see isUp, which is why that is handed over as an argument.
 */
const moveKeyboard = (page: Page, isUp: boolean) =>
  page.evaluate((up) => (globalThis as unknown as { quillmereTest: Required<Probe> }).quillmereTest.moveKeyboard(up), isUp);

/** Opens the editor with a design; without one it shows its own template. */
async function design(page: Page, elements?: object[]) {
  await button(page, 'Open main menu').waitFor();
  // Without elements the content is undefined, and the editor falls back to its template.
  await openPage(page, 'createNewsletterHtmlMessage', { content: elements && { newsletterId: 'n1', jsonContent: JSON.stringify(elements) } });
  // The button is disabled while the editor loads, so this marks the moment from which it takes
  // changes.
  await expect.poll(() => button(page, 'Add element').isEnabled()).toBe(true);
}

journey('changes an element, takes that back and does it again, and asks before the changes are lost', async ({ page }) => {
  await design(page);
  await expect.poll(() => button(page, 'Undo').isEnabled()).toBe(false);
  const element = message(page).locator('.yre-button');
  await element.click();
  await expect.poll(() => title(page).innerText()).toBe('Button');
  await hidden(page).click();
  // In the editor an element hidden on mobile is only dimmed, so it can still be selected.
  await expect.poll(() => element.evaluate((view) => view.style.opacity)).toBe('0.4');
  await button(page, 'Undo').click();
  await expect.poll(() => hidden(page).isChecked()).toBe(false);
  // One undo empties the history: the switch made a single step, and selecting the element made
  // none.
  await expect.poll(() => button(page, 'Undo').isEnabled()).toBe(false);
  await button(page, 'Redo').click();
  await expect.poll(() => hidden(page).isChecked()).toBe(true);
  await expect.poll(() => button(page, 'Redo').isEnabled()).toBe(false);

  // The system's way back closes what is open first.
  await message(page).getByText('Your headline').click();
  // Opens two levels of the sheet, so that the steps back can be told apart: from Advanced to
  // Section settings, then to no sheet, and only then to the question about unsaved changes.
  await button(page, 'Section settings').click();
  await button(page, 'Advanced').click();
  await expect.poll(() => title(page).innerText()).toBe('Advanced');
  await page.goBack();
  await expect.poll(() => title(page).innerText()).toBe('Section settings');
  await page.goBack();
  await title(page).waitFor({ state: 'detached' });
  await page.goBack();
  // No leaves the editor open with its changes, so the Back button below has to ask again.
  await page.getByTestId('noButton').click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await button(page, 'Back').click();
  // The first question may still be fading.
  await page.getByRole('dialog').getByTestId('yesButton').click();
  await button(page, 'Open main menu').waitFor();
});

journey('adds an element, writes a text above the keyboard, and makes room while one is dragged', async ({ page }) => {
  await design(page);
  await button(page, 'Add element').click();
  await button(page, 'Text').click();
  await expect.poll(() => title(page).innerText()).toBe('Text');
  const added = message(page).getByText('Write something');
  await button(page, 'Edit text').click();
  // The sheet makes way for the keyboard, though the text stays selected for writing.
  await moveKeyboard(page, true);
  await title(page).waitFor({ state: 'detached' });
  // Puts the caret behind the last letter, so that ' nice' is added and doesn't land inside the
  // text.
  await added.press('End');
  await page.keyboard.type(' nice');
  await button(page, 'Show settings').click();
  await moveKeyboard(page, false);
  await expect.poll(() => title(page).innerText()).toBe('Text');
  await message(page).getByText('Write something nice').waitFor();

  // Fires the editor's own drag events on the frame's window, without a real drag. The body serves
  // only to get into the frame, so its parameter is unused.
  const inPage = (event: string) => message(page).locator('body').evaluate((_, type) => dispatchEvent(new Event(type)), event);
  await inPage('@yre/editor:dnd:start');
  await title(page).waitFor({ state: 'detached' });
  await inPage('@yre/editor:dnd:drop');
  // The sheet is back after the drop, otherwise there would be no Close. Closing it also ends the
  // selection.
  await button(page, 'Close').click();
  await title(page).waitFor({ state: 'detached' });
  await expect.poll(() => message(page).locator('.selected').count()).toBe(0);
});

journey('waits for the editor, tells when it cannot be loaded, and tries again', async ({ page, control }) => {
  // Only the first request fails, so the editor can load once Refresh is pressed.
  await control.fail('GET', '/apps', 500, { times: 1 });
  await button(page, 'Open main menu').waitFor();
  await openPage(page, 'createNewsletterHtmlMessage', {});
  // A browser doesn't tell: the editor has some time to answer.
  await button(page, 'Refresh').waitFor({ timeout: 20_000 });
  let answer = () => {};
  // The executor runs at once, so answer is the real resolve before the route can need it. Until
  // it is called the request hangs, which keeps the progress bar there long enough to be seen.
  const held = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/apps/', async (route) => {
    await held;
    await route.continue();
  });
  await button(page, 'Refresh').click();
  await page.getByRole('progressbar').waitFor();
  expect(await button(page, 'Add element').isEnabled()).toBe(false);
  answer();
  await expect.poll(() => button(page, 'Add element').isEnabled()).toBe(true);
  await message(page).getByText('Your headline').click();
  await expect.poll(() => title(page).innerText()).toBe('Text');
});

// Each of these fetches something from /stolen if it runs.
const attacks = `<script>new Image().src = '/stolen/script'</script><img src="data:," onerror="this.onerror = null; this.src = '/stolen/' + parent.localStorage.length">
<iframe srcdoc="<script>new Image().src = '/stolen/frame'</script>"></iframe><a href="/stolen/page">Read on</a>`;

journey('a message runs no scripts and leads nowhere, and odd ids are only ids', async ({ page, control }) => {
  const text = (id: string, content: string) => ({ id, type: 'yre-text', properties: { content } });
  // Quotes, a plus and a closing script tag would break out of a selector or a piece of script
  // into which the id was pasted.
  const id = `e"1' + alert("x") + '</script>`;
  await design(page, [{ id: 's', type: 'section', properties: {}, elements: [text(id, 'Spring'), text('e2', `Summer ${attacks}`)] }]);
  await message(page).getByText('Spring').click();
  await hidden(page).click();
  const opacities = () => message(page).locator('.yre-text').evaluateAll((views) => views.map((view) => view.style.opacity));
  // Only the first text is dimmed, so the odd id led to exactly its own element.
  await expect.poll(opacities).toEqual(['0.4', '']);
  // A click on the link selects the second text instead of following it. The switch then shows
  // that element's state, which is off.
  await message(page).getByText('Read on').click();
  await expect.poll(() => hidden(page).isChecked()).toBe(false);
  expect(await control.seen('GET', '/stolen*')).toEqual([]);
  // What runs there all the same can't see the app.
  const reached = message(page).locator('body').evaluate(() => parent.localStorage.length);
  await expect(reached).rejects.toThrow('SecurityError');
});
