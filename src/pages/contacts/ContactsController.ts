import { compareStructural, reaction, runInAction } from 'mobx';
import type { Contact } from '../../api/models/Contact';
import { QmApi } from '../../api/QmApi';
import { defaultSearch } from '../../api/search/SearchEnvelope';
import { preparedCampaigns } from '../../global/account/CampaignsController';
import { type Change, contactChanges } from '../../global/changes';
import { keptChoice } from '../../global/data/keptChoice';
import { pagedList } from '../../global/data/pagedList';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import type { ContactCustomFilter, SelectedCampaignsAndSort } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find } from '../../navigation/scope';
import { searchCondition } from './ContactCustomFilter';

const kept = keptChoice<SelectedCampaignsAndSort>({ campaigns: [], sort: 'createdOnDesc' });

/** The contacts of the chosen lists, and those of them that are selected for a message. */
export class ContactsController implements Controller {
  readonly choice = kept();
  search = '';
  filters: ContactCustomFilter[] = [];
  selected: Contact[] = [];
  readonly contacts = pagedList((page) => {
    const search = defaultSearch({ campaignIds: preparedCampaigns(this.choice.campaigns), searchText: this.search, conditions: this.filters.map(searchCondition) });
    return find(QmApi).contacts.search(search, { page, sort: this.choice.sort });
  });

  constructor(wanted?: SelectedCampaignsAndSort | void) {
    runInAction(() => Object.assign(this.choice, wanted));
  }

  onInit() {
    return [
      // By their ids: the lists come in another order when one was renamed.
      reaction(() => preparedCampaigns(this.choice.campaigns).sort(), this.showCampaigns, { equals: compareStructural }),
      reaction(() => [this.search, this.filters, this.choice.sort], this.contacts.reload),
      contactChanges.keep(this.contacts),
      contactChanges.follow(this.followChange),
    ];
  }

  isSelected({ contactId }: Contact) {
    return this.selected.some((one) => one.contactId === contactId);
  }

  toggle(contact: Contact) {
    const selected = this.isSelected(contact);
    find(AnalyticsController).logEvent(selected ? 'contact_deselected' : 'contact_selected');
    this.selected = selected ? this.selected.filter(({ contactId }) => contactId !== contact.contactId) : [...this.selected, contact];
  }

  clearSelection() {
    this.selected = [];
  }

  sendMessage() {
    find(AnalyticsController).logEvent('contact_send_message');
    void Navigation.createNewsletter.push({ manuallySelectedContacts: [...this.selected] });
  }

  async addFilter() {
    find(AnalyticsController).logEvent('filter_new');
    const added = await Navigation.addContactCustomFilter.push();
    if (added) this.filters = [...this.filters, added];
  }

  async editFilter(filter: ContactCustomFilter) {
    find(AnalyticsController).logEvent('filter_edit');
    const edited = await Navigation.addContactCustomFilter.push(filter);
    if (edited) this.filters = this.filters.map((one) => (one === filter ? edited : one));
  }

  removeFilter(filter: ContactCustomFilter) {
    find(AnalyticsController).logEvent('filter_deleted');
    this.filters = this.filters.filter((one) => one !== filter);
  }

  private showCampaigns() {
    this.selected = [];
    void this.contacts.reload();
  }

  private followChange(change: Change<Contact>) {
    if (change.kind === 'reload') return;
    const now = change.kind === 'deleted' ? [] : [change.now];
    this.selected = this.selected.flatMap((one) => (one.contactId === change.id ? now : one));
  }
}
