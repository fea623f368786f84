import { useEffect, useState } from 'react';
import { Platform } from 'react-native';

/** For React Native's own `Animated`: on the phone a motion runs beside the app. */
export const driver = { useNativeDriver: Platform.OS !== 'web' };

/** Gives a motion only while it runs: a browser would start it again whenever its page comes back into sight. */
export function useMotion<Motion extends { animationDuration: number }>(motion: Motion | undefined): Motion | undefined {
  const [done, setDone] = useState<Motion>();
  useEffect(() => {
    const timer = motion && setTimeout(() => setDone(motion), motion.animationDuration);
    return () => clearTimeout(timer);
  }, [motion]);
  return motion === done ? undefined : motion;
}
