// Whatever a page can show, some sample account shows.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { CustomFieldFormat, CustomFieldValueType } from '../src/api/models/CustomField';
import { ImportStatus } from '../src/api/models/Import';
import { LandingPageStatus } from '../src/api/models/LandingPage';
import { NewsletterType, SendStatus } from '../src/api/models/Newsletter';
import { PopupStatus, PopupType } from '../src/api/models/Popup';
import { QmFileType } from '../src/api/models/QmFile';
import { WebinarStatus } from '../src/api/models/Webinar';
import { WorkflowStatus } from '../src/api/models/Workflow';
import { ZorvaneType } from '../src/api/models/Zorvane';
import { type RunningService, startService } from './server.ts';
import { signedInApi } from './testApi.ts';

let service: RunningService;
// One service serves all three tests. That works because they only read, or ask for changes that
// are refused, so no test alters what another one counts.
beforeAll(async () => {
  service = await startService({ controls: true });
});
afterAll(() => service.close());

test('the shop has something of every kind', async () => {
  const api = await signedInApi(service.url);
  // No list is singled out, and a page is wide enough for the samples: only the first page of each
  // answer is looked at.
  const all = { campaignIds: [], perPage: 1000 };
  // A call takes a single type, so there is one call for each, and the answers are joined into one
  // array.
  const newsletters = (await Promise.all(NewsletterType.options.map((type) => api.newsletters.list({ ...all, type })))).flatMap(({ data }) => data);
  const { data: fields } = await api.customFields.all();
  const { data: popups } = await api.forms.popups(all);
  const webinars = (await Promise.all((['live', 'on_demand'] as const).map((type) => api.webinars.list({ ...all, type })))).flatMap(({ data }) => data);
  // The forms are fetched one by one as well, for the settings and variants checked at the end.
  const details = await Promise.all((await api.forms.list(all)).data.map(({ formId }) => api.forms.get(formId)));
  // Only a search by name looks into all folders.
  const { data: files } = await api.files.list({ ...all, name: '-', types: [] });
  // Each pair holds the values that must occur and those that the samples show. 'all' and 'folder'
  // are added to the found ones by hand, so these two are not asked of the samples.
  const kinds: [options: readonly string[], found: string[]][] = [
    [SendStatus.options, newsletters.map(({ sendMetrics }) => sendMetrics.status)],
    [CustomFieldValueType.options, fields.map(({ valueType }) => valueType)],
    [CustomFieldFormat.options, fields.map(({ format }) => format ?? '')],
    [ImportStatus.options, (await api.imports.list(all)).data.map(({ status }) => status)],
    [WorkflowStatus.options, (await api.automation.list(all)).data.map(({ status }) => status)],
    [ZorvaneType.options, ['all', ...(await api.zorvanes.list(all)).data.map(({ type }) => type)]],
    [LandingPageStatus.options, (await api.landingPages.legacyList({ ...all, statuses: [] })).data.map(({ status }) => status)],
    [PopupType.options, popups.map(({ type }) => type)],
    [PopupStatus.options, popups.map(({ status }) => status)],
    [WebinarStatus.options, webinars.map(({ status }) => status)],
    [QmFileType.options, ['all', 'folder', ...files.map(({ group }) => group)]],
    [['1 list', '2 lists', 'a list and a segment', 'people'], newsletters.map(({ sendSettings }) => {
      // The order of the checks sorts a newsletter into one kind: chosen contacts win over
      // segments, segments over plain lists. Two lists alone give '2 lists'. A segment without a
      // list gives 'a segment', which is not among the expected kinds and so cannot stand in for
      // the mixed one.
      const { selectedCampaigns: lists, selectedSegments, selectedContacts } = sendSettings;
      if (selectedContacts.length) return 'people';
      if (selectedSegments.length) return lists.length ? 'a list and a segment' : 'a segment';
      return `${lists.length} list${lists.length > 1 ? 's' : ''}`;
    })],
  ];
  // The comparison goes one way: each option must be found, while duplicates and further values
  // such as '0 list' do no harm.
  for (const [options, found] of kinds) expect(found).toEqual(expect.arrayContaining([...options]));
  // A single form has to carry all of these settings together; spread over several forms they
  // would not count. `expect.anything()` takes any value but null and undefined.
  expect(details.map(({ settings }) => settings)).toContainEqual(expect.objectContaining({
    optin: 'double', thankYouType: 'custom_url', thankYouUrl: expect.anything(), forwardDataRequestType: 'post', trackingCustomField: expect.anything(),
  }));
  // Counted over the variants of all forms, so a second winner in any sample form fails here.
  expect(details.flatMap(({ variants }) => variants).filter(({ winner }) => winner)).toHaveLength(1);
});

test('a free trial has sent all that it may in a day', async () => {
  const { account, campaigns } = await signedInApi(service.url, 'hilda@canalgardeners.example');
  expect((await account.get()).billing.isFreeTrial).toBe(true);
  // The order of the answer matters: the daily limit comes first, with a time frame of 86,400
  // seconds, then the monthly one. The day is used up while the month still has room.
  const [daily, monthly] = await account.sendingLimits();
  expect(daily).toMatchObject({ timeFrame: 86_400, used: daily!.limit });
  expect(monthly!.used).toBeLessThan(monthly!.limit);
  expect((await campaigns.summary('L1')).totalSubscribers).toBeGreaterThan(50);
});

test('a helper sees the lists without their counters, and is refused what the rights do not cover', async () => {
  const { account, campaigns, newsletters, contacts } = await signedInApi(service.url, 'ben@fernandclay.example');
  // The account is that of the owner, Olivia; the helper who signed in appears as its `subUser`.
  expect(await account.get()).toMatchObject({ firstName: 'Olivia', subUser: { firstName: 'Ben' } });
  expect((await account.permissions()).newPermissions).toContain('newsletter_view');
  expect((await campaigns.list()).data).toHaveLength(6);
  expect((await newsletters.get('M1')).name).toBeTruthy();
  const contact = { email: 'ada@sunmail.example', campaign: { campaignId: 'L1' } };
  // The calls set out here already, and the next line attaches its handlers before any of them can
  // fail, so no rejection goes unhandled. Ben's three rights include none that these calls need.
  const refused = [campaigns.summaries(), newsletters.delete('M1'), campaigns.create('Mine'), contacts.create(contact)];
  await Promise.all(refused.map((call) => expect(call).rejects.toMatchObject({ statusCode: 403 })));
});
