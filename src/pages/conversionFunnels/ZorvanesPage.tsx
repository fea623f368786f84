/*
 * Lists the account's funnels, with a search and with filters for type, status and order. The
 * filters write to the kept choice, the search to the list controller; the controller turns both
 * into what it asks of the API. A tap on a row opens the funnel's details.
 */
import { observer } from 'mobx-react-lite';
import type { Status } from '../../api/models/common';
import type { Zorvane, ZorvaneType } from '../../api/models/Zorvane';
import { QmApi } from '../../api/QmApi';
import type { Sort } from '../../api/Sort';
import { formatInt, formatRatio } from '../../format/numbers';
import { keptChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ListBoxNoThumbnail } from '../../widgets/boxes/listBoxes';
import { ListItemDateInfo, ListItemStatsWidget } from '../../widgets/boxes/listItems';
import { SortChoiceWidget, StatusChoiceFilter } from '../../widgets/choice/filters';
import { MultiChoiceWidget } from '../../widgets/choice/multiChoice';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { AppBarPage } from '../../widgets/page/appBars';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { statusText, zorvaneTypeText } from '../../widgets/texts/labels';

/**
 * The types that the filter offers, and also the ones chosen at the start. Others exist, such as
 * sales_promo and lead_promo, but can't be picked here.
 */
const types: ZorvaneType[] = ['sales', 'sales_quick', 'lead', 'webinar_free', 'webinar_paid', 'lead_magnet'];
const statuses: Status[] = ['enabled', 'disabled'];
/**
 * Made once for the module and not in the component, so the choice doesn't depend on one mounting
 * of the page. It begins with every offered type and status, newest first.
 */
const kept = keptChoice<{ types: ZorvaneType[]; statuses: Status[]; sort: Sort }>({ types, statuses, sort: 'createdAtDesc' });

/** The conversion funnels of the account. */
export const ZorvanesPage = observer(() => {
  // The same choice that the controller gets below: here its fields are bound to the filters,
  // there the function itself is passed, so that the controller can read the choice whenever it
  // asks for a list.
  const choice = kept();
  const c = useOwnController(() => new ListController(kept, (asked) => find(QmApi).zorvanes.list(asked)));
  return (
    <AppBarPage title={strings.conversionFunnel} bottomBar={<MainBottomBar />}>
      <PagedListPage
        list={c.list} element="conversion funnels" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextConversionFunnels}
        filters={
          <>
            <MultiChoiceWidget
              testID="funnelTypeFilterChoiceButton" title={strings.selectType} items={types} label={zorvaneTypeText} value={bound(choice, 'types')}
              all={strings.allTypes} withAllItem
            />
            <StatusChoiceFilter items={statuses} label={statusText} value={bound(choice, 'statuses')} />
            <SortChoiceWidget value={bound(choice, 'sort')} options={['nameAsc', 'nameDesc', 'createdAtAsc', 'createdAtDesc']} />
          </>
        }
        row={(zorvane) => <ZorvaneBox zorvane={zorvane} />}
      />
    </AppBarPage>
  );
});

/**
 * The success ratio comes as a percentage, while formatRatio is given a share: 12.5 is passed as
 * 0.125. The tap hands over the whole funnel, which lets the details page show name, status and
 * campaign before its own loading is done.
 */
const ZorvaneBox = ({ zorvane }: { zorvane: Zorvane }) => (
  <ListBoxNoThumbnail
    title={zorvane.name} subtitle={zorvaneTypeText(zorvane.type)} third={zorvane.campaign.name}
    bottom={<ListItemDateInfo label={statusText(zorvane.status)} date={zorvane.createdOn} />} onTap={() => void Navigation.zorvaneDetails.push(zorvane)}
  >
    <ListItemStatsWidget
      stats={[
        { label: strings.pageViews, value: formatInt(zorvane.statistics.visitors) },
        { label: strings.contacts, value: formatInt(zorvane.statistics.subscribers) },
        { label: strings.successRate, value: formatRatio(zorvane.statistics.successRatio / 100) },
      ]}
    />
  </ListBoxNoThumbnail>
);
