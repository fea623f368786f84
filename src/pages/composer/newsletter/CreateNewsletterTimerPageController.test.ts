/*
 * Checks that a late answer to a cancel doesn't take the user out of a page opened meanwhile.
 */
import { expect, test } from 'vitest';
import { type Reply, startServices } from '../../../global/testServices';
import { Navigation } from '../../../navigation/Navigation';
import { scopeOf } from '../../../navigation/stack';
import { CreateNewsletterTimerPageController } from './CreateNewsletterTimerPageController';

const service = startServices();

test('who starts the next newsletter while one is being cancelled goes on with it', async () => {
  let answer = (_reply: Reply) => {};
  // Just the cancel call is held open. Until it is sent, `answer` is the empty function above, and
  // calling it would leave the cancel waiting.
  service.answer = ({ call }) => (call.endsWith('/cancel') ? new Promise((resolve) => (answer = resolve)) : {});
  service.routes = [{ key: 'main', name: 'main' }, { key: 'timer', name: 'createNewsletterTimer' }];
  const c = scopeOf('timer').put(CreateNewsletterTimerPageController, () => new CreateNewsletterTimerPageController('timer'));
  const cancelling = c.cancel('M1');
  void Navigation.createNewsletter.push();
  answer({ body: {
    newsletterId: 'M1', name: 'May', subject: 'Hi', campaign: { campaignId: 'L1', name: 'Shop' }, createdOn: '2026-05-01T10:00:00+0000', type: 'draft',
    sendMetrics: { status: 'draft', sent: 0, total: 0 }, sendSettings: {}, status: 'enabled', clickTracks: [], content: {}, fromField: {}, flags: [],
  } });
  await cancelling;
  // The timer is no longer the page shown, so the controller takes its own route out from beneath
  // the wizard instead of opening the list of drafts.
  expect(service.routes.map(({ name }) => name)).toEqual(['main', 'createNewsletter']);
});
