import { useState } from 'react';
import { Animated, Easing } from 'react-native';
import { driver } from '../../../widgets/motion/motion';

/** How a card goes: `leave` lets what has the `look` fade and shrink, then calls back. */
export function useLeaving() {
  const [presence] = useState(() => new Animated.Value(1));
  const look = { opacity: presence, transform: [{ scale: presence.interpolate({ inputRange: [0, 1], outputRange: [0.1, 1] }) }] };
  const leave = (gone: () => void) =>
    Animated.timing(presence, { toValue: 0, duration: 400, easing: Easing.bezier(0.55, 0.055, 0.675, 0.19), ...driver }).start(gone);
  return { look, leave };
}
