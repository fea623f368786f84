// Newsletters, pages, shops and files of the sample accounts, read with the app's own client: a wrong field fails the call.
import { md5 } from 'js-md5';
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { BlogApi } from '../src/api/BlogApi';
import { ChatApi } from '../src/api/ChatApi';
import type { MessageStatistics } from '../src/api/models/MessageStatistics';
import { OAuthToken } from '../src/api/models/OAuthToken';
import type { NewsletterFields } from '../src/api/newsletters';
import type { QmApi } from '../src/api/QmApi';
import { read } from '../src/api/reading';
import { RestClient } from '../src/api/RestClient';
import type { Sort } from '../src/api/Sort';
import { YreApi } from '../src/api/YreApi';
import { serviceControl } from './control.ts';
import { DAY } from './counters.ts';
import { type RunningService, startService } from './server.ts';
import { signedInApi } from './testApi.ts';
import { people } from './tokens.ts';

let service: RunningService;
beforeAll(async () => {
  service = await startService({ controls: true });
});
afterAll(() => service.close());

/**
 * The last twenty days, fixed when the module loads and shared by the walks that ask for
 * statistics.
 */
const range = { from: new Date(Date.now() - 20 * DAY), to: new Date() };
/**
 * An empty `campaignIds` sets no limit: the sample shop has to return items with it.
 */
const everywhere = { campaignIds: [] };

/** Every list, and everything that hangs on its items. */
const walks: Record<string, (api: QmApi) => Promise<unknown[]>> = {
  // The four types are separate requests, so their pages are flattened into one array before the
  // details and the editor content of each newsletter are read.
  newsletters: async ({ newsletters }) => {
    const all = await Promise.all((['broadcast', 'draft', 'splittest', 'automation'] as const).map((type) =>
      newsletters.list({ type, ...everywhere })));
    return each(all.flatMap(({ data }) => data), ({ newsletterId }) =>
      [newsletters.get(newsletterId), newsletters.editorContent(newsletterId)]);
  },
  autoresponders: async ({ autoresponders }) =>
    each((await autoresponders.list(everywhere)).data, (one) => [autoresponders.get(one.autoresponderId)]),
  workflows: async ({ automation }) => each((await automation.list({})).data, (one) => [automation.get(one.workflowId)]),
  // The funnel itself has to be read first, because the ids of its landing pages and its webinar
  // come from that answer. A funnel without a webinar adds no request for one.
  funnels: async (api) => each((await api.zorvanes.list({})).data, async ({ zorvaneId }) => {
    const { landingPages, webinar } = await api.zorvanes.get(zorvaneId);
    return [
      api.zorvanes.performance(zorvaneId), ...landingPages.map(({ landingPageId }) => api.landingPages.legacyGet(landingPageId)),
      ...(webinar ? [api.webinars.get(webinar.webinarId)] : []),
    ];
  }),
  // Five orders per shop keep the number of requests down. Their variants are looked up by the ids
  // that the order carries, so an order that names a product or variant which the shop can't
  // return fails the walk.
  shops: async ({ ecommerce }) => each((await ecommerce.shops({})).data, async ({ shopId }) => {
    const { data: orders } = await ecommerce.orders(shopId, { perPage: 5 });
    const { data: products } = await ecommerce.products(shopId, {});
    return [
      ...orders.map(({ orderId }) => ecommerce.order(shopId, orderId)),
      ...orders.flatMap((order) => order.selectedVariants.map((one) => ecommerce.productVariant(shopId, one.productId, one.variantId))),
      ...products.map(({ productId }) => ecommerce.product(shopId, productId)),
    ];
  }),
  'landing pages': async ({ landingPages }) => [
    ...await each((await landingPages.list({ range })).data, ({ lpsId }) => [landingPages.get(lpsId), landingPages.statistics(lpsId)]),
    ...await each((await landingPages.legacyList({ ...everywhere, statuses: [] })).data,
      (one) => [landingPages.legacyGet(one.landingPageId)]),
  ],
  'forms and popups': async ({ forms }) => [
    ...await each((await forms.list(everywhere)).data, ({ formId }) => [forms.get(formId)]),
    ...await each((await forms.popups({})).data, ({ popupId }) => [forms.popup(popupId), forms.popupStatistics(popupId, range)]),
  ],
  webinars: async ({ webinars }) => each((await webinars.list({ type: 'live', ...everywhere })).data,
    ({ webinarId }) => [webinars.get(webinarId)]),
  websites: async ({ websites }) => each((await websites.list({})).data,
    ({ websiteId }) => [websites.get(websiteId), websites.statistics(websiteId, range)]),
  files: async ({ files }) => (await files.list({ types: [] })).data,
};

