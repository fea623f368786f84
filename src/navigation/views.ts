// The views whose scripts load by themselves: the pages, and what the first page can do without. A script is fetched when its view
// first shows, or ahead of that by `fetchView`; a view that is there shows in the same frame.
import { type FunctionComponent, type ReactPromise, useEffect, useReducer } from 'react';

/** Tells where a view is: `() => import('../pages/contacts/ContactsPage').then((m) => m.ContactsPage)`. */
type ViewImport<V = unknown> = () => Promise<V>;
export type PageImport = ViewImport<FunctionComponent>;

type View<V> = Promise<V> & ReactPromise<V>;

const views = new Map<ViewImport, View<unknown>>();

/** The view as React's `use` takes it. One that couldn't be fetched is fetched again at the next call. */
export function viewOf<V>(from: ViewImport<V>): View<V> {
  const known = views.get(from) as View<V> | undefined;
  if (known && known.status !== 'rejected') return known;
  const view = from() as View<V>;
  views.set(from, view);
  // With these fields React shows what the promise holds without waiting for it.
  view.then(
    (value) => void Object.assign(view, { status: 'fulfilled', value }),
    (reason: unknown) => void Object.assign(view, { status: 'rejected', reason }),
  );
  return view;
}

/** Never fails: the view is fetched again when it shows. */
export const fetchView = (from: ViewImport): Promise<unknown> => viewOf(from).catch(() => {});

/** The next moment when the app has nothing to do. */
export const idle = () => new Promise((resolve) => (globalThis.requestIdleCallback ?? setTimeout)(resolve));

/** Fetches views ahead, each in a moment when the app has nothing to do. On the phone fetching means running. */
export async function fetchInIdle(all: readonly ViewImport[]) {
  for (const from of all) {
    // oxlint-disable-next-line no-await-in-loop -- one at a time, so that a tap never waits for several
    await idle();
    await fetchView(from);
  }
}

/** A view for a place that can do without it at first: it is fetched once it is `wanted`, and again until it is there. */
export function useView<V>(from: ViewImport<V>, wanted = true): V | undefined {
  const [tries, tryAgain] = useReducer((n: number) => n + 1, 0);
  const known = views.get(from) as View<V> | undefined;
  const view = known?.status === 'fulfilled' ? known.value : undefined;
  const missing = wanted && !view;
  useEffect(() => {
    if (!missing) return;
    viewOf(from).then(tryAgain, () => setTimeout(tryAgain, 1_000));
  }, [from, missing, tries]);
  return view;
}
