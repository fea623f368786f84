/*
 * Writes and edits autoresponders in the wizard and checks what is posted for them. `openSection`
 * shows the list; from there `begin` fills in a new message up to its settings, while `edit` opens
 * an existing one. `saved` then tells what the service was sent, and its path tells a new
 * autoresponder from a changed one. Between them the journeys put failures, silence, a deletion by
 * somebody else and attempts to leave, in which nothing may be saved twice or lost.
 */
import type { Page } from 'playwright-core';
import { expect, vi } from 'vitest';
import { button, closePage, goBack, hold, journey, type Journey, openFromMenu, phoneCalls } from './harness.ts';

// A message takes many steps, each of which can be slow on a busy machine.
vi.setConfig({ testTimeout: 60_000 });

const rows = (page: Page) => page.getByTestId('autoresponderListItem');

async function openSection(page: Page) {
  await openFromMenu(page, 'Autoresponders');
  await rows(page).first().waitFor();
}

/**
 * The star takes in both kinds of saving: a new one is posted to `/v3/autoresponders/`, a change
 * to a path that ends in the id. The path is put beside the fields of the body, so one comparison
 * covers both.
 */
const saved = async ({ control }: Journey) => (await control.seen('POST', 'autoresponders*')).map(({ path, body }) => ({ path, ...body as object }));

/** Fills in all of a new autoresponder but when it goes out. */
async function begin(page: Page) {
  await button(page, 'Create autoresponder').click();
  await page.getByTestId('newMessageNameTextField').fill('Second steps');
  await page.getByTestId('newMessageSubjectTextField').fill('How is it growing?');
  await button(page, 'Design message').click();
  await button(page, 'Create new plain text email').click();
  await closePage(page, 'createNewsletterMessage', '<p>Tell us</p>');
}

journey('makes an autoresponder for workdays at nine', async (all) => {
  const { page, control } = all;
  await openSection(page);
  await button(page, 'Select status: All statuses').click();
  await page.getByRole('checkbox', { name: 'Enabled' }).click();
  await button(page, 'Apply (1)').click();
  await button(page, 'Search').click();
  // The list is left filtered and searched for "First". "Second steps" doesn't match that, yet its
  // row is awaited after publishing: the new one must not stay hidden behind an old search.
  await page.getByRole('searchbox').fill('First');
  await page.getByRole('searchbox').press('Enter');
  await begin(page);
  const publish = button(page, 'Save and publish');
  // Name, subject and content are there, but publishing must wait until the settings have been
  // saved.
  expect(await publish.isDisabled()).toBe(true);

  await button(page, 'Edit settings').click();
  await page.getByTestId('onCycleDayAutoresponderTextField').fill('12');
  await page.getByTestId('whenToSendAutoresponderDropdown').click();
  await page.getByRole('radio', { name: 'Exactly at' }).click();
  await page.getByRole('combobox', { name: 'Exactly at' }).click();
  await page.getByRole('radio', { name: '9:00 AM' }).click();
  // The days start out ticked, so these clicks take the weekend out; it is posted as
  // `excludedDaysOfWeek`.
  for (const day of ['Saturday', 'Sunday']) await page.getByRole('checkbox', { name: day }).click();
  await button(page, 'Save').click();
  // The two texts stand in neighbouring elements with no space between them, so the filter has to
  // run "12Send" together.
  await page.getByRole('region', { name: 'Autoresponder settings' }).filter({ hasText: 'On day 12Send exactly at 9:00 AM' }).waitFor();

  await control.fail('POST', 'autoresponders', 500, { times: 1 });
  await publish.click();
  await page.getByText("We couldn't sent your message").waitFor();
  // Forgets the attempt that failed. The list compared below then holds the second one alone,
  // which must carry the complete message.
  await control.forget();
  await publish.click();
  const row = rows(page).filter({ hasText: 'Second steps' });
  await row.filter({ hasText: 'Enabled' }).filter({ hasText: 'Send exactly at 9:00 AM' }).waitFor();
  expect(await saved(all)).toEqual([{
    path: '/v3/autoresponders/', name: 'Second steps', subject: 'How is it growing?', status: 'enabled', fromField: { fromFieldId: 'F1' },
    replyTo: { fromFieldId: 'F1' }, campaignId: 'L1', flags: ['openrate'],
    sendSettings: { type: 'custom', delayInHours: 0, sendAtHour: 9, recurrence: false, quenzo: false, excludedDaysOfWeek: ['Saturday', 'Sunday'] },
    triggerSettings: { type: 'onday', dayOfCycle: 12, selectedCampaigns: ['L1'] }, content: { html: '<p>Tell us</p>', plain: null, source: null },
  }]);
  expect((await phoneCalls(page, 'logEvent')).map(([event]) => event)).toContain('autoresponder_saved_and_published');
});