/**
 * `more` starts the requests for one item and returns their promises, directly or after awaiting
 * something itself; `await` takes both forms. Items are handled concurrently and one rejected
 * request rejects the whole walk. The result is the items, not the answers, so that the caller can
 * check whether the list had anything in it.
 */
async function each<T>(items: T[], more: (item: T) => Promise<unknown>[] | Promise<Promise<unknown>[]>): Promise<unknown[]> {
  await Promise.all(items.map(async (item) => Promise.all(await more(item))));
  return items;
}

// Runs once per sample person. Only the kinds `shop` and `empty` have an expected outcome,
// something in each walk or nothing in any; for the others it is enough that no call rejects.
test.each(people)('the app reads everything that $company has', async ({ login, kind }) => {
  const api = await signedInApi(service.url, login);
  // The walks run one after another, while the requests within a walk overlap. The walk's name
  // goes along as the message, so a failed expectation tells which list it was.
  for (const [name, walk] of Object.entries(walks)) {
    const found = await walk(api);
    if (kind === 'shop') expect(found, name).not.toHaveLength(0);
    if (kind === 'empty') expect(found, name).toHaveLength(0);
  }
  // These calls belong to the account as a whole and hang on no list item, so they are made
  // outside the walks, for the empty account too.
  await api.newsletters.statisticsByCampaigns([], 'total');
  await Promise.all([api.ecommerce.performance([]), api.ecommerce.revenue([]), api.files.quota()]);
});

// Compares the first item of the ascending and the descending list. A sort field that the service
// ignores gives the same first item twice and fails. The test doesn't say which of the two is
// right, and it needs sample items that differ in the field.
test('every order that a list offers puts other things first', async () => {
  const api = await signedInApi(service.url);
  // Each entry pairs a list call with the fields it can be sorted by, written without direction.
  const orders: [list: (sort: Sort) => Promise<{ data: object[] }>, ...fields: string[]][] = [
    [(sort) => api.imports.list({ ...everywhere, sort }),
      'createdOn', 'finishedOn', 'campaignName', 'uploadedContacts', 'updatedContacts', 'addedContacts', 'invalidContacts'],
    [(sort) => api.newsletters.list({ type: 'broadcast', ...everywhere, sort }), 'name', 'sendOn'],
    [(sort) => api.autoresponders.list({ ...everywhere, sort }), 'name', 'dayOfCycle', 'createdOn', 'delivered', 'openRate', 'clickRate'],
    [(sort) => api.zorvanes.list({ sort }), 'name', 'createdAt'],
    [(sort) => api.landingPages.list({ sort }), 'createdAt', 'visits', 'leads', 'subscriptionRate'],
    [(sort) => api.landingPages.legacyList({ ...everywhere, statuses: [], sort }), 'metaTitle'],
    [(sort) => api.forms.list({ ...everywhere, sort }), 'visitors', 'subscribed', 'subscriptionRate'],
    [(sort) => api.forms.popups({ sort }), 'modifiedOn', 'views', 'leads', 'ctr'],
    [(sort) => api.websites.list({ sort }), 'modifiedOn', 'pageViews', 'visits', 'uniqueVisitors'],
    [(sort) => api.webinars.list({ type: 'live', ...everywhere, sort }), 'startsOn'],
    [(sort) => api.ecommerce.orders('Q1', { sort }), 'name', 'createdOn'],
    [(sort) => api.files.list({ types: [], sort }), 'size'],
  ];
  // `name` becomes `nameAsc` and `nameDesc`. The cast is needed because a string built from a
  // plain `string` field isn't known to be a `Sort`.
  await Promise.all(orders.flatMap(([list, ...fields]) => fields.map(async (field) => {
    const [up, down] = await Promise.all([list(`${field}Asc` as Sort), list(`${field}Desc` as Sort)]);
    expect(up.data[0], field).not.toEqual(down.data[0]);
  })));
});

const counters = ['sent', 'bounced', 'uniqueOpened', 'totalOpened', 'uniqueClicked', 'totalClicked', 'unsubscribed'] as const;
/**
 * Sums each counter over a series and returns the sums in the order of `counters`, so series of
 * different lengths can be compared. Two entries with 3 and 4 sent give 7 in the first place, just
 * as a single total entry with 7 does.
 */
