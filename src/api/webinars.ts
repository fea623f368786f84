/*
 * Turns the choices made for a list of webinars, or the id of one, into requests of the given
 * client, which reads the answers as Webinar.
 */
import { type CampaignListFilter, onlyStatus } from './listCalls';
import { Webinar, type WebinarStatus, type WebinarType } from './models/Webinar';
import { path, type RestClient } from './RestClient';

export const webinarsApi = (client: RestClient) => ({
  // With no campaigns chosen, join gives an empty text, not undefined.
  list: ({ type, name, campaignIds, statuses, ...rest }: CampaignListFilter & { type: WebinarType; statuses?: readonly WebinarStatus[] }) =>
    client.list(Webinar, 'webinars', { ...rest, query: { type, name, campaignId: campaignIds.join(','), status: onlyStatus(statuses) } }),
  get: (webinarId: string) => client.get(Webinar, path`webinars/${webinarId}`),
});
