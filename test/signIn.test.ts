/*
 * Takes the app through its ways of signing in and signing up: the web page of the service in a
 * frame, an enterprise domain, a link from an e-mail and a pasted token. Many journeys start
 * signed out, and success is told by the button that opens the main menu. Failures are staged
 * through the control of the test service, or through routes that hold, lose or refuse a request.
 * Such a disturbance must be in place before the step that sends the request, and is lifted before
 * the next try. Several journeys then look at the stored token or at the requests seen, since the
 * screen alone would not show a stray sign-in.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { heard, hold, journey, openPage, phoneCalls, tapLink } from './harness.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
/**
 * The sign-in page and other web pages show in a frame inside the app, so their elements can't be
 * found from the page itself.
 */
const webPage = (page: Page) => page.frameLocator('iframe');
const isSignedIn = (page: Page) => button(page, 'Open main menu').waitFor();
/**
 * Gives null when no token is stored, which is how the journeys below tell that nobody is signed
 * in.
 */
const stored = (page: Page) => page.evaluate(() => localStorage.getItem('secure/accessToken'));

async function openSignInPage(page: Page) {
  await button(page, 'Log in').click();
  await button(page, 'Use email and password').click();
}

journey('signs in on the page of the service', { signedIn: false }, async ({ page, control }) => {
  await openSignInPage(page);
  await webPage(page).getByLabel('E-mail address').fill('anna@greenleaf.example');
  await webPage(page).getByLabel('Password').fill('secret');
  await webPage(page).getByRole('button', { name: 'Sign in' }).click();
  await isSignedIn(page);
  // The code must be exchanged for a token once, so any further request would land in the others
  // and fail.
  const [token, ...others] = await control.seen('POST', 'token');
  expect(token?.body).toMatchObject({ grant_type: 'authorization_code' });
  expect(others).toEqual([]);
  // A reload drops all that is in memory, so the session must come back from storage.
  await page.reload();
  await isSignedIn(page);
});

journey('signs in where the browser takes the address for insecure, as a phone does that of a computer', { signedIn: false }, async ({ page, url }) => {
  // Browsers count localhost as secure even over plain HTTP, but not 0.0.0.0. Some browser
  // functions, such as crypto.subtle, are missing there, and signing in must do without them.
  await page.goto(url.replace('localhost', '0.0.0.0'));
  expect(await page.evaluate(() => isSecureContext)).toBe(false);
  await openSignInPage(page);
  await webPage(page).getByRole('button', { name: /Noah Newman/ }).click();
  await isSignedIn(page);
});

journey('signs in on the domain of an enterprise, in its parent account', { signedIn: false }, async ({ page, control }) => {
  await button(page, 'Log in').click();
  await button(page, 'I have Orvex account').click();
  const domain = page.getByRole('textbox');
  await domain.fill('unknown.example');
  await button(page, 'Continue').click();
  await page.getByText('Domain name is incorrect or incomplete').waitFor();
  // A mistyped domain is an answer for the user, and must not be reported as an error of the app.
  expect(await phoneCalls(page, 'captureException')).toEqual([]);
  await domain.fill('https://team.quillmere.example/');
  await button(page, 'Continue').click();
  await webPage(page).getByRole('button', { name: /Ines Duarte/ }).click();
  await isSignedIn(page);
  const [rights] = await control.seen('GET', 'accounts/permissions');
  expect(rights?.headers).toMatchObject({ 'x-domain': 'team.quillmere.example', 'x-parent-login': 'northlight' });
});

journey('a domain that is confirmed after the user has gone back opens no sign-in page', { signedIn: false }, async ({ page, control }) => {
  // The delay leaves time to press Back while the domain is still being confirmed.
  await control.slow('enterprise-domains/*', 700);
  await button(page, 'Log in').click();
  await button(page, 'I have Orvex account').click();
  await page.getByRole('textbox').fill('team.quillmere.example');
  await button(page, 'Continue').click();
  // Not awaited here: the wait has to begin before Back is pressed, or the answer could slip by
  // unnoticed.
  const answered = page.waitForResponse(/enterprise-domains/);
  await button(page, 'Back').click();
  await heard(page, answered);
  await button(page, 'I have Orvex account').click();
  await page.getByRole('textbox').waitFor();
  // This means something only after the late answer has come, as before that no sign-in page could
  // have been asked for anyway.
  expect(await control.seen('GET', '/login')).toEqual([]);
});

