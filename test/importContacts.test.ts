/*
 * Takes contacts from a phone book that stands in for the device's, first a single one and then
 * several at once. The phone's answers are replaced inside the running page, and the service is
 * asked afterwards what it has received. The second journey holds back one request to stop the
 * import at a known place, so that the numbers of added, refused and canceled contacts come out
 * the same on each run.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Probe } from '../src/platform/probe.ts';
import { button, journey, openFromMenu, phoneCalls } from './harness.ts';

const person = (page: Page, name: string) => page.getByTestId('contactsListItem').getByText(name, { exact: true });

async function openPhoneBook(page: Page, from: string) {
  await openFromMenu(page, 'Contacts');
  await button(page, 'Add contact').click();
  await button(page, from).click();
  await button(page, 'Allow').click();
}

/** Gives the phone another phone book: names with their addresses. */
const setPhoneBook = (page: Page, people: [name: string, email: string][]) =>
  page.evaluate((entries) => {
    const { quillmereTest } = globalThis as unknown as { quillmereTest: Probe };
    quillmereTest.readPhoneBook = async () => entries.map(([name, email], at) => ({ id: String(at), name, emails: [email] }));
  }, people);

journey('makes a new contact of somebody in the phone book', async ({ page }) => {
  await page.evaluate(() => {
    const { quillmereTest } = globalThis as unknown as { quillmereTest: Probe };
    quillmereTest.readPhoneBook = async () => {
      // The replacement removes itself before it fails, so only the first reading goes wrong and
      // Refresh gets another answer.
      delete quillmereTest.readPhoneBook;
      throw new Error('The phone is busy');
    };
  });
  await openPhoneBook(page, 'Import contact from device');
  await button(page, 'Refresh').click();
  await person(page, 'Adam Archer').waitFor();
  await button(page, 'Search').click();
  // Capitals must find the name too, with its accent.
  await page.getByRole('searchbox').fill('NOVÁK');
  await person(page, 'Ben Novák').click();
  await expect.poll(() => page.getByRole('textbox', { name: 'Name' }).inputValue()).toBe('Ben Novák');
  expect(await page.getByRole('textbox', { name: 'Email' }).inputValue()).toBe('ben.novak@home.example');
});

journey('adds people from the phone book until the user stops it, and tells what has become of each', async ({ page, control }) => {
  // Ben has two entries there.
  const people: [string, string][] = [
    ['Ann', 'ann@home.example'], ['Ben', 'ben@home.example'], ['Ben (work)', 'ben@home.example'], ['Cleo', 'cleo@home.example'], ['Dan', 'dan@home.example'],
  ];
  await setPhoneBook(page, people);
  await openFromMenu(page, 'Contacts');
  // The contacts are narrowed to Garden letter while the import goes to Plant care course. At the
  // end the new contact has to be in sight all the same.
  await button(page, 'Select list: All lists').click();
  for (const name of ['All lists', 'Garden letter']) await page.getByRole('checkbox', { name }).click();
  await button(page, 'Apply (1)').click();
  await openPhoneBook(page, 'Import multiple contacts from device');
  // The order of these taps is the order in which the contacts are sent, whatever their order in
  // the phone book; the requests below rely on it.
  for (const name of ['Ben', 'Ben (work)', 'Dan', 'Ann', 'Cleo']) await person(page, name).click();
  // Only the cross beside it gives them up.
  await page.getByText('Selected 5').click();
  await button(page, 'Next').click();

  await page.getByText("You've selected 5 contacts to be added to your list.").waitFor();
  await page.getByRole('combobox', { name: 'List' }).click();
  await page.getByRole('radio', { name: 'Plant care course' }).click();
  await page.getByRole('combobox', { name: 'Add to autoresponder cycle' }).click();
  await page.getByRole('radio', { name: 'Course 2' }).click();
  const toImport = button(page, 'Import');
  expect(await toImport.isEnabled()).toBe(false);
  await page.getByRole('checkbox', { name: 'I have permission to add these contacts to my list' }).click();
  const question = page.getByRole('dialog', { name: 'Cancel import' });
  // The function that ends the waiting is taken out of the promise, so that the journey itself
  // decides when the third request goes on.
  let answer = () => {};
  const asked = new Promise<void>((resolve) => (answer = resolve));
  let requests = 0;
  await page.route('**/v3/contacts/', async (route) => {
    // The first two requests pass and the third stands still, which keeps the progress at 3/5
    // until the question is open.
    if (++requests === 3) await asked;
    await route.continue();
  });
  await toImport.click();
  await page.getByText('3/5').waitFor();
  await button(page, 'Cancel import').click();
  await question.waitFor();
  // The third contact is let go while the question is still open, and is added. The fourth must
  // not start before the user has answered.
  answer();
  await question.getByRole('button', { name: 'Cancel', exact: true }).click();

  await page.getByText('Import is finished!').waitFor();
  // Ben and Dan are added, Ben (work) has an address that is already there, and Ann and Cleo were
  // not sent: 2 + 1 + 2 = 5.
  for (const line of ['Added to list: 2', 'Contact is already subscribed to your list: 1', 'Canceled: 2']) await button(page, line).waitFor();
  const added = (name: string, email: string) => ({ name, email, campaign: { campaignId: 'L4' }, dayOfCycle: '7' });
  // Three requests and no more: the second Ben is sent as well, and it is the service that turns
  // him down.
  expect((await control.seen('POST', 'contacts')).map(({ body }) => body)).toEqual([
    added('Ben', 'ben@home.example'), added('Ben (work)', 'ben@home.example'), added('Dan', 'dan@home.example'),
  ]);
  // Analytics hears of the import once, with the 5 that were chosen and not the 2 that were added.
  expect((await phoneCalls(page, 'logEvent')).filter(([event]) => event === 'contact_added')).toEqual([
    ['contact_added', { method: 'import_multiple_from_device', number_of_contacts: 5 }],
  ]);

  await button(page, 'Canceled: 2').click();
  await page.getByRole('region', { name: 'Canceled' }).getByText('ann@home.example').waitFor();
  await page.getByText('cleo@home.example').waitFor();
  await button(page, 'Back').click();
  await button(page, 'Go to contact list').click();
  await page.getByTestId('contactsListItem').filter({ hasText: 'ben@home.example' }).waitFor();
});
