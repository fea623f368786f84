import { showErrorSheet } from '../overlays';
import type { Load } from './load';

/** What was loaded. After a failure the user can try again first; undefined when they leave it at that. */
export async function loadedOrRetried<T>(load: Load<T>): Promise<T | undefined> {
  const retry = async (close: () => void) => {
    await load.run();
    if (load.state === 'done') close();
  };
  if (load.state === 'error') await showErrorSheet(retry);
  return load.state === 'done' ? load.value : undefined;
}
