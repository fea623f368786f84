/*
 * Follows newsletters and drafts from their lists to their pages: searching, figures, cancelling,
 * deleting, previews and rights. The journeys either enter by `openSection` and use the
 * newsletters that the service has, or by `openTold`, which opens one made up by `told` in a
 * chosen state. Several change or hold back an answer after a list has loaded, to see that a page
 * and the list behind it agree afterwards. The last part puts messages with scripts into the
 * preview and checks what these can reach.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, comeBack, goBack, journey, type Journey, openFromMenu, openPage, phoneCalls, pullDown } from './harness.ts';

const newsletters = (page: Page) => page.getByTestId('newsletterListItem');
const drafts = (page: Page) => page.getByTestId('draftsListItem');

async function openSection({ page }: Journey, tab = 'Newsletters') {
  await openFromMenu(page, 'Email marketing');
  await page.getByRole('tab', { name: tab, exact: true }).click();
  // Waits for a first entry, so callers may count or click at once.
  await (tab === 'Drafts' ? drafts(page) : newsletters(page)).first().waitFor();
}

const settings = { quenzo: 'false', kelvix: 'false', selectedCampaigns: ['L1'], selectedSegments: [], selectedContacts: [] };
/** A newsletter as the service tells of it. */
const told = (status: string, more: object = {}) => ({
  newsletterId: 'M1', name: 'Spring news', subject: 'What blooms now', editor: 'custom', campaign: { campaignId: 'L1', name: 'Garden letter' },
  sendOn: '2026-03-07T10:30:00+0000', createdOn: '2026-03-06T10:30:00+0000', type: 'broadcast', status: 'enabled', sendSettings: settings,
  sendMetrics: { status, sent: '200', total: '200' }, clickTracks: [], content: { html: '<p>Hello</p>', plain: null }, fromField: { fromFieldId: 'F1' },
  replyTo: { fromFieldId: 'F1' }, flags: [], ...more,
});

async function openTold({ page, control }: Journey, status: string, more?: object) {
  const body = told(status, more);
  // The answer is set before the page opens, so that loading `M1` again tells the same as the
  // newsletter handed over.
  await control.fail('GET', 'newsletters/M1', 200, { body });
  await button(page, 'Open main menu').waitFor();
  // `openPage` gets the newsletter as the app holds it, with dates and booleans, while `body` has
  // them as strings, as they come from the service.
  const newsletter = { ...body, sendOn: new Date(body.sendOn), createdOn: new Date(body.createdOn), sendSettings: { ...settings, quenzo: false, kelvix: false } };
  await openPage(page, 'newsletterDetails', { newsletter });
  await page.getByText('What blooms now').waitFor();
}

journey('a choice from the newsletters leaves the section below as it was', async (all) => {
  const { page, control } = all;
  await openSection(all);
  await button(page, 'Order by: Sent on').click();
  await page.getByRole('radio', { name: 'Name' }).first().click();
  await newsletters(page).filter({ hasText: 'Customer offer, ' }).first().waitFor();
  const before = await newsletters(page).first().innerText();
  await control.forget();

  // Opens the section a second time on top of the first. That is why `last()` is used below: the
  // upper page comes later in the document.
  await openPage(page, 'emailMarketing');
  await button(page, 'Order by: Sent on').waitFor();
  await button(page, 'Search').last().click();
  // Both characters are special, one in markup and one in addresses. The search has to come
  // through unchanged in the message and in the recorded query.
  await page.getByRole('searchbox').fill('<50%');
  await page.getByText('any newsletters matching <50%').waitFor();
  await page.getByRole('searchbox').fill('Workshop: last');
  const picture = newsletters(page).filter({ hasText: 'Workshop: last places' }).last().locator('img');
  // The address is noted while the picture still shows. After the upper page has closed, fetching
  // it has to fail, which means that the page has let go of the picture.
  const address = await picture.getAttribute('src');
  await newsletters(page).filter({ hasText: 'Workshop: last places' }).last().click();
  await button(page, 'Back').waitFor({ state: 'detached' });
  expect(await newsletters(page).first().innerText()).toBe(before);
  // What doesn't show any more takes no memory.
  await expect(page.evaluate((gone) => fetch(gone), address!)).rejects.toThrow('Failed to fetch');
  const asked = await control.seen('GET', 'newsletters');
  // One request for opening the upper section and one for each search. None comes from the section
  // below, which hasn't been loaded again.
  expect(asked.map(({ query }) => query['query[name]'])).toEqual(['', '<50%', 'Workshop: last']);
});

