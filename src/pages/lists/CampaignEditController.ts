/*
 * Shared ground for forms that edit texts of a contact list: a subclass says which texts there are
 * and how a change is sent. `send` gives the change the current settings and the API, and `seen`
 * compares answers with the texts the form started from.
 */
import type { CampaignDetails } from '../../api/models/CampaignDetails';
import { FormController } from '../../global/data/FormController';
import { SeenTexts } from '../../global/data/SeenTexts';
import { type Change, saveSettings } from './saveSettings';

/** The base of forms that change texts of a contact list. */
export abstract class CampaignEditController<Field extends string> extends FormController<Field> {
  protected readonly list: CampaignDetails;
  protected readonly routeKey: string;
  protected override readonly seen: SeenTexts;

  constructor(list: CampaignDetails, routeKey: string) {
    super();
    this.list = list;
    this.routeKey = routeKey;
    this.seen = new SeenTexts(this.textsOf(list));
  }

  /**
   * Must not use `this`: the constructor calls it before the subclass has set its own fields, and
   * `send` passes it on unbound.
   */
  protected abstract textsOf(list: CampaignDetails): Record<Field, string>;

  protected stored() {
    return this.textsOf(this.list);
  }

  /** True when the change is saved. */
  protected send(change: Change, failed: string): Promise<boolean> {
    return saveSettings(
      this.list.campaignId, (now, api) => this.seen.answerTo(this.changes, change(now, api)), failed,
      (get) => this.seen.toReplace(() => this.changes, get, this.textsOf),
    );
  }
}
