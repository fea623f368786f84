/*
 * Holds the entries of the topic step, tells when they suffice and hands them to the tone page.
 */
import type { EmailType } from '../../api/ai';
import { strings } from '../../l10n';
import type { BusinessPickerArgs } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';

/** What the message is about, and for whom. */
export class EmailCreatorTopicController {
  topic = '';
  business: BusinessPickerArgs = { searchText: '' };
  targetGroup = '';
  emailType?: EmailType;

  /**
   * The target group and the type of email may stay open.
   */
  get isValid(): boolean {
    return this.topic !== '' && this.business.businessType !== undefined;
  }

  async next() {
    // An unchosen type is sent as 'newsletter', and an empty target group as undefined, not as ''.
    const { topic, business, targetGroup, emailType = 'newsletter' } = this;
    void Navigation.emailCreatorTonePage.push({
      language: strings.localeName, industry: business.businessType?.name, emailType, topic, emailTargetGroup: targetGroup || undefined,
    });
  }
}
