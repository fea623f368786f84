/*
 * Shows one time series as a set of charts to swipe through under a common heading. Each page
 * picks its lines from the same series, and a single toggle state serves them all.
 */
import { Text, View } from 'react-native';
import type { MessageStatistics } from '../../api/models/MessageStatistics';
import type { TimeSeries } from '../../api/timeRange';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { InfinityViewPager } from '../InfinityViewPager';
import { chartLines } from './chartLines';
import { ChartWidget } from './ChartWidget';
import { useToggles } from './LineChartWidget';

/**
 * Opened and clicked share a chart; the others stand alone. A page needs at least one line, and
 * its first title must be unique, as it becomes the key.
 */
const pages = [[chartLines.opened, chartLines.clicked], [chartLines.bounced], [chartLines.unsubscribed], [chartLines.complaints]];

/** How messages did day by day. */
export function StatsOverTimeBox({ series }: { series: TimeSeries<MessageStatistics> }) {
  const s = useStyles();
  const toggles = useToggles();
  return (
    <View style={s.box}>
      <Text role="heading" style={s.title}>{strings.statsOverTime}</Text>
      <InfinityViewPager height={430}>
        {pages.map((lines) => <ChartWidget key={lines[0]!.title} series={series} lines={lines} toggles={toggles} />)}
      </InfinityViewPager>
    </View>
  );
}

/**
 * Only the title has side margins, so the pager can use the full width of the box.
 */
const useStyles = makeStyles((t) => ({
  box: { ...t.widget.boxDecoration, paddingVertical: 20 },
  title: { ...t.text.header3, marginHorizontal: 20 },
}));