journey('signs in by a link from an e-mail', { signedIn: false }, async ({ page, control, url }) => {
  await button(page, 'Log in').click();
  await button(page, 'Use magic link').click();
  const email = page.getByRole('textbox');
  await email.fill('anna@greenleaf');
  // An address whose domain has no dot can't be sent.
  expect(await button(page, 'Send magic link').isDisabled()).toBe(true);

  // The blanks around the address must be gone from the body that is compared below.
  await email.fill(' anna@greenleaf.example ');
  // Only the first request fails, so Refresh has to send the same address again by itself.
  await control.fail('POST', 'magic-links', 500, { times: 1 });
  await button(page, 'Send magic link').click();
  await button(page, 'Refresh').click();
  await page.getByText('Check your email').waitFor();
  expect((await control.seen('POST', 'magic-links')).at(-1)?.body).toEqual({ login: 'anna@greenleaf.example' });

  await page.goBack();
  // Status 429 has a message of its own, instead of the general failure with its Refresh button.
  await control.fail('POST', 'magic-links', 429);
  await button(page, 'Send magic link').click();
  await page.getByText(/too many times/).waitFor();

  // The link carries a refresh token, which the app turns into a session of its own.
  const link = `quillmere://login?token=${(await control.signIn('anna@greenleaf.example')).refresh_token}`;
  // The script that recognises old links may not come at once.
  await page.route('**/sha2-*.js', (route) => route.abort(), { times: 1 });
  // The wait for the failed script starts together with the loading of the page, since the failure
  // may come before goto is done.
  await Promise.all([page.waitForEvent('requestfailed', (request) => request.url().includes('/sha2-')), page.goto(`${url}/?link=${encodeURIComponent(link)}`)]);
  await isSignedIn(page);
  // A link left in the address would be followed again at the next reload.
  expect(page.url()).not.toContain('link');

  // The list of recent apps starts the app by the same link again.
  await button(page, 'user account').click();
  await page.getByTestId('logoutMenuButton').click();
  await button(page, 'Log in').waitFor();
  // The link has been used once, so after logging out it must not sign the user in again.
  await page.goto(`${url}/?link=${encodeURIComponent(link)}`);
  await button(page, 'Log in').waitFor();
});

journey('a tapped link waits above the open page, which stays unless the link signs in', async ({ page, control }) => {
  await isSignedIn(page);
  await button(page, 'user account').click();
  await page.getByText('anna@greenleaf.example').first().waitFor();
  let answer = () => {};
  const held = new Promise<void>((resolve) => (answer = resolve));
  // Holds just the first request for a token, the one of the spent link. The second link below is
  // answered without delay.
  await page.route(/\/token$/, async (route) => {
    await held;
    await route.continue();
  }, { times: 1 });
  await tapLink(page, 'spent');
  await page.getByRole('progressbar').waitFor();
  answer();
  await page.getByText('This link has expired').waitFor();
  // The account page opened before the tap must still be there after the link was refused.
  await page.getByText('anna@greenleaf.example').first().waitFor();

  // A valid link replaces the session: the account shown changes from anna to new without logging
  // out first.
  await tapLink(page, (await control.signIn('new@quillmere.example')).refresh_token);
  await isSignedIn(page);
  await button(page, 'user account').click();
  await page.getByText('new@quillmere.example').first().waitFor();
  expect(await phoneCalls(page, 'captureException')).toEqual([]);
});

journey('a refused link leaves an open sign-in page alone', { signedIn: false }, async ({ page }) => {
  await openSignInPage(page);
  await webPage(page).getByLabel('E-mail address').fill('anna@greenleaf.example');
  await tapLink(page, 'spent');
  await page.getByText('This link has expired').waitFor();
  // The address typed before the tap is not filled in again. Had the refused link loaded the frame
  // anew, that field would be empty and the sign-in would fail.
  await webPage(page).getByLabel('Password').fill('secret');
  await webPage(page).getByRole('button', { name: 'Sign in' }).click();
  await isSignedIn(page);
});

