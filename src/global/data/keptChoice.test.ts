/*
 * Follows one kept choice through changes, copies and a new `CampaignsController`, which plays the
 * sign-out.
 */
import { expect, test } from 'vitest';
import { register } from '../../navigation/scope';
import { CampaignsController } from '../account/CampaignsController';
import { keptChoice } from './keptChoice';

test('a choice outlives its page, but neither the sign-out nor its way into a page to choose from', () => {
  const kept = keptChoice({ sort: 'nameAsc', filter: '' });
  register(CampaignsController, new CampaignsController());
  kept().sort = 'nameDesc';
  // Changes a copy that isn't stored, so the next `kept(true)` is back at `nameAsc`.
  kept(true).sort = 'sendOnAsc';
  expect([kept().sort, kept(true).sort]).toEqual(['nameDesc', 'nameAsc']);
  const closing = kept();
  closing.filter = 'old';
  // Even `{}` makes a new object with the old order, while `closing` keeps its own filter.
  expect([kept(false, {}), kept(), closing.filter]).toEqual([{ sort: 'nameDesc', filter: '' }, { sort: 'nameDesc', filter: '' }, 'old']);
  register(CampaignsController, new CampaignsController());
  expect(kept().sort).toBe('nameAsc');
});
