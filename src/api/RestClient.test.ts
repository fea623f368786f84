/*
 * Runs `RestClient` against a test server, whose listener decides the answer while `connect`
 * records each request. The tests follow a call from the address and its query, through the
 * renewal of a refused sign-in, to the reading of the body. Failures are told apart by status: an
 * answer that refuses carries one, a lost or late answer has none. The last tests fix what remains
 * of an accepted post whose answer can't be read.
 */
import type { RequestListener } from 'node:http';
import { expect, test } from 'vitest';
import { aiApi } from './ai';
import { ApiException } from './ApiException';
import { Tag } from './models/Tag';
import { ReadingError, text } from './reading';
import { type ClientOptions, path } from './RestClient';
import { answer, connect } from './testServer';

const paging = { currentpage: '2', totalcount: '51', totalpages: '2' };
const tag = { tagId: 't1', name: 'vip', createdAt: '2024-03-01' };

test('a list is asked for by filters, order and page, and comes with its place', async () => {
  const { client, requests } = await connect(answer([tag], 200, paging));
  const list = await client.list(Tag, 'webinars', {
    page: 2, sort: 'modifiedOnDesc', stats: { from: '2024-01-01', to: undefined },
    query: { name: '', campaignId: 'a,b', status: undefined, createdOn: { from: '2024-03-01T00:00:00+0100', to: undefined }, type: ['x y', 'é'] },
  });
  // The empty name is sent while the undefined entries are missing. The comma stays bare, the
  // space becomes a plus, and `modifiedOnDesc` goes out as `updatedAt` with `desc`. The page size
  // was not given, so it is 50.
  expect(requests[0]?.url).toBe('/v3/webinars?query%5Bname%5D=&query%5BcampaignId%5D=a,b'
    + '&query%5BcreatedOn%5D%5Bfrom%5D=2024-03-01T00%3A00%3A00%2B0100&query%5Btype%5D%5B%5D=x+y&query%5Btype%5D%5B%5D=%C3%A9'
    + '&stats%5Bfrom%5D=2024-01-01&sort%5BupdatedAt%5D=desc&page=2&perPage=50');
  // The header texts arrive as numbers. A date without a time is midnight in the device's zone,
  // and months count from 0, so 2 is March.
  expect(list).toEqual({
    data: [{ ...tag, createdAt: new Date(2024, 2, 1) }], pagination: { currentPage: 2, totalItems: 51, totalPages: 2 },
  });
});

// Encoding `..` once would not help, since URL parsers also resolve `%2E%2E` as a step up. The
// dots become `%2E` first and the percent sign is then encoded again, which gives `%252E%252E`.
test.each([
  ['V3x', 'V3x'], ['token:part-1', 'token:part-1'], ['promo/summer?a#b', 'promo%2Fsummer%3Fa%23b'], ['..', '%252E%252E'],
])('%s is one segment of a path', async (id, segment) => {
  const { client, requests } = await connect(answer({}));
  await client.delete(path`tags/${id}/x`);
  expect(requests[0]?.url).toBe(`/v3/tags/${segment}/x`);
});

test('a refused request is repeated once with the renewed sign-in', async () => {
  let token = 'old';
  const refused: unknown[] = [];
  const options: Partial<ClientOptions> = {
    // Read anew for each attempt, so the repeat picks up the token that `renew` has set.
    headers: () => ({ Authorization: token }),
    renew: async (headers) => { refused.push(headers); token = 'new'; },
  };
  const { client, requests } = await connect((request, response) => response.writeHead(request.headers.authorization === 'new' ? 204 : 401).end(), options);
  await client.command('tags/', { name: 'x' });
  // The body `{"name":"x"}` has 12 bytes, and the equal length shows that the repeat carries it
  // again.
  expect(requests.map(({ method, headers }) => [method, headers.authorization, headers['content-length']])).toEqual([['POST', 'old', '12'], ['POST', 'new', '12']]);
  // `renew` receives the headers that were refused, not those valid by now.
  expect(refused).toEqual([{ Authorization: 'old' }]);

  const never = await connect(answer({}, 401), options);
  await expect(never.client.delete('tags/1')).rejects.toMatchObject({ statusCode: 401 });
  // The server refuses the new token too; two requests show that the client stops after one
  // repeat.
  expect(never.requests).toHaveLength(2);
});

