/*
 * Loads message statistics for the chosen campaigns, for newsletters or autoresponders alike. The
 * base class handles the loading and the time range, and this class provides the start date, the
 * request and the empty value. Opening the page and a change of the chosen campaigns both start a
 * download.
 */
import { compareStructural, reaction } from 'mobx';
import { emptyStatistics, type MessageStatistics } from '../../api/models/MessageStatistics';
import { QmApi } from '../../api/QmApi';
import type { MessageStatisticsGrouping, TimeRange } from '../../api/timeRange';
import { CampaignsController, preparedCampaigns } from '../../global/account/CampaignsController';
import { campaignsSince } from '../../global/statistics/listSizes';
import { StatisticsController } from '../../global/statistics/StatisticsController';
import { find } from '../../navigation/scope';

export type MessageKind = 'newsletters' | 'autoresponders';

/** The messages of one kind that went to the chosen lists. */
export class ReportsMessagesController extends StatisticsController<MessageStatistics> {
  campaigns: string[] = [];
  protected readonly empty = emptyStatistics;
  private readonly kind: MessageKind;

  constructor(kind: MessageKind) {
    super();
    this.kind = kind;
  }

  override onInit() {
    void this.downloadAll();
    // Only a real change of the ids counts: an equal list in a new array is ignored.
    return [...super.onInit(), reaction(() => this.campaignIds, () => void this.downloadAll(), { equals: compareStructural })];
  }

  override async refresh() {
    await Promise.all([find(CampaignsController).refresh(), super.refresh()]);
  }

  private get campaignIds() {
    return preparedCampaigns(this.campaigns);
  }

  protected since() {
    return campaignsSince(this.campaignIds);
  }

  protected records(groupBy: MessageStatisticsGrouping, range?: TimeRange) {
    // The kind is also the name of the property on QmApi, so a further kind needs a service of
    // that name with statisticsByCampaigns.
    return find(QmApi)[this.kind].statisticsByCampaigns(this.campaignIds, groupBy, range);
  }
}
