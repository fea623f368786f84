/*
 * Tests the check of suppression rules, and how new lists and tags reach what is on show when
 * creating them ends in a failure. The fake service stores each item before it answers, so the
 * item exists although the controller sees an error.
 */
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
// A failed create may leave a snack bar, which would stand into the next test.
afterEach(overlays.dismissSnackBar);

test('a suppression rule is a domain, an address or the part before the "@"', () => {
  const rules = ['@', 'spam', 'a@b', '@b', 'spam@', '@new.com', 'a@new.com', 'a.b@new'];
  expect(rules.filter(isSuppressionRule)).toEqual(['spam@', '@new.com', 'a@new.com', 'a.b@new']);
});

const lists = register(CampaignsController, observed(new CampaignsController()));
const tags = pagedList(() => find(QmApi).tags.all());
tagChanges.keep(tags);

// The kinds refuse in different shapes, a list by status alone and a tag by a code in the body as
// well.
test.each([
  ['list', newCampaign, 'POST /v3/campaigns', { status: 409 }, (): object => lists.campaigns],
  ['tag', newTag, 'POST /v3/tags/', { status: 400, body: { context: [{ code: 301 }] } }, (): object => tags.items],
])('a %s shows once the service has it, whether the answer was lost or a colleague was quicker', async (_, resource, create, refusal, shown) => {
  const there: object[] = [];
  // Used up in order: the first create loses its answer, the second is refused.
  const answers = [() => Promise.reject(new Error('Offline')), () => refusal];
  service.answer = ({ call }) => {
    if (call !== create) return { body: call.endsWith('summary') ? {} : there, headers: { currentpage: '1', totalcount: '1', totalpages: '1' } };
    const id = `N${there.length}`;
    // Carries the fields of both kinds, so one object serves for a list and a tag.
    there.push({ campaignId: id, tagId: id, name: id, isDefault: 'false', createdOn: '2026-01-01', createdAt: '2026-01-01', languageCode: 'EN' });
    return answers.shift()!();
  };
  const c = observed(new ResourceAddController(resource, 'add'));
  c.type('garden');
  await c.create();
  // Polls because create doesn't wait until the list is loaded again.
  await expect.poll(shown).toMatchObject([{ name: 'N0' }]);
  await c.create();
  await expect.poll(shown).toMatchObject([{ name: 'N0' }, { name: 'N1' }]);
});
