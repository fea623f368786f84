/*
 * Lets the cancel call fail, by a 400 or with no answer at all, and checks what `cancelNewsletter`
 * resolves with and which snack bar it leaves. Where the newsletter can still be read, its status
 * then decides the outcome. Where that is lost too, the followers of `newsletterChanges` are told
 * instead.
 */
import { afterEach, expect, test } from 'vitest';
import type { SendStatus } from '../../api/models/Newsletter';
import { newsletterChanges } from '../changes';
import { overlays } from '../overlays';
import { type Reply, startServices } from '../testServices';
import { cancelNewsletter } from './cancelNewsletter';

const service = startServices();
afterEach(overlays.dismissSnackBar);

const details = (status: SendStatus) => ({
  newsletterId: 'M1', name: 'May', subject: 'Hi', editor: 'custom', campaign: { campaignId: 'L1', name: 'Shop' }, createdOn: '2024-01-01', type: 'broadcast',
  status: 'enabled', sendMetrics: { status, sent: 0, total: 1 }, sendSettings: {}, clickTracks: [], content: { html: '' }, fromField: {}, flags: [],
});

const lost = () => Promise.reject(new Error('Offline'));

test.each<[answer: string, now: SendStatus, result: SendStatus | undefined, text: string | undefined]>([
  ['refused', 'draft', 'draft', undefined],
  ['refused', 'finished', 'finished', 'Sending had already begun'],
  ['refused', 'scheduled', undefined, 'We couldn\'t cancel your message'],
  ['lost', 'draft', 'draft', undefined],
])('a cancellation is %s, and the newsletter is %s by then: %s', async (answer, now, result, text) => {
  const cancelled = answer === 'lost' ? lost : (): Reply => ({ status: 400 });
  // Only the cancel call fails; what else is asked gets the newsletter with the status `now`.
  service.answer = ({ call }) => (call.endsWith('/cancel') ? cancelled() : { body: details(now) });
  expect(await cancelNewsletter('M1', 'scheduled')).toBe(result);
  // Compares just the beginning of the text. With `text` undefined `slice` would leave a text
  // whole, so such a case passes only without a snack bar.
  expect(overlays.snackBars[0]?.text.slice(0, text?.length)).toBe(text);
});

test('the newsletters load anew when nobody can tell what has become of one', async () => {
  service.answer = lost;
  const told: string[] = [];
  const end = newsletterChanges.follow(({ kind }) => told.push(kind));
  expect([await cancelNewsletter('M1', 'scheduled'), told]).toEqual([undefined, ['lookAnew']]);
  end();
});
