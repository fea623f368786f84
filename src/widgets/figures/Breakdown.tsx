import { Text, View } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { QmLinearProgress } from '../states/QmLinearProgress';

export interface BreakdownRow {
  name: string;
  count: number;
}

interface Props {
  /** What is counted. */
  label: string;
  /** Those with nothing to count don't show. */
  rows: readonly BreakdownRow[];
  total: number;
  color: string;
}

/** What a total is made of, the largest count first. */
export function Breakdown({ label, rows, total, color }: Props) {
  const s = useStyles();
  return (
    <View style={s.rows}>
      <Text style={s.label}>{label}</Text>
      {rows.filter(({ count }) => count > 0).sort((one, other) => other.count - one.count).map(({ name, count }) => (
        <View key={name} style={s.row}>
          <View style={s.line}>
            <Text style={s.name}>{name}</Text>
            <Text testID={`${name}CountText`} style={s.count}>{count}</Text>
          </View>
          <QmLinearProgress value={count / total} height={4} color={color} />
        </View>
      ))}
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  rows: { gap: 16 },
  label: { ...t.text.bodyText4, textAlign: 'right' },
  row: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { ...t.text.bodyText4, color: t.colors.graphite_white, flex: 1, minWidth: 0 },
  count: t.text.number4,
}));
