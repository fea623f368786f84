import { Children, type ReactNode, useMemo, useState } from 'react';
import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { makeStyles } from '../styles/theme';

interface Props {
  /** The pages. After the last one comes the first again. */
  children: ReactNode;
  /** Without it the pager takes the free height. */
  height?: number;
  onPageChanged?: (index: number) => void;
}

const beside = [-1, 0, 1];

/** Pages to swipe through, with dots below them that tell which one shows. */
export function InfinityViewPager({ children, height, onPageChanged }: Props) {
  const s = useStyles();
  const pages = Children.toArray(children);
  const [width, setWidth] = useState(0);
  /** Counts on without an end; the page is its remainder. */
  const [position, setPosition] = useState(0);
  const shown = useSharedValue(0);
  const start = useSharedValue(0);
  const indexOf = (at: number) => ((at % pages.length) + pages.length) % pages.length;

  const settle = (at: number) => {
    if (at === position) return;
    setPosition(at);
    onPageChanged?.(indexOf(at));
  };
  const pan = useMemo(
    () =>
      Gesture.Pan()
        .enabled(pages.length > 1 && width > 0)
        .activeOffsetX([-10, 10])
        .failOffsetY([-10, 10])
        .onStart(() => {
          'worklet';
          start.value = shown.value;
        })
        .onUpdate(({ translationX }) => {
          'worklet';
          shown.value = Math.max(position - 1, Math.min(position + 1, start.value - translationX / width));
        })
        .onEnd(({ velocityX }) => {
          'worklet';
          const flung = Math.abs(velocityX) > 400 ? -Math.sign(velocityX) * 0.5 : 0;
          const next = Math.max(position - 1, Math.min(position + 1, Math.round(shown.value + flung)));
          shown.value = withTiming(next, { duration: 220 });
          scheduleOnRN(settle, next);
        }),
    [pages.length, width, position, onPageChanged],
  );
  const move = useAnimatedStyle(() => ({ transform: [{ translateX: -shown.value * width }] }));
  return (
    <View style={height === undefined ? s.pager : { height }}>
      <GestureDetector gesture={pan} touchAction="pan-y">
        <View style={s.window} onLayout={(event) => setWidth(event.nativeEvent.layout.width)}>
          <Animated.View style={[s.pager, move]}>
            {width > 0 && beside.map((side) => position + side).map((at) => (
              <View key={at} aria-hidden={at !== position} style={[s.page, { width, left: at * width }]}>{pages[indexOf(at)]}</View>
            ))}
          </Animated.View>
        </View>
      </GestureDetector>
      <View style={s.dots}>
        {pages.map((_, i) => <View key={i} testID="dotIndicatorWidget" style={[s.dot, i === indexOf(position) && s.current]} />)}
      </View>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  pager: { flex: 1, alignSelf: 'stretch' },
  window: { flex: 1, overflow: 'hidden' },
  page: { position: 'absolute', top: 0, bottom: 0 },
  dots: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 6, paddingTop: 12 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: t.colors.silver_slathe },
  current: { backgroundColor: t.colors.see_dodgerBlue },
}));
