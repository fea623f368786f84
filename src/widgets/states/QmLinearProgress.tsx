import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { makeStyles } from '../../styles/theme';

interface Props {
  /** From 0 to 1; a part of nothing is 0. */
  value: number;
  height: number;
  color?: string;
  /** What is under way. Without it the bar is silent for screen readers: the figure beside it says the same. */
  label?: string;
}

export function QmLinearProgress({ value, height, color, label }: Props) {
  const s = useStyles();
  const percent = Math.round(Math.max(0, Math.min(1, Number.isFinite(value) ? value : 0)) * 1000) / 10;
  const values = { 'aria-valuemin': 0, 'aria-valuemax': 100, 'aria-valuenow': Math.round(percent) };
  return (
    <View role="progressbar" aria-label={label} aria-hidden={label === undefined} {...values} style={[s.track, { height, borderRadius: height / 2 }]}>
      <Animated.View
        style={[s.bar, { borderRadius: height / 2, width: `${percent}%` }, color === undefined ? s.gradient : { backgroundColor: color }]}
      />
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  track: { alignSelf: 'stretch', backgroundColor: t.colors.fog_slathe },
  bar: { height: '100%', ...t.widget.defaultBoxShadows, transitionProperty: 'width', transitionDuration: 200 },
  gradient: { backgroundImage: t.colors.progressLine },
}));
