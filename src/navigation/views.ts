// The views of the pages. The script of a page is fetched when the page first opens, or ahead of that by `fetchView`;
// a view that is there shows in the same frame.
import type { ComponentType, ReactPromise } from 'react';

/** Tells where a page's view is: `() => import('../pages/contacts/ContactsPage').then((m) => m.ContactsPage)`. */
export type PageImport = () => Promise<ComponentType>;

type View = Promise<ComponentType> & ReactPromise<ComponentType>;

const views = new Map<PageImport, View>();

/** The view as React's `use` takes it. One that couldn't be fetched stays so until `fetchView`. */
export const viewOf = (page: PageImport): View => views.get(page) ?? start(page);

function start(page: PageImport): View {
  const view = page() as View;
  views.set(page, view);
  // With these fields React shows what the promise holds without waiting for it.
  view.then((value) => Object.assign(view, { status: 'fulfilled', value }), (reason: unknown) => Object.assign(view, { status: 'rejected', reason }));
  return view;
}

/** Fetches a page's view, unless it is there. Never fails: the page shows what went wrong when it opens. */
export async function fetchView(page: PageImport): Promise<void> {
  const known = viewOf(page);
  await (known.status === 'rejected' ? start(page) : known).catch(() => {});
}
