/*
 * Turns a funnel's statistics into the figures to show, picked and ordered by its type. The parts
 * that several types share are built first, and the switch puts them together, some with further
 * lines below the main value.
 */
import type { ZorvanePerformanceStatistics, ZorvaneType } from '../../api/models/Zorvane';
import { getLocalizedAmount } from '../../format/money';
import { formatPercent } from '../../format/numbers';
import { strings } from '../../l10n';
import type { Figure } from '../../widgets/figures/PerformanceBox';
import type { StatLine } from '../../widgets/figures/statItems';

/**
 * The label doubles as test ID, so labels within one box should differ.
 */
const line = (label: string, value: string | number): StatLine => ({ label, value: String(value), testID: label });

/** What tells how a funnel does: each type has figures of its own. */
export function performanceMetrics(type: ZorvaneType, statistics: ZorvanePerformanceStatistics): Figure[] {
  const { totalPageViews, newContacts, listGrowth, revenue } = statistics;
  const pageViews = { title: strings.pageViews, value: String(totalPageViews), info: strings.funnelPageViewTooltip };
  // Takes the count, as types differ in it: those for leads pass listGrowth, the others
  // newContacts.
  const contacts = (count: number) => ({ title: strings.contacts, value: String(count), info: strings.funnelContactsTooltip });
  const uniqueVisitors = line(strings.uniqueVisitors, statistics.uniqueVisitors);
  // The ratio is a percentage already: 12.5 becomes "12.5 %", with no division.
  const successRate = line(strings.successRate, formatPercent(statistics.successRatio));
  switch (type) {
    case 'all': return [];
    case 'lead': case 'lead_promo': case 'lead_magnet': return [
      { ...pageViews, lines: [uniqueVisitors] },
      contacts(listGrowth),
      { title: successRate.label, value: successRate.value, info: strings.funnelSuccessRateTooltip },
    ];
    // Has no line for unique visitors, unlike the paid webinar, which is counted as a sale.
    case 'webinar_free': return [
      pageViews,
      { ...contacts(newContacts), lines: [successRate] },
      {
        title: strings.attendees, value: String(statistics.attendees), info: strings.funnelAttendeesTooltip,
        lines: [line(strings.registrants, statistics.registrants)],
      },
    ];
    // Revenue can be missing when nothing was earned; the amount is then undefined and shown as
    // "n/a".
    case 'sales': case 'sales_quick': case 'sales_promo': case 'webinar_paid': return [
      { ...pageViews, lines: [uniqueVisitors] },
      { ...contacts(newContacts), lines: [successRate] },
      {
        title: strings.revenue, value: getLocalizedAmount(revenue?.currency ?? '', revenue?.amount), info: strings.funnelRevenueTooltip,
        lines: [line(strings.roi, statistics.roi), line(strings.customers, statistics.customers)],
      },
    ];
  }
}
