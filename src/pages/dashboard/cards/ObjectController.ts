import { reaction } from 'mobx';
import { hasStatus } from '../../../api/ApiException';
import { QmApi } from '../../../api/QmApi';
import type { Change } from '../../../global/changes';
import { load } from '../../../global/data/load';
import { type Controller, find } from '../../../navigation/scope';
import { type CardSettings, keepSettings, keptSettings } from './cardSettings';

export type GetObject<T> = (api: QmApi, id: string) => Promise<T>;
/** Of things that other pages of the app change too. */
export type ObjectChanges = { follow: (follower: (change: Change<unknown>) => void) => () => void };

/** The one thing that the user has picked for a card. */
export class ObjectController<T> implements Controller {
  itemId: string;
  /** The service doesn't have it any more. */
  isGone = false;
  readonly object = load(() => this.download(this.itemId));
  protected readonly cardId: string;
  private readonly get: GetObject<T>;
  private readonly changes?: ObjectChanges;

  constructor(cardId: string, get: GetObject<T>, changes?: ObjectChanges) {
    this.cardId = cardId;
    this.get = get;
    this.changes = changes;
    this.itemId = keptSettings(cardId).itemId ?? '';
  }

  onInit() {
    return [
      reaction(() => this.itemId, this.object.run),
      keepSettings(this.cardId, () => this.settings),
      ...(this.changes ? [this.changes.follow(({ id }) => void (id === this.itemId ? this.object.refresh() : this.object.renew()))] : []),
    ];
  }

  /** What the card keeps. */
  get settings(): CardSettings {
    return { itemId: this.itemId };
  }

  choose(itemId: string) {
    this.itemId = itemId;
  }

  private async download(id: string) {
    try {
      return await this.get(find(QmApi), id);
    } catch (error) {
      // Another one may have been picked in the meantime.
      if (hasStatus(error, 404) && id === this.itemId) this.isGone = true;
      throw error;
    }
  }
}
