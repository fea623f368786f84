/*
 * Shows the total of each line above the chart that draws the same lines. Both take the same
 * series, lines and currency from the props, which go on to the chart unchanged. A line that is
 * switched off in the legend keeps its figure.
 */
import { Text, View } from 'react-native';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { chartTotal } from './chartLines';
import { chartNumber, type ChartProps, LineChartWidget } from './LineChartWidget';

/** A chart below the figures of its lines: one page of a pager. */
export function ChartWidget<T>(props: ChartProps<T>) {
  const s = useStyles();
  return (
    <View style={s.page}>
      <View style={s.figures}>
        {props.lines.map((line) => (
          <View key={line.title} style={s.figure}>
            <Text style={s.title}>{strings[line.title]}</Text>
            <Text testID={line.testID} style={s.value}>{chartNumber(chartTotal(line, props.series.data), props.currency)}</Text>
          </View>
        ))}
      </View>
      <LineChartWidget {...props} />
    </View>
  );
}

/**
 * `page` fills its parent, and the chart takes the height that the figures leave.
 */
const useStyles = makeStyles((t) => ({
  page: { flex: 1, paddingLeft: 20, paddingRight: 30, paddingVertical: 20, gap: 20 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 40, rowGap: 10 },
  figure: { gap: 10 },
  title: t.text.bodyText4,
  value: t.text.number1,
}));
