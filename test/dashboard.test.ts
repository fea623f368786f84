/*
 * Checks the dashboard's cards in the running app: which ones show and in what order, how they are
 * added, removed and dragged, what they load and when they load it again. The stored option lays
 * out the cards before the app starts; a journey then acts on them and compares their order on the
 * screen with the events recorded for them. The layout is kept in the browser's storage, so a
 * reload serves as a restart. Requests are failed, dropped and counted through control, and the
 * page's clock together with comeBack plays a user who returns later.
 */
import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { card, choose, layout } from './dashboard.ts';
import { comeBack, finger, journey, phoneCalls, pullDown } from './harness.ts';

const stored = layout('latestSubscribers', 'recentActivity');
/** The cards from top to bottom. */
const order = (page: Page) =>
  page.getByRole('region').evaluateAll((cards) =>
    cards.sort((a, b) => a.getBoundingClientRect().top - b.getBoundingClientRect().top).map((one) => one.getAttribute('aria-label')));
/**
 * Keeps each call whole, name and details, but only those about widgets.
 */
const events = async (page: Page) => (await phoneCalls(page, 'logEvent')).filter(([event]) => String(event).startsWith('widget_'));

/** Holds a card by its title until it is lifted, and drags it. */
async function drag(page: Page, held: Locator, distance: number) {
  const touch = await finger(page);
  // A page that has just opened takes no touches yet.
  await held.click({ trial: true, position: { x: 100, y: 25 } });
  // Measured before the touch, as the width at rest is what tells a lifted card below.
  const { x, y, width } = (await held.boundingBox())!;
  await touch('touchStart', x + 100, y + 25);
  // A lifted card is drawn wider. Moving before that wouldn't be a drag of the card, so this waits
  // for the sign itself rather than for a fixed time.
  await expect.poll(async () => (await held.boundingBox())!.width).toBeGreaterThan(width);
  // Goes in 20 equal steps, so a distance of 300 makes 15 pixels each, and the last step ends
  // exactly at the full distance.
  for (let i = 1; i <= 20; i++) await touch('touchMove', x + 100, y + 25 + (distance * i) / 20);
  await touch('touchEnd');
}

journey('starts with four cards; the others stay as they are when one is removed', { stored: {} }, async ({ page }) => {
  await card(page, 'List trends').waitFor();
  await card(page, 'Notifications').waitFor();
  // Five titles for four cards: the offer of notifications stands among them in third place
  // without being part of the layout.
  await expect.poll(() => order(page)).toEqual(['Last newsletter', 'List trends', 'Notifications', 'New contacts', 'Latest blog post']);
  await choose(page, 'List trends', 'Remove widget');
  // The offer keeps its third place, so 'New contacts' moves up past it.
  const left = ['Last newsletter', 'New contacts', 'Notifications', 'Latest blog post'];
  await expect.poll(() => order(page)).toEqual(left);
  expect(await events(page)).toEqual([['widget_removed', { widget_name: 'listTrends' }]]);
  await page.reload();
  await expect.poll(() => order(page)).toEqual(left);
  // What is stored holds the three cards left, each with its type as its id, and no entry for the
  // offer.
  const kept = ['lastNewsletter', 'newContacts', 'latestBlogPost'].map((type) => ({ id: type, type }));
  expect(await page.evaluate(() => JSON.parse(localStorage.getItem('settings/dashboardItems')!) as unknown)).toEqual(kept);
});

journey('adds and removes cards, and finds them as left after a restart', { stored }, async ({ page }) => {
  // An address on the card means that its subscribers have loaded.
  await card(page, 'Latest subscribers').getByText('@').first().waitFor();
  expect(await order(page)).toEqual(['Latest subscribers', 'Latest activity']);

  await page.getByRole('button', { name: 'Add new widget' }).click();
  // The name joins the card's title with the start of its description, which tells this choice
  // from other buttons that carry the title.
  await page.getByRole('button', { name: 'Latest subscribers Find out' }).click();
  // A new card of subscribers asks for its lists first, with all six already chosen.
  await page.getByRole('button', { name: 'Apply (6)' }).click();
  await expect.poll(() => order(page)).toEqual(['Latest subscribers', 'Latest activity', 'Latest subscribers']);

  await page.getByRole('button', { name: 'Add new widget' }).click();
  await page.getByRole('button', { name: 'Latest activity Keep' }).click();
  await expect.poll(() => card(page, 'Latest activity').count()).toBe(2);
  const left = ['Latest subscribers', 'Latest subscribers', 'Latest activity'];

  const removal = card(page, 'Latest activity').first();
  // Two cards now have this title, and the upper one is removed. The second must stay, and with it
  // the place at the end, so cards are told apart by more than their type.
  await page.getByRole('button', { name: 'Select action: Latest activity' }).first().click();
  await page.getByRole('button', { name: 'Remove widget' }).click();
  // An opacity below 1 shows that the card fades out instead of vanishing at once. This has to be
  // polled, since the fade begins only after the tap.
  await expect.poll(() => removal.evaluate((one) => Number(getComputedStyle(one).opacity))).toBeLessThan(1);
  await expect.poll(() => order(page)).toEqual(left);
  expect(await events(page)).toEqual([
    ['widget_added', { widget_name: 'latestSubscribers' }], ['widget_added', { widget_name: 'recentActivity' }],
    ['widget_removed', { widget_name: 'recentActivity' }],
  ]);

  await page.reload();
  await expect.poll(() => order(page)).toEqual(left);
});

