// Keeps the browser's focus of each page, so that the keyboard goes on from there and not from the top: when the user returns to it from
// another page or from what stood above it, and when what had it is removed. A page that opens begins at its title, and a screen reader says it.
import { type ComponentRef, useEffect, useLayoutEffect, useRef } from 'react';
import type { Text } from 'react-native';
import { useRoute } from '../../navigation/page';
import { isShown, onTopRoute, routes, scopeOf } from '../../navigation/stack';
import { elementOf } from '../motion/reachable';
import { isFocusedByKeyboard } from './modal';
import type * as phone from './pageFocus';

const buttons = '[tabindex="0"]:not(input, textarea)';

/** Where the user is on a page: at `element`, or at what stands next to it once that has gone. */
class Place {
  element: HTMLElement;
  /** From the element up. */
  private path: Element[] = [];
  private readonly observer = new MutationObserver((changes) => {
    const next = this.element.isConnected ? undefined : nextTo(this.path, changes);
    if (!next) return;
    this.element = next;
    this.follow();
    restore();
  });

  constructor(element: HTMLElement) {
    this.element = element;
    this.follow();
  }

  onClose() {
    this.observer.disconnect();
  }

  private follow() {
    this.observer.disconnect();
    this.path = [];
    for (let around: Element | null = this.element; around; around = around.parentElement) {
      this.path.push(around);
      this.observer.observe(around, { childList: true });
    }
  }
}

/** What comes after a removed element, or else before it, from as near as possible. */
function nextTo(path: Element[], changes: MutationRecord[]): HTMLElement | undefined {
  const rest = path.findIndex(({ isConnected }) => isConnected);
  let before: Node | null | undefined = path[rest - 1];
  // What stood beside it may have gone too.
  while (before && !before.isConnected) {
    const gone: Node = before;
    before = changes.find(({ removedNodes }) => [...removedNodes].includes(gone))?.previousSibling;
  }
  const start = before ?? path[rest]!;
  const isAfter = (node: Node) => start.compareDocumentPosition(node) & Node.DOCUMENT_POSITION_FOLLOWING && !before?.contains(node);
  for (const around of path.slice(rest)) {
    const near = [...around.querySelectorAll<HTMLElement>(buttons)];
    if (near.length > 0) return near.find(isAfter) ?? near.at(-1);
  }
}

const shownPage = () => [...routes(), ...routes('section')].findLast(({ key }) => isShown(key))?.key;

function remember(page: string, element: HTMLElement) {
  const scope = scopeOf(page);
  scope.remove(Place);
  scope.add(Place, new Place(element));
}

/** Gives the focus back to the page that the user sees, unless something there has it. */
function restore() {
  const page = shownPage();
  const place = page && scopeOf(page).find(Place);
  // Once the page shows.
  if (place) setTimeout(() => {
    const now = document.activeElement ?? document.body;
    const isLost = now === document.body || now.closest('[inert]') || getComputedStyle(now).visibility === 'hidden';
    if (!isLost) return;
    place.element.focus({ preventScroll: true });
    // What stands above it may have grown meanwhile.
    if (isFocusedByKeyboard()) place.element.scrollIntoView({ block: 'nearest' });
  });
}

export const usePageTitle: typeof phone.usePageTitle = () => {
  const title = useRef<ComponentRef<typeof Text>>(null);
  const { key } = useRoute();
  // Before what was there is known to be gone: then the user goes on beside it.
  useLayoutEffect(() => {
    const element = elementOf(title.current);
    // A title that comes back, as after a selection, finds the user elsewhere.
    if (!element || scopeOf(key).find(Place)?.element.isConnected) return;
    element.tabIndex = -1;
    element.style.outline = 'none';
    remember(key, element);
    restore();
  }, [key]);
  return title;
};

export const useFocusOfPages: typeof phone.useFocusOfPages = (covered) => {
  useEffect(() => {
    const follow = ({ target }: FocusEvent) => {
      const page = shownPage();
      // A text field would bring up a phone's keyboard.
      if (!page || !(target instanceof HTMLElement) || target.matches('input, textarea') || target.closest('dialog, [role=dialog]')) return;
      remember(page, target);
    };
    document.addEventListener('focusin', follow);
    // The browser's own dialogs stand beside the app, and what has opened one may have gone meanwhile.
    document.addEventListener('close', restore, true);
    const ends = [onTopRoute(restore), onTopRoute(restore, 'section')];
    return () => {
      document.removeEventListener('focusin', follow);
      document.removeEventListener('close', restore, true);
      ends.forEach((stop) => stop());
    };
  }, []);
  useEffect(() => {
    if (!covered) restore();
  }, [covered]);
};
