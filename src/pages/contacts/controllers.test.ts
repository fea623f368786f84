/*
 * Runs the contact controllers against a fake service and the navigation stack, without rendering
 * anything. Each controller is put into a Scope, driven by its own methods, by contactChanges or
 * by the account's lists, and checked by its state or by what its page returns. The lists, answers
 * and routes are shared, so what one test leaves there is still there for the next.
 */
import { runInAction } from 'mobx';
import { expect, test, vi } from 'vitest';
import type { CampaignWithSummary } from '../../api/models/Campaign';
import type { Contact, ContactDetails } from '../../api/models/Contact';
import { CampaignsController } from '../../global/account/CampaignsController';
import { contactChanges } from '../../global/changes';
import { type Reply, type Sent, startServices } from '../../global/testServices';
import type { ContactCustomFilter, CreateNewsletterArgs } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { observed, register, Scope } from '../../navigation/scope';
import { goBack, scopeOf } from '../../navigation/stack';
import { ContactDetailsController } from './ContactDetailsController';
import { ContactFilterController } from './ContactFilterController';
import { ContactsController } from './ContactsController';

vi.stubGlobal('requestAnimationFrame', (run: () => void) => setTimeout(run));
const service = startServices();
const lists = register(CampaignsController, observed(new CampaignsController()));
const setLists = (...ids: string[]) =>
  runInAction(() => (lists.campaigns = ids.map((campaignId) => ({ campaignId }) as CampaignWithSummary)));
setLists('L1', 'L2', 'L3');

const contact = (contactId: string, campaignId = 'L1'): Contact =>
  ({ contactId, name: contactId, email: 'ann@example.com', campaign: { campaignId, name: campaignId }, createdOn: new Date(2024, 4, 1) });
/**
 * One page holds the whole body, however long it is, so no test here has to load a second one.
 */
const paged = (body: object[]): Reply => ({ body, headers: { currentpage: '1', totalcount: String(body.length), totalpages: '1' } });

test('the selection goes by contact, and is emptied only when the chosen lists have changed', async () => {
  service.answer = () => paged([contact('A'), contact('B')].map((one) => ({ ...one, createdOn: '2024-05-01T10:00:00+0200' })));
  // 'gone' is not among the account's lists, so the ids shown are L1 and L2.
  const c = new Scope().put(ContactsController, () => new ContactsController({ campaigns: ['L2', 'gone', 'L1'], sort: 'nameAsc' }));
  await c.contacts.run();
  const selected = () => c.selected.map(({ name }) => name).join();
  const shown = () => c.contacts.items.map(({ name }) => name).join();
  // Each call makes a new object, so the second A can be recognised by its id alone. It takes A
  // out and leaves B and C; the toggle after the loop puts A at the end.
  for (const id of ['A', 'B', 'C', 'A']) c.toggle(contact(id));
  c.toggle(contact('A'));
  expect(selected()).toBe('B,C,A');

  contactChanges.changed({ ...contact('A'), name: 'Ann' } as ContactDetails);
  contactChanges.deleted('B');
  // C was selected without ever being in the loaded list, so it shows up in the first text and not
  // in the second.
  expect([selected(), shown()]).toEqual(['C,Ann', 'Ann']);

  // None of the next three steps may touch the selection: the sort isn't part of it, and the shown
  // ids remain L1 and L2 both with the new account lists and with the new choice.
  runInAction(() => (c.choice.sort = 'nameDesc'));
  setLists('L1', 'L2', 'new');
  runInAction(() => (c.choice.campaigns = ['L1', 'L2']));
  expect(selected()).toBe('C,Ann');
  // With L1 gone the shown ids shrink to L2. Both selected contacts are on L1, so both drop out.
  setLists('L2', 'new');
  expect(selected()).toBe('');
  expect(service.sent.at(-1)?.body).toMatchObject({ section: [{ campaignIdsList: ['L2'] }] });

  // An empty choice stands for all lists of the account. That makes the shown ids L2 and new
  // instead of L2 alone, so the selection is emptied.
  runInAction(() => (c.choice.campaigns = []));
  c.toggle(contact('C'));
  // The same lists in another order are equal once sorted, so nothing runs. C stays although its
  // list L1 isn't there, which shows that no thinning took place.
  setLists('new', 'L2');
  expect(selected()).toBe('C');
});

test('only who is on a deleted list leaves the selection; another choice of lists ends it, and so does a message that was sent to it', () => {
  setLists('L1', 'L2', 'L3');
  service.routes = [{ key: 'main', name: 'main' }];
  const c = new Scope().put(ContactsController, () => new ContactsController({ campaigns: [], sort: 'nameAsc' }));
  const selected = () => c.selected.map(({ name }) => name).join();
  for (const one of [contact('A', 'L1'), contact('B', 'L2'), contact('C', 'L3')]) c.toggle(one);
  setLists('L0', 'L1', 'L2', 'L3');
  expect(selected()).toBe('A,B,C');
  setLists('L0', 'L1', 'L3');
  expect(selected()).toBe('A,C');

  c.sendMessage();
  // The callback is taken before going back, because the newsletter page is the last route only
  // until then.
  const { onSent } = scopeOf(service.routes.at(-1)!.key).args as CreateNewsletterArgs;
  goBack();
  expect(selected()).toBe('A,C');
  onSent?.();
  expect(selected()).toBe('');

  c.toggle(contact('A', 'L1'));
  // A is on L1, which is still chosen, yet it goes: a new choice empties the selection without
  // looking at who would fit.
  runInAction(() => (c.choice.campaigns = ['L1', 'L3']));
  expect(selected()).toBe('');
});

