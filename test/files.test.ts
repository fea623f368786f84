/*
 * Works with the files section as a user does: uploading, downloading, choosing, searching and
 * deleting. The journeys compare the rows on the page with the requests that the service has
 * recorded, since a row alone doesn't tell whether something was sent once, twice or not at all.
 * Slow and broken connections are made by holding, aborting or failing requests. Anything that
 * listens for an event or a request is set up before the click that causes it, because a later
 * listener could miss it.
 */
import { mkdtemp, rm, truncate, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page, Request } from 'playwright-core';
import { expect } from 'vitest';
import { layout } from './dashboard.ts';
import { button, goBack, hold, journey, type Journey, openFromMenu, openPage, phoneCalls, tapNotification } from './harness.ts';

/**
 * Counts only rows that can be seen, so that lists of pages lying underneath don't mix in.
 */
const rows = (page: Page) => page.locator('[data-testid=listBoxDefault]:visible');
/**
 * Matches part of the text and ignores case, so the name must fit one row only; a click on several
 * throws.
 */
const row = (page: Page, name: string) => rows(page).filter({ hasText: name });
/**
 * A row's text has more lines below the name, such as the size.
 */
const names = async (page: Page) => (await rows(page).allInnerTexts()).map((text) => text.split('\n')[0]);
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const events = async (page: Page) => (await phoneCalls(page, 'logEvent')).filter(([name]) => /^(file|folder)_/.test(String(name)));
/**
 * The content of files comes from /files/, while lists and uploads go through file-library/files
 * and aren't counted here.
 */
const downloads = async (control: Journey['control']) => (await control.seen('GET', '/files/*')).length;
const uploads = (control: Journey['control']) => control.seen('POST', 'file-library/files');

async function openFiles(page: Page, folder?: string) {
  await openFromMenu(page, 'Files and images');
  // Without a folder there is no heading to wait for, so the first row tells that the list has
  // loaded.
  if (!folder) return rows(page).first().waitFor();
  await row(page, folder).click();
  await heading(page, folder).waitFor();
}

async function createFolder(page: Page, name: string) {
  await button(page, 'Add or create new').click();
  await button(page, 'Create folder').click();
  await page.getByRole('textbox', { name: 'Name' }).fill(name);
  await button(page, 'Create').click();
}

/** The file is found on the disk when it comes without its content. */
async function pick(page: Page, name: string, buffer?: Buffer, action = 'Add image') {
  await button(page, 'Add or create new').click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, action).click();
  // Content given directly is announced as image/jpeg whatever the name says, even for a video.
  // The ending of the name therefore has to be right.
  await (await chooser).setFiles(buffer ? { name, mimeType: 'image/jpeg', buffer } : name);
}

/** The app has explained already why it takes pictures. */
const stored = { ...layout(), 'settings/isAccessToVideoAndImageKey': 'true', 'settings/isAccessToCameraKey': 'true' };

journey('a picture lands in the new folder as it is; a name that is taken, another format and too long a file are refused', { stored }, async ({ page, control }) => {
  await openFiles(page);
  await createFolder(page, 'Brand');
  await heading(page, 'Brand').waitFor();
  // Creating a folder leads straight into it, so this returns to the section where the second try
  // takes place.
  await button(page, 'Back').click();
  await row(page, 'Brand').waitFor();
  await createFolder(page, 'Brand');
  await page.getByRole('alert').getByText('This folder already exists.').waitFor();
  await button(page, 'Back').click();

  await row(page, 'Brand').click();
  await heading(page, 'Brand').waitFor();
  // Zero, 255 and the line breaks 10 and 13 are bytes that handling as text would change.
  // Comparing the base64 form shows that they all arrive.
  const picture = Buffer.from([0, 255, 10, 13, 128, 7]);
  await pick(page, 'our.logo.jpg', picture);
  await row(page, 'our').waitFor();
  const [upload] = await uploads(control);
  // The name ends at the first dot and the extension starts after the last one, so '.logo' is
  // dropped.
  expect(upload?.body).toEqual({ name: 'our', extension: 'jpg', folder: { folderId: expect.any(String) }, content: picture.toString('base64') });

  // Same content and same type as before: it is the ending in capitals that gets refused.
  await pick(page, 'our.logo.JPG', picture);
  await page.getByText("We don't support this file format").waitFor();
  const folder = await mkdtemp(join(tmpdir(), 'quillmere-files-'));
  try {
    const long = join(folder, 'long.jpg');
    await writeFile(long, '');
    // One byte more than 20 × 1024 × 1024 = 20971520. Truncate stretches the empty file to that
    // length without any content having to be written.
    await truncate(long, 20_971_521);
    await pick(page, long);
    await page.getByText('File size must be 20MB or less').waitFor();
  } finally {
    // Runs also when a check above fails, so no folder is left behind on the disk.
    await rm(folder, { recursive: true });
  }
  // Neither of the refused files got as far as the service.
  expect(await uploads(control)).toHaveLength(1);
  const added = ['file_add', { file_type: 'image' }];
  // Each of the three picks counts as an add, but only the first as an upload. The folder that was
  // refused left no event.
  expect(await events(page)).toEqual([['folder_created', undefined], added, ['file_uploaded', { file_type: 'image' }], added, added]);

  await button(page, 'Back').click();
  // The folder's size is that of the one picture, six bytes; it returns to zero after the deletion
  // below.
  await row(page, 'Brand').getByText('6 B').waitFor();
  await row(page, 'Brand').click();
  for (const step of ['Select action: our', 'Delete file', 'Delete']) await button(page, step).click();
  await row(page, 'our').waitFor({ state: 'detached' });
  await button(page, 'Back').click();
  await row(page, 'Brand').getByText('0 B').waitFor();
});

