/*
 * Checks that overlapping reloads can't put older counters in the place of newer ones. Two contact
 * changes start two reloads, whose counter requests the test holds open and answers in reverse
 * order.
 */
import { expect, test } from 'vitest';
import { observed, register } from '../../navigation/scope';
import { contactChanges } from '../changes';
import { type Reply, startServices } from '../testServices';
import { CampaignsController } from './CampaignsController';

const service = startServices();
const lists = register(CampaignsController, observed(new CampaignsController()));

const list = { campaignId: 'L1', name: 'Shop', isDefault: 'true', createdOn: '2026-01-01', languageCode: 'EN' };
const counters = (totalSubscribers: number): Reply => (
  { body: { L1: { totalSubscribers, totalNewsletters: 0, totalLandingPages: 0, totalWebforms: 0, totalTriggers: 0 } } }
);

test('the lists count their contacts anew with each that comes or goes, whichever answer is the first', async () => {
  const answers: ((reply: Reply) => void)[] = [];
  service.answer = ({ call }) => (call.endsWith('summary')
    ? new Promise((resolve) => answers.push(resolve))
    : { body: [list], headers: { currentpage: '1', totalcount: '1', totalpages: '1' } });
  contactChanges.reload();
  contactChanges.deleted('C1');
  const [before, after] = answers;
  after?.(counters(2));
  await expect.poll(() => lists.totalSubscribers).toBe(2);
  // This request has the lower number, so its 3 is dropped and `reload` asks again; that new
  // request stays unanswered here.
  before?.(counters(3));
  // Gives the late answer time to do harm; checked at once, the 2 would prove nothing.
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(lists.totalSubscribers).toBe(2);
});
