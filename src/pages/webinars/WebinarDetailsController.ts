import { hasStatus } from '../../api/ApiException';
import { emptyStatistics } from '../../api/models/MessageStatistics';
import type { Webinar } from '../../api/models/Webinar';
import { QmApi } from '../../api/QmApi';
import { allowed } from '../../global/account/ACLController';
import { newsletterChanges } from '../../global/changes';
import { DetailsController } from '../../global/data/DetailsController';
import { load } from '../../global/data/load';
import { find } from '../../navigation/scope';

/** Nothing when it was deleted. */
async function invitation(id: string) {
  const api = find(QmApi).newsletters;
  try {
    const [newsletter, [statistics = emptyStatistics()]] = await Promise.all([api.get(id), api.statistics(id, 'total')]);
    return [{ newsletter, statistics }];
  } catch (error) {
    if (hasStatus(error, 404)) return [];
    throw error;
  }
}

/** A webinar and the newsletters that invite to it, each with its figures. These show all together or not at all. */
export class WebinarDetailsController extends DetailsController<Webinar> {
  readonly newsletters = load(async () => (await Promise.all(this.newsletterIds.map(invitation))).flat());

  constructor(opened: Webinar) {
    super({ opened, activity: ['webinar', opened.webinarId], get: () => find(QmApi).webinars.get(opened.webinarId) });
  }

  /** The page before has only just loaded the webinar itself. */
  override onInit() {
    void this.newsletters.run();
    return [newsletterChanges.follow(() => void this.newsletters.renew())];
  }

  override async refresh() {
    await super.refresh();
    if (this.details.state === 'done') await this.newsletters.refresh();
  }

  private get newsletterIds() {
    return allowed('newsletterSelect') ? this.item.newsletters.map(({ newsletterId }) => newsletterId) : [];
  }
}
