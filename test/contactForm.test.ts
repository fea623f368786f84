/*
 * These browser tests drive the contact form, the contact page and its tag chooser as a user
 * would, and then compare what the page shows with the requests the service received. The small
 * helpers below find fields and bring a journey to its starting point: the contact list, an empty
 * form, or an open contact. From there a test uses control to make requests fail, slow them down
 * or read them back. The steps within a test build on one another, since what is typed, failed or
 * held stays in force for the lines that follow.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, vi } from 'vitest';
import { button, comeBack, goBack, hold, journey, type Journey, openFromMenu, phoneCalls, pick, tapNotification, tapTwice } from './harness.ts';

// Filling in forms takes many steps, each of which can be slow on a busy machine.
vi.setConfig({ testTimeout: 60_000 });

/**
 * Without exact, Playwright matches any part of a label and ignores case, so a short name could
 * find several fields and the call would fail as ambiguous.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const chooser = (page: Page, name: string) => page.getByRole('combobox', { name, exact: true });
const row = (page: Page) => page.getByTestId('contactsListItem').first();
/**
 * Gives the bodies of the POSTs to a path, so a test can compare them as a list, count them, or
 * take the last with at(-1).
 */
const sent = async (control: Journey['control'], path: string) => (await control.seen('POST', path)).map(({ body }) => body);

/** Between the page's title and its button. */
async function isInView(page: Page, shown: Locator) {
  // An element that isn't rendered has no box, and the result is then null instead of false.
  // Polling for true simply tries again, but a check for false also proves that both boxes exist.
  // With the button at 440, a field at 300 that is 40 high ends at 340 and counts as in view; one
  // at 30 lies under the title.
  const [place, bar] = await Promise.all([shown.boundingBox(), button(page, 'Save').boundingBox()]);
  return place && bar && place.y > 56 && place.y + place.height < bar.y;
}

async function openContacts({ page }: Journey) {
  await openFromMenu(page, 'Contacts');
  await row(page).waitFor();
}

async function openForm(all: Journey) {
  await openContacts(all);
  await button(all.page, 'Add contact').click();
  await button(all.page, 'Add contact manually').click();
  await field(all.page, 'Name').waitFor();
}

/**
 * Reads the row's text before tapping it, because the contact then takes the list's place. The
 * text comes back to the caller for comparison with the contact's own page.
 */
async function openContact(all: Journey) {
  await openContacts(all);
  const shown = await row(all.page).innerText();
  await row(all.page).click();
  await all.page.getByTestId('tagsBox').waitFor();
  return shown;
}

journey('adds Ann Lee, once she is not on the list yet and the user may', async (all) => {
  const { page, control } = all;
  await openForm(all);
  const permission = page.getByRole('checkbox', { name: 'I have permission' });
  await permission.click();
  // Ticking the box while name and email are still empty brings up one message for each of them.
  await expect.poll(() => page.getByText('Field required').count()).toBe(2);
  await field(page, 'Name').fill('Ann Lee');
  // The spaces around the address are deliberate: the field and the request are both expected to
  // hold it without them.
  await field(page, 'Email').fill(' ann@example.com ');
  // This second click takes the tick away, which must disable Save although both fields are
  // filled; the third click puts it back.
  await permission.click();
  await expect.poll(() => button(page, 'Save').isEnabled()).toBe(false);
  await permission.click();

  // One refusal is enough: the first save gets the 409 and must leave the form filled, the second
  // goes through. That is why two equal bodies and two logged events are expected below.
  await control.fail('POST', 'contacts', 409, { times: 1 });
  await button(page, 'Save').click();
  await page.getByText('Contact is already in this list').waitFor();
  expect([await field(page, 'Name').inputValue(), await field(page, 'Email').inputValue()]).toEqual(['Ann Lee', 'ann@example.com']);
  await button(page, 'Save').click();
  await page.getByText('Contact is queued. They will be added in a few moments.').waitFor();
  await row(page).waitFor();
  const ann = { name: 'Ann Lee', email: 'ann@example.com', campaign: { campaignId: 'L1' } };
  expect(await sent(control, 'contacts')).toEqual([ann, ann]);
  expect((await phoneCalls(page, 'logEvent')).filter(([event]) => event === 'contact_added')).toEqual([
    ['contact_added', { method: 'manually' }], ['contact_added', { method: 'manually' }],
  ]);
});

