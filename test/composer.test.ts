/*
 * Writes, saves and sends newsletters in a browser, and compares the bodies that reach the service
 * with what was entered. The small helpers fill in one part of the wizard each, and compose()
 * joins them into a message that could be sent. Around that the journeys disturb the normal
 * course: answers come late, fail or stay away, the app restarts, a colleague changes the same
 * draft. The rules they hold to are that a newsletter goes out at most once per decision, and that
 * what was written isn't lost. Where time matters the page's clock is installed and moved by hand.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, vi } from 'vitest';
import {
  button, closePage, comeBack, finger, goBack, hold, journey, type Journey, openFromMenu, openPage, phoneCalls, pick, pullDown, tapNotification,
} from './harness.ts';

// A message takes many steps, each of which can be slow on a busy machine.
vi.setConfig({ testTimeout: 60_000 });

/**
 * Exact, because a name is otherwise matched as a part of longer ones.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const box = (page: Page, name: string) => page.getByRole('region', { name, exact: true });
/**
 * The message sits three frames deep. Each use looks the frames up anew, so it also works after
 * the content has been replaced.
 */
const content = (page: Page) => box(page, 'Design and content').frameLocator('iframe').frameLocator('iframe').frameLocator('iframe');

async function openDrafts(page: Page) {
  await openFromMenu(page, 'Email marketing');
  await page.getByRole('tab', { name: 'Drafts', exact: true }).click();
  // Ends with a draft that is known to be there, which shows that the list has been loaded.
  await draft(page, 'Thank-you for regulars').waitFor();
}

const draft = (page: Page, name: string) => page.getByTestId('draftsListItem').filter({ hasText: name });

