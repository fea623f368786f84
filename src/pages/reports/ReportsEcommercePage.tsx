/*
 * Shows the orders and revenue of the chosen shops over a time range, first as summary figures
 * with trends and then as two charts. The controller holds the shops, the choices and one load of
 * statistics; Performance gets the summary part of its result and OverTime the series. The
 * currency sits in the summary part, so the page passes it on to the charts.
 */
import { observer } from 'mobx-react-lite';
import type { EcommercePerformanceStatistics, EcommerceStatistics } from '../../api/models/Shop';
import type { TimeSeries } from '../../api/timeRange';
import { getLocalizedAmount } from '../../format/money';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { DividerOnBoxWidget } from '../../widgets/boxes/listItems';
import { ShopsChoiceFilter, TimeRangeChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { chartLines } from '../../widgets/figures/chartLines';
import { ChartWidget } from '../../widgets/figures/ChartWidget';
import { useToggles } from '../../widgets/figures/LineChartWidget';
import { StatItemWidget, TrendIndicatorWidget } from '../../widgets/figures/statItems';
import { RefreshableCardsWithHeader } from '../../widgets/list/RefreshableCardsWithHeader';
import { InfinityViewPager } from '../../widgets/motion/InfinityViewPager';
import { DetailsBox } from '../../widgets/page/DetailsPage';
import { Loaded } from '../../widgets/states/Loaded';
import { ReportsEcommerceController } from './ReportsEcommerceController';

/** The tab of online stores. */
export const ReportsEcommercePage = observer(() => {
  const opened = useArgs(Navigation.reports);
  const c = useController(ReportsEcommerceController, () => new ReportsEcommerceController(opened));
  // The shops have three states. While they are undefined, the shop filter is hidden but the
  // statistics still show their loading state. An empty array is truthy, so the filter appears but
  // nothing below it does. With one shop or more, both are shown. The chosen ids are set through
  // the controller's choose, unlike the time range, which is bound directly.
  return (
    <RefreshableCardsWithHeader
      onRefresh={c.statistics.refresh}
      filters={
        <>
          {c.shops && <ShopsChoiceFilter shops={c.shops} value={{ value: c.shopIds, set: c.choose }} />}
          <TimeRangeChoiceWidget testID="timeRangeChoiceButtonEcommerceReports" value={bound(c, 'timeRangeDef')} />
        </>
      }
    >
      {c.shops?.length !== 0 && (
        <Loaded load={c.statistics}>
          {(statistics) => statistics && (
            <>
              <Performance {...statistics.performance} compared={c.timeRangeDef !== 'allTime'} />
              <OverTime series={statistics.series} currency={statistics.performance.currency} />
            </>
          )}
        </Loaded>
      )}
    </RefreshableCardsWithHeader>
  );
});

function Performance({ currency, order, revenue, compared }: EcommercePerformanceStatistics & { compared: boolean }) {
  // An all-time range has no earlier period to be compared with, so trend then gives false instead
  // of an indicator. A change of 0 still gets its indicator, since only compared decides.
  const trend = (change: number) => compared && <TrendIndicatorWidget trend={change} />;
  return (
    <DetailsBox title={strings.generalPerformance} wide>
      <StatItemWidget
        title={strings.orders} value={String(order.orders)} info={strings.paidOrders} trend={trend(order.ordersTrend)}
        testID="generalPerformanceEcommerceOrdersText"
      />
      <DividerOnBoxWidget />
      <StatItemWidget
        title={strings.averageOrderValue} value={getLocalizedAmount(currency, order.avgOrderRevenue)} info={strings.averageOrderValueDescription}
        trend={trend(order.avgOrderRevenueTrend)} testID="generalPerformanceEcommerceAverageValueText"
      />
      <DividerOnBoxWidget />
      <StatItemWidget
        title={strings.revenue} value={getLocalizedAmount(currency, revenue.revenue)} info={strings.revenueDescription}
        trend={trend(revenue.revenueTrend)} testID="generalPerformanceEcommerceRevenueText"
      />
    </DetailsBox>
  );
}

/**
 * Orders are a plain count, so only the revenue chart is given the currency.
 */
function OverTime({ series, currency }: { series: TimeSeries<EcommerceStatistics>; currency: string }) {
  // One set of toggles is made here and handed to both charts, so that swiping between them keeps
  // a shared state.
  const toggles = useToggles();
  return (
    <DetailsBox title={strings.statsOverTime} wide>
      <InfinityViewPager height={360}>
        <ChartWidget series={series} lines={[chartLines.orders]} toggles={toggles} />
        <ChartWidget series={series} lines={[chartLines.revenue]} currency={currency} toggles={toggles} />
      </InfinityViewPager>
    </DetailsBox>
  );
}
