import { type ReactElement, useEffect, useMemo, useRef, useState } from 'react';
import { ActivityIndicator, type NativeScrollEvent, type NativeSyntheticEvent, Platform, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { makeStyles, useTheme } from '../../styles/theme';
import { useNoClickAfter } from '../motion/swipes';

/** What the scrolling view inside takes: `<ScrollView {...scroll}>`. */
export interface ScrollProps {
  ref: (view: unknown) => void;
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  scrollEventThrottle: number;
  contentContainerStyle: ViewStyle;
}

interface Props {
  onRefresh: () => Promise<unknown>;
  /** Height of what lies over the top of the scrolling view; the sign of the refresh shows below it. */
  top?: number;
  /** Follows how far the content is scrolled. */
  onScroll?: (y: number) => void;
  children: (scroll: ScrollProps) => ReactElement;
}

const restsAt = 56;

/** Pulled down at its top by a finger or the mouse, the scrolling view inside refreshes. */
export function PullToRefresh({ onRefresh, top = 0, onScroll, children }: Props) {
  const s = useStyles();
  const { colors } = useTheme();
  const [atTop, setAtTop] = useState(true);
  const y = useSharedValue(0);
  const pull = useSharedValue(0);
  const pulled = useSharedValue(false);

  const [refreshing, setRefreshing] = useState(false);
  useEffect(() => {
    if (!refreshing) return;
    void onRefresh().finally(() => {
      pull.set(withTiming(0));
      setRefreshing(false);
    });
  }, [refreshing]);
  const [native, pan] = useMemo(() => {
    const own = Gesture.Native();
    const drag = Gesture.Pan().activeOffsetY(12).failOffsetY(-4).failOffsetX([-20, 20])
      .onBegin(() => {
        'worklet';
        pulled.set(false);
      })
      .onUpdate((e) => {
        'worklet';
        if (y.get() > 0) return;
        pull.set(Math.min(restsAt * 2, Math.max(0, e.translationY) / 2));
        pulled.set(true);
      })
      .onEnd(() => {
        'worklet';
        if (pull.get() > restsAt) {
          pull.set(withSpring(restsAt));
          scheduleOnRN(setRefreshing, true);
        } else {
          pull.set(withTiming(0));
        }
      })
      .simultaneousWithExternalGesture(own);
    return [own, drag];
  }, []);

  const follow = (to: number) => {
    y.set(to);
    setAtTop(to <= 0);
    onScroll?.(to);
  };
  const latest = useRef(follow);
  useEffect(() => {
    latest.current = follow;
  });
  // A view that takes the place of another, as the empty state does, starts at its top without telling.
  const [ref] = useState(() => (view: unknown) => {
    if (view) latest.current(0);
  });
  const scroll: ScrollProps = {
    ref,
    scrollEventThrottle: 16,
    onScroll: ({ nativeEvent }) => follow(nativeEvent.contentOffset.y),
    // At its top a browser must leave the pull to us, and only there.
    contentContainerStyle: { flexGrow: 1, ...(Platform.OS === 'web' && { touchAction: atTop ? 'pan-down' : 'auto' }) } as ViewStyle,
  };
  const frame = useNoClickAfter(pulled);

  const moved = useAnimatedStyle(() => ({ transform: [{ translateY: pull.get() }] }));
  const sign = useAnimatedStyle(() => ({
    opacity: interpolate(pull.get(), [8, restsAt], [0, 1]),
    transform: [{ translateY: pull.get() - restsAt }],
  }));
  return (
    <View ref={frame} style={s.frame}>
      <Animated.View aria-hidden pointerEvents="none" style={[s.sign, { top }, sign]}>
        <View style={s.disc}><ActivityIndicator size={22} color={colors.see_dodgerBlue} /></View>
      </Animated.View>
      <GestureDetector gesture={pan} touchAction="auto">
        <Animated.View style={[s.fill, moved]}>
          <GestureDetector gesture={native}>{children(scroll)}</GestureDetector>
        </Animated.View>
      </GestureDetector>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  frame: { flex: 1, overflow: 'hidden' },
  fill: { flex: 1 },
  sign: { position: 'absolute', left: 0, right: 0, height: restsAt, alignItems: 'center', justifyContent: 'center' },
  disc: { padding: 7, borderRadius: 18, backgroundColor: t.colors.white_graphite, ...t.widget.defaultBoxShadows },
}));

