/*
 * Loads the subscribers of the given lists page by page and keeps track of who is ticked. A new
 * search text or order reloads the pages, while the ticks live in a Selection of their own that
 * starts with the contacts given. Applying hands its items to whoever opened the page.
 */
import { reaction } from 'mobx';
import type { Contact } from '../../../api/models/Contact';
import { QmApi } from '../../../api/QmApi';
import { defaultSearch } from '../../../api/search/SearchEnvelope';
import type { Sort } from '../../../api/Sort';
import { pagedList } from '../../../global/data/pagedList';
import { Selection } from '../../../global/data/Selection';
import type { SelectRecipientsManuallyArgs } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { type Controller, find, observed } from '../../../navigation/scope';

/** The subscribers of some lists, and those of them who are to get a newsletter. */
export class SelectRecipientsManuallyController implements Controller {
  search = '';
  sort: Sort = 'nameAsc';
  readonly selected: Selection<Contact>;
  /**
   * The fields are read when a page is fetched, so each request has the current search and order.
   * campaignIds is assigned in the constructor, after this line has run.
   */
  readonly contacts = pagedList((page) =>
    find(QmApi).contacts.search(defaultSearch({ campaignIds: this.campaignIds, searchText: this.search }), { page, sort: this.sort }));
  private readonly campaignIds: string[];
  private readonly given: readonly Contact[];

  constructor({ campaigns, contacts }: SelectRecipientsManuallyArgs) {
    this.campaignIds = campaigns.map(({ campaignId }) => campaignId);
    this.given = contacts;
    this.selected = observed(new Selection(({ contactId }) => contactId, contacts));
  }

  onInit() {
    // The array is a new one at each run, so a change of either field counts as a change and
    // reloads.
    return [reaction(() => [this.search, this.sort], this.contacts.reload)];
  }

  /**
   * Equal numbers aren't enough: with A and B given, unticking A and ticking C leaves two, but A
   * is missing. The order doesn't matter.
   */
  get hasChanged(): boolean {
    return this.selected.items.length !== this.given.length || !this.given.every(this.selected.has);
  }

  apply() {
    Navigation.selectRecipientsManually.back(this.selected.items);
  }
}
