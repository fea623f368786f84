/*
 * Goes through the app by keyboard and checks where the focus is after pages, sheets, tabs and
 * dialogs have opened, changed or closed. A press on a located element focuses it first, so what
 * opens a page or sheet also holds the focus at that moment, and the app has to bring it back
 * there later. The focus moves some time after the key, which is why hasFocus asks again until it
 * fits. Other checks measure where elements stand, since something with the focus is of no use
 * below a bar or off the screen.
 */
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { card, layout } from './dashboard.ts';
import { journey, openPage, pick } from './harness.ts';

journey('the keyboard goes on from where it was when the user comes back to a page', async ({ page }) => {
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  const row = page.getByTestId('contactsListItem').nth(2);
  await row.press('Enter');
  await page.getByRole('button', { name: 'Back' }).press('Enter');
  // The very same element has to have the focus again, not just a row that looks like it.
  await expect.poll(() => row.evaluate((element) => element === document.activeElement)).toBe(true);
});

journey('the keyboard reaches only the tab that shows', async ({ page }) => {
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  const row = page.getByTestId('contactsListItem').first();
  // Tries to focus the row and tells whether it took the focus. The row must still be in the
  // document for that, so a false means that it is kept but closed to the keyboard.
  const takesFocus = () => row.evaluate((element) => {
    (element as HTMLElement).focus();
    return element === document.activeElement;
  });
  expect(await takesFocus()).toBe(true);
  await page.getByRole('tab', { name: 'Segments' }).press('Enter');
  await expect.poll(takesFocus).toBe(false);
});

journey('a tab keeps its search while a page stands above the one beside it', async ({ page }) => {
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  await page.getByRole('button', { name: 'Search' }).click();
  await page.getByRole('searchbox').fill('katarzyna');
  await tab('Lists').press('Enter');
  // The page opens from Lists, the neighbour of the tab with the search, so Contacts is out of
  // sight all the while.
  await page.getByTestId('listsListItem').first().press('Enter');
  await page.getByRole('button', { name: 'Back' }).press('Enter');
  await tab('Contacts').press('Enter');
  await expect.poll(() => page.getByRole('searchbox').inputValue()).toBe('katarzyna');
});

journey('a sheet is a dialog that is called as its heading says, or as what has opened it', async ({ page }) => {
  await page.getByTestId('menuButton').press('Enter');
  // This sheet has the name of the button that opens it.
  await page.getByRole('dialog', { name: 'Open main menu' }).getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  await page.getByRole('button', { name: /^Order by/ }).press('Enter');
  await page.getByRole('dialog', { name: 'Order by' }).getByRole('radio').first().waitFor();
  // Nothing in the sheet may present itself to a screen reader as a slider.
  expect(await page.getByRole('slider').count()).toBe(0);
});

journey('a sheet has not sunk when a page above it closes', async ({ page }) => {
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  await page.getByRole('button', { name: /^Order by/ }).press('Enter');
  const sheet = page.getByRole('dialog', { name: 'Order by' });
  const choice = sheet.getByRole('radio').first();
  // A trial click does everything but the click: it waits until the choice stands still and can be
  // reached.
  await choice.click({ trial: true });
  // Looking for the choice may have scrolled the sheet while it was low.
  await expect.poll(() => sheet.boundingBox().then((now) => now!.y + now!.height)).toBe(844);
  // Taken only now that the sheet ends at the bottom of the screen, at 844; a place measured on
  // its way up would fit nothing later.
  const before = (await choice.boundingBox())!;
  await openPage(page, 'autoresponders');
  // The trial makes sure that the upper page has fully arrived and covers the sheet.
  await page.getByRole('button', { name: 'Back' }).click({ trial: true });
  // In this time a sheet would sink that takes itself for empty.
  await page.waitForTimeout(1000);
  await page.getByRole('button', { name: 'Back' }).press('Enter');
  await choice.waitFor();
  // The first look after closing counts: y grows downwards, so a larger value would mean that the
  // sheet had sunk and was rising again. The poll below alone would miss that, because it accepts
  // a sheet that gets back in the end.
  expect((await choice.boundingBox())!.y).toBeLessThanOrEqual(before.y);
  await expect.poll(() => choice.boundingBox()).toEqual(before);
});

