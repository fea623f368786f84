import { followForeground } from '../../platform/foreground';

/** Tells how many of these seconds are left, and when they are over. What it returns stops it. */
export function countDown(seconds: number, show: (left: number) => void, end: () => void): () => void {
  let over = performance.now() + seconds * 1000;
  // Nobody can set this clock, but it stands still while the phone sleeps. The app is out of sight then, and the phone's own clock tells how long.
  const lead = () => Date.now() - performance.now();
  let before = lead();
  const stopFollowing = followForeground((inForeground) => {
    if (inForeground) over -= Math.max(0, lead() - before);
    before = lead();
  });
  const timer = setInterval(() => {
    const left = (over - performance.now()) / 1000;
    show(Math.max(0, Math.round(left)));
    if (left > 0) return;
    stop();
    end();
  }, 200);
  const stop = () => {
    clearInterval(timer);
    stopFollowing();
  };
  return stop;
}
