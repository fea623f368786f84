/*
 * Drives the contacts section of the running app in a browser and checks both what the page shows
 * and which requests it sends. Many journeys begin with openContacts, which forgets the requests
 * recorded so far and then opens the list, so the list's own first search counts as number one
 * afterwards. The row helpers read the page at one moment, while searches and events read what has
 * been recorded. Since requests and repaints follow a tap only after a while, a step waits or
 * polls before such a moment is read. Failures, delays and rights are arranged through the
 * journey's control object, before the app starts or between two steps.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { choose, layout } from './dashboard.ts';
import { button, heard, hold, journey, type Journey, openFromMenu, openPage, phoneCalls, pick, pullDown, tapTwice } from './harness.ts';

const rows = (page: Page) => page.getByTestId('contactsListItem');
/**
 * The text matches as a part and in any case, so 'Walsh' can stand for several rows. A click needs
 * a single match, so pass a whole name, or take first().
 */
const row = (page: Page, name: string) => rows(page).filter({ hasText: name });
/**
 * The name is the first line of a row's text. This doesn't wait: a list still loading gives [], so
 * wait for a row before calling it.
 */
const names = async (page: Page) => (await rows(page).allInnerTexts()).map((text) => text.split('\n')[0]);
/**
 * The searches since the last forget(), oldest first; at(-1) is the newest.
 */
const searches = (control: Journey['control']) => control.seen('POST', 'search-contacts/contacts');
const events = async (page: Page) => (await phoneCalls(page, 'logEvent')).map(([event]) => String(event));

/**
 * Forgets between opening the menu and tapping the entry, so that requests of the starting app
 * don't count but the list's first search does. It returns once a row stands there, so it can't be
 * used for an account without contacts.
 */
async function openContacts({ page, control }: Journey) {
  await button(page, 'Open main menu').click();
  await control.forget();
  await button(page, 'Contacts').click();
  await rows(page).first().waitFor();
}

/**
 * The section sent when no text has been typed. Any array of list ids will do, since the journey
 * isn't about which lists are chosen.
 */
const everybody = { campaignIdsList: expect.any(Array), logicOperator: 'and', conditions: [] };
const score = { conditionType: 'score', operator: 'numeric_gt', value: 10 };
const contains = (conditionType: string, value: string) => ({ conditionType, operatorType: 'string_operator', operator: 'contains', value });

journey('finds contacts by a text and by filters', async (all) => {
  const { page, control } = all;
  await openContacts(all);
  await button(page, 'More filters').click();
  await button(page, 'Score').click();
  await button(page, 'is greater than').click();
  const value = page.getByLabel('Value');
  // The field has to take the focus by itself; fill() would focus it anyway and so hide it if that
  // didn't happen.
  await expect.poll(() => value.evaluate((field) => field === document.activeElement)).toBe(true);
  await value.fill('10');
  await button(page, 'Apply').click();
  await button(page, 'Score > 10').waitFor();
  // One search came from opening the list, the second from the filter.
  await expect.poll(async () => (await searches(control)).length).toBe(2);

  await button(page, 'Search').click();
  // The letters come 250 ms apart, yet the full comparison below has room for one search only
  // between the filter and 'anna': that for 'ann'. Searches for 'a' or 'an' would make the list
  // too long.
  await page.getByRole('searchbox').pressSequentially('ann', { delay: 250 });
  await expect.poll(async () => (await searches(control)).length).toBe(3);
  for (const text of await rows(page).allInnerTexts()) expect(text.toLowerCase()).toContain('ann');
  // The next one comes after whatever the letters before have asked for.
  await page.getByRole('searchbox').fill('anna');
  // The quotes belong to the JSON, so the earlier search for "ann" can't pass for this one.
  await expect.poll(async () => JSON.stringify((await searches(control)).at(-1)?.body)).toContain('"anna"');
  // Compares the whole history: the arrays must agree in length, while the objects may hold more
  // than is named here. A typed text replaces the section for everybody with an 'or' over email
  // and name, and the filter stays behind it as a section of its own.
  expect((await searches(control)).map(({ query, body }) => [query, (body as { section: object[] }).section])).toMatchObject([
    [{ page: '1', perPage: '50', 'sort[createdOn]': 'desc' }, [everybody]],
    [{ page: '1' }, [everybody, { logicOperator: 'and', conditions: [score] }]],
    [{ page: '1' }, [{ logicOperator: 'or', conditions: [contains('email', 'ann'), contains('name', 'ann')] }, { logicOperator: 'and', conditions: [score] }]],
    [{ page: '1' }, [{ logicOperator: 'or', conditions: [contains('email', 'anna'), contains('name', 'anna')] }, expect.anything()]],
  ]);
});

