import { runInAction } from 'mobx';
import { expect, test } from 'vitest';
import { find } from '../../navigation/scope';
import { probe } from '../../platform/probe';
import { AuthController } from '../session/AuthController';
import { beginSession } from '../session/inSession';
import { signedInAs, startServices } from '../testServices';

const service = startServices();

test.each([
  ['takes the place of what is open', ['main', 'contactDetails'], ['main', 'newsletterDetails']],
  ['leaves a message that is being written', ['main', 'createNewsletter', 'createNewsletterMessage'], ['main', 'createNewsletter', 'createNewsletterMessage', 'newsletterDetails']],
])('the newsletter of a tapped notification %s', async (_, open, expected) => {
  signedInAs('anna');
  runInAction(() => (find(AuthController).isReady = true));
  service.routes = open.map((name) => ({ key: name, name }));
  service.answer = () => ({ body: {
    newsletterId: 'M1', name: 'May', subject: 'Hi', campaign: { campaignId: 'L1', name: 'Shop' }, createdOn: '2026-05-01T10:00:00+0000', type: 'broadcast',
    sendMetrics: { status: 'finished', sent: 9, total: 9 }, sendSettings: {}, status: 'enabled', clickTracks: [], content: {}, fromField: {}, flags: [],
  } });
  probe().tapNotification?.('24hNewsletterStats_M1');
  await expect.poll(() => service.routes.map(({ name }) => name)).toEqual(expected);
});

test('a notification that is tapped in one session opens nothing in the next', async () => {
  signedInAs('anna');
  runInAction(() => (find(AuthController).isReady = false));
  service.sent.length = 0;
  probe().tapNotification?.('24hNewsletterStats_M1');
  beginSession();
  runInAction(() => (find(AuthController).isReady = true));
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(service.sent).toEqual([]);
});
