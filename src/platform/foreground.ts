import { AppState } from 'react-native';

export const isInForeground = () => AppState.currentState === 'active';

/** Tells the listener when the user leaves the app and when they come back. */
export function followForeground(listener: (inForeground: boolean) => void): () => void {
  const subscription = AppState.addEventListener('change', (now) => listener(now === 'active'));
  // Node has no such events.
  return () => subscription?.remove();
}

/** Calls the listener each time the user comes back to the app. */
export function onForeground(listener: () => void): () => void {
  let before = isInForeground();
  return followForeground((now) => {
    if (now && !before) listener();
    before = now;
  });
}
