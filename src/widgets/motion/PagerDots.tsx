/*
 * Draws a small button for each page and marks the current one. It doesn't keep the page itself: a
 * tap hands the index to `onTap`, and the mark moves once the caller passes a new `current`.
 */
import { View } from 'react-native';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from '../controls/OnTapWidget';

interface Props {
  count: number;
  current: number;
  onTap: (index: number) => void;
}

/** Tells which of some pages shows, and leads to the others. */
export function PagerDots({ count, current, onTap }: Props) {
  const s = useStyles();
  // Indexes count from 0 and the spoken pages from 1: of 3 dots, the first is labelled with 1 and
  // 3 and calls `onTap(0)`.
  return (
    <View style={s.dots}>
      {Array.from({ length: count }, (_, i) => (
        <OnTapWidget
          key={i} testID="dotIndicatorWidget" aria-label={strings.pageOf(i + 1, count)} aria-current={i === current}
          hitPadding={{ horizontal: 3, vertical: 12 }} style={[s.dot, i === current && s.current]} onTap={() => onTap(i)}
        />
      ))}
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  dots: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 6, paddingTop: 12 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: t.colors.silver_slathe },
  current: { backgroundColor: t.colors.see_dodgerBlue },
}));
