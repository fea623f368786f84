import { followForeground } from '../../platform/foreground';

/** Tells how many of these seconds are left, and when they are over. What it returns stops it. */
export function countDown(seconds: number, show: (left: number) => void, end: () => void): () => void {
  let over = performance.now() + seconds * 1000;
  // The phone's clock may be set meanwhile; the other one can't be, but stands still while the phone sleeps, with the app out of sight.
  const slept = () => Date.now() - performance.now();
  let before = slept();
  const stopFollowing = followForeground((inForeground) => {
    if (inForeground) over -= Math.max(0, slept() - before);
    before = slept();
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