journey('a row that the keyboard comes back to stands below the filters', async ({ page }) => {
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  const rows = page.getByTestId('contactsListItem');
  // The wheel turns what is under the mouse, so the mouse has to be over the list.
  await rows.nth(4).hover();
  const filters = page.getByRole('button', { name: /^Order by/ });
  const { y, height } = (await filters.boundingBox())!;
  // They leave with the rows, and are back above others.
  await page.mouse.wheel(0, 400);
  await expect.poll(async () => (await filters.boundingBox())!.y).toBeLessThan(y - 50);
  await page.mouse.wheel(0, -100);
  await expect.poll(async () => (await filters.boundingBox())!.y).toBe(y);
  // Looks for the row that lies across the lower edge of the filters: with the edge at 160, a row
  // from 120 to 190 is partly covered. Such a row is in sight for the browser, which therefore
  // needn't scroll when it gets the focus.
  const covered = await rows.evaluateAll((all, edge) => all.findIndex((row) => {
    const { top, bottom } = row.getBoundingClientRect();
    return top < edge && bottom > edge;
  }), y + height);
  await rows.nth(covered).focus();
  // The upper edge of the row has to come out from under the filters, so the list must have
  // scrolled by itself.
  await expect.poll(async () => (await rows.nth(covered).boundingBox())!.y).toBeGreaterThan(y + height);
});

journey('Escape closes a chooser also from its search', async ({ page }) => {
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  await page.getByTestId('campaignChoiceButton').press('Enter');
  // The key goes to the search field, and the dialog has to close although the field gets it
  // first.
  await page.getByRole('dialog').getByRole('searchbox').press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
});

/**
 * Polls, because the focus comes only after a page or sheet has settled. The place must match a
 * single element, or Playwright refuses it.
 */
const hasFocus = (place: Locator) => expect.poll(() => place.evaluate((element) => element === document.activeElement)).toBe(true);

journey('a page that opens begins at its title, unless a field is waiting for a text', async ({ page }) => {
  const title = (name: string) => page.getByRole('heading', { name, level: 1 });
  await hasFocus(title('Dashboard'));
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  await hasFocus(title('Contacts'));
  const contact = page.getByTestId('contactsListItem').first();
  // The first line of a row is the name of the contact, and that is the title of the page it
  // opens.
  const [name = ''] = (await contact.innerText()).split('\n');
  await contact.tap();
  await hasFocus(title(name));
  // The title comes after the Back button in the order of the keyboard, so one step back reaches
  // it.
  await page.keyboard.press('Shift+Tab');
  await hasFocus(page.getByRole('button', { name: 'Back' }));
  await openPage(page, 'tagAdd');
  // This page has a field to fill in, which goes before the title.
  await hasFocus(page.getByLabel('Name'));
});

journey('the keyboard finds its place where a page has become another one, has grown, or has lost a button', async ({ page }) => {
  // Several buttons of a name can be in the document at once; the last one is taken.
  const press = (name: string | RegExp) => page.getByRole('button', { name }).last().press('Enter');
  await page.getByTestId('menuButton').waitFor();
  await openPage(page, 'aiSubjectPicker');
  await page.getByTestId('keywordsTextField').fill('tulips');
  await page.getByRole('combobox').press('Enter');
  await page.getByRole('searchbox').fill('flo');
  await page.getByRole('radio').first().press('Enter');
  await press('Generate');
  // Generate replaces what the page shows, and the button that had the focus is gone with it, so
  // the focus goes to the new heading.
  await hasFocus(page.getByRole('heading', { name: 'Pick a subject line' }));

  await openPage(page, 'createAutoresponder');
  await press('Edit settings');
  await press('Save');
  const edit = page.getByRole('button', { name: 'Edit settings' });
  await hasFocus(edit);
  // It isn't enough that the button has the focus: the page has grown, and the button must end
  // within the 844 of the screen.
  await expect.poll(() => edit.boundingBox().then((now) => now!.y + now!.height)).toBeLessThanOrEqual(844);

  await openPage(page, 'contacts');
  await page.getByTestId('contactsListItem').first().press('Enter');
  await page.getByTestId('tagsBox').getByRole('button').first().press('Enter');
  await page.getByRole('searchbox').fill('rooftop');
  await press(/rooftop/);
  // The button that was pressed disappears, and the checkbox of the same tag takes over the focus.
  await hasFocus(page.getByRole('checkbox', { name: 'rooftop' }));
});

