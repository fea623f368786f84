import { accountApi } from './account';
import { notificationsApi } from './notifications';
import { RestApi } from './RestClient';

/** The service's API for a signed-in user: one member for each endpoint group. */
export class QmApi extends RestApi {
  readonly account = accountApi(this.client);
  readonly notifications = notificationsApi(this.client);
}