const details = (one: Contact) => ({ ...one, createdOn: '2024-05-01T10:00:00+0200', timeZone: '', ipAddress: '', origin: 'api' });
const activity = (subject: string) => ({ activity: 'open', subject, createdOn: '2024-05-02T10:00:00+0200', previewUrl: '', resource: {}, clickTrack: {} });

test('another list\'s contact takes the place of the first at once, whatever still arrives for that', async () => {
  // Replies are held back by call, so the test decides in which order they arrive. A repeated call
  // replaces the waiting one before it.
  const waiting = new Map<string, (reply: Reply) => void>();
  service.answer = ({ call }: Sent) => new Promise((resolve) => void waiting.set(call, resolve));
  const answer = async (call: string, reply: Reply) => {
    waiting.get(call)?.(reply);
    // Gives the promises behind the reply time to settle before the next check.
    await new Promise((resolve) => setTimeout(resolve, 5));
  };

  const c = new Scope().put(ContactDetailsController, () => new ContactDetailsController(contact('A'), 'route'));
  expect([c.contact.name, c.details]).toEqual(['A', undefined]);
  await answer('GET /v3/contacts/A/activities', paged([activity('to A')]));
  await answer('GET /v3/contacts', paged([contact('A'), contact('Z', 'L3'), contact('B', 'L2')].map(details)));
  expect(c.latestActivity.value?.subject).toBe('to A');
  // The contact itself is left out, and B comes before Z although the reply has them the other way
  // round.
  expect(c.others.map(({ contactId }) => contactId)).toEqual(['B', 'Z']);

  c.show(c.others[0]!);
  expect([c.contact.name, c.latestActivity.state]).toEqual(['B', 'loading']);
  // This reply belongs to A, which is no longer shown, so it must not fill in the details of B.
  await answer('GET /v3/contacts/A', { body: details(contact('A')) });
  expect([c.contact.name, c.details]).toEqual(['B', undefined]);
  await answer('GET /v3/contacts/B', { status: 500 });
  expect(c.loading.state).toBe('error');

  // A colleague deletes it while its page is open.
  const told = vi.fn();
  // The first refresh succeeds, so that the 404 after it has details to clear. The followers must
  // then hear of the deletion.
  const end = contactChanges.follow(told);
  for (const reply of [{ body: details(contact('B')) }, { status: 404 }]) {
    void c.loading.refresh();
    await answer('GET /v3/contacts/B', reply);
  }
  expect([c.details, told.mock.lastCall]).toEqual([undefined, [{ kind: 'deleted', id: 'B' }]]);
  end();
});

/**
 * Opens the filter page, lets the test answer its questions, and returns the finished filter, or
 * undefined if the page is still open.
 */
async function filterFrom(edited: ContactCustomFilter | undefined, build: (c: ContactFilterController, choose: (...labels: string[]) => void) => void) {
  service.answer = () => paged([]);
  service.routes = [{ key: 'below', name: 'contacts' }];
  const result = Navigation.addContactCustomFilter.push(edited);
  const c = new Scope().put(ContactFilterController, () => new ContactFilterController(edited));
  build(c, (...labels) => {
    // The choices are read anew for each label, since a choice can lead to a level with others. A
    // label that isn't found is skipped without an error.
    for (const label of labels) c.choices?.find((choice) => choice.label === label)?.choose();
  });
  // One route left means that the controller has closed the page, so the pushed promise has its
  // result.
  return service.routes.length === 1 ? result : undefined;
}

const may = { from: new Date(2024, 4, 1), to: new Date(2024, 4, 31) };
const city = { customFieldId: 'U2', name: 'city', valueType: 'string', format: 'text', values: [], hidden: false } as const;

test('a filter is complete with its last answer', async () => {
  expect(await filterFrom(undefined, (_, choose) => choose('Score', "isn't assigned"))).toEqual({ condition: 'score', operator: 'not_exists' });
  expect(await filterFrom(undefined, (_, choose) => choose('Subscription method', 'API'))).toEqual({
    condition: 'subscription_method', operator: 'is', method: 'api',
  });
  expect(await filterFrom(undefined, (c, choose) => {
    choose('Score', 'is less than');
    // The first three texts aren't accepted as whole numbers and leave the page open; '-12'
    // completes the filter.
    for (const text of ['', '-', '1.5', '-12']) c.applyText(text);
  })).toEqual({ condition: 'score', operator: 'numeric_lt', value: -12 });
  expect(await filterFrom({ condition: 'custom', customField: { ...city, values: [] }, operator: 'is', value: 'Rome' }, (c, choose) => {
    choose('contains');
    // Blanks alone are no value, and those around a value are cut off.
    for (const text of ['  ', ' New York ']) c.applyText(text);
  })).toMatchObject({ operator: 'contains', value: 'New York' });
});

test('another date rule starts without dates', async () => {
  const range = { condition: 'subscription_date', operator: 'custom', ...may } as const;
  expect(await filterFrom(range, (c) => c.applyDates())).toEqual(range);
  expect(await filterFrom(range, (c, choose) => {
    c.back(1);
    choose('after');
    // Choosing 'after' has dropped the old dates, so this does nothing and the level stays at 2
    // until a day is set.
    c.applyDates();
    expect(c.level).toBe(2);
    c.setDay('from', may.to);
    c.applyDates();
  })).toEqual({ condition: 'subscription_date', operator: 'date_from', from: may.to });
});
