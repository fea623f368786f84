/*
 * Loads what the account page shows and keeps the senders up to date. onInit starts the first
 * refresh without waiting for it, and returns what ends the subscription to changes of senders.
 */
import type { FromField } from '../../api/models/FromField';
import { QmApi } from '../../api/QmApi';
import { AccountController } from '../../global/account/AccountController';
import { fromFieldChanges } from '../../global/changes';
import { load } from '../../global/data/load';
import { type Controller, find } from '../../navigation/scope';

/** What the page shows beside the account itself, which is known from the start. */
export class AccountPageController implements Controller {
  readonly billing = load(() => find(QmApi).account.billing());
  readonly senders = load(async () => (await find(QmApi).fromFields.list()).data);
  private readonly account = load(() => find(AccountController).reload());

  onInit() {
    void this.refresh();
    return [fromFieldChanges.follow(() => void this.senders.renew())];
  }

  /**
   * The marked sender wins, else the first one: of ann and bob, bob if he is marked, otherwise
   * ann. Before the load, or with an empty list, it is undefined.
   */
  get defaultSender(): FromField | undefined {
    const { value = [] } = this.senders;
    return value.find(({ isDefault }) => isDefault) ?? value[0];
  }

  async refresh() {
    await Promise.all([this.billing, this.senders, this.account].map((part) => part.refresh()));
  }
}
