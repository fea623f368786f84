/*
 * Draws the same report for two kinds of message, a summary and a chart over time, and exports one
 * thin page for each kind. The kind selects the controller's data and names the element, while the
 * filters and layout are shared, so a change to them affects both tabs.
 */
import { observer } from 'mobx-react-lite';
import { useController } from '../../navigation/page';
import { CampaignsChoiceFilter, TimeRangeChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { MessageSummaryBox } from '../../widgets/figures/MessageSummary';
import { StatsOverTimeBox } from '../../widgets/figures/StatsOverTimeBox';
import { RefreshableCardsWithHeader } from '../../widgets/list/RefreshableCardsWithHeader';
import { Loaded, LoadedParts } from '../../widgets/states/Loaded';
import { type MessageKind, ReportsMessagesController } from './ReportsMessagesController';

const ReportsMessagesPage = observer(({ kind }: { kind: MessageKind }) => {
  // The controller class is the same for both tabs, so the kind goes to useController as well as
  // into the constructor.
  const c = useController(ReportsMessagesController, () => new ReportsMessagesController(kind), kind);
  // Each part waits for its own load, so the summary can appear before the chart. The header's
  // refresh also renews the campaigns; the one given to the parts downloads only the statistics.
  return (
    <RefreshableCardsWithHeader
      element={`reports ${kind}`} onRefresh={c.refresh}
      filters={
        <>
          <CampaignsChoiceFilter value={bound(c, 'campaigns')} count="totalNewsletters" />
          <TimeRangeChoiceWidget testID="timeRangeChoiceButtonNewslettersReports" value={bound(c, 'timeRangeDef')} />
        </>
      }
    >
      <LoadedParts loads={[c.statistics, c.chartStatistics]} onRefresh={c.downloadAll}>
        <Loaded load={c.statistics} height={500}>{(statistics) => <MessageSummaryBox statistics={statistics} />}</Loaded>
        <Loaded load={c.chartStatistics} height={500}>{(series) => <StatsOverTimeBox series={series} />}</Loaded>
      </LoadedParts>
    </RefreshableCardsWithHeader>
  );
});

/** The tab of newsletters. */
export const ReportsNewslettersPage = () => <ReportsMessagesPage kind="newsletters" />;

/** The tab of autoresponders. */
export const ReportsAutorespondersPage = () => <ReportsMessagesPage kind="autoresponders" />;
