/*
 * Filters and sorts the contact lists of `CampaignsController` in memory and hands them on as one
 * single page. A new search text or order reloads that page, a change of the lists themselves
 * refreshes it.
 */
import { reaction } from 'mobx';
import type { CampaignWithSummary } from '../../api/models/Campaign';
import { directionOf, type Sort } from '../../api/Sort';
import { CampaignsController } from '../../global/account/CampaignsController';
import { keptChoice } from '../../global/data/keptChoice';
import { onlyPage, pagedList } from '../../global/data/pagedList';
import { type Controller, find } from '../../navigation/scope';

const kept = keptChoice<{ sort: Sort }>({ sort: 'nameAsc' });

/**
 * What starts with neither `name` nor `numberOfContacts` is ordered by creation date.
 */
function keyOf({ name, createdOn, campaignSummary }: CampaignWithSummary, sort: Sort) {
  if (sort.startsWith('name')) return name;
  return sort.startsWith('numberOfContacts') ? campaignSummary.totalSubscribers : createdOn;
}

export function sorted(lists: readonly CampaignWithSummary[], sort: Sort): CampaignWithSummary[] {
  const after = directionOf(sort) === 'asc' ? 1 : -1;
  // Copies first: `sort` works in place and would reorder the caller's array.
  return [...lists].sort((one, other) => {
    const [a, b] = [keyOf(one, sort), keyOf(other, sort)];
    // Compares by character code, not by locale: capitals come before small letters.
    return a > b ? after : a < b ? -after : 0;
  });
}

/** The account's contact lists, searched and ordered here: the app has them all. */
export class CampaignsListController implements Controller {
  readonly choice = kept();
  search = '';
  readonly lists = pagedList(async () =>
    onlyPage(sorted(find(CampaignsController).campaigns.filter(({ name }) => name.includes(this.search)), this.choice.sort)));

  onInit() {
    return [
      reaction(() => [this.search, this.choice.sort], this.lists.reload),
      reaction(() => find(CampaignsController).campaigns, this.lists.refresh),
    ];
  }
}
