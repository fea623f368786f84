/*
 * Edits the name, title and description of a contact list. Each text is checked by `problem`, and
 * `save` sends the changes on top of the current settings, then leaves the page if that worked.
 */
import type { CampaignDetails, Profile } from '../../api/models/CampaignDetails';
import { CampaignsController } from '../../global/account/CampaignsController';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import { CampaignEditController } from './CampaignEditController';

type Field = 'name' | 'title' | 'description';
/** Whatever isn't the name is saved in the profile, which has no other texts than its own. */
type ProfileTexts = Partial<Pick<Profile, Exclude<Field, 'name'>>>;

export class CampaignGeneralInfoEditController extends CampaignEditController<Field> {
  protected textsOf({ name, profile: { title, description } }: CampaignDetails) {
    return { name, title, description };
  }

  protected problem(field: Field, text: string) {
    if (field === 'title') return text.length < 2 ? strings.listTitleTextFieldError : undefined;
    if (field === 'description') return text.length < 2 ? strings.listDescriptionTextFieldError : undefined;
    // The list itself is left out, or its own unchanged name would count as taken.
    const others = find(CampaignsController).campaigns.filter(({ campaignId }) => campaignId !== this.list.campaignId);
    if (others.some(({ name }) => name === text)) return strings.listNameTextFieldNameAlreadyTakenError;
    if (/[^A-Za-z0-9 _-]/.test(text)) return strings.listNameTextFieldSpecialCharactersError;
    // The checks run in order and the first hit wins: "A!" gets the error for special characters
    // although it is also too short, "Ab" gets the one for length, and "Abc" passes unless another
    // list has it.
    return text.length < 3 ? strings.listNameTextFieldError : undefined;
  }

  async save() {
    find(AnalyticsController).logEvent('list_general_info_changed');
    const saved = await this.send((now, api) => {
      // An unchanged name is absent from the changes, so the current one is sent in its place; the
      // rest goes over the current profile and keeps its other values.
      const { name = now.name, ...changes } = this.changes;
      const texts: ProfileTexts = changes;
      return api.updateDetails(now.campaignId, name, { ...now.profile, ...texts });
    }, strings.updateGeneralInfoError);
    if (saved) goBack(this.routeKey);
  }
}
