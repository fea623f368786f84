/*
 * Adds three loads to those of the base class and gives it records, chart data and `since` for the
 * lists that a subclass names in `campaignIds`. An empty selection reaches `sizes`,
 * `campaignsSince` and `listSizes` as it is, while the three loads replace it with ids.
 */
import { type CampaignListSize, emptyListSize } from '../../api/models/CampaignStatistics';
import { QmApi } from '../../api/QmApi';
import { type MessageStatisticsGrouping, timeRange, type TimeRange } from '../../api/timeRange';
import { find } from '../../navigation/scope';
import { preparedCampaigns } from '../account/CampaignsController';
import { load } from '../data/load';
import { campaignsSince, listSizes } from './listSizes';
import { StatisticsController } from './StatisticsController';

/** How contact lists did in the chosen period: those that `campaignIds` names, or all of them when it names none. */
export abstract class CampaignsBaseStatisticsController extends StatisticsController<CampaignListSize> {
  /**
   * The ids and the period are read inside the function, so a run asks with those of that moment.
   */
  readonly subscriptions = load(() => find(QmApi).campaigns.subscriptions(this.asked()));
  readonly removals = load(() => find(QmApi).campaigns.removals(this.asked()));
  readonly locations = load(() => find(QmApi).campaigns.locations(this.asked()));
  protected readonly empty = emptyListSize;

  protected abstract get campaignIds(): string[];

  protected override loads() {
    // Without the inherited loads in front, the list would hold these three alone.
    return [...super.loads(), this.subscriptions, this.removals, this.locations];
  }

  protected since() {
    return campaignsSince(this.campaignIds);
  }

  protected records(grouping: MessageStatisticsGrouping, range?: TimeRange) {
    return find(QmApi).campaigns.sizes({ campaignIds: this.campaignIds, range, grouping });
  }

  protected override downloadChartStatistics() {
    return listSizes(this.timeRangeDef, this.campaignIds, this.since());
  }

  /** These calls want all lists by their ids. */
  private asked() {
    // With `['a']` chosen just that id is sent; with `[]` the ids come from `preparedCampaigns`.
    return { campaignIds: this.campaignIds.length > 0 ? this.campaignIds : preparedCampaigns([]), range: timeRange(this.timeRangeDef) };
  }
}
