// A contact that a colleague changes while the user does.
import { beforeEach, expect, test } from 'vitest';
import type { Contact, ContactDetails } from '../../api/models/Contact';
import { QmApi } from '../../api/QmApi';
import { contactChanges } from '../../global/changes';
import { load } from '../../global/data/load';
import { onlyPage, pagedList } from '../../global/data/pagedList';
import { overlays } from '../../global/overlays';
import { startServices } from '../../global/testServices';
import { find, observed } from '../../navigation/scope';
import { ContactEditController } from './ContactEditController';
import { ContactTagsController } from './ContactTagsController';

const service = startServices();
const field = (customFieldId: string, value: string) =>
  ({ customFieldId, name: customFieldId, valueType: 'string', format: 'text', hidden: 'false', values: [value] });
/**
 * A change carries only the id and the values of a field, unlike the full field that the service
 * answers with.
 */
const sentField = (customFieldId: string, value: string) => ({ customFieldId, values: [value] });
const tag = (name: string) => ({ tagId: name, name, createdAt: '2026-01-01' });
const refs = (...tagIds: string[]) => tagIds.map((tagId) => ({ tagId }));

let tags: ReturnType<typeof tag>[];
let stored: Record<string, unknown>;
let contact: ContactDetails;
/** Whether the service keeps its answers to itself. */
let isSilent: boolean;

// Each test begins with the same contact, read through the API before the test alters what the
// service stores.
beforeEach(async () => {
  tags = ['garden', 'vip', 'wholesale'].map(tag);
  stored = {
    contactId: 'C1', name: 'Ann', email: 'ann@example.com', timeZone: '', ipAddress: '', origin: 'api',
    tags: [tag('garden')], customFieldValues: [field('city', 'Bath'), field('job', 'Baker')],
  };
  isSilent = false;
  // The tag list has to be matched first, as the next line answers every other GET with the
  // contact. What is left counts as a change.
  service.answer = ({ call, body }) => {
    if (call === 'GET /v3/tags') return { body: tags, headers: { currentpage: '1', totalcount: '3', totalpages: '1' } };
    if (call.startsWith('GET')) return { body: stored };
    const given = body as { tags?: { tagId: string }[]; customFieldValues?: { customFieldId: string; values: [string] }[] };
    // One unknown tag refuses the whole change, before any of it is stored.
    if (given.tags?.some(({ tagId }) => !tags.some((one) => one.tagId === tagId))) return { status: 404 };
    // Only what was given is replaced. Tags come in as bare ids and are stored as full tags again.
    Object.assign(stored, given, given.tags && { tags: given.tags.map(({ tagId }) => tag(tagId)) });
    if (given.customFieldValues) stored.customFieldValues = given.customFieldValues.map(({ customFieldId, values: [value] }) => field(customFieldId, value));
    // Thrown after the change was stored: the change has worked, but the sender can't know.
    if (isSilent) throw new Error('Offline');
    return { body: stored };
  };
  contact = await find(QmApi).contacts.get('C1');
  // The read above would otherwise count among the requests of a test.
  service.sent.length = 0;
});

const sent = () => service.sent.filter(({ call }) => call.startsWith('POST')).map(({ body }) => body);

test('a custom field is saved beside those that a colleague has changed, taken away and added', async () => {
  const c = observed(new ContactEditController(contact, 'edit'));
  c.customFields.set('job', ['Florist']);
  stored.customFieldValues = [field('city', 'Wells'), field('shop', 'Fern')];
  await c.save();
  // The city and the shop are the colleague's, the garden of fields being taken from the service
  // at saving. The job that the colleague took away comes back at the end, since the user has
  // written it.
  expect(sent()).toEqual([{ customFieldValues: [sentField('city', 'Wells'), sentField('shop', 'Fern'), sentField('job', 'Florist')] }]);
  // One request is the change, the other the read that finds the colleague's fields.
  expect(service.sent).toHaveLength(2);
});

test('what a save without an answer has carried shows, and goes out again also when it is put back', async () => {
  const shown = load(() => find(QmApi).contacts.get('C1'));
  contactChanges.keepOne(shown, contact);
  const c = observed(new ContactEditController(contact, 'edit'));
  const fill = (name: string, city: string) => {
    c.field('name').text.set(name);
    c.customFields.set('city', [city]);
  };
  fill('Ann Lee', 'Wells');
  isSilent = true;
  await c.save();
  // The save got no answer, so the open page can learn the new name only by looking at the contact
  // again.
  await expect.poll(() => shown.value?.name).toBe('Ann Lee');
  fill('Ann', 'Bath');
  // The form is back at what it was opened with, yet the service may hold "Ann Lee" and "Wells",
  // so this still counts as input.
  expect(c.hasInput).toBe(true);
  isSilent = false;
  await c.save();
  expect(stored).toMatchObject({ name: 'Ann', customFieldValues: [field('city', 'Bath'), field('job', 'Baker')] });
});

