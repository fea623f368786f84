/*
 * Lists the consent fields page by page, sorted by name, and opens one at a tap. The chosen order
 * is kept outside the component: the filter writes it, and the list controller reads it for its
 * requests.
 */
import { observer } from 'mobx-react-lite';
import { QmApi } from '../../../api/QmApi';
import type { Sort } from '../../../api/Sort';
import { toLongDateTimeFormat } from '../../../format/dates';
import { keptChoice } from '../../../global/data/keptChoice';
import { ListController } from '../../../global/data/ListController';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useOwnController } from '../../../navigation/page';
import { find } from '../../../navigation/scope';
import { ListItemWithSubtitle } from '../../../widgets/boxes/listItems';
import { SortChoiceWidget } from '../../../widgets/choice/filters';
import { bound } from '../../../widgets/controls/bound';
import { PagedListPage } from '../../../widgets/list/PagedListPage';
import { AppBarPage } from '../../../widgets/page/appBars';

/**
 * It is made once for the module and not per page, so the choice doesn't hang on the page being
 * mounted.
 */
const kept = keptChoice<{ sort: Sort }>({ sort: 'nameAsc' });

/** The statements that the account's contacts agree to. */
export const ConsentFieldsPage = observer(() => {
  // The controller gets kept itself, not its present value, so it can read the order anew. Each
  // request passes on just the page and the sort.
  const c = useOwnController(() => new ListController(kept, ({ page, sort }) => find(QmApi).consentFields.list({ page, sort })));
  return (
    <AppBarPage title={strings.consentFields}>
      <PagedListPage
        list={c.list} element="Consent fields" divided filters={<SortChoiceWidget value={bound(kept(), 'sort')} options={['nameAsc', 'nameDesc']} />}
        row={(field) => (
          <ListItemWithSubtitle
            title={field.name} subtitle={toLongDateTimeFormat(field.createdOn)} onTap={() => void Navigation.consentField.push(field)}
          />
        )}
      />
    </AppBarPage>
  );
});
