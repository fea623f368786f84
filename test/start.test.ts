/*
 * Starts the app under poor conditions: scripts that can't be fetched, no network, and a window
 * wider than a phone. Scripts are blocked by a route on their file name, and the app is then
 * loaded anew so that the block holds from the start. Lifting the route lets the app recover, by a
 * button or by its own repeated tries. The last journey shows the app in a frame of phone size,
 * and follows it as the window shrinks.
 */
import { expect } from 'vitest';
import { journey, openFromMenu, openPage } from './harness.ts';

journey('a tab whose script can\'t be fetched tells so by itself, and can be tried again', async ({ page }) => {
  const script = '**/TagsPage-*.js';
  await page.route(script, (route) => route.abort());
  // The script may have been fetched already at the first start, so the app has to load again with
  // the route in place.
  await page.reload();
  await openFromMenu(page, 'Contacts');
  await page.getByRole('tab', { name: 'Tags' }).click();
  const again = page.getByRole('button', { name: 'Refresh' });
  await again.waitFor();
  // The failure stays within its own tab, and its neighbours can still be used.
  await page.getByRole('tab', { name: 'Segments' }).click();
  await page.getByText('Keen readers').waitFor();
  await page.getByRole('tab', { name: 'Tags' }).click();
  await page.unroute(script);
  await again.click();
  await page.getByText('balcony_garden').waitFor();
});

journey('a page whose script can\'t be fetched leads back', async ({ page }) => {
  await page.route('**/AccountPage-*.js', (route) => route.abort());
  await page.reload();
  await page.getByRole('button', { name: 'Open main menu' }).waitFor();
  await openPage(page, 'account');
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Open main menu' }).waitFor();
});

journey('pages that were fetched while the app was idle open without a network', async ({ page }) => {
  // An end time above zero tells that the script has arrived. Cutting the network earlier could
  // leave the page without it.
  await page.waitForFunction(() =>
    performance.getEntriesByType('resource').some((entry) => entry.name.includes('/AccountPage-') && (entry as PerformanceResourceTiming).responseEnd > 0));
  await page.context().setOffline(true);
  await openPage(page, 'account');
  await page.getByText('anna@greenleaf.example').first().waitFor();
});

journey('what the app has to tell before the script for it can be fetched is told once it can', { signedIn: false }, async ({ page, url }) => {
  const script = '**/Overlays-*.js';
  await page.route(script, (route) => route.abort());
  await page.goto(`${url}/?link=${encodeURIComponent('quillmere://login?token=spent')}`);
  // One try a second: a message whose five seconds began before it shows would be gone by then.
  for (let tries = 0; tries < 8; tries++) await page.waitForEvent('requestfailed', (request) => request.url().includes('/Overlays-'));
  // Eight tries have failed by now, so more time has passed than the message would be shown for.
  await page.unroute(script);
  await page.getByText('This link has expired').waitFor();
});

journey('in a wide window the app is as large as a phone, and loses nothing when the window changes', {
  signedIn: false, browser: { viewport: { width: 1300, height: 900 } },
}, async ({ page, url, control }) => {
  // In a wide window the page holds just a frame, and the app has to be looked for inside it.
  const frame = page.locator('iframe');
  const app = frame.contentFrame();
  const size = async () => {
    const { width, height } = (await frame.boundingBox())!;
    return [width, height];
  };
  const link = `quillmere://login?token=${(await control.signIn('anna@greenleaf.example')).refresh_token}`;
  await page.goto(`${url}/?link=${encodeURIComponent(link)}`);
  await app.getByRole('button', { name: 'Open main menu' }).click();
  // The link is taken out of the outer address too, though the app that follows it runs in the
  // frame.
  expect(page.url()).toBe(`${url}/`);
  expect(await size()).toEqual([390, 844]);

  await app.getByRole('button', { name: 'Email marketing' }).click();
  await app.getByRole('button', { name: 'Create newsletter' }).click();
  const subject = app.getByRole('textbox', { name: 'Subject' });
  await subject.fill('Your balcony is waking up');
  // At 400 by 700 the frame fills the whole window. The subject must outlast the change, which it
  // would not if the app were loaded anew.
  await page.setViewportSize({ width: 400, height: 700 });
  await expect.poll(size).toEqual([400, 700]);
  expect(await subject.inputValue()).toBe('Your balcony is waking up');
  // Going back in the outer page has to reach the app in the frame, which asks about the unsaved
  // subject instead of leaving.
  await page.evaluate(() => history.back());
  await app.getByRole('dialog', { name: 'Unsaved changes' }).waitFor();
});
