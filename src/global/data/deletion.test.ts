/*
 * Runs `confirmDeletion` with a dialog that agrees at once, and checks its result together with
 * the snack bars it leaves.
 */
import { afterEach, expect, test } from 'vitest';
import { QmApi } from '../../api/QmApi';
import { find } from '../../navigation/scope';
import { overlays } from '../overlays';
import { startServices } from '../testServices';
import { confirmDeletion } from './deletion';

const service = startServices();
afterEach(overlays.dismissSnackBar);

const remove = (isGone?: () => Promise<boolean>) => confirmDeletion({
  kind: 'tag', id: 'T1', title: '', message: '', failed: 'Failed', dialog: async () => true, run: () => find(QmApi).tags.delete('T1'), isGone,
});

test('what was deleted without an answer is gone; it has failed only when a second try has none either', async () => {
  // One answer for each try: the first is lost, so `run` is called again and gets the 404. That
  // counts as success since an undefined `isGone` takes its default, which says true.
  const answers = [() => Promise.reject(new Error('Offline')), () => ({ status: 404 })];
  service.answer = () => answers.shift()!();
  expect([await remove(), overlays.snackBars]).toEqual([true, []]);
  service.answer = () => Promise.reject(new Error('Offline'));
  expect([await remove(), overlays.snackBars]).toMatchObject([false, [{ text: 'Failed' }]]);
});

// An `isGone` that rejects is taken for false, so both cases end as failures.
test.each([
  ['is about something else', async () => false], ['can\'t be told', () => Promise.reject(new Error('Offline'))],
])('nothing counts as deleted when a 404 %s', async (_, isGone) => {
  service.answer = () => ({ status: 404 });
  expect([await remove(isGone), overlays.snackBars]).toMatchObject([false, [{ text: 'Failed' }]]);
});
