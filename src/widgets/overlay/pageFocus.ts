// Keeps the browser's focus of each page, so that the keyboard goes on from there and not from the top: when the user returns to it from
// another page or from what stood above it, and when what had it is removed.
import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { onTopRoute, routes } from '../../navigation/stack';

const buttons = '[tabindex="0"]:not(input, textarea)';

/** Where the user is on a page: `element`, or what stands next to it once that has gone. */
function placeAt(element: HTMLElement, onGone: () => void) {
  const place = { element, forget: () => observer.disconnect() };
  const observer = new MutationObserver((changes) => {
    const gone = changes.find(({ removedNodes }) => [...removedNodes].some((node) => node.contains(place.element)));
    if (!gone || place.element.isConnected) return;
    const near: (Node | null)[] = [gone.nextSibling, gone.previousSibling];
    for (let around: Node | null = gone.target; around; around = around.parentNode) near.push(around);
    const next = near.map((node) => node instanceof Element && (node.matches(buttons) ? node : node.querySelector(buttons))).find(Boolean);
    if (!(next instanceof HTMLElement)) return;
    place.element = next;
    follow();
    onGone();
  });
  const follow = () => {
    observer.disconnect();
    for (let around = place.element.parentElement; around; around = around.parentElement) observer.observe(around, { childList: true });
  };
  follow();
  return place;
}

export function useFocusOfPages(covered: boolean) {
  const [places] = useState(() => new Map<string, ReturnType<typeof placeAt>>());
  const restore = () => {
    const open = routes();
    for (const [page, place] of places) {
      if (open.some(({ key }) => key === page)) continue;
      place.forget();
      places.delete(page);
    }
    const place = places.get(open.at(-1)?.key ?? '');
    if (!place) return;
    // Once the page shows again.
    setTimeout(() => {
      const lost = document.activeElement === document.body || document.activeElement?.closest('[inert]');
      if (lost) place.element.focus({ preventScroll: true });
    });
  };
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    const remember = ({ target }: FocusEvent) => {
      const page = routes().at(-1)?.key;
      // A text field would bring up a phone's keyboard.
      if (page === undefined || !(target instanceof HTMLElement) || target.matches('input, textarea') || target.closest('dialog, [role=dialog]')) return;
      places.get(page)?.forget();
      places.set(page, placeAt(target, restore));
    };
    document.addEventListener('focusin', remember);
    // The browser's own dialogs stand beside the app, and what has opened one may have gone meanwhile.
    document.addEventListener('close', restore, true);
    const stop = onTopRoute(restore);
    return () => {
      document.removeEventListener('focusin', remember);
      document.removeEventListener('close', restore, true);
      stop();
    };
  }, []);
  useEffect(() => {
    if (!covered) restore();
  }, [covered]);
}