journey('a new autoresponder that the service keeps silent about is not saved twice', async (all) => {
  const { page, control } = all;
  await openSection(page);
  await begin(page);
  await button(page, 'Edit settings').click();
  // Saves the settings unchanged: that is enough to make the message complete.
  await page.getByTestId('saveButton').click();
  // Finds the button just while it is enabled, so a count of 0 means that saving is impossible,
  // whether the button is disabled or gone.
  const save = button(page, 'Save and exit').and(page.locator(':enabled'));
  await save.waitFor();
  await page.clock.install();
  await control.silence('POST', 'autoresponders', 1);
  await save.click();
  await expect.poll(() => saved(all)).toHaveLength(1);
  // Jumps past the wait for an answer. The service did save the message, as its row shows later,
  // but the page can't know that yet.
  await page.clock.fastForward(16_000);
  await page.getByText('may have been saved').waitFor();
  expect(await save.count()).toBe(0);

  // The same holds after a new start, and for who has seen no more than a search.
  await page.reload();
  // The warning leads to the list, which fails to load at first, so that visit proves nothing.
  await control.fail('GET', 'autoresponders', 500);
  await button(page, 'Go to Autoresponders').click();
  await button(page, 'Refresh').waitFor();
  await control.calm();
  await button(page, 'Search').click();
  await page.getByRole('searchbox').fill('First');
  // A search that doesn't find it is no proof either: "Second steps" would not match "First" even
  // if it had been saved.
  await page.getByText('any autoresponders matching First').waitFor();
  await button(page, 'Back').last().click();
  await page.getByText('may have been saved').waitFor();
  expect(await save.count()).toBe(0);
  await button(page, 'Go to Autoresponders').click();
  // The full list does show it, which settles the question; back in the wizard, saving is possible
  // again.
  await rows(page).filter({ hasText: 'Second steps' }).last().waitFor();
  await button(page, 'Back').last().click();
  await save.waitFor();
  expect(await saved(all)).toHaveLength(1);
  // Whoever has seen it there changes that one.
  await page.getByTestId('newMessageSubjectTextField').fill('Is it growing?');
  await save.click();
  await save.waitFor({ state: 'detached' });
  // `slice(1)` skips the first saving. What follows must go to a path with an id and carry the new
  // subject alone, so it changes the existing one instead of making another.
  expect((await saved(all)).slice(1)).toEqual([{ path: expect.stringMatching(/autoresponders\/\w+$/), subject: 'Is it growing?' }]);
});

