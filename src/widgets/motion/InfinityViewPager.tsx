import { Children, type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { makeStyles } from '../../styles/theme';
import { PagerDots } from './PagerDots';
import { useReachable } from './reachable';
import { ownSwipe, useOwnPull } from './swipes';

interface Props {
  /** The pages. After the last one comes the first again. */
  children?: ReactNode;
  /** Of the pages; the dots stand below them. Without it the pager takes the free height. */
  height?: number;
  /** The pages are all as high as the highest: larger text needs more room than `height`. */
  grows?: boolean;
  /** The page to begin with, and how wide it is drawn already: the pager takes over from a place that showed it. */
  from?: { index: number; width: number };
}

const motion = { duration: 220 };

/** Pages to swipe through, with dots below them that tell which one shows. */
export function InfinityViewPager({ children, height, grows, from = { index: 0, width: 0 } }: Props) {
  const s = useStyles();
  const pages = Children.toArray(children);
  const [width, setWidth] = useState(from.width);
  const [highest, setHighest] = useState(0);
  /** Counts on without an end; the page is its remainder. */
  const [position, setPosition] = useState(from.index);
  const shown = useSharedValue(from.index);
  const start = useSharedValue(0);
  /** Where the page rests or is on its way to: a new swipe can begin before `position` has followed the last one. */
  const goal = useSharedValue(from.index);
  const swiped = useSharedValue(false);
  const view = useOwnPull(swiped);
  const indexOf = (at: number) => ((at % pages.length) + pages.length) % pages.length;
  const current = indexOf(position);

  const goTo = (index: number) => {
    const at = position + index - current;
    // From further away it comes as a neighbour does: only neighbours are there to be seen.
    if (at !== position) shown.value = at - Math.sign(at - position);
    shown.value = withTiming(at, motion);
    goal.value = at;
    setPosition(at);
  };
  const pan = usePanGesture({
    enabled: pages.length > 1 && width > 0,
    activeOffsetX: [-10, 10],
    failOffsetY: [-10, 10],
    // @ts-expect-error -- the types know it of the detector only, which forgets it whenever the gesture changes
    touchAction: 'pan-y',
    onBegin: () => {
      'worklet';
      swiped.set(false);
    },
    onActivate: () => {
      'worklet';
      swiped.set(true);
      start.value = shown.value;
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      shown.value = Math.max(goal.value - 1, Math.min(goal.value + 1, start.value - translationX / width));
    },
    onDeactivate: ({ translationX, velocityX }) => {
      'worklet';
      // Flung, a page turns at once, else from a third of its width on: a busy browser takes a quick swipe for a slow one.
      const push = Math.abs(velocityX) > 400 ? -Math.sign(velocityX) * 0.5 : -Math.sign(translationX) * 0.17;
      goal.value += Math.max(-1, Math.min(1, Math.round(push - translationX / width)));
      shown.value = withTiming(goal.value, motion);
      scheduleOnRN(setPosition, goal.value);
    },
  });
  const move = useAnimatedStyle(() => ({ transform: [{ translateX: -shown.value * width }] }));
  const mounted = pages.length > 1 ? [position - 1, position, position + 1] : [position];
  return (
    <View ref={view} {...ownSwipe} style={height === undefined && s.pager}>
      <GestureDetector gesture={pan}>
        <View style={[s.window, height === undefined ? s.free : { height: Math.max(height, highest) }]} onLayout={(event) => setWidth(event.nativeEvent.layout.width)}>
          <Animated.View style={[s.pager, move]}>
            {width > 0 && mounted.map((at) => (
              <Page key={at} shown={at === position} left={at * width} width={width}>
                {grows
                  ? <View onLayout={({ nativeEvent }) => setHighest((before) => Math.max(before, nativeEvent.layout.height))}>{pages[indexOf(at)]}</View>
                  : pages[indexOf(at)]}
              </Page>
            ))}
          </Animated.View>
        </View>
      </GestureDetector>
      <PagerDots count={pages.length} current={current} onTap={goTo} />
    </View>
  );
}

function Page({ shown, left, width, children }: { shown: boolean; left: number; width: number; children: ReactNode }) {
  const s = useStyles();
  const page = useReachable(shown);
  return <View ref={page} aria-hidden={!shown} style={[s.page, { left, width }]}>{children}</View>;
}

const useStyles = makeStyles(() => ({
  pager: { flex: 1, alignSelf: 'stretch' },
  window: { overflow: 'hidden' },
  free: { flex: 1 },
  page: { position: 'absolute', top: 0, bottom: 0 },
}));
