/*
 * Checks how overlays follow the page stack, the back key and each other, by changing the routes
 * and reading the shared overlays object. No view is mounted, so an overlay that was closed stays
 * in the list until its route goes.
 */
import { afterEach, expect, test } from 'vitest';
import { type RouteEntry, showStacks, sweep } from '../navigation/stack';
import { ask, overlays, showLockedDialog, showSheet, showSnackBar } from './overlays';

const routes = (...names: string[]): RouteEntry[] => names.map((name) => ({ key: name, name }));

/**
 * Makes the names the root stack, last one on top; the other levels have none.
 */
function goTo(...names: string[]) {
  showStacks({ get: (level) => (level === 'root' ? routes(...names) : undefined), set: () => {} });
  sweep();
}

const shown = () => overlays.snackBars[0]?.text;

// The overlays object is shared by the tests. No overlay here belongs to the route "end", so going
// there removes what a test has left open, such as the locked dialog.
afterEach(() => goTo('end'));

test('an overlay is covered by a page that opens above it, and closes with its own page', async () => {
  goTo('main', 'tags');
  const answer = ask({ title: 'Delete tag', message: 'Sure?' });
  goTo('main', 'tags', 'contact');
  expect(overlays.top).toBeUndefined();
  expect(overlays.back()).toBe(false);
  goTo('main', 'tags');
  expect(overlays.top).toMatchObject({ kind: 'dialog' });
  goTo('main');
  // The page "tags" has left the stack, so its dialog is removed and its promise resolves with
  // undefined instead of hanging.
  expect(await answer).toBeUndefined();
  expect(overlays.list).toEqual([]);
});

test('going back closes the top overlay only', async () => {
  goTo('main');
  const sheet = showSheet<string>(() => null);
  const answer = ask({ title: 'Leave', message: 'Sure?' });
  const [first] = overlays.list;
  expect(overlays.back()).toBe(true);
  expect(await answer).toBeUndefined();
  // The dialog is still in the list, but top skips it because open is false.
  expect(overlays.top).toBe(first);
  overlays.close(first!.id, 'chosen');
  expect(await sheet).toBe('chosen');
});

test('going back neither closes a locked dialog nor gets below it', () => {
  goTo('main');
  void showSheet(() => null);
  void showLockedDialog(() => null);
  const { top } = overlays;
  // True although nothing closed: the key press counts as used, so the page below doesn't go back
  // either.
  expect(overlays.back()).toBe(true);
  expect(overlays.top).toBe(top);
  expect(overlays.top).toMatchObject({ kind: 'lockedDialog' });
});

test('snack bars show one after the other, each text once', () => {
  showSnackBar('Saved', 'success');
  showSnackBar('No connection', 'error', 5000);
  // Dropped, as the same text still waits; otherwise the second dismissal below would show it
  // again.
  showSnackBar('No connection', 'error', 5000);
  expect(shown()).toBe('Saved');
  overlays.dismissSnackBar();
  expect(shown()).toBe('No connection');
  overlays.dismissSnackBar();
  expect(shown()).toBeUndefined();
  // The text may come again once its first bar is gone.
  showSnackBar('Saved', 'success');
  expect(shown()).toBe('Saved');
});
