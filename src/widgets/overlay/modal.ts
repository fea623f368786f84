// Keeps the browser's focus where the user can see it.
import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { onTopRoute, routes } from '../../navigation/stack';
import { elementOf, useReachable, type ViewElement } from '../motion/reachable';

const web = Platform.OS === 'web';

/** Moves the focus into the layer; what it returns gives it back. */
function takeFocus(layer: ViewElement, opener: Element | null) {
  const element = elementOf(layer);
  if (!element) return;
  const dialog = element.querySelector<HTMLElement>('[role=dialog]') ?? element;
  // A sheet doesn't know what it holds.
  dialog.ariaLabel ??= dialog.querySelector('h2')?.textContent ?? null;
  if (!element.contains(document.activeElement)) {
    dialog.style.outline = 'none';
    // A browser scrolls what has the focus into view, also a sheet that stands below the screen's edge or is still on its way.
    for (let around = dialog.parentElement; around && around !== element; around = around.parentElement)
      if (getComputedStyle(around).overflowY === 'hidden') around.style.overflow = 'clip';
    dialog.focus({ preventScroll: true });
  }
  return () => {
    const lost = document.activeElement === document.body || element.contains(document.activeElement);
    if (lost && opener instanceof HTMLElement) opener.focus({ preventScroll: true });
  };
}

/** For the view around one layer: only the active one takes focus and taps. */
export function useModalFocus(active: boolean, above: boolean) {
  const layer = useReachable(active);
  const [opener] = useState(() => (web && above ? document.activeElement : null));
  useEffect(() => (active && above ? takeFocus(layer.current, opener) : undefined), [active, above, layer, opener]);
  return layer;
}

/** Gives a page its focus back when the user returns to it, so that the keyboard goes on from there and not from the top. */
export function keepFocusOfPages(): () => void {
  if (!web) return () => {};
  const places = new Map<string, HTMLElement>();
  const remember = ({ target }: FocusEvent) => {
    const page = routes().at(-1)?.key;
    // A text field would bring up a phone's keyboard.
    if (page !== undefined && target instanceof HTMLElement && !target.matches('input, textarea')) places.set(page, target);
  };
  const restore = () => {
    const open = routes();
    for (const page of places.keys()) if (!open.some(({ key }) => key === page)) places.delete(page);
    const place = places.get(open.at(-1)?.key ?? '');
    // Once the page shows again.
    setTimeout(() => {
      if (document.activeElement === document.body) place?.focus({ preventScroll: true });
    });
  };
  document.addEventListener('focusin', remember);
  const stop = onTopRoute(restore);
  return () => {
    document.removeEventListener('focusin', remember);
    stop();
  };
}

/** The user has come here by the keyboard, and may need to see more. */
export const isFocusedByKeyboard = () => web && document.activeElement?.matches(':focus-visible') === true;

export function onEscape(handler: () => void): () => void {
  if (!web) return () => {};
  const listener = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.isComposing) handler();
  };
  document.addEventListener('keydown', listener);
  return () => document.removeEventListener('keydown', listener);
}
