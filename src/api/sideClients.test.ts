/*
 * Checks three smaller clients by what they send and what they make of the answer. `testClient`
 * puts its stub in place of the global fetch, so a second call would also redirect clients made
 * earlier; each test therefore calls it once and reads `sent` after its requests.
 */
import { expect, test } from 'vitest';
import { settings } from '../settings';
import { BlogApi } from './BlogApi';
import { ChatApi } from './ChatApi';
import { OAuthToken } from './models/OAuthToken';
import { testClient } from './testClient';
import { YreApi } from './YreApi';

test('the chat service is told where and as whom to ask', async () => {
  const { client, sent } = testClient(() => ({ data: { success: { unreadMessages: '3' } } }));
  // Without an `apiEndPoint` the chat request falls back to `settings.apiHost`; the second request
  // below brings its own.
  const token = { accessToken: 'a', refreshToken: 'r', expiresIn: 1 };
  expect(await new ChatApi(client).unreadMessages(new OAuthToken(token))).toBe('3');
  await new ChatApi(client).unreadMessages(new OAuthToken({ ...token, apiEndPoint: 'https://own' }), 'shop.example', 'boss');
  // The bodies are compared in the order of the calls. A domain and a parent that weren't given go
  // out as null, not as missing keys.
  expect(sent.map(({ body }) => body)).toEqual([
    { data: { apiDomain: settings.apiHost, accessToken: 'a', xDomain: null, parent: null } },
    { data: { apiDomain: 'https://own', accessToken: 'a', xDomain: 'shop.example', parent: 'boss' } },
  ]);
});

test('the blog pages by its answer', async () => {
  const picture = { '1x': 'one', '2x': 'two' };
  // The dates have no offset, so they are read as local time, and the expected date below is built
  // from local parts too.
  const post = {
    title: 'T', excerpt: '', slug: 't', link: 'https://blog', date: '2024-05-01T10:00:00', modified: '2024-05-02T10:00:00',
    featured_media_sources: { small: picture, homePageFirstArticle: picture, singleArticle: picture },
  };
  // One stub serves both languages: addresses that start with 'pl' get a post, others null in
  // place of the list.
  const { client, sent } = testClient(({ to }) => ({ total_posts: 21, page: 3, per_page: 10, last_page: 3, elements: to.startsWith('pl') ? [post] : null }));
  const posts = await new BlogApi(client).list('pl', 3);
  expect(posts.pagination).toEqual({ currentPage: 3, totalItems: 21, totalPages: 3 });
  // The pixel densities '1x' and '2x' come out as `x1` and `x2`.
  expect(posts.data[0]).toMatchObject({ publicationDate: new Date(2024, 4, 1, 10), mediaSources: { small: { x1: 'one', x2: 'two' } } });
  // Null elements make `latest` reject instead of resolving to undefined.
  await expect(new BlogApi(client).latest('com')).rejects.toThrow('no posts');
  // `list` asks for 10 posts a page, `latest` for the first page with a single one.
  expect(sent.map(({ to }) => to)).toEqual(['pl/api/v2/services/blog?page=3&per_page=10', 'com/api/v2/services/blog?page=1&per_page=1']);
});

test('suggested industries follow the matching ones', async () => {
  const bakery = { id: '1', languageCode: 'en', name: 'Bakery', parent: '' };
  // The answer holds no list of matches, only suggestions; the result is still an array, with each
  // suggestion marked.
  const { client } = testClient(() => ({ suggestions: [bakery] }));
  expect(await new YreApi(client).industries('en', 'bak')).toEqual([{ ...bakery, isSuggestion: true }]);
});
