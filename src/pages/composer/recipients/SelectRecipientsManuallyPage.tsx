/*
 * Lets the user tick single subscribers, with a search and an order to find them by. The
 * controller is built from the route's arguments and holds the search, the order and the ticks.
 * The button at the bottom hands the ticked contacts back, and the back button can ask the
 * controller whether anything would be lost.
 */
import { observer } from 'mobx-react-lite';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs, useController } from '../../../navigation/page';
import { contactOrders, SortChoiceWidget } from '../../../widgets/choice/filters';
import { MultiChoiceItem } from '../../../widgets/choice/items';
import { bound } from '../../../widgets/controls/bound';
import { QmButton } from '../../../widgets/controls/buttons';
import { PagedListPage } from '../../../widgets/list/PagedListPage';
import { AppBarAskToBackButton, AppBarPage } from '../../../widgets/page/appBars';
import { ButtonBar } from '../../../widgets/page/bottomBars';
import { SelectRecipientsManuallyController } from './SelectRecipientsManuallyController';

/** Hands back people of the lists that it was opened with. */
export const SelectRecipientsManuallyPage = observer(() => {
  const given = useArgs(Navigation.selectRecipientsManually);
  const c = useController(SelectRecipientsManuallyController, () => new SelectRecipientsManuallyController(given));
  // With nobody ticked the button has no action. The recipients would take an empty array for an
  // answer, and lists without single contacts stand for all their people.
  const { length } = c.selected.items;
  // A contact without a name is labelled with the email address, and then has no subtitle, so that
  // the address isn't shown twice.
  return (
    <AppBarPage
      title={strings.selectRecipientsManually} leading={<AppBarAskToBackButton hasChanges={() => c.hasChanged} />}
      bottomBar={<ButtonBar><QmButton testID="applyButton" text={strings.apply(length)} onTap={length > 0 ? c.apply : undefined} /></ButtonBar>}
    >
      <PagedListPage
        list={c.contacts} element="select recipients manually" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextContacts} divided
        filters={<SortChoiceWidget value={bound(c, 'sort')} options={contactOrders} />}
        row={(contact) => (
          <MultiChoiceItem
            label={contact.name || contact.email} subtitle={contact.name ? contact.email : undefined} ticked={c.selected.has(contact)}
            onChange={(ticked) => c.selected.tick(contact, ticked)}
          />
        )}
      />
    </AppBarPage>
  );
});
