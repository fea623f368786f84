/*
 * Loads a funnel in two steps, each part in a load of its own. Figures and details start together;
 * landing pages and webinar wait for the details, which hold their ids.
 */
import type { LandingPageDetails } from '../../api/models/LandingPage';
import type { Zorvane } from '../../api/models/Zorvane';
import { QmApi } from '../../api/QmApi';
import { allowed } from '../../global/account/ACLController';
import { type Load, load } from '../../global/data/load';
import { RecentActivityController } from '../../global/home/RecentActivityController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { type Controller, find } from '../../navigation/scope';

/** A conversion funnel with its figures, its landing pages and its webinar: one that can't be loaded hides none of the others. */
export class ZorvaneDetailsController implements Controller {
  /**
   * The loads below read this only when they run: their initialisers come before the constructor's
   * assignment.
   */
  readonly zorvane: Zorvane;
  readonly details = load(() => find(QmApi).zorvanes.get(this.zorvane.zorvaneId));
  readonly performance = load(() => find(QmApi).zorvanes.performance(this.zorvane.zorvaneId));
  readonly webinar = load(async () => (this.webinarId === undefined ? undefined : find(QmApi).webinars.get(this.webinarId)));
  private readonly pages: Load<(LandingPageDetails | undefined)[]> = load(() => Promise.all(this.pageIds.map((id) => this.getPage(id))));

  constructor(zorvane: Zorvane) {
    this.zorvane = zorvane;
  }

  onInit() {
    void this.refresh();
  }

  onReady() {
    find(RecentActivityController).addNewActivity(this.zorvane.zorvaneId, 'zorvaneDetail');
  }

  /** Those that visitors can have seen. */
  get landingPages(): LandingPageDetails[] {
    // Drafts and pages that couldn't be loaded drop out; before the first load the list is empty.
    return (this.pages.value ?? []).flatMap((page) => (page && page.status !== 'draft' ? page : []));
  }

  async refresh() {
    await Promise.all([this.performance.refresh(), this.refreshDetails()]);
  }

  private async refreshDetails() {
    await this.details.refresh();
    // Without details there are no ids to go by, so pages and webinar are left as they were.
    if (this.details.state === 'done') await Promise.all([this.pages.refresh(), this.webinar.refresh()]);
  }

  private get pageIds() {
    const { landingPages = [] } = this.details.value ?? {};
    // Without the permission there are no ids, and so no requests.
    return allowed('landingPageView') ? landingPages.map(({ landingPageId }) => landingPageId) : [];
  }

  private get webinarId() {
    const { type, webinar } = this.details.value ?? {};
    return (type === 'webinar_free' || type === 'webinar_paid') && allowed('webinarModify') ? webinar?.webinarId : undefined;
  }

  private async getPage(id: string) {
    try {
      // The await keeps a rejection inside this try; a bare return would let it fail the whole
      // Promise.all.
      return await find(QmApi).landingPages.legacyGet(id);
    } catch (error) {
      find(ErrorController).captureException(error);
      // A page that was loaded earlier stays on show; otherwise this is undefined, which
      // landingPages leaves out.
      return this.pages.value?.find((page) => page?.landingPageId === id);
    }
  }
}
