/*
 * Shows charts, figures and progress bars fed with made-up numbers. The sample data comes from a
 * fixed moment and plain formulas, so it is the same on each run. days builds a series of message
 * records for the charts, figures a single record for the summaries, and loaded wraps a value as a
 * load result for the widgets that take one. Empty series, zero counts, NaN and very large numbers
 * stand beside the ordinary cases.
 */
import { subDays } from 'date-fns/subDays';
import { subHours } from 'date-fns/subHours';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { noRemovals, noSubscriptions } from '../../api/models/CampaignStatistics';
import { emptyStatistics, type MessageStatistics } from '../../api/models/MessageStatistics';
import type { TimeSeries } from '../../api/timeRange';
import { load } from '../../global/data/load';
import { useTheme } from '../../styles/theme';
import { BoxWidget, DividerOnBoxWidget } from '../boxes/listItems';
import { SendingLimitReachedWidget } from '../boxes/SendingLimitReachedWidget';
import { QmButton } from '../controls/buttons';
import { Breakdown } from '../figures/Breakdown';
import { CampaignFigures } from '../figures/CampaignFigures';
import { chartLines } from '../figures/chartLines';
import { LineChartWidget, useToggles } from '../figures/LineChartWidget';
import { MessageSummaryBox, MessageSummaryPicture } from '../figures/MessageSummary';
import { StatItemWidget, TrendIndicatorWidget } from '../figures/statItems';
import { StatsOverTimeBox } from '../figures/StatsOverTimeBox';
import { DetailsBox } from '../page/DetailsPage';
import { ChipsWidget } from '../list/chips';
import { QmLinearProgress } from '../states/QmLinearProgress';
import { CountdownWidget, ItemsCounterWidget } from '../states/TimerWidget';
import type { Family } from './gallery';

const now = new Date(2024, 2, 31, 15);

/** The records of so many days up to now, most of them at their start. */
const days = (count: number, size: number): TimeSeries<MessageStatistics> => ({
  from: subDays(now, count - 1),
  to: now,
  data: Array.from({ length: count }, (_, i) => {
    // Two sine waves make the curve uneven, and the divisor flattens it along the series: 1 at the
    // first record, 2 at the ninth. With size 40 the first record has 48 opens, and the next line
    // gives it 48 * 0.4 = 19.2, so 19 clicks.
    const uniqueOpened = Math.round((size * (1.2 + Math.sin(i * 1.7) + Math.sin(i * 0.6))) / (1 + i / 8));
    const uniqueClicked = Math.round(uniqueOpened * (0.3 + 0.1 * Math.cos(i)));
    return { ...emptyStatistics(), uniqueOpened, uniqueClicked, bounced: i % 3, unsubscribed: i % 2 };
  }),
});

function Chart({ title, series }: { title: string; series: TimeSeries<MessageStatistics> }) {
  const { widget, text } = useTheme();
  return (
    <View style={{ ...widget.boxDecoration, padding: 20, height: 250, gap: 16 }}>
      <Text style={text.header3}>{title}</Text>
      <LineChartWidget series={series} lines={[chartLines.opened, chartLines.clicked]} />
    </View>
  );
}

/**
 * The last chart keeps its period of 30 days but has no records; the empty data must follow the
 * spread, or the generated records would stay. The third has a single record in a period of three
 * hours, from 12:00 to 15:00.
 */
const LineChart = () => (
  <>
    <Chart title="60 points" series={days(60, 40)} />
    <Chart title="Five points, very large numbers" series={days(5, 123_456_789)} />
    <Chart title="One record of a day" series={{ from: subHours(now, 3), to: now, data: days(1, 4).data }} />
    <Chart title="Nothing yet" series={{ ...days(30, 0), data: [] }} />
  </>
);

function ChangingChart() {
  const { widget } = useTheme();
  const [count, setCount] = useState(30);
  // Held here and not in the chart, so the toggles live on while the series changes under them.
  // The button cycles from 30 to 60 to 7 days and back to 30, and count * 7 changes the size of
  // the values along with the period.
  const toggles = useToggles();
  return (
    <>
      <View style={{ ...widget.boxDecoration, padding: 20, height: 320 }}>
        <LineChartWidget series={days(count, count * 7)} lines={[chartLines.opened, chartLines.clicked, chartLines.bounced]} toggles={toggles} />
      </View>
      <QmButton text="Another period" onTap={() => setCount((before) => (before === 60 ? 7 : before === 7 ? 30 : 60))} />
    </>
  );
}

/**
 * Each count is rounded by itself. For 12,840 sent and a part of 0.46 that gives 5906 opens, 1181
 * clicks, 236 bounces and 59 unsubscribed; the 13 complaints follow from sent alone.
 */
const figures = (sent: number, part: number): MessageStatistics => ({
  ...emptyStatistics(), sent, bounced: Math.round(sent * part * 0.04), uniqueOpened: Math.round(sent * part),
  uniqueClicked: Math.round(sent * part * 0.2), complaints: Math.round(sent * 0.001), unsubscribed: Math.round(sent * part * 0.01),
});

const compared = { current: figures(12_840, 0.46), previous: figures(9800, 0.4) };

