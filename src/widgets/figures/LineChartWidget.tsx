// <LineChartWidget series={c.chart.value} lines={[chartLines.newContacts, chartLines.deletedContacts]} toggles={toggles} />
// takes the height of what it stands in. `toggles` come from `useToggles()`, at a place that lives as long as the user's choice should.
import { useState } from 'react';
import { Text, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import type { TimeSeries } from '../../api/timeRange';
import { getLocalizedAmount } from '../../format/money';
import { formatInt } from '../../format/numbers';
import { strings } from '../../l10n';
import { fonts } from '../../styles/fonts';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import type { Bound } from '../controls/bound';
import { OnTapWidget } from '../controls/OnTapWidget';
import { SidewaysRow } from '../motion/SidewaysRow';
import { axisMaximum, axisValues, chartSlots, labelledSlots, slotValues } from './chart';
import { type ChartLine, chartTotal } from './chartLines';
import { ChartPlot } from './ChartPlot';

/** The titles of the lines that are switched off. */
type Toggles = Bound<readonly string[]>;

/**
 * The list starts empty, so at first every line is shown. `set` replaces the whole list, so a
 * caller has to pass on the titles that should stay off.
 */
export function useToggles(): Toggles {
  const [value, set] = useState<readonly string[]>([]);
  return { value, set };
}

/**
 * `T` is one entry of the series, and each line knows how to read its own number from it. The same
 * lines can therefore be drawn from any series of that type.
 */
export interface ChartProps<T> {
  series: TimeSeries<T>;
  lines: readonly ChartLine<T>[];
  /** The code of the currency that the values are amounts of. */
  currency?: string;
  /** With them there is a legend, in which the user switches lines off and on. */
  toggles?: Toggles;
}

/**
 * Without a currency the fraction is cut off, not rounded: 12.9 becomes 12 and -12.9 becomes -12.
 * With one, the amount is passed on whole. Axis, tooltip and totals may differ in form, as the
 * axis doesn't use this.
 */
export const chartNumber = (value: number, currency?: string) =>
  (currency === undefined ? formatInt(Math.trunc(value)) : getLocalizedAmount(currency, value));

/** Between two times below the chart. */
const apart = 10;

/**
 * Goes by the number of characters, not by the drawn width, and the first of equals wins. The list
 * must not be empty, since reduce has no start value here.
 */
const longest = (texts: readonly string[]) => texts.reduce((a, b) => (b.length > a.length ? b : a));

/**
 * Spreads the values over time slots, finds the axis maximum of the visible lines and hands both
 * to ChartPlot. How many labels fit depends on sizes known only after layout, so the first render
 * works with zeros and onLayout brings another one.
 */
export function LineChartWidget<T>({ series, lines, currency, toggles }: ChartProps<T>) {
  const s = useStyles();
  const { colors } = useTheme();
  const [plot, setPlot] = useState({ width: 0, height: 0 });
  // Measured from an invisible copy of the longest time. n labels with gaps between them need n *
  // (label + apart) - apart, which is why `apart` is added to both sides of the division: 300 wide
  // with labels of 40 gives 310 / 50, room for 6.
  const [labelWidth, setLabelWidth] = useState(0);
  const { dates, short, long } = chartSlots(series);
  const times = dates.map(short);
  // Keeps the lines that are switched off, with `shown` false: the legend must still offer them,
  // and ChartPlot needs them to let a line sink and rise. Toggles are matched by the title's key,
  // not by its translation.
  const drawn = lines.map((line) => ({
    line,
    title: strings[line.title],
    color: colors[line.color],
    shown: !toggles?.value.includes(line.title),
    values: slotValues(series.data.map(line.value), dates.length, line.lasting),
  }));
  // The axis and the spoken summary follow these alone, so switching off the largest line lets the
  // smaller ones use the full height.
  const visible = drawn.filter(({ shown }) => shown);
  const top = axisMaximum(Math.max(...visible.flatMap(({ values }) => values)));
  // The second argument is the number of steps that fit: a plot 320 high gives 10 at 32 each, or
  // 16 at 20 each when the top is below 10. `place` is shared by label and grid line, so they stay
  // level: 25 of 100 sits at 25%.
  const axis = axisValues(top, plot.height / (top < 10 ? 20 : 32)).map((value) => ({
    // Long numbers would leave no room for the chart.
    text: top < 100_000 ? String(value) : formatInt(value),
    place: { bottom: `${(value / top) * 100}%` } as const,
  }));

  return (
    <View style={s.chart}>
      <View style={s.row}>
        <View aria-hidden style={s.axis}>
          {/* The longest label gives the axis its width. */}
          <Text style={[s.label, s.measure]}>{longest(axis.map(({ text }) => text))}</Text>
          <Animated.View key={top} entering={FadeIn.duration(500)} style={s.fill}>
            {axis.map(({ text, place }) => <View key={text} style={[s.value, place]}><Text style={s.label}>{text}</Text></View>)}
          </Animated.View>
        </View>
        <View style={s.fill}>
          <View style={s.fill} onLayout={(event) => setPlot(event.nativeEvent.layout)}>
            <Animated.View key={top} entering={FadeIn.duration(500)} style={s.fill}>
              {axis.map(({ text, place }) => <View key={text} style={[s.gridLine, place]} />)}
            </Animated.View>
            <ChartPlot
              lines={drawn} top={top} names={dates.map(long)} number={(value) => chartNumber(value, currency)}
              period={`${long(dates[0]!)} – ${long(dates.at(-1)!)}`}
              summary={visible.map(({ line, title }) => `${title}: ${chartNumber(chartTotal(line, series.data), currency)}`).join(', ')}
            />
          </View>
          <View aria-hidden style={s.times}>
            <Text style={[s.label, s.measure, s.aside]} onLayout={(event) => setLabelWidth(event.nativeEvent.layout.width)}>
              {longest(times)}
            </Text>
            {labelledSlots(dates.length, (plot.width + apart) / (labelWidth + apart)).map((slot) => (
              <Text key={slot} numberOfLines={1} style={s.label}>{times[slot]}</Text>
            ))}
          </View>
        </View>
      </View>
      {toggles && (
        <SidewaysRow style={s.legend} contentContainerStyle={s.entries}>
          {drawn.map(({ line, title, color, shown }) => {
            // Taking the title out first means that it can't get into the list twice. With "a"
            // off, switching "b" off sets ["a", "b"]; switching "a" on again then sets ["b"].
            const others = toggles.value.filter((one) => one !== line.title);
            const toggle = () => toggles.set(shown ? [...others, line.title] : others);
            // The last visible line gets no toggle. With none left, Math.max would have no values
            // and return -Infinity as the base of the axis.
            const onlyOne = shown && visible.length === 1;
            return <ChartToggle key={title} title={title} color={color} shown={shown} onToggle={onlyOne ? undefined : toggle} />;
          })}
        </SidewaysRow>
      )}
    </View>
  );
}

/**
 * Keeps no state: `shown` comes from the toggles, and a tap comes back as a new `shown` through
 * them.
 */
function ChartToggle({ title, color, shown, onToggle }: { title: string; color: string; shown: boolean; onToggle?: () => void }) {
  const s = useStyles();
  return (
    <OnTapWidget role="checkbox" aria-checked={shown} aria-label={title} hitPadding={10} style={s.entry} onTap={onToggle}>
      <View style={[s.disc, { borderColor: color }, shown && { backgroundColor: color }]}>{shown && <QmAssets.tickIcon size={14} />}</View>
      <Text style={s.title}>{title}</Text>
    </OnTapWidget>
  );
}

/**
 * `axis.marginBottom` equals `times.height`, so that the axis is as high as the plot and the
 * percentages mean the same in both; change them together. `value` has no height and centres its
 * text, which puts the middle of a label on its grid line. `measure` hides a text and takes up no
 * height, but keeps its width.
 */
const useStyles = makeStyles((t) => ({
  chart: { flex: 1 },
  row: { flex: 1, flexDirection: 'row' },
  fill: { flex: 1 },
  axis: { marginRight: 12, marginBottom: 30 },
  measure: { height: 0, opacity: 0 },
  aside: { position: 'absolute' },
  value: { position: 'absolute', right: 0, height: 0, justifyContent: 'center' },
  label: { fontFamily: fonts.semiBold, fontSize: 13, color: t.colors.slathe_pidgeon },
  gridLine: { position: 'absolute', left: 0, right: 0, height: 1, marginBottom: -0.5, backgroundColor: t.colors.silver_slathe },
  // Larger text is higher than the row.
  times: { height: 30, paddingTop: 12, flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: apart },
  // The entries' tap areas reach beyond the row, which would cut them off.
  legend: { flexGrow: 0, marginTop: 10, marginBottom: -10 },
  entries: { paddingVertical: 10, gap: 32 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 10, height: 24 },
  disc: {
    width: 24, height: 24, borderRadius: 12, borderWidth: 2, alignItems: 'center', justifyContent: 'center',
    backgroundColor: t.colors.white_graphite, ...t.widget.defaultBoxShadows,
  },
  title: t.text.bodyText4,
}));
