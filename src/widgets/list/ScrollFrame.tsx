import { type ComponentRef, type ReactElement, type ReactNode, useRef, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { makeStyles } from '../../styles/theme';
import { elementOf } from '../motion/reachable';
import { usePageColor } from '../page/pageColor';
import { PullToRefresh, type ScrollProps } from './PullToRefresh';

interface Props {
  onRefresh: () => Promise<unknown>;
  /** Leaves with the content that scrolls up, and is back as soon as it scrolls down. */
  header?: ReactNode;
  children: (scroll: ScrollProps & { ref: (view: unknown) => void }) => ReactElement;
}

const scrolls = (element: Element) => getComputedStyle(element).overflowY === 'auto';

/** What every list stands in: pull to refresh, and a header over its top. */
export function ScrollFrame({ onRefresh, header, children }: Props) {
  const s = useStyles();
  const backgroundColor = usePageColor();
  const [height, setHeight] = useState(header ? 64 : 0);
  /** How far the content has scrolled, and how much of the header has left. */
  const last = useRef({ y: 0, away: 0 });
  const away = useSharedValue(0);
  const covers = useSharedValue(0);

  const follow = (y: number) => {
    const before = last.current;
    const gone = Math.max(0, Math.min(height, before.away + y - before.y, y));
    last.current = { y, away: gone };
    away.set(gone);
    covers.set(y > gone + 1 ? 1 : 0);
  };
  // A view that takes the place of another, as the empty state does, starts at its top without telling.
  const [ref] = useState(() => (view: unknown) => {
    if (view) follow(0);
  });
  const show = () => {
    last.current.away = 0;
    away.set(withTiming(0));
  };
  const frame = useRef<ComponentRef<typeof View>>(null);
  // A browser's wheel scrolls what it turns over, and the header isn't part of the list.
  const wheel = {
    onWheel: ({ deltaY }: { deltaY: number }) => {
      Array.from(elementOf(frame.current)?.querySelectorAll('*') ?? []).find(scrolls)?.scrollBy(0, deltaY);
    },
  };
  const place = useAnimatedStyle(() => ({ transform: [{ translateY: -away.get() }] }));
  const shadow = useAnimatedStyle(() => ({ opacity: covers.get() }));
  return (
    <View ref={frame} style={s.frame}>
      {header && (
        <Animated.View
          {...wheel}
          style={[s.header, { backgroundColor }, place]}
          onLayout={({ nativeEvent: { layout } }: LayoutChangeEvent) => setHeight(layout.height)}
          // Whoever reaches it by keyboard sees it.
          onFocus={show}
        >
          <Animated.View style={[StyleSheet.absoluteFill, s.shadow, { backgroundColor }, shadow]} />
          {header}
        </Animated.View>
      )}
      <PullToRefresh onRefresh={onRefresh} top={height} onScroll={follow}>
        {({ contentContainerStyle, ...scroll }) => children({ ...scroll, ref, contentContainerStyle: { ...contentContainerStyle, paddingTop: height } })}
      </PullToRefresh>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  frame: { flex: 1, overflow: 'hidden' },
  // First in the tree, so that the keyboard comes to it before the rows.
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
  shadow: t.widget.defaultBoxShadows,
}));
