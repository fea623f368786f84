/*
 * Shows the figures of one contact list, the one passed as the page's argument. A controller made
 * from that list supplies the total, the chart data and the chosen time range, and the page
 * redraws as these change. The page as a whole refreshes through the controller's `refresh`, the
 * figures inside it through `downloadAll`.
 */
import { observer } from 'mobx-react-lite';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { QmAssets } from '../../styles/QmAssets';
import { TimeRangeChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { CampaignFigures } from '../../widgets/figures/CampaignFigures';
import { MenuButton } from '../../widgets/page/bottomBars';
import { DetailsPage } from '../../widgets/page/DetailsPage';
import { CampaignStatisticsController } from './CampaignStatisticsController';

export const CampaignStatisticsPage = observer(() => {
  const opened = useArgs(Navigation.campaignStatistics);
  const c = useController(CampaignStatisticsController, () => new CampaignStatisticsController(opened));
  // Takes the list from the controller at the tap rather than from `opened`, so the settings open
  // with what the controller holds by then.
  const openSettings = () => void Navigation.campaignSettings.push(c.campaign);
  return (
    <DetailsPage
      title={c.campaign.name} titleStays onRefresh={c.refresh}
      actions={<MenuButton icon={<QmAssets.settingsIcon />} label={strings.tooltipSettings} onTap={openSettings} />}
    >
      <CampaignFigures
        total={{ label: strings.currentListSize, count: c.totalSubscribers }} filters={<TimeRangeChoiceWidget value={bound(c, 'timeRangeDef')} />}
        statistics={c.statistics} sizes={c.chartStatistics} subscriptions={c.subscriptions} removals={c.removals} locations={c.locations}
        onRefresh={c.downloadAll}
      />
    </DetailsPage>
  );
});
