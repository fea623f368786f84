// Keeps the browser's focus where the user can see it. On a phone the overlay host's `aria-hidden` is enough.
import { type ComponentRef, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Platform, type View } from 'react-native';

type Layer = ComponentRef<typeof View> | null;

const web = Platform.OS === 'web';
const elementOf = (layer: Layer) => (web ? (layer as unknown as HTMLElement | null) : null);

function setReachable(layer: Layer, reachable: boolean) {
  const element = elementOf(layer);
  if (element) element.inert = !reachable;
}

/** Moves the focus into the layer; what it returns gives it back. */
function takeFocus(layer: Layer, opener: Element | null) {
  const element = elementOf(layer);
  if (!element) return;
  if (!element.contains(document.activeElement)) {
    const dialog = element.querySelector<HTMLElement>('[role=dialog]') ?? element;
    dialog.style.outline = 'none';
    // A browser would scroll a sheet into view that is still on its way.
    dialog.focus({ preventScroll: true });
  }
  return () => {
    const lost = document.activeElement === document.body || element.contains(document.activeElement);
    if (lost && opener instanceof HTMLElement) opener.focus({ preventScroll: true });
  };
}

/** For the view around one layer: only the active one takes focus and taps. */
export function useModalFocus(active: boolean, above: boolean) {
  const layer = useRef<Layer>(null);
  const [opener] = useState(() => (web && above ? document.activeElement : null));
  useLayoutEffect(() => setReachable(layer.current, active), [active]);
  useEffect(() => (active && above ? takeFocus(layer.current, opener) : undefined), [active, above, opener]);
  return layer;
}

export function onEscape(handler: () => void): () => void {
  if (!web) return () => {};
  const listener = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.isComposing) handler();
  };
  document.addEventListener('keydown', listener);
  return () => document.removeEventListener('keydown', listener);
}
