/*
 * Drives the lists, tags and suppression rules of the contacts section through a browser page, and
 * compares what the page shows with the requests that `control` has recorded. The journeys start
 * at `openTab` or `openLists`, and those about one list go on to `openSettings`. `control` also
 * slows, refuses or replaces answers, and has to be told so before the click whose request is
 * meant. Reads such as `count()` and `names` don't wait, so they are either polled or follow a
 * wait for something that shows the page is ready.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, hold, journey, type Journey, openFromMenu, openPage, phoneCalls } from './harness.ts';

const rows = (page: Page) => page.getByTestId('listsListItem');
const row = (page: Page, name: string) => rows(page).filter({ hasText: name });
/**
 * The first line of a row's text is the list's name; the rest of the row is dropped so that orders
 * can be compared as plain arrays.
 */
const names = async (page: Page) => (await rows(page).allInnerTexts()).map((text) => text.split('\n')[0]);
/**
 * The default path takes in changes to a single list, such as `campaigns/L2`. The creation of a
 * list goes to `campaigns` itself and has to be asked for by that path.
 */
const changes = async (control: Journey['control'], path = 'campaigns/*') => (await control.seen('POST', path)).map(({ body }) => body);

async function openTab({ page }: Journey, name: string) {
  await openFromMenu(page, 'Contacts');
  // Role names match by substring and regardless of case, so without `exact` the name "Lists"
  // would also find "Suppression lists", and a click on two matches throws.
  await page.getByRole('tab', { name, exact: true }).click();
}

async function openLists(all: Journey) {
  await openTab(all, 'Lists');
  await rows(all.page).first().waitFor();
}

async function openSettings(all: Journey, name: string) {
  await button(all.page, `Select action: ${name}`).click();
  await button(all.page, 'List settings').click();
  await all.page.getByRole('region', { name: 'Additional confirmation' }).waitFor();
}

journey('finds and orders lists, and keeps the order while the app runs', async (all) => {
  const { page, control } = all;
  await openLists(all);
  // Drops the requests of the first load, so that the check at the end counts only what ordering,
  // searching and coming back have asked for.
  await control.forget();
  await button(page, 'Order by: Name').click();
  await page.getByRole('radio', { name: 'Number of contacts' }).last().click();
  const bySize = ['Garden letter', 'Shop customers', 'Workshop guests', 'Plant care course', 'Wholesale partners', 'Press and friends'];
  await expect.poll(() => names(page)).toEqual(bySize);
  await button(page, 'Search').click();
  // Of the six names only "Wholesale partners" has "art" in it, in the middle of a word, so the
  // search isn't bound to the beginnings of words.
  await page.getByRole('searchbox').fill('art');
  await expect.poll(() => names(page)).toEqual(['Wholesale partners']);
  // The message has to show the search as typed. If it were put in as markup, `<b>` would vanish
  // from the text and the wait would run out.
  await page.getByRole('searchbox').fill('<b>');
  await page.getByText('any lists matching <b>').waitFor();

  // Leaves the section and enters it again. The order has to outlive that while the search
  // doesn't, as all six lists are back.
  for (const section of ['Dashboard', 'Contacts']) await openFromMenu(page, section);
  await page.getByRole('tab', { name: 'Lists', exact: true }).click();
  await expect.poll(() => names(page)).toEqual(bySize);
  expect(await control.seen('GET', 'campaigns*')).toEqual([]);
});

