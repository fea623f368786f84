// Keeps the browser's focus where the user can see it.
import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { elementOf, useReachable, type ViewElement } from '../motion/reachable';

const web = Platform.OS === 'web';

/** Moves the focus into the layer; what it returns gives it back. */
function takeFocus(layer: ViewElement, opener: Element | null) {
  const element = elementOf(layer);
  if (!element) return;
  const dialog = element.querySelector<HTMLElement>('[role=dialog]') ?? element;
  // A sheet doesn't know what it holds: it is called as its heading, or else as what opened it.
  dialog.ariaLabel ??= (dialog.querySelector('h2')?.textContent || opener?.ariaLabel) ?? null;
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

/** When the window shrinks, as for a phone's keyboard, the field with the focus stays in view. The phone's own scrolling views do so by themselves. */
export function keepFieldInView(): () => void {
  if (!web) return () => {};
  const show = () => {
    if (document.activeElement?.matches('input, textarea')) document.activeElement.scrollIntoView({ block: 'nearest' });
  };
  addEventListener('resize', show);
  return () => removeEventListener('resize', show);
}

/** The user has come here by the keyboard, and may need to see more. */
export const isFocusedByKeyboard = () => web && document.activeElement?.matches(':focus-visible') === true;

/** What the space bar presses. A browser does so for its own buttons, and would scroll the page for these. */
const pressable = '[role=checkbox], [role=combobox], [role=radio], [role=switch], [role=tab]';

export function pressBySpace(): () => void {
  if (!web) return () => {};
  let pressed: EventTarget | null = null;
  const press = (event: KeyboardEvent) => {
    const { key, repeat, target } = event;
    if (!repeat) pressed = target;
    if (target !== pressed && [' ', 'Enter'].includes(key)) {
      // A key that is held would also press what has got the focus since.
      event.preventDefault();
      event.stopPropagation();
    } else if (key === ' ' && target instanceof HTMLElement && target.matches(pressable)) {
      event.preventDefault();
      if (!repeat) target.click();
    }
  };
  document.addEventListener('keydown', press, true);
  return () => document.removeEventListener('keydown', press, true);
}

export function onEscape(handler: () => void): () => void {
  if (!web) return () => {};
  const listener = ({ key, isComposing, target }: KeyboardEvent) => {
    // The browser's own dialogs close by themselves.
    if (key === 'Escape' && !isComposing && !(target instanceof Element && target.closest('dialog'))) handler();
  };
  // Text fields keep their keys from whatever stands around them.
  document.addEventListener('keydown', listener, true);
  return () => document.removeEventListener('keydown', listener, true);
}