journey('an answer to an older search never takes the place of a newer one', async (all) => {
  const { page, control } = all;
  await openContacts(all);
  // Set only after the list has loaded, so that the delay meets the search for 'ann'. The search
  // for 'walsh' has to be answered sooner, or the journey would prove nothing.
  await control.slow('search-contacts/contacts', 1500, 1);
  await button(page, 'Search').click();
  await page.getByRole('searchbox').fill('ann');
  // Starts to listen while the answer is still held back, and is awaited only further down;
  // listening later could miss it. Requests without a body count as no match.
  const older = page.waitForResponse((answer) => answer.request().postData()?.includes('"ann"') ?? false);
  // The older search must have left before the text changes, otherwise there would be no late
  // answer.
  await expect.poll(async () => (await searches(control)).length).toBe(2);
  await page.getByRole('searchbox').fill('walsh');
  await row(page, 'Walsh').first().waitFor();
  // The names are taken before the late answer and compared after it. The first Walsh row has been
  // waited for, so the check with every() doesn't pass on an empty list.
  const found = await names(page);
  await heard(page, older);
  expect(await names(page)).toEqual(found);
  expect(found.every((name) => name?.includes('Walsh'))).toBe(true);
});

journey('the list goes on where one quick scroll leads to its end', { browser: { viewport: { width: 390, height: 2700 } } }, async (all) => {
  const { page, control } = all;
  await openContacts(all);
  const pages = async () => (await searches(control)).length;
  // So tall a window asks for the second one at once.
  await expect.poll(pages).toBe(2);
  // Climbs from a row to the element that scrolls, then waits frame by frame until the content is
  // at least twice as high as the visible part: with 2000 pixels in view, 4000 of content. Only
  // then does it scroll, in a single smooth movement to the end as it is at that moment. No
  // further scrolling follows, so this one has to be enough to ask for more.
  await rows(page).first().evaluate(async (first) => {
    let list: Element = first;
    while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!;
    while (list.scrollHeight < 2 * list.clientHeight) await new Promise(requestAnimationFrame);
    list.scrollTo({ top: list.scrollHeight, behavior: 'smooth' });
  });
  await expect.poll(pages).toBeGreaterThan(2);
});

journey('selects contacts for a message, and keeps them while one is looked at', async (all) => {
  const { page } = all;
  await openContacts(all);
  // Takes the second and the fourth row and skips the first and the third.
  const [, first, , second] = await names(page);
  for (const name of [first!, second!]) await page.getByRole('checkbox', { name }).click();
  // A tap on the row opens the contact, where a tap on its checkbox selects it. Both selections
  // must still be there after the way back.
  await row(page, first!).click();
  await page.getByTestId('tagsBox').waitFor();
  await button(page, 'Back').click();
  await page.getByText('Selected 2').waitFor();
  await button(page, 'Send message').waitFor();

  // Deleting a selected contact from its own page must also take it out of the selection, so the
  // count falls from 2 to 1.
  await row(page, second!).click();
  await button(page, 'Delete contact').click();
  await button(page, 'Delete').click();
  // A tap on the count ends the selection, which shows in the button for adding being there again.
  await page.getByText('Selected 1').click();
  await button(page, 'Add contact').waitFor();
  // Neither looking at a contact nor ending the selection may add an event of this kind; events
  // with other beginnings are left out.
  expect((await events(page)).filter((event) => event.startsWith('contact_'))).toEqual([
    'contact_selected', 'contact_selected', 'contact_delete_action', 'contact_delete_confirmation',
  ]);
});