// The token is granted but the account can't be fetched, which leaves the sign-in half done.
journey('who goes back from a sign-in that fails leaves nobody signed in', {
  signedIn: false, before: (control) => control.fail('GET', 'accounts/extended', 500),
}, async ({ page, control }) => {
  await openSignInPage(page);
  await webPage(page).getByRole('button', { name: /Noah Newman/ }).click();
  await button(page, 'Refresh').waitFor();
  // The token is already stored while the account is still missing, so going back has to remove
  // it. Otherwise the next start would take the user for signed in.
  expect(await stored(page)).not.toBeNull();
  await page.goBack();
  await button(page, 'Use email and password').waitFor();
  expect(await stored(page)).toBeNull();
  await control.calm();
  // Starts the app anew to show that nothing of the failed sign-in is left over, before signing in
  // from the beginning.
  await page.reload();
  await openSignInPage(page);
  await webPage(page).getByRole('button', { name: /Noah Newman/ }).click();
  await isSignedIn(page);
});

journey('a sign-in whose answer is lost leads back to the sign-in page', { signedIn: false }, async ({ page }) => {
  const signIn = async () => {
    await webPage(page).getByLabel('E-mail address').fill('anna@greenleaf.example');
    await webPage(page).getByLabel('Password').fill('secret');
    await webPage(page).getByRole('button', { name: 'Sign in' }).click();
  };
  await page.route(/\/token$/, async (route) => {
    // The service handles the request and answers, but the app gets a network failure instead. It
    // can't know that the code was already exchanged, so a retry with the same code ends in the
    // message below.
    await route.fetch();
    await route.abort();
  }, { times: 1 });
  await openSignInPage(page);
  await signIn();
  await button(page, 'Refresh').click();
  await page.getByText("We couldn't log you in").waitFor();
  await signIn();
  await isSignedIn(page);
});

// The word "own" stands for the state that the app sent: "state=own" becomes "state=" and the real
// value, while "state=guessed" stays as it is.
for (const [what, query] of Object.entries({ 'another state': 'code=stolen&state=guessed', 'no code': 'state=own' })) {
  journey(`a way back with ${what} closes the sign-in page and signs nobody in`, { signedIn: false }, async ({ page, control }) => {
    await openSignInPage(page);
    await webPage(page).getByText('Welcome back').waitFor();
    const [own] = await control.seen('GET', '/login');
    const state = own?.query.state;
    expect(state).toMatch(/^[\da-f-]{36}$/);
    // The move to the new address waits for a timer, so that evaluate can return before the
    // document it runs in is gone.
    await webPage(page).locator('body').evaluate((_, to) => void setTimeout(() => location.assign(to)), `/signed-in?${query.replace('own', state!)}`);
    await button(page, 'Use email and password').waitFor();
    expect(await page.locator('iframe').count()).toBe(0);
    // The way back is caught in the browser: neither is a token asked for nor does the address
    // itself reach the service.
    expect([...(await control.seen('POST', 'token')), ...(await control.seen('GET', '/signed-in'))]).toEqual([]);
    expect(await stored(page)).toBeNull();
  });
}

journey('tells that the sign-in page cannot be reached, and tries again', { signedIn: false }, async ({ page, control }) => {
  await control.drop('GET', '/login');
  await openSignInPage(page);
  await button(page, 'Refresh').waitFor();
  // Lifts the dropped connection before the next failure is set, so that the first Refresh meets
  // the 503 and the second one gets the page.
  await control.calm();
  await control.fail('GET', '/login', 503, { times: 1 });
  await button(page, 'Refresh').click();
  await button(page, 'Refresh').click();
  await webPage(page).getByText('Welcome back').waitFor();
});

