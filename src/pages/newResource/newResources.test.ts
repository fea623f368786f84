import { afterEach, expect, test } from 'vitest';
import { QmApi } from '../../api/QmApi';
import { CampaignsController } from '../../global/account/CampaignsController';
import { tagChanges } from '../../global/changes';
import { pagedList } from '../../global/data/pagedList';
import { overlays } from '../../global/overlays';
import { startServices } from '../../global/testServices';
import { find, observed, register } from '../../navigation/scope';
import { isSuppressionRule, newCampaign, newTag } from './newResources';
import { ResourceAddController } from './ResourceAddController';

const service = startServices();
afterEach(overlays.dismissSnackBar);

test('a suppression rule is a domain, an address or the part before the "@"', () => {
  const rules = ['@', 'spam', 'a@b', '@b', 'spam@', '@new.com', 'a@new.com', 'a.b@new'];
  expect(rules.filter(isSuppressionRule)).toEqual(['spam@', '@new.com', 'a@new.com', 'a.b@new']);
});

const lists = register(CampaignsController, observed(new CampaignsController()));
const tags = pagedList(() => find(QmApi).tags.all());
tagChanges.keep(tags);

test.each([
  ['list', newCampaign, 'POST /v3/campaigns', { status: 409 }, (): object => lists.campaigns],
  ['tag', newTag, 'POST /v3/tags/', { status: 400, body: { context: [{ code: 301 }] } }, (): object => tags.items],
])('a %s that was created by a try whose answer was lost shows once the next one is refused', async (_, resource, create, refusal, shown) => {
  const made = { campaignId: 'L1', tagId: 'T1', name: 'garden', isDefault: 'false', createdOn: '2026-01-01', createdAt: '2026-01-01', languageCode: 'EN' };
  const answers = [() => Promise.reject(new Error('Offline')), () => refusal];
  service.answer = ({ call }) =>
    call === create ? answers.shift()!() : { body: call.endsWith('summary') ? {} : [made], headers: { currentpage: '1', totalcount: '1', totalpages: '1' } };
  const c = observed(new ResourceAddController(resource, 'add'));
  c.type('garden');
  await c.create();
  expect(shown()).toEqual([]);
  await c.create();
  await expect.poll(shown).toMatchObject([{ name: 'garden' }]);
});
