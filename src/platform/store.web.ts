import type { Store } from './store';

interface Place extends Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> {
  keys(): string[];
}

const memory = new Map<string, string>();
const inMemory: Place = {
  getItem: (key) => memory.get(key) ?? null,
  setItem: (key, value) => void memory.set(key, value),
  removeItem: (key) => void memory.delete(key),
  keys: () => [...memory.keys()],
};

/** The browser's storage; a browser that refuses it, and Node, keep the values until the end of the run. */
function place(): Place {
  try {
    const kept = window.localStorage;
    return {
      getItem: (key) => kept.getItem(key),
      setItem: (key, value) => kept.setItem(key, value),
      removeItem: (key) => kept.removeItem(key),
      keys: () => Object.keys(kept),
    };
  } catch {
    return inMemory;
  }
}

/** Each value stands under the store's id, a slash and its key. */
export function openStore(id: string): Store {
  const kept = place();
  const getString = (key: string) => kept.getItem(`${id}/${key}`) ?? undefined;
  const getAllKeys = () => kept.keys().filter((key) => key.startsWith(`${id}/`)).map((key) => key.slice(id.length + 1));
  const remove = (key: string) => kept.removeItem(`${id}/${key}`);
  return {
    getString,
    getBoolean(key) {
      const value = getString(key);
      return value === undefined ? undefined : value === 'true';
    },
    getNumber(key) {
      const value = getString(key);
      return value === undefined ? undefined : Number(value);
    },
    set: (key, value) => kept.setItem(`${id}/${key}`, String(value)),
    remove,
    clearAll: () => getAllKeys().forEach(remove),
    getAllKeys,
  };
}
