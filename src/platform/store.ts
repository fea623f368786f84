import { createMMKV } from 'react-native-mmkv';

/** A box of keys and values that are read and written at once. */
export interface Store {
  getString(key: string): string | undefined;
  getBoolean(key: string): boolean | undefined;
  getNumber(key: string): number | undefined;
  set(key: string, value: string | boolean | number): void;
  remove(key: string): void;
  clearAll(): void;
  getAllKeys(): string[];
}

export const openStore = (id: string): Store => createMMKV({ id });
