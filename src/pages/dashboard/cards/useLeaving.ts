import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** How a card goes: `leave` lets what has the `look` fade and shrink, then calls back. */
export function useLeaving() {
  const presence = useSharedValue(1);
  const look = useAnimatedStyle(() => ({ opacity: presence.get(), transform: [{ scale: 0.1 + 0.9 * presence.get() }] }));
  const leave = (gone: () => void) => {
    presence.set(withTiming(0, { duration: 400, easing: Easing.bezier(0.55, 0.055, 0.675, 0.19) }, () => {
      'worklet';
      scheduleOnRN(gone);
    }));
  };
  return { look, leave };
}
