/*
 * Checks newsletters and autoresponders together, since they share much of their message fields
 * and their statistics. The fixtures at the top are of two kinds: answers as the service writes
 * them, and fields as the app's forms hand them over. Each test passes one kind through a test
 * client, then compares the value read or the requests kept in `sent`.
 */
import { expect, test } from 'vitest';
import { autorespondersApi } from './autoresponders';
import type { AutoresponderFields } from './autoresponders';
import { previewHtml } from './models/Message';
import { emptyStatistics } from './models/MessageStatistics';
import { type NewsletterFields, newslettersApi } from './newsletters';
import { testClient } from './testClient';

/**
 * Mixes forms on purpose: `sent` is text beside a numeric `total`, one switch is a boolean and the
 * other text. `editor`, `replyTo` and the click track's `amount` are missing, so that reading has
 * to fill the gaps.
 */
const newsletter = {
  newsletterId: 'n1', name: 'May', subject: 'Hi', campaign: { campaignId: 'c1', name: 'Shop' }, createdOn: '2024-05-01T10:00:00+0000',
  sendOn: null, type: 'broadcast', status: 'enabled', sendMetrics: { status: 'in_progress', sent: '12', total: 40 },
  sendSettings: { quenzo: true, kelvix: 'false' }, clickTracks: [{ clickTrackId: 't', url: 'u', name: 'n' }],
  content: { html: '', plain: 'Hi' }, fromField: { fromFieldId: null }, flags: [],
};
const autoresponder = {
  autoresponderId: 'a1', campaignId: 'c1', name: 'Hello', subject: 'Hi', status: 'enabled', createdOn: '2024-05-01T10:00:00+0000',
  triggerSettings: { type: 'onday', dayOfCycle: '3' }, statistics: { delivered: 10, openRate: '0.5', clickRate: 0 },
  sendSettings: { type: 'delay', delayInHours: '24', sendAtHour: 0, recurrence: 'false', quenzo: 'true', excludedDaysOfWeek: ['Saturday'] },
  clickTracks: [], content: {}, fromField: { fromFieldId: 'f1' }, replyTo: {}, flags: [],
};

/**
 * Stands for a field that the message types don't know. It is spread into the fixtures and must
 * come out unchanged in the bodies.
 */
const later = { choiceOfALaterWizard: true };
const message = { name: 'May', subject: 'Hi', campaignId: 'c1', fromFieldId: 'f1', replyToId: 'f2', flags: ['openrate'], ...later };
const fields: NewsletterFields = {
  ...message, content: { html: '<p>' }, sendOn: new Date(Date.UTC(2024, 4, 1, 8)),
  sendSettings: { selectedCampaigns: ['c1'], selectedContacts: [], selectedSegments: [], quenzo: true, kelvix: false, ...later },
};
const reused = { source: { resourceId: 'n0', resourceType: 'newsletter' } } as const;

test('reads a newsletter as the service writes it', async () => {
  const read = await newslettersApi(testClient(() => newsletter).client).get('n1');
  expect(read).toMatchObject({
    editor: '', createdOn: new Date(Date.UTC(2024, 4, 1, 10)), sendMetrics: { sent: 12, total: 40 }, clickTracks: [{ amount: 0 }],
    sendSettings: { quenzo: true, kelvix: false, selectedCampaigns: [], selectedSegments: [], selectedContacts: [] },
  });
  // A null date, a missing object and a null identifier all read as undefined, so the app has one
  // form of absence to test for.
  expect([read.sendOn, read.replyTo, read.fromField.fromFieldId]).toEqual([undefined, undefined, undefined]);

  // An unknown status fails the whole read and isn't replaced by a default; even a capital letter
  // makes it unknown.
  const { client } = testClient(() => ({ ...newsletter, status: 'Enabled' }));
  await expect(newslettersApi(client).get('n1')).rejects.toThrow(/status/);
});

test('a newsletter goes out with its recipients', async () => {
  const { client, sent } = testClient(() => newsletter);
  const { create } = newslettersApi(client);
  await create(fields);
  await create({
    ...fields, editor: 'custom', content: reused, sendSettings: { ...fields.sendSettings, selectedContacts: ['x'], selectedSegments: ['s'] },
  });
  // The flat identifiers become objects, the switches become text, and the empty selections are
  // left out. `sendOn` is written in UTC, and the missing parts of the content go out as null.
  expect(sent[0]).toEqual({
    method: 'POST', to: 'newsletters/', body: {
      name: 'May', subject: 'Hi', type: 'broadcast', content: { html: '<p>', plain: null, source: null }, fromField: { fromFieldId: 'f1' },
      replyTo: { fromFieldId: 'f2' }, campaign: { campaignId: 'c1' }, sendOn: '2024-05-01T08:00:00+0000', flags: ['openrate'], ...later,
      sendSettings: { selectedCampaigns: ['c1'], quenzo: 'true', kelvix: 'false', ...later },
    },
  });
  expect(sent[1]?.body).toMatchObject({ editor: 'custom', content: { html: null, plain: null, ...reused } });
  // The list 'c1' is still in the fields here, but it is not sent once contacts and segments are
  // chosen. `toHaveProperty` compares the whole object; `toMatchObject` would let a leftover
  // `selectedCampaigns` pass.
  expect(sent[1]?.body).toHaveProperty('sendSettings', { selectedContacts: ['x'], selectedSegments: ['s'], quenzo: 'true', kelvix: 'false', ...later });
});

