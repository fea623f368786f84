import { BackHandler } from 'react-native';

/** Calls the handler when the user goes back by the system's own means; the newest handler that answers true ends it. */
export function onBackButton(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
