import { compareStructural, reaction } from 'mobx';
import { QmApi } from '../../../api/QmApi';
import { newsletterChanges } from '../../../global/changes';
import { load } from '../../../global/data/load';
import { DashboardController } from '../../../global/home/DashboardController';
import { type Controller, find } from '../../../navigation/scope';
import { keepSettings, keptSettings } from './cardSettings';
import { cardCampaigns } from './chooseCampaigns';

/** The newsletter that went out last to the lists that were chosen for the card. */
export class LastNewsletterController implements Controller {
  readonly newsletter = load(async () => {
    const ids = cardCampaigns(this.campaigns);
    return ids.length > 0 ? find(QmApi).newsletters.latest(this.campaigns.length > 0 ? ids : undefined) : undefined;
  });
  /** Of the newsletter that is shown. There are none before it goes out. */
  readonly statistics = load(async () => {
    const newsletter = this.newsletter.value;
    if (!newsletter || !['in_progress', 'finished'].includes(newsletter.sendMetrics.status)) return undefined;
    return (await find(QmApi).newsletters.statistics(newsletter.newsletterId, 'total'))[0];
  });
  campaigns: string[];
  private readonly cardId: string;

  constructor(cardId: string) {
    this.cardId = cardId;
    this.campaigns = keptSettings(cardId).campaigns ?? [];
  }

  onInit() {
    return [
      reaction(() => cardCampaigns(this.campaigns), this.newsletter.run, { equals: compareStructural }),
      keepSettings(this.cardId, () => ({ campaigns: this.campaigns })),
      newsletterChanges.follow(({ id }) => void (id === this.newsletter.value?.newsletterId ? this.newsletter.refresh() : this.newsletter.renew())),
      reaction(() => find(DashboardController).returns, this.newsletter.renew),
      // None while it is awaited: old figures would look like new ones then.
      reaction(() => (this.newsletter.state === 'done' ? this.newsletter.value : undefined), (now, before) => {
        const { run, renew } = this.statistics;
        if (now) void (now.newsletterId === before?.newsletterId ? renew() : run());
      }),
    ];
  }
}
