/*
 * Loads statistics for a choice of campaigns and a time range, both of which can be preset by what
 * opened the page. Opening refreshes the campaigns and the statistics together; later changes of
 * the choice download only the statistics.
 */
import { compareStructural, reaction } from 'mobx';
import { CampaignsController, leftCampaigns, preparedCampaigns } from '../../global/account/CampaignsController';
import { CampaignsBaseStatisticsController } from '../../global/statistics/CampaignsBaseStatisticsController';
import type { ReportsPageArguments } from '../../navigation/arguments';
import { find } from '../../navigation/scope';

/** The contacts of the chosen lists. */
export class ReportsCampaignsController extends CampaignsBaseStatisticsController {
  campaigns: string[];

  constructor(opened: ReportsPageArguments | void) {
    super();
    this.campaigns = opened?.listItems ?? [];
    this.timeRangeDef = opened?.timeRangeDef ?? this.timeRangeDef;
  }

  override onInit() {
    void this.refresh();
    // The reaction skips its first value, so the first load is the refresh above. Structural
    // comparison keeps a new array with the same content from causing another download.
    return [...super.onInit(), reaction(() => preparedCampaigns(this.campaigns), () => void this.downloadAll(), { equals: compareStructural })];
  }

  override async refresh() {
    await Promise.all([find(CampaignsController).refresh(), super.refresh()]);
  }

  protected get campaignIds() {
    return leftCampaigns(this.campaigns);
  }
}