journey('one that a colleague deletes while it is edited is saved as a new one, and its page is gone', async (all) => {
  const { page, url, control } = all;
  await edit(page, 'Thank you for coming');
  await page.getByTestId('newMessageNameTextField').fill('Thanks');
  // Takes the path and the authorization from the page's own latest request for a single
  // autoresponder, whose id is an A with digits.
  const { path, headers: { authorization } } = (await control.seen('GET', 'autoresponders/*')).findLast((one) => /A\d+$/.test(one.path))!;
  // Deletes it straight at the service, past the page, which goes on editing without knowing.
  await fetch(url + path, { method: 'DELETE', headers: { authorization: authorization! } });
  const save = button(page, 'Save');
  // A trial click waits until the button is ready and stands still but doesn't press it, so the
  // position measured next holds for the taps.
  await save.click({ trial: true });
  const { x, y } = (await save.boundingBox())!;
  // Taps a point on the screen and not an element: the second tap hits whatever has taken the
  // button's place.
  const tap = () => page.touchscreen.tap(x + 20, y + 20);
  // A double tap: the second one wasn't meant for the button that stands there by then.
  await page.clock.install();
  // Stops the page's clock, so that both taps fall into the same moment for it, however slow the
  // test machine is.
  await page.clock.pauseAt(Date.now() + 60_000);
  await tap();
  // Asks merely for presence in the document, as the clock stands still and nothing that needs
  // time to appear can finish.
  await page.getByText('Somebody has deleted this message').waitFor({ state: 'attached' });
  await tap();
  await page.clock.resume();
  // A deliberate click after time has moved on must work, and it saves the message under its new
  // name.
  await button(page, 'Save and publish').click();
  await rows(page).filter({ hasText: 'Thanks' }).filter({ hasText: 'Enabled' }).waitFor();
  expect(await rows(page).filter({ hasText: 'Thank you for coming' }).count()).toBe(0);
});

async function edit(page: Page, name: string) {
  await openSection(page);
  await rows(page).filter({ hasText: name }).click();
  // Waits for the button to be enabled before it opens the wizard.
  await button(page, 'Edit message').and(page.locator(':enabled')).click();
  await page.getByTestId('newMessageNameTextField').waitFor();
}

journey('changes only what the user has changed, and asks before changes are lost', async (all) => {
  const { page, control } = all;
  await edit(page, 'Thank you for coming');
  const name = page.getByTestId('newMessageNameTextField');
  // Without a name the message can't be saved, so leaving offers only to cancel the changes. With
  // "Thanks" filled in, the question is whether to save them.
  await name.fill('');
  await button(page, 'Back').last().click();
  await page.getByText('do you want to cancel them?').waitFor();
  await button(page, 'No').click();
  await name.fill('Thanks');
  await button(page, 'Back').last().click();
  await page.getByText('Do you want to save them?').waitFor();
  await control.forget();
  await button(page, 'Yes').click();
  await page.getByRole('heading', { name: 'Thanks' }).waitFor();
  const [change, ...others] = await saved(all);
  // Just the name may be sent, and just once: fields the user left alone must not overwrite what
  // the service has.
  expect([change, others]).toEqual([{ path: expect.stringMatching(/autoresponders\/\w+$/), name: 'Thanks' }, []]);

  await button(page, 'Edit message').click();
  await button(page, 'Edit settings').click();
  await page.getByTestId('onCycleDayAutoresponderTextField').fill('3');
  await page.getByTestId('saveButton').click();
  // Keeps the saving under way until `release()`, which gives time to try both ways back, the
  // app's and the browser's.
  const release = await hold(page, '**/v3/autoresponders/*');
  await page.getByTestId('autoresponderDetailsSaveAndPublishButton').click();
  // Nobody leaves meanwhile: a "No" would come too late.
  await goBack(page);
  await page.goBack();
  await name.waitFor();
  release();
  // The trigger settings are sent as a whole: the new day brings the unchanged lists L3 and L6
  // along, which would otherwise be missing from them.
  await expect.poll(async () => (await saved(all)).at(-1)).toMatchObject({ triggerSettings: { type: 'onday', dayOfCycle: 3, selectedCampaigns: ['L3', 'L6'] } });
  // The attempts to leave may not have started a second saving.
  expect((await phoneCalls(page, 'logEvent')).filter(([event]) => event === 'autoresponder_save_action')).toHaveLength(1);
});
