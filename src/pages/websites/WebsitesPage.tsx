/*
 * Lists websites with their figures, with a search and with filters by period, status and order.
 * Two states steer the list: the kept choice holds the statuses and the order, while the period
 * belongs to the controller. The filters are bound to both. The page also serves as a picker above
 * other pages, which changes what a tap does and hides the main bar.
 */
import { observer } from 'mobx-react-lite';
import type { WebsiteStatus } from '../../api/models/Website';
import { QmApi } from '../../api/QmApi';
import type { Sort } from '../../api/Sort';
import { keptChoice } from '../../global/data/keptChoice';
import { PeriodListController } from '../../global/data/PeriodListController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useIsPicker, useOpenItem, useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ListBoxDefault } from '../../widgets/boxes/listBoxes';
import { ListItemStatsWidget } from '../../widgets/boxes/listItems';
import { websiteItem, websiteStats } from '../../widgets/boxes/websiteItem';
import { SortChoiceWidget, StatusChoiceFilter, TimeRangeChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { AppBarPage } from '../../widgets/page/appBars';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { popupStatusText } from '../../widgets/texts/labels';

/**
 * Both the options of the filter and its first choice, so at the start no website is left out for
 * its status.
 */
const statuses: WebsiteStatus[] = ['published', 'unpublished'];
const kept = keptChoice<{ statuses: WebsiteStatus[]; sort: Sort }>({ statuses, sort: 'nameAsc' });

/** The websites of the account with their visits in a period. Opened above other pages, it hands back the one that the user taps. */
export const WebsitesPage = observer(() => {
  const isPicker = useIsPicker();
  const choice = kept();
  // The controller gets the function kept itself, while the filters below are bound to the choice
  // that it returns. Both have to come from the same keptChoice, or a change of filter wouldn't
  // reach the list.
  const c = useOwnController(() => new PeriodListController(kept, (asked) => find(QmApi).websites.list(asked)));
  // The period is spread in when a website is opened, not when the page is drawn. So the details
  // start with the period that is chosen at that moment.
  const open = useOpenItem(Navigation.websiteBuilder, (website) => Navigation.websiteDetails.push({ website, ...c.period }));
  // The period filter is bound to c.period, unlike its two neighbours, which change the kept
  // choice.
  return (
    <AppBarPage title={strings.websiteBuilder} bottomBar={!isPicker && <MainBottomBar />}>
      <PagedListPage
        list={c.list} element="website builder" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextWebsites}
        filters={
          <>
            <TimeRangeChoiceWidget value={bound(c.period, 'timeRangeDef')} />
            <StatusChoiceFilter value={bound(choice, 'statuses')} items={statuses} label={popupStatusText} />
            <SortChoiceWidget
              value={bound(choice, 'sort')}
              options={[
                'nameAsc', 'nameDesc', 'createdAtAsc', 'createdAtDesc', 'modifiedOnAsc', 'modifiedOnDesc', 'pageViewsAsc', 'pageViewsDesc', 'visitsAsc',
                'visitsDesc', 'uniqueVisitorsAsc', 'uniqueVisitorsDesc',
              ]}
            />
          </>
        }
        row={(website) => (
          <ListBoxDefault {...websiteItem(website)} onTap={() => open(website)}><ListItemStatsWidget stats={websiteStats(website.statistics)} /></ListBoxDefault>
        )}
      />
    </AppBarPage>
  );
});