const added = (series: MessageStatistics[]) => counters.map((name) => series.reduce((sum, one) => sum + one[name], 0));

test('the hours and days of a message add up to its totals, with an entry for each, the last one whole', async () => {
  const { newsletters, autoresponders } = await signedInApi(service.url);
  // Ascending by send date, so this is the list's earliest broadcast. The check below that today
  // adds no sends and no unique opens relies on its having gone out long enough ago.
  const sent = (await newsletters.list({ type: 'broadcast', campaignIds: ['L1'], sort: 'sendOnAsc' })).data[0]!;
  const start = sent.sendOn!;
  const total = await newsletters.statistics(sent.newsletterId, 'total');
  // The range starts at the moment of sending and not at midnight; nothing can be counted before
  // it, so the first day is still complete.
  const days = await newsletters.statistics(sent.newsletterId, 'day', { from: start, to: new Date() });
  expect(added(days)).toEqual(added(total));
  expect(total[0]!.sent).toBe(sent.sendMetrics.total);
  expect(total[0]!.uniqueOpened).toBeGreaterThan(100);
  // The series has to reach today, with an entry that starts at local midnight even though its
  // counters are zero. Leaving out quiet days would make this fail.
  expect(days.at(-1)!.timeInterval).toEqual(new Date(new Date().setHours(0, 0, 0, 0)));
  expect(days.at(-1)).toMatchObject({ sent: 0, uniqueOpened: 0 });

  // `setHours` changes its date and returns a number, so it works on a copy and the result is
  // wrapped again; `start` stays as it is.
  const day = new Date(new Date(start).setHours(0, 0, 0, 0));
  const evening = new Date(new Date(day).setHours(23, 59));
  // Asks for the whole calendar day of sending. The end at 23:59 lies within the last hour, which
  // must therefore have its own entry, starting at 23.
  const hours = await newsletters.statistics(sent.newsletterId, 'hour', { from: day, to: evening });
  expect(hours.at(-1)!.timeInterval.getHours()).toBe(23);
  // `slice` keeps the first day as a series of one, the form that `added` takes.
  expect(added(hours)).toEqual(added(days.slice(0, 1)));

  const { clickTracks } = await newsletters.get(sent.newsletterId);
  // The clicks listed per link and the clicks counted for the message have to be the same clicks.
  expect(clickTracks.reduce((sum, { amount }) => sum + amount, 0)).toBe(total[0]!.totalClicked);

  const months = await autoresponders.statisticsByCampaigns(['L1'], 'month');
  expect(added(months)).toEqual(added(await autoresponders.statisticsByCampaigns(['L1'], 'total')));
});

test('the revenue of a shop is that of its orders, hour by hour for a day and day by day for more', async () => {
  const { ecommerce } = await signedInApi(service.url);
  const today = new Date();
  // A day of zero or less rolls back into the month before: on 10 March of a year that is no leap
  // year, `setDate(-20)` gives 8 February, thirty days earlier.
  const from = new Date(new Date().setDate(today.getDate() - 30));
  const { order: paid, revenue: income } = await ecommerce.performance(['Q1'], { from, to: today });
  const series = (await ecommerce.revenue(['Q1'], { from, to: today })).timeSeries;
  // Both ends count: thirty days back plus today makes 31 entries.
  expect(series).toHaveLength(31);
  expect(series.reduce((sum, { orders }) => sum + orders, 0)).toBe(paid.orders);
  // Adding fractions in another order can change the last binary digits, so the sums are compared
  // to two decimals, whereas the order counts above must match exactly.
  expect(series.reduce((sum, { revenue }) => sum + revenue, 0)).toBeCloseTo(income.revenue, 2);
  // With the same date at both ends the range is a single day, and the entries are then one hour,
  // 3,600,000 ms, apart.
  const [first, second] = (await ecommerce.revenue(['Q1'], { from, to: from })).timeSeries;
  expect(second!.timeInterval.getTime() - first!.timeInterval.getTime()).toBe(3_600_000);
});

/**
 * The fields that the sending tests start from. Its `sendOn` is the moment the module loaded, so
 * each `create` below sets its own, which decides whether the message is waiting or under way.
 */
