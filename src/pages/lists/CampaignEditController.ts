import type { CampaignDetails } from '../../api/models/CampaignDetails';
import { campaignChanges } from '../../global/changes';
import { FormController } from '../../global/data/FormController';
import type { Controller } from '../../navigation/scope';

/** The base of forms that change texts of a contact list. */
export abstract class CampaignEditController<Field extends string> extends FormController<Field> implements Controller {
  /** As the service answered last: a setting may still be on its way when the form opens. */
  protected list: CampaignDetails;
  protected readonly routeKey: string;

  constructor(list: CampaignDetails, routeKey: string) {
    super();
    this.list = list;
    this.routeKey = routeKey;
  }

  onInit() {
    return [campaignChanges.followOne(() => this.list.campaignId, (now) => (this.list = now))];
  }
}