async function chooseRecipients(page: Page) {
  await button(page, 'Add recipients').click();
  await page.getByRole('checkbox', { name: 'Garden letter' }).click();
  // The number on the button depends on how many lists are ticked, so any digit will do.
  await button(page, /^Apply \(\d/).click();
}

async function chooseContent(page: Page, source: string) {
  // The button has two wordings; accepting both lets this serve a message with or without content.
  await button(page, /^(Design|Change) message$/).click();
  await button(page, source).click();
}

async function write(page: Page, html: string) {
  await chooseContent(page, 'Create new plain text email');
  // Closes the page of the editor with the HTML as its result, so nothing has to be typed into it.
  await closePage(page, 'createNewsletterMessage', html);
}

async function openWizard(page: Page) {
  // The menu shows that the app has started; only then is it asked to open a page.
  await button(page, 'Open main menu').waitFor();
  await openPage(page, 'createNewsletter');
}

/** Fills in a newsletter that could go out. */
async function compose({ page }: Journey) {
  await openWizard(page);
  await field(page, 'Name').fill('Spring news');
  await field(page, 'Subject').fill('What blooms now');
  await chooseRecipients(page);
  await write(page, '<p>Hello</p>');
  // The button may lag behind the last entry, so its state is polled. Callers rely on being able
  // to press Send at once.
  await expect.poll(() => button(page, 'Send').isEnabled()).toBe(true);
}

/**
 * The bodies in the order in which they arrived. Their number tells how often something was sent,
 * so the checks below compare the whole list.
 */
const sent = async (control: Journey['control'], path = 'newsletters') => (await control.seen('POST', path)).map(({ body }) => body);

journey('a newsletter goes out once, as it was chosen, and can be cancelled for a minute', async (all) => {
  const { page, control } = all;
  await openFromMenu(page, 'Email marketing');
  // The phone's clock is a day ahead.
  await page.clock.install({ time: Date.now() + 24 * 3_600_000 });
  await compose(all);
  // The time of the test itself, which runs correctly while the page's clock is a day ahead.
  const now = Date.now();
  // Half a second without an answer gives the second click of the double click the chance to send
  // once more.
  await control.slow('newsletters', 500, 1);
  await button(page, 'Send').dblclick();
  // Any number from 50 to 60 is accepted, since some seconds may pass before the countdown is
  // read.
  await page.getByRole('timer', { name: /^(60|5\d)$/ }).waitFor();
  const bodies = await sent(control);
  // Compared with toEqual, so a field too many fails as well as a missing one.
  expect(bodies).toEqual([{
    name: 'Spring news', subject: 'What blooms now', type: 'broadcast', content: { html: '<p>Hello</p>', plain: null, source: null },
    fromField: { fromFieldId: 'F1' }, replyTo: { fromFieldId: 'F1' }, campaign: { campaignId: 'L1' }, sendOn: expect.stringMatching(/\+0000$/),
    flags: ['openrate'], sendSettings: { selectedCampaigns: ['L1'], quenzo: 'false', kelvix: 'false' }, editor: 'custom',
  }]);
  // The time of sending must follow the true time. Had it been taken from the phone, the
  // difference would be about 86,400 seconds larger. The range of 135 to 160 seconds leaves room
  // beyond the minute of the countdown.
  const wait = Date.parse((bodies[0] as { sendOn: string }).sendOn) - now;
  expect(wait).toBeGreaterThan(135_000);
  expect(wait).toBeLessThan(160_000);

  // The answer decides, also when the countdown ends before it comes.
  let answer = () => {};
  const asked = new Promise<void>((resolve) => (answer = resolve));
  // Holds the request to cancel until answer() is called, then lets it through to the service.
  await page.route('**/newsletters/*/cancel', async (route) => {
    await asked;
    await route.continue();
  });
  // Leaves at most 8 of the 60 seconds. The next jump of 9 seconds makes it 61, so the countdown
  // runs out while the request to cancel is still open.
  await page.clock.fastForward(52_000);
  await button(page, 'Cancel sending').dblclick();
  await page.clock.fastForward(9_000);
  await page.getByRole('timer', { name: '0' }).waitFor();
  answer();
  // The cancelled newsletter is a draft again, although the timer had already reached 0.
  await draft(page, 'Spring news').waitFor();
  expect(await sent(control, 'newsletters/*/cancel')).toHaveLength(1);
  // Takes the last three events of messages, which leaves out what was logged on the way there.
  expect((await phoneCalls(page, 'logEvent')).filter(([event]) => String(event).startsWith('message_')).slice(-3)).toEqual([
    ['message_select_content', { type: 'new_text_message' }], ['message_send', { time: 'Now', editor_type: 'custom' }], ['message_canceled', undefined],
  ]);
});

journey('a send without an answer leads to the newsletters, and to no second one', async (all) => {
  const { page, control } = all;
  const newsletter = page.getByTestId('newsletterListItem').filter({ hasText: 'Spring news' });
  // Puts the list of newsletters beneath the wizard, which is where the journey ends after leaving
  // it.
  await openFromMenu(page, 'Email marketing');
  await compose(all);
  await page.clock.install();
  await control.silence('POST', 'newsletters', 1);
  await button(page, 'Send').click();
  // Only when the request has arrived may the clock jump, as its time limit starts with it.
  await expect.poll(() => sent(control)).toHaveLength(1);
  await page.clock.fastForward(50_000);
  // After 50 seconds the app still waits, and after 65 it has given up: sending gets far longer
  // than a moment before its outcome is called uncertain.
  expect(await page.getByText('Your message may have been sent').count()).toBe(0);
  await page.clock.fastForward(15_000);
  await page.getByText('Your message may have been sent').waitFor();
  // A second press could send the newsletter twice, so the button stays off until the user has
  // seen the list.
  expect(await button(page, 'Send').isEnabled()).toBe(false);

  // Who hasn't seen the newsletters knows no more than before.
  await control.fail('GET', 'newsletters', 500);
  await button(page, 'Go to Newsletters').click();
  await button(page, 'Refresh').last().waitFor();
  await button(page, 'Back').last().click();
  // The list couldn't be loaded, so the visit has cleared up nothing and the button is still off.
  expect(await button(page, 'Send').isEnabled()).toBe(false);
  await button(page, 'Go to Newsletters').click();
  await button(page, 'Refresh').last().waitFor();
  await control.calm();
  await button(page, 'Refresh').last().click();
  await newsletter.last().waitFor();
  expect(await page.getByRole('button', { name: /Scheduled/ }).first().innerText()).toContain('Spring news');
  await button(page, 'Back').last().click();
  // Now that the list has been shown, the user can judge for themselves, and sending is allowed
  // again.
  await button(page, 'Send').and(page.locator(':enabled')).waitFor();
  expect(await field(page, 'Subject').inputValue()).toBe('What blooms now');
  expect(await sent(control)).toHaveLength(1);
  await button(page, 'Back').click();
  // Leaves the wizard without saving what is in it.
  await button(page, 'No').click();
  await newsletter.waitFor();
});

journey('who starts the app again after it ended while a newsletter was being sent learns of it, and finds what they wrote', async (all) => {
  const { page, control } = all;
  await compose(all);
  await control.silence('POST', 'newsletters', 1);
  await button(page, 'Send').click();
  await expect.poll(() => sent(control)).toHaveLength(1);
  // It starts by a notification, whose newsletter is there before the wizard.
  const answer = await hold(page, '**/CreateNewsletterPage-*.js');
  // Ends the app while the request is still unanswered; what the wizard knew must come from
  // storage after this.
  await page.reload();
  await tapNotification(page);
  // The newsletter of the notification is there while the code of the wizard is still held back,
  // so the two open in the less usual order.
  await button(page, 'Reuse message').waitFor();
  answer();
  // Closes the newsletter and uncovers the wizard that was restored beneath it.
  await goBack(page);
  await page.getByText('Your message may have been sent').waitFor();
  expect([await field(page, 'Name').inputValue(), await field(page, 'Subject').inputValue()]).toEqual(['Spring news', 'What blooms now']);
  await content(page).getByText('Hello').waitFor();
  await button(page, 'Go to Newsletters').click();
  await page.getByTestId('newsletterListItem').filter({ hasText: 'Spring news' }).waitFor();
  // A second restart, after the newsletter was seen in the list: by then the message counts as
  // settled and must not be restored again.
  await page.reload();
  await button(page, 'Open main menu').waitFor();
  await openWizard(page);
  await field(page, 'Subject').waitFor();
  expect(await field(page, 'Subject').inputValue()).toBe('');
  // The field has been waited for, so the wizard is drawn and a notice would be there if it were
  // coming.
  expect(await page.getByText('Your message may have been sent').count()).toBe(0);
});

journey('a refused send keeps everything, and what has gone out shows whatever was searched for before', async (all) => {
  const { page, control } = all;
  await openFromMenu(page, 'Email marketing');
  await button(page, 'Search').click();
  await page.getByRole('searchbox').fill('Workshop');
  await page.getByRole('searchbox').press('Enter');
  await button(page, 'Select list: All lists').click();
  // The first click takes away all lists, the second ticks one that the new newsletter doesn't go
  // to. Search and list would therefore both hide it.
  for (const name of ['All lists', 'Workshop guests']) await page.getByRole('checkbox', { name }).click();
  await button(page, 'Apply (1)').click();
  await compose(all);
  // Refused once, so the second press of Send goes through with nothing entered again.
  await control.fail('POST', 'newsletters', 500, { times: 1 });
  await button(page, 'Send').click();
  await page.getByText("We couldn't send your message").waitFor();
  await button(page, 'Send').click();
  await button(page, 'Cancel sending').waitFor();
  await button(page, 'Go to Newsletters').click();
  // The row can only be visible if both the search and the chosen list were given up for it.
  await page.getByTestId('newsletterListItem').filter({ hasText: 'Spring news' }).waitFor();
});

journey('what is half-written stays below a newsletter that is sent meanwhile', async (all) => {
  const { page } = all;
  await openWizard(page);
  await field(page, 'Subject').fill('Half a thought');
  // Opens a newsletter above the wizard that is being written in; reusing it puts a second wizard
  // on top.
  await tapNotification(page);
  await button(page, 'Reuse message').click();
  // Both wizards are in the document, and the last field belongs to the upper one.
  await field(page, 'Name').last().fill('Once more');
  await chooseRecipients(page);
  await button(page, 'Send').click();
  await button(page, 'Go to Newsletters').click();
  await button(page, 'Reuse message').waitFor();
  await goBack(page);
  // The lower wizard has neither been closed nor filled with the message that was sent from above
  // it.
  expect(await field(page, 'Subject').inputValue()).toBe('Half a thought');
});

journey('goes out when the clocks of the chosen time zone show the time', { browser: { timezoneId: 'Europe/Warsaw' } }, async (all) => {
  const { page, control } = all;
  await compose(all);
  await page.getByTestId('newMessageWhenDropdown').click();
  await page.getByRole('radio', { name: 'Send later' }).click();
  const zone = page.getByTestId('newMessageTimezoneDropdown');
  // Fits winter and summer alike: CET with +1 and CEST with +2.
  await zone.filter({ hasText: /^Europe\/Warsaw CES?T \(GMT\+[12]:00\)$/ }).waitFor();
  const time = page.getByTestId('newMessageDateAndTimeDropdown');
  await time.click();
  // Compares month and day as text, which works because both have two digits. The day of 10 March
  // already counts as over, so the chosen 11th lies ahead in any time zone: on 9 March this year
  // is taken, on 10 March the next.
  const isOver = new Date().toISOString().slice(5, 10) >= '03-10';
  const year = new Date().getFullYear() + (isOver ? 1 : 0);
  await pick(page, 'date', `${year}-03-11`);
  await pick(page, 'time', '18:00');
  const chosen = time.filter({ hasText: `Mar 11, ${year} 6:00 PM` });
  await chosen.waitFor();
  // Another day without a time is none, also after a double tap on its OK. Nor does one open what lies below the last dialog.
  await time.click();
  // Remembers where OK is while the dialog is there, to tap the same spot after it has gone.
  const { x, y } = (await page.locator('dialog').getByRole('button', { name: 'OK' }).boundingBox())!;
  await page.clock.install();
  // With the clock standing still, no time passes in the page between the taps, so they count as
  // quick ones however slow the machine is.
  await page.clock.pauseAt(Date.now() + 60_000);
  await pick(page, 'date', `${year}-03-12`);
  await page.locator('input[type=time]').waitFor();
  // Falls on the dialog for the time, which has just taken the place of the one for the day. It
  // must not confirm a time that nobody has chosen.
  await page.touchscreen.tap(x + 10, y + 10);
  await page.locator('input[type=time]').press('Escape');
  await page.locator('dialog').waitFor({ state: 'detached' });
  // No dialog is left, so this tap reaches the wizard itself and must not open anything there.
  await page.touchscreen.tap(x + 10, y + 10);
  await page.clock.resume();
  // Still the 11th: the 12th was picked but dropped along with its missing time.
  await chosen.waitFor();
  await zone.click();
  await page.getByRole('searchbox').fill('tokyo');
  await page.getByRole('radio', { name: 'Asia/Tokyo JST (GMT+9:00)' }).click();
  await zone.filter({ hasText: 'Asia/Tokyo' }).waitFor();
  // Another zone leaves the day and time on display as they are; what changes is the moment they
  // stand for.
  await chosen.waitFor();
  await button(page, 'Send').click();
  await page.getByText('Your message will be sent according to your settings.').waitFor();
  // 18:00 in Tokyo is 9 hours ahead of UTC, hence 09:00. Had the zone of the browser been used, it
  // would be 17:00, as Warsaw is at +1 on that day.
  expect(await sent(control)).toMatchObject([{ sendOn: `${year}-03-11T09:00:00+0000` }]);
});

journey('a draft is saved in its place, and comes back as it is by then', async ({ page, control, url }) => {
  await openDrafts(page);
  await button(page, 'Search').last().click();
  // Leaves a search in place that the new draft doesn't match, and yet the draft has to appear in
  // the list further down.
  await page.getByRole('searchbox').fill('Wholesale');
  await draft(page, 'Thank-you for regulars').waitFor({ state: 'detached' });
  await button(page, 'Create newsletter').click();
  await field(page, 'Subject').fill('Plans');
  await write(page, '<p>Plans</p>');
  // Keeps the first save under way for half a second, so that the subject is changed before its
  // answer comes.
  await control.slow('newsletters', 500, 1);
  await button(page, 'Save as draft').click();
  await field(page, 'Subject').fill('Better plans');
  await button(page, 'Back').last().click();
  // The later subject isn't part of the first save, so the wizard has to ask, and Yes saves a
  // second time.
  await page.getByRole('dialog', { name: 'Unsaved changes' }).getByRole('button', { name: 'Yes' }).click();
  await draft(page, 'Untitled message').click();
  await page.getByText('Better plans').waitFor();
  const common = { name: 'Untitled message', type: 'draft', flags: ['openrate'] };
  const [first, second, ...others] = await control.seen('POST', 'newsletters*');
  // The empty list for the others proves that there were two saves and no more. The first creates
  // the draft.
  expect([first?.body, others]).toEqual([expect.objectContaining({ ...common, subject: 'Plans', editor: 'custom', content: { html: '<p>Plans</p>', plain: null, source: null } }), []]);
  // The second save goes to the draft that the first one created, so no duplicate arises.
  expect(second).toMatchObject({ path: expect.stringMatching(/\/newsletters\/\w+\/draft$/), body: { ...common, subject: 'Better plans' } });
  // The content hasn't changed since the first save, so it isn't sent again.
  for (const kept of ['content', 'editor']) expect(second?.body).not.toHaveProperty(kept);

  // While its page is open, a colleague corrects it.
  const { path, headers: { authorization }, body } = second!;
  await fetch(url + path, {
    method: 'POST', headers: { authorization: authorization!, 'content-type': 'application/json' }, body: JSON.stringify({ ...body!, subject: 'Best plans' }),
  });
  // The address of the draft without its last part is the one it is read from:
  // /newsletters/M9/draft becomes /newsletters/M9. The first read fails, so the wizard can't
  // quietly go on with the old state.
  await control.fail('GET', path.replace('/draft', ''), 500, { times: 1 });
  await button(page, 'Reuse message').click();
  await button(page, 'Refresh').click();
  await page.getByText('Best plans').waitFor();
  await button(page, 'Reuse message').click();
  await content(page).getByText('Plans').waitFor();
  // The subject is the colleague's. The name is empty, because "Untitled message" was only put in
  // for a missing one and isn't taken for the user's own.
  expect([await field(page, 'Name').inputValue(), await field(page, 'Subject').inputValue()]).toEqual(['', 'Best plans']);
  expect(await box(page, 'General info').getByRole('alert').allInnerTexts()).toEqual(['This field can’t be empty']);
  // Nothing was changed in this wizard, so it closes without a question.
  await button(page, 'Back').last().click();
  await button(page, 'Reuse message').waitFor();
});

journey('a switch takes the finger that was on it when "Draft saved" came', async ({ page }) => {
  await openWizard(page);
  await field(page, 'Name').fill('Spring news');
  await field(page, 'Subject').fill('What blooms now');
  await write(page, '<p>Hello</p>');
  // Holds the answer to the save, so that it can be let go exactly while the finger is down.
  const answer = await hold(page, '**/v3/newsletters/');
  await button(page, 'Save as draft').click();
  const tracking = box(page, 'Tracking').getByRole('switch', { name: 'Click tracking', checked: false });
  // Waits until the switch holds still, so that the position measured next is the one the finger
  // will meet.
  await tracking.click({ trial: true });
  const { x, y } = (await tracking.boundingBox())!;
  const touch = await finger(page);
  await page.clock.install();
  // A clock that stands still keeps timers from running, so the notice can't go away again in the
  // middle of the touch.
  await page.clock.pauseAt(Date.now() + 60_000);
  await touch('touchStart', x + 20, y + 10);
  answer();
  await page.getByText('Draft saved').waitFor({ state: 'attached' });
  await touch('touchEnd');
  // The locator describes a switch that is off. When nothing fits it any more, the touch has
  // turned the switch on, although the notice came in between.
  await tracking.waitFor({ state: 'detached' });
});

/**
 * Fetches the picture and compares what is in it; its address alone wouldn't tell whether it has
 * changed.
 */
const drawn = (at: Locator) => at.locator('img[src]').last().evaluate((img: HTMLImageElement) => fetch(img.src).then((picture) => picture.text()));

journey('a draft that has got another design shows it wherever its picture is', async ({ page }) => {
  await openDrafts(page);
  const row = draft(page, 'Thank-you for regulars');
  // Taken before anything is changed, as the measure for all later comparisons.
  const old = await drawn(row);
  await row.click();
  const own = button(page, 'Preview').first();
  await expect.poll(() => drawn(own)).toBe(old);
  await button(page, 'Reuse message').click();
  await chooseContent(page, 'Use existing message');
  // Rows of the same kind may also lie in lists beneath this page, so only visible ones are
  // considered.
  await page.getByTestId('newsletterListItem').filter({ hasText: 'Customer offer, ', visible: true }).last().click();
  await button(page, 'Save as draft').click();
  await page.getByText('Draft saved').waitFor();
  const now = await drawn(button(page, 'Preview').last());
  // Makes sure that the two designs differ at all; otherwise the comparisons below would pass for
  // nothing.
  expect(now).not.toBe(old);
  await goBack(page);
  // Goes back through the page of the draft, its wizard and the list. Each of them may replace its
  // picture a little later, so each is polled.
  await expect.poll(() => drawn(own)).toBe(now);
  await button(page, 'Reuse message').click();
  await expect.poll(() => drawn(button(page, 'Preview').last())).toBe(now);
  await goBack(page);
  await goBack(page);
  await expect.poll(() => drawn(row)).toBe(now);
});

journey('a draft that a colleague has changed shows it in its row, once the list is drawn down or its page was open', async ({ page, control, url }) => {
  await openDrafts(page);
  const row = draft(page, 'Thank-you for regulars');
  const { access_token: token } = await control.signIn('anna@greenleaf.example');
  const headers = { authorization: `Bearer ${token}`, 'content-type': 'application/json' };
  const drafts = await (await fetch(`${url}/v3/newsletters?query[type]=draft`, { headers })).json() as { newsletterId: string; name: string }[];
  // Splits the id from the other fields: the id goes into the address, the rest is sent back as it
  // was, so that only the content changes.
  const { newsletterId, ...known } = drafts.find(({ name }) => name === 'Thank-you for regulars')!;
  const change = (html: string) => fetch(`${url}/v3/newsletters/${newsletterId}/draft`, {
    method: 'POST', headers, body: JSON.stringify({ ...known, fromField: { fromFieldId: 'F1' }, content: { html, plain: null } }),
  });
  let before = await drawn(row);
  // Moves the measure on after each success. Without that, the second check would be compared with
  // the oldest picture and pass on the strength of the first change.
  const isNew = async () => {
    await expect.poll(() => drawn(row)).not.toBe(before);
    before = await drawn(row);
  };
  await change('<p>Tulips');
  await pullDown(page);
  await isNew();
  // This time the list isn't drawn down. Opening the page of the draft and going back has to be
  // enough to renew the row.
  await change('<p>Roses');
  await row.click();
  await button(page, 'Reuse message').waitFor();
  await goBack(page);
  await isNew();
});

journey('an existing message that can\'t be loaded leaves the content as it was', async (all) => {
  const { page, control } = all;
  await compose(all);
  // No single newsletter can be read now, while the list of drafts is another address and still
  // loads.
  await control.fail('GET', 'newsletters/*', 500);
  // Picks a draft as the new content and answers the question whether to give up the present one;
  // "No" has to leave it alone.
  const take = async (name: string, givesUpText = 'Yes') => {
    await chooseContent(page, 'Use existing message');
    await page.getByRole('tab', { name: 'Drafts', exact: true }).click();
    await draft(page, name).click();
    await page.getByRole('dialog', { name: 'Unsaved changes' }).getByRole('button', { name: givesUpText }).click();
  };
  await take('Directions to the kiln', 'No');
  await content(page).getByText('Hello').waitFor();
  await take('Press visit at the kiln');
  await page.getByText("We couldn't load this message").waitFor();
  // The user had agreed to give up the content, but with nothing to put in its place it stays.
  await content(page).getByText('Hello').waitFor();
  await control.calm();
  await take('Directions to the kiln');
  // The "<" shows as a plain sign, so the text wasn't read as HTML on its way into the frame.
  await content(page).getByText('the path < 100 m').waitFor();
  await button(page, 'Send').click();
  await button(page, 'Cancel sending').waitFor();
  // The draft was a plain text, so it is sent as one, and the HTML from compose() is gone.
  expect(await sent(control)).toMatchObject([{ content: { html: null, plain: expect.stringContaining('the path < 100 m') }, editor: 'custom' }]);
});

journey('a message shows as it was edited, and the browser\'s back button stays the app\'s', async ({ page }) => {
  await openWizard(page);
  await write(page, '<p>Hello</p>');
  await chooseContent(page, 'Edit message');
  await closePage(page, 'createNewsletterMessage', '<p>Good morning</p>');
  await content(page).getByText('Good morning').waitFor();
  // The browser's own back step must end up with the app, which asks first, and not leave the page
  // with the message in it.
  await page.evaluate(() => history.back());
  await page.getByRole('dialog', { name: 'Unsaved changes' }).waitFor();
});

journey('a sent newsletter goes out again as the service has it', async ({ page, control }) => {
  await openFromMenu(page, 'Email marketing');
  await page.getByTestId('newsletterListItem').filter({ hasText: 'Customer offer, ' }).first().click();
  await button(page, 'Reuse message').click();
  await chooseRecipients(page);
  // The switch is taken over from the sent newsletter as on. Turning it off must show in the
  // flags, where the other two remain.
  await box(page, 'Tracking').getByRole('switch', { name: 'Click tracking', checked: true }).click();
  await button(page, 'Send').click();
  await button(page, 'Cancel sending').waitFor();
  const source = { resourceId: expect.stringMatching(/^M/), resourceType: 'newsletter' };
  // The content is sent as a reference to the earlier newsletter, with no copy of its text, and
  // the editor stays the one it was made with.
  expect(await sent(control)).toMatchObject([{ content: { html: null, plain: null, source }, editor: 'editor_v3', flags: ['ecommerce_tracking', 'openrate'] }]);
});

journey('goes to those who were selected, and to nobody else', async ({ page, control }) => {
  await openFromMenu(page, 'Contacts');
  await page.getByTestId('contactsListItem').first().waitFor();
  // Leaves out the contact in between, so the selection isn't simply the first two rows.
  for (const at of [0, 2]) await page.getByRole('checkbox').nth(at).click();
  await button(page, 'Send message').click();
  await box(page, 'Recipients').getByText('recipients selected manually').waitFor();
  expect(await button(page, 'Update recipients').count()).toBe(0);
  await field(page, 'Name').fill('Thanks');
  await field(page, 'Subject').fill('Thank you');
  await write(page, '<p>Thank you</p>');
  await button(page, 'Send').click();
  await button(page, 'Cancel sending').waitFor();
  const ids = [expect.any(String), expect.any(String)];
  // Two ids and no lists. toEqual applies inside objectContaining to sendSettings, so a list
  // slipping in would fail here.
  expect(await sent(control)).toEqual([expect.objectContaining({ sendSettings: { selectedContacts: ids, quenzo: 'false', kelvix: 'false' } })]);
  // It is on its way: whoever closes the app now isn't asked about unsaved changes.
  page.on('dialog', (question) => void question.dismiss());
  // The listener above refuses any question, and refusing to leave keeps the page. The reload can
  // therefore only succeed if none is asked.
  await page.reload();
  await button(page, 'Open main menu').waitFor();
});

journey('a newsletter whose sender is deleted meanwhile says so, and goes out from another one', async (all) => {
  const { page, url, control } = all;
  const sender = page.getByRole('combobox', { name: '“From” email address' });
  await compose(all);
  await sender.click();
  await page.getByRole('radio', { name: 'hello@greenleaf.example' }).click();
  const { access_token: token } = await control.signIn('anna@greenleaf.example');
  // Deletes the chosen sender behind the app's back, so the wizard still offers it when Send is
  // pressed.
  await fetch(`${url}/v3/from-fields/F2`, { method: 'DELETE', headers: { authorization: `Bearer ${token}` } });
  await button(page, 'Send').click();
  await page.getByText("hello@greenleaf.example can't be used any more").first().waitFor();
  // With a sender that no longer exists, sending stays off until another one is picked.
  expect(await button(page, 'Send').isEnabled()).toBe(false);
  await sender.click();
  await page.getByRole('radio', { name: 'workshops@greenleaf.example' }).click();
  await button(page, 'Send').click();
  await button(page, 'Cancel sending').waitFor();
  // Both attempts reached the service: the refused one with F2, and the one with the sender chosen
  // afterwards.
  expect(await sent(control)).toMatchObject([{ fromField: { fromFieldId: 'F2' } }, { fromField: { fromFieldId: 'F3' } }]);
});

journey('who has sent all they may can save what they write', { signedIn: 'hilda@canalgardeners.example' }, async ({ page, control }) => {
  await openWizard(page);
  await page.getByText('You’ve reached your daily send limit').waitFor();
  expect(await box(page, 'Send options').count()).toBe(0);
  await field(page, 'Subject').fill('Next week');
  await button(page, 'Save as draft').last().click();
  // Saving closes this wizard, so the request has been answered by the time it is looked at.
  await field(page, 'Subject').waitFor({ state: 'detached' });
  // A single request of type draft: nothing was sent out.
  expect(await sent(control)).toMatchObject([{ type: 'draft', subject: 'Next week' }]);
});

journey('on the next day a message that waited for a new sending limit can go out', { signedIn: 'hilda@canalgardeners.example' }, async ({ page, control }) => {
  const notice = page.getByText('You’ve reached your daily send limit');
  await openFromMenu(page, 'Email marketing');
  await notice.waitFor();
  await button(page, 'Create newsletter').click();
  await button(page, 'Save as draft').last().waitFor();
  // Stands for the next day: the service now reports that none of the limit has been used.
  await control.fail('GET', 'accounts/sending-limits', 200, { body: [{ timeFrame: 86_400, limit: 100, used: 0 }] });
  await comeBack(page);
  // The wizard that was open all the time gets its Send button without being opened again.
  await button(page, 'Send').waitFor();
  await goBack(page);
  await button(page, 'Open main menu').waitFor();
  // The list beneath it must have heard of the new limit too.
  await notice.waitFor({ state: 'detached' });
});

journey('who has only an address that can\'t be used learns from which one the message comes', { signedIn: 'rosa@sunmail.example' }, async (all) => {
  await compose(all);
  // The note names another address than the one signed in with, so the user sees what recipients
  // will find as the sender.
  await all.page.getByRole('note').getByText('rosa@senders.quillmere.example').waitFor();
});
