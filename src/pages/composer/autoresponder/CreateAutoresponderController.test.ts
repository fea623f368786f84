import { expect, test } from 'vitest';
import type { AutoresponderDetails } from '../../../api/models/Autoresponder';
import { CampaignsController } from '../../../global/account/CampaignsController';
import { autoresponderChanges } from '../../../global/changes';
import { type Reply, startServices } from '../../../global/testServices';
import { Navigation } from '../../../navigation/Navigation';
import { observed, register, Scope } from '../../../navigation/scope';
import { CreateAutoresponderController } from './CreateAutoresponderController';

const service = startServices();

const createdOn = '2024-01-01T00:00:00+0000';
const lists = ['L1', 'L2'].map((campaignId) => ({ campaignId, name: campaignId, isDefault: String(campaignId === 'L1'), createdOn, languageCode: 'EN' }));
const address = {
  fromFieldId: 'F1', email: 'shop@shop.example', name: 'Shop', isActive: 'true', isDefault: 'true', createdOn, domain: { DKIMWarning: 'ok', hasDMARCWarning: 'false' },
};
const paged = (body: unknown[]): Reply => ({ body, headers: { currentpage: '1', totalcount: String(body.length), totalpages: '1' } });

const birthday: AutoresponderDetails = {
  autoresponderId: 'A1', campaignId: 'L2', name: 'Birthday', subject: 'Hooray', status: 'enabled', createdOn: new Date(createdOn), editor: 'editor_v3',
  triggerSettings: { type: 'birthday', dayOfCycle: 60, selectedCampaigns: ['L2', 'L3'] },
  sendSettings: { type: 'immediately', delayInHours: 0, sendAtHour: 0, recurrence: true, quenzo: false, excludedDaysOfWeek: [] },
  statistics: { delivered: 0, openRate: 0, clickRate: 0 }, clickTracks: [], content: { html: '<p>Cake' }, fromField: { fromFieldId: 'F1' },
  replyTo: { fromFieldId: 'F1' }, flags: ['openrate'],
};

async function start(message?: AutoresponderDetails) {
  service.routes = [{ key: 'main', name: 'main' }, { key: 'wizard', name: 'createAutoresponder' }];
  service.answer = ({ call, body }) => {
    if (call === 'GET /v3/campaigns') return paged(lists);
    if (call === 'GET /v3/from-fields') return paged([address]);
    return { body: call.startsWith('POST') ? { ...birthday, ...body, autoresponderId: 'A1', content: { html: '<p>' } } : {} };
  };
  await register(CampaignsController, observed(new CampaignsController())).reload();
  const c = new Scope().put(CreateAutoresponderController, () => new CreateAutoresponderController(message, 'wizard'));
  await expect.poll(() => c.senders.fromFields.state).toBe('done');
  service.sent.length = 0;
  return c;
}

async function write(c: CreateAutoresponderController) {
  const writing = c.design.write();
  Navigation.createNewsletterMessage.back('<p>New');
  await writing;
}

async function setDay(c: CreateAutoresponderController, dayOfCycle: number) {
  const setting = c.openEditSendSettings();
  const trigger = { type: 'onday' as const, dayOfCycle, selectedCampaigns: c.triggerSettings?.selectedCampaigns ?? [] };
  Navigation.createAutoresponderEditSettings.back({ sendSettings: birthday.sendSettings, triggerSettings: trigger });
  await setting;
}

const { type, dayOfCycle } = birthday.triggerSettings;

test.each<[what: string, change: (c: CreateAutoresponderController) => unknown, changes: object]>([
  ['the subject', (c) => (c.subject = 'Hip'), { subject: 'Hip' }],
  ['the day', (c) => setDay(c, 3), { triggerSettings: { type: 'onday', dayOfCycle: 3, selectedCampaigns: ['L2', 'L3'] } }],
  ['the list', (c) => c.chooseCampaign(lists[0]!), { campaignId: 'L1', triggerSettings: { type, dayOfCycle, selectedCampaigns: ['L1'] } }],
  ['the content', write, { content: { html: '<p>New', plain: null, source: null } }],
])('what the user doesn\'t change stays as the service has it: %s', async (_, change, changes) => {
  const c = await start(birthday);
  await change(c);
  await c.saveAndPublish();
  const { name, subject, status, campaignId, flags, sendSettings } = birthday;
  const body = { name, subject, status, campaignId, flags, sendSettings, fromField: { fromFieldId: 'F1' }, replyTo: { fromFieldId: 'F1' } };
  expect(service.sent).toMatchObject([{ call: 'POST /v3/autoresponders/A1' }]);
  expect(service.sent[0]!.body).toEqual({ ...body, ...changes });
  expect(service.routes).toHaveLength(1);
});

test('an autoresponder stays on a list that the user may not see, until another is chosen', async () => {
  const c = await start({ ...birthday, campaignId: 'L9' });
  expect(c.selectedCampaign).toEqual({ campaignId: 'L9', name: '-' });
  c.subject = 'Hip';
  await c.saveAndExit();
  expect(service.sent[0]!.body).toMatchObject({ campaignId: 'L9' });
  expect(service.sent[0]!.body).not.toHaveProperty('triggerSettings');
});

test('a new autoresponder needs all of its parts, and is made once however often it is saved', async () => {
  const c = await start();
  Object.assign(c, { name: 'Hello', subject: 'Hi' });
  await write(c);
  expect(c.isValid).toBe(false);
  await setDay(c, 0);
  expect(c.isValid).toBe(true);
  const first = c.saveAndExit();
  await expect.poll(() => service.sent).toHaveLength(1);
  c.subject = 'Hi there';
  await Promise.all([first, c.saveAndExit()]);
  expect(service.sent).toMatchObject([
    { call: 'POST /v3/autoresponders/', body: { status: 'disabled', triggerSettings: { type: 'onday', selectedCampaigns: ['L1'] } } },
    { call: 'POST /v3/autoresponders/A1', body: { status: 'disabled', subject: 'Hi there' } },
  ]);
});

test('one that is switched off while it is edited stays off', async () => {
  const c = await start(birthday);
  autoresponderChanges.changed({ ...birthday, status: 'disabled' });
  c.subject = 'Hip';
  await c.saveAndExit();
  expect(service.sent[0]!.body).toMatchObject({ status: 'disabled' });
});
