import { afterEach, expect, test } from 'vitest';
import type { SendStatus } from '../../api/models/Newsletter';
import { overlays } from '../overlays';
import { startServices } from '../testServices';
import { cancelNewsletter } from './cancelNewsletter';

const service = startServices();
afterEach(overlays.dismissSnackBar);

const details = (status: SendStatus) => ({
  newsletterId: 'M1', name: 'May', subject: 'Hi', editor: 'custom', campaign: { campaignId: 'L1', name: 'Shop' }, createdOn: '2024-01-01', type: 'broadcast',
  status: 'enabled', sendMetrics: { status, sent: 0, total: 1 }, sendSettings: {}, clickTracks: [], content: { html: '' }, fromField: {}, flags: [],
});

test.each<[now: SendStatus, result: SendStatus | undefined, text: string | undefined]>([
  ['draft', 'draft', undefined],
  ['finished', 'finished', 'Sending had already begun'],
  ['scheduled', undefined, 'We couldn\'t cancel your message'],
])('a refused cancellation of what is %s by then: %s', async (now, result, text) => {
  service.answer = ({ call }) => (call.endsWith('/cancel') ? { status: 400 } : { body: details(now) });
  expect(await cancelNewsletter('M1', 'scheduled')).toBe(result);
  expect(overlays.snackBars[0]?.text.slice(0, text?.length)).toBe(text);
});