journey('a double tap clears one field, and not the next one too', async (all) => {
  const { page } = all;
  await openForm(all);
  for (const name of ['website', 'city']) {
    await button(page, 'Assign custom field').click();
    await button(page, name).click();
  }
  // Once the first tap removes website, the clear button of city may move to the same spot, where
  // the second tap would hit it.
  await tapTwice(page, button(page, 'Clear: website'));
  await field(page, 'website').waitFor({ state: 'detached' });
  await field(page, 'city').waitFor();
});

journey('a cleared cycle day and a new score show at once, and nothing goes out without a change', async (all) => {
  const { page, control } = all;
  const lines = (await openContact(all)).split('\n');
  await button(page, 'Edit contact').click();
  // Saving an untouched form must close it without a POST. The form is opened again before the
  // check, so the save is over by then.
  await button(page, 'Save').click();
  await button(page, 'Edit contact').click();
  expect(await sent(control, 'contacts/*')).toEqual([]);
  // Drops the requests noted so far, so that the list compared at the end starts with the first
  // real save.
  await control.forget();
  const day = field(page, 'Autoresponder day');
  // The row's last line is the cycle day. pop also removes it from lines, and the end of the test
  // relies on that: a row whose day was cleared must show just the remaining lines.
  expect(await day.inputValue()).toBe(lines.pop());
  await day.fill('');
  await field(page, 'Score').fill('7');
  await control.fail('POST', 'contacts/*', 500, { times: 1 });
  await button(page, 'Save').click();
  await page.getByText("We couldn't edit your contact").waitFor();
  expect([await day.inputValue(), await field(page, 'Score').inputValue()]).toEqual(['', '7']);
  await button(page, 'Save').click();
  await expect.poll(() => page.getByTestId('scoreText').allInnerTexts()).toEqual(['n/a', '7']);
  await button(page, 'Back').click();
  await expect.poll(() => row(page).innerText()).toBe(lines.join('\n'));
  // Just the two changed fields are sent, both as strings; an emptied day goes out as the word
  // 'null'.
  const changes = { dayOfCycle: 'null', scoring: '7' };
  // What the contact is now was asked before each save, and once after the failure.
  expect((await control.seen('', 'contacts/*')).map(({ body }) => body)).toEqual([undefined, changes, undefined, undefined, changes]);
});

