import { AppState } from 'react-native';

/** Calls the listener each time the user comes back to the app. */
export function onForeground(listener: () => void): () => void {
  let before = AppState.currentState;
  const subscription = AppState.addEventListener('change', (now) => {
    if (now === 'active' && before !== 'active') listener();
    before = now;
  });
  // Node has no such events.
  return () => subscription?.remove();
}
