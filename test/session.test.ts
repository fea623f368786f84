/*
 * Browser journeys about the life of a session: a start that is slow or fails, renewing a token,
 * signing out, links that sign in another account, and several tabs that share one session. In
 * many of them control.expireTokens makes the present token useless, comeBack makes the page ask
 * the service again, and the recorded requests tell how often a new token was fetched. Where two
 * things have to overlap, an answer is held back or slowed until the competing step is done, so
 * the order of holding, acting and releasing must be kept.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { layout } from './dashboard.ts';
import { comeBack, heard, type Journey, journey, openPage, phoneCalls, tapLink } from './harness.ts';

/**
 * Matches part of a name and ignores case, so 'user account' also finds a button called Open user
 * account.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name });
const isSignedIn = (page: Page) => button(page, 'Open main menu').waitFor();
const isSignedOut = (page: Page) => button(page, 'Log in').waitFor();
/**
 * Gives null once no token is kept, which is how the tests tell a real sign-out from a mere change
 * of screen.
 */
const stored = (page: Page) => page.evaluate(() => localStorage.getItem('secure/accessToken'));

journey('waits for a slow start', { before: (control) => control.slow('accounts/extended', 800) }, async ({ page }) => {
  await page.getByRole('img', { name: 'Quillmere' }).waitFor();
  await page.getByRole('progressbar').waitFor();
  await isSignedIn(page);
});

journey('a start that fails can be tried again', { before: (control) => control.fail('GET', 'accounts/extended', 500) }, async ({ page, control }) => {
  await button(page, 'Refresh').waitFor();
  await control.calm();
  await control.drop('GET', 'accounts/permissions');
  await button(page, 'Refresh').click();
  // The old Refresh button may still be on screen right after the click. Waiting for the request
  // first makes sure that the next Refresh belongs to the second failure.
  await expect.poll(async () => (await control.seen('GET', 'accounts/permissions')).length).toBeGreaterThan(0);
  await button(page, 'Refresh').waitFor();
  await control.calm();
  await button(page, 'Refresh').click();
  await isSignedIn(page);
});

journey('a start that fails can be given up', { before: (control) => control.fail('GET', 'accounts/extended', 500) }, async ({ page }) => {
  await button(page, 'Log out').click();
  await isSignedOut(page);
  expect(await stored(page)).toBeNull();
});

journey('requests that are refused together share one new token, and each is repeated once', async ({ page, control }) => {
  await isSignedIn(page);
  await control.expireTokens();
  await control.forget();
  await comeBack(page);
  // Two requests are the refused one and its single repeat. The same goes for campaigns, and one
  // POST for a token has to serve both.
  await expect.poll(async () => (await control.seen('GET', 'accounts/permissions')).length).toBe(2);
  await expect.poll(async () => (await control.seen('GET', 'campaigns')).length).toBe(2);
  expect(await control.seen('POST', 'token')).toHaveLength(1);
});

journey('a token service that fails signs nobody out, one that refuses does so once', async ({ page, control }) => {
  await isSignedIn(page);
  await control.expireTokens();
  await control.fail('POST', 'token', 500);
  await comeBack(page);
  // The menu button is there all along, so the reported exception is what shows that the failed
  // renewal is over before the session is checked.
  await expect.poll(async () => (await phoneCalls(page, 'captureException')).length).toBeGreaterThan(0);
  await isSignedIn(page);
  expect(await stored(page)).not.toBeNull();

  await control.calm();
  await control.refuseRefresh();
  await comeBack(page);
  await isSignedOut(page);
  // Several requests can be refused together, yet the sign-out may be logged just once.
  expect((await phoneCalls(page, 'logEvent')).filter(([event]) => event === 'logout')).toHaveLength(1);
});

// The failing start leaves the user on a screen with Log out while a token is still kept, so a
// renewal and a sign-out can overlap.
journey('a sign-out while a new token is on its way stays one', { before: (control) => control.fail('GET', 'accounts/permissions', 500) }, async ({ page, control }) => {
  await button(page, 'Log out').waitFor();
  await control.calm();
  await control.expireTokens();
  await control.slow('token', 700);
  // Set up before comeBack, so that the answer can't slip by unseen.
  const answered = page.waitForResponse(/\/token$/);
  await comeBack(page);
  // Signing out before the request has reached the service would leave no late answer to test.
  await expect.poll(async () => (await control.seen('POST', 'token')).length).toBe(1);
  await button(page, 'Log out').click();
  await isSignedOut(page);
  // The new token must have arrived before the storage is read, or the check could pass too early.
  await heard(page, answered);
  expect(await stored(page)).toBeNull();
  await page.reload();
  await isSignedOut(page);
});

