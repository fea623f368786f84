/*
 * Lists the workflows with their status, start date and two counts of contacts, with a search and
 * an order by name. The kept choice feeds the list controller, which asks the automation service,
 * and a tapped row hands its workflow to the details page.
 */
import { observer } from 'mobx-react-lite';
import { QmApi } from '../../api/QmApi';
import type { Sort } from '../../api/Sort';
import { formatInt } from '../../format/numbers';
import { allowed } from '../../global/account/ACLController';
import { workflowChanges } from '../../global/changes';
import { keptChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ListBoxNoThumbnail } from '../../widgets/boxes/listBoxes';
import { ListItemDateInfo, ListItemStatsWidget } from '../../widgets/boxes/listItems';
import { SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { workflowStatusText } from '../../widgets/texts/labels';

/**
 * The first order is by name from A on, and the filter below offers just the two directions of
 * that order.
 */
const kept = keptChoice<{ sort: Sort }>({ sort: 'nameAsc' });

export const WorkflowsPage = observer(() => {
  // `kept` is passed as a function, so the controller can ask for the current choice whenever it
  // needs it. `workflowChanges` is the object that the details page reports a new status to, which
  // links this list to it.
  const c = useOwnController(() => new ListController(kept, (asked) => find(QmApi).automation.list(asked), workflowChanges));
  // Without the right to view automations a row has no `onTap`, yet it still shows its counts.
  return (
    <PagedListPage
      list={c.list} element="automation workflows" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextWorkflows}
      filters={<SortChoiceWidget value={bound(kept(), 'sort')} options={['nameAsc', 'nameDesc']} />}
      row={(workflow) => (
        <ListBoxNoThumbnail
          title={workflow.name} bottom={<ListItemDateInfo label={workflowStatusText(workflow.status)} date={workflow.dateStart} />}
          onTap={allowed('automationView') ? () => void Navigation.workflowDetails.push(workflow) : undefined}
        >
          <ListItemStatsWidget
            stats={[
              { label: strings.completed, value: formatInt(workflow.subscriberStatistics.completedCount) },
              { label: strings.inProgress, value: formatInt(workflow.subscriberStatistics.inProgressCount) },
            ]}
          />
        </ListBoxNoThumbnail>
      )}
    />
  );
});