journey('two switches that are set at once both hold', async (all) => {
  const { page, control } = all;
  await openLists(all);
  await openSettings(all, 'Shop customers');
  const isOn = (name: string) => page.getByRole('switch', { name }).getAttribute('aria-checked');
  // Holds back the answers to both changes, so the second switch is clicked while the first change
  // is still under way.
  await control.slow('campaigns/L2', 500, 2);
  for (const name of ['API', 'Web']) await page.getByRole('switch', { name }).click();
  // Read once, without polling: the switches have to show the new state before the service has
  // answered.
  expect([await isOn('API'), await isOn('Web')]).toEqual(['true', 'true']);
  const others = { email: 'single', import: 'single' };
  // The second request must build on the first. API makes `api` double, then Web sends `api`
  // double together with `webform` double; made from the state before the first click, it would
  // send `api` single and undo that change.
  await expect.poll(() => changes(control)).toEqual([
    { optinTypes: { api: 'double', webform: 'single', ...others } }, { optinTypes: { api: 'double', webform: 'double', ...others } },
  ]);

  // This click would switch API off. After the refusal the switch has to go back to what it was,
  // which is on.
  await control.fail('POST', 'campaigns/L2', 500);
  await page.getByRole('switch', { name: 'API' }).click();
  await page.getByText('Failed to update list settings').waitFor();
  await expect.poll(() => isOn('API')).toBe('true');

  // Nobody knows what it is after a lost answer, until it could be loaded anew.
  await control.calm();
  // Aborts the change in the browser, and lets the load that follows fail as well. The failure is
  // set up inside the handler, before the abort, so it is in place by the time the app can react
  // to the lost answer.
  await page.route('**/v3/campaigns/L2', async (route) => {
    if (route.request().method() === 'POST') await control.fail('GET', 'campaigns/L2', 500);
    await (route.request().method() === 'POST' ? route.abort() : route.continue());
  });
  await page.getByRole('switch', { name: 'API' }).click();
  await page.getByText('It looks like').waitFor();
  // `count()` doesn't wait, so it comes after the wait for the error text. A switch in either
  // position would claim to know the state.
  expect(await page.getByRole('switch', { name: 'API' }).count()).toBe(0);
  // Lifts the failure of the load. The route stays, but it passes on whatever isn't a POST, so
  // Refresh gets a real answer: still on, because the aborted change never left the browser.
  await control.calm();
  await button(page, 'Refresh').click();
  await expect.poll(() => isOn('API')).toBe('true');
  await button(page, 'Back').click();
  await openSettings(all, 'Shop customers');
  expect([await isOn('API'), await isOn('Web')]).toEqual(['true', 'true']);
});

journey('chooses who hears of new subscribers', async (all) => {
  const { page, control } = all;
  await openLists(all);
  await openSettings(all, 'Garden letter');
  const recipients = page.getByRole('combobox', { name: 'Send to' });
  await recipients.click();
  for (const address of ['hello@greenleaf.example', 'workshops@greenleaf.example']) await page.getByRole('checkbox', { name: address }).click();
  await button(page, 'Apply (3)').click();
  await page.getByText('anna@greenleaf.example and 2 more').waitFor();
  await page.getByRole('switch', { name: 'Send subscriptions notifications' }).click();
  await recipients.waitFor({ state: 'detached' });
  const chosen = [{ fromFieldId: 'F1' }, { fromFieldId: 'F2' }, { fromFieldId: 'F3' }];
  // Switching the notifications off sends the chosen recipients along with `disabled` rather than
  // an empty list, so the choice isn't lost with the switch.
  expect(await changes(control)).toEqual(['enabled', 'disabled'].map((status) => ({ subscriptionNotifications: { status, recipients: chosen } })));
});

journey('another list becomes the default one, from its row and from its settings', async (all) => {
  const { page, control } = all;
  const isDefault = page.getByTestId('defaultCampaignBadge');
  await openLists(all);
  await control.forget();
  // Keeps the change under way for long enough to find the button busy and click it again.
  await control.slow('campaigns/*', 1000, 1);
  await button(page, 'Select action: Shop customers').click();
  await button(page, 'Make default').click();
  // `and` finds the button only while it is busy. This second click must not send anything: the
  // bodies checked at the end are two, one for each list.
  await page.locator('[aria-busy=true]').and(button(page, 'Select action: Shop customers')).click();
  await row(page, 'Shop customers').and(rows(page).filter({ has: isDefault })).waitFor();
  // The former default list has to lose its badge at the same moment. As no lists are loaded
  // again, the page has to work that out for itself.
  expect(await isDefault.count()).toBe(1);

  await openSettings(all, 'Garden letter');
  await button(page, 'Make default').click();
  await isDefault.last().waitFor();
  await button(page, 'Back').click();
  await row(page, 'Garden letter').and(rows(page).filter({ has: isDefault })).waitFor();
  expect(await changes(control)).toEqual([{ isDefault: 'true' }, { isDefault: 'true' }]);
  expect(await control.seen('GET', 'campaigns')).toEqual([]);
  // Both ways of making a list the default have to log the event, once each.
  expect((await phoneCalls(page, 'logEvent')).filter(([event]) => event === 'list_make_as_default')).toHaveLength(2);
});

const permissions = { body: { campaignPermissions: [], newPermissions: ['contacts_view_all_lists'] } };

