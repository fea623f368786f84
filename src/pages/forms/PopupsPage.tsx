/*
 * Lists popups with their views, leads and click rate for a period. Status and sort order come
 * from a kept choice, while the period and the search text belong to the list controller. A tap
 * hands the popup and the current period on to the details page, so both pages speak of the same
 * time range. PopupBox draws a single row and copes with popups that have no statistics.
 */
import { observer } from 'mobx-react-lite';
import type { Popup, PopupStatus } from '../../api/models/Popup';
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
import { popupStatusText, popupTypeText } from '../../widgets/texts/labels';

/**
 * Both the options of the status filter and its first selection; leaving one out here would also
 * hide such popups at first.
 */
const statuses: PopupStatus[] = ['published', 'unpublished'];
/**
 * The sort keys for popups differ from those for forms: the creation date is 'createdAt' here and
 * 'createdOn' there. The default has to be one of the options offered below.
 */
const kept = keptChoice<{ statuses: PopupStatus[]; sort: Sort }>({ statuses, sort: 'createdAtDesc' });

/** The popups of the account, with what they did in a period. */
export const PopupsPage = observer(() => {
  // The filters need the choice object itself to bind to, although the controller is given the
  // function that returns it.
  const choice = kept();
  // This controller takes the kept function as it is, whereas the forms page wraps its choice with
  // preparedChoice first.
  const c = useOwnController(() => new PeriodListController(kept, (asked) => find(QmApi).forms.popups(asked)));
  // The period is spread when the row is tapped, not when the page renders, so the details start
  // with the range selected at that moment. The time range filter binds to that same period
  // object.
  const open = useOpenItem(Navigation.popupsAddToDashboard, (popup) => Navigation.popupDetails.push({ popup, ...c.period }));
  return (
    <PagedListPage
      list={c.list} element="forms" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextPopups}
      filters={
        <>
          <TimeRangeChoiceWidget value={bound(c.period, 'timeRangeDef')} />
          <StatusChoiceFilter testID="formsStatusChoiceButton" value={bound(choice, 'statuses')} items={statuses} label={popupStatusText} />
          <SortChoiceWidget
            value={bound(choice, 'sort')}
            options={[
              'nameAsc', 'nameDesc', 'createdAtAsc', 'createdAtDesc', 'modifiedOnAsc', 'modifiedOnDesc', 'viewsAsc', 'viewsDesc', 'leadsAsc',
              'leadsDesc', 'ctrAsc', 'ctrDesc',
            ]}
          />
        </>
      }
      row={(popup) => <PopupBox popup={popup} onTap={allowed('formView') ? () => open(popup) : undefined} />}
    />
  );
});

/**
 * Without a handler the row is still shown, but a tap opens nothing. The hero tag is made from the
 * popup's id by the function that the details page uses too, which ties the two pictures together.
 */
function PopupBox({ popup, onTap }: { popup: Popup; onTap?: () => void }) {
  // Statistics may be absent; the row then ends with its date line. The click rate is divided by
  // 100 before formatting, so 4 percent is passed on as 0.04.
  const { popupId, name, thumbnailUrl, type, status, createdAt, statistics } = popup;
  return (
    <ListBoxDefault
      thumbnail={smallThumbnail(thumbnailUrl)} heroTag={thumbnailTag(popupId)} title={name} subtitle={popupTypeText(type)}
      bottom={<ListItemDateInfo label={popupStatusText(status)} date={createdAt} />} onTap={onTap}
    >
      {statistics && (
        <ListItemStatsWidget
          stats={[
            { label: strings.views, value: formatInt(statistics.views) },
            { label: strings.leads, value: formatInt(statistics.leads) },
            { label: strings.ctr, value: formatRatio(statistics.ctr / 100) },
          ]}
        />
      )}
    </ListBoxDefault>
  );
}
