import { runInAction } from 'mobx';
import { expect, test } from 'vitest';
import type { CampaignWithSummary } from '../../api/models/Campaign';
import type { CampaignDetails } from '../../api/models/CampaignDetails';
import { CampaignsController } from '../../global/account/CampaignsController';
import { beginSession } from '../../global/session/inSession';
import { type Reply, startServices } from '../../global/testServices';
import { observed, register, Scope } from '../../navigation/scope';
import { CampaignGeneralInfoEditController } from './CampaignGeneralInfoEditController';
import { CampaignStatisticsController } from './CampaignStatisticsController';
import { sorted } from './CampaignsListController';
import { saveSettings } from './saveSettings';

const service = startServices();
const controller = register(CampaignsController, observed(new CampaignsController()));
const list = (campaignId: string, name: string, day: number, totalSubscribers: number) => ({
  campaignId, name, isDefault: campaignId === 'L1', createdOn: new Date(2024, 0, day), languageCode: 'EN', campaignSummary: { totalSubscribers },
}) as CampaignWithSummary;
const lists = [list('L1', 'apples', 2, 10), list('L2', 'Beans', 3, 9), list('L3', 'Äpfel', 1, 100)];

test('lists are ordered as they are written, by size and by age', () => {
  const order = (sort: Parameters<typeof sorted>[1]) => sorted(lists, sort).map(({ name }) => name).join();
  expect(order('nameAsc')).toBe('Beans,apples,Äpfel');
  expect(order('numberOfContactsDesc')).toBe('Äpfel,apples,Beans');
  expect(order('createdOnAsc')).toBe('Äpfel,apples,Beans');
});

test.each([
  [' ab ', 'List name has to have at least 3 characters'], ['a-b_c 1', undefined], ['Gärten', 'Your list name cannot contain'],
  ['Beans', 'A list with this name already exists'], ['beans', undefined], ['apples', undefined], ['', 'List name has to have at least 3 characters'],
])('the name "%s" of a list: %s', (name, problem) => {
  runInAction(() => (controller.campaigns = lists));
  const details = { ...lists[0], profile: { title: '', description: '' } } as CampaignDetails;
  const c = new Scope().put(CampaignGeneralInfoEditController, () => new CampaignGeneralInfoEditController(details, 'route'));
  expect([c.isValid, c.isChanged, c.field('title').error]).toEqual([true, false, undefined]);
  c.field('name').text.set(name);
  expect(c.field('name').error?.slice(0, problem?.length)).toBe(problem);
  expect([c.isValid, c.isChanged]).toEqual([!problem, name !== 'apples']);
});

const paged = (name: string): Reply => ({
  body: [{ ...list('L1', name, 1, 0), isDefault: 'true' }], headers: { currentpage: '1', totalcount: '1', totalpages: '1' },
});
const counters = { totalSubscribers: 7, totalNewsletters: 0, totalLandingPages: 0, totalWebforms: 0, totalTriggers: 0 };

test.each<[string, Reply, size?: number]>([
  ['with counters', { body: { L1: counters } }, 7], ['an empty account', { body: [] }, 0], ['who may not see them', { status: 403 }],
])('how many contacts a list and all lists have: %s', async (_, summary, size) => {
  service.answer = ({ call }) => (call === 'GET /v3/campaigns' ? paged('apples') : summary);
  await controller.reload();
  const [opened] = controller.campaigns as [CampaignWithSummary];
  const page = observed(new CampaignStatisticsController(opened));
  expect([controller.totalSubscribers, page.totalSubscribers]).toEqual([size, size]);
});

test('an answer from before a change doesn\'t take it back', async () => {
  const answers: ((reply: Reply) => void)[] = [];
  service.answer = ({ call }) => (call === 'GET /v3/campaigns' ? new Promise((resolve) => answers.push(resolve)) : { body: {} });
  runInAction(() => (controller.campaigns = lists));
  const reloading = controller.reload();
  controller.updateCampaign({ ...lists[1]!, name: 'Peas', isDefault: true });
  expect(controller.campaigns.map(({ name, isDefault }) => [name, isDefault])).toEqual([['apples', false], ['Peas', true], ['Äpfel', false]]);
  answers[0]?.(paged('old'));
  await expect.poll(() => answers.length).toBe(2);
  expect(controller.campaigns[1]?.name).toBe('Peas');
  answers[1]?.(paged('new'));
  await reloading;
  expect(controller.campaigns[0]?.name).toBe('new');
});

test('a change of settings goes out, whatever the session before still waits for', async () => {
  service.answer = () => new Promise(() => {});
  void saveSettings((api) => api.setDefault('L1'));
  beginSession();
  service.answer = () => ({ status: 500 });
  expect(await saveSettings((api) => api.setDefault('L1'))).toBe(false);
});
