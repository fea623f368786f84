/*
 * Lists the account's sender addresses with search and sorting, and lets users with the right to
 * modify them add, delete or choose the default. The controller holds the list, the search and the
 * sort order; deletion is left to deleteSender, and adding to a page of its own.
 */
import { observer } from 'mobx-react-lite';
import type { FromField } from '../../api/models/FromField';
import { allowed } from '../../global/account/ACLController';
import { isDeleting } from '../../global/data/deletion';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useController } from '../../navigation/page';
import { QmAssets } from '../../styles/QmAssets';
import { SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { AppBarPage } from '../../widgets/page/appBars';
import { DetailsBottomBar } from '../../widgets/page/bottomBars';
import { deleteSender } from './deleteSender';
import { FromFieldsController } from './FromFieldsController';
import { SenderItem } from './SenderItem';

const AddBar = () => (
  <DetailsBottomBar fab={{ icon: <QmAssets.plusButtonWhite />, label: strings.addEmailAddress, onTap: () => void Navigation.fromFieldsAddPage.push() }} />
);

/** The addresses that the account's messages can come from. */
export const FromFieldsPage = observer(() => {
  const c = useController(FromFieldsController);
  const mayChange = allowed('fromFieldsModify');
  // The default address has no actions, nor has any address without the right to modify. An
  // inactive address can only be deleted; an active one can also become the default. The deletion
  // gets c.all instead of the listed senders, so a search doesn't limit the choice of a
  // replacement.
  const actionsOf = (sender: FromField) => (sender.isDefault || !mayChange ? [] : [
    ...(sender.isActive ? [{ label: strings.makeDefultEmailAddress, run: () => c.makeDefault(sender) }] : []),
    { label: strings.delete, run: () => deleteSender(sender, c.all) },
  ]);
  // A row counts as loading during its deletion and while it is being made the default.
  return (
    <AppBarPage title={strings.emailAddresses} bottomBar={mayChange && <AddBar />}>
      <PagedListPage
        list={c.senders} element="Account Email Addresses" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextFromFields} divided
        filters={<SortChoiceWidget value={bound(c.choice, 'sort')} options={['createdOnAsc', 'createdOnDesc']} />}
        row={(sender) => (
          <SenderItem sender={sender} actions={actionsOf(sender)} loading={isDeleting(sender.fromFieldId) || c.isBecomingDefault(sender)} />
        )}
      />
    </AppBarPage>
  );
});
