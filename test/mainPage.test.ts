/*
 * Checks the frame around the sections: the main menu with its entries and gestures, the way back,
 * the clock format and the row of tabs. Most journeys open the menu first and act on its dialog.
 * Positions and lists of entries are polled, because they are read at once while the page may
 * still be moving.
 */
import { expect } from 'vitest';
import { journey, phoneCalls } from './harness.ts';

const rights = (...newPermissions: string[]) => ({ campaignPermissions: [], newPermissions });

journey('the menu shows what the rights allow, and the way back leads over the dashboard', {
  // Status 200 makes `fail` answer with these rights. The unknown one has to be passed over
  // without adding an entry or breaking the menu.
  before: (control) => control.fail('GET', 'accounts/permissions', 200, { body: rights('webinar_modify', 'chats_contact_form', 'not_known_yet') }),
}, async ({ page }) => {
  const open = () => page.getByRole('button', { name: 'Open main menu' }).click();
  const entries = page.getByRole('dialog').getByRole('button');
  const names = () => entries.evaluateAll((all) => all.map((one) => one.getAttribute('aria-label')));
  await open();
  await expect.poll(names).toEqual(['Close', 'Dashboard', 'Webinars', 'Chats 3', 'Files and images', 'Blog']);
  expect(await entries.and(page.locator('[aria-current]')).getAttribute('aria-label')).toBe('Dashboard');

  await entries.getByText('Webinars').click();
  await page.getByRole('heading', { name: 'Webinars' }).waitFor();
  await open();
  await entries.getByText('Chats').click();
  // Chats isn't a page here but a call to the phone to open another app. Webinars therefore stays
  // the current page, and one step back from it leads to the dashboard.
  await expect.poll(() => phoneCalls(page, 'openApp')).toHaveLength(1);
  await page.goBack();
  await page.getByRole('heading', { name: 'Dashboard' }).waitFor();
});

journey('shows times by the phone\'s clock as soon as that changes, on the page that is open', async ({ page }) => {
  await page.getByRole('button', { name: 'Open main menu' }).click();
  await page.getByRole('button', { name: 'Contacts' }).click();
  await page.getByTestId('contactsListItem').first().click();
  await page.getByText(/, \d{4} \d+:\d\d [AP]M$/).first().waitFor();
  // Makes the browser report a 24-hour clock and announces the change. Without the event the open
  // page wouldn't learn of it. A reload would undo the replacement, so the times have to change in
  // place, for example from "9:05 PM" to "21:05".
  await page.evaluate(() => {
    const { resolvedOptions } = Intl.DateTimeFormat.prototype;
    Intl.DateTimeFormat.prototype.resolvedOptions = function hour24() {
      return { ...resolvedOptions.call(this), hourCycle: 'h23' };
    };
    dispatchEvent(new Event('languagechange'));
  });
  await page.getByText(/, \d{4} \d\d:\d\d$/).first().waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('heading', { name: 'Contacts' }).waitFor();
});

journey('a menu that is used before it has unfolded goes away too', async ({ page }) => {
  // Runs inside the page, since Playwright's own click waits until an element has stopped moving.
  // The loop yields to the page after each look and clicks the entry as soon as it exists.
  await page.getByTestId('menuButton').evaluate(async (menuButton: HTMLElement) => {
    menuButton.click();
    const entry = () => [...document.querySelectorAll<HTMLElement>('[role=dialog] button')].find((one) => one.innerText === 'Webinars');
    while (!entry()) await new Promise((resolve) => setTimeout(resolve));
    entry()!.click();
  });
  await page.getByRole('heading', { name: 'Webinars' }).waitFor();
  await page.getByText('Autoresponders', { exact: true }).waitFor({ state: 'detached' });
});

journey('the mouse moves the menu by its wheel and by a drag, and opens only what it clicks', async ({ page }) => {
  const entry = (name: string) => page.getByRole('dialog').getByRole('button', { name });
  /** The menu begins at half the screen. */
  const isUnfolded = async () => (await entry('Dashboard').boundingBox())!.y < 844 / 2;
  await page.getByRole('button', { name: 'Open main menu' }).click();
  await entry('Webinars').hover();
  await page.mouse.wheel(0, 100);
  await expect.poll(isUnfolded).toBe(true);

  await page.keyboard.press('Escape');
  // The menu has to be gone before it is opened again, or the drag would begin with one that is
  // already unfolded.
  await entry('Blog').waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Open main menu' }).click();
  await entry('Webinars').hover();
  await page.mouse.down();
  // The steps give ten moves in between, as a real drag does. It begins on Webinars, and letting
  // go must not open that: the menu has to be there for the click below.
  await page.mouse.move(200, 300, { steps: 10 });
  await page.mouse.up();
  await expect.poll(isUnfolded).toBe(true);
  await entry('Webinars').click();
  await page.getByRole('heading', { name: 'Webinars' }).waitFor();
});

journey('the mouse reaches the last tab by its wheel', async ({ page }) => {
  await page.getByRole('button', { name: 'Open main menu' }).click();
  await page.getByRole('button', { name: 'Contacts', exact: true }).click();
  await page.getByRole('tab', { name: 'Segments' }).hover();
  // The wheel turns vertically, but the tabs have to move sideways, which is why `x` is checked.
  await page.mouse.wheel(0, 1000);
  await expect.poll(async () => (await page.getByRole('tab', { name: 'Tags' }).boundingBox())!.x).toBeLessThan(350);
});
