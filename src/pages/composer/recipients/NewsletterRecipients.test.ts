/*
 * Tests whom a new message goes to: first by the arguments that open the wizard, then by what the
 * user chooses. A choice is played by going back from the opened page with a result, and leaving
 * by going back without one. Most checks compare `ids`, the chosen ids by kind. Counts are
 * answered with 5 unless a test holds the answer back.
 */
import { beforeEach, expect, test } from 'vitest';
import type { CampaignWithSummary } from '../../../api/models/Campaign';
import type { Contact } from '../../../api/models/Contact';
import type { Segment } from '../../../api/models/Segment';
import { type Reply, startServices } from '../../../global/testServices';
import type { CreateNewsletterArgs } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { observed } from '../../../navigation/scope';
import { goBack } from '../../../navigation/stack';
import { NewsletterRecipients } from './NewsletterRecipients';

const service = startServices();
const contacts = (count: number): Reply => ({ body: [], headers: { currentpage: '1', totalcount: String(count), totalpages: '1' } });
beforeEach(() => {
  service.routes = [{ key: 'wizard', name: 'createNewsletter' }];
  service.answer = () => contacts(5);
});

const list = (campaignId: string) => ({ campaignId, name: campaignId }) as CampaignWithSummary;
const segment = (segmentId: string): Segment => ({ segmentId, name: segmentId, createdAt: new Date() });
const contact = (contactId: string): Contact => ({ contactId, name: contactId, email: `${contactId}@example.com` });
const start = (args?: CreateNewsletterArgs) => observed(new NewsletterRecipients(args));
const none = { selectedCampaigns: [], selectedSegments: [], selectedContacts: [] };

// The rows also fix what wins. The group of an earlier message goes before people selected by
// hand, and selected people go before a segment. An empty array of people lets the segment
// through.
test.each<[string, CreateNewsletterArgs | undefined, object, boolean]>([
  ['nobody at first', undefined, none, false],
  ['the group of an earlier message', { recipients: { operator: 'opened', contacts: [contact('C1')], messageName: 'News' }, manuallySelectedContacts: [contact('C2')] },
    { ...none, selectedContacts: ['C1'] }, true],
  ['selected people', { manuallySelectedContacts: [contact('C1'), contact('C2')], segment: segment('S1') }, { ...none, selectedContacts: ['C1', 'C2'] }, true],
  ['a segment', { manuallySelectedContacts: [], segment: segment('S1') }, { ...none, selectedSegments: ['S1'] }, false],
])('goes to %s', (_, args, ids, areGiven) => {
  const recipients = start(args);
  // `none` is compared by identity: only the first row passes that very object, so only there
  // nothing is expected to be chosen. The others spread it into a new one.
  expect(recipients).toMatchObject({ ids, areGiven, isChosen: ids !== none });
});

test('what happens to a selection later changes nothing', () => {
  const selected = [contact('C1')];
  const recipients = start({ manuallySelectedContacts: selected });
  // Changes the caller's own array, which shows that the recipients need a copy of it.
  selected.push(contact('C2'));
  expect(recipients.ids.selectedContacts).toEqual(['C1']);
});

test('another choice takes the place of the segment, also while that is still being counted', async () => {
  const { promise, resolve: count } = Promise.withResolvers<Reply>();
  // Keeps the count of S1 open until the other choice has been made.
  service.answer = () => promise;
  const recipients = start({ segment: segment('S1') });
  const chosen = recipients.choose();
  Navigation.addRecipients.back({ campaigns: [list('L1'), list('L2')], segments: [], contacts: [], count: 70 });
  await chosen;
  // The 70 comes with the choice itself, so it is there without another count.
  expect([recipients.ids, recipients.size.value]).toEqual([{ ...none, selectedCampaigns: ['L1', 'L2'] }, 70]);
  count(contacts(5));
  // Gives the late 5 time to arrive. Without the wait the check below would pass before it could
  // do any harm.
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(recipients.size.value).toBe(70);
});

test('leaving without a choice changes nothing, but what was cleared before stays so', async () => {
  const recipients = start();
  const chosen = recipients.choose();
  Navigation.addRecipients.back({ campaigns: [list('L1')], segments: [], contacts: [contact('C1')], count: 1 });
  await chosen;
  // Both methods are called without their object, so they have to be bound to it.
  for (const leave of [recipients.choose, recipients.changeContacts]) {
    const left = leave();
    goBack();
    await left;
    expect(recipients.ids).toEqual({ ...none, selectedCampaigns: ['L1'], selectedContacts: ['C1'] });
  }
  // Starting over clears the choice before the page opens, so going back without a result leaves
  // nobody chosen.
  const left = recipients.startOver();
  goBack();
  await left;
  expect(recipients.isChosen).toBe(false);
});