// West of Greenwich a bare date is easily shifted: '2024-03-05' read as midnight UTC is still the
// evening of March 4 in New York. The page must show Mar 5 and send the same day.
journey('gives a new contact values of every kind, west of Greenwich', { browser: { timezoneId: 'America/New_York' } }, async (all) => {
  const { page, control } = all;
  const assign = async (name: string) => {
    await button(page, 'Assign custom field').click();
    await button(page, name).click();
  };
  const write = async (name: string, text: string) => {
    await assign(name);
    // The keyboard types into whatever has the focus, so the new field must have it first, or the
    // text would be lost. This also proves that adding a field focuses it.
    await expect.poll(() => field(page, name).evaluate((input) => input === document.activeElement)).toBe(true);
    await page.keyboard.type(text);
  };
  await openForm(all);
  await field(page, 'Name').fill('Ann Lee');
  await field(page, 'Email').fill('ann@example.com');
  await page.getByRole('checkbox', { name: 'I have permission' }).click();
  await write('website', 'my-shop');
  await assign('birthdate');
  // Cancelling the date must leave birthdate on offer, as the next line assigns it again.
  await page.locator('dialog').getByRole('button', { name: 'Cancel' }).click();
  await assign('birthdate');
  await pick(page, 'date', '2024-03-05');
  await page.getByText('Mar 5, 2024').waitFor();
  await assign('last_workshop');
  // An hour that the phone's own clock skips.
  await pick(page, 'date', '2024-03-10');
  await pick(page, 'time', '02:30');
  // New York's clocks went from 2:00 straight to 3:00 that night. A detour through local time
  // would turn 02:30 into another hour, while the page and the request must both keep it.
  await page.getByText('Mar 10, 2024 2:30 AM').waitFor();
  await assign('favourite_plant');
  await page.getByRole('radio', { name: 'Fern' }).click();
  await assign('interests');
  for (const name of ['Pottery', 'Gifts']) await page.getByRole('checkbox', { name }).click();
  await button(page, 'Apply (2)').click();
  await write('city', 'York');
  await write('orders', '3');
  await write('phone', '2133734253');

  await button(page, 'Save').click();
  const refused = page.getByRole('alert').getByText('Incorrect value');
  // The refused website stands first among the added fields, so the page has to scroll back up to
  // it. Without a box y is undefined, which fails the comparison and is polled again.
  await expect.poll(async () => (await refused.boundingBox())?.y).toBeGreaterThan(60);
  await expect.poll(() => button(page, 'Save').isEnabled()).toBe(false);
  await field(page, 'website').fill('https://my-shop.co.uk');
  await button(page, 'Save').click();
  await page.getByText('Contact is queued').waitFor();
  // Name, email and list may be present without being compared, but the array must match in length
  // and order, which is the order of assigning. Values are strings in an array even for a number,
  // and the ten digits of the phone gain +1.
  expect((await sent(control, 'contacts')).at(-1)).toMatchObject({
    customFieldValues: [
      { customFieldId: 'U11', values: ['https://my-shop.co.uk'] }, { customFieldId: 'U1', values: ['2024-03-05'] },
      { customFieldId: 'U14', values: ['2024-03-10 02:30:00'] }, { customFieldId: 'U5', values: ['Fern'] },
      { customFieldId: 'U7', values: ['Pottery', 'Gifts'] }, { customFieldId: 'U2', values: ['York'] }, { customFieldId: 'U9', values: ['3'] },
      { customFieldId: 'U10', values: ['+12133734253'] },
    ],
  });
});

journey('a phone number that was doubtful already comes into view when the service refuses it', { browser: { viewport: { width: 390, height: 500 } } }, async (all) => {
  const { page } = all;
  await openForm(all);
  await field(page, 'Name').fill('Ann Lee');
  await field(page, 'Email').fill('ann@example.com');
  await page.getByRole('checkbox', { name: 'I have permission' }).click();
  await button(page, 'Assign custom field').click();
  await button(page, 'phone').click();
  await field(page, 'phone').fill('12');
  const wrong = page.getByRole('alert').getByText('Incorrect value');
  await wrong.waitFor();
  // Moves the message out of view in the low window, so that its return after Save can only come
  // from the page's own scrolling.
  await field(page, 'Name').scrollIntoViewIfNeeded();
  expect(await isInView(page, wrong)).toBe(false);
  await button(page, 'Save').click();
  await expect.poll(() => isInView(page, wrong)).toBe(true);
  await expect.poll(() => button(page, 'Save').isEnabled()).toBe(false);
});

