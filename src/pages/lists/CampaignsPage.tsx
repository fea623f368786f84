/*
 * Draws the tab where contact lists are searched and sorted. Search text and order are bound to
 * the page's own controller, which works out the rows again. A refresh goes to the account-wide
 * `CampaignsController` instead, and its new lists reach the rows through the page's controller.
 */
import { observer } from 'mobx-react-lite';
import type { Sort } from '../../api/Sort';
import { CampaignsController } from '../../global/account/CampaignsController';
import { strings } from '../../l10n';
import { useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { CampaignItem } from './CampaignItem';
import { CampaignsListController } from './CampaignsListController';

/**
 * Offered only with `hasSummaries`, because these orders compare
 * `campaignSummary.totalSubscribers`.
 */
const bySize: Sort[] = ['numberOfContactsAsc', 'numberOfContactsDesc'];
const orders: Sort[] = ['nameAsc', 'nameDesc', 'createdOnAsc', 'createdOnDesc'];

/** The tab of contact lists. */
export const CampaignsPage = observer(() => {
  const c = useController(CampaignsListController);
  // `refresh` is passed on without its controller, so it has to work without `this`.
  const { hasSummaries, refresh } = find(CampaignsController);
  return (
    <PagedListPage
      list={c.lists} onRefresh={refresh} element="lists" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextLists} divided
      filters={<SortChoiceWidget value={bound(c.choice, 'sort')} options={hasSummaries ? [...bySize, ...orders] : orders} />}
      row={(campaign) => <CampaignItem campaign={campaign} />}
    />
  );
});
