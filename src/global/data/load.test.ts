/*
 * Settles the promises behind `load` by hand and out of order, and checks which outcome reaches
 * `state` and `value`. Failures go to a replaced `captureException`, so that those which the page
 * doesn't show can be checked too.
 */
import { expect, test } from 'vitest';
import { register } from '../../navigation/scope';
import { ErrorController } from '../reporting/ErrorController';
import { load } from './load';

const reported: unknown[] = [];
register(ErrorController, Object.assign(new ErrorController(), { captureException: (error: unknown) => reported.push(error) }));

test('only the answer to the newest run counts, whatever comes last', async () => {
  const answers: { resolve: (value: string) => void; reject: (error: Error) => void }[] = [];
  const page = load(() => new Promise<string>((resolve, reject) => answers.push({ resolve, reject })));
  const runs = [page.run(), page.run(), page.run()];
  // Three runs have brought `latest` to 3, so the answer to run 1 is dropped and the page goes on
  // waiting.
  answers[0]?.resolve('first');
  await runs[0];
  expect(page).toMatchObject({ state: 'loading', value: undefined });
  answers[2]?.resolve('third');
  await runs[2];
  answers[1]?.reject(new Error('second'));
  await runs[1];
  expect(page).toMatchObject({ state: 'done', value: 'third' });

  const refresh = page.run();
  // `set` raises `latest` too, which makes the refresh under way outdated.
  page.set('saved');
  answers[3]?.resolve('older');
  await refresh;
  expect(page.value).toBe('saved');

  const failing = page.run();
  answers[4]?.reject(new Error('last'));
  await failing;
  expect(page).toMatchObject({ state: 'error', value: 'saved' });
  expect(reported.map(String)).toEqual(['Error: second', 'Error: last']);
});

test('a renewal that fails leaves what is there, but not where a refresh still waited for its answer', async () => {
  let answer = async () => 'old';
  const page = load(() => answer());
  await page.run();
  answer = () => Promise.reject(new Error('offline'));
  await page.renew();
  expect(page).toMatchObject({ state: 'done', value: 'old' });
  // The refresh sets `isAwaited`, and the renewal that overtakes it doesn't clear it. So this
  // failure shows, while the renewal alone has just left `done` in place.
  await Promise.all([page.refresh(), page.renew()]);
  expect(page.state).toBe('error');
});