journey('offers the autoresponders of the list that is chosen now', async (all) => {
  const { page, control } = all;
  // The first request for autoresponders fails, so the chooser shows n/a and offers Refresh, which
  // then has to bring the real ones.
  await control.fail('GET', 'autoresponders', 500, { times: 1 });
  await openForm(all);
  const cycle = chooser(page, 'Add to autoresponder cycle');
  await cycle.getByText('n/a').waitFor();
  await cycle.click();
  await button(page, 'Refresh').click();
  await page.getByRole('radio', { name: 'Day 3: Welcome 2' }).click();
  await cycle.getByText('Day 3: Welcome 2').waitFor();

  // One answer is held up for a second while two lists are chosen in quick succession. A late
  // answer for the earlier list must not replace the autoresponders of the later one.
  await control.slow('autoresponders', 1000, 1);
  await chooser(page, 'List').click();
  await page.getByRole('radio', { name: 'Shop customers' }).click();
  await chooser(page, 'List').click();
  await page.getByRole('radio', { name: 'Plant care course' }).click();
  // The cycle picked before belonged to another list, so changing the list must reset it.
  await cycle.getByText('No cycle').waitFor();
  await cycle.click();
  await page.getByRole('radio', { name: 'Course 1' }).waitFor();
  expect(await page.getByRole('radio', { name: /Welcome|purchase/ }).count()).toBe(0);
  const asked = { page: '1', perPage: '1000', 'sort[dayOfCycle]': 'asc', 'query[status]': 'enabled', 'query[name]': '', 'query[campaignId]': 'L4' };
  expect((await control.seen('GET', 'autoresponders')).at(-1)?.query).toEqual(asked);
});

journey('begins with what a colleague has written while the user was away, and replaces what they write later only when asked', async (all) => {
  const { page, control, url } = all;
  const { access_token: token } = await control.signIn('anna@greenleaf.example');
  await openContact(all);
  // Takes the contact's id from the request the page made: '/v3/contacts/ID' splits into '', 'v3',
  // 'contacts' and 'ID', so it has index 3.
  const [contactId] = (await control.seen('GET', 'contacts/*')).map(({ path }) => path.split('/')[3]);
  // Writes the notes straight to the service, so the page learns of them only by asking.
  const write = (notes: string) => fetch(`${url}/v3/contacts/${contactId}`, {
    method: 'POST', headers: { authorization: `Bearer ${token}`, 'content-type': 'application/json' },
    body: JSON.stringify({ customFieldValues: [{ customFieldId: 'U8', values: [notes] }] }),
  });
  await write('Likes ferns');
  await comeBack(page);
  await page.getByTestId('customFieldsBox').getByText('Likes ferns').waitFor();
  await button(page, 'Edit contact').click();
  await field(page, 'notes').fill('Likes ferns and palms');
  // This lands while the form is open, so Save finds notes other than those the form began with
  // and has to ask. After No, the form stays open for a merged text, and saving that goes through
  // without another question.
  await write('Likes ferns. Call after 5');
  await button(page, 'Save').click();
  await page.getByText('Likes ferns. Call after 5').last().waitFor();
  await button(page, 'No').click();
  await field(page, 'notes').fill('Likes ferns and palms. Call after 5');
  await button(page, 'Save').click();
  await page.getByTestId('customFieldsBox').getByText('Likes ferns and palms. Call after 5').waitFor();
});