journey('tells that the sign-in page takes long, and shows it once it is there', { signedIn: false }, async ({ page }) => {
  const answer = await hold(page, '**/login?*');
  // The page's patience ends soon. To move the browser's clock would make the web page look like a failed one.
  await page.evaluate(() => {
    // The browser's own function is kept first, because the replacement would otherwise call
    // itself without end.
    const { setTimeout } = window;
    // Only a wait of exactly 30 seconds is cut to 300 milliseconds, and every other timer keeps
    // its time.
    Object.assign(window, { setTimeout: (run: () => void, time?: number) => setTimeout(run, time === 30_000 ? 300 : time) });
  });
  await openSignInPage(page);
  // Proves that Refresh really asks for the page again, and then the second wait must run out like
  // the first.
  await Promise.all([page.waitForRequest(/login\?/), button(page, 'Refresh').click()]);
  await button(page, 'Refresh').waitFor();
  answer();
  // Playwright clicks only what nothing else covers, so this also shows that the notice no longer
  // lies over the page.
  await webPage(page).getByText('Welcome back').click();
  expect(await button(page, 'Refresh').count()).toBe(0);
});

journey('signs up, and comes back to the start', { signedIn: false }, async ({ page }) => {
  await button(page, /Sign up free/).click();
  await webPage(page).getByLabel('Your name').fill('Nina Berg');
  await webPage(page).getByLabel('E-mail address').fill('nina@berg.example');
  await webPage(page).getByLabel('Password').fill('secret');
  await webPage(page).getByRole('button', { name: 'Create account' }).click();
  await page.getByText('Thanks for creating an account!').waitFor();
  await button(page, 'Back to login screen').click();
  await button(page, 'Log in').waitFor();
  // Just the names of the events are compared, in the order in which they were logged.
  const events = (await phoneCalls(page, 'logEvent')).map(([event]) => event);
  expect(events).toEqual(['create_account', 'account_created', 'create_account_back_to_login']);
});

journey('signs in with a pasted token', { signedIn: false }, async ({ page, control }) => {
  await button(page, 'Log in').waitFor();
  await openPage(page, 'debugLogin');
  // An access token is needed here, unlike in the links, which carry a refresh token.
  await page.getByRole('textbox').fill((await control.signIn()).access_token);
  await button(page, 'Access Token Login').click();
  await isSignedIn(page);
});

journey('signs in where the browser does not tell where a page leads', { signedIn: false }, async ({ page }) => {
  // An init script runs before the scripts of a page, but only from the next load on, hence the
  // reload.
  await page.addInitScript(() => Reflect.deleteProperty(window, 'navigation'));
  await page.reload();
  await openSignInPage(page);
  await webPage(page).getByRole('button', { name: /Noah Newman/ }).click();
  await isSignedIn(page);
});

journey('a page of legal texts leads nowhere else', async ({ page, url, control }) => {
  await isSignedIn(page);
  await openPage(page, 'termsWebView', { url: `${url}/privacy`, preventClicks: true });
  const links = webPage(page).getByRole('link');
  await links.first().waitFor();
  expect(await links.count()).toBe(4);
  const opened: unknown[] = [];
  page.on('popup', (window) => opened.push(window));
  // The page itself hears last whether a click was held back.
  await webPage(page).locator('body').evaluate((body) => {
    // The listener sits on the window, which a click reaches after the elements and the document,
    // so it sees whether one of them prevented the default.
    addEventListener('click', (event) => body.append(` held back: ${event.defaultPrevented}`));
  });
  for (const link of await links.all()) await link.click();
  expect((await webPage(page).locator('body').textContent())?.match(/held back: true/g)).toHaveLength(4);
  // No link may have opened a window or led the frame itself to the terms.
  expect([...opened, ...(await control.seen('GET', '/terms'))]).toEqual([]);
  await button(page, 'Back').click();
  await isSignedIn(page);
});

journey('each press of the back button counts, also after links of a web page', async ({ page, url }) => {
  await isSignedIn(page);
  await openPage(page, 'debugLogin');
  await openPage(page, 'deleteAccountWebView', { url: `${url}/privacy`, preventClicks: false });
  // Following the link adds a step to the history of the frame. One press of Back must still leave
  // the whole web page, and not just return to the page before it in the frame.
  await webPage(page).getByRole('link', { name: 'terms' }).click();
  await webPage(page).getByText('Terms of service').waitFor();
  await page.goBack();
  await button(page, 'Access Token Login').waitFor();
  await page.goBack();
  await isSignedIn(page);
});