journey('an upload can be given up, and only so; a photo that fails leaves the list as it is', { stored }, async ({ page, control }) => {
  await openFiles(page, 'Glazes');
  const before = await names(page);
  // Uploads stay under way until release() is called, which gives time for all the attempts to
  // leave the dialog.
  const release = await hold(page, '**/file-library/files/');
  // Checks the method too, so that loading the list can't be taken for an upload.
  const isUpload = (request: Request) => request.method() === 'POST' && request.url().endsWith('/file-library/files/');
  const started = page.waitForRequest(isUpload, { timeout: 30_000 });
  await pick(page, 'oak.mp4', Buffer.alloc(3_000_000), 'Add video');
  const dialog = page.getByRole('dialog', { name: 'Uploading file' });
  await started;
  // Shows that Cancel really ends the request and doesn't just hide the dialog.
  const stopped = page.waitForEvent('requestfailed', isUpload);
  // Escape, a click beside the dialog and a notification that opens another page must not give the
  // upload up. After all three the dialog is still there to be cancelled.
  await page.keyboard.press('Escape');
  await page.mouse.click(200, 100);
  await tapNotification(page);
  await button(page, 'Share report').first().waitFor();
  await goBack(page);
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  await dialog.waitFor({ state: 'detached' });
  await stopped;
  // Only after the request has ended; released sooner, it could still reach the service.
  release();

  await control.fail('POST', 'file-library/files', 500);
  await pick(page, 'photo.HEIC', Buffer.alloc(10), 'Take a Photo');
  await page.getByText("We couldn't upload this file").waitFor();
  expect(await names(page)).toEqual(before);
  // This one is the failed photo: the cancelled video never arrived, and the photo wasn't sent a
  // second time.
  expect(await uploads(control)).toHaveLength(1);
});

journey('a picture that has arrived shows also when its answer is lost, or no longer waited for', { stored }, async ({ page, control }) => {
  await openFiles(page, 'Glazes');
  await page.route('**/file-library/files/', async (route) => {
    // The service receives the file, but its answer is thrown away, so to the app the upload looks
    // failed. The row must appear all the same.
    await route.fetch();
    await route.abort();
  }, { times: 1 });
  await pick(page, 'lost.jpg', Buffer.alloc(10));
  await row(page, 'lost').waitFor();

  await control.silence('POST', 'file-library/files', 1);
  await pick(page, 'late.jpg', Buffer.alloc(10));
  // Waits until the service has the file; an earlier Cancel would stop it on its way and there
  // would be nothing to show.
  await expect.poll(() => uploads(control)).toHaveLength(2);
  await button(page, 'Cancel').click();
  await row(page, 'late').waitFor();
});

journey('a file is downloaded once and opens at each tap, until it has changed at the service', async ({ page, control }) => {
  await openFiles(page, 'Glazes');
  const open = async () => {
    // Starts waiting before the tap, as the window may open at once.
    const window = page.waitForEvent('popup');
    await row(page, 'glaze-moss').click();
    await (await window).close();
  };
  await control.fail('GET', '/files/*', 404, { times: 1 });
  await row(page, 'glaze-moss').click();
  await page.getByText("We couldn't download this file").waitFor();
  await open();
  await open();
  // The failed try and the first success make two. The second open() used the copy that was
  // already there.
  expect(await downloads(control)).toBe(2);

  await page.route('**/file-library/files?*', async (route) => {
    const answer = await route.fetch();
    const files = await answer.json() as { fileSize: number }[];
    // One byte more in every size makes the files look changed, although their content is the
    // same. Status and headers are taken from the real answer.
    await route.fulfill({ response: answer, json: files.map((file) => ({ ...file, fileSize: file.fileSize + 1 })) });
  });
  // Another order makes the app ask for the list again, which is how it learns the new sizes.
  await button(page, 'Order by: Name').click();
  await page.getByRole('radio', { name: 'Size' }).first().click();
  await row(page, 'glaze-moss').waitFor();
  await open();
  expect(await downloads(control)).toBe(3);
});

