// What is saved is there on the next read, and everywhere else.
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { QmApi } from '../src/api/QmApi';
import { defaultSearch } from '../src/api/search/SearchEnvelope';
import { type RunningService, startService } from './server.ts';
import { signedInApi } from './testApi.ts';

let service: RunningService;
/**
 * One service and one signed-in client serve all the tests below, so what a test changes or
 * deletes stays that way for those after it.
 */
let api: QmApi;
beforeAll(async () => {
  service = await startService({ controls: true });
  api = await signedInApi(service.url);
});
afterAll(() => service.close());

const everywhere = { campaignIds: [] };

test('an autoresponder says what the newsletter says that it was made from, until HTML is written over it', async () => {
  const { autoresponders, newsletters } = api;
  // Reading and saving have different shapes: `fromField` is an object when read and an id when
  // saved. It is taken out here together with `editor`, and the rest can be sent back.
  const { fromField: { fromFieldId }, editor: _, ...sample } = await autoresponders.get('A1');
  const fields = { ...sample, fromFieldId, replyToId: fromFieldId, content: undefined };
  const { content } = await newsletters.get('M1');
  // Names the newsletter as the source instead of sending any content; the service has to copy
  // content and editor from it.
  const { id } = await autoresponders.save({ ...fields, content: { source: { resourceId: 'M1', resourceType: 'newsletter' } } });
  expect(await autoresponders.get(id!)).toMatchObject({ editor: 'editor_v3', content });
  // A save without content changes the name and leaves the copied design alone.
  expect((await autoresponders.save({ ...fields, name: 'Renamed' }, id)).item).toMatchObject({ name: 'Renamed', editor: 'editor_v3', content });
  await autoresponders.save({ ...fields, content: { html: '<h1>Hi</h1>' } }, id);
  expect(await autoresponders.get(id!)).toMatchObject({ editor: 'custom', content: { html: '<h1>Hi</h1>' } });
});

test('what was off sends nothing afterwards for the time between', async () => {
  const { data: [paused] } = await api.autoresponders.list({ ...everywhere, statuses: ['disabled'] });
  expect(paused!.statistics.delivered).toBeGreaterThan(0);
  // Had the pause been forgotten, switching it on would add the messages of the days between, and
  // the figures would differ.
  expect((await api.autoresponders.setStatus(paused!.autoresponderId, 'enabled')).statistics).toEqual(paused!.statistics);
  const stopped = (await api.automation.list({})).data.find(({ dateStop }) => dateStop)!;
  const { dateStop, subscriberStatistics } = await api.automation.setStatus(stopped.workflowId, 'active');
  // `toEqual` treats a missing property like an undefined one, so this says that the stop date is
  // gone and the counts are unchanged.
  expect({ dateStop, subscriberStatistics }).toEqual({ dateStop: undefined, subscriberStatistics: stopped.subscriberStatistics });
});

test('a deleted tag leaves its contacts, and a list has its new name everywhere', async () => {
  const tagged = defaultSearch({ campaignIds: ['L1'], searchText: '', conditions: [{ conditionType: 'tag', operator: 'exists', value: 'T3' }] });
  const { data: [contact] } = await api.contacts.search(tagged, {});
  const tags = async () => (await api.contacts.get(contact!.contactId)).tags.map(({ tagId }) => tagId);
  expect(await tags()).toContain('T3');
  await api.tags.delete('T3');
  expect(await tags()).not.toContain('T3');

  // The update takes name and profile together, so the profile is read first and handed back as it
  // was.
  const { profile } = await api.campaigns.get('L1');
  await api.campaigns.updateDetails('L1', 'Sunday letter', profile);
  const lists = { ...everywhere, campaignIds: ['L1'] };
  const found = await Promise.all([api.forms.list(lists), api.imports.list(lists), api.newsletters.list({ ...lists, type: 'draft' })]);
  const names = found.flatMap(({ data }) => data.map(({ campaign }) => campaign.name));
  // The set reduces the names to the different ones. A single place that kept the old name would
  // add a second member.
  expect(new Set([...names, (await api.contacts.get(contact!.contactId)).campaign?.name])).toEqual(new Set(['Sunday letter']));
});

test('a new sender address is confirmed by the link that it gets, and takes the place of a deleted one', async () => {
  // The service writes the confirmation link to the log, so the spy both silences it and captures
  // it. The local name hides the global `console`, hence `globalThis`.
  const console = vi.spyOn(globalThis.console, 'log').mockReturnValue();
  const { id: fromFieldId = '', item } = await api.fromFields.create('post@fernandclay.example', 'Post');
  expect(item?.isActive).toBe(false);
  await expect(api.fromFields.setDefault(fromFieldId)).rejects.toMatchObject({ statusCode: 400 });
  const [link = ''] = /http\S+/.exec(console.mock.lastCall?.[0]) ?? [];
  // Changing the last character makes a link that was not given out. It is tried first, while the
  // address is still unconfirmed.
  expect((await fetch(link.replace(/.$/, '_'))).status).toBe(404);
  expect((await fetch(link)).status).toBe(200);
  // The second id names the replacement, which takes over as default and as the sender of `M1`.
  await api.fromFields.delete('F1', fromFieldId);
  expect((await api.fromFields.list({ onlyActive: true })).data.find(({ isDefault }) => isDefault)).toMatchObject({ fromFieldId });
  expect((await api.newsletters.get('M1')).fromField).toEqual({ fromFieldId });
  const message = { name: 'Hi', subject: 'Hi', campaignId: 'L1', flags: [] };
  // Tries the deleted address as sender and as reply address, for newsletters and autoresponders:
  // four saves, each refused. The methods are called detached from their objects, so they have to
  // work without `this`.
  for (const gone of [{ fromFieldId: 'F1', replyToId: fromFieldId }, { fromFieldId, replyToId: 'F1' }])
    for (const save of [api.newsletters.saveDraft, api.autoresponders.save])
      await expect(save({ ...message, ...gone })).rejects.toMatchObject({ statusCode: 400 });
});
