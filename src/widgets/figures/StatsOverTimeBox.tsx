/*
 * Puts the charts of one series of message statistics on the pages of a pager.
 */
import type { MessageStatistics } from '../../api/models/MessageStatistics';
import type { TimeSeries } from '../../api/timeRange';
import { strings } from '../../l10n';
import { InfinityViewPager } from '../motion/InfinityViewPager';
import { DetailsBox } from '../page/DetailsPage';
import { chartLines } from './chartLines';
import { ChartWidget } from './ChartWidget';
import { useToggles } from './LineChartWidget';

/**
 * One inner array for each page; opened and clicked share a chart. The first title of each is the
 * React key.
 */
const pages = [[chartLines.opened, chartLines.clicked], [chartLines.bounced], [chartLines.unsubscribed], [chartLines.complaints]];

/** How messages did day by day. */
export function StatsOverTimeBox({ series }: { series: TimeSeries<MessageStatistics> }) {
  // Made once here and handed to all the charts, so they work on the same toggles.
  const toggles = useToggles();
  return (
    <DetailsBox title={strings.statsOverTime} wide>
      <InfinityViewPager height={430}>
        {pages.map((lines) => <ChartWidget key={lines[0]!.title} series={series} lines={lines} toggles={toggles} />)}
      </InfinityViewPager>
    </DetailsBox>
  );
}
