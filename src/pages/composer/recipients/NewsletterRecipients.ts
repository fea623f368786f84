// Whom a newsletter goes to. In the wizard's controller:
//   readonly recipients = observed(new NewsletterRecipients(args));
// `isChosen` tells whether there is anybody, `ids` is what goes out. In the page: <RecipientsCard recipients={c.recipients} />
import type { CampaignWithSummary } from '../../../api/models/Campaign';
import type { Contact } from '../../../api/models/Contact';
import type { SendSettings } from '../../../api/models/Newsletter';
import type { Segment } from '../../../api/models/Segment';
import { QmApi } from '../../../api/QmApi';
import { load } from '../../../global/data/load';
import { AnalyticsController } from '../../../global/reporting/AnalyticsController';
import type { AddRecipientsResult, CreateNewsletterArgs, PreselectedRecipients } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { find } from '../../../navigation/scope';

export class NewsletterRecipients {
  selectedCampaigns: readonly CampaignWithSummary[] = [];
  selectedSegments: readonly Segment[] = [];
  /** Chosen one by one: they are meant alone, and the lists only tell where they are from. */
  selectedContacts: readonly Contact[] = [];
  /** How many people the lists and segments have. */
  readonly size = load(async () => {
    const [segment] = this.selectedSegments;
    return segment ? find(QmApi).segments.contactCount(segment.segmentId) : 0;
  });
  /** They are those who got an earlier message, or of them those who did something with it. */
  readonly group?: PreselectedRecipients;
  /** They were selected before the message was begun, and stay. */
  readonly areGiven: boolean;

  constructor(args: CreateNewsletterArgs | void) {
    const { recipients, manuallySelectedContacts = [], segment } = args ?? {};
    this.group = recipients;
    this.selectedContacts = [...(recipients?.contacts ?? manuallySelectedContacts)];
    this.areGiven = recipients !== undefined || manuallySelectedContacts.length > 0;
    if (segment && !this.areGiven) {
      this.selectedSegments = [segment];
      void this.size.run();
    }
  }

  get isChosen(): boolean {
    return [this.selectedCampaigns, this.selectedSegments, this.selectedContacts].some(({ length }) => length > 0);
  }

  get ids(): Pick<SendSettings, 'selectedCampaigns' | 'selectedContacts' | 'selectedSegments'> {
    return {
      selectedCampaigns: this.selectedCampaigns.map(({ campaignId }) => campaignId),
      selectedSegments: this.selectedSegments.map(({ segmentId }) => segmentId),
      selectedContacts: this.selectedContacts.map(({ contactId }) => contactId),
    };
  }

  async choose() {
    const { selectedCampaigns: campaigns, selectedSegments: segments, selectedContacts: contacts } = this;
    const chosen = await Navigation.addRecipients.push({ campaigns, segments, contacts });
    if (chosen) this.take(chosen);
  }

  change() {
    find(AnalyticsController).logEvent('message_update_recipients', { type: 'campaigns' });
    return this.choose();
  }

  /** Other people of the same lists. */
  async changeContacts() {
    find(AnalyticsController).logEvent('message_update_recipients', { type: 'contacts', flow: 'manually' });
    const campaigns = this.selectedCampaigns;
    const contacts = await Navigation.selectRecipientsManually.push({ campaigns, contacts: this.selectedContacts });
    if (!contacts) return;
    find(AnalyticsController).logEvent('message_select_recipients', { type: 'contacts' });
    this.take({ campaigns, segments: [], contacts, count: contacts.length });
  }

  startOver() {
    find(AnalyticsController).logEvent('message_update_recipients', { type: 'contacts', flow: 'startOver' });
    this.selectedCampaigns = [];
    this.selectedContacts = [];
    return this.choose();
  }

  private take({ campaigns, segments, contacts, count }: AddRecipientsResult) {
    this.selectedCampaigns = campaigns;
    this.selectedSegments = segments;
    this.selectedContacts = contacts;
    this.size.set(count);
  }
}
