/*
 * Checks which addresses count as the end of a sign-in, and that the code is read from them
 * decoded.
 */
import { expect, test } from 'vitest';
import { settings } from '../../settings';
import { signedInQuery } from './signedInQuery';

const page = settings.signedInPage;

test.each([
  [`${page}?code=a%2Bb&state=s`, 'a+b'],
  [`${page}/?state=s&code=c#top`, 'c'],
  [page, null],
  [`${page}-elsewhere?code=c`, undefined],
  [`${page}/more?code=c`, undefined],
  [`https://login.example/?next=${page}?code=c`, undefined],
  [`${page.replace('://', '://user@')}?code=c`, undefined],
  [`${page.replace('http:', 'ftp:')}?code=c`, undefined],
])('the code in %s', (url, code) => {
  // toBe keeps two results apart: null is the right address without a code, undefined another
  // address.
  expect(signedInQuery(url)?.get('code')).toBe(code);
});
