import { type CampaignListFilter, onlyStatus } from './listCalls';
import { messageStatistics } from './messageStatistics';
import { Autoresponder, AutoresponderDetails, type AutoresponderSendSettings, type TriggerSettings } from './models/Autoresponder';
import type { Status } from './models/common';
import { contentBody } from './models/Message';
import type { DraftFields } from './newsletters';
import { path, type RestClient } from './RestClient';

/** A new autoresponder needs all of it but the status. What is left out of one that there is stays as it is. */
export interface AutoresponderFields extends Partial<Omit<DraftFields, 'editor'>> {
  status?: Status;
  sendSettings?: AutoresponderSendSettings;
  /** Without lists of its own it holds for that of `campaignId`. */
  triggerSettings?: TriggerSettings;
}

const listsOf = ({ selectedCampaigns }: TriggerSettings, campaignId?: string) =>
  (selectedCampaigns.length > 0 || !campaignId ? selectedCampaigns : [campaignId]);

const address = (fromFieldId?: string) => fromFieldId && { fromFieldId };

export const autorespondersApi = (client: RestClient) => ({
  list: ({ name, campaignIds, statuses, ...rest }: CampaignListFilter & { statuses?: readonly Status[] }) =>
    client.list(Autoresponder, 'autoresponders', {
      ...rest, query: { status: onlyStatus(statuses), name, campaignId: campaignIds.join(',') },
    }),
  get: (autoresponderId: string) => client.get(AutoresponderDetails, path`autoresponders/${autoresponderId}`),

  /** Creates an autoresponder, or changes the one with the given id. */
  save: ({ fromFieldId, replyToId, triggerSettings, content, ...fields }: AutoresponderFields, autoresponderId = '') =>
    client.submit(AutoresponderDetails, 'autoresponderId', path`autoresponders/${autoresponderId}`, {
      ...fields,
      fromField: address(fromFieldId),
      replyTo: address(replyToId),
      triggerSettings: triggerSettings && { ...triggerSettings, selectedCampaigns: listsOf(triggerSettings, fields.campaignId) },
      content: content && contentBody(content),
    }),
  setStatus: (autoresponderId: string, status: Status) =>
    client.post(AutoresponderDetails, path`autoresponders/${autoresponderId}`, { status }),
  delete: (autoresponderId: string) => client.delete(path`autoresponders/${autoresponderId}`),

  ...messageStatistics(client, 'autoresponder', 50),
});