journey('offers only what the user has a right to', {
  // With status 200 `fail` doesn't refuse anything but answers with the given body, here the
  // rights to view lists and nothing more.
  before: (control) => control.fail('GET', 'accounts/permissions', 200, permissions),
}, async (all) => {
  const { page } = all;
  await openLists(all);
  await row(page, 'Shop customers').waitFor();
  // The button with a row's actions carries the list's name, so a count of zero means that the row
  // offers none. The wait for the row above keeps this from passing on an empty page.
  expect(await button(page, /Shop customers/).count()).toBe(0);
  // The row gives no way into the settings, so the page is opened directly. Waiting for a button
  // that it does offer makes the zero counts below meaningful.
  await openPage(page, 'campaignSettings', { campaignId: 'L2', name: 'Shop customers' });
  await button(page, 'Edit general info').waitFor();
  for (const name of ['Make default', 'Edit address', 'Create list']) expect(await button(page, name).count()).toBe(0);
});

journey('a list\'s new name is everywhere once it is saved; a refused one can be mended', async (all) => {
  const { page, control } = all;
  await openLists(all);
  await openSettings(all, 'Garden letter');
  await button(page, 'Edit general info').click();
  const name = page.getByRole('textbox', { name: 'List name' });
  // This name belongs to another list, which is noticed while typing: Save is disabled before any
  // request is made.
  await name.fill('Shop customers');
  await page.getByText('A list with this name already exists').waitFor();
  expect(await button(page, 'Save').isEnabled()).toBe(false);
  // The space at the end stays in the field, even after the refusal, but is cut off in the
  // request, which has "Green letter".
  await name.fill('Green letter ');
  await control.fail('POST', 'campaigns/L1', 409, { times: 1 });
  await button(page, 'Save').click();
  await page.getByText('Failed to update general info').waitFor();
  expect(await name.inputValue()).toBe('Green letter ');
  await button(page, 'Save').click();
  await page.getByRole('region', { name: 'General info' }).getByText('L1').waitFor();
  const title = 'The weekly letter for people who grow things';
  const logo = expect.stringContaining('/pictures/');
  // Index 1 is the second attempt, as the refused one was recorded too. The request carries the
  // whole profile beside the new name, including the parts that weren't edited.
  expect((await changes(control))[1]).toEqual({ name: 'Green letter', profile: { industryTagId: null, title, description: title, logo } });
  await page.getByText('Green letter').last().waitFor();
  await button(page, 'Back').click();
  await row(page, 'Green letter').waitFor();
});

journey('a new address takes nothing back that was switched just before', async (all) => {
  const { page, control } = all;
  await openLists(all);
  await openSettings(all, 'Garden letter');
  // The footer's change is answered late, so the address form opens while it is still under way.
  await control.slow('campaigns/L1', 700, 1);
  const footer = page.getByRole('switch', { name: 'Show in message footer' });
  await footer.click();
  await button(page, 'Edit address').click();
  const city = page.getByRole('textbox', { name: 'City' });
  await city.fill('B');
  await page.getByText('City has to have at least 2 characters').waitFor();
  await city.fill('Bath');
  await page.getByRole('combobox', { name: 'Country' }).click();
  // The wheel acts on whatever is under the mouse, so the mouse has to be over the open list of
  // countries first.
  await page.getByRole('radio', { name: 'Albania' }).hover();
  await page.mouse.wheel(0, 5000);
  await page.getByRole('radio', { name: 'Iceland' }).waitFor();
  await page.getByRole('searchbox').fill('an');
  // "an" is found inside Afgh-an-istan, which still comes first: names that begin with the search
  // aren't moved ahead.
  await expect.poll(() => page.getByRole('radio').first().innerText()).toBe('Afghanistan');
  await page.getByRole('searchbox').fill('irel');
  await page.getByRole('radio', { name: 'Ireland' }).click();
  // The failure set next applies to one request only. Without this wait it could hit the footer's
  // change instead of the address.
  await expect.poll(() => changes(control)).toHaveLength(1);
  await control.fail('POST', 'campaigns/L1', 500, { times: 1 });
  await button(page, 'Save').click();
  await page.getByText("We couldn't update the address").waitFor();
  await button(page, 'Save').click();
  await page.getByTestId('addressText').getByText('Fern & Clay, 14 Canal Street, Bath, BS1 6QF, Ireland').waitFor();
  // `addPostalToMessages` has to be the value switched just before. An address sent with the value
  // from before that click would turn the footer on again.
  expect((await changes(control)).at(-1)).toEqual({
    postal: {
      companyName: 'Fern & Clay', street: '14 Canal Street', city: 'Bath', zipCode: 'BS1 6QF', state: null, country: 'Ireland', design: null,
      addPostalToMessages: 'false',
    },
  });
  expect(await footer.getAttribute('aria-checked')).toBe('false');
});