journey('the space bar chooses from tabs and fields, and the page stays where it is', async ({ page }) => {
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  const order = page.getByRole('button', { name: /^Order by/ });
  await order.press('Space');
  await page.getByRole('radio', { name: 'Name descending' }).focus();
  // The key goes down without coming up, as the choice is made on the way down and the focus is
  // back at the button while the key is still held.
  await page.keyboard.down('Space');
  await hasFocus(order);
  // The key is still held, and doesn't open the choice again.
  await page.keyboard.down('Space');
  // Browsers click a button when the space bar comes up over it, so this too could open the choice
  // again.
  await page.keyboard.up('Space');
  await page.getByRole('tab', { name: 'Lists', exact: true }).press('Space');
  await page.getByRole('tab', { name: 'Lists', exact: true, selected: true }).waitFor();
  await openPage(page, 'createNewsletter');
  const field = page.getByRole('combobox', { name: 'Linked list' });
  await field.focus();
  // The space bar scrolls a page unless it is kept from it; the same box at the end shows that
  // nothing has moved.
  const before = await field.boundingBox();
  await page.keyboard.press('Space');
  await page.getByRole('radio', { name: 'Plant care course' }).press('Space');
  await expect.poll(() => field.innerText()).toBe('Plant care course');
  await hasFocus(field);
  expect(await field.boundingBox()).toEqual(before);
});

journey('each step of a filter begins at its first choice', async ({ page }) => {
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  await page.getByRole('button', { name: 'More filters' }).press('Enter');
  await page.getByRole('button', { name: 'Engagement score' }).press('Enter');
  // The step before has vanished with its button, so the focus has to be set anew in each step.
  await hasFocus(page.getByRole('button', { name: 'is less than', exact: true }));
  await page.getByRole('button', { name: 'is greater than', exact: true }).press('Enter');
  await hasFocus(page.getByRole('button', { name: 'Unengaged' }));
  // This leads back to the first step, where the focus is on the first filter and not on the one
  // used before.
  await page.getByRole('button', { name: /^Choose filter/ }).press('Enter');
  await hasFocus(page.getByRole('button', { name: 'Tag', exact: true }));
});

journey('what the keyboard comes to on a details page stands above the bottom bar and its button', async ({ page }) => {
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Forms and popups' }).press('Enter');
  await page.getByTestId('listBoxDefault').first().press('Enter');
  const info = page.getByRole('button', { name: 'About: Leads' });
  await info.focus();
  // The upper edge of the button in the bottom bar is the limit. Being on the screen isn't enough,
  // since the bar covers its lower part.
  const edge = (await page.getByTestId('previewButton').boundingBox())!.y;
  await expect.poll(async () => {
    const { y, height } = (await info.boundingBox())!;
    return y + height;
  }).toBeLessThan(edge);
});

journey('a screen reader hears what is wrong with a field, that a search finds nothing, which way a list is ordered, and where a letter is written', async ({ page }) => {
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  await page.getByRole('button', { name: /^Order by/ }).press('Enter');
  await page.getByRole('radio', { name: 'Name descending' }).press('Space');
  await page.getByRole('button', { name: 'Search' }).press('Enter');
  await page.keyboard.type('nobody');
  // The text has to be in an element with the role status, which a screen reader reads out without
  // the focus going there.
  await page.getByRole('status').getByText('nobody').waitFor();
  await openPage(page, 'createNewsletter');
  const name = page.getByRole('textbox', { name: 'Name' });
  // The field is filled and emptied again, so that the empty text is a change made by the user.
  for (const text of ['May', '']) await name.fill(text);
  // Gives false while the field isn't marked as invalid, and then the text of the element that
  // describes it. So the message must be tied to the field, not merely stand near it.
  const problem = () => name.evaluate((field) => field.ariaInvalid === 'true' && document.getElementById(field.getAttribute('aria-describedby')!)?.textContent);
  await expect.poll(problem).toBe('This field can’t be empty');
  await openPage(page, 'createNewsletterMessage');
  // The letter is written inside a frame, which has a document of its own; the name must be on the
  // field in there.
  await page.frameLocator('iframe').getByRole('textbox', { name: 'Enter your message here...' }).waitFor();
});