const message: NewsletterFields = {
  name: 'Test', subject: 'Hello', campaignId: 'L5', fromFieldId: 'F1', replyToId: 'F1', flags: [], content: { html: '<h1>Hello</h1>' },
  sendOn: new Date(),
  sendSettings: { quenzo: false, kelvix: false, selectedCampaigns: ['L5'], selectedSegments: [], selectedContacts: [] },
};

test('a newsletter waits, can be called back into the drafts, and is sent while one looks', async () => {
  const { newsletters } = await signedInApi(service.url, 'sender@fernandclay.example');
  // One day ahead, so nothing has been sent yet while the number of recipients is already known.
  const later = (await newsletters.create({ ...message, sendOn: new Date(Date.now() + DAY) })).item!;
  expect(later.sendMetrics).toMatchObject({ status: 'scheduled', sent: 0 });
  expect(later.sendMetrics.total).toBeGreaterThan(50);
  // Cancelling before the send time makes it a draft again. A draft has nothing to cancel, hence
  // the refusal of the second call.
  expect(await newsletters.cancel(later.newsletterId)).toMatchObject({ type: 'draft', sendMetrics: { status: 'draft' } });
  await expect(newsletters.cancel(later.newsletterId)).rejects.toMatchObject({ statusCode: 400 });
  // Saving with `content: undefined` replaces the subject and keeps the HTML that was stored
  // before.
  const { item: saved } = await newsletters.saveDraft({ ...message, subject: 'Hello again', content: undefined }, later.newsletterId);
  expect(saved).toMatchObject({ subject: 'Hello again', content: { html: '<h1>Hello</h1>' } });
  await newsletters.delete(later.newsletterId);
  await expect(newsletters.get(later.newsletterId)).rejects.toMatchObject({ statusCode: 404 });

  // A start 45 seconds ago puts the message in the middle of being sent. This holds only while
  // sending to the list takes longer than that, plus the time of the calls in between.
  const now = (await newsletters.create({ ...message, sendOn: new Date(Date.now() - 45_000) })).item!;
  expect(now.sendMetrics.status).toBe('in_progress');
  // Once sending has begun, cancelling doesn't lead back to a draft: the message is finished with
  // fewer sent than planned, and its statistics have to show that smaller number.
  const stopped = await newsletters.cancel(now.newsletterId);
  expect(stopped.sendMetrics).toMatchObject({ status: 'finished' });
  expect(stopped.sendMetrics.sent).toBeLessThan(stopped.sendMetrics.total);
  expect((await newsletters.statistics(now.newsletterId, 'total'))[0]!.sent).toBe(stopped.sendMetrics.sent);
});

test('messages count who joins a list after they were written', async () => {
  const { newsletters, autoresponders, contacts } = await signedInApi(service.url, 'sender@fernandclay.example');
  // Registered before the clock is replaced, so the real one comes back even if an expectation
  // fails halfway.
  onTestFinished(() => void vi.useRealTimers());
  // Only `Date` is faked. Real timers keep running, which the HTTP requests between client and
  // service may need. The test relies on the service reading this same clock.
  vi.useFakeTimers({ toFake: ['Date'] });
  const { id = '' } = await newsletters.create({ ...message, sendOn: new Date(Date.now() + 60_000) });
  const welcome = (await autoresponders.list({ ...everywhere, campaignIds: ['L1'], sort: 'dayOfCycleAsc' })).data[0]!;
  // Returns two numbers in a fixed order: what the newsletter has sent, then what the
  // autoresponder has sent.
  const sent = async () => {
    const figures = [await newsletters.statistics(id, 'total'), await autoresponders.statistics(welcome.autoresponderId, 'total')];
    return figures.map(([total]) => total!.sent);
  };
  const [, welcomed = 0] = await sent();
  // The contact joins `L5`, to which the newsletter goes, and `L1`, to which the autoresponder
  // belongs. Both messages exist by now, and the newsletter's send time is still ahead.
  for (const campaignId of ['L1', 'L5']) await contacts.create({ email: 'new@inbox.example', campaign: { campaignId } });
  // The faked clock stands still until it is set, so this jump ends four minutes after the
  // newsletter's send time.
  vi.setSystemTime(Date.now() + 5 * 60_000);
  // The newsletter's statistics must agree with its own send metrics, and the autoresponder must
  // have gone out to exactly one more contact.
  expect(await sent()).toEqual([(await newsletters.get(id)).sendMetrics.sent, welcomed + 1]);
});

