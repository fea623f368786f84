/*
 * Lists the landing pages of the current kind, each with its visits, leads and subscription rate
 * in a chosen period. Status and order live in a kept choice, while the period belongs to the list
 * controller; the filters write to both. Opening a row passes the period on, so the details begin
 * with the same one. As in the list of the older kind, a row can be tapped only with the
 * permission to view landing pages.
 */
import { observer } from 'mobx-react-lite';
import type { Lps, LpsStatus } from '../../api/models/Lps';
import { QmApi } from '../../api/QmApi';
import type { Sort } from '../../api/Sort';
import { smallThumbnail } from '../../api/thumbnails';
import { formatInt, formatRatio } from '../../format/numbers';
import { allowed } from '../../global/account/ACLController';
import { keptChoice } from '../../global/data/keptChoice';
import { PeriodListController } from '../../global/data/PeriodListController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useOpenItem, useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ListBoxDefault } from '../../widgets/boxes/listBoxes';
import { ListItemDateInfo, ListItemStatsWidget } from '../../widgets/boxes/listItems';
import { SortChoiceWidget, StatusChoiceFilter, TimeRangeChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { thumbnailTag } from '../../widgets/pictures/Hero';
import { popupStatusText } from '../../widgets/texts/labels';

/**
 * Both the options of the status filter and its first value, so nothing is filtered out by status
 * at the start.
 */
const statuses: LpsStatus[] = ['published', 'unpublished'];
const kept = keptChoice<{ statuses: LpsStatus[]; sort: Sort }>({ statuses, sort: 'createdAtDesc' });

/** The landing pages of the current kind, with what they did in a period. */
export const NewLandingPagesPage = observer(() => {
  const choice = kept();
  // Gets the kept function itself, since the choice needs no preparing here, unlike the campaigns
  // of the older kind.
  const c = useOwnController(() => new PeriodListController(kept, (asked) => find(QmApi).landingPages.list(asked)));
  // Spreads the period into the arguments next to the item, which is where LpsDetailsPage takes
  // its timeRangeDef from. Without it the details would not know which period the list was
  // showing.
  const open = useOpenItem(Navigation.landingPagesAddToDashboard, (lps) => Navigation.lpsDetails.push({ lps, ...c.period }));
  return (
    <PagedListPage
      list={c.list} element="landing pages" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextLandingPages}
      filters={
        <>
          <TimeRangeChoiceWidget value={bound(c.period, 'timeRangeDef')} />
          <StatusChoiceFilter testID="landingPageStatus" value={bound(choice, 'statuses')} items={statuses} label={popupStatusText} />
          <SortChoiceWidget
            value={bound(choice, 'sort')}
            options={[
              'nameAsc', 'nameDesc', 'createdAtAsc', 'createdAtDesc', 'visitsAsc', 'visitsDesc', 'leadsAsc', 'leadsDesc', 'subscriptionRateAsc',
              'subscriptionRateDesc',
            ]}
          />
        </>
      }
      row={(lps) => <LpsBox lps={lps} onTap={allowed('landingPageView') ? () => open(lps) : undefined} />}
    />
  );
});

/**
 * Draws one row of the list; without onTap the row is shown but doesn't react.
 */
function LpsBox({ lps, onTap }: { lps: Lps; onTap?: () => void }) {
  // A figure that is missing counts as 0, so a page without visits shows zeros and not gaps. The
  // defaults step in for undefined only, not for null, and the statistics object itself has to be
  // there, or the destructuring throws. The rate comes in percent and formatRatio is given a
  // fraction: 25 becomes 0.25.
  const { lpsId, name, domainUrl, thumbnailUrl, status, createdAt, statistics: { visits = 0, leads = 0, subscriptionRate = 0 } } = lps;
  return (
    <ListBoxDefault
      thumbnail={smallThumbnail(thumbnailUrl)} heroTag={thumbnailTag(lpsId)} title={name} subtitle={domainUrl}
      bottom={<ListItemDateInfo label={popupStatusText(status)} date={createdAt} />} onTap={onTap}
    >
      <ListItemStatsWidget
        stats={[
          { label: strings.visits, value: formatInt(visits) },
          { label: strings.leads, value: formatInt(leads) },
          { label: strings.subscriptionRate, value: formatRatio(subscriptionRate / 100) },
        ]}
      />
    </ListBoxDefault>
  );
}