journey('a sign-out does not wait for the service, which hears of it as soon as it can be reached', {
  phone: { pushToken: 'phone' }, stored: { ...layout(), 'settings/fcmToken': 'phone' }, before: (control) => control.drop('DELETE', 'mobile/*'),
}, async ({ page, control }) => {
  await isSignedIn(page);
  await button(page, 'user account').click();
  await page.getByTestId('logoutMenuButton').click();
  await isSignedOut(page);
  await control.calm();
  await control.forget();
  await page.reload();
  // The DELETE was dropped during the sign-out, so after the restart it has to be sent again,
  // though nobody is signed in. The phone in the path is the push token from the set-up.
  await expect.poll(async () => (await control.seen('DELETE', 'mobile/phone/notification')).length).toBe(1);
  await isSignedOut(page);
});

journey('a draft that is being saved does not go into the account that a link opens meanwhile', async ({ page, control }) => {
  await isSignedIn(page);
  let answer = () => {};
  // The function given to a Promise runs at once, so answer is the real resolve before anything
  // can call it.
  const held = new Promise<void>((resolve) => (answer = resolve));
  // Holds the first request for the addresses and so keeps the draft from being saved; with times:
  // 1 later ones pass freely.
  await page.route(/\/from-fields/, async (route) => {
    await held;
    await route.continue();
  }, { times: 1 });
  await openPage(page, 'createNewsletter');
  await page.getByRole('textbox', { name: 'Subject' }).fill('Only for Anna');
  await button(page, 'Back').click();
  await button(page, 'Yes').click();
  const before = await stored(page);
  await tapLink(page, (await control.signIn('new@quillmere.example')).refresh_token);
  await page.getByText('You have unsaved changes').waitFor();
  await button(page, 'Yes').click();
  // A changed token shows that the link's account has taken over. Only then is the held answer let
  // go.
  await expect.poll(() => stored(page)).not.toBe(before);
  const answered = page.waitForResponse(/\/from-fields/);
  answer();
  await answered;
  await button(page, 'user account').click();
  await page.getByText('new@quillmere.example').first().waitFor();
  // The draft must not be posted at all, and a save that is given up must not be reported as an
  // error.
  expect([...(await control.seen('POST', 'newsletters*')), ...(await phoneCalls(page, 'captureException'))]).toEqual([]);
});

journey('a tapped link asks before it closes a form, and no more once the service has ended the session', async ({ page, control }) => {
  await isSignedIn(page);
  await openPage(page, 'contactAdd', { source: 'manually' });
  const name = page.getByRole('textbox', { name: 'Name' });
  await name.fill('Ann');
  // One link serves both taps: the first is answered with No and so leaves its token unused.
  const link = (await control.signIn('new@quillmere.example')).refresh_token;
  await tapLink(page, link);
  await button(page, 'No').click();
  expect(await name.inputValue()).toBe('Ann');
  await tapLink(page, link);
  // The question has to be open when the session ends, because the test is about what becomes of
  // it then.
  await button(page, 'No').waitFor();
  await control.expireTokens();
  // Just one request is refused, so that signing in with the link can still get its token.
  await control.fail('POST', 'token', 401, { times: 1 });
  await comeBack(page);
  // Nobody has answered the question: with no session left to lose, the link goes ahead by itself.
  await button(page, 'user account').click();
  await page.getByText('new@quillmere.example').first().waitFor();
  expect(await page.getByRole('alert').count()).toBe(0);
});

journey('who is signed out by the service while a form is saved is told so, and nothing else', async ({ page, control }) => {
  await isSignedIn(page);
  await openPage(page, 'campaignAdd');
  await page.getByRole('textbox').fill('Spring');
  await control.expireTokens();
  await control.refuseRefresh();
  await button(page, 'Create').click();
  await isSignedOut(page);
  await page.getByText("You've been logged out.").waitFor();
  // One alert in all: the failed save must not add a message of its own to the one about the
  // sign-out.
  expect(await page.getByRole('alert').count()).toBe(1);
});

/**
 * Opens a second tab in the same browser context, so that both share localStorage and thus the
 * session. The init script has to be added before goto, as it must run ahead of the page's own
 * scripts.
 */
