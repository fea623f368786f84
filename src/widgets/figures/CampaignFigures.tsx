// How contact lists did in a period: what the page of one list and the report on several have in common.
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { CampaignListSize, Location, RemovalStatistics, SubscriptionStatistics } from '../../api/models/CampaignStatistics';
import type { TimeSeries } from '../../api/timeRange';
import { formatInt, trend } from '../../format/numbers';
import { localizedCountryName } from '../../format/texts';
import type { Load } from '../../global/data/load';
import type { PeriodStatistics } from '../../global/statistics/StatisticsController';
import { strings } from '../../l10n';
import { makeStyles, useTheme } from '../../styles/theme';
import { DividerOnBoxWidget } from '../boxes/listItems';
import { DetailsBox } from '../page/DetailsPage';
import { Loaded, LoadedParts } from '../states/Loaded';
import { EmptyStateSmallWidget } from '../states/states';
import { removalText, subscriptionText } from '../texts/labels';
import { Breakdown, type BreakdownRow } from './Breakdown';
import { chartLines } from './chartLines';
import { LineChartWidget, useToggles } from './LineChartWidget';
import { StatItemWidget, TrendIndicatorWidget } from './statItems';

/**
 * The five loads go to LoadedParts together with onRefresh, and each one also goes to the box that
 * draws it. `sizes` feeds two charts: the contact trends and the list size.
 */
interface Props {
  /** How many contacts there are now, whatever the period. Without a count nobody can tell. */
  total: { label: string; count?: number };
  /** The chips that choose the period. */
  filters: ReactNode;
  /**
   * Holds the current period and, where there is one, the previous period that the trends are
   * measured against.
   */
  statistics: Load<PeriodStatistics<CampaignListSize>>;
  sizes: Load<TimeSeries<CampaignListSize>>;
  /**
   * Carries a `summary` beside the counts by origin. It has to be split off before the rest become
   * rows, or it would be listed as an origin itself.
   */
  subscriptions: Load<SubscriptionStatistics>;
  /**
   * Each field becomes a row, so a field that isn't the count of a reason would show up as one and
   * swell the sum.
   */
  removals: Load<RemovalStatistics>;
  locations: Load<readonly Location[]>;
  /** Tries again when nothing could be loaded. */
  onRefresh: () => Promise<unknown>;
}

export function CampaignFigures({ total, filters, statistics, sizes, subscriptions, removals, locations, onRefresh }: Props) {
  const s = useStyles();
  const { colors } = useTheme();
  // Held here, above Loaded, so that the lines a user switched off stay off even if the chart
  // below is unmounted while another period loads. The list size chart gets no toggles, as it has
  // a single line.
  const toggles = useToggles();
  return (
    <>
      <View style={s.total}>
        <Text style={s.label}>{total.label}</Text>
        <Text testID="totalListSubscribersText" style={s.count}>{total.count === undefined ? strings.notAvailableAbbr : formatInt(total.count)}</Text>
      </View>
      <View style={s.filters}>{filters}</View>
      <LoadedParts loads={[statistics, sizes, subscriptions, removals, locations]} onRefresh={onRefresh}>
        <DetailsBox title={strings.generalPerformance} wide>
          <Loaded load={statistics} height={262}>{(value) => <Performance {...value} />}</Loaded>
        </DetailsBox>
        <DetailsBox title={strings.contactTrendsOverTime}>
          <View style={[s.chart, s.high]}>
            <Loaded load={sizes}>
              {(series) => <LineChartWidget series={series} lines={[chartLines.newContacts, chartLines.deletedContacts]} toggles={toggles} />}
            </Loaded>
          </View>
        </DetailsBox>
        <DetailsBox title={strings.listSizeOverTime}>
          <View style={s.chart}>
            <Loaded load={sizes}>{(series) => <LineChartWidget series={series} lines={[chartLines.listSize]} />}</Loaded>
          </View>
        </DetailsBox>
        <CountsBox
          title={strings.howContactsWereAdded} load={subscriptions} label={strings.newText} color={colors.lima_lima} none={strings.noContactsAdded}
          counts={({ summary, ...origins }) => ({ rows: named(origins, subscriptionText), total: summary })}
        />
        <CountsBox
          title={strings.howContactsWereDeleted} load={removals} label={strings.deleted} color={colors.grenadier_grenadier}
          none={strings.noContactsDeleted} counts={(reasons) => ({ rows: named(reasons, removalText) })}
        />
        <CountsBox
          title={strings.location} load={locations} label={strings.contacts} color={colors.corious_corious} none={strings.noContactsAdded}
          counts={(countries) => ({ rows: countries.map(countryRow) })}
        />
      </LoadedParts>
    </>
  );
}

