/** A value that a view shows and changes, wherever it is kept. */
export interface Bound<T> {
  readonly value: T;
  set: (value: T) => void;
}

/** One field of a controller: `search={bound(c, 'search')}`. The view that reads the value follows it. */
export const bound = <C extends object, K extends keyof C>(owner: C, key: K): Bound<C[K]> => ({
  get value() {
    return owner[key];
  },
  set: (value) => void (owner[key] = value),
});
