// What only a browser shows of the basic views: focus, keyboard, touch, and what covers what.
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { drag, piece } from './piece.ts';

/**
 * The name is exact, or "Send" would also find "Send later".
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const focused = (page: Page) => page.evaluate(() => document.activeElement?.textContent);

piece('Question', 'a dialog keeps the focus, answers, and gives the focus back', async (page) => {
  const dialog = page.getByRole('dialog', { name: 'Delete tag' });
  await dialog.getByText('Do you want to delete a<b & c?').waitFor();
  // A role is looked up among what a screen reader can reach, so zero means that the dialog hides
  // the button behind it.
  expect(await button(page, 'Open').count()).toBe(0);
  // Leaving without an answer gives undefined, which differs from the answer No.
  await page.keyboard.press('Escape');
  await page.getByText('Result: undefined').waitFor();

  // `press` focuses the button first. That makes it the element to which the focus must return at
  // the end.
  await button(page, 'Open').press('Enter');
  await dialog.waitFor();
  // The focus goes to No before Yes, so Enter after the loop answers Yes.
  for (const name of ['No', 'Yes']) {
    await page.keyboard.press('Tab');
    expect(await focused(page)).toBe(name);
  }
  await page.keyboard.press('Enter');
  await page.getByText('Result: true').waitFor();
  await expect.poll(() => focused(page)).toBe('Open');
});

piece('Snack bars', 'a snack bar stands above a sheet, and a tap sends it away', async (page) => {
  const bar = page.getByRole('status');
  await page.getByRole('dialog').getByText('Row 1').waitFor();
  // A click goes through only if nothing else covers the bar at that point, which is how this
  // checks that it stands above the sheet.
  await bar.click();
  await bar.waitFor({ state: 'detached' });
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
});

piece('Flexible sheet', 'a flexible sheet takes the whole screen when it is pulled up, or entered by the keyboard', async (page) => {
  const sheet = page.getByRole('dialog');
  // Rounding lets the position be compared exactly, though a sheet in motion may stop at a
  // fraction.
  const top = async () => Math.round((await sheet.boundingBox())!.y);
  await expect.poll(top).toBe(422);
  // It takes no touch before it stands.
  await sheet.getByText('Row 1', { exact: true }).click({ trial: true });
  await drag(page, [200, 600], [200, 200]);
  await expect.poll(top).toBe(0);
  await button(page, 'Close').click();
  await page.getByText('Result: undefined').waitFor();
  await button(page, 'Open').press('Enter');
  await expect.poll(top).toBe(422);
  // Opened again, the sheet is back at its lower height, and here it is the focus moving into it
  // that raises it.
  await page.keyboard.press('Tab');
  await expect.poll(top).toBe(0);
});

piece('Error sheet', 'the button of an error sheet can be used again when its action has failed', async (page) => {
  // The action fails on purpose. This keeps the browser from reporting its unhandled rejection as
  // an error.
  await page.evaluate(() => addEventListener('unhandledrejection', (event) => event.preventDefault()));
  const refresh = button(page, 'Refresh');
  await refresh.click();
  // The button must be seen busy first. Otherwise the next line could pass before the action has
  // even begun.
  await expect.poll(() => refresh.getAttribute('aria-busy')).toBe('true');
  await expect.poll(() => refresh.getAttribute('aria-busy')).not.toBe('true');
});

piece('Unsaved changes', 'unsaved changes are asked about, and leaving closes one page', async (page) => {
  const page2 = page.getByText('Page main');
  await button(page, 'Back').click();
  await button(page, 'No').click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // The browser's own way back must ask as well. A second step back closes the question alone, so
  // the main page is still not there.
  await page.goBack();
  await page.getByRole('dialog').waitFor();
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  expect(await page2.count()).toBe(0);
  await page.goBack();
  await button(page, 'Yes').click();
  await page2.waitFor();

  // A fresh start, with changes to save again. Once they are saved, Back leads to the main page
  // with no question between.
  await page.reload();
  await button(page, 'Save').click();
  await button(page, 'Back').click();
  await page2.waitFor();
});

piece('Pager', 'a pager has no end, and follows the pages that it is given', async (page) => {
  // The label is matched up to "of", so the total may change, and page 1 isn't mistaken for page
  // 10.
  const shows = (slide: number) => page.locator(`[aria-label^="Page ${slide} of"][aria-current=true]`).waitFor();
  await button(page, 'Action 1').waitFor();
  // Dragging to the right on page 1 goes back past the start, to page 3. Dragging to the left on
  // page 3 leads to page 1 again.
  await drag(page, [100, 100], [300, 100]);
  await shows(3);
  expect(await button(page, 'Action 1').count()).toBe(0);
  await drag(page, [300, 100], [100, 100]);
  await shows(1);
  // The second swipe begins while the page still moves.
  for (let i = 0; i < 2; i++) await drag(page, [350, 100], [100, 100]);
  // Two swipes from page 1 make 3. If the second were lost, page 2 would show.
  await shows(3);
  await button(page, 'Page 2 of 3').press('Enter');
  await shows(2);
  await button(page, 'Fewer pages').click();
  // A swipe to the left goes forward, so arriving at 1 shows that the page before it had become
  // the last.
  await drag(page, [300, 100], [100, 100]);
  await shows(1);
  // A mouse that lets go after a swipe has clicked nothing.
  await page.mouse.move(330, 100);
  await page.mouse.down();
  await page.mouse.move(80, 100, { steps: 10 });
  await page.mouse.up();
  await shows(2);
  await page.getByText('Taps: 0').waitFor();
});

piece('Controls', 'small controls take taps beyond their edges', async (page) => {
  // The offsets count from the middle of the control. A click at bare coordinates hits whatever
  // lies there, with no check that it is the control.
  const tapBeside = async (name: string, x: number, y: number) => {
    const box = (await page.getByLabel(name, { exact: true }).boundingBox())!;
    await page.mouse.click(box.x + box.width / 2 + x, box.y + box.height / 2 + y);
  };
  const on = page.getByRole('switch', { name: 'On' });
  await on.waitFor();
  // 19 pixels below the middle is too far and 17 is near enough, so the edge of the touch area
  // lies between the two.
  await tapBeside('On', 0, 19);
  expect(await on.getAttribute('aria-checked')).toBe('true');
  await tapBeside('On', 0, 17);
  await expect.poll(() => on.getAttribute('aria-checked')).toBe('false');
  // A disabled switch still takes the tap, and answers with the reason.
  await tapBeside('Disabled', 0, 0);
  await page.getByRole('alert').getByText('Finish the workflow').waitFor();
  await tapBeside('About: Open rate', 20, 0);
  await page.getByRole('dialog', { name: 'Open rate' }).waitFor();
});

piece('Saving', 'switches and buttons wait for the end of what they start; a refused change goes back', async (page) => {
  const control = (name: string) => page.getByLabel(name, { exact: true });
  const states = () => Promise.all(['Saved', 'Refused'].map((name) => control(name).getAttribute('aria-checked')));
  // The second click on each comes while its first change is still under way and must be ignored.
  // If it counted, both would be back where they began.
  for (const name of ['Saved', 'Refused', 'Saved', 'Refused']) await control(name).click();
  expect(await states()).toEqual(['true', 'true']);
  for (const name of ['Send', 'Send later', 'Send']) await button(page, name).click();
  const busy = page.locator('button[aria-busy=true]');
  // The third click, on Send again, must not add anything: two buttons are busy, listed in the
  // order of the page.
  expect(await busy.allInnerTexts()).toEqual(['Send', 'Send later']);
  // This ends everything that was waiting. The saved switch keeps its new state and the refused
  // one returns to false.
  await button(page, 'Answer').click();
  await expect.poll(states).toEqual(['true', 'false']);
  await expect.poll(() => busy.count()).toBe(0);

  // This switch has nothing to wait for, so all three clicks count.
  for (let i = 0; i < 3; i++) await control('Only reported').click();
  await page.getByText('Reported: true, false, true').waitFor();
});

piece('Fields', 'a time is picked, taken as it is offered, or left', async (page) => {
  const field = page.getByRole('combobox', { name: 'Send at' });
  const clock = page.locator('input[type=time]');
  const shows = (time: string) => field.getByText(time).waitFor();
  await field.click();
  // The input takes and gives 24-hour time whatever the field shows: 18:05 appears as 6:05 PM.
  await clock.fill('18:05');
  await clock.press('Enter');
  await shows('6:05 PM');
  await field.click();
  expect(await clock.inputValue()).toBe('18:05');
  await clock.fill('19:00');
  await clock.press('Escape');
  // The field shows the old time while the input is open too, so it is read once the input has
  // gone and 19:00 could have been taken.
  await clock.waitFor({ state: 'detached' });
  await shows('6:05 PM');
});
