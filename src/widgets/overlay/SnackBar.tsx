/*
 * Shows one snack bar at a time, the first in `overlays.snackBars`. Its timer and a tap both end
 * in `dismissSnackBar`. When another bar becomes the first, it gets a time stamp and a timer of
 * its own, since both depend on `bar`.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo } from 'react';
import { Pressable, Text } from 'react-native';
import Animated, { Easing, SlideInDown, SlideOutDown } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { overlays } from '../../global/overlays';
import { makeStyles, useTheme } from '../../styles/theme';

/** Stands above everything else. A tap sends it away before its time. */
export const SnackBar = observer(() => {
  const s = useStyles();
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  // Undefined while the list is empty. The hooks below run even then, so the early return has to
  // stay after them.
  const [bar] = overlays.snackBars;
  // For the tap below: one that comes 200 ms after this is ignored, one after 400 ms dismisses the
  // bar.
  const shownAt = useMemo(() => Date.now(), [bar]);
  useEffect(() => {
    const timer = bar && setTimeout(overlays.dismissSnackBar, bar.duration);
    return () => clearTimeout(timer);
  }, [bar]);
  if (!bar) return null;
  const fills = { success: colors.greenColor, info: colors.sky_azure, error: colors.redColor, warning: colors.sun_sun };
  const color = bar.type === 'warning' ? colors.graphite_graphite : colors.white;
  // A finger that was down when it came meant what it covers.
  const dismiss = () => Date.now() - shownAt > 300 && overlays.dismissSnackBar();
  const motion = Easing.bezier(0, 0.55, 0.45, 1);
  // The text is the key: a bar with another text is a new view, which slides in while the old one
  // slides out. One with the same text takes over the view and doesn't slide.
  return (
    <Animated.View
      key={bar.text}
      role={bar.type === 'error' ? 'alert' : 'status'}
      aria-live="polite"
      entering={SlideInDown.duration(200).easing(motion)}
      exiting={SlideOutDown.duration(200).easing(motion)}
      style={s.place}
    >
      <Pressable style={[s.bar, { backgroundColor: fills[bar.type], paddingBottom: 30 + bottom }]} onPress={dismiss}>
        {bar.title !== undefined && <Text style={[s.title, { color }]}>{bar.title}</Text>}
        <Text style={[s.text, { color }]}>{bar.text}</Text>
      </Pressable>
    </Animated.View>
  );
});

/**
 * The bar's bottom padding is set where it is drawn, since it depends on the inset: with 34 below,
 * it is 30 + 34 = 64.
 */
const useStyles = makeStyles((t) => ({
  place: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  bar: { ...t.widget.defaultBoxShadows, borderTopLeftRadius: 5, borderTopRightRadius: 5, paddingHorizontal: 20, paddingTop: 20 },
  title: { ...t.text.header3, marginBottom: 4 },
  text: { ...t.text.bodyText1, lineHeight: 21 },
}));
