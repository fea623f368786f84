/*
 * Browser journeys through the page of sender addresses: deleting one in favour of another, making
 * one the default, ordering, searching, adding and confirming. openSenders comes first in them,
 * since the other helpers look for rows and buttons in a list that has loaded. The journeys act
 * through the page and then check the labels in the rows, the requests recorded by control, or the
 * events logged through the phone. A failure is set up just before the click that is to meet it.
 */
import type { Page } from 'playwright-core';
import { expect, vi } from 'vitest';
import { button, comeBack, goBack, heard, journey, openPage, phoneCalls } from './harness.ts';

const rows = (page: Page) => page.getByTestId('listsListItem');
const row = (page: Page, email: string) => rows(page).filter({ hasText: email });
/**
 * Takes the second line of each row's text as the address, so it depends on how a row is laid out.
 * The order is that of the list, which lets it check sorting as well.
 */
const emails = async (page: Page) => (await rows(page).allInnerTexts()).map((text) => text.split('\n')[1]);
/**
 * Keeps the order of the calls but drops events with other beginnings, so that unrelated logging
 * does not disturb the comparison.
 */
const events = async (page: Page) => (await phoneCalls(page, 'logEvent')).map(([event]) => String(event)).filter((event) => event.startsWith('from_field'));
const nameField = (page: Page) => page.getByTestId('fromFieldsAddNameTextField');
const emailField = (page: Page) => page.getByTestId('fromFieldsAddEmailTextField');

/**
 * Waits for a first row because count does not wait: a count of 0 taken later then means that
 * something is absent, not that the list is still loading.
 */
async function openSenders(page: Page) {
  await button(page, 'Open main menu').waitFor();
  await openPage(page, 'fromFields');
  await rows(page).first().waitFor();
}

async function openActions(page: Page, name: string) {
  await button(page, `Select action: ${name}`).click();
  await page.getByRole('heading', { name: 'Select action' }).waitFor();
}

journey('deletes a confirmed address for another one, an unconfirmed one for none', async ({ page, control }) => {
  await openSenders(page);
  // Anna's address is the default one, and the default offers no actions.
  expect(await button(page, 'Select action: Anna from Fern & Clay').count()).toBe(0);
  await openActions(page, 'Press desk');
  expect(await button(page, 'Make as default').count()).toBe(0);
  await button(page, 'Delete').click();
  await page.getByText('delete this email address: press@greenleaf.example').waitFor();
  // An unconfirmed address is deleted without a choice of replacement, unlike the confirmed one
  // below.
  expect(await page.getByRole('combobox').count()).toBe(0);
  await button(page, 'Delete').click();
  await row(page, 'press@').waitFor({ state: 'detached' });

  await openActions(page, 'Fern & Clay Workshops');
  await button(page, 'Delete').click();
  // The default address is filled in as the replacement. The test picks another one, so that the
  // request below shows the choice and not the preset.
  await page.getByRole('combobox').filter({ hasText: 'Anna from Fern & Clay - anna@greenleaf.example' }).click();
  const heirs = page.getByRole('radio');
  await heirs.first().waitFor();
  expect(await heirs.count()).toBe(3);
  await page.getByRole('radio', { name: 'Fern & Clay - hello@greenleaf.example' }).click();
  await page.getByRole('combobox').filter({ hasText: 'hello@greenleaf.example' }).waitFor();
  await button(page, 'Delete').click();
  await row(page, 'workshops@').waitFor({ state: 'detached' });
  const deleted = await control.seen('DELETE', 'from-fields/*');
  expect(deleted.map(({ path, query }) => [path, query])).toEqual([
    ['/v3/from-fields/F5', {}], ['/v3/from-fields/F3', { fromFieldIdToReplaceWith: 'F2' }],
  ]);
  expect(await events(page)).toEqual(['from_field_delete_action', 'from_field_delete_confirmation', 'from_field_delete_action', 'from_field_delete_confirmation']);
});

