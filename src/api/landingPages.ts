import { type CampaignListFilter, type ListFilter, onlyStatus, performanceParams } from './listCalls';
import { LandingPage, LandingPageDetails, type LandingPageStatus } from './models/LandingPage';
import { Lps, LpsDetails, LpsStatistics, type LpsStatus } from './models/Lps';
import { path, type RestClient } from './RestClient';
import { dateBounds, type TimeRange } from './timeRange';

/** Landing pages of the current kind (lps) and those of the older one. */
export const landingPagesApi = (client: RestClient) => ({
  /** The statistics of each are those of the period. */
  list: ({ name, statuses, range, ...rest }: ListFilter & { statuses?: readonly LpsStatus[]; range?: TimeRange }) =>
    client.list(Lps, 'lps', { ...rest, query: { name: name || undefined, status: onlyStatus(statuses) }, stats: dateBounds(range) }),
  get: (lpsId: string) => client.get(LpsDetails, path`lps/${lpsId}`),
  statistics: (lpsId: string, range?: TimeRange) =>
    client.get(LpsStatistics, path`statistics/lps/${lpsId}/performance`, { params: performanceParams(range) }),

  /** The service wants the text that is searched for in quotation marks. */
  legacyList: ({ name, statuses, campaignIds, ...rest }: CampaignListFilter & { statuses: readonly LandingPageStatus[] }) =>
    client.list(LandingPage, 'landing-pages', {
      ...rest, query: { metaTitle: `"${name ?? ''}"`, status: statuses.join(','), campaignId: campaignIds.join(',') },
    }),
  legacyGet: (landingPageId: string) => client.get(LandingPageDetails, path`landing-pages/${landingPageId}`),
});