journey('creates a list, even when the lists can\'t be loaded anew then', async (all) => {
  const { page, control } = all;
  await openLists(all);
  await button(page, 'Create list').click();
  const name = page.getByRole('textbox', { name: 'Name' });
  // The field has the focus as soon as the form opens; the typing below relies on it, since
  // `keyboard.type` writes to whatever is focused.
  expect(await name.evaluate((field) => field === document.activeElement)).toBe(true);
  await page.keyboard.type('Shop customers');
  await button(page, 'Create').click();
  await page.getByText('List already exists.').waitFor();
  // Only loading is refused, so the list can still be created. Its row further down can't come
  // from a fresh load and has to be added by the app.
  await control.fail('GET', 'campaigns', 500);
  await name.fill('Spring fair');
  await page.getByText('Your contacts will see this when they subscribe or unsubscribe').waitFor();
  // The second click of the pair must not create the list again: "Spring fair" is in the recorded
  // requests once.
  await button(page, 'Create').dblclick();
  await page.getByRole('region', { name: 'Additional confirmation' }).waitFor();
  await button(page, 'Back').click();
  await row(page, 'Spring fair').waitFor();
  const optinTypes = { api: 'single', webform: 'single', email: 'single', import: 'single' };
  expect(await changes(control, 'campaigns')).toEqual([{ name: 'Shop customers', optinTypes }, { name: 'Spring fair', optinTypes }]);

  // A refusal also reaches a user who hasn't waited for it.
  await button(page, 'Create list').click();
  await name.fill('Spring fair');
  // `hold` has to be in place before the click. The request then stays open until `answer` is
  // called, by which time the form has been left.
  const answer = await hold(page, '**/v3/campaigns');
  await button(page, 'Create').click();
  await button(page, 'Back').click();
  answer();
  await page.getByText('List already exists.').waitFor();
});

journey('creates a tag of letters, digits and underscores only', async (all) => {
  const { page, control } = all;
  await openTab(all, 'Tags');
  await button(page, 'Create tag').click();
  const name = page.getByRole('textbox', { name: 'Name' });
  // The hyphen is refused by the page itself, so this name isn't among the requests at the end.
  // "vip" is well formed and goes out, and only the answer tells that it exists.
  await name.fill('summer-fair');
  await button(page, 'Create').click();
  await page.getByText('You can use the English alphabet').waitFor();
  await name.fill('vip');
  await button(page, 'Create').click();
  await page.getByText('Tag already exists.').waitFor();
  await name.fill('summer_fair');
  await button(page, 'Create').click();
  await page.getByText('Tag created').waitFor();
  await page.getByText('summer_fair').waitFor();
  expect(await changes(control, 'tags')).toEqual([{ name: 'vip' }, { name: 'summer_fair' }]);
});

journey('a new suppression rule joins those that the list has by then', async (all) => {
  const { page, control } = all;
  await openTab(all, 'Suppression lists');
  await page.getByText('Competitors').click();
  await button(page, 'Add a new rule').click();
  const list = { suppressionId: 'X1', name: 'Competitors', createdOn: '2025-01-01T10:00:00+0000', masks: ['@old.com'] };
  // From here on the service tells of a rule that the open page may not have seen, as if it had
  // been added elsewhere in the meantime.
  await control.fail('GET', 'suppressions/X1', 200, { body: list });
  const rule = page.getByRole('textbox', { name: 'Rule' });
  await rule.fill('a@b');
  expect(await button(page, 'Save').isEnabled()).toBe(false);
  // Save is disabled for "a@b", but this rule with a space inside gets as far as the click and is
  // refused with a message. Spaces around a rule are simply cut off, as the next one shows.
  await rule.fill('@new. com');
  await button(page, 'Save').click();
  await page.getByText('Use email addresses or domain names as suppression rules').waitFor();
  await rule.fill(' @new.com ');
  await button(page, 'Save').click();
  await page.getByText('@new.com').waitFor();
  expect((await changes(control, 'suppressions/X1')).at(-1)).toEqual({ masks: ['@old.com', '@new.com'] });
});