async function openTab({ page, url }: Journey) {
  await isSignedIn(page);
  const other = await page.context().newPage();
  await other.addInitScript(() => Object.assign(window, { quillmereTest: {} }));
  await other.goto(url);
  await isSignedIn(other);
  return other;
}

journey('tabs that need a new token at the same moment get it together, since a refresh token may count once', async (own) => {
  const { page, control } = own;
  const other = await openTab(own);
  const asked = async () => (await control.seen('GET', 'accounts/permissions')).length;
  const used = new Set<string | null>();
  // Stands in for a service that takes a refresh token only once: a second request with the same
  // body gets 401. The route is set on the context, so it covers both tabs.
  await page.context().route(/\/token$/, async (route) => {
    const token = route.request().postData();
    if (used.has(token)) return route.fulfill({ status: 401, json: {} });
    used.add(token);
    // Holds the first renewal until each tab has sent its request with the expired token, so that
    // both need a new one at the same time.
    await expect.poll(asked).toBe(2);
    // The refusal of a second one would be quicker.
    await new Promise((resolve) => setTimeout(resolve, 300));
    await route.continue();
  });
  await control.expireTokens();
  await control.forget();
  await Promise.all([comeBack(page), comeBack(other)]);
  // Four requests are one refused and one repeated for each of the two tabs.
  await expect.poll(asked).toBe(4);
  await Promise.all([isSignedIn(page), isSignedIn(other)]);
  expect(await control.seen('POST', 'token')).toHaveLength(1);
});

journey('a tab that is still fetched anew can not end the session that another one has begun', async (own) => {
  const { page, control, url } = own;
  const other = await openTab(own);
  await button(page, 'user account').click();
  // The position is taken while the page is at rest. During the reload a raw mouse click at these
  // coordinates is used, since it does not wait for the page as a locator's click may.
  const signOut = (await page.getByTestId('logoutMenuButton').boundingBox())!;
  let answer = () => {};
  const held = new Promise<void>((resolve) => (answer = resolve));
  // Holds the reload of this tab alone, which leaves its old content on screen and open to clicks.
  await page.route(`${url}/`, async (route) => {
    await held;
    await route.continue();
  });
  const asked = page.waitForRequest(`${url}/`);
  await tapLink(other, (await control.signIn('new@quillmere.example')).refresh_token);
  // The new session in the other tab makes this one load again. The click must come after that has
  // begun and before the answer.
  await asked;
  await page.mouse.click(signOut.x + 20, signOut.y + 20);
  answer();
  await button(page, 'user account').click();
  await page.getByText('new@quillmere.example').first().waitFor();
});

journey('a calendar closes with the session that has opened it', async ({ page, control }) => {
  await isSignedIn(page);
  await openPage(page, 'addContactCustomFilter');
  for (const answer of ['Subscription date', 'after']) await button(page, answer).click();
  await page.getByRole('combobox').click();
  await page.locator('dialog').waitFor();
  await control.expireTokens();
  await control.refuseRefresh();
  await comeBack(page);
  // A calendar still lying over the page would keep this click from getting through.
  await button(page, 'Log in').click();
  await button(page, 'Use email and password').waitFor();
});

journey('the tabs of a browser go on with one session', async (own) => {
  const { page, control } = own;
  const other = await openTab(own);
  await control.expireTokens();
  const before = await stored(page);
  await comeBack(page);
  await expect.poll(() => stored(other)).not.toBe(before);
  await control.forget();
  await comeBack(other);
  // One request, not two: the other tab uses the new token straight away instead of being refused
  // first.
  await expect.poll(async () => (await control.seen('GET', 'accounts/permissions')).length).toBe(1);
  expect(await control.seen('POST', 'token')).toEqual([]);

  // A sign-out ends it everywhere, also where something is half-written.
  await openPage(other, 'contactAdd', { source: 'manually' });
  await other.getByRole('textbox', { name: 'Name' }).click();
  // Real clicks and keys are used because a browser asks before leaving a page only after the user
  // has acted on it.
  await other.keyboard.type('Ann');
  // Dismissing such a question keeps the tab where it is, so the sign-out below reaches this tab
  // only if no question holds it up.
  other.on('dialog', (question) => void question.dismiss());
  await button(page, 'user account').click();
  await page.getByTestId('logoutMenuButton').click();
  await isSignedOut(other);
  await tapLink(page, (await control.signIn('new@quillmere.example')).refresh_token);
  await isSignedIn(other);
  await button(other, 'user account').click();
  await other.getByText('new@quillmere.example').first().waitFor();
});
