/*
 * Draws how contacts changed as a line chart with one total below it, for two kinds of card that
 * differ only in title, line and caption. The controller keeps the chosen lists and period and
 * loads the sizes; the frame runs that load when the card appears. Changing a choice makes the
 * controller load again, and tapping the total opens the report with the same lists and period.
 * Two such cards with equal choices that ask at the same moment share one request.
 */
import { observer } from 'mobx-react-lite';
import { Text, useWindowDimensions, View } from 'react-native';
import type { CampaignListSize } from '../../../api/models/CampaignStatistics';
import { strings } from '../../../l10n';
import { useOwnController } from '../../../navigation/page';
import { makeStyles } from '../../../styles/theme';
import { DividerOnBoxWidget } from '../../../widgets/boxes/listItems';
import { CampaignsChoiceFilter, chooseTimeRange, TimeRangeChoiceWidget } from '../../../widgets/choice/filters';
import { bound } from '../../../widgets/controls/bound';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import { type ChartLine, chartLines, chartTotal } from '../../../widgets/figures/chartLines';
import { LineChartWidget } from '../../../widgets/figures/LineChartWidget';
import type { CardProps } from './CardProps';
import { selectLists } from './chooseCampaigns';
import { ContactsChartController } from './ContactsChartController';
import { DashboardCard } from './DashboardCard';

interface Props extends CardProps {
  title: string;
  /**
   * Used for both the chart and the total, so the figure belongs to the line that is drawn.
   */
  line: ChartLine<CampaignListSize>;
  /** What the figure below the chart is. */
  caption: string;
}

const ContactsChartCard = observer(({ card, title, line, caption }: Props) => {
  const s = useStyles();
  const c = useOwnController(() => new ContactsChartController(card.id));
  // Each binding goes to a menu action and to a chip, so both ways of choosing change the same
  // controller field, whose reaction then runs the load.
  const [campaigns, period] = [bound(c, 'campaigns'), bound(c, 'timeRangeDef')];
  // Narrow windows cap the text of both chips: at 359 the cap is 120, at 360 there is none.
  const maxTextWidth = useWindowDimensions().width < 360 ? 120 : undefined;
  return (
    <DashboardCard
      card={card} title={title} load={c.sizes} height={460}
      actions={[selectLists(campaigns), { label: strings.selectTimeRange, run: () => chooseTimeRange(period) }]}
      filters={
        <>
          <CampaignsChoiceFilter value={campaigns} maxTextWidth={maxTextWidth} />
          <TimeRangeChoiceWidget value={period} maxTextWidth={maxTextWidth} />
        </>
      }
    >
      {(series) => (
        <>
          <View style={s.chart}><LineChartWidget series={series} lines={[line]} /></View>
          <DividerOnBoxWidget />
          <OnTapWidget onTap={c.openReport} style={({ pressed }) => [s.total, pressed && s.pressed]}>
            <Text style={s.number}>{chartTotal(line, series.data)}</Text>
            <Text style={s.caption}>{caption}</Text>
          </OnTapWidget>
        </>
      )}
    </DashboardCard>
  );
});

/**
 * Differs from the new contacts card only in what it draws and totals; the sizes behind both come
 * from the same kind of load.
 */
export const ListTrendsCard = ({ card }: CardProps) => (
  <ContactsChartCard card={card} title={strings.listTrends} line={chartLines.listSize} caption={strings.currentListSize} />
);

export const NewContactsCard = ({ card }: CardProps) => (
  <ContactsChartCard card={card} title={strings.newContacts} line={chartLines.newContacts} caption={strings.contactsAdded} />
);

const useStyles = makeStyles((t) => ({
  chart: { height: 250, paddingHorizontal: 20, marginBottom: 10 },
  total: { alignItems: 'center', gap: 4, paddingTop: 16, paddingBottom: 10 },
  pressed: { backgroundColor: t.colors.cloud_bunker },
  number: t.text.number1,
  caption: t.text.bodyText4,
}));