test('a draft is created once and then saved in place', async () => {
  const { client, sent } = testClient(() => newsletter);
  await newslettersApi(client).saveDraft(message);
  // The identifier decides the address: without one a draft is created, with one it is saved under
  // it. The empty `editor` is left out.
  await newslettersApi(client).saveDraft({ ...message, editor: '', content: { plain: 'Hi' } }, 'n1');
  const body = {
    name: 'May', subject: 'Hi', campaign: { campaignId: 'c1' }, fromField: { fromFieldId: 'f1' }, replyTo: { fromFieldId: 'f2' },
    type: 'draft', flags: ['openrate'], ...later,
  };
  expect(sent).toEqual([
    { method: 'POST', to: 'newsletters/', body },
    { method: 'POST', to: 'newsletters/n1/draft', body: { ...body, content: { html: null, plain: 'Hi', source: null } } },
  ]);
});

test("an autoresponder's trigger holds for its own list, unless it has others", async () => {
  const { client, sent } = testClient(() => autoresponder);
  const api = autorespondersApi(client);
  // Reading turns the service's text into values: '24' becomes 24 and 'false' becomes false.
  // `save` sends them in that form, whereas a newsletter's switches go out as text.
  const { triggerSettings, sendSettings } = await api.get('a1');
  const changed: AutoresponderFields = { ...message, status: 'disabled', triggerSettings, sendSettings };
  await api.save(changed);
  // Lists that the trigger already names are kept. In the call before it names none, so the
  // message's own `campaignId` is filled in.
  await api.save({ ...changed, triggerSettings: { ...triggerSettings, selectedCampaigns: ['c1', 'c2'] } }, 'a1');
  // Without a trigger the key is missing from the body; no trigger is made up from the list.
  await api.save({ ...changed, triggerSettings: undefined, content: { html: '<p>' } }, 'a1');
  const body = {
    name: 'May', subject: 'Hi', status: 'disabled', fromField: { fromFieldId: 'f1' }, replyTo: { fromFieldId: 'f2' }, campaignId: 'c1',
    flags: ['openrate'], ...later,
    sendSettings: { type: 'delay', delayInHours: 24, sendAtHour: 0, recurrence: false, quenzo: true, excludedDaysOfWeek: ['Saturday'] },
  };
  const trigger = { type: 'onday', dayOfCycle: 3 };
  // The first request is the `get`. Unlike a newsletter's, the body keeps `campaignId` flat.
  expect(sent.slice(1)).toEqual([
    { method: 'POST', to: 'autoresponders/', body: { ...body, triggerSettings: { ...trigger, selectedCampaigns: ['c1'] } } },
    { method: 'POST', to: 'autoresponders/a1', body: { ...body, triggerSettings: { ...trigger, selectedCampaigns: ['c1', 'c2'] } } },
    { method: 'POST', to: 'autoresponders/a1', body: { ...body, content: { html: '<p>', plain: null, source: null } } },
  ]);
});

test('statistics go by dates for totals, by moments for charts, and read on to the last page', async () => {
  const record = { ...emptyStatistics(), timeInterval: '2024-05-01/2024-05-02' };
  // The second argument makes the answer claim two pages. With one record on each, a series that
  // reads to the end has two.
  const { client, sent } = testClient(() => [record], 2);
  // The hour shows the difference: the daily series keeps 09:00 in its upper bound, the total
  // sends the date alone. The expected +0200 holds only where local time is two hours ahead of UTC
  // in May.
  const range = { from: new Date(2024, 4, 1), to: new Date(2024, 4, 2, 9) };
  expect(await autorespondersApi(client).statistics('a1', 'day', range)).toHaveLength(2);
  await newslettersApi(client).statistics('n1', 'total', range);
  await newslettersApi(client).statisticsByCampaigns([], 'total');
  // Keeps the first page of each series. The match depends on case: 'perPage=1000' has a capital P
  // and so doesn't count as 'page=1'.
  expect(sent.filter(({ to }) => to.includes('page=1')).map(({ to }) => to)).toEqual([
    'autoresponders/statistics?query[autoresponderId]=a1&query[groupBy]=day&query[createdOn][from]=2024-05-01T00:00:00+0200'
      + '&query[createdOn][to]=2024-05-02T09:00:00+0200&page=1&perPage=50',
    'newsletters/statistics?query[newsletterId]=n1&query[groupBy]=total&query[createdOn][from]=2024-05-01'
      + '&query[createdOn][to]=2024-05-02&page=1&perPage=1000',
    'newsletters/statistics?query[campaignId]=&query[groupBy]=total&page=1&perPage=1000',
  ]);
});

// HTML wins over plain text when both are there. Plain text is escaped, so its '<' shows as a
// character and doesn't open a tag.
test.each([
  [{ html: '<p>Hi</p>', plain: 'Hi' }, '<p>Hi</p>'],
  [{ plain: 'Sale <50%\nBye' }, 'Sale &lt;50%\nBye'],
])('the preview of %o', (content, shown) => {
  // Only the end is compared, so markup may come before it. The text is used as a pattern: a new
  // row with characters such as '?' or '(' would have to escape them.
  expect(previewHtml(content)).toMatch(new RegExp(`${shown}$`));
  // Two empty texts count as no content, so there is no preview at all.
  expect(previewHtml({ html: '', plain: '' })).toBeUndefined();
});
