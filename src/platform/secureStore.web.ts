import type { secureStore as phone } from './secureStore';
import { openStore } from './store';

// A browser has no safer place that outlives a reload.
const store = openStore('secure');

export const secureStore: typeof phone = {
  get: (key) => store.getString(key),
  set: (key, value) => store.set(key, value),
  wipe: (key) => store.remove(key),
};
