/*
 * Shows its children in a clipped box and lets pinch, one-finger drag and double tap change a
 * shared scale and offset, which a single animated style turns into a transform. Pinch and drag
 * both work from the snapshot that `begin` takes and can run together, while the double tap
 * competes with them. Every new offset goes through `within`, which relies on the box size that
 * `onLayout` stores; with the initial size of 0 the offsets stay 0.
 */
import type { ReactNode } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { GestureDetector, useCompetingGestures, usePanGesture, usePinchGesture, useSimultaneousGestures, useTapGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

const largest = 3;

/** Two fingers or a double tap enlarge what it holds, up to three times; one finger then moves it. */
export function ZoomView({ children }: { children: ReactNode }) {
  const size = useSharedValue({ width: 0, height: 0 });
  const scale = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const start = useSharedValue({ scale: 1, x: 0, y: 0 });

  const begin = () => {
    'worklet';
    // The events' scale and translation count from the start of a gesture, so they are applied to
    // this snapshot. Applied to the running values they would add up with each update.
    start.value = { scale: scale.value, x: x.value, y: y.value };
  };
  /** No side of the picture comes further in than the box's own. */
  const within = (place: number, side: number, by: number) => {
    'worklet';
    // Scaling works from the middle, so half of the gain hangs over on each side: a side of 300 at
    // scale 2 leaves 150, and the offset stays from -150 to 150. At scale 1 there is no room and
    // the picture sits centred.
    const room = (side * (by - 1)) / 2;
    return Math.max(-room, Math.min(room, place));
  };
  const pinch = usePinchGesture({
    onActivate: begin,
    onUpdate: (event) => {
      'worklet';
      scale.value = Math.max(1, Math.min(largest, start.value.scale * event.scale));
      // The offsets are limited again with the new scale, since pinching smaller takes away room
      // that they may still use.
      x.value = within(x.value, size.value.width, scale.value);
      y.value = within(y.value, size.value.height, scale.value);
    },
  });
  const pan = usePanGesture({
    maxPointers: 1,
    onActivate: begin,
    onUpdate: (event) => {
      'worklet';
      x.value = within(start.value.x + event.translationX, size.value.width, scale.value);
      y.value = within(start.value.y + event.translationY, size.value.height, scale.value);
    },
  });
  const doubleTap = useTapGesture({
    numberOfTaps: 2,
    onActivate: (event) => {
      'worklet';
      const next = scale.value > 1 ? 1 : largest;
      // What was tapped comes to the middle.
      const { width, height } = size.value;
      scale.value = withTiming(next);
      // In a box 300 wide a tap at 50 asks for (150 - 50) * 3 = 300, just the room at scale 3; a
      // tap at 20 asks for 390 and is held at 300. The limit uses `next`, because `scale` has only
      // begun to move there. Back at 1 the room is 0, so the offset returns to 0.
      x.value = withTiming(within((width / 2 - event.x) * next, width, next));
      y.value = withTiming(within((height / 2 - event.y) * next, height, next));
    },
  });
  const gesture = useCompetingGestures(doubleTap, useSimultaneousGestures(pinch, pan));
  const look = useAnimatedStyle(() => ({ transform: [{ translateX: x.value }, { translateY: y.value }, { scale: scale.value }] }));
  return (
    <GestureDetector gesture={gesture}>
      <View
        style={s.box}
        onLayout={({ nativeEvent: { layout } }: LayoutChangeEvent) => {
          size.value = { width: layout.width, height: layout.height };
        }}
      >
        <Animated.View testID="zoomed" style={[StyleSheet.absoluteFill, look]}>{children}</Animated.View>
      </View>
    </GestureDetector>
  );
}

const s = StyleSheet.create({ box: { flex: 1, overflow: 'hidden' } });
