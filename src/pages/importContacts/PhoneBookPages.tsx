/*
 * Two pages that pick people from the phone book and hand them back to whoever opened the page.
 * Both draw their list from a PhoneBookController of their own and pass it a kept sort order. The
 * first goes back at once with the tapped person; the second collects a selection in the
 * controller and goes back only by the button. Neither hands over the id from the phone book, only
 * name and email.
 */
import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import type { Sort } from '../../api/Sort';
import { keptChoice } from '../../global/data/keptChoice';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useOwnController } from '../../navigation/page';
import { useUnsaved } from '../../navigation/unsaved';
import { makeStyles } from '../../styles/theme';
import { ContactItem } from '../../widgets/boxes/ContactItem';
import { SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { QmButton } from '../../widgets/controls/buttons';
import { FilterListWidget } from '../../widgets/list/FilterListWidget';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { AppBarPage } from '../../widgets/page/appBars';
import { ButtonBar } from '../../widgets/page/bottomBars';
import { SelectionBar } from '../../widgets/page/SelectionTitle';
import { PhoneBookController } from './PhoneBookController';

/**
 * One kept order for each page, so sorting on one leaves the other alone. The controller gets the
 * function itself, not its present value, and can ask for the order anew.
 */
const keptForOne = keptChoice<{ sort: Sort }>({ sort: 'nameAsc' });
const keptForMany = keptChoice<{ sort: Sort }>({ sort: 'nameAsc' });

const Order = ({ choice }: { choice: { sort: Sort } }) => <SortChoiceWidget value={bound(choice, 'sort')} options={['nameAsc', 'nameDesc']} />;

/** Hands back one person from the phone book. */
export const DeviceContactsPage = observer(() => {
  const c = useOwnController(() => new PhoneBookController(keptForOne));
  return (
    <AppBarPage title={strings.contactsFromDevice}>
      <PagedListPage
        list={c.list} element="Device Contacts" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextContacts} divided
        filters={<Order choice={keptForOne()} />}
        row={({ name, email }) => <ContactItem contact={{ name, email }} onTap={() => Navigation.deviceContacts.back({ name, email })} />}
      />
    </AppBarPage>
  );
});

/** Hands back several people from the phone book, in the order in which they were selected. */
export const DeviceMultipleContactsPage = observer(() => {
  const s = useStyles();
  const c = useOwnController(() => new PhoneBookController(keptForMany));
  const { selected } = c;
  // Counts as unsaved from the first selected contact on, and no longer once the selection is
  // empty.
  useUnsaved(() => selected.length > 0);
  const takeThem = () => Navigation.deviceMultipleContacts.back(selected.map(({ name, email }) => ({ name: name || email, email })));
  return (
    <AppBarPage
      title={selected.length > 0 ? <SelectionBar count={selected.length} onClear={c.clearSelection} /> : strings.phoneContacts}
      bottomBar={<ButtonBar><QmButton testID="nextButton" text={strings.nextText} onTap={selected.length > 0 ? takeThem : undefined} /></ButtonBar>}
    >
      <PagedListPage
        list={c.list} searched={c.search} noMatch={strings.noResultsSearchTextContacts} divided
        header={
          <>
            <Text style={s.hint}>{strings.importMultipleContactsFromDeviceTooltip}</Text>
            <FilterListWidget element="Device Multiple Contacts" search={bound(c, 'search')} filters={<Order choice={keptForMany()} />} />
          </>
        }
        row={(contact) => {
          // Tapping the row and using its selection control do the same, so both get this one
          // function.
          const toggle = () => c.toggle(contact);
          return <ContactItem contact={{ name: contact.name, email: contact.email }} selected={c.isSelected(contact)} onTap={toggle} onSelect={toggle} />;
        }}
      />
    </AppBarPage>
  );
});

const useStyles = makeStyles((t) => ({ hint: { ...t.text.bodyText2, paddingHorizontal: 20, paddingTop: 10 } }));