journey('moves a card that is held and dragged', { stored }, async ({ page }) => {
  await card(page, 'Latest subscribers').getByText('@').first().waitFor();
  // 300 pixels down is far enough to pass the card beneath.
  await drag(page, card(page, 'Latest subscribers'), 300);
  const moved = ['Latest activity', 'Latest subscribers'];
  // Waits for the event first, so that the order is read after the drop. Exactly one event may
  // come, however many steps the finger took.
  await expect.poll(() => events(page)).toEqual([['widget_moved', { widget_name: 'latestSubscribers' }]]);
  expect(await order(page)).toEqual(moved);
  await page.reload();
  await expect.poll(() => order(page)).toEqual(moved);
});

journey('a chart that is held tells its values, and its card stays', { stored: layout('listTrends', 'recentActivity') }, async ({ page }) => {
  const [held, chart, tooltip] = [card(page, 'List trends'), page.getByRole('slider'), page.getByTestId('chartTooltip')];
  await chart.click({ trial: true });
  // Takes the mouse off the chart and makes sure no tooltip is left, so that the one seen later is
  // due to the finger.
  await page.mouse.move(0, 0);
  await tooltip.waitFor({ state: 'detached' });
  const touch = await finger(page);
  // Taken before the touch and compared as a whole. A lifted card would be wider, so an equal box
  // means it was neither moved nor lifted.
  const place = await held.boundingBox();
  const { x, y } = (await chart.boundingBox())!;
  await touch('touchStart', x + 10, y + 50);
  await tooltip.waitFor();
  const first = await tooltip.innerText();
  // Longer than a card is held until it's lifted.
  await page.waitForTimeout(600);
  // Ends 200 pixels to the right and 300 down, as far down as the drag that moves a card in the
  // journey before. Here the movement must only change the values shown.
  for (let i = 1; i <= 10; i++) await touch('touchMove', x + 10 + i * 20, y + 50 + i * 30);
  await expect.poll(() => tooltip.innerText()).not.toBe(first);
  // Checked while the finger is still down, since a card might return to its place once it is let
  // go.
  expect(await held.boundingBox()).toEqual(place);
  await touch('touchEnd');
});

journey('shows the newest subscribers of the chosen lists', { stored }, async ({ page, url, control }) => {
  const emails = () => card(page, 'Latest subscribers').getByText('@').allTextContents();
  const searches = () => control.seen('POST', 'search-contacts/contacts');
  const chosen = ['Press and friends', 'Wholesale partners'];
  await expect.poll(emails).toHaveLength(3);
  await choose(page, 'Latest subscribers', 'Select lists');
  // Clears the choice of all lists, so that only the two picked next remain.
  await page.getByRole('checkbox', { name: 'All lists' }).click();
  for (const name of chosen) await page.getByRole('checkbox', { name }).click();
  // Drops the searches made so far; the next one counted is the one that Apply sends.
  await control.forget();
  await page.getByRole('button', { name: 'Apply (2)' }).click();

  await expect.poll(searches).toHaveLength(1);
  const { path, query, body, headers } = (await searches())[0]!;
  // Asks the service directly from the test with the authorization the app has just used, so the
  // answers are those for the same user. The headers come after the spread and replace any in the
  // request.
  const ask = async <T>(address: string, request?: RequestInit): Promise<T[]> => {
    const answer = await fetch(url + address, { ...request, headers: { authorization: headers.authorization!, 'content-type': 'application/json' } });
    return answer.json() as Promise<T[]>;
  };
  // Sorted by name because the order of the ids counts in the comparison below.
  const lists = await ask<{ campaignId: string; name: string }>('/v3/campaigns?sort[name]=asc');
  const campaignIdsList = lists.filter(({ name }) => chosen.includes(name)).map(({ campaignId }) => campaignId);
  expect(query).toEqual({ page: '1', perPage: '50', 'sort[createdOn]': 'desc' });
  expect(body).toMatchObject({ subscribersType: ['subscribed'], section: [{ campaignIdsList, conditions: [] }] });
  // Repeats the card's own request to learn the right answer. The card asks for 50 but shows
  // three, hence the slice.
  const newest = await ask<{ email: string }>(`${path}?${new URLSearchParams(query)}`, { method: 'POST', body: JSON.stringify(body) });
  await expect.poll(emails).toEqual(newest.slice(0, 3).map(({ email }) => email));

  // The test's own search was sent to the same address, so it is forgotten before the searches
  // after the restart are counted.
  await control.forget();
  await page.reload();
  // A single search with the same body as before: the chosen lists were kept.
  await expect.poll(searches).toMatchObject([{ body }]);
});

