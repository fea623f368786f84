import { getItem, setItem } from 'expo-secure-store';

/** Keeps secrets in the phone's own secure store. Every call takes effect at once, so that none can overtake another. */
export const secureStore = {
  get: (key: string): string | undefined => getItem(key) || undefined,
  set: (key: string, value: string) => setItem(key, value),
  /** Overwrites the secret; deleting is asynchronous and could hit a newer one. */
  wipe: (key: string) => setItem(key, ''),
};