journey('pictures that failed come once the list is drawn down', { before: (control) => control.fail('GET', 'newsletters/*/thumbnail', 500) }, async (all) => {
  const { page, control } = all;
  await openSection(all);
  const picture = newsletters(page).first().locator('img');
  // A picture that can't be loaded is taken out of the row altogether, so its return below means
  // that it was asked for again.
  await picture.waitFor({ state: 'detached' });
  await control.calm();
  await pullDown(page);
  // An `img` alone isn't enough: it has to have an address as well.
  await picture.and(page.locator('[src]')).waitFor();
});

journey('tells how a newsletter did, and which links were clicked most', async (all) => {
  const { page } = all;
  // The open rate counts people and not openings: 9 unique opens of 200 sent are 4.50%, whereas
  // the 12 opens in total would give 6%.
  const figures = { timeInterval: '2026-03-07T00:00:00+0000/2026-03-08T00:00:00+0000', bounced: 0, complaints: 0, forwarded: 0, goals: 0, sent: 200,
    unsubscribed: 0, totalClicked: 20, totalOpened: 12, uniqueClicked: 8, uniqueGoals: 0, uniqueOpened: 9 };
  const headers = { currentpage: '1', totalcount: '1', totalpages: '1' };
  await page.route('**/newsletters/statistics?*', (route) => route.fulfill({ json: [figures], headers }));
  // The 40 clicks without an address have to be left out, though they would be second. The others
  // are ordered as numbers: 1509, 5, 3, 2. Ordered as text, 1509 would come last.
  const clicks = { 'https://a.example': 2, 'https://b.example': 1509, 'https://c.example': 3, 'javascript:alert(1)': 5, '': 40 };
  await openTold(all, 'finished', { clickTracks: Object.entries(clicks).map(([url, amount], i) => ({ clickTrackId: `K${i}`, name: url, url, amount })) });
  await expect.poll(() => page.getByTestId('openRatePercentageNewsletterText').innerText()).toBe('4.50%');
  const links = page.getByRole('region', { name: 'Links clicked' });
  // Picks the lines that consist of digits only, which leaves out the addresses and the button.
  const amounts = async () => (await links.innerText()).match(/^\d+$/gm);
  await expect.poll(amounts).toEqual(['1509', '5', '3']);
  await links.getByRole('button', { name: /^Show more/ }).click();
  await expect.poll(amounts).toEqual(['1509', '5', '3', '2']);
  // Starts to wait before the clicks, so the new tab can't be missed. The `javascript:` link is
  // clicked first and must not open anything: once the one tab is closed, only the app's page is
  // left.
  const opened = page.context().waitForEvent('page');
  await links.getByRole('link', { name: 'javascript:alert(1)' }).click();
  await links.getByRole('link', { name: 'https://b.example' }).click();
  await (await opened).close();
  expect(page.context().pages()).toHaveLength(1);
  await button(page, 'Share report').click();
  await expect.poll(() => phoneCalls(page, 'sharePicture')).toHaveLength(1);
});

journey('a newsletter whose figures fail offers to load them, and nothing to share until then', async (all) => {
  const { page } = all;
  const totals = /\/newsletters\/statistics\?.*=total/;
  // Lets the journey decide when the answer comes, so the state before it can be looked at for as
  // long as needed.
  const answer = Promise.withResolvers<void>();
  await page.route(totals, async (route) => {
    await answer.promise;
    await route.fulfill({ status: 500 });
  });
  await openTold(all, 'finished');
  // The figures over time have arrived while the totals are still open. Sharing has to stay
  // disabled until both are there.
  await page.getByRole('region', { name: 'Stats over time' }).waitFor();
  await page.getByRole('progressbar').waitFor();
  const disabledReport = button(page, 'Share report').and(page.locator('[aria-disabled=true]'));
  await disabledReport.waitFor();
  answer.resolve();
  await button(page, 'Refresh').waitFor();
  await disabledReport.waitFor();
  // With the route gone, the next request for the totals gets a real answer.
  await page.unroute(totals);
  await button(page, 'Refresh').click();
  await page.getByRole('region', { name: 'Summary' }).waitFor();
  await disabledReport.waitFor({ state: 'detached' });
});