journey('whom the service adds a moment later shows by themselves, and can be written to', { signedIn: 'new@quillmere.example' }, async (all) => {
  const { page, control } = all;
  const added = Promise.withResolvers<void>();
  // Tells the page at once that the contact is accepted, but passes the request on to the service
  // only when the promise is resolved. In between, the service doesn't know the contact yet.
  await page.route('**/v3/contacts/', async (route) => {
    await route.fulfill({ status: 202 });
    await added.promise;
    await route.fetch();
  });
  await openFromMenu(page, 'Contacts');
  await button(page, 'Add contact').click();
  await button(page, 'Add contact manually').click();
  await page.getByRole('textbox', { name: 'Name', exact: true }).fill('Ann Lee');
  await page.getByRole('textbox', { name: 'Email', exact: true }).fill('ann@example.com');
  await page.getByRole('checkbox', { name: 'I have permission' }).click();
  await button(page, 'Save').click();
  // The second search runs while the contact is still held back and can't find it. Releasing it
  // only now means that the row can come from nothing but a later search, which no tap asks for.
  await expect.poll(async () => (await searches(control)).length).toBe(2);
  added.resolve();
  await row(page, 'Ann Lee').waitFor();
  await page.getByRole('tab', { name: 'Lists', exact: true }).click();
  await page.getByTestId('listsListItem').getByText('1 contacts').waitFor();
  // The choice of recipients has to know the list too, and offer it although it had no contact
  // when the journey began.
  await openPage(page, 'addRecipients', { campaigns: [], segments: [], contacts: [] });
  await page.getByRole('checkbox', { name: /My first list/ }).click();
  await button(page, 'Apply (1)').waitFor();
});

journey('a deleted contact leaves the list, one that can\'t be deleted stays', async (all) => {
  const { page, control } = all;
  await openContacts(all);
  // The second name is kept because it must move to the top once the first is deleted.
  const [name, next] = await names(page);
  await row(page, name!).click();
  await control.fail('DELETE', 'contacts/*', 500, { times: 1 });
  // The first round declines and the second confirms, so the single failure is met by the
  // confirmed deletion.
  for (const answer of ["Don't delete", 'Delete']) {
    await button(page, 'Delete contact').click();
    await button(page, answer).click();
  }
  await page.getByText("We couldn't delete this contact").waitFor();
  await control.forget();
  // Keeps the deletion unanswered until release() is called, so that the page can be examined
  // while it is under way.
  const release = await hold(page, '**/contacts/*');
  // A quick double tap asks once, and leaves the question open.
  await button(page, 'Delete contact').dblclick();
  await button(page, 'Delete').click();
  // Both conditions must hold for the same element: the delete icon itself is the one that is
  // busy.
  await page.getByTestId('deleteIcon').and(page.locator('[aria-busy=true]')).waitFor();
  for (const change of ['Edit contact', 'Select tags']) expect(await button(page, change).isDisabled()).toBe(true);
  expect(await button(page, 'Edit contact').evaluate((one) => getComputedStyle(one).opacity)).toBe('0.5');
  release();
  // The next contact moves up without a new search: the row is taken out of the list already
  // loaded. Requests were forgotten after the failed attempt, so only the successful one counts.
  await expect.poll(async () => (await names(page))[0]).toBe(next);
  expect(await searches(control)).toEqual([]);
});