journey('a day and then a time are picked in dialogs called as their field, and the keyboard is back at what has opened them', async ({ page }) => {
  const [picker, ok] = [page.locator('dialog'), page.locator('dialog').getByRole('button', { name: 'OK' })];
  await page.getByTestId('menuButton').waitFor();
  await openPage(page, 'createNewsletter');
  await page.getByRole('combobox', { name: 'When to send' }).press('Enter');
  await page.getByRole('radio', { name: 'Send later' }).press('Enter');
  const field = page.getByRole('combobox', { name: 'Date and time' });
  // Once the time is accepted and once it is given up; the focus must be back at the field either
  // way.
  for (const end of ['Enter', 'Escape']) {
    await field.press('Enter');
    // The day is taken as the dialog offers it, and the time is asked for next under the same
    // name.
    await ok.click();
    await page.getByRole('dialog', { name: 'Date and time' }).locator('input[type=time]').press(end);
    await picker.waitFor({ state: 'detached' });
    await hasFocus(field);
  }

  // Here the field to fill in was chosen in a sheet, which has gone by then.
  await openPage(page, 'contactAdd', { source: 'manually' });
  // The sheet closes before the dialogs open, so its button can't take the focus back. The button
  // that opened the sheet is the nearest thing left.
  const assign = page.getByRole('button', { name: 'Assign custom field' });
  await assign.press('Enter');
  await page.getByRole('button', { name: 'last_workshop' }).press('Enter');
  await pick(page, 'date', '2024-03-10');
  await page.getByRole('dialog', { name: 'Date and time' }).getByRole('button', { name: 'Cancel' }).press('Enter');
  await hasFocus(assign);
});

/**
 * The popup card stands between two others, so that it has a neighbour on each side when it is
 * removed. Its content is stored as chosen earlier, in the form the app keeps.
 */
const popup = { ...layout('latestSubscribers', 'popup', 'recentActivity'), 'settings/dashboard_popup': '{"itemId":"P1"}' };

journey('the keyboard stays at a card whose content was chosen on another page, and beside one that was removed', { stored: popup }, async ({ page }) => {
  const menu = (name: string) => page.getByRole('button', { name: `Select action: ${name}` });
  await card(page, 'Popup').getByText('Ten per cent for newcomers').waitFor();
  await menu('Popup').press('Enter');
  await page.getByRole('button', { name: 'Select popup' }).press('Enter');
  await page.getByTestId('listBoxDefault').filter({ hasText: 'Bulb week' }).press('Enter');
  await card(page, 'Popup').getByText('Bulb week').waitFor();
  // The choice was made on another page and the card shows new content by now, yet the focus
  // belongs to its menu.
  await hasFocus(menu('Popup'));
  await menu('Popup').press('Enter');
  await page.getByRole('button', { name: 'Remove widget' }).press('Enter');
  // The card is gone with its menu, so the focus moves on to the card that came after it.
  await hasFocus(menu('Latest activity'));
});

journey('the keyboard comes to the bottom bar before a list that goes on, and Return creates a tag once', async ({ page, control }) => {
  await page.getByTestId('menuButton').press('Enter');
  await page.getByRole('button', { name: 'Contacts', exact: true }).press('Enter');
  await page.getByRole('tab', { name: 'Tags' }).press('Enter');
  const add = page.getByRole('button', { name: 'Create tag' });
  await add.waitFor();
  // The Tab key starts from the menu button at the top, and the next stop has to be the button in
  // the bottom bar. Behind a list that loads more and more rows it could hardly be reached.
  await page.getByTestId('menuButton').focus();
  await page.keyboard.press('Tab');
  await hasFocus(add);
  await page.keyboard.press('Enter');
  await page.getByLabel('Name').fill('garden');
  // The slow answer keeps the first request open while Return is pressed a second time.
  await control.slow('tags', 500);
  for (const _ of [1, 2]) await page.keyboard.press('Enter');
  await page.getByText('Tag created').waitFor();
  await hasFocus(add);
  // Two presses, one tag: the second one must not send anything while the first is on its way.
  expect(await control.seen('POST', 'tags')).toHaveLength(1);
});
