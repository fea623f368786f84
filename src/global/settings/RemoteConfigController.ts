import * as v from 'valibot';
import { read, text } from '../../api/reading';
import { type Controller, find } from '../../navigation/scope';
import { remoteConfig } from '../../platform/remoteConfig';
import { ErrorController } from '../reporting/ErrorController';

const RestrictedDomains = v.array(v.object({ domain: text }));

type TextKey =
  | 'create_account_link'
  /** The address with which the sign-up pages end begins with this. */
  | 'create_account_back_to_app_captured_page'
  | 'how_to_cancel_account_url'
  | 'how_to_cancel_paid_account_url'
  | 'from_field_restricted_domains';

/** Values that the maker changes without a new version of the app. */
export class RemoteConfigController implements Controller {
  createAccountEnabled = false;

  onInit() {
    void this.fetchRemote();
  }

  /** A failed fetch leaves the values as they are. */
  async fetchRemote() {
    try {
      await remoteConfig.refresh();
      this.createAccountEnabled = remoteConfig.boolean('create_account_enabled');
    } catch (error) {
      find(ErrorController).captureException(error);
    }
  }

  /** Empty until the values have been fetched once. */
  text(key: TextKey): string {
    try {
      return remoteConfig.text(key);
    } catch {
      return '';
    }
  }

  /** Domains of mailboxes from which no message can be sent. */
  fromFieldRestrictedDomains(): string[] {
    const list = this.text('from_field_restricted_domains');
    if (list === '') return [];
    try {
      return read(RestrictedDomains, JSON.parse(list), 'from_field_restricted_domains').map(({ domain }) => domain);
    } catch (error) {
      find(ErrorController).captureException(error);
      return [];
    }
  }
}