test('an uploaded file of the full size is in its folder, counts for the quota and can be had back', async () => {
  const login = 'files@fernandclay.example';
  const { files } = await signedInApi(service.url, login);
  const { access_token: token } = await serviceControl(service.url).signIn(login);
  const { folderId } = await files.createFolder('Uploads');
  // Folder names are compared without regard to case, so `uploads` collides with `Uploads`.
  await expect(files.createFolder('uploads')).rejects.toMatchObject({ statusCode: 409 });
  const before = await files.quota();
  // 20 × 2^20 is 20,971,520 bytes. As base64 the content grows by a third, to 27,962,028
  // characters, and the service has to accept a body of that size.
  const content = Buffer.alloc(20 * 2 ** 20, 'leaf');
  // Sent with plain `fetch` and no content type, which makes it `text/plain`; the service has to
  // read the JSON all the same. The quotes in the name check that it survives the way there and
  // back.
  const answer = await fetch(`${service.url}/v3/file-library/files/`, {
    method: 'POST', headers: { authorization: `Bearer ${token}` },
    body: JSON.stringify({ name: 'a "large" one', extension: 'txt', folder: { folderId }, content: content.toString('base64') }),
  });
  expect(answer.status).toBe(201);

  const [file] = (await files.list({ folderId, types: ['document'] })).data;
  // The size is that of the decoded bytes, not of the longer base64 text, and the quota below
  // grows by the same number.
  expect(file).toMatchObject({ name: 'a "large" one', fileSize: content.length, group: 'document' });
  expect((await files.quota()).usage).toBe(before.usage + content.length);
  // The file's address is fetched without a token and must return the very bytes that were
  // uploaded.
  expect(Buffer.from(await (await fetch(file!.url)).arrayBuffer()).equals(content)).toBe(true);
  await files.delete(file!.fileId);
  // Deleting gives back the whole space, and the address stops working.
  expect(await files.quota()).toEqual(before);
  expect((await fetch(file!.url)).status).toBe(404);
});

test('pictures of messages are for those who are signed in, pictures of pages for everyone', async () => {
  const api = await signedInApi(service.url);
  const { access_token: token } = await serviceControl(service.url).signIn();
  const thumbnail = `${service.url}/v3/newsletters/M1/thumbnail?size=small`;
  expect((await fetch(thumbnail)).status).toBe(401);
  const answer = await fetch(thumbnail, { headers: { authorization: `Bearer ${token}` } });
  // The answer depends on who asks, so `Vary` tells caches to keep answers to different
  // `Authorization` headers apart.
  expect(answer.headers.get('vary')).toContain('Authorization');
  expect(answer.headers.get('content-type')).toBe('image/svg+xml');
  const { data } = await api.forms.popups({});
  expect((await fetch(data[0]!.thumbnailUrl)).status).toBe(200);
  // An avatar is found by the MD5 hash of an address. Sixty addresses are tried because some
  // should have a picture and others not; the set reduces the answers to the statuses that occur,
  // which must be exactly these two.
  const avatars = await Promise.all(Array.from({ length: 60 }, (_, i) => fetch(`${service.url}/avatar/${md5(`${i}@sunmail.example`)}?d=404`)));
  expect(new Set(avatars.map(({ status }) => status))).toEqual(new Set([200, 404]));
});

test('the hosts beside the API answer', async () => {
  const token = await serviceControl(service.url).signIn();
  // Builds a client for one path of the local service, where the other hosts' endpoints are served
  // side by side.
  const at = (path: string) => new RestClient({ address: () => service.url + path });
  expect(await new ChatApi(at('/chat/')).unreadMessages(read(OAuthToken.schema, token))).toBe('3');
  const last = await new BlogApi(at('/blog/')).list('com', 3);
  expect(last.pagination.totalPages).toBe(3);
  expect((await fetch(last.data[0]!.link)).status).toBe(200);
  const found = await new YreApi(at('/editor/api/')).industries('en', 'bak');
  expect(found[0]).toMatchObject({ name: 'Bakery', isSuggestion: false });
  const { ai, newsletters, idTranslator } = await signedInApi(service.url);
  const id = await ai.generateEmail({ language: 'en', industry: 'Bakery', tone: 'friendly', theme: 'bright', templateType: 'oneColumn',
    emailType: 'sale', topic: 'rye bread' });
  // The topic was given as `rye bread`; finding it capitalised and with a full stop shows that it
  // was written into the text of the mail.
  expect((await newsletters.editorContent(id)).jsonContent).toContain('Rye bread.');
  expect(await idTranslator.storageId('D1')).toBeTruthy();
});