journey('a slow download can be given up; one that ends late opens by another tap', async ({ page }) => {
  await openFiles(page, 'Glazes');
  const release = await hold(page, '**/files/anna*/**');
  const dialog = page.getByRole('dialog', { name: 'Downloading...' });
  await row(page, 'glaze-moss').click();
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  await dialog.waitFor({ state: 'detached' });
  // Giving up leads back to the folder, with no error and no other page.
  await heading(page, 'Glazes').waitFor();

  await row(page, 'glaze-rain').click();
  await dialog.waitFor();
  // Some seconds after a tap browsers open no window.
  await page.evaluate(() => {
    const { open } = window;
    // Returns null once, as a browser does when it refuses a window, and puts the real function
    // back for the tap on 'Open'.
    window.open = () => {
      window.open = open;
      return null;
    };
  });
  // Lets go of both downloads. Only the one still waited for may show a dialog, named after its
  // file.
  release();
  await page.getByRole('dialog', { name: 'glaze-rain.png' }).waitFor();
  const opened = page.waitForEvent('popup');
  await button(page, 'Open').click();
  // The window shows the content that was downloaded, not an address at the service.
  expect((await opened).url()).toMatch(/^blob:/);
});

journey('a picture is chosen from a folder, and the section below stays as it was', async ({ page, control }) => {
  await openFiles(page);
  const section = await names(page);
  expect(section).toContain('door-bell');
  // Drops the requests of the section itself, so the queries below are only those made while
  // choosing.
  await control.forget();
  await openPage(page, 'filesAndImages', { chooseFile: true });
  await row(page, 'Glazes').click();
  await heading(page, 'Glazes').waitFor();
  // While choosing nothing can be added, so the return of this button below means that the section
  // is on top again.
  expect(await button(page, 'Add or create new').count()).toBe(0);
  await row(page, 'glaze-moss').click();
  await button(page, 'Add or create new').waitFor();
  expect(await names(page)).toEqual(section);
  // One request for the top level and one for the folder, both limited to pictures.
  expect((await control.seen('GET', 'file-library/files')).map(({ query }) => query['query[group]'])).toEqual(['photo', 'photo']);
});

journey('searches all folders, shows some types, and deletes', async ({ page, control }) => {
  await openFiles(page);
  // The percentage is rounded: 61.5 of 250, for example, is 24.6 and shows as 25.
  await page.getByText(/^25% used \(61\.\d\d MB out of 250 MB\)$/).waitFor();
  await button(page, 'Search').click();
  const search = page.getByRole('searchbox');
  // The tags must come back as plain characters in the message and not turn the word italic.
  await search.fill('<i>oak</i>');
  await page.getByText("couldn't find any files or folders matching <i>oak</i>").waitFor();
  await search.fill('gla');
  // Folders come along with files from inside them, and capitals make no difference.
  await expect.poll(() => names(page)).toEqual(['Glazes', 'glaze-honey', 'glaze-moss', 'glaze-rain']);
  await search.press('Enter');

  await page.getByTestId('fileTypeChoiceButton').click();
  await page.getByRole('checkbox', { name: 'Folders' }).click();
  // The number in the label follows the ticks: with folders taken out, four types are left.
  await button(page, 'Apply (4)').click();
  await expect.poll(() => names(page)).toEqual(['glaze-honey', 'glaze-moss', 'glaze-rain']);

  // Fails once, so the row has to survive the first try and go with the second.
  await control.fail('DELETE', 'file-library/files/*', 500, { times: 1 });
  const remove = async (name: string) => {
    for (const step of [`Select action: ${name}`, 'Delete file', 'Delete']) await button(page, step).click();
  };
  await remove('glaze-moss');
  await page.getByText("We couldn't delete this file").waitFor();
  await remove('glaze-moss');
  await expect.poll(() => names(page)).toEqual(['glaze-honey', 'glaze-rain']);

  // Far down a list the rows around a deleted one stay.
  await button(page, 'Clear: Search: gla').click();
  // The wheel scrolls whatever lies under the pointer, so the mouse has to be over the list first.
  await row(page, 'cactus-night').hover();
  await page.mouse.wheel(0, 5000);
  await remove('winter-window');
  await row(page, 'winter-window').waitFor({ state: 'detached' });
  // A neighbour far down is still there, so the deletion didn't reduce the list to its beginning.
  await row(page, 'sunflower-race').waitFor();
});
