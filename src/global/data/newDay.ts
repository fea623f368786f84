import { isSameDay } from 'date-fns/isSameDay';
import { onForeground } from '../../platform/foreground';

/** Calls the listener once the date has changed: at midnight, or when the user comes back to the app. Figures of a period load anew. */
export function onNewDay(listener: () => void): () => void {
  let day = new Date();
  const look = () => {
    const now = new Date();
    if (isSameDay(now, day)) return;
    day = now;
    listener();
  };
  const stopFollowing = onForeground(look);
  const timer = setInterval(look, 60_000);
  return () => {
    clearInterval(timer);
    stopFollowing();
  };
}
