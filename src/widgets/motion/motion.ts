import { useEffect, useState } from 'react';

/** Gives a motion only while it runs: a browser would start it again whenever its page comes back into sight. */
export function useMotion<Motion extends { animationDuration: number }>(motion: Motion | undefined): Motion | undefined {
  const [done, setDone] = useState<Motion>();
  useEffect(() => {
    const timer = motion && setTimeout(() => setDone(motion), motion.animationDuration);
    return () => clearTimeout(timer);
  }, [motion]);
  return motion === done ? undefined : motion;
}