test('a refusal tells what was asked and what the service said', async () => {
  const { client, address } = await connect(answer({ context: [{ code: '301' }] }, 409));
  const error = await client.get(text, 'tags', { params: { page: '1' } }).catch((e: unknown) => e);
  expect(error).toBeInstanceOf(ApiException);
  expect(error).toMatchObject({
    statusCode: 409, message: 'Conflict', errorBody: '{"context":[{"code":"301"}]}', requestUrl: `${address}tags?page=1`, method: 'get', qmErrorCode: 301,
  });
});

test('without an answer there is no status', async () => {
  const silent = await connect(() => {}, { timeout: 50 });
  await expect(silent.client.get(text, 'tags')).rejects.toMatchObject({ name: 'ApiException', statusCode: undefined, message: expect.stringContaining('in time') });
  const gone = await connect(() => {});
  // With the server closed before the call, the connection itself fails, which must look the same
  // as a timeout: an `ApiException` without a status.
  gone.server.close();
  await expect(gone.client.get(text, 'tags')).rejects.toMatchObject({ name: 'ApiException', statusCode: undefined });
});

test('a message that the service writes may take longer than other answers', async () => {
  // The answer takes 150 ms, beyond the client's 50 ms. `generateEmail` brings its own longer
  // limit and succeeds; `messageSubjects` keeps the client's and fails.
  const { client } = await connect((...call) => void setTimeout(() => answer({ id: 'M1' })(...call), 150), { timeout: 50 });
  expect(await aiApi(client).generateEmail({
    language: 'en', industry: 'Bakery', tone: 'neutral', theme: 'dark', templateType: 'blank', emailType: 'sale', topic: 'rye',
  })).toBe('M1');
  await expect(aiApi(client).messageSubjects({ language: 'en', industry: '', keywords: [], useEmoji: false })).rejects.toBeInstanceOf(ApiException);
});

test('an answer in another form names what is wrong with it', async () => {
  const { client } = await connect(answer([tag, { ...tag, name: 5 }], 200, paging));
  // The 1 is the index of the second tag, whose name is a number.
  await expect(client.list(Tag, 'tags', {})).rejects.toThrow(/^tags: 1\.name: /);
  // Without the paging headers the body is fine, yet the list fails, because its place can't be
  // told.
  const unpaged = await connect(answer([tag]));
  await expect(unpaged.client.list(Tag, 'tags', {})).rejects.toThrow(/paging: currentPage/);
});

test('a map without entries arrives as an array', async () => {
  const { client } = await connect(answer([]));
  expect(await client.map(text, 'statistics')).toEqual({});
});

// The first answer fails its schema, but the id is taken from the raw body beforehand. The third
// promises 90 bytes and breaks off after a few; for an accepted post the client treats that as an
// empty body, so no id is known.
test.each<[what: string, listener: RequestListener, id: string | undefined]>([
  ['that reads otherwise', answer({ tagId: 't1', name: 5 }, 201), 't1'],
  ['without content', (_, response) => response.writeHead(204).end(), undefined],
  ['that is lost on its way', (_, response) => response.writeHead(201, { 'content-length': 90 }).write('{"tagId"', () => response.destroy()), undefined],
])('what the service has accepted counts, also with an answer %s', async (_, listener, id) => {
  const { client } = await connect(listener);
  expect(await client.submit(Tag, 'tagId', 'tags/', {})).toEqual({ id, problem: expect.any(ReadingError) });
  // `command` doesn't check the body against a schema, so it succeeds with all three answers.
  await client.command('tags/');
  // The status decides first: an id in the body doesn't make a refused request count as accepted.
  const refused = await connect(answer({ tagId: 't1' }, 500));
  await expect(refused.client.submit(Tag, 'tagId', 'tags/', {})).rejects.toMatchObject({ statusCode: 500 });
});
