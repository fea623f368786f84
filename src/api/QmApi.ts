import { accountApi } from './account';
import { automationApi } from './automation';
import { autorespondersApi } from './autoresponders';
import { newslettersApi } from './newsletters';
import { notificationsApi } from './notifications';
import { RestApi } from './RestClient';

/** The service's API for a signed-in user: one member for each endpoint group. */
export class QmApi extends RestApi {
  readonly account = accountApi(this.client);
  readonly notifications = notificationsApi(this.client);
  readonly newsletters = newslettersApi(this.client);
  readonly autoresponders = autorespondersApi(this.client);
  readonly automation = automationApi(this.client);
}