journey('shows a contact at once, and what has failed after another try', async (all) => {
  const { page, control } = all;
  await openContacts(all);
  const [name] = await names(page);
  await control.fail('GET', 'contacts/*', 500, { times: 2 });
  await control.slow('contacts/*', 700);
  await row(page, name!).click();
  // The limit of 600 is shorter than the delay of 700 set for the answer, so the name can only
  // come from the row that was tapped.
  await page.getByRole('heading', { name: name! }).waitFor({ timeout: 600 });
  await button(page, 'Refresh').waitFor();
  expect(await button(page, 'Edit contact').count()).toBe(0);
  await button(page, 'Refresh').click();
  // The activity has a Refresh button of its own; looking inside the region keeps it apart from
  // the page's.
  const activity = page.getByRole('region', { name: 'Contact activity' });
  await activity.getByRole('button', { name: 'Refresh' }).click();
  // Either an activity or the note that there is none will do, as both mean that loading has
  // worked.
  await activity.getByText(/Message|There is no activity/).first().waitFor();
  expect(await button(page, 'Refresh').count()).toBe(0);
});

/**
 * 64 letters without a space, so there is no natural place to break the line.
 */
const long = 'Abcdefgh'.repeat(8);
/**
 * The name consists of blanks only and has to count as empty, so the page's heading falls back to
 * the email.
 */
const nobody = { contactId: 'C1', name: '  ', email: 'nobody@example.com', campaign: { campaignId: 'L1', name: `List${long}` } };
/**
 * Four cases: nothing but null, one overlong value, a value beside a null, and a plain value.
 */
const fields = Object.entries({ a: [null], b: [long], c: ['x', null], d: ['y'] }).map(([name, values]) => (
  { customFieldId: name, name, values, valueType: 'string', format: 'text', hidden: 'false' }
));

journey('keeps long names in their boxes, and shows nothing for what is empty', async ({ page, control }) => {
  const details = { timeZone: '', ipAddress: '', origin: 'api', tags: [{ tagId: 'T1', name: `Tag${long}` }], customFieldValues: fields };
  // Here fail() serves to give a fixed answer: the status is 200 and the body is made up above.
  await control.fail('GET', 'contacts/C1', 200, { body: { ...nobody, ...details } });
  await button(page, 'Open main menu').waitFor();
  await openPage(page, 'contactDetails', nobody);
  await page.getByTestId('tagsBox').waitFor();
  expect(await page.getByRole('heading', { level: 1 }).last().innerText()).toBe('nobody@example.com');
  for (const name of [`List${long}`, `Tag${long}`]) {
    const { x, width } = (await page.getByText(name).boundingBox())!;
    // Both margins must be at least 40 on a screen 390 wide. A box at x = 40 may be 310 wide,
    // since 390 - 40 - 310 = 40; at 311 it fails.
    expect([x, 390 - x - width].every((margin) => margin >= 40)).toBe(true);
  }
  await button(page, 'Show more: Custom fields').click();
  // 'A' is followed directly by 'B' because its only value is null, and 'C' shows 'x' alone.
  // Splitting at runs of line breaks keeps the spacing out of the comparison.
  expect((await page.getByTestId('customFieldsBox').innerText()).split(/\n+/)).toEqual(['Custom fields', 'A', 'B', long, 'C', 'x', 'D', 'y', 'Show less']);
});

const permissions = (...newPermissions: string[]) => ({ body: { campaignPermissions: [], newPermissions } });

