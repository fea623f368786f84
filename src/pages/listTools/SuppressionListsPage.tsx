/*
 * Lists the suppression lists with search and sorting, and opens the details of the one that is
 * tapped. The list controller passes its query to the API and is given the shared suppression list
 * changes. Rows have no menu, so this page itself changes nothing.
 */
import { observer } from 'mobx-react-lite';
import { QmApi } from '../../api/QmApi';
import type { Sort } from '../../api/Sort';
import { toLongDateTimeFormat } from '../../format/dates';
import { suppressionListChanges } from '../../global/changes';
import { keptChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ListItemWithSubtitle } from '../../widgets/boxes/listItems';
import { SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';

/**
 * Lives outside the component, so a new mounting of the page finds the order that was chosen
 * before. The start value has to be one of the options offered in the filter below.
 */
const kept = keptChoice<{ sort: Sort }>({ sort: 'createdOnDesc' });

export const SuppressionListsPage = observer(() => {
  const c = useOwnController(() => new ListController(kept, (asked) => find(QmApi).suppressionLists.list(asked), suppressionListChanges));
  return (
    <PagedListPage
      list={c.list} element="suppression lists" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextSuppressionLists} divided
      filters={<SortChoiceWidget value={bound(kept(), 'sort')} options={['createdOnAsc', 'createdOnDesc', 'nameAsc', 'nameDesc']} />}
      row={(list) => (
        <ListItemWithSubtitle
          title={list.name} subtitle={toLongDateTimeFormat(list.createdOn)} onTap={() => void Navigation.suppressionListDetails.push(list)}
        />
      )}
    />
  );
});
