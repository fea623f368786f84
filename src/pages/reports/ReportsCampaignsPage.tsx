/*
 * Draws the contact figures for the chosen campaigns and time range. Both filters are bound to the
 * controller, which reloads when the choice of campaigns changes, and the figures read its
 * statistics, sizes, subscriptions, removals and locations.
 */
import { observer } from 'mobx-react-lite';
import { CampaignsController } from '../../global/account/CampaignsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { CampaignsChoiceFilter, TimeRangeChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { CampaignFigures } from '../../widgets/figures/CampaignFigures';
import { RefreshableCardsWithHeader } from '../../widgets/list/RefreshableCardsWithHeader';
import { ReportsCampaignsController } from './ReportsCampaignsController';

/** The tab of contacts. */
export const ReportsCampaignsPage = observer(() => {
  const opened = useArgs(Navigation.reports);
  const c = useController(ReportsCampaignsController, () => new ReportsCampaignsController(opened));
  const filters = (
    <>
      <CampaignsChoiceFilter value={bound(c, 'campaigns')} count="totalSubscribers" element="reports campaigns" />
      <TimeRangeChoiceWidget testID="timeRangeChoiceButtonContactsReports" value={bound(c, 'timeRangeDef')} />
    </>
  );
  // The two refreshes differ: the outer one calls refresh, which also renews the campaigns, while
  // the figures call downloadAll for the statistics alone. The total comes from
  // CampaignsController without the chosen campaigns being passed, so the filter here doesn't
  // narrow it.
  return (
    <RefreshableCardsWithHeader onRefresh={c.refresh}>
      <CampaignFigures
        total={{ label: strings.allContacts, count: find(CampaignsController).totalSubscribers }} filters={filters}
        statistics={c.statistics} sizes={c.chartStatistics} subscriptions={c.subscriptions} removals={c.removals} locations={c.locations}
        onRefresh={c.downloadAll}
      />
    </RefreshableCardsWithHeader>
  );
});