journey('a contact\'s picture flies from the list to the contact\'s page and back', async (all) => {
  const { page } = all;
  await openContacts(all);
  // Where the picture is as it sets out.
  await page.evaluate(() => {
    // Wraps the browser's animate() and notes the height at which each element stands right after
    // its animation has begun, so the first position of the flight is included. It must be a plain
    // function, as it needs the element as its this, and it hands the animation back so that
    // callers go on as before.
    const starts: number[] = [];
    Object.assign(window, { starts });
    const { animate } = Element.prototype;
    Element.prototype.animate = function (...motion) {
      const flight = animate.apply(this, motion);
      starts.push(this.getBoundingClientRect().y);
      return flight;
    };
  });
  const starts = () => page.evaluate(() => (window as unknown as { starts: number[] }).starts);
  const fifth = await rows(page).nth(4).boundingBox();
  await rows(page).nth(4).click();
  await expect.poll(starts).toHaveLength(1);
  // Waits until the flight is over before going back. Endless animations are left out, as waiting
  // for them would never finish.
  await page.waitForFunction(() => document.getAnimations().every(({ effect }) => effect?.getTiming().iterations === Infinity));
  await button(page, 'Back').click();
  await expect.poll(starts).toHaveLength(2);
  // With the fifth row at 400, the way there must start below 300 on the screen; if it starts at
  // 420, the way back must start above 320, near the top where the contact's page shows the
  // picture.
  const [there = 0, back = 0] = await starts();
  expect(there).toBeGreaterThan((fifth?.y ?? 0) - 100);
  expect(back).toBeLessThan(there - 100);
});

journey('asks once for the picture of a contact who has none', async (all) => {
  const { page, control } = all;
  const answered = new Set<string>();
  // Listens from before the list opens, so that no answer is missed.
  page.on('response', (response) => answered.add(new URL(response.url()).pathname));
  const asked = async () => (await control.seen('GET', '/avatar/*')).map(({ path }) => path);
  await openContacts(all);
  // Goes on only when more than five pictures have been asked for and each has its answer.
  // Otherwise a repeated request might merely be due to an answer still on its way.
  await expect.poll(async () => {
    const paths = await asked();
    return paths.length > 5 && paths.every((path) => answered.has(path));
  }).toBe(true);
  // Three occasions to ask again: a reloaded list, a return from another section and the contact's
  // own page.
  await pullDown(page);
  await expect.poll(async () => (await searches(control)).length).toBe(2);
  await openFromMenu(page, 'Dashboard');
  await openFromMenu(page, 'Contacts');
  await rows(page).first().click();
  await page.getByTestId('tagsBox').waitFor();
  const pictures = await asked();
  // A set drops duplicates, so the two lists are equal only if no picture was asked for twice.
  expect(pictures).toEqual([...new Set(pictures)]);
});

journey('loads a contact anew when its page is pulled down', async (all) => {
  const { page, control } = all;
  await openContacts(all);
  await rows(page).first().click();
  await page.getByTestId('tagsBox').waitFor();
  await control.forget();
  // Pulls by hand instead of with pullDown, because the moment before the finger lifts matters:
  // nothing may be loaded until then.
  await page.mouse.move(200, 200);
  await page.mouse.down();
  await page.mouse.move(200, 400, { steps: 10 });
  expect(await control.seen('GET', 'contacts/*')).toEqual([]);
  await page.mouse.up();
  await expect.poll(() => control.seen('GET', 'contacts/*')).not.toEqual([]);
});

journey('offers only what the user has a right to', {
  before: (control) => control.fail('GET', 'accounts/permissions', 200, permissions('contacts_view_all_lists')),
}, async (all) => {
  const { page } = all;
  await openContacts(all);
  const tabs = await page.getByRole('tab').allInnerTexts();
  // A tab's text can go on after its name, so only the first line is compared.
  expect(tabs.map((text) => text.split('\n')[0])).toEqual(['Contacts', 'Lists', 'Inactive contacts']);
  expect(await button(page, 'Add contact').count()).toBe(0);
  const [name] = await names(page);
  // Even a press of 700 ms has to open the contact's page for this user.
  await row(page, name!).click({ delay: 700 });
  await page.getByTestId('tagsBox').waitFor();
  // Counted only after the page has loaded, since a count of 0 would also hold for a page not yet
  // drawn.
  for (const action of ['Delete contact', 'Edit contact', 'Select tags']) expect(await button(page, action).count()).toBe(0);
  await button(page, 'Back').click();
  await page.getByRole('heading', { name: 'Contacts' }).waitFor();
});