journey('a newsletter that has begun to go out says so in the list too', async (all) => {
  const { page } = all;
  await openSection(all);
  // Matches the address of a single newsletter and not that of the list. "Sent 4 out of 10" in the
  // row can therefore only come from what the newsletter's page has loaded.
  await page.route(/\/newsletters\/M\w+$/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...await response.json(), sendMetrics: { status: 'in_progress', sent: 4, total: 10 } } });
  });
  const row = newsletters(page).filter({ hasText: 'Workshop: last places' });
  await row.click();
  await page.getByText('Sending:').waitFor();
  await button(page, 'Back').click();
  await row.getByText('Sent 4 out of 10').waitFor();
});

journey('what has become of a newsletter without an answer is asked again, not guessed', async (all) => {
  const { page, control } = all;
  await openSection(all);
  await newsletters(page).filter({ hasText: 'Workshop: last places' }).click();
  await page.getByText('2 lists').waitFor();
  expect(await page.getByRole('progressbar').count()).toBe(0);
  // Takes over the page's timers before the request goes out, so that the time the app waits for
  // an answer can be skipped.
  await page.clock.install();
  // The cancelling gets no answer, and asking for the newsletter afterwards fails too, so the app
  // has no way to tell what has happened.
  await control.silence('POST', 'newsletters/*/cancel', 1);
  await control.drop('GET', 'newsletters/*');
  await button(page, 'Cancel newsletter').click();
  await button(page, 'Stop sending').click();
  // The request has to be on its way before the clock jumps; otherwise the jump would be over
  // before the app begins to wait.
  await expect.poll(() => control.seen('POST', 'newsletters/*/cancel')).toHaveLength(1);
  await page.clock.fastForward(16_000);
  const refresh = button(page, 'Refresh');
  await refresh.waitFor();
  // Neither line may show, as each would present the newsletter as still scheduled or already
  // something else.
  expect(await page.getByText(/^(Scheduled for|Send to):/).count()).toBe(0);
  await button(page, 'Cancel newsletter').waitFor();
  await control.calm();
  await refresh.click();
  // The cancelling had reached the service after all: what comes back has the line of a draft.
  // Going back to "scheduled" on the missing answer would have been wrong.
  await page.getByText('Created on:').waitFor();
  await refresh.waitFor({ state: 'detached' });
});

journey('a scheduled newsletter that is stopped becomes a draft', async (all) => {
  const { page, control } = all;
  await openSection(all);
  const row = newsletters(page).filter({ hasText: 'Workshop: last places' });
  await row.click();
  await page.getByText('2 lists').waitFor();
  await button(page, /^Show more/).click();
  await expect.poll(() => page.getByTestId('selectedList').allInnerTexts()).toEqual(['Press and friends', 'Workshop guests']);
  await button(page, 'Back').last().click();

  // Only the first attempt fails. The newsletter has to stay as it is, with its button, so that
  // the second one can be made from the same page.
  await control.fail('POST', 'newsletters/*/cancel', 500, { times: 1 });
  await button(page, 'Cancel newsletter').click();
  await button(page, 'Stop sending').click();
  await page.getByText("We couldn't cancel your message").waitFor();
  // Without the delay the busy button could be gone before it is looked for.
  await control.slow('newsletters/*/cancel', 500, 1);
  await button(page, 'Cancel newsletter').click();
  await button(page, 'Stop sending').click();
  await page.locator('[aria-busy=true]').and(button(page, 'Cancel newsletter')).waitFor();
  await button(page, 'Delete draft').waitFor();
  await page.getByText('Created on:').waitFor();
  await button(page, 'Back').click();
  // One change has to show in two lists: the row leaves the newsletters and turns up among the
  // drafts.
  await row.waitFor({ state: 'detached' });
  await page.getByRole('tab', { name: 'Drafts', exact: true }).click();
  await drafts(page).filter({ hasText: 'Workshop: last places' }).waitFor();
});

