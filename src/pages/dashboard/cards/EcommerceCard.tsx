/*
 * Shows the revenue of the chosen stores over a period as a chart, with revenue, orders and
 * average order value below. The controller holds the stores, the choice and the period, and its
 * statistics go through the frame, which shows them when they are loaded. Stores and period can be
 * changed from the menu or from the chips. Tapping the figures opens the e-commerce report for the
 * same choice.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { getLocalizedCompactAmount } from '../../../format/money';
import { formatInt } from '../../../format/numbers';
import { strings } from '../../../l10n';
import { useOwnController } from '../../../navigation/page';
import { makeStyles } from '../../../styles/theme';
import { ListItemStatsWidget } from '../../../widgets/boxes/listItems';
import { chooseShops, chooseTimeRange, ShopsChoiceFilter, TimeRangeChoiceWidget } from '../../../widgets/choice/filters';
import { bound } from '../../../widgets/controls/bound';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import { chartLines } from '../../../widgets/figures/chartLines';
import { LineChartWidget } from '../../../widgets/figures/LineChartWidget';
import { EmptyStateSmallWidget } from '../../../widgets/states/states';
import type { CardProps } from './CardProps';
import { DashboardCard } from './DashboardCard';
import { EcommerceCardController } from './EcommerceCardController';

export const EcommerceCard = observer(({ card }: CardProps) => {
  const s = useStyles();
  const c = useOwnController(() => new EcommerceCardController(card.id));
  // Can be missing, in which case neither the stores chip nor the menu action is there.
  const { shops } = c;
  const period = bound(c, 'timeRangeDef');
  // An array of one or none, so that it can be spread into the menu. An empty list of stores gives
  // no action, as there is nothing to pick, though the chip still shows because an empty array is
  // truthy.
  const selectStores = shops?.length ? [{
    label: strings.selectStores,
    async run() {
      const chosen = await chooseShops(shops, c.shopIds);
      // Leaving the choice without an answer keeps the stores as they were. An empty array would
      // still count as an answer.
      if (chosen) c.choose(chosen);
    },
  }] : [];
  return (
    <DashboardCard
      card={card} title={strings.ecommerce} load={c.statistics} height={468}
      actions={[...selectStores, { label: strings.selectTimeRange, run: () => chooseTimeRange(period) }]}
      filters={
        <>
          {shops && <ShopsChoiceFilter shops={shops} value={{ value: c.shopIds, set: c.choose }} />}
          <TimeRangeChoiceWidget value={period} />
        </>
      }
    >
      {(statistics) => {
        // The load can succeed without a value. That stands for having no stores, not for a
        // failure, so it gets its own message here.
        if (!statistics) return <EmptyStateSmallWidget title={strings.noStores} message={strings.noStoresDescription} />;
        // One currency serves the chart and both amounts below it.
        const { series, performance: { currency, order, revenue } } = statistics;
        return (
          <>
            <View style={s.chart}><LineChartWidget series={series} lines={[chartLines.revenue]} currency={currency} /></View>
            <OnTapWidget onTap={c.openReport} style={({ pressed }) => pressed && s.pressed}>
              <ListItemStatsWidget
                stats={[
                  { label: strings.revenue, value: getLocalizedCompactAmount(currency, revenue.revenue) },
                  { label: strings.orders, value: formatInt(order.orders) },
                  { label: strings.averageOrderValue, value: getLocalizedCompactAmount(currency, order.avgOrderRevenue) },
                ]}
              />
            </OnTapWidget>
          </>
        );
      }}
    </DashboardCard>
  );
});

const useStyles = makeStyles((t) => ({
  chart: { height: 250, paddingHorizontal: 20, marginBottom: 10 },
  pressed: { backgroundColor: t.colors.cloud_bunker },
}));