journey('changes a filter from its chip, and takes it away', async (all) => {
  const { page, control } = all;
  // The filter's conditions stand in the second section; without a filter there is none, which
  // gives undefined.
  const sent = async () => (await searches(control)).map(({ body }) => (body as { section: { conditions: object[] }[] }).section[1]?.conditions);
  const date = { conditionType: 'subscription_date', operatorType: 'date_operator' };
  await openContacts(all);
  await button(page, 'More filters').click();
  // The second tap isn't for the answer that stands there by then.
  await tapTwice(page, button(page, 'Subscription date'));
  await button(page, 'after').click();
  await page.getByRole('combobox').click();
  await pick(page, 'date', '2025-03-05');
  await button(page, 'Apply').click();

  // The chip leads back into the filter, from where the condition itself can be chosen anew.
  await button(page, 'Subscription date after Mar 5, 2025').click();
  await page.getByRole('button', { name: 'Set condition' }).click();
  await button(page, 'on').click();
  for (const [end, day] of [['from', '2025-04-01'], ['to', '2025-04-30']] as const) {
    await page.getByRole('combobox', { name: end }).click();
    await pick(page, 'date', day);
  }
  await button(page, 'Apply').click();
  const chip = button(page, 'Subscription date between Apr 1, 2025 - Apr 30, 2025').getByText('Apr 30');
  // A text wider than its box has a larger scrollWidth than clientWidth, so this tells that the
  // end of the period isn't cut off.
  expect(await chip.evaluate((text) => text.scrollWidth <= text.clientWidth)).toBe(true);
  await page.getByTestId('clearSearchTextField').click();
  // Four searches: on opening, with the first date, with the period, and after clearing. The
  // period replaces the earlier condition instead of joining it, and its two days travel as one
  // value with a slash between them.
  await expect.poll(sent).toEqual([
    undefined, [{ ...date, operator: 'date_from', value: '2025-03-05' }], [{ ...date, operator: 'custom', value: '2025-04-01/2025-04-30' }], undefined,
  ]);
});

journey('tells which choices of a filter could not be loaded, and finds who was born before 2000', async (all) => {
  const { page, control } = all;
  await openContacts(all);
  await button(page, 'More filters').click();
  // Fails once, so the first attempt shows the alert and Refresh gets the choices.
  await control.fail('GET', 'custom-fields', 500, { times: 1 });
  await button(page, 'Custom field').click();
  await page.getByRole('alert').getByText("We couldn't download custom fields").waitFor();
  await button(page, 'Refresh').click();
  for (const answer of ['birthdate', 'before']) await button(page, answer).click();
  await page.getByRole('combobox').click();
  await pick(page, 'date', '1985-06-30');
  await button(page, 'Apply').click();
  await button(page, 'birthdate before Jun 30, 1985').waitFor();
});

journey('opens on the lists of the dashboard\'s card, and keeps them while the app runs', {
  stored: layout('latestSubscribers'),
}, async ({ page, control }) => {
  await choose(page, 'Latest subscribers', 'Select lists');
  // Every list is chosen at first, so the tap on 'All lists' clears them and the next one picks a
  // single list, which the button confirms with its (1).
  for (const name of ['All lists', 'Press and friends']) await page.getByRole('checkbox', { name }).click();
  await button(page, 'Apply (1)').click();
  await choose(page, 'Latest subscribers', 'Show more subscribers');
  const chosen = button(page, 'Select list: Press and friends');
  await chosen.waitFor();
  // Kept as the measure for later: sorting changes the query, while the body with the chosen list
  // must stay the same.
  const newest = (await searches(control)).at(-1)!;
  await page.getByTestId('sortChoiceButton').click();
  await page.getByRole('radio', { name: 'Name' }).first().click();

  // Leaves the section and returns without a reload; both the list and the sorting must have
  // survived.
  for (const section of ['Dashboard', 'Contacts']) await openFromMenu(page, section);
  await chosen.waitFor();
  await expect.poll(async () => (await searches(control)).at(-1)).toMatchObject({ query: { 'sort[name]': 'asc' }, body: newest.body });
});
