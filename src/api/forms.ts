/*
 * Lists and reads sign-up forms and popups, and gives a popup's performance. Both lists take
 * several statuses from the app, though the service filters by one, so `onlyStatus` decides
 * whether a status is sent at all. Periods go out as dates.
 */
import { type CampaignListFilter, type ListFilter, onlyStatus, performanceParams } from './listCalls';
import { Popup, PopupStatistics, type PopupStatus } from './models/Popup';
import { WebForm, WebFormDetails, type WebFormStatus } from './models/WebForm';
import { path, type RestClient } from './RestClient';
import { dateBounds, type TimeRange, timeRangeAlwaysDefined } from './timeRange';

/** Sign-up forms and popups. */
export const formsApi = (client: RestClient) => ({
  list: ({ name, statuses, campaignIds, ...rest }: CampaignListFilter & { statuses?: readonly WebFormStatus[] }) => {
    // Undefined for no status or for several, which leaves the list unfiltered. Only a single
    // choice gets as far as the translation below.
    const status = onlyStatus(statuses);
    // The service files unpublished forms under the disabled ones.
    const query = { name, campaignId: campaignIds.join(','), status: status === 'unpublished' ? 'disabled' : status };
    return client.list(WebForm, 'forms', { ...rest, query });
  },
  get: (formId: string) => client.get(WebFormDetails, path`forms/${formId}`),

  /** The statistics of each are those of the period. */
  popups: ({ name, statuses, range, ...rest }: ListFilter & { statuses?: readonly PopupStatus[]; range?: TimeRange }) =>
    client.list(Popup, 'popups', {
      ...rest, query: { name: name || undefined, status: onlyStatus(statuses) }, stats: dateBounds(range ?? timeRangeAlwaysDefined('allTime')),
    }),
  // Sends no period, unlike `popups`.
  popup: (popupId: string) => client.get(Popup, path`popups/${popupId}`),
  // Without a range the period starts at 1970-01-01, as the call needs a start date.
  popupStatistics: (popupId: string, range?: TimeRange) =>
    client.get(PopupStatistics, path`statistics/popups/${popupId}/performance`, { params: performanceParams(range) }),
});