/**
 * Shows added, removed and their difference: 120 added and 45 removed give a balance of 75. The
 * balance is worked out here from the two counts, for both periods alike.
 */
function Performance({ current, previous }: PeriodStatistics<CampaignListSize>) {
  // One `value` function reads both periods, so a figure and its trend can't come from different
  // fields. Without a previous period there is no trend indicator. `lowerIsBetter` is set for
  // deletions alone, where a falling number is good news.
  const figure = (title: string, testID: string, value: (sizes: CampaignListSize) => number, lowerIsBetter?: boolean) => (
    <StatItemWidget
      title={title} value={formatInt(value(current))} testID={testID}
      trend={previous && <TrendIndicatorWidget trend={trend(value(current), value(previous))} lowerIsBetter={lowerIsBetter} />}
    />
  );
  return (
    <>
      {figure(strings.newText, 'generalPerformanceNewContactsText', (sizes) => sizes.addedSubscribers)}
      <DividerOnBoxWidget />
      {figure(strings.deleted, 'generalPerformanceDeletedContactsText', (sizes) => sizes.removedSubscribers, true)}
      <DividerOnBoxWidget />
      {figure(strings.balance, 'generalPerformanceBalanceText', (sizes) => sizes.addedSubscribers - sizes.removedSubscribers)}
    </>
  );
}

/**
 * Turns each key of the object into a row, zeros included; Breakdown drops those and sorts the
 * rest, so the order of the keys doesn't matter. Object.keys is typed as string[], hence the cast,
 * and at run time it also returns fields that the type doesn't mention.
 */
const named = <Name extends string>(counts: Record<Name, number>, text: (name: Name) => string) =>
  (Object.keys(counts) as Name[]).map((name): BreakdownRow => ({ name: text(name), count: counts[name] }));

/**
 * A missing or empty country code is shown as "other". Such rows aren't merged, so two of them can
 * carry the same name; Breakdown copes with that because it keys its rows by place.
 */
const countryRow = ({ countryCode, amount }: Location): BreakdownRow =>
  ({ name: countryCode ? localizedCountryName(countryCode) : strings.other, count: amount });

/**
 * `T` ties the load to `counts`, so each box turns its own kind of answer into the same rows.
 */
interface CountsProps<T> {
  title: string;
  load: Load<T>;
  label: string;
  color: string;
  /** What it says when there are none. */
  none: string;
  /** Without a total it is the sum of the rows. */
  counts: (value: T) => { rows: BreakdownRow[]; total?: number };
}

/**
 * Shared by the three boxes that split a number into parts. `counts` runs on the loaded value, and
 * its rows then lead either to the empty state or to a Breakdown.
 */
function CountsBox<T>({ title, load, label, color, none, counts }: CountsProps<T>) {
  return (
    <DetailsBox title={title}>
      <Loaded load={load} height={180}>
        {(value) => {
          const { rows, total } = counts(value);
          // Added up even when `counts` gives a total, because the rows decide whether there is
          // anything to show. Starting from 0 makes an empty list count as nothing instead of
          // throwing.
          const sum = rows.reduce((all, { count }) => all + count, 0);
          // Returning here also keeps Breakdown from dividing by a sum of zero. Past this point,
          // rows of 30 and 10 without a total fill their bars to 0.75 and 0.25; with a total of 50
          // they fill 0.6 and 0.2.
          if (sum === 0) return <EmptyStateSmallWidget title={none} message={strings.tryDifferentTimeRangeOrList} />;
          return <Breakdown label={label} rows={rows} total={total ?? sum} color={color} short />;
        }}
      </Loaded>
    </DetailsBox>
  );
}

/**
 * The charts take the height of what they stand in, so `chart` must set one. `high` comes after it
 * in the style array and replaces 250 with 300, which leaves room for the legend.
 */
const useStyles = makeStyles((t) => ({
  chart: { height: 250, marginTop: 16 },
  high: { height: 300 },
  total: { ...t.widget.boxDecoration, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 20, paddingVertical: 14 },
  label: { ...t.text.bodyText4, flex: 1, minWidth: 0 },
  count: t.text.number1,
  filters: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
}));
