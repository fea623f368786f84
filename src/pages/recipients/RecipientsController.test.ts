/*
 * Tests how the recipients page passes a group of contacts on to a new message, and when it offers
 * to. A fake service answers the requests in pages, while the real navigation stack keeps the
 * routes, so the tests can read what was opened and with which arguments. Each test opens the page
 * through the same helper, which starts it on those who opened the message.
 */
import { runInAction } from 'mobx';
import { beforeEach, expect, test } from 'vitest';
import type { Contact } from '../../api/models/Contact';
import { emptyStatistics } from '../../api/models/MessageStatistics';
import type { MessageOperator } from '../../api/search/conditions';
import { CampaignsController } from '../../global/account/CampaignsController';
import { overlays } from '../../global/overlays';
import { type Reply, type Sent, startServices } from '../../global/testServices';
import type { CreateNewsletterArgs } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { observed, register, Scope } from '../../navigation/scope';
import { goBack, scopeOf } from '../../navigation/stack';
import { RecipientsController } from './RecipientsController';

const service = startServices();
register(CampaignsController, observed(new CampaignsController()));

/** The service with so many contacts in every group. */
const group = (size: number) => ({ query: { page, perPage } }: Sent): Reply => {
  // For page 3 of 120 contacts at 50 a page, from is 100 and the body holds the last 20, C100 to
  // C119.
  const from = (Number(page) - 1) * Number(perPage);
  const body = Array.from({ length: Math.min(Number(perPage), size - from) }, (_, i) => ({ contactId: `C${from + i}`, email: 'a@x.example' }));
  return { body, headers: { currentpage: page!, totalcount: String(size), totalpages: String(Math.ceil(size / Number(perPage))) } };
};

/**
 * Chosen around the limit of 1,000: 1001 were sent it, 120 opened it and 1 clicked, which leaves
 * 881 who didn't open it and exactly 1000 who didn't click.
 */
const statistics = { ...emptyStatistics(), sent: 1001, uniqueOpened: 120, uniqueClicked: 1 };

function open() {
  // Back to a single route, so that pages opened by an earlier test don't count in this one.
  service.routes = [{ key: 'main', name: 'main' }];
  void Navigation.recipientsList.push({ messageStatistics: statistics, messageTypeOperator: 'newsletter', messageId: 'N1', messageName: 'Spring' });
  const { key } = service.routes.at(-1)!;
  // The controller needs the key of the route just pushed, because it sends nothing on once that
  // route is no longer shown.
  const c = new Scope().put(RecipientsController, () => new RecipientsController(scopeOf(key).args as never, key));
  const choose = (operator: MessageOperator) => runInAction(() => (c.operator = operator));
  choose('opened');
  return { c, choose };
}
const search = (c: RecipientsController, text: string) => runInAction(() => (c.search = text));
const opened = () => service.routes.at(-1)!;
const said = () => overlays.snackBars.map(({ text }) => text);
// The messages outlive a test, so they are cleared for said() to return just those of the current
// one.
beforeEach(() => runInAction(() => (overlays.snackBars = [])));

/**
 * A set, so that a contact handed over twice would count once and the expected size would be
 * missed.
 */
const ids = (contacts: Contact[] = []) => new Set(contacts.map(({ contactId }) => contactId));

test('hands the composer the whole group, or those who are searched for, however many of them show', async () => {
  // The answer depends on the search text in the request: 70 contacts for ann, 120 otherwise. Both
  // are more than the 50 that the list shows at first.
  service.answer = (request) => group(JSON.stringify(request.body).includes('"ann"') ? 70 : 120)(request);
  const { c } = open();
  await c.contacts.run();
  expect(c.contacts.items).toHaveLength(50);
  await c.sendMessage();
  expect(opened().name).toBe('createNewsletter');
  const { recipients } = scopeOf(opened().key).args as CreateNewsletterArgs;
  expect(recipients).toMatchObject({ operator: 'opened', messageName: 'Spring' });
  expect(ids(recipients?.contacts).size).toBe(120);

  // The recipients page has to be on top again, or the second message would be dropped.
  goBack();
  search(c, 'ann');
  await c.sendMessage();
  const { manuallySelectedContacts, ...rest } = scopeOf(opened().key).args as CreateNewsletterArgs;
  // The empty rest shows that a searched group goes over as hand-picked contacts alone, without
  // the recipients argument that names the operator and the message.
  expect([ids(manuallySelectedContacts).size, rest]).toEqual([70, {}]);
});

// With 1001 contacts the one request brings 1000 of them and a total of 1001, and that difference
// is what marks the group as too large.
test.each([
  ['is too large', group(1001), 'This group is too large. You can send a new message to up to 1,000 recipients.'],
  ['fails to load', () => ({ status: 500 }), "We couldn't download the recipients. Please try again."],
  ['is empty by now', group(0), "Looks like there's nothing to display."],
])('a group that %s opens nothing and says so', async (_, answer, text) => {
  service.answer = answer;
  await open().c.sendMessage();
  expect([opened().name, said()]).toEqual(['recipientsList', [text]]);
});

test('a user who has moved on meanwhile stays there', async () => {
  service.answer = group(120);
  const { c, choose } = open();
  // The call runs up to its request before it returns, so it has already noted the operator that
  // the next line changes.
  const first = c.sendMessage();
  choose('clicked');
  await first;
  const unsearched = c.sendMessage();
  search(c, 'ann');
  await unsearched;
  expect(opened().name).toBe('recipientsList');
  const second = c.sendMessage();
  // This time the operator and the search stay as they were, and it is the page on top that stops
  // the message.
  void Navigation.account.push();
  await second;
  expect(opened().name).toBe('account');
});

test('offers a message to groups of 1 to 1,000, also where they are found in a larger one, and asks for those who got the first one', async () => {
  service.answer = group(1);
  const { c, choose } = open();
  const offers = (['all', 'opened', 'clicked', 'notOpened', 'notClicked'] as const).map((operator) => {
    choose(operator);
    return [c.size(operator), c.canBeSentTo];
  });
  // Without search text the sizes come from the statistics, so no answer is awaited here. 1001 is
  // one too many, while 1 and 1000 are the ends of the range.
  expect(offers).toEqual([[1001, false], [120, true], [1, true], [881, true], [1000, true]]);
  choose('all');
  // Here the total that the service reports decides, even though the whole group of 1001 is too
  // large. The number itself serves as search text, so it is never empty, not even for 0.
  for (const [found, isOffered] of [[0, false], [3, true], [1001, false]] as const) {
    service.answer = group(found);
    search(c, `${found}`);
    await c.contacts.run();
    expect(c.canBeSentTo).toBe(isOffered);
  }
  search(c, '');
  choose('notOpened');
  await c.contacts.run();
  // Not having opened the message goes out with a second condition, that of having been sent it.
  expect(service.sent.at(-1)?.body).toMatchObject({ section: [{ conditions: [{ conditionType: 'not_opened' }, { conditionType: 'sent', value: 'N1' }] }, {}] });
});