const Summary = () => (
  <>
    <MessageSummaryBox statistics={compared} />
    <SendingLimitReachedWidget limits={{ timeFrame: 86_400, limit: 250, used: 250 }} />
  </>
);

/**
 * The trends cover rises and falls, with and without lowerIsBetter, a change close to zero and no
 * trend at all. 0.29 is a trap for percentages: 0.29 * 100 is slightly below 29 in floating point,
 * so cutting instead of rounding gives 28.
 */
const Figures = () => (
  <BoxWidget>
    <StatItemWidget title="Orders" value="1.2k" info="How many orders were paid." trend={<TrendIndicatorWidget trend={0.29} />} />
    <DividerOnBoxWidget />
    <StatItemWidget title="Deleted" value="42" trend={<TrendIndicatorWidget trend={0.12} lowerIsBetter />} />
    <DividerOnBoxWidget />
    <StatItemWidget title="Bounces" value="3" trend={<TrendIndicatorWidget trend={-0.031} lowerIsBetter />} />
    <DividerOnBoxWidget />
    <StatItemWidget title="Balance" value="-7" trend={<TrendIndicatorWidget trend={-2.5} />} />
    <DividerOnBoxWidget />
    <StatItemWidget title="Steady" value="0" trend={<TrendIndicatorWidget trend={-0.004} />} />
    <DividerOnBoxWidget />
    <StatItemWidget
      title="Durchschnittlicher Bestellwert aller Onlineshops im Vergleichszeitraum" value="1.234.567,89 €" info="Ein Satz dazu."
      trend={<TrendIndicatorWidget trend={undefined} />}
      lines={[{ label: 'Abgeschlossene Bestellungen mit Rechnungsadresse im Ausland', value: '123k' }, { label: 'Bestellungen', value: '7' }]}
    />
  </BoxWidget>
);

function Shares() {
  const { colors } = useTheme();
  // The total passed below is written by hand and must stay the sum of these counts: 0 + 40 + 1200
  // = 1240.
  const rows = [{ name: 'API', count: 0 }, { name: 'Import', count: 40 }, { name: 'Anmeldungen über Internetseiten von Geschäftspartnern', count: 1200 }];
  return <DetailsBox title="How contacts were added"><Breakdown label="New" rows={rows} total={1240} color={colors.lima_lima} /></DetailsBox>;
}

function loaded<T>(value: T) {
  // The async function can deliver only after the current code has finished, so set puts the value
  // in at once and the first render need not wait.
  const result = load(async () => value);
  result.set(value);
  return result;
}

const sizes = (addedSubscribers: number, removedSubscribers: number) => ({ addedSubscribers, removedSubscribers, totalSubscribers: 0, createdOn: now });

/**
 * summary is the sum of the four sources, 100,000 + 2345 + 7 + 1 = 102,353, and has to be adjusted
 * with them. The ten sizes match the ten days from subDays(now, 9) to now.
 */
const ContactLists = () => (
  <CampaignFigures
    total={{ label: 'Aktuelle Gesamtgröße aller Kontaktlisten', count: 12_345_678 }}
    filters={['Newsletterabonnentenverzeichnis', 'Letzte 30 Tage'].map((text) => <ChipsWidget key={text} text={text} onTap={() => {}} />)}
    statistics={loaded({ current: sizes(130, 30), previous: sizes(100, 40) })}
    sizes={loaded({ from: subDays(now, 9), to: now, data: Array.from({ length: 10 }, (_, i) => sizes(i * 40, i)) })}
    subscriptions={loaded({ ...noSubscriptions, import: 100_000, www: 2345, api: 7, panel: 1, summary: 102_353 })} removals={loaded(noRemovals)}
    locations={loaded([{ countryCode: 'DE', continentCode: 'EU', amount: 20 }, { countryCode: '', continentCode: '', amount: 3 }])}
    onRefresh={async () => {}}
  />
);

function Progress() {
  const { colors, text } = useTheme();
  // Modulo 11 gives the values 0 to 10, so the bar is seen both full and empty: after 10 comes 0.
  const [done, setDone] = useState(3);
  // Counts the calls of onEnd. The updater form works from the latest value even if the countdown
  // still holds a callback from an earlier render.
  const [ends, setEnds] = useState(0);
  // 0 / 0 is NaN, which is what a share of no items comes to, so the bar has to accept it.
  return (
    <>
      <QmLinearProgress label="Sending" value={done / 10} height={8} />
      <QmLinearProgress value={0.29} height={4} color={colors.lima_lima} />
      <QmLinearProgress value={0 / 0} height={4} />
      <ItemsCounterWidget current={done} total={10} />
      <QmButton text="Next" onTap={() => setDone((before) => (before + 1) % 11)} />
      <CountdownWidget onEnd={() => setEnds((before) => before + 1)} />
      <Text style={text.bodyText2}>{`Ended: ${ends}`}</Text>
    </>
  );
}

export const charts: Family = {
  'Line chart': LineChart,
  'Changing chart': ChangingChart,
  'Stats over time': () => <StatsOverTimeBox series={days(14, 300)} />,
  Summary,
  'Shared summary': () => <MessageSummaryPicture statistics={compared} />,
  Figures,
  Breakdown: Shares,
  'Contact lists': ContactLists,
  Progress,
};