journey('shows a failure on its own card, with a way to try again', {
  stored,
  // Without a limit the failure goes on until calm(), so no attempt can succeed before the card
  // has shown its button.
  before: (control) => control.fail('POST', 'search-contacts/contacts', 500),
}, async ({ page, control }) => {
  // The neighbouring card must come up as usual although the search fails.
  await card(page, 'Latest activity').getByText('will be displayed here').waitFor();
  const again = card(page, 'Latest subscribers').getByRole('button', { name: 'Refresh' });
  await again.waitFor();
  // The service has to be well again before the tap, or the second try would fail too.
  await control.calm();
  await again.click();
  await card(page, 'Latest subscribers').getByText('@').first().waitFor();
});

journey('shows and offers only cards and actions that the user has a right to', {
  stored: layout('lastNewsletter', 'latestSubscribers'),
  // Answers the question for rights with a single one, and does so before the app starts and asks.
  before: (control) => control.fail('GET', 'accounts/permissions', 200, { body: { campaignPermissions: [], newPermissions: ['newsletter_view'] } }),
}, async ({ page }) => {
  await card(page, 'Latest subscribers').getByText('@').first().waitFor();
  // The stored card for the last newsletter isn't shown to this user, although it is part of the
  // layout.
  expect(await order(page)).toEqual(['Latest subscribers']);
  await page.getByRole('button', { name: 'Add new widget' }).click();
  await page.getByRole('button', { name: 'Latest activity Keep' }).waitFor();
  // The two choices that are allowed are waited for first; otherwise the count of 0 for the others
  // could come from a page not yet drawn.
  await page.getByRole('button', { name: 'Latest blog post Stay' }).waitFor();
  expect(await page.getByText(/^(Track|Find out|Keep track|Check|Your sales)/).count()).toBe(0);
  await page.getByRole('button', { name: 'Back' }).click();

  await page.getByRole('button', { name: 'Select action: Latest subscribers' }).click();
  await page.getByRole('button', { name: 'Select lists' }).waitFor();
  expect(await page.getByRole('button', { name: 'Show more subscribers' }).count()).toBe(0);
});

journey('lists what the user opened last, until it is deleted', { stored }, async ({ page }) => {
  const newest = card(page, 'Latest subscribers').getByRole('button', { name: '@' }).first();
  // Reads the address before the card is left, as it is needed at the very end to prove that the
  // contact is gone.
  const email = (await newest.getByText('@').textContent())!;
  // Opening the contact is what puts it on the card of the latest activity.
  await newest.click();
  await page.getByRole('button', { name: 'Back' }).click();
  await card(page, 'Latest activity').getByRole('button', { name: 'Contact details' }).click();
  await page.getByRole('button', { name: 'Delete' }).click();
  await page.getByTestId('yesButton').click();
  // The deleted contact was the only entry, so the card shows its text for an empty list again.
  await card(page, 'Latest activity').getByText('will be displayed here').waitFor();
  // The card fills up to three again with the next subscriber instead of keeping a gap.
  await expect.poll(() => card(page, 'Latest subscribers').getByText('@').allTextContents()).toHaveLength(3);
  expect(await page.getByText(email).count()).toBe(0);
});

