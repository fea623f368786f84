import { isSameDay } from 'date-fns/isSameDay';
import { isInForeground, onForeground } from '../../platform/foreground';

/**
 * Calls the listener once the date has changed: at midnight, or when the user comes back to the app. Figures of a period load anew.
 * For what every return loads anew, `everyReturn` calls it then too, and once in the morning.
 */
export function onNewDay(listener: () => void, { everyReturn = false } = {}): () => void {
  let day = new Date();
  const look = (always = false) => {
    const now = new Date();
    const isNew = !isSameDay(now, day);
    day = now;
    if (isNew || always) listener();
  };
  const stopFollowing = onForeground(() => look(everyReturn));
  // While the user is away nobody needs it yet.
  const timer = setInterval(() => isInForeground() && look(), 60_000);
  return () => {
    clearInterval(timer);
    stopFollowing();
  };
}
