import { Text, View } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { QmLinearProgress } from '../states/QmLinearProgress';

export interface Part {
  name: string;
  count: number;
}

interface Props {
  /** What is counted. */
  label: string;
  /** Those with nothing to count don't show. */
  parts: readonly Part[];
  total: number;
  color: string;
}

/** What a total is made of, the largest part first. */
export function Breakdown({ label, parts, total, color }: Props) {
  const s = useStyles();
  return (
    <View style={s.parts}>
      <Text style={s.label}>{label}</Text>
      {parts.filter(({ count }) => count > 0).sort((one, other) => other.count - one.count).map(({ name, count }) => (
        <View key={name} testID={`${name}Part`} style={s.part}>
          <View style={s.line}>
            <Text style={s.name}>{name}</Text>
            <Text style={s.count}>{count}</Text>
          </View>
          <QmLinearProgress value={count / total} height={4} color={color} />
        </View>
      ))}
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  parts: { gap: 16 },
  label: { ...t.text.bodyText4, textAlign: 'right' },
  part: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { ...t.text.bodyText4, color: t.colors.graphite_white, flex: 1, minWidth: 0 },
  count: t.text.number4,
}));
