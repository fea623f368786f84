/*
 * Moves a view by one animated value that runs from 1 to 0, from which offset and scale are both
 * interpolated. `fly` puts the new flight into state, so that its style reaches the view, and
 * starts its motion; at the end the style is dropped.
 */
import { type RefObject, useState } from 'react';
import { Animated, Easing } from 'react-native';
import type { ViewElement } from '../motion/reachable';

/** The view that `useFlight` moves. */
export const FlyingView = Animated.View;

/** Lets a view come from another place and size to its own. */
export function useFlight(_view: RefObject<ViewElement>) {
  const [flight, setFlight] = useState<ReturnType<typeof flightFrom>>();
  const fly = (x: number, y: number, scale: number) => {
    const next = flightFrom(x, y, scale);
    setFlight(next);
    // A later `fly` may have replaced this flight by the time it ends. Only its own style is
    // removed then, or the newer flight would lose its transform halfway.
    next.motion.start(() => setFlight((now) => (now === next ? undefined : now)));
  };
  return { fly, style: flight?.style };
}

function flightFrom(x: number, y: number, scale: number) {
  // At 1 the view has the full offset and scale, at 0 its own: with an x of 120, a value of 0.5
  // gives 60.
  const way = new Animated.Value(1);
  const along = (outputRange: number[]) => way.interpolate({ inputRange: [0, 1], outputRange });
  return {
    motion: Animated.timing(way, { toValue: 0, duration: 300, easing: Easing.inOut(Easing.ease), useNativeDriver: true }),
    style: { transform: [{ translateX: along([0, x]) }, { translateY: along([0, y]) }, { scale: along([1, scale]) }] },
  };
}