journey('an address stays when the one that was to replace it is gone', async ({ page, url, control }) => {
  await openSenders(page);
  // Deletes F2 straight at the service with a token of its own. The page does not hear of it and
  // still offers that address as a replacement.
  const { access_token } = await control.signIn('anna@greenleaf.example');
  await fetch(`${url}/v3/from-fields/F2`, { method: 'DELETE', headers: { Authorization: `Bearer ${access_token}` } });
  await openActions(page, 'Fern & Clay Workshops');
  await button(page, 'Delete').click();
  await page.getByRole('combobox').click();
  await page.getByRole('radio', { name: 'Fern & Clay - hello@greenleaf.example' }).click();
  await button(page, 'Delete').click();
  await page.getByRole('alert').filter({ hasText: 'Failed to delete email address' }).waitFor();
  // The failure also makes the list load again, and the address that is gone leaves it. This wait
  // comes before the count of workshops@, which would otherwise be read from the old list.
  await row(page, 'hello@').waitFor({ state: 'detached' });
  expect(await row(page, 'workshops@').count()).toBe(1);
});

const domain = { DKIMWarning: 'ok', hasDMARCWarning: 'false' };
const sender = (name: string) => ({
  fromFieldId: name, name, email: `${name}@shop.example`, isActive: 'true', isDefault: 'false', createdOn: '2026-01-01T00:00:00+0000', domain,
});

journey('without a default address the replacement has to be chosen first', async ({ page, control }) => {
  // Answers in place of the service with two addresses, neither of them the default, and headers
  // that tell of a single page. It has to stand before openSenders loads the list.
  await page.route('**/v3/from-fields?*', (route) =>
    route.fulfill({ json: ['one', 'two'].map(sender), headers: { currentpage: '1', totalcount: '2', totalpages: '1' } }));
  await openSenders(page);
  await openActions(page, 'one');
  await button(page, 'Delete').click();
  const confirm = page.getByTestId('yesButton');
  // With no default there is nothing to fill in, so the button stays disabled until a replacement
  // is picked.
  await expect.poll(() => confirm.isDisabled()).toBe(true);
  await page.getByRole('combobox').click();
  await page.getByRole('radio', { name: 'two - two@shop.example' }).click();
  await expect.poll(() => confirm.isEnabled()).toBe(true);
  await button(page, 'Cancel').click();
  await confirm.waitFor({ state: 'detached' });
  // No path is given, so a DELETE to any address of the service would show up here.
  expect(await control.seen('DELETE')).toEqual([]);
});

journey('makes another address the default one, or says that it failed', async ({ page, control }) => {
  await openSenders(page);
  // Only the first try is refused; the second click on the same button further down gets through.
  await control.fail('POST', 'from-fields/*/default', 500, { times: 1 });
  await openActions(page, 'Fern & Clay');
  await button(page, 'Make as default').click();
  await page.getByRole('alert').filter({ hasText: 'Failed to set email address as default' }).click();
  await row(page, 'anna@').filter({ hasText: 'DEFAULT' }).waitFor();
  await openActions(page, 'Fern & Clay');
  // The list can't be loaded anew at once.
  await control.fail('GET', 'from-fields', 500, { times: 1 });
  await button(page, 'Make as default').click();
  // The labels must come out right although the first load of the list after the change is
  // refused: hello@ becomes DEFAULT and anna@ falls back to CONFIRMED.
  await row(page, 'hello@').filter({ hasText: 'DEFAULT' }).waitFor();
  await row(page, 'anna@').filter({ hasText: 'CONFIRMED' }).waitFor();
  await button(page, 'Select action: Fern & Clay').waitFor({ state: 'detached' });
});

journey('searches and orders the addresses, and keeps the order', async ({ page }) => {
  await openSenders(page);
  const newest = await emails(page);
  await button(page, 'Order by: Created on').click();
  // Choosing the field that is already in use turns the direction round. More than one radio can
  // match the name, hence first.
  await page.getByRole('radio', { name: 'Created on' }).first().click();
  // The copy matters: reverse changes an array in place, and newest is needed again at the end.
  await expect.poll(() => emails(page)).toEqual([...newest].reverse());
  await button(page, 'Search').click();
  // Capitals have to find an address in small letters.
  await page.getByRole('searchbox').fill('PRESS');
  await expect.poll(() => emails(page)).toEqual(['press@greenleaf.example']);
  await page.getByRole('searchbox').fill('nobody');
  await page.getByText('any email addresses matching nobody').waitFor();
  await button(page, 'Back').click();
  await openPage(page, 'fromFields');
  // The order outlives leaving the page but the search does not, so the whole list is back.
  await expect.poll(() => emails(page)).toEqual([...newest].reverse());
});

