// What a browser needs for views that are dragged; a phone sorts these out by itself.
import { type RefObject, useEffect, useRef } from 'react';
import { Platform } from 'react-native';
import { elementOf, type ViewElement } from './reachable';

const keep = (event: { stopPropagation: () => void }) => event.stopPropagation();

/** `<View {...ownSwipe}>` is swiped sideways itself: tabs around it stay where they are. */
export const ownSwipe = Platform.OS === 'web' ? { onTouchMove: keep, onMouseMove: keep } : {};

/**
 * For the view that is dragged: a mouse that lets go after it would else click what lies below, and the page around would follow the pull.
 * `dragged` starts anew with each touch.
 */
export function useNoClickAfter(dragged: { get: () => boolean }): RefObject<ViewElement> {
  const view = useRef<ViewElement>(null);
  useEffect(() => {
    const element = elementOf(view.current);
    const ends = new AbortController();
    // The keyboard's clicks have no detail.
    element?.addEventListener('click', (event) => dragged.get() && event.detail > 0 && event.stopPropagation(), { capture: true, signal: ends.signal });
    element?.addEventListener('pointermove', (event) => dragged.get() && event.stopPropagation(), ends);
    return () => ends.abort();
  }, [dragged]);
  return view;
}

/** For a view that can be dragged up and down: meanwhile the browser neither scrolls nor opens its menu. */
export function useNoScrollWhile(view: RefObject<ViewElement>, isDragged: () => boolean) {
  useEffect(() => {
    const element = elementOf(view.current);
    const listener = (event: Event) => isDragged() && event.preventDefault();
    const kinds = ['touchmove', 'mousemove', 'contextmenu'];
    for (const kind of kinds) element?.addEventListener(kind, listener, { passive: false });
    return () => kinds.forEach((kind) => element?.removeEventListener(kind, listener));
  }, []);
}

/** Calls back whenever a finger or the mouse lets go, which its own element doesn't hear once it has left the page. */
export function onLetGo(listener: () => void): () => void {
  if (Platform.OS !== 'web') return () => {};
  const kinds = ['pointerup', 'pointercancel'];
  for (const kind of kinds) window.addEventListener(kind, listener);
  return () => kinds.forEach((kind) => window.removeEventListener(kind, listener));
}
