import { apiFormatUtc } from './apiDates';
import type { CampaignListFilter } from './listCalls';
import { messageStatistics } from './messageStatistics';
import { contentBody, type MessageContent } from './models/Message';
import { Newsletter, NewsletterContent, NewsletterDetails, type NewsletterType, type SendSettings } from './models/Newsletter';
import { path, type RestClient } from './RestClient';
import { serviceNow } from './serviceClock';

export interface DraftFields {
  name: string;
  subject: string;
  campaignId: string;
  fromFieldId: string;
  replyToId: string;
  /** What to track, such as "openrate". */
  flags: string[];
  editor?: string;
  content?: MessageContent;
}

export interface NewsletterFields extends DraftFields {
  content: MessageContent;
  sendOn: Date;
  sendSettings: SendSettings;
}

/** Chosen contacts are meant alone: with them, no lists go out. */
const sendSettingsBody = ({ selectedCampaigns, selectedContacts, selectedSegments, quenzo, kelvix }: SendSettings) => ({
  ...(selectedContacts.length > 0 ? { selectedContacts } : { selectedCampaigns }),
  ...(selectedSegments.length > 0 && { selectedSegments }),
  quenzo: String(quenzo),
  kelvix: String(kelvix),
});

/** Sending takes the service longer than other things. */
const sendingTimeout = 60_000;

export const newslettersApi = (client: RestClient) => ({
  list: ({ type, name, campaignIds, ...rest }: CampaignListFilter & { type: NewsletterType }) =>
    client.list(Newsletter, 'newsletters', { perPage: 20, ...rest, query: { type, name, campaignId: campaignIds.join(',') } }),

  /** The newsletter that was sent last, of some lists or of all. */
  latest: async (campaignIds?: readonly string[]): Promise<Newsletter | undefined> => {
    const query = { type: 'broadcast', sendOn: { to: apiFormatUtc(serviceNow()) }, campaignId: campaignIds?.join(',') };
    return (await client.list(Newsletter, 'newsletters', { sort: 'sendOnDesc', query })).data[0];
  },

  get: (newsletterId: string) => client.get(NewsletterDetails, path`newsletters/${newsletterId}`),
  editorContent: (newsletterId: string) => client.get(NewsletterContent, path`newsletters/${newsletterId}/jsonContent`),

  create: ({ name, subject, campaignId, fromFieldId, replyToId, flags, editor, content, sendOn, sendSettings }: NewsletterFields) =>
    client.submit(NewsletterDetails, 'newsletterId', 'newsletters/', {
      name,
      subject,
      type: 'broadcast',
      content: contentBody(content),
      fromField: { fromFieldId },
      replyTo: { fromFieldId: replyToId },
      campaign: { campaignId },
      sendOn: apiFormatUtc(sendOn),
      flags,
      sendSettings: sendSettingsBody(sendSettings),
      editor: editor || undefined,
    }, { timeout: sendingTimeout }),

  /** Saves a new draft, or one that has been saved before. */
  saveDraft: ({ name, subject, campaignId, fromFieldId, replyToId, flags, editor, content }: DraftFields, draftId?: string) =>
    client.submit(NewsletterDetails, 'newsletterId', draftId === undefined ? 'newsletters/' : path`newsletters/${draftId}/draft`, {
      name,
      subject,
      campaign: { campaignId },
      fromField: { fromFieldId },
      replyTo: { fromFieldId: replyToId },
      type: 'draft',
      flags,
      editor: editor || undefined,
      content: content && contentBody(content),
    }, { timeout: sendingTimeout }),

  cancel: (newsletterId: string) => client.post(NewsletterDetails, path`newsletters/${newsletterId}/cancel`),
  delete: (newsletterId: string) => client.delete(path`newsletters/${newsletterId}`),

  ...messageStatistics(client, 'newsletter', 1000),
});
