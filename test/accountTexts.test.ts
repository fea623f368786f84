/*
 * Walks through two lists of the account, consent fields and predefined texts, and the page behind
 * a row of each. The journeys compare what the rows show with the queries that reached the
 * service, since a right list could still come from a wrong or needless request. `open` must come
 * first: it waits for the menu and then for a first row, so the names can be read at once. Later
 * changes of a list are polled, because old rows can stay until the new answer arrives.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, goBack, journey, type Journey, openPage } from './harness.ts';

const rows = (page: Page) => page.getByTestId('listsListItem');
/**
 * A row's text has several lines, the first of which is its name.
 */
const names = async (page: Page) => (await rows(page).allInnerTexts()).map((text) => text.split('\n')[0]);
const queries = async (control: Journey['control'], path: string) => (await control.seen('GET', path)).map(({ query }) => query);

async function open(page: Page, name: string) {
  await button(page, 'Open main menu').waitFor();
  await openPage(page, name);
  await rows(page).first().waitFor();
}

journey('a consent field shows its present wording; the order of the list stays', async ({ page, control }) => {
  await open(page, 'consentFields');
  expect(await names(page)).toEqual(['Birthday greeting', 'Newsletter consent', 'Workshop photos']);
  await page.getByRole('button', { name: /^Order by/ }).click();
  await page.getByRole('radio').last().click();
  await expect.poll(() => names(page)).toEqual(['Workshop photos', 'Newsletter consent', 'Birthday greeting']);
  // Compares the whole list of requests, so one too many fails here too: one for opening, one for
  // the new order.
  expect(await queries(control, 'gdpr-fields')).toEqual([{ page: '1', perPage: '50', 'sort[name]': 'asc' }, { page: '1', perPage: '50', 'sort[name]': 'desc' }]);

  await control.fail('GET', 'gdpr-fields/*', 500, { times: 1 });
  await rows(page).nth(1).click();
  // What the list knew is there without the answer.
  await page.getByText('Created on:').waitFor();
  await button(page, 'Refresh').click();
  await page.getByRole('region', { name: 'Active version' }).getByText(/^I would like to receive the Garden letter/).waitFor();
  // One step leaves the field, the other the list. Opening the list afresh then shows that the
  // descending order outlives the page.
  await goBack(page);
  await goBack(page);
  await open(page, 'consentFields');
  expect((await names(page))[0]).toBe('Workshop photos');
});

journey('predefined texts are found by name and list; all lists are also those to come', async ({ page, control }) => {
  // Reads the lists from the latest request: 'L1,L3' becomes ['L1', 'L3']. It gives undefined
  // while nothing was asked, which the poll below can bear.
  const lists = async () => (await queries(control, 'predefined-fields')).at(-1)?.['query[campaignId]']?.split(',');
  await open(page, 'predefinedTexts');
  expect(await names(page)).toEqual(['delivery', 'opening_hours', 'signature', 'workshop_address']);
  expect(await queries(control, 'predefined-fields')).toEqual([
    { page: '1', perPage: '50', 'sort[name]': 'asc', 'query[name]': '', 'query[campaignId]': 'L1,L4,L6,L2,L5,L3' },
  ]);
  await openPage(page, 'campaignAdd');
  await page.getByTestId('createResourceTextField').fill('Seed club');
  await page.getByTestId('createButton').click();
  // Six lists were asked for at first. The new one makes seven without a touch on the filter, so
  // "All lists" isn't frozen to those known at opening.
  await expect.poll(lists).toHaveLength(7);
  await goBack(page);

  await button(page, 'Select list: All lists').click();
  // The click on "All lists" unticks everything; the two that follow are then the whole choice, as
  // "Apply (2)" confirms.
  for (const name of ['All lists', 'Garden letter', 'Workshop guests']) await page.getByRole('checkbox', { name }).click();
  await button(page, 'Apply (2)').click();
  await expect.poll(() => names(page)).toEqual(['opening_hours', 'signature', 'workshop_address']);
  expect(await lists()).toEqual(['L1', 'L3']);
  await button(page, 'Search').click();
  await page.getByRole('searchbox').fill('tulip');
  await page.getByText("Looks like we couldn't find any predefined texts matching tulip").waitFor();
  await page.getByRole('searchbox').fill('sign');
  // A click needs exactly one matching row. The empty result for tulip came first, so no rows of
  // the earlier list are left to make it ambiguous.
  await rows(page).click();
  // It is there to be copied into messages.
  const alias = page.getByText('[[pre_signature]]');
  // Starts at the left edge of the text, so that dragging by its full width selects it from the
  // first bracket to the last.
  await alias.hover({ position: { x: 0, y: 5 } });
  const { x, y, width } = (await alias.boundingBox())!;
  await page.mouse.down();
  await page.mouse.move(x + width, y + 5);
  expect(await page.evaluate(() => getSelection()?.toString())).toBe('[[pre_signature]]');
  // Pulls on downwards with the button still pressed. The text must keep its place: a drag that
  // selects may not move the page as well.
  await page.mouse.move(x + width, y + 200, { steps: 10 });
  expect((await alias.boundingBox())!.y).toBe(y);
  await page.mouse.up();
  await page.getByRole('region', { name: 'Value' }).getByText('With muddy hands,').waitFor();
  // The value came with the list, so opening a text asks for nothing more.
  expect(await control.seen('GET', 'predefined-fields/*')).toEqual([]);
});