journey('finds what a colleague has added: when the user comes back after an hour, and in a new list when the page is pulled', { stored }, async (all) => {
  const { page, url, control } = all;
  const newest = card(page, 'Latest subscribers');
  await newest.getByText('@').first().waitFor();
  // A second sign-in, apart from the app's own, so the app isn't told of what is added with this
  // token.
  const { access_token: token } = await control.signIn('anna@greenleaf.example');
  const create = async (path: string, body: object) => {
    const headers = { authorization: `Bearer ${token}`, 'content-type': 'application/json' };
    // Returns plain text, as only the new list's answer is read as JSON.
    return (await fetch(`${url}/v3/${path}`, { method: 'POST', headers, body: JSON.stringify(body) })).text();
  };
  // Added before the clock jumps, so that the refresh on coming back can find it. It goes into an
  // existing list, so the card needn't learn of a new one.
  await create('contacts', { email: 'ann@fair.example', campaign: { campaignId: 'L1' } });
  await page.clock.install();
  await page.clock.fastForward('01:00:00');
  await comeBack(page);
  await newest.getByText('ann@fair.example').waitFor();

  // The second contact goes into a list created after the app has loaded its lists. Pulling must
  // therefore load the lists anew as well, or the card wouldn't search in this one.
  const { campaignId } = JSON.parse(await create('campaigns', { name: 'Spring fair' })) as { campaignId: string };
  await create('contacts', { email: 'ben@fair.example', campaign: { campaignId } });
  // A page that has just opened takes no touches yet.
  await newest.click({ trial: true });
  await pullDown(page);
  await newest.getByText('ben@fair.example').waitFor();
});

journey('waits with a new day\'s figures until there is a connection, and asks for the lists once', { stored }, async ({ page, control }) => {
  const newest = card(page, 'Latest subscribers').getByText('@').first();
  await newest.waitFor();
  await page.clock.install();
  await control.forget();
  // From here on requests are dropped, so the new day begins without a connection.
  await control.drop('', '*');
  await page.clock.fastForward('24:00:00');
  await comeBack(page);
  // Requests are recorded even when they are dropped, so this shows that the app has tried to get
  // the lists.
  await expect.poll(() => control.seen('GET', 'campaigns')).not.toHaveLength(0);
  await control.calm();
  await comeBack(page);
  // Counted from before the connection was lost: exactly one search also means that none went out
  // while the lists couldn't be loaded.
  await expect.poll(() => control.seen('POST', 'search-contacts/contacts')).toHaveLength(1);
  // Another day, this time with a connection all along. By the time the card searches, the lists
  // may have been asked for just once.
  await control.forget();
  await page.clock.fastForward('24:00:00');
  await comeBack(page);
  await expect.poll(() => control.seen('POST', 'search-contacts/contacts')).toHaveLength(1);
  expect(await control.seen('GET', 'campaigns')).toHaveLength(1);
  await newest.waitFor();
});

// Both the rating and the offer of notifications are due here, and only the rating may show. The
// extra settings follow the spread of the layout, so they win over entries of the same name in it.
journey('asks one question at a time: for a rating when that is due, until the user answers', {
  stored: {
    ...stored, 'settings/hideDashboardNotificationsPrompt': 'false',
    'rateApp/rateAppVersion': '0', 'rateApp/minimumDate': '1', 'rateApp/launches': '2',
  },
}, async ({ page }) => {
  await card(page, 'Enjoying Quillmere?').getByText('Anna, if you enjoy').waitFor();
  expect(await order(page)).toEqual(['Latest subscribers', 'Latest activity', 'Enjoying Quillmere?']);
  await page.getByRole('button', { name: 'No, thanks' }).click();
  // Answering doesn't bring up the next question at once; it waits for the next start.
  await expect.poll(() => order(page)).toEqual(['Latest subscribers', 'Latest activity']);
  await page.reload();
  await card(page, 'Notifications').waitFor();
  expect(await order(page)).toEqual(['Latest subscribers', 'Latest activity', 'Notifications']);
});

journey('offers the statistics of newsletters as push messages, until the user declines', { stored: {} }, async ({ page }) => {
  const offer = card(page, 'Notifications');
  const declined = () => page.evaluate(() => localStorage.getItem('settings/hideDashboardNotificationsPrompt'));
  // Closing only puts the offer off: it disappears, but nothing is stored, which reads as null,
  // and it is back after the reload.
  await offer.getByRole('button', { name: 'Close' }).click();
  await offer.waitFor({ state: 'detached' });
  expect(await declined()).toBeNull();

  await page.reload();
  // Declining is for good: it stores the string 'true' and is recorded as the removal of a widget.
  await offer.getByRole('button', { name: 'No, thanks' }).click();
  await offer.waitFor({ state: 'detached' });
  expect(await declined()).toBe('true');
  expect(await events(page)).toEqual([['widget_removed', { widget_name: 'notificationStats' }]]);
});

journey('the offer of statistics leads to where they are switched on, and is done with', { stored: {} }, async ({ page }) => {
  const offer = card(page, 'Notifications');
  await offer.getByRole('button', { name: 'Enable' }).click();
  // The way there has to end with the statistics already ticked, not merely offered.
  await page.getByRole('checkbox', { name: 'Summary statistics', checked: true }).waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Open main menu' }).waitFor();
  // Once the user has followed the offer it must be gone on return, although it was never
  // declined.
  await offer.waitFor({ state: 'detached' });
});
