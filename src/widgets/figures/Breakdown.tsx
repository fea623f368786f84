import { Text, View } from 'react-native';
import { capitalized } from '../../format/texts';
import { makeStyles } from '../../styles/theme';
import { ExpandableColumn } from '../boxes/detailBoxes';
import { QmLinearProgress } from '../states/QmLinearProgress';

export interface BreakdownRow {
  /** Others can be called the same. */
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
  /** Shows three rows until the user asks for all. */
  short?: boolean;
}

/** What a total is made of, the largest count first. */
export function Breakdown({ label, rows, total, color, short }: Props) {
  const s = useStyles();
  const shown = rows.filter(({ count }) => count > 0).sort((one, other) => other.count - one.count).map(({ name, count }, place) => (
    <View key={place} style={s.row}>
      <View style={s.line}>
        <Text style={s.name}>{capitalized(name)}</Text>
        <Text testID={`${name}CountText`} style={s.count}>{count}</Text>
      </View>
      <QmLinearProgress value={count / total} height={4} color={color} />
    </View>
  ));
  return (
    <View>
      <Text style={s.label}>{label}</Text>
      {short ? <ExpandableColumn rows={shown} /> : shown}
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  label: { ...t.text.bodyText4, textAlign: 'right' },
  row: { gap: 8, marginTop: 16 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { ...t.text.bodyText4, color: t.colors.graphite_white, flex: 1, minWidth: 0 },
  count: t.text.number4,
}));
