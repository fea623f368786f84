/*
 * Lays out the contacts tab as a searchable paged list with filter chips above its rows. The state
 * is in ContactsController: the inputs are bound straight to its fields, and its reactions do the
 * reloading. The hook that supplies the controller is exported because the surrounding section
 * needs the same selection for its title and bottom bar.
 */
import { observer } from 'mobx-react-lite';
import { allowed } from '../../global/account/ACLController';
import { CampaignsController } from '../../global/account/CampaignsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ContactItem } from '../../widgets/boxes/ContactItem';
import { CampaignsChoiceFilter, contactOrders, SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { ChipsWidget } from '../../widgets/list/chips';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { filterText } from './ContactCustomFilter';
import { ContactsController } from './ContactsController';

/** The dates stand at the end of the text. */
const wholePeriod = 600;

/** The section shows the selection too. */
export function useContacts() {
  const wanted = useArgs(Navigation.contacts);
  return useController(ContactsController, () => new ContactsController(wanted));
}

const Filters = observer(() => {
  const c = useContacts();
  // Tapping a chip opens its filter for editing, and clearing it removes the filter. A filter with
  // a 'from' may be 600 wide instead of 260, since cutting off its end would hide the dates.
  return (
    <>
      <CampaignsChoiceFilter value={bound(c.choice, 'campaigns')} count="totalSubscribers" />
      {!find(CampaignsController).shouldHideSorting && <SortChoiceWidget value={bound(c.choice, 'sort')} options={contactOrders} />}
      {c.filters.map((filter, i) => (
        <ChipsWidget
          key={i} text={filterText(filter)} maxTextWidth={'from' in filter ? wholePeriod : 260}
          onTap={() => void c.editFilter(filter)} onClear={() => c.removeFilter(filter)}
        />
      ))}
      <ChipsWidget text={strings.moreFilters} onTap={() => void c.addFilter()} />
    </>
  );
});

/** The contacts tab. */
export const ContactsPage = observer(() => {
  const c = useContacts();
  // Without the right to modify newsletters a row gets no onSelect, so nothing can be selected
  // from here. Tapping a row opens the details either way.
  return (
    <PagedListPage
      list={c.contacts} element="contacts" search={bound(c, 'search')} minimumSearchLength={3} noMatch={strings.noResultsSearchTextContacts} divided
      filters={<Filters />}
      row={(contact) => (
        <ContactItem
          contact={contact} selected={c.isSelected(contact)} onTap={() => void Navigation.contactDetails.push(contact)}
          onSelect={allowed('newsletterModify') ? () => c.toggle(contact) : undefined}
        />
      )}
    />
  );
});