journey('tags that were deleted elsewhere meanwhile don\'t keep the others from being saved', async (all) => {
  const { page, control, url } = all;
  const { access_token: token } = await control.signIn('anna@greenleaf.example');
  const deleteElsewhere = (id: string) => fetch(`${url}/v3/tags/${id}`, { method: 'DELETE', headers: { authorization: `Bearer ${token}` } });
  const tag = (name: string) => page.getByRole('checkbox', { name, exact: true });
  await openContact(all);
  await button(page, 'Select tags').click();
  await tag('vip').waitFor();
  const ticked = page.getByRole('checkbox', { checked: true });
  // Each click unticks a box and so shortens the list the locator finds. Taking the first one anew
  // until none is left avoids skipping any.
  while (await ticked.count() > 0) await ticked.first().click();
  for (const name of ['vip', 'wholesale', 'workshop']) await tag(name).click();
  const release = await hold(page, '**/v3/contacts/*');
  await button(page, 'Apply (3)').click();
  // Who opened the tags anew would begin without those that are on their way.
  await goBack(page);
  await page.goBack();
  await tag('vip').waitFor();
  release();
  await page.getByText('Tags updated').waitFor();
  await page.getByTestId('tagsBox').getByText('vip').waitFor();

  // This tag goes before the chooser opens, so two of the three are still counted. The next one
  // goes while the chooser is open, so it stays in the count of 3 but must be missing from the
  // saved tags.
  await deleteElsewhere('T1');
  await button(page, 'Select tags').click();
  await button(page, 'Apply (2)').waitFor();
  await deleteElsewhere('T2');
  // The hyphen is dropped from the name on offer: typing spring-2 proposes spring2.
  await page.getByRole('searchbox').pressSequentially('spring-2');
  await button(page, 'Add new tag: spring2').click();
  await button(page, 'Apply (3)').click();
  await expect.poll(() => page.getByTestId('tagsBox').innerText()).toBe('Tags\nspring2\nworkshop');
  // The service gives the new tag its id, so any string will do. What matters is that neither
  // deleted tag is in the last request.
  expect((await sent(control, 'contacts/*')).at(-1)).toEqual({ tags: [{ tagId: 'T4' }, { tagId: expect.any(String) }] });
});

journey('a field that was just added, and the one with the focus when the keyboard comes up, stand above the button', async (all) => {
  const { page } = all;
  // A field is either a text box or, like favourite_plant, a chooser; or() accepts whichever of
  // the two exists.
  const comesIntoView = (name: string) => expect.poll(() => isInView(page, field(page, name).or(chooser(page, name)))).toBe(true);
  await openForm(all);
  for (const name of ['website', 'city', 'favourite_plant', 'notes']) {
    await button(page, 'Assign custom field').click();
    await button(page, name).click();
    if (name === 'favourite_plant') await page.getByRole('radio', { name: 'Fern' }).click();
    await comesIntoView(name);
  }
  // A lower window stands in for the keyboard coming up. The test doesn't scroll: notes, added
  // last, must come above the button by itself.
  await page.setViewportSize({ width: 390, height: 420 });
  await comesIntoView('notes');
});

journey('only its user closes a form that is filled in, and nobody while it saves', async (all) => {
  const { page, control } = all;
  const isKept = async () => expect(await field(page, 'Name').inputValue()).toBe('Ann Lee');
  await openForm(all);
  await field(page, 'Name').fill('Ann Lee');
  await field(page, 'Email').fill('ann@example.com');
  await page.getByRole('checkbox', { name: 'I have permission' }).click();

  await tapNotification(page);
  await button(page, 'Share report').first().waitFor();
  // The report lies over the form and both have a Back button, so last() picks the one on top.
  await button(page, 'Back').last().click();
  await isKept();

  const asked = page.waitForEvent('dialog');
  // The listener is set up beforehand so the dialog can't be missed, and the timeout lets evaluate
  // return before the reload begins. Dismissing the dialog keeps the page.
  await page.evaluate(() => setTimeout(() => location.reload()));
  expect((await asked).type()).toBe('beforeunload');
  await (await asked).dismiss();
  await isKept();

  // With the answer held back, the form is still saving: neither its Back button nor the browser's
  // may close it, or even bring up a question.
  const answer = await hold(page, '**/v3/contacts/');
  await button(page, 'Save').click();
  await button(page, 'Back').click();
  expect(await page.getByRole('dialog').count()).toBe(0);
  await page.goBack();
  await isKept();
  // What opens meanwhile stays when the form closes.
  await tapNotification(page);
  await button(page, 'Share report').first().waitFor();
  answer();
  await page.getByText('Contact is queued').waitFor();
  // Closing the report must lead to the list, which shows that the form beneath it has closed in
  // the meantime.
  await button(page, 'Back').last().click();
  await row(page).waitFor();
  expect(await sent(control, 'contacts')).toHaveLength(1);
});
