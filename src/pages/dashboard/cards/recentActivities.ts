/*
 * Turns a stored visit, which is just a type and an id, into something with a current name and a
 * way to open its page. loadActivity looks up the loader for the type in a table and joins its
 * result with the visit. Most loaders are made by kind(), which asks the service and keeps the
 * loaded object for opening. A rejected request is not caught here, so the caller decides what a
 * failure means.
 */
import { QmApi } from '../../../api/QmApi';
import { CampaignsController } from '../../../global/account/CampaignsController';
import type { RecentActivityItem, RecentActivityType } from '../../../global/home/RecentActivityItem';
import { Navigation } from '../../../navigation/Navigation';
import { find } from '../../../navigation/scope';
import { openWebinar } from '../../../widgets/boxes/webinarItem';

/** Something that the user has visited, as it is now. */
interface RecentActivity {
  /**
   * Kept with the result because the card needs its type for icon and text, and the controller
   * matches entries by its itemId.
   */
  item: RecentActivityItem;
  name: string;
  openDetails: () => unknown;
}

type Visited = Pick<RecentActivity, 'name' | 'openDetails'>;
/**
 * Undefined means that there is no such thing, a rejection that the request failed.
 */
type Find = (id: string) => Promise<Visited | undefined>;

/** Loads something by its id, and opens its page with it. */
const kind = <T extends { name: string }>(get: (api: QmApi, id: string) => Promise<T>, open: (resource: T) => unknown): Find =>
  async (id) => {
    // The API is looked up at each call, not when the table below is built on import.
    const resource = await get(find(QmApi), id);
    return { name: resource.name, openDetails: () => open(resource) };
  };

/**
 * Shared by sent newsletters and drafts, which load and open alike.
 */
const newsletter = kind((api, id) => api.newsletters.get(id), (found) => Navigation.newsletterDetails.push({ newsletter: found }));

/**
 * Must cover each type of visit, so a new type doesn't compile without a loader.
 */
const kinds: Record<RecentActivityType, Find> = {
  newsletter,
  draft: newsletter,
  automationMessage: kind((api, id) => api.newsletters.get(id), (message) => Navigation.messageDetails.push(message)),
  autoresponder: kind((api, id) => api.autoresponders.get(id), (autoresponder) => Navigation.autoresponderDetails.push({ autoresponder })),
  landingPage: kind(
    async (api, id) => {
      // This page has no plain name to use, so metaTitle stands in. The page is wrapped beside it,
      // and open unwraps it again.
      const landingPage = await api.landingPages.legacyGet(id);
      return { name: landingPage.metaTitle, landingPage };
    },
    ({ landingPage }) => Navigation.landingPageDetails.push({ landingPage }),
  ),
  newLandingPage: kind((api, id) => api.landingPages.get(id), (lps) => Navigation.lpsDetails.push({ lps })),
  website: kind((api, id) => api.websites.get(id), (website) => Navigation.websiteDetails.push({ website, timeRangeDef: 'last30Days' })),
  form: kind((api, id) => api.forms.get(id), (form) => Navigation.formDetails.push({ form })),
  popup: kind((api, id) => api.forms.popup(id), (popup) => Navigation.popupDetails.push({ popup })),
  automationCycle: kind((api, id) => api.automation.get(id), (workflow) => Navigation.workflowDetails.push(workflow)),
  contactDetail: kind(
    async (api, id) => {
      // With || an empty name counts as missing too: a contact with the name '' is listed by its
      // email.
      const contact = await api.contacts.get(id);
      return { name: contact.name || contact.email, contact };
    },
    ({ contact }) => Navigation.contactDetails.push(contact),
  ),
  // Sends no request but searches the lists already held by CampaignsController. An id that isn't
  // among them gives undefined, and the controller of the card then leaves the row out.
  async listStatistics(id) {
    const campaign = find(CampaignsController).campaigns.find(({ campaignId }) => campaignId === id);
    return campaign && { name: campaign.name, openDetails: () => Navigation.campaignStatistics.push(campaign) };
  },
  webinar: kind((api, id) => api.webinars.get(id), openWebinar),
  zorvaneDetail: kind(
    (api, id) => api.zorvanes.get(id),
    (zorvane) => Navigation.zorvaneDetails.push({ ...zorvane, statistics: { subscribers: 0, successRatio: 0, visitors: 0 } }),
  ),
};

/** Nothing when it is gone. */
export async function loadActivity(item: RecentActivityItem): Promise<RecentActivity | undefined> {
  const found = await kinds[item.activityType](item.itemId);
  // An undefined result passes straight through, so no entry without a name or a page comes out.
  return found && { item, ...found };
}
