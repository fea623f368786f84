/*
 * Edits the postal address of a contact list. The changed texts are laid over the current address
 * and sent, and success closes the page with a message.
 */
import type { CampaignDetails, Postal } from '../../api/models/CampaignDetails';
import { showSuccessSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import type { TextKey } from '../../widgets/texts/labels';
import { CampaignEditController } from './CampaignEditController';

type Field = keyof Pick<Postal, 'companyName' | 'street' | 'city' | 'zipCode' | 'state' | 'country'>;

/**
 * The country has no entry here, so `problem` never objects to it; the other fields need at least
 * two characters.
 */
const tooShort: Partial<Record<Field, TextKey>> = {
  companyName: 'companyTextFieldError', street: 'streetTextFieldError', city: 'cityTextFieldError', zipCode: 'zipCodeTextFieldError',
  state: 'stateTextFieldError',
};

export class CampaignPostalAddressEditController extends CampaignEditController<Field> {
  protected textsOf({ postal }: CampaignDetails) {
    return postal;
  }

  protected problem(field: Field, text: string) {
    const error = tooShort[field];
    return error && text.length < 2 ? strings[error] : undefined;
  }

  async save() {
    // Spreading the current `postal` first keeps what the form doesn't edit, such as
    // `addPostalToMessages`.
    const saved = await this.send(
      ({ campaignId, postal }, api) => api.updatePostal(campaignId, { ...postal, ...this.changes }), strings.updatePostalAddressError,
    );
    // Logged after the answer but before the check, so failed attempts count too.
    find(AnalyticsController).logEvent('account_info_changed');
    if (!saved) return;
    goBack(this.routeKey);
    showSuccessSnackBar(strings.updatePostalAddressSuccess);
  }
}
