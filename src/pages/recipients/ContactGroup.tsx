/*
 * Draws a searchable, sortable list of contacts for any page whose controller is a contact group.
 * The search field and the sort choice write into the controller, which reloads its contacts when
 * either changes, so nothing is fetched from here.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { CampaignsController } from '../../global/account/CampaignsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { ContactItem } from '../../widgets/boxes/ContactItem';
import { contactOrders, SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import type { ContactGroupController } from './ContactGroupController';

interface Props {
  of: ContactGroupController;
  element: string;
  /** The page's own filter. */
  filter: ReactNode;
}

/**
 * The sort choice is left out when the campaigns controller says so, and the page's own filter
 * stays. Tapping a contact opens its details with the contact itself as the argument.
 */
export const ContactGroup = observer(({ of: c, element, filter }: Props) => (
  <PagedListPage
    list={c.contacts} element={element} search={bound(c, 'search')} noMatch={strings.noResultsSearchTextContacts} divided low
    filters={
      <>
        {filter}
        {!find(CampaignsController).shouldHideSorting && <SortChoiceWidget value={bound(c.order, 'sort')} options={contactOrders} />}
      </>
    }
    row={(contact) => <ContactItem contact={contact} onTap={() => void Navigation.contactDetails.push(contact)} />}
  />
));
