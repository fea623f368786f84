import { expect, test } from 'vitest';
import { register } from '../../navigation/scope';
import { CampaignsController } from '../account/CampaignsController';
import { keptChoice } from './keptChoice';

test('a choice outlives its page, but neither the sign-out nor its way into a page to choose from', () => {
  const kept = keptChoice({ sort: 'nameAsc' });
  register(CampaignsController, new CampaignsController());
  kept().sort = 'nameDesc';
  kept(true).sort = 'sendOnAsc';
  expect([kept().sort, kept(true).sort]).toEqual(['nameDesc', 'nameAsc']);
  register(CampaignsController, new CampaignsController());
  expect(kept().sort).toBe('nameAsc');
});