journey('adds an address once nothing stands against it', async ({ page, control }) => {
  await openSenders(page);
  await button(page, 'Add email address').click();
  const save = page.getByTestId('saveButton');
  await nameField(page).fill('A');
  await emailField(page).fill('spring@40005.example');
  await page.getByText('Incorrect value').waitFor();
  // The name A is what stands in the way: with Spring sale in its place and the address unchanged,
  // the button can be clicked.
  expect(await save.isDisabled()).toBe(true);
  await nameField(page).fill('Spring sale');
  await save.click();
  await page.getByRole('alert').filter({ hasText: 'Domain is restricted due to DMARC policy: 40005.example' }).click();
  // A refusal by the service must leave the form as it was filled in, so that just the address
  // needs changing.
  expect([await nameField(page).inputValue(), await emailField(page).inputValue()]).toEqual(['Spring sale', 'spring@40005.example']);

  await emailField(page).fill('spring@greenleaf.example');
  await save.click();
  await page.getByRole('dialog', { name: 'Please verify your new email address' }).waitFor();
  // Escape must not close the dialog, or there would be no Got it! left to click.
  await page.keyboard.press('Escape');
  await button(page, 'Got it!').click();
  await row(page, 'spring@greenleaf.example').filter({ hasText: 'UNCONFIRMED' }).waitFor();
  expect((await control.seen('POST', 'from-fields')).map(({ body }) => body)).toEqual([
    { email: 'spring@40005.example', name: 'Spring sale' }, { email: 'spring@greenleaf.example', name: 'Spring sale' },
  ]);
  // Two requests were sent, but only the accepted one counts as an address added.
  expect(await events(page)).toEqual(['from_field_added']);
});

journey('who comes back from confirming an address can use it at once', async ({ page, control }) => {
  await openSenders(page);
  // The letter with the link is read from what is logged in this process, so the spy has to be in
  // place before the address is added.
  const letters = vi.spyOn(console, 'log');
  await button(page, 'Add email address').click();
  await nameField(page).fill('Spring sale');
  await emailField(page).fill('spring@greenleaf.example');
  await page.getByTestId('saveButton').click();
  await button(page, 'Got it!').click();
  await row(page, 'spring@').filter({ hasText: 'UNCONFIRMED' }).waitFor();
  await openPage(page, 'createNewsletter');
  const from = page.getByRole('combobox', { name: 'email address' });
  const choose = async (address: string) => {
    await from.click();
    await page.getByRole('radio', { name: address }).click();
    await from.filter({ hasText: address }).waitFor();
  };
  await choose('hello@greenleaf.example');
  // A dot does not match a line break, so the link must stand on the same line as Confirm spring@.
  // Calls that do not match give an empty list, which flatMap drops.
  const [link = ''] = letters.mock.calls.flatMap(([letter]) => /Confirm spring@.*(http.*)/.exec(String(letter))?.[1] ?? []);
  // The address is confirmed outside the browser, so the page can learn of it only by asking
  // again.
  expect((await fetch(link)).status).toBe(200);

  // The entries are evaluated in order: the wait for the response is set up before comeBack can
  // cause it, so a quick answer is not missed.
  const look = () => Promise.all([heard(page, page.waitForResponse(/from-fields.*isActive/)), comeBack(page)]);
  // The service is back later than the user.
  await control.fail('GET', 'from-fields', 500);
  await look();
  await control.calm();
  await look();
  // The address chosen earlier has to survive both looks, the one that failed and the one that
  // brought a new list.
  await from.filter({ hasText: 'hello@greenleaf.example' }).waitFor();
  await choose('spring@greenleaf.example');
  await goBack(page);
  // The list of senders behind the form must have caught up too, without a restart.
  await row(page, 'spring@').filter({ hasNotText: 'UNCONFIRMED' }).waitFor();
});

journey('who may not change addresses only sees them', { signedIn: 'ben@fernandclay.example' }, async ({ page }) => {
  await openSenders(page);
  expect(await button(page, /^(Select action|Add email address)/).count()).toBe(0);
});
