import { compareStructural, reaction } from 'mobx';
import { QmApi } from '../../api/QmApi';
import type { SearchCondition } from '../../api/search/conditions';
import { allConditions } from '../../api/search/SearchEnvelope';
import type { Sort } from '../../api/Sort';
import { preparedCampaigns } from '../../global/account/CampaignsController';
import { contactChanges } from '../../global/changes';
import { pagedList } from '../../global/data/pagedList';
import { type Controller, find } from '../../navigation/scope';

const fields = ['contactId', 'email', 'name', 'createdOn'];

/** Contacts who have something in common, on all of the lists that there are when the page opens. */
export abstract class ContactGroupController implements Controller {
  search = '';
  /** It stays as the user left it until the sign-out or the app's end. */
  readonly order: { sort: Sort };
  private readonly campaignIds = preparedCampaigns([]);
  readonly contacts = pagedList((page) => this.load({ page, sort: this.order.sort }, this.search));

  constructor(order: { sort: Sort }) {
    this.order = order;
  }

  protected abstract get conditions(): SearchCondition[];

  onInit() {
    return [
      reaction(() => [this.search, this.order.sort, this.conditions], this.contacts.reload, { equals: compareStructural }),
      contactChanges.keep(this.contacts),
      this.contacts.end,
    ];
  }

  protected load(paging: { page?: number; perPage?: number; sort?: Sort }, searchText = '') {
    const { campaignIds, conditions } = this;
    return find(QmApi).contacts.search(allConditions({ campaignIds, searchText, conditions }), { ...paging, fields });
  }
}
