// The figures of statistics boxes.
//   <StatItemWidget title={strings.newText} value={formatInt(added)} trend={before && <TrendIndicatorWidget trend={trend(added, before)} />} />
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { toPercent } from '../../format/numbers';
import { strings } from '../../l10n';
import { fonts } from '../../styles/fonts';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { InfoIconWidget } from '../controls/InfoIconWidget';

interface TrendProps {
  /** The change as a fraction: 0.29 is 29 %. */
  trend: number | undefined;
  /** A rise is bad, as with complaints. */
  lowerIsBetter?: boolean;
}

/**
 * A badge with the change in whole percent. An unknown trend is reckoned as 0, which gives it the
 * neutral look without an arrow, but its text says that there is no value.
 */
export function TrendIndicatorWidget({ trend, lowerIsBetter = false }: TrendProps) {
  const s = useStyles();
  const { colors } = useTheme();
  // Cut towards zero, so a change of less than one percent either way counts as none; -0.4 becomes
  // -0, which the text below turns into 0.
  const percent = trend === undefined ? 0 : Math.trunc(toPercent(trend));
  // Reads as `(percent > 0) !== lowerIsBetter`: a fall of 5 with `lowerIsBetter` is false against
  // true, hence good. The result means nothing at 0, so each use checks for 0 first.
  const good = percent > 0 !== lowerIsBetter;
  const Arrow = percent > 0 ? QmAssets.trendArrowUp : QmAssets.trendArrowDown;
  const color = percent === 0 ? colors.lightSlathe_lightSlathe : good ? colors.lima_lima : colors.grenadier_grenadier;
  // Later styles win: `change` narrows the left padding for the arrow, and `good` or `bad`
  // replaces the grey background.
  return (
    <View style={[s.badge, percent !== 0 && s.change, percent !== 0 && (good ? s.good : s.bad)]}>
      {percent !== 0 && <Arrow color={color} />}
      {/* `|| 0`: there is no -0 %. */}
      <Text style={[s.percent, { color }]}>{trend === undefined ? strings.notAvailableAbbr : `${percent || 0}%`}</Text>
    </View>
  );
}

/**
 * A count with its name, both ready to show. The label is also the React key, so it must be unique
 * among the lines of a figure.
 */
export interface StatLine {
  label: string;
  value: string;
  testID?: string;
}

interface StatProps {
  /**
   * Also passed to the info icon along with the description.
   */
  title: string;
  /** Already formatted. */
  value: string;
  /** What the figure tells, as a text with markup; it opens from an icon. */
  info?: string;
  /** A TrendIndicatorWidget. */
  trend?: ReactNode;
  /** The counts behind the figure. */
  lines?: readonly StatLine[];
  /**
   * Goes on the text of the value, not on the block around it.
   */
  testID?: string;
}

/** One figure of a box. */
export function StatItemWidget({ title, value, info, trend, lines = [], testID }: StatProps) {
  const s = useStyles();
  // A value of more than 10 characters gets the smaller font: 1,234,567 has 9 and stays large,
  // 1,234,567.89 has 12 and does not.
  return (
    <View style={s.item}>
      <View style={s.row}>
        <Text style={s.title}>{title}</Text>
        {info !== undefined && <InfoIconWidget title={title} description={info} />}
      </View>
      <View style={[s.row, s.value]}>
        <Text testID={testID} style={[s.number, value.length > 10 && s.longNumber]}>{value}</Text>
        {trend}
      </View>
      {lines.map((line, i) => (
        <View key={line.label} style={[s.row, i === 0 ? s.firstLine : s.line]}>
          <Text style={s.label}>{line.label}</Text>
          <Text testID={line.testID} style={s.count}>{line.value}</Text>
        </View>
      ))}
    </View>
  );
}

/**
 * `row` serves the title, the value and the lines alike. `flexShrink` on `number` lets a long
 * value give way to the trend beside it, and `flex: 1` on the labels pushes the counts to the
 * right edge.
 */
const useStyles = makeStyles((t) => ({
  badge: {
    flexDirection: 'row', alignItems: 'center', gap: 1, paddingHorizontal: 9, paddingVertical: 3, borderRadius: 20,
    backgroundColor: '#7990A11A',
  },
  change: { paddingLeft: 4 },
  good: { backgroundColor: t.colors.weakGreen_weakGreen },
  bad: { backgroundColor: t.colors.pinkBreeze_pinkBreeze },
  percent: { fontFamily: fonts.bold, fontSize: 13 },
  item: { paddingHorizontal: 20, paddingVertical: 15 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  title: { ...t.text.bodyText4, flex: 1 },
  value: { marginTop: 4 },
  number: { ...t.text.number1, flexShrink: 1 },
  longNumber: { fontSize: 22 },
  firstLine: { marginTop: 16 },
  line: { marginTop: 12 },
  label: { ...t.text.bodyText5, color: t.colors.slathe_pidgeon, flex: 1 },
  count: t.text.number4,
}));
