import { addDays } from 'date-fns/addDays';
import { differenceInDays } from 'date-fns/differenceInDays';
import { startOfDay } from 'date-fns/startOfDay';
import { countGrouping, type MessageStatisticsGrouping, type TimeRange } from '../../api/timeRange';
import { startOfHour } from '../../format/startOf';
import { firstTwoWeeks } from '../../widgets/figures/chart';

interface ChartWindow {
  shown: TimeRange;
  /** The records to ask for. */
  asked: TimeRange;
  groupBy: MessageStatisticsGrouping;
}

/** The chart of a newsletter: by the hour on its first day, then by the day for two weeks. */
export function chartWindow(sendOn: Date, now = new Date()): ChartWindow {
  const shown = firstTwoWeeks({ from: sendOn, to: now });
  const groupBy = countGrouping(shown.from, shown.to);
  if (groupBy === 'hour') {
    const from = startOfHour(sendOn);
    return { shown, groupBy, asked: { from, to: addDays(from, 2) } };
  }
  const from = startOfDay(sendOn);
  return { shown, groupBy, asked: { from, to: differenceInDays(now, from) >= 15 ? addDays(from, 14) : startOfDay(addDays(now, 1)) } };
}
