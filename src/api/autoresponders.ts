import { type CampaignListFilter, listAll, onlyStatus, seriesQuery } from './listCalls';
import { Autoresponder, AutoresponderDetails, type AutoresponderSendSettings, type TriggerSettings } from './models/Autoresponder';
import type { Status } from './models/common';
import { contentBody } from './models/Message';
import { MessageStatistics } from './models/MessageStatistics';
import type { DraftFields } from './newsletters';
import { path, type RestClient } from './RestClient';
import type { MessageStatisticsGrouping, TimeRange } from './timeRange';

/** Without a content the service keeps or copies the one that it has. */
export interface AutoresponderFields extends Omit<DraftFields, 'editor'> {
  status: Status;
  sendSettings: AutoresponderSendSettings;
  triggerSettings: TriggerSettings;
}

export const autorespondersApi = (client: RestClient) => ({
  list: ({ name, campaignIds, statuses, ...rest }: CampaignListFilter & { statuses?: readonly Status[] }) =>
    client.list(Autoresponder, 'autoresponders', {
      ...rest, query: { status: onlyStatus(statuses), name, campaignId: campaignIds.join(',') },
    }),
  get: (autoresponderId: string) => client.get(AutoresponderDetails, path`autoresponders/${autoresponderId}`),

  /** Creates an autoresponder, or changes the one with the given id. */
  save: ({ name, subject, status, fromFieldId, replyToId, campaignId, flags, sendSettings, triggerSettings, content }: AutoresponderFields,
    autoresponderId = '') =>
    client.post(AutoresponderDetails, path`autoresponders/${autoresponderId}`, {
      name,
      subject,
      status,
      fromField: { fromFieldId },
      replyTo: { fromFieldId: replyToId },
      campaignId,
      flags,
      sendSettings,
      triggerSettings: { ...triggerSettings, selectedCampaigns: [campaignId] },
      content: content && contentBody(content),
    }),
  setStatus: (autoresponderId: string, status: Status) =>
    client.post(AutoresponderDetails, path`autoresponders/${autoresponderId}`, { status }),
  delete: (autoresponderId: string) => client.delete(path`autoresponders/${autoresponderId}`),

  /** One record for each step of the grouping; none where nothing is known. */
  statistics: (autoresponderId: string, groupBy: MessageStatisticsGrouping, range?: Partial<TimeRange>) =>
    listAll(client, MessageStatistics, 'autoresponders/statistics', { query: { autoresponderId, ...seriesQuery(groupBy, range) } }),
  statisticsByCampaigns: (campaignIds: readonly string[], groupBy: MessageStatisticsGrouping, range?: Partial<TimeRange>) =>
    listAll(client, MessageStatistics, 'autoresponders/statistics', {
      perPage: 1000, query: { campaignId: campaignIds.join(','), ...seriesQuery(groupBy, range) },
    }),
});
