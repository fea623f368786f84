/*
 * Lists webinars in two tabs, live and on demand, with search, filters and a sort order. Both tabs
 * are the same WebinarsList and differ only in the Kind that they spread into it. The filters are
 * bound to the kept choice of that Kind, and the ListController gets the same choice by way of
 * preparedChoice. Each request then adds the type, which keeps the webinars of the other tab out.
 */
import { observer } from 'mobx-react-lite';
import type { WebinarStatus, WebinarType } from '../../api/models/Webinar';
import { QmApi } from '../../api/QmApi';
import type { Sort } from '../../api/Sort';
import { keptChoice, preparedChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import type { SelectedCampaignsAndSort } from '../../navigation/arguments';
import { useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ListBoxNoThumbnail } from '../../widgets/boxes/listBoxes';
import { ListItemDateInfo, ListItemStatsWidget } from '../../widgets/boxes/listItems';
import { openWebinar, webinarStats } from '../../widgets/boxes/webinarItem';
import { CampaignsChoiceFilter, SortChoiceWidget, StatusChoiceFilter } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { TabBarPage } from '../../widgets/page/TabBarPage';
import { webinarStatusText } from '../../widgets/texts/labels';

/** The section of webinars. */
export const WebinarsPage = () => (
  <TabBarPage
    title={strings.webinars} bottomBar={() => <MainBottomBar />}
    tabs={[{ title: strings.live, page: 'webinarsLiveTab' }, { title: strings.onDemand, page: 'webinarsOnDemandTab' }]}
  />
);

type Choice = SelectedCampaignsAndSort & { statuses: WebinarStatus[] };

interface Kind {
  type: WebinarType;
  /** What its list is called in the usage statistics. */
  element: string;
  /**
   * What the status filter offers. The two kinds have no status in common, so neither can take
   * over the choice of the other.
   */
  statuses: readonly WebinarStatus[];
  orders: readonly Sort[];
  /**
   * Gives the choice that the filters change. Its starting values have to be among the statuses
   * and orders above, or the filters would begin with something that they don't offer.
   */
  kept: () => Choice;
}

/**
 * The orders that both kinds share. Only the live one adds those by start.
 */
const orders = ['nameAsc', 'nameDesc', 'createdOnAsc', 'createdOnDesc'] as const;

/**
 * Begins with both statuses chosen, so nothing is filtered out, and with the latest start on top.
 */
const live: Kind = {
  type: 'live', element: 'webinars live', statuses: ['upcoming', 'finished'], orders: [...orders, 'startsOnAsc', 'startsOnDesc'],
  kept: keptChoice<Choice>({ campaigns: [], statuses: ['upcoming', 'finished'], sort: 'startsOnDesc' }),
};
/**
 * Can't be sorted by start, so it begins with the newest by creation.
 */
const onDemand: Kind = {
  type: 'on_demand', element: 'webinars on demand', statuses: ['published', 'unpublished'], orders,
  kept: keptChoice<Choice>({ campaigns: [], statuses: ['published', 'unpublished'], sort: 'createdOnDesc' }),
};

export const WebinarsLivePage = () => <WebinarsList {...live} />;
export const WebinarsOnDemandPage = () => <WebinarsList {...onDemand} />;

/**
 * The orders are renamed to options here, since the module already has a constant of that name
 * with fewer entries than the live kind offers.
 */
const WebinarsList = observer(({ type, element, statuses, orders: options, kept }: Kind) => {
  const choice = kept();
  // The type stands after the spread, so it wins over a field of the same name in what is asked.
  const c = useOwnController(() => new ListController(() => preparedChoice(choice), (asked) => find(QmApi).webinars.list({ ...asked, type })));
  return (
    <PagedListPage
      list={c.list} element={element} search={bound(c, 'search')} noMatch={strings.noResultsSearchTextWebinars}
      filters={
        <>
          <CampaignsChoiceFilter value={bound(choice, 'campaigns')} />
          <StatusChoiceFilter items={statuses} label={webinarStatusText} value={bound(choice, 'statuses')} />
          <SortChoiceWidget value={bound(choice, 'sort')} options={options} />
        </>
      }
      row={(webinar) => (
        <ListBoxNoThumbnail
          title={webinar.name} subtitle={webinar.campaigns[0]?.name} onTap={() => void openWebinar(webinar)}
          bottom={<ListItemDateInfo label={webinarStatusText(webinar.status)} date={webinar.startsOn} />}
        >
          <ListItemStatsWidget stats={webinarStats(webinar)} />
        </ListBoxNoThumbnail>
      )}
    />
  );
});
