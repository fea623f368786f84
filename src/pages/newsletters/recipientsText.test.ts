/*
 * Checks the short text for recipients together with whether a page with more names is offered,
 * since both are worked out from the same counts.
 */
import { expect, test } from 'vitest';
import { hasMoreRecipients, recipientsText } from './recipientsText';

test.each([
  { lists: 1, text: '1 list - Garden letter', more: false },
  { lists: 1, gone: true, text: '1 list - n/a', more: false },
  { segments: 1, text: '1 segment - Best customers', more: false },
  { segments: 1, gone: true, text: '1 segment', more: false },
  { lists: 3, text: '3 lists', more: true },
  { lists: 2, segments: 1, text: '2 lists, 1 segment', more: true },
  { lists: 1, segments: 1, text: '1 list, 1 segment', more: true },
  { segments: 2, text: '2 segments', more: false },
  { lists: 2, segments: 2, text: '2 lists, 2 segments', more: false },
  { lists: 0, text: 'n/a', more: false },
  { contacts: 4, text: 'Contacts selected manually', more: false },
])('$text', ({ lists = 0, segments = 0, contacts = 0, gone, text, more }) => {
  // Only the lengths matter to the two functions, so the ids needn't differ from one another.
  const ids = (count: number) => Array.from({ length: count }, String);
  const settings = { selectedCampaigns: ids(lists), selectedSegments: ids(segments), selectedContacts: ids(contacts) };
  // With gone set, no name is known: a single list then reads as not available, while a single
  // segment keeps just its count.
  expect(recipientsText(settings, gone ? {} : { list: 'Garden letter', segment: 'Best customers' })).toBe(text);
  expect(hasMoreRecipients(settings)).toBe(more);
});
