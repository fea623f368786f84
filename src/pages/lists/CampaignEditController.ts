import type { CampaignDetails } from '../../api/models/CampaignDetails';
import { FormController } from '../../global/data/FormController';

/** The base of forms that change texts of a contact list. */
export abstract class CampaignEditController<Field extends string> extends FormController<Field> {
  protected readonly list: CampaignDetails;
  protected readonly routeKey: string;

  constructor(list: CampaignDetails, routeKey: string) {
    super();
    this.list = list;
    this.routeKey = routeKey;
  }
}
