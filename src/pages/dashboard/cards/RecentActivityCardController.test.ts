/*
 * Checks which visited things the controller of the card offers when the service answers
 * differently for each, and how the list follows later changes. Both tests share one fake service
 * and one list of visits, so each sets its own answers and clears the visits before it adds any.
 * The first starts the load by hand, the second mostly waits for reloads that the controller
 * starts itself.
 */
import { expect, test } from 'vitest';
import type { AutoresponderDetails } from '../../../api/models/Autoresponder';
import { autoresponderChanges } from '../../../global/changes';
import { RecentActivityController } from '../../../global/home/RecentActivityController';
import { signedInAs, startServices } from '../../../global/testServices';
import { find, observed, Scope } from '../../../navigation/scope';
import { RecentActivityCardController } from './RecentActivityCardController';

const service = startServices();
signedInAs('anna');
const visits = find(RecentActivityController);
/**
 * The name doubles as the id, so the expected names tell which workflows came through.
 */
const workflow = (name: string) => ({
  workflowId: name, name, status: 'active', dateStart: '2024-03-01T10:00:00+0000',
  subscriberStatistics: { completedCount: '1', inProgressCount: '2' },
});

// Refusals (403, 404) only shorten the list. Another failure shows as an error only if nothing at
// all was found: with 500, 200, 404 the list is w2, with 500, 404, 500 the load fails.
test.each([
  ['one is deleted', { w1: 200, w2: 404, w3: 200 }, { state: 'done', names: ['w1', 'w3'] }],
  ['all are deleted or forbidden', { w1: 404, w2: 403, w3: 404 }, { state: 'done', names: [] }],
  ['the service fails for some', { w1: 500, w2: 200, w3: 404 }, { state: 'done', names: ['w2'] }],
  ['the service fails', { w1: 500, w2: 404, w3: 500 }, { state: 'error', names: undefined }],
])('of three visited things, %s', async (_, statuses: Record<string, number>, expected) => {
  service.answer = ({ call }) => {
    // The ids have two characters, so the end of the call tells which workflow is asked for.
    const id = call.slice(-2);
    return { status: statuses[id], body: workflow(id) };
  };
  visits.clear();
  // Added last to first, as the latest visit leads the list: w1 comes out on top.
  for (const id of ['w3', 'w2', 'w1']) visits.addNewActivity(id, 'automationCycle');
  const { activities } = observed(new RecentActivityCardController());
  await activities.run();
  expect({ state: activities.state, names: activities.value?.map(({ name }) => name) }).toEqual(expected);
});

const autoresponder = {
  autoresponderId: 'A1', campaignId: 'L1', subject: '', status: 'enabled', createdOn: '2024-03-01T10:00:00+0000',
  triggerSettings: { type: 'birthday', dayOfCycle: 0, selectedCampaigns: [] },
  sendSettings: { type: 'immediately', delayInHours: 0, sendAtHour: 0, recurrence: true, excludedDaysOfWeek: [] },
  statistics: { delivered: 0, openRate: 0, clickRate: 0 }, clickTracks: [], content: {}, fromField: { fromFieldId: 'F1' }, replyTo: {}, flags: [],
};

test('offers what its own page has renamed by the new name, what that has deleted not at all, and all else also when an answer is lost', async () => {
  const answer = (name: string) => (service.answer = () => ({ body: { ...autoresponder, name } }));
  answer('Birthday');
  visits.clear();
  visits.addNewActivity('A1', 'autoresponder');
  // The steps after the first load never call run, so they rest on the subscriptions from onInit.
  const { activities } = new Scope().put(RecentActivityCardController, () => new RecentActivityCardController());
  const names = () => activities.value?.map(({ name }) => name);
  await activities.run();
  expect(names()).toEqual(['Birthday']);
  answer('Cake');
  // The cast is enough here because the id tells which visited thing to load anew.
  autoresponderChanges.changed({ autoresponderId: 'A1' } as AutoresponderDetails);
  await expect.poll(names).toEqual(['Cake']);

  // From here on A1 gets a 503. That is no refusal, so loadOne falls back to the known entry and
  // Cake stays in the list.
  service.answer = ({ call }) => (call.endsWith('w1') ? { body: workflow('w1') } : { status: 503 });
  visits.addNewActivity('w1', 'automationCycle');
  await expect.poll(names).toEqual(['w1', 'Cake']);
  // The service still answers 503 for A1, which alone would keep the row. It has to go because of
  // the reported deletion.
  autoresponderChanges.deleted('A1');
  await expect.poll(names).toEqual(['w1']);
});
