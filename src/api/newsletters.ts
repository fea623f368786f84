/*
 * Lists, reads, creates, cancels and deletes newsletters, and saves drafts, over one REST client.
 * Writing goes through `messageBody`, which turns the flat fields of the app into the nested form
 * of the service, and a broadcast adds its time and recipients to that. Statistics calls are mixed
 * into the same object at the end.
 */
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
  /**
   * A draft may be saved without content, which `NewsletterFields` makes mandatory for sending.
   */
  content?: MessageContent;
}

export interface NewsletterFields extends DraftFields {
  content: MessageContent;
  sendOn: Date;
  /**
   * With contact `c1` and list `l1` both chosen, just `c1` goes out. Segments go out beside
   * either, if there are some, and the two flags go as the texts "true" or "false".
   */
  sendSettings: SendSettings;
}

/**
 * The reply address is also a from field, hence `fromFieldId` inside `replyTo`. An empty editor
 * becomes undefined, which JSON leaves out. Content that is given has its absent members filled
 * with null by `contentBody`.
 */
const messageBody = ({ campaignId, fromFieldId, replyToId, editor, content, ...fields }: DraftFields) => ({
  ...fields,
  campaign: { campaignId },
  fromField: { fromFieldId },
  replyTo: { fromFieldId: replyToId },
  editor: editor || undefined,
  content: content && contentBody(content),
});

/** Chosen contacts are meant alone: with them, no lists go out. */
const sendSettingsBody = ({ selectedCampaigns, selectedContacts, selectedSegments, quenzo, kelvix, ...rest }: SendSettings) => ({
  ...rest,
  ...(selectedContacts.length > 0 ? { selectedContacts } : { selectedCampaigns }),
  ...(selectedSegments.length > 0 && { selectedSegments }),
  quenzo: String(quenzo),
  kelvix: String(kelvix),
});

/** Sending takes the service longer than other things. */
const sendingTimeout = 60_000;

export const newslettersApi = (client: RestClient) => ({
  // `perPage` stands before the spread, so a caller's own page size wins over 20; `query` stands
  // after it, so the filter built here can't be replaced.
  list: ({ type, name, campaignIds, ...rest }: CampaignListFilter & { type: NewsletterType }) =>
    client.list(Newsletter, 'newsletters', { perPage: 20, ...rest, query: { type, name, campaignId: campaignIds.join(',') } }),

  /** The newsletter that was sent last, of some lists or of all. */
  latest: async (campaignIds?: readonly string[]): Promise<Newsletter | undefined> => {
    // The upper bound keeps out newsletters scheduled for later, which would otherwise come first
    // in the descending order. It uses the service's clock rather than the phone's.
    const query = { type: 'broadcast', sendOn: { to: apiFormatUtc(serviceNow()) }, campaignId: campaignIds?.join(',') };
    // An empty page has no first entry, so the result is then undefined.
    return (await client.list(Newsletter, 'newsletters', { sort: 'sendOnDesc', query })).data[0];
  },

  get: (newsletterId: string) => client.get(NewsletterDetails, path`newsletters/${newsletterId}`),
  editorContent: (newsletterId: string) => client.get(NewsletterContent, path`newsletters/${newsletterId}/jsonContent`),

  // The time and the recipients are split off first because both need their own conversion;
  // `messageBody` would pass them on unchanged.
  create: ({ sendOn, sendSettings, ...message }: NewsletterFields) =>
    client.submit(NewsletterDetails, 'newsletterId', 'newsletters/', {
      ...messageBody(message), type: 'broadcast', sendOn: apiFormatUtc(sendOn), sendSettings: sendSettingsBody(sendSettings),
    }, { timeout: sendingTimeout }),

  /** Saves a new draft, or one that has been saved before. */
  saveDraft: (draft: DraftFields, draftId?: string) =>
    client.submit(
      NewsletterDetails, 'newsletterId', draftId === undefined ? 'newsletters/' : path`newsletters/${draftId}/draft`,
      { ...messageBody(draft), type: 'draft' }, { timeout: sendingTimeout },
    ),

  cancel: (newsletterId: string) => client.post(NewsletterDetails, path`newsletters/${newsletterId}/cancel`),
  delete: (newsletterId: string) => client.delete(path`newsletters/${newsletterId}`),

  ...messageStatistics(client, 'newsletter', 1000),
});