journey('says so when a newsletter was already on its way, or goes on', async (all) => {
  const { page, control } = all;
  await openTold(all, 'scheduled');
  // The request succeeds, but the newsletter in the answer is being sent. The app has to judge by
  // that status and not by the 200.
  await control.fail('POST', 'newsletters/M1/cancel', 200, { body: told('in_progress') });
  await button(page, 'Cancel newsletter').click();
  await button(page, 'Stop sending').click();
  await page.getByText('Sending had already begun').waitFor();
  await page.getByText('Sending:').waitFor();
  // The same answer now means something else. The page already knew that sending was under way, so
  // the dialog has another text and another button, and an unchanged status counts as a failure to
  // cancel.
  await button(page, 'Cancel newsletter').click();
  await page.getByText('listed with the status Sent').waitFor();
  await button(page, 'Cancel').click();
  await page.getByText("We couldn't cancel your message").waitFor();
  await button(page, 'Cancel newsletter').waitFor();
});

journey('deletes a draft from its page', async (all) => {
  const { page, control } = all;
  await openSection(all, 'Drafts');
  const row = drafts(page).filter({ hasText: 'Thank-you for regulars' });
  await row.click();
  await button(page, 'Delete draft').waitFor();
  // Forgets the loads so far, so that the checks below cover the deletion alone: one request, and
  // the list gets by without being loaded again.
  await control.forget();
  await button(page, 'Delete draft').click();
  await button(page, 'Delete').click();
  await row.waitFor({ state: 'detached' });
  await drafts(page).first().waitFor();
  expect(await control.seen('DELETE')).toHaveLength(1);
  expect(await control.seen('GET', 'newsletters')).toEqual([]);
  expect((await phoneCalls(page, 'logEvent')).map(([event]) => event)).toContain('draft_delete_confirmation');
});

// Asks the user and saves a file: neither is for a message to do.
const tricks = `<script>
  alert('Hello');
  const file = Object.assign(document.createElement('a'), { href: 'data:,virus', download: 'offer.exe' });
  document.body.append(file);
  file.click();
</script>`;

/** Says in `seen` whether the page around it, or what the app has stored, can be read. */
const thief = `<script>
  const reached = [window, parent, parent.parent, top].filter((place) => {
    try { return place.localStorage.length > 0 || place.document.title; } catch { return false; }
  });
  seen.textContent = reached.length > 0 ? 'in the app' : 'alone';
</script>`;

journey('shows a message as a phone does, apart from the app', async (all) => {
  const { page, url } = all;
  // "nothing" stays if scripts don't run, so "alone" proves both that they run and that they reach
  // nothing. The links and the form lead to the app's own address, which would replace the message
  // if they were followed inside the frame.
  const html = `<p id="seen">nothing</p><a href="${url}">Shop</a> <a href="${url}" target="_self">Here</a> <form action="${url}"><button>Order</button></form>
    ${thief}${tricks}`;
  await openTold(all, 'finished', { content: { html, plain: null } });
  await button(page, 'Preview').last().click();
  const width = async () => (await page.getByTestId('zoomed').boundingBox())?.width;
  await expect.poll(width).toBe(390);
  await page.getByTestId('zoomed').dblclick();
  // A double click enlarges the message to three times its width, from 390 to 1,170.
  await expect.poll(width).toBe(3 * 390);
  await page.getByRole('radio', { name: 'Preview on a phone' }).click();
  const frame = page.locator('iframe[title="Preview"]');
  // The message lies two frames deep inside the preview's own frame.
  await frame.contentFrame().frameLocator('iframe').frameLocator('iframe').getByText('alone').waitFor();

  // A phone's web view shows the same page, without a sandbox around it.
  const webView = await page.context().newPage();
  const happened: string[] = [];
  // With a listener in place a dialog stays open until it is answered and would block the page, so
  // it is noted and dismissed.
  webView.on('dialog', (dialog) => {
    happened.push(dialog.message());
    void dialog.dismiss();
  });
  webView.on('download', (download) => happened.push(download.suggestedFilename()));
  // The listeners come first, since the message's scripts run as soon as the content is set.
  await webView.setContent((await frame.getAttribute('srcdoc'))!);
  const message = webView.frameLocator('iframe').frameLocator('iframe');
  for (const name of ['Shop', 'Here', 'Order']) {
    await message.getByText(name).click();
    // After each click the message has to be there still, rather than the page that the link or
    // form leads to.
    await message.getByText('alone').waitFor();
  }
  expect(happened).toEqual([]);
  // The app and the web view are the only pages, so none of the links has opened another.
  expect(page.context().pages()).toHaveLength(2);
});