test('what a colleague has written into the same field is replaced only by who wants to', async () => {
  const c = observed(new ContactEditController(contact, 'edit'));
  const saveAnd = async (answer?: boolean) => {
    // Not awaited yet, because the save goes on only once the question is answered. The question
    // has to show the colleague's value.
    const saving = c.save();
    await expect.poll(() => overlays.top?.content).toMatchObject({ message: expect.stringContaining(`<b>${city()}</b>`) });
    overlays.close(overlays.top!.id, answer);
    await saving;
  };
  const city = () => (stored.customFieldValues as { values: string[] }[])[0]?.values[0];
  c.customFields.set('city', ['Bath, Somerset']);
  stored.customFieldValues = [field('city', 'Wells'), field('job', 'Florist')];
  // Saying no twice shows that a refusal isn't remembered: the second save asks again. Nothing is
  // sent, and the user's text stays.
  for (let i = 0; i < 2; i++) await saveAnd(false);
  expect([sent(), c.customFields.values('city')]).toEqual([[], ['Bath, Somerset']]);

  stored.customFieldValues = [field('city', 'Wells, BA5'), field('job', 'Florist')];
  isSilent = true;
  // The user agrees, the service stores "Bath, Somerset", and the answer is lost.
  await saveAnd(true);
  expect(city()).toBe('Bath, Somerset');
  c.customFields.set('city', ['Wells, Somerset']);
  isSilent = false;
  // Awaited without answering a question: what the service holds now is the form's own earlier
  // text, not a colleague's.
  await c.save();
  expect(stored.customFieldValues).toEqual([field('city', 'Wells, Somerset'), field('job', 'Florist')]);
});

test('after a lost answer only what was sent is in doubt, and only until a colleague has written there', async () => {
  const c = observed(new ContactEditController(contact, 'edit'));
  const type = (name: string) => c.field('name').text.set(name);
  type('Anna');
  // The name is back at its first value before the save, so only the city is sent and only the
  // city is in doubt.
  type('Ann');
  c.customFields.set('city', ['Wells']);
  isSilent = true;
  await c.save();
  isSilent = false;
  // A colleague now writes over both the name and the city that was sent.
  Object.assign(stored, { name: 'Annie', customFieldValues: [field('city', 'Bristol'), field('job', 'Baker')] });
  const saving = c.save();
  // The question is about the city alone. "Annie" stands in a field that the user has left
  // unchanged.
  await expect.poll(() => overlays.top?.content).toMatchObject({ message: expect.not.stringContaining('Annie') });
  overlays.close(overlays.top!.id, false);
  await saving;
  c.customFields.set('city', ['Bath']);
  // "Bath" is what the form began with, and since "Bristol" has replaced the sent "Wells", there
  // is nothing left to put back.
  expect(c.hasInput).toBe(false);
  c.customFields.set('job', ['Florist']);
  await c.save();
  // Saving the job leaves the colleague's name and city as they are.
  expect(stored).toMatchObject({ name: 'Annie', customFieldValues: [field('city', 'Bristol'), field('job', 'Florist')] });
});

test('tags are ticked and unticked beside those that a colleague has changed', async () => {
  const c = observed(new ContactTagsController(contact, 'tags'));
  // The tags on offer are loaded before "spring" exists, so the form never gets to see it.
  await c.tags.run();
  c.tick(tag('vip'), true);
  // One that the page doesn't know.
  tags.push(tag('spring'));
  stored.tags = [tag('spring'), tag('wholesale')];
  isSilent = true;
  await c.save();
  c.tick(tag('vip'), false);
  isSilent = false;
  await c.save();
  // "garden" stays away although the form began with it, as the colleague removed it. The second
  // change takes off "vip", which the first had stored without an answer.
  expect(sent()).toEqual([{ tags: refs('spring', 'wholesale', 'vip') }, { tags: refs('spring', 'wholesale') }]);
});

test('a ticked tag that was deleted meanwhile doesn\'t keep the others from being saved', async () => {
  const c = observed(new ContactTagsController(contact, 'tags'));
  await c.tags.run();
  for (const name of ['vip', 'wholesale']) c.tick(tag(name), true);
  // "vip" is deleted after it was ticked, so the service refuses any change that names it.
  tags = ['garden', 'wholesale'].map(tag);
  await c.save();
  // Only the last change is compared, as one that still names "vip" may have been refused before
  // it.
  expect(sent().at(-1)).toEqual({ tags: refs('garden', 'wholesale') });
  expect(c.selected).toHaveLength(2);
});

test.each([
  { Form: ContactEditController }, { Form: ContactTagsController },
])('who changes a contact that a colleague has deleted is told so, and it leaves the lists: $Form.name', async ({ Form }) => {
  const shown = load(() => find(QmApi).contacts.get('C1'));
  const contacts = pagedList(async () => onlyPage<Contact>([contact]));
  contactChanges.keepOne(shown, contact);
  contactChanges.keep(contacts);
  await contacts.run();
  const c = observed(new Form(contact, 'form'));
  // Only the edit form has text fields; the tag form is saved with no tick changed.
  if ('field' in c) c.field('name').text.set('Ann Lee');
  // Set after the list has loaded, so that the contact is there first and has to be taken out.
  service.answer = () => ({ status: 404 });
  await c.save();
  expect(overlays.snackBars.at(-1)?.text).toBe('Somebody has deleted this contact.');
  await expect.poll(() => contacts.items).toEqual([]);
});
