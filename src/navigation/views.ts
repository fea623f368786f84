// The views of the pages. The script of a page is fetched when the page first opens, or ahead of that by `fetchView`;
// a view that is there shows in the same frame.
import type { ComponentType, ReactPromise } from 'react';

/** Tells where a page's view is: `() => import('../pages/contacts/ContactsPage').then((m) => m.ContactsPage)`. */
export type PageImport = () => Promise<ComponentType>;

type View = Promise<ComponentType> & ReactPromise<ComponentType>;

const views = new Map<PageImport, View>();

/** The view as React's `use` takes it. */
export function viewOf(page: PageImport): View {
  const known = views.get(page);
  if (known) return known;
  const view = page() as View;
  views.set(page, view);
  // With these fields React shows what the promise holds without waiting for it.
  view.then(
    (value) => void Object.assign(view, { status: 'fulfilled', value }),
    (reason: unknown) => void Object.assign(view, { status: 'rejected', reason }),
  );
  return view;
}

/** Lets a view that couldn't be fetched be fetched again. */
export function forgetFailed(page: PageImport) {
  if (views.get(page)?.status === 'rejected') views.delete(page);
}

/** Never fails: the page tries again when it opens. */
export const fetchView = (page: PageImport): Promise<unknown> => viewOf(page).catch(() => {});

/** Fetches pages ahead, each in a moment when the app has nothing to do. On the phone fetching means running. */
export async function fetchInIdle(pages: readonly PageImport[]) {
  for (const page of pages) {
    // oxlint-disable-next-line no-await-in-loop -- one at a time, so that a tap never waits for several
    await new Promise((resolve) => (globalThis.requestIdleCallback ?? setTimeout)(resolve));
    await fetchView(page);
  }
}