journey('a page on the web can store something of its own, but never reaches what the app has stored', async ({ page, url }) => {
  const context = page.context();
  const shop = 'http://shop.localhost';
  const other = 'http://other.localhost/';
  const body = `<p id="seen"></p><a href="${other}">Leave</a>${thief}
    <script>try { localStorage.visits = 1; document.body.append('stored'); } catch {}</script>`;
  // `/stolen` is served from the app's own address, where a script would normally share the app's
  // storage. The `.localhost` hosts stand for pages elsewhere on the web.
  const isLive = ({ pathname, hostname }: URL) => pathname === '/stolen' || hostname.endsWith('.localhost');
  // Set on the context, because the web view opened later needs these answers as well.
  await context.route(isLive, (route) => route.fulfill({ contentType: 'text/html', body }));
  await button(page, 'Open main menu').waitFor();
  const frame = page.locator('iframe[title="Preview"]');
  const preview = async (domain: string) => {
    await openPage(page, 'contentPreview', { previewUrl: '', thumbnailUrl: '', tag: 'N1', domain, useQMDomains: false });
    await page.getByRole('radio', { name: 'Preview on a phone' }).click();
    await frame.contentFrame().frameLocator('iframe').frameLocator('iframe').getByText('alone').waitFor();
  };
  await preview(`${url}/stolen`);
  await button(page, 'Back').last().click();
  // The first preview has to be gone, or `frame` could match two frames during the second one.
  await frame.waitFor({ state: 'detached' });
  await preview(shop);

  // In a phone's web view nothing of the app is around it.
  const webView = await context.newPage();
  // `setContent` keeps the address of the page, so the preview then runs at a web address that
  // isn't the app's.
  await webView.goto('http://view.shop.localhost');
  await webView.setContent((await frame.getAttribute('srcdoc'))!);
  const live = webView.frameLocator('iframe').frameLocator('iframe');
  // This word is added only after the write to `localStorage` has gone through; where storage is
  // denied, the error is caught and nothing appears.
  await live.getByText('stored').waitFor();
  // Waits from before the click, as the frame may be at the other address for a short time only.
  const left = webView.waitForEvent('framenavigated', (one) => one.url() === other);
  await live.getByText('Leave').click();
  await left;
  // Following a link must not leave the preview on another site: the shop's page has to be among
  // the frames again. The slash is added because browsers report the address with one.
  await expect.poll(() => webView.frames().map((one) => one.url())).toContain(`${shop}/`);
});

const rights = { body: { campaignPermissions: [], newPermissions: ['newsletter_select', 'newsletter_view'] } };

journey('offers only what the user has a right to', {
  before: (control) => control.fail('GET', 'accounts/permissions', 200, rights),
}, async (all) => {
  const { page, control } = all;
  await openSection(all);
  expect(await button(page, 'Create newsletter').count()).toBe(0);
  await newsletters(page).filter({ hasText: 'Garden letter, ' }).filter({ hasText: 'Sent' }).first().click();
  await page.getByRole('region', { name: 'Links clicked' }).waitFor();
  for (const name of ['Reuse message', 'Share report']) expect(await button(page, name).count()).toBe(0);
  // Without the right to statistics they aren't even asked for, so no refused request is left for
  // the page to deal with.
  expect(await control.seen('GET', 'newsletters/statistics')).toEqual([]);
});

journey('who may not see newsletters any more still finds the way out of their section', async (all) => {
  const { page, control } = all;
  await openSection(all);
  await newsletters(page).first().click();
  await button(page, 'Back').waitFor();
  // The rights change while a newsletter is open. `comeBack` comes before the step back, so the
  // app can learn of them before the section shows again.
  await control.fail('GET', 'accounts/permissions', 200, { body: { campaignPermissions: [], newPermissions: ['newsletter_modify'] } });
  await comeBack(page);
  await goBack(page);
  await page.getByText("Looks like there's nothing to display.").waitFor();
  // The right to modify is still there, so creating is offered although the list has nothing to
  // show.
  await button(page, 'Create newsletter').waitFor();
  await openFromMenu(page, 'Blog');
  await page.getByRole('heading', { name: 'Blog' }).waitFor();
});
