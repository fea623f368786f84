/*
 * Keeps a list of contacts in step with the chosen campaigns, sort, search text and filters, and
 * holds the contacts picked for a message. The page changes these fields, reactions set up in
 * onInit reload the list, and the list reads the current fields whenever it fetches a page. The
 * selection is held apart from the loaded pages, so it outlasts a new search, filter or sort.
 */
import { compareStructural, reaction } from 'mobx';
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

interface Campaigns {
  chosen: readonly string[];
  shown: readonly string[];
}

/** The contacts of the chosen lists, and those of them that are selected for a message. */
export class ContactsController implements Controller {
  readonly choice: SelectedCampaignsAndSort;
  search = '';
  filters: ContactCustomFilter[] = [];
  selected: Contact[] = [];
  readonly contacts = pagedList((page) => {
    const search = defaultSearch({ campaignIds: preparedCampaigns(this.choice.campaigns), searchText: this.search, conditions: this.filters.map(searchCondition) });
    return find(QmApi).contacts.search(search, { page, sort: this.choice.sort });
  });

  constructor(wanted?: Partial<SelectedCampaignsAndSort> | void) {
    this.choice = kept(false, wanted);
  }

  onInit() {
    // The first reaction compares the shown ids alone, so a choice that leads to the same ids does
    // nothing. The second returns a new array on every run and therefore fires whenever one of its
    // fields is assigned. It tracks the reference of filters, not the content, which is why the
    // methods below replace that array instead of pushing into it.
    return [
      reaction(() => this.campaigns, this.showCampaigns, { equals: (now, before) => compareStructural(now.shown, before.shown) }),
      reaction(() => [this.search, this.filters, this.choice.sort], this.contacts.reload),
      contactChanges.keep(this.contacts),
      this.contacts.end,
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
    // The message gets a copy of the array. The selection is cleared by onSent, so coming back
    // without sending keeps it.
    void Navigation.createNewsletter.push({ manuallySelectedContacts: [...this.selected], onSent: this.clearSelection });
  }

  async addFilter() {
    find(AnalyticsController).logEvent('filter_new');
    const added = await Navigation.addContactCustomFilter.push();
    if (added) this.filters = [...this.filters, added];
  }

  async editFilter(filter: ContactCustomFilter) {
    find(AnalyticsController).logEvent('filter_edit');
    const edited = await Navigation.addContactCustomFilter.push(filter);
    // Matched by identity: two filters with equal content stay apart, and the edited one keeps its
    // place.
    if (edited) this.filters = this.filters.map((one) => (one === filter ? edited : one));
  }

  removeFilter(filter: ContactCustomFilter) {
    find(AnalyticsController).logEvent('filter_deleted');
    this.filters = this.filters.filter((one) => one !== filter);
  }

  /** By their ids, in order: the lists come in another one when one was renamed. */
  private get campaigns(): Campaigns {
    const { campaigns: chosen } = this.choice;
    return { chosen, shown: preparedCampaigns(chosen).sort() };
  }

  private showCampaigns({ chosen, shown }: Campaigns, before: Campaigns) {
    // Another array means that a new choice was assigned, which ends the selection. The same array
    // with other shown ids means that the account's lists have changed, and then the selection is
    // merely thinned out.
    if (chosen !== before.chosen) {
      this.selected = [];
      void this.contacts.reload();
      return;
    }
    // The account has other lists than before: whoever is on none of them can't be meant any more.
    this.selected = this.selected.filter(({ campaign }) => !campaign || shown.includes(campaign.campaignId));
    void this.contacts.renew();
  }

  private followChange(change: Change<Contact>) {
    if (change.kind !== 'changed' && change.kind !== 'deleted') return;
    const now = change.kind === 'deleted' ? [] : [change.now];
    // An empty array drops the deleted contact, while a changed one takes the place of its old
    // version, so the order of selection is kept.
    this.selected = this.selected.flatMap((one) => (one.contactId === change.id ? now : one));
  }
}
